// @vitest-environment happy-dom
import { cleanup, render } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { resetClock, setClock } from '@/platform/clock';
import {
  flagOffHomeCelebration,
  getBadgeTarget,
  resetBadgeTarget,
} from '@/services/celebrations/badgeTarget';
import { StreakBadge } from './StreakBadge';

/** Called once for the badge and once for its flash. */
const animate = vi.fn();
const countJumps = () => animate.mock.calls.length / 2;

const badge = (streakActiveToday: boolean, isInFront = true) => (
  <StreakBadge
    streak={3}
    streakActiveToday={streakActiveToday}
    shieldAvailable={false}
    isInFront={isInFront}
    onPress={() => {}}
  />
);
const show = (streakActiveToday: boolean) => render(badge(streakActiveToday));

beforeEach(() => {
  HTMLElement.prototype.animate = animate;
  animate.mockClear();
  resetBadgeTarget();
  setClock(new Date(2031, 4, 9, 9).getTime());
});
afterEach(() => {
  cleanup();
  resetClock();
});

test('jumps by itself once a day, when the streak is kept', () => {
  const { rerender } = show(false);
  expect(countJumps()).toBe(0);
  rerender(badge(true));
  expect(countJumps()).toBe(1);
  cleanup();
  show(true);
  expect(countJumps()).toBe(1);
  cleanup();
  setClock(new Date(2031, 4, 10, 9).getTime());
  show(true);
  expect(countJumps()).toBe(2);
});

test('makes up for a celebration that it missed', () => {
  flagOffHomeCelebration();
  show(false);
  expect(countJumps()).toBe(1);
});

test("below a game it can't be found, and jumps once it is seen again", () => {
  const { rerender } = render(badge(true, false));
  expect([getBadgeTarget(), countJumps()]).toEqual([null, 0]);
  flagOffHomeCelebration();
  rerender(badge(true));
  expect([getBadgeTarget() !== null, countJumps()]).toEqual([true, 1]);
});

test('an older badge that goes leaves the newer one in place', () => {
  const older = show(false);
  show(false);
  const newer = getBadgeTarget();
  older.unmount();
  expect(getBadgeTarget()).toBe(newer);
  cleanup();
  expect(getBadgeTarget()).toBe(null);
});

// @vitest-environment happy-dom
import { faFire } from '@fortawesome/free-solid-svg-icons';
import { act, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { consumeOffHomeCelebration, registerBadgeTarget } from '@/services/celebrations/badgeTarget';
import type { Celebration } from '@/services/celebrations/celebrations';
import { CelebrationHost } from './CelebrationHost';

let deliver: (celebrations: readonly Celebration[]) => void;
vi.mock('@/services/celebrations/celebrations', () => ({
  subscribeCelebrations: (listener: typeof deliver) => {
    deliver = listener;
    return () => {};
  },
}));

const onShown = vi.fn();
const make = (text: string): Celebration => ({
  key: text,
  text,
  icon: faFire,
  circleColor: 'red',
  onShown: () => onShown(text),
});
const shown = () => screen.queryByTestId('CELEBRATION_PILL')?.textContent ?? null;
const wait = (ms: number) => act(() => vi.advanceTimersByTime(ms));

beforeEach(() => {
  vi.useFakeTimers();
  onShown.mockClear();
  render(<CelebrationHost />);
});
afterEach(() => {
  vi.useRealTimers();
});

test('shows one after the other, none twice, and the badge jumps for each', () => {
  const pop = vi.fn();
  const unregister = registerBadgeTarget({ x: 300, y: 20, pop });
  act(() => deliver([make('a'), make('b')]));
  expect(shown()).toBe('a');
  act(() => deliver([make('a'), make('b'), make('c')]));

  const seen = [shown()];
  for (let pill = 0; pill < 3; pill++) {
    wait(2600);
    expect(pop).toHaveBeenCalledTimes(pill);
    wait(350);
    expect(pop).toHaveBeenCalledTimes(pill + 1);
    wait(350);
    seen.push(shown());
  }
  expect(seen).toEqual(['a', 'b', 'c', null]);
  expect(onShown.mock.calls.flat()).toEqual(['a', 'b', 'c']);
  expect(consumeOffHomeCelebration()).toBe(false);
  unregister();
});

test('without a badge the pill leaves, and the next badge hears of it', () => {
  act(() => deliver([make('a')]));
  wait(2600);
  expect(screen.getByTestId('CELEBRATION_PILL').dataset.exit).toBe('up');
  expect(consumeOffHomeCelebration()).toBe(true);
  wait(220 + 350);
  expect(shown()).toBe(null);
});

test('stands beside a card that is as high as the window', () => {
  const card = document.createElement('div');
  card.dataset.keepClear = '';
  card.getBoundingClientRect = () => new DOMRect(14, 0, 478, window.innerHeight);
  document.body.append(card);
  onTestFinished(() => {
    card.remove();
    vi.restoreAllMocks();
  });
  for (const [side, value] of Object.entries({ Top: 72, Height: 40, Left: 320, Width: 200 }))
    vi.spyOn(HTMLElement.prototype, `offset${side}` as 'offsetTop', 'get').mockReturnValue(value);
  act(() => deliver([make('a')]));
  const { top, left } = screen.getByTestId('CELEBRATION_PILL').style;
  expect([top.startsWith('calc'), 320 + Math.round(Number.parseFloat(left))]).toEqual([true, 499]);
});

test('moves out of the way of what appears below it', () => {
  vi.spyOn(HTMLElement.prototype, 'offsetTop', 'get').mockReturnValue(72);
  vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockReturnValue(40);
  act(() => deliver([make('a')]));
  const names = document.createElement('div');
  names.dataset.keepClear = '';
  names.getBoundingClientRect = () => new DOMRect(-10, 20, window.innerWidth + 20, 80);
  document.body.append(names);
  onTestFinished(() => {
    names.remove();
    vi.restoreAllMocks();
  });
  wait(500);
  expect(Number.parseFloat(screen.getByTestId('CELEBRATION_PILL').style.top)).toBeGreaterThan(100);
});

test.each<{ what: string; boxes: [top: number, bottom: number, mark?: 'rather'][]; place: number | null }>([
  { what: 'above a card that leaves room', boxes: [[90, 500]], place: 43 },
  { what: 'below a score at the top', boxes: [[20, 140]], place: 147 },
  { what: 'in its own place when it covers nothing', boxes: [[300, 500]], place: null },
  {
    what: 'between a result and a board',
    boxes: [
      [20, 300],
      [360, 700],
    ],
    place: 313,
  },
  {
    what: 'below the board when it had rather not cover what is between',
    boxes: [
      [20, 350, 'rather'],
      [20, 300],
      [360, 600],
    ],
    place: 607,
  },
  {
    what: 'between them all the same when there is no other room',
    boxes: [
      [20, 350, 'rather'],
      [20, 300],
      [360, 760],
    ],
    place: 313,
  },
  {
    what: 'on the last of them when they leave no room',
    boxes: [
      [20, 300],
      [310, 760],
    ],
    place: 307,
  },
])('stands $what', ({ boxes, place }) => {
  const marked = boxes.map(([top, bottom, mark = '']) => {
    const element = document.createElement('div');
    element.dataset.keepClear = mark;
    element.getBoundingClientRect = () => ({ top, bottom, height: bottom - top }) as DOMRect;
    return element;
  });
  document.body.append(...marked);
  onTestFinished(() => {
    for (const element of marked) element.remove();
    vi.restoreAllMocks();
  });
  vi.spyOn(HTMLElement.prototype, 'offsetTop', 'get').mockReturnValue(72);
  vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockReturnValue(40);

  act(() => deliver([make('a')]));
  const { top } = screen.getByTestId('CELEBRATION_PILL').style;
  expect(top.startsWith('calc') ? null : Math.round(Number.parseFloat(top))).toBe(place);
});

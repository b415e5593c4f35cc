import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AudioManager } from '@/core/AudioManager';
import { openFixture } from '@/data/testing/fixture';
import { User } from '@/data/userdata/User';
import { UserMilestone } from '@/data/userdata/UserMilestone';
import { resetClock, setClock } from '@/platform/clock';
import {
  type Celebration,
  queueShieldSave,
  showPendingCelebrations,
  subscribeCelebrations,
} from './celebrations';

const sound = vi.spyOn(AudioManager, 'playLevelComplete').mockImplementation(() => {});
let received: Celebration[] = [];
let unsubscribe = () => {};

function listen() {
  received = [];
  unsubscribe = subscribeCelebrations((celebrations) => received.push(...celebrations));
}

beforeEach(async () => {
  await openFixture();
  sound.mockClear();
});
afterEach(() => {
  unsubscribe();
  resetClock();
});

test('a saved streak comes first, then milestones in the order in which they were earned', () => {
  const userId = User.getCurrentId();
  setClock(2000);
  UserMilestone.create(userId, 'rounds_10');
  setClock(1000);
  UserMilestone.create(userId, 'streak_7');
  UserMilestone.create(userId, 'of_a_newer_version');
  UserMilestone.create(userId, 'first_round', true);
  queueShieldSave(12);

  showPendingCelebrations();
  expect(sound).not.toHaveBeenCalled();

  listen();
  showPendingCelebrations();
  expect(received.map(({ text }) => text)).toEqual([
    'Your shield saved your 12-day streak',
    '7-day streak',
    '10 rounds completed',
  ]);
  expect(sound).toHaveBeenCalledTimes(1);
});

test('a milestone comes again until it was shown, a saved streak only once', () => {
  UserMilestone.create(User.getCurrentId(), 'streak_3');
  queueShieldSave(4);
  listen();
  showPendingCelebrations();
  showPendingCelebrations();
  expect(received).toHaveLength(3);

  received[2].onShown();
  showPendingCelebrations();
  expect(received).toHaveLength(3);
  expect(sound).toHaveBeenCalledTimes(2);
});

test('a saved streak is told to its own profile', () => {
  User.getCurrentUser();
  queueShieldSave(8);
  User.switchUser(User.createUser('other', 'Ada')?.uuid ?? '');
  listen();
  showPendingCelebrations();
  expect(received).toEqual([]);
  User.switchUser('me');
  showPendingCelebrations();
  expect(received).toHaveLength(1);
});

test('players who have left the app are told when they return', () => {
  const page = Object.assign(new EventTarget(), { visibilityState: 'hidden' });
  vi.stubGlobal('document', page);
  UserMilestone.create(User.getCurrentId(), 'streak_3');
  listen();
  showPendingCelebrations();
  showPendingCelebrations();
  expect(received).toEqual([]);
  page.visibilityState = 'visible';
  page.dispatchEvent(new Event('visibilitychange'));
  page.dispatchEvent(new Event('visibilitychange'));
  expect(received).toHaveLength(1);
  vi.unstubAllGlobals();
});

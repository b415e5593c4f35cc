import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AlertManager } from '@/core/AlertManager';
import { NavigationManager } from '@/core/NavigationManager';
import { dailyChallengeActions as actions } from '@/store/dailyChallengeReducer';
import { store } from '@/store/store';
import { openDaily } from './openDaily';

const daily = vi.hoisted(() => ({ isThere: true, ensureCurrentDay: vi.fn<() => Promise<void>>() }));
vi.mock('@/features/daily', () => ({
  get DailyChallengeManager() {
    if (!daily.isThere) throw new Error('offline');
    return daily;
  },
}));

const date = '2031-05-09';
const load = () => {
  store.dispatch(actions.manifestLoading(date));
  store.dispatch(actions.manifestLoaded({ date, targets: [] }));
};

const showError = vi.spyOn(AlertManager, 'showError').mockReturnValue();
const navigate = vi.spyOn(NavigationManager, 'navigate').mockReturnValue();
const route = vi.spyOn(NavigationManager.navigationRef, 'getCurrentRoute');
beforeEach(() => {
  store.dispatch(actions.manifestLoading('2031-05-08'));
  route.mockReturnValue({ key: 'home', name: 'Dashboard' });
});
afterEach(() => {
  daily.isThere = true;
  vi.clearAllMocks();
});

test('an early press opens the questions as soon as they are there', async () => {
  daily.ensureCurrentDay.mockImplementationOnce(async () => load());
  await openDaily('banner');
  expect(navigate).toHaveBeenCalledWith('DailyChallenge');
  expect(showError).not.toHaveBeenCalled();
});

test('whoever has gone elsewhere meanwhile stays there', async () => {
  daily.ensureCurrentDay.mockImplementationOnce(async () => {
    load();
    route.mockReturnValue({ key: 'game', name: 'Game' });
  });
  await openDaily('banner');
  expect(navigate).not.toHaveBeenCalled();
});

test.each([
  ['error', true, 'Please check your internet connection'],
  ['error', false, 'Please check your internet connection'],
  ['not-yet-generated', true, "Daily challenge isn't available yet"],
] as const)(
  'without the questions the player reads why: %s, code loaded: %s',
  async (status, isThere, reason) => {
    daily.isThere = isThere;
    store.dispatch(actions.manifestError(status));
    await openDaily('banner');
    expect(showError).toHaveBeenCalledWith(reason);
    expect(navigate).not.toHaveBeenCalled();
  },
);

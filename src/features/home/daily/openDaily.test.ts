import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AlertManager } from '@/core/AlertManager';
import { NavigationManager } from '@/core/NavigationManager';
import { ACTION } from '@/store/dailyChallengeReducer';
import { store } from '@/store/store';
import { openDaily } from './openDaily';

const daily = vi.hoisted(() => ({ isThere: true, ensureCurrentDay: vi.fn<() => void>() }));
vi.mock('@/features/daily', () => ({
  get DailyChallengeManager() {
    if (!daily.isThere) throw new Error('offline');
    return daily;
  },
}));

const date = '2031-05-09';
const load = () => store.dispatch({ type: ACTION.MANIFEST_LOADING, payload: { date } });
const loaded = () =>
  store.dispatch({ type: ACTION.MANIFEST_LOADED, payload: { manifest: { date, targets: [] } } });
const failed = () => store.dispatch({ type: ACTION.MANIFEST_ERROR, payload: { status: 'error' } });

const showError = vi.spyOn(AlertManager, 'showError').mockReturnValue();
const navigate = vi.spyOn(NavigationManager, 'navigate').mockReturnValue();
const route = vi.spyOn(NavigationManager.navigationRef, 'getCurrentRoute');
beforeEach(() => {
  store.dispatch({ type: ACTION.SESSION_RESET });
  route.mockReturnValue({ key: 'home', name: 'Dashboard' });
});
afterEach(() => {
  daily.isThere = true;
  vi.clearAllMocks();
});

test('an early press opens the questions as soon as they are there', async () => {
  const opening = openDaily('banner');
  load();
  await vi.dynamicImportSettled();
  expect(navigate).not.toHaveBeenCalled();
  loaded();
  await opening;
  expect(navigate).toHaveBeenCalledWith('DailyChallenge');
  expect(showError).not.toHaveBeenCalled();
});

test('whoever has gone elsewhere meanwhile stays there', async () => {
  load();
  const opening = openDaily('banner');
  route.mockReturnValue({ key: 'game', name: 'Game' });
  loaded();
  await opening;
  expect(navigate).not.toHaveBeenCalled();
});

test.each([
  ['the questions', failed],
  ['their code', () => (daily.isThere = false)],
])('without a network %s may be missing; then the press is answered, too', async (_, lose) => {
  load();
  lose();
  await openDaily('banner');
  expect(showError).toHaveBeenCalledWith("Daily challenge isn't available yet");
  expect(navigate).not.toHaveBeenCalled();
});

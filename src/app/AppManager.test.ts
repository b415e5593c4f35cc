// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

beforeEach(() => {
  vi.resetModules();
  vi.stubGlobal('fetch', () => Promise.reject(new Error('offline')));
  localStorage.clear();
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  window.history.replaceState(null, '', '/');
  window.launchQueue = undefined;
});

/** The app manager of a new process, and what it does to the rest of the app. */
async function start(stored: Record<string, unknown> = {}) {
  for (const [key, value] of Object.entries(stored)) localStorage.setItem(key, JSON.stringify(value));
  const { SettingsManager } = await import('@/core/SettingsManager');
  await SettingsManager.initialize(() => {});
  const { AppManager } = await import('./AppManager');
  const { AppSettings } = await import('@/core/AppSettings');
  const { store } = await import('@/store/store');
  const { NavigationManager } = await import('@/core/NavigationManager');
  const { openProgress } = await import('@/data/testing/fixture');
  await openProgress();
  const { FirebaseManager } = await import('@/features/accounts');
  const { DialogsManager } = await import('@/services/DialogsManager');
  DialogsManager.initialize(store.dispatch, store.getState);
  const opened: string[] = [];
  vi.spyOn(NavigationManager, 'navigate').mockImplementation((name) => void opened.push(name));
  const invitation = () => {
    const { showMultiplayerInvitePrompt, multiplayerInviteGameId, multiplayerInviteName } =
      store.getState().dialogs;
    return showMultiplayerInvitePrompt && [multiplayerInviteGameId, multiplayerInviteName];
  };
  return { AppManager, AppSettings, store, FirebaseManager, opened, invitation };
}

test('counts a start once', async () => {
  const { AppManager, AppSettings } = await start({ START_COUNTER: 4, ROUNDS_STARTED: 3 });
  const { AppAnalyticsManager } = await import('@/services/AppAnalyticsManager');
  const opened = vi.spyOn(AppAnalyticsManager, 'trackAppOpened');
  const [first, second] = await Promise.all([AppManager.initialize(), AppManager.initialize()]);
  expect([first, second]).toEqual([true, true]);
  expect(AppSettings.getStartCounter()).toBe(5);
  expect(opened).toHaveBeenCalledOnce();
  // Whoever has played needs no welcome.
  expect(AppSettings.getFirstGameShown()).toBe(true);
});

test.each([
  ['a first start', 'WelcomeName', {}, 'Ada'],
  ['a player without a name', 'WelcomeName', { FIRST_GAME_SHOWN: true }, 'Nutzer 1'],
  ['a player', 'Dashboard', { FIRST_GAME_SHOWN: true }, 'Ada'],
])('%s begins with %s', async (_, screen, stored, name) => {
  const { AppManager, opened } = await start(stored);
  const { User } = await import('@/data/userdata/User');
  User.getCurrentUser()?.changeUsername(name);
  await AppManager.showFirstView();
  expect(opened).toEqual([screen]);
});

test('whoever still has an account on the device is welcomed back', async () => {
  const { AppManager, FirebaseManager, store, opened } = await start();
  vi.spyOn(FirebaseManager, 'attemptRecoverySignIn').mockImplementation(async () => true as never);
  await AppManager.showFirstView();
  expect(store.getState().dialogs.showWelcomeBackPrompt).toBe(true);
  expect(opened).toEqual([]);
});

test.each([
  ['https://orbisle.example/m/ABCDE/My%20Game', ['ABCDE', 'My Game']],
  ['https://orbisle.example/m/ABCDE/A%2FB/m/X?from=mail#top', ['ABCDE', 'A%2FB']],
  ['https://orbisle.example/m/ABCDE?from=mail', ['ABCDE', 'ABCDE']],
  ['https://orbisle.example/m/ABCDE/100%', false],
  ['https://orbisle.example/m/', false],
  ['https://orbisle.example/play/ABCDE', false],
  [null, false],
])('the link %s invites to %j', async (url, expected) => {
  const { AppManager, invitation } = await start();
  AppManager.handleAppLink({ url });
  expect(invitation()).toEqual(expected);
});

test('the link that opened the app counts once, later ones whenever they come', async () => {
  window.history.replaceState(null, '', '/m/FIRST/One');
  let consume: (launch: { targetURL?: string }) => void = () => {};
  window.launchQueue = {
    setConsumer(consumer) {
      consume = consumer;
      consumer({ targetURL: 'https://orbisle.example/m/FIRST/One' });
    },
  };
  const { AppManager, store, invitation } = await start();
  const { DialogsManager } = await import('@/services/DialogsManager');
  const invited = vi.spyOn(DialogsManager, 'showMultiplayerInvitePrompt');
  await AppManager.initialize();
  expect(invited.mock.calls).toEqual([['FIRST', 'One']]);
  expect(window.location.pathname).toBe('/');
  consume({ targetURL: 'https://orbisle.example/m/LATER/Two' });
  expect(invitation()).toEqual(['LATER', 'Two']);

  const { engagementTick } = store.getState().app;
  document.dispatchEvent(new Event('visibilitychange'));
  expect(store.getState().app.engagementTick).toBe(engagementTick + 1);
});

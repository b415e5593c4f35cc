// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import { NavigationManager } from '@/core/NavigationManager';
import { AppSettings } from '@/core/settings/AppSettings';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { openProgress } from '@/data/testing/fixture';
import { User } from '@/data/userdata/User';
import { credentialStore } from '@/platform/credentials';
import { AppAnalyticsManager } from '@/services/AppAnalyticsManager';
import { FirebaseManager } from '@/services/account/FirebaseManager';
import { DialogsManager } from '@/services/DialogsManager';
import { store } from '@/store/store';
import { AppManager } from './AppManager';

/**
 * Filled by the spies below, which stand in for the real navigation and the real prompt.
 */
let opened: string[];
let invited: [code: string, name: string][];

beforeEach(async () => {
  await openProgress();
  SettingsManager.setValue('CURRENT_USER_ID', null);
  SettingsManager.setValue('FIRST_GAME_SHOWN', false);
  DialogsManager.initialize(store.dispatch, store.getState);
  // The spies read these variables at each call, so new arrays are enough to keep the tests apart.
  [opened, invited] = [[], []];
  vi.spyOn(NavigationManager, 'navigate').mockImplementation((name) => void opened.push(name));
  vi.spyOn(DialogsManager, 'showMultiplayerInvitePrompt').mockImplementation(
    (...invitation) => void invited.push(invitation),
  );
});

// `initialize` works only once for as long as its module is loaded, so everything that a start
// does is checked in this one test. A second test that called it would see no effect.
test('a start counts once, and so does the link that brought it; later links count whenever they come', async () => {
  SettingsManager.setValue('START_COUNTER', 4);
  // With rounds played but `FIRST_GAME_SHOWN` still false, these are the settings of a player
  // whose version didn't have that setting yet.
  SettingsManager.setValue('ROUNDS_STARTED', 3);
  const told = vi.spyOn(AppAnalyticsManager, 'trackAppOpened');
  // The same link arrives twice, as the page's address and through the launch queue, and must lead
  // to one invitation.
  window.history.replaceState(null, '', '/m/FIRST/One');
  let consume: (launch: { targetURL?: string }) => void = () => {};
  window.launchQueue = {
    setConsumer(consumer) {
      // Kept so that the test can deliver another link later, as the browser does while the app is
      // open.
      consume = consumer;
      consumer({ targetURL: 'https://orbisle.example/m/FIRST/One' });
    },
  };

  // The second call comes while the first still waits for the launch link. It returns at once, so
  // the counter goes from 4 to 5 and not to 6.
  expect(await Promise.all([AppManager.initialize(), AppManager.initialize()])).toEqual([true, true]);
  expect(AppSettings.getStartCounter()).toBe(5);
  expect(told).toHaveBeenCalledOnce();
  // Players who have already played get no welcome.
  expect(AppSettings.getFirstGameShown()).toBe(true);
  expect(window.location.pathname).toBe('/');
  consume({ targetURL: 'https://orbisle.example/m/LATER/Two' });
  expect(invited).toEqual([
    ['FIRST', 'One'],
    ['LATER', 'Two'],
  ]);

  const { engagementTick } = store.getState().app;
  // The page is visible, so this counts as a return to the app. A tick of exactly one also shows
  // that the state is followed only once.
  document.dispatchEvent(new Event('visibilitychange'));
  expect(store.getState().app.engagementTick).toBe(engagementTick + 1);
});

// "Nutzer 1" is a default name and counts as none. The second player is therefore asked for a name
// despite the earlier welcome, while "Ada" reaches the dashboard by the name alone.
test.each([
  ['a first start', 'WelcomeName', false, 'Nutzer 1'],
  ['a player without a name', 'WelcomeName', true, 'Nutzer 1'],
  ['a player', 'Dashboard', true, 'Ada'],
  ['a player whose settings are lost', 'Dashboard', false, 'Ada'],
])('%s begins with %s', async (_, screen, isWelcomed, name) => {
  SettingsManager.setValue('FIRST_GAME_SHOWN', isWelcomed);
  User.getCurrentUser()?.changeUsername(name);
  await AppManager.showFirstView();
  expect(opened).toEqual([screen]);
});

test('whoever still has an account on the device is welcomed back', async () => {
  vi.spyOn(FirebaseManager, 'attemptRecoverySignIn').mockImplementationOnce(async () => true);
  await AppManager.showFirstView();
  expect(store.getState().dialogs.showWelcomeBackPrompt).toBe(true);
  // Nothing opens behind the prompt, because its buttons decide how to go on.
  expect(opened).toEqual([]);
});

test('the first start offers the backup of an earlier installation, later ones do not', async () => {
  vi.spyOn(credentialStore, 'list').mockResolvedValue(['com.quorvane.orbisle']);
  vi.spyOn(credentialStore, 'get').mockResolvedValue({ username: 'backup', password: 'secret' });
  const isOffered = () => store.getState().dialogs.showCloudActivationPrompt;
  // The later start has to come first: once the prompt is in the store it stays there, and the
  // check for `false` would fail.
  SettingsManager.setValue('START_COUNTER', 2);
  await AppManager.showFirstView();
  expect(isOffered()).toBe(false);
  SettingsManager.setValue('START_COUNTER', 0);
  await AppManager.showFirstView();
  expect([isOffered(), opened.at(-1)]).toEqual([true, 'WelcomeName']);
  vi.restoreAllMocks();
});

// The name ends at the next slash, "?" or "#" and is decoded only after that, so "A%2FB" keeps its
// slash. A broken escape stays as written, a long name is cut to 50 characters, and the code
// replaces a name that is missing or has nothing visible.
test.each([
  ['https://orbisle.example/m/ABCDE/My%20Game', ['ABCDE', 'My Game']],
  ['https://orbisle.example/m/ABCDE/A%2FB/m/X?from=mail#top', ['ABCDE', 'A/B']],
  ['https://orbisle.example/m/ABCDE?from=mail', ['ABCDE', 'ABCDE']],
  ['https://orbisle.example/m/ABCDE/100%', ['ABCDE', '100%']],
  [`https://orbisle.example/m/ABCDE/%E2%80%AE${'a'.repeat(10_000)}`, ['ABCDE', 'a'.repeat(50)]],
  ['https://orbisle.example/m/ABCDE/%E2%80%8B', ['ABCDE', 'ABCDE']],
  ['https://orbisle.example/m/', undefined],
  ['https://orbisle.example/play/ABCDE', undefined],
  [null, undefined],
])('the link %s invites to %j', (url, expected) => {
  AppManager.handleAppLink({ url });
  // Without an invitation the array is empty and its first entry `undefined`, as the last rows
  // expect.
  expect(invited[0]).toEqual(expected);
});

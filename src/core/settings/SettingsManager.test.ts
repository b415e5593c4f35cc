/*
 * Tests the settings from storage to memory and to the dispatched actions, and the configuration
 * that the server can change. `SettingsManager` is a single object with state, so each test loads
 * new copies of the modules through `startWith`. That fills the storage first and leaves the call
 * of `initialize` to the test, which can install spies or fake timers before it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { DEFAULT_SETTINGS } from './AppSettings';

/**
 * A function, so that each request gets its own rejection when it is made. A promise rejected
 * while the file loads would have nobody to handle it.
 */
const offline = () => Promise.reject(new Error('offline'));

beforeEach(() => {
  // Otherwise definitions, values and the ban on storing would carry over to the next test. It
  // affects only later imports, which is why `startWith` imports dynamically.
  vi.resetModules();
  // `initialize` also asks the server for the configuration, and no test may reach the network.
  vi.stubGlobal('fetch', vi.fn(offline));
});
afterEach(() => {
  vi.unstubAllGlobals();
  // `configurationAfter` waits for a real timer and would hang if fake ones stayed on.
  vi.useRealTimers();
});

/** Starts the app's settings with these entries in storage. */
async function startWith(stored: Record<string, string> = {}) {
  // Imported after the reset, so this is the same store that `SettingsManager` gets below.
  const { keepProgressIn, keyValueStore } = await import('@/platform/keyValueStore');
  keepProgressIn({ find: (key) => stored[key] ?? null, save: () => {} });
  // The entries go into both stores, so a test needn't know which one holds the setting.
  for (const [key, text] of Object.entries(stored)) await keyValueStore.write(key, text);
  const { SettingsManager } = await import('./SettingsManager');
  // `SettingsManager` defines no settings by itself. Without this import, `initialize` would have
  // no keys to read.
  await import('./AppSettings');
  const dispatch = vi.fn();
  const initialize = () => SettingsManager.initialize(dispatch);
  return { SettingsManager, keyValueStore, dispatch, initialize };
}

test('a fresh install has the defaults', async () => {
  const { initialize, dispatch } = await startWith();
  expect(await initialize()).toBe(true);
  expect(dispatch.mock.calls).toEqual([
    [{ type: 'settings:action:initialize', payload: { settings: DEFAULT_SETTINGS } }],
  ]);
});

// Texts that parse to the wrong kind give the default: 1e999 becomes Infinity, which is refused.
// An empty entry never gets as far as parsing, and null is kept on purpose. The dashboard mode is
// valid here, but `reload` sets it to home at every start.
test.each([
  ['a value', 'SOUND_VOLUME', '70', 70],
  ['null, which is no missing value', 'SOUND_VOLUME', 'null', null],
  ['an empty entry', 'SOUND_VOLUME', '', 80],
  ['a text that is no JSON', 'FIRST_VERSION', '6.1 beta', '6.1 beta'],
  ['a value of the wrong kind', 'CURRENT_USER_ID', '{"id":1}', null],
  ['a flag instead of a text', 'CURRENT_USER_ID', 'true', null],
  ['a number beyond all numbers', 'START_COUNTER', '1e999', 0],
  ['a list instead of a choice', 'DATA_LANGUAGE', '["de"]', null],
  ['a choice that there is not', 'GAME_TYPE', '7', 0],
  ['a screen that no start returns to', 'DASHBOARD_MODE_NEW', '"categories"', 'home'],
] as const)('reads %s', async (_, key, text, value) => {
  const { SettingsManager, initialize } = await startWith({ [key]: text });
  await initialize();
  expect(SettingsManager.getValue(key)).toBe(value);
});

test('a change is seen at once, stored as JSON, and safe from whoever reads it', async () => {
  const { SettingsManager, keyValueStore, dispatch, initialize } = await startWith();
  await initialize();
  // Not awaited yet, because memory and the action must be up to date before storing has finished.
  const saved = SettingsManager.setValue('PROMO_SEEN_KEYS', ['repetition:2']);
  expect(dispatch).toHaveBeenLastCalledWith({
    type: 'settings:action:update',
    payload: { key: 'PROMO_SEEN_KEYS', value: ['repetition:2'] },
  });
  // This changes only the copy that the caller received.
  SettingsManager.getValue('PROMO_SEEN_KEYS').push('repetition:5');
  expect(SettingsManager.getValue('PROMO_SEEN_KEYS')).toEqual(['repetition:2']);
  await saved;
  expect(await keyValueStore.read('PROMO_SEEN_KEYS')).toBe('["repetition:2"]');

  await SettingsManager.setValue('PROMO_SEEN_KEYS', undefined);
  expect(await keyValueStore.read('PROMO_SEEN_KEYS')).toBeNull();
});

test('a change that cannot be stored is taken back, unless a newer one followed', async () => {
  const { SettingsManager, keyValueStore, dispatch, initialize } = await startWith();
  await initialize();
  const write = vi.spyOn(keyValueStore, 'write').mockRejectedValueOnce(new Error('full'));
  await SettingsManager.setValue('SOUND_VOLUME', 10);
  // The value goes back to 80, the last one known to be in storage, and a second action tells the
  // slice.
  expect(SettingsManager.getValue('SOUND_VOLUME')).toBe(80);
  expect(dispatch.mock.lastCall?.[0].payload).toEqual({ key: 'SOUND_VOLUME', value: 80 });

  write.mockRejectedValueOnce(new Error('full')).mockRejectedValueOnce(new Error('full'));
  await Promise.all([
    SettingsManager.setValue('SOUND_VOLUME', 10),
    SettingsManager.setValue('SOUND_VOLUME', 20),
  ]);
  // The first failure reverts nothing, because a newer change exists. The second goes back to the
  // stored 80 and not to the 10 that was in memory before it.
  expect(SettingsManager.getValue('SOUND_VOLUME')).toBe(80);

  // Both changes set the same value, and only the first fails. Comparing values would take the
  // failure for the latest change and revert to 80, so each change is told apart by its own
  // symbol.
  write.mockRejectedValueOnce(new Error('full'));
  await Promise.all([
    SettingsManager.setValue('SOUND_VOLUME', 10),
    SettingsManager.setValue('SOUND_VOLUME', 10),
  ]);
  expect(SettingsManager.getValue('SOUND_VOLUME')).toBe(10);
});

test('a window that has lost the data to another one stores no setting any more', async () => {
  const { SettingsManager, keyValueStore, initialize } = await startWith({ SOUND_VOLUME: '41' });
  await initialize();
  SettingsManager.stopStoring();
  await SettingsManager.setValue('SOUND_VOLUME', 1);
  expect(await keyValueStore.read('SOUND_VOLUME')).toBe('41');
});

test('settings that cannot be read are never overwritten', async () => {
  vi.useFakeTimers();
  const { SettingsManager, keyValueStore, initialize } = await startWith({ SOUND_VOLUME: '41' });
  const readMany = vi.spyOn(keyValueStore, 'readMany').mockRejectedValue(new Error('locked'));
  // Not awaited here: the pauses between attempts pass only when the fake timers run, so waiting
  // now would never end.
  const started = initialize();
  await vi.runAllTimersAsync();
  expect(await started).toBe(false);
  // Two attempts followed by a pause, and a last one whose error counts.
  expect(readMany).toHaveBeenCalledTimes(3);

  await SettingsManager.setValue('SOUND_VOLUME', 1);
  expect(SettingsManager.getValue('SOUND_VOLUME')).toBe(1);
  // The change holds in memory, but writing it could destroy settings that merely couldn't be
  // read.
  expect(await keyValueStore.read('SOUND_VOLUME')).toBe('41');

  readMany.mockRestore();
  // A successful read allows storing again and replaces the 1 in memory with the stored 41.
  expect(await initialize()).toBe(true);
  expect(SettingsManager.getValue('SOUND_VOLUME')).toBe(41);
  await SettingsManager.setValue('SOUND_VOLUME', 42);
  expect(await keyValueStore.read('SOUND_VOLUME')).toBe('42');
});

test('one failed attempt to read costs nothing', async () => {
  vi.useFakeTimers();
  const { SettingsManager, keyValueStore, initialize } = await startWith({ SOUND_VOLUME: '41' });
  vi.spyOn(keyValueStore, 'readMany').mockRejectedValueOnce(new Error('locked'));
  const started = initialize();
  await vi.runAllTimersAsync();
  expect(await started).toBe(true);
  expect(SettingsManager.getValue('SOUND_VOLUME')).toBe(41);
});

/** The configuration after the server has answered. */
async function configurationAfter(answer: () => Promise<Response>) {
  // The answer must be in place before `initialize`, which sends the request.
  vi.mocked(fetch).mockImplementation(answer);
  const { SettingsManager, initialize } = await startWith();
  await initialize();
  // `initialize` doesn't wait for the server. One turn of the timer queue lets the pending
  // promises finish first.
  await new Promise((resolve) => setTimeout(resolve));
  return SettingsManager.getConfiguration();
}

test('the back end changes just what it names', async () => {
  // Only `lives`, `notches` and the unknown `EXTRA` are taken over. The other entries differ in
  // kind from the built-in values and are ignored one by one, without rejecting the whole reply.
  const reply = {
    REVEAL: { lives: 3, notches: [0.8, 0.4] },
    DAILY_CHALLENGE: { startCountdownMs: 'long' },
    RATING_V2: { android: 'off' },
    LANDMARK_IMAGE_CHALLENGE: [1],
    ONLINE_GAMES: null,
    EXTRA: { a: 1 },
  };
  const configuration = await configurationAfter(async () => Response.json(reply));
  const { CONFIGURATION } = await import('./configuration');
  expect(configuration).toEqual({
    ...CONFIGURATION,
    REVEAL: { ...CONFIGURATION.REVEAL, lives: 3, notches: [0.8, 0.4] },
    EXTRA: { a: 1 },
  });
  // Merging has to make new objects, because the built-in configuration is shared.
  expect(CONFIGURATION.REVEAL.lives).toBe(1);
  expect(fetch).toHaveBeenCalledExactlyOnceWith(`${CONFIGURATION.API.RELEASE}/remoteConfiguration`, {
    cache: 'no-store',
  });
});

// The 500 answer has a usable body, which must be ignored because of its status. The page fails
// when it is parsed as JSON.
test.each([
  ['no network', offline],
  ['an error', async () => Response.json({ REVEAL: { lives: 3 } }, { status: 500 })],
  ['a page', async () => new Response('<html>')],
  ['a list', async () => Response.json([{ lives: 3 }])],
  ['null', async () => Response.json(null)],
])('%s leaves the configuration as it is', async (_, answer) => {
  const configuration = await configurationAfter(answer);
  // `toBe` demands the very same object, so not even an equal copy may replace it.
  expect(configuration).toBe((await import('./configuration')).CONFIGURATION);
});

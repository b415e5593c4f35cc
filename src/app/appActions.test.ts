import { configureStore } from '@reduxjs/toolkit';
import { beforeEach, expect, test, vi } from 'vitest';
import { AudioManager } from '@/core/AudioManager';
import { DeviceManager } from '@/core/DeviceManager';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { DatabaseManager } from '@/data/DatabaseManager';
import { databases } from '@/data/databases';
import { dataHooks } from '@/data/hooks';
import { openProgress } from '@/data/testing/fixture';
import { MapserverManager } from '@/map/MapserverManager';
import { DatabaseError } from '@/platform/database';
import { AppAnalyticsManager } from '@/services/AppAnalyticsManager';
import { getRootReducer } from '@/store/rootReducer';
import { AppManager } from './AppManager';
import { appActions } from './appActions';
import { startServices } from './startServices';

vi.mock('./startServices', () => ({ startServices: vi.fn(async () => {}) }));

const makeStore = () =>
  configureStore({ reducer: getRootReducer(), middleware: (all) => all({ serializableCheck: false }) });
let store: ReturnType<typeof makeStore>;

/** The steps that have run since they were last read. */
let steps: string[] = [];
const takeSteps = () => steps.splice(0);
const settled = () => new Promise((resolve) => setTimeout(resolve));

beforeEach(() => {
  store = makeStore();
  steps = [];
  const step = (name: string) => async () => {
    steps.push(name);
    return true as const;
  };
  vi.spyOn(SettingsManager, 'initialize').mockImplementation(step('settings'));
  vi.spyOn(AppAnalyticsManager, 'initExperiments').mockImplementation(async () => {
    steps.push('experiments');
  });
  vi.spyOn(DeviceManager, 'initialize').mockImplementation(step('device'));
  vi.spyOn(MapserverManager, 'initialize').mockImplementation(step('map'));
  vi.spyOn(DatabaseManager, 'initializeStaticRealm').mockImplementation(step('world'));
  vi.spyOn(DatabaseManager, 'initializeUserdataRealm').mockImplementation(step('progress'));
  vi.spyOn(AppManager, 'isNewPlayer').mockReturnValue(false);
  vi.spyOn(AppManager, 'showFirstView').mockImplementation(async () => void steps.push('first view'));
  vi.spyOn(DatabaseManager, 'initialize').mockImplementation(step('databases'));
  vi.spyOn(DatabaseManager, 'resetUserdataRealm').mockImplementation(step('reset'));
  vi.mocked(startServices).mockImplementation(async () => {
    steps.push('services');
  });
});

test('runs all steps in their order', async () => {
  await store.dispatch(appActions.preload());
  expect(takeSteps()).toEqual([
    ...['settings', 'device', 'map', 'world', 'progress', 'experiments', 'databases', 'services'],
  ]);
  expect(store.getState().app).toMatchObject({
    settingsInitialized: true,
    deviceInitialized: true,
    mapserverInitialized: true,
    databaseInitialized: true,
    error: null,
  });
});

test('unreadable settings hold nothing up and are read again by a later run', async () => {
  vi.mocked(SettingsManager.initialize).mockResolvedValueOnce(false);
  vi.mocked(MapserverManager.initialize).mockRejectedValueOnce(new Error('disk full'));
  await store.dispatch(appActions.preload());
  expect(store.getState().app).toMatchObject({ settingsInitialized: false, deviceInitialized: true });
  takeSteps();
  store.dispatch(appActions.retryMapserver());
  await settled();
  expect(takeSteps()).toEqual(['settings', 'map', 'services']);
});

const REOPENED = ['world', 'progress', 'experiments', 'databases', 'services'];

test.each([
  ['map', () => MapserverManager.initialize, appActions.retryMapserver, ['map', 'services']],
  ['databases', () => DatabaseManager.initializeUserdataRealm, appActions.reopenDatabase, REOPENED],
  ['databases', () => DatabaseManager.initialize, appActions.retryDatabase, ['reset', 'services']],
])('a failure of the %s stops; two taps on retry go on from there once', async (_, step, retry, after) => {
  const error = new Error('disk full');
  vi.mocked(step()).mockRejectedValueOnce(error);
  await store.dispatch(appActions.preload());
  expect(store.getState().app.error).toBe(error);
  expect(takeSteps()).not.toContain('services');

  store.dispatch(retry());
  store.dispatch(retry());
  expect(store.getState().app.error).toBeNull();
  await settled();
  expect(takeSteps()).toEqual(after);
});

test('a new player is asked for a name while the world is on its way', async () => {
  vi.mocked(AppManager.isNewPlayer).mockReturnValue(true);
  let arrive = () => {};
  vi.mocked(DatabaseManager.initializeStaticRealm).mockReturnValue(
    new Promise((resolve) => {
      arrive = () => resolve(true);
    }),
  );
  const done = store.dispatch(appActions.preload());
  await settled();
  expect(takeSteps()).toContain('first view');
  expect(store.getState().app).toMatchObject({ databaseInitialized: false, isGreeted: true });
  arrive();
  await done;
  expect(takeSteps()).toEqual(['databases', 'services']);
});

test('a new player is asked for a name once, also when the world comes only after a retry', async () => {
  vi.mocked(AppManager.isNewPlayer).mockReturnValue(true);
  vi.mocked(DatabaseManager.initializeStaticRealm).mockRejectedValueOnce(new Error('offline'));
  await store.dispatch(appActions.preload());
  store.dispatch(appActions.reopenDatabase());
  await settled();
  expect(takeSteps().filter((step) => step === 'first view')).toHaveLength(1);
});

test('a failed reset can be tried again', async () => {
  vi.mocked(DatabaseManager.initialize).mockRejectedValueOnce(new Error('broken'));
  vi.mocked(DatabaseManager.resetUserdataRealm).mockRejectedValueOnce('still broken');
  await store.dispatch(appActions.preload());
  await store.dispatch(appActions.retryDatabase());
  expect(store.getState().app).toMatchObject({
    databaseInitialized: false,
    error: { message: 'still broken' },
  });
  await store.dispatch(appActions.retryDatabase());
  expect(store.getState().app).toMatchObject({ databaseInitialized: true, error: null });
});

test('another window is told of before all other errors', async () => {
  const error = new DatabaseError('openElsewhere', '');
  vi.mocked(MapserverManager.initialize).mockRejectedValueOnce(new Error('offline'));
  vi.mocked(DatabaseManager.initializeUserdataRealm).mockRejectedValueOnce(error);
  await store.dispatch(appActions.preload());
  expect(store.getState().app.error).toBe(error);
});

test('a window that loses the progress to another one while it still starts saves no more and loads again', async () => {
  const reload = vi.fn();
  vi.stubGlobal('location', { reload });
  const stopStoring = vi.spyOn(SettingsManager, 'stopStoring');
  vi.mocked(DatabaseManager.initializeStaticRealm).mockReturnValue(new Promise(() => {}));
  void store.dispatch(appActions.preload());
  await settled();
  dataHooks.userdataTakenOver();
  expect([stopStoring, reload].map((each) => each.mock.calls.length)).toEqual([1, 1]);
  vi.unstubAllGlobals();
});

test('a reset that the player confirms late never empties progress that has been opened meanwhile', async () => {
  vi.mocked(DatabaseManager.initialize).mockRejectedValue(new Error('no places'));
  await store.dispatch(appActions.preload());
  takeSteps();
  await openProgress();
  await store.dispatch(appActions.retryDatabase());
  expect(takeSteps()).toEqual([]);
  databases.userdataRealm = null;
});

test('the soundtrack rests while the app is away', () => {
  const received: string[] = [];
  vi.spyOn(AudioManager, 'pause').mockImplementation(() => void received.push('pause'));
  vi.spyOn(AudioManager, 'resume').mockImplementation(() => void received.push('resume'));
  for (const state of ['active', 'background', 'active', 'inactive'] as const) {
    store.dispatch(appActions.stateChange(state));
    received.push(store.getState().app.appState);
  }
  // The first "active" is that of the start.
  expect(received).toEqual(['active', 'pause', 'background', 'resume', 'active', 'pause', 'inactive']);
});

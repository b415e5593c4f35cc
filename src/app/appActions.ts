import { AudioManager } from '@/core/AudioManager';
import { DeviceManager } from '@/core/DeviceManager';
import { ErrorManager } from '@/core/ErrorManager';
import { AppStates } from '@/core/enumerations';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { DatabaseManager } from '@/data/DatabaseManager';
import { databases } from '@/data/databases';
import { registerDataHooks } from '@/data/hooks';
import { MapserverManager } from '@/map/MapserverManager';
import type { AppState } from '@/platform/appState';
import { beforeNextTry } from '@/platform/connectivity';
import { DatabaseError } from '@/platform/database';
import { Logger } from '@/platform/logger';
import { findStorageError } from '@/platform/persistentStorage';
import { AppAnalyticsManager } from '@/services/AppAnalyticsManager';
import { DialogsManager } from '@/services/DialogsManager';
import { appChanges } from '@/store/appReducer';
import type { Dispatch, Thunk } from '@/store/store';
import { AppManager } from './AppManager';
import { startServices } from './startServices';

/** After an error the start continues after this time, unless the player or the network is faster, ms. */
const RETRY = 15_000;

const progress = appChanges.initialize;
const failure = (error: unknown) =>
  appChanges.error(error instanceof Error ? error : new Error(String(error)));

/** Starts the app. After an error it skips the steps that are already complete. */
function preload(): Thunk<Promise<void>> {
  return async (dispatch, getState) => {
    const done = getState().app;
    try {
      if (!done.settingsInitialized) {
        const settingsInitialized = await SettingsManager.initialize(dispatch);
        dispatch(progress({ settingsInitialized }));
      }
      if (!done.deviceInitialized) {
        const deviceInitialized = await DeviceManager.initialize(dispatch);
        DialogsManager.initialize(dispatch, getState);
        dispatch(progress({ deviceInitialized }));
      }
      // Both mostly wait for the network.
      const map = done.mapserverInitialized || openMap(dispatch);
      const data = done.databaseInitialized || openDatabases(dispatch, done.isGreeted);
      for (const step of await Promise.allSettled([data, map]))
        if (step.status === 'rejected') throw step.reason;
    } catch (error) {
      Logger.error('[APP] start-up stopped', error);
      if (error instanceof DatabaseError) {
        dispatch(failure(error));
        return;
      }
      dispatch(failure((await findStorageError()) ?? error));
      // After a network error the start continues by itself.
      void beforeNextTry(RETRY).then(() => dispatch(retry()));
      return;
    }
    await startServices(dispatch, getState);
  };
}

async function openMap(dispatch: Dispatch): Promise<void> {
  dispatch(progress({ mapserverInitialized: await MapserverManager.initialize(dispatch) }));
}

/** Opens the player's progress without waiting for the places, so that a new player can already enter a name. */
async function openDatabases(dispatch: Dispatch, isGreeted: boolean): Promise<void> {
  registerDataHooks({
    userdataTakenOver() {
      SettingsManager.stopStoring();
      // The start screen then tells that another window is open, and offers to continue here.
      location.reload();
    },
  });
  const world = DatabaseManager.initializeStaticRealm();
  // The error is handled where the places are needed.
  world.catch(() => {});
  await DatabaseManager.initializeUserdataRealm(false);
  await AppAnalyticsManager.initExperiments();
  if (!isGreeted && AppManager.isNewPlayer()) {
    dispatch(progress({ isGreeted: true }));
    void AppManager.showFirstView();
  }
  await world;
  dispatch(progress({ databaseInitialized: await DatabaseManager.initialize() }));
}

/** Continues the start with the step that failed, and deletes nothing. A second tap does nothing. */
function retry(): Thunk {
  return (dispatch, getState) => {
    if (!getState().app.error) return;
    dispatch(appChanges.retry());
    dispatch(preload());
  };
}

export const appActions = {
  preload,
  retryMapserver: retry,
  reopenDatabase: retry,

  /**
   * Starts with empty progress. The old one is kept under another name. Does nothing if the progress could be opened
   * while the player was thinking.
   */
  retryDatabase(): Thunk<Promise<void>> {
    return async (dispatch, getState) => {
      if (!getState().app.error || databases.userdataRealm) return;
      dispatch(appChanges.retry());
      try {
        dispatch(progress({ databaseInitialized: await DatabaseManager.resetUserdataRealm() }));
        dispatch(preload());
      } catch (error) {
        dispatch(failure(error));
      }
    };
  },

  initialize(): Thunk {
    return () => {
      Logger.log('[APP] initialize');
      ErrorManager.initialize();
    };
  },

  /** Reacts when the app goes to the background or comes back, for example by pausing the music. */
  stateChange(appState: AppState): Thunk {
    return (dispatch, getState) => {
      const before = getState().app.appState;
      dispatch(appChanges.setAppState(appState));
      if (appState === AppStates.INACTIVE || appState === AppStates.BACKGROUND) AudioManager.pause();
      else if (appState === AppStates.ACTIVE && before !== AppStates.STARTUP) AudioManager.resume();
    };
  },

  engagementTick: (): Thunk => (dispatch) => {
    dispatch(appChanges.engagementTick());
  },
};

import { AudioManager } from '@/core/AudioManager';
import { DeviceManager } from '@/core/DeviceManager';
import { ErrorManager } from '@/core/ErrorManager';
import { AppStates } from '@/core/enumerations';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { DatabaseManager } from '@/data/DatabaseManager';
import { MapserverManager } from '@/map/MapserverManager';
import type { AppState } from '@/platform/appState';
import { beforeNextTry } from '@/platform/connectivity';
import { DatabaseError } from '@/platform/database';
import { Logger } from '@/platform/logger';
import { AppAnalyticsManager } from '@/services/AppAnalyticsManager';
import { DialogsManager } from '@/services/DialogsManager';
import { ACTION, type AppSlice } from '@/store/appReducer';
import type { Dispatch, Thunk } from '@/store/store';
import { AppManager } from './AppManager';
import { startServices } from './startServices';

/** When a start that stopped goes on, unless the player or the network is faster, in ms. */
const RETRY = 15_000;

const progress = (payload: Partial<AppSlice>) => ({ type: ACTION.INITIALIZE, payload });
const failure = (error: unknown) => ({
  type: ACTION.ERROR,
  payload: { error: error instanceof Error ? error : new Error(String(error)) },
});

/** The start-up sequence. A run skips the steps that an earlier one has finished. */
function preload(): Thunk<Promise<void>> {
  return async (dispatch, getState) => {
    const done = getState().app;
    try {
      if (!done.settingsInitialized) {
        const settingsInitialized = await SettingsManager.initialize(dispatch);
        await AppAnalyticsManager.initExperiments();
        dispatch(progress({ settingsInitialized }));
      }
      if (!done.deviceInitialized) {
        const deviceInitialized = await DeviceManager.initialize(dispatch);
        DialogsManager.initialize(dispatch, getState);
        dispatch(progress({ deviceInitialized }));
      }
      // Both wait for the network most of the time.
      const loading = [
        done.mapserverInitialized || installMap(dispatch),
        done.databaseInitialized || openDatabases(dispatch),
      ];
      for (const step of await Promise.allSettled(loading)) if (step.status === 'rejected') throw step.reason;
    } catch (error) {
      Logger.error('[APP] start-up stopped', error);
      dispatch(failure(error));
      // What had to be fetched comes by itself once there is a connection.
      if (!(error instanceof DatabaseError)) void beforeNextTry(RETRY).then(() => dispatch(retry()));
      return;
    }
    await startServices(dispatch, getState);
  };
}

async function installMap(dispatch: Dispatch): Promise<void> {
  dispatch(progress({ mapserverInitialized: await MapserverManager.initialize(dispatch) }));
}

/** The progress lies on the device: a new player can give a name while the places are on their way. */
async function openDatabases(dispatch: Dispatch): Promise<void> {
  const world = DatabaseManager.initializeStaticRealm();
  // A failure counts when the world is needed.
  world.catch(() => {});
  await DatabaseManager.initializeUserdataRealm(false);
  if (AppManager.isNewPlayer()) {
    dispatch(progress({ isGreeted: true }));
    void AppManager.showFirstView();
  }
  await world;
  dispatch(progress({ databaseInitialized: await DatabaseManager.initialize() }));
}

/** Runs the sequence again from the step that failed; deletes nothing. The second of two taps finds no error. */
function retry(): Thunk {
  return (dispatch, getState) => {
    if (!getState().app.error) return;
    dispatch({ type: ACTION.RETRY });
    dispatch(preload());
  };
}

export const appActions = {
  preload,
  retryMapserver: retry,
  reopenDatabase: retry,

  /** Starts over with empty progress; what was there is kept aside. */
  retryDatabase(): Thunk<Promise<void>> {
    return async (dispatch, getState) => {
      if (!getState().app.error) return;
      dispatch({ type: ACTION.RETRY });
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

  /** Follows the app's life; the music rests while nobody looks. */
  stateChange(appState: AppState): Thunk {
    return (dispatch, getState) => {
      const before = getState().app.appState;
      dispatch({ type: ACTION.SET_APP_STATE, payload: { appState } });
      if (appState === AppStates.INACTIVE || appState === AppStates.BACKGROUND) AudioManager.pause();
      else if (appState === AppStates.ACTIVE && before !== AppStates.STARTUP) AudioManager.resume();
    };
  },

  engagementTick: (): Thunk => (dispatch) => {
    dispatch({ type: ACTION.ENGAGEMENT_TICK });
  },
};

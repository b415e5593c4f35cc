import { AppStates } from '@/core/enumerations';

export interface AppSlice {
  appState: string;
  deviceInitialized: boolean;
  settingsInitialized: boolean;
  mapserverInitialized: boolean;
  /** Progress of the map data installation, 0 to 100. */
  mapserverProgress: number;
  /** Percentage of the map data that the visible map is waiting for; null while it isn't waiting. */
  awaitedMapProgress: number | null;
  databaseInitialized: boolean;
  /** A new player was asked for a name before the start had finished. */
  isGreeted: boolean;
  initializationComplete: boolean;
  /** The ticks are counted up when stored data has changed, so that screens read it again. */
  categoryProgressTick: number;
  userProfileTick: number;
  engagementTick: number;
  /** The error that stopped the start. */
  error: Error | null;
}

export const ACTION = {
  SET_APP_STATE: 'app:action:set_app_state',
  INITIALIZE: 'app:action:initialize',
  UPDATE_MAPSERVER_PROGRESS: 'app:action:update_mapserver_progress',
  CATEGORY_PROGRESS_TICK: 'app:action:category_progress_tick',
  USER_PROFILE_TICK: 'app:action:user_profile_tick',
  ENGAGEMENT_TICK: 'app:action:engagement_tick',
  ERROR: 'app:action:error',
  RETRY: 'app:action:retry',
} as const;

export type AppAction =
  | { type: typeof ACTION.SET_APP_STATE; payload: { appState: string } }
  | { type: typeof ACTION.INITIALIZE; payload: Partial<AppSlice> }
  | { type: typeof ACTION.UPDATE_MAPSERVER_PROGRESS; payload: { progress: number } }
  | { type: typeof ACTION.CATEGORY_PROGRESS_TICK }
  | { type: typeof ACTION.USER_PROFILE_TICK }
  | { type: typeof ACTION.ENGAGEMENT_TICK }
  | { type: typeof ACTION.ERROR; payload: { error: Error } }
  | { type: typeof ACTION.RETRY };

const initialState: AppSlice = {
  appState: AppStates.STARTUP,
  deviceInitialized: false,
  settingsInitialized: false,
  mapserverInitialized: false,
  mapserverProgress: 0,
  awaitedMapProgress: null,
  databaseInitialized: false,
  isGreeted: false,
  initializationComplete: false,
  categoryProgressTick: 0,
  userProfileTick: 0,
  engagementTick: 0,
  error: null,
};

export function reducer(state: AppSlice = initialState, action: AppAction): AppSlice {
  switch (action.type) {
    case ACTION.SET_APP_STATE:
      return { ...state, appState: action.payload.appState };
    case ACTION.INITIALIZE:
      return { ...state, ...action.payload };
    case ACTION.UPDATE_MAPSERVER_PROGRESS:
      return { ...state, mapserverProgress: action.payload.progress };
    case ACTION.CATEGORY_PROGRESS_TICK:
      return { ...state, categoryProgressTick: state.categoryProgressTick + 1 };
    case ACTION.USER_PROFILE_TICK:
      return { ...state, userProfileTick: state.userProfileTick + 1 };
    case ACTION.ENGAGEMENT_TICK:
      return { ...state, engagementTick: state.engagementTick + 1 };
    case ACTION.ERROR:
      return { ...state, error: action.payload.error };
    case ACTION.RETRY:
      return { ...state, error: null };
    default:
      return state;
  }
}

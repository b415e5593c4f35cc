import { AppStates } from '@/core/enumerations';
import { defineSlice } from './defineSlice';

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

export const { actions: appChanges, reducer } = defineSlice('app:action', initialState, {
  setAppState: (_, appState: string) => ({ appState }),
  initialize: (_, progress: Partial<AppSlice>) => progress,
  updateMapserverProgress: (_, mapserverProgress: number) => ({ mapserverProgress }),
  categoryProgressTick: ({ categoryProgressTick }) => ({ categoryProgressTick: categoryProgressTick + 1 }),
  userProfileTick: ({ userProfileTick }) => ({ userProfileTick: userProfileTick + 1 }),
  engagementTick: ({ engagementTick }) => ({ engagementTick: engagementTick + 1 }),
  error: (_, error: Error) => ({ error }),
  retry: () => ({ error: null }),
});

import type { OnlineGame } from '@shared/records/online';
import { LoadingStates } from '@/core/enumerations';
import { IDLE, type LoadableState } from './loadable';

export interface OnlineSlice {
  /** The player's games, by their codes. */
  Games: Record<string, LoadableState<OnlineGame>>;
}

export const ACTION = {
  UPDATE_GAME_STATE: 'online:action:update_game_state',
  UPDATE_GAME: 'online:action:update_game',
  REMOVE_GAME: 'online:action:remove_game',
  RESET: 'online:action:reset',
} as const;

export type OnlineGamesAction =
  | {
      type: typeof ACTION.UPDATE_GAME_STATE;
      payload: { gameId: string } & Pick<LoadableState<OnlineGame>, 'loadingState' | 'error'>;
    }
  | { type: typeof ACTION.UPDATE_GAME; payload: { gameId: string; data: OnlineGame | null } }
  | { type: typeof ACTION.REMOVE_GAME; payload: { gameId: string } }
  | { type: typeof ACTION.RESET };

const initialState: OnlineSlice = { Games: {} };

export function reducer(state: OnlineSlice = initialState, action: OnlineGamesAction): OnlineSlice {
  switch (action.type) {
    case ACTION.UPDATE_GAME: {
      const { gameId, data } = action.payload;
      return withGame(state, gameId, { loadingState: LoadingStates.SUCCESS, error: null, data });
    }
    case ACTION.UPDATE_GAME_STATE: {
      const { gameId, loadingState, error } = action.payload;
      return withGame(state, gameId, { ...(state.Games[gameId] ?? IDLE), loadingState, error });
    }
    case ACTION.REMOVE_GAME: {
      const { [action.payload.gameId]: gone, ...Games } = state.Games;
      return gone ? { Games } : state;
    }
    case ACTION.RESET:
      return initialState;
    default:
      return state;
  }
}

const withGame = ({ Games }: OnlineSlice, gameId: string, game: LoadableState<OnlineGame>): OnlineSlice => ({
  Games: { ...Games, [gameId]: game },
});

/*
 * Builds plain action objects for the list of games, addressed by game id. They take effect once
 * the caller dispatches them.
 */
import type { OnlineGame } from '@shared/records/online';
import type { LoadingStates } from '@/core/enumerations';
import type { LoadableState } from './loadable';
import { ACTION, type OnlineGamesAction } from './onlineReducer';

/** The actions of the list of the player's games. */
export const onlineGamesActions = {
  updateGame: (gameId: string, data: OnlineGame | null): OnlineGamesAction => ({
    type: ACTION.UPDATE_GAME,
    payload: { gameId, data },
  }),
  removeGame: (gameId: string): OnlineGamesAction => ({ type: ACTION.REMOVE_GAME, payload: { gameId } }),
  // Without a third argument the payload holds an error of null, not a missing field, so reporting
  // a new loading state also reports that there is no error.
  updateGameState: (
    gameId: string,
    loadingState: LoadingStates,
    error: LoadableState<never>['error'] = null,
  ): OnlineGamesAction => ({
    type: ACTION.UPDATE_GAME_STATE,
    payload: { gameId, loadingState, error },
  }),
  reset: (): OnlineGamesAction => ({ type: ACTION.RESET }),
};

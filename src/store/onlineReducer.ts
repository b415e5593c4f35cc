/*
 * Keeps a loadable entry for each known game id. Changes build a new map through withGame or a
 * rest copy, so earlier states stay intact and the entries of other games keep their identity.
 */
import type { OnlineGame } from '@shared/records/online';
import { LoadingStates } from '@/core/enumerations';
import { defineSlice } from './defineSlice';
import { IDLE, type LoadableState } from './loadable';

type LoadableGame = LoadableState<OnlineGame>;

export interface OnlineSlice {
  /** The player's games, by their codes. */
  Games: Record<string, LoadableGame>;
}

const initialState: OnlineSlice = { Games: {} };

const withGame = ({ Games }: OnlineSlice, gameId: string, game: LoadableGame): OnlineSlice => ({
  Games: { ...Games, [gameId]: game },
});

export const { actions: onlineGamesActions, reducer } = defineSlice('online:action', initialState, {
  // Null data still counts as a successful load: the entry stays in the map with nothing in it,
  // unlike after removeGame.
  updateGame: (state, gameId: string, data: OnlineGame | null) =>
    withGame(state, gameId, { loadingState: LoadingStates.SUCCESS, error: null, data }),
  /** Keeps what is known of the game. */
  updateGameState: (
    state,
    gameId: string,
    loadingState: LoadingStates,
    error: LoadableGame['error'] = null,
  ) => withGame(state, gameId, { ...(state.Games[gameId] ?? IDLE), loadingState, error }),
  removeGame({ Games }, gameId: string) {
    // Leaves the key out of a copy; an unknown id just gives an equal map.
    const { [gameId]: _gone, ...others } = Games;
    return { Games: others };
  },
  reset: () => initialState,
});

import type { Store } from '@reduxjs/toolkit';
import type { RootState } from '@/store/store';

/**
 * The store as long as it holds this round. While the results fade out, the next round or none has taken its place;
 * then everything on the screen stands still.
 */
export function createRoundStore(store: Store<RootState>): Store<RootState> {
  let state = store.getState();
  const { gameId } = state.game;
  const getState = () => {
    const latest = store.getState();
    if (latest.game.gameId === gameId) state = latest;
    return state;
  };
  return { ...store, getState };
}

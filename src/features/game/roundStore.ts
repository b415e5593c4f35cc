import type { Store } from '@reduxjs/toolkit';
import type { RootState } from '@/store/store';

/**
 * The store as long as it holds a round that the screen shows. While the screen fades out, the next round or none has
 * taken its place; then everything on the screen stands still.
 */
export function createRoundStore(
  store: Store<RootState>,
  shows: (gameId: string | null) => boolean,
): Store<RootState> {
  let state = store.getState();
  const getState = () => {
    const latest = store.getState();
    if (shows(latest.game.gameId)) state = latest;
    return state;
  };
  return { ...store, getState };
}

import type { Store } from '@reduxjs/toolkit';
import type { RootState } from './store';

/**
 * The store as long as it holds what the screen shows. While the screen fades out, something else or nothing has taken
 * its place; then everything on the screen stands still.
 */
export function createHeldStore(
  store: Store<RootState>,
  holds: (state: RootState) => boolean,
): Store<RootState> {
  let state = store.getState();
  const getState = () => {
    const latest = store.getState();
    if (holds(latest)) state = latest;
    return state;
  };
  return { ...store, getState };
}

import type { Store } from '@reduxjs/toolkit';
import type { RootState } from './store';

/**
 * A store that stops changing when `holds` becomes false. While a screen fades out, its state may already be replaced;
 * with this store the screen stays as it was.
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

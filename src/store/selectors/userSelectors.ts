/*
 * Reads the user document, its loading state and its error separately.
 */
import type { RootState } from '../store';

export const userSelectors = {
  getUser: (state: RootState) => state.user.data,
  getUserLoadingState: (state: RootState) => state.user.loadingState,
  getUserError: (state: RootState) => state.user.error,
};

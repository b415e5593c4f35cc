/*
 * Reads the account, and its id or null without one.
 */
import type { RootState } from '../store';

export const authSelectors = {
  getFirebaseUser: (state: RootState) => state.auth.data,
  getUserId: (state: RootState) => state.auth.data?.uid ?? null,
};

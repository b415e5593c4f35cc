/*
 * Reads the connection and the engagement tick from the state.
 */
import type { RootState } from '../store';

export const appSelectors = {
  getConnectionState: (state: RootState) => state.netinfo,
  getEngagementTick: (state: RootState) => state.app.engagementTick,
};

export interface DailyChallengeSlice {
  manifestStatus: 'idle' | 'loading' | 'ready' | 'not-yet-generated' | 'error';
  pendingNotificationOpen: boolean;
}

const initialState: DailyChallengeSlice = { manifestStatus: 'idle', pendingNotificationOpen: false };

/** The daily challenge isn't built yet: no day's questions are ever there. */
export const reducer = (state: DailyChallengeSlice = initialState): DailyChallengeSlice => state;

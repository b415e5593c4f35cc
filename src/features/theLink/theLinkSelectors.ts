import type { RootState } from '@/store/store';

export const selectLinkStatus = (state: RootState) => state.theLink.status;
export const selectLinkClueIso3 = (state: RootState) => state.theLink.clueIso3;
export const selectLinkOptions = (state: RootState) => state.theLink.options;
export const selectLinkReveal = (state: RootState) => state.theLink.reveal;
export const selectLinkLives = (state: RootState) => state.theLink.lives;
export const selectLinkScore = (state: RootState) => state.theLink.score;
export const selectLinkScored = (state: RootState) => state.theLink.scored;
export const selectLinkStreak = (state: RootState) => state.theLink.streak;
export const selectLinkRevealAutoCancelled = (state: RootState) => state.theLink.revealAutoCancelled;
export const selectLinkIdleTease = (state: RootState) => state.theLink.idleTease;

import type { RootState } from '@/store/store';

export const selectMpStatus = (state: RootState) => state.matchPoint.status;
export const selectMpRoundType = (state: RootState) => state.matchPoint.roundType;
export const selectMpClauses = (state: RootState) => state.matchPoint.clauses;
export const selectMpTimerSeconds = (state: RootState) => state.matchPoint.timerSeconds;
export const selectMpTimeRemaining = (state: RootState) => state.matchPoint.timeRemaining;
export const selectMpRevealAutoCancelled = (state: RootState) => state.matchPoint.revealAutoCancelled;
export const selectMpCriterionCategory = (state: RootState) => state.matchPoint.criterionCategory;
export const selectMpMatchIds = (state: RootState) => state.matchPoint.matchIds;
export const selectMpFoundIds = (state: RootState) => state.matchPoint.foundIds;
export const selectMpTargetCount = (state: RootState) => state.matchPoint.targetCount;
export const selectMpLives = (state: RootState) => state.matchPoint.livesRemaining;
export const selectMpWrongIds = (state: RootState) => state.matchPoint.wrongIds;
export const selectMpScore = (state: RootState) => state.matchPoint.score;
export const selectMpResult = ({ matchPoint: { status, result } }: RootState) =>
  status === 'finished' ? result : null;
export const selectMpStreak = (state: RootState) => state.matchPoint.streak;
export const selectMpRoundIndex = (state: RootState) => state.matchPoint.roundIndex;
export const selectMpIdleTease = (state: RootState) => state.matchPoint.idleTease;

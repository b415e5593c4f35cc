import { StyleConstants } from '@/core/look/StyleConstants';
import { getScaleColor, type ScaleStop } from '@/core/look/scaleColor';
import type { DailyChallengeState } from '@/store/dailyChallengeReducer';

const { COLORS } = StyleConstants;
const LAST_QUESTION = 4;

export type BannerState = 'completed' | 'awaiting-submit' | 'in-progress' | 'ready';

/** The state of today's challenge for this player. */
export function getBannerState(
  state: Pick<DailyChallengeState, 'todayHistory' | 'sessionStatus' | 'currentQuestionIdx'>,
): BannerState {
  if (state.todayHistory) return 'completed';
  switch (state.sessionStatus) {
    case 'submitted-prior':
    case 'done':
      return 'completed';
    case 'submitting':
    case 'submit-error':
      return 'awaiting-submit';
    case 'revealing':
      return state.currentQuestionIdx === LAST_QUESTION ? 'awaiting-submit' : 'in-progress';
    case 'idle':
      return 'ready';
    default:
      return 'in-progress';
  }
}

const STOPS: readonly ScaleStop[] = [
  { at: 0, color: COLORS.BRACKET_2 },
  { at: 1250, color: COLORS.BRACKET_3 },
  { at: 2250, color: COLORS.BRACKET_4 },
  { at: 3250, color: COLORS.BRACKET_5 },
  { at: 4000, color: COLORS.BRACKET_6 },
];

/** The colour of a day's points, from orange to green. */
export const colorForScore = (score: number) => getScaleColor(STOPS, score);

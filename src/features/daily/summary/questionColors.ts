import { faLocationCrosshairs, faStopwatch, type IconDefinition } from '@fortawesome/free-solid-svg-icons';
import { StyleConstants } from '@/core/look/StyleConstants';
import { getScaleColor, type ScaleStop } from '@/core/look/scaleColor';
import type { KnownQuestionScore } from '@/store/dailyChallengeReducer';

const { COLORS } = StyleConstants;

const STOPS: readonly ScaleStop[] = [
  { at: 0, color: COLORS.BRACKET_1 },
  { at: 200, color: COLORS.BRACKET_2 },
  { at: 400, color: COLORS.BRACKET_3 },
  { at: 600, color: COLORS.BRACKET_4 },
  { at: 800, color: COLORS.BRACKET_5 },
  { at: 1000, color: COLORS.BRACKET_6 },
];

/** The colour of a question's points, from red to green. */
const colorForQuestionScore = (points: number) => getScaleColor(STOPS, points);

/** How the summary and the shared picture show a question: by a colour, or by an icon when it gave no points. */
export function getQuestionLook({ distanceKm, score }: KnownQuestionScore): {
  color: string;
  icon?: IconDefinition;
} {
  if (distanceKm == null) return { color: COLORS.UNPLAYED, icon: faStopwatch };
  if (score === 0) return { color: COLORS.UNPLAYED, icon: faLocationCrosshairs };
  return { color: colorForQuestionScore(score) };
}

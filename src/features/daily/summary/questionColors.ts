import { StyleConstants } from '@/core/look/StyleConstants';
import { getScaleColor, type ScaleStop } from '@/core/look/scaleColor';

const { COLORS } = StyleConstants;

const STOPS: readonly ScaleStop[] = [
  { at: 0, color: COLORS.BRACKET_1 },
  { at: 200, color: COLORS.BRACKET_2 },
  { at: 400, color: COLORS.BRACKET_3 },
  { at: 600, color: COLORS.BRACKET_4 },
  { at: 800, color: COLORS.BRACKET_5 },
  { at: 1000, color: COLORS.BRACKET_6 },
];

/** From red to green by the points of one question. */
export const colorForQuestionScore = (points: number) => getScaleColor(STOPS, points);

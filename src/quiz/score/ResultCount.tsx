/*
 * Draws a small coloured box with a right or wrong sign and a number, where `isRight` picks both
 * the background and the sign. The count is shown as it is passed, 0 included.
 */
import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { filled } from '@/kit/filled';
import { ResultSign } from '@/kit/ResultSign';
import { StyledText } from '@/kit/StyledText';

const { COLORS, GAME, PADDING } = StyleConstants;

interface Props {
  isRight: boolean;
  count: number;
  style?: CSSProperties;
}

/** How many answers were right, or wrong. */
export function ResultCount({ isRight, count, style }: Props) {
  const look: CSSProperties = {
    display: 'flex',
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: PADDING.TINY,
    minWidth: 0,
    ...filled(isRight ? COLORS.SUCCESS : COLORS.ERROR),
  };
  // The caller's style is spread last, so it can override any part of the look, even the
  // background.
  return (
    <div style={{ ...look, ...style }}>
      <ResultSign isRight={isRight} size={14} />
      <StyledText bold size={GAME.SCORE_VIEW_LABEL_VALUE_FONTSIZE}>
        {count}
      </StyledText>
    </div>
  );
}

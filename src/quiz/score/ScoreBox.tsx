/*
 * Draws a title and a value side by side in a coloured box, with a text colour derived from the
 * background. The value part is a component of its own, so that it can also be used without the
 * box and its title.
 */
import type { CSSProperties } from 'react';
import starIcon from '@/assets/starIcon.svg';
import { StyleConstants } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';
import { StyledText, type StyledTextProps } from '@/kit/StyledText';
import { scoreStyles } from './scoreStyles';

const { SCORE_VIEW_LABEL_TITLE_FONTSIZE, SCORE_VIEW_LABEL_VALUE_FONTSIZE } = StyleConstants.GAME;

interface Props {
  title: string;
  value: string;
  /** Shows a star instead of the value. */
  hasStar?: boolean;
  /** Default: the colour behind the box. */
  color?: string;
  style?: CSSProperties;
}

export function ScoreBox({ title, value, hasStar, color, style }: Props) {
  // Title and value share this colour. It depends on `color` alone, so a background passed through
  // `style` changes the box but not its text.
  const textColor = styleUtils.getTextColorForBackground(color);
  return (
    <div style={{ ...scoreStyles.box, backgroundColor: color, ...style }}>
      <StyledText size={SCORE_VIEW_LABEL_TITLE_FONTSIZE} color={textColor} numberOfLines={1}>
        {title}
      </StyledText>
      <ScoreValue value={value} hasStar={hasStar} color={textColor} size={SCORE_VIEW_LABEL_VALUE_FONTSIZE} />
    </div>
  );
}

interface ValueProps extends Pick<StyledTextProps, 'size' | 'color'> {
  value: string;
  hasStar?: boolean;
}

/** A star replaces a distance of 0. */
export function ScoreValue({ value, hasStar, ...look }: ValueProps) {
  // The value remains as the alternative text, so a screen reader still reads it when the star is
  // shown.
  if (hasStar) return <img src={starIcon} alt={value} style={scoreStyles.star} />;
  return (
    <StyledText {...look} center numberOfLines={1}>
      {value}
    </StyledText>
  );
}

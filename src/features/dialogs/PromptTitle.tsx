import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { StyledText, type StyledTextProps } from '@/kit/StyledText';

/** Keeps the title out of the card's round corners. */
const style: CSSProperties = {
  padding: `${StyleConstants.PADDING.SMALL}px ${StyleConstants.PADDING.MEDIUM}px 0`,
};

export function PromptTitle(props: StyledTextProps) {
  return <StyledText heading={2} dark center {...props} style={style} />;
}

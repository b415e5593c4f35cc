import { StyledTextNew, type StyledTextNewProps } from './StyledTextNew';
import type { TextProps } from './Text';

export interface StyledTextProps extends TextProps, Pick<StyledTextNewProps, 'size'> {
  /** The first of these three that is true decides the font. */
  bold?: boolean;
  light?: boolean;
  condensed?: boolean;
}

/** A text whose font is chosen by flags. Prompts, the loading view and cards on maps use it. */
export function StyledText({ bold, light, condensed, ...props }: StyledTextProps) {
  const face = bold ? 'bold' : light ? 'light' : condensed ? 'condensed' : 'normal';
  return <StyledTextNew {...props} fontWeight={face} />;
}

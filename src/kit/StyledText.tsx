import { StyledTextNew, type StyledTextNewProps } from './StyledTextNew';
import type { TextProps } from './Text';

export interface StyledTextProps extends TextProps, Pick<StyledTextNewProps, 'size'> {
  /** The first of the three that is set chooses the face. */
  bold?: boolean;
  light?: boolean;
  condensed?: boolean;
}

/** The same text with a flag for each face; prompts, the loading view and map overlays use it. */
export function StyledText({ bold, light, condensed, ...props }: StyledTextProps) {
  const face = bold ? 'bold' : light ? 'light' : condensed ? 'condensed' : 'normal';
  return <StyledTextNew {...props} fontWeight={face} />;
}

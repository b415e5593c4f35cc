import { type FontSizeName, StyleConstants } from '@/core/look/StyleConstants';
import { appStyles } from './appStyles';
import { getTextLook, Text, type TextProps } from './Text';

export interface StyledTextNewProps extends TextProps {
  /** An unknown name counts as "m". */
  size?: FontSizeName;
  /** Replaces `size`; in points before scaling. */
  fontSize?: number;
  bold?: boolean;
  /** "normal" keeps the weight that `bold` has set. */
  fontWeight?: keyof typeof FACES;
  shadow?: boolean;
  /** In points, not scaled. */
  lineHeight?: number;
  /** Unless it is false, the text shrinks to fit. */
  adjustsFontSizeToFit?: boolean;
}

const FACES = {
  condensed: appStyles.condensedText,
  light: appStyles.thinText,
  bold: appStyles.boldText,
  normal: null,
};

/** The actual size of a text in points. */
export function getShownFontSize(size: FontSizeName = 'm', fontSize?: number): number {
  const { FONTSIZE_NEW, scaleFactor } = StyleConstants;
  return fontSize ? fontSize * scaleFactor : (FONTSIZE_NEW[size] ?? FONTSIZE_NEW.m);
}

/** The text component of most screens. */
export function StyledTextNew(props: StyledTextNewProps) {
  const { size, fontSize, bold, fontWeight, shadow, lineHeight } = props;
  const face = (fontWeight && FACES[fontWeight]) ?? (bold ? appStyles.boldText : appStyles.normalText);
  const style = {
    ...face,
    ...getTextLook(props),
    fontSize: getShownFontSize(size, fontSize),
    ...(shadow && appStyles.textShadow),
    ...(lineHeight && { lineHeight }),
    ...props.style,
  };
  return <Text {...props} style={style} shrink={props.adjustsFontSizeToFit !== false} />;
}

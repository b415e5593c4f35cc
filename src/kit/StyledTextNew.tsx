import type { CSSProperties } from 'react';
import { type FontSizeName, StyleConstants } from '@/core/StyleConstants';
import { appStyles } from './appStyles';
import { Text, type TextProps } from './Text';

export interface StyledTextNewProps extends TextProps {
  /** Shown at its `FONTSIZE_NEW` value times `scaleFactor` once more; any other name gives "m". */
  size?: FontSizeName;
  /** Replaces the named size. */
  fontSize?: number;
  bold?: boolean;
  /** "normal" keeps what `bold` chose. */
  fontWeight?: 'condensed' | 'light' | 'normal' | 'bold';
  shadow?: boolean;
  /** In points, not scaled. */
  lineHeight?: number;
}

const FACES = {
  condensed: appStyles.condensedText,
  light: appStyles.thinText,
  bold: appStyles.boldText,
  normal: null,
};

/** The size in points at which a named or given font size shows. */
export function shownFontSize(size: FontSizeName = 'm', fontSize?: number): number {
  const { FONTSIZE_NEW, scaleFactor } = StyleConstants;
  return (fontSize ?? FONTSIZE_NEW[size] ?? FONTSIZE_NEW.m) * scaleFactor;
}

/** The text of most screens. */
export function StyledTextNew(props: StyledTextNewProps) {
  const { children, color, dark, center, justified, underlined, transparent, style, shadow, lineHeight } =
    props;
  const { bold, fontWeight, size, fontSize } = props;
  const look: CSSProperties = {
    ...((fontWeight && FACES[fontWeight]) || (bold ? appStyles.boldText : appStyles.normalText)),
    ...(dark ? appStyles.darkText : appStyles.lightText),
    ...(color && { color, textDecorationColor: color }),
    ...(center ? appStyles.textCenter : justified && appStyles.textJustified),
    fontSize: shownFontSize(size, fontSize),
    ...(underlined && appStyles.textUnderlined),
    ...(transparent && appStyles.transparentBackground),
    ...(shadow && appStyles.textShadow),
    ...(lineHeight && { lineHeight }),
    ...style,
  };
  return (
    <Text style={look} numberOfLines={props.numberOfLines} onPress={props.onPress} testID={props.testID}>
      {children}
    </Text>
  );
}

import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/StyleConstants';
import { appStyles } from './appStyles';
import { Text, type TextProps } from './Text';

/** Sizes in points before scaling. */
const SIZES = {
  xxxs: 6,
  xxs: 8,
  xs: 10,
  s: 12,
  m: 14,
  l: 16,
  xl: 18,
  xxl: 20,
  logo: 30,
  countdown: 160,
  header: 20,
  badge: 10,
  button: 16,
  default: 14,
};

export interface StyledTextProps extends TextProps {
  /** Any other name gives "m". */
  size?: keyof typeof SIZES;
  /** The first of the three that is set chooses the face. */
  bold?: boolean;
  light?: boolean;
  condensed?: boolean;
}

/** The older text with a size scale of its own; prompts, the loading view and map overlays use it. */
export function StyledText(props: StyledTextProps) {
  const { bold, light, condensed, color, dark, center, justified, underlined, transparent } = props;
  const face = bold ? 'boldText' : light ? 'thinText' : condensed ? 'condensedText' : 'normalText';
  const look: CSSProperties = {
    ...appStyles[face],
    ...(dark ? appStyles.darkText : appStyles.lightText),
    ...(color && { color, textDecorationColor: color }),
    ...(center ? appStyles.textCenter : justified && appStyles.textJustified),
    fontSize: (SIZES[props.size ?? 'm'] ?? SIZES.m) * StyleConstants.scaleFactor,
    ...(underlined && appStyles.textUnderlined),
    ...(transparent && appStyles.transparentBackground),
    ...props.style,
  };
  return (
    <Text style={look} numberOfLines={props.numberOfLines} onPress={props.onPress} testID={props.testID}>
      {props.children}
    </Text>
  );
}

import { StyleConstants } from '@/core/look/StyleConstants';
import { appStyles } from './appStyles';
import { getTextLook, Text, type TextProps } from './Text';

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
  const { size = 'm', bold, light, condensed } = props;
  const face = bold ? 'boldText' : light ? 'thinText' : condensed ? 'condensedText' : 'normalText';
  const style = {
    ...appStyles[face],
    ...getTextLook(props),
    fontSize: (SIZES[size] ?? SIZES.m) * StyleConstants.scaleFactor,
    ...props.style,
  };
  return <Text {...props} style={style} shrink />;
}

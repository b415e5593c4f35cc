import type { CSSProperties } from 'react';
import { type FontSizeName, StyleConstants } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';
import { appStyles } from './appStyles';
import type { ButtonProps } from './Button';
import { filled, withTextColor } from './filled';

const { COLORS, CORNER_RADIUS, HEIGHT, PADDING, SHADOW_HEIGHT, TOUCHABLE_DISABLED_OPACITY } = StyleConstants;

export type ButtonVariant = 'solid' | 'ghost' | 'link';
export type ButtonSize = 'default' | 'large' | 'small' | 'xlarge';

export const SIZES: Record<ButtonSize, { height: number; fontSize: FontSizeName }> = {
  default: { height: HEIGHT.BUTTON, fontSize: 'm' },
  large: { height: HEIGHT.LARGE_BUTTON, fontSize: 'l' },
  small: { height: HEIGHT.SMALL_BUTTON, fontSize: 's' },
  xlarge: { height: HEIGHT.STACKED_BUTTON, fontSize: 'xl' },
};

export interface VariantStyle {
  backgroundColor: string;
  borderColor: string;
  borderWidth: number;
  textColor: string;
}

export function getVariantStyle(
  variant: ButtonVariant,
  color: string = COLORS.PRIMARY,
  customTextColor?: string,
): VariantStyle {
  const clear = { backgroundColor: 'transparent', textColor: customTextColor ?? color };
  switch (variant) {
    case 'ghost':
      return { ...clear, borderColor: color, borderWidth: 2 };
    case 'link':
      return { ...clear, borderColor: 'transparent', borderWidth: 0 };
    default:
      return {
        backgroundColor: color,
        borderColor: 'transparent',
        borderWidth: 0,
        textColor: customTextColor ?? styleUtils.getTextColorForBackground(color),
      };
  }
}

export function getStyles(props: ButtonProps, look: VariantStyle) {
  const { size = 'default', variant = 'solid', pill, disabled, inputDisabled, badgeColor } = props;
  const { height } = SIZES[size];

  const face: CSSProperties = {
    minHeight: height,
    borderRadius: pill ? height / 2 : CORNER_RADIUS,
    padding: `${PADDING.TINY}px ${PADDING.MEDIUM}px`,
    marginBottom: variant === 'ghost' ? 0 : SHADOW_HEIGHT,
    backgroundColor: look.backgroundColor,
    border: look.borderWidth ? `${look.borderWidth}px solid ${look.borderColor}` : 'none',
    ...withTextColor(look.textColor),
    '--fill': props.buttonStyle?.backgroundColor ?? look.backgroundColor,
    ...props.buttonStyle,
    ...((disabled || inputDisabled) && { opacity: TOUCHABLE_DISABLED_OPACITY }),
  };
  const badge: CSSProperties = {
    ...appStyles.shadowStandard,
    borderRadius: CORNER_RADIUS,
    padding: `0 ${PADDING.TINY}px`,
    ...filled(badgeColor ?? styleUtils.darken(look.backgroundColor, 10)),
  };
  const accessory: CSSProperties = { right: PADDING.MEDIUM };
  return { face, badge, accessory };
}

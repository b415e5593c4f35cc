import { type CSSProperties, memo, type ReactNode } from 'react';
import { AudioManager } from '@/core/AudioManager';
import type { FontSizeName } from '@/core/StyleConstants';
import { localizedString } from '@/localisation/localizedString';
import { BouncingDots } from './BouncingDots';
import styles from './Button.module.css';
import { type ButtonSize, type ButtonVariant, getStyles, getVariantStyle, SIZES } from './Button.styles';
import { pressFeedback } from './pressFeedback';
import { StyledTextNew } from './StyledTextNew';

export interface ButtonProps {
  title?: string;
  /** Shown when there is no `title`; an empty title is a title. */
  children?: ReactNode;
  subtitle?: string;
  onPress?: () => void;
  size?: ButtonSize;
  /** The title's size, else by `size`. */
  fontSize?: FontSizeName;
  /** The subtitle's size, else the title's. */
  fontSizeSubtitle?: FontSizeName;
  bold?: boolean;
  /** A capsule. */
  pill?: boolean;
  variant?: ButtonVariant;
  color?: string;
  customTextColor?: string;
  disabled?: boolean;
  inputDisabled?: boolean;
  /** Dots replace the label, and presses are ignored. */
  showLoading?: boolean;
  /** "Retry" replaces the title, and a press runs only `retryMethod`. */
  error?: { retryMethod?: () => void } | null;
  badge?: string;
  badgeColor?: string;
  rightAccessory?: ReactNode;
  /** Of the whole button, which otherwise is as wide as its parent. */
  style?: CSSProperties;
  buttonStyle?: CSSProperties;
  testID?: string;
  accessibilityLabel?: string;
}

/** The app's one push button. */
export const Button = memo(function Button(props: ButtonProps) {
  const { title, subtitle, size = 'default', variant = 'solid', showLoading = false, error, badge } = props;
  const dimmed = Boolean(props.disabled || props.inputDisabled);
  const blocked = dimmed || showLoading;
  const look = getVariantStyle(variant, props.color, props.customTextColor);
  const viewStyles = getStyles(props, look);

  const press = () => {
    if (error) {
      error.retryMethod?.();
    } else if (props.onPress && !blocked) {
      AudioManager.playMenuClick();
      props.onPress();
    }
  };

  const label = () => {
    if (showLoading) return <BouncingDots size={SIZES[size].height - 20} color={look.textColor} />;
    if (title === undefined) return props.children;
    const fontSize = props.fontSize ?? SIZES[size].fontSize;
    return (
      <span className={styles.label}>
        <StyledTextNew
          center
          bold={props.bold}
          size={fontSize}
          color={look.textColor}
          numberOfLines={subtitle ? 1 : 2}
        >
          {error ? localizedString('Retry') : title}
        </StyledTextNew>
        {subtitle && (
          <StyledTextNew
            center
            bold
            size={props.fontSizeSubtitle ?? fontSize}
            color={look.textColor}
            numberOfLines={1}
          >
            {subtitle}
          </StyledTextNew>
        )}
      </span>
    );
  };

  return (
    <button
      type="button"
      className={styles.button}
      style={props.style}
      data-variant={variant}
      data-testid={props.testID}
      aria-label={props.accessibilityLabel}
      aria-disabled={(blocked && !error) || undefined}
      aria-busy={showLoading || undefined}
      onClick={press}
      {...(!blocked && pressFeedback)}
    >
      <span className={styles.face} style={viewStyles.face}>
        {label()}
        {props.rightAccessory && (
          <span className={styles.accessory} style={viewStyles.accessory}>
            {props.rightAccessory}
          </span>
        )}
      </span>
      {badge && (
        <span className={styles.badge} style={viewStyles.badge}>
          <StyledTextNew size="s">{badge}</StyledTextNew>
        </span>
      )}
    </button>
  );
});

import { type CSSProperties, memo, type ReactNode, type Ref } from 'react';
import { AudioManager } from '@/core/AudioManager';
import type { FontSizeName } from '@/core/look/StyleConstants';
import { localizedString } from '@/localisation/localizedString';
import { BouncingDots } from './BouncingDots';
import classes from './Button.module.css';
import { type ButtonSize, type ButtonVariant, getStyles, getVariantStyle, SIZES } from './Button.styles';
import control from './control.module.css';
import { pressFeedback } from './pressFeedback';
import { StyledTextNew } from './StyledTextNew';

export interface ButtonProps {
  title?: string;
  /** Shown without a `title`. An empty title counts as one. */
  children?: ReactNode;
  subtitle?: string;
  onPress?: () => void;
  size?: ButtonSize;
  /** The size of the title; by default it depends on `size`. */
  fontSize?: FontSizeName;
  /** The size of the subtitle; by default that of the title. */
  fontSizeSubtitle?: FontSizeName;
  bold?: boolean;
  /** Gives the button round ends. */
  pill?: boolean;
  variant?: ButtonVariant;
  color?: string;
  customTextColor?: string;
  disabled?: boolean;
  inputDisabled?: boolean;
  /** Dots replace the title, and presses do nothing. */
  showLoading?: boolean;
  /** "Retry" replaces the title, and a press only calls `retryMethod`. */
  error?: { retryMethod?: () => void } | null;
  badge?: string;
  badgeColor?: string;
  rightAccessory?: ReactNode;
  /** The style of the whole button. By default it is as wide as its parent. */
  style?: CSSProperties;
  buttonStyle?: CSSProperties;
  testID?: string;
  accessibilityLabel?: string;
  ref?: Ref<HTMLButtonElement>;
}

const FACES = { solid: `${classes.sinking} ${classes.solid}`, link: classes.sinking, ghost: '' };

/** The app's push button. */
export const Button = memo(function Button(props: ButtonProps) {
  const { variant = 'solid', showLoading = false, error, badge, rightAccessory } = props;
  const blocked = Boolean(props.disabled || props.inputDisabled || showLoading);
  const look = getVariantStyle(variant, props.color, props.customTextColor);
  const styles = getStyles(props, look);

  const press = () => {
    if (error) {
      error.retryMethod?.();
    } else if (props.onPress && !blocked) {
      AudioManager.playMenuClick();
      props.onPress();
    }
  };

  return (
    <button
      type="button"
      ref={props.ref}
      className={`${control.control} ${classes.button}`}
      style={{ borderRadius: styles.face.borderRadius, ...props.style }}
      data-testid={props.testID}
      aria-label={props.accessibilityLabel ?? (showLoading ? props.title : undefined)}
      aria-disabled={(blocked && !error) || undefined}
      aria-busy={showLoading || undefined}
      onClick={press}
      {...pressFeedback}
    >
      <span className={`${classes.face} ${FACES[variant]}`} style={styles.face}>
        <Content {...props} color={look.textColor} />
        {rightAccessory && (
          <span className={classes.accessory} style={styles.accessory}>
            {rightAccessory}
          </span>
        )}
      </span>
      {badge && (
        <span className={classes.badge} style={styles.badge}>
          <StyledTextNew size="s">{badge}</StyledTextNew>
        </span>
      )}
    </button>
  );
});

/** Dots while loading, otherwise the title with its subtitle, or the children. */
function Content(props: ButtonProps & { color: string }) {
  const { title, subtitle, size = 'default', color, fontSize = SIZES[size].fontSize } = props;
  if (props.showLoading) return <BouncingDots size={SIZES[size].height - 20} color={color} />;
  if (title === undefined) return props.children;
  const look = { center: true, color, style: { lineHeight: '1.15' } };
  return (
    <span className={classes.label}>
      <StyledTextNew {...look} bold={props.bold} size={fontSize} numberOfLines={subtitle ? 1 : 2}>
        {props.error ? localizedString('Retry') : title}
      </StyledTextNew>
      {subtitle && (
        <StyledTextNew {...look} bold size={props.fontSizeSubtitle ?? fontSize} numberOfLines={1}>
          {subtitle}
        </StyledTextNew>
      )}
    </span>
  );
}

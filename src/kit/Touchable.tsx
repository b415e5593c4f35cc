import type { CSSProperties, ReactNode, Ref } from 'react';
import control from './control.module.css';
import { pressFeedback } from './pressFeedback';
import styles from './Touchable.module.css';

interface Props {
  children?: ReactNode;
  onPress?: () => void;
  disabled?: boolean;
  style?: CSSProperties;
  testID?: string;
  /** Needed where the content is a picture or an icon. */
  accessibilityLabel?: string;
  /** For controls that are on or off. */
  pressed?: boolean;
  /** Points around it that take touches too. */
  hitSlop?: number;
  ref?: Ref<HTMLButtonElement>;
}

/** Anything that can be pressed and isn't a `Button`: a tile, a row, an icon. It fades a little under the finger. */
export function Touchable({ children, style, hitSlop, ...props }: Props) {
  return (
    <button
      type="button"
      ref={props.ref}
      className={`${control.control} ${styles.touchable}`}
      style={style}
      disabled={props.disabled}
      data-testid={props.testID}
      aria-label={props.accessibilityLabel}
      aria-pressed={props.pressed}
      onClick={props.onPress}
      {...pressFeedback}
    >
      {hitSlop && <span className={styles.slop} style={{ inset: -hitSlop }} />}
      {children}
    </button>
  );
}

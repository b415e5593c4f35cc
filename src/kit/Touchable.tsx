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
  /** Needed when the content is a picture or an icon. */
  accessibilityLabel?: string;
  /** For controls that can be on or off. */
  pressed?: boolean;
  /** So many points around the control react to touches too. */
  hitSlop?: number;
  ref?: Ref<HTMLButtonElement>;
}

/** Makes anything pressable that isn't a `Button`: a tile, a row, an icon. It fades a little while it is pressed. */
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

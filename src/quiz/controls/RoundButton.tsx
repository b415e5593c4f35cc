/*
 * Wraps a touchable in the frame and the look that the round game buttons share, and passes the
 * remaining props, `ref` included, on to it.
 */
import type { CSSProperties, ReactNode, Ref } from 'react';
import { Touchable } from '@/kit/Touchable';
import { gameButtonStyles } from './gameButtonStyles';
import classes from './RoundButton.module.css';

interface Props {
  onPress?: () => void;
  testID: string;
  accessibilityLabel: string;
  hitSlop?: number;
  style?: CSSProperties;
  ref?: Ref<HTMLButtonElement>;
  children: ReactNode;
}

/** A button at the lower right, where the thumb is. */
export function RoundButton({ style, ...button }: Props) {
  // The caller's style comes last and so wins, as with the lower opacity while confirming.
  return (
    <div className={classes.entering} style={gameButtonStyles.bottomViewButton}>
      <Touchable {...button} style={{ ...gameButtonStyles.bottomViewButtonInner, ...style }} />
    </div>
  );
}

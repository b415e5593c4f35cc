import { StyleConstants } from '@/core/look/StyleConstants';
import control from './control.module.css';
import classes from './Switch.module.css';

const { COLORS, STANDARD_SHADOW } = StyleConstants;

interface Props {
  /** The caller decides what shows; a refused change leaves the switch where it was. */
  value: boolean;
  onValueChange: (value: boolean) => void;
  disabled?: boolean;
  /** What a screen reader calls it. */
  accessibilityLabel?: string;
  testID?: string;
}

export function Switch({ value, onValueChange, disabled, accessibilityLabel, testID }: Props) {
  return (
    <button
      type="button"
      role="switch"
      className={`${control.control} ${classes.switch}`}
      style={{ backgroundColor: value ? COLORS.PRIMARY : COLORS.LIGHT_BORDER }}
      aria-checked={value}
      aria-label={accessibilityLabel}
      disabled={disabled}
      data-testid={testID}
      onClick={() => onValueChange(!value)}
    >
      <span className={classes.thumb} style={{ backgroundColor: COLORS.WHITE, ...STANDARD_SHADOW }} />
    </button>
  );
}

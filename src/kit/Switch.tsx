import { StyleConstants } from '@/core/look/StyleConstants';
import control from './control.module.css';
import { pressFeedback } from './pressFeedback';
import classes from './Switch.module.css';

const { COLORS, STANDARD_SHADOW } = StyleConstants;

interface Props {
  /** The value that is shown. If the caller refuses a change, the switch doesn't move. */
  value: boolean;
  onValueChange: (value: boolean) => void;
  disabled?: boolean;
  /** The name of the switch for screen readers. */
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
      onKeyDown={pressFeedback.onKeyDown}
    >
      <span className={classes.thumb} style={{ backgroundColor: COLORS.WHITE, ...STANDARD_SHADOW }} />
    </button>
  );
}

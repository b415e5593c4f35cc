import type { IconDefinition } from '@fortawesome/free-solid-svg-icons';
import { useId } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import control from './control.module.css';
import { Icon } from './Icon';
import { pressFeedback } from './pressFeedback';
import classes from './SegmentedControl.module.css';
import { getStyles } from './SegmentedControl.styles';
import { StyledTextNew } from './StyledTextNew';

export interface SegmentOption<Value> {
  value: Value;
  /** Has to be unique within the control. */
  title: string;
  /** The address of a picture. */
  image?: string;
  icon?: IconDefinition;
  testID?: string;
}

interface Props<Value> {
  options: readonly SegmentOption<Value>[];
  /** The value that the caller considers selected. It may be none of the options. */
  selectedValue?: Value | null;
  /** Also called for the option that is already selected. */
  onValueChange: (value: Value) => void;
  /** Whether the background is dark. */
  darkBackground?: boolean;
  /** Shows only the titles. */
  plain?: boolean;
}

/** Several options side by side, of which one is selected. */
export function SegmentedControl<Value>(props: Props<Value>) {
  const { options, selectedValue, onValueChange, darkBackground = false, plain = false } = props;
  const id = useId();
  const styles = getStyles(darkBackground, plain);
  const selected = options.findIndex((option) => option.value === selectedValue);

  return (
    <fieldset className={classes.track} style={styles.track}>
      <div className={classes.row}>
        {!plain && selected >= 0 && (
          <span
            className={classes.face}
            style={{ ...styles.face, width: `${100 / options.length}%`, translate: `${selected * 100}%` }}
          />
        )}
        {options.map(({ value, title, image, icon, testID }, index) => {
          const isSelected = index === selected;
          const color = isSelected ? styles.selectedColor : styles.color;
          return (
            <button
              key={title}
              type="button"
              className={`${control.control} ${classes.option}`}
              style={image || icon ? styles.optionWithPicture : styles.option}
              data-testid={testID}
              aria-pressed={isSelected}
              // Automated tests read the state from this label. Screen readers use the title.
              aria-label={isSelected ? 'on' : 'off'}
              aria-labelledby={`${id}${index}`}
              onClick={() => onValueChange(value)}
              {...pressFeedback}
            >
              {image && <img src={image} alt="" style={{ ...styles.image, opacity: isSelected ? 1 : 0.5 }} />}
              {icon && (
                <span style={styles.icon}>
                  <Icon icon={icon} size={StyleConstants.FONTSIZE.HUGE_TITLE} color={color} />
                </span>
              )}
              <StyledTextNew id={`${id}${index}`} center color={color} numberOfLines={2}>
                {title}
              </StyledTextNew>
            </button>
          );
        })}
      </div>
    </fieldset>
  );
}

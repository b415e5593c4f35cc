/*
 * Collects a year digit by digit, from the keypad on screen or from a keyboard, through the same
 * two functions. The entry is a string of up to four digits in local state. There is no confirm
 * button: the fourth accepted digit stores the year and then calls onConfirm.
 */
import { faDeleteLeft, faXmark } from '@fortawesome/free-solid-svg-icons';
import { Fragment, type KeyboardEvent, useEffect, useRef, useState } from 'react';
import { DeviceManager } from '@/core/DeviceManager';
import { StyleConstants } from '@/core/look/StyleConstants';
import { AppSettings } from '@/core/settings/AppSettings';
import { Button, type ButtonProps } from '@/kit/Button';
import { Icon } from '@/kit/Icon';
import { StyledText } from '@/kit/StyledText';
import { localizedString } from '@/localisation/localizedString';
import { today } from '@/platform/clock';
import { styles } from './BirthYearPrompt.styles';
import { addDigit } from './birthYear';

const { COLORS, HEIGHT } = StyleConstants;
/**
 * In keypad order, with 0 last, where a blank place before it moves it to the middle of the fourth
 * row.
 */
const DIGITS = [...'1234567890'];

interface Props {
  /** Called when a complete year has been stored. */
  onConfirm: () => void;
  /**
   * Called when delete is pressed with nothing entered.
   */
  onCancel: () => void;
}

/** Asks for the year of birth. It only accepts digits that can lead to a valid year. */
export function BirthYearPrompt({ onConfirm, onCancel }: Props) {
  const [birthYear, setBirthYear] = useState('');
  const keypad = useRef<HTMLFieldSetElement>(null);
  // Focus goes to the fieldset on mount, as key presses reach its handler only while the focus is
  // inside it. The negative tabIndex makes it focusable by code without adding a tab stop.
  useEffect(() => keypad.current?.focus(), []);

  // Serves the last key in both its roles; its icon changes from delete to a cross when the entry
  // is empty.
  const pressDelete = () => (birthYear ? setBirthYear(birthYear.slice(0, -1)) : onCancel());
  const pressDigit = (digit: string) => {
    const year = addDigit(birthYear, digit, today().getFullYear());
    // A refused digit leaves the entry as it was and is answered by a vibration.
    if (year === null) {
      DeviceManager.vibrate();
      return;
    }
    setBirthYear(year);
    // For 1990, the digits 1, 9 and 9 end here; the 0 goes on to store the year.
    if (year.length < 4) return;
    // Must come before onConfirm, which gets no argument and so can find the year only in the
    // settings.
    AppSettings.setBirthyear(year);
    onConfirm();
  };
  // Only a single digit passes the pattern, so keys with longer names such as F1 are ignored.
  const onKeyDown = ({ key, repeat }: KeyboardEvent) => {
    // When the key is held down to delete the year, it doesn't close the prompt afterwards.
    if (key === 'Backspace' && (birthYear || !repeat)) pressDelete();
    else if (/^\d$/.test(key)) pressDigit(key);
  };

  return (
    <fieldset ref={keypad} style={styles.prompt} tabIndex={-1} onKeyDown={onKeyDown}>
      <output style={styles.cells} aria-label={birthYear}>
        {[0, 1, 2, 3].map((place) => {
          // Undefined past the end of the entry, which leaves the cell empty: after 19, places 2
          // and 3 are blank.
          const digit = birthYear[place];
          return (
            <span key={place} style={digit ? styles.filledCell : styles.cell}>
              <StyledText center size="l" dark>
                {digit}
              </StyledText>
            </span>
          );
        })}
      </output>
      <div style={styles.keypad}>
        {DIGITS.map((digit) => (
          <Fragment key={digit}>
            {digit === '0' && <span style={styles.key} />}
            <Key title={digit} onPress={() => pressDigit(digit)} />
          </Fragment>
        ))}
        <Key accessibilityLabel={localizedString('delete_digit')} onPress={pressDelete}>
          <Icon icon={birthYear ? faDeleteLeft : faXmark} size={HEIGHT.BADGE} color={COLORS.DARK_TEXT} />
        </Key>
      </div>
    </fieldset>
  );
}

/**
 * The props are spread last, so a key can override these defaults.
 */
const Key = (props: ButtonProps) => (
  <Button pill size="large" style={styles.key} color={COLORS.LIGHT_GREY} {...props} />
);

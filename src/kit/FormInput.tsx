/*
 * Renders a single-line text field with an optional error below it. The text belongs to the
 * parent: each change goes out through `onChangeText` and shows up only when it comes back as
 * `value`. The error is also linked to the field for screen readers.
 */
import { type CSSProperties, type HTMLInputAutoCompleteAttribute, useId } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import control from './control.module.css';
import styles from './FormInput.module.css';
import { StyledText } from './StyledText';
import { textSize } from './textSize';

const { COLORS, FONT, FONTSIZE, HEIGHT, PADDING } = StyleConstants;

interface Props {
  /**
   * Falls back to an empty string, since React would treat an input without a value as
   * uncontrolled and warn once a text arrives.
   */
  value?: string;
  onChangeText?: (text: string) => void;
  /**
   * Also serves as the accessible name, as the component renders no separate label.
   */
  placeholder?: string;
  autoComplete?: HTMLInputAutoCompleteAttribute;
  autoCapitalize?: 'none' | 'sentences' | 'words' | 'characters';
  /** Hides the characters. */
  secureTextEntry?: boolean;
  autoFocus?: boolean;
  maxLength?: number;
  onSubmitEditing?: () => void;
  /** Shown below the field unless it is empty. */
  error?: string | null;
  /** Identifies the frame around the field and its error. */
  testID?: string;
  /**
   * Applied to the input, not to the frame, and after `look`, so it wins where both set a
   * property.
   */
  inputStyle?: CSSProperties;
}

/**
 * A radius of half the height makes the ends round. The placeholder colour is passed as a custom
 * property because inline styles can't reach pseudo-elements.
 */
const look: CSSProperties = {
  height: HEIGHT.STACKED_BUTTON,
  padding: `0 ${PADDING.LARGE}px`,
  borderRadius: HEIGHT.STACKED_BUTTON / 2,
  color: COLORS.DARK_TEXT,
  backgroundColor: COLORS.WHITE,
  fontFamily: FONT.NORMAL,
  fontSize: textSize(FONTSIZE.LARGE_BUTTON * 1.2),
  '--placeholder': COLORS.QUIET_TEXT,
};

/** The text field of forms. It doesn't correct the text, and only capitalises when told to. */
export function FormInput({ value = '', autoCapitalize = 'none', ...props }: Props) {
  const { onChangeText, placeholder, error, onSubmitEditing } = props;
  const errorId = useId();
  return (
    <div style={{ paddingBottom: PADDING.MEDIUM }} data-testid={props.testID}>
      <input
        className={`${control.control} ${styles.input}`}
        style={{ ...look, ...props.inputStyle }}
        type={props.secureTextEntry ? 'password' : 'text'}
        value={value}
        placeholder={placeholder}
        aria-label={placeholder}
        aria-invalid={Boolean(error)}
        aria-describedby={error ? errorId : undefined}
        autoComplete={props.autoComplete}
        autoCapitalize={autoCapitalize}
        autoCorrect="off"
        spellCheck={false}
        // biome-ignore lint/a11y/noAutofocus: the form asks for it
        autoFocus={props.autoFocus}
        maxLength={props.maxLength}
        onChange={(event) => onChangeText?.(event.target.value)}
        onKeyDown={(event) => {
          // Enter also confirms a suggestion while text is being composed, for example in
          // Japanese, and repeats while it is held down. Neither may submit the form.
          const { isComposing, repeat } = event.nativeEvent;
          if (event.key === 'Enter' && !isComposing && !repeat) onSubmitEditing?.();
        }}
      />
      {error && (
        <StyledText id={errorId} size="s" color={COLORS.ERROR} style={{ paddingLeft: PADDING.LARGE }}>
          {error}
        </StyledText>
      )}
    </div>
  );
}

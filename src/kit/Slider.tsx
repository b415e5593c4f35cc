import { useEffect, useLayoutEffect, useRef } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';
import control from './control.module.css';
import classes from './Slider.module.css';

const { COLORS } = StyleConstants;
/** Visible on light and dark backgrounds. */
const TRACK = styleUtils.withAlpha(COLORS.SUBTITLE_TEXT_LIGHT, 0.3);

interface Props {
  value: number;
  minimumValue?: number;
  maximumValue: number;
  /** With 0 every value is possible. */
  step?: number;
  /** Called when the player releases the thumb, not while it moves. */
  onSlidingComplete: (value: number) => void;
  disabled?: boolean;
  /** The name of the slider for screen readers. */
  accessibilityLabel?: string;
  testID?: string;
}

/** Colours the track up to the thumb. Without steps screen readers get whole numbers all the same, in per cent. */
function paint(input: HTMLInputElement): void {
  const [low, high] = [Number(input.min), Number(input.max)];
  const share = high > low ? (input.valueAsNumber - low) / (high - low) : 0;
  input.style.setProperty('--share', String(share));
  if (input.step !== 'any') return;
  input.setAttribute('aria-valuenow', String(Math.round(input.valueAsNumber)));
  input.setAttribute('aria-valuetext', `${Math.round(100 * share)}%`);
}

/** Selects a number within a range. React draws nothing while the thumb moves. */
export function Slider({
  value,
  minimumValue = 0,
  maximumValue,
  step = 0,
  onSlidingComplete,
  ...props
}: Props) {
  const input = useRef<HTMLInputElement>(null);
  const isMoving = useRef(false);
  const drawn = useRef(value);
  useLayoutEffect(() => {
    // The thumb stays under the finger when the caller is drawn again for another reason.
    if (!input.current || (isMoving.current && drawn.current === value)) return;
    drawn.current = value;
    input.current.valueAsNumber = value;
    paint(input.current);
  });
  // React's own `onChange` is called at every movement.
  useEffect(() => {
    const element = input.current;
    const onChange = () => {
      isMoving.current = false;
      if (element) onSlidingComplete(element.valueAsNumber);
    };
    element?.addEventListener('change', onChange);
    return () => element?.removeEventListener('change', onChange);
  }, [onSlidingComplete]);

  return (
    <input
      ref={input}
      type="range"
      className={`${control.control} ${classes.slider}`}
      style={{ '--color': COLORS.PRIMARY, '--track': TRACK }}
      min={minimumValue}
      max={maximumValue}
      step={step || 'any'}
      disabled={props.disabled}
      aria-label={props.accessibilityLabel}
      data-testid={props.testID}
      onInput={(event) => {
        isMoving.current = true;
        paint(event.currentTarget);
      }}
    />
  );
}

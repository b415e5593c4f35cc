import { animate } from 'motion/react';
import { useLayoutEffect, useRef } from 'react';
import { stringUtils } from '@/core/utils/stringUtils';

interface Props {
  value: number;
  /** The time in which the number counts up, in ms. A lower value shows at once. */
  duration: number;
}

/** A whole number that counts up to its value without rendering React components. */
export function CountingNumber({ value, duration }: Props) {
  const text = useRef<HTMLSpanElement>(null);
  const shown = useRef(value);
  useLayoutEffect(() => {
    const show = (number: number) => {
      shown.current = number;
      if (text.current) text.current.textContent = stringUtils.numberString(number);
    };
    if (value <= shown.current) {
      show(value);
      return;
    }
    const counting = animate(shown.current, value, {
      duration: duration / 1000,
      ease: 'easeOut',
      onUpdate: show,
    });
    return () => counting.stop();
  }, [value, duration]);
  return <span ref={text} />;
}

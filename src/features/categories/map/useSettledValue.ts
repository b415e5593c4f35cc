import { useEffect, useState } from 'react';

/** Returns a value with a delay: only once it has stayed the same for `pause` milliseconds. */
export function useSettledValue<Value>(value: Value, pause: number): Value {
  const [rested, setRested] = useState(value);
  useEffect(() => {
    const timer = setTimeout(() => setRested(value), pause);
    return () => clearTimeout(timer);
  }, [value, pause]);
  return rested;
}

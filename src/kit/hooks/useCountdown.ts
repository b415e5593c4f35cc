import { useEffect, useState } from 'react';
import { now } from '@/platform/clock';

const MINUTE = 60_000;
const DAY = 86_400_000;

export const _msUntilNextUtcMidnight = (time: number) => DAY - (time % DAY);

export function _toHM(ms: number): { h: number; m: number } {
  const minutes = Math.floor(Math.max(0, ms) / MINUTE);
  return { h: Math.floor(minutes / 60), m: minutes % 60 };
}

/** The hours and minutes until the next day in UTC. The component is drawn again every minute. */
export function useCountdown(): { h: number; m: number } {
  const [time, setTime] = useState(now);
  useEffect(() => {
    let clock: ReturnType<typeof setTimeout>;
    const wait = () => {
      clock = setTimeout(
        () => {
          setTime(now());
          wait();
        },
        MINUTE - (now() % MINUTE),
      );
    };
    wait();
    return () => clearTimeout(clock);
  }, []);
  return _toHM(_msUntilNextUtcMidnight(time));
}

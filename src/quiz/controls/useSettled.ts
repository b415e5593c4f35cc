import { useEffect, useRef } from 'react';
import { now } from '@/platform/clock';

/**
 * Milliseconds after something has appeared in which a tap was still meant for what lay there before: enough for a slow
 * double tap, too few for anybody who has read what is new.
 */
const SETTLING = 350;

/** Tells whether a tap is meant for what shows now. Another value of `shown` tells that something else does. */
export function useSettled(shown?: unknown): () => boolean {
  const since = useRef(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: what is new has to settle
  useEffect(() => {
    since.current = now();
  }, [shown]);
  return () => now() - since.current >= SETTLING;
}

/** For a button that takes another's place under the finger. */
export function useSettledPress(onPress: (() => void) | undefined): () => void {
  const isSettled = useSettled();
  return () => {
    if (isSettled()) onPress?.();
  };
}

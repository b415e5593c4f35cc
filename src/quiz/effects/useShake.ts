import { type RefObject, useEffect, useRef } from 'react';
import { shake } from './shake';

/** Shakes an element each time that the count of misses rises. */
export function useShake<E extends Element>(misses: number): RefObject<E | null> {
  const ref = useRef<E>(null);
  const seen = useRef(misses);
  useEffect(() => {
    if (misses > seen.current) shake(ref.current);
    seen.current = misses;
  }, [misses]);
  return ref;
}

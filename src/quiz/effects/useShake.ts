import { type RefObject, useEffect, useRef } from 'react';

const SHAKE = [0, -8, 8, -6, 4, 0].map((x) => ({ translate: `${x}px 0` }));
const DURATION = 270;

/** Shakes an element whenever the count of misses has risen. */
export function useShake<E extends HTMLElement>(misses: number): RefObject<E | null> {
  const ref = useRef<E>(null);
  const seen = useRef(misses);
  useEffect(() => {
    const isNew = misses > seen.current;
    seen.current = misses;
    if (isNew && !matchMedia('(prefers-reduced-motion: reduce)').matches)
      ref.current?.animate(SHAKE, DURATION);
  }, [misses]);
  return ref;
}

import { type RefObject, useEffect, useRef } from 'react';
import { FxBus } from './FxBus';
import { play } from './usePlayed';

const SHAKE = [0, -8, 8, -6, 4, 0].map((x) => ({ translate: `${x}px 0` }));
const SHAKE_MS = 270;

/** Shakes an element at each wrong answer. */
export function useWrongShake<E extends Element>(): RefObject<E | null> {
  const ref = useRef<E>(null);
  useEffect(
    () =>
      FxBus.subscribe(({ type }) => {
        const isStill = matchMedia('(prefers-reduced-motion: reduce)').matches;
        if (type === 'wrong' && !isStill) play(ref.current, SHAKE, SHAKE_MS, { fill: 'none' });
      }),
    [],
  );
  return ref;
}

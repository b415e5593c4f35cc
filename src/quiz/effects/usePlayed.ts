import { type RefObject, useEffect, useEffectEvent, useRef } from 'react';

/** As shares of a movement's time, not of each of its steps. */
export const EASE = {
  outQuad: 'cubic-bezier(0.25, 0.46, 0.45, 0.94)',
  inQuad: 'cubic-bezier(0.55, 0.085, 0.68, 0.53)',
  outCubic: 'cubic-bezier(0.215, 0.61, 0.355, 1)',
  /** Shoots a third over its aim. */
  outBack: 'cubic-bezier(0.34, 1.75, 0.64, 1)',
};

/** Moves an element; null where nothing can move, as in some tests. */
export function play(
  element: Element | null,
  frames: Keyframe[],
  duration: number,
  options: KeyframeAnimationOptions = {},
): Animation | null {
  return element?.animate?.(frames, { duration, fill: 'both', ...options }) ?? null;
}

/** Plays movements once, as soon as the element is there, and tells when the last one is over. */
export function usePlayed<E extends Element>(
  start: (element: E) => (Animation | null)[],
  onDone?: () => void,
): RefObject<E | null> {
  const ref = useRef<E>(null);
  const begin = useEffectEvent(start);
  const finish = useEffectEvent(() => onDone?.());
  useEffect(() => {
    const movements = ref.current ? begin(ref.current) : [];
    let isThere = true;
    Promise.all(movements.map((movement) => movement?.finished)).then(
      () => {
        if (isThere) finish();
      },
      // It was taken away before its end.
      () => {},
    );
    return () => {
      isThere = false;
      for (const movement of movements) movement?.cancel();
    };
  }, []);
  return ref;
}

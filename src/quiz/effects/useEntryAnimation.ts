import { type RefObject, useEffect, useEffectEvent, useRef } from 'react';

/** Easing for a whole animation rather than for each of its keyframes. */
export const EASE = {
  outQuad: 'cubic-bezier(0.25, 0.46, 0.45, 0.94)',
  inQuad: 'cubic-bezier(0.55, 0.085, 0.68, 0.53)',
  outCubic: 'cubic-bezier(0.215, 0.61, 0.355, 1)',
  /** Overshoots its end by a third. */
  outBack: 'cubic-bezier(0.34, 1.75, 0.64, 1)',
};

/** Animates an element; null if the environment has no animations, as in some tests. */
export function play(
  element: Element | null,
  frames: Keyframe[],
  duration: number,
  options: KeyframeAnimationOptions = {},
): Animation | null {
  return element?.animate?.(frames, { duration, fill: 'both', ...options }) ?? null;
}

/** Plays animations once, when the element is mounted, and calls `onDone` after the last one. */
export function useEntryAnimation<E extends Element>(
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
      // The element was removed before the end.
      () => {},
    );
    return () => {
      isThere = false;
      for (const movement of movements) movement?.cancel();
    };
  }, []);
  return ref;
}

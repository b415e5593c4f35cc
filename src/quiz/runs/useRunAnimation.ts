import { type RefObject, useLayoutEffect, useRef } from 'react';
import { isPaused, onPauseChange } from './pause';

/** Plays an animation at constant speed while `isActive`. It is paused together with the game's timers. */
export function useRunAnimation<E extends Element>(
  movement: Keyframe[],
  duration: number,
  isActive: boolean,
): RefObject<E | null> {
  const ref = useRef<E>(null);
  const latest = useRef(movement);
  useLayoutEffect(() => {
    // Some test environments have no animations.
    const animation = isActive ? ref.current?.animate?.(latest.current, { duration, fill: 'both' }) : null;
    if (!animation) return;
    let pausedAt: CSSNumberish | null = null;
    const updatePause = () => {
      if (isPaused()) {
        pausedAt ??= animation.currentTime;
        animation.pause();
      } else if (pausedAt !== null) {
        // In the background the browser may not have paused the animation in time.
        animation.currentTime = pausedAt;
        pausedAt = null;
        animation.play();
      }
    };
    updatePause();
    const stop = onPauseChange(updatePause);
    return () => {
      stop();
      animation.cancel();
    };
  }, [duration, isActive]);
  return ref;
}

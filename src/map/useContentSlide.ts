import { animate, type MotionValue, useMotionValue, useReducedMotion, useTransform } from 'motion/react';
import { useEffectEvent, useLayoutEffect } from 'react';

/** How far below its place the content starts, in points. */
const WAY = 50;
const quadraticOut = (time: number) => 1 - (1 - time) ** 2;
const MOVEMENT = { duration: 0.35, ease: quadraticOut };

interface Options {
  locationId?: string | null;
  uiVisible?: boolean;
  animateLocationChange?: boolean;
}

/**
 * Slides a card's content in when its location changes or the interface comes back, and out when the interface leaves.
 */
export function useContentSlide({ locationId, uiVisible, animateLocationChange = true }: Options): {
  y: MotionValue<number>;
  opacity: MotionValue<number>;
} {
  const reduced = useReducedMotion();
  /** 0 is in place, 1 is out of sight. */
  const away = useMotionValue(animateLocationChange || uiVisible === false ? 1 : 0);
  const y = useTransform(away, (share) => (reduced ? 0 : share * WAY));
  const opacity = useTransform(away, (share) => 1 - share);

  const leave = useEffectEvent(() => {
    animate(away, 1, MOVEMENT);
  });
  const enter = useEffectEvent(() => {
    if (uiVisible === false) return;
    if (animateLocationChange) away.set(1);
    animate(away, 0, MOVEMENT);
  });

  // Runs before the browser paints, or new content would show in place for a moment.
  useLayoutEffect(() => {
    if (uiVisible) enter();
    else if (uiVisible === false) leave();
  }, [uiVisible]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new location is the reason to come in
  useLayoutEffect(() => enter(), [locationId]);
  return { y, opacity };
}

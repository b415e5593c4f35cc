/*
 * Lets a fixed number of coloured pieces fall once through the box that it fills. The box is
 * measured first, since the length of the fall depends on its height. Each piece gets its random
 * traits when the rain mounts, and these feed both its element and its animation.
 */
import { useState } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { useComponentSize } from '@/kit/hooks/useComponentSize';
import { random } from '@/platform/clock';
import classes from './effects.module.css';
import { EASE, play, useEntryAnimation } from './useEntryAnimation';

const { PRIMARY, GOLD, RED, ORANGE, SUCCESS } = StyleConstants.COLORS;
const COLORS = [PRIMARY, GOLD, RED, ORANGE, SUCCESS];
const PIECES = 28;
/** The number of straight steps in which a swaying fall is drawn. */
const STEPS = 16;

/**
 * For example, a random share of 0.25 between -360 and 360 gives -180.
 */
const between = (from: number, to: number) => from + random() * (to - from);

const cutPiece = () => ({
  /** Share of the width. */
  x: random(),
  size: between(6, 11),
  delay: between(0, 500),
  duration: between(1600, 2500),
  spin: between(-360, 360),
  wobbles: between(4, 8),
  sway: between(10, 30),
});

/** Celebrates a new best score with a single rain of confetti. */
export function ConfettiBurst() {
  const [size, measure] = useComponentSize();
  // Nothing rains until a size is known; mounting `Rain` is what starts the fall.
  return (
    <div ref={measure} className={classes.confetti}>
      {size && <Rain height={size.height} />}
    </div>
  );
}

function Rain({ height }: { height: number }) {
  // The initializer runs once per mount, so a new render doesn't reshuffle the pieces.
  const [pieces] = useState(() => Array.from({ length: PIECES }, cutPiece));
  const ref = useEntryAnimation<HTMLDivElement>((rain) =>
    pieces.map(({ delay, duration, spin, wobbles, sway }, i) => {
      const frames = Array.from({ length: STEPS + 1 }, (_, step) => {
        const p = step / STEPS;
        // In a box 500 px high a piece goes from -40 to 450 px. It fades in over the first tenth
        // and out over the last fifth: at `p` = 0.9 its opacity is 0.5.
        return {
          translate: `${Math.sin(p * wobbles) * sway}px ${-40 + p * (0.9 * height + 40)}px`,
          rotate: `${p * spin}deg`,
          opacity: Math.min(1, p / 0.1, (1 - p) / 0.2),
        };
      });
      // Pieces and elements are matched by index, so the container may hold nothing but the
      // pieces, in the same order.
      return play(rain.children[i], frames, duration, { delay, easing: EASE.inQuad });
    }),
  );
  return (
    <div ref={ref}>
      {pieces.map(({ x, size }, i) => (
        <i
          key={i}
          style={{
            left: `${x * 100}%`,
            width: size,
            height: 1.6 * size,
            backgroundColor: COLORS[i % COLORS.length],
          }}
        />
      ))}
    </div>
  );
}

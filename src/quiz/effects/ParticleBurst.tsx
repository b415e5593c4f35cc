import { MapConstants } from '@/core/geo/MapConstants';
import { StyleConstants } from '@/core/look/StyleConstants';
import classes from './effects.module.css';
import { EASE, play, useEntryAnimation } from './useEntryAnimation';

const { GOLD } = StyleConstants.COLORS;
const PARTICLE_MS = 600;

/** Eight dots around a circle. Every other one is turned a little further, so that the circle looks less even. */
const DOTS = Array.from({ length: 8 }, (_, i) => {
  const angle = (i * Math.PI) / 4 + (i % 2 ? 0.28 : 0);
  const distance = 44 + 12 * (i % 3);
  return { x: Math.cos(angle) * distance, y: Math.sin(angle) * distance, size: 5 + 2 * (i % 3) };
});

interface Props {
  x: number;
  y: number;
  gold: boolean;
  onDone?: () => void;
}

/** Dots that fly apart. */
export function ParticleBurst({ x, y, gold, onDone }: Props) {
  const ref = useEntryAnimation<HTMLElement>(
    (burst) =>
      DOTS.map((dot, i) => {
        const at = (share: number) => `${dot.x * share}px ${dot.y * share}px`;
        const frames = [
          { translate: at(0), scale: 1, opacity: 1 },
          { translate: at(0.7), scale: 0.58, opacity: 0.9, offset: 0.7 },
          { translate: at(1), scale: 0.4, opacity: 0 },
        ];
        return play(burst.children[i], frames, PARTICLE_MS, { easing: EASE.outQuad });
      }),
    onDone,
  );
  return (
    <i ref={ref} className={classes.burst} style={{ left: x, top: y }}>
      {DOTS.map(({ size }, i) => (
        <i
          key={i}
          style={{
            inset: -size / 2,
            width: size,
            height: size,
            backgroundColor: gold || i % 2 ? GOLD : MapConstants.COLORS.RIGHT,
          }}
        />
      ))}
    </i>
  );
}

/*
 * Throws coloured dots outwards from one point whenever it becomes visible. The dots are rolled
 * once per mount and rendered invisible; an effect then animates each element with the target of
 * the particle at the same index. The animations keep no end state, so the dots vanish again by
 * themselves.
 */
import { type CSSProperties, useEffect, useRef, useState } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { random } from '@/platform/clock';

const { COLORS } = StyleConstants;
const PARTICLES = 24;
const PARTICLE_COLORS = [COLORS.YELLOW, COLORS.PRIMARY, COLORS.FRESH_LIME, COLORS.BRACKET_1, COLORS.WHITE];
const CUBIC_OUT = 'cubic-bezier(0.215, 0.61, 0.355, 1)';

interface Particle {
  x: number;
  y: number;
  color: string;
  size: number;
}

function makeParticle(): Particle {
  // Any direction of the full circle, and a distance that starts at 40 px and grows by up to 80.
  const angle = random() * 2 * Math.PI;
  const distance = 40 + 80 * random();
  return {
    x: Math.cos(angle) * distance,
    y: Math.sin(angle) * distance,
    color: PARTICLE_COLORS[Math.floor(random() * PARTICLE_COLORS.length)],
    size: 4 + 4 * random(),
  };
}

const anchor: CSSProperties = { position: 'absolute', pointerEvents: 'none' };
/**
 * An opacity of 0 hides a dot while its delay runs and after its animation has ended.
 */
const centred: CSSProperties = { position: 'absolute', borderRadius: '50%', opacity: 0 };

interface Props {
  visible: boolean;
  /** Milliseconds to wait before it bursts. */
  delay?: number;
  /** Position and size. */
  style?: CSSProperties;
}

/** A burst of particles around a point, animated by CSS alone. */
export function FireworksOverlay({ visible, delay = 0, style }: Props) {
  const [particles] = useState(() => Array.from({ length: PARTICLES }, makeParticle));
  const burst = useRef<HTMLDivElement>(null);
  useEffect(() => {
    // With reduced motion the dots are still rendered, but stay invisible as nothing animates
    // them.
    if (!visible || matchMedia('(prefers-reduced-motion: reduce)').matches) return;
    particles.forEach(({ x, y }, i) => {
      // Each dot starts 20 ms after the one before, so the last of 24 follows the first by 460 ms.
      // Where a frame leaves out opacity or transform, the browser interpolates between the
      // neighbouring frames that have it.
      burst.current?.children[i].animate(
        [
          { opacity: 0, transform: 'translate(0px, 0px) scale(0)', offset: 0 },
          { opacity: 1, offset: 0.3 },
          { transform: `translate(${x / 2}px, ${y / 2}px) scale(1.2)`, offset: 0.5 },
          { opacity: 0, transform: `translate(${x}px, ${y}px) scale(0.3)`, offset: 1 },
        ],
        { delay: delay + 20 * i, duration: 600 + 400 * random(), easing: CUBIC_OUT },
      );
    });
  }, [visible, delay, particles]);
  // This return has to stay below the hooks, which must run in every render.
  if (!visible) return null;
  return (
    <div ref={burst} style={{ ...anchor, ...style }}>
      {particles.map(({ color, size }, i) => (
        <i
          key={i}
          style={{ ...centred, inset: -size / 2, width: size, height: size, backgroundColor: color }}
        />
      ))}
    </div>
  );
}

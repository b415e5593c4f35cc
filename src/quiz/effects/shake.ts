import { play } from './useEntryAnimation';

const SHAKE = [0, -8, 8, -6, 4, 0].map((x) => ({ translate: `${x}px 0` }));
const SHAKE_MS = 270;

/** Shakes an element from side to side, for a wrong answer. */
export function shake(element: Element | null): void {
  const isStill = matchMedia('(prefers-reduced-motion: reduce)').matches;
  if (!isStill) play(element, SHAKE, SHAKE_MS, { fill: 'none' });
}

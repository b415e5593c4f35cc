import data from './outlines.json';
import type { Point } from './shapes';

/** One closed line per piece of land. */
export type Rings = readonly (readonly Point[])[];

export type View = keyof typeof data;

const ring = (text: string): Point[] =>
  text.split(' ').map((pair) => {
    const [x = 0, y = 0] = pair.split(',').map(Number);
    return [x, y];
  });

/**
 * The outlines of lands, simplified so that they can be recognised on a phone; the largest island of a land comes
 * first. The longer side of each view has 1000 units. Globes have a radius of 1000 around 0,0.
 */
export const landsOf = (view: View, ...codes: string[]): Rings =>
  data[view].lands
    .filter(({ code }) => codes.length === 0 || codes.includes(code))
    .flatMap(({ rings }) => rings.map(ring));

/** The lands grouped by tone, so that no two neighbours have the same. */
export const tonesOf = (view: View): Rings[] =>
  [0, 1, 2, 3].map((tone) =>
    data[view].lands.filter((land) => land.tone === tone).flatMap(({ rings }) => rings.map(ring)),
  );

export const lakesOf = (view: View): Rings => data[view].lakes.map(ring);

import data from './outlines.json';
import type { Point } from './shapes';

/** One closed line per island, the largest first. */
export type Rings = readonly (readonly Point[])[];

const ring = (text: string): Point[] =>
  text.split(' ').map((pair) => {
    const [x = 0, y = 0] = pair.split(',').map(Number);
    return [x, y];
  });

const rings = (texts: readonly string[]): Rings => texts.map(ring);
const countries = (map: Readonly<Record<string, readonly string[]>>): Readonly<Record<string, Rings>> =>
  Object.fromEntries(Object.entries(map).map(([name, texts]) => [name, rings(texts)]));

/**
 * True shapes of the world, thinned out until they read at the size of a thumb. Each is 1000 units on its longer
 * side; the globes are seen from afar around 0,0 with a radius of 1000. From Natural Earth (public domain).
 */
export const outlines = {
  europe: rings(data.europe),
  asia: rings(data.asia),
  africa: rings(data.africa),
  northAmerica: rings(data.northAmerica),
  southAmerica: rings(data.southAmerica),
  oceania: rings(data.oceania),
  italy: rings(data.italy),
  india: rings(data.india),
  australia: rings(data.australia),
  globeAfrica: rings(data.globeAfrica),
  globeAtlantic: rings(data.globeAtlantic),
  westernEurope: countries(data.westernEurope),
  southAmericaCountries: countries(data.southAmericaCountries),
};

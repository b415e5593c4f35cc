import * as animals from './animals';
import { picture } from './ink';
import { ironTower } from './landmarks';
import outlines from './outlines.json';
import { cloud, HUES, type Hue, shadow, slab } from './parts';
import { at } from './shapes';

/* The tiles of the journey: a continent cut out of a board, and somebody who lives there. */

interface Place {
  x: number;
  y: number;
  size: number;
}

const journey = (rings: number[][][], hue: Hue, map: Place, guest: string, stand: Place, clouds: Place[]) =>
  picture(
    300,
    400,
    slab(rings, map.x, map.y, map.size, hue, 10, 3) +
      shadow(stand.x, stand.y, 46 * stand.size, 9 * stand.size) +
      at(stand.x - 50 * stand.size, stand.y - 100 * stand.size, guest, stand.size) +
      clouds.map(({ x, y, size }) => cloud(x, y, size, 0.92)).join(''),
  );

/* Everybody stands where they are at home. */
export const EuropeIllustration = () =>
  journey(
    outlines.europe,
    HUES.sky,
    { x: 14, y: 52, size: 0.272 },
    ironTower(),
    { x: 96, y: 236, size: 1.25 },
    [
      { x: 214, y: 268, size: 0.34 },
      { x: 66, y: 52, size: 0.3 },
    ],
  );
export const AsiaIllustration = () =>
  journey(
    outlines.asia,
    HUES.coral,
    { x: 8, y: 60, size: 0.285 },
    animals.panda(),
    { x: 178, y: 222, size: 1.05 },
    [
      { x: 66, y: 92, size: 0.4 },
      { x: 258, y: 250, size: 0.3 },
    ],
  );
export const AfricaIllustration = () =>
  journey(
    outlines.africa,
    HUES.leaf,
    { x: 22, y: 40, size: 0.275 },
    animals.lion(),
    { x: 178, y: 238, size: 1.2 },
    [
      { x: 58, y: 232, size: 0.4 },
      { x: 258, y: 76, size: 0.32 },
    ],
  );
export const NorthAmericaIllustration = () =>
  journey(
    outlines.northAmerica,
    HUES.grape,
    { x: 48, y: 34, size: 0.285 },
    animals.liberty(),
    { x: 190, y: 226, size: 1.1 },
    [
      { x: 52, y: 196, size: 0.36 },
      { x: 258, y: 268, size: 0.36 },
    ],
  );
export const SouthAmericaIllustration = () =>
  journey(
    outlines.southAmerica,
    HUES.sun,
    { x: 54, y: 40, size: 0.3 },
    animals.toucan(),
    { x: 150, y: 196, size: 1.2 },
    [
      { x: 52, y: 246, size: 0.38 },
      { x: 236, y: 62, size: 0.34 },
    ],
  );
export const OceaniaIllustration = () =>
  journey(
    outlines.oceania,
    HUES.mint,
    { x: 12, y: 70, size: 0.29 },
    animals.kangaroo(),
    { x: 108, y: 230, size: 1.1 },
    [
      { x: 236, y: 176, size: 0.42 },
      { x: 50, y: 88, size: 0.32 },
    ],
  );

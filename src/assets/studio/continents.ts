import * as animals from './animals';
import { picture } from './ink';
import { ironTower } from './landmarks';
import outlines from './outlines.json';
import { HUES, type Hue, shadow, slab } from './parts';
import { at } from './shapes';

/* The tiles of the journey: a continent cut out of a board, and somebody who lives there. */

interface Place {
  x: number;
  y: number;
  size: number;
}

const journey = (rings: number[][][], hue: Hue, map: Place, guest: string, stand: Place) =>
  picture(
    300,
    400,
    slab(rings, map.x, map.y, map.size, hue, 16, 4) +
      shadow(stand.x, stand.y, 46 * stand.size, 9 * stand.size) +
      at(stand.x - 50 * stand.size, stand.y - 100 * stand.size, guest, stand.size),
  );

export const EuropeIllustration = () =>
  journey(outlines.europe, HUES.sky, { x: 16, y: 48, size: 0.27 }, ironTower(), {
    x: 150,
    y: 296,
    size: 1.6,
  });
export const AsiaIllustration = () =>
  journey(outlines.asia, HUES.coral, { x: 12, y: 56, size: 0.275 }, animals.panda(), {
    x: 160,
    y: 300,
    size: 1.3,
  });
export const AfricaIllustration = () =>
  journey(outlines.africa, HUES.sun, { x: 30, y: 40, size: 0.265 }, animals.lion(), {
    x: 170,
    y: 300,
    size: 1.3,
  });
export const NorthAmericaIllustration = () =>
  journey(outlines.northAmerica, HUES.grape, { x: 40, y: 40, size: 0.27 }, animals.liberty(), {
    x: 150,
    y: 300,
    size: 1.3,
  });
export const SouthAmericaIllustration = () =>
  journey(outlines.southAmerica, HUES.leaf, { x: 60, y: 36, size: 0.29 }, animals.toucan(), {
    x: 150,
    y: 290,
    size: 1.3,
  });
export const OceaniaIllustration = () =>
  journey(outlines.oceania, HUES.mint, { x: 14, y: 60, size: 0.29 }, animals.kangaroo(), {
    x: 150,
    y: 300,
    size: 1.3,
  });

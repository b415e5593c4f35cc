/*
 * Composes the six portrait tiles of the journey. Each tile hands its land, hue, guest and
 * positions to one shared function, which layers board, shadow, guest and clouds from back to
 * front. The tiles are functions, so their markup is built only when one is called.
 */
import * as animals from './animals';
import { picture } from './ink';
import { ironTower } from './landmarks';
import { outlines, type Rings } from './outlines';
import { cloud, HUES, type Hue, shadow, slab } from './parts';
import { at } from './shapes';

/* The tiles of the journey: a continent cut out of a board, and somebody who lives there. */

interface Place {
  /**
   * For the land, x and y are its upper left corner; for a guest, the point on which it stands.
   */
  x: number;
  y: number;
  /**
   * A factor, not a length: outlines are 1000 units on their longer side, so 0.272 makes Europe
   * 272 long in a tile that is 300 wide.
   */
  size: number;
}

/**
 * A guest's foot point 50,100 is brought to its stand. The panda at 176,230 with size 1.25
 * therefore starts at 176 - 62.5 = 113.5 and 230 - 125 = 105. The shadow grows with the same size,
 * so it keeps fitting the feet.
 */
const journey = (rings: Rings, hue: Hue, map: Place, guest: string, stand: Place, clouds: Place[]) =>
  picture(
    300,
    400,
    slab(rings, map.x, map.y, map.size, hue, 10, 3) +
      shadow(stand.x, stand.y, 46 * stand.size, 9 * stand.size) +
      at(stand.x - 50 * stand.size, stand.y - 100 * stand.size, guest, stand.size) +
      clouds.map(({ x, y, size }) => cloud(x, y, size, 0.92)).join(''),
  );

/* Everybody stands where they are at home. */
const EuropeIllustration = () =>
  journey(
    outlines.europe,
    HUES.sky,
    { x: 14, y: 56, size: 0.272 },
    ironTower(),
    { x: 98, y: 244, size: 1.45 },
    [{ x: 222, y: 272, size: 0.36 }],
  );
const AsiaIllustration = () =>
  journey(
    outlines.asia,
    HUES.coral,
    { x: 8, y: 64, size: 0.285 },
    animals.panda(),
    { x: 176, y: 230, size: 1.25 },
    [{ x: 64, y: 98, size: 0.42 }],
  );
const AfricaIllustration = () =>
  journey(
    outlines.africa,
    HUES.leaf,
    { x: 22, y: 40, size: 0.275 },
    animals.lion(),
    { x: 172, y: 244, size: 1.35 },
    [{ x: 64, y: 226, size: 0.42 }],
  );
const NorthAmericaIllustration = () =>
  journey(
    outlines.northAmerica,
    HUES.grape,
    { x: 44, y: 36, size: 0.285 },
    animals.liberty(),
    { x: 190, y: 238, size: 1.3 },
    [{ x: 54, y: 196, size: 0.38 }],
  );
const SouthAmericaIllustration = () =>
  journey(
    outlines.southAmerica,
    HUES.sun,
    { x: 50, y: 40, size: 0.3 },
    animals.toucan(),
    { x: 140, y: 204, size: 1.35 },
    [{ x: 224, y: 262, size: 0.4 }],
  );
const OceaniaIllustration = () =>
  journey(
    outlines.oceania,
    HUES.mint,
    { x: 12, y: 72, size: 0.29 },
    animals.kangaroo(),
    { x: 108, y: 238, size: 1.25 },
    [{ x: 236, y: 150, size: 0.42 }],
  );

export const continents = {
  EuropeIllustration,
  AsiaIllustration,
  AfricaIllustration,
  NorthAmericaIllustration,
  SouthAmericaIllustration,
  OceaniaIllustration,
};

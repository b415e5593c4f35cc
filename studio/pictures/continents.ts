/*
 * Composes six upright pictures by joining SVG strings in argument order, so a later thing covers
 * an earlier one and the board has to come first. Positions are given before `journey` scales
 * everything to 95 percent and moves it by 7, 18: an x of 100 ends at 102. Each function builds
 * its picture anew when called and shares no state with the others.
 */
import * as animals from './animals';
import { board } from './continentBoard';
import { picture } from './ink';
import { ironTower } from './landmarks';
import { HUES, shadow } from './parts';
import { at } from './shapes';
import * as toys from './toys';

/* The tiles of the journey: each shows a continent, an animal that lives there and some things to discover. */

/** Puts an animal on the ground at x, y. */
const stand = (guest: string, x: number, y: number, size: number) =>
  shadow(x, y, 46 * size, 9 * size) + at(x - 50 * size, y - 100 * size, guest, size);

/** The upper left corner stays free for the badge of a small tile. */
const journey = (...things: string[]) => picture(300, 400, at(7, 18, things.join(''), 0.95));

const { acacia, boat, cactus, pagoda, palm, peak, pine, pyramid, rock, shells, tree, whale, whiteDome } =
  toys;

/**
 * `stand` puts the point 50, 100 of a guest on the given spot. The feet of the tower end at 95, so
 * at size 0.48 they land at 206 - 48 + 45.6 = 203.6, just above the middle of the shadow.
 */
const EuropeIllustration = () =>
  journey(
    board('europe', 10, 44, 0.28, HUES.sky),
    pine(120, 114, 0.85),
    pine(131, 106, 0.85),
    pine(160, 100, 0.85),
    pine(228, 96, 0.85),
    pine(240, 104, 0.85),
    peak(128, 207, 0.8),
    peak(113, 211, 0.7),
    stand(ironTower(), 84, 206, 0.48),
    stand(animals.fox(), 196, 194, 0.9),
    boat(36, 178, 0.85),
  );
/**
 * The peak at y 188 comes before the one at 198, so the nearer one overlaps the one behind.
 */
const AsiaIllustration = () =>
  journey(
    board('asia', 20, 44, 0.284, HUES.coral),
    pine(132, 98, 0.9),
    pine(147, 92, 0.9),
    pine(212, 84, 0.9),
    peak(104, 188, 0.9),
    peak(123, 198, 1),
    whiteDome(124, 232, 0.65),
    pagoda(256, 184, 0.75),
    stand(animals.panda(), 180, 210, 0.92),
    boat(62, 270, 0.9),
  );
const AfricaIllustration = () =>
  journey(
    board('africa', 16, 34, 0.28, HUES.leaf),
    pyramid(200, 96, 0.8),
    acacia(84, 150, 1),
    acacia(226, 206, 1),
    palm(56, 96, 0.9),
    stand(animals.lion(), 162, 246, 1.05),
    whale(60, 246, 1),
  );
const NorthAmericaIllustration = () =>
  journey(
    board('northAmerica', 36, 26, 0.285, HUES.grape),
    peak(92, 150, 0.9),
    peak(100, 172, 1),
    pine(112, 106, 0.9),
    pine(126, 116, 0.9),
    pine(222, 146, 0.9),
    cactus(122, 262, 0.8),
    palm(214, 246, 0.7),
    stand(animals.bear(), 170, 232, 1),
    whale(46, 236, 1),
  );
const SouthAmericaIllustration = () =>
  journey(
    board('southAmerica', 48, 24, 0.285, HUES.sun),
    peak(72, 128, 0.8),
    peak(92, 156, 0.9),
    peak(104, 188, 0.9),
    tree(132, 84, 0.9),
    tree(150, 94, 0.9),
    palm(214, 108, 0.9),
    stand(animals.toucan(), 160, 206, 1),
    boat(238, 244, 1),
  );
/**
 * Both animals go through `stand`, so each shadow shrinks with its animal: 46 * 0.46 is about 21
 * for the small one.
 */
const OceaniaIllustration = () =>
  journey(
    board('oceania', 4, 52, 0.284, HUES.mint),
    palm(152, 96, 0.8),
    rock(62, 172, 0.8),
    shells(188, 216, 0.8),
    stand(animals.kangaroo(), 118, 234, 1.05),
    stand(animals.kiwi(), 258, 262, 0.46),
    whale(58, 276, 1),
  );

/**
 * The gallery's `TILES` repeats these names as plain strings, so the type checker won't notice a
 * rename here.
 */
export const continents = {
  EuropeIllustration,
  AsiaIllustration,
  AfricaIllustration,
  NorthAmericaIllustration,
  SouthAmericaIllustration,
  OceaniaIllustration,
};

import * as animals from './animals';
import { board } from './continentBoard';
import { picture } from './ink';
import { ironTower } from './landmarks';
import { HUES, shadow } from './parts';
import { at } from './shapes';
import * as toys from './toys';

/* The tiles of the journey: a continent with somebody who lives there, and a few things to find on it. */

/** Everybody stands on the ground at x, y. */
const stand = (guest: string, x: number, y: number, size: number) =>
  shadow(x, y, 46 * size, 9 * size) + at(x - 50 * size, y - 100 * size, guest, size);

/** The upper left corner stays free for the badge of a small tile. */
const journey = (...things: string[]) => picture(300, 400, at(7, 18, things.join(''), 0.95));

const { acacia, boat, cactus, pagoda, palm, peak, pine, pyramid, rock, shells, tree, whale, whiteDome } =
  toys;

const EuropeIllustration = () =>
  journey(
    board('europe', 6, 46, 0.33, HUES.sky),
    pine(150, 128, 0.9),
    pine(163, 118, 0.9),
    pine(196, 112, 0.9),
    peak(140, 236, 0.9),
    peak(122, 240, 0.75),
    stand(ironTower(), 92, 228, 0.52),
    stand(animals.fox(), 212, 226, 0.95),
    boat(42, 196, 0.9),
  );
const AsiaIllustration = () =>
  journey(
    board('asia', 4, 46, 0.292, HUES.coral),
    pine(120, 100, 0.9),
    pine(136, 94, 0.9),
    pine(206, 88, 0.9),
    peak(92, 196, 0.9),
    peak(112, 206, 1),
    whiteDome(90, 248, 0.7),
    pagoda(250, 192, 0.8),
    stand(animals.panda(), 172, 216, 0.95),
    boat(44, 284, 0.9),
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

export const continents = {
  EuropeIllustration,
  AsiaIllustration,
  AfricaIllustration,
  NorthAmericaIllustration,
  SouthAmericaIllustration,
  OceaniaIllustration,
};

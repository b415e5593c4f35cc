/*
 * Puts together three Tanzanian scenes as SVG strings when the module loads. Depth comes from two
 * things that have to agree: later terms cover earlier ones, and animals, trees and boats get a
 * larger size the nearer they are meant to be. Builders for balloon, sailing boat and carved door
 * return markup for a given position, and the scenes place them between backdrop and foreground.
 */
import { fall, inside, lit } from '../ink';
import { cloud, shadow } from '../parts';
import { at, box, circle, line, path } from '../shapes';
import { arches, bars, block, STONE } from './building';
import { glints, palm, sky, sun } from './nature';
import { acacia, elephant, gnu, zebra } from './wildlife';

/**
 * The foot and both sides lie beyond what is seen, so only the slopes and the flat summit at y 58
 * show as edges.
 */
const KIBO = 'M-20 186Q40 160 88 112Q112 82 134 58H228Q250 80 276 112Q322 160 380 180V200H-20z';
/**
 * The snow starts at y 50, above the summit, and is cut back by inside, so its upper edge follows
 * KIBO exactly. The plains come later and cover the mountain's foot.
 */
const kilimanjaro =
  sky('#4f8fe0', '#a9d3f3', '#ffe6c0') +
  path('M276 160L312 122 322 116 332 124 364 152V180H276z', '#8f9fc0') +
  path(KIBO, lit('#b5bfe0', '#8490be', '#5a6696')) +
  inside(
    path(KIBO, '#000'),
    path('M214 50Q240 110 262 200H380V50z', '#2f3a6c', 'opacity=".22"') +
      path(
        'M120 50H246L262 92 254 104 242 92 234 118 220 98 210 128 196 102 184 134 172 104 158 124 148 100 136 114 126 96 108 104z',
        lit('#ffffff', '#f4f8ff', '#c9d6ee'),
      ),
  ) +
  path('M20 150Q70 138 120 150T220 146 350 152Q300 166 200 162T20 150z', '#fff', 'opacity=".8"') +
  path('M0 168Q180 158 360 168V240H0z', fall('#d9c05f', '#a8893f')) +
  path('M0 204Q120 192 240 206T360 200V240H0z', fall('#c9a84a', '#8f7436')) +
  acacia(50, 198, 86) +
  acacia(334, 190, 60) +
  shadow(196, 216, 50, 7) +
  elephant(192, 216, 0.8) +
  elephant(262, 218, 0.5) +
  elephant(124, 212, 0.42);

/**
 * The origin lies low in the envelope: the crown is 30 above it and the basket ends 44 below. The
 * ropes go first, so envelope and basket cover their ends.
 */
const balloon = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    line('M-9 24L-5 36M9 24L5 36', '#7a4d2c', 1.6) +
      path('M-26-4A26 26 0 0 1 26-4Q24 12 9 26H-9Q-24 12-26-4z', lit('#ffc36a', '#f0703f', '#c9403a')) +
      path('M-9-28Q-16 0-5 26H5Q16 0 9-28Q0-31-9-28z', '#ffe9a8') +
      box(-6, 35, 12, 9, 2, '#8f5a32'),
    size,
  );
/**
 * Gnus are listed from far to near as x, y and size, and the list order is the paint order. Size
 * grows with y, from about 0.4 near 160 to about 1 near 226, so a new animal belongs in the row
 * that fits its y. The gaps in the two nearer rows, such as 136 to 232, are where the zebras
 * stand.
 */
const serengeti =
  sky('#5f4fa8', '#e0709a', '#ff9f62', '#ffdf9a') +
  sun(212, 118, 26, '#fff0b8') +
  balloon(96, 66, 0.94) +
  balloon(286, 80, 0.5) +
  path('M0 144Q60 132 130 142T260 138 360 144V240H0z', fall('#d99a45', '#a8692f')) +
  acacia(296, 158, 86) +
  acacia(30, 150, 52) +
  [
    [20, 160, 0.4],
    [48, 162, 0.42],
    [76, 160, 0.42],
    [106, 163, 0.44],
    [136, 160, 0.42],
    [166, 163, 0.44],
    [196, 161, 0.44],
    [228, 164, 0.44],
    [256, 161, 0.44],
    [340, 163, 0.44],
    [34, 184, 0.64],
    [84, 187, 0.66],
    [136, 184, 0.66],
    [232, 188, 0.66],
    [284, 184, 0.66],
    [334, 188, 0.66],
    [54, 224, 1],
    [204, 228, 1.04],
    [322, 226, 1],
  ]
    .map(([x = 0, y = 0, size = 1]) => gnu(x, y, size))
    .join('') +
  zebra(182, 188, 0.74) +
  zebra(128, 228, 1.1) +
  zebra(262, 222, 1);

/** A sail that hangs from one long slanting yard. */
const dhow = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    line('M4 0V-60', '#6b4427', 4) +
      path('M-34-30L40-92Q34-40 22-8Q-8-8-34-30z', lit('#ffffff', '#fbeed5', '#d9c3a0')) +
      line('M-38-26L44-96', '#6b4427', 3.5) +
      path('M-46-8L50-14Q42 8 26 8H-24Q-42 8-46-8z', lit('#b8744a', '#7a4228')) +
      line('M-44-6L48-11', '#f0c48c', 2.5),
    size,
  );
/**
 * Here x is the middle of the door and y its threshold. The lintel overlaps the top of the door by
 * 4. The studs skip the centre, where the line between the two leaves runs; with y 222 their rows
 * are at 162, 177, 192 and 207.
 */
const carved = (x: number, y: number) =>
  box(x - 23, y - 74, 46, 74, 2, lit('#a8683f', '#6b3a25')) +
  box(x - 26, y - 84, 52, 14, 2, '#5a2f20') +
  line(`M${x - 20} ${y - 77}h40`, '#d9a05f', 3, 'stroke-dasharray="1 6"') +
  line(`M${x} ${y - 68}V${y}`, '#4a2618', 3) +
  [0, 1, 2, 3]
    .map((row) => [-16, -8, 8, 16].map((dx) => circle(x + dx, y - 60 + row * 15, 2.6, '#fccb3a')).join(''))
    .join('');
/**
 * The beach follows the house and covers its lower wall from y 222, so the door stands on exactly
 * that height; a lower door would be cut off. The farther dhow is both higher and smaller, 0.5
 * against 0.94.
 */
const stoneTown =
  sky('#3fa3ea', '#9fdcf5', '#fff0d6') +
  cloud(196, 60, 0.6) +
  path('M0 140H360V240H0z', fall('#3fc9cf', '#1787ad')) +
  glints('#fff', [150, 156, 40], [210, 176, 44], [330, 160, 30]) +
  dhow(214, 158, 0.94) +
  dhow(318, 148, 0.5) +
  path('M-4 56H132V232H-4z', lit('#fffaf0', '#eee0cc', '#c9b49c')) +
  bars(64, 52, 8, 17, 9, 9, '#f4e9d8') +
  box(-4, 118, 142, 5, 0, '#8f5a3a') +
  bars(68, 108, 14, 10, 3, 16, '#8f5a3a') +
  box(-4, 96, 142, 4, 0, '#8f5a3a') +
  arches(34, 96, 1, 1, 22, 32, '#3f7f8a') +
  arches(98, 96, 1, 1, 22, 32, '#3f7f8a') +
  carved(72, 222) +
  arches(20, 192, 1, 1, 16, 34, '#3f7f8a', true) +
  path('M0 222H140Q250 206 360 224V240H0z', fall('#fff0cf', '#e6c48f')) +
  palm(160, 226, 84) +
  palm(336, 232, 66, -1) +
  block(118, 226, 14, 5, STONE.lime);

/**
 * A lookup needs the exact key, which differs from the constant's name for serengeti and
 * stoneTown.
 */
export const tanzania = {
  kilimanjaro,
  'park-serengeti': serengeti,
  'stone-town-zanzibar': stoneTown,
};

/*
 * Creates four South African scenes as SVG strings when the module is loaded. Each starts with the
 * sky and ends with the nearest objects, and a later shape hides an earlier one wherever they
 * overlap. Where a surface needs a pattern, one outline constant is filled first and then passed
 * to inside, so that fill and pattern share the same edge. Rocks, peaks and flowers come from
 * builders whose curves are fractions of the width and height they are given.
 */
import { across, fall, inside, lit } from '../ink';
import { cloud, HUES, shadow } from '../parts';
import { at, box, circle, line, oval, path } from '../shapes';
import { arches, bars, block, STONE } from './building';
import { glints, sky, sun, wood } from './nature';
import { penguin } from './wildlife';

/**
 * The flat-topped outline serves twice, as the filled rock and as the limit for the gullies and
 * the green slopes, which are drawn wider than the mountain.
 */
const TABLE = 'M62 172L78 120 92 84Q100 70 112 68H268Q280 70 286 88L300 130 322 172z';
/**
 * The cloud follows the rock so that it spills over the edge. The cabin hangs on the cable by
 * numbers alone: the line from 34, 140 to 196, 60 passes x 112 at about y 101.5, and the cabin's
 * hook there reaches from 104 up to 100. Changing either end of the cable means moving the cabin.
 * The sea starts at 190 and covers the lowest 2 units of the houses, which stand on 192.
 */
const tableMountain =
  sky('#2f8fe4', '#7fc8f4', '#dff2f8') +
  path('M-10 176L18 120 34 92 46 88 58 112 78 150 92 176z', lit('#a9b58a', '#7f9468', '#566f55')) +
  path('M270 176L304 128 330 122 372 160V180H270z', lit('#a9b58a', '#7f9468', '#566f55')) +
  path(TABLE, lit('#c9c3b4', '#98968f', '#66707a')) +
  inside(
    path(TABLE, '#000'),
    line(
      'M120 70L112 120M146 70L142 116M170 70V112M196 70L200 118M224 70L230 112M250 70L262 120',
      '#55606b',
      8,
      'opacity=".45"',
    ) + path('M40 176L90 130 130 142 170 122 214 144 262 126 340 176z', '#7f9a62'),
  ) +
  path(
    'M92 76Q84 60 104 58Q120 44 148 52Q176 40 206 50Q236 42 258 54Q284 54 288 72Q290 84 276 82Q268 96 256 84Q240 98 226 82Q206 92 194 80Q176 96 160 80Q144 92 132 80Q112 94 104 82Q92 86 92 76z',
    fall('#ffffff', '#f0f7fd', '#cfe2f2'),
  ) +
  wood(-6, 370, 168, 186, 0.6, '#4f8a4a') +
  [16, 44, 70, 98, 124, 152, 180, 206, 236, 262, 290, 318, 344]
    .map((x, index) => {
      // Heights pair with the x list by index, 13 of each; an extra x without a height would get
      // 0. Every third house from the first is sand and the rest marble. The windows are placed
      // from 198 - h, which is 6 below the roof line at 192 - h.
      const h = [18, 24, 16, 32, 22, 38, 26, 34, 20, 30, 16, 24, 18][index] ?? 0;
      return (
        block(x, 192, 22, h, index % 3 ? STONE.marble : STONE.sand) + bars(x, 198 - h, 3, 6, 3, 4, '#7f9fc0')
      );
    })
    .join('') +
  path('M0 190H360V240H0z', fall('#2fa0d0', '#125a94')) +
  glints('#fff', [20, 202, 40], [130, 208, 50], [290, 204, 40], [60, 228, 50], [230, 230, 60]) +
  line('M34 140L196 60', '#3f4a5c', 1.6) +
  at(
    112,
    104,
    box(-9, 0, 18, 13, 4, '#e8414b') + box(-6, 3, 12, 5, 1, '#dff2ff') + line('M0 0V-4', '#3f4a5c', 2),
  ) +
  path('M224 214H276Q270 226 262 226H236Q228 226 224 214z', HUES.coral.base) +
  path('M248 212V178L272 208z', '#fff') +
  path('M244 212V186L230 208z', '#ffe9c4');

/**
 * Deliberately lopsided: the left side bulges past the base, the top lies 0.14w left of the
 * centre, and the right side drops to a shoulder at 0.36h. With 322, 158, 130 and 84 the base
 * starts at x 257, the top is at about 304, 74 and the shoulder at 387, 128. The base line y is
 * where the rock meets sand or water.
 */
const boulder = (x: number, y: number, w: number, h: number) =>
  path(
    `M${x - w / 2} ${y}Q${x - w * 0.56} ${y - h * 0.8} ${x - w * 0.14} ${y - h}Q${x + w * 0.4} ${y - h * 1.04} ${x + w / 2} ${y - h * 0.36}L${x + w * 0.47} ${y}z`,
    lit('#f0e4d6', '#c3b2a6', '#857880'),
  );
/**
 * The first five penguins step forward from y 182 to 228 while their size grows from 0.62 to 1.36,
 * so nearer birds overlap those behind. The last two boulders stand on the lower edge and come at
 * the end to frame the scene in front of the birds. The white surf line follows the upper edge of
 * the sand, so both need the same change.
 */
const bouldersBeach =
  sky('#3fa6ec', '#a5dcf7', '#e6f6fa') +
  cloud(70, 56, 0.7) +
  path('M0 116L80 88 150 104 240 80 360 110V140H0z', fall('#8fb0b5', '#7fa58f')) +
  path('M0 128H360V200H0z', fall('#2fb5cf', '#5fd6d6')) +
  boulder(322, 158, 130, 84) +
  boulder(240, 150, 74, 42) +
  boulder(36, 160, 120, 70) +
  glints('#fff', [110, 142, 40], [150, 152, 50]) +
  path('M0 160Q90 150 180 166T360 160V240H0z', fall('#fff2d6', '#edcf9c')) +
  line('M90 156Q140 158 190 166T290 162', '#fff', 6) +
  shadow(180, 226, 120, 10) +
  penguin(262, 182, 0.62) +
  penguin(92, 186, 0.68, -1) +
  penguin(222, 204, 1) +
  penguin(134, 216, 1.2, -1) +
  penguin(190, 228, 1.36) +
  penguin(290, 222, 1.05, -1) +
  boulder(344, 240, 70, 46) +
  boulder(14, 240, 80, 40);

/** One of the round peaks that are named after huts. */
const rondavel = (x: number, y: number, w: number, h: number) =>
  path(
    `M${x - w / 2} ${y}L${x - w * 0.4} ${y - h * 0.56}Q${x - w * 0.38} ${y - h * 0.7} ${x} ${y - h}Q${x + w * 0.38} ${y - h * 0.7} ${x + w * 0.4} ${y - h * 0.56}L${x + w / 2} ${y}z`,
    lit('#f3a066', '#cf6a3c', '#8f4030'),
  ) +
  path(
    `M${x - w * 0.42} ${y - h * 0.56}Q${x - w * 0.34} ${y - h * 0.76} ${x} ${y - h}Q${x + w * 0.34} ${y - h * 0.76} ${x + w * 0.42} ${y - h * 0.56}Q${x + w * 0.2} ${y - h * 0.62} ${x} ${y - h * 0.56}T${x - w * 0.42} ${y - h * 0.56}z`,
    lit('#b5d068', '#5f9a3f'),
  ) +
  line(
    `M${x - w * 0.37} ${y - h * 0.4}H${x + w * 0.38}M${x - w * 0.4} ${y - h * 0.24}H${x + w * 0.41}`,
    '#7a3028',
    4,
    'opacity=".4"',
  );
/** A protea, the national flower. */
const protea = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    line('M0 0V40', '#5f8a3f', 5) +
      path('M-4 30Q-28 26-34 8Q-12 8-2 24zM4 34Q26 32 34 14Q12 12 2 28z', '#6fa04a') +
      [-60, -40, -20, 0, 20, 40, 60]
        .map(
          (turn) =>
            `<g transform="rotate(${turn} 0 8)">${path('M-7 8Q-10-18 0-32Q10-18 7 8z', lit('#ffc4d0', '#f0708f', '#c93f68'))}</g>`,
        )
        .join('') +
      path('M-14 8Q-16-16 0-18T14 8Q0 16-14 8z', lit('#fff6ea', '#f4cfc4', '#d99aa0')),
    size,
  );
/**
 * The ledge from y 150 hides the feet of the three peaks, which stand at 158 and 160. A rondavel's
 * green cap is 0.42w wide on each side against 0.4w for the rock, so it overhangs a little. The
 * river comes before the near cliffs, which cut off its ends, and each cliff gets its grass edge
 * right after it. In a protea seven petals turn about one point from -60 to 60 degrees in steps of
 * 20, each overlapping the one before, and the pale centre covers their roots.
 */
const blydeRiverCanyon =
  sky('#4f8fd8', '#b5d5ef', '#ffe2bf') +
  sun(70, 66, 14) +
  path('M0 124L120 112 240 118 360 108V170H0z', fall('#a5b0c0', '#8fa58f')) +
  path('M0 150Q180 128 360 146V240H0z', fall('#8fae5a', '#3f7a3f')) +
  rondavel(118, 158, 74, 86) +
  rondavel(200, 160, 78, 100) +
  rondavel(284, 160, 72, 80) +
  path('M40 176L90 150H320L360 172V200H20z', lit('#e98f58', '#b5583a', '#7a3a30')) +
  path('M60 182Q180 148 344 178L360 210H20z', fall('#7fb04a', '#3f7a3f')) +
  path('M360 176Q240 172 196 190T60 240H220Q220 214 280 204T360 198z', fall('#5fd0dc', '#1f8fae')) +
  path('M0 160L34 172 62 196 90 240H0z', lit('#f3a066', '#b5583a', '#7a3a30')) +
  path('M0 154Q34 158 44 178L0 176z', '#8fc24a') +
  path('M360 206L300 216 260 240H360z', lit('#e98f58', '#a54f38')) +
  path('M360 198Q312 204 296 218L360 222z', '#8fc24a') +
  protea(46, 214, 1.1) +
  protea(92, 230, 0.8) +
  protea(316, 222, 1);

/**
 * Outline of the bowl, shared by its fill and its panels. The rim is a separate path that starts
 * and ends at the same points, 56, 118 and 304, 118, so a change here must be repeated there.
 */
const CALABASH = 'M50 194Q34 150 56 118Q110 92 180 92T304 118Q326 150 310 194z';
/**
 * Panels, the shaded right side and the light strip at the foot are all bounded by the outline, so
 * they can overshoot it freely. The rim comes afterwards and covers the bare band above the first
 * row, which starts at y 100. The horn is drawn lying flat from its mouthpiece at the origin to
 * the bell at 96; its group first turns it 24 degrees upwards and then moves it to 92, 226.
 */
const soccerCity =
  sky('#3a3f9c', '#b568a8', '#ff9a72', '#ffd58f') +
  sun(180, 104, 22) +
  path('M0 176Q90 164 180 170T360 172V240H0z', fall('#c98a5a', '#8f5a45')) +
  shadow(180, 200, 160, 12) +
  path(CALABASH, lit('#ffc37a', '#cf7038', '#7d3a28')) +
  inside(
    path(CALABASH, '#000'),
    [0, 1, 2, 3, 4]
      .map((row) =>
        Array.from({ length: 17 }, (_, k) => {
          // Steps of 3 in a cycle of 7 visit all seven colours before one repeats, and the 5 per
          // row moves the start, so panels that touch side by side or one above the other differ.
          // Row 0 begins with indexes 0, 3, 6, 2, 5.
          const color = ['#f6a85a', '#a84f2c', '#ffd290', '#c9652f', '#e58a42', '#8a3f2a', '#f0b870'][
            (k * 3 + row * 5) % 7
          ];
          // A panel of 17 by 18 in a cell of 18 by 19 leaves a seam of 1 where the bowl shows
          // through. Odd rows move 8 left, like bricks: k 2 in row 1 lands at 64, 119.
          return box(36 + k * 18 - (row % 2) * 8, 100 + row * 19, 17, 18, 1, color ?? '');
        }).join(''),
      )
      .join('') +
      path('M250 80L330 80V200H230Q280 140 250 80z', '#4f1f2a', 'opacity=".28"') +
      path('M50 186H310V200H50z', '#ffe6a8'),
  ) +
  path('M56 118Q110 92 180 92T304 118Q250 104 180 104T56 118z', '#fff0d6') +
  arches(180, 194, 9, 28, 14, 13, '#5f2a2a') +
  path('M0 196H360V240H0z', fall('#d99a62', '#9a6248')) +
  `<g transform="translate(92 226) rotate(-24)">${
    path('M0-3L96-16V16L0 3z', across('#ffe27a', '#fbbd0f', '#ee9a00')) +
    path('M30-7L44-9V9L30 7z', '#2fa05a') +
    path('M58-11L70-12.500V12.500L58 11z', '#e8414b') +
    oval(96, 0, 5, 16, '#a86a00')
  }</g>` +
  circle(250, 220, 13, lit('#ffffff', '#d5deea')) +
  path('M250 213L257 218 254 226H246L243 218z', '#2b3342') +
  line('M250 213V208M257 218L262 216M254 226L257 231M246 226L243 231M243 218L238 216', '#2b3342', 2);

/**
 * The keys are fixed text, so the names of the constants above can change freely.
 */
export const southAfrica = {
  'table-mountain': tableMountain,
  'boulders-beach': bouldersBeach,
  'blyde-river-canyon': blydeRiverCanyon,
  'soccer-city': soccerCity,
};

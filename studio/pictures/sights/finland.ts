/*
 * Composes three Finnish scenes as SVG strings, with the sky first and the nearest things last.
 * Repeated parts are either small functions, such as smallDome and reindeer, or rows of numbers
 * mapped to markup and joined. The coordinates are absolute except inside at, where a figure is
 * drawn around its own feet and then moved into place. Things that touch, such as the reins and
 * the reindeer, are positioned separately and must be moved together.
 */
import { fall, lit } from '../ink';
import { cloud, shadow } from '../parts';
import { at, box, circle, line, path } from '../shapes';
import { arches, bars, block, columns, dome, gable, STONE } from './building';
import { ground, pine, sky, sun, wood } from './nature';

/**
 * The dome starts at y - 19, one unit inside the wall of height 20, so no gap shows. It is 17
 * high, which puts its top at y - 36, where the gold spire begins.
 */
const smallDome = (x: number, y: number) =>
  block(x, y, 22, 20, STONE.marble) +
  dome(x, y - 19, 24, 17, STONE.copper) +
  line(`M${x} ${y - 36}v-7`, '#fcc935', 2.4);
/**
 * The small domes come in two pairs, one painted before the main dome so that it stands behind,
 * and one after it in front. The steps grow by 9 on both sides and drop by 8: the first is 228
 * wide at y 170, the seventh 336 wide at 218, ending at 226 where the ground begins. The people's
 * colours are picked by row index, so a fifth person needs a fifth colour. The tram is last
 * because it passes in front of the steps.
 */
const cathedral =
  sky('#3f8fe4', '#9fd0f5', '#e9f4f8') +
  cloud(52, 60, 0.6) +
  cloud(316, 54, 0.6) +
  smallDome(112, 120) +
  smallDome(248, 120) +
  block(180, 170, 196, 54, STONE.marble) +
  block(180, 118, 66, 36, STONE.marble) +
  columns(180, 117, 8, 8, 3, 30, STONE.marble) +
  box(143, 80, 74, 5, 1, '#fff') +
  dome(180, 81, 68, 46, STONE.copper) +
  line('M160 80Q158 50 178 37M200 80Q202 50 182 37M180 80V37', STONE.copper.deep, 2, 'opacity=".6"') +
  block(180, 38, 12, 12, STONE.marble) +
  path('M173 28Q180 14 187 28z', STONE.copper.base) +
  line('M180 18V4M175 9H185', '#fcc935', 2.6) +
  smallDome(96, 130) +
  smallDome(264, 130) +
  gable(180, 124, 100, 22, STONE.marble) +
  box(128, 123, 104, 6, 0, '#fff') +
  columns(180, 170, 6, 17, 7, 42, STONE.marble) +
  arches(104, 164, 2, 20, 9, 26, '#8f97b8') +
  arches(256, 164, 2, 20, 9, 26, '#8f97b8') +
  [0, 1, 2, 3, 4, 5, 6]
    .map((k) => box(66 - k * 9, 170 + k * 8, 228 + k * 18, 8, 0, k % 2 ? '#e6e3ea' : '#cbc6d5'))
    .join('') +
  [
    [96, 200],
    [120, 212],
    [250, 206],
    [284, 218],
  ]
    .map(
      ([x = 0, y = 0], k) =>
        path(
          `M${x - 5} ${y}V${y - 14}Q${x} ${y - 19} ${x + 5} ${y - 14}V${y}z`,
          ['#e8414b', '#2f8fe0', '#ffc52e', '#2fae8a'][k] ?? '',
        ) + circle(x, y - 22, 4.5, '#f0bf98'),
    )
    .join('') +
  ground(226, '#c4bcc4', '#94909e') +
  box(128, 206, 104, 28, 5, lit('#7fc46a', '#3f9a55', '#246b42')) +
  box(128, 219, 104, 5, 0, '#fff3c9') +
  bars(180, 213, 7, 14, 10, 9, '#e9f6fc') +
  line('M180 206L172 196H188z', '#5a6478', 2);

/**
 * Stands with its hooves at y 0 and faces left. The legs go first so that the body hides where
 * they join, and the harness goes last so that it lies over the coat.
 */
const reindeer = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    line('M-17 0V-18M-9 0V-17M11 0V-18M18 0V-18', '#7a5a48', 4.5) +
      path('M-23-19Q-24-34-9-35H13Q25-33 23-18Q9-13-8-14T-23-19z', lit('#c9a88c', '#94725c')) +
      path('M-18-32L-29-48-41-41-38-34-28-35-22-25z', '#b5947a') +
      line('M-30-47Q-34-64-24-74M-32-56Q-42-62-43-71M-28-48Q-19-60-9-64M-30-66L-22-70', '#6b4a38', 3) +
      circle(-40, -39, 3.4, '#e8313f') +
      circle(-31, -43, 1.6, '#22181a') +
      line('M-18-22Q0-12 22-22', '#e8313f', 3.4),
    size,
  );
/**
 * Trees alternate by index: even ones are 86 tall, odd ones 18 less. The snow follows the same
 * rule, with tips at 108 and 126, two units below the treetops at 106 and 124. On the left corner
 * a minus times -8 adds 8, so both corners sit at the same height. The rein has its own absolute
 * coordinates and doesn't follow the reindeer. Beard, hat and fur band are layered over the face
 * in that order, and the large flakes come last, in front of everything.
 */
const santa =
  sky('#10184a', '#24407f', '#3f7f95') +
  path(
    'M-4 74Q70 20 140 62T250 44 364 74V118Q280 74 214 102T96 92 -4 128z',
    lit('#6ff5b5', '#3fd0b0', '#5f9ff0'),
    'opacity=".5"',
  ) +
  [
    [24, 30],
    [96, 24],
    [200, 20],
    [290, 34],
    [338, 20],
    [330, 100],
  ]
    .map(([x = 0, y = 0]) => circle(x, y, 1.7, '#fff'))
    .join('') +
  [16, 44, 304, 332, 356]
    .map(
      (x, k) =>
        pine(x, 192, 86 - (k % 2) * 18) +
        path(
          `M${x - 8} ${150 - (k % 2) * -8}L${x} ${108 + (k % 2) * 18} ${x + 8} ${150 + (k % 2) * 8}z`,
          '#fff',
          'opacity=".75"',
        ),
    )
    .join('') +
  path('M60 196V138H168V196z', lit('#b5744a', '#7a4830')) +
  line('M60 150H168M60 164H168M60 178H168', '#5a3424', 2.4) +
  path('M50 140L114 92 178 140z', '#8a5436') +
  path('M46 142L114 88 182 142 174 144 114 100 54 144z', '#fff') +
  box(76, 152, 24, 20, 1, '#ffe08a') +
  box(124, 154, 24, 42, 1, '#c9303a') +
  line('M88 152V172M76 162H100', '#7a4830', 2.4) +
  box(140, 92, 12, 26, 0, '#a8503c') +
  ground(192, '#ffffff', '#b5cbe4') +
  // The line of the Arctic Circle.
  path('M-4 208H364V213H-4z', '#3f8fd8') +
  shadow(236, 230, 90, 7) +
  reindeer(170, 228, 0.94) +
  line('M186 204L236 212', '#c9303a', 2.4) +
  path(
    'M232 226H304Q316 226 316 216M236 220Q232 190 250 192L262 206H292L300 178Q314 176 312 192L304 220z',
    lit('#ff6a58', '#c9262f', '#8f1a2a'),
    'stroke="#fcc935" stroke-width="3"',
  ) +
  path('M258 208Q258 172 276 170T296 206z', lit('#ff6a58', '#d9262f', '#a0182a')) +
  circle(276, 160, 11, '#f6c9a5') +
  path('M264 160Q264 184 276 186T288 160Q282 168 276 166T264 160z', '#fff') +
  path('M264 154Q266 132 290 136L298 148Q292 146 288 154z', '#d9262f') +
  path('M262 152H290V158H262z', '#fff') +
  circle(299, 150, 4.5, '#fff') +
  circle(272, 160, 1.6, '#22181a') +
  circle(280, 160, 1.6, '#22181a') +
  path('M288 182L300 170 318 186 306 206z', '#b5844a') +
  [
    [40, 60],
    [120, 70],
    [230, 130],
    [320, 60],
    [60, 110],
    [200, 150],
    [344, 150],
  ]
    .map(([x = 0, y = 0]) => circle(x, y, 2.6, '#fff', 'opacity=".85"'))
    .join('');

/**
 * An island row gives left edge, waterline and width, and its pines stand at 30, 55 and 75 percent
 * of that width. For [40, 150, 60] they are at x 58, 73 and 85. The bright strokes on the water
 * lie beneath the sun at x 96, so they have to move with it. The bather is drawn around a local
 * origin, and the towel comes after the body to cover it.
 */
const lake =
  sky('#ff9f7a', '#ffc9a0', '#ffe9c8') +
  sun(96, 116, 18, '#fff6d0') +
  wood(-6, 370, 118, 140, 0.8, '#5f7f6a') +
  path('M0 132H360V240H0z', fall('#ffc4a5', '#7f8fc0', '#3f5a8f')) +
  [
    [40, 150, 60],
    [150, 146, 44],
    [250, 152, 56],
    [10, 176, 50],
  ]
    .map(
      ([x = 0, y = 0, w = 0]) =>
        path(`M${x} ${y}Q${x + w / 2} ${y - 9} ${x + w} ${y}z`, '#4f6a5a') +
        pine(x + w * 0.3, y - 2, 26) +
        pine(x + w * 0.55, y - 3, 34) +
        pine(x + w * 0.75, y - 2, 24),
    )
    .join('') +
  line('M70 160H124M80 170H112', '#fff3d0', 4, 'opacity=".8"') +
  // A log sauna by the water, with a jetty.
  path('M212 240Q230 196 364 186V240z', fall('#7fae5a', '#3f7048')) +
  path('M238 206V146H338V206z', lit('#c9824f', '#8f5434', '#5f3626')) +
  line('M238 158H338M238 170H338M238 182H338M238 194H338', '#5f3626', 2.4) +
  path('M226 150L288 108 350 150z', '#3f4a44') +
  box(252, 164, 22, 18, 1, '#ffe08a') +
  box(292, 164, 20, 42, 1, '#5f3626') +
  box(310, 104, 10, 24, 0, '#7a6a6a') +
  path('M314 104Q302 86 316 76T314 44Q332 62 322 78T322 104z', '#fff', 'opacity=".75"') +
  path('M92 214L252 200 256 208 98 224z', lit('#d9a878', '#9a6a48')) +
  line('M110 220V236M160 216V234M210 212V230', '#7a5238', 4) +
  at(
    188,
    210,
    line('M-4 0L-12-16M4-2L10-18', '#f0b08a', 6) +
      path('M-9-14Q-11-38 0-40T10-14z', '#f6c09a') +
      path('M-11-14H12L10-26H-9z', '#fff') +
      circle(-2, -48, 8, '#f6c09a') +
      path('M-11-50Q-10-60 0-58T7-50Q0-54-11-50z', '#e8b04a') +
      line('M-8-34L-24-42M8-34L22-44', '#f0b08a', 5) +
      path('M22-44Q18-62 30-66Q42-58 34-44z', '#5fa548') +
      path('M-6-62Q-14-74-4-80M6-62Q2-76 12-82', 'none', 'stroke="#fff" stroke-width="3" opacity=".7"'),
  ) +
  path('M40 214Q46 198 60 202T76 214z', '#5a6478') +
  circle(54, 206, 1.8, '#fff') +
  line('M28 216Q58 222 90 214', '#fff', 3, 'opacity=".8"');

/**
 * The keys are written out apart from the constant names, so renaming lake or santa leaves them
 * unchanged.
 */
export const finland = {
  'helsinki-cathedral': cathedral,
  'santa-claus-village': santa,
  saimaa: lake,
};

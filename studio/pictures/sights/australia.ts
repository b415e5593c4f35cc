/*
 * Builds five Australian scenes as strings of SVG markup, laid out on an area 360 wide and 240
 * high with y growing downwards. Each scene is one long concatenation, and because SVG paints in
 * document order, the order of the terms decides what covers what: sky first, then the distance,
 * then the foreground. Small builders return the markup of one object from a position and a size,
 * and the scenes call them. Everything is computed once, when the module loads, and the table at
 * the end hands out the finished strings.
 */
import { ball, fall, glow, inside, lit } from '../ink';
import { cloud } from '../parts';
import { at, box, circle, line, oval, path } from '../shapes';
import { bars, block, STONE } from './building';
import { glints, sky, sun, wood } from './nature';

/** A roof like a filled sail; its tip looks to the right, or to the left when `turn` is -1. */
const sail = (x: number, y: number, w: number, h: number, turn = 1) =>
  `<g transform="translate(${x} ${y}) scale(${(w / 100) * turn} ${h / 100})">${
    path('M58 0Q62-48 98-98Q72-52 84 0z', '#5f86b8') +
    path('M0 0Q8-78 98-100Q56-56 60 0z', lit('#ffffff', '#f7f4f0', '#c9cbdc')) +
    line('M14-6Q26-62 84-94M32-4Q38-54 86-94M48-4Q48-50 88-94', '#d9d5de', 2.5)
  }</g>`;

/**
 * A sail with turn -1 is flipped around its x, so it spreads to the left of that point: the one at
 * 300 with width 104 reaches to about 198. Later sails overlap earlier ones, and the platform
 * comes after them all to cover their feet at 178.
 */
const operaHouse =
  sky('#2f8fe4', '#86cdf5', '#e6f6fa') +
  cloud(44, 52, 0.7) +
  cloud(326, 66, 0.7) +
  path('M0 172Q60 158 120 168H360V190H0z', '#6fa58f') +
  path('M0 176H360V240H0z', fall('#3f9fd6', '#155a9c')) +
  sail(262, 176, 72, 92) +
  sail(300, 176, 104, 112, -1) +
  sail(206, 178, 100, 116) +
  sail(244, 178, 132, 142, -1) +
  sail(190, 178, 108, 104, -1) +
  sail(134, 178, 80, 68, -1) +
  path('M34 178H332L344 200H22z', lit('#ffe9d0', '#e0b698', '#b3877a')) +
  bars(182, 190, 24, 12, 7, 6, '#8f6468') +
  box(18, 198, 330, 8, 2, '#c99a86') +
  glints('#fff', [30, 216, 50], [140, 222, 60], [270, 214, 46], [90, 232, 30], [230, 232, 50]);

/**
 * Height of the upper arch at x, matching the curve 'M74 150Q180 14 286 150' in the scene. The
 * control point lies midway between the ends, so x grows evenly with t = (x - 74) / 212 and y is
 * 150 - 2 * 136 * t * (1 - t). At x = 180, t is 0.5 and y is 82. Change the drawn curve and this
 * formula together.
 */
const upperArch = (x: number) => 150 - 272 * ((x - 74) / 212) * (1 - (x - 74) / 212);
/**
 * The same for 'M66 176Q180 50 294 176': the factor 252 is twice the 126 between 176 and 50, which
 * gives 113 at x = 180.
 */
const lowerArch = (x: number) => 176 - 252 * ((x - 66) / 228) * (1 - (x - 66) / 228);
/**
 * Each post drops from the upper to the lower arch, then a diagonal climbs to the top of the next
 * post towards the middle. The sign flips at 180, so the posts at 172 and 188 cross their
 * diagonals. The hangers end at 152, behind the deck that is painted over them from 150 to 159.
 */
const harbourBridge =
  sky('#3b3f9c', '#b06ab0', '#ff9a7a', '#ffd79a') +
  sun(180, 158, 17) +
  [
    [20, 30],
    [42, 46],
    [322, 52],
    [346, 36],
  ]
    .map(([x = 0, h = 0]) =>
      block(x, 184, 20, h, { light: '#7f5a9c', base: '#6b4a8c', dark: '#55397a', deep: '#3f2a60' }),
    )
    .join('') +
  path('M0 182H360V240H0z', fall('#e08a8f', '#3f3f8a')) +
  line('M74 150Q180 14 286 150', '#3f4a6c', 8) +
  line('M66 176Q180 50 294 176', '#3f4a6c', 7) +
  line(
    [92, 108, 124, 140, 156, 172, 188, 204, 220, 236, 252, 268]
      .map(
        (x) =>
          `M${x} ${upperArch(x)}V${lowerArch(x)}L${x + (x < 180 ? 16 : -16)} ${upperArch(x + (x < 180 ? 16 : -16))}`,
      )
      .join(''),
    '#4f5a80',
    3.5,
  ) +
  line(
    [116, 132, 148, 164, 180, 196, 212, 228, 244].map((x) => `M${x} ${lowerArch(x)}V152`).join(''),
    '#5f6a90',
    3,
  ) +
  box(-4, 150, 368, 9, 1, fall('#8f9abf', '#3f4a6c')) +
  [56, 84, 276, 304]
    .map((x) => block(x, 190, 20, 78, STONE.sand) + box(x - 12, 110, 24, 6, 2, STONE.sand.light))
    .join('') +
  glints('#ffd79a', [150, 196, 60], [160, 208, 44], [40, 204, 40], [270, 212, 50], [90, 228, 40]) +
  path('M196 214H290L282 230H206z', lit('#3aa66a', '#1f7a4a')) +
  box(208, 202, 66, 13, 3, '#fff0c0') +
  bars(241, 212, 6, 10, 6, 6, '#3f5a7a') +
  box(232, 192, 14, 11, 2, '#fcc935');

/**
 * Used twice, for the visible rock and for the shape that holds its furrows, so the two can't
 * drift apart.
 */
const ROCK = 'M20 178Q26 132 50 112Q84 92 130 94Q190 84 250 94Q306 98 326 124Q342 146 346 178z';
/**
 * The furrows run to y = 180, past the foot of the rock at 178, and rely on inside to hold them to
 * the outline. Each tuft of grass is a seven-point crown scaled by r: with x = 30, y = 204 and r =
 * 10 it spans 20 to 40 and its middle tip reaches 190.
 */
const uluru =
  sky('#4a5fc4', '#c984b8', '#ffb48a', '#ffe2ac') +
  cloud(70, 44, 0.7, 0.5) +
  cloud(290, 62, 0.6, 0.5) +
  path('M0 168H360V240H0z', fall('#d9603a', '#a83f2c')) +
  path(ROCK, lit('#ff9a5c', '#e0552f', '#9a2c2a')) +
  inside(
    path(ROCK, '#000'),
    line(
      'M60 112Q48 146 54 180M92 100Q76 140 84 180M130 98Q112 140 118 180M168 94Q150 138 156 180M206 94Q192 140 200 180M244 98Q236 140 246 180M282 104Q280 144 292 180M314 120Q318 150 328 180',
      '#7a1f2a',
      7,
      'opacity=".4"',
    ) +
      line(
        'M68 112Q58 146 64 180M138 98Q122 140 128 180M214 94Q202 140 210 180',
        '#ffb57a',
        5,
        'opacity=".6"',
      ),
  ) +
  wood(-6, 370, 180, 200, 0.5, '#7f8f4f') +
  path('M0 190H360V240H0z', fall('#e0713f', '#b04a2f')) +
  [
    [30, 204, 10],
    [86, 218, 13],
    [140, 202, 9],
    [200, 222, 14],
    [256, 206, 10],
    [318, 220, 14],
    [20, 234, 14],
    [282, 236, 12],
  ]
    .map(([x = 0, y = 0, r = 0]) =>
      path(
        `M${x - r} ${y}L${x - r * 0.9} ${y - r}L${x - r * 0.4} ${y - r * 0.6}L${x} ${y - r * 1.4}L${x + r * 0.4} ${y - r * 0.6}L${x + r * 0.9} ${y - r}L${x + r} ${y}z`,
        '#e9c76a',
      ),
    )
    .join('');

/**
 * Draws the rock around 0,0, with its foot on y = 0 and its top at -h; the outline and the layers
 * are fractions of w and h, so any size keeps the same profile. The foam comes last and is wider
 * than the foot, 0.62 of w to each side against 0.5, so it hides the waterline.
 */
const stack = (x: number, y: number, w: number, h: number) =>
  at(
    x,
    y,
    path(
      `M${-w / 2} 0L${-w * 0.42} ${-h * 0.4}L${-w * 0.5} ${-h * 0.6}L${-w * 0.34} ${-h}H${w * 0.3}L${w * 0.44} ${-h * 0.7}L${w * 0.38} ${-h * 0.4}L${w / 2} 0z`,
      lit('#fff0c9', '#eebb7f', '#b9765c'),
      'stroke="#eebb7f" stroke-width="2"',
    ) +
      line(
        `M${-w * 0.38} ${-h * 0.76}H${w * 0.34}M${-w * 0.42} ${-h * 0.52}H${w * 0.34}M${-w * 0.4} ${-h * 0.28}H${w * 0.38}`,
        '#b9765c',
        4,
        'opacity=".5"',
      ) +
      line(`M${-w * 0.62} 1H${w * 0.62}`, '#fff', 6),
  );
/**
 * The stacks are listed from far to near, with their feet going down from 142 to 186, so that
 * nearer ones cover those behind. Keep that order when adding one.
 */
const apostles =
  sky('#4f9fdc', '#c4dff0', '#ffe0b8') +
  sun(92, 70, 15) +
  path('M0 132H360V240H0z', fall('#4fb5cf', '#2a7fae')) +
  stack(64, 142, 22, 36) +
  stack(106, 146, 26, 54) +
  stack(150, 154, 36, 92) +
  stack(208, 166, 40, 78) +
  stack(30, 172, 38, 74) +
  stack(96, 186, 48, 100) +
  path(
    'M360 60Q316 62 290 68L282 104 290 140 270 176 262 216 250 240H360z',
    lit('#fff0c9', '#e6ae74', '#a8664f'),
  ) +
  path('M284 68Q320 54 360 54V74Q320 72 284 78z', fall('#a5d55c', '#5f9f48')) +
  line('M290 96H360M288 120H360M284 146H360M276 172H360M268 200H360', '#a8664f', 5, 'opacity=".4"') +
  path('M120 240Q190 206 262 206L250 240z', fall('#fff0cc', '#f0cf97')) +
  line('M104 240Q180 200 262 202', '#fff', 6, 'opacity=".9"') +
  glints('#fff', [20, 202, 40], [130, 206, 40], [160, 186, 40], [30, 224, 40], [220, 140, 40]);

/**
 * The nose points to the right at 30 and the tail ends at -36. A turn of -1 makes only the x scale
 * negative, which mirrors the fish without turning it upside down.
 */
const fish = (x: number, y: number, size: number, turn = 1) =>
  `<g transform="translate(${x} ${y}) scale(${size * turn} ${size})">${
    path('M-20 0L-36-12Q-32 0-36 12z', '#ff8a2c') +
    path('M-24 0Q-10-18 10-16Q28-10 30 0Q28 10 10 16Q-10 18-24 0z', lit('#ffb45c', '#ff7a24', '#d94f1a')) +
    path('M6-17H14Q18 0 14 17H6Q10 0 6-17zM-12-10L-6-13Q-2 0-6 13L-12 10Q-9 0-12-10z', '#fff') +
    circle(21, -4, 3.6, '#1f2433')
  }</g>`;
const coral = (x: number, y: number, size: number, color: string) =>
  at(
    x,
    y,
    line('M0 0V-30M0-14L-16-34V-50M0-20L14-38V-56M0-30L-4-58M-16-36L-26-46M14-40L26-50', color, 9),
    size,
  );
/**
 * The sand is painted after the first four corals and the pink mound, so it buries a foot that
 * lies below its edge: at x = 92 the edge is near 207 and the coral starts at 220. Corals listed
 * after the sand stand in front of it. The pale glow comes last because it has to tint everything
 * beneath it.
 */
const reef =
  sky('#4fdcec', '#1f9fd8', '#12559c') +
  path('M60 0L20 240H90L110 0zM180 0L170 240H230L210 0zM280 0L330 240H380L320 0z', '#fff', 'opacity=".12"') +
  path('M0 186Q60 150 130 180T260 176 360 160V240H0z', '#1a6f9f') +
  coral(30, 204, 1.2, '#ff6f9c') +
  coral(318, 196, 1.3, '#a86ff0') +
  coral(92, 220, 0.9, '#ffb03a') +
  coral(262, 220, 1, '#ff6f5c') +
  path('M150 222Q132 166 174 160T226 172Q240 204 222 224z', ball('#ffd9f0', '#f07ac0', '#b0408f')) +
  line(
    'M158 212Q150 186 168 172M176 216Q170 190 186 170M196 216Q196 190 202 172M212 212Q218 192 214 180',
    '#8f2f78',
    5,
    'opacity=".5"',
  ) +
  path('M0 214Q90 198 180 216T360 210V240H0z', fall('#ffe6b8', '#d9b07a')) +
  coral(140, 236, 0.7, '#3fd0a0') +
  coral(344, 240, 0.9, '#ff9a3c') +
  coral(14, 240, 0.8, '#8f7cf5') +
  circle(60, 226, 12, ball('#ffd0a0', '#f0803c', '#b04a2a')) +
  circle(300, 226, 13, ball('#c0f5d0', '#3fc090', '#1f7f6a')) +
  fish(120, 116, 1.1) +
  fish(228, 138, 0.8, -1) +
  fish(176, 66, 0.7) +
  at(
    276,
    68,
    line('M-26 6L-46 22M22 8L34 28M-20-8L-34-26M24-6L40-26', '#5fae6a', 12) +
      oval(44, 0, 12, 9, '#7fc47a') +
      oval(0, 0, 34, 24, lit('#c9d97a', '#7f9f4a', '#4f6f38')) +
      line('M-10-14L0 0 14-12M0 0V16M-22 0H-6', '#4f6f38', 4, 'opacity=".6"') +
      circle(48, -3, 2.4, '#1f2433'),
    0.86,
    -14,
  ) +
  [
    [52, 70, 5],
    [62, 50, 7],
    [50, 30, 4],
    [330, 130, 5],
    [338, 112, 4],
  ]
    .map(([x = 0, y = 0, r = 0]) => circle(x, y, r, '#fff', 'opacity=".5"'))
    .join('') +
  circle(180, 0, 120, glow('#ffffff66', '#ffffff00'));

/**
 * The shorthand entry takes its key from the constant, so renaming uluru would also change the key
 * that callers look up.
 */
export const australia = {
  'sydney-opera-house': operaHouse,
  'sydney-harbour-bridge': harbourBridge,
  uluru,
  'twelve-apostles': apostles,
  'great-barrier-reef': reef,
};

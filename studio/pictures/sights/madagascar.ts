/*
 * Draws three landscapes as SVG strings, painted from back to front. Trees and rock needles are
 * generated from a foot point and a size, so the same shape is repeated small for the distance and
 * large for the foreground. Soft layers of trees or ground are placed between the repeats to
 * separate the depths. No random numbers are used, so the pictures come out the same on each load.
 */
import { across, fall, lit } from '../ink';
import { cloud, shadow } from '../parts';
import { circle, line, path } from '../shapes';
import { ground, sky, sun, wood } from './nature';
import { lemur } from './wildlife';

/**
 * The tree is drawn about 100 units high with its foot at the origin, so h / 100 is the scale: 148
 * gives 1.48. Line widths and the shadow grow along with it.
 */
const baobab = (x: number, y: number, h: number) =>
  `<g transform="translate(${x} ${y}) scale(${h / 100})">${
    shadow(4, 0, 22, 4) +
    path('M-13 0Q-10-8-10-40T-7-82H7Q9-70 10-40T13 0z', across('#f0b090', '#c07a62', '#7a4444')) +
    line('M-4-80Q-14-88-26-89M-2-80Q-8-92-14-98M2-80Q6-92 12-99M4-80Q14-88 26-91', '#a0604f', 4) +
    path(
      'M-38-88Q-36-96-24-95Q-16-90-22-86T-38-88zM-24-98Q-20-106-10-103Q-4-98-10-95T-24-98zM2-100Q8-108 18-103Q24-98 16-95T2-100zM18-92Q24-100 36-95Q42-89 34-86T18-92z',
      lit('#a9c95a', '#4f8a42'),
    )
  }</g>`;
/**
 * The trees are listed from far to near, in pairs on both sides of the road, growing from about 60
 * to 156 as their feet move from y 172 to 204. Keep that order, or a distant tree covers a near
 * one.
 */
const baobabs =
  sky('#5a4aa8', '#d96a9a', '#ff945f', '#ffd98a') +
  sun(180, 148, 20, '#fff0b8') +
  wood(-6, 370, 158, 172, 0.5, '#7a5a5f') +
  ground(164, '#d98a55', '#9a5038') +
  path('M172 166H188L270 240H92z', '#f0b27a') +
  baobab(146, 172, 62) +
  baobab(214, 172, 60) +
  baobab(118, 180, 92) +
  baobab(246, 182, 96) +
  baobab(68, 200, 148) +
  baobab(300, 204, 156) +
  path('M150 206H184V196H196V206H200V210H150z', '#7a4a30') +
  circle(160, 212, 7, '#4a2c20') +
  circle(160, 212, 3, '#c98a55') +
  `<g transform="translate(200 216)">${
    line('M-4 0V-12M2 0V-12M18 0V-12M24 0V-12', '#5f3a30', 4) +
    path('M-10-14Q-8-24 0-24Q4-32 10-24H26Q32-22 28-10H-4z', '#f0e0d0') +
    path('M26-22H36L40-14 32-12z', '#f0e0d0') +
    line('M30-24Q26-34 32-38M34-23Q40-32 38-38', '#5f3a30', 2.4)
  }</g>`;

/**
 * The summit lies slightly left of the centre, at x - 0.1w and y - h. The cracks use fractions of
 * the same w and h, so they stay on the rock at different sizes.
 */
const needle = (x: number, y: number, w: number, h: number) =>
  path(
    `M${x - w / 2} ${y}L${x - w * 0.3} ${y - h * 0.6} ${x - w * 0.1} ${y - h} ${x + w * 0.12} ${y - h * 0.82} ${x + w * 0.3} ${y - h * 0.5} ${x + w / 2} ${y}z`,
    lit('#e6e9ee', '#a5adba', '#6a7486'),
  ) +
  line(
    `M${x - w * 0.04} ${y - h * 0.8}L${x - w * 0.1} ${y - 4}M${x + w * 0.16} ${y - h * 0.6}L${x + w * 0.2} ${y - 4}`,
    '#5a6478',
    2.5,
    'opacity=".6"',
  );
/**
 * Repeats needles from first until x reaches 380, past the right edge. With first -6 and step 34
 * the count is ceil(386 / 34) = 12, and the last stands at 368. Needles are 1.5 steps wide, so
 * neighbours overlap and leave no gap at the foot. The sine varies the heights between 0.44h and
 * h; for h 60 the first is 43.2. The step must be greater than 0.
 */
const row = (y: number, h: number, first: number, step: number) =>
  Array.from({ length: Math.ceil((380 - first) / step) }, (_, k) =>
    needle(first + k * step, y, step * 1.5, h * (0.72 + 0.28 * Math.sin(k * 2.3))),
  ).join('');
/**
 * The bridge deck is a curve without fill, stroked through the extra attributes. Its hangers are
 * literal positions fitted to the two curves, so changing a curve means moving them by hand. The
 * front needles stand at y 242, just below the picture, which keeps their flat feet out of sight.
 */
const tsingy =
  sky('#3f97e6', '#a9dcf5', '#e9f6f0') +
  cloud(60, 52, 0.7) +
  cloud(308, 60, 0.6) +
  row(160, 60, -6, 34) +
  wood(-6, 370, 152, 190, 0.8, fall('#7fbf55', '#3f7f42')) +
  row(204, 84, -14, 46) +
  path('M60 146Q180 186 300 146', 'none', 'stroke="#7a4d2c" stroke-width="4"') +
  line(
    'M60 126Q180 164 300 126M84 138V152M110 146V160M136 152V166M224 152V166M250 146V160M276 138V152',
    '#b58a5c',
    2,
  ) +
  wood(-6, 370, 200, 240, 0.8, fall('#5fa548', '#2f6a3c')) +
  needle(108, 242, 58, 74) +
  needle(180, 242, 84, 62) +
  needle(254, 242, 58, 84) +
  needle(24, 242, 60, 84) +
  needle(330, 242, 62, 72) +
  lemur(176, 190, 1.2);

/**
 * The rock arch is one outline that runs up the outside and back around the opening, so the
 * landscape painted before it shows through between the legs.
 */
const isalo =
  sky('#3f8fe2', '#a5d8f5', '#ffe9c4') +
  sun(300, 62, 14) +
  path(
    'M0 150L20 108 60 100 76 84 130 80 150 98 190 96 206 112 258 104 280 88 330 92 360 116V190H0z',
    lit('#f5b06a', '#d07a45', '#94503a'),
  ) +
  line('M10 128H360M0 144H360M70 104H150M270 106H340', '#8f4a38', 4, 'opacity=".4"') +
  ground(156, '#e6cf6a', '#b89440') +
  path(
    'M216 200V104Q216 92 228 90L262 84Q286 82 292 96L300 200H276L268 128H242L238 200z',
    lit('#f5b06a', '#c9703f', '#7f4030'),
  ) +
  shadow(150, 222, 130, 9) +
  lemur(46, 212, 0.92, -1) +
  lemur(110, 224, 1.3) +
  lemur(202, 222, 1.16, -1) +
  lemur(318, 218, 1.02);

export const madagascar = {
  'avenue-of-the-baobabs': baobabs,
  'tsingy-de-bemaraha': tsingy,
  'isalo-national-park': isalo,
};

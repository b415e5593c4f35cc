/*
 * Builds three landscapes of 360 by 240 units as finished markup strings, joined from the far
 * background to the foreground. The strings are made once, when the module loads, so a helper held
 * in a const has to stand above the picture that calls it. The helpers draw what a picture
 * repeats, at a given place and size, while single things are written straight into the picture.
 */
import { fall, lit } from '../ink';
import { cloud, shadow } from '../parts';
import { at, box, circle, line, path } from '../shapes';
import { glints, palm, sky, sun } from './nature';

/**
 * The two long leaves that use this mirror each other around x 180: each x of one is 360 minus
 * that of the other, such as 120 and 240. A change to one outline has to be made in both.
 */
const frond = (d: string) => path(d, lit('#ffffff', '#e6e6ec', '#a3a5ba'));
const memorial =
  sky('#4f97e2', '#b0daf3', '#ffeccf') +
  cloud(52, 60, 0.6) +
  cloud(314, 74, 0.6) +
  path('M0 158H150V200H0z', fall('#3fa5cf', '#1f6fa0')) +
  glints('#fff', [10, 168, 50], [70, 176, 40]) +
  Array.from(
    { length: 13 },
    (_, k) =>
      `${box(k * 29 - 8, 176 + (k % 3) * 7 - (k > 6 ? 10 : 0), 28, 60, 0, k % 2 ? '#ffffff' : '#f4ecdf')}<path d="M${k * 29 - 2} ${188 + (k % 3) * 7 - (k > 6 ? 10 : 0)}h18m-18 14h18" stroke="#3f8fc8" stroke-width="7" stroke-dasharray="5 7" stroke-linecap="butt"/>`,
  ).join('') +
  path('M70 214Q120 176 180 172T296 214z', lit('#9fce5a', '#5f9648')) +
  // The three concrete palm leaves of the memorial, which lean together.
  frond('M120 206Q150 176 160 118Q168 62 178 16L184 18Q182 74 176 122Q166 190 146 208z') +
  frond('M240 206Q210 176 200 118Q192 62 182 16L176 18Q178 74 184 122Q194 190 214 208z') +
  path('M168 206Q174 120 176 20H184Q186 120 192 206z', lit('#c9cbd9', '#9094ad')) +
  line('M132 200Q156 172 166 118T179 26M228 200Q204 172 194 118T181 26', '#a3a5ba', 2) +
  path('M166 84Q180 76 194 84L192 108Q180 114 168 108z', lit('#f4f6fa', '#9aa0b8')) +
  line('M168 92H192M168 100H192', '#5f6a90', 2.4) +
  [112, 248]
    .map((x) =>
      at(
        x,
        214,
        box(-8, -6, 16, 8, 1, '#8a8fa5') +
          path('M-5-6L-4-28Q0-34 4-28L5-6z', '#5f6480') +
          circle(0, -34, 4, '#5f6480'),
      ),
    )
    .join('') +
  palm(30, 232, 54) +
  palm(330, 232, 54, -1);

/**
 * x is the middle of the foot and y its level; the outline scales with w and h, but the bands stay
 * 3 thick. The control point at 1.1 h lifts the rounded top to only about 0.96 h: with y 176 and h
 * 108 it ends near 72.
 */
const needle = (x: number, y: number, w: number, h: number) =>
  path(
    `M${x - w / 2} ${y}L${x - w * 0.44} ${y - h * 0.4} ${x - w * 0.3} ${y - h * 0.62} ${x - w * 0.36} ${y - h * 0.84}Q${x} ${y - h * 1.1} ${x + w * 0.32} ${y - h * 0.82}L${x + w * 0.24} ${y - h * 0.56} ${x + w * 0.42} ${y - h * 0.3} ${x + w / 2} ${y}z`,
    lit('#ffbd80', '#dc7a48', '#8a3f34'),
  ) +
  line(
    `M${x - w * 0.34} ${y - h * 0.66}H${x + w * 0.28}M${x - w * 0.42} ${y - h * 0.36}H${x + w * 0.36}`,
    '#7a342e',
    3,
    'opacity=".45"',
  );
/**
 * The origin is between hip and feet, not on the ground: at size 1 the feet reach 8 below y, so y
 * 148 at size 1.06 puts them near 156.
 */
const figure = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    line('M0-14V-4M0-4L-6 8M0-4L7 7M0-12L-9-6M0-12L9-16', '#a02f24', 3.4) +
      circle(0, -19, 3.6, '#a02f24') +
      line('M10-26Q16-16 9-6', '#a02f24', 1.8),
    size,
  );
/**
 * The legs end 10 units below y before scaling, and the horns reach 32 above it. Body and strokes
 * share one red so that they merge into a single silhouette.
 */
const cow = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    path('M-18-12Q0-18 16-12L26-18 30-10 20-4 14 0H-12Q-20-4-18-12z', '#a02f24') +
      line('M-12 0V10M-5 0V9M8 0V10M14-2V9M27-18Q22-28 28-32M30-16Q36-24 34-30', '#a02f24', 2.6),
    size,
  );
/**
 * The feet of the needles lie 4 to 9 units below the top edge of the nearer sand, which is drawn
 * after them and hides where they end. On the right the rock comes first, then its pale patch,
 * then the cows and figures, which would vanish under the patch if they came earlier.
 */
const tassili =
  sky('#3f7fd8', '#a5c9ee', '#ffd9ae') +
  sun(78, 70, 15) +
  path('M0 156Q90 142 180 152T360 146V200H0z', fall('#f2a870', '#c9703f')) +
  needle(24, 176, 46, 96) +
  needle(66, 172, 34, 70) +
  needle(128, 176, 44, 108) +
  needle(168, 172, 30, 64) +
  path('M0 172Q120 160 240 174T360 168V240H0z', fall('#ffb87a', '#c96f42')) +
  // Rock paintings of the people who lived here when the desert was green.
  path(
    'M364 240V20Q320 12 286 34T226 70Q200 96 204 134T190 200L196 240z',
    lit('#ffc890', '#e08f58', '#9a4f3a'),
  ) +
  path('M226 90Q290 60 364 66V180Q290 190 214 176Q212 130 226 90z', '#ffdcae', 'opacity=".6"') +
  cow(254, 110, 1) +
  cow(316, 98, 0.9) +
  cow(294, 150, 1.06) +
  figure(230, 146, 1) +
  figure(330, 148, 1.06) +
  figure(286, 106, 0.9) +
  figure(254, 164, 0.9) +
  shadow(108, 226, 40, 5) +
  `<g transform="translate(108 226)">${
    line('M-16 0V-24M-8 0V-22M13 0V-22M20 0V-24', '#a87044', 4.5) +
    path(
      'M-24-24Q-26-38-12-40Q-2-56 8-40Q22-40 24-30Q24-20 8-20H-12Q-22-18-24-24z',
      lit('#ffe6c0', '#d9a872'),
    ) +
    line('M22-30Q34-34 32-52', '#e6b67e', 6) +
    path('M27-56Q30-62 40-58L44-52Q38-50 30-51z', '#e6b67e') +
    path('M-9-42Q-7-68 2-68T13-42z', '#2f4fb8') +
    circle(2, -73, 7.5, '#2f4fb8') +
    box(-2, -76, 9, 4, 2, '#8a5636')
  }</g>`;

const cliff = (d: string) => path(d, lit('#f0d0a8', '#c4986f', '#7f5f52'));
/**
 * y is the top, so a taller house grows downwards. `k` picks height and colour by remainders: 5
 * gives 22 + 2 * 4 = 30 and the second colour. It must be a whole number from 0 up; a negative one
 * could miss the list and leave the fill empty.
 */
const house = (x: number, y: number, k: number) =>
  box(x, y, 20, 22 + (k % 3) * 4, 0, ['#fff6e6', '#f4d9b5', '#ffffff', '#ecc9a5'][k % 4] ?? '') +
  box(x + 4, y + 5, 4, 6, 0, '#7a6a70') +
  box(x + 12, y + 5, 4, 6, 0, '#7a6a70');
/**
 * The main cable starts and ends at 20 and has its control point at 116, so it sags to 68, halfway
 * between. The tops of the hangers (40, 54, 63, 68, 70) follow that curve by hand and must be
 * worked out again if it changes. They end at 84, under the deck, which covers 82 to 89 and
 * therefore comes after them.
 */
const constantine =
  sky('#5a9fe0', '#bcdcf2', '#ffeed2') +
  cloud(180, 34, 0.5) +
  path('M96 140Q180 110 264 140V240H96z', fall('#a9c08a', '#7f9a72')) +
  [0, 1, 2, 3, 4]
    .map((k) => house(k * 20 - 2, 64 - (k % 2) * 7, k) + house(262 + k * 20, 60 - (k % 3) * 6, k + 1))
    .join('') +
  cliff('M-4 240V86H104L96 112 110 136 100 168 118 196 124 240z') +
  cliff('M364 240V82H256L264 110 250 138 262 168 244 198 238 240z') +
  line(
    'M-4 112H96M-4 140H108M-4 170H100M-4 200H118M264 110H364M252 140H364M262 170H364M246 200H364',
    '#7f5f52',
    4,
    'opacity=".4"',
  ) +
  path('M124 240L118 200Q180 186 244 200L238 240z', fall('#7fb56a', '#4f8a58')) +
  path('M160 240Q176 214 190 206T196 240z', '#8fdce6') +
  // The bridge hangs 175 metres above the gorge.
  line('M-10 72Q50 36 88 20M88 20Q180 116 272 20M272 20Q310 36 370 72', '#5a6480', 4) +
  line(
    'M108 40V84M126 54V84M144 63V84M162 68V84M180 70V84M198 68V84M216 63V84M234 54V84M252 40V84M70 30V84M50 40V84M290 30V84M310 40V84',
    '#5a6480',
    1.8,
  ) +
  [88, 272]
    .map(
      (x) =>
        path(
          `M${x - 13} 104V16H${x + 13}V104H${x + 7}V60Q${x} 48 ${x - 7} 60V104z`,
          lit('#fff6e4', '#e0c9a8', '#a38a74'),
        ) + box(x - 16, 12, 32, 6, 1, '#fff6e4'),
    )
    .join('') +
  box(-4, 82, 368, 7, 0, lit('#f4ead9', '#a8958a')) +
  box(150, 72, 26, 11, 3, '#e8414b') +
  box(154, 74, 18, 5, 1, '#dff2fc') +
  path(
    'M196 140Q186 134 176 138Q184 142 188 146L192 150 196 146Q204 142 212 140Q204 134 196 140z',
    '#3a3444',
  );

export const algeria = {
  'martyrs-memorial-algiers': memorial,
  'tassili-najjer': tassili,
  'sidi-mcid-bridge-constantine': constantine,
};

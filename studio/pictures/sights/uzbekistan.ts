/*
 * Builds three pictures of Uzbek sights as strings of SVG shapes, painted from back to front in a
 * frame of 360 by 240. Domes, gates and minarets come from small functions that take a centre x, a
 * foot y, a width and a height, and the scenes combine them with walls drawn by hand. Everything
 * is computed once when the module loads, in order of declaration, and the finished strings are
 * exported by id.
 */
import { across, inside, lit } from '../ink';
import { cloud, shadow } from '../parts';
import { box, circle, line, path } from '../shapes';
import { arches, bars } from './building';
import { ground, sky, sun, tree } from './nature';

/**
 * Tones of the brickwork. The deep one also fills the recesses of the arches.
 */
const SAND = { light: '#fff0cc', base: '#ecc98f', dark: '#c0935c', deep: '#80592f' };
/**
 * Glaze tones for the ribbed domes, and for the caps and the broad tower in the scenes.
 */
const TURQUOISE = { light: '#a5f0ec', base: '#3fc4cc', dark: '#1f8fa8', deep: '#125f78' };
/**
 * Draws a dome whose foot is centred on x,y. The five ribs start at fractions of the width and all
 * meet at the tip; their control points lie 1.3 times as far out, so the outer ribs bow like the
 * dome while the middle one stays straight.
 */
const ribbed = (x: number, y: number, w: number, h: number) => {
  // The control points at 0.6 of the width lie outside the foot at 0.5, which makes the dome swell
  // a little above its base before it closes. With x 36, y 104, w 36 and h 38 the line leaves
  // 18,104, bends towards 14.4,85, passes 25.2,74.36 and reaches the tip at 36,66.
  const d = `M${x - w / 2} ${y}Q${x - w * 0.6} ${y - h * 0.5} ${x - w * 0.3} ${y - h * 0.78}Q${x - w * 0.1} ${y - h * 0.94} ${x} ${y - h}Q${x + w * 0.1} ${y - h * 0.94} ${x + w * 0.3} ${y - h * 0.78}Q${x + w * 0.6} ${y - h * 0.5} ${x + w / 2} ${y}z`;
  return (
    path(d, lit(TURQUOISE.light, TURQUOISE.base, TURQUOISE.dark, TURQUOISE.deep)) +
    line(
      [-0.36, -0.2, 0, 0.2, 0.36]
        .map((k) => `M${x + w * k} ${y}Q${x + w * k * 1.3} ${y - h * 0.5} ${x} ${y - h}`)
        .join(''),
      '#1f7f98',
      1.8,
      'opacity=".7"',
    )
  );
};
/** A tall tiled gate with an arch. */
const portal = (x: number, y: number, w: number, h: number, sign = '') =>
  box(x - w / 2, y - h, w, h, 1, lit(SAND.light, SAND.base, SAND.dark)) +
  box(x - w / 2 + 4, y - h + 4, w - 8, h - 4, 1, '#2f6fc0') +
  `<path d="M${x - w / 2 + 8} ${y}V${y - h + 8}H${x + w / 2 - 8}V${y}" fill="none" stroke="#ffd97a" stroke-width="3" stroke-dasharray="2 4" stroke-linecap="butt"/>` +
  sign +
  arches(x, y, 1, 1, w * 0.62, h * 0.72, SAND.light, true) +
  arches(x, y, 1, 1, w * 0.54, h * 0.66, SAND.deep, true) +
  arches(x, y, 1, 1, w * 0.24, h * 0.28, '#2f2a3a', true);
/**
 * Draws a tapering tower, half as wide as w on either side at the foot and 0.4 of it at the top,
 * with a flared gallery that adds 9 above h. Two sets of slanting lines cross to form the tile
 * pattern. They span the full foot width at each level, so the same outline is given to inside to
 * hold them within the narrower shaft; keep both copies of it equal. A height of 116 gives 9 lines
 * in each direction, the last ending 10 below the top.
 */
const minaret = (x: number, y: number, w: number, h: number) =>
  path(
    `M${x - w / 2} ${y}L${x - w * 0.4} ${y - h}H${x + w * 0.4}L${x + w / 2} ${y}z`,
    across(SAND.light, SAND.base, SAND.dark),
  ) +
  inside(
    path(`M${x - w / 2} ${y}L${x - w * 0.4} ${y - h}H${x + w * 0.4}L${x + w / 2} ${y}z`, '#000'),
    line(
      Array.from(
        { length: Math.floor(h / 12) },
        (_, k) => `M${x - w / 2} ${y - k * 12}L${x + w / 2} ${y - k * 12 - 10}`,
      ).join(''),
      '#2f8fc0',
      2.6,
    ) +
      line(
        Array.from(
          { length: Math.floor(h / 12) },
          (_, k) => `M${x + w / 2} ${y - k * 12}L${x - w / 2} ${y - k * 12 - 10}`,
        ).join(''),
        '#3fc4cc',
        1.8,
      ),
  ) +
  path(
    `M${x - w * 0.4} ${y - h}L${x - w * 0.62} ${y - h - 9}H${x + w * 0.62}L${x + w * 0.4} ${y - h}z`,
    SAND.light,
  );
/**
 * One tiger drawn twice, at 155 and 205, the left one mirrored by scale(-1 1) so that they face
 * away from each other. These are scene coordinates meant for a gate centred on 180: portal
 * inserts the sign as it is, so moving the gate does not move them.
 */
const tigers = [-1, 1]
  .map(
    (side) =>
      `<g transform="translate(${180 + side * 25} 84) scale(${side} 1)">${path('M-12 0Q-10-8 2-8L10-12 13-6 8-2 10 5H6L2 1H-5L-8 6H-12z', '#ffb52e') + path('M-2-7V0M3-7V0M-7-6V0', 'none', 'stroke="#7a3f14" stroke-width="1.600"') + circle(-8, -13, 6, '#fff0b0')}</g>`,
  )
  .join('');
/**
 * The side buildings are drawn as slanted shapes, lower towards the middle, to suggest a square
 * seen in perspective. The two inner domes come before the main gate, which covers their inner
 * edges. In the row of visitors the index picks the robe, and the empty fallback only satisfies
 * the types, as there are three positions and three colours.
 */
const registan =
  sky('#3f8fe4', '#a0d6f5', '#ffeecb') +
  cloud(180, 34, 0.5) +
  ribbed(36, 104, 36, 38) +
  ribbed(324, 104, 36, 38) +
  path('M-4 204V112L86 130V200z', lit(SAND.light, SAND.base, SAND.dark)) +
  path('M364 204V112L274 130V200z', lit(SAND.light, SAND.dark)) +
  path('M6 202V104L66 118V200zM354 202V104L294 118V200z', '#2f6fc0') +
  path('M16 202V150Q36 118 56 154V200zM344 202V150Q324 118 304 154V200z', SAND.deep) +
  minaret(84, 202, 17, 116) +
  minaret(276, 202, 17, 116) +
  path('M98 194V130H262V194z', lit(SAND.light, SAND.base, SAND.dark)) +
  arches(122, 158, 2, 20, 13, 20, '#2f6fc0', true) +
  arches(238, 158, 2, 20, 13, 20, '#2f6fc0', true) +
  arches(122, 190, 2, 20, 13, 24, '#2f6fc0', true) +
  arches(238, 190, 2, 20, 13, 24, '#2f6fc0', true) +
  ribbed(126, 130, 32, 40) +
  ribbed(234, 130, 32, 40) +
  portal(180, 196, 84, 126, tigers) +
  ground(194, '#f0dcb8', '#c4a27a') +
  path('M110 196H250L320 240H40z', '#ffeccb') +
  line('M96 214H264M70 228H290M150 196L110 240M210 196L250 240', '#d9b98f', 2) +
  [130, 150, 222]
    .map(
      (x, k) =>
        path(
          `M${x - 7} 230L${x - 5} ${208}Q${x} 203 ${x + 5} 208L${x + 7} 230z`,
          ['#e8414b', '#ffc52e', '#2fae7c'][k] ?? '',
        ) +
        circle(x, 201, 5, '#e6b08a') +
        box(x - 5, 194, 10, 4, 1, '#22303f'),
    )
    .join('');

/**
 * The broad tower is banded inside its own outline. Bands from 104 to 220 and zigzags of 14
 * strokes, 8 wide each, from 106 to 218 are wider than the tower at any height, so its tapering
 * edge trims them. Six levels lie 22 apart and go through three colours twice. The sandy lid is
 * painted after the bands to cover the cut at the top. The camel is one group with its origin at
 * its feet, so changing its translate moves all of it; its shadow has to be moved separately.
 */
const khiva =
  sky('#5a5fb8', '#e09a9a', '#ffc08a', '#ffe6b0') +
  sun(60, 116, 16) +
  minaret(296, 200, 20, 164) +
  path('M283 38Q284 22 296 18T309 38z', TURQUOISE.base) +
  path('M-4 204V136H364V204z', lit(SAND.light, SAND.base, SAND.dark)) +
  bars(180, 133, 31, 12, 7, 7, SAND.base) +
  [20, 250, 340]
    .map(
      (x) =>
        path(
          `M${x - 18} 204Q${x - 20} 150 ${x - 14} 124H${x + 14}Q${x + 20} 150 ${x + 18} 204z`,
          across(SAND.light, SAND.base, SAND.dark),
        ) + bars(x, 121, 3, 11, 6, 7, SAND.base),
    )
    .join('') +
  // The broad blue minaret, which was never finished.
  path(
    'M108 206L118 74H206L216 206z',
    across(TURQUOISE.light, TURQUOISE.base, TURQUOISE.dark, TURQUOISE.deep),
  ) +
  inside(
    path('M108 206L118 74H206L216 206z', '#000'),
    [0, 1, 2, 3, 4, 5]
      .map(
        (k) =>
          box(104, 80 + k * 22, 116, 7, 0, ['#ffffff', '#2f5fb0', '#8fe6a5'][k % 3] ?? '') +
          line(
            `M106 ${96 + k * 22}l8-5 8 5 8-5 8 5 8-5 8 5 8-5 8 5 8-5 8 5 8-5 8 5 8-5 8 5`,
            k % 2 ? '#1f5fa8' : '#fff',
            2.6,
          ),
      )
      .join('') + path('M186 60H230V220H196z', '#0f4a62', 'opacity=".28"'),
  ) +
  path('M118 76Q162 66 206 76Q162 84 118 76z', '#c9a878') +
  ground(202, '#f2d0a0', '#bf8f62') +
  shadow(262, 228, 26, 4) +
  `<g transform="translate(262 228)">${line('M-18 0V-22M-9 0V-20M13 0V-22M21 0V-22', '#8a5a34', 5) + path('M-26-22Q-28-34-18-36Q-14-54-4-38Q4-34 8-40Q16-54 22-34Q30-26 24-18H-12Q-24-16-26-22z', lit('#e9b880', '#b07a48')) + line('M-24-28Q-38-30-36-50', '#d9a468', 7) + path('M-32-54Q-34-60-44-57L-49-51Q-42-49-33-50z', '#d9a468') + path('M-8-36H10L8-22H-6z', '#e8414b')}</g>` +
  tree(334, 222, 40);

/**
 * The minaret stands in the gap between the two walls, from 150 to 210, and is painted after both
 * gates. Its rings are separate strokes whose ends follow the taper by hand, so a new outline
 * needs new ends. The rows of visitors mix a number and a string, which gives both entries a joint
 * type; Number(x) is there to make the sums valid for the types and does not change the value.
 */
const bukhara =
  sky('#2f86de', '#8fc8f2', '#ffedcc') +
  sun(306, 58, 14) +
  ribbed(78, 124, 64, 62) +
  path('M46 136V120H110V136z', TURQUOISE.dark) +
  path('M-4 202V134H150V202z', lit(SAND.light, SAND.base, SAND.dark)) +
  arches(26, 198, 2, 24, 15, 42, '#2f6fc0', true) +
  portal(86, 202, 70, 96) +
  ribbed(262, 122, 42, 44) +
  ribbed(338, 122, 42, 44) +
  path('M210 202V130H364V202z', lit(SAND.light, SAND.base, SAND.dark)) +
  arches(240, 198, 2, 22, 14, 40, '#2f6fc0', true) +
  portal(300, 202, 66, 88) +
  // The minaret of brick, with rings of patterns.
  path('M160 206L167 50H199L206 206z', across('#ffe0a8', '#dba566', '#a87040')) +
  line(
    'M165 72H201M165 92H202M164 112H202M163 132H203M163 152H204M162 172H205M161 190H205',
    '#8f5c34',
    3.4,
    'stroke-dasharray="2 3.500"',
  ) +
  line('M166 82H200M165 102H201M164 122H202M163 142H203M162 162H204M162 181H205', '#ffeec4', 2.4) +
  path('M167 52L160 42V22H206V42L199 52z', lit('#ffe0a8', '#d09a5c')) +
  arches(183, 42, 6, 7.4, 4.5, 17, '#5f3a24') +
  path('M162 22L172 12H194L204 22z', '#dba566') +
  path('M178 12L183 2 188 12z', '#c08a50') +
  line('M163 186H204', '#3fc4cc', 4) +
  ground(200, '#f2dab0', '#c9a274') +
  shadow(183, 210, 34, 5) +
  tree(24, 220, 50) +
  [
    [128, '#e8414b'],
    [232, '#3f7fd0'],
    [252, '#ffc52e'],
  ]
    .map(
      ([x, color]) =>
        path(
          `M${Number(x) - 7} 230L${Number(x) - 5} 208Q${x} 203 ${Number(x) + 5} 208L${Number(x) + 7} 230z`,
          `${color}`,
        ) +
        circle(Number(x), 201, 5, '#e6b08a') +
        box(Number(x) - 5, 194, 10, 4, 1, '#22303f'),
    )
    .join('');

/**
 * Finished strings of shapes, without a surrounding svg element, keyed by the id of the sight.
 */
export const uzbekistan = {
  'registan-samarkand': registan,
  'itchan-kala-khiva': khiva,
  'po-i-kalyan-bukhara': bukhara,
};

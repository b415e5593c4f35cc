/*
 * Builds five scenes as strings of SVG markup in paint order, from sky to foreground. The
 * monuments and figures are functions that draw around the origin with the foot at y = 0 and are
 * then moved and scaled, so one drawing serves near and far copies. Several of them compute their
 * tiers or rows from an index, and the numbers in those formulas are tuned to make neighbouring
 * pieces meet. Distance is shown by a smaller size and a higher foot.
 */
import { fall, lit } from '../ink';
import { cloud, shadow, surface } from '../parts';
import { at, box, circle, line, path } from '../shapes';
import { block } from './building';
import { glints, ground, palm, sky, sun, wood } from './nature';

const LAVA = { light: '#dcd6d2', base: '#a39a9c', dark: '#6e666f', deep: '#443f4c' };

/** A bell of stone lattice, 80 wide and 110 high. */
const stupa = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    path('M-42 0V-10H-36V-18H36V-10H42V0z', surface(LAVA)) +
      path('M-34-18Q-36-62 0-72Q36-62 34-18z', surface(LAVA)) +
      [
        [-22, 4, 17],
        [-35, 4, 16],
        [-48, 3, 15],
      ]
        .map(([y = 0, n = 0, step = 0]) =>
          Array.from({ length: n }, (_, index) => {
            // Centres a row of n diamonds on 0: n = 4 with a step of 17 gives -25.5, -8.5, 8.5 and
            // 25.5. All rows are joined into one string of path data, and the replace below wraps
            // it whole in a single path. Its pattern has no m flag and the dot stops at line
            // breaks, so a line break in this text would leave bare path data in the picture.
            const middle = (index - (n - 1) / 2) * step;
            return `M${middle} ${y - 5}l5 5-5 5-5-5z`;
          }).join(''),
        )
        .join('')
        .replace(/^.*$/, (d) => path(d, '#37313f')) +
      box(-13, -82, 26, 12, 2, LAVA.light) +
      path('M-7-81L-5-104H5L7-81z', surface(LAVA)),
    size,
  );

/**
 * The second terrace, from y 206, is painted between the small bells behind and the large ones in
 * front. At size 1.28 the middle bell reaches from 226 up to about 93.
 */
const borobudur =
  sky('#6f6fc4', '#e69ab0', '#ffc894', '#fff0c4') +
  sun(76, 108, 17) +
  path('M110 160Q190 120 226 60Q236 54 248 60Q290 126 370 160z', lit('#8f8fc9', '#7a78b0', '#8f8ab5')) +
  path('M238 54Q232 34 252 30Q276 32 282 18Q266 20 258 14Q236 18 230 36z', '#fff', 'opacity=".7"') +
  cloud(60, 150, 1.3, 0.6) +
  cloud(210, 154, 1.5, 0.6) +
  cloud(340, 148, 1.2, 0.6) +
  wood(-6, 370, 158, 200, 0.9, '#7fa58a') +
  path('M0 180H360V240H0z', fall('#b3a8a8', '#7a707a')) +
  stupa(46, 184, 0.62) +
  stupa(112, 180, 0.56) +
  stupa(252, 180, 0.56) +
  stupa(318, 184, 0.62) +
  path('M0 206H360V240H0z', fall('#cfc6c2', '#867c84')) +
  shadow(182, 226, 70, 9) +
  stupa(182, 226, 1.28) +
  stupa(62, 236, 1.02) +
  stupa(304, 236, 1.02);

/** A shrine with many roofs of thatch. */
const meru = (x: number, y: number, roofs: number, size: number) =>
  at(
    x,
    y,
    box(-12, -16, 24, 16, 1, '#c98a5c') +
      Array.from({ length: roofs }, (_, index) => {
        // Half the width of a roof. It shrinks from 27 to 13.4 at the fifth roof and drops below
        // zero at the ninth, so eight roofs are the most this slope allows.
        const w = 27 - index * 3.4;
        // The step of 11 equals the height of a roof, so the tiers stack without gaps. The wall
        // reaches 2 units below this line and is drawn before its own roof, but after the roof
        // below, so a thin strip of it shows.
        const foot = -14 - index * 11;
        return (
          box(-w * 0.4, foot - 8, w * 0.8, 10, 0, '#a8643c') +
          path(
            `M${-w} ${foot}L${-w * 0.45} ${foot - 11}H${w * 0.45}L${w} ${foot}z`,
            lit('#6f6478', '#423a4f', '#282335'),
          )
        );
      }).join(''),
    size,
  );

/**
 * The shrines follow the trees and so stand in front of them. Five roofs end 69 units above the
 * foot, which at size 1.25 puts the highest tip near y 32. The surf comes last, to cover the foot
 * of the rock at 196.
 */
const tanahLot =
  sky('#5a3f9c', '#e0607f', '#ff9f5c', '#ffdc8a') +
  sun(84, 138, 22, '#fff0b8') +
  path('M0 148H360V240H0z', fall('#f08a5c', '#4a3f8f')) +
  glints('#ffdf9c', [50, 160, 66], [62, 172, 44], [20, 186, 60], [320, 164, 40]) +
  path(
    'M126 196Q132 140 158 124L198 112H268L302 126Q324 146 326 196z',
    lit('#b57a6f', '#6f4658', '#3f2b44'),
  ) +
  line('M170 134L164 190M214 124L208 190M262 126L270 190', '#2f2038', 7, 'opacity=".4"') +
  wood(150, 312, 122, 138, 0.8, fall('#5f9a58', '#2c5f4a')) +
  meru(218, 118, 5, 1.25) +
  meru(268, 122, 3, 1) +
  meru(176, 124, 2, 0.95) +
  palm(300, 128, 56) +
  path('M146 196Q148 170 162 170T180 196z', '#241a30') +
  line('M104 196Q140 186 170 197T240 195 340 197', '#fff', 7, 'opacity=".9"') +
  line('M60 212Q110 202 160 213T280 210 360 214', '#fff', 6, 'opacity=".6"') +
  line('M0 228Q60 218 130 229T260 226 360 230', '#fff', 6, 'opacity=".45"');

/**
 * Shared by the towers and the loose blocks beside them, so a change of shade keeps both in the
 * same stone.
 */
const DARK = { light: '#dccabb', base: '#a18a84', dark: '#6b5a63', deep: '#41364a' };
/** A steep tower with many small bells on its steps. */
const candi = (x: number, y: number, size: number) => {
  // Half widths of the six tiers, from the bottom up. A tier narrows by 6 on each side, so 46 ends
  // at 40, where the next begins; from the fourth tier on, a ledge of 1 unit remains.
  const steps = [46, 40, 34, 27, 20, 13].map((half, index) => {
    // Tiers start on the base, whose top is at -44, and are 17 high. The last runs from -129 to
    // -146, and the crown begins at -144, just inside it. A seventh tier would mean moving the
    // crown.
    const foot = -44 - index * 17;
    return (
      path(`M${-half} ${foot}L${-half + 6} ${foot - 17}H${half - 6}L${half} ${foot}z`, surface(DARK)) +
      [-half + 3, half - 3]
        .map((side) =>
          path(
            `M${side - 5} ${foot + 1}Q${side - 6} ${foot - 11} ${side} ${foot - 19}Q${side + 6} ${foot - 11} ${side + 5} ${foot + 1}z`,
            DARK.light,
          ),
        )
        .join('')
    );
  });
  // The base comes before the tiers and the doorway after it, so the dark opening lies on its
  // light frame. The final shape is a dark veil at opacity .2 that shades the right side without
  // separate colours for each tier.
  return at(
    x,
    y,
    path('M-58 0V-14H-50V-44H50V-14H58V0z', surface(DARK)) +
      steps.join('') +
      path('M-9-144Q-10-158 0-172Q10-158 9-144z', DARK.light) +
      path('M-14 0V-34Q-12-46 0-52T14-34V0z', DARK.light) +
      path('M-8 0V-30Q-8-36 0-40T8-30V0z', '#2f2638') +
      path('M6-150L36-62 40-44H50V-14H56V0H22z', '#2f2038', 'opacity=".2"'),
    size,
  );
};
/** A dancer of the ballet that is performed in front of the temple. */
const dancer = (x: number, y: number, size: number, turn: number) =>
  `<g transform="translate(${x} ${y}) scale(${size * turn} ${size})">${
    shadow(0, 0, 20, 4) +
    path('M-14 0Q-12-26-8-34H8Q14-20 18 0z', lit('#a8502f', '#7a3426')) +
    line('M-12-8H16M-10-18H13', '#fcc935', 2.6) +
    path('M-9-32L-8-54Q0-58 8-54L9-32z', '#d9303f') +
    line('M-9-38H9M-6-52Q0-44 6-52', '#fcc935', 3) +
    line('M-8-52L-24-44-30-58M8-52L26-56 34-44', '#d99a6c', 5) +
    path('M26-56Q36-30 24-12L20-16Q28-34 22-54z', '#ffc52e') +
    circle(0, -64, 8, '#d99a6c') +
    path('M-9-66L-8-78-3-74 0-88 3-74 8-78 9-66Q0-72-9-66z', '#fcc935') +
    line('M-4-63H-3M3-63H4', '#22181a', 2.4)
  }</g>`;
/**
 * The middle tower is drawn after the side ones because they overlap: its base starts near x 121,
 * while the left one reaches about 129. The second dancer has a turn of -1, which mirrors her so
 * that the two form a pair.
 */
const prambanan =
  sky('#3f9fe4', '#a3dcf5', '#f6f4dc') +
  cloud(44, 60, 0.7) +
  cloud(322, 50, 0.6) +
  wood(-6, 370, 178, 210, 1.4, fall('#6fb04f', '#327a40')) +
  candi(84, 204, 0.78) +
  candi(276, 204, 0.78) +
  candi(180, 208, 1.02) +
  ground(204, '#b0dc5f', '#68ab42') +
  path('M164 208H196L226 240H134z', '#ead9bc') +
  block(40, 216, 30, 12, DARK) +
  block(322, 222, 36, 14, DARK) +
  block(290, 218, 18, 10, DARK) +
  dancer(150, 236, 1, 1) +
  dancer(214, 236, 1, -1);

/**
 * The head points left. A turn of -1 makes only the horizontal scale negative, so the animal faces
 * right while its feet stay at y. The darker far legs are painted before the body and the near
 * ones after it.
 */
const dragon = (x: number, y: number, size: number, turn = 1) =>
  `<g transform="translate(${x} ${y}) scale(${size * turn} ${size})">${
    line('M-30-8L-42 0M26-8L38 0', '#5a5348', 9) +
    path('M40-22Q76-26 96-2Q104 10 120 4Q104 20 84 8Q66-4 40-4z', lit('#8f8672', '#5f5848')) +
    path('M-44-18Q-40-38 0-36T50-20Q40-2 0-2T-44-18z', lit('#b5ab90', '#857b64', '#56503f')) +
    path(
      'M-36-20Q-44-42-66-44Q-90-46-98-34Q-100-26-88-24L-64-22Q-50-10-36-6z',
      lit('#b5ab90', '#857b64', '#56503f'),
    ) +
    line('M-14-4L-24 4M10-4L20 4', '#6f6754', 10) +
    line('M-94-28Q-80-24-66-28', '#3f3a30', 2) +
    circle(-80, -38, 2.4, '#22181a') +
    line('M-98-28L-116-24M-116-24L-126-30M-116-24L-125-18', '#f06a8a', 2.4) +
    line(
      'M-24-30q4-5 8 0M-8-32q4-5 8 0M8-31q4-5 8 0M24-28q4-5 8 0M-16-22q4-5 8 0M0-23q4-5 8 0M16-21q4-5 8 0',
      '#56503f',
      2.4,
    )
  }</g>`;
/**
 * The white surf line repeats the upper edge of the beach, so both paths must be changed together.
 * The small dragon, at half size and turned round, stands higher up to look further away.
 */
const komodo =
  sky('#4fa9ec', '#b5e2f6', '#fff2da') +
  sun(58, 56, 14) +
  path(
    'M-4 140L30 96 70 76 110 100 140 84 180 120 220 96 262 70 300 96 364 70V150H-4z',
    lit('#d5cf86', '#a5a35f', '#7a8050'),
  ) +
  path('M0 138H360V200H0z', fall('#2fc4d8', '#5fe6dc')) +
  glints('#fff', [30, 150, 50], [160, 148, 60], [290, 156, 40]) +
  path('M214 146H252Q248 156 240 156H226Q218 154 214 146z', '#fff') +
  path('M232 144V116L250 144z', '#fff') +
  // The beach is pink from crushed coral.
  path('M-4 170Q90 152 190 166T364 156V240H-4z', fall('#ffd0d4', '#f5a5ae', '#dc8a92')) +
  line('M-4 170Q90 152 190 166T364 156', '#fff', 6) +
  shadow(196, 222, 100, 8) +
  dragon(192, 220, 1.16) +
  dragon(298, 186, 0.5, -1) +
  palm(20, 214, 90);

/**
 * Draws a cone w wide at the foot and 0.44 w at the rim. The control point of the rim lies 10
 * lower, which makes it sag by 5 in the middle: for y = 176 and h = 74 the rim is at 102 and its
 * lowest point at 107.
 */
const crater = (x: number, y: number, w: number, h: number, colors: [string, string, string]) =>
  path(
    `M${x - w / 2} ${y}Q${x - w * 0.3} ${y - h * 0.6} ${x - w * 0.22} ${y - h}Q${x} ${y - h + 10} ${x + w * 0.22} ${y - h}Q${x + w * 0.3} ${y - h * 0.6} ${x + w / 2} ${y}z`,
    lit(...colors),
  );
/**
 * Smoke is painted before the crater it rises from, so the rim hides its lower end, and the sand
 * comes later to bury the feet of both cones. The riders' rows mix numbers and text, so Number and
 * the template string only settle the types and leave the values as they are.
 */
const bromo =
  sky('#4f4fa0', '#c97fa8', '#ffad7f', '#ffe3ac') +
  sun(60, 112, 15) +
  path('M204 40Q188 22 206 16T214 -4Q240 4 232 22T218 40z', '#fff', 'opacity=".7"') +
  path('M110 160Q170 110 196 44Q212 36 228 46Q256 116 330 160z', lit('#8f86b5', '#655f90', '#474470')) +
  path('M-4 150Q60 126 130 140T290 138 364 148V170H-4z', '#7a6f9a') +
  path('M40 96Q34 74 56 70T80 40Q110 56 98 78T76 104z', '#fff', 'opacity=".8"') +
  crater(70, 176, 150, 74, ['#b5a08f', '#857268', '#5a4c4c']) +
  crater(196, 180, 150, 82, ['#9fae7a', '#6f7f5a', '#4a5844']) +
  line(
    'M150 176Q160 140 168 104M172 178Q178 140 182 104M198 180V104M222 178Q216 140 210 104M244 176Q234 140 224 104',
    '#465240',
    4,
    'opacity=".6"',
  ) +
  path('M-4 172Q90 160 190 170T364 164V240H-4z', fall('#c9b5a8', '#8a7876')) +
  path('M60 196Q180 180 320 194Q220 200 60 196z', '#fff', 'opacity=".4"') +
  shadow(196, 226, 60, 6) +
  // Riders wrapped in cloth cross the sand below the volcano.
  [
    [150, 226, 1, '#e8414b'],
    [226, 228, 1.06, '#ffc52e'],
    [290, 210, 0.6, '#2fae8a'],
    [96, 208, 0.56, '#8b5cf6'],
  ]
    .map(([x, y, size, color]) =>
      at(
        Number(x),
        Number(y),
        line('M-17 0V-20M-9 0V-18M11 0V-20M18 0V-20', '#5a3a2c', 4.5) +
          path('M-24-22Q-24-36-10-36H14Q26-34 24-20Q10-14-8-15T-24-22z', lit('#a8704a', '#744730')) +
          path('M-18-34L-28-56-42-46-40-38-30-38-24-24z', '#8f5c3c') +
          line('M-27-54Q-16-50-12-36', '#3a2620', 4.5) +
          path('M-10-32Q-14-54 2-58T16-32Q2-26-10-32z', `${color}`) +
          circle(2, -62, 6, '#b57a52') +
          path('M-6-63Q2-76 10-63z', '#2b3346'),
        Number(size),
      ),
    )
    .join('');

/**
 * Borobudur and prambanan are shorthand, so their variable names double as place keys. The other
 * three have keys that differ from their variables.
 */
export const indonesia = {
  borobudur,
  'tanah-lot': tanahLot,
  prambanan,
  'park-komodo': komodo,
  'mount-bromo': bromo,
};

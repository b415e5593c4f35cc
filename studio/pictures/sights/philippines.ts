/*
 * Builds four Philippine scenes as SVG strings and exports them under their keys. Hills, rice
 * terraces and sailing boats are functions called with changing positions and sizes, and this
 * gives the pictures their depth: things further down are larger and are painted later. The
 * tarsier, the farmer and the jeepney are drawn around a local origin and placed by `at`. Since
 * strings are joined in painting order, moving a line within a scene can hide something or bring
 * it forward.
 */
import { fall, inside, lit } from '../ink';
import { cloud, HUES, shadow } from '../parts';
import { at, box, circle, line, path } from '../shapes';
import { arches, bars } from './building';
import { glints, ground, palm, sky, sun, wood } from './nature';

/**
 * A rounded hill standing on y, with x as its centre. The T mirrors the first control point about
 * the top, which makes the right side nearly the same as the left without a second set of numbers.
 * For (10, 116, 56, 26) the foot spans -18 to 38 and the top is at y 90.
 */
const cone = (x: number, y: number, w: number, h: number) =>
  path(
    `M${x - w / 2} ${y}Q${x - w * 0.24} ${y - h * 0.98} ${x} ${y - h}T${x + w / 2} ${y}z`,
    lit('#d9a86a', '#a8703f', '#6f4630'),
  );
/**
 * Three rows of hills stand on 116, 148 and 190 with widths of 56, 80 and 112. Meadow and trees
 * are painted between the rows and hide the feet of the row behind, so this alternation must stay.
 * The remainders vary the heights: the back row repeats 26, 31 and 36, the front row switches
 * between 62 and 72.
 */
const chocolateHills =
  sky('#4fa0ea', '#b0ddf6', '#fff3d2') +
  cloud(60, 46, 0.7) +
  cloud(300, 40, 0.6) +
  [10, 58, 104, 152, 200, 246, 292, 342].map((x, k) => cone(x, 116, 56, 26 + (k % 3) * 5)).join('') +
  path('M0 112Q180 104 360 112V240H0z', fall('#8fcb55', '#5fa545')) +
  [30, 96, 164, 236, 306].map((x, k) => cone(x, 148, 80, 42 + (k % 2) * 8)).join('') +
  wood(-6, 370, 142, 160, 0.6, '#5fa548') +
  [-4, 78, 176, 270, 356].map((x, k) => cone(x, 190, 112, 62 + (k % 2) * 10)).join('') +
  wood(-6, 370, 182, 204, 0.9, '#4f9a42') +
  path('M0 200Q180 190 360 200V240H0z', fall('#8fcf55', '#4f9a42')) +
  palm(40, 232, 66) +
  palm(322, 234, 70, -1) +
  // A tarsier, a small primate with large eyes.
  at(
    182,
    238,
    line('M-60 4Q0-10 66 2', '#7a5234', 9) +
      path('M-22 0Q-24-28-10-36H12Q26-28 22 0Q0 8-22 0z', lit('#c9a078', '#94694a', '#6b4a38')) +
      circle(-22, -52, 10, '#b58a68') +
      circle(24, -52, 10, '#b58a68') +
      path('M-24-44Q-24-66 1-66T26-44Q22-26 1-26T-24-44z', lit('#c9a078', '#9a7050')) +
      circle(-10, -47, 11, '#fff0b8') +
      circle(13, -47, 11, '#fff0b8') +
      circle(-10, -47, 5, '#22181a') +
      circle(13, -47, 5, '#22181a') +
      circle(-12, -50, 1.8, '#fff') +
      circle(11, -50, 1.8, '#fff') +
      path('M-2-38H5L1.500-33z', '#5a3a2c') +
      line('M-4-30Q1-27 7-30M-16-2V6M-10-2V7M12-2V7M18-2V6', '#5a3a2c', 3),
    0.9,
  );

/**
 * One terrace: a bright field and, from 8 units lower, the darker bank below it. The parity of k
 * switches between two greens, so neighbouring fields stay apart. It also flattens the bend on the
 * left, whose control point lies 20 below y for k 0 but 12 below for k 8.
 */
const terrace = (y: number, k: number) =>
  path(
    `M-4 ${y}Q70 ${y + 20 - k} 150 ${y + 4}T300 ${y + 8}L364 ${y - 8}V${y + 20}Q300 ${y + 26} 220 ${y + 18}T70 ${y + 32}T-4 ${y + 14}z`,
    k % 2 ? '#8fd257' : '#a9e06a',
  ) +
  path(
    `M-4 ${y + 8}Q70 ${y + 28 - k} 150 ${y + 12}T300 ${y + 16}L364 ${y}V${y + 8}Q300 ${y + 24} 220 ${y + 18}T70 ${y + 34}T-4 ${y + 16}z`,
    '#5f8f45',
  );
/**
 * Nine terraces start 16 units apart, from y 72 to 200. A terrace is deeper than that step, so the
 * next one covers its lower part, and they must be drawn downwards. The plain shape beneath has
 * the same green as the banks, so whatever the terraces leave open looks like one more bank. Huts
 * get sizes from 0.6 to 0.9, and the farmer comes last, in front of the fields.
 */
const batad =
  sky('#7fb5dc', '#d5e9ee') +
  path('M-4 70Q60 10 130 46T260 20 364 56V120H-4z', fall('#7faa80', '#5f9568')) +
  path('M-4 56Q90 46 180 58T364 46V62Q260 72 170 68T-4 74z', '#fff', 'opacity=".7"') +
  path('M-4 84H364V240H-4z', '#5f8f45') +
  [0, 1, 2, 3, 4, 5, 6, 7, 8].map((k) => terrace(72 + k * 16, k)).join('') +
  path(
    'M30 158Q90 176 150 164M200 190Q260 200 320 186M40 208Q110 224 160 212',
    'none',
    'stroke="#bfeaf2" stroke-width="5" stroke-linecap="round" opacity=".85"',
  ) +
  [
    [76, 150, 0.6],
    [112, 158, 0.7],
    [254, 176, 0.9],
    [302, 168, 0.8],
  ]
    .map(([x = 0, y = 0, size = 1]) =>
      at(
        x,
        y,
        line('M-14 0V-14M14 0V-14', '#6b4a30', 4) +
          box(-17, -22, 34, 10, 0, '#a87a4c') +
          path('M-28-18L0-52 28-18z', lit('#d9b878', '#94703f')),
        size,
      ),
    )
    .join('') +
  at(
    180,
    232,
    shadow(0, 2, 20, 4) +
      line('M-5 0V-20M6 0V-20', '#a86a44', 6) +
      path('M-12-16L-10-38H10L12-16z', '#e8313f') +
      line('M-11-22H11M-11-29H11', '#ffd23a', 3) +
      path('M-10-36Q-11-56 0-58T10-36z', '#fff6e6') +
      circle(0, -66, 8, '#b57a52') +
      path('M-22-68Q0-92 22-68Q0-62-22-68z', lit('#f4dc9f', '#c99f5c')) +
      line('M10-50L26-38', '#b57a52', 5) +
      line('M26-40Q22-56 24-64M26-40Q30-56 34-62M26-40Q26-54 29-66', '#8fcb4a', 3),
  );

/**
 * Used for the volcano's fill and again as the shape given to `inside`, so the gullies and the
 * green foot follow the same slope. The summit is at 180,42 and the middle gully starts 2 units
 * below it.
 */
const MAYON = 'M-10 178Q110 150 158 70Q172 44 180 42T202 70Q250 150 370 178z';
/**
 * Smoke comes before the volcano so that its lower end disappears behind the summit. The belfry
 * and the jeepney follow the trees and the ground because they stand in front. The jeepney's
 * wheels are centred at -4 with a radius of 9, so they reach 5 units below its origin at 228,
 * while the body ends 8 above it.
 */
const mayon =
  sky('#3f8fe4', '#a5d6f4', '#ffe9cc') +
  cloud(52, 70, 0.6) +
  path('M176 44Q160 30 176 24T184 2Q210 8 204 26T190 44z', '#fff', 'opacity=".85"') +
  path(MAYON, lit('#b5a8b5', '#7f7890', '#54506e')) +
  inside(
    path(MAYON, '#000'),
    line(
      'M180 44Q172 100 130 160M182 44Q190 100 214 170M178 60Q174 120 168 176',
      '#4a4562',
      5,
      'opacity=".35"',
    ) + path('M-10 150Q90 142 140 156T260 146 370 152V190H-10z', '#6fae58'),
  ) +
  wood(-6, 370, 168, 200, 0.9, fall('#6fb852', '#3f8844')) +
  ground(188, '#a9dc5c', '#68a840') +
  // The belfry of a church that was buried by the volcano.
  path('M38 208V118L46 110 54 114 62 104 78 108 86 116V208z', lit('#b5a8a0', '#857a78', '#55505a')) +
  arches(62, 148, 1, 1, 16, 26, '#3a3540') +
  arches(62, 196, 1, 1, 18, 30, '#3a3540') +
  line('M38 158H86', '#55505a', 3) +
  path(
    'M38 130Q30 150 40 170M84 124Q92 140 86 160',
    'none',
    'stroke="#5fa548" stroke-width="6" stroke-linecap="round"',
  ) +
  // A jeepney, the long and colourful bus of the country.
  at(
    232,
    228,
    shadow(0, 0, 78, 6) +
      path('M-44-8V-42Q-44-50-36-50H70V-8z', lit('#ff6a55', '#d9303f', '#a01f38')) +
      path('M-74-8V-24Q-72-32-60-32H-42V-8z', lit('#f4f7fb', '#c4cedb', '#8f9db2')) +
      path('M-42-32L-34-46H-18V-26H-42z', '#cfeefa') +
      [-10, 10, 30, 50].map((x) => box(x - 7, -44, 15, 16, 1, '#cfeefa')).join('') +
      line('M-40-18H68', '#ffd23a', 5) +
      line('M-40-12H68', '#2f8fe0', 4) +
      line('M-30-53H64', '#2fae7c', 6) +
      circle(-76, -18, 4, '#fff6c8') +
      path('M-66-32L-62-40-56-32z', '#e0a52e') +
      [-54, 44].map((x) => circle(x, -4, 9, '#22262f') + circle(x, -4, 4, '#dfe6ee')).join('') +
      bars(20, -56, 4, 22, 14, 10, '#c98a4a'),
  );

/**
 * The hull lies around the origin, the outrigger at 8 below and the mast top at 62 above, so y is
 * roughly the waterline. The two sails stand on either side of the mast in the same colour, and
 * `size` scales the whole boat.
 */
const paraw = (x: number, y: number, size: number, color: string) =>
  at(
    x,
    y,
    path('M-28-2H28Q22 6 14 6H-16Q-24 6-28-2z', '#fff') +
      line('M-38 8H38M-20 2L-30 9M20 2L30 9', '#c9a070', 2.6) +
      line('M2-2V-62', '#8a5a34', 2.4) +
      path('M4-60V-8H34z', color) +
      path('M-1-54V-8H-22z', color),
    size,
  );
/**
 * The boats look further away the higher they sit: 0.7 at y 142, 0.9 at 150 and 1.16 at 164. The
 * sea is filled down to 210 and the sand laid over its lower part, so the shoreline is the sand's
 * upper edge. The pale foam line nearly repeats that edge and has to be changed along with it. The
 * shrine and palms come after the beach and stand on it.
 */
const boracay =
  sky('#3fa9f0', '#a5e2f9', '#fff6dc') +
  sun(308, 52, 14) +
  cloud(60, 48, 0.6) +
  path('M0 124H360V210H0z', fall('#1f9fd0', '#5fe0dc')) +
  path('M250 126Q280 104 320 108T364 100V126z', '#5fa568') +
  paraw(80, 150, 0.9, '#2f5fd0') +
  paraw(178, 142, 0.7, '#2f5fd0') +
  paraw(268, 164, 1.16, '#2f5fd0') +
  path('M-4 190Q90 168 190 182T364 172V240H-4z', fall('#ffffff', '#f4e6cf')) +
  line('M-4 190Q90 170 190 183T364 174', '#dffaf8', 7) +
  // A shrine of black rock stands off the beach.
  path(
    'M118 186Q120 158 138 152L150 138 162 150Q182 160 182 186Q150 194 118 186z',
    lit('#6f6a78', '#45414f', '#2a2733'),
  ) +
  path('M142 152V132Q150 124 158 132V152z', '#fff') +
  path('M146 150V138Q150 133 154 138V150z', '#6fa5d9') +
  path(
    'M124 166Q130 158 138 164M160 160Q170 160 176 170',
    'none',
    'stroke="#5fa548" stroke-width="6" stroke-linecap="round"',
  ) +
  palm(40, 226, 126) +
  palm(326, 230, 130, -1) +
  at(
    232,
    226,
    path('M-22 4L-14-10H26L34 4z', HUES.coral.base) +
      line('M2 4V-44', '#8a5a34', 3) +
      path('M-28-38Q2-66 32-38z', '#ffc52e') +
      path('M-10-40Q2-62 14-40z', '#fff'),
  ) +
  glints('#fff', [20, 140, 40], [214, 134, 30], [320, 146, 30]);

/**
 * Here `mayon` is both the constant and the key, so a new name for one changes the other. The
 * values are finished strings, and reading one draws nothing anew.
 */
export const philippines = {
  'chocolate-hills': chocolateHills,
  'batad-rice-terraces': batad,
  mayon,
  'white-beach-boracay': boracay,
};

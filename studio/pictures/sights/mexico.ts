/*
 * Builds four landscape pictures as strings of SVG markup and exports them in a record keyed by
 * sight. A scene is one long concatenation, and since SVG paints in document order, the sequence
 * of terms is the depth order: sky first, then distance, building and foreground. Coordinates
 * assume a canvas about 360 wide and 240 high, with y growing downwards. The scenes are evaluated
 * once while the module loads, so the constants and arrow functions they use have to be declared
 * above them.
 */
import { fall, inside, lit } from '../ink';
import { cloud, shadow, surface } from '../parts';
import { at, box, circle, line, path } from '../shapes';
import { arches, bars, block, columns, dome, STONE } from './building';
import { glints, ground, palm, sky, sun, tree, wood } from './nature';

/**
 * Stacks n trapezoid tiers upwards from the foot line y, centred on x, with the lowest first. A
 * tier's sides lean in by 5 units over its height h, and a pale strip is laid across its upper
 * edge. With n at 0 the array is empty and the result is an empty string.
 */
const steps = (x: number, y: number, w: number, top: number, n: number, h: number) =>
  Array.from({ length: n }, (_, index) => {
    // Width falls linearly from w but stops one step short of top. For w 270, top 84 and n 9 the
    // step is about 20.7, so the last tier is still about 104.7 wide at its foot.
    const wide = w - ((w - top) * index) / n;
    return (
      path(
        `M${x - wide / 2} ${y - index * h}L${x - wide / 2 + 5} ${y - (index + 1) * h}H${x + wide / 2 - 5}L${x + wide / 2} ${y - index * h}z`,
        surface(STONE.lime),
      ) + box(x - wide / 2 + 4, y - (index + 1) * h - 1, wide - 8, 3, 1, '#fffaf0')
    );
  }).join('');

/**
 * The nine tiers of 14.6 rise 131.4 units from 212 to about 80.6, which is why the stairway ends
 * at 80 and the temple stands at 82; a change to the tier count or height has to move those too.
 * The fifteen treads are joined into one path string, and the replace then matches that whole
 * string, so line is called once instead of fifteen times. This relies on the string having no
 * line break.
 */
const chichenItza =
  sky('#3f9fe8', '#a5dbf7', '#f3f6e4') +
  cloud(56, 56, 0.7) +
  cloud(314, 72, 0.7) +
  wood(-6, 370, 184, 210, 1.4, fall('#5fa64a', '#2f7339')) +
  ground(202, '#b4e060', '#6fb23f', 3) +
  shadow(180, 212, 160, 12) +
  steps(180, 212, 270, 84, 9, 14.6) +
  path('M214 80L306 212H226z', '#6b4a2f', 'opacity=".16"') +
  path('M154 212L164 80H196L206 212z', STONE.lime.light) +
  path('M160 212L168 80H192L200 212z', STONE.sand.dark) +
  Array.from({ length: 15 }, (_, index) => `M${161 + index * 0.5} ${208 - index * 8.8}H${199 - index * 0.5}`)
    .join('')
    .replace(/^.*$/, (d) => line(d, '#ffe7bd', 3.4)) +
  path('M146 212Q140 204 148 200H160V212zM214 212Q220 204 212 200H200V212z', STONE.lime.dark) +
  block(180, 82, 72, 34, STONE.lime) +
  box(140, 45, 80, 6, 1, '#fffaf0') +
  box(142, 54, 76, 5, 1, STONE.sand.dark) +
  bars(180, 82, 3, 17, 10, 20, '#5b4338');

/**
 * Both tiers and the stair strip are measured from the foot centre (x, y), so size scales the
 * mound without moving its foot. The two tiers are subpaths of one path and therefore share a
 * single fill.
 */
const mound = (x: number, y: number, size: number) =>
  path(
    `M${x - 46 * size} ${y}L${x - 34 * size} ${y - 16 * size}H${x + 34 * size}L${x + 46 * size} ${y}zM${x - 30 * size} ${y - 16 * size}L${x - 22 * size} ${y - 30 * size}H${x + 22 * size}L${x + 30 * size} ${y - 16 * size}z`,
    lit('#e6c7a6', '#b98f72', '#7f5f55'),
  ) +
  path(
    `M${x - 9 * size} ${y}L${x - 6 * size} ${y - 30 * size}H${x + 6 * size}L${x + 9 * size} ${y}z`,
    '#f3dcc0',
  );

/**
 * Rows run from the ground up as half-width at the foot, half-width at the roof, foot y and roof
 * y. A row's roof y has to equal the foot y of the next row, as with 146 in the first two, or a
 * gap opens between tiers.
 */
const SUN_PYRAMID = [
  [148, 110, 190, 168],
  [120, 92, 168, 146],
  [92, 72, 146, 124],
  [64, 50, 124, 102],
  [36, 24, 102, 84],
] as const;
/**
 * The ground comes after the pyramid and its shadow so that it covers their lower edges at 190.
 * The avenue widens from 44 units at y 188 to 220 at y 240 to give depth. The mounds are placed in
 * pairs about x 180 (104 with 256, 48 with 312), the small distant pair before the large near one.
 */
const teotihuacan =
  sky('#f08a6f', '#ffc08f', '#fff0c4') +
  sun(296, 70, 17) +
  path('M0 150Q60 96 120 132T260 110 360 140V200H0z', fall('#a98aa8', '#b99a8f')) +
  SUN_PYRAMID.map(
    ([foot, top, y, roof]) =>
      path(
        `M${180 - foot} ${y}L${180 - top} ${roof}H${180 + top}L${180 + foot} ${y}z`,
        lit('#ffd9b0', '#c9906c', '#8a5a4c'),
      ) + box(180 - top - 2, roof - 2, 2 * top + 4, 4, 1, '#ffe9cc'),
  ).join('') +
  path('M170 190L175 84H185L190 190z', '#ffeacb') +
  path('M190 84L204 84 328 190H236z', '#4a2438', 'opacity=".2"') +
  ground(188, '#c9c07a', '#8f9a55') +
  path('M158 190H202L290 240H70z', fall('#f6dcb4', '#d9b088')) +
  mound(104, 204, 0.62) +
  mound(256, 204, 0.62) +
  mound(48, 230, 1.05) +
  mound(312, 230, 1.05);

/**
 * The group tag shifts everything up to its closing tag 52 units left, so the tower given at 268
 * appears at 216. The cliff runs to 440 for that reason: after the shift it still ends at 388,
 * past the right edge. Both tags must stay, in this order, or the markup breaks. The second palm,
 * the parasol and the iguana come after the group and use plain canvas coordinates.
 */
const tulum =
  sky('#3fa6ee', '#a3e0f8', '#f3fbf6') +
  cloud(60, 46, 0.7) +
  cloud(160, 78, 0.5, 0.9) +
  path('M0 116H360V240H0z', fall('#1f8fd0', '#4fd6d6')) +
  glints('#fff', [20, 134, 50], [96, 148, 40], [30, 168, 60], [130, 174, 36]) +
  path('M0 214Q60 196 120 210T200 240H0z', fall('#fff3d0', '#f0d59a')) +
  line('M0 208Q60 188 122 203T214 236', '#fff', 6, 'opacity=".85"') +
  '<g transform="translate(-52 0)">' +
  path('M150 240Q146 196 168 176Q164 150 184 130L440 122V240z', lit('#e9e2d4', '#b8aa9a', '#837870')) +
  path(
    'M196 240L204 190 194 160M250 240L244 200 256 164M306 236L300 190',
    'none',
    'stroke="#7a6c68" stroke-width="7" stroke-linecap="round" opacity=".35"',
  ) +
  path('M178 134Q260 112 440 118V140Q300 130 182 144z', fall('#9ad255', '#5a9f44')) +
  block(268, 124, 104, 24, STONE.granite) +
  block(268, 102, 74, 44, STONE.granite) +
  box(227, 54, 82, 7, 1, STONE.granite.light) +
  box(229, 68, 78, 5, 1, STONE.granite.light) +
  bars(268, 100, 3, 18, 11, 24, '#3f4858') +
  path('M258 124L262 102H276L280 124z', '#e9edf1') +
  block(338, 124, 34, 34, STONE.granite) +
  box(318, 88, 42, 5, 1, STONE.granite.light) +
  bars(338, 122, 1, 1, 10, 18, '#3f4858') +
  palm(206, 138, 76, -1) +
  '</g>' +
  palm(24, 226, 84) +
  path('M86 226A22 16 0 0 1 130 222z', '#ff5f5a') +
  line('M108 214L112 236', '#fff', 3) +
  // An iguana on the cliff.
  at(
    226,
    196,
    path('M40-8Q74-12 96 6Q112 18 130 10Q112 28 88 16Q66 6 40 4z', lit('#9fc45a', '#5f8a3f')) +
      line('M-14-2L-24 10M26-2L36 10', '#5f8a3f', 7) +
      path('M-34-10Q-30-28 0-28T46-10Q34 4 0 4T-34-10z', lit('#c9e07a', '#7fae4a', '#4f7a3a')) +
      path('M-28-14Q-40-34-58-34Q-76-32-76-22Q-66-14-50-14L-34-4z', lit('#c9e07a', '#7fae4a', '#4f7a3a')) +
      path('M-54-16Q-50 2-40-4L-36-12z', '#e0a84a') +
      path('M-46-32L-42-42-36-30-30-40-24-28-16-38-10-28-2-37 4-27 12-35 18-25 26-31 32-20z', '#5f8a3f') +
      circle(-60, -27, 2.4, '#22261c') +
      line('M-74-21Q-64-19-56-20', '#3f5a2c', 1.8) +
      line('M-4-24V0M10-24V0M24-21V-2', '#4f7a3a', 3, 'opacity=".5"'),
    0.94,
  );

const DOME = { light: '#ffe08a', base: '#ff9a3c', dark: '#d9602c', deep: '#8f3524' };
/**
 * The outline of the central dome is written twice, once as the visible fill and once as the shape
 * given to inside for the ribs, so a change to one must be made to the other. The ribs need that
 * limit because the cross rib starts at x 130, outside the dome's left edge at 136. The front
 * block, pediment and columns come after the domes because they stand nearer.
 */
const bellasArtes =
  sky('#6f8fe0', '#c9c4f2', '#ffe3d9') +
  cloud(48, 62, 0.6, 0.8) +
  cloud(322, 50, 0.6, 0.8) +
  block(320, 200, 46, 116, { light: '#a9b9e0', base: '#8799c9', dark: '#6b7db0', deep: '#4f5f90' }) +
  bars(320, 110, 3, 13, 7, 10, '#c4d0ee') +
  bars(320, 132, 3, 13, 7, 10, '#c4d0ee') +
  block(180, 204, 268, 70, STONE.marble) +
  box(42, 130, 276, 7, 1, '#fff') +
  arches(180, 196, 13, 20, 11, 42, '#8f86b4') +
  block(180, 134, 128, 30, STONE.marble) +
  dome(122, 116, 46, 24, DOME) +
  dome(238, 116, 46, 24, DOME) +
  block(180, 108, 92, 20, STONE.marble) +
  bars(180, 105, 9, 10, 5, 11, '#8f86b4') +
  path('M136 90Q138 42 180 40T224 90z', lit(DOME.light, DOME.base, DOME.dark, DOME.deep)) +
  inside(
    path('M136 90Q138 42 180 40T224 90z', '#000'),
    line('M152 92Q154 58 178 40M208 92Q206 58 182 40M130 72Q180 60 230 72', '#fff3d6', 4),
  ) +
  block(180, 42, 16, 12, STONE.marble) +
  circle(180, 25, 6, '#fcc935') +
  block(180, 206, 104, 92, STONE.marble) +
  path('M126 114Q180 84 234 114z', surface(STONE.marble)) +
  arches(180, 150, 1, 1, 64, 30, '#8f86b4') +
  columns(180, 200, 4, 24, 9, 46, STONE.marble) +
  arches(180, 204, 3, 24, 13, 40, '#6b5f94') +
  ground(204, '#e9dde6', '#b3a3c0') +
  path('M0 216H110L90 240H0zM250 216H360V240H270z', fall('#9fd05c', '#5c9c42')) +
  tree(32, 228, 62, { light: '#d9a6ff', base: '#a86fe0', dark: '#7f48bd', deep: '#552c8a' }) +
  tree(328, 228, 62, { light: '#d9a6ff', base: '#a86fe0', dark: '#7f48bd', deep: '#552c8a' });

/**
 * The keys are what a lookup has to match. Two entries use shorthand, so renaming the constant
 * teotihuacan or tulum would also change its key.
 */
export const mexico = {
  'chichen-itza': chichenItza,
  teotihuacan,
  tulum,
  'palace-of-fine-arts-mexico-city': bellasArtes,
};

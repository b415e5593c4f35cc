/*
 * Builds five scenes as strings of SVG markup, from the sky in front of the string to the nearest
 * things at its end, since later shapes cover earlier ones. Parts that recur, such as kiosk,
 * rickshaw and the bay window, are functions or stamps that take a position, while four-shade
 * palettes carry the material from part to part. Most buildings are laid out in pairs around a
 * vertical axis, so moving one half means moving its partner too.
 */
import { fall, glow, lit, stamp } from '../ink';
import { cloud, shadow, surface } from '../parts';
import { at, box, circle, line, path } from '../shapes';
import { arches, bars, block, columns, dome, onion, STONE } from './building';
import { cypress, glints, ground, mirrored, sky, wood } from './nature';

/**
 * The parameter type of kiosk is taken from this object, so a palette passed to it needs the same
 * four shades, as STONE.gold and STONE.red have. Dropping or renaming a shade here changes that
 * requirement.
 */
const MARBLE = { light: '#ffffff', base: '#f6f0f4', dark: '#d3c3d9', deep: '#a793bd' };
const HOLLOW = '#a592c0';

/** A small dome on columns. */
const kiosk = (x: number, y: number, w: number, hue: typeof MARBLE) =>
  columns(x, y, 3, w * 0.36, w * 0.12, w * 0.5, hue) +
  box(x - w * 0.56, y - w * 0.56, w * 1.12, w * 0.12, 1, hue.light) +
  dome(x, y - w * 0.54, w * 0.9, w * 0.5, hue);

/**
 * The axis is x = 180, and the cypresses are mirrored by 360 - x: the one at 138 has its twin at
 * 222. They run from far to near, growing from 22 to 62 as y goes from 196 to 246, so the nearer
 * ones cover those behind.
 */
const tajMahal =
  sky('#8f9be8', '#f6b8cf', '#ffe3c4') +
  cloud(56, 54, 0.6, 0.5) +
  cloud(312, 84, 0.6, 0.5) +
  wood(-6, 370, 166, 190, 0.8, '#86a87c') +
  [46, 314, 86, 274]
    .map((x, index) => {
      // The list names the outer pair first, so index < 2 gives 46 and 314 the higher top. Their
      // shafts are 114 tall and the inner ones 92, all with the foot at 176, which the terrace
      // drawn later from 172 covers.
      const top = index < 2 ? 62 : 84;
      return (
        path(`M${x - 5} 176L${x - 4} ${top}H${x + 4}L${x + 5} 176z`, surface(MARBLE)) +
        bars(x, top + 40, 1, 1, 14, 4, '#fff') +
        dome(x, top, 14, 11, MARBLE)
      );
    })
    .join('') +
  path('M110 172V110L120 102H240L250 110V172z', surface(MARBLE)) +
  kiosk(136, 104, 26, MARBLE) +
  kiosk(224, 104, 26, MARBLE) +
  box(156, 78, 48, 22, 1, surface(MARBLE)) +
  onion(180, 82, 62, 56, MARBLE) +
  line('M180 26V15', '#fcc935', 3) +
  box(154, 90, 52, 82, 1, lit('#fff', '#f3eaf2', '#ddd0e2')) +
  arches(180, 172, 1, 1, 34, 66, HOLLOW, true) +
  arches(180, 172, 1, 1, 14, 30, '#7b68a0', true) +
  [122, 142, 218, 238]
    .map((x) => arches(x, 134, 1, 1, 13, 22, HOLLOW, true) + arches(x, 170, 1, 1, 13, 26, HOLLOW, true))
    .join('') +
  box(34, 172, 292, 11, 1, surface(MARBLE)) +
  ground(183, '#a9d46a', '#5da24a') +
  path('M156 183H204L244 240H116z', fall('#f3c6d6', '#8fb2dc')) +
  `<g opacity=".5">${path('M166 183H194V196Q202 214 180 226Q158 214 166 196z', '#fff')}</g>` +
  path('M142 183H152L108 240H78zM208 183H218L282 240H252z', '#f6e3cf') +
  [
    [138, 196, 22],
    [122, 208, 30],
    [98, 224, 42],
    [62, 246, 62],
  ]
    .map(([x = 0, y = 0, h = 0]) => cypress(x, y, h) + cypress(360 - x, y, h))
    .join('');

/**
 * Kept as a string of its own because goldenTemple hands the whole building to mirrored. Its axis
 * is 182, not 180: the small kiosks stand at 182 plus or minus 58 and 36. The pale ledges are
 * painted after the storeys below them and cover the joints.
 */
const temple =
  block(182, 176, 118, 34, MARBLE) +
  arches(182, 174, 7, 16, 9, 22, '#b98a5c') +
  block(182, 144, 122, 36, STONE.gold) +
  arches(182, 142, 7, 16, 10, 24, '#9a5f0c', true) +
  box(118, 104, 128, 6, 2, '#fff2a6') +
  block(182, 106, 76, 22, STONE.gold) +
  arches(182, 104, 5, 14, 8, 15, '#9a5f0c', true) +
  box(140, 81, 84, 5, 2, '#fff2a6') +
  onion(182, 84, 46, 38, STONE.gold) +
  line('M182 47V38', '#fff2a6', 3) +
  [124, 240].map((x) => kiosk(x, 106, 18, STONE.gold)).join('') +
  [146, 218].map((x) => kiosk(x, 83, 12, STONE.gold)).join('');

/**
 * Both glow colours share the same red, green and blue and differ in the last two digits, the
 * alpha, so the light fades out without changing hue. The water must come before mirrored, or it
 * would cover what that draws below 176.
 */
const goldenTemple =
  sky('#1d2a6e', '#4a4fa8', '#e08aa0') +
  [
    [40, 40],
    [92, 24],
    [140, 50],
    [256, 34],
    [310, 58],
    [338, 24],
  ]
    .map(([x = 0, y = 0]) => circle(x, y, 1.8, '#fff'))
    .join('') +
  circle(182, 100, 130, glow('#ffd98a80', '#ffd98a00')) +
  block(50, 176, 108, 30, MARBLE) +
  block(318, 176, 90, 34, MARBLE) +
  arches(50, 174, 6, 17, 9, 20, '#7a6aa8') +
  arches(318, 174, 5, 17, 9, 22, '#7a6aa8') +
  kiosk(30, 146, 24, MARBLE) +
  kiosk(318, 142, 24, MARBLE) +
  kiosk(346, 142, 18, MARBLE) +
  path('M0 176H360V240H0z', fall('#5a5fb8', '#1f2f78')) +
  mirrored(temple, 178, 0.42) +
  box(240, 172, 124, 8, 1, '#fff') +
  bars(304, 173, 9, 13, 4, 12, '#ffe9a8') +
  glints('#ffe9a8', [40, 196, 40], [150, 206, 62], [272, 198, 40], [100, 226, 40], [220, 228, 44]);

const BASALT = { light: '#ffe4ae', base: '#e6b873', dark: '#b98548', deep: '#7c5330' };
/**
 * Arches are nested by painting a smaller one over a larger one. In the middle, 38 by 82 in pale
 * blue lies on 50 by 94 in brown, which leaves a rim of 6 at the sides and makes the gate look
 * open. The water starts at 198 and hides the last 2 units of the plinth, which ends at 200.
 */
const gatewayOfIndia =
  sky('#4fb0ec', '#bfe7f8', '#fff4dc') +
  cloud(310, 50, 0.6) +
  block(38, 176, 92, 70, { light: '#f3ece4', base: '#d9cbc4', dark: '#b09ca0', deep: '#7a6a78' }) +
  bars(38, 132, 6, 14, 7, 13, '#7a6a88') +
  bars(38, 158, 6, 14, 7, 13, '#7a6a88') +
  dome(30, 106, 40, 30, STONE.tile) +
  dome(74, 106, 16, 14, STONE.tile) +
  wood(284, 370, 166, 190, 1, '#6fae5f') +
  path('M88 190V84H272V190z', surface(BASALT)) +
  block(180, 190, 86, 118, BASALT) +
  box(84, 80, 192, 7, 1, '#fff0c8') +
  box(132, 66, 96, 8, 1, '#fff0c8') +
  bars(180, 80, 11, 8, 5, 6, BASALT.deep) +
  arches(180, 190, 1, 1, 50, 94, '#8c5f38', true) +
  arches(180, 190, 1, 1, 38, 82, '#bfe2ee', true) +
  arches(112, 190, 1, 1, 24, 52, '#8c5f38', true) +
  arches(248, 190, 1, 1, 24, 52, '#8c5f38', true) +
  arches(112, 122, 2, 17, 9, 18, '#8c5f38', true) +
  arches(248, 122, 2, 17, 9, 18, '#8c5f38', true) +
  [136, 224]
    .map(
      (x) =>
        box(x - 7, 50, 14, 140, 1, surface(BASALT)) +
        box(x - 10, 62, 20, 5, 1, '#fff0c8') +
        dome(x, 50, 18, 14, BASALT),
    )
    .join('') +
  [92, 268].map((x) => box(x - 6, 70, 12, 120, 1, surface(BASALT)) + dome(x, 70, 15, 12, BASALT)).join('') +
  box(60, 188, 240, 12, 1, surface(BASALT)) +
  path('M0 198H360V240H0z', fall('#5fb9c4', '#2a7f97')) +
  glints('#fff', [20, 210, 40], [150, 212, 60], [110, 230, 40], [310, 232, 30]) +
  path('M226 212H334L318 230H240z', lit('#ffffff', '#cfe0ec')) +
  path('M231 218H329L326 222H234z', '#e8414b') +
  line('M244 212V196H312V212M278 212V196', '#7a4d2c', 3) +
  box(238, 190, 82, 8, 3, '#fcc935');

const PINK = { light: '#ffc0a8', base: '#f08a78', dark: '#cc5a5c', deep: '#8f3a48' };
/** A bay window under its little dome. */
const bay =
  path('M-10 0V-24H10V0z', lit('#ffb59c', '#ea7f70', '#c95a5a')) +
  path('M-12-23Q-9-36 0-38Q9-36 12-23z', lit('#ffd2bd', '#ee8d7b', '#c55558')) +
  path('M-6-3V-15Q-6-20 0-20T6-15V-3z', '#7f2f42') +
  line('M0-4V-17M-5-9H5', '#fff0e4', 2) +
  line('M-11-23H11M-10-1H10', '#fff0e4', 2.6);

/**
 * The stamp is made once and shared by all storeys. The function it returns takes the position as
 * attribute text, with x and y in quotes, not as two numbers.
 */
const placeBay = stamp(bay);
/**
 * Subtracting (n - 1) / 2 centres the row on 180. With n = 4 and a step of 27 the bays stand at
 * 139.5, 166.5, 193.5 and 220.5. A bay is 24 wide at its dome, so 3 units stay free between
 * neighbours.
 */
const storey = (y: number, n: number, step: number) =>
  Array.from({ length: n }, (_, index) =>
    placeBay(`x="${180 + (index - (n - 1) / 2) * step}" y="${y}"`),
  ).join('');
/**
 * The rows are 34 apart but a bay is 38 high, so the domes of a row reach over the feet of the row
 * above, which is why they are drawn from top to bottom. Each count fits the stepped outline: ten
 * bays span 46.5 to 313.5, inside 42 to 318.
 */
const hawaMahal =
  sky('#3f9fe8', '#9ad6f6', '#fdeedd') +
  cloud(44, 60, 0.6) +
  cloud(320, 44, 0.6) +
  path('M42 214V140H64V106H92V74H120V50Q140 26 180 22T240 50V74H268V106H296V140H318V214z', surface(PINK)) +
  storey(62, 4, 27) +
  storey(96, 6, 27) +
  storey(130, 8, 27) +
  storey(164, 10, 27) +
  storey(198, 10, 27) +
  line('M56 202H304', '#fff0e4', 4) +
  block(20, 214, 44, 58, PINK) +
  block(342, 214, 44, 66, PINK) +
  arches(20, 204, 2, 17, 9, 24, PINK.deep) +
  arches(342, 204, 2, 17, 9, 24, PINK.deep) +
  ground(212, '#d9b9a4', '#a98a86');

/**
 * The wheels come last because they overlap the lower edge of the body at -8. The driver follows
 * the dark opening behind him for the same reason.
 */
const rickshaw = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    shadow(0, 0, 34, 5) +
      path('M-32-8L-26-26H-20L-12-46H24Q32-46 32-38V-8z', lit('#5fc47a', '#2f9a55', '#1f6b40')) +
      path('M-14-46Q-10-56 2-56H24Q34-54 32-42H-16z', lit('#ffe04a', '#f2b52a')) +
      path('M-18-26L-12-42H2V-12H-18z', '#cfeaf6') +
      path('M8-40H26V-22H8z', '#3a3040') +
      circle(16, -30, 5, '#b57a52') +
      line('M-30-16H32', '#ffd23a', 4) +
      circle(-31, -20, 3, '#fff6c8') +
      circle(-22, -5, 7, '#22262f') +
      circle(20, -5, 7, '#22262f') +
      circle(-22, -5, 2.8, '#dfe6ee') +
      circle(20, -5, 2.8, '#dfe6ee'),
    size,
  );
/**
 * What stands on a tower takes its height from it: the outer blocks have their foot at 206 and a
 * height of 84, so their kiosks stand at 122. Changing one of these numbers means changing the
 * others.
 */
const redFort =
  sky('#4aa3e6', '#b0dcf5', '#f8f2e0') +
  cloud(58, 48, 0.7) +
  cloud(322, 72, 0.5) +
  path('M0 136H360V204H0z', surface(STONE.red)) +
  bars(180, 138, 25, 15, 9, 12, STONE.red.base) +
  box(0, 152, 360, 5, 0, STONE.red.light) +
  block(180, 206, 118, 106, STONE.red) +
  arches(180, 206, 1, 1, 60, 92, STONE.red.deep, true) +
  arches(180, 206, 1, 1, 36, 62, '#3f1a26', true) +
  bars(180, 102, 9, 12, 8, 11, STONE.red.light) +
  [144, 156, 168, 180, 192, 204, 216]
    .map((x) => box(x - 4, 82, 8, 12, 0, '#f6e9e4') + dome(x, 83, 11, 9, MARBLE))
    .join('') +
  [110, 250]
    .map(
      (x) =>
        block(x, 208, 44, 128, STONE.red) +
        box(x - 25, 82, 50, 7, 2, STONE.red.light) +
        arches(x, 120, 2, 17, 9, 22, STONE.red.deep, true) +
        arches(x, 168, 2, 17, 9, 26, STONE.red.deep, true) +
        columns(x, 82, 4, 11, 5, 18, STONE.red) +
        box(x - 23, 60, 46, 5, 2, STONE.red.light) +
        dome(x, 60, 38, 24, STONE.red) +
        circle(x, 35, 3, '#fff'),
    )
    .join('') +
  [20, 340].map((x) => block(x, 206, 34, 84, STONE.red) + kiosk(x, 122, 26, STONE.red)).join('') +
  ground(204, '#a8d95f', '#5fa446') +
  path('M156 206H204L236 240H124z', '#eec6a4') +
  rickshaw(92, 232, 1) +
  rickshaw(278, 234, 1.06);

/**
 * The keys decide the file names and must exist in the geodata. The helper parts stay out of this
 * record, since an entry here becomes a picture.
 */
export const india = {
  'taj-mahal': tajMahal,
  'golden-temple': goldenTemple,
  'gateway-of-india': gatewayOfIndia,
  'hawa-mahal': hawaMahal,
  'red-fort': redFort,
};

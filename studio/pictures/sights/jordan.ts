/*
 * Composes three desert scenes as SVG strings, each painted from back to front by joining
 * fragments. Two carved façades share shaft for their pillars and differ in the palette they pass,
 * while camels and tents are small fragments placed by their foot point. Most coordinates are
 * literal and the façades are symmetrical about x 180, so moving one pillar means moving its
 * partner. The strings are built while the module loads, after the palettes and helpers they use.
 */
import { fall, lit } from '../ink';
import { cloud, type Hue, shadow } from '../parts';
import { box, circle, line, path } from '../shapes';
import { arches, gable } from './building';
import { ground, sky, sun } from './nature';

/**
 * Default palette of shaft; its members are also read directly for the walls, ledges and door of
 * the façade.
 */
const ROSE = { light: '#ffc9a0', base: '#ee9468', dark: '#c4643f', deep: '#7f3626' };
/**
 * The feet stand at y 0 of the local drawing, so x and y name the spot on the ground. Only the
 * horizontal scale is multiplied by turn: a size of 0.72 with turn -1 gives scale(-0.72 0.72),
 * which faces the camel left without turning it upside down.
 */
const camel = (x: number, y: number, size: number, turn = 1) =>
  `<g transform="translate(${x} ${y}) scale(${size * turn} ${size})">${
    line('M-16 0V-24M-8 0V-22M13 0V-22M20 0V-24', '#8f5a34', 4.5) +
    path(
      'M-24-24Q-26-38-12-40Q-2-58 8-40Q22-40 24-30Q24-20 8-20H-12Q-22-18-24-24z',
      lit('#f0c488', '#c98f55'),
    ) +
    path('M-10-42Q-2-56 8-42L7-28H-9z', '#e8414b') +
    line('M-9-33H7', '#ffc935', 3) +
    line('M22-30Q34-34 32-52', '#d9a468', 6) +
    path('M27-56Q30-62 40-58L44-52Q38-50 30-51z', '#d9a468')
  }</g>`;
/**
 * Layers a light body, a dark strip right of the middle and a wider capital. For x 119, top 88,
 * bottom 132 and w 5, the body spans 116.5 to 121.5 and the capital 115 to 123. The capital begins
 * 4 units above top and overlaps the body by 1, so leave that room under the ledge. The bottom
 * must lie below top, or the height turns negative.
 */
const shaft = (x: number, top: number, bottom: number, w = 7, hue: Hue = ROSE) =>
  box(x - w / 2, top, w, bottom - top, 0, hue.light) +
  box(x - w * 0.05, top, w * 0.36, bottom - top, 0, hue.dark) +
  box(x - w * 0.8, top - 4, w * 1.6, 5, 0, hue.light);
/**
 * The façade is finished first and the two gorge walls are painted over its sides, which makes it
 * appear through a gap. The ground then covers the lower edge, and the camels come last, turned
 * towards each other. Pillar positions pair up around 180, such as 119 with 241 and 157 with 203.
 */
const petra =
  path('M0 0H360V240H0z', lit('#f5b588', '#d9805a', '#a8523c')) +
  path('M92 0H268V206H92z', lit('#eb9a70', '#d07650')) +
  path('M110 20H250V206H110z', '#b05a3f') +
  // The upper floor: a round temple between the halves of a gable.
  path('M116 84L140 58V84zM244 84L220 58V84z', ROSE.light) +
  box(116, 84, 28, 50, 0, ROSE.base) +
  box(216, 84, 28, 50, 0, ROSE.base) +
  box(157, 76, 46, 58, 0, lit(ROSE.light, ROSE.base, ROSE.dark)) +
  path('M152 78L180 48 208 78z', lit(ROSE.light, ROSE.base, ROSE.dark)) +
  path('M174 50Q172 38 180 36T186 50z', ROSE.light) +
  circle(180, 34, 4, ROSE.light) +
  [119, 141, 160, 174, 186, 200, 219, 241].map((x) => shaft(x, 88, 132, 5)).join('') +
  box(176, 96, 8, 30, 3, ROSE.deep) +
  box(112, 132, 136, 7, 0, ROSE.light) +
  gable(180, 140, 92, 20, ROSE) +
  box(112, 139, 136, 6, 0, ROSE.light) +
  box(116, 145, 128, 60, 0, ROSE.dark) +
  box(167, 158, 26, 46, 0, '#4a1f1c') +
  [121, 138, 157, 203, 222, 239].map((x) => shaft(x, 149, 204, 8)).join('') +
  box(108, 202, 144, 7, 0, ROSE.light) +
  // The narrow gorge through which visitors arrive.
  path('M-4-4H110Q96 40 104 80T86 150 98 240H-4z', lit('#b5583c', '#7f3429', '#4a1d1e')) +
  path('M364-4H254Q270 50 258 90T276 160 262 240H364z', lit('#a04a34', '#6b2a24', '#3a1719')) +
  line(
    'M60 0Q50 60 62 110T50 240M20 0Q12 90 24 150T14 240M310 0Q320 70 308 130T322 240M344 0Q350 100 340 170',
    '#3a1719',
    5,
    'opacity=".35"',
  ) +
  path('M92 208Q180 200 268 208L290 240H70z', fall('#ffd0a0', '#dca070')) +
  shadow(152, 230, 28, 4) +
  camel(150, 230, 0.8) +
  camel(214, 226, 0.72, -1);

const tent = (x: number, y: number) =>
  path(
    `M${x - 44} ${y}L${x - 34} ${y - 18}L${x - 12} ${y - 28} ${x + 12} ${y - 22} ${x + 34} ${y - 26} ${x + 46} ${y}z`,
    lit('#5a4a4a', '#332a30'),
  ) +
  path(`M${x - 30} ${y}V${y - 15}H${x + 30}V${y}z`, '#e8b04a') +
  `<path d="M${x - 30} ${y - 8}h60" stroke="#c9403a" stroke-width="15" stroke-dasharray="5 8" stroke-linecap="butt"/>`;
/**
 * The cliffs and the rock arch end between y 170 and 174, below the 164 given to ground, which is
 * painted later over their straight lower edges. The caravan recedes to the right: the camels
 * stand at (180, 226), (242, 223) and (304, 220), each directly after its own shadow so that the
 * shadow stays under the feet.
 */
const wadiRum =
  sky('#4f86d8', '#b5cdea', '#ffd9b5') +
  sun(186, 96, 16) +
  path('M-4 170V70L20 52 60 46 92 60 104 96 118 110 126 170z', lit('#f0a070', '#c4603f', '#7a3428')) +
  path('M364 174V56L330 40 286 44 262 62 250 106 236 120 230 174z', lit('#e98f60', '#b55438', '#6f2d26')) +
  line(
    'M20 56L16 168M44 50L48 166M72 54L70 166M96 90L98 166M286 50L282 170M310 46L314 170M338 50L334 170M260 90L258 168',
    '#6f2d26',
    5,
    'opacity=".4"',
  ) +
  path(
    'M130 170Q132 138 146 134H208Q224 138 226 170H206Q202 152 178 152T152 170z',
    lit('#f0a070', '#b55438', '#6f2d26'),
  ) +
  ground(164, '#f5955f', '#d0603a') +
  path('M0 196Q120 178 240 198T360 190V240H0z', fall('#ff9f68', '#c9552f')) +
  tent(72, 206) +
  [0, 1, 2]
    .map((k) => shadow(180 + k * 62, 226 - k * 3, 22, 3) + camel(180 + k * 62, 226 - k * 3, 0.82))
    .join('');

/**
 * Has the same four shades as ROSE, so shaft accepts it as its last argument. Leaving that
 * argument out would give rose pillars on the sand-coloured front.
 */
const SAND = { light: '#ffe3a8', base: '#eab872', dark: '#bf8748', deep: '#6f4526' };
/** The monastery, which is wider than the treasury and stands in the open on a mountain. */
const monastery =
  sky('#2f86de', '#8fc8f2', '#e6f2f4') +
  cloud(40, 44, 0.5) +
  path('M-4 240V70Q30 40 70 46L96 26H264L292 44Q330 40 364 76V240z', lit('#ffd99a', '#dba460', '#9a683c')) +
  path('M76 206V34H284V206z', '#c48c50') +
  line('M24 70L16 200M46 60L52 206M316 60L310 206M340 74L346 200', '#8a5a34', 5, 'opacity=".4"') +
  // The upper floor: a round temple with a pointed roof between the halves of a gable, and a pillar at both ends.
  path('M84 62L124 48V62zM276 62L236 48V62z', SAND.light) +
  box(80, 62, 46, 52, 0, SAND.base) +
  box(234, 62, 46, 52, 0, SAND.base) +
  box(150, 58, 60, 56, 0, lit(SAND.light, SAND.base, SAND.dark)) +
  path('M144 60L174 30H186L216 60z', lit(SAND.light, SAND.base, SAND.dark)) +
  path('M172 30Q166 20 174 16H186Q194 20 188 30z', SAND.light) +
  path('M176 16L180 6 184 16z', SAND.light) +
  [84, 102, 121, 154, 168, 192, 206, 239, 258, 276].map((x) => shaft(x, 68, 112, 7, SAND)).join('') +
  [
    [172, 16],
    [94, 10],
    [248, 10],
  ]
    .map(([x = 0, w = 0]) => arches(x + w / 2, 110, 1, 1, w, 32, SAND.deep))
    .join('') +
  box(72, 112, 216, 8, 0, SAND.light) +
  box(76, 120, 208, 86, 0, lit(SAND.base, SAND.dark)) +
  [84, 112, 146, 214, 248, 276].map((x) => shaft(x, 126, 206, 9, SAND)).join('') +
  path('M160 142L180 128 200 142z', SAND.light) +
  box(166, 142, 28, 64, 0, SAND.deep) +
  [129, 231]
    .map(
      (x) =>
        path(`M${x - 10} 150Q${x} 136 ${x + 10} 150z`, SAND.light) + arches(x, 184, 1, 1, 13, 32, SAND.deep),
    )
    .join('') +
  ground(204, '#ffe3a8', '#cf9a5c') +
  shadow(252, 230, 30, 4) +
  `<g transform="translate(250 230)">${
    line('M-15 0V-18M-8 0V-16M10 0V-18M17 0V-18', '#6f6470', 4) +
    path('M-20-19Q-20-32-8-32H14Q24-30 22-18Q8-12-8-13T-20-19z', lit('#b5a8b0', '#8a7d88')) +
    path('M-14-30L-26-48-38-36-34-31-24-34-20-20z', '#a3959f') +
    line('M-26-46L-24-58M-22-44L-17-55', '#a3959f', 4) +
    path('M-8-33H14L12-18H-6z', '#e8414b') +
    line('M-7-26H13', '#ffc935', 3)
  }</g>` +
  path('M132 228V212Q136 206 140 212V228z', '#fff') +
  circle(136, 206, 4.5, '#8a5a3c');

/**
 * The keys are independent of the constant names; those with a hyphen need quotes, and petra can
 * use the shorthand.
 */
export const jordan = {
  petra,
  'wadi-rum': wadiRum,
  'monastery-petra': monastery,
};

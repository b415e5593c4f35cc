/*
 * Draws three Danish views as SVG strings, with later fragments covering earlier ones. Local
 * functions take a position and a few measures and return the markup for one house, ship or castle
 * tower, and the scenes place these side by side before adding water and foreground. Each scene is
 * computed when the module loads and exported under its key.
 */
import { fall, lit } from '../ink';
import { cloud, surface } from '../parts';
import { box, circle, line, path } from '../shapes';
import { arches, bars, STONE } from './building';
import { glints, sky, sun } from './nature';

/**
 * The sea starts at y 136 and covers the last 4 of the far shore, which leaves a clean horizon.
 * The foam line crosses the stone but comes before the figure, so the waves wash the stone and not
 * her. On the figure the hair follows the head to wrap around it, and the eye is the last stroke
 * because the hair would otherwise be able to cover it.
 */
const mermaid =
  sky('#5f8fd0', '#c4d3ea', '#ffe3cc') +
  sun(300, 92, 14) +
  cloud(56, 60, 0.6) +
  path('M0 126H130V118H160V126H360V140H0z', '#8f9ab5') +
  line('M40 126V92M40 92L80 102M100 126V86M100 86L60 98M214 126V104M250 126V98', '#7f8aa8', 4) +
  path('M0 136H360V240H0z', fall('#8fb5d0', '#3a688f')) +
  glints('#fff', [20, 150, 60], [240, 156, 70], [30, 176, 40], [290, 184, 50]) +
  path(
    'M84 240Q86 196 118 186Q150 166 206 170T270 200Q290 216 292 240z',
    lit('#b5aca8', '#857e84', '#57525f'),
  ) +
  line('M130 196Q150 188 170 192M210 190Q240 192 256 210', '#57525f', 4, 'opacity=".5"') +
  path('M70 226Q110 216 140 226T220 226 300 224', 'none', 'stroke="#fff" stroke-width="6"') +
  // The mermaid sits on her side, with fins at her legs and one hand on the stone.
  path(
    'M154 176Q150 158 170 152Q200 146 214 160Q226 176 244 182L262 196Q250 202 236 192Q210 196 196 184Q176 190 154 176z',
    lit('#8fd0b0', '#4f9f85', '#2f6a60'),
  ) +
  path('M240 182Q262 178 272 186Q264 196 274 206Q256 208 240 192z', '#4f9f85') +
  path(
    'M160 166Q150 140 158 112Q166 102 178 108Q190 122 186 146Q192 158 184 166Q170 172 160 166z',
    lit('#a5e0c0', '#5fae92', '#357566'),
  ) +
  path('M160 114Q146 136 148 160L142 178', 'none', 'stroke="#4f9f85" stroke-width="8"') +
  path('M182 116Q200 132 204 156', 'none', 'stroke="#6fbda0" stroke-width="7"') +
  path('M164 108L166 96H176L178 108z', '#5fae92') +
  circle(173, 86, 13, lit('#a5e0c0', '#5fae92')) +
  path('M160 92Q154 70 172 70Q188 70 186 82Q176 80 170 90Q166 112 156 116Q158 104 160 92z', '#3a7a6a') +
  line('M182 88L185 90', '#2f6a60', 2);

/**
 * x is the left edge, and the foot is fixed at y 176, so a taller house grows upwards. A window
 * row k is kept when h > 44 + k * 24, which holds its y above 146, clear of the shop front at 158.
 * The test is strict: h = 92 gives two rows, since 92 > 92 fails, while h = 100 gives three, at y
 * 90, 114 and 138.
 */
const house = (x: number, w: number, h: number, color: string) =>
  box(x, 176 - h, w, h, 0, color) +
  path(`M${x - 2} ${177 - h}L${x + 6} ${160 - h}H${x + w - 6}L${x + w + 2} ${177 - h}z`, '#d96a45') +
  box(x + w / 2 - 6, 162 - h, 12, 12, 1, '#fff') +
  box(x + w / 2 - 3.5, 165 - h, 7, 8, 0, '#4a5f78') +
  [0, 1, 2]
    .filter((k) => h > 44 + k * 24)
    .map((k) => bars(x + w / 2, 190 - h + k * 24, 3, w * 0.29, w * 0.17, 13, '#eef2f6'))
    .join('') +
  box(x + 3, 158, w - 6, 14, 1, '#fff') +
  bars(x + w / 2, 165, 3, w * 0.29, w * 0.2, 10, '#7a5a4a');
/**
 * Drawn around a point near the waterline, with masts going up to -84 and the hull down to 10,
 * then scaled and moved as one group, so line widths scale too. The hull comes after the masts and
 * ropes to hide their lower ends, and the furled sails come after the masts they cross.
 */
const ship = (x: number, y: number, size: number, color: string) =>
  `<g transform="translate(${x} ${y}) scale(${size})">${
    line('M-12 0V-84M18 0V-74', '#7a4d2c', 4) +
    line('M-12-82L-52-6M-12-82L18-4M18-72L52-8M-24-60H0M-26-40H2M8-52H28', '#7a4d2c', 1.8) +
    path('M-56-8L58-10Q48 10 34 10H-34Q-50 8-56-8z', color) +
    line('M-54-6L56-8', '#fff', 3.5) +
    path('M-26-58H2L0-52H-24zM-28-38H4L2-32H-26z', '#fff3dc')
  }</g>`;
/**
 * The houses join without gaps because each x is the previous x plus its width: -10 + 44 = 34, 34
 * + 40 = 74, and so on to 366. Changing one width means shifting the houses after it. The row
 * starts left of 0 and ends beyond 360, so neither end shows. The quay covers the house feet and
 * the ships lie over the water.
 */
const nyhavn =
  sky('#4fa0ea', '#b0dcf7', '#fff0d6') +
  cloud(300, 32, 0.5) +
  house(-10, 44, 84, '#e0603f') +
  house(34, 40, 100, '#ffc93a') +
  house(74, 42, 88, '#3f8fd0') +
  house(116, 38, 104, '#f4efe4') +
  house(154, 44, 92, '#e8503f') +
  house(198, 40, 106, '#f2a03a') +
  house(238, 42, 90, '#2f6fa8') +
  house(280, 40, 102, '#ffd75a') +
  house(320, 46, 86, '#c94a3a') +
  box(-4, 174, 368, 12, 0, '#a8a0a0') +
  path('M0 184H360V240H0z', fall('#4f9fb5', '#1f5a75')) +
  ship(84, 206, 1, '#2f7f5f') +
  ship(238, 212, 1.16, '#8f4a30') +
  glints('#fff', [16, 222, 40], [140, 226, 44], [310, 222, 40]);

/**
 * The wall stands on y, centred on x, and cap is the height of the copper spire above it. For
 * kronborgTower(140, 170, 34, 96, 60) the wall runs from y 170 up to 74 and the tip is at 14. The
 * roof's foot reaches 0.56 of the width to each side, so it overhangs the wall by about 2. Between
 * 0.36 and 0.56 of cap the sides run straight up, forming the narrow neck.
 */
const kronborgTower = (x: number, y: number, w: number, h: number, cap: number) =>
  box(x - w / 2, y - h, w, h, 0, lit('#f4e3c8', '#d4b894', '#9f8470')) +
  arches(x, y - h + 20, 1, 1, w * 0.3, 13, '#5f4f55') +
  path(
    `M${x - w * 0.56} ${y - h}Q${x - w * 0.5} ${y - h - cap * 0.3} ${x - w * 0.16} ${y - h - cap * 0.36}V${y - h - cap * 0.56}L${x} ${y - h - cap} ${x + w * 0.16} ${y - h - cap * 0.56}V${y - h - cap * 0.36}Q${x + w * 0.5} ${y - h - cap * 0.3} ${x + w * 0.56} ${y - h}z`,
    surface(STONE.copper),
  );
/**
 * The tallest tower comes before the hall and so rises from behind it, while the two corner towers
 * come after and cover the hall's ends. The rampart then hides their feet. The cannon positions
 * leave the middle free for the large figure. There the arm is followed by the hand and then the
 * skull, so that the skull rests on the palm; the eye sockets need to follow the skull.
 */
const kronborg =
  sky('#5f9fe0', '#c0ddf2', '#fff0dc') +
  cloud(58, 52, 0.6) +
  cloud(306, 60, 0.6) +
  kronborgTower(140, 170, 34, 96, 60) +
  box(70, 118, 224, 56, 0, lit('#f4e3c8', '#d4b894', '#a58a74')) +
  path('M66 120L78 98H286L298 120z', surface(STONE.copper)) +
  bars(182, 136, 14, 15, 7, 11, '#5f4f55') +
  bars(182, 158, 14, 15, 7, 11, '#5f4f55') +
  [104, 196, 236]
    .map(
      (x) =>
        path(`M${x - 12} 120V102Q${x - 10} 94 ${x} 86Q${x + 10} 94 ${x + 12} 102V120z`, '#e9d3b0') +
        box(x - 4, 102, 8, 10, 0, '#5f4f55'),
    )
    .join('') +
  kronborgTower(72, 174, 28, 70, 44) +
  kronborgTower(292, 174, 30, 84, 54) +
  path('M-4 196L30 170H330L364 196V210H-4z', lit('#a9d362', '#6a9a48')) +
  path('M-4 196H364V214H-4z', lit('#c9a58a', '#94705f')) +
  [40, 82, 300, 336]
    .map((x) => line(`M${x} 184L${x + 16} 178`, '#3a3f4f', 6) + circle(x + 2, 188, 5, '#6b4a36'))
    .join('') +
  path('M0 210H360V240H0z', fall('#5fa5cc', '#255f90')) +
  glints('#fff', [30, 222, 50], [280, 220, 50]) +
  // Hamlet with the skull.
  path('M140 240Q138 196 160 186H178Q200 198 198 240z', lit('#3f4458', '#22263a', '#141726')) +
  path('M158 190Q168 200 180 190L176 204H162z', '#fff') +
  path('M160 188V176H176V188z', '#f0bf98') +
  circle(168, 164, 15, lit('#ffdcb8', '#f0b98f')) +
  path('M153 168Q148 142 168 142Q190 142 184 172L180 160Q168 158 160 152z', '#e0b04a') +
  path('M150 150Q152 134 170 134T188 150z', '#22263a') +
  path('M184 138Q204 120 206 132Q202 142 186 146z', '#f4f0e8') +
  circle(173, 164, 1.8, '#3a2a2a') +
  line('M172 171H178', '#8f4a3a', 2) +
  line('M190 206L216 196 222 178', '#2b3046', 10) +
  circle(222, 176, 5, '#f0bf98') +
  path(
    'M210 158Q208 142 224 142T238 158Q238 164 232 166V172H216V166Q210 164 210 158z',
    lit('#ffffff', '#efe8da', '#c4b8a4'),
  ) +
  circle(218, 157, 3.6, '#3a3040') +
  circle(230, 157, 3.6, '#3a3040') +
  path('M222 165L224 161 226 165z', '#3a3040');

/**
 * The last entry uses shorthand, so its key is the constant's own name: renaming kronborg would
 * also change the key seen by importers.
 */
export const denmark = {
  'the-little-mermaid': mermaid,
  'street-nyhavn': nyhavn,
  kronborg,
};

/*
 * Builds three Tunisian scenes as SVG strings on a picture 360 wide and 240 high, painted from
 * back to front in the order of the terms. Functions for a camel, a studded door and a domed house
 * take a position and a size, so a scene can repeat them near and far; the camel serves two
 * scenes. Scenery that appears once is written straight in picture coordinates. The strings are
 * made when the module loads and exported under place keys.
 */
import { fall, inside, lit } from '../ink';
import { shadow } from '../parts';
import { at, box, circle, line, path } from '../shapes';
import { arches, ring } from './building';
import { glints, ground, palm, sky, sun } from './nature';

/**
 * The feet are at the origin, so y is the ground line. Only the x scale carries the sign of turn,
 * so -1 mirrors the camel without turning it upside down. In elDjem the heads end near 138 and
 * 230, so the two animals face each other.
 */
const camel = (x: number, y: number, size: number, turn = 1) =>
  `<g transform="translate(${x} ${y}) scale(${size * turn} ${size})">${
    line('M-16 0V-24M-8 0V-22M13 0V-22M20 0V-24', '#8f5a34', 4.5) +
    path(
      'M-24-24Q-26-38-12-40Q-2-58 8-40Q22-40 24-30Q24-20 8-20H-12Q-22-18-24-24z',
      lit('#f0c488', '#c98f55'),
    ) +
    path('M-10-42Q-2-56 8-42L7-28H-9z', '#e8414b') +
    line('M22-30Q34-34 32-52', '#d9a468', 6) +
    path('M27-56Q30-62 40-58L44-52Q38-50 30-51z', '#d9a468')
  }</g>`;
/**
 * Serves both as the painted wall and as the shape given to inside with the arcades; one constant
 * keeps the two outlines equal.
 */
const WALL = 'M52 84Q180 50 300 74L306 112 322 118 330 200Q180 222 40 198z';
/**
 * The first three houses start at -10, 14 and 38, the others at 290, 316 and 342, which leaves the
 * middle to the theatre. They reach down to 202 or 208, and the ground from 190 hides their feet.
 * The top row of arches is pale blue like the sky, so it looks open, while the lower rows are
 * dark.
 */
const elDjem =
  sky('#3f8fe2', '#a0d3f4', '#ffe9c0') +
  sun(54, 56, 14) +
  [0, 1, 2, 3, 4, 5]
    .map((k) =>
      box(
        k < 3 ? -10 + k * 24 : 290 + (k - 3) * 26,
        168 - (k % 2) * 6,
        26,
        40,
        0,
        k % 2 ? '#fffaf0' : '#f0e4d0',
      ),
    )
    .join('') +
  ground(190, '#f0cf96', '#c99a62') +
  shadow(180, 212, 150, 10) +
  path(WALL, lit('#ffdf9f', '#e0a85f', '#a06f3c')) +
  inside(
    path(WALL, '#000'),
    ring(180, 194, 150, 14, 15, 20, 32, '#7a4f30') +
      ring(180, 152, 150, 4, 15, 20, 30, '#7a4f30') +
      ring(180, 112, 150, -8, 15, 20, 28, '#8fc4e6', -1, 0.68) +
      path('M240 60L340 60V220H236Q260 140 240 60z', '#6b3f28', 'opacity=".25"'),
  ) +
  line('M46 122Q180 98 306 114M42 160Q180 150 326 160', '#ffefc4', 4) +
  camel(98, 230, 0.9) +
  camel(270, 228, 0.9, -1) +
  palm(24, 216, 70) +
  palm(340, 216, 66, -1);

/**
 * The cream arch is 10 wider and 8 higher than the blue door on the same foot, which leaves a
 * frame around it. The dash "0 6" has no length, so in SVG it shows as a row of dots only if the
 * stroke has round or square caps; the studs depend on line giving it those.
 */
const studs = (x: number, y: number, w: number, h: number) =>
  arches(x, y, 1, 1, w + 10, h + 8, '#f4e6cc') +
  arches(x, y, 1, 1, w, h, '#2f7fd8') +
  line(`M${x} ${y - h + 4}V${y}`, '#1f5aa8', 2) +
  [-1, 1]
    .map(
      (side) =>
        line(`M${x + side * w * 0.28} ${y - 6}V${y - h * 0.62}`, '#14305f', 3.5, 'stroke-dasharray="0 6"') +
        circle(
          x + side * w * 0.24,
          y - h * 0.42,
          w * 0.12,
          'none',
          'stroke="#14305f" stroke-width="2.400" stroke-dasharray="0 3.500"',
        ),
    )
    .join('');
/**
 * The street fills the gap between the left wall, which ends at 136, and the right one, which
 * starts at 254. Lattice bars are drawn in picture coordinates, so a bay window and its bars must
 * move together. A blossom is a green disc with a pink one at 0.62 of its radius, whose shade
 * alternates with k.
 */
const sidiBouSaid =
  sky('#3f9fee', '#a5ddf8', '#e9f6f8') +
  path('M130 132H360V190H130z', fall('#2f9fd8', '#1a6fb0')) +
  path('M210 132Q250 112 300 118T364 110V132z', '#9fb0b8') +
  path('M-4 240V54H130L136 60V240z', lit('#ffffff', '#f2f4f8', '#c4cedd')) +
  path('M364 240V92H260L254 98V240z', lit('#ffffff', '#e9edf4', '#b5c2d6')) +
  studs(66, 206, 46, 86) +
  // A round bay window with blue lattice.
  path('M16 96V70Q16 62 24 62H48Q56 62 56 70V96Q36 108 16 96z', '#2f7fd8') +
  line('M22 68V98M29 66V101M36 66V102M43 66V101M50 68V98M17 78H55M17 88H55', '#bfe0fa', 1.6) +
  path('M82 96V70Q82 62 90 62H114Q122 62 122 70V96Q102 108 82 96z', '#2f7fd8') +
  line('M88 68V98M95 66V101M102 66V102M109 66V101M116 68V98M83 78H121M83 88H121', '#bfe0fa', 1.6) +
  path('M282 150V118Q282 110 290 110H326Q334 110 334 118V150Q308 164 282 150z', '#2f7fd8') +
  line(
    'M290 114V154M299 112V157M308 112V158M317 112V157M326 114V154M283 126H333M283 138H333',
    '#bfe0fa',
    1.6,
  ) +
  studs(308, 222, 34, 50) +
  path('M136 190H254V206L290 240H92z', lit('#fff6e0', '#d9c4a0')) +
  path('M130 208Q180 196 258 208V216H130z', '#e0cdac') +
  // A typical birdcage.
  at(
    196,
    206,
    box(-16, -8, 32, 6, 1, '#fff') +
      path(
        'M-16-8V-34Q-16-42-8-44Q-8-62 0-66Q8-62 8-44Q16-42 16-34V-8z',
        'none',
        'stroke="#fff" stroke-width="2.600"',
      ) +
      line('M-10-8V-42M-4-8V-56M4-8V-56M10-8V-42M-16-22H16M-16-34H16M-8-46H8', '#fff', 1.6) +
      line('M0-66V-74', '#2f7fd8', 3) +
      path('M-5-12Q-8-22 0-24Q8-22 6-14L12-10H-2z', '#ffc52e'),
    1.2,
  ) +
  [
    [132, 66, 14],
    [122, 50, 12],
    [142, 84, 12],
    [134, 104, 10],
    [108, 44, 10],
    [258, 100, 11],
    [252, 118, 10],
  ]
    .map(
      ([x = 0, y = 0, r = 0], k) =>
        circle(x, y, r, '#4f9f4a') +
        circle(x - 3, y - 2, r * 0.62, k % 2 ? '#ff5fa5' : '#f0408f') +
        circle(x + 5, y + 4, r * 0.4, '#ff8fc4'),
    )
    .join('') +
  glints('#fff', [150, 146, 40], [200, 164, 44]) +
  path('M210 150H236Q234 158 228 158H216z', '#fff') +
  path('M222 148V128L234 148z', '#fff');

/**
 * Sizes are shares of w, even the rim's stroke: w 112 gives a dome 58.24 high and a stroke of 5.6,
 * w 40 gives 20.8 and 2. The T command mirrors the control point of the left curve, so a change
 * there reshapes the right half as well.
 */
const moistureDome = (x: number, y: number, w: number) =>
  path(
    `M${x - w / 2} ${y}Q${x - w / 2} ${y - w * 0.5} ${x} ${y - w * 0.52}T${x + w / 2} ${y}z`,
    lit('#fffaf0', '#ecdcc0', '#bca387'),
  ) +
  path(
    `M${x - w * 0.13} ${y}V${y - w * 0.2}Q${x} ${y - w * 0.34} ${x + w * 0.13} ${y - w * 0.2}V${y}z`,
    '#4a3a38',
  ) +
  path(
    `M${x - w * 0.2} ${y}V${y - w * 0.2}Q${x} ${y - w * 0.42} ${x + w * 0.2} ${y - w * 0.2}V${y}`,
    'none',
    `stroke="#d9c4a4" stroke-width="${w * 0.05}"`,
  );
/**
 * The small house stands higher up, at 178 against 202, and so looks further away. The near dune
 * follows the houses, and the figure follows the dune, so nothing covers its feet. Its shapes are
 * drawn around x 270 and moved 22 to the left by at.
 */
const filmHouse =
  sky('#5a5fb8', '#e08a9a', '#ffb07a', '#ffe0a0') +
  // The two suns of the film that was made here.
  sun(202, 112, 17, '#fff3c4') +
  sun(246, 134, 12, '#ffc9a0') +
  path('M0 158Q90 146 180 156T360 150V240H0z', fall('#f2b878', '#b57a4c')) +
  path('M0 190Q120 176 240 192T360 186V240H0z', fall('#f5c488', '#b87f50')) +
  shadow(136, 204, 70, 8) +
  moistureDome(134, 202, 112) +
  moistureDome(326, 178, 40) +
  line('M190 206V166M186 176H194M184 186H196', '#8a7f7c', 4) +
  line('M34 190V150M30 160H38', '#8a7f7c', 4) +
  path('M140 236Q180 206 250 214T364 206V240z', '#d99a62') +
  // The film's hero, who looks at the suns.
  at(
    -22,
    0,
    path('M250 226Q248 180 262 176H278Q292 180 290 226z', lit('#fff3dc', '#d9c0a0', '#a88a70')) +
      path('M252 196H288V202H252z', '#8a6040') +
      path('M258 180Q256 156 270 154T284 180Q270 190 258 180z', lit('#e0b04a', '#a8742a')) +
      line('M262 224V234M278 224V234', '#6b5040', 6),
  ) +
  camel(36, 232, 0.7);

export const tunisia = {
  'amphitheatre-of-el-djem': elDjem,
  'sidi-bou-said': sidiBouSaid,
  'chott-el-djerid': filmHouse,
};

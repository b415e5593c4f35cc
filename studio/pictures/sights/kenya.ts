/*
 * Assembles three scenes with people, houses and animals as SVG strings, painted from back to
 * front. The figure and tower helpers take a foot point and a size, so one drawing serves at
 * several depths. Ground comes after the distant buildings and covers their feet, and before the
 * animals and people, who stand on it. The scenes are evaluated while the module loads, so the
 * helpers above them must already exist.
 */
import { fall, lit } from '../ink';
import { cloud, shadow } from '../parts';
import { at, box, circle, line, path } from '../shapes';
import { bars, block, columns, gable, STONE } from './building';
import { ground, sky, tree, wood } from './nature';
import { acacia, giraffe, zebra } from './wildlife';

/** A jumping Maasai warrior in red, 100 high; `lift` is the height of the jump. */
const warrior = (x: number, y: number, size: number, lift = 0, cloth = '#e2313f') =>
  at(
    x,
    y,
    shadow(0, 2, 18 - lift * 0.2, 4) +
      at(
        0,
        -lift,
        line('M-4-2V-34M5-2V-34', '#6b3a28', 6) +
          path('M-13-30L-10-74Q0-80 10-74L14-30Q0-24-13-30z', lit('#ff7a68', cloth, '#a81f35')) +
          line('M-11-44H12M-10-58H11M-3-76V-28M6-76V-28', '#4a1a3a', 2, 'opacity=".55"') +
          line('M-10-70L-15-44M10-70L16-46', '#6b3a28', 5) +
          line('M0-78V-84', '#6b3a28', 6) +
          circle(0, -90, 8, '#6b3a28') +
          path('M-9-92Q-8-100 0-100T9-92Q0-96-9-92z', '#a8322c') +
          line('M-7-77Q0-71 7-77', '#fcd55c', 4) +
          line('M-6-73Q0-68 6-73', '#3fa9e0', 2.5) +
          line('M18 0V-112', '#5a3a26', 2.6) +
          path('M18-126L14-110H22z', '#dfe6ee'),
      ),
    size,
  );
/**
 * The middle warrior jumps. His lift of 40 raises the body, while the shadow stays on the ground
 * and shrinks from 18 to 18 - 8 = 10. The lift lies inside the scaled drawing, so at size 1.06 the
 * body rises about 42 units. The others keep a lift of 0 and have to pass it explicitly in order
 * to reach the cloth colour.
 */
const masaiMara =
  sky('#3f8fe0', '#a0d2f2', '#ffecc4') +
  cloud(60, 66, 0.6) +
  path('M0 150Q90 128 180 142T360 136V180H0z', fall('#a9bd6a', '#c9b860')) +
  ground(158, '#e6c964', '#b8913f') +
  acacia(322, 172, 92) +
  acacia(24, 164, 50) +
  zebra(40, 184, 0.56) +
  zebra(82, 178, 0.5, -1) +
  warrior(112, 208, 1) +
  warrior(150, 206, 1, 0, '#c9304a') +
  warrior(188, 212, 1.06, 40) +
  warrior(226, 206, 1, 0, '#f0503f') +
  warrior(262, 208, 1, 0, '#c9304a');

/**
 * The window positions are centres: box subtracts half its width of 26, and bars receives the same
 * x. The large middle window is a white frame with a panel inset by 5 on all sides. The table top
 * at y 186 is painted over its lower edge, and the cup and fruit come afterwards so that they rest
 * on it.
 */
const giraffeManor =
  sky('#7fc0ee', '#d3ecf6', '#fff3dc') +
  wood(-6, 370, 120, 200, 1.4, fall('#7fb84f', '#3f7a3c')) +
  block(180, 206, 250, 104, STONE.red) +
  gable(108, 104, 84, 44, STONE.slate) +
  gable(252, 104, 84, 44, STONE.slate) +
  path('M140 104L150 78H210L220 104z', STONE.slate.dark) +
  box(94, 58, 11, 24, 1, STONE.red.dark) +
  box(256, 58, 11, 24, 1, STONE.red.dark) +
  [84, 132, 228, 276]
    .map((x) => box(x - 13, 120, 26, 26, 1, '#fff') + bars(x, 133, 2, 11, 9, 20, '#5f7f9f'))
    .join('') +
  [84, 276].map((x) => box(x - 13, 162, 26, 30, 1, '#fff') + bars(x, 177, 2, 11, 9, 24, '#5f7f9f')).join('') +
  path(
    'M52 206V120Q62 108 70 122Q76 150 66 170T72 206zM308 206V112Q296 100 290 116Q300 140 292 160T294 206zM150 104Q170 112 168 130T190 118 212 104z',
    '#5fa03f',
  ) +
  box(152, 128, 56, 64, 2, '#fff') +
  box(157, 133, 46, 54, 1, '#ffd98a') +
  ground(204, '#a9dc5a', '#5f9f38') +
  shadow(240, 224, 60, 7) +
  giraffe(262, 224, 1.5) +
  giraffe(78, 222, 1.36, -1) +
  box(150, 186, 60, 6, 1, '#f4f0e8') +
  circle(186, 178, 7, '#e98a3c') +
  path('M166 186V174H176V186z', '#fff');

/** An office tower of one colour with rows of windows. */
const tower = (x: number, y: number, w: number, h: number, color: keyof typeof STONE) =>
  block(x, y, w, h, STONE[color]) +
  line(
    `M${x - w * 0.36} ${y - 6}V${y - h + 8}M${x - w * 0.12} ${y - 6}V${y - h + 8}M${x + w * 0.12} ${y - 6}V${y - h + 8}M${x + w * 0.36} ${y - 6}V${y - h + 8}`,
    '#4f6f96',
    w / 9,
    'stroke-dasharray="3 7"',
  );
/**
 * Each tower gets four dashed window lines at 0.12 and 0.36 of its width on both sides of the
 * centre, hence evenly spaced. For width 34 and height 66 on y 170 they run from y 164 up to 112,
 * about 3.8 thick. The trees and the ground follow the skyline and hide where it ends, and the
 * animals come last.
 */
const nairobi =
  sky('#4f9fe2', '#b9def3', '#ffe9c0') +
  cloud(64, 62, 0.6) +
  tower(60, 170, 34, 66, 'marble') +
  tower(100, 170, 30, 88, 'granite') +
  tower(256, 170, 34, 80, 'slate') +
  tower(296, 170, 30, 58, 'lime') +
  tower(328, 170, 28, 74, 'marble') +
  tower(222, 170, 26, 58, 'granite') +
  path('M154 170V66H204V170z', lit('#f0b08a', '#c9784f', '#8f4a35')) +
  columns(179, 168, 7, 8, 3.5, 98, STONE.red) +
  path('M146 66L152 56H206L212 66z', '#e9a27a') +
  path('M160 56V46H198V56z', '#c9784f') +
  path('M166 46L179 36 192 46z', '#a8583c') +
  line('M179 36V24', '#a8583c', 3) +
  path('M104 170L124 132 144 170z', lit('#f0b08a', '#a8583c')) +
  wood(-6, 370, 160, 180, 0.7, '#5f9a45') +
  ground(172, '#e6cf6a', '#b8953f') +
  acacia(30, 194, 72) +
  shadow(280, 226, 40, 6) +
  giraffe(276, 226, 1.2) +
  zebra(112, 216, 1, -1) +
  zebra(170, 228, 1.1, -1) +
  tree(346, 186, 34);

export const kenya = {
  'park-maasai-mara': masaiMara,
  'giraffe-manor': giraffeManor,
  'nairobi-national-park': nairobi,
};

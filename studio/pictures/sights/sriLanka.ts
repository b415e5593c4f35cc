/*
 * Composes four Sri Lankan scenes as SVG strings, joined when the module loads and exported under
 * their keys. Each starts with its sky and works forward to the foreground, so the position of a
 * term in the sum decides what it covers. Repeated parts such as piers, steps and battlements are
 * mapped from an index or a list of positions, and their spacing has to match the width of the
 * part.
 */
import { across, fall, inside, lit } from '../ink';
import { cloud, shadow } from '../parts';
import { at, box, circle, line, path } from '../shapes';
import { arches, bars, eaves, STONE } from './building';
import { glints, ground, palm, sky, sun, wood } from './nature';
import { elephant } from './wildlife';

/**
 * The rock is filled with this outline and its streaks are held inside the same one. The streaks
 * run down to y 176, past its foot at 172, so they depend on that limit.
 */
const LION_ROCK = 'M104 172Q96 120 108 84Q114 58 150 50Q200 40 244 54Q262 66 260 100T268 172z';
/**
 * The steps lose 1 on either side as they rise by 8, which keeps them centred on x 182: the lowest
 * spans 164 to 200, the top one 169 to 195. The paws stand 44 to either side of that centre,
 * mirrored by side, and share the stairs' foot at y 222. Move all of these together.
 */
const sigiriya =
  sky('#f2a58a', '#ffd0a5', '#fff0cc') +
  sun(56, 84, 16) +
  path('M0 150Q80 128 160 142T360 134V190H0z', fall('#9fb58a', '#7fa56a')) +
  path(LION_ROCK, lit('#f0b585', '#c47f58', '#7f4a40')) +
  inside(
    path(LION_ROCK, '#000'),
    line(
      'M128 60Q120 110 126 176M158 52Q150 110 158 176M192 48Q198 110 188 176M226 50Q222 110 232 176M248 70L250 176',
      '#6b3a38',
      7,
      'opacity=".4"',
    ) + line('M112 110Q180 100 262 112', '#ffe0b5', 3, 'opacity=".7"'),
  ) +
  path('M108 82Q114 50 150 46Q200 34 246 50Q262 60 260 84Q230 66 184 64T108 82z', lit('#a9d45c', '#5f9f42')) +
  bars(190, 46, 6, 14, 8, 6, '#d99a70') +
  wood(-6, 370, 158, 240, 1.5, fall('#6fb04f', '#2f6a3f')) +
  path('M132 240L152 178H212L232 240z', '#e0c49a') +
  // The two paws of the stone lion, with the stairs between them.
  [-1, 1]
    .map((side) =>
      at(
        182 + side * 44,
        222,
        `<g transform="scale(${side} 1)">${path('M-24 0Q-26-26-10-34L-6-52H18L22 0z', lit('#f5c08f', '#cf8a5f', '#8f5445')) + path('M-26 0Q-30-14-20-16T-12 0zM-12 0Q-14-14-4-16T4 0zM3 0Q2-13 11-15T19 0z', '#ffd9ae')}</g>`,
      ),
    )
    .join('') +
  [0, 1, 2, 3, 4, 5]
    .map((k) => box(164 + k, 214 - k * 8, 36 - 2 * k, 8, 0, k % 2 ? '#fff0d0' : '#dfbd90'))
    .join('') +
  palm(40, 230, 76) +
  palm(322, 230, 84, -1);

/**
 * Each masonry piece is a pier 12 wide plus an arch of 36, so the list must advance by 48. The
 * piece at 60 has its pier up to 72 and its arch up to 108, where the next begins. The openings
 * stay unpainted and show the forest behind. Carriages 70 long stand 74 apart, and the engine at
 * 278 keeps the same gap of 4.
 */
const nineArches =
  sky('#7fc0ea', '#d3ecf5', '#f4f6e6') +
  path('M-4 60Q60 30 120 70T240 60 364 40V140H-4z', fall('#9fcfa0', '#6fae75')) +
  wood(-6, 370, 86, 200, 1.4, fall('#6fb55a', '#35754a')) +
  path('M-4 100H364V122H-4z', lit('#e6d5c0', '#b59f90', '#857570')) +
  [-36, 12, 60, 108, 156, 204, 252, 300, 348]
    .map((x) =>
      path(
        `M${x} 122V232H${x + 12}V146A18 18 0 0 1 ${x + 48} 146V122z`,
        lit('#dccab5', '#a8937f', '#75656a'),
      ),
    )
    .join('') +
  path('M-4 98H364V104H-4z', '#f4e9d9') +
  [0, 1, 2]
    .map(
      (k) =>
        box(56 + k * 74, 72, 70, 25, 4, lit('#4f9fe8', '#2463b5', '#173f85')) +
        bars(91 + k * 74, 82, 5, 12, 8, 9, '#dff2fc') +
        box(56 + k * 74, 89, 70, 3, 0, '#ffd23a'),
    )
    .join('') +
  path('M278 97V70H296L304 62H318Q326 66 326 78V97z', lit('#4f9fe8', '#2463b5', '#173f85')) +
  box(302, 68, 14, 11, 2, '#dff2fc') +
  line('M58 70H274', '#dfe6ee', 2) +
  wood(-8, 370, 204, 240, 1.2, fall('#8fcf5a', '#3f8a48')) +
  [18, 52, 300, 334, 120, 226].map((x, k) => palm(x, 232, 44 + (k % 3) * 8, k % 2 ? -1 : 1)).join('') +
  cloud(60, 40, 0.5, 0.8);

/**
 * The pole goes first, so that the man sits in front of it. His seat is 20 above the origin, the
 * pole's foot 20 below it, and the fishing line ends 2 below it. The cloth colour is used for both
 * the wrap and the headdress.
 */
const fisher = (x: number, y: number, size: number, cloth: string) =>
  at(
    x,
    y,
    line('M0 20V-62M-15-20H17', '#6b4427', 4) +
      line('M4-24L14-8 10 4M0-24L-8-10-3 2', '#8a5636', 5) +
      path('M-9-18Q-10-32 0-34T11-18z', cloth) +
      path('M-8-30Q-9-50 0-52T9-30z', '#8a5636') +
      circle(1, -60, 7, '#8a5636') +
      path('M-7-62Q-6-70 2-69T8-61Q0-66-7-62z', cloth) +
      line('M6-46L20-40', '#8a5636', 4) +
      line('M14-36Q40-66 62-58', '#6b4427', 2) +
      line('M62-58V2', '#fff', 1),
    size,
  );
/**
 * In the wave paths, t mirrors the previous control point, so crests and troughs alternate. Waves
 * come before the fishers to leave the poles unbroken. The fishers grow with y, from 0.8 at 184 to
 * 1.3 at 212, and the largest is painted last as the nearest. The headland follows its palm and
 * covers the foot of the trunk.
 */
const stiltFishing =
  sky('#5a4fa8', '#d9709f', '#ff9f6f', '#ffdc9a') +
  sun(196, 122, 24, '#fff3c0') +
  path('M0 140H360V240H0z', fall('#f5a080', '#4a5a9f')) +
  line('M170 150H226M160 160H236M176 170H214', '#fff0c4', 4, 'opacity=".8"') +
  line(
    'M0 182q15-9 30 0t30 0 30 0 30 0 30 0 30 0 30 0 30 0 30 0 30 0 30 0 30 0M-14 216q18-10 36 0t36 0 36 0 36 0 36 0 36 0 36 0 36 0 36 0 36 0',
    '#fff',
    4,
    'opacity=".55"',
  ) +
  palm(336, 150, 110, -1) +
  path('M290 152Q330 138 364 142V160H300z', '#3f3458') +
  fisher(72, 190, 1, '#e8414b') +
  fisher(262, 184, 0.8, '#ffc52e') +
  fisher(156, 212, 1.3, '#2fae8a') +
  glints('#fff0c4', [20, 160, 40], [280, 200, 44]);

/**
 * The battlements are 16 wide and 16 apart, so 23 of them reach x 368 and leave no gap at the
 * right edge. The cloth, casket and trunk cover are drawn in picture coordinates after the
 * elephant, not as part of it: whoever moves or resizes the elephant must adjust them too.
 */
const toothTemple =
  sky('#5f9fe6', '#bfe0f5', '#fff0d8') +
  cloud(60, 50, 0.6) +
  wood(-6, 370, 108, 170, 1.3, fall('#7fb95a', '#3f8048')) +
  path('M20 190V140H340V190z', lit('#ffffff', '#f2ece4', '#c9bcb5')) +
  eaves(120, 142, 190, 26, 130, STONE.tile) +
  eaves(196, 120, 130, 30, 60, STONE.tile) +
  eaves(190, 92, 76, 24, 20, { light: '#fff2a6', base: '#fccb3a', dark: '#e29a14', deep: '#a26209' }) +
  path('M186 70L190 54 194 70z', '#fcc935') +
  // The octagonal tower at the moat.
  path('M242 190V122H326V190z', across('#ffffff', '#f4eee6', '#b8aaa8')) +
  arches(284, 176, 4, 19, 11, 34, '#8f7a85') +
  path('M230 124Q250 116 262 90Q284 76 306 90Q318 116 338 124z', lit('#ffa377', '#d9663f', '#94402c')) +
  path('M280 82L284 64 288 82z', '#fcc935') +
  arches(110, 186, 8, 22, 12, 32, '#8f7a85') +
  path('M-4 188H364V204H-4z', lit('#ffffff', '#e3dad2')) +
  Array.from(
    { length: 23 },
    (_, k) => path(`M${k * 16} 192q-2-10 8-10t8 10v6h-16z`, '#fff') + circle(k * 16 + 8, 194, 2.4, '#b5a8b0'),
  ).join('') +
  ground(202, '#b5dc66', '#6fa845') +
  shadow(120, 230, 50, 5) +
  elephant(116, 230, 0.9) +
  path('M86 196Q110 178 146 182Q158 196 158 212Q130 222 92 212z', lit('#ff6a5c', '#c9263c')) +
  line('M90 206Q120 216 156 206M94 196Q120 200 154 194', '#ffd23a', 3.5) +
  path('M112 182L116 168H128L132 182z', '#ffd23a') +
  path('M116 168L122 154 128 168z', '#ffe98a') +
  path('M68 190Q80 186 84 198L76 206Q66 204 68 190z', '#c9263c');

/**
 * Quoted keys are independent of the constants' names, but sigiriya is shorthand, so its name is
 * also its key.
 */
export const sriLanka = {
  sigiriya,
  'nine-arches-bridge': nineArches,
  'stilt-fishing-weligama': stiltFishing,
  'temple-of-the-tooth': toothTemple,
};

import { ball, fall, lit } from './ink';
import { INK } from './parts';
import { circle, line, oval, path } from './shapes';

/* Inhabitants of the continents, each about 100 by 100, standing on the line 100. */

const eyes = (left: number, right: number, y: number, r: number) =>
  [left, right]
    .map((x) => circle(x, y, r, INK) + circle(x - r * 0.3, y - r * 0.35, r * 0.35, '#fff'))
    .join('');

const cheeks = (left: number, right: number, y: number, r: number) =>
  [left, right].map((x) => circle(x, y, r, '#ff5f5a', 'opacity=".32"')).join('');

export const panda = () => {
  const black = lit('#4a5c70', '#22303f', '#111b26');
  const white = ball('#ffffff', '#f6f9fc', '#c4d2df');
  return (
    oval(50, 74, 33, 27, white) +
    circle(24, 12, 12, black) +
    circle(76, 12, 12, black) +
    oval(21, 70, 11, 19, black, 'transform="rotate(24 21 70)"') +
    oval(79, 70, 11, 19, black, 'transform="rotate(-24 79 70)"') +
    circle(30, 90, 13, black) +
    circle(70, 90, 13, black) +
    oval(30, 92, 6, 5, '#6d7f92') +
    oval(70, 92, 6, 5, '#6d7f92') +
    oval(50, 34, 38, 32, white) +
    oval(33, 36, 9, 12, black, 'transform="rotate(28 33 36)"') +
    oval(67, 36, 9, 12, black, 'transform="rotate(-28 67 36)"') +
    circle(34, 35, 4.5, '#fff') +
    circle(66, 35, 4.5, '#fff') +
    circle(34.5, 35.5, 2.8, INK) +
    circle(65.5, 35.5, 2.8, INK) +
    oval(50, 46, 6, 4, INK) +
    line('M43 52Q47 57 50 52Q53 57 57 52', INK, 2.6) +
    cheeks(20, 80, 48, 5)
  );
};

export const lion = () => {
  const fur = lit('#ffe08a', '#f9b93a', '#e08a1a');
  const mane = ball('#e8813a', '#c9571f', '#8f3410');
  const curls = Array.from({ length: 12 }, (_, index) => {
    const angle = (Math.PI * index) / 6;
    return circle(50 + 30 * Math.cos(angle), 36 + 29 * Math.sin(angle), 10, '#b84a18');
  });
  return (
    line('M74 92Q96 92 92 70', '#e39a28', 6) +
    circle(92, 66, 7, '#b84a18') +
    oval(50, 80, 26, 22, fur) +
    path(
      'M34 66H48V100H38Q30 100 30 92zM52 66H66L70 92Q70 100 62 100H52z',
      lit('#ffe08a', '#f9b93a', '#d9841a'),
    ) +
    curls.join('') +
    circle(50, 36, 33, mane) +
    circle(30, 17, 8, '#f0a02c') +
    circle(70, 17, 8, '#f0a02c') +
    circle(50, 38, 24, fur) +
    eyes(41, 59, 35, 3.8) +
    circle(45, 47, 7, '#fff0cc') +
    circle(55, 47, 7, '#fff0cc') +
    path('M45 41H55Q54 47 50 47T45 41z', INK) +
    line('M50 47V50M45 52Q48 54 50 50Q52 54 55 52', INK, 2) +
    cheeks(33, 67, 45, 4)
  );
};

export const toucan = () =>
  path('M30 98L16 100 26 70z', '#10202f') +
  path('M28 34C34 8 66 6 70 30C74 56 66 86 44 90C22 90 20 62 28 34z', lit('#40566c', '#1d2d3d', '#0d1721')) +
  path(
    'M46 22C60 20 70 26 69 38C68 54 58 62 50 58C40 52 38 30 46 22z',
    lit('#ffffff', '#fff2b8', '#ffd75e'),
  ) +
  path(
    'M64 18C84 10 108 20 110 44C110 50 104 52 102 46C94 40 80 42 68 38C62 34 60 22 64 18z',
    lit('#ffd34d', '#ff9a1f', '#f0601a'),
  ) +
  path('M99 26C106 32 110 40 110 46Q106 52 102 46C102 38 102 32 99 26z', '#2a2030') +
  path('M68 38C80 42 94 40 102 46C92 50 76 50 66 44z', '#c9431a') +
  circle(55, 27, 7, '#38bdf8') +
  circle(55, 27, 4.5, INK) +
  circle(53.5, 25.5, 1.6, '#fff') +
  path('M26 44C40 44 48 62 40 82C28 84 20 66 26 44z', lit('#4f6880', '#24374a', '#0f1b27')) +
  line('M42 90V98M52 88V98', '#f08a2c', 5);

export const kangaroo = () => {
  const fur = lit('#f2b37a', '#d98145', '#a8562a');
  return (
    line('M34 84Q14 100-6 92', '#b8632f', 9) +
    path(
      'M62 2C68 2 70 12 68 20C82 20 92 28 92 35C92 41 82 42 74 41C72 50 72 58 70 66C66 84 62 92 60 93H74Q80 94 79 100H38C22 98 18 84 22 72C26 58 42 48 50 36C52 28 56 24 60 21C56 14 57 2 62 2z',
      fur,
    ) +
    path('M72 4C78 6 76 16 72 22L64 20C64 12 66 3 72 4z', '#c26d36') +
    path('M70 56C64 52 54 58 54 68C54 80 62 84 66 78C69 72 71 64 70 56z', '#ffdcb4') +
    circle(66, 58, 9, '#e89a5c') +
    path('M60 52L58 42 65 49zM70 50L74 42 74 52z', '#d98145') +
    eyes(64, 70, 57, 1.6) +
    line('M56 46Q66 48 72 54', '#a8562a', 6) +
    circle(74, 29, 3.2, INK) +
    circle(73, 28, 1, '#fff') +
    circle(90, 34, 3.2, INK)
  );
};

export const liberty = () => {
  const copper = lit('#c4f5e4', '#7fd6bd', '#3a9a86');
  return (
    path('M24 92H76V100H24z', '#b9895a') +
    path('M34 92C36 70 36 58 38 48H62C66 60 66 74 68 92z', copper) +
    line('M46 56Q44 74 44 88M56 54Q58 72 58 88', '#3a9a86', 2.6) +
    path('M60 50L84 22', 'none') +
    line('M60 50L76 18', '#8fdcc6', 10) +
    path('M70 14H84L80 22H74z', '#fbbd0f') +
    path('M77-8C86 2 84 12 77 14C70 12 68 2 77-8z', lit('#fff0a0', '#ffb01f', '#f0601a')) +
    box2(30, 54, 14, 22) +
    circle(50, 34, 12, lit('#d9fbef', '#9be3cd', '#55b09b')) +
    path(
      'M36 28L28 16 40 22 40 8 47 19 52 5 55 19 63 9 62 22 72 17 64 28Q50 20 36 28z',
      lit('#d9fbef', '#7fd6bd', '#3a9a86'),
    ) +
    eyes(46, 54, 34, 1.6) +
    line('M47 40Q50 42 53 40', INK, 1.6)
  );
};

const box2 = (x: number, y: number, w: number, h: number) =>
  `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="2" fill="${fall('#d9fbef', '#5fbfa8')}" transform="rotate(-10 ${x} ${y})"/>`;

/*
 * Builds the figures of the journey tiles as strings of SVG shapes. A figure is a sum of shapes in
 * which later ones cover earlier ones, so the order of the terms is the order of depth. A shading
 * that several parts share is made once at the top of its figure and passed on as a fill. The
 * tiles scale a figure and set it down by the point 50,100, so moving a figure within its square
 * also moves it away from its shadow.
 */
import { ball, body, fall, lit } from './ink';
import { INK } from './parts';
import { box, circle, line, oval, path } from './shapes';

/* Who lives on the continents, each about 100 by 100, standing on the line 100. */

const eye = (x: number, y: number, r: number) =>
  circle(x, y, r, INK) + circle(x - r * 0.3, y - r * 0.35, r * 0.4, '#fff');

/**
 * Both cheeks share height and size. The kangaroo, seen from the side, passes the same x twice:
 * the two layers of .32 lie on each other and cover about .54.
 */
const cheeks = (left: number, right: number, y: number, r: number) =>
  [left, right].map((x) => circle(x, y, r, '#ff5f5a', 'opacity=".32"')).join('');

export const panda = () => {
  const black = lit('#4a5c70', '#22303f', '#111b26');
  const white = ball('#ffffff', '#f6f9fc', '#c4d2df');
  // The head comes after the ears and arms and hides their inner ends, so these are plain ovals.
  // The glint sits 1.6 to the left in both eyes instead of being mirrored, as the light comes from
  // one side.
  return (
    oval(50, 74, 33, 27, white) +
    circle(23, 13, 12, black) +
    circle(77, 13, 12, black) +
    oval(21, 70, 11, 19, black, 'transform="rotate(24 21 70)"') +
    oval(79, 70, 11, 19, black, 'transform="rotate(-24 79 70)"') +
    circle(30, 89, 13, black) +
    circle(70, 89, 13, black) +
    oval(30, 91, 6, 5, '#6d7f92') +
    oval(70, 91, 6, 5, '#6d7f92') +
    oval(50, 34, 38, 32, white) +
    oval(33, 36, 10, 13, black, 'transform="rotate(30 33 36)"') +
    oval(67, 36, 10, 13, black, 'transform="rotate(-30 67 36)"') +
    [34.5, 65.5].map((x) => circle(x, 34.5, 5.4, '#0b131c') + circle(x - 1.6, 32.4, 2.4, '#fff')).join('') +
    oval(50, 46, 5.5, 3.8, INK) +
    line('M43.5 52Q47 56 50 52Q53 56 56.5 52', INK, 2.4) +
    cheeks(20, 80, 48, 5)
  );
};

export const lion = () => {
  const fur = body('#ffe28e', '#fbbf45', '#dd861a');
  // Twelve curls, 30 degrees apart, around the middle of the head. As y grows downwards, they run
  // clockwise from the right: index 3 lies at 50,65, the lowest point. They reach 31 + 10.5 = 41.5
  // to the side, and the disc of radius 33 drawn over them leaves a wavy rim of 8.5.
  const curls = Array.from({ length: 12 }, (_, index) => {
    const angle = (Math.PI * index) / 6;
    return circle(50 + 31 * Math.cos(angle), 35 + 30 * Math.sin(angle), 10.5, '#b04314');
  });
  // From back to front: tail, body, paws, mane, ears, face. The ears have to come between mane and
  // face, since the face covers their lower edge while the mane must not cover them.
  return (
    line('M70 92Q96 96 92 70', '#e39a28', 6) +
    circle(92, 66, 8, '#b04314') +
    path('M28 98Q20 70 36 56H64Q80 70 72 98Q50 103 28 98z', fur) +
    path(
      'M50 74V98M38 88Q36 92 37 97M62 88Q64 92 63 97',
      'none',
      'stroke="#b8661a" stroke-width="2.4" stroke-linecap="round"',
    ) +
    oval(38, 97, 10, 5.5, '#ffd67a') +
    oval(62, 97, 10, 5.5, '#ffd67a') +
    curls.join('') +
    circle(50, 35, 33, ball('#f08c42', '#cf5c20', '#993a10')) +
    circle(29, 15, 8, '#f0a02c') +
    circle(71, 15, 8, '#f0a02c') +
    circle(29.5, 16, 4, '#c9571f') +
    circle(70.5, 16, 4, '#c9571f') +
    circle(50, 37, 25, ball('#ffeaa8', '#fdc650', '#ec9f2c')) +
    eye(40, 34, 4.4) +
    eye(60, 34, 4.4) +
    circle(45, 47, 7.5, '#fff3d6') +
    circle(55, 47, 7.5, '#fff3d6') +
    path('M44.5 40H55.5Q54.5 47 50 47T44.5 40z', INK) +
    line('M50 47V49.5M44.5 52Q48.5 54 50 49.500Q51.5 54 55.5 52', INK, 2) +
    cheeks(32, 68, 45, 4.5)
  );
};

/**
 * The beak is painted whole first, then its dark tip and its lower half are laid on top, so their
 * edges have to follow the first outline. It reaches x 114, beyond the usual square, which needs
 * room to the right wherever the bird is placed.
 */
export const toucan = () =>
  path(
    'M34 74L14 96Q12 101 18 101L30 99 42 86z',
    '#13212f',
    'stroke="#13212f" stroke-width="3" stroke-linejoin="round"',
  ) +
  path('M26 34C24 4 66 2 71 28C76 56 68 90 44 91C20 90 22 58 26 34z', ball('#5b748d', '#26394b', '#0d1721')) +
  path(
    'M44 18C60 12 72 24 71 38C70 56 58 64 50 60C38 54 34 26 44 18z',
    lit('#ffffff', '#fff2b8', '#ffd75e'),
  ) +
  path(
    'M64 16C86 6 112 18 114 43C114 50 107 52 105 46C96 40 82 42 68 39C60 34 58 20 64 16z',
    lit('#ffdf5e', '#ff9a1f', '#f0561a'),
  ) +
  path('M103 23C111 30 114 38 114 44Q110 53 105 46C106 38 106 30 103 23z', '#2a2030') +
  path('M68 39C82 42 96 40 105 46C94 52 76 52 65 46z', '#c9431a') +
  path('M72 18Q88 12 100 24', 'none', 'stroke="#fff" stroke-width="4" stroke-linecap="round" opacity=".5"') +
  circle(55, 26, 8, '#38bdf8') +
  eye(55.5, 26, 5) +
  path('M26 44C42 42 50 64 38 86C22 84 20 62 26 44z', lit('#6d879f', '#2c4054', '#101c28')) +
  line('M43 90V98M53 89V98', '#f08a2c', 5.5);

export const kangaroo = () => {
  const fur = body('#f9c38c', '#dd8a4c', '#a3522a');
  // The young one is drawn complete, and the pouch, a patch in the mother's own fur, is then laid
  // over its chin; moved further up, the patch would lie behind the head. The tail swings out to
  // about x -13, left of the square.
  return (
    path('M34 72C20 88 6 90-8 87C-15 87-15 97-8 98C12 103 34 101 46 92z', fur) +
    oval(59, 6, 5.5, 13, '#e79a5e', 'transform="rotate(-14 59 6)"') +
    oval(69, 5, 5.5, 13, '#f2ae74', 'transform="rotate(10 69 5)"') +
    oval(69, 7, 2.6, 9, '#b8632f', 'transform="rotate(10 69 7)"') +
    path('M24 70C30 50 48 46 53 30C56 20 72 22 73 36C75 54 74 74 62 92H34Q20 86 24 70z', fur) +
    path(
      'M52 24C52 12 66 9 76 14C88 18 97 25 96 31C95 38 82 39 74 38C62 39 52 35 52 24z',
      lit('#ffd0a0', '#e99b5c', '#c26d36'),
    ) +
    oval(93.5, 28, 4, 3.4, INK) +
    eye(75, 23, 3.8) +
    cheeks(68, 68, 31, 3.6) +
    path('M74 44C76 58 74 74 66 86C56 84 54 66 58 56Q64 46 74 44z', '#ffe3c2') +
    oval(59, 55, 3, 6, '#c97a42', 'transform="rotate(-24 59 55)"') +
    oval(71, 54, 3, 6, '#c97a42', 'transform="rotate(20 71 54)"') +
    circle(65, 63, 8.5, lit('#ffc990', '#dd8a4c')) +
    eye(62, 62, 1.7) +
    eye(69, 62, 1.7) +
    oval(65.8, 66, 1.8, 1.3, INK) +
    path('M54 66Q64 74 75 65Q75 80 66 88Q54 86 54 66z', fur) +
    line('M56 44Q66 48 77 50', '#b8632f', 6) +
    circle(40, 77, 18, ball('#f4b57c', '#dd8a4c', '#b8632f')) +
    path('M36 90H74Q83 91 83 100H42Q30 100 30 94z', lit('#f2ae74', '#c97a42'))
  );
};

export const liberty = () => {
  const copper = body('#d6fbef', '#86dcc4', '#2f8f7d');
  // Seven rays, 26 degrees apart. Each is drawn upright around 0,0, turned there and only then
  // moved to the middle of the head at 50,34. Their feet start 14 from that middle and the head
  // has a radius of 17, so the head, drawn later, hides them.
  const rays = [-78, -52, -26, 0, 26, 52, 78].map((turn) =>
    path(
      'M-4-14L0-33 4-14z',
      '#8fe0ca',
      `stroke="#8fe0ca" stroke-width="2" stroke-linejoin="round" transform="translate(50 34) rotate(${turn})"`,
    ),
  );
  // The arm is two lines: a wide dark one, and a narrower light one shifted by 1 to the upper
  // left, which leaves a shaded edge at the lower right. The flame rises to y -16, above the
  // square.
  return (
    box(20, 90, 60, 11, 3, lit('#f3dcb4', '#c9a06a')) +
    line('M62 58L83 26', '#5fbfa8', 12) +
    line('M61 57L82 25', '#9ce8d3', 9) +
    line('M82 24L84 16', '#d98a00', 5) +
    path(
      'M75 8H93L88 18H80z',
      lit('#ffe27a', '#f0a000'),
      'stroke="#fbbd0f" stroke-width="2" stroke-linejoin="round"',
    ) +
    path('M84-16C95-4 94 8 84 9C74 8 73-4 84-16z', lit('#fff3ae', '#ffb01f', '#f0501a')) +
    path(
      'M32 92Q36 74 33 58Q34 48 50 48T67 58Q64 74 69 92z',
      copper,
      'stroke="#6fcdb5" stroke-width="2" stroke-linejoin="round"',
    ) +
    line('M40 56Q46 74 43 90M54 54Q60 74 57 90M47 60Q54 74 50 90', '#3f9f8b', 2.4, 'opacity=".7"') +
    box(22, 56, 17, 24, 3, lit('#e6fff7', '#8ad9c2'), 'transform="rotate(-12 30 68)"') +
    line('M28 65l8-2M29 70l8-2', '#3f9f8b', 2) +
    rays.join('') +
    circle(50, 34, 17, ball('#e9fff8', '#a6ead6', '#5bb8a2')) +
    path(
      'M33 30Q50 16 67 30L66 22Q50 8 34 22z',
      fall('#d6fbef', '#5fbfa8'),
      'stroke="#8fe0ca" stroke-width="2" stroke-linejoin="round"',
    ) +
    eye(44, 35, 2.7) +
    eye(56, 35, 2.7) +
    line('M46 42Q50 45.5 54 42', INK, 2.2) +
    cheeks(38.5, 61.5, 40, 3)
  );
};

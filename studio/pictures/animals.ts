/*
 * Draws animals as strings of SVG markup: the shape helpers turn numbers and a paint into
 * elements, the ink helpers turn colours into paints, and a drawing joins its elements. SVG paints
 * in the order of the string, so the order of the terms decides what covers what, and moving a
 * term can hide it. y grows downwards. Some parts reach beyond 0 to 100, so whoever places a
 * drawing has to leave room around it.
 */
import { ball, body, fall, lit } from './ink';
import { INK } from './parts';
import { at, circle, line, oval, path } from './shapes';

/* Animals of the continents, each about 100 by 100, standing on the line 100. */

const eye = (x: number, y: number, r: number) =>
  circle(x, y, r, INK) + circle(x - r * 0.3, y - r * 0.35, r * 0.4, '#fff');

/**
 * Joined with an empty string, as an array would put a comma into the markup. Side views pass the
 * same x twice: the two circles then lie on each other and cover 1 - 0.68 × 0.68, about 54
 * percent, instead of 32.
 */
const cheeks = (left: number, right: number, y: number, r: number) =>
  [left, right].map((x) => circle(x, y, r, '#ff5f5a', 'opacity=".32"')).join('');

export const panda = () => {
  const black = lit('#4a5c70', '#22303f', '#111b26');
  const white = ball('#ffffff', '#f6f9fc', '#c4d2df');
  // Pairs mirror each other about x = 50, such as 21 and 79, with opposite angles; each limb turns
  // about its own centre, which is repeated in the transform. Change both halves together. The
  // highlights in the eyes are the exception: they sit 1.6 to the left in both, so the light seems
  // to come from one side.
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
  // Twelve curls stand 30 degrees apart on an oval around the head. Index 0 lies at 81, 35 and
  // index 3 at 50, 65, below the head. Neighbours are about 16 apart and 21 wide, so the ring has
  // no gaps.
  const curls = Array.from({ length: 12 }, (_, index) => {
    const angle = (Math.PI * index) / 6;
    return circle(50 + 31 * Math.cos(angle), 35 + 30 * Math.sin(angle), 10.5, '#b04314');
  });
  // The tail comes before the body, which hides its root. The curls come before the disc of radius
  // 33, so about 8 units of them show around it as the edge of the mane.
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
 * A side view, so nothing is mirrored. The beak reaches to x = 114. The legs come last because
 * they start at y = 90, just inside the body, and would lose their upper ends if they were painted
 * before it.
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
  // The young one is painted before the pouch, whose edge sags to about y = 70 and hides what lies
  // below; its nose ends at 67.3 and stays visible. The tail reaches left to about x = -13.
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

export const fox = () => {
  const fur = body('#ffb066', '#f47a2c', '#c9501a');
  const tip = '#fff6ea';
  // Draws a part twice, with side as -1 and 1. An x of 50 + side * 9 gives 41 and 59, so a pair is
  // described once and stays symmetrical.
  const both = (draw: (side: number) => string) => draw(-1) + draw(1);
  // In path data a minus sign also separates numbers, so the ears' y of -5 follows the inserted x
  // without a space; a positive value there would need one. The ears rise to y = -6, and the head
  // is painted after them to cover their lower ends.
  return (
    path('M62 96C92 100 110 78 100 50C97 41 88 42 87 51C86 66 78 76 60 78z', fur) +
    path('M103 66C103 56 101 47 96 44.500C90 42.500 87 47 87 53Q93 64 103 66z', tip) +
    path('M30 98C24 78 32 58 50 56C68 58 76 78 70 98z', fur) +
    path('M50 60C60 62 62 78 50 90C38 78 40 62 50 60z', tip) +
    both((side) => line(`M${50 + side * 9} 82V96`, '#f07a30', 11)) +
    both((side) => line(`M${50 + side * 9} 92V95`, '#3a2530', 11)) +
    both(
      (side) =>
        path(
          `M${50 + side * 37} 34C${50 + side * 43} 18 ${50 + side * 41}-5 ${50 + side * 36}-6C${50 + side * 29}-6 ${50 + side * 17} 7 ${50 + side * 10} 16z`,
          fur,
        ) +
        path(
          `M${50 + side * 34} 24C${50 + side * 38} 12 ${50 + side * 37} 2 ${50 + side * 34} 1C${50 + side * 30} 1 ${50 + side * 22} 9 ${50 + side * 18} 16z`,
          '#4a2a30',
        ),
    ) +
    path('M50 64C34 63 10 52 11 38C13 20 32 12 50 12S87 20 89 38C90 52 66 63 50 64z', fur) +
    both((side) =>
      path(
        `M50 64C${50 + side * 16} 63 ${50 + side * 40} 52 ${50 + side * 39} 38C${50 + side * 28} 36 ${50 + side * 14} 42 50 52z`,
        tip,
      ),
    ) +
    eye(34, 36, 5) +
    eye(66, 36, 5) +
    oval(50, 53, 6, 4.6, INK) +
    cheeks(22, 78, 45, 4.5)
  );
};

/** A bear with a fish that it has caught. */
export const bear = () => {
  const fur = ball('#c98d5a', '#95592f', '#633518');
  const both = (draw: (side: number) => string) => draw(-1) + draw(1);
  // The fish is drawn around its own origin and then placed at 47, 74. It comes after the belly
  // and before the arms, so the arms lie over it and seem to hold it. An arm turns about its own
  // centre: side -1 gives rotate(-38 23 69).
  return (
    oval(50, 74, 34, 27, fur) +
    oval(50, 78, 20, 17, '#c58a58') +
    both((side) => circle(50 + side * 21, 90, 12, fur) + oval(50 + side * 21, 92, 6.5, 5.5, '#e3b083')) +
    at(
      47,
      74,
      path(
        'M34-4L52-16Q48-3 52 10L34 3Q14 14-14 14C-34 13-46 6-50 0C-46-8-34-14-14-14Q14-14 34-4z',
        fall('#ff9a86', '#ff8473', '#ffe3da'),
      ) +
        line('M-32-10Q-26 0-32 10', '#d9503f', 2.6) +
        eye(-40, -3, 3.4),
      0.95,
      -10,
    ) +
    both((side) =>
      oval(50 + side * 27, 69, 9, 13, fur, `transform="rotate(${side * 38} ${50 + side * 27} 69)"`),
    ) +
    both((side) => circle(50 + side * 26, 12, 11, fur) + circle(50 + side * 25, 14, 5.5, '#e3b083')) +
    oval(50, 33, 36, 30, fur) +
    oval(50, 45, 15, 11.5, '#eec59d') +
    eye(34, 31, 5) +
    eye(66, 31, 5) +
    oval(50, 39.5, 6.5, 4.6, INK) +
    line('M50 43V47M43.500 49Q47 52 50 48Q53 52 56.500 49', INK, 2.2) +
    cheeks(22, 78, 42, 4.5)
  );
};

/**
 * Legs and beak come before the body and the head that hide their upper ends: the beak starts at
 * 19, 34, inside the head's circle, and ends at x = -4. The small l in the feathers' path makes
 * its numbers relative, so each stroke runs a few units down to the right.
 */
export const kiwi = () =>
  line('M44 74L42 97H32M62 74L62 97H52', '#d99a4a', 6) +
  path(
    'M24 34C40 26 74 30 82 54C86 76 66 84 50 82C30 80 22 60 24 34z',
    ball('#b98a5e', '#86552f', '#5a3519'),
  ) +
  line('M19 34Q4 50-4 72', '#f3d3a0', 6) +
  circle(29, 31, 17, ball('#c79a6c', '#8f5d35', '#69401f')) +
  line('M54 48l5 5M66 46l5 6M48 62l5 5M62 62l5 5', '#d9ad80', 3, 'opacity=".7"') +
  eye(24, 28, 4.2) +
  cheeks(30, 30, 38, 3.5);

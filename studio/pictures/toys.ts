/*
 * Makes functions that each put one small SVG drawing at a given point and size. Most go through
 * `toy`, which takes a drawing built while the module loads and lays a shadow beneath it; the boat
 * and the whale build theirs on each call, with a pale oval of water instead. Heights are
 * negative, as `y` grows downwards from the ground at 0.
 */
import { ball, lit } from './ink';
import { HUES, shadow, surface } from './parts';
import { at, circle, line, oval, path } from './shapes';

/* Small things that stand on a continent, each on the point 0,0 and about 30 high. */

type Toy = (x: number, y: number, size?: number) => string;

/**
 * `width` sets only the shadow and doesn't scale the content: 34 gives 21.08 and 5.78. The shadow
 * comes first, to lie underneath, and inside `at`, to scale with the toy.
 */
const toy =
  (width: number, content: string): Toy =>
  (x, y, size = 1) =>
    at(x, y, shadow(2, 0, width * 0.62, width * 0.17) + content, size);

/** A shape with round corners. */
const soft = (d: string, paint: string, width = 3) =>
  path(d, paint, `stroke="${paint}" stroke-width="${width}" stroke-linejoin="round"`);

/**
 * The dark shape shares the tip and the right corner of the mountain to shade that side, and the
 * snow covers both.
 */
export const peak = toy(
  34,
  soft('M-2-28L15-1H-17z', lit('#b9c9d8', '#8299b0', '#566f89')) +
    path('M-2-28L15-1H2L-1-14z', '#2c4664', 'opacity=".3"') +
    soft('M-2-29L4.500-18 1.500-19.5-1.500-16-4.500-19-8-18z', '#fff'),
);

/**
 * The upper tier reaches down to -13 and hides the tip of the lower one at -17, so it has to come
 * later.
 */
export const pine = toy(
  16,
  soft('M-1.500-6H1.500V0H-1.500z', '#8a5527', 1) +
    soft('M0-17L8-4H-8z', lit('#4fbf7c', '#1f8f5c', '#0f6044'), 2) +
    soft('M0-27L6-13H-6z', lit('#7fdc9c', '#2fa56c', '#14724e'), 2),
);

export const tree = toy(
  22,
  path('M-2-10H2L2.500 0H-2.500z', '#8a5527') +
    circle(-6, -14, 7, surface(HUES.leaf)) +
    circle(6, -14, 7, surface(HUES.leaf)) +
    circle(0, -20, 9, surface(HUES.leaf)),
);

/** An acacia with the flat crown of the savanna. */
export const acacia = toy(
  24,
  line('M0 0Q-1-8-6-15M0-5Q2-10 8-15', '#7a4a20', 3) +
    path(
      'M-17-15Q-17-23-4-24Q14-26 18-17Q18-13 12-13H-12Q-17-13-17-15z',
      lit('#a8d94f', '#5d9c2b', '#336b1f'),
    ),
);

/**
 * The thin light strokes follow the dark leaves one unit higher, as a highlight.
 */
export const palm = toy(
  20,
  line('M1 0Q-2-10 3-19', '#b07a3c', 3.5) +
    line('M3-20Q-5-27-12-18M3-20Q-4-20-8-11M3-20Q9-28 16-19M3-20Q11-20 13-11', '#2a9a57', 4.5) +
    line('M3-21Q-5-27-12-19M3-21Q9-27 15-20', '#7fd67f', 1.8),
);

export const cactus = toy(
  14,
  line('M0-2V-22M0-9H-7V-15M0-7H7V-17', '#1f8f5c', 6) + line('M-1.500-3V-22M-8-10V-15', '#7fdc9c', 1.6),
);

/**
 * The smaller pyramid comes first, so the large one stands in front of it.
 */
export const pyramid = toy(
  40,
  soft('M10-18L26-1H-4z', '#d99a3a', 2) +
    soft('M-6-25L14-1H-26z', lit('#ffe2a0', '#f3bd5c'), 2) +
    path('M-6-25L14-1H-1z', '#a8661f', 'opacity=".5"'),
);

/** A red rock in the desert. */
export const rock = toy(
  44,
  path('M-23 0Q-22-13-12-14L8-15Q20-14 23 0z', lit('#ff9a5c', '#e0602f', '#a53a1c')) +
    line('M-10-9L-12-3M0-10V-3M10-9L12-3', '#8c2f18', 1.8, 'opacity=".45"'),
);

/**
 * The dome and the walls meet at -12, so move them together.
 */
export const whiteDome = toy(
  30,
  path('M-12-12H12V0H-12z', lit('#ffffff', '#e9edf7', '#b9c3dc')) +
    path(
      'M0-30C2-25 9-22 9-16C9-13 8-12 7-12H-7C-8-12-9-13-9-16C-9-22-2-25 0-30z',
      ball('#ffffff', '#f1f3fb', '#b4bedb'),
    ) +
    path('M-3.500 0V-6Q-3-9 0-10Q3-9 3.500-6V0z', '#8794bd') +
    line('M-17-1V-17M17-1V-17', '#f1f3fb', 3.2),
);

/**
 * `floor` counts from 0, so the roofs sit at -7, -17 and -27 and shrink upwards.
 */
export const pagoda = toy(
  26,
  path('M-4-30H4L7 0H-7z', lit('#fff4dc', '#f0d3a0')) +
    [1, 0.82, 0.64]
      .map((size, floor) =>
        at(
          0,
          -7 - 10 * floor,
          path('M0-10L8-5Q12-3 16-3.500L12 0H-12L-16-3.500Q-12-3-8-5z', lit('#ff8a74', '#d8323e')),
          size,
        ),
      )
      .join('') +
    line('M0-37V-41', '#fbbd0f', 2.4) +
    path('M-2.500 0V-5H2.500V0z', '#a8661f'),
);

/** White roofs like shells, at a harbour. */
export const shells = toy(
  34,
  path('M-17-4H17L14 0H-14z', '#c9a06a') +
    path(
      'M-15-4Q-14-15-3-19Q-3-8-6-4zM-6-4Q-4-18 7-24Q7-10 3-4zM4-4Q6-13 15-16Q15-8 13-4z',
      lit('#ffffff', '#eef3fa', '#b8c6d8'),
    ),
);

/** A sailing boat, which has no shadow on the water. */
export const boat: Toy = (x, y, size = 1) =>
  at(
    x,
    y,
    oval(0, 1, 17, 3.5, '#8fdcff', 'opacity=".35"') +
      path('M-12-5H13Q11 1 6 1H-7Q-11 1-12-5z', surface(HUES.coral)) +
      path('M-1-7V-27Q9-19 11-7z', lit('#ffffff', '#dbe8f4')) +
      path('M-3-8V-22Q-10-15-11-8z', lit('#ffe27a', '#fbbd0f')),
    size,
  );

/**
 * `x`,`y` is a point on the water line, and the pale belly is painted over the body.
 */
export const whale: Toy = (x, y, size = 1) =>
  at(
    x,
    y,
    oval(0, 0, 20, 4, '#8fdcff', 'opacity=".35"') +
      path(
        'M-17 0C-18-12-6-15 2-13C10-11 12-5 17-8Q14-13 15-17Q19-16 20-13Q22-16 25-16Q25-9 20-6Q19 0 12 0z',
        lit('#8fdcff', '#3f9fd8', '#1d66a6'),
      ) +
      path('M-17 0Q-17-4-15-5Q-8-2 2-3L4 0z', '#d9f0fc') +
      circle(-10, -7, 1.5, '#12304d') +
      line('M-5-15Q-6-20-10-20M-5-15Q-4-20 0-20', '#d9f3ff', 2),
    size,
  );

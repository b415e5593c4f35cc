/*
 * Draws the topic signs as strings of SVG shapes and offers the frame to put them in. The entries
 * of the table hold only the shapes, without a picture around them, so a caller picks one and
 * passes it to `topic`. The entries are built once, while the module loads, which is why the
 * shared wall paint and the helpers for rows of windows and columns stand above the table.
 */
import { lit, picture } from './ink';
import { ironTower } from './landmarks';
import { face, globe, HUES, INK, surface } from './parts';
import { at, box, circle, line, path } from './shapes';

/* A sign for each topic, drawn on 64 by 64 and shown at half that size on a dark bar. */

const wall = lit('#ffffff', '#eef3f8', '#bccbd9');
/**
 * Pairs each `x` with each `y`, both taken as the upper left corner of a window, so [26, 34] with
 * [14, 23, 32, 41] gives eight windows in two columns. At the default height of 5, steps of 9
 * leave gaps of 4. An empty list gives an empty string.
 */
const windows = (xs: number[], ys: number[], color = '#26ade4', w = 5, h = 5) =>
  xs.flatMap((x) => ys.map((y) => box(x, y, w, h, 1, color))).join('');
/**
 * Each `x` is the middle of a column, as the line is 5 wide: 14 covers 11.5 to 16.5. `y` grows
 * downwards, so `top` is the smaller number.
 */
const columns = (xs: number[], top: number, bottom: number) =>
  xs.map((x) => line(`M${x} ${top}V${bottom}`, '#fff', 5)).join('');

/**
 * The order within an entry is the order of painting. In `cities` the middle tower spans 21 to 43
 * and comes after its neighbours, which end at 23 and start at 41, so it covers 2 units of both;
 * the windows follow last. The outlines of width 3 round the corners but also add 1.5 on every
 * side: in `states` the edges at 30 and 35 leave a visible gap of 2, not 5. In `travel` the plane
 * is drawn around 0,0, and `side` mirrors the wings by changing the sign of their `x`.
 */
export const TOPICS: Readonly<Record<string, string>> = {
  countries: globe(32, 32, 29, 'globeAfrica'),
  capitals:
    path('M12 30H52V54H12z', wall) +
    path('M18 30Q18 12 32 12T46 30z', surface(HUES.sun)) +
    line('M32 12V5', '#ffd75e', 4) +
    windows([18, 29.5, 41], [36], '#8fa6bc', 5, 14) +
    box(6, 52, 52, 7, 3, '#cfdbe7'),
  sights: at(-1, 0, ironTower(), 0.65),
  states:
    path(
      'M6 14L30 8V30L22 34 24 56 6 52z',
      surface(HUES.coral),
      'stroke="#ff5f5a" stroke-width="3" stroke-linejoin="round"',
    ) +
    path(
      'M35 8L58 14V30H36z',
      surface(HUES.sun),
      'stroke="#fbbd0f" stroke-width="3" stroke-linejoin="round"',
    ) +
    path(
      'M35 35H58V50L30 57 28 38z',
      surface(HUES.mint),
      'stroke="#2fbd85" stroke-width="3" stroke-linejoin="round"',
    ),
  cities:
    box(6, 28, 17, 30, 3, surface(HUES.sky)) +
    box(41, 20, 17, 38, 3, surface(HUES.grape)) +
    box(21, 8, 22, 50, 3, wall) +
    windows([26, 34], [14, 23, 32, 41], '#5fbdec') +
    windows([45], [27, 36, 45], '#e6dbff', 9, 4) +
    windows([10], [34, 43], '#d5f1ff', 8, 4),
  mountains:
    path(
      'M40 16L62 56H22z',
      surface(HUES.slate),
      'stroke="#415c78" stroke-width="3" stroke-linejoin="round"',
    ) +
    path(
      'M24 8L48 56H2z',
      lit('#a9bccf', '#7f98b0', '#56708a'),
      'stroke="#7f98b0" stroke-width="3" stroke-linejoin="round"',
    ) +
    path(
      'M24 7L34 27L28 24 24 29 18 24 13 28z',
      '#fff',
      'stroke="#fff" stroke-width="3" stroke-linejoin="round"',
    ),
  seas:
    path('M2 22Q10 12 18 22T34 22T50 22T62 20V34H2z', '#8fdcff') +
    path('M2 36Q10 26 18 36T34 36T50 36T62 34V48H2z', '#26ade4') +
    path('M2 48Q10 40 18 48T34 48T50 48T62 46V50Q60 58 50 58H14Q4 58 2 50z', '#1478b8'),
  nature:
    box(28, 38, 8, 20, 3, '#a8662f') +
    circle(20, 32, 14, surface(HUES.leaf)) +
    circle(44, 32, 14, surface(HUES.leaf)) +
    circle(32, 20, 16, surface(HUES.leaf)),
  'state-capitals':
    path(
      'M8 26L32 10L56 26z',
      surface(HUES.mint),
      'stroke="#2fbd85" stroke-width="3" stroke-linejoin="round"',
    ) +
    columns([14, 26, 38, 50], 32, 48) +
    box(6, 52, 52, 7, 3, '#cfdbe7'),
  history:
    path('M14 6H50V12L38 30V34L50 52V58H14V52L26 34V30L14 12z', lit('#d9f3ff', '#8fd2f2')) +
    path('M20 16H44L34 30H30zM20 54Q32 36 44 54z', surface(HUES.sun)) +
    box(9, 3, 46, 8, 4, surface(HUES.coral)) +
    box(9, 53, 46, 8, 4, surface(HUES.coral)),
  buildings:
    path('M2 50Q10 44 18 50T34 50T50 50T62 49V54Q60 60 54 60H10Q4 60 2 54z', surface(HUES.sky)) +
    line('M4 36Q14 30 18 9Q32 44 46 9Q50 30 60 36', '#ff9d8a', 3.5) +
    line('M25 27V40M32 31V40M39 27V40', '#ff9d8a', 2.5) +
    box(14, 5, 8, 49, 3, surface(HUES.coral)) +
    box(42, 5, 8, 49, 3, surface(HUES.coral)) +
    box(2, 37, 60, 7, 3, surface(HUES.snow)),
  people:
    path('M7 60Q7 36 32 36T57 60z', surface(HUES.coral)) +
    circle(32, 22, 17, surface(HUES.sun)) +
    face(32, 23, 17),
  sports:
    circle(32, 32, 28, surface(HUES.snow)) +
    path(
      'M32 20L43 28 39 41H25L21 28z',
      '#2c4664',
      'stroke="#2c4664" stroke-width="3" stroke-linejoin="round"',
    ) +
    line('M32 20V6M43 28L57 22M39 41L48 54M25 41L16 54M21 28L7 22', '#2c4664', 4),
  culture:
    path('M6 30Q6 8 32 8T58 30Q58 42 46 40Q38 38 38 46Q40 58 28 56Q6 52 6 30z', surface(HUES.cream)) +
    circle(18, 28, 5, '#ff5f5a') +
    circle(30, 18, 5, '#fbbd0f') +
    circle(45, 22, 5, '#26ade4') +
    circle(20, 42, 5, '#2fbd85'),
  travel: at(
    31,
    33,
    [1, -1]
      .map((side) =>
        path(
          `M0-9L${side * 30} 10V17L0 9zM0 17L${side * 13} 25V30L0 27z`,
          surface(HUES.sky),
          'stroke="#26ade4" stroke-width="3" stroke-linejoin="round"',
        ),
      )
      .join('') +
      path('M0-33C5-29 7-20 7-12V18Q6 28 0 33Q-6 28-7 18V-12C-7-20-5-29 0-33z', wall) +
      path('M-4.500-20Q0-24 4.500-20L5-16H-5z', INK),
    0.94,
    45,
  ),
  business:
    box(6, 38, 12, 20, 3, surface(HUES.sky)) +
    box(26, 28, 12, 30, 3, surface(HUES.mint)) +
    box(46, 16, 12, 42, 3, surface(HUES.sun)) +
    line('M8 28L24 16 34 20 52 5', '#fff', 5),
};

/**
 * The size must stay the 64 by 64 that the entries of `TOPICS` are drawn for. The content isn't
 * checked, so a caller has to deal with an unknown topic before calling this.
 */
export const topic = (content: string) => picture(64, 64, content);

/*
 * Builds four desert and coast scenes as strings of SVG markup, each one a constant made once when
 * the module loads. A scene is a chain of fragments joined with +, and since SVG paints in
 * document order, the far parts come first and the near ones cover them. Reordering a chain
 * therefore changes what hides what. The helpers for a dune, a tree and a room are arrow functions
 * held in constants, so they have to stand above the scenes that call them. The object at the end
 * is all that leaves the module.
 */
import { fall, inside, lit } from '../ink';
import { shadow } from '../parts';
import { at, box, circle, line, path } from '../shapes';
import { ground, sky, sun } from './nature';

/** A dune with a sharp edge: its left side in the light, the right one dark. */
const dune = (left: number, top: number, right: number, y: number, h: number) =>
  path(
    `M${left} ${y}Q${(left + top) / 2} ${y - h * 0.4} ${top} ${y - h}Q${(top + right) / 2} ${y - h * 0.5} ${right} ${y}z`,
    lit('#ffb05c', '#f07a34', '#d2541f'),
  ) +
  path(
    `M${top} ${y - h}Q${(top + right) / 2} ${y - h * 0.5} ${right} ${y}H${top + (right - top) * 0.1}Q${top + (right - top) * 0.36} ${y - h * 0.4} ${top} ${y - h}z`,
    '#8f2f1c',
    'opacity=".75"',
  );

/**
 * The tree is drawn with its foot at the origin, so x and y say where it stands. Turn multiplies
 * only the x scale: a size of 0.76 with a turn of -1 gives scale(-0.76 0.76), which mirrors the
 * tree and keeps it upright. The shadow sits inside the group, so its offset of 14 is mirrored
 * too.
 */
const deadTree = (x: number, y: number, size: number, turn = 1) =>
  `<g transform="translate(${x} ${y}) scale(${size * turn} ${size})">${
    shadow(14, 1, 34, 5) +
    line('M0 0Q-4-26 2-50', '#2b1f24', 9) +
    line(
      'M1-32Q-14-48-30-52M-16-46L-22-66M2-46Q-2-70-12-84M-5-70L-18-78M2-48Q18-62 20-86M14-60L36-68M19-76L30-90M-30-52L-42-46',
      '#2b1f24',
      5,
    )
  }</g>`;
/**
 * The dunes stand on y 160 while the ground starts at 156, so the ground, drawn later, hides their
 * flat bases. Their outer ends at -60 and 460 lie beyond the picture and never show.
 */
const deadvlei =
  sky('#1f7fe0', '#5fb5f0', '#a5d9f5') +
  dune(-60, 96, 300, 160, 104) +
  dune(150, 276, 460, 160, 82) +
  ground(156, '#ffffff', '#e9dccb') +
  line(
    'M0 176L60 170 130 180 210 172 290 180 360 172M60 170L40 200 90 216 150 206 130 180M210 172L230 200 300 206 290 180M150 206L170 240M230 200L200 222M300 206L320 240M40 200L0 212M90 216L70 240',
    '#cdb9a4',
    2.5,
  ) +
  deadTree(66, 176, 0.62) +
  deadTree(298, 182, 0.76, -1) +
  deadTree(180, 214, 1.36) +
  deadTree(106, 228, 0.7, -1);

/**
 * The wall colour fills the whole height from 44 to 200, then the second colour covers it from 130
 * down, so the two paths cannot swap places.
 */
const room = (x: number, color: string, wall: string) =>
  path(`M${x} 44H${x + 84}V200H${x}z`, wall) + path(`M${x} 130H${x + 84}V200H${x}z`, color);
/**
 * The room spans x 50 to 134 and the doorway only 54 to 122, so inside gets the doorway as the
 * outline to hold it. The room also ends at y 200 while the opening runs on to 240; the sand,
 * which climbs to 132 there, has to come later to cover that gap and the foot of the light from
 * the window.
 */
const kolmanskop =
  path('M0 0H360V240H0z', lit('#9fd8d8', '#5fb0b8', '#3f8a9a')) +
  path('M0 120H360V132H0z', '#f4e6c8') +
  path('M0 132H360V240H0z', lit('#f0a27a', '#d9785a')) +
  path('M44 240V36H132V240z', '#f7efe0') +
  inside(
    path('M54 240V46H122V240z', '#000'),
    room(50, '#e9c46a', '#ffe9a8') +
      box(74, 76, 30, 40, 1, '#7fc4f0') +
      line('M89 76V116M74 96H104', '#fff', 3),
  ) +
  path('M122 46L156 64V240H122z', lit('#fffaf0', '#d9cbb5')) +
  line('M130 76L148 84V130L130 126z', '#b5a68f', 3) +
  path('M212 56H318V150H212z', '#f7efe0') +
  path('M220 64H310V142H220z', fall('#3f9fe8', '#bfe6f8')) +
  path('M220 142Q250 108 310 124V142z', '#f5b56a') +
  line('M265 64V142M220 100H310', '#f7efe0', 6) +
  path('M220 142L310 142 250 236H120z', '#fff3c4', 'opacity=".35"') +
  path('M-4 240V206Q30 140 92 132Q150 140 196 186T364 216V240z', lit('#ffe0a0', '#f2b566', '#d08a45')) +
  path('M92 132Q126 160 116 196T150 240H364V216Q280 216 196 186Q150 140 92 132z', '#a8602f', 'opacity=".4"') +
  line('M22 200Q50 176 84 172M14 220Q50 198 96 194M180 212Q220 222 270 224', '#c9803f', 3, 'opacity=".6"') +
  path('M0 0H360L340 10H20z', '#3f8a9a');

/**
 * The beach is drawn after the wreck and buries the bottom of its hull, and the strip of haze
 * comes last to lie over everything. The rows of the small list are plain number arrays, so the
 * defaults in the destructuring keep x, y and size from being undefined for the type checker; each
 * row here has all three values.
 */
const skeletonCoast =
  sky('#8fa9c0', '#cfdbe2', '#f3e9da') +
  path('M0 118H360V200H0z', fall('#6f9fb5', '#8fc0c9')) +
  line(
    'M0 134Q60 128 110 136T230 132 360 138M0 152Q80 146 150 156T300 150 360 156',
    '#fff',
    5,
    'opacity=".8"',
  ) +
  path('M200 130Q270 84 360 76V240H200z', lit('#ffd49a', '#eeb06a', '#c9803f')) +
  path('M360 76Q300 96 286 130T320 200L360 210z', '#a8602f', 'opacity=".35"') +
  at(
    158,
    176,
    path('M-104-6L-112-50 -84-44H30L92-62 74-4Q40 12-40 12T-104-6z', lit('#c9744f', '#8f4432', '#552a2a')) +
      path('M-84-44V-78H-34V-44z', lit('#e9ddd0', '#b5a092')) +
      box(-76, -70, 10, 10, 1, '#4a3a3f') +
      box(-58, -70, 10, 10, 1, '#4a3a3f') +
      path('M-72-78V-94H-50V-78z', '#a8503c') +
      line('M14-46V-110M14-104L62-56M14-92L-30-78M50-54V-84', '#5f3a34', 4) +
      path('M-20-20L0-30 16-18 6-4H-14zM40-34L56-36 52-20H38z', '#331c22') +
      line('M-96-26H-30M26-26H36', '#6b3530', 3),
    1,
    -7,
  ) +
  path('M0 186Q70 170 140 184T280 178 360 190V240H0z', fall('#ffe2b0', '#dba868')) +
  line('M0 190Q70 176 140 188T262 184', '#fff', 6) +
  [
    [230, 210, 0.9],
    [276, 222, 1.1],
    [72, 220, 1],
  ]
    .map(([x = 0, y = 0, size = 1]) =>
      at(
        x,
        y,
        path('M-24 4Q-20-6-6-10Q-4-24 6-24Q14-22 12-12Q22-4 30 4L36 0 34 8H-22z', lit('#8f7a6f', '#5a4a4a')) +
          circle(8, -18, 1.6, '#fff'),
        size,
      ),
    )
    .join('') +
  path('M0 96Q60 84 120 98T260 94 360 100V122Q240 112 130 122T0 118z', '#fff', 'opacity=".4"');

/**
 * The hooves rest on y 0, so the place given to it is where the animal stands. The horns reach up
 * to -104; at y 224 and size 0.9 their tips land near 224 - 93.6 = 130.4.
 */
const oryx =
  line('M-17 0V-24M-10 0V-22M13 0V-24M19 0V-24', '#2b2733', 4) +
  line('M-17-3V-9M-10-3V-9M13-3V-9M19-3V-9', '#fff', 4) +
  path('M-24-30Q-24-44-8-44Q14-42 24-38Q28-24 20-20H-8Q-22-20-24-30z', lit('#e9dccf', '#c4ab98', '#9a8078')) +
  path('M-20-21Q0-16 20-21L20-25Q0-21-22-26z', '#2b2733') +
  path('M-10-42L-28-62-36-52-16-30z', '#c4ab98') +
  path('M-26-64Q-34-62-42-46Q-40-42-36-44L-24-54z', '#fff') +
  path('M-33-58L-40-46-36-45-28-56z', '#2b2733') +
  line('M-26-62L-8-102M-29-62L-14-104', '#2b2733', 2.4) +
  line('M24-38Q30-28 27-14', '#2b2733', 3);
/**
 * The dark face of the big dune repeats the points of its ridge from 190 44 to 330 200, so a
 * change to one path needs the same change in the other or a gap opens along the edge. The ground
 * at 194 covers the bases at 196 and 200.
 */
const sossusvlei =
  sky('#2f7fd8', '#8fc8f0', '#ffe3b8') +
  sun(60, 70, 14) +
  dune(210, 330, 470, 196, 90) +
  path(
    'M-20 200Q60 150 130 104Q160 62 190 44Q210 80 240 124Q280 170 330 200z',
    lit('#ffb866', '#f07a34', '#d9571f'),
  ) +
  path(
    'M190 44Q210 80 240 124Q280 170 330 200H130Q190 160 176 116Q170 84 190 44z',
    '#8f2f1c',
    'opacity=".8"',
  ) +
  ground(194, '#f5b56a', '#d9823f') +
  line(
    'M24 204l6-10M30 204v-12M36 204l-4-10M300 214l6-10M306 214v-12M312 214l-4-10M70 226l6-10M76 226v-12M82 226l-4-10',
    '#c9c06a',
    3,
  ) +
  shadow(230, 224, 34, 5) +
  at(226, 224, oryx, 0.9);

/**
 * Shorthand entries take their key from the constant, so renaming one of those constants also
 * renames its picture for users of this object.
 */
export const namibia = { deadvlei, kolmanskop, 'skeleton-coast': skeletonCoast, sossusvlei };

/*
 * Builds three Saudi sights as strings of SVG markup, each one long sum of shape calls that runs
 * once when the module loads. SVG paints in string order, so each sum goes from the sky to the
 * foreground and moving a term changes what hides what. Coordinates are absolute in a picture
 * about 360 wide and 240 high, with y growing downwards. The finished strings leave through the
 * object at the end.
 */
import { across, fall, glow, lit } from '../ink';
import { shadow } from '../parts';
import { box, circle, line, path } from '../shapes';
import { arches, bars, block } from './building';
import { ground, palm, sky, sun } from './nature';

/**
 * Here x is the centre line, y the foot and h the height up to the tip of the cap; the gold spike
 * adds 6 more. Only heights scale, widths stay fixed. The upper shaft starts at 0.82h and is 0.32h
 * long, so it ends exactly on the lower one at 0.5h. With y 128 and h 104 the lower shaft runs
 * from 128 to 76, the upper to about 42.7, and the tip is at 24.
 */
const minaret = (x: number, y: number, h: number) =>
  box(x - 7, y - h * 0.5, 14, h * 0.5, 0, across('#fff', '#e6e3ee', '#a9a3c0')) +
  box(x - 10, y - h * 0.5 - 3, 20, 5, 1, '#fff') +
  box(x - 5, y - h * 0.82, 10, h * 0.32, 0, across('#fff', '#e6e3ee', '#a9a3c0')) +
  box(x - 7.5, y - h * 0.82 - 3, 15, 4, 1, '#fff') +
  path(
    `M${x - 5} ${y - h * 0.82 - 3}Q${x - 4} ${y - h * 0.92} ${x} ${y - h}Q${x + 4} ${y - h * 0.92} ${x + 5} ${y - h * 0.82 - 3}z`,
    '#fff',
  ) +
  line(`M${x} ${y - h}v-6`, '#fcc935', 2.4);
/**
 * The crescent is a pale circle partly covered by a dark one shifted 5 right and 3 up, so the dark
 * fill has to stay close to the sky colour there. The wall comes after the minarets and hides
 * their feet. Ring k has radii 92 + 24k and 20 + 7k, so the last one, 188 wide each way, runs off
 * both sides. The rings precede the cube, which therefore covers the part behind it. Both gold
 * bands meet at the corner x 196, between 112 and 124.
 */
const kaaba =
  sky('#1c1f55', '#4a4a9a', '#9a7fb8') +
  circle(180, 120, 150, glow('#ffe9c466', '#ffe9c400')) +
  circle(300, 34, 10, '#fff6d8') +
  circle(305, 31, 9, '#2f3275') +
  minaret(40, 128, 104) +
  minaret(98, 128, 92) +
  minaret(262, 128, 92) +
  minaret(320, 128, 104) +
  path('M-4 148V110H364V148z', lit('#ffffff', '#eee8ec', '#bdb0c4')) +
  arches(180, 146, 21, 17.5, 11, 30, '#7a6a95') +
  box(-4, 106, 368, 5, 0, '#fff') +
  ground(144, '#fffaf2', '#d5c8cc') +
  // Pilgrims in white who walk around the Kaaba.
  [0, 1, 2, 3, 4]
    .map(
      (k) =>
        `<ellipse cx="180" cy="${196 + k * 2}" rx="${92 + k * 24}" ry="${20 + k * 7}" fill="none" stroke="#${k % 2 ? 'b5a3a8' : 'ffffff'}" stroke-width="6.500" stroke-dasharray="1 8.500"/>`,
    )
    .join('') +
  shadow(182, 204, 64, 9) +
  path('M128 198V92L196 84V208z', lit('#4a4a58', '#2a2a36', '#16161f')) +
  path('M196 84L238 94V196L196 208z', lit('#2a2a36', '#0d0d14')) +
  path('M128 92L170 100 238 94 196 84z', '#3a3a48') +
  path('M128 118L196 112V124L128 129z', '#fcc935') +
  path('M196 112L238 118V129L196 124z', '#d99a1f') +
  path('M172 206V158L188 156V207z', '#fcc935') +
  path('M180 206V158', 'none', 'stroke="#a8740f" stroke-width="2"') +
  `<path d="M130 123L194 118" stroke="#8a6414" stroke-width="3" stroke-dasharray="5 3" fill="none" stroke-linecap="butt"/>` +
  box(252, 192, 12, 16, 2, '#fcc935') +
  path('M250 192Q258 176 266 192z', '#fff2a6');

/**
 * The facade is symmetric about x 182: the steps, the columns at 148 and 216 or 170 and 194, and
 * the door from 172 to 192 all mirror there, so shift them together. In each column the dark strip
 * shades the right side and the capital comes last to cover the shaft's top. The camel is drawn
 * around its own origin between its feet, and its legs come first so that the body hides their
 * upper ends.
 */
const hegra =
  sky('#3f5fb8', '#d992a8', '#ffb88a', '#ffe6b8') +
  sun(302, 138, 15) +
  path('M0 160L60 140 130 152 250 138 360 156V200H0z', '#b5707a') +
  ground(164, '#f2b985', '#c07a55') +
  shadow(180, 208, 120, 12) +
  path(
    'M84 206Q70 160 86 110Q96 56 150 42Q214 30 252 62Q284 100 276 150T272 206z',
    lit('#ffd0a0', '#dc9460', '#94543c'),
  ) +
  line(
    'M92 130Q130 120 150 122M252 96Q262 140 258 180M100 166Q112 160 122 162',
    '#8a4a38',
    4,
    'opacity=".4"',
  ) +
  // The unfinished tomb, cut into a single rock.
  path('M136 196V66H228V196z', '#b86f48') +
  path('M142 192V72H222V192z', lit('#ffddb0', '#e6a572', '#c47a4c')) +
  path('M142 72H222V96H206V88H196V80H186V72zM142 72V96H158V88H168V80H178V72z', '#b86f48') +
  box(142, 100, 80, 6, 0, '#ffe9c4') +
  box(142, 116, 80, 5, 0, '#ffe9c4') +
  [148, 170, 194, 216]
    .map(
      (x) =>
        box(x - 5, 122, 10, 70, 0, '#ffe0b5') +
        box(x + 1, 122, 4, 70, 0, '#b86f48') +
        box(x - 7, 119, 14, 5, 0, '#ffe9c4'),
    )
    .join('') +
  path('M168 152L182 142 196 152z', '#ffe9c4') +
  box(172, 152, 20, 38, 0, '#4f2620') +
  path('M136 196Q180 186 228 196V206H136z', '#c9855a') +
  palm(46, 210, 64) +
  palm(322, 212, 54, -1) +
  `<g transform="translate(296 228)">${line('M-16 0V-24M-8 0V-22M13 0V-22M20 0V-24', '#7a4630', 4.5) + path('M-24-24Q-26-38-12-40Q-2-58 8-40Q22-40 24-30Q24-20 8-20H-12Q-22-18-24-24z', lit('#e0a870', '#a86f45')) + line('M-22-30Q-34-34-32-52', '#c98f5a', 6) + path('M-27-56Q-30-62-40-58L-44-52Q-38-50-30-51z', '#c98f5a')}</g>`;

/**
 * Outer outline of the tower, mirrored about x 180; the opening near the top is not part of it.
 */
const OPEN = 'M150 204L154 96Q156 46 164 22H196Q204 46 206 96L210 204z';
/**
 * The opening is no real hole: a purple shape is painted over the tower, so its colours must
 * follow any change to the sky. The violet line retraces that shape's sides and bottom and leaves
 * the top edge to the bridge. Window lines start 4 above the base of 200 and stop at 208 - h; for
 * a height of 48 they run from 196 to 160.
 */
const kingdomCentre =
  sky('#2b2f75', '#7a5aa8', '#e88f8a', '#ffcf9a') +
  [
    [16, 48, 30],
    [48, 70, 28],
    [80, 44, 28],
    [112, 60, 26],
    [250, 52, 28],
    [282, 78, 28],
    [314, 50, 28],
    [344, 66, 28],
  ]
    .map(
      ([x = 0, h = 0, w = 0]) =>
        block(x, 200, w, h, { light: '#9a86c4', base: '#75659f', dark: '#57497f', deep: '#3a2f5f' }) +
        line(
          `M${x - w * 0.2} 196V${208 - h}M${x + w * 0.2} 196V${208 - h}`,
          '#ffd98a',
          3.6,
          'stroke-dasharray="2 9"',
        ),
    )
    .join('') +
  path(OPEN, across('#dfeefa', '#8fb0d5', '#4f6fa5')) +
  path('M164 16H196V26H164z', '#eef6fd') +
  path('M163 26H197Q202 60 198 84Q192 108 180 108T162 84Q158 60 163 26z', fall('#4a3f88', '#8f649f')) +
  line('M163 26Q158 60 162 84Q168 108 180 108T198 84Q202 60 197 26', '#b58aff', 3.5) +
  line(
    'M158 116V200M166 120V200M174 122V200M186 122V200M194 120V200M202 116V200',
    '#eaf4ff',
    1.5,
    'opacity=".6"',
  ) +
  box(110, 186, 140, 18, 1, lit('#dfeefa', '#7f9fca')) +
  bars(180, 195, 15, 9, 5, 8, '#ffe6a8') +
  ground(202, '#4f4280', '#2b2450') +
  path('M150 204H210L270 240H90z', '#3f3568') +
  line('M170 208L140 238M190 208L220 238', '#ff6f6a', 4) +
  line('M176 208L164 238M184 208L196 238', '#fff0b8', 3) +
  palm(40, 226, 60) +
  palm(84, 216, 44) +
  palm(320, 226, 60, -1) +
  palm(276, 216, 44, -1);

/**
 * The first two keys are shorthand, so renaming those constants also renames the keys that callers
 * see.
 */
export const saudiArabia = {
  kaaba,
  hegra,
  'kingdom-centre': kingdomCentre,
};

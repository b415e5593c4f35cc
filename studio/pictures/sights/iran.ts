/*
 * Builds four pictures of sights in Iran as strings of SVG markup, put together once when the
 * module loads. The terms of each sum run from back to front, because SVG paints later elements
 * over earlier ones, so moving a term changes what hides what. Coordinates are absolute in a scene
 * about 360 wide and 240 high, except in parts drawn around their own origin and then moved into
 * place. The exported record at the end joins the finished strings to their keys.
 */
import { across, fall, inside, lit, stamp } from '../ink';
import { cloud, shadow } from '../parts';
import { at, box, circle, line, path } from '../shapes';
import { arches, bars } from './building';
import { glints, ground, sky, sun, tree, wood } from './nature';

/**
 * The tower's outline is repeated in the pieces painted after it. The dark band under the arch
 * starts along the same inner curve, from 128 208 to 232 208, and the half-transparent shade
 * follows the right edge from 212 52 to 276 208. Change the tower and these paths must change too,
 * or they come apart.
 */
const azadi =
  sky('#4f5fc0', '#b58ac4', '#ffb59a', '#ffe3b8') +
  path(
    'M-4 160L50 110 92 128 140 86 190 120 250 80 310 124 364 100V190H-4z',
    lit('#d9d5ea', '#a39fc4', '#7f7ca8'),
  ) +
  path('M140 86L120 106 138 102 154 110zM250 80L230 100 250 96 268 106z', '#fff') +
  wood(-6, 370, 164, 190, 0.8, '#6f8f6a') +
  ground(184, '#a9cf6a', '#6f9a48') +
  path('M40 212Q180 180 320 212Q180 240 40 212z', '#e0d5d0') +
  shadow(180, 208, 90, 7) +
  // The tower on its four curved feet.
  path(
    'M84 208Q132 186 144 122L148 52H212L216 122Q228 186 276 208H232Q206 196 202 166Q196 134 180 134T158 166Q154 196 128 208z',
    lit('#ffffff', '#eeeaf0', '#b8b0c6'),
  ) +
  path(
    'M128 208Q154 196 158 166Q164 134 180 134T202 166Q206 196 232 208H222Q198 194 196 168Q192 142 180 142T164 168Q162 194 138 208z',
    '#8f88a8',
  ) +
  path('M212 52L216 122Q228 186 276 208H258Q212 184 206 120V52z', '#a39bb8', 'opacity=".6"') +
  path('M158 132Q164 108 180 92T202 132Q194 120 180 120T158 132z', '#3fa5c4') +
  line(
    'M160 128Q168 106 180 94M200 128Q192 106 180 94M168 122Q174 108 180 100M192 122Q186 108 180 100',
    '#d9f4fa',
    1.8,
  ) +
  line('M148 62H212M148 74H212M147 86H213M104 200Q140 178 150 122M256 200Q220 178 210 122', '#b8b0c6', 2) +
  path('M144 54V40H154V46H164V40H174V46H186V40H196V46H206V40H216V54z', '#fff') +
  bars(180, 82, 4, 12, 5, 12, '#8f88a8') +
  glints('#fff', [90, 222, 40], [230, 222, 40]);

/**
 * Draws the figure around an origin between its feet, so x and y say where it stands. The turn is
 * a horizontal scale and should be 1 or -1: the head lies at negative x, so 1 looks left and -1
 * looks right. Another value would also stretch the width.
 */
const bull = (x: number, y: number, turn: number) =>
  `<g transform="translate(${x} ${y}) scale(${turn} 1)">${
    box(-22, -112, 34, 112, 1, lit('#e6d5c0', '#b59f8c', '#7f6e68')) +
    path('M-26 0V-50Q-28-76-10-78H12V0H0V-34H-12V0z', lit('#f4e6d2', '#c9b49e', '#8f7d74')) +
    path('M-30-78Q-32-104-16-108H2Q12-100 8-76H-20z', lit('#f4e6d2', '#c9b49e')) +
    path('M-28-84H-14L-16-58Q-24-54-28-60z', '#a8927f') +
    line('M-25-80V-62M-21-80V-60M-17-80V-62', '#7f6e68', 1.6) +
    path('M-22-108V-122H-2V-108z', '#d9c6b0') +
    circle(-20, -94, 2.4, '#5a4a48') +
    path('M0-72Q26-80 34-104Q20-104 4-92z', '#d9c6b0') +
    line('M6-78Q20-84 30-100M4-84Q16-88 24-100', '#8f7d74', 1.8)
  }</g>`;
/**
 * The height h covers the shaft only; the capital adds about 9 units above it. With y 184 and h
 * 118 the shaft ends at 66 and the capital near 57.
 */
const column = (x: number, y: number, h: number) =>
  box(x - 4, y - h, 8, h, 0, across('#fff0dc', '#d0bba4', '#8f7d70')) +
  path(`M${x - 8} ${y}L${x - 5} ${y - 10}H${x + 5}L${x + 8} ${y}z`, '#c9b49e') +
  path(
    `M${x - 9} ${y - h}Q${x - 12} ${y - h - 10} ${x - 4} ${y - h - 9}H${x + 4}Q${x + 12} ${y - h - 10} ${x + 9} ${y - h}z`,
    '#e6d5c0',
  );
/**
 * Columns come before the ground, which lets the ground cover their feet at 184 and 180. The two
 * bulls stand at 134 and 226, equally far from the middle at 180, and face outwards. The six
 * guards are mirrored as well: 8 and 352, 28 and 332, 48 and 312 each add up to 360.
 */
const persepolis =
  sky('#2f86de', '#90c8f2', '#ffe9c4') +
  sun(180, 70, 15) +
  path('M-4 150L60 116 130 138 210 108 300 138 364 120V190H-4z', fall('#c9a58a', '#b08a72')) +
  [28, 56, 300, 332].map((x, k) => column(x, 184, k % 2 ? 118 : 96)).join('') +
  [84, 276].map((x) => column(x, 180, 74)).join('') +
  ground(178, '#ecd3a8', '#b8966a') +
  path('M148 184H212L250 240H110z', '#f6e6c8') +
  shadow(132, 208, 36, 5) +
  shadow(228, 208, 36, 5) +
  bull(134, 208, 1) +
  bull(226, 208, -1) +
  // The stairs with carved guards.
  path('M-4 240V206H74L96 240zM364 240V206H286L264 240z', lit('#e6d5c0', '#b59f8c')) +
  [8, 28, 48, 312, 332, 352]
    .map(
      (x) =>
        path(`M${x - 5} 236V${222}Q${x} 217 ${x + 5} 222V236z`, '#8f7d74') +
        circle(x, 216, 4, '#8f7d74') +
        line(`M${x + 7} 236V210`, '#8f7d74', 1.8),
    )
    .join('');

/**
 * The gate is painted after the dome and hides its left part, which gives the depth. Both pointed
 * arches use x 156, midway between the minarets at 100 and 212, so these numbers move together.
 * The dotted frame sets butt line ends itself: round ends on a stroke 3 wide would shrink its gaps
 * of 4 to 1.
 */
const naqshEJahan =
  sky('#4fa3ea', '#b0def7', '#fff0d2') +
  cloud(54, 54, 0.6) +
  path('M-4 150L70 120 160 140 250 112 364 140V170H-4z', '#c4b5b8') +
  path('M-4 184V150H364V184z', lit('#fff0d0', '#e6c594', '#bf9660')) +
  arches(180, 166, 25, 15, 10, 13, '#a87a4a', true) +
  arches(180, 183, 25, 15, 10, 14, '#8f6238', true) +
  // The mosque stands at an angle behind its gate.
  path('M190 126V108H282V126z', '#2f8fc0') +
  path(
    'M186 110Q174 66 208 50Q226 42 236 30Q246 42 264 50Q298 66 286 110z',
    lit('#8ff0ee', '#2fb5cc', '#1a7fa5', '#125a80'),
  ) +
  path(
    'M196 100Q206 74 236 62T276 100M206 92Q216 78 236 74T266 92',
    'none',
    'stroke="#fff6cf" stroke-width="2.600"',
  ) +
  line('M236 30V18', '#fcc935', 3) +
  path('M116 184V84H196V184z', lit('#fff0d0', '#e6c594')) +
  path('M120 184V88H192V184z', '#1f7fc0') +
  `<path d="M125 184V93H187V184" fill="none" stroke="#ffe08a" stroke-width="3" stroke-dasharray="2 4" stroke-linecap="butt"/>` +
  arches(156, 184, 1, 1, 48, 78, '#7fdce6', true) +
  arches(156, 184, 1, 1, 36, 60, '#1a4f86', true) +
  [100, 212]
    .map(
      (x) =>
        box(x - 5, 40, 10, 144, 0, across('#8ff0ee', '#2fb5cc', '#1a7fa5')) +
        box(x - 8, 62, 16, 5, 1, '#fff0d0') +
        path(`M${x - 5} 41Q${x} 28 ${x + 5} 41z`, '#1a7fa5'),
    )
    .join('') +
  ground(182, '#a9dc62', '#6fae45') +
  path('M60 196H300L340 226H20z', fall('#8fdcf0', '#3f9fc8')) +
  line('M110 212V200M150 214V198M190 214V198M230 214V198M268 212V200', '#fff', 3, 'opacity=".85"') +
  // A carriage with two horses on the square.
  at(
    296,
    234,
    line('M-34 0V-14M-26 0V-13M-12 0V-14M-5 0V-14', '#5a3a2a', 4) +
      path('M-38-14Q-38-28-26-28H-8Q0-26-2-14Q-14-10-26-11T-38-14z', '#8f5f40') +
      path('M-34-26L-44-44-56-36-54-30-44-30-38-18z', '#8f5f40') +
      path('M6-10Q4-26 20-26H36L40-40Q50-42 50-30L46-8z', '#c9303f') +
      circle(16, -6, 7, 'none', 'stroke="#22262f" stroke-width="3"') +
      circle(40, -7, 9, 'none', 'stroke="#22262f" stroke-width="3"'),
    0.9,
  ) +
  tree(26, 232, 44);

/**
 * Both users of this list take the index modulo 7, its length. If a colour is added or removed,
 * change the modulus too, otherwise a colour goes unused or a tile gets an empty fill.
 */
const GLASS = ['#e8313f', '#ffc52e', '#2f7fe0', '#2fae6c', '#ff7a2c', '#8b3fd0', '#ff5f9f'];
/**
 * Tiles of 12 by 14 fill the area from -24 to 24 and from 34 to 146, and the arch given to inside
 * cuts off the corners. Colours step by 2 per column and 3 per row: row 0 takes 0, 2, 4, 6 and row
 * 1 takes 3, 5, 0, 2, so touching tiles differ. The dark lines run along the tile edges and must
 * follow any change of tile size.
 */
const pane = stamp(
  arches(0, 150, 1, 1, 56, 116, '#5f3428', true) +
    inside(
      path('M-24 146V62Q-22 48 0 38Q22 48 24 62V146z', '#000'),
      Array.from({ length: 8 }, (_, row) =>
        [0, 1, 2, 3]
          .map((column) =>
            path(
              `M${-24 + column * 12} ${34 + row * 14}h12v14h-12z`,
              GLASS[(row * 3 + column * 2) % 7] ?? '',
            ),
          )
          .join(''),
      ).join('') +
        line(
          'M-12 30V150M0 30V150M12 30V150M-24 48H24M-24 62H24M-24 76H24M-24 90H24M-24 104H24M-24 118H24M-24 132H24',
          '#4a2820',
          1.8,
        ),
    ),
);
/** The coloured light of the windows on the carpet. */
const light = stamp(
  [0, 1, 2, 3]
    .map((column) =>
      path(`M${-24 + column * 12} 152h12L${14 + column * 14} 236h-14z`, GLASS[(column * 2 + 3) % 7] ?? ''),
    )
    .join(''),
);
/**
 * Drawn around x 0 so that the x attribute alone places it. The slanting bands repeat every 24
 * units up the shaft.
 */
const twisted = stamp(
  box(-9, 20, 18, 166, 3, across('#ffe0cf', '#d99a8a', '#94545c')) +
    line('M-8 170L8 150M-8 146L8 126M-8 122L8 102M-8 98L8 78M-8 74L8 54', '#b56a68', 3) +
    path('M-14 26L-9 40H9L14 26V14H-14zM-13 194L-9 182H9L13 194z', '#ffd0c0'),
);
/**
 * Centres of the windows, 72 apart. Panes and light patches both read this list, which keeps each
 * patch under its own window.
 */
const WINDOWS = [36, 108, 180, 252, 324];
/**
 * The carpet goes over the wall and panes, then the light at 62 percent opacity lets the carpet
 * show through. Columns come last because their feet reach below the carpet's top edge at 150.
 * They stand halfway between windows: glass ends at 36 + 24 = 60 and starts again at 108 - 24 =
 * 84, and the column at 72 fills 63 to 81.
 */
const pinkMosque =
  path('M0 0H360V240H0z', lit('#f5b5a8', '#d98a86', '#8f5560')) +
  `<path d="M0 14H360M0 26H360" stroke="#8f4f8a" stroke-width="7" stroke-dasharray="8 6" opacity=".55" stroke-linecap="butt"/>` +
  WINDOWS.map((x) => pane(`x="${x}"`)).join('') +
  path('M0 150H360V240H0z', lit('#c9605a', '#9a3a48', '#6b2438')) +
  line('M0 172H360M0 204H360', '#ffb59a', 2.4, 'opacity=".5"') +
  WINDOWS.map((x) => light(`x="${x}" opacity=".62"`)).join('') +
  [72, 144, 216, 288].map((x) => twisted(`x="${x}"`)).join('');

/**
 * The shorthand entry takes its key from the constant's name, so renaming that constant would also
 * change the key.
 */
export const iran = {
  'azadi-tower': azadi,
  persepolis,
  'naqsh-e-jahan-square': naqshEJahan,
  'nasir-ol-molk-mosque': pinkMosque,
};

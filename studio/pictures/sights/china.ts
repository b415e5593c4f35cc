/*
 * Draws seven Chinese sights as SVG markup, each a long sum of strings laid out on an area 360
 * wide and 240 high. SVG paints in the order of the markup, so a scene lists its background first
 * and its nearer things later, and moving a term changes what hides what. The sums run once, when
 * the module loads, so a palette or helper has to be declared above the scene that uses it.
 * Helpers work out their details from a position and a few sizes, and the exported object maps the
 * key of a sight to its finished string.
 */
import { panda } from '../animals';
import { across, ball, fall, glow, lit, stamp } from '../ink';
import { cloud, HUES, shadow } from '../parts';
import { at, box, circle, line, oval, path } from '../shapes';
import { arches, bars, block, columns, eaves, STONE } from './building';
import { glints, ground, sky, sun, wood } from './nature';

/** A stretch of the wall: its side, the way on top and the battlements. */
const rampart = (d: string, w: number) =>
  line(d, '#9a7a5c', w) +
  `<g transform="translate(0 ${-w * 0.34})">${line(d, '#f0d7ac', w * 0.8)}<path d="${d}" fill="none" stroke="#c7a27a" stroke-width="${w * 0.34}"/><path d="${d}" fill="none" stroke="#fff0d0" stroke-width="${w * 0.3}" stroke-dasharray="${w * 0.3} ${w * 0.22}" stroke-linecap="butt" transform="translate(0 ${-w * 0.36})"/></g>`;

/**
 * Here x is the centre, y the foot, and the other measures are fractions of w, so one number
 * scales the tower. With x 150, y 174 and w 62, the translucent shade starts at the top edge, y
 * 120.68, and ends at the right edge, x 181.
 */
const watchtower = (x: number, y: number, w: number) =>
  block(x, y, w, w * 0.86, STONE.lime) +
  bars(x, y - w * 0.84, 5, w * 0.22, w * 0.13, w * 0.16, STONE.lime.light) +
  arches(x, y - w * 0.22, 3, w * 0.28, w * 0.15, w * 0.32, '#5d4640') +
  path(`M${x + w * 0.2} ${y - w * 0.86}H${x + w / 2}V${y}H${x + w * 0.3}z`, '#6b4a3a', 'opacity=".25"');

/**
 * Distance comes from order and size: wall widths grow 9, 15, 27, tower widths 22, 38, 62, and a
 * nearer hill is painted after a farther wall. The tower at x 262 hides the joint where one
 * stretch starts at 262 98 and the next ends at 266 104, and the tower at x 150 does the same near
 * 150 160. Move a joint and its tower together.
 */
const greatWall =
  sky('#7ab6e6', '#d5e6ee', '#ffe6c2') +
  sun(66, 60, 14) +
  path('M0 116L50 84 104 108 170 66 226 98 290 40 360 76V240H0z', fall('#a9c6cf', '#8fb6a5')) +
  path('M0 150Q60 112 120 140T220 112 300 62 360 54V240H0z', fall('#8fc07a', '#5b9a58')) +
  rampart('M262 98Q284 96 300 74T358 52', 9) +
  watchtower(302, 78, 22) +
  path('M0 168Q90 136 150 160T270 100Q310 120 360 116V240H0z', fall('#7bb85a', '#428243')) +
  rampart('M150 160Q196 158 214 132T266 104', 15) +
  watchtower(262, 112, 38) +
  path('M0 196Q70 176 150 160Q240 176 360 150V240H0z', fall('#6fae4c', '#2f713b')) +
  rampart('M-20 214Q50 214 84 186T152 160', 27) +
  watchtower(150, 174, 62) +
  wood(196, 370, 196, 240, 1.5, fall('#8fcb52', '#3a8040')) +
  wood(-6, 370, 226, 240, 1.2, fall('#5b9f45', '#28663a'));

/**
 * TILES and WALL stand where other scenes pass a STONE entry to eaves or block, so the names of
 * the four shades must stay as they are.
 */
const TILES = { light: '#ffdf7a', base: '#f5ae2a', dark: '#cf7a16', deep: '#8f4a12' };
const WALL = { light: '#e8604c', base: '#c93a36', dark: '#9c2630', deep: '#671722' };
/**
 * The terrace tiers are centred on x 180 because a tier starts 20 further left and is 40 wider
 * than the one above: tier 0 spans 66 to 294, tier 2 spans 26 to 334. A tier is 17 high but the
 * step is 15, so the overlap of 2 leaves no gap. They follow the hall, whose wall ends at y 166,
 * so that the first tier at 164 covers its foot.
 */
const forbiddenCity =
  sky('#69b7ea', '#cfe9f4', '#fff0d2') +
  cloud(50, 50, 0.6) +
  cloud(318, 66, 0.6) +
  block(24, 190, 70, 40, WALL) +
  block(336, 190, 70, 40, WALL) +
  eaves(24, 154, 90, 26, 46, TILES) +
  eaves(336, 154, 90, 26, 46, TILES) +
  box(96, 88, 168, 30, 0, '#7a2a4a') +
  bars(180, 110, 14, 12, 7, 12, '#3f9a8f') +
  eaves(180, 92, 222, 46, 126, TILES) +
  box(114, 41, 132, 8, 3, '#ffe9a0') +
  path('M112 50Q108 34 118 34L122 48zM248 50Q252 34 242 34L238 48z', '#f5ae2a') +
  box(84, 118, 192, 48, 0, '#8f2430') +
  bars(180, 164, 9, 20, 13, 38, '#f3b24a') +
  columns(180, 166, 10, 20, 7, 46, WALL) +
  eaves(180, 126, 250, 26, 186, TILES) +
  [0, 1, 2]
    .map(
      (tier) =>
        box(66 - tier * 20, 164 + tier * 15, 228 + tier * 40, 17, 1, fall('#ffffff', '#c9c4d6')) +
        bars(180, 168 + tier * 15, 19 + tier * 3, 12.4, 5, 8, '#fff'),
    )
    .join('') +
  path('M156 164H204L216 212H144z', fall('#f4eff6', '#b9b2c9')) +
  path('M172 164H188L192 212H168z', '#ded7e6') +
  ground(210, '#d9cfc9', '#a79ca6') +
  path('M144 212H216L240 240H120z', '#f1e9e2');

/**
 * The figure stands on the origin, with its feet at y 0 and the top of its hair at y -120, so
 * scaling makes it grow upward from the ground. The function that stamp returns takes the
 * attributes of one copy as a string.
 */
const soldier = stamp(
  shadow(0, 0, 26, 5) +
    box(-13, -26, 11, 26, 3, '#8a6a58') +
    box(2, -26, 11, 26, 3, '#7a5a4c') +
    path('M-20-22V-66Q-18-80 0-80T20-66V-22Q0-14-20-22z', lit('#e0b798', '#b48a70', '#7a584c')) +
    line('M-20-68Q-28-50-20-36M20-68Q28-50 20-36', '#a67d66', 10) +
    line('M-13-62H13M-14-52H14M-14-42H14M-14-32H14', '#6b4a42', 3, 'stroke-dasharray="4 5" opacity=".8"') +
    path('M-12-82Q0-70 12-82V-74Q0-64-12-74z', '#caa085') +
    box(-11, -106, 22, 28, 10, lit('#f0caa9', '#c4997c', '#8f6a5a')) +
    path('M-13-96Q-14-112 0-112T13-96Q0-104-13-96z', '#6b4a42') +
    circle(6, -114, 6, '#6b4a42') +
    line('M-6-94H-4M4-94H6M-6-86Q-3-89 0-87Q3-89 6-86', '#4a3230', 2.8),
);
/**
 * Subtracting (n - 1) / 2 centres the row on x 180 for odd and even n alike. With n 4 and step 94
 * the soldiers stand at 39, 133, 227 and 321.
 */
const rank = (y: number, size: number, n: number, step: number) =>
  Array.from({ length: n }, (_, index) =>
    soldier(`transform="translate(${180 + (index - (n - 1) / 2) * step} ${y}) scale(${size})"`),
  ).join('');
/**
 * Ranks run from back to front, so nearer soldiers cover those behind. The step grows with the
 * size, staying near 80 times the scale (34 for 0.42, 94 for 1.2), which keeps the gaps in
 * proportion. The pale strips widen downward for the same perspective.
 */
const terracottaArmy =
  sky('#6b5148', '#a58068', '#c9a283') +
  line('M0 10H360M0 34H360', '#8f7263', 6, 'opacity=".5"') +
  path('M0 62H360V240H0z', fall('#b58b6c', '#7f5a46')) +
  path(
    'M0 62L40 62-10 240H-40zM100 62H118L70 240H20zM172 62H188L206 240H154zM242 62H260L340 240H290zM320 62H360V120L400 240z',
    '#d9b08a',
    'opacity=".55"',
  ) +
  rank(98, 0.42, 11, 34) +
  rank(128, 0.58, 8, 47) +
  rank(170, 0.84, 6, 66) +
  rank(232, 1.2, 4, 94);

/** A round roof. */
const cone = (x: number, y: number, w: number, h: number, top: number) => {
  // The control points sit at 36% of the height and closer to the axis than a straight edge would
  // be, which makes the sides curve inward and flare at the eaves. For x 180, y 146, w 176, h 30
  // and top 100, the left side runs from 92 146 to 130 116 with its control at 119.36 135.2. The
  // last curve lets the lower edge sag in the middle.
  const d = `M${x - w / 2} ${y}Q${x - top / 2 - (w - top) * 0.14} ${y - h * 0.36} ${x - top / 2} ${y - h}H${x + top / 2}Q${x + top / 2 + (w - top) * 0.14} ${y - h * 0.36} ${x + w / 2} ${y}Q${x} ${y + w * 0.07} ${x - w / 2} ${y}z`;
  // One fraction places both ends of a rib: times top at the ridge, times w at the eaves.
  // Fractions below 0.5 keep the ribs within the outline, and joining the subpaths lets a single
  // line call draw them all.
  const ribs = [-0.36, -0.22, -0.07, 0.07, 0.22, 0.36]
    .map(
      (part) => `M${x + part * top} ${y - h + 3}Q${x + part * w * 0.5} ${y - h * 0.4} ${x + part * w} ${y}`,
    )
    .join('');
  // The dark copy must come first: shifted down by 4, it shows as a rim under the eaves once the
  // lit roof covers the rest.
  return (
    path(d, '#123a7a', 'transform="translate(0 4)"') +
    path(d, lit('#6fa8f5', '#2f68cf', '#1b3f96')) +
    line(ribs, '#1b3f96', 2.5, 'opacity=".5"')
  );
};
/**
 * The number of columns follows the width at 13 units a column, so w 128 gives 10 and w 68 gives
 * 5. The x is fixed at 180, so drums line up with the roofs only while those are centred there
 * too.
 */
const drum = (y: number, w: number, h: number) =>
  path(
    `M${180 - w / 2} ${y - h}H${180 + w / 2}V${y}Q180 ${y + w * 0.06} ${180 - w / 2} ${y}z`,
    across('#e8604c', '#c93a36', '#8f2430'),
  ) +
  bars(180, y, Math.round(w / 13), 13, 8, h * 0.6, '#2fa58f') +
  bars(180, y - h * 0.4, Math.round(w / 13), 13, 8, 5, '#fcc935');
/**
 * The radii of the arc are half its chord and 0.09 of that, so it is exactly the lower half of an
 * ellipse, and it runs parallel to the oval 12 units above it. For rx 150 the oval is 13.5 high
 * from centre to edge, and 17 posts are set along the front.
 */
const terrace = (y: number, rx: number) =>
  path(
    `M${180 - rx} ${y}V${y + 12}A${rx} ${rx * 0.09} 0 0 0 ${180 + rx} ${y + 12}V${y}z`,
    across('#ffffff', '#e9e4f0', '#b3abc6'),
  ) +
  oval(180, y, rx, rx * 0.09, '#fff') +
  bars(180, y + 14, Math.round(rx / 9), 17, 5, 10, '#c9c2d8');

/**
 * Building goes from the ground up: a terrace stands on the oval of the wider one below, and a
 * roof is painted after its drum to hide the drum's upper edge. Drums must fit the roof beneath
 * them: the first roof ends at y 116 with a top 100 wide, and the next drum stands at y 118 and is
 * 96 wide. The rows all hold two numbers, so the zero defaults do not come into play.
 */
const templeOfHeaven =
  sky('#ff9f8a', '#ffd0a3', '#fff2d4') +
  sun(70, 74, 16) +
  wood(-6, 370, 184, 230, 1.2, fall('#7fb86a', '#3f8a55')) +
  ground(216, '#eadfd8', '#b8a9ac') +
  [
    [206, 150],
    [192, 126],
    [178, 102],
  ]
    .map(([y = 0, rx = 0]) => terrace(y, rx))
    .join('') +
  drum(176, 128, 34) +
  cone(180, 146, 176, 30, 100) +
  drum(118, 96, 18) +
  cone(180, 104, 134, 28, 74) +
  drum(78, 68, 16) +
  cone(180, 66, 100, 38, 10) +
  circle(180, 25, 7, ball('#fff2a6', '#fcc935', '#b96a00')) +
  path('M164 178H196L210 232H150z', fall('#f6f1f8', '#bdb4cb'));

/**
 * Sharing one set of four shades keeps the orbs alike at any radius.
 */
const orb = (x: number, y: number, r: number) =>
  circle(x, y, r, ball('#ffd0e6', '#ff5fa2', '#c22b84', '#6f1a6a'));
/**
 * Shafts and orbs share the axis x 146: the shafts start at 134, 143 and 152 and are 6 wide, so
 * they span 134 to 158. Orbs come after the shafts to sit in front of them, and the water comes
 * after both to cover the shaft ends at y 206. The glow ends in the same pink with alpha 00, which
 * leaves no visible rim at radius 80.
 */
const orientalPearl =
  sky('#28205f', '#6b3a9c', '#f07aa0', '#ffc08a') +
  path('M262 204V74Q266 46 280 40Q296 50 298 84V204z', lit('#b9d8ff', '#6f8fd8', '#3a4a9c')) +
  path('M306 204V92L312 72H336L342 92V204z', lit('#8fb0f0', '#4f66b8', '#2c3582')) +
  path('M316 78H332L329 92H319z', '#e58aa8') +
  path('M232 204V120L240 100 246 84 252 100 258 120V204z', lit('#ffdfa3', '#c98f8a', '#6b4a82')) +
  [
    [18, 60, 40],
    [54, 90, 34],
    [84, 52, 28],
    [212, 58, 30],
    [350, 60, 40],
  ]
    .map(
      ([x = 0, h = 0, w = 0]) =>
        block(x, 204, w, h, HUES.slate) +
        bars(x, 204 - h + 26, 3, w / 4, 4, 4, '#ffdf9c') +
        bars(x, 204 - h + 38, 3, w / 4, 4, 4, '#ffdf9c'),
    )
    .join('') +
  circle(146, 140, 80, glow('#ff9ad055', '#ff9ad000')) +
  line('M146 142L112 204M146 142L180 204', '#c9a6d8', 7) +
  box(134, 60, 6, 146, 2, '#f0dcf2') +
  box(143, 60, 6, 146, 2, '#d9bfe3') +
  box(152, 60, 6, 146, 2, '#a98abf') +
  path('M144 40L145.500 6H146.500L148 40z', '#f0dcf2') +
  orb(146, 44, 8) +
  orb(146, 76, 19) +
  orb(146, 150, 28) +
  line('M121 150H171M129 76H163', '#ffe0f0', 3.5, 'opacity=".7"') +
  path('M0 204H360V240H0z', fall('#b5558f', '#2c2466')) +
  glints('#ff9ad0', [120, 214, 54], [128, 224, 38], [134, 233, 26]) +
  glints('#ffdf9c', [30, 216, 36], [226, 214, 40], [290, 226, 40], [60, 230, 24]);

/**
 * Unlike the other helpers here, x is the left corner of the foot, not the centre. The top is
 * drawn in by 5% of w on both sides, so x 96, y 178, w 164 and h 92 give a top from 104.2 to 251.8
 * at y 86.
 */
const storey = (x: number, y: number, w: number, h: number, color: [string, string, string]) =>
  path(`M${x} ${y}L${x + w * 0.05} ${y - h}H${x + w * 0.95}L${x + w} ${y}z`, lit(...color));
/**
 * The pale strip above a window is 7.5 wide against 5 for the window itself, so it juts out 1.25
 * on either side.
 */
const holes = (x: number, y: number, n: number, step: number) =>
  bars(x, y, n, step, 5, 8, '#3a3040') + bars(x, y - 6, n, step, 7.5, 2.4, '#fff6e0');
/**
 * The tuple type fixes a palette at three colours, which storey spreads into lit as separate
 * arguments.
 */
const WHITE: [string, string, string] = ['#ffffff', '#f2ece6', '#c9bcc0'];
const RED: [string, string, string] = ['#d9604a', '#a8352f', '#732226'];
/**
 * The red storey is last of the four because it stands in front of the white ones. The dark bands
 * are placed by hand at the tops, for instance y 56 for the red storey (134 - 78), so they must
 * move with it. The flags number 0 to 19 as k + turn * 5, which repeats the colours every five: k
 * 2 in turn 1 is flag 7, at x 131 and y about 221. The sine lowers the middle of the row by 8,
 * near the sag of the cord.
 */
const potala =
  sky('#1f6fd8', '#6fb5f0', '#d5ebf8') +
  cloud(54, 50, 0.7) +
  cloud(318, 64, 0.6) +
  path(
    'M-4 150L40 108 84 132 130 92 180 124 240 88 300 126 364 100V190H-4z',
    lit('#b5a9b5', '#8f8398', '#6f657f'),
  ) +
  path('M130 92L112 108 130 106 146 112zM240 88L222 104 240 100 258 108z', '#fff') +
  path('M-4 214Q70 160 180 156T364 206V240H-4z', lit('#c9b08a', '#9f8a6c', '#74664f')) +
  storey(26, 180, 112, 62, WHITE) +
  storey(226, 180, 112, 56, WHITE) +
  storey(96, 178, 164, 92, WHITE) +
  storey(122, 134, 112, 78, RED) +
  holes(178, 76, 7, 14) +
  holes(178, 96, 7, 14) +
  holes(178, 116, 7, 14) +
  holes(178, 148, 10, 14) +
  holes(178, 166, 10, 14) +
  holes(64, 138, 5, 13) +
  holes(64, 158, 5, 13) +
  holes(296, 142, 5, 13) +
  holes(296, 160, 5, 13) +
  [
    [128, 56, 104, 7],
    [101, 86, 26, 6],
    [230, 86, 27, 6],
    [31, 117, 66, 6],
    [262, 123, 72, 6],
  ]
    .map(
      ([x = 0, y = 0, w = 0, h = 0]) => box(x, y, w, h, 0, '#7a2a2c') + box(x, y - 2, w, 2.4, 0, '#fff6e0'),
    )
    .join('') +
  [148, 178, 208].map((x) => eaves(x, 54, 30, 11, 14, STONE.gold) + circle(x, 40, 2, '#fcc935')).join('') +
  // Stairs climb the hill in a zigzag.
  line('M330 232L210 214 300 198 196 188 250 180M30 232L150 214 60 198 164 188 110 180', '#fffaf0', 7) +
  line('M330 235L210 217 300 201 196 191M30 235L150 217 60 201 164 191', '#a8988a', 2) +
  [
    ['#2f7fe0', 0],
    ['#ffffff', 1],
    ['#e8414b', 2],
    ['#2fae6c', 3],
    ['#ffd23a', 4],
  ]
    .map(([color, k]) =>
      [0, 1, 2, 3]
        .map((turn) =>
          box(
            12 + (Number(k) + turn * 5) * 17,
            214 + 8 * Math.sin(((Number(k) + turn * 5) / 20) * Math.PI),
            12,
            12,
            0,
            `${color}`,
          ),
        )
        .join(''),
    )
    .join('') +
  line('M-4 212Q180 228 364 212', '#7a6a5c', 1.6);

/**
 * Stems lean left for even k and right for odd k, and their joints shift with k, from 60, 130 and
 * 196 for the first stem to 123, 179 and 161 for the last, so that they don't line up. The large
 * panda follows the two small ones to sit in front. The sticks come after the pandas, and their
 * leaves start at the stick ends, such as 214 170.
 */
const pandas =
  path('M0 0H360V240H0z', fall('#cfe9b0', '#8fc97a')) +
  [14, 44, 78, 112, 250, 284, 318, 348]
    .map(
      (x, k) =>
        line(`M${x} 240L${x + (k % 2 ? 6 : -6)} -6`, k % 2 ? '#6fb04a' : '#8fc95c', 9) +
        line(
          `M${x - 5} ${60 + k * 9}H${x + 5}M${x - 5} ${130 + k * 7}H${x + 5}M${x - 4} ${196 - k * 5}H${x + 6}`,
          '#4f8a3c',
          2.4,
        ),
    )
    .join('') +
  [
    [30, 40],
    [96, 70],
    [264, 50],
    [330, 84],
    [60, 110],
    [300, 130],
  ]
    .map(([x = 0, y = 0], k) =>
      path(
        `M${x} ${y}q-26-12-40 4 20 10 40-4zM${x} ${y}q24-16 42-2-20 14-42 2zM${x} ${y}q-4 22-22 28 0-20 22-28z`,
        k % 2 ? '#4f9f42' : '#5fb04c',
      ),
    )
    .join('') +
  ground(190, '#9fd45c', '#5f9a42') +
  shadow(180, 226, 110, 9) +
  at(80, 122, panda(), 0.84) +
  at(196, 122, panda(), 0.84) +
  at(126, 106, panda(), 1.16) +
  line('M160 206L214 170M94 204L136 180M226 206L262 176', '#8fcf4a', 6) +
  path(
    'M214 170q14-12 24-4-8 12-24 4zM214 170q2-18 14-20 2 14-14 20zM136 180q12-10 20-2-8 10-20 2zM262 176q12-10 20-2-8 10-20 2z',
    '#4f9f42',
  );

/**
 * The values are finished strings, not functions, so each read of a key yields the same markup.
 */
export const china = {
  'great-wall-of-china': greatWall,
  'forbidden-city': forbiddenCity,
  'terracotta-army': terracottaArmy,
  'temple-of-heaven': templeOfHeaven,
  'oriental-pearl-tower': orientalPearl,
  'potala-palace': potala,
  'chengdu-panda-base': pandas,
};

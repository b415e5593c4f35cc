/*
 * Assembles four Croatian sights as SVG strings on an area 360 by 240, computed once on loading.
 * Rows of houses, waterfalls, bathers' parasols and boats come from small tables or counters,
 * while the large outlines are fixed paths. Two of these outlines are constants because their
 * scene uses them several times, and all uses must share one shape. As elsewhere, later terms
 * cover earlier ones, and several scenes rely on that to hide lower edges.
 */
import { fall, inside, lit } from '../ink';
import { cloud, HUES, shadow } from '../parts';
import { at, box, circle, line, path } from '../shapes';
import { arches, bars, ring } from './building';
import { cypress, glints, ground, sky, sun, wood } from './nature';

/**
 * The number k just picks colours: its parity sets the wall, and multiples of 3 get the darker
 * roof. The roof juts out 2 on both sides and is painted over the top of the wall.
 */
const roofed = (x: number, y: number, w: number, k: number) =>
  box(x, y, w, 26, 0, k % 2 ? '#fff0d8' : '#f2dcba') +
  path(
    `M${x - 2} ${y + 1}L${x + w * 0.2} ${y - 11}H${x + w * 0.8}L${x + w + 2} ${y + 1}z`,
    k % 3 ? '#e8703f' : '#d9583a',
  ) +
  line(`M${x + w * 0.3} ${y + 9}v4M${x + w * 0.7} ${y + 9}v4`, '#7a6a70', 5);
/**
 * The rows hold 7, 8, 9 and 9 houses and start 14 further left each time, half a house, so the
 * roofs are staggered. Passing k * 2 + row gives a whole row one wall colour, as the parity
 * depends on row alone, while the darker roof still falls on every third house. Rows are 20 apart
 * and houses 26 high, so a row covers the foot of the one above, and the city wall from y 168
 * covers the last, which spans 156 to 182.
 */
const dubrovnik =
  sky('#3f9fea', '#a5dcf7', '#fff0d4') +
  sun(54, 62, 14) +
  path('M120 110Q220 40 364 60V150H120z', fall('#a9b585', '#8f9f72')) +
  path('M0 132H360V240H0z', fall('#2fb0d8', '#125a98')) +
  path('M96 200Q90 130 170 112T364 104V214H110z', '#d9bf98') +
  [0, 1, 2, 3]
    .map((row) =>
      Array.from({ length: 9 - (row > 2 ? 0 : 2 - row) }, (_, k) =>
        roofed(150 - row * 14 + k * 28, 96 + row * 20, 28, k * 2 + row),
      ).join(''),
    )
    .join('') +
  box(206, 66, 17, 54, 0, lit('#fff6e6', '#dcc6a4')) +
  path('M203 68Q206 52 214.500 50T226 68z', '#c9b08a') +
  path('M268 112V96Q272 78 286 76T304 96V112z', lit('#b5c9c4', '#7f9f9a')) +
  line('M286 76V66', '#fcc935', 3) +
  path('M84 214L92 168H364V220H100z', lit('#ffeccb', '#dcbf93', '#a88a68')) +
  bars(226, 165, 23, 12, 7, 7, '#ecd3a8') +
  path('M70 212V138H122V216H76z', lit('#fff3d9', '#e0c59a', '#a88a68')) +
  bars(96, 135, 5, 11, 6, 7, '#ecd3a8') +
  path('M250 218V150H300V218z', lit('#fff3d9', '#e0c59a', '#a88a68')) +
  bars(275, 147, 5, 11, 6, 7, '#ecd3a8') +
  arches(96, 166, 1, 1, 9, 14, '#7a6450') +
  path('M56 218Q90 204 140 216T260 214 364 220V226H60z', '#b5a08a') +
  line('M50 224q12-6 24 0t24 0 24 0 24 0 24 0 24 0 24 0 24 0 24 0 24 0 24 0 24 0 24 0', '#fff', 4) +
  glints('#fff', [10, 152, 50], [16, 182, 40], [6, 234, 50]) +
  path('M14 206H54Q50 214 44 214H22Q16 212 14 206z', HUES.coral.base) +
  path('M34 204V172L52 204z', '#fff');

/**
 * The curtain spreads by 4 on both sides towards its foot, while the streaks stay vertical and
 * stop 4 short of either end.
 */
const falls = (x: number, y: number, w: number, h: number) =>
  path(`M${x} ${y}H${x + w}L${x + w + 4} ${y + h}H${x - 4}z`, fall('#ffffff', '#d5f2f8')) +
  line(
    `M${x + w * 0.25} ${y + 4}V${y + h - 4}M${x + w * 0.55} ${y + 4}V${y + h - 4}M${x + w * 0.8} ${y + 4}V${y + h - 4}`,
    '#9fdcec',
    2,
  );
/**
 * Each step of the cascade repeats one order: pool, ledge, falls, then the next pool over the feet
 * of the falls. The upper falls run from y 119 to 145 and the middle pool starts at 144 or higher;
 * the lower ones end at 197 and the last lake starts at 194 or higher. The remainder k % 3 varies
 * the widths, 18, 24, 30 above and 22, 30, 38 below.
 */
const plitvice =
  sky('#6fb5ea', '#cfe9f4') +
  wood(-6, 370, 40, 140, 1.6, fall('#8fcf5f', '#3f8f4c')) +
  wood(-6, 370, 66, 160, 1.3, fall('#6fb850', '#2f7a45')) +
  path('M40 108Q180 94 330 106V122H40z', lit('#7fe0dc', '#2fb5c4')) +
  path('M30 120H336L330 138H36z', '#7a8f5a') +
  [50, 92, 128, 176, 214, 262, 300].map((x, k) => falls(x, 119, 18 + (k % 3) * 6, 26)).join('') +
  path('M0 144Q180 132 360 144V166H0z', lit('#8fe6e0', '#35bfcc', '#1a94ad')) +
  path('M-4 164H364L350 190H10z', lit('#8fa562', '#5f7f4a')) +
  [10, 46, 96, 142, 196, 250, 292, 332].map((x, k) => falls(x, 163, 22 + (k % 3) * 8, 34)).join('') +
  path('M0 194Q180 180 360 194V240H0z', lit('#7fe6e0', '#2fb5c8', '#12809c')) +
  wood(-8, 34, 150, 240, 1.1, '#4f9f4a') +
  wood(330, 370, 146, 240, 1.1, '#4f9f4a') +
  // A wooden path over the water.
  path('M60 240Q130 206 210 210T320 200L324 208Q260 220 212 219T88 240z', lit('#d9a870', '#a0703f')) +
  line(
    'M84 232L92 238M108 222L114 231M134 214L140 224M162 210L166 220M190 209L192 219M218 209L219 219M246 208L250 217M274 205L279 214M300 202L306 211',
    '#7a5230',
    2,
  ) +
  [150, 172, 236]
    .map(
      (x, k) =>
        path(`M${x - 5} 212V${196}Q${x} 191 ${x + 5} 196V212z`, ['#e8414b', '#ffc52e', '#8b5cf6'][k] ?? '') +
        circle(x, 189, 4.5, '#f0b98f'),
    )
    .join('') +
  glints('#fff', [30, 214, 40], [270, 226, 50]);

/** A fan in the shirt of the national team. */
const fan = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    shadow(0, 0, 16, 4) +
      line('M-5-2V-18M5-2V-18', '#2f6fb5', 6) +
      line('M-9-38L-19-56M9-38L19-56', '#f0b98f', 5) +
      box(-12, -44, 24, 28, 3, '#fff') +
      [0, 1, 2, 3]
        .flatMap((row) =>
          [row % 2, (row % 2) + 2].map((k) => box(-12 + 6 * k, -44 + 7 * row, 6, 7, 0, '#e8313f')),
        )
        .join('') +
      circle(0, -53, 8, '#f0b98f') +
      path('M-8-54Q-8-63 0-63T8-54Q0-58-8-54z', '#5a3a26'),
    size,
  );
/**
 * Used as the filled wall and as the shape for inside, so the openings stay within the same edges.
 */
const ARENA = 'M34 104Q180 66 326 104V196Q180 222 34 196z';
/**
 * The fourth argument of ring goes from 14 at the foot through 2 to -14 near the rim, in step with
 * an outline that bows down at its base and up at its top. The two towers stand 116 to either side
 * of x 180, and their openings reuse the blues of the rings so that they too look like gaps in the
 * wall.
 */
const pula =
  sky('#4f9fea', '#b5e0f7', '#ffeed0') +
  cloud(62, 46, 0.6) +
  cloud(306, 50, 0.6) +
  path('M0 122H360V200H0z', fall('#3fb5dc', '#1f7fb5')) +
  path('M0 124Q40 112 80 122zM290 122Q330 110 364 120V126H290z', '#7fae6a') +
  ground(190, '#b5d566', '#7fa548') +
  shadow(180, 212, 160, 10) +
  path(ARENA, lit('#fffaf0', '#ecdfc8', '#b8a792')) +
  inside(
    path(ARENA, '#000'),
    // Only the outer wall of the arena is left, so the sea shows through all arches.
    ring(180, 188, 146, 14, 15, 22, 40, '#4fb0d5') +
      ring(180, 140, 146, 2, 15, 22, 36, '#7fc8ea') +
      ring(180, 97, 146, -14, 15, 15, 14, '#a5dcf4'),
  ) +
  line('M34 106Q180 70 326 106M34 146Q180 142 326 146', '#fff', 5) +
  [64, 296]
    .map(
      (x) =>
        box(x - 14, 90, 28, 112, 0, lit('#fffaf0', '#dccbb0', '#a8957f')) +
        arches(x, 146, 1, 1, 12, 24, '#7fc8ea') +
        arches(x, 196, 1, 1, 12, 28, '#4fb0d5') +
        bars(x, 104, 2, 10, 5, 10, '#8fcbe6'),
    )
    .join('') +
  [20, 340].map((x) => cypress(x, 222, 70)).join('') +
  fan(150, 232, 1) +
  fan(208, 234, 1.1);

/**
 * One outline draws the sand and both bands of shallow water, so a change to the beach carries the
 * water with it.
 */
const HORN =
  'M78 40Q124 66 128 104Q132 150 164 190Q176 208 190 226Q200 200 206 178Q216 136 244 96Q258 66 300 44Q190 30 78 40z';
/**
 * The shallows are the beach outline with a thick stroke, half of which lies outside: widths 54
 * and 26 reach 27 and 13 beyond the shore. The wider one goes first, or it would cover the other.
 * Opacity is set on the group so that fill and stroke fade as one shape and show no darker
 * overlap. In the boats, translate stands before rotate, so a boat turns about its own centre and
 * not about the corner of the picture. Number and the template string undo the mixed element type
 * of the parasol rows.
 */
const zlatniRat =
  path('M0 0H360V240H0z', lit('#3fc4dc', '#1f92c8', '#125a9c')) +
  `<g opacity=".45">${path(HORN, '#9ff0ea', 'stroke="#9ff0ea" stroke-width="54" stroke-linejoin="round"')}</g>` +
  `<g opacity=".6">${path(HORN, '#c9fff6', 'stroke="#c9fff6" stroke-width="26" stroke-linejoin="round"')}</g>` +
  path('M-4-4H364V40Q290 74 230 72Q180 60 120 74Q60 84 -4 52z', lit('#6fb84f', '#3f8a45', '#2a6540')) +
  path(HORN, lit('#fffaf0', '#f6e6c4', '#e0c594'), 'stroke="#fff" stroke-width="5"') +
  path(
    'M92 36Q140 64 146 100Q152 128 180 156Q200 130 222 92Q240 62 282 42Q190 24 92 36z',
    lit('#5fae4a', '#2f7a42'),
  ) +
  [
    [150, 76],
    [172, 82],
    [192, 90],
    [160, 100],
    [182, 112],
    [176, 132],
  ]
    .map(([x = 0, y = 0]) => circle(x, y, 10, lit('#8fd05a', '#3f8f45')))
    .join('') +
  [
    [132, 118, '#e8414b'],
    [146, 150, '#ffc52e'],
    [214, 136, '#2f8fe0'],
    [200, 162, '#e8414b'],
    [166, 182, '#8b5cf6'],
    [184, 186, '#ffc52e'],
    [222, 112, '#fff'],
    [128, 96, '#2fae7c'],
  ]
    .map(
      ([x, y, color]) =>
        circle(Number(x), Number(y), 5, `${color}`) + circle(Number(x), Number(y), 1.6, '#fff'),
    )
    .join('') +
  [
    [60, 130, -20],
    [290, 150, 30],
    [96, 206, 10],
    [270, 214, -14],
  ]
    .map(
      ([x = 0, y = 0, turn = 0]) =>
        `<g transform="translate(${x} ${y}) rotate(${turn})">${path('M-18 0Q-8-8 16-6L20 0 16 6Q-8 8-18 0z', '#fff') + path('M-6-3H8V3H-6z', '#c98a55') + path('M20-3L44-8M20 3L44 8', 'none', 'stroke="#fff" stroke-width="2.400" opacity=".7"')}</g>`,
    )
    .join('');

/**
 * The order of the entries has no effect on the drawings, as the strings are complete by this
 * point.
 */
export const croatia = {
  'dubrovnik-old-town': dubrovnik,
  'plitvice-lakes': plitvice,
  'pula-arena': pula,
  'zlatni-rat': zlatniRat,
};

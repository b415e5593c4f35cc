/*
 * Assembles five Greek scenes as SVG markup strings and exports them by key. Some helpers take a
 * position and build a whole object, such as a house, a domed drum or a windmill; another only
 * styles path data that already holds absolute coordinates. Scenes add up these strings from the
 * far background to the foreground, and that order alone decides what hides what. All the work
 * happens on import, so a helper must stand above the first scene that uses it.
 */
import { fall, lit } from '../ink';
import { shadow, surface } from '../parts';
import { at, box, circle, line, path } from '../shapes';
import { arches, bars, block, columns, dome, roof, STONE } from './building';
import { cypress, glints, sky, sun, wood } from './nature';

/**
 * The pale rim along the top repeats the rock's corner points, 34 144, 66 128, 300 128 and 326
 * 144, so both paths must change together. It follows the cracks and covers their upper ends. The
 * brown box behind the columns darkens the gaps between them. In the town, wall and roof are both
 * derived from one `y`: for 26 236 the wall is placed at 242, just past the lower edge, and the
 * roof at 222.
 */
const acropolis =
  sky('#2f8fe0', '#8fd0f4', '#f5f0dc') +
  sun(312, 44, 13) +
  path(
    'M-10 240V196Q20 176 34 142L66 128H300L326 144Q340 176 370 190V240z',
    lit('#f3d9b0', '#cfa274', '#8d6a52'),
  ) +
  path(
    'M60 150L72 200 58 236M120 144L110 196M196 142L206 214M268 142L258 186 276 226',
    'none',
    'stroke="#7a5846" stroke-width="7" stroke-linecap="round" opacity=".35"',
  ) +
  path('M34 144L66 128H300L326 146V156H34z', surface(STONE.lime)) +
  box(86, 120, 192, 10, 1, surface(STONE.lime)) +
  box(96, 66, 172, 54, 0, '#8f6f62') +
  columns(182, 122, 8, 23.6, 13, 58, STONE.lime) +
  box(88, 56, 188, 10, 1, surface(STONE.lime)) +
  bars(182, 56, 16, 12, 6, 8, STONE.sand.base) +
  path('M84 50H280L226 34 214 40 204 26 182 22z', surface(STONE.lime)) +
  path('M108 46H250L212 36 182 29z', STONE.sand.dark, 'opacity=".45"') +
  block(44, 140, 22, 22, STONE.lime) +
  columns(318, 148, 3, 10, 6, 26, STONE.lime) +
  box(300, 118, 36, 6, 1, STONE.lime.light) +
  wood(-6, 370, 212, 240, 1, fall('#8aa84f', '#55803f')) +
  [
    [26, 236],
    [66, 240],
    [104, 234],
    [148, 240],
    [190, 235],
    [232, 240],
    [276, 234],
    [322, 238],
  ]
    .map(([x = 0, y = 0]) => block(x, y + 6, 32, 22, STONE.marble) + roof(x, y - 14, 36, 9, 22, STONE.tile))
    .join('') +
  cypress(86, 232, 40) +
  cypress(254, 234, 44);

/**
 * `x` is the centre and `y` the ground line, so `house(22, 150, 60, 40)` fills x -8 to 52 and y
 * 110 to 150. The blue door keeps the same size whatever the house measures, so a very small house
 * would be swamped by it.
 */
const house = (x: number, y: number, w: number, h: number) =>
  box(x - w / 2, y - h, w, h, 4, lit('#ffffff', '#f7f9ff', '#c6d3ee')) +
  arches(x, y, 1, 1, 11, 22, '#3a86d8');

/**
 * The dome springs from 8 above `y`, while the drum beneath it reaches 14 below `y`, which lets a
 * house added later cover its lower part. Dome height is 0.48 of the width. With `blueDome(88,
 * 130, 52)` the drum spans y 122 to 144 and the cross starts at about y 95, rises 12 and gets its
 * bar 4 below the tip.
 */
const blueDome = (x: number, y: number, w: number) =>
  box(x - w / 2 + 3, y - 8, w - 6, 22, 3, lit('#ffffff', '#c6d3ee')) +
  dome(x, y - 8, w, w * 0.48, { light: '#7fc2ff', base: '#2c7fe0', dark: '#1a59b8', deep: '#123f8c' }) +
  line(`M${x} ${y - 10 - w * 0.48}v-12m-5 4h10`, '#fff', 3);

/**
 * The houses tumble down the slope, and those lower down are mostly added later so they overlap
 * the ones behind. Take care when reordering: `blueDome(164, 164, 60)` has a drum down to y 178,
 * and the house after it, whose top is at y 162, hides that lower part.
 */
const santorini =
  sky('#3f9fe8', '#9fdaf6', '#ffe6cf') +
  path('M190 108Q250 84 360 92V118H190z', lit('#c79a9f', '#8a6f8f')) +
  path('M0 112H360V240H0z', fall('#4fb2e8', '#1560b0')) +
  glints('#fff', [230, 130, 40], [290, 146, 50], [250, 164, 30], [310, 176, 36]) +
  path('M0 240V118Q60 112 90 140T180 170 262 214L280 240z', lit('#c98d72', '#8e5a55')) +
  house(22, 150, 60, 40) +
  house(70, 158, 50, 34) +
  house(120, 182, 52, 34) +
  house(36, 190, 64, 40) +
  blueDome(88, 130, 52) +
  house(84, 206, 56, 48) +
  blueDome(164, 164, 60) +
  house(164, 208, 66, 46) +
  house(218, 222, 50, 36) +
  path('M22 114V66Q22 52 40 52T58 66V114z', lit('#ffffff', '#f7f9ff', '#c6d3ee')) +
  arches(40, 84, 2, 14, 9, 20, '#4aa6e8') +
  arches(40, 108, 2, 14, 9, 18, '#4aa6e8') +
  line('M40 50V38M35 43H45', '#fff', 3) +
  house(26, 240, 70, 40) +
  house(112, 244, 74, 36) +
  blueDome(246, 208, 40) +
  house(196, 252, 60, 36) +
  [
    [60, 222],
    [70, 228],
    [52, 230],
    [146, 234],
    [156, 228],
  ]
    .map(([x = 0, y = 0]) => circle(x, y, 9, '#f0529c'))
    .join('') +
  path('M290 196L310 166V196zM314 196V160L334 196z', '#fff') +
  path('M286 200H338Q332 210 312 210T286 200z', '#e8414b');

/**
 * Both arguments are path data in scene coordinates: a closed outline to fill and open strokes for
 * the cracks. There is no position parameter, so moving a rock means rewriting both strings.
 */
const pillar = (d: string, cracks: string) =>
  path(d, lit('#e3c0a4', '#a58173', '#61505f')) + line(cracks, '#4d3f52', 6, 'opacity=".35"');

/**
 * The middle rock is added last and overlaps its neighbours, and the monastery then goes on its
 * top near y 98. The hut on the right is drawn around 0 0 and carried to 310 108 by `at`, so its
 * parts can be edited without regard to the scene. The trees come last and cover the feet of the
 * rocks.
 */
const meteora =
  sky('#5e6fc0', '#f0a08c', '#ffdd9e') +
  sun(70, 120, 15) +
  path('M0 176Q70 134 140 156T360 140V240H0z', fall('#a98aa5', '#6f8a70')) +
  pillar('M18 240Q34 190 36 150Q44 128 62 134T84 160Q84 200 100 240z', 'M58 152Q54 190 62 230') +
  pillar(
    'M272 240Q288 180 280 130Q288 100 312 106T340 128Q334 190 366 240z',
    'M306 124Q300 180 312 230M326 140Q322 180 334 220',
  ) +
  pillar(
    'M118 240Q136 180 126 120Q132 96 160 98L220 96Q244 98 240 124Q234 190 256 240z',
    'M152 116Q160 170 146 232M186 110Q178 160 190 236M218 118Q210 170 226 226',
  ) +
  block(180, 100, 104, 26, STONE.lime) +
  roof(150, 76, 56, 13, 36, STONE.tile) +
  block(204, 82, 44, 26, STONE.lime) +
  roof(204, 57, 52, 12, 34, STONE.tile) +
  arches(150, 96, 4, 11, 6, 13, '#6b4a52') +
  arches(204, 76, 3, 12, 6, 13, '#6b4a52') +
  arches(210, 98, 4, 11, 6, 12, '#6b4a52') +
  block(172, 74, 20, 20, STONE.red) +
  dome(172, 55, 26, 14, STONE.tile) +
  line('M172 40V30M168 34H176', '#5a4a5a', 2.5) +
  at(
    310,
    108,
    block(0, 0, 46, 18, STONE.lime) +
      roof(0, -17, 52, 11, 34, STONE.tile) +
      arches(0, -2, 3, 12, 6, 11, '#6b4a52'),
  ) +
  wood(-6, 370, 222, 240, 1.2, fall('#5f9a54', '#2c6244'));

/**
 * A full-size gradient stands in for the usual `sky` call. The sea starts around y 150 and hides
 * the foot of the cliff, then the beach lies over the sea and a pale line follows its lower edge.
 * The wreck's `1` is passed only to reach the argument after it, the -5. The parasol list mixes
 * numbers and strings, so its elements have a union type; `Number(...)` and the template string
 * turn them back into what `circle` is given elsewhere.
 */
const navagio =
  path('M0 0H360V240H0z', fall('#4fa9ee', '#b5e4f8')) +
  path('M-4 20H364V150H-4z', lit('#fffaf0', '#ece0cf', '#c4b3a6')) +
  path('M120 20Q150 60 138 110L150 150H250Q262 110 236 84T246 20z', '#d5c6b8') +
  line(
    'M20 30Q30 80 16 140M62 24Q54 80 66 144M100 30Q110 80 96 140M280 26Q270 80 286 144M318 30Q330 84 314 140M350 26V140',
    '#b5a498',
    5,
    'opacity=".5"',
  ) +
  path('M-4 26Q40 12 90 24T190 20 290 26 364 18V4H-4z', lit('#b5d066', '#6f9f48')) +
  path('M-4 150Q40 138 90 146T270 146 364 148V240H-4z', fall('#4fe0ec', '#1fa5d8', '#1268b0')) +
  path('M70 148Q180 128 292 148Q270 196 180 204T70 148z', lit('#fffdf5', '#f6ead2', '#e0caa4')) +
  line('M66 152Q110 204 180 208T296 152', '#d9fbff', 6) +
  shadow(184, 184, 66, 8) +
  at(
    184,
    180,
    path('M-62-6L-70-34 -50-30H22L62-46 48-2Q20 8-20 6T-62-6z', lit('#c9744f', '#94493a', '#5a2c30')) +
      path('M-44-30V-52H-6V-30z', lit('#d9a88a', '#a86a55')) +
      path('M-38-46H-30V-38H-38zM-24-46H-16V-38H-24z', '#4a2c30') +
      path('M-28-52V-64H-14V-52z', '#a85a48') +
      line('M20-30V-78M20-74L50-42M20-74L-6-50', '#6b3f38', 3) +
      path('M-30-18L-12-24 2-14-8-2H-24zM24-24L40-28 36-12H26z', '#3a2026'),
    1,
    -5,
  ) +
  [
    [96, 156, '#ffc52e'],
    [112, 170, '#e8414b'],
    [264, 160, '#2f8fe0'],
  ]
    .map(
      ([x, y, color]) =>
        circle(Number(x), Number(y), 5, `${color}`) + circle(Number(x), Number(y), 1.6, '#fff'),
    )
    .join('') +
  at(
    70,
    212,
    path('M-24-4H24Q20 6 12 6H-14Q-22 6-24-4z', '#fff') +
      line('M0-4V-20', '#5a6a80', 2) +
      path('M-14-20H14L18-12H-18z', '#2f7fe0'),
  ) +
  glints('#fff', [120, 222, 50], [230, 218, 60], [300, 190, 40]);

/**
 * `turn` rotates only the wheel, not the tower. Six full-length strokes through the hub give
 * twelve arms, and the six sails sit on alternate arms, so the wheel looks the same after every 60
 * degrees: 12 and 72 would match. The group moves to the hub at 4 -64 before rotating; the other
 * order would swing the hub itself around the mill's foot.
 */
const mill = (x: number, y: number, size: number, turn: number) =>
  at(
    x,
    y,
    path('M-24 0L-21-56H21L24 0z', lit('#ffffff', '#f2f5fa', '#b9c6da')) +
      path('M-27-55Q0-66 27-55L0-92z', lit('#d9b070', '#94693a')) +
      box(-5, -26, 10, 26, 4, '#2f7fd8') +
      box(-13, -46, 8, 9, 1, '#2f7fd8') +
      `<g transform="translate(4 -64) rotate(${turn})">${[0, 30, 60, 90, 120, 150].map((angle) => `<g transform="rotate(${angle})">${line('M0-38V38', '#7a5234', 2.6)}</g>`).join('') + circle(0, 0, 37, 'none', 'stroke="#7a5234" stroke-width="1.6"') + [0, 60, 120, 180, 240, 300].map((angle) => `<g transform="rotate(${angle})">${path('M2-8V-36L16-30z', '#fff8ea')}</g>`).join('')}</g>`,
    size,
  );
/**
 * In the house list `y` is the top edge, unlike in `house` above. The extra 10 on the height
 * carries each wall to the lower edge or beyond: 190 with height 40 ends at y 240. Doors alternate
 * between blue and red through `k % 2`, starting with blue.
 */
const mykonos =
  sky('#3f9fee', '#a0dbf8', '#eef8f8') +
  path('M0 150H360V240H0z', fall('#2f9fdc', '#125a9c')) +
  path('M180 150Q240 130 300 138T364 130V152H180z', '#b5a898') +
  path('M-4 240V150Q90 124 190 142T364 176V240z', lit('#ecd9b8', '#c4a57e', '#94765a')) +
  mill(52, 148, 0.94, 12) +
  mill(120, 140, 1.02, 34) +
  mill(192, 146, 1.1, 20) +
  mill(266, 158, 1.14, 42) +
  [
    [10, 190, 40, 40],
    [56, 200, 36, 34],
    [300, 196, 44, 40],
    [338, 204, 40, 34],
  ]
    .map(
      ([x = 0, y = 0, w = 0, h = 0], k) =>
        box(x - w / 2, y, w, h + 10, 3, lit('#ffffff', '#eef2f8', '#c4d0e2')) +
        box(x - 6, y + 14, 12, h, 1, k % 2 ? '#e8414b' : '#2f7fd8') +
        box(x + 9, y + 8, 7, 8, 1, '#2f7fd8'),
    )
    .join('') +
  path('M90 240V214H286V240z', '#fffaf0') +
  line('M90 222H286M110 214V240M150 214V240M190 214V240M230 214V240M262 214V240', '#d0d8e4', 2) +
  // The island's pink pelican.
  at(
    176,
    232,
    line('M-5 0V-20M7 0V-20', '#ff9a5c', 4) +
      path('M-26-24Q-22-46 0-44Q24-42 36-24Q16-12-4-14T-26-24z', lit('#ffffff', '#ffe0e2', '#f0b0ba')) +
      line('M-16-30Q-34-40-24-54T-22-74', '#ffeef0', 9) +
      circle(-22, -78, 9, '#ffeef0') +
      path('M-28-80L-66-60Q-50-50-34-58Q-24-66-22-72z', lit('#ffd23a', '#ff9a3c')) +
      circle(-24, -80, 2, '#22262f'),
    1.04,
  );

export const greece = {
  'acropolis-of-athens': acropolis,
  santorini,
  meteora,
  'navagio-beach': navagio,
  'island-mykonos': mykonos,
};

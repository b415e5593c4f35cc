/*
 * Composes three views of Prague as SVG strings, each one long sum of fragments in painting order,
 * from back to front. Repeated parts such as spires, statues and windows come from small local
 * functions, while rows of houses and the marks on the dials are computed from an index. Many
 * fixed coordinates depend on each other across terms, for example the piers of the bridge and the
 * statues above them, so a shape can seldom be moved alone.
 */
import { across, fall, lit } from '../ink';
import { cloud, HUES, surface } from '../parts';
import { box, circle, line, path } from '../shapes';
import { arches, bars, block, dome, STONE } from './building';
import { glints, ground, sky, sun } from './nature';

/**
 * Draws a spire as a triangle that stands on y and ends at y - h. On the bridge view needle(200,
 * 62, 14, 34) covers x 193 to 207 with its tip at y 28; its twin at 214 covers 207 to 221, and
 * together they span exactly the 28 wide tower below.
 */
const needle = (x: number, y: number, w: number, h: number) =>
  path(`M${x - w / 2} ${y}L${x} ${y - h} ${x + w / 2} ${y}z`, lit('#7f92ab', '#44566f', '#2a384f'));
/**
 * x is the middle and y the underside of the plinth. The figure stands on the plinth 8 higher and
 * the head is centred at y - 26, so the whole is 29.5 tall. The head comes last to cover the curve
 * of the shoulders.
 */
const statue = (x: number, y: number) =>
  path(`M${x - 6} ${y}V${y - 8}H${x + 6}V${y}z`, '#8f8578') +
  path(
    `M${x - 4} ${y - 8}L${x - 5} ${y - 20}Q${x} ${y - 26} ${x + 5} ${y - 20}L${x + 4} ${y - 8}z`,
    '#4a4650',
  ) +
  circle(x, y - 26, 3.5, '#4a4650');
/**
 * The bridge is one outline with six arches, each 44 wide, cut into its lower edge and separated
 * by piers 16 wide, so the river painted before it shows through. The piers are centred on 58,
 * 118, 178, 238 and 298, the same numbers that place the buttresses and statues. For the houses, k
 * % 3 picks both the height step and the colour: k = 4 gives x 212, a drop of 5 and the second
 * colour. Since k % 3 is 0, 1 or 2, the fallback after ?? is not reached.
 */
const charlesBridge =
  sky('#7f5fb5', '#e88fa5', '#ffb98a', '#ffe3b8') +
  sun(50, 100, 15) +
  path('M60 150Q150 96 260 100T364 116V180H60z', fall('#8fa56a', '#5f7f5a')) +
  // The castle on its hill, with the cathedral.
  box(110, 98, 204, 22, 0, lit('#ffe9cc', '#e0bfa0')) +
  path('M106 98L114 88H310L318 98z', STONE.tile.base) +
  bars(212, 109, 22, 9, 4, 8, '#9a7a78') +
  block(222, 92, 52, 32, STONE.slate) +
  needle(200, 62, 14, 34) +
  needle(214, 62, 14, 34) +
  box(193, 60, 28, 34, 0, STONE.slate.base) +
  block(246, 92, 16, 46, STONE.slate) +
  dome(246, 47, 18, 13, STONE.copper) +
  needle(246, 38, 8, 18) +
  Array.from(
    { length: 9 },
    (_, k) =>
      box(92 + k * 30, 132 + (k % 3) * 5, 28, 36, 0, ['#f4d9b0', '#e8b58f', '#f0e4cc'][k % 3] ?? '') +
      path(`M${89 + k * 30} ${133 + (k % 3) * 5}l17-13 17 13z`, STONE.tile.base) +
      bars(106 + k * 30, 146 + (k % 3) * 5, 3, 8, 4, 7, '#8f7a78'),
  ).join('') +
  path('M0 166H360V240H0z', fall('#e0a0a5', '#5a5f95')) +
  path(
    'M-4 176H364V208H350A22 20 0 0 0 306 208H290A22 20 0 0 0 246 208H230A22 20 0 0 0 186 208H170A22 20 0 0 0 126 208H110A22 20 0 0 0 66 208H50A22 20 0 0 0 6 208H-4z',
    lit('#d9c4a8', '#a58b78', '#75625f'),
  ) +
  box(-4, 172, 368, 6, 0, '#e9d6ba') +
  [58, 118, 178, 238, 298]
    .map((x) => path(`M${x - 9} 216L${x - 7} 196H${x + 7}L${x + 9} 216z`, '#8a7468') + statue(x, 173))
    .join('') +
  path('M2 176V84H50V176z', across('#b5a08a', '#857068', '#5a4a50')) +
  path('M-2 86L14 42H38L54 86z', lit('#6f7f98', '#3a465c')) +
  needle(2, 78, 9, 30) +
  needle(50, 78, 9, 30) +
  needle(26, 44, 7, 22) +
  arches(26, 176, 1, 1, 24, 40, '#3f3440', true) +
  arches(26, 124, 2, 17, 8, 20, '#3f3440', true) +
  glints('#ffe3b8', [20, 222, 50], [130, 226, 60], [260, 222, 50]);

/**
 * Both dials are centred on x = 180, the upper at y 106 and the lower at y 204, and these centres
 * are repeated in every disc, hand and mark. The ends of the orange and black areas lie on the
 * edge of the blue disc, radius 39: (142, 116) is 38 left and 10 down, about 39.3 away. Resizing
 * that disc means recomputing them. The hands follow the rings so that they stay visible.
 */
const orloj =
  path('M0 0H360V240H0z', lit('#cbb8a2', '#a38f80', '#75656a')) +
  line(
    'M0 40H360M0 80H360M0 120H360M0 160H360M0 200H360M40 0V40M120 0V40M240 0V40M320 0V40M80 40V80M290 40V80M30 80V120M330 80V120M70 120V160M296 120V160M30 160V200M330 160V200M76 200V240M288 200V240',
    '#6b5c60',
    2,
    'opacity=".35"',
  ) +
  path('M104 240V44L180 8 256 44V240z', lit('#e3d0b5', '#b39a80', '#85706a')) +
  path('M110 46L180 14 250 46z', lit('#ffe08a', '#d99a2a')) +
  box(136, 30, 18, 18, 2, '#3a4258') +
  box(206, 30, 18, 18, 2, '#3a4258') +
  circle(145, 38, 4, '#f0c49a') +
  path('M139 48Q145 38 151 48z', '#e8414b') +
  circle(215, 38, 4, '#f0c49a') +
  path('M209 48Q215 38 221 48z', '#2f8fe0') +
  // The astronomical dial: blue for the day, orange for dusk, black for the night, with the ring of the zodiac off its
  // middle.
  circle(180, 106, 55, lit('#ffe9a0', '#e0a52e', '#a86f1a')) +
  circle(180, 106, 49, '#1f2f55') +
  Array.from({ length: 24 }, (_, k) => {
    // 24 marks divide the full turn into steps of 15 degrees, in radians as Math.sin and Math.cos
    // expect.
    const angle = (k * Math.PI) / 12;
    // Sine for x and minus cosine for y start at the top and go clockwise, because y grows
    // downwards: k = 0 gives (180, 61.5) and k = 6 gives (224.5, 106). The radius 44.5 keeps the
    // dots between the blue disc at 39 and the dark rim at 49.
    return circle(180 + 44.5 * Math.sin(angle), 106 - 44.5 * Math.cos(angle), 2, '#ffd75a');
  }).join('') +
  circle(180, 106, 39, '#3f8fd8') +
  path('M142 116A39 39 0 0 0 218 116Q180 92 142 116z', '#e8803a') +
  path('M150 131A39 39 0 0 0 210 131Q180 108 150 131z', '#1a2036') +
  circle(180, 106, 12, '#5fc08a') +
  circle(186, 96, 25, 'none', 'stroke="#ffe08a" stroke-width="6"') +
  circle(186, 96, 25, 'none', 'stroke="#a86f1a" stroke-width="1.4"') +
  line('M180 106L210 70', '#ffd75a', 3.4) +
  circle(208, 72, 5.5, '#ffe9a0') +
  line('M180 106L158 128', '#dfe6ee', 3) +
  circle(160, 126, 4.5, '#dfe6ee') +
  [116, 244]
    .map(
      (x) => path(`M${x - 7} 150V122Q${x} 112 ${x + 7} 122V150z`, '#5a4a58') + circle(x, 118, 5, '#f0d9c4'),
    )
    .join('') +
  // The calendar dial below.
  circle(180, 204, 40, lit('#ffe9a0', '#e0a52e', '#a86f1a')) +
  Array.from({ length: 12 }, (_, k) => {
    // Twelve medallions, 30 degrees apart.
    const angle = (k * Math.PI) / 6;
    // Neighbours sit about 14.5 apart and are 12.4 wide, so they don't touch. An even count lets
    // the two colours alternate all the way round, with k = 11 blue beside k = 0 red.
    return circle(180 + 28 * Math.sin(angle), 204 - 28 * Math.cos(angle), 6.2, k % 2 ? '#3f6fa8' : '#c9604a');
  }).join('') +
  circle(180, 204, 15, '#f4e6c4') +
  path('M171 211V200L175 203 180 196 185 203 189 200V211z', '#c9443a');

/**
 * Drawn around its own middle and moved afterwards, so turn rotates it in place, in degrees.
 * Within this module the name hides the browser's global window.
 */
const window = (x: number, y: number, turn: number) =>
  `<g transform="translate(${x} ${y}) rotate(${turn})">${box(-8, -9, 16, 18, 1, '#fff') + box(-5.5, -6.5, 11, 13, 0, '#4f7a9f')}</g>`;
/**
 * Windows in the facade are staggered by column: even columns move up 3 and odd ones down 5, so
 * the first row starts at y 93, 101, 93. The pale round tower is painted over the facade's left
 * end and the glass tower after that. The glass tower is 60 wide at the top, 42 at y 106 and 78 at
 * the foot; its white lines are separate strokes that follow this bend and need the same edits.
 */
const dancingHouse =
  sky('#4f9fe8', '#b0dcf6', '#fff0d8') +
  cloud(60, 50, 0.6) +
  box(-4, 74, 84, 132, 0, lit('#f4d9b0', '#d9b088')) +
  path('M-4 76V62H80L86 76z', STONE.tile.base) +
  [94, 124, 154, 184].map((y) => bars(38, y, 4, 19, 10, 17, '#8f7a78')).join('') +
  // The two towers: a glass one that bends at the waist, and an upright one with a head of wire.
  path('M200 204V74H340V204z', lit('#fff6e8', '#e6d2b8', '#c4a88f')) +
  [0, 1, 2, 3]
    .map((row) =>
      [0, 1, 2, 3, 4, 5].map((k) => window(214 + k * 23, 96 + row * 28 + (k % 2 ? 5 : -3), 0)).join(''),
    )
    .join('') +
  line(
    'M202 110Q236 104 270 112T338 108M202 138Q236 144 270 136T338 140M202 166Q236 160 270 168T338 164',
    '#c4a88f',
    2.6,
  ) +
  path('M186 206V70Q212 58 238 70V206z', across('#fffaf0', '#e6d6c0', '#b89f88')) +
  [86, 114, 142, 170].map((y) => window(200, y, 0) + window(224, y + 5, 0)).join('') +
  circle(212, 48, 20, 'none', 'stroke="#5f6f88" stroke-width="3"') +
  line(
    'M194 40Q212 58 230 36M196 58Q214 34 230 58M212 28Q200 48 212 68M212 28Q226 48 214 68',
    '#5f6f88',
    2.6,
  ) +
  path(
    'M108 206L124 158Q140 132 130 106L118 66H178L172 106Q166 132 176 158L186 206z',
    lit('#dff4fc', '#8fc4dc', '#4f86a8'),
  ) +
  line(
    'M128 66L140 108 134 156 118 206M148 66L150 108 150 156 148 206M168 66L162 108 166 156 176 206M122 82H176M130 106H172M134 130H168M126 156H175M116 182H182',
    '#fff',
    2.4,
    'opacity=".85"',
  ) +
  path('M112 68L118 56H178L184 68z', '#5f86a8') +
  line('M124 206L116 226M146 206V226M170 206L178 226', '#d9ccba', 7) +
  ground(222, '#b5b0b8', '#8a8592') +
  path('M262 222H344V196Q344 190 338 190H268Q262 190 262 196z', surface(HUES.coral)) +
  box(262, 206, 82, 5, 0, '#fff3d9') +
  bars(303, 199, 5, 15, 11, 10, '#cfeefc') +
  circle(278, 223, 5, '#22262f') +
  circle(328, 223, 5, '#22262f');

/**
 * Each value is a finished string, not a function, so using a picture twice repeats the same
 * markup.
 */
export const czechia = {
  'charles-bridge': charlesBridge,
  'prague-astronomical-clock': orloj,
  'dancing-house-prague': dancingHouse,
};

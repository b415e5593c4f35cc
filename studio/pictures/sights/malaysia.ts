/*
 * Produces three scenes of towers, a cave and a mosque as SVG strings, painted from back to front.
 * Repeated parts such as tower stages, stairs and minarets come from small tables or index lists
 * mapped to fragments, while unique details use literal coordinates. Those details are fitted by
 * eye to the generated shapes and don't follow when a table changes. The strings are built once,
 * while the module loads.
 */
import { across, fall, glow, lit } from '../ink';
import { cloud, shadow } from '../parts';
import { box, circle, line, path } from '../shapes';
import { arches, bars, block, dome } from './building';
import { glints, ground, palm, sky, sun, wood } from './nature';

/**
 * The constant assertion makes this a tuple of exactly three colours, so spreading it hands across
 * a known number of arguments.
 */
const STEEL = ['#f4f8fd', '#b5c4da', '#6f82a8'] as const;
/**
 * Each row holds the width, foot and height of a stage, from the broad base to the narrow top, and
 * only x differs between the towers. The lowest stage is 46 wide with its roof line at 204 - 96 =
 * 108. Its light strips are 46 * 0.09 = 4.1 thick, and its white ledge sticks out 2 on both sides.
 */
const petronas = (x: number) =>
  [
    [46, 204, 96],
    [38, 98, 36],
    [30, 64, 20],
    [22, 46, 14],
    [13, 34, 10],
  ]
    .map(
      ([w = 0, y = 0, h = 0]) =>
        box(x - w / 2, y - h, w, h + 2, 1, across(...STEEL)) +
        line(
          `M${x - w * 0.36} ${y - 3}V${y - h + 4}M${x - w * 0.12} ${y - 3}V${y - h + 4}M${x + w * 0.12} ${y - 3}V${y - h + 4}M${x + w * 0.36} ${y - 3}V${y - h + 4}`,
          '#fff0b8',
          w * 0.09,
          'stroke-dasharray="1 5"',
        ) +
        box(x - w / 2 - 2, y - h - 2, w + 4, 3, 0, '#fff'),
    )
    .join('') +
  path(`M${x - 4} 24L${x - 1} 4H${x + 1}L${x + 4} 24z`, '#f4f8fd') +
  circle(x, 13, 3, '#fff');
/**
 * The towers stand 44 to either side of x 180, so their inner walls are at 159 and 201. The bridge
 * spans 156 to 204 and is painted after them, so its ends overlap the walls. The glow ends in the
 * same colour with zero alpha, which fades it out without a visible rim.
 */
const petronasTowers =
  sky('#1f2262', '#5a4aa5', '#b56fb0', '#ffb598') +
  circle(180, 110, 130, glow('#ffe6c455', '#ffe6c400')) +
  [
    [22, 54, 34],
    [56, 76, 28],
    [90, 50, 30],
    [270, 62, 30],
    [304, 84, 28],
    [338, 58, 34],
  ]
    .map(
      ([x = 0, h = 0, w = 0]) =>
        block(x, 200, w, h, { light: '#7f6fc0', base: '#5f529f', dark: '#463c80', deep: '#2f2a5f' }) +
        line(
          `M${x - w * 0.2} 196V${208 - h}M${x + w * 0.2} 196V${208 - h}`,
          '#ffd98a',
          4,
          'stroke-dasharray="2 9"',
        ),
    )
    .join('') +
  petronas(136) +
  petronas(224) +
  // The bridge between the towers, on its two legs.
  box(156, 126, 48, 10, 1, '#eef3fa') +
  line('M180 136L160 164M180 136L200 164', '#dfe7f2', 4) +
  line('M160 131H200', '#5f7096', 3, 'stroke-dasharray="4 5"') +
  path('M90 206V188H270V206z', across(...STEEL)) +
  bars(180, 197, 16, 11, 5, 8, '#fff0b8') +
  wood(-6, 370, 202, 240, 0.7, '#2f4a6f') +
  path('M60 222Q180 204 300 222Q180 240 60 222z', '#6f7fd0') +
  line('M140 222V208M160 224V202M180 224V196M200 224V202M220 222V208', '#fff', 3, 'opacity=".8"') +
  palm(40, 228, 56) +
  palm(322, 228, 56, -1);

const STEPS = ['#ff6f7f', '#ffb54a', '#ffe06a', '#6fd08a', '#5fb5f0', '#b58af0'];
/**
 * The stairs are painted over the rock and the cave, then the ground covers their foot, and the
 * statue follows on top of it. The white rails reach x 162 and 270 at y 210, where the lowest step
 * ends, so they depend on the slope used in half.
 */
const batuCaves =
  sky('#4fa5e8', '#b5e0f5', '#f4f9ee') +
  path('M-4 240V50Q40 18 100 28T200 12 300 30 364 60V240z', lit('#e6e3da', '#b5b5ac', '#7f8880')) +
  line(
    'M40 40L30 200M84 30L92 120M240 26L234 110M290 34L300 200M330 50L322 200',
    '#6a7570',
    6,
    'opacity=".4"',
  ) +
  wood(-6, 120, 30, 70, 1, '#5fa548') +
  wood(200, 370, 24, 66, 1, '#4f9545') +
  path('M170 104Q166 52 210 46T262 104z', '#2f2b38') +
  // The colourful stairs.
  [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10]
    .map((k) => {
      // Each step is a band 10 units high whose bottom is the top of the next, so no rock shows
      // between them; k 0 covers 100 to 110 and k 10 covers 200 to 210.
      const [top, bottom] = [100 + k * 10, 110 + k * 10];
      // Half the width at height y: 24 at y 100, 26.7 at 110 and 53.7 at 210. Using it for both
      // edges makes neighbouring bands meet at the same corners.
      const half = (y: number) => 24 + (y - 100) * 0.27;
      // The remainder cycles through the six colours, so step 6 repeats the first. It stays
      // between 0 and 5, and the fallback only satisfies the type of an indexed read. Change the 6
      // along with the length of STEPS.
      return path(
        `M${216 - half(top)} ${top}H${216 + half(top)}L${216 + half(bottom)} ${bottom}H${216 - half(bottom)}z`,
        STEPS[k % 6] ?? '',
      );
    })
    .join('') +
  line('M192 100L162 210M216 100V210M240 100L270 210', '#fff', 3) +
  line(
    'M196 115H236M194 125H238M191 135H241M188 145H244M185 155H247M182 165H250M180 175H252M177 185H255M174 195H258',
    '#fff',
    1.4,
    'opacity=".6"',
  ) +
  ground(208, '#f0dcc0', '#c9ac90') +
  shadow(112, 216, 40, 6) +
  box(84, 198, 56, 18, 2, lit('#ffe27a', '#e0a52e')) +
  path(
    'M96 198L98 150Q92 130 96 112Q112 100 128 112Q132 130 126 150L128 198z',
    lit('#fff2a6', '#fccb3a', '#c98a14'),
  ) +
  line('M112 150V196', '#b07a12', 2.6) +
  path('M94 150H130L126 164H98z', '#e29a14') +
  circle(112, 94, 12, lit('#fff2a6', '#fccb3a', '#e0a01e')) +
  path(
    'M99 92L102 78 106 70 109 60 112 46 115 60 118 70 122 78 125 92Q112 82 99 92z',
    lit('#fff2a6', '#f2b52a', '#b87a12'),
  ) +
  line('M96 116L82 138 92 152', '#f2b52a', 8) +
  line('M128 116L142 128', '#f2b52a', 8) +
  line('M144 200V56', '#f2b52a', 4) +
  path('M144 36Q152 50 144 62Q136 50 144 36z', '#fff2a6') +
  path('M100 106Q112 124 124 106', 'none', 'stroke="#ff6f5f" stroke-width="4"') +
  line('M107 94H109M115 94H117', '#7a5210', 3) +
  line('M108 100Q112 103 116 100', '#7a5210', 2) +
  // A monkey on the rail.
  `<g transform="translate(292 212)">${path('M-10 0Q-14-18-2-22T12 0z', lit('#b59a82', '#7f6a5c')) + circle(-4, -28, 8, '#a88c76') + circle(-6, -27, 5, '#f0d4ba') + circle(-8, -28, 1.2, '#2b2026') + circle(-4, -28, 1.2, '#2b2026') + line('M10-4Q26-4 24-24', '#8f7866', 4)}</g>`;

const PINK = { light: '#ffd5cf', base: '#f2a096', dark: '#cf6f6c', deep: '#96484f' };
/**
 * The entrance block is painted after the long arcade and covers its middle. The ribs on the dome
 * are literal curves mirrored about x 180, so a new dome size needs new ribs. The reflection is a
 * separate flat shape at 28 percent opacity that has to be adjusted by hand when the building
 * changes.
 */
const putra =
  sky('#f29a8a', '#ffc7a5', '#fff0cf') +
  sun(60, 70, 16) +
  box(274, 54, 18, 134, 1, across(PINK.light, PINK.base, PINK.dark)) +
  [84, 116, 148].map((y) => box(270, y, 26, 5, 0, PINK.light)).join('') +
  box(277, 34, 12, 22, 0, PINK.light) +
  path('M275 36L283 12 291 36z', PINK.base) +
  block(180, 190, 190, 54, PINK) +
  arches(180, 188, 11, 16.5, 10, 34, '#8f4550', true) +
  bars(180, 133, 18, 10.5, 5, 7, PINK.light) +
  block(180, 140, 108, 18, PINK) +
  arches(180, 139, 10, 10.5, 5, 13, '#8f4550', true) +
  dome(180, 124, 100, 60, PINK) +
  line(
    'M150 122Q146 84 176 66M180 122V64M210 122Q214 84 184 66M134 122Q130 92 160 72M226 122Q230 92 200 72',
    '#fff0ea',
    2,
    'opacity=".75"',
  ) +
  line('M180 64V50', '#fcc935', 3) +
  [106, 254]
    .map(
      (x) => block(x, 140, 26, 14, PINK) + dome(x, 127, 30, 20, PINK) + line(`M${x} 107V100`, '#fcc935', 2.4),
    )
    .join('') +
  block(180, 190, 44, 68, PINK) +
  arches(180, 190, 1, 1, 28, 54, '#8f4550', true) +
  path('M0 188H360V240H0z', fall('#f2b59a', '#4f8fa8')) +
  box(50, 186, 270, 7, 1, PINK.light) +
  `<g opacity=".28">${path('M80 194H280V220H80zM130 194H230L220 236H140z', '#c9606a')}</g>` +
  glints('#fff6e0', [20, 204, 50], [140, 214, 60], [290, 206, 50], [60, 230, 50], [220, 232, 50]) +
  cloud(40, 118, 0.5, 0.6);

export const malaysia = {
  'petronas-towers': petronasTowers,
  'batu-caves': batuCaves,
  'putra-mosque': putra,
};

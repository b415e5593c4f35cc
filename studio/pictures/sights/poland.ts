/*
 * Each scene here is one expression that concatenates snippets of SVG markup, and the result is a
 * plain string. SVG paints later elements over earlier ones, so the order of the terms is the
 * depth order: sky first, then distant shapes, buildings, ground or water, and foreground figures.
 * Coordinates are absolute, with paths closing near x 360 and y 240, and y grows downwards, so
 * heights are subtracted from a foot line. The strings are built once while the module loads and
 * handed out through the exported object.
 */
import { across, fall, lit } from '../ink';
import { cloud, HUES, shadow } from '../parts';
import { at, box, circle, line, path } from '../shapes';
import { arches, bars, block, STONE } from './building';
import { glints, ground, sky, sun, tree, wood } from './nature';

/**
 * Shared by the three brick scenes so that their walls shade alike. The base tone is also used
 * alone for flat battlements above a shaded wall. It has to stay above the scenes, because they
 * are evaluated during loading and reading a const before its own line throws.
 */
const BRICK = { light: '#f0a07a', base: '#c9603f', dark: '#983f30', deep: '#642626' };
/**
 * x is the centre, y the foot and h the rise. The sides curve in to 0.14 of the width over the
 * first 40% of the height, then run straight to the tip. With x 110, y 56, w 28 and h 46 the foot
 * spans 96 to 124, the shoulders sit at y 37.6 and the tip is at y 10.
 */
const spire = (x: number, y: number, w: number, h: number, hue = STONE.copper) =>
  path(
    `M${x - w / 2} ${y}Q${x - w * 0.4} ${y - h * 0.3} ${x - w * 0.14} ${y - h * 0.4}L${x} ${y - h} ${x + w * 0.14} ${y - h * 0.4}Q${x + w * 0.4} ${y - h * 0.3} ${x + w / 2} ${y}z`,
    lit(hue.light, hue.base, hue.dark),
  );
/**
 * The k % 2 term lowers the middle tower by 14 and shortens it by the same amount, so it starts at
 * y 68 instead of 54 while all three still end at 148. Each spire's foot lies 2 units below its
 * tower's top, which avoids a gap. The brick wall and its two towers run down to 190 and 192, and
 * the grass painted afterwards from 186 covers their feet. The dragon's coordinates are relative
 * to the point given to at.
 */
const wawel =
  sky('#4f97e0', '#b0d8f2', '#ffeccf') +
  cloud(312, 48, 0.6) +
  path('M-4 176Q90 132 200 136T364 160V200H-4z', fall('#9fcc5a', '#5f9244')) +
  box(60, 96, 250, 52, 0, lit('#fff0d6', '#e0c8a8', '#b0967f')) +
  path('M56 98L68 82H300L314 98z', '#b5553c') +
  bars(196, 116, 14, 16, 7, 11, '#7a6a70') +
  [110, 150, 236]
    .map(
      (x, k) =>
        box(x - 12, 54 + (k % 2) * 14, 24, 94 - (k % 2) * 14, 0, across('#fff6e6', '#dcc6ac', '#a38f80')) +
        arches(x, 78 + (k % 2) * 14, 1, 1, 9, 15, '#7a6a70') +
        spire(x, 56 + (k % 2) * 14, 28, 46),
    )
    .join('') +
  path('M178 98Q180 74 196 72T214 98z', lit('#fff2a6', '#fccb3a', '#c98a14')) +
  line('M196 72V60', '#fcc935', 3) +
  path('M36 190V150H330V190z', lit(BRICK.light, BRICK.base, BRICK.dark)) +
  bars(183, 147, 24, 12, 7, 7, BRICK.base) +
  [60, 300]
    .map(
      (x) =>
        box(x - 18, 118, 36, 74, 0, across(BRICK.light, BRICK.base, BRICK.dark)) +
        path(`M${x - 22} 120L${x} 92 ${x + 22} 120z`, '#7a3a34') +
        arches(x, 146, 1, 1, 8, 14, '#5a2426'),
    )
    .join('') +
  path('M0 186H360V240H0z', fall('#7fb04f', '#4f7f3f')) +
  path('M0 206Q120 196 240 206T360 204V240H0z', fall('#6fb5cf', '#2f7596')) +
  // The dragon statue, which breathes fire.
  at(
    176,
    212,
    path('M-34 4L-20-12H30L44 4z', '#a8a09a') +
      line('M-10-12V-34M14-12V-34', '#3f7a55', 9) +
      path('M36-14Q60-10 64-30Q54-24 40-34L18-30z', '#4f9a62') +
      path('M-16-24Q-20-58 0-64Q28-62 28-30Q8-18-16-24z', lit('#8fd08a', '#4f9a62', '#2f6a48')) +
      path('M-4-56Q-22-66-20-84Q-16-98-34-96L-48-88-44-80-28-80Q-34-62-16-44z', lit('#8fd08a', '#4f9a62')) +
      path('M-30-98L-24-108-18-94zM-16-88L-6-94-10-80zM-8-72L4-78 2-64z', '#2f6a48') +
      path('M10-58L30-86 34-66 50-70 40-48z', '#2f6a48') +
      circle(-30, -90, 2.4, '#22262f') +
      path('M-46-86Q-66-96-90-88Q-76-84-96-76Q-70-72-46-78z', lit('#ffe98a', '#ff8a2c', '#f0402c')),
  ) +
  glints('#fff', [20, 222, 50], [250, 224, 60]);

/**
 * Draws a tier centred on x 180, with y as its foot and one groove per full 9 units of width. For
 * y 150, w 70 and h 74 the tier spans 145 to 215, and seven grooves stand at x 150 to 204, running
 * from y 146 up to 81. Rounding the count down keeps the last groove at least 4 units from the
 * right edge. h must exceed 9, or the grooves would shrink to nothing and then flip.
 */
const step = (y: number, w: number, h: number) =>
  box(180 - w / 2, y - h, w, h, 0, lit('#fff0d8', '#dcc3a3', '#a88d78')) +
  line(
    Array.from(
      { length: Math.floor(w / 9) },
      (_, k) => `M${180 - w / 2 + 5 + k * 9} ${y - 4}V${y - h + 5}`,
    ).join(''),
    '#a08878',
    2.6,
    'opacity=".75"',
  );
/**
 * The tiers are stacked by hand: their tops fall at 172, 146, 76, 58 and 46, and the upper tiers
 * start at 150, 78 and 58, on or slightly below the top beneath, so no sky shows between them.
 * Changing one height means moving everything above it, including the clock and the needle that
 * starts at 46. In the background rows, numbers and a colour object share an array, so each
 * element has a union type; Number and the cast satisfy the compiler without changing a value. The
 * dashed strokes become columns of small lit windows.
 */
const palaceOfCulture =
  sky('#3f3f9a', '#a868b0', '#ff9a80', '#ffd59a') +
  sun(300, 140, 15) +
  [
    [24, 100, 32, HUES.sky],
    [62, 130, 28, HUES.slate],
    [306, 116, 30, HUES.slate],
    [340, 92, 32, HUES.sky],
  ]
    .map(
      ([x, h, w, hue]) =>
        block(Number(x), 200, Number(w), Number(h), hue as typeof HUES.sky) +
        line(
          `M${Number(x) - 6} 194V${210 - Number(h)}M${Number(x) + 6} 194V${210 - Number(h)}`,
          '#ffe6a8',
          4,
          'stroke-dasharray="2 8"',
        ),
    )
    .join('') +
  step(206, 232, 34) +
  step(206, 150, 60) +
  [112, 248]
    .map(
      (x) => box(x - 10, 134, 20, 16, 0, '#e9d2b2') + path(`M${x - 7} 136L${x} 118 ${x + 7} 136z`, '#c9ab8c'),
    )
    .join('') +
  step(150, 70, 74) +
  [150, 210]
    .map((x) => box(x - 5, 66, 10, 14, 0, '#f4e2c6') + path(`M${x - 5} 67L${x} 54 ${x + 5} 67z`, '#c9ab8c'))
    .join('') +
  step(78, 48, 20) +
  circle(180, 66, 9, '#fff9e6') +
  line('M180 61V66L184 68', '#3a3040', 2) +
  step(58, 32, 12) +
  path('M168 46L180 8 192 46z', lit('#fff0d8', '#cfb090')) +
  line('M180 12V0', '#f4e2c6', 3) +
  arches(180, 206, 7, 16, 9, 26, '#7a5a58') +
  ground(204, '#8f7a8a', '#5a4a66') +
  // The city's mermaid with her sword.
  at(
    236,
    232,
    box(-22, -14, 44, 14, 2, '#8f8494') +
      path(
        'M-10-14Q-26-20-24-34Q-14-42 0-36L8-18Q26-16 30-30L36-20 30-8Q16-8 4-12z',
        lit('#7fc4a8', '#3f8a74', '#245a50'),
      ) +
      path('M-10-34Q-12-58 0-62Q12-58 10-34Q0-28-10-34z', lit('#7fc4a8', '#3f8a74')) +
      circle(0, -70, 8, '#5fa88e') +
      path('M-9-70Q-8-82 2-79T8-66L12-54 2-62z', '#2f6a5c') +
      line('M8-56L22-72', '#5fa88e', 5) +
      line('M20-74L30-112M16-78L28-74', '#e6ecf2', 4) +
      circle(-14, -46, 12, lit('#c9e6d8', '#5fa88e')) +
      circle(-14, -46, 4, '#2f6a5c'),
  ) +
  path('M40 226H150V210Q150 204 144 204H46Q40 204 40 210z', lit('#ff7a6a', '#d9303f')) +
  box(40, 216, 110, 4, 0, '#ffd23a') +
  bars(95, 211, 8, 13, 9, 8, '#dff2fc') +
  line('M0 228H360', '#3f344a', 2) +
  tree(300, 218, 40) +
  tree(334, 222, 44);

/**
 * The four slim towers are centred on the side edges of the two halls, x 44 and 176, then 196 and
 * 322, so they must follow if a hall is moved or widened. The five small gables are 14 wide and 17
 * apart, starting at 222 and ending at 304, within the right-hand hall. The outer wall comes later
 * because it hides the halls' feet at 184, and the water from y 202 in turn covers the wall's last
 * 4 units. The knight is added after the water to stand in front.
 */
const malbork =
  sky('#4f9fe6', '#b5def5', '#ffeed4') +
  cloud(56, 50, 0.6) +
  cloud(316, 62, 0.6) +
  wood(-6, 370, 152, 190, 0.9, '#7fb558') +
  path('M44 184V110H176V184z', lit(BRICK.light, BRICK.base, BRICK.dark)) +
  path('M38 112L62 70H158L182 112z', lit('#e0704a', '#a8402f', '#74292a')) +
  arches(110, 170, 7, 17, 9, 38, '#5a2426', true) +
  box(96, 36, 26, 78, 0, across(BRICK.light, BRICK.base, BRICK.dark)) +
  path('M92 38L109 10 126 38z', '#8f3a30') +
  arches(109, 62, 2, 11, 6, 16, '#5a2426', true) +
  path('M196 184V122H322V184z', lit(BRICK.light, BRICK.base, BRICK.dark)) +
  path('M190 124L208 88H312L328 124z', lit('#e0704a', '#a8402f', '#74292a')) +
  arches(259, 172, 6, 19, 9, 34, '#5a2426', true) +
  [44, 176, 196, 322]
    .map(
      (x) =>
        box(x - 8, 94, 16, 92, 0, across(BRICK.light, BRICK.base, BRICK.dark)) +
        path(`M${x - 10} 96L${x} 68 ${x + 10} 96z`, '#8f3a30'),
    )
    .join('') +
  [0, 1, 2, 3, 4].map((k) => path(`M${222 + k * 17} 124l7-18 7 18z`, BRICK.light)).join('') +
  path('M14 206V174H346V206z', lit(BRICK.light, BRICK.base, BRICK.dark)) +
  bars(180, 171, 28, 12, 7, 7, BRICK.base) +
  [84, 276]
    .map(
      (x) =>
        box(x - 15, 158, 30, 48, 0, across(BRICK.light, BRICK.base, BRICK.dark)) +
        path(`M${x - 18} 160L${x} 136 ${x + 18} 160z`, '#8f3a30'),
    )
    .join('') +
  arches(180, 206, 1, 1, 24, 28, '#4a1f22', true) +
  path('M0 202H360V240H0z', fall('#6fb0cc', '#2f6f92')) +
  // A knight of the order that built the castle.
  at(
    152,
    238,
    path('M-26 2Q-30-40-12-48H12Q30-40 26 2z', lit('#ffffff', '#f0ece8', '#c4bcc4')) +
      path('M-4-44H4V0H-4zM-16-30H16V-22H-16z', '#22262f') +
      path('M-13-52Q-14-80 0-80T13-52L8-46H-8z', lit('#e6ecf2', '#a9b5c4', '#6f7d92')) +
      line('M-9-64H9', '#22262f', 4) +
      line('M0-64V-50', '#6f7d92', 2.4),
  ) +
  glints('#fff', [20, 220, 60], [220, 226, 70]);

/**
 * The hall's crest repeats an ornament 24 wide every 26 units, leaving gaps of 2. In the pigeon
 * table the = 0 defaults only satisfy strict index typing, since both numbers are present in each
 * row. A pigeon at 170, 222 gets its head at 163, 214, so the birds face left. The bread rings
 * have no fill, only a stroke, so the cart and street show through them; the upper row is drawn
 * last and overlaps the lower one.
 */
const krakow =
  sky('#3f8fe2', '#a0d3f5', '#fff0d6') +
  cloud(320, 46, 0.5) +
  // The church with its two unequal towers.
  box(40, 60, 42, 146, 0, across(BRICK.light, BRICK.base, BRICK.dark)) +
  path('M40 62L61 8 82 62z', '#3f5a4f') +
  path('M52 44L61 2 70 44z', '#2f4a44') +
  circle(61, 30, 4, '#fcc935') +
  [44, 52, 70, 78].map((x) => path(`M${x - 3} 62L${x} 42 ${x + 3} 62z`, '#3f5a4f')).join('') +
  box(98, 92, 38, 114, 0, across(BRICK.light, BRICK.base, BRICK.dark)) +
  path('M98 94Q102 72 117 68T136 94z', '#3f5a4f') +
  path('M111 70L117 50 123 70z', '#2f4a44') +
  path('M82 206V116L90 100 98 116V206z', BRICK.base) +
  [76, 104, 132].map((y) => arches(61, y, 2, 18, 8, 18, '#5a2426', true)).join('') +
  [112, 140].map((y) => arches(117, y, 2, 16, 7, 18, '#5a2426', true)).join('') +
  // The cloth hall.
  path('M156 206V136H364V206z', lit('#fff0c9', '#ecca8f', '#c49a62')) +
  arches(260, 206, 8, 26, 17, 46, '#8f5f44') +
  box(154, 142, 210, 6, 0, '#fffaf0') +
  path('M156 136V122H364V136z', '#f4dcae') +
  [0, 1, 2, 3, 4, 5, 6, 7]
    .map((k) => path(`M${160 + k * 26} 124q0-14 8-16q4-8 8 0q8 2 8 16z`, '#fff3d6'))
    .join('') +
  ground(204, '#d9cdc2', '#a89c9c') +
  [
    [170, 222],
    [196, 230],
    [222, 220],
    [252, 232],
    [282, 224],
  ]
    .map(
      ([x = 0, y = 0]) =>
        path(
          `M${x - 7} ${y}Q${x - 8} ${y - 8} ${x} ${y - 8}T${x + 8} ${y - 2}L${x + 13} ${y - 5} ${x + 8} ${y + 1}z`,
          '#8f9ab5',
        ) + circle(x - 7, y - 8, 3.4, '#6a7596'),
    )
    .join('') +
  shadow(96, 232, 40, 5) +
  // A blue cart with ring-shaped bread.
  box(64, 196, 64, 28, 3, lit('#5fb5f0', '#2f7fc4')) +
  circle(78, 226, 7, '#3a3f4f') +
  circle(114, 226, 7, '#3a3f4f') +
  box(58, 166, 76, 8, 2, '#fff') +
  line('M64 174V198M128 174V198', '#fff', 3) +
  [74, 90, 106, 120].map((x) => circle(x, 190, 7, 'none', 'stroke="#c9823a" stroke-width="4.500"')).join('') +
  [82, 98, 113].map((x) => circle(x, 183, 7, 'none', 'stroke="#e0a052" stroke-width="4.500"')).join('');

/**
 * Importers find a scene by these keys, so renaming one changes what they must ask for, while the
 * constants behind them can be renamed freely.
 */
export const poland = {
  'wawel-castle': wawel,
  'palace-of-culture-and-science-warsaw': palaceOfCulture,
  'malbork-castle': malbork,
  'square-main-square-krakow': krakow,
};

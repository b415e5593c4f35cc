/*
 * Builds five Turkish scenes as SVG strings on a picture 360 wide and 240 high. Scenes are long
 * sums of markup in which later terms cover earlier ones, so a term can't be moved without
 * changing what stands in front. Repeated things, such as minarets, balloons, basins and stone
 * heads, come from small functions or a shared string, and lists of numbers place them. The
 * results are built at load time and exported under place keys.
 */
import { across, fall, lit } from '../ink';
import { cloud, shadow, surface } from '../parts';
import { at, box, circle, line, oval, path } from '../shapes';
import { arches, bars, block, columns, dome, gable, STONE } from './building';
import { cypress, ground, palm, sky, sun, wood } from './nature';

/**
 * Goes to block in the same way as the STONE palettes, so it needs the same keys; its dark tone is
 * also used directly for the great arch.
 */
const SALMON = { light: '#ffd0b8', base: '#eda58c', dark: '#c9766a', deep: '#8c4a50' };

/**
 * The foot is at y and h measures the shaft alone. The pointed roof adds a fixed 34, so y 200 and
 * h 132 put the shaft's top at 68 and the tip at 34. The tones in color are spread into across as
 * separate arguments.
 */
const minaret = (x: number, y: number, h: number, color: string[]) =>
  box(x - 6, y - h, 12, h, 1, across(...color)) +
  box(x - 9, y - h * 0.72, 18, 5, 2, '#fff6ea') +
  path(`M${x - 7} ${y - h}L${x} ${y - h - 34} ${x + 7} ${y - h}z`, surface(STONE.slate)) +
  circle(x, y - h - 34, 2.5, '#fcc935');

/**
 * The building and the minaret pairs are centred on x 182, as 64 + 300 and 106 + 258 both give
 * 364. The minarets come first, and the inner pair is shorter with a higher foot, so it seems to
 * stand behind. The woods come after the walls and cover their lower corners. The blue oval is 10
 * narrower on either side than the pale one under it, which leaves the basin's rim.
 */
const hagiaSophia =
  sky('#4f8fd6', '#a9d0ee', '#ffe0bd') +
  cloud(44, 60, 0.6, 0.8) +
  line('M296 40q7-8 12 0q6-8 13 0M318 62q6-7 10 0q5-7 11 0', '#fff', 3) +
  minaret(64, 200, 132, ['#ff9f80', '#dd6b52', '#9c3f38']) +
  minaret(300, 200, 132, ['#fffdf5', '#efe3d0', '#b9a493']) +
  minaret(106, 190, 112, ['#fffdf5', '#efe3d0', '#b9a493']) +
  minaret(258, 190, 112, ['#fffdf5', '#efe3d0', '#b9a493']) +
  block(182, 204, 208, 44, SALMON) +
  dome(116, 162, 46, 22, STONE.slate) +
  dome(248, 162, 46, 22, STONE.slate) +
  block(182, 190, 150, 62, SALMON) +
  path('M120 130Q122 108 146 104H218Q242 108 244 130z', surface(STONE.slate)) +
  block(182, 106, 104, 16, SALMON) +
  bars(182, 104, 13, 8, 4, 11, '#6b3f4a') +
  dome(182, 92, 106, 48, STONE.slate) +
  line('M150 88Q154 60 174 46M214 88Q210 60 190 46M182 88V44', '#4b6785', 3, 'opacity=".5"') +
  line('M182 44V32', '#fcc935', 3) +
  circle(182, 31, 3.5, '#fcc935') +
  block(134, 204, 30, 84, SALMON) +
  block(230, 204, 30, 84, SALMON) +
  path('M148 192V152Q150 126 182 126T216 152V192z', SALMON.dark) +
  arches(182, 156, 5, 12, 7, 18, '#6b3f4a') +
  arches(182, 184, 5, 12, 7, 20, '#6b3f4a') +
  arches(92, 196, 2, 15, 8, 22, '#6b3f4a') +
  arches(272, 196, 2, 15, 8, 22, '#6b3f4a') +
  wood(-6, 76, 202, 240, 1.1, fall('#7fbf52', '#3a8040')) +
  wood(292, 370, 202, 240, 1.1, fall('#7fbf52', '#3a8040')) +
  ground(206, '#a5d863', '#66a944') +
  oval(180, 226, 82, 11, '#e9dcc4') +
  oval(180, 225, 72, 8, '#5fb8dd') +
  line('M180 224V204M180 206Q168 200 160 222M180 206Q192 200 200 222', '#eafaff', 4) +
  palm(40, 236, 60) +
  palm(322, 236, 60, -1);

/**
 * Stands on its own origin, so the y passed to at is the foot of the rock. The dark cap comes
 * second and covers the top of the cone.
 */
const CHIMNEY =
  path('M-30 0Q-20-50-12-84Q0-94 12-84Q20-50 32 0z', lit('#ffe6c0', '#e6b488', '#a87463')) +
  path('M-18-80Q0-112 20-80Q10-72 0-74T-18-80z', lit('#b98a76', '#80594f', '#58393c'));

/**
 * The point x, y is the centre of the round upper half, not of the whole balloon. With r 33 at y
 * 62 the crown is at 29, the mouth near 106 and the basket ends near 119.
 */
const balloon = (x: number, y: number, r: number, color: string, stripe: string) => {
  // The arc is a half circle of radius r over the top, and the two curves narrow the bag to 0.24
  // of r on either side of the mouth. It is kept as a constant because the same outline is painted
  // twice.
  const bag = `M${x - r * 0.24} ${y + r * 1.34}Q${x - r} ${y + r * 0.6} ${x - r} ${y}A${r} ${r} 0 0 1 ${x + r} ${y}Q${x + r} ${y + r * 0.6} ${x + r * 0.24} ${y + r * 1.34}z`;
  // A wide oval in the stripe colour and a narrow one in the bag's colour leave two curved
  // stripes. The second pass over the bag has tones with alpha, so it must follow the stripes to
  // shade them as well.
  return (
    path(bag, color) +
    oval(x, y + r * 0.16, r * 0.5, r * 1.18, stripe) +
    oval(x, y + r * 0.16, r * 0.17, r * 1.18, color) +
    path(bag, lit('#ffffff66', '#ffffff00', '#2a104055')) +
    box(x - r * 0.2, y + r * 1.46, r * 0.4, r * 0.28, 2, '#7a4a2c')
  );
};

/**
 * Two chimneys come before the middle hill and four after it, which sets their distance; the green
 * strip at the end hides the feet of the near four. Doors and windows are placed in picture
 * coordinates, apart from the chimneys at x 222 and 60 that carry them, so they must be moved
 * along with those.
 */
const cappadocia =
  sky('#6f78cf', '#f3a1a6', '#ffd699', '#fff0c9') +
  sun(286, 138, 15) +
  path('M0 152Q60 128 130 146T260 140T360 150V240H0z', fall('#d69a92', '#b98479')) +
  balloon(104, 62, 33, '#ff5f5a', '#ffe27a') +
  balloon(214, 44, 21, '#26ade4', '#ffffff') +
  balloon(306, 70, 26, '#8b5cf6', '#ffc3f0') +
  balloon(38, 112, 14, '#2fbd85', '#fff6c0') +
  balloon(254, 110, 11, '#ff9a3c', '#ffffff') +
  at(150, 190, CHIMNEY, 0.7) +
  at(296, 194, CHIMNEY, 0.82) +
  path('M0 196Q90 168 190 190T360 184V240H0z', fall('#eec596', '#c08a6a')) +
  at(60, 224, CHIMNEY, 1.04) +
  at(116, 230, CHIMNEY, 0.92) +
  at(222, 232, CHIMNEY, 1.22) +
  at(330, 236, CHIMNEY, 0.94) +
  arches(222, 200, 2, 18, 9, 18, '#6a4148') +
  arches(222, 170, 1, 1, 9, 14, '#6a4148') +
  arches(60, 198, 1, 1, 9, 17, '#6a4148') +
  path('M0 224Q100 214 200 228T360 224V240H0z', '#8fae5a');

/** A basin of white stone that hangs on the slope. */
const basin = (x: number, y: number, rx: number, depth: number) =>
  path(
    `M${x - rx} ${y}Q${x - rx} ${y + depth} ${x - rx * 0.7} ${y + depth * 1.3}H${x + rx * 0.7}Q${x + rx} ${y + depth} ${x + rx} ${y}z`,
    fall('#ffffff', '#e6eefa', '#b5c7e4'),
  ) +
  oval(x, y, rx, rx * 0.24, '#ffffff') +
  oval(x, y + 1, rx - 5, rx * 0.24 - 4, lit('#c2f6f6', '#5fd2e4', '#2ba5cf'));

/**
 * Rows hold x, y, rx and depth, and run roughly from far to near, so that lower basins cover the
 * skirts of those behind. In basin the water's vertical radius is rx * 0.24 - 4, so rx must stay
 * above about 16.7 or it drops to zero or less; the smallest here, 44, gives 6.56. The rows are
 * complete, so the 0 defaults aren't used.
 */
const pamukkale =
  sky('#58aef0', '#bfe6fb', '#fdf1de') +
  sun(54, 46, 14) +
  path('M0 96Q60 56 140 84T280 66T360 88V160H0z', fall('#9aa7cf', '#b9cbe0')) +
  path('M0 112Q140 84 360 98V240H0z', fall('#ffffff', '#d3dff0')) +
  wood(236, 370, 100, 112, 0.8, '#5f9f58') +
  columns(300, 98, 4, 13, 6, 24, STONE.lime) +
  box(276, 70, 36, 5, 1, STONE.lime.light) +
  [
    [120, 112, 44, 18],
    [206, 110, 50, 18],
    [300, 120, 46, 18],
    [40, 124, 52, 20],
    [150, 138, 58, 22],
    [252, 140, 56, 24],
    [350, 148, 50, 26],
    [68, 160, 62, 26],
    [188, 172, 72, 30],
    [306, 178, 64, 30],
    [20, 198, 62, 34],
    [128, 206, 74, 36],
    [252, 212, 78, 38],
    [366, 214, 50, 36],
  ]
    .map(([x = 0, y = 0, rx = 0, depth = 0]) => basin(x, y, rx, depth))
    .join('');

/**
 * The upper storey is shifted against the lower: its pairs at 118, 180 and 242 stand over the gaps
 * between 88, 149, 211 and 272. Lower columns rise from 202 to 134, their beams reach 126, and the
 * long ledge at 118 is the foot of the upper row. Index 1 picks the middle pair, which gets the
 * pointed gable, while its neighbours get curved ones. The upper openings are pale blue, as if the
 * sky showed through.
 */
const celsus =
  sky('#3f9be6', '#a3d8f6', '#f6efdc') +
  cloud(318, 46, 0.6) +
  path('M0 130Q80 84 170 116T360 108V210H0z', fall('#8fb36b', '#5f8f55')) +
  wood(-6, 370, 166, 210, 1, '#4f8a4c') +
  box(62, 122, 236, 82, 0, '#b57f5c') +
  box(72, 64, 216, 58, 0, '#c28e68') +
  arches(180, 200, 3, 62, 24, 52, '#5f3b3a') +
  arches(180, 112, 3, 62, 20, 38, '#8fcdf0') +
  [88, 149, 211, 272]
    .map(
      (x) =>
        columns(x, 202, 2, 20, 8, 68, STONE.marble) +
        box(x - 19, 126, 38, 9, 1, surface(STONE.lime)) +
        box(x - 6, 168, 12, 34, 5, STONE.lime.light),
    )
    .join('') +
  box(58, 118, 244, 7, 1, surface(STONE.lime)) +
  [118, 180, 242]
    .map(
      (x, index) =>
        columns(x, 118, 2, 34, 7, 54, STONE.marble) +
        box(x - 24, 58, 48, 8, 1, surface(STONE.lime)) +
        (index === 1
          ? gable(x, 58, 52, 18, STONE.lime)
          : path(`M${x - 25} 58Q${x} 34 ${x + 25} 58z`, surface(STONE.lime))),
    )
    .join('') +
  [78, 282]
    .map((x) => columns(x, 118, 1, 1, 7, 54, STONE.marble) + box(x - 9, 58, 18, 8, 1, STONE.lime.base))
    .join('') +
  path('M52 202H308L322 212H38z', STONE.lime.light) +
  path('M38 212H322L336 222H24z', STONE.lime.base) +
  ground(220, '#e2cda4', '#b99b70') +
  shadow(40, 230, 30, 5) +
  block(36, 230, 30, 14, STONE.marble) +
  block(332, 232, 16, 30, STONE.marble) +
  cypress(24, 218, 96) +
  cypress(342, 214, 84);

/**
 * The two last arguments differ in kind: hat is bare path data that gets its fill here, while
 * beard is finished markup added as it stands. Both use the head's own units, with the foot at 0,
 * so they scale with size. The hat follows the head to cover its top, and the beard comes last.
 */
const stoneHead = (x: number, y: number, size: number, hat: string, beard = '') =>
  at(
    x,
    y,
    shadow(2, 0, 34, 6) +
      path('M-26 0Q-32-30-26-52Q0-64 26-52Q32-30 26 0Q0 8-26 0z', lit('#efe2cd', '#c4b09a', '#857468')) +
      path(hat, lit('#dfcfb8', '#ab9784', '#74655e')) +
      path('M-18-36Q-10-42-3-36Q-10-30-18-36zM3-36Q10-42 18-36Q10-30 3-36z', '#8a786c') +
      line('M-20-43Q-10-49-2-43M2-43Q10-49 20-43', '#8a786c', 3.4) +
      path('M-4-42L-7-20Q0-15 7-20L4-42z', lit('#f9eedb', '#b5a08c')) +
      line('M-9-10Q0-6 9-10', '#74655e', 3.4) +
      beard,
    size,
  );
/**
 * The pebbles come from k by remainders, so they look scattered but are the same at each load: k
 * 0, 1 and 2 give 90 110, 149 147 and 208 122. The joined text has no line break, so the pattern
 * in replace matches it once as a whole, and one line call draws the thirty strokes. Method calls
 * bind tighter than +, so replace doesn't touch the rest of the scene.
 */
const nemrut =
  sky('#3f4a9f', '#b572ac', '#ff9f7a', '#ffdca0') +
  sun(300, 118, 17) +
  path('M-4 150L60 124 130 140 364 126V170H-4z', '#8f6a90') +
  // The hill of gravel above a king's grave.
  path('M30 178Q110 120 166 66Q178 54 190 66Q250 122 332 178z', lit('#ffdfae', '#d0a07c', '#8a6260')) +
  path('M180 56Q188 62 190 66Q250 122 332 178H196Q206 110 180 56z', '#6b4456', 'opacity=".35"') +
  Array.from({ length: 30 }, (_, k) => `M${90 + ((k * 59) % 180)} ${110 + ((k * 37) % 62)}h3`)
    .join('')
    .replace(/^.*$/, (d) => line(d, '#8a6260', 3, 'opacity=".4"')) +
  ground(172, '#e0b58c', '#94695c') +
  [52, 100, 148, 212, 260, 308]
    .map((x) =>
      path(
        `M${x - 18} 186V160L${x - 12} 154H${x + 12}L${x + 18} 160V186z`,
        lit('#dfc8ac', '#a88c7a', '#74605c'),
      ),
    )
    .join('') +
  stoneHead(
    64,
    222,
    0.92,
    'M-28-48Q-22-60 0-62T28-48L12-88Q0-98-12-88z',
    path('M-22-12Q0 14 22-12L16 2Q0 14-16 2z', '#ab9784'),
  ) +
  stoneHead(296, 222, 0.92, 'M-28-48Q0-66 28-48L22-66Q0-78-22-66z') +
  stoneHead(
    180,
    230,
    1.14,
    'M-28-46Q0-62 28-46L10-96Q0-104-10-96z',
    path('M-24-14Q-22 14 0 16T24-14Q12-2 0-2T-24-14z', lit('#dfcfb8', '#94816f')) +
      line('M-14 2V10M-5 5V13M5 5V13M14 2V10', '#74655e', 2),
  ) +
  `<g transform="translate(124 230)">${path('M-12 0L-10-30Q0-36 10-30L12 0z', lit('#dfcfb8', '#94816f')) + path('M-12-30Q-14-50 2-50Q14-48 12-36L24-32 12-26Q4-22-8-24z', lit('#efe2cd', '#b5a08c')) + circle(4, -40, 2, '#5a4a48')}</g>`;

/**
 * The short entries take their key from the constant's name, so renaming cappadocia or pamukkale
 * would change the exported key.
 */
export const turkey = {
  'hagia-sophia': hagiaSophia,
  cappadocia,
  pamukkale,
  'library-of-celsus-ephesus': celsus,
  'mount-nemrut': nemrut,
};

/*
 * Composes four Irish scenes as SVG strings, from the sky down to the nearest objects. Two of them
 * share the puffin, while the spiral and hut functions each serve one scene and work out their
 * points as fractions of the size they are given. Everything is computed when the module loads and
 * nothing is random, so the pictures come out the same every time. The scenes depend on the order
 * of their terms, since nearer shapes cover the unfinished edges of those behind.
 */
import { fall, inside, lit } from '../ink';
import { cloud } from '../parts';
import { at, box, circle, line, path } from '../shapes';
import { bars } from './building';
import { glints, ground, sky, sun } from './nature';

/**
 * The origin lies at the feet, so x and y mark the ground under the bird. Size scales both axes,
 * but turn multiplies only the horizontal one: -1 mirrors the bird, whose beak otherwise points
 * left. With size 1.06 and turn -1 the scale becomes -1.06 by 1.06.
 */
const puffin = (x: number, y: number, size: number, turn = 1) =>
  `<g transform="translate(${x} ${y}) scale(${size * turn} ${size})">${
    path('M-8 2L-2-4 2 2zM3 2L8-4 13 2z', '#ff7a2c') +
    path('M-13-12Q-16-40-4-46Q14-46 18-20Q18-4 4-2Q-10-2-13-12z', '#22262f') +
    path('M-13-14Q-15-32-6-36Q4-32 4-14Q2-3-6-3T-13-14z', '#fff') +
    circle(-4, -48, 12, '#22262f') +
    path('M-15-50Q-14-59-5-58T3-46Q0-38-7-39T-15-50z', '#f4f0ec') +
    path('M-14-54L-30-47-14-41z', '#ff7a2c') +
    path('M-14-54L-21-51V-44L-14-41z', '#3f5a8f') +
    line('M-21-52V-43', '#ffd23a', 2.4) +
    circle(-7, -50, 2, '#22262f')
  }</g>`;
/**
 * The near cliff's outline, kept in one place because it is used both as the filled shape and as
 * the mask for the rock layers.
 */
const CLIFFS = 'M-4 88Q60 84 110 92L128 96 122 120 136 136 128 160 148 196 140 240H-4z';
/**
 * The layer lines are deliberately longer than the rock and rely on inside to end at the cliff's
 * edge. At y 160, for example, the line runs to x 150 while the cliff stops at 128. The grass cap
 * follows the mask, so it covers the upper ends of the cracks, and the tower comes after the grass
 * it stands on. The foreground meadow must stay ahead of the puffins, or it would hide their feet.
 */
const moher =
  sky('#5f9fe0', '#bfdcf0', '#fff0d8') +
  sun(312, 78, 14) +
  cloud(230, 44, 0.6) +
  path('M0 140H360V240H0z', fall('#4f9fc0', '#1f5a80')) +
  path('M232 148V124L222 116 226 112Q260 104 300 110L364 106V150z', lit('#a9a39a', '#7a7a7a', '#545a62')) +
  path('M222 116L226 112Q260 104 300 110L364 106V114Q290 112 226 118z', '#7fb04f') +
  path(
    'M150 178L160 112 170 104 196 100 214 104 220 120 216 150 228 182z',
    lit('#b5ada2', '#85827f', '#565a62'),
  ) +
  path('M158 114L170 104 196 100 214 104 220 116Q190 110 158 114z', '#8fbf55') +
  path(CLIFFS, lit('#b5ada2', '#85827f', '#50545e')) +
  inside(
    path(CLIFFS, '#000'),
    line(
      'M-4 116H140M-4 138H150M-4 160H150M-4 184H160M-4 208H160M162 124H222',
      '#50545e',
      5,
      'opacity=".45"',
    ) + line('M30 100V240M70 96L76 240M104 98L110 240', '#50545e', 3, 'opacity=".3"'),
  ) +
  path('M-4 84Q60 76 112 86L130 96Q100 100 60 98T-4 104z', lit('#b5e060', '#6faa45')) +
  box(64, 52, 20, 36, 1, lit('#cfc8c0', '#94908f')) +
  bars(74, 50, 4, 6, 3.5, 6, '#b5afa9') +
  box(71, 64, 6, 8, 1, '#4f5058') +
  line('M138 196q10-6 20 0t20 0 20 0M226 164q10-6 20 0t20 0', '#fff', 4) +
  glints('#fff', [240, 160, 50], [290, 174, 50], [190, 222, 60]) +
  path('M176 240Q226 208 364 212V240z', lit('#a9d85a', '#5f9a42')) +
  puffin(238, 226, 0.9) +
  puffin(282, 228, 1.06, -1);

/**
 * The red front spans 72 to 288 and is painted over the inner edges of the neighbouring houses. In
 * the sign, 168 units of line hold exactly eight repeats of a 14 dash and a 7 gap, so a new length
 * may end on a cut dash. The flower bushes come after the windows and door to hang over them.
 * Their two colour lists are shifted against each other, so the blossoms of one bush differ: bush
 * 0 gets pink and yellow, bush 1 yellow and white.
 */
const pub =
  path('M0 0H360V240H0z', fall('#3f4a8f', '#7a6aa8')) +
  box(-4, 24, 76, 180, 0, lit('#d9c4a8', '#a88f80')) +
  box(288, 24, 76, 180, 0, lit('#b5a5b5', '#857a90')) +
  [46, 92]
    .map((y) => bars(34, y, 2, 34, 16, 26, '#ffe6a0') + bars(326, y, 2, 34, 16, 26, '#ffe6a0'))
    .join('') +
  box(-4, 128, 76, 76, 0, '#2f6a55') +
  box(6, 142, 54, 34, 1, '#ffe08a') +
  box(288, 128, 76, 76, 0, '#2f4a7a') +
  box(300, 142, 54, 34, 1, '#ffe08a') +
  path('M72 204V30H288V204z', lit('#ff5f55', '#d9262f', '#a0182a')) +
  box(68, 24, 224, 9, 1, '#fff0d6') +
  [92, 132, 172, 212, 252]
    .map(
      (x) =>
        box(x - 2, 42, 22, 40, 1, '#fff0d6') +
        box(x + 1, 45, 16, 34, 0, '#ffe08a') +
        line(`M${x + 9} 45V79M${x + 1} 62H${x + 17}`, '#8f4a30', 2),
    )
    .join('') +
  box(72, 92, 216, 18, 0, '#1f2430') +
  line('M96 101H264', '#ffd23a', 5, 'stroke-dasharray="14 7"') +
  [82, 232]
    .map(
      (x) =>
        box(x, 118, 46, 66, 1, '#1f2430') +
        box(x + 4, 122, 38, 54, 0, '#ffd77a') +
        line(`M${x + 23} 122V176M${x + 4} 146H${x + 42}`, '#1f2430', 2.4),
    )
    .join('') +
  box(150, 116, 60, 88, 1, '#1f2430') +
  box(156, 122, 22, 82, 0, '#a0182a') +
  box(182, 122, 22, 82, 0, '#a0182a') +
  box(159, 126, 16, 34, 0, '#ffd77a') +
  box(185, 126, 16, 34, 0, '#ffd77a') +
  // Flowers over the door.
  [80, 104, 128, 152, 176, 200, 224, 248, 272]
    .map(
      (x, k) =>
        circle(x, 112, 10, '#4f9f4a') +
        circle(x - 4, 112, 4.5, ['#ff8fc0', '#ffd23a', '#fff'][k % 3] ?? '') +
        circle(x + 5, 116, 4, ['#ffd23a', '#fff', '#ff8fc0'][k % 3] ?? ''),
    )
    .join('') +
  ground(202, '#8a8595', '#5a566a') +
  line(
    'M0 216H360M0 230H360M40 204L30 240M100 204L92 240M260 204L268 240M320 204L330 240',
    '#4a465a',
    2,
    'opacity=".6"',
  ) +
  // A glass of dark beer, and a harp.
  at(
    106,
    234,
    path('M-20-66H20L15 0H-15z', lit('#4a2a20', '#1f1210')) +
      path('M-21-72Q-20-84 0-84T21-72L19-58H-19z', '#fff3d6') +
      line('M-12-50L-10-8', '#8f5a40', 3),
  ) +
  at(
    250,
    236,
    path('M-20 0L-12-72Q2-88 14-74T34-64L30-56Q20-56 12-62L-8-2z', lit('#ffe27a', '#e0a52e', '#a86f14')) +
      line('M30-58Q26-20-10-2', '#e0a52e', 6) +
      line('M-8-62V-6M0-66V-12M8-62V-20M16-58V-32M23-56V-42', '#fff3c0', 1.6),
  );

/**
 * Chains four arcs whose radii grow by a quarter of r, all bending the same way. In the first
 * three the end point is two radii away, which makes exact half circles: for r 15 the radii are
 * 3.75, 7.5 and 11.25, with steps of 7.5, -15 and 22.5. The last arc, of radius r, stops a little
 * short of a half circle. The stroke is a fifth of r, 3 here, so the gaps keep their proportion at
 * any size.
 */
const spiral = (x: number, y: number, r: number) =>
  path(
    `M${x} ${y}a${r * 0.25} ${r * 0.25} 0 0 1 ${r * 0.5} 0a${r * 0.5} ${r * 0.5} 0 0 1 ${-r} 0a${r * 0.75} ${r * 0.75} 0 0 1 ${r * 1.5} 0a${r} ${r} 0 0 1 ${-r * 1.8} ${r * 0.4}`,
    'none',
    `stroke="#f4ece0" stroke-width="${r * 0.2}" stroke-linecap="round"`,
  );
/**
 * The 34 pebbles are scattered by remainders instead of random numbers. Pebble 1 lands at 44 + 47
 * = 91 and 150 + 31 = 181, and the remainders hold x within 44 to 317 and y within 150 to 189. The
 * doorway follows them and covers those in its way. Standing stones are listed as centre, foot,
 * width and height. Their right shoulder is 4 lower than the left, so 30, 214, 20, 34 has
 * shoulders at 180 and 184.
 */
const newgrange =
  sky('#f2a07a', '#ffd0a0', '#fff0cc') +
  sun(180, 70, 22, '#fff6c8') +
  path('M-4 132Q90 116 180 122T364 118V200H-4z', fall('#a9b585', '#7f9a62')) +
  path('M28 178Q30 116 180 104T332 178z', lit('#b9e060', '#6faa42', '#3f7a38')) +
  path('M30 196V150Q180 112 330 150V196z', lit('#ffffff', '#ebe6e4', '#b5aeb5')) +
  Array.from({ length: 34 }, (_, k) =>
    circle(44 + ((k * 47) % 274), 150 + ((k * 31) % 40), 2.6, k % 2 ? '#8f8a98' : '#cfc9cf'),
  ).join('') +
  path('M146 200V152H214V200z', '#6a6470') +
  path('M158 200V160H202V200z', '#2a2430') +
  path('M168 200V166H192V200z', '#ffe08a', 'opacity=".75"') +
  box(150, 146, 60, 10, 2, '#a39aa0') +
  ground(194, '#b5dc60', '#6fa845') +
  path(
    'M110 226Q108 192 128 188H232Q254 192 250 226Q180 236 110 226z',
    lit('#b5afb5', '#857f8a', '#5a5566'),
  ) +
  spiral(142, 208, 13) +
  spiral(178, 206, 15) +
  spiral(216, 210, 13) +
  [
    [30, 214, 20, 34],
    [70, 220, 18, 26],
    [290, 220, 18, 28],
    [330, 214, 20, 36],
  ]
    .map(([x = 0, y = 0, w = 0, h = 0]) =>
      path(
        `M${x - w / 2} ${y}L${x - w * 0.36} ${y - h}Q${x} ${y - h - 7} ${x + w * 0.4} ${y - h + 4}L${x + w / 2} ${y}z`,
        lit('#c4bcc0', '#8a8490', '#5f596a'),
      ),
    )
    .join('');

/**
 * Here x is the middle and y the foot of the hut. The four courses lie at 20, 40, 60 and 80
 * percent of the height, and their half widths of 0.46, 0.43, 0.36 and 0.24 of w are fitted to
 * stay just inside the curved outline. If the curve changes, these must be fitted again or the
 * lines will stick out. The door is painted last to interrupt the lowest course.
 */
const hut = (x: number, y: number, w: number, h: number) =>
  path(
    `M${x - w / 2} ${y}Q${x - w * 0.46} ${y - h * 0.8} ${x} ${y - h}Q${x + w * 0.46} ${y - h * 0.8} ${x + w / 2} ${y}z`,
    lit('#c9c1b8', '#8f8884', '#5a5660'),
  ) +
  line(
    `M${x - w * 0.46} ${y - h * 0.2}H${x + w * 0.46}M${x - w * 0.43} ${y - h * 0.4}H${x + w * 0.43}M${x - w * 0.36} ${y - h * 0.6}H${x + w * 0.36}M${x - w * 0.24} ${y - h * 0.8}H${x + w * 0.24}`,
    '#5a5660',
    1.8,
    'opacity=".6"',
  ) +
  path(`M${x - w * 0.12} ${y}V${y - h * 0.36}H${x + w * 0.12}V${y}z`, '#2a2430');
/**
 * The eight steps climb to the left, each 7 across and 7 up, from 196 232 to 147 183. Steps are 26
 * wide, so they overlap sideways and read as one stair. The huts nearer the viewer have the larger
 * y and come later. The second puffin is mirrored, so the two look towards each other across the
 * slope.
 */
const skellig =
  sky('#5a86c4', '#b5cde2', '#f4e9d8') +
  cloud(300, 50, 0.7) +
  path('M0 146H360V240H0z', fall('#4f8fb0', '#1f4f75')) +
  path('M210 150L250 76 262 92 276 54 292 84 306 72 344 150z', lit('#9a9a94', '#6a7074', '#454d58')) +
  path('M276 54L268 84 280 78 290 92 292 84z', '#dfe0dc') +
  line('M206 152q10-6 20 0t20 0 20 0 20 0 20 0 20 0 20 0', '#fff', 4) +
  path(
    'M-4 240V96L30 70 60 92 96 128 140 150 200 172 262 190 300 240z',
    lit('#9fce55', '#5f9348', '#3a5f42'),
  ) +
  path('M300 240L262 190 200 172 190 186 220 206 224 240zM-4 96L30 70 60 92 40 104-4 130z', '#7a7a78') +
  [0, 1, 2, 3, 4, 5, 6, 7].map((k) => path(`M${196 - k * 7} ${232 - k * 7}h26v5h-26z`, '#cfc8c0')).join('') +
  hut(66, 150, 46, 46) +
  hut(114, 172, 52, 52) +
  hut(30, 176, 44, 44) +
  path('M144 190V162M136 170H152', 'none', 'stroke="#cfc8c0" stroke-width="6"') +
  puffin(252, 224, 0.9) +
  puffin(62, 232, 1.1, -1);

/**
 * These keys are quoted where they contain hyphens; the shorthand one is tied to the name of its
 * constant.
 */
export const ireland = {
  'cliffs-of-moher': moher,
  'street-temple-bar-dublin': pub,
  newgrange,
  'skellig-michael': skellig,
};

/*
 * Builds five Peruvian scenes as SVG strings and exports them by key. The llama, houses, terraces
 * and reed huts are functions, and the llama appears in three of the scenes with other wool, size
 * or blanket. Where a hill carries stripes or shading, its outline is kept in a constant and used
 * twice, once for the fill and once as the first argument of `inside`. The pieces are joined from
 * back to front, since later markup paints over earlier, and the whole is worked out once on load.
 */
import { fall, inside, lit } from '../ink';
import { cloud, shadow } from '../parts';
import { at, box, circle, line, oval, path } from '../shapes';
import { glints, ground, sky, sun } from './nature';

/** A llama that looks to the left; it stands on 0,0. */
const llama = (wool: string, shade: string, blanket = '') =>
  line('M-14-2V-26M-4-2V-24M14-2V-26M22-2V-26', shade, 6) +
  path('M-24-34Q-26-50-10-50H18Q32-50 30-34Q28-18 14-20H-8Q-22-18-24-34z', wool) +
  path('M-26-34Q-34-66-30-82Q-24-90-16-84Q-12-62-8-42z', wool) +
  path('M-30-92L-27-80-23-80z M-20-94L-21-80-16-81z', shade) +
  path('M-40-78Q-42-88-28-88T-14-80Q-16-70-30-71Q-38-71-40-78z', wool) +
  circle(-27, -81, 2.2, '#2f2430') +
  circle(30, -44, 6, wool) +
  blanket;

/**
 * A roofless house seen from a corner: x is the left edge and y the foot. The gabled front takes
 * 0.6 of the width and the darker side wall the rest. Widths scale with w but heights are fixed,
 * at 14 for the walls and 27 for the gable. With x 70, y 160 and w 30 the front runs from 70 to
 * 88, its point is at 79,133 and the side wall ends at 100.
 */
const house = (x: number, y: number, w: number) =>
  path(
    `M${x} ${y}V${y - 14}L${x + w * 0.3} ${y - 27}L${x + w * 0.6} ${y - 14}V${y}z`,
    lit('#f3e9d8', '#c9bca8', '#988c82'),
  ) +
  path(`M${x + w * 0.6} ${y}V${y - 14}H${x + w}V${y}z`, '#8f8480') +
  box(x + w * 0.22, y - 12, w * 0.16, 12, 1, '#5b4f52');

/**
 * Draws n steps down a slope, each a stone strip with a green strip below. Every step reaches 7
 * units further left and 6 further right than the one above, so the hillside spreads. With x 236,
 * w 84 and n 5, the first spans 236 to 320 and the last 208 to 344. An n of 0 gives an empty
 * string.
 */
const terraces = (x: number, y: number, w: number, n: number, step: number) =>
  Array.from({ length: n }, (_, index) => {
    // Top edge of this step, and also the bottom of the one before: with y 160 and step 15, the
    // first two start at 160 and 175. Stone fills down to 0.55 of the step while the green starts
    // at 0.5, so the two overlap and no thin gap shows between them.
    const down = y + index * step;
    return (
      path(
        `M${x - index * 7} ${down}Q${x + w / 2} ${down + 8} ${x + w + index * 6} ${down}V${down + step * 0.55}Q${x + w / 2} ${down + 8 + step * 0.55} ${x - index * 7} ${down + step * 0.55}z`,
        '#d2c5b2',
      ) +
      path(
        `M${x - index * 7} ${down + step * 0.5}Q${x + w / 2} ${down + 8 + step * 0.5} ${x + w + index * 6} ${down + step * 0.5}V${down + step}Q${x + w / 2} ${down + 8 + step} ${x - index * 7} ${down + step}z`,
        '#8fc64c',
      )
    );
  }).join('');

/**
 * Shared by the fill of the peak and by the shape handed to `inside`, so the shading and the
 * mountain cannot drift apart when the outline changes.
 */
const PEAK = 'M186 150Q200 84 222 46Q236 22 250 42Q276 88 300 160z';
/**
 * The clouds come before the steep peak, so it rises in front of them. The houses form a back row
 * around y 156, 30 wide, and a front row near 190, 38 wide, and the larger size brings the front
 * row closer. The low wall at 190 is drawn after them and covers the feet of those that reach 191.
 */
const machuPicchu =
  sky('#7fb8ea', '#cfe6f0', '#fff3da') +
  path('M0 120L50 70 96 110 140 84 190 130V200H0z', fall('#9fb8d3', '#a9c7c0')) +
  path('M260 130L310 66 360 100V200H260z', fall('#93b0c9', '#a3c4b5')) +
  cloud(70, 118, 0.9, 0.85) +
  cloud(326, 128, 0.8, 0.85) +
  path(PEAK, lit('#9fc974', '#4f8f4f', '#2c5f46')) +
  inside(
    path(PEAK, '#000'),
    path('M238 28Q244 90 232 170H320V30z', '#143a3a', 'opacity=".3"') +
      line('M214 70L206 110M232 60L222 96', '#d9e6b0', 6, 'opacity=".4"'),
  ) +
  path('M150 156Q160 124 178 116Q194 118 200 152z', lit('#8fbf68', '#3f7f48')) +
  path('M-10 240V190Q60 148 150 146T310 150Q350 170 370 210V240z', fall('#9fd055', '#4f9442')) +
  terraces(236, 160, 84, 5, 15) +
  path('M96 174Q170 160 228 172L222 182H88z', '#b9e070') +
  [
    [70, 160, 30],
    [108, 156, 30],
    [146, 153, 30],
    [184, 156, 30],
    [42, 190, 38],
    [84, 191, 38],
    [126, 191, 38],
    [168, 190, 38],
  ]
    .map(([x = 0, y = 0, w = 0]) => house(x, y, w))
    .join('') +
  box(60, 190, 152, 6, 1, '#c4b7a4') +
  terraces(62, 200, 140, 3, 14) +
  shadow(304, 232, 26, 5) +
  at(300, 232, llama('#fff6e6', '#c9ab8c'), 0.72);

/** The hummingbird of the desert lines, its beak to the left. */
const BIRD =
  'M-156 2H-62Q-58-14-44-14L-30-9V-66H-20V-10H-12V-92H-2V-10H6V-84H16V-10H24V-62H34V-8L52-5 122-22 124-13 60 0 128 2 128 11 60 8 120 30 116 38 52 14 34 16V66H24V17H16V88H6V18H-2V96H-12V18H-20V70H-30V16L-44 17Q-58 16-62 6H-156z';
/**
 * The bird is stroked twice: first darker, wider and shifted by 2,3, then pale on top, so the line
 * looks cut into the ground. Both need the same rotation, or the edge would not follow the line.
 * The plane's shadow is inside the plane's group, so its shift of 10,20 is scaled and turned with
 * it and comes out as roughly 16 right and 10 down.
 */
const nazca =
  path('M0 0H360V240H0z', lit('#f0bb8a', '#d99668', '#b9714f')) +
  path(
    'M0 30Q80 50 130 10L150 0H176Q120 70 0 56zM360 190Q300 200 262 240H290Q320 212 360 210z',
    '#c47f58',
    'opacity=".5"',
  ) +
  [
    [30, 150, 12],
    [70, 216, 15],
    [300, 40, 12],
    [330, 120, 14],
    [100, 40, 9],
    [200, 222, 10],
  ]
    .map(([x = 0, y = 0, r = 0]) => oval(x, y, r, r * 0.5, '#b06a4a', 'opacity=".5"'))
    .join('') +
  line(BIRD, '#a35f43', 6, 'transform="translate(202 107) rotate(24)" opacity=".6"') +
  line(BIRD, '#fff3da', 4.5, 'transform="translate(200 104) rotate(24)"') +
  `<g transform="translate(62 178) rotate(-32) scale(.86)">${
    path(
      'M-28 12H28V20H-28zM-4-16H4V42H-4zM-11 36H11V42H-11z',
      '#5f3228',
      'opacity=".35" transform="translate(10 20)"',
    ) +
    box(-32, -6, 64, 11, 5, lit('#fff', '#cfdbe8')) +
    box(-5, -20, 10, 48, 5, lit('#fff', '#d3dee9')) +
    box(-13, 20, 26, 7, 3, '#e8414b') +
    box(-4, -12, 8, 8, 3, '#3f7fc0')
  }</g>`;

/**
 * The order is the order across the slope from left to right. The length matters too: the scene
 * moves the foot of each stripe 52 units further right, so removing colours leaves the right side
 * of the hill in its plain base colour.
 */
const STRIPES = [
  '#f6d27a',
  '#d8573f',
  '#f3a35c',
  '#8f3f5c',
  '#7fc0a8',
  '#f6e0a0',
  '#c44a4a',
  '#e8925a',
  '#9a5a86',
  '#6fae9a',
];
/**
 * The point 206 56 in this outline is the summit from which the stripes below fan out. If it
 * moves, the start and end of the stripe path must move with it.
 */
const SLOPE = 'M-10 210Q60 150 120 110Q170 64 206 56Q236 70 270 116T370 196V240H-10z';
/**
 * A stripe leaves the summit, reaches the foot at y 250 and returns. Its foot is 54 wide on a step
 * of 52, so neighbours overlap by 2 and the base colour does not show through there. For index 3
 * the foot runs from 86 to 140 and the curves bend at x 198 and 224. The blanket, harness and
 * tassels are given in the llama's own coordinates and drawn on top of it.
 */
const rainbowMountain =
  sky('#2f86de', '#8fcaf3', '#eaf5f8') +
  cloud(60, 50, 0.7) +
  path('M200 120L262 60 300 92 360 50V200H200z', lit('#ffffff', '#c9d9ec', '#93abcf')) +
  path('M0 130L40 100 90 130V200H0z', '#a98a8f') +
  path(SLOPE, '#e8b06a') +
  inside(
    path(SLOPE, '#000'),
    STRIPES.map((color, index) =>
      path(
        `M206 56Q${150 - index * 6 + index * 22} ${130 + index * 2} ${-70 + index * 52} 250H${-16 + index * 52}Q${176 - index * 6 + index * 22} ${130 + index * 2} 206 56z`,
        color,
      ),
    ).join('') + path('M206 50Q240 120 260 250H380V50z', '#4f1f4a', 'opacity=".2"'),
  ) +
  path('M0 214Q120 196 220 218T360 212V240H0z', fall('#c9a05a', '#8f6f45')) +
  shadow(92, 228, 36, 6) +
  at(
    92,
    228,
    llama(
      '#fffaf0',
      '#d9bfa3',
      path('M-12-52H22V-28H-12z', '#e8414b') +
        line('M-10-45H20M-10-35H20', '#fcc935', 4) +
        line('M-10-40H20', '#26ade4', 4) +
        line('M-28-64L-14-62', '#e8414b', 5) +
        circle(-30, -92, 4, '#e8414b') +
        circle(-19, -93, 4, '#fcc935'),
    ),
    1.08,
  );

/**
 * Drawn with its foot on 0 and its top at -48, then placed and scaled by `at`. The T in the
 * outline mirrors the left curve's control point about the top, from -22,-44 to 22,-52, so
 * reshaping the left side of the roof reshapes the right side as well.
 */
const reedHut = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    path('M-24 0V-24Q-22-44 0-48T24-24V0z', lit('#f4dc90', '#d0a550', '#94703a')) +
      line('M-16-4V-32M-8-4V-38M0-4V-42M8-4V-38M16-4V-32M-23-16H23', '#a8803f', 2) +
      path('M-7 0V-20Q0-28 7-20V0z', '#5a3f24'),
    size,
  );
/**
 * Rows that mix numbers and a colour give x, y and `color` a joint type of number or string, hence
 * the Number calls before any arithmetic and the template around the colour. For the first woman,
 * at 176,186, the skirt spans 164 to 188 at the hem and the head is centred at 154. The boat
 * follows the people because it lies nearer, and its sail covers what is behind it.
 */
const uros =
  sky('#2f86de', '#8fc8f2', '#eaf5f8') +
  path('M-4 116L40 92 90 106 150 84 210 104 280 82 364 106V130H-4z', lit('#c9a78f', '#9f8078', '#7a6470')) +
  path('M150 84L136 94 150 92 164 96zM280 82L264 92 280 90 294 94z', '#fff') +
  path('M0 122H360V240H0z', fall('#2f8fd8', '#124f94')) +
  glints('#fff', [20, 136, 50], [150, 132, 60], [280, 138, 50]) +
  path(
    'M20 178Q60 160 180 158T340 176L346 192Q300 208 180 208T14 194z',
    lit('#f9e39a', '#dcb35c', '#a5823f'),
  ) +
  line(
    'M24 186Q100 202 180 202T338 186M20 194Q100 212 180 210T340 194',
    '#a5823f',
    3,
    'stroke-dasharray="7 6"',
  ) +
  reedHut(72, 174, 0.9) +
  reedHut(128, 168, 0.84) +
  reedHut(262, 170, 0.92) +
  [
    [176, 186, '#e8313f'],
    [200, 190, '#ff7fb5'],
    [224, 184, '#2fae8a'],
  ]
    .map(
      ([x, y, color]) =>
        path(
          `M${Number(x) - 12} ${y}L${Number(x) - 7} ${Number(y) - 18}H${Number(x) + 7}L${Number(x) + 12} ${y}z`,
          `${color}`,
        ) +
        path(
          `M${Number(x) - 7} ${Number(y) - 16}Q${x} ${Number(y) - 36} ${Number(x) + 7} ${Number(y) - 16}z`,
          '#ffc935',
        ) +
        circle(Number(x), Number(y) - 32, 5.5, '#b57a52') +
        path(
          `M${Number(x) - 12} ${Number(y) - 35}Q${x} ${Number(y) - 30} ${Number(x) + 12} ${Number(y) - 35}Q${x} ${Number(y) - 46} ${Number(x) - 12} ${Number(y) - 35}z`,
          '#3f4a6a',
        ),
    )
    .join('') +
  // A boat of reeds with the head of a puma.
  path(
    'M96 212Q150 232 250 216Q274 210 284 182Q296 190 292 210Q280 236 236 238H130Q92 236 80 204Q76 190 84 184Q88 204 96 212z',
    lit('#f9e39a', '#dcb35c', '#a5823f'),
  ) +
  line('M96 220Q170 238 260 222M104 230H250', '#a5823f', 2.6, 'stroke-dasharray="9 5"') +
  circle(284, 176, 13, lit('#f9e39a', '#dcb35c')) +
  path('M274 168L272 156 282 164zM294 168L298 156 286 164z', '#dcb35c') +
  circle(280, 174, 2, '#3a2a1c') +
  circle(289, 174, 2, '#3a2a1c') +
  path('M280 181Q285 186 290 181z', '#8f3f2f') +
  line('M170 222V190', '#8a6638', 3) +
  path('M158 192Q176 184 196 192L190 206H162z', '#e8313f');

/**
 * Positions are those of the finished picture, not local ones. Neighbours stand about 2 units
 * apart, as with 62 156 and 64 156. The scene gives them an outline 2 wide, half of which falls
 * outside the shape, so the two outlines meet in the joint. Keep that spacing when reshaping a
 * stone.
 */
const stones = [
  'M20 204V164L62 156 74 204z',
  'M64 156L118 148 124 176 76 184z',
  'M78 186L124 178 128 204H76z',
  'M120 148L170 152 168 204H130L126 176z',
  'M172 152L214 142 220 168 170 178z',
  'M170 180L220 170 224 204H170z',
  'M216 142L272 150 268 204H226L222 168z',
  'M274 150L318 156 316 178 270 182z',
  'M270 184L316 180 342 204H268z',
  'M320 156L344 164V204L318 178z',
];
/**
 * The dark wall shape goes under the stones and reaches 208, while they end at 204, so a dark foot
 * remains visible. Stones 0, 3, 6 and 9 get the lighter tones through k % 3. The cast tells the
 * type checker that either list holds exactly three colours, which the spread into `lit` relies
 * on. The second llama has no blanket and falls back on the empty default.
 */
const sacsayhuaman =
  sky('#3f8fe2', '#a5d6f4', '#fff0d0') +
  sun(300, 56, 14) +
  cloud(60, 44, 0.6) +
  path('M-4 120Q90 84 180 100T364 90V160H-4z', fall('#a9c46a', '#7f9f50')) +
  path(
    'M-4 130L40 112 80 126 124 106 168 124 212 104 258 122 304 104 364 122V146H-4z',
    lit('#d9d0c4', '#a89f98', '#7a7276'),
  ) +
  line(
    'M40 112V140M80 126V142M124 106V140M168 124V142M212 104V140M258 122V142M304 104V140M0 132H360',
    '#6f686c',
    2,
    'opacity=".6"',
  ) +
  path('M-4 140Q180 128 364 140V210H-4z', '#9fc45a') +
  ground(196, '#b9dc5f', '#7aa545') +
  path('M16 208V160L118 144 216 138 348 160V208z', '#6f686c') +
  // Large stones that fit together like the pieces of a puzzle.
  stones
    .map((d, k) =>
      path(
        d,
        lit(
          ...((k % 3 ? ['#efe8de', '#bfb5ac', '#8a8285'] : ['#fff6ea', '#cfc4b8', '#958b8c']) as [
            string,
            string,
            string,
          ]),
        ),
        'stroke="#cfc4b8" stroke-width="2"',
      ),
    )
    .join('') +
  shadow(104, 228, 34, 5) +
  at(
    104,
    228,
    llama(
      '#fff6e6',
      '#c9ab8c',
      path('M-12-52H22V-28H-12z', '#e8414b') + line('M-10-45H20M-10-35H20', '#fcc935', 4),
    ),
    0.86,
  ) +
  shadow(238, 232, 30, 5) +
  at(238, 232, llama('#b5805a', '#7a5238'), 0.74);

/**
 * The last key comes from the constant's name, so renaming that constant would change the key; the
 * four quoted ones are independent of theirs.
 */
export const peru = {
  'machu-picchu': machuPicchu,
  'nazca-lines': nazca,
  'rainbow-mountain-peru': rainbowMountain,
  'uros-floating-islands': uros,
  sacsayhuaman,
};

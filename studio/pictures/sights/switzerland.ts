/*
 * Draws four Swiss scenes as strings of SVG shapes that are complete once the module has loaded.
 * Mountains and sky open each sum, then come buildings, water and whatever stands nearest, since a
 * later shape hides an earlier one. Larger figures such as the chalet, cow, swan and steamer are
 * drawn around a local origin and moved into place as a group, so they can be shifted with one
 * pair of numbers. Bridges, houses and trains are written in picture coordinates, with index
 * formulas for their repeats.
 */
import { across, fall, inside, lit } from '../ink';
import { cloud, HUES, shadow, surface } from '../parts';
import { at, box, circle, line, path } from '../shapes';
import { arches, bars, block, STONE } from './building';
import { glints, pine, sky, wood } from './nature';

/** The mountain's outline, with its peak bent to the left as it is seen from the village. */
const HORN = 'M70 176Q110 146 134 112L158 76 166 50 178 36 196 44 204 62 214 84 236 112 262 136 300 176z';
/**
 * HORN is filled first and then limits the shadow and snow, whose outer edges can be rough: the
 * shadow runs out to x 310 although the mountain ends at 300. The meadow follows and covers the
 * mountain's straight foot at y 176. Chalet and cow have their feet at local y 0, each with a
 * shadow painted first. The cow's legs come before its body, so their tops disappear behind it.
 */
const matterhorn =
  sky('#2f86e0', '#8fcbf4', '#e9f5fa') +
  cloud(58, 56, 0.7) +
  path(
    'M-4 160L40 128 78 146 110 130 140 176zM240 176L290 134 320 146 364 120V180z',
    lit('#dfe9f6', '#a9bcd8'),
  ) +
  path(HORN, lit('#c4cfe2', '#8796b5', '#56658a')) +
  inside(
    path(HORN, '#000'),
    path('M178 30L188 78 178 120 196 180H310V30z', '#33406b', 'opacity=".42"') +
      path(
        'M178 36L170 62 176 82 160 96 164 120 140 130 136 150 110 156 70 180 100 140 134 112 158 76 166 50zM196 44L200 70 208 92 222 104 230 124 250 134 262 160 300 176 262 136 236 112 214 84z',
        '#fff',
      ) +
      line(
        'M180 62L186 78M172 104L180 120M152 134L160 148M198 110L210 128M214 136L226 154',
        '#fff',
        5,
        'opacity=".8"',
      ),
  ) +
  path('M0 168Q90 144 190 162T360 150V240H0z', fall('#a5dc5c', '#5fa045')) +
  pine(30, 190, 50) +
  pine(56, 186, 40) +
  pine(330, 184, 54) +
  pine(304, 182, 38) +
  at(
    96,
    210,
    shadow(0, 0, 50, 7) +
      box(-38, -18, 76, 18, 1, STONE.granite.light) +
      box(-40, -42, 80, 26, 1, lit('#b8784a', '#7f4a2e')) +
      path('M-38-40L0-66 38-40z', lit('#b8784a', '#7f4a2e')) +
      line('M-54-34L0-72 54-34', '#5a3424', 7) +
      bars(0, -31, 4, 18, 10, 12, '#ffe6a0') +
      box(-40, -24, 80, 4, 0, '#5a3424') +
      [-30, -18, -6, 6, 18, 30].map((x) => circle(x, -25, 4, '#ff4f5f')).join('') +
      arches(0, 0, 1, 1, 12, 15, '#5a3424'),
  ) +
  `<g transform="translate(240 224)">${
    shadow(0, 0, 34, 5) +
    line('M-20 0V-18M-12 0V-16M14 0V-18M21 0V-18', '#8f5a3a', 5) +
    path('M-26-20Q-28-38-12-38H18Q30-38 28-18Q10-12-10-13T-26-20z', '#fff6ea') +
    path(
      'M-6-38H12Q10-24 2-24T-6-38zM20-36Q30-34 28-20L20-24zM-26-22L-14-30-16-38Q-28-36-26-22z',
      '#a8643c',
    ) +
    path('M-22-34L-38-40-48-28-44-22-26-24z', '#a8643c') +
    path('M-44-34L-48-28-44-22-38-24-36-36z', '#fff6ea') +
    line('M-36-40L-40-48M-30-38L-28-46', '#f4e6cf', 3) +
    circle(-26, -18, 5.5, '#fcc935') +
    circle(-40, -32, 1.6, '#2b2026')
  }</g>`;

/**
 * Tower before bridge, so that the bridge passes in front of it. The piles also precede the deck
 * and reach up behind it: the one at x 76 starts at y 206, while the deck's lower edge is near 211
 * there. Wall and roof of a house use the same (k % 2) * 6, or they would come apart. The flowers
 * move 25 right and 2.1 up each time, from 6,207 to 356,177.6, roughly along the railing; every
 * third one, starting with the first, is the paler pink.
 */
const kapellbrucke =
  sky('#4f9fe8', '#b0dcf5', '#fff0d8') +
  cloud(300, 44, 0.6) +
  path(
    'M150 140L196 92 214 104 246 66 276 98 300 86 372 146V170H150z',
    lit('#b9c6dc', '#8497b8', '#6a7ea0'),
  ) +
  path('M246 66L230 84 242 82 252 92 262 84zM196 92L184 106 198 102 206 106z', '#fff') +
  wood(-6, 370, 148, 176, 0.8, '#6fae52') +
  [0, 1, 2, 3]
    .map(
      (k) =>
        box(
          270 + k * 24,
          122 + (k % 2) * 6,
          24,
          50,
          0,
          ['#ffe6b5', '#f2b58f', '#dfe6ee', '#ffd98f'][k] ?? '',
        ) +
        path(`M${267 + k * 24} ${123 + (k % 2) * 6}l15-14 15 14z`, '#c9603f') +
        bars(282 + k * 24, 140, 2, 10, 5, 8, '#6f7f95'),
    )
    .join('') +
  path('M0 170H360V240H0z', fall('#4fb5b5', '#1f6f85')) +
  // The octagonal tower in the river.
  path('M196 196V100H244V196z', across('#f0e2cc', '#cdb291', '#8f755f')) +
  path('M190 102L220 46 250 102z', surface(STONE.tile)) +
  line('M220 46V34', '#5a3424', 3) +
  bars(220, 112, 3, 14, 7, 9, '#5f4a44') +
  arches(220, 150, 1, 1, 9, 16, '#5f4a44') +
  [
    [-14, 214],
    [76, 206],
    [148, 200],
    [266, 194],
    [322, 190],
  ]
    .map(([x = 0, y = 0]) => line(`M${x} ${y}V${y + 18}M${x + 12} ${y - 1}V${y + 16}`, '#5a3c2c', 5))
    .join('') +
  path('M-6 190L196 174 362 166V188L200 198-6 220z', lit('#b5794c', '#7a4a30')) +
  path('M-10 178L196 160 366 152V166L196 178-10 196z', lit('#e98a58', '#b5533a', '#8a3a2e')) +
  line('M-4 206L362 178', '#5a3424', 3) +
  Array.from({ length: 15 }, (_, k) =>
    circle(6 + k * 25, 207 - k * 2.1, 6, k % 3 ? '#ff4f6f' : '#ff8fb0'),
  ).join('') +
  `<g transform="translate(66 236)">${path('M-22-4Q-24-16-8-14Q4-20 18-14Q12 2-6 2T-22-4z', '#fff') + line('M-18-10Q-26-18-18-26T-24-36', '#fff', 5) + path('M-26-38L-34-33-25-32z', '#ff8a2c')}</g>` +
  glints('#fff', [120, 226, 40], [240, 222, 60], [300, 206, 40]);

/**
 * House height and roof both depend on (k % 3) * 5 and must change together. For k = 2 the wall is
 * 34 high with its foot on 168, so its top is at 134, and the roof starts at 135 with an overlap
 * of 1. The lake begins at 166 and hides the feet. The spray is white throughout and only loses
 * alpha, from full through hex d0 to 60, about 38 percent, so the background shows through. The
 * dense column is painted over it, and the jetty covers the foot of both.
 */
const jetdEau =
  sky('#2f86e0', '#8fcdf5', '#e6f4f9') +
  path('M40 146L120 108 160 118 196 92 232 112 290 100 364 140V170H40z', lit('#dfe9f5', '#a3b9d6')) +
  path('M0 150Q100 126 200 142T360 138V170H0z', '#7fa87a') +
  [0, 1, 2, 3, 4, 5, 6]
    .map(
      (k) =>
        block(216 + k * 24, 168, 24, 24 + (k % 3) * 5, STONE.lime) +
        path(`M${204 + k * 24} ${145 - (k % 3) * 5}l4-8h16l4 8z`, STONE.slate.dark) +
        bars(216 + k * 24, 158, 3, 7, 3.5, 7, '#7f90a8'),
    )
    .join('') +
  path('M0 166H360V240H0z', fall('#3f9fd8', '#125a94')) +
  path(
    'M146 186Q142 90 150 30Q152 12 162 22Q206 54 214 124Q216 168 206 186Q196 150 182 120Q160 100 156 186z',
    fall('#ffffff', '#ffffffd0', '#ffffff60'),
  ) +
  path('M146 188L150 24H156L157 188z', '#fff') +
  line('M170 70Q192 110 196 160', '#fff', 4, 'opacity=".7"') +
  path('M20 186H148V192H20z', STONE.granite.light) +
  box(126, 174, 6, 14, 1, '#fff') +
  circle(129, 170, 5, '#e8414b') +
  `<g transform="translate(272 210)">${
    path('M-66-10H62Q54 8 40 8H-48Q-60 8-66-10z', surface(HUES.snow)) +
    line('M-62-4H58', '#2b3a5c', 3) +
    box(-44, -26, 88, 16, 3, '#fff') +
    bars(0, -18, 9, 9, 5, 8, '#3f6f9f') +
    box(-34, -36, 50, 10, 2, '#f4e6c4') +
    box(-2, -56, 12, 22, 2, '#e8414b') +
    line('M54-10V-30', '#6b4a3a', 2)
  }</g>` +
  glints('#fff', [20, 210, 50], [110, 222, 50], [30, 230, 40]);

/**
 * The sides spread from 18 wide at the top to 28 at the foot. The foot is fixed at y 250, below
 * the picture's edge at 240, so a pier runs out of view whatever its top. For x 178 and top 132 it
 * goes from 169 to 187 above and from 164 to 192 below.
 */
const pier = (x: number, top: number) =>
  path(`M${x - 9} ${top}H${x + 9}L${x + 14} 250H${x - 14}z`, across('#efe6d8', '#c4b5a3', '#8f8278'));
/**
 * The cliff and its dark tunnel mouth come before the train, so the first carriage, which starts
 * at x 82 while the mouth reaches 98, seems to be coming out of it. Carriages are 62 long and 66
 * apart, and their lower edge at y 125 sits just above the track at 126. Body, windows and stripe
 * repeat the same k * 66, so a new spacing has to go into all three. The river and pines are last
 * and cover the lower ends of the piers.
 */
const landwasser =
  sky('#5fa9e8', '#bfe0f4', '#f4f6ec') +
  path('M60 120L130 60 170 86 220 40 280 100 364 60V160H60z', lit('#b5c4d8', '#8094b0')) +
  path('M220 40L200 62 216 58 232 70 240 62zM130 60L114 76 130 72 142 74z', '#fff') +
  wood(60, 370, 120, 240, 1.3, fall('#5fa055', '#2f6a45')) +
  path('M-4 20Q50 26 80 60L96 240H-4z', lit('#d3cfcc', '#a09c9f', '#6b6874')) +
  line('M20 50L28 240M52 60L64 240', '#6b6874', 5, 'opacity=".5"') +
  path('M58 118A20 20 0 0 1 98 118V140H58z', '#3a3440') +
  [128, 178, 228, 278, 328].map((x) => pier(x, 132)).join('') +
  path(
    'M78 128H360V146H353A20 24 0 0 0 303 146A20 24 0 0 0 253 146A20 24 0 0 0 203 146A20 24 0 0 0 153 146A20 24 0 0 0 103 146H78z',
    lit('#f4ecdf', '#c9baa8'),
  ) +
  box(76, 126, 290, 6, 0, '#fff6e8') +
  [0, 1, 2, 3]
    .map(
      (k) =>
        box(82 + k * 66, 98, 62, 27, 4, lit('#ff6a5c', '#e0303f', '#a81f35')) +
        bars(113 + k * 66, 109, 5, 11, 8, 9, '#cfeefc') +
        box(82 + k * 66, 117, 62, 3, 0, '#fff'),
    )
    .join('') +
  line('M82 94H360', '#4a5266', 1.8) +
  path('M100 240Q160 214 230 226T364 216V240z', fall('#7fd3e0', '#3f9fb5')) +
  pine(150, 236, 56) +
  pine(306, 240, 66) +
  pine(254, 236, 44);

/**
 * Each value is a finished string, not a function, so using a picture twice repeats identical
 * markup. The matterhorn key follows its constant's name.
 */
export const switzerland = {
  matterhorn,
  'chapel-bridge': kapellbrucke,
  'jet-deau-geneva': jetdEau,
  'landwasser-viaduct': landwasser,
};

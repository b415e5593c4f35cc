/*
 * Composes five scenes as SVG strings, painted from the sky to the foreground. Shapes that recur
 * are either functions returning markup or stamps, which are made once and then called with
 * attributes that place each copy. Since everything runs at load, stamps and colours have to be
 * declared before the scenes. Slopes, shades and star positions come from fixed arithmetic, so
 * several numbers belong together and must change together.
 */
import { fall, inside, lit, stamp } from '../ink';
import { cloud, shadow } from '../parts';
import { at, box, line, path } from '../shapes';
import { glints, sky, sun } from './nature';

/**
 * The shades run from light to dark and are spread into lit as its arguments, so their order
 * matters.
 */
const TUFF = ['#cfc6bb', '#968b86', '#5d545c'];
/** A stone figure, standing on 0,0 and 120 high. */
const figure = stamp(
  path('M-24 0L-22-44Q-28-60-24-74L-22-112Q0-122 22-112L24-74Q28-60 22-44L24 0z', lit(...TUFF)) +
    path('M-23-92H23V-84Q0-78-23-84z', '#4f464f', 'opacity=".55"') +
    path('M-5-86L-10-52Q0-44 10-52L5-86z', lit('#e3dcd2', '#a39890')) +
    path('M5-86L10-52 4-49z', '#5d545c', 'opacity=".6"') +
    path('M-13-40Q0-46 13-40Q0-32-13-40z', '#5d545c') +
    line('M-17-78H-11M11-78H17', '#2f2833', 6) +
    path('M-27-84Q-31-66-26-50L-22-54V-84zM27-84Q31-66 26-50L22-54V-84z', '#968b86') +
    path('M-20-28Q0-20 20-28V-22Q0-14-20-22z', '#4f464f', 'opacity=".4"') +
    path('M8-115L21-111 23-74Q27-60 21-44L23 0H10Q18-60 8-115z', '#2f2833', 'opacity=".25"'),
);
/**
 * The hat uses the figure's own coordinates, with its lower edge overlapping the top of the head.
 * It can therefore take the same transform as the figure without further sums.
 */
const hat = path(
  'M-18-112V-130Q-16-136 0-136T18-130V-112Q0-106-18-112z',
  lit('#e08f72', '#b35a4c', '#7a3a3c'),
);
const moai =
  sky('#3f8fdc', '#9fd0f0', '#ffe3bd') +
  cloud(66, 40, 0.6) +
  cloud(300, 54, 0.7) +
  path('M0 150H360V200H0z', fall('#3fa0d6', '#1f6fb0')) +
  glints('#fff', [20, 162, 40], [300, 160, 40]) +
  path('M0 176Q180 158 360 176V240H0z', fall('#a9d25a', '#5f983c')) +
  shadow(180, 208, 170, 12) +
  path('M14 204L22 184H338L346 204z', lit('#b9aca4', '#8a7d7c', '#5d545c')) +
  line('M40 194H80M104 196H150M176 193H220M244 196H290M306 193H326', '#5d545c', 4, 'opacity=".5"') +
  [
    [54, 0.92],
    [116, 1.06],
    [182, 1.18],
    [248, 1.02],
    [308, 0.9],
  ]
    .map(([x = 0, size = 1], index) => {
      // Scaling happens around the figure's foot, so each one stands at y 187 whatever its size, 3
      // below the top edge of the platform. At 1.06 a height of 120 becomes about 127.
      const place = `transform="translate(${x} 187) scale(${size})"`;
      // Only the second and fourth figures wear a hat, which shares their place and size.
      return `${figure(place)}${index === 1 || index === 3 ? `<g ${place}>${hat}</g>` : ''}`;
    })
    .join('');

/**
 * Nothing clips the shade to the rock. The side path repeats the points of the right edge instead,
 * so both paths must be changed together.
 */
const horn = (d: string, side: string) =>
  path(d, lit('#f6dcc8', '#b99a94', '#7f6f7f')) + path(side, '#3f3850', 'opacity=".4"');
/**
 * The horns end flat at y 152, and the snow and dark rock painted after them hide that edge. The
 * second horn overlaps the first by 4, so their order shows. The animal is drawn around its own
 * foot at 282,230, legs first, so that the body covers their upper ends.
 */
const torresDelPaine =
  sky('#4f7fd0', '#a9c4ec', '#ffd3bd') +
  cloud(50, 60, 0.7, 0.8) +
  cloud(322, 74, 0.6, 0.8) +
  path(
    'M0 160L40 112 84 132 118 96 240 92 290 124 330 104 360 130V180H0z',
    lit('#8f93b5', '#6f6f96', '#565a80'),
  ) +
  path('M40 112L24 132 44 126 56 134 84 132zM330 104L306 122 330 118 350 124z', '#fff') +
  horn('M116 152L126 78 134 60 146 56 156 76 164 152z', 'M146 56L156 76 164 152H146z') +
  horn('M160 152L166 62 176 36 190 32 200 54 208 152z', 'M190 32L200 54 208 152H190z') +
  horn('M208 152L216 72 228 50 240 54 250 84 262 152z', 'M238 52L250 84 262 152H240z') +
  path('M88 166Q136 132 180 142T290 164Q190 176 88 166z', '#f6f9ff') +
  path('M60 172L104 150 150 164 204 150 262 166 310 152 360 172V190H0z', lit('#a3988f', '#756f78')) +
  path('M0 174H360V216H0z', fall('#5fd6d6', '#1f9fb5')) +
  glints('#fff', [50, 186, 50], [170, 182, 40], [260, 194, 60], [110, 204, 50]) +
  path('M0 208Q90 192 200 210T360 204V240H0z', fall('#d9c069', '#8f8f45')) +
  shadow(282, 230, 30, 5) +
  `<g transform="translate(282 230)">${
    line('M-16 0V-22M-8 0V-20M12 0V-20M20 0V-22', '#a8643c', 5) +
    path('M-24-30Q-24-42-8-42H18Q30-42 28-28T12-16H-10Q-24-18-24-30z', lit('#e9a368', '#c97a45')) +
    path('M-12-18Q0-10 14-18Q10-24 0-24T-12-18z', '#fff0dc') +
    path('M-24-28Q-34-56-30-68H-20Q-16-50-8-38z', '#d98f56') +
    path('M-40-66Q-40-76-28-76T-18-68Q-20-60-30-61z', '#8f6a5c') +
    path('M-27-74L-26-84-21-75z', '#8f6a5c')
  }</g>`;

/**
 * Three strokes of one line model a round finger. On an upright one the middle stroke, 23 wide and
 * moved by -2, ends flush with the dark one on the left and leaves 4 of it on the right. The light
 * stroke falls left of the centre.
 */
const finger = (d: string) =>
  line(d, '#b98266', 27) +
  `<g transform="translate(-2 0)">${line(d, '#dba987', 23)}</g><g transform="translate(-5-2)">${line(d, '#f3cfae', 13)}</g>`;
/**
 * The palm follows the fingers and covers their lower ends. Its outline is written twice, once as
 * paint and once to hold the shade, and both copies must stay equal. The last stretch of sand
 * buries the wrist.
 */
const handOfDesert =
  sky('#2f86dc', '#8fc9f2', '#ffe6c4') +
  sun(300, 56, 15) +
  path('M0 168L60 140 130 158 210 136 290 156 360 142V200H0z', fall('#c9987f', '#d9aa80')) +
  path('M0 176Q180 162 360 178V240H0z', fall('#f0c48c', '#c98f5c')) +
  shadow(216, 212, 110, 12) +
  finger('M136 176L112 124') +
  finger('M156 160L146 68') +
  finger('M184 156L183 48') +
  finger('M212 160L220 62') +
  finger('M236 172L252 96') +
  path(
    'M124 214Q122 176 128 160Q150 138 186 140T242 158Q250 180 246 214z',
    lit('#f3cfae', '#dba987', '#9a6a52'),
  ) +
  inside(
    path('M124 214Q122 176 128 160Q150 138 186 140T242 158Q250 180 246 214z', '#000'),
    path('M222 130Q214 180 222 220H260V130z', '#5f3438', 'opacity=".3"'),
  ) +
  line('M142 176Q170 162 204 172M148 198Q186 186 216 196', '#a8745c', 5, 'opacity=".5"') +
  path('M0 206Q90 196 180 208T360 204V240H0z', fall('#f3cc96', '#c98f5c'));

/**
 * The number of colours sets the length of a street: eight houses at 34 make the 272 used for the
 * second copy below. An even number also keeps the alternating heights in step where the copies
 * meet.
 */
const COLOURS = ['#e8503f', '#ffc52e', '#2f9fd0', '#3fb58a', '#ff8fb0', '#8b6cf0', '#ff8a3c', '#f4efe4'];
/** Eight houses of a street on the hill. The next street shows them shifted. */
const street = stamp(
  COLOURS.map((color, k) => {
    // The street climbs by 7 per house, and odd houses sit 4 lower. The house with k 3 lands at
    // 102,-17.
    const [x, y] = [k * 34, -k * 7 + (k % 2) * 4];
    return (
      path(`M${x} ${y}h32v32h-32z`, color) +
      path(`M${x - 2} ${y + 1}L${x + 16} ${y - 9} ${x + 34} ${y + 1}z`, '#6f6470') +
      path(`M${x + 6} ${y + 7}h7v8h-7zM${x + 19} ${y + 7}h7v8h-7z`, '#fff')
    );
  }).join(''),
);
const valparaiso =
  sky('#4fa5ea', '#b0def6', '#fff0d8') +
  cloud(50, 46, 0.6) +
  path('M-4 120Q60 66 150 60T300 40L364 44V240H-4z', lit('#b5a585', '#8f8068')) +
  [0, 68, 170, 102, 34, 136]
    .map((back, row) => {
      // Shifting a street left by back would also lower its houses on the slope, so y is corrected
      // by 7 per 34. With back 68 in row 1 the street starts at -86,175, and its third house
      // stands at -18,161, where an unshifted row would begin. Multiples of 34 keep the houses in
      // columns while the colours change.
      const [x, y] = [-18 - back, 136 + row * 25 + (back * 7) / 34];
      // The second copy continues the climb: 272 further right it stands 56 higher. Rows are 25
      // apart and houses 32 high, so each street hides the feet of the one above.
      return [0, 272].map((on) => street(`x="${x + on}" y="${y - (on * 7) / 34}"`)).join('');
    })
    .join('') +
  // The rails of the lift up the hill.
  path('M150 240L196 66H222L190 240z', '#8a7a70') +
  line('M160 236L204 70M180 236L214 70', '#dfe4ea', 3) +
  line('M158 222H188M164 200H192M170 178H196M175 156H200M181 134H204M187 112H208M193 90H212', '#5a4a45', 3) +
  at(
    186,
    150,
    path('M-24 14L-18-22H24L22 14z', lit('#ffd84a', '#f2a52a')) +
      path('M-16-16H-3V0H-18zM2-16H18V0H2z', '#cfeefa') +
      path('M-22 6H22V10H-23z', '#e8313f') +
      path('M-20-22H26L22-28H-16z', '#5a4a45'),
  ) +
  box(184, 48, 48, 24, 1, '#ffd98a') +
  path('M180 50L208 34 236 50z', '#c9503f') +
  path('M-4 240V214H364V240z', fall('#3f9fcf', '#1a5f92')) +
  glints('#fff', [20, 224, 50], [240, 226, 60]) +
  path('M52 216H116L108 230H62z', '#e8503f') +
  path('M66 206H96V216H66z', '#fff') +
  path('M284 220Q292 206 310 210Q318 202 324 208L322 218Q306 228 284 220z', '#6f5a50');

/**
 * Only the bowl turns, around a point 34 above the ground, while foot and shadow stay level. The
 * bowl's lowest point, 14 below that pivot when unturned, overlaps the foot's top at -26, so the
 * two stay joined.
 */
const dish = (x: number, y: number, size: number, turn: number) =>
  at(
    x,
    y,
    shadow(4, 1, 26, 4) +
      path('M-14 0L-8-26H8L14 0z', lit('#ffffff', '#c9d2e2', '#8a96b0')) +
      `<g transform="translate(0 -34) rotate(${turn})">${`${path('M-34-6Q0 34 34-6z', lit('#ffffff', '#cdd6e6', '#7f8cab'))}<ellipse cx="0" cy="-6" rx="34" ry="9" fill="${lit('#f6f9ff', '#b5c2da')}"/>${line('M-18-6L0-34 18-6M0-34V-8', '#8a96b0', 2)}${path('M-4-38H4V-32H-4z', '#5f6c8a')}`}</g>`,
    size,
  );
/**
 * The 46 stars are scattered by remainders, not by chance: k 5 gives 59,85. Each is a line of no
 * length, which SVG shows only with round or square caps. The pattern in replace matches the whole
 * joined string once, so all stars become a single path. The small dishes near the horizon come
 * before the large ones, and the largest is last, in front. Every dish gets the same turn of -24,
 * so they look the same way.
 */
const alma =
  sky('#0f1240', '#2a2f78', '#6a4f9a', '#d98a90') +
  // The Milky Way.
  path('M-4 90Q90 120 190 60T364-10V40Q290 60 210 104T-4 140z', '#c9b5ff', 'opacity=".28"') +
  path('M-4 106Q90 126 190 78T364 6V24Q290 48 204 94T-4 124z', '#fff0ff', 'opacity=".35"') +
  Array.from({ length: 46 }, (_, k) => `M${(k * 83) % 356} ${(k * 47) % 150}h0`)
    .join('')
    .replace(/^.*$/, (d) => line(d, '#fff', 2.6)) +
  path(
    'M-4 180L50 138 92 156 140 120 176 150 230 130 280 160 330 134 364 150V200H-4z',
    lit('#7a5a78', '#5a4266', '#3f3054'),
  ) +
  path('M140 120L124 134 140 132 154 134z', '#e9dff0') +
  path('M0 178Q180 168 360 178V240H0z', fall('#c9806a', '#7a4a52')) +
  dish(60, 188, 0.6, -24) +
  dish(120, 184, 0.54, -24) +
  dish(296, 186, 0.6, -24) +
  dish(238, 184, 0.54, -24) +
  dish(92, 222, 1.1, -24) +
  dish(270, 224, 1.1, -24) +
  dish(182, 216, 1.34, -24);

export const chile = {
  'moai-of-easter-island': moai,
  'torres-del-paine': torresDelPaine,
  'hand-of-the-desert': handOfDesert,
  'historic-quarter-of-valparaiso': valparaiso,
  'science-alma-observatory': alma,
};

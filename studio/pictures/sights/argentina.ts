/*
 * Builds five views of 360 by 240 units as markup strings, each joined from the sky forwards to
 * the nearest things. This happens once, while the module loads, so consts stand above the
 * pictures that use them. Most helpers here fix the ground level themselves and take only a
 * position and a size, so the street or lawn drawn afterwards can cover the feet of the buildings.
 */
import { across, fall, inside, lit } from '../ink';
import { cloud, HUES, shadow } from '../parts';
import { box, circle, line, path } from '../shapes';
import { arches, bars, block, gable, STONE } from './building';
import { glints, ground, palm, sky, tree } from './nature';

/**
 * Shared by the lit wall and the shape given to `inside`, so that the cracks, some of which are
 * drawn down to 180, follow the same edge as the ice.
 */
const ICE =
  'M-4 176V86L14 78 30 88 46 70 62 82 80 68 98 80 116 64 134 78 150 66 170 80 188 70 204 84 222 74 240 88 258 80 274 94 290 100 296 176z';
/**
 * The snow caps repeat the peaks of the mountain outline, such as 124 30 and 214 40, so a peak and
 * its cap have to move together. The water starts at 174 and comes after the ice, whose foot at
 * 176 it hides; the floes and the boat follow because they float on it.
 */
const peritoMoreno =
  sky('#5f9fdc', '#bfdcf0', '#eef6f8') +
  path(
    'M-4 96L40 46 76 70 124 30 168 66 214 40 262 84 320 50 364 90V180H-4z',
    lit('#a9b8cf', '#7f90ae', '#5a6a8c'),
  ) +
  path(
    'M124 30L104 48 118 46 128 56 144 46zM40 46L26 62 42 58 56 58zM214 40L198 52 214 52 232 58zM320 50L302 64 320 62 338 68z',
    '#fff',
  ) +
  path('M40 96Q120 52 196 60Q250 70 290 100V130H20z', fall('#ffffff', '#d9eefa')) +
  path('M262 176L290 112 330 104 364 116V190H262z', lit('#8fae6a', '#5a7f4f')) +
  path(ICE, lit('#ffffff', '#bfe6fb', '#5fb0ea')) +
  inside(
    path(ICE, '#000'),
    line(
      'M18 84L14 180M36 86L40 180M56 80L52 180M74 78L80 180M94 82L90 180M112 72L118 180M130 80L126 180M152 74L156 180M172 82L168 180M192 76L198 180M212 84L208 180M232 84L238 180M252 86L248 180M272 98L276 180',
      '#3f97dc',
      5,
      'opacity=".5"',
    ) + path('M98 176V140Q108 126 120 140V176zM204 176V150Q212 138 222 150V176z', '#2f7fc9', 'opacity=".7"'),
  ) +
  path('M0 174H360V240H0z', fall('#6fc9d8', '#2f8fae')) +
  path(
    'M60 190L74 178 92 182 100 192zM180 204L200 186 226 192 236 206zM276 194L288 184 306 190 310 196z',
    lit('#ffffff', '#9fd6f5'),
  ) +
  line('M40 178H96M150 180H190M240 178H290', '#fff', 5) +
  glints('#fff', [20, 208, 50], [120, 222, 60], [260, 216, 50]) +
  path('M92 226H150Q146 236 138 236H104Q96 236 92 226z', HUES.coral.base) +
  box(106, 214, 30, 12, 3, '#fff') +
  bars(121, 220, 4, 7, 4, 5, '#3f6f9f');

/**
 * x is the middle and the foot is fixed at 176. Windows are dashed vertical lines, one per full 11
 * units of width: x 24 and w 52 give four, at 6, 17, 28 and 39. The last line stays at least 3
 * units from the right edge, so its half width of 2 fits. The round ends of `line` stretch each
 * dash from 4 to 8 and leave gaps of 4.
 */
const facade = (x: number, w: number, h: number, color: keyof typeof STONE) =>
  block(x, 176, w, h, STONE[color]) +
  line(
    Array.from({ length: Math.floor(w / 11) }, (_, k) => `M${x - w / 2 + 8 + k * 11} 170V${184 - h}`).join(
      '',
    ),
    '#5f7896',
    4,
    'stroke-dasharray="4 8"',
  );
/**
 * The houses get lower towards the middle and leave 137 to 223 free for the obelisk. Its second,
 * darker path starts at the same apex, 180 30, and covers the right half as the side in shade.
 */
const obelisk =
  sky('#3f8fe4', '#9fd2f4', '#ffe9cc') +
  cloud(72, 56, 0.6) +
  cloud(300, 66, 0.6) +
  facade(24, 52, 82, 'marble') +
  facade(78, 46, 62, 'lime') +
  facade(120, 34, 46, 'marble') +
  facade(240, 34, 46, 'lime') +
  facade(284, 46, 66, 'marble') +
  facade(336, 52, 86, 'sand') +
  path('M0 174H360V240H0z', fall('#9aa3b0', '#6c7686')) +
  path('M150 174H210L262 240H98z', '#9fce5a') +
  line('M112 176L18 240M248 176L342 240', '#fff', 3, 'stroke-dasharray="10 10"') +
  tree(62, 190, 44, HUES.grape) +
  tree(106, 182, 34, HUES.grape) +
  tree(254, 182, 34, HUES.grape) +
  tree(298, 190, 44, HUES.grape) +
  shadow(184, 200, 40, 6) +
  path('M166 198L170 46 180 30 190 46 194 198z', across('#ffffff', '#f4f0ea', '#c9c3cf')) +
  path('M180 30L190 46 194 198H182z', '#a9a3b8', 'opacity=".5"') +
  box(176, 50, 8, 10, 1, '#5f6f88') +
  box(158, 194, 44, 9, 2, STONE.marble.dark) +
  taxi(62, 226) +
  taxi(296, 228);

/**
 * Has to remain a function declaration: `obelisk` above calls it while the module loads, which
 * works only because declarations are hoisted. An arrow function in a const would throw there.
 */
function taxi(x: number, y: number) {
  // The yellow roof comes after the window because it covers its upper edge. The wheels reach 1
  // unit below y, so y is practically the road.
  return (
    path(
      `M${x - 26} ${y - 5}V${y - 14}H${x - 16}L${x - 9} ${y - 24}H${x + 10}L${x + 17} ${y - 14}H${x + 26}V${y - 5}z`,
      '#2b2f3a',
    ) +
    path(`M${x - 11} ${y - 14}L${x - 6} ${y - 21}H${x + 8}L${x + 13} ${y - 14}z`, '#bfe3f5') +
    path(
      `M${x - 16} ${y - 14}L${x - 9} ${y - 25}H${x + 10}L${x + 12} ${y - 22}H${x - 6}L${x - 11} ${y - 14}z`,
      '#fcc935',
    ) +
    circle(x - 15, y - 4, 5, '#11141c') +
    circle(x + 15, y - 4, 5, '#11141c')
  );
}

/**
 * Has the same four tones as a `Hue`, so `block` and `gable` can take it where other buildings
 * pass an entry of `STONE`.
 */
const PINK = { light: '#ffc9c4', base: '#f39a9a', dark: '#d0727c', deep: '#96485a' };
/**
 * The wings mirror each other around x 180, with middles at 92 and 268, so one loop gives both the
 * same windows. The light path of the gate runs up the outer arch and back along the inner one,
 * which makes a frame 8 wide and leaves the dark opening visible. The statue has its own group,
 * with 0,0 at the hooves.
 */
const casaRosada =
  sky('#4fa5ea', '#b0def6', '#fff0dc') +
  cloud(60, 60, 0.6) +
  block(92, 194, 136, 92, PINK) +
  block(268, 194, 136, 92, PINK) +
  block(180, 194, 64, 104, PINK) +
  path('M156 194V110Q180 78 204 110V194z', '#7a3f52') +
  path('M156 194V116Q180 92 204 116V194H196V126Q180 108 164 126V194z', PINK.light) +
  box(22, 100, 132, 6, 1, '#ffe0da') +
  box(206, 100, 132, 6, 1, '#ffe0da') +
  box(22, 144, 132, 5, 1, '#ffe0da') +
  box(206, 144, 132, 5, 1, '#ffe0da') +
  gable(180, 92, 70, 18, PINK) +
  [92, 268]
    .map(
      (x) =>
        arches(x, 140, 6, 20, 10, 26, '#8a4f66') +
        arches(x, 190, 6, 20, 10, 28, '#8a4f66') +
        bars(x, 97, 14, 9.5, 4, 6, '#ffe0da'),
    )
    .join('') +
  line('M180 76V38', '#8a93a5', 2.5) +
  ground(192, '#b5e066', '#6fae3c') +
  palm(34, 208, 76) +
  palm(326, 208, 76, -1) +
  path('M120 240L150 204H210L240 240z', '#f3dfcf') +
  path('M146 222H214V230H146z', STONE.marble.dark) +
  path('M152 222V208Q180 200 208 208V222z', STONE.marble.base) +
  shadow(180, 206, 24, 4) +
  `<g transform="translate(180 206)">${
    line('M-14 0L-10-14M-4 0L-4-14M12 0V-14M17-2L14-14', '#4f6f62', 4) +
    path('M-18-16Q-16-28 0-26Q12-26 18-36L26-34 24-26Q18-12 8-12H-8z', '#5f8a78') +
    path('M-4-26L-2-44H6L8-26z', '#4f7a68') +
    circle(2, -49, 5, '#4f7a68') +
    line('M4-40L18-46', '#4f7a68', 4)
  }</g>`;

/**
 * The red bands follow the slanting sides of the tower, which narrow by 4 units over 80: at 142,
 * 30 above the foot, the left side is at 168 + 1.5 = 169.5. A new tower shape needs new bands. In
 * the list of animals a negative size mirrors one to face left; only the x scale gets the sign, as
 * `at` with its single scale would also turn it upside down.
 */
const lighthouse =
  sky('#6f8fd0', '#e0a9c0', '#ffd0a5') +
  path(
    'M-4 150L34 92 62 114 104 62 146 108 188 76 236 120 284 70 326 112 364 84V170H-4z',
    lit('#9aa3cc', '#707aa8', '#525c8a'),
  ) +
  path(
    'M104 62L86 82 102 78 112 88 124 80zM284 70L266 90 284 84 298 92 302 84zM34 92L22 108 36 104 46 106zM188 76L174 90 188 88 202 92z',
    '#fff',
  ) +
  path('M0 160H360V240H0z', fall('#7fa9d0', '#2f5f94')) +
  path('M92 200Q104 176 150 172H216Q262 178 274 200z', lit('#b5a59a', '#84767a', '#57506a')) +
  box(162, 158, 40, 16, 1, '#b5433f') +
  path('M168 172L172 92H192L196 172z', across('#ffffff', '#f2eeee', '#bfb5c2')) +
  path(
    'M168 172L169.500 142H194.500L196 172zM171 116L172 92H192L193 116z',
    across('#ff7a5f', '#e0403c', '#a82a3c'),
  ) +
  box(166, 88, 32, 5, 1, '#3f4458') +
  box(174, 74, 16, 14, 2, '#ffe9a8') +
  path('M170 74Q182 60 194 74z', '#3f4458') +
  path('M190 78L330 56V92L190 84z', '#fff3b8', 'opacity=".45"') +
  [
    [112, 196, 1],
    [138, 188, 0.9],
    [232, 190, -0.9],
    [252, 198, -1],
  ]
    .map(
      ([x = 0, y = 0, size = 1]) =>
        `<g transform="translate(${x} ${y}) scale(${size} ${Math.abs(size)})">${path('M-12 0Q-10-14-4-20Q-6-30 4-30Q12-29 8-22Q16-8 24 0z', lit('#a87a5c', '#5f4038'))}</g>`,
    )
    .join('') +
  line('M80 202H284', '#fff', 5) +
  glints('#fff', [20, 180, 40], [300, 184, 40], [40, 222, 60], [200, 226, 60]);

/**
 * The grooves are one horizontal line through the middle, as thick as the wall is high, so each
 * dash becomes an upright strip 1.5 wide. With h 146 it runs at 123 and covers 50 to 196. It needs
 * butt ends, and `line` sets round ones, which would spread every strip by h / 2 to both sides.
 */
const shack = (x: number, w: number, h: number, color: string, trim: string) =>
  box(x, 196 - h, w, h, 0, color) +
  `<path d="M${x} ${196 - h / 2}h${w}" stroke="#1f2a4a" stroke-width="${h}" stroke-dasharray="1.500 5" opacity=".16" stroke-linecap="butt"/>` +
  box(x - 2, 193 - h, w + 4, 6, 1, trim);
/**
 * One box makes both shutters: the dark window over its middle leaves 8 units of colour on either
 * side.
 */
const shutters = (x: number, y: number, color: string) =>
  box(x - 14, y - 13, 28, 26, 1, color) +
  box(x - 6, y - 11, 12, 22, 0, '#5f4a5f') +
  line(`M${x - 16} ${y + 15}H${x + 16}`, '#fff', 3);
/**
 * Each house starts where the last one ends: -4 + 70 = 66, 66 + 62 = 128, and so on to 364. A new
 * width therefore moves all houses to its right, with their shutters and doors. The arms of the
 * dancers come last so that they lie across both bodies.
 */
const caminito =
  sky('#4fa9ee', '#b5e2f7', '#fff0d2') +
  cloud(300, 42, 0.5) +
  shack(-4, 70, 122, '#ffc935', '#e8414b') +
  shack(66, 62, 146, '#2f8fe0', '#ffc935') +
  shack(128, 56, 112, '#e8503f', '#2fae8a') +
  shack(184, 62, 150, '#2fae7c', '#ff8a2c') +
  shack(246, 56, 118, '#ff8a3c', '#3f5fd0') +
  shack(302, 62, 138, '#a85fd0', '#ffc935') +
  shutters(30, 104, '#2f8fe0') +
  shutters(97, 80, '#e8503f') +
  shutters(97, 130, '#ffc935') +
  shutters(156, 112, '#ffc935') +
  shutters(215, 76, '#e8503f') +
  shutters(215, 126, '#ff8a2c') +
  shutters(274, 110, '#2fae7c') +
  shutters(333, 90, '#ffc935') +
  box(14, 146, 26, 50, 1, '#e8503f') +
  box(260, 146, 26, 50, 1, '#3f5fd0') +
  box(318, 146, 28, 50, 1, '#2fae7c') +
  ground(194, '#e6cdb5', '#b5947f') +
  shadow(180, 230, 50, 6) +
  line('M174 196L166 228M176 196L190 226', '#1f2433', 8) +
  path('M162 198L166 158Q174 150 182 156L186 198z', '#2b3044') +
  circle(176, 144, 8.5, '#f2b98a') +
  path('M164 141H190L188 137H183Q182 130 175 130T168 137z', '#1f2433') +
  path(
    'M184 198Q186 170 192 158Q202 154 206 164Q204 184 222 214L198 212z',
    lit('#ff7a6c', '#e0293f', '#a0183a'),
  ) +
  line('M206 208L226 226M200 208L196 228', '#f2b98a', 5) +
  circle(198, 147, 8, '#f6c59a') +
  path('M191 145Q191 136 200 137Q209 139 207 150Q202 144 191 145z', '#4a2a2c') +
  circle(208, 143, 3.5, '#ffc935') +
  line('M182 166L202 168', '#2b3044', 6) +
  line('M170 164L158 172 176 168', '#2b3044', 6);

export const argentina = {
  'perito-moreno-glacier': peritoMoreno,
  'obelisk-of-buenos-aires': obelisk,
  'casa-rosada': casaRosada,
  'les-eclaireurs-lighthouse': lighthouse,
  'district-la-boca': caminito,
};

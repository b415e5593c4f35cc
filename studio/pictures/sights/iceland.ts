/*
 * Builds four scenes as strings of SVG markup, joined with + from the results of shape helpers.
 * SVG paints in document order, so the order of the terms is the depth order: sky first, then far
 * things, then near ones. Coordinates fit a frame of 360 by 240, and some outlines run to -4 and
 * 364 so that their ends fall outside it. The strings are built once, when the module loads, and
 * index.ts merges the exported record with those of other countries and frames them.
 */
import { across, fall, inside, lit } from '../ink';
import { cloud, shadow } from '../parts';
import { box, circle, line, path } from '../shapes';
import { arches, bars } from './building';
import { glints, ground, sky } from './nature';

/** The pillars of the church, which look like basalt columns and get lower to both sides. */
const pillars = Array.from({ length: 10 }, (_, k) => {
  // Heights fall from 128 at k = 0 to about 13 at k = 9. An eleventh pair would come out at -4,
  // which is no valid height. The step of 9 equals the width, so neighbours touch.
  const h = 128 - k * 9 - k * k * 0.42;
  return [-1, 1]
    .map((side) =>
      box(180 + side * (21 + k * 9) - 4.5, 206 - h, 9, h, 2, across('#ffffff', '#dfe3ec', '#9fa8bd')),
    )
    .join('');
}).join('');
/**
 * The pillars come before the tower, which covers x 158 to 202 and so overlaps the innermost pair;
 * the right one starts at 196.5. In the row of houses, k % 2 lifts the second and fourth by 4, and
 * k also picks the colour of the wall.
 */
const hallgrimskirkja =
  sky('#17204f', '#2f4f80', '#4f8f9a', '#9fd0c0') +
  // Northern lights.
  path(
    'M-4 60Q70 10 130 52T250 40 364 66V110Q280 60 214 92T96 84 -4 120z',
    lit('#5ff0b0', '#3fd0a8', '#5f8fe0'),
    'opacity=".45"',
  ) +
  path('M40 20Q120 4 190 30T364 14V34Q260 30 190 54T40 20z', '#b58af0', 'opacity=".35"') +
  [
    [30, 30],
    [90, 100],
    [300, 96],
    [330, 40],
    [250, 16],
  ]
    .map(([x = 0, y = 0]) => circle(x, y, 1.7, '#fff'))
    .join('') +
  pillars +
  path(
    'M158 206V74L166 56 174 40 180 18 186 40 194 56 202 74V206z',
    across('#ffffff', '#e6e9f0', '#a8b0c4'),
  ) +
  line('M166 200V64M173 200V48M187 200V48M194 200V64', '#b5bccd', 2) +
  line('M180 18V6M176 10H184', '#fff', 2.6) +
  arches(180, 206, 1, 1, 20, 54, '#3f5577', true) +
  arches(180, 128, 2, 13, 7, 26, '#ffe6a0', true) +
  circle(180, 88, 8, '#3f5577') +
  line('M180 83V88L184 90', '#fff', 1.8) +
  [14, 50, 310, 346]
    .map(
      (x, k) =>
        box(x - 18, 186 - (k % 2) * 4, 36, 26, 0, ['#e8504a', '#3f8fd0', '#f0b53f', '#3fa57a'][k] ?? '') +
        path(`M${x - 21} ${188 - (k % 2) * 4}l21-16 21 16z`, '#2b3a55') +
        bars(x, 199, 2, 14, 7, 8, '#ffe6a0'),
    )
    .join('') +
  ground(204, '#f4f8fc', '#a9bdd6') +
  path('M160 206H200L230 240H130z', '#cbd9e8') +
  box(172, 216, 16, 14, 1, '#8a96aa') +
  path('M174 216L176 196H184L186 216z', '#4f8f7c') +
  circle(180, 192, 4, '#4f8f7c');

/**
 * This string is built at load, before the lines that declare horse and person are reached. It
 * works because function declarations are hoisted; as const arrow functions they would throw here.
 */
const strokkur =
  sky('#4f8fd0', '#b0d3ec', '#eef2e6') +
  cloud(54, 50, 0.6) +
  path('M0 150L70 112 140 136 230 100 300 128 360 108V180H0z', fall('#8f9a86', '#7f8f5f')) +
  path('M230 100L212 112 228 110 244 116zM70 112L56 121 72 120 84 118z', '#fff') +
  ground(152, '#b5c46a', '#8f8a52') +
  // Houses with turf roofs.
  [22, 58, 94]
    .map(
      (x) =>
        path(
          `M${x - 24} 178Q${x - 22} 156 ${x} 140Q${x + 22} 156 ${x + 24} 178z`,
          lit('#a9dc5a', '#5f9f42', '#3f7a38'),
        ) +
        path(`M${x - 14} 178V160L${x} 146 ${x + 14} 160V178z`, '#fff') +
        path(`M${x - 11} 178V161L${x} 150 ${x + 11} 161V178z`, '#c9403a') +
        box(x - 4, 164, 8, 14, 0, '#fff'),
    )
    .join('') +
  path('M36 214Q60 180 180 178T326 212Q270 236 180 234T36 214z', lit('#e0c9a8', '#b5947a', '#8a6f62')) +
  path('M86 210Q104 190 180 190T276 210Q240 222 180 222T86 210z', lit('#c4f0f4', '#5fc4d8', '#2f8fb5')) +
  path(
    'M150 206Q146 150 154 104Q130 84 150 62Q146 30 176 34Q196 14 208 42Q232 56 214 82Q226 108 208 122Q212 170 212 206z',
    fall('#ffffff', '#e6f6fc', '#9fdcec'),
  ) +
  path('M168 206Q164 130 176 56Q190 130 194 206z', '#fff') +
  path('M214 60Q270 40 300 64T350 60Q330 96 284 90T214 82z', '#fff', 'opacity=".55"') +
  path('M142 208Q180 178 220 208Q180 220 142 208z', '#7fdcec') +
  horse(302, 196) +
  horse(264, 178, 0.6) +
  [40, 62].map((x, k) => person(x, 230, ['#e8414b', '#2f8fe0'][k] ?? '')).join('');
/** A small, shaggy horse with its mane in the wind. */
function horse(x: number, y: number, size = 1) {
  // The drawing has its hooves at y = 0, so x and y say where the horse stands and a change of
  // size leaves it on the ground. The translate must come first: with scale in front, horse(264,
  // 178, 0.6) would land near 158, 107.
  return `<g transform="translate(${x} ${y}) scale(${size})">${
    line('M-16 0V-14M-9 0V-13M10 0V-14M16 0V-14', '#7a4a30', 4.5) +
    path('M-22-15Q-22-32-6-32H14Q24-30 22-15Q8-9-8-10T-22-15z', lit('#d9955c', '#9a5a38')) +
    path('M-16-30Q-24-48-32-50Q-44-40-42-34L-30-34-22-18z', '#b8744a') +
    path('M-34-52Q-16-54-6-30L-18-28Q-18-42-36-44z', '#fff0cf') +
    line('M22-28Q32-20 27-6', '#fff0cf', 6)
  }</g>`;
}
/**
 * Here y is the ground under the feet and the parts are placed directly, without a transform. The
 * coat starts at y - 10, two units below the top of the legs, and is painted over them, which
 * leaves no gap.
 */
function person(x: number, y: number, color: string) {
  return (
    line(`M${x - 3} ${y}V${y - 12}M${x + 4} ${y}V${y - 12}`, '#2b3346', 4.5) +
    path(`M${x - 7} ${y - 10}V${y - 26}Q${x} ${y - 31} ${x + 7} ${y - 26}V${y - 10}z`, color) +
    circle(x, y - 34, 5.5, '#f0b98f') +
    path(`M${x - 6} ${y - 35}Q${x} ${y - 45} ${x + 6} ${y - 35}z`, '#fff')
  );
}

/**
 * Draws one path twice, dark and then light at half the width. A width of 8 leaves a dark rim of 2
 * on both sides; in reverse order the dark stroke would hide the light one.
 */
const steel = (d: string, width: number) => line(d, '#6b7f9a', width) + line(d, '#f0f5fa', width * 0.5);
/**
 * The value 2.5 is the middle of the indexes 0 to 5, so the ribs mirror each other in height. The
 * first tip of a rib is at y 121 for k = 0 and at 101 for k = 2 and 3. Another rib needs a new
 * middle.
 */
const sunVoyager =
  sky('#6a5ac0', '#e08ab5', '#ffb08f', '#ffe0b5') +
  path('M0 130L50 112 110 120 170 96 230 110 300 92 360 110V150H0z', '#8f86c0') +
  path('M170 96L156 104 172 103 186 104zM300 92L284 99 300 98 316 100z', '#fff') +
  circle(92, 118, 14, '#fff3c4') +
  path('M0 138H360V200H0z', fall('#f0b0b5', '#7f86c4')) +
  glints('#fff0d0', [60, 148, 70], [76, 160, 50], [230, 152, 60], [290, 170, 50]) +
  path('M-4 196Q180 182 364 196V240H-4z', fall('#b5b3c4', '#7a7890')) +
  shadow(182, 212, 130, 9) +
  steel('M40 128Q70 184 130 192H236Q296 184 326 92', 8) +
  steel('M58 150Q80 172 130 176H236Q286 168 314 126', 6) +
  [104, 134, 164, 194, 224, 254]
    .map((x, k) =>
      steel(
        `M${x} 192Q${x - 14} 150 ${x - 4} ${96 + Math.abs(k - 2.5) * 10}M${x} 192Q${x + 20} 160 ${x + 12} ${112 + Math.abs(k - 2.5) * 8}`,
        5,
      ),
    )
    .join('') +
  steel('M182 190V52M168 70H196', 6) +
  steel('M130 192L122 212M236 192L244 212M182 192V212', 7);

/**
 * One outline serves both the filled mountain and the first argument of inside, so the shading
 * keeps to the slope when the shape changes. The shade itself reaches x 320 and would spill over
 * the sky on its own.
 */
const KIRKJU =
  'M52 158Q92 146 118 122Q136 104 146 78Q154 50 172 34Q182 26 190 36Q208 52 214 82Q222 108 244 126Q270 146 312 158z';
const kirkjufell =
  sky('#141c4a', '#2a4f85', '#3f8a96') +
  path(
    'M-4 70Q60 20 130 56T250 40 364 70V112Q290 70 220 96T100 88 -4 124z',
    lit('#5ff0b0', '#3fd0a8', '#5f8fe0'),
    'opacity=".55"',
  ) +
  path('M30 26Q120 6 200 34T364 18V38Q270 36 200 56T30 26z', '#b58af0', 'opacity=".4"') +
  [
    [24, 40],
    [84, 20],
    [110, 96],
    [270, 92],
    [330, 50],
    [300, 16],
  ]
    .map(([x = 0, y = 0]) => circle(x, y, 1.7, '#fff'))
    .join('') +
  path('M0 150L40 128 90 142 96 164H0zM270 164L320 124 360 136V164z', '#3f5a7f') +
  path(KIRKJU, lit('#8fb5a0', '#4f7f78', '#2c4f60')) +
  inside(
    path(KIRKJU, '#000'),
    path('M184 26Q188 100 214 170H320V40z', '#16304a', 'opacity=".35"') +
      line(
        'M160 60Q180 66 206 62M152 78Q182 86 214 80M142 98Q184 106 222 98M128 116Q184 126 240 116M106 134Q184 144 262 134',
        '#d9e9f0',
        3,
        'opacity=".55"',
      ),
  ) +
  path('M0 156H360V184H0z', fall('#5fa0a8', '#2f6a85')) +
  path(
    'M-4 178Q60 164 122 180L146 206 120 240H-4zM364 174Q300 164 240 180L222 204 250 240H364z',
    lit('#7fa86a', '#3f6f50', '#24483f'),
  ) +
  path('M112 178Q180 168 248 178L236 196H126z', lit('#5a6270', '#343c4a')) +
  // Three falls side by side.
  path('M128 186H152V226H132zM164 184H190V232H166zM202 186H230V224H206z', fall('#ffffff', '#cfeaf6')) +
  path('M96 226Q180 212 266 224V240H92z', fall('#cfeaf6', '#4f98b5')) +
  line('M110 228H156M166 234H196M208 227H250', '#fff', 4) +
  horse(316, 214);

/**
 * The keys name the places, and the packaged files are named after them. Two are shorthand, so
 * renaming hallgrimskirkja or kirkjufell as a variable also renames its place.
 */
export const iceland = {
  hallgrimskirkja,
  'strokkur-geyser': strokkur,
  'sun-voyager': sunVoyager,
  kirkjufell,
};

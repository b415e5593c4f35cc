/*
 * Puts together three Costa Rican sights as SVG strings on an area 360 by 240. The animals are
 * drawn around an origin of their own and then moved, and in two cases scaled, into a scene. The
 * scenes are built when the module loads, with the far layers first, and an animal on a branch
 * comes after that branch so that it is seen in front.
 */
import * as animals from '../animals';
import { fall, inside, lit } from '../ink';
import { cloud, shadow } from '../parts';
import { at, circle, line, path } from '../shapes';
import { glints, palm, sky, sun, wood } from './nature';

/**
 * The origin lies on the branch, not at the feet: the claws cross y 0, from about -5 to 5, and the
 * body hangs below. Limbs come before the body so that it covers their lower ends.
 */
const sloth = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    line('M-22 2Q-26 24-14 34M24 2Q28 24 16 34M-14 2Q-16 18-8 26M14 2Q16 18 8 26', '#a8865f', 10) +
      line('M-22 4V-4M-18 4V-5M20 4V-5M24 4V-4', '#f4ead6', 2.6) +
      path('M-24 30Q-22 62 4 62T28 30Q12 22 0 24T-24 30z', lit('#c9a67a', '#9a774f', '#6f5438')) +
      circle(-20, 44, 15, '#b5946a') +
      circle(-22, 45, 11, '#f4e6cf') +
      path('M-34 43Q-28 38-24 44Q-28 48-34 47zM-20 44Q-14 38-9 43Q-13 49-20 47z', '#5f4632') +
      circle(-28, 44, 1.8, '#fff') +
      circle(-15, 44, 1.8, '#fff') +
      path('M-25 47H-19L-22 51z', '#3a2a20') +
      line('M-28 51Q-22 57-15 51', '#3a2a20', 2),
    size,
  );
/**
 * The outline of the volcano is written out twice, for the fill and for the shape given to inside,
 * so both must change together. It keeps the green slopes, drawn wider at 30 to 330, within the
 * mountain. The smoke comes before the mountain, so the crater rim covers its foot. At x 112 the
 * upper branch passes near y 105, which is why the sloth is placed at y 106.
 */
const arenal =
  sky('#5fb0ec', '#c4e6f6', '#fff2d4') +
  cloud(46, 78, 0.6) +
  path('M180 38Q168 22 184 16T194 0Q214 6 208 22T196 40z', '#fff', 'opacity=".8"') +
  path('M40 176Q120 140 166 64Q174 44 188 42T212 64Q250 140 320 176z', lit('#a9b59a', '#6f8570', '#435c58')) +
  inside(
    path('M40 176Q120 140 166 64Q174 44 188 42T212 64Q250 140 320 176z', '#000'),
    path('M30 180L110 138 150 156 190 134 230 152 262 136 330 180z', '#5fa050') +
      line('M186 46Q180 80 190 104M198 50Q206 78 202 96', '#ff7a3c', 4, 'opacity=".8"'),
  ) +
  wood(-6, 370, 158, 220, 1.3, fall('#6fc055', '#2f7a45')) +
  path('M0 200Q180 184 360 200V240H0z', fall('#7fdcd8', '#2f98ad')) +
  glints('#fff', [120, 216, 40], [200, 226, 50]) +
  line('M-4 112Q90 94 176 114', '#7a5234', 9) +
  path('M40 96Q50 78 66 92Q56 100 40 96zM146 102Q162 88 172 104Q160 110 146 102z', '#4f9a42') +
  sloth(112, 106, 1.06) +
  at(214, 134, animals.toucan(), 0.8) +
  line('M206 214Q290 204 364 212', '#7a5234', 9);

/**
 * The tail comes first so that the body covers its upper end. It reaches 104 below the origin, so
 * a bird placed at y 50 has its tail tip at y 154.
 */
const quetzal = (x: number, y: number) =>
  at(
    x,
    y,
    path('M6 10Q20 50 12 104Q4 80-2 60Q0 84-10 100Q-12 56-6 10z', lit('#5ff0b0', '#1fae85', '#0f7a6a')) +
      path('M-16 2Q-18-26 2-28Q20-24 16 6Q10 24-2 24Q-14 18-16 2z', lit('#5fe0a8', '#1fa57f', '#0f6f62')) +
      path('M-15 4Q-2 10 4 6Q4 24-4 26Q-14 20-15 4z', '#e8313f') +
      circle(-4, -34, 11, lit('#7ff0b5', '#1fae85')) +
      path('M-12-40Q-8-50 0-48T8-38z', '#3fd09a') +
      path('M-14-35L-24-31-14-29z', '#ffd23a') +
      circle(-8, -35, 2.4, '#12202a'),
  );
/**
 * Depth comes from alternating layers: woods starting at y 40, 98 and 208 turn darker as they come
 * nearer, and half-transparent mist lies between them. The ropes start at 28 and 330, the centres
 * of the two trunks. The uprights are written as fixed coordinates and do not follow the deck by
 * themselves, so a new curve means new numbers for them. There is a colour for both walkers, so
 * the empty fallback is not reached.
 */
const monteverde =
  path('M0 0H360V240H0z', fall('#d9efe6', '#a9d9c0', '#6fb592')) +
  wood(-6, 370, 40, 240, 1.7, '#8fcaa5') +
  path('M-4 70Q80 56 180 72T364 64V96Q260 104 170 94T-4 100z', '#fff', 'opacity=".6"') +
  wood(-6, 370, 98, 240, 1.6, '#5fab78') +
  path('M-4 126Q80 112 180 128T364 120V146Q260 154 170 146T-4 152z', '#fff', 'opacity=".5"') +
  [28, 330]
    .map(
      (x) =>
        path(
          `M${x - 13} 240Q${x - 8} 120 ${x - 10} -4H${x + 10}Q${x + 8} 120 ${x + 15} 240z`,
          lit('#8a6a4a', '#553f30'),
        ) + line(`M${x - 4} 0V220`, '#5fae4f', 4),
    )
    .join('') +
  // The bridge hangs from tree to tree above the clouds.
  line('M28 98Q180 168 330 98M28 130Q180 206 330 130', '#3f4a50', 3) +
  path('M26 146Q180 222 334 146V156Q180 234 26 156z', lit('#c9a070', '#8f6640')) +
  line(
    'M56 111V162M84 122V174M112 131V184M140 138V191M168 142V194M196 142V194M224 137V190M252 130V183M280 121V173M306 109V160',
    '#3f4a50',
    1.6,
  ) +
  [158, 178]
    .map(
      (x, k) =>
        path(`M${x - 6} 196V172Q${x} 166 ${x + 6} 172V196z`, ['#e8414b', '#ffc52e'][k] ?? '') +
        circle(x, 163, 5.5, '#f0b98f'),
    )
    .join('') +
  wood(-6, 370, 208, 240, 1.4, fall('#4f9f5c', '#245f40')) +
  line('M232 74Q270 66 334 78', '#6b4a34', 7) +
  quetzal(268, 50) +
  path(
    'M28 60Q0 40 -8 66M28 60Q50 34 66 56M28 60Q34 30 50 28',
    'none',
    'stroke="#4f9f4c" stroke-width="8" stroke-linecap="round"',
  );

/**
 * A turn of -1 mirrors the animal, since it makes the horizontal factor alone negative: size 1.2
 * gives scale(-1.2 1.2). The vertical factor stays positive, which keeps the feet at y 0 on the
 * ground.
 */
const capuchin = (x: number, y: number, size: number, turn = 1) =>
  `<g transform="translate(${x} ${y}) scale(${size * turn} ${size})">${
    line('M12-4Q36-4 34-26T46-44', '#33262a', 5) +
    path('M-14 0Q-18-24-4-32H8Q20-20 16 0z', '#33262a') +
    path('M-12-22Q-2-34 12-24Q10-14 0-14T-12-22z', '#f4e6cf') +
    circle(-2, -42, 13, '#f4e6cf') +
    path('M-14-46Q-12-58-2-58T11-46Q-2-52-14-46z', '#33262a') +
    circle(-2, -39, 8, '#f0c9a8') +
    circle(-6, -41, 1.8, '#22181a') +
    circle(2, -41, 1.8, '#22181a') +
    line('M-6-35Q-2-32 2-35', '#8a5a48', 2)
  }</g>`;
/**
 * The sea runs down to y 200, well under the beach, whose edge lies at y 176 or higher, so no gap
 * can show between them. The second monkey is mirrored, which makes both tails reach into the
 * middle. The yellow shape between the two comes after them and lies in front.
 */
const manuelAntonio =
  sky('#3fa9ee', '#a5e0f8', '#fff3d6') +
  sun(308, 56, 14) +
  path('M0 126H360V200H0z', fall('#2fb5d8', '#5fdcd8')) +
  // A wooded headland, which was once an island.
  path(
    'M120 132Q112 106 140 98Q150 78 184 80Q222 76 234 96Q262 104 254 132z',
    lit('#8fd05a', '#3f8f48', '#245f40'),
  ) +
  path('M112 134Q180 124 262 134L256 140H118z', '#b5937a') +
  glints('#fff', [20, 146, 50], [280, 150, 50], [130, 158, 60]) +
  path('M-4 176Q90 150 190 162T364 150V240H-4z', fall('#fff4d9', '#ecd0a0')) +
  line('M-4 176Q90 152 190 164T364 152', '#fff', 7) +
  wood(-10, 36, 100, 240, 1.2, fall('#6fc055', '#2f7a45')) +
  palm(66, 214, 128) +
  palm(330, 220, 120, -1) +
  shadow(180, 226, 90, 8) +
  capuchin(148, 226, 1.3) +
  capuchin(222, 226, 1.2, -1) +
  path('M176 222Q180 204 194 208Q206 216 200 228H178z', '#ffd23a') +
  path(
    'M184 206Q182 196 190 194M190 207Q192 196 199 198',
    'none',
    'stroke="#4f9f42" stroke-width="4" stroke-linecap="round"',
  );

/**
 * The objects hold plain strings, so adding a sight takes a new constant above and one entry here.
 */
export const costaRica = {
  'arenal-volcano': arenal,
  'monteverde-cloud-forest': monteverde,
  'park-manuel-antonio': manuelAntonio,
};

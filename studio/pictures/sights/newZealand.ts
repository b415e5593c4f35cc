/*
 * Makes five scenes, from green hills to a rocky beach, as SVG strings that are put together once
 * on load. Each is painted from back to front, and repeated things such as boulders or city blocks
 * come from small lists of numbers turned into markup. Round-doored mounds, sailing boats and tree
 * ferns have helpers of their own. The boat and the fern are function declarations placed below
 * scenes that already call them, which works because declarations are hoisted; as arrow functions
 * in constants they would fail during loading.
 */
import { across, ball, fall, inside, lit } from '../ink';
import { cloud, HUES, shadow } from '../parts';
import { at, box, circle, line, oval, path } from '../shapes';
import { bars, block, STONE } from './building';
import { glints, sky, sun, tree, wood } from './nature';

/**
 * The foot of the mound is at the origin and the door colour is all that differs between calls,
 * besides place and size. The door, with a radius of 16.5, lies on a brown disc of 20, which
 * leaves a frame 3.5 wide. The disc has to come first or it would hide the door.
 */
const burrow = (x: number, y: number, size: number, door: string) =>
  at(
    x,
    y,
    path('M-58 0Q-54-62 0-66T58 0z', lit('#b9e866', '#79bc3f', '#47893a')) +
      path('M-34 0Q-34-46 0-46T34 0z', lit('#f0d0a0', '#c99a68', '#946a48')) +
      circle(0, -20, 20, '#7a4d2c') +
      circle(0, -20, 16.5, door) +
      line('M-8-34V-6M0-36V-4M8-34V-6', '#22202c', 1.6, 'opacity=".4"') +
      circle(0, -20, 2.6, '#fcc935') +
      circle(-26, -16, 6, '#7a4d2c') +
      circle(-26, -16, 4, '#ffe69a') +
      box(24, -82, 10, 22, 2, '#b5785a') +
      line('M29-86Q24-94 30-100T29-112', '#fff', 4, 'opacity=".7"') +
      circle(-44, -4, 6, '#ff8fb0') +
      circle(44, -4, 6, '#ffc935') +
      circle(36, -2, 4.5, '#fff'),
    size,
  );
/**
 * The hill in front is drawn after the two small burrows. At x 90 its edge passes near y 133, so
 * it covers the foot of the one at 134 and makes it sit behind the rise. The pale path starts at y
 * 204, the foot of the large burrow, and is drawn after it so that it leads away from the door.
 */
const hobbiton =
  sky('#5fb5f0', '#bfe6f8', '#f3f9e6') +
  cloud(58, 46, 0.6) +
  path('M0 120Q90 60 200 92T360 80V200H0z', fall('#b9e46a', '#7abf45')) +
  tree(206, 94, 64) +
  burrow(90, 134, 0.62, '#e8414b') +
  burrow(280, 132, 0.66, '#2f8fe0') +
  path('M0 150Q120 116 240 140T360 136V240H0z', fall('#a9de5c', '#69ad3c')) +
  burrow(180, 204, 1.06, '#2fae5c') +
  path('M166 204H196Q204 224 240 240H150Q170 224 166 204z', '#f2dcb0') +
  burrow(34, 206, 0.7, '#ffc52e') +
  burrow(334, 208, 0.72, '#ff7f5c') +
  line(
    'M62 226V212M84 230V216M106 234V220M50 216Q90 222 116 228M262 232V218M284 228V214M306 226V212M254 226Q290 216 316 216',
    '#a8794a',
    3.4,
  ) +
  [
    [28, 228],
    [336, 230],
  ]
    .map(
      ([x = 0, y = 0]) =>
        path(`M${x - 10} ${y}q-2-12 8-12h6q8 2 6 12z`, '#fff') +
        circle(x - 10, y - 8, 3.5, '#3a3f4a') +
        line(`M${x - 4} ${y}v5M${x + 5} ${y}v5`, '#3a3f4a', 2),
    )
    .join('');

/**
 * Used for the rock, for the limits of its snow and shade, and for its reflection. The foot at y
 * 162 has to match the waterline of the scene below.
 */
const MITRE = 'M88 162Q120 128 140 96L158 66 172 44 182 30 190 50 204 74 222 96Q244 132 276 162z';
/**
 * The snow and shade start above the summit at 30 and rely on inside to cut them to the rock. In
 * the matrix, 0-.8 reads as two numbers, 0 and -.8, so a height y is reflected to 292 - 0.8y. The
 * foot at 162 lands at 162.4, right on the waterline, while the summit falls at 268, below the
 * picture. If the waterline moves, 292 must become 1.8 times its new height.
 */
const milfordSound =
  sky('#6fa0d8', '#c4dcee', '#fbeeda') +
  path('M0 20Q40 40 66 96T112 164H0z', lit('#7f9fa5', '#4a6f78', '#2c4f58')) +
  path('M360 10Q322 44 300 96T252 164H360z', lit('#8faeb0', '#4f757c', '#2c4f58')) +
  path(MITRE, lit('#a9b9c4', '#6a828f', '#3f5866')) +
  inside(
    path(MITRE, '#000'),
    path('M182 20Q186 90 214 170H290V20z', '#1f3a4a', 'opacity=".35"') +
      path('M182 28L162 62 170 60 166 78 180 62 186 80 196 64 204 72 192 44z', '#fff') +
      path('M80 170Q130 130 180 146T290 170z', '#3f7a55', 'opacity=".8"'),
  ) +
  path('M0 120Q50 130 90 164H0zM360 116Q306 130 268 164H360z', fall('#4f8f5a', '#2c5f48')) +
  line('M30 58L38 158M44 82L48 158', '#fff', 4.5, 'opacity=".9"') +
  path('M70 122Q130 108 190 120T300 116Q240 132 180 128T70 122z', '#fff', 'opacity=".55"') +
  path('M0 162H360V240H0z', fall('#7f9fb0', '#27505f')) +
  `<g transform="matrix(1 0 0-.8 0 292)" opacity=".35">${path(MITRE, '#2c4a58')}</g>` +
  glints('#fff', [30, 176, 40], [290, 180, 40], [130, 216, 50], [40, 226, 50]) +
  path('M206 200H276Q272 214 262 214H220Q210 214 206 200z', HUES.coral.base) +
  box(218, 186, 46, 14, 3, '#fff') +
  bars(241, 194, 5, 8, 5, 6, '#3f6f9f') +
  box(226, 178, 24, 9, 2, '#fff') +
  path('M-4 240V206Q40 196 80 220L92 240zM364 240V212Q326 204 292 226L284 240z', lit('#5f9a52', '#2f6440')) +
  fern(26, 228, 92) +
  fern(60, 236, 60) +
  fern(332, 234, 82) +
  `<g transform="translate(116 236)">${path('M-10 4Q-18-20-4-32Q10-38 16-22Q20-4 30 8Q12 8-10 4z', lit('#a9c95a', '#5f8a3c', '#3a5f34')) + path('M2-22Q18-14 24 4Q10 4 2-22z', '#e0703a') + path('M-8-28Q-6-40 6-38Q14-34 12-24Q0-18-8-28z', '#7fa545') + path('M-8-32Q-22-30-20-16Q-14-20-8-24z', '#4a4a52') + circle(1, -31, 2, '#1f2430')}</g>`;

/**
 * Windows are a dashed line, 3 on and 7 off. Blocks stand on 178, so one with a height of 50 has
 * its roof at 128, and its windows run from 186 - 50 = 136 down to 174, inside the wall. The water
 * starts at 176 and hides the feet of the blocks and the tower. The list jumps from 152 to 214 to
 * leave room for the tower around x 183.
 */
const skyTower =
  sky('#2f8fe4', '#8fcef5', '#e9f6f8') +
  cloud(60, 66, 0.6) +
  cloud(316, 54, 0.5) +
  path('M262 168Q300 136 330 138T372 168z', '#7fa58f') +
  [
    [20, 50, 32],
    [54, 74, 28],
    [86, 58, 30],
    [120, 92, 28],
    [152, 62, 26],
    [214, 80, 28],
    [246, 54, 30],
  ]
    .map(
      ([x = 0, h = 0, w = 0], k) =>
        block(x, 178, w, h, k % 2 ? STONE.slate : STONE.marble) +
        line(
          `M${x - w * 0.24} 174V${186 - h}M${x + w * 0.2} 174V${186 - h}`,
          '#5f86b0',
          4,
          'stroke-dasharray="3 7"',
        ),
    )
    .join('') +
  path('M176 178L179 74H187L190 178z', across('#ffffff', '#dfe3ea', '#98a3b5')) +
  path('M166 74L170 62H196L200 74 194 86H172z', lit('#ffffff', '#c9d2de', '#8a96aa')) +
  box(167, 66, 32, 5, 1, '#2f6f9f') +
  path('M174 62V52H192V62z', '#dfe3ea') +
  box(171, 50, 24, 4, 1, '#98a3b5') +
  path('M181 50L182 8H184L185 50z', '#dfe3ea') +
  line('M183 50V26', '#e8414b', 3) +
  path('M0 176H360V240H0z', fall('#3fb5dc', '#1769a5')) +
  sail(70, 222, 0.9, '#e8414b') +
  sail(136, 206, 0.6, '#2fae7c') +
  sail(246, 212, 0.8, '#ffc935') +
  sail(312, 230, 1, '#8b5cf6') +
  sail(190, 232, 0.9, '#ff8a3c') +
  sail(30, 196, 0.5, '#2f6fd0') +
  sail(330, 192, 0.5, '#e8414b') +
  glints('#fff', [90, 190, 40], [260, 188, 40], [10, 232, 30]);
/**
 * The hull reaches from 4 above y to 6 below it, so y is close to the waterline and not the keel.
 * The colour is used for the hull and the front sail; the main sail stays white.
 */
function sail(x: number, y: number, size: number, color: string) {
  return at(
    x,
    y,
    path('M-24-4H24Q20 6 12 6H-14Q-22 6-24-4z', color) +
      path('M0-7V-60Q18-40 22-7z', '#fff') +
      path('M-3-7V-50Q-16-28-20-7z', color, 'opacity=".85"'),
    size,
  );
}

/**
 * The wood runs from -6 to 370, so its round ends fall outside the picture, and the pale ground
 * covers its foot. The mound is drawn after the steam and hides where it ends at 168, so the steam
 * seems to rise from inside. In the carving on the posts, each t command mirrors the control point
 * before it, which makes the line swing from side to side without further control points.
 */
const geyser =
  sky('#4f97dc', '#b5dcf2', '#f4f0dc') +
  wood(-6, 370, 136, 180, 1.1, fall('#5f9f58', '#3a7548')) +
  path('M0 172Q90 150 180 160T360 160V240H0z', fall('#f0e6d4', '#b5a08f')) +
  path(
    'M150 168Q140 120 158 84Q132 66 152 44Q150 18 180 22Q212 14 212 44Q234 62 208 84Q226 120 214 168z',
    fall('#ffffff', '#eaf6fc', '#c4e2f0'),
  ) +
  path('M174 168Q168 100 182 40Q196 100 192 168z', '#fff') +
  path('M110 190Q130 158 182 158T256 190z', lit('#fff6e6', '#dccdb8', '#a3907f')) +
  path('M60 200Q80 190 130 196T230 192 300 202Q260 216 180 212T60 200z', lit('#bfeef5', '#5fc4dc')) +
  // A carved Maori gate.
  path('M272 236V130H286V236zM334 236V130H348V236z', lit('#d9553f', '#a8302a', '#6f1f22')) +
  path('M256 146L310 96 364 146 358 156 310 112 262 156z', lit('#e0604a', '#a8302a')) +
  path('M302 112Q300 84 310 82T318 112L310 120z', '#a8302a') +
  circle(310, 94, 7, '#c9443a') +
  circle(307, 93, 2.2, '#7fe3bd') +
  circle(313, 93, 2.2, '#7fe3bd') +
  line('M306 99H314', '#4a1518', 2.4) +
  line(
    'M279 144q5 5 0 10t0 10 0 10 0 10 0 10 0 10 0 10M341 144q5 5 0 10t0 10 0 10 0 10 0 10 0 10 0 10',
    '#4a1518',
    3,
  ) +
  line('M270 144L304 114M350 144L316 114', '#4a1518', 2.6) +
  [
    [30, 208, 60],
    [64, 220, 54],
  ]
    .map(([x = 0, y = 0, h = 0]) => fern(x, y, h))
    .join('');
/**
 * Every frond starts at the crown, x + 2 and y - h, so 26, 228 and a height of 92 put it at 28
 * 136. The fronds have fixed lengths: h changes only the trunk, and a low fern keeps a full-sized
 * crown. The thin light strokes come last, as highlights on the dark ones.
 */
function fern(x: number, y: number, h: number) {
  return (
    line(`M${x} ${y}Q${x - 2} ${y - h / 2} ${x + 2} ${y - h}`, '#5a4030', 7) +
    line(
      `M${x + 2} ${y - h}q-18-18-34 2M${x + 2} ${y - h}q-12-26-24-22M${x + 2} ${y - h}q4-24 14-26M${x + 2} ${y - h}q20-18 34 4M${x + 2} ${y - h}q18-4 24 16M${x + 2} ${y - h}q-18-2-24 16`,
      '#3f9a52',
      6,
    ) +
    line(`M${x + 2} ${y - h}q-18-20-33 0M${x + 2} ${y - h}q20-20 33 2`, '#8fd060', 2.6)
  );
}

/**
 * Boulders far up the beach are listed first so that the large near ones can cover them. A boulder
 * is centred 0.2r above its y, and its bottom is at y + 0.8r: for 212 and 34 that is 239.2, just
 * inside the picture. Cracks are 0.08r wide but at least 1.5, so a radius of 13 gets 1.5 instead
 * of 1.04, and 34 gets 2.72.
 */
const moeraki =
  sky('#5a5fc0', '#d98fb8', '#ffb88f', '#ffe3b5') +
  sun(286, 116, 16) +
  path('M0 128H360V200H0z', fall('#f0a5a5', '#7f8fc4')) +
  line(
    'M0 146Q60 140 120 148T240 144 360 150M0 164Q70 158 150 166T300 160 360 166',
    '#fff',
    4,
    'opacity=".6"',
  ) +
  path('M0 178Q90 164 180 176T360 172V240H0z', fall('#e9c9b5', '#b08f8f')) +
  glints('#ffe9d0', [60, 190, 60], [220, 186, 60]) +
  [
    [44, 188, 17],
    [96, 182, 13],
    [320, 184, 18],
    [256, 186, 14],
    [118, 208, 30],
    [232, 212, 34],
    [304, 226, 22],
    [46, 226, 24],
  ]
    .map(
      ([x = 0, y = 0, r = 0]) =>
        oval(x, y + r * 0.62, r * 1.2, r * 0.3, '#7a6a86', 'opacity=".5"') +
        circle(x, y - r * 0.2, r, ball('#d9cfd2', '#958a9a', '#5a5068')) +
        line(
          `M${x - r * 0.5} ${y - r * 0.9}L${x - r * 0.1} ${y - r * 0.3} ${x + r * 0.5} ${y - r * 0.5}M${x - r * 0.1} ${y - r * 0.3}L${x - r * 0.2} ${y + r * 0.5}`,
          '#4f4660',
          Math.max(1.5, r * 0.08),
          'opacity=".7"',
        ),
    )
    .join('') +
  // A kiwi, the bird that lives only here.
  at(
    176,
    232,
    shadow(0, 2, 26, 5) +
      line('M-6-12L-8 0H2M8-12L8 0H18', '#c9975f', 4) +
      path('M-28-22Q-26-46 0-48Q18-48 22-40Q30-30 20-18Q8-6-10-9Q-26-11-28-22z', lit('#a8734a', '#6b4430')) +
      line('M-20-24L-16-16M-10-30L-7-20M2-32L4-21M12-28L12-19', '#5a3826', 2.4) +
      circle(26, -46, 11, lit('#a8734a', '#6b4430')) +
      line('M34-45Q52-40 62-26', '#f0d9b5', 4) +
      circle(29, -49, 2.2, '#1f1a1c'),
  );

/**
 * Four keys are set apart from the names of their constants; the first is shorthand and follows
 * its constant if that is renamed.
 */
export const newZealand = {
  hobbiton,
  'milford-sound': milfordSound,
  'sky-tower-auckland': skyTower,
  'pohutu-geyser': geyser,
  'moeraki-boulders': moeraki,
};

/*
 * Draws five Italian landmarks as SVG strings, mostly from shared building parts such as arches,
 * rings, blocks and roofs. Repeated pieces come from short lists of positions, and several lists
 * are mirrored around x 180, the middle of the scene. Hidden joints are common: a wall or post
 * often runs a few units behind the shape painted after it, so the order of the terms matters. In
 * the first picture the number ending each outer arch row falls from 0.28 at the bottom to 0.1 at
 * the top, in step with the broken edge that leans back from x 254 to 206.
 */
import { across, fall, inside, lit } from '../ink';
import { cloud, HUES, shadow, surface } from '../parts';
import { at, box, circle, line, path } from '../shapes';
import { arches, block, dome, gable, ring, roof, STONE } from './building';
import { cypress, glints, ground, sky, sun, wood } from './nature';

/* The outer wall is only left on one side. On the right the lower inner wall is visible. */
const colosseum =
  sky('#4fa9e8', '#bfe6f8', '#ffe9c9') +
  cloud(300, 62, 0.7) +
  ground(196, '#d9c39a', '#b49a72', 2) +
  wood(-6, 50, 196, 214, 1, fall('#8fbf4a', '#4c8539')) +
  shadow(180, 206, 160, 14) +
  path('M176 104Q250 100 318 116V196Q250 214 176 214z', across('#e9c58f', '#d9a868', '#a86f3c')) +
  ring(180, 196, 138, 14, 18, 15, 24, '#6f4630') +
  ring(180, 157, 138, 4, 18, 15, 24, '#6f4630') +
  path('M176 112Q250 108 318 124V118Q250 102 176 106z', '#f6dcae') +
  path('M176 166Q250 166 318 158V163Q250 172 176 172z', '#f6dcae') +
  path(
    'M40 58Q110 40 206 42L222 78 236 120 254 210Q120 224 40 194z',
    across('#fff0cf', '#f3d29b', '#dda968'),
  ) +
  path('M206 42L222 78 236 120 254 210 228 212 212 120 200 78z', '#a86f3c', 'opacity=".6"') +
  ring(180, 192, 142, 14, 12, 15, 25, '#7a4b33', -1, 0.28) +
  ring(180, 157, 142, 3, 12, 15, 25, '#7a4b33', -1, 0.22) +
  ring(180, 121, 142, -6, 11, 15, 25, '#7a4b33', -1, 0.16) +
  ring(180, 80, 142, -14, 11, 8, 13, '#7a4b33', -1, 0.1) +
  line('M42 92Q120 77 216 79M42 129Q130 121 228 122M42 163Q130 167 238 167', '#fff4da', 4);

/**
 * One storey of the tower: a ring of arches and a curved white ledge from 153 to 207, the width of
 * the shaft. It is handed straight to map, which also passes the index and the array, so a second
 * parameter added here would silently receive the index.
 */
const gallery = (y: number) =>
  ring(180, y, 25, 3, 9, 8, 15, '#8d86ad') +
  path(`M153 ${y}Q180 ${y + 7} 207 ${y}V${y + 3}Q180 ${y + 10} 153 ${y + 3}z`, '#fff');

/**
 * The tower is drawn upright in scene coordinates. The inner at shifts it by -180 and -212, and
 * the outer one tilts it and puts it back, so the foot at 180 212 is the point that stays still.
 * The two pairs must remain exact opposites, or the tower leaves its place. A tilt of 5.5 degrees
 * moves the top, some 182 units higher, about 17 to the right. The shadow stays outside so that it
 * does not tilt.
 */
const leaningTower =
  sky('#3fa3ea', '#a5daf7', '#e9f7fb') +
  cloud(300, 60, 0.7) +
  cloud(66, 40, 0.5, 0.9) +
  wood(-6, 370, 190, 240, 1, fall('#74b544', '#3f7f38')) +
  block(44, 200, 120, 52, STONE.marble) +
  arches(44, 196, 7, 16, 9, 22, '#b6b0d0') +
  arches(44, 168, 9, 12, 7, 12, '#b6b0d0') +
  path('M-16 148L0 122H88L104 148z', surface(STONE.tile)) +
  dome(40, 122, 54, 34, STONE.slate) +
  ground(196, '#b4e060', '#6fb23a', 3) +
  shadow(196, 212, 56, 9) +
  at(
    180,
    212,
    at(
      -180,
      -212,
      path('M153 44V210Q180 218 207 210V44z', across('#ffffff', '#f4f0f6', '#b9b2d2')) +
        ring(180, 206, 25, 4, 9, 8, 27, '#cbc5dc') +
        [171, 151, 131, 111, 91, 71].map(gallery).join('') +
        path('M158 51V30Q180 24 202 30V51Q180 56 158 51z', across('#ffffff', '#f4f0f6', '#b9b2d2')) +
        ring(180, 50, 21, 2, 5, 9, 16, '#8d86ad') +
        path('M156 31Q180 24 204 31V27Q180 20 156 27z', '#fff'),
    ),
    1,
    5.5,
  );

/**
 * A house with its middle at x and its foot at y. Window rows start 12 above the foot and rise by
 * 30 per floor, whatever the height: a foot at 176 gives 164, 134 and 104. Neither n nor floors is
 * checked against w and h, so the caller must choose numbers that fit. Three floors in a house 74
 * high would put the top windows through the roof.
 */
const palazzo = (
  x: number,
  y: number,
  w: number,
  h: number,
  colors: [string, string],
  n: number,
  floors: number,
) =>
  box(x - w / 2, y - h, w, h, 1, fall(...colors)) +
  Array.from({ length: floors }, (_, floor) => arches(x, y - 12 - floor * 30, n, 15, 8, 19, '#6c4a55')).join(
    '',
  ) +
  box(x - w / 2 - 3, y - h - 5, w + 6, 7, 2, '#e58a5c');

/**
 * Five mirrored pairs of stalls climb towards the middle, from 84 and 276 to 152 and 208.
 */
const shops = [0, 1, 2, 3, 4]
  .map((k) => {
    // Rising 9 for every 17 across nearly matches the bridge, whose top edge rises 52 over 100. At
    // x 84 that edge is at about 137.5 and the stall at 138. The boxes reach 8 below this height,
    // which the bridge body later hides.
    const y = 138 - k * 9;
    return [84 + k * 17, 276 - k * 17]
      .map((x) => box(x - 9, y - 32, 18, 40, 0, '#fbf2e4') + arches(x, y, 1, 1, 11, 24, '#8a6a78'))
      .join('');
  })
  .join('');

/**
 * The stalls must come between the long roof and the bridge body. The opening in the body and the
 * dark water seen through it both span 110 to 250, so they have to be changed together.
 */
const rialto =
  sky('#58b5ec', '#c9ebf7', '#fff0d8') +
  palazzo(22, 176, 64, 112, ['#f2a36e', '#d97b50'], 4, 3) +
  palazzo(338, 176, 64, 124, ['#f7cf7e', '#e2a44e'], 4, 3) +
  palazzo(74, 170, 40, 84, ['#f6e0c0', '#dcb98d'], 2, 2) +
  palazzo(288, 170, 40, 74, ['#e88a7a', '#c85f55'], 2, 2) +
  path('M0 174H360V240H0z', fall('#3fb3ad', '#17777f')) +
  path('M110 176A72 60 0 0 1 250 176V190H110z', fall('#236570', '#3aaea8')) +
  path('M74 112L156 70H204L286 112 282 118 204 80H156L78 118z', surface(STONE.tile)) +
  shops +
  path('M160 98V62H200V98z', '#fffaf0') +
  arches(180, 100, 1, 1, 22, 32, '#8fd0ee') +
  gable(180, 62, 52, 16, STONE.marble) +
  path('M60 178V150L160 98H200L300 150V178H250A72 56 0 0 0 110 178z', lit('#ffffff', '#f5ead9', '#cdb79d')) +
  line('M62 147L160 96H200L298 147', '#fff', 5) +
  glints('#fff', [30, 196, 34], [150, 188, 50], [290, 200, 40], [60, 228, 36], [236, 226, 44]) +
  path('M122 206Q132 216 184 216T250 200Q244 226 184 226T122 206z', surface(HUES.slate)) +
  path('M246 204L252 190H256L252 204z', HUES.slate.deep) +
  line('M150 206L136 234', '#7a4d2c', 3) +
  path('M142 212L144 192H156L158 213z', '#fff') +
  line('M143 199H157M143 206H157', '#e8414b', 3) +
  circle(150, 186, 6, '#f2b98a') +
  box(141, 179, 18, 4, 2, '#f7d77a');

/**
 * Outline of the great dome, used for its fill and again to clip the shade on its right side,
 * which is drawn out to x 240 although the dome ends at 232.
 */
const DUOMO = 'M128 130Q130 74 174 58H186Q230 74 232 130z';
/**
 * In the list of houses, y is the roof's lower edge and w its width. The wall is 8 narrower,
 * leaving eaves of 4 on both sides, and its foot is 16 below: 180, 216, 62 gives a wall 54 wide
 * standing at 232. Later houses overlap earlier ones, so the lowest rows belong near the end.
 */
const florence =
  sky('#ff9f7d', '#ffd3a1', '#fff1cf') +
  sun(306, 96, 15) +
  path('M0 150Q60 112 130 140T260 130T360 142V240H0z', fall('#b49cc0', '#8fae7e')) +
  block(76, 210, 31, 118, STONE.marble) +
  arches(76, 122, 1, 1, 12, 24, '#7f7296', true) +
  arches(76, 152, 2, 13, 7, 20, '#7f7296', true) +
  arches(76, 180, 2, 13, 7, 20, '#7f7296', true) +
  box(57, 88, 38, 6, 1, '#fff') +
  line('M62 126H90M62 156H90M62 184H90', '#6fae97', 3) +
  block(180, 200, 108, 70, STONE.marble) +
  [140, 180, 220].map((x) => circle(x, 145, 8, '#6fae97') + circle(x, 145, 5, '#5d5474')).join('') +
  path(DUOMO, lit('#ff9a6b', '#e4603a', '#b23f29')) +
  inside(path(DUOMO, '#000'), path('M196 50Q220 80 216 132H240V50z', '#7a2420', 'opacity=".3"')) +
  line(
    'M129 130Q132 78 176 59M152 130Q154 84 178 59M208 130Q206 84 182 59M231 130Q228 78 184 59',
    '#fff6ea',
    4,
  ) +
  box(124, 128, 112, 6, 2, '#fff') +
  block(180, 60, 14, 18, STONE.marble) +
  arches(180, 59, 2, 6, 3, 12, '#7f7296') +
  path('M171 43L180 27 189 43z', surface(STONE.marble)) +
  circle(180, 25, 3.5, '#fcc935') +
  dome(112, 186, 56, 26, STONE.tile) +
  dome(248, 186, 56, 26, STONE.tile) +
  block(112, 206, 56, 20, STONE.marble) +
  block(248, 206, 56, 20, STONE.marble) +
  [
    [20, 208, 60],
    [340, 206, 60],
    [296, 212, 54],
    [60, 218, 50],
    [118, 220, 58],
    [180, 216, 62],
    [240, 222, 56],
    [8, 232, 64],
    [320, 232, 70],
    [90, 236, 56],
    [152, 238, 60],
    [212, 236, 58],
    [268, 238, 50],
  ]
    .map(
      ([x = 0, y = 0, w = 0]) =>
        block(x, y + 16, w - 8, 20, STONE.lime) + roof(x, y, w, 13, w * 0.6, STONE.tile),
    )
    .join('') +
  cypress(34, 214, 44) +
  cypress(330, 210, 40);

/**
 * The sides stay straight for 40 percent of the height and then run to a point. With y 100, h 70
 * and w 12 the shoulders are at 72 and the tip at 30, where the golden ball is placed.
 */
const pinnacle = (x: number, y: number, h: number, w = 6) =>
  path(
    `M${x - w / 2} ${y}V${y - h * 0.4}L${x} ${y - h}L${x + w / 2} ${y - h * 0.4}V${y}z`,
    lit('#ffffff', '#f6eef0', '#c9b8cc'),
  );

/**
 * The back row of spires shrinks with distance from the middle: at x 166 the height is about 65,
 * at 112 about 47. Their feet at 130 disappear behind the front, which is painted next.
 */
const milan =
  sky('#3d8fdc', '#8fcdf3', '#e5f5fb') +
  cloud(42, 80, 0.6, 0.9) +
  [112, 132, 150, 166, 194, 210, 228, 248]
    .map((x) => pinnacle(x, 130, 70 - Math.abs(x - 180) / 3, 5))
    .join('') +
  pinnacle(180, 100, 70, 12) +
  circle(180, 27, 4, '#fcc935') +
  path('M178 32H182V40H178z', '#fcc935') +
  path('M58 212V152L100 132V124L180 76 260 124V132L302 152V212z', lit('#ffffff', '#f9eff0', '#d6c3d0')) +
  line('M60 150L100 131 180 84 260 131 300 150', '#cdb9ca', 4) +
  [60, 100, 138, 222, 260, 300]
    .map((x, index) => {
      // Heights are matched to the six x values by index and follow the slope of the gable,
      // standing slightly above it. A seventh x without its own height would fall back to 0 and
      // make a post reaching the top of the scene. Subtracting from 214 gives the posts a common
      // foot, and the spire starts 2 units inside the post to avoid a seam.
      const top = [146, 122, 98, 98, 122, 146][index] ?? 0;
      return box(x - 5, top, 10, 214 - top, 1, across('#ffffff', '#d3c1d1')) + pinnacle(x, top + 2, 40, 10);
    })
    .join('') +
  arches(180, 212, 1, 1, 28, 48, '#7b6380') +
  arches(119, 212, 1, 1, 20, 34, '#7b6380') +
  arches(241, 212, 1, 1, 20, 34, '#7b6380') +
  arches(80, 212, 1, 1, 16, 28, '#7b6380') +
  arches(280, 212, 1, 1, 16, 28, '#7b6380') +
  arches(180, 152, 1, 1, 28, 44, '#7b6380', true) +
  arches(119, 166, 1, 1, 14, 26, '#7b6380', true) +
  arches(241, 166, 1, 1, 14, 26, '#7b6380', true) +
  ground(210, '#dcd3da', '#a99cb0') +
  path('M40 214H320L346 240H14z', '#c7bbc9');

/**
 * Order does not matter here, but the keys are the names by which other code can reach the
 * pictures.
 */
export const italy = {
  colosseum,
  'leaning-tower-of-pisa': leaningTower,
  'rialto-bridge': rialto,
  'florence-cathedral': florence,
  'milan-cathedral': milan,
};

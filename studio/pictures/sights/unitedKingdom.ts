/*
 * Builds five British scenes as SVG strings on a picture 360 wide and 240 high, painted from back
 * to front in the order of the terms. Functions draw a pinnacle, a standing stone or a bridge
 * tower where a scene asks for it, while the wheel's parts and the guard are strings prepared
 * before the scene that uses them. Constants must therefore stay above their scene, because the
 * sums run at once when the module loads. The export maps place keys to the results.
 */
import { across, fall, lit } from '../ink';
import { cloud, HUES, shadow, surface } from '../parts';
import { at, box, circle, line, path, smooth } from '../shapes';
import { arches, bars, block, gable, roof, STONE } from './building';
import { glints, ground, sky, sun, wood } from './nature';

/**
 * Straight up to half of h, then tapering to a point. From 150 with h 34 it narrows at 133 and
 * ends at 116; the wall of bigBen starts at 140 and hides the lower 10.
 */
const spirelet = (x: number, y: number, h: number) =>
  path(`M${x - 3} ${y}V${y - h * 0.5}L${x} ${y - h}L${x + 3} ${y - h * 0.5}V${y}z`, STONE.sand.base);

/**
 * The tower, its face and its hands share the centre x 204, so they must move together. The bridge
 * outline runs from right to left with sweep flag 0, so its arcs bend upwards: 88 wide with a
 * radius of 24, they crown at 216, 8 below the deck, and the water painted before shows through
 * them. The bus comes after the bridge and stands in front of it.
 */
const bigBen =
  sky('#6fa9d8', '#c4dcec', '#f8ead0') +
  cloud(90, 62, 0.8) +
  cloud(318, 90, 0.6, 0.9) +
  [14, 40, 66, 92, 118, 144, 262, 290, 318, 346].map((x) => spirelet(x, 150, 34)).join('') +
  roof(80, 142, 176, 12, 160, STONE.slate) +
  roof(310, 142, 130, 12, 110, STONE.slate) +
  box(-4, 140, 168, 70, 1, surface(STONE.sand)) +
  box(246, 140, 120, 70, 1, surface(STONE.sand)) +
  arches(80, 166, 9, 18, 8, 18, '#7b5433', true) +
  arches(80, 194, 9, 18, 8, 20, '#7b5433', true) +
  arches(310, 166, 6, 18, 8, 18, '#7b5433', true) +
  arches(310, 194, 6, 18, 8, 20, '#7b5433', true) +
  box(184, 96, 40, 112, 1, across(STONE.sand.light, STONE.sand.base, STONE.sand.dark)) +
  bars(204, 200, 4, 9, 4, 94, '#a06a34') +
  box(179, 58, 50, 46, 2, across('#ffe9b8', STONE.sand.base, STONE.sand.dark)) +
  circle(204, 81, 20, '#3d4f74') +
  circle(204, 81, 17, '#fffdf2') +
  line('M204 81V69M204 81L212 86', '#26364f', 3) +
  box(176, 54, 56, 6, 2, '#fcd55c') +
  box(176, 101, 56, 5, 2, '#fcd55c') +
  box(184, 42, 40, 13, 1, surface(STONE.sand)) +
  arches(204, 54, 5, 8, 5, 10, '#4b3a4a') +
  path('M180 43L196 22H212L228 43z', surface(STONE.slate)) +
  path('M197 22L204 4 211 22z', surface(STONE.slate)) +
  box(195, 20, 18, 4, 2, '#fcd55c') +
  path('M0 208H360V240H0z', fall('#5f9fb4', '#2f6683')) +
  path('M0 196H360V208H0z', fall('#7ec3a0', '#3f8d74')) +
  path(
    'M0 208H360V240H344A44 24 0 0 0 256 240H224A44 24 0 0 0 136 240H104A44 24 0 0 0 16 240H0z',
    fall('#4f9f83', '#2f6f62'),
  ) +
  shadow(86, 198, 52, 5) +
  box(40, 148, 90, 48, 7, lit('#ff7d72', '#e8363c', '#b81f31')) +
  box(47, 154, 76, 12, 3, '#d9f2fb') +
  box(47, 174, 60, 12, 3, '#d9f2fb') +
  bars(85, 186, 3, 19, 3, 32, '#d62c36') +
  circle(60, 196, 8, '#23304a') +
  circle(112, 196, 8, '#23304a');

/**
 * The middle of the foot is at x, y, and the corner points are off by up to 3 units so that the
 * stone looks rough. The same shape serves as a post or, with w larger than h, as a beam. The
 * faint strip is the shaded right side; it starts 4 below the top, so h must be well above 4.
 */
const sarsen = (x: number, y: number, w: number, h: number, turn = 0) =>
  at(
    x,
    y,
    path(
      smooth([
        [-w / 2, 2],
        [-w / 2 - 1, -h / 2],
        [-w / 2 + 2, -h],
        [w / 2 - 1, -h - 1],
        [w / 2 + 2, -h / 2],
        [w / 2, 3],
      ]),
      surface(STONE.granite),
      `stroke="${STONE.granite.dark}" stroke-width="2"`,
    ) +
      path(
        `M${w * 0.14} ${-h + 4}Q${w * 0.34} ${-h / 2} ${w * 0.2} 0H${w * 0.42}V${-h + 4}z`,
        '#3b475c',
        'opacity=".3"',
      ),
    1,
    turn,
  );

/**
 * A beam comes after its two posts and overlaps them: the tall posts reach up to 86, while the
 * beam on them spans about 74 to 94. The front posts end at 118 to 120 and their beams have their
 * feet at 124 and 126. The small last argument tilts a stone, with opposite signs on the left and
 * right.
 */
const stonehenge =
  sky('#5b66b8', '#e58fa0', '#ffcf86', '#fff0bd') +
  sun(182, 146, 16, '#fffbe0') +
  path('M0 168Q100 148 200 160T360 154V240H0z', fall('#7aa65a', '#5d9148')) +
  ground(176, '#a5cf5a', '#5c9a3a', 4) +
  shadow(180, 192, 150, 12) +
  sarsen(110, 182, 24, 62) +
  sarsen(250, 182, 24, 62) +
  sarsen(148, 186, 26, 100) +
  sarsen(214, 186, 26, 100) +
  sarsen(181, 94, 108, 20) +
  sarsen(64, 200, 30, 82, -2) +
  sarsen(116, 204, 30, 84) +
  sarsen(90, 124, 92, 21, 1) +
  sarsen(252, 204, 32, 84) +
  sarsen(306, 200, 30, 82, 2) +
  sarsen(280, 126, 98, 21, -1) +
  sarsen(22, 196, 24, 50, -5) +
  shadow(176, 220, 44, 7) +
  sarsen(176, 220, 66, 17, 4) +
  sarsen(340, 204, 26, 44, 7);

/**
 * Only x can vary; the heights are fixed to match the decks and cables in towerBridge. The shade
 * covers the right part of the shaft, up to its edge at x + 21, and must precede the windows so as
 * not to darken them. The corner turrets come later and cover the sides of the shaft.
 */
const bridgeTower = (x: number) =>
  block(x, 212, 62, 32, STONE.granite, 4) +
  block(x, 184, 42, 112, STONE.lime) +
  path(`M${x + 6} 72H${x + 21}V184H${x + 6}z`, STONE.lime.deep, 'opacity=".3"') +
  arches(x, 184, 1, 1, 24, 38, '#5a5f86', true) +
  arches(x, 138, 3, 11, 6, 18, '#5a5f86') +
  arches(x, 110, 3, 11, 6, 16, '#5a5f86') +
  box(x - 23, 114, 46, 4, 1, '#fff') +
  gable(x, 74, 36, 40, STONE.slate) +
  [x - 20, x + 20]
    .map((side) => block(side, 184, 10, 118, STONE.lime, 2) + gable(side, 68, 13, 22, STONE.slate))
    .join('') +
  circle(x, 33, 3, '#fcd55c');

/**
 * The towers come after the walkway and the raised road, so the walkway's ends at 120 and 240 and
 * the hinges at 130 and 230 disappear behind them. The two halves of the road mirror each other
 * about x 180 and leave a gap of 8 between 176 and 184.
 */
const towerBridge =
  sky('#4aa7e6', '#b7e3f7', '#f3f6ec') +
  cloud(40, 58, 0.7) +
  cloud(306, 40, 0.6) +
  wood(-6, 370, 182, 200, 0.7, '#8db8a8') +
  path('M0 192H360V240H0z', fall('#5ba4bd', '#2b6688')) +
  line('M-10 118Q40 176 92 110M268 110Q320 176 370 118', '#2f9ad0', 7) +
  bars(38, 178, 8, 13, 3, 34, '#8fd3ee') +
  bars(322, 178, 8, 13, 3, 34, '#8fd3ee') +
  box(-4, 176, 100, 10, 1, fall('#f1f7fa', '#4a94bd')) +
  box(264, 176, 100, 10, 1, fall('#f1f7fa', '#4a94bd')) +
  box(120, 86, 120, 13, 1, fall('#e8f6fc', '#6bbbe0')) +
  bars(180, 97, 12, 9, 4, 7, '#2f8fc4') +
  path('M130 176L176 140 179 147 136 186z', lit('#bfe8f8', '#3a9ed0', '#256f9f')) +
  path('M230 176L184 140 181 147 224 186z', lit('#bfe8f8', '#3a9ed0', '#256f9f')) +
  bridgeTower(112) +
  bridgeTower(248) +
  glints('#fff', [150, 206, 60], [20, 216, 46], [284, 222, 50], [170, 226, 36]);

/**
 * Finished markup for 24 cabins around 186, 118, the centre that spokes and londonEye repeat as
 * plain numbers; the three must be changed together.
 */
const pods = Array.from({ length: 24 }, (_, index) => {
  // Steps of 15 degrees, so 24 of them close the circle. Index 0 gives the cabin at 278, 118, and
  // index 6, since y grows downwards, the lowest one at 186, 210.
  const angle = (Math.PI * index) / 12;
  return circle(186 + 92 * Math.cos(angle), 118 + 92 * Math.sin(angle), 6, '#fff');
}).join('');
/**
 * Path data, not markup: londonEye passes it to line. Twelve lines through the centre look like 24
 * spokes, so half a turn is enough.
 */
const spokes = Array.from({ length: 12 }, (_, index) => {
  // The added 0.5 shifts the spokes by 7.5 degrees, so that they end midway between two cabins.
  const angle = (Math.PI * (index + 0.5)) / 12;
  const [x, y] = [82 * Math.cos(angle), 82 * Math.sin(angle)];
  return `M${186 - x} ${118 - y}L${186 + x} ${118 + y}`;
}).join('');

/**
 * The three blocks grow by 14, to heights of 60, 74 and 88, and their window rows are lifted by
 * the same 14, so both numbers must change together. The legs follow the rim and cabins, and the
 * hub hides where they meet. The water from 212 covers their feet at 216, and the platform covers
 * the seam.
 */
const londonEye =
  sky('#6a63c4', '#d98fc0', '#ffc7a3') +
  cloud(40, 50, 0.6, 0.5) +
  cloud(330, 74, 0.6, 0.5) +
  box(222, 150, 150, 64, 1, surface(STONE.lime)) +
  roof(296, 151, 156, 22, 132, STONE.tile) +
  bars(296, 174, 10, 13, 6, 12, '#8a6a78') +
  bars(296, 196, 10, 13, 6, 12, '#8a6a78') +
  [20, 44, 74]
    .map(
      (x, index) =>
        block(x, 214, 24, 60 + index * 14, HUES.grape) +
        [0, 13, 26, 39].map((down) => bars(x, 170 - index * 14 + down, 3, 7, 4, 7, '#ffd9c0')).join(''),
    )
    .join('') +
  wood(-6, 370, 208, 222, 0.7, '#4b5f8f') +
  line(spokes, '#f0eafc', 2, 'opacity=".8"') +
  circle(186, 118, 85, 'none', 'stroke="#fff" stroke-width="5"') +
  circle(186, 118, 76, 'none', 'stroke="#d9d2f2" stroke-width="2.5"') +
  pods +
  line('M186 118L146 216M186 118L232 216', '#fff', 7) +
  circle(186, 118, 10, lit('#fff', '#cfc6ec')) +
  path('M0 212H360V240H0z', fall('#7d79c8', '#3d4a95')) +
  box(110, 208, 152, 7, 3, '#efeafa') +
  glints('#ffd9c0', [40, 224, 50], [130, 220, 90], [190, 231, 60], [290, 226, 40]);

/**
 * The origin is at the hem of the coat, not at the feet, which end at 48. At 184 with size 0.94
 * the boots reach about 229, on the shadow that buckingham draws at 228. The trousers start at -2
 * and the coat, painted later, covers their upper edge.
 */
const guard =
  box(-26, -2, 22, 46, 3, '#25334e') +
  box(2, -2, 22, 46, 3, '#25334e') +
  box(-28, 38, 26, 10, 5, '#121a2b') +
  box(2, 38, 26, 10, 5, '#121a2b') +
  path('M-28 2V-56Q-28-74-8-74H8Q28-74 28-56V2z', lit('#ff7468', '#e02d38', '#a8182d')) +
  line('M-32-58V-14M32-58V-14', '#cf2533', 13) +
  circle(-32, -8, 7, '#fff') +
  circle(32, -8, 7, '#fff') +
  box(-28, -18, 56, 9, 1, '#fff') +
  line('M0-60V-28', '#fcd55c', 5, 'stroke-dasharray=".1 10"') +
  box(-17, -98, 34, 30, 13, '#f6c19a') +
  path('M-24-86Q-34-148 0-150T24-86Q0-96-24-86z', lit('#54627e', '#1f2a40', '#0d1424')) +
  circle(-7, -84, 2.6, '#17324d') +
  circle(7, -84, 2.6, '#17324d') +
  line('M-5-76Q0-72 5-76', '#17324d', 2.4);

/**
 * The fence is painted over both palace and forecourt, and its gate posts over the fence. The
 * guard is the last term and so stands in front of the bars. The front wall runs to 370, past the
 * right edge of the picture, so the building seems to go on.
 */
const buckingham =
  sky('#5fb2ea', '#c3e6f7', '#f4f5ea') +
  cloud(60, 44, 0.6) +
  cloud(318, 60, 0.7) +
  box(40, 92, 330, 106, 1, surface(STONE.lime)) +
  box(36, 86, 334, 8, 1, '#fffaf0') +
  bars(206, 124, 17, 19, 8, 16, '#7487a3') +
  bars(206, 158, 17, 19, 8, 22, '#7487a3') +
  bars(206, 188, 17, 19, 8, 16, '#7487a3') +
  [70, 200, 332]
    .map(
      (x) =>
        block(x, 198, 62, 106, STONE.lime) +
        gable(x, 92, 68, 18, STONE.lime) +
        arches(x, 198, 3, 16, 9, 24, '#5c6c88') +
        bars(x, 160, 3, 16, 8, 24, '#5c6c88') +
        bars(x, 166, 4, 16, 4, 62, '#fffaf0') +
        box(x - 31, 166, 62, 5, 1, '#fffaf0'),
    )
    .join('') +
  ground(196, '#eab7a4', '#c98374') +
  bars(206, 208, 34, 10, 3, 30, '#26334a') +
  box(0, 182, 360, 4, 1, '#26334a') +
  [50, 200, 316].map((x) => block(x, 212, 12, 40, STONE.lime) + circle(x, 170, 5, '#fcd55c')).join('') +
  shadow(126, 228, 44, 7) +
  at(126, 184, guard, 0.94);

export const unitedKingdom = {
  'big-ben': bigBen,
  stonehenge,
  'tower-bridge': towerBridge,
  'london-eye': londonEye,
  'buckingham-palace': buckingham,
};

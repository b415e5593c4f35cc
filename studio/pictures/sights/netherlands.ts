/*
 * Draws four Dutch scenes as SVG strings when the module loads, each one layered from the sky to
 * the foreground. Mills, cubic houses, gabled fronts, bicycles and rows of flowers come from
 * helpers that take a position and a few measures, and the mill and the bicycle appear in two
 * scenes each. The bicycle is a function declaration and is hoisted, which lets a scene above it
 * call it. Turned into an arrow function in a constant, it would throw on load; the other helpers
 * are such constants and precede their first use.
 */
import { fall, lit, stamp } from '../ink';
import { cloud, HUES } from '../parts';
import { at, box, circle, line, path } from '../shapes';
import { arches, bars } from './building';
import { glints, ground, sky, sun, tree } from './nature';

/**
 * One sail is drawn pointing up and to the right of its spar, then repeated at four right angles
 * around the origin. The hub is drawn after them and covers the inner ends. As the cross repeats
 * every 90 degrees, turning it by 20 looks the same as by 110.
 */
const sails = (size: number, turn: number) =>
  at(
    0,
    0,
    [0, 90, 180, 270]
      .map(
        (angle) =>
          `<g transform="rotate(${angle})">${path('M2-8V-66H16V-8z', '#fff6e2') + line('M2-4V-68M16-10V-66M2-20H16M2-32H16M2-44H16M2-56H16M9-10V-66', '#7a4d2c', 1.8)}</g>`,
      )
      .join('') + circle(0, 0, 4.5, '#5a3a26'),
    size,
    turn,
  );
/**
 * The foot is at the origin and the hub 70 above it. The sails get size 1 because the outer call
 * already scales the whole mill; passing size again would scale them twice. They reach about 68
 * from the hub, so a mill of size 1.26 needs up to 138 * 1.26, or about 174, above its foot.
 */
const windmill = (x: number, y: number, size: number, turn: number) =>
  at(
    x,
    y,
    path('M-26 0L-15-66H15L26 0z', lit('#b5785a', '#84503c', '#553430')) +
      path('M-20-58Q-20-84 0-86T20-58z', lit('#8f7a5a', '#5f4f3c')) +
      box(-28, -6, 56, 7, 1, '#e9dcc8') +
      arches(0, -2, 1, 1, 12, 22, '#2f6f4a') +
      box(-6, -44, 12, 10, 1, '#fff') +
      box(-4, -42, 8, 6, 0, '#4f7fa8') +
      at(0, -70, sails(1, turn)),
    size,
  );
/**
 * The two far mills come before the canal, the near bank is laid over the water, and only then do
 * the two mills on that side follow, so their feet are not covered.
 */
const kinderdijk =
  sky('#4f9fe8', '#aedbf6', '#fdf2d8') +
  cloud(66, 50, 0.8) +
  cloud(300, 44, 0.7) +
  ground(158, '#a9d95c', '#5f9f42') +
  windmill(46, 164, 0.5, 20) +
  windmill(98, 166, 0.66, 40) +
  path('M0 178Q120 162 250 172L360 180V240H0z', fall('#7fc4e6', '#2f7fb5')) +
  path('M150 240Q220 196 360 184V240z', fall('#b5e060', '#69a944')) +
  windmill(222, 200, 1.26, 26) +
  windmill(326, 184, 0.74, 60) +
  [0, 1, 2, 3, 4, 5, 6]
    .map((k) => {
      // Seven steps of 26 run from 176 to 332. Each step draws a pair in one colour, the second
      // flower 12 to the right and 6 higher, so the last pair ends at 349, still within the
      // picture. Steps 0, 3 and 6 share the first colour.
      const [x, color] = [176 + k * 26, ['#ff4f5f', '#ffc52e', '#ff7fb5'][k % 3] ?? ''];
      return (
        line(`M${x} 238V228M${x + 12} 234V222`, '#3f8f42', 2.5) +
        path(
          `M${x - 5} 229Q${x - 6} 218 ${x - 3} 217L${x} 221 ${x + 3} 217Q${x + 6} 218 ${x + 5} 229zM${x + 7} 223Q${x + 6} 212 ${x + 9} 211L${x + 12} 215 ${x + 15} 211Q${x + 18} 212 ${x + 17} 223z`,
          color,
        )
      );
    })
    .join('') +
  glints('#fff', [20, 190, 40], [70, 208, 50], [20, 226, 40]);

/** A house that is a cube on its corner, on a post. */
const cube = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    path('M-15 0V-40H15V0z', lit('#dcd6cf', '#a8a3a8')) +
      path('M0-124L40-100 0-76-40-100z', '#fff1b0') +
      path('M-40-100L0-76V-20L-46-56z', lit('#ffd84a', '#f7b52a')) +
      path('M40-100L0-76V-20L46-56z', lit('#eea41f', '#c97e14')) +
      path('M-32-86L-14-75V-58L-34-70z', '#4f6f8f') +
      path('M-30-62L-12-50V-38L-32-53z', '#fff') +
      path('M32-86L14-75V-58L34-70z', '#3a5573') +
      path('M30-62L12-50V-38L32-53z', '#f4e9d0') +
      path('M-12-108L0-115 12-108 0-101z', '#4f6f8f'),
    size,
  );
/**
 * The houses mirror each other around x 180, with the largest in the middle. Each is wide enough
 * to overlap its neighbour, so drawing from left to right decides which one is in front.
 */
const cubeHouses =
  sky('#3f97e8', '#a5d8f6', '#eef6f4') +
  cloud(60, 44, 0.6) +
  cloud(312, 40, 0.6) +
  ground(196, '#c9bdb5', '#9a9096') +
  cube(16, 188, 0.9) +
  cube(92, 194, 1.04) +
  cube(180, 200, 1.2) +
  cube(268, 194, 1.04) +
  cube(344, 188, 0.9) +
  bike(120, 226) +
  tree(326, 222, 40) +
  tree(34, 222, 40);
/**
 * The point x, y lies on the ground midway between the wheels, whose centres are 15 to each side
 * and 10 up. There is no size: the drawing is always 50 wide, not counting the stroke.
 */
function bike(x: number, y: number) {
  return (
    circle(x - 15, y - 10, 10, 'none', 'stroke="#2b3346" stroke-width="3"') +
    circle(x + 15, y - 10, 10, 'none', 'stroke="#2b3346" stroke-width="3"') +
    line(
      `M${x - 15} ${y - 10}L${x - 5} ${y - 24}H${x + 10}L${x} ${y - 10}zM${x - 5} ${y - 24}L${x} ${y - 10}M${x + 15} ${y - 10}L${x + 8} ${y - 30}H${x + 2}M${x - 5} ${y - 24}L${x - 7} ${y - 29}`,
      '#e8414b',
      3,
    ) +
    line(`M${x - 12} ${y - 30}H${x - 2}`, '#2b3346', 4)
  );
}

/** Narrow fronts with stepped, bell-shaped and plain gables. */
const canalHouse = (x: number, w: number, h: number, wall: string, shape: number) => {
  // All fronts share a street line at y 182, so a height of 104 puts the top of the wall at 78.
  // The gable comes on top of that and adds roughly 25 more.
  const [l, r, t] = [x, x + w, 182 - h];
  const m = x + w / 2;
  // All three outlines are built and the shape picks one: 0 for steps, 1 for a bell, 2 for a
  // triangle. Each runs from the left end of the wall top to the right end, so it fits the wall at
  // any width. Another number gives undefined, which becomes an empty path.
  const top = [
    `M${l} ${t}V${t - 8}H${l + w * 0.17}V${t - 16}H${l + w * 0.33}V${t - 24}H${r - w * 0.33}V${t - 16}H${r - w * 0.17}V${t - 8}H${r}V${t}z`,
    `M${l} ${t}Q${l + w * 0.24} ${t - 4} ${l + w * 0.26} ${t - 18}Q${m} ${t - 32} ${r - w * 0.26} ${t - 18}Q${r - w * 0.24} ${t - 4} ${r} ${t}z`,
    `M${l} ${t}L${m} ${t - 24} ${r} ${t}z`,
  ][shape];
  // The gable goes first, so the wall covers the lower half of the white stroke along its base.
  // Rows of windows fit into the height less 30, which keeps the door free: 104 gives floor(74 /
  // 24) = 3 rows, and 100 gives 2. Below 30 the length is negative, which Array.from treats as 0.
  return (
    path(top ?? '', wall, 'stroke="#fff" stroke-width="3"') +
    box(l, t, w, h, 0, wall) +
    box(m - 4, t - 12, 8, 10, 1, '#3f4a5c') +
    line(`M${m} ${t - 18}v-5`, '#3f4a5c', 2) +
    Array.from({ length: Math.floor((h - 30) / 24) }, (_, k) =>
      bars(m, t + 13 + k * 24, 3, w * 0.29, w * 0.18, 16, '#eef2f6'),
    ).join('') +
    arches(m, 182, 1, 1, 11, 22, '#2f5f4a')
  );
};
/**
 * Each front begins where the one before ends: -8 + 44 = 36, 36 + 40 = 76, and so on to 368.
 * Changing a width means shifting every front to its right. The quay at 180 covers the feet of the
 * houses, and the bicycles follow the bridge so that they ride on top of it.
 */
const amsterdam =
  sky('#7fb0e0', '#cfe2f0', '#ffe9d0') +
  cloud(60, 36, 0.5) +
  canalHouse(-8, 44, 104, '#a84f3f', 0) +
  canalHouse(36, 40, 120, '#3f4a5c', 1) +
  canalHouse(76, 42, 100, '#d98a5a', 2) +
  canalHouse(118, 40, 124, '#8f3f3a', 1) +
  canalHouse(158, 44, 112, '#5f6f55', 0) +
  canalHouse(202, 40, 122, '#c9654a', 2) +
  canalHouse(242, 42, 104, '#4a3a44', 1) +
  canalHouse(284, 40, 122, '#b5704a', 0) +
  canalHouse(324, 44, 108, '#7a4a44', 1) +
  box(-4, 180, 368, 12, 0, '#b5654a') +
  path('M0 190H360V240H0z', fall('#5f8f8f', '#2a5560')) +
  path('M214 198V186Q280 150 346 186V198H326Q280 168 234 198z', lit('#d98a6a', '#a8583f')) +
  line('M210 184Q280 146 350 184', '#fff', 3) +
  bike(246, 166) +
  bike(306, 164) +
  path('M28 206H170Q166 224 152 224H46Q32 224 28 206z', HUES.slate.dark) +
  path('M44 206L54 190H146L156 206z', '#cfeaf6') +
  line('M72 206L76 190M100 206V190M128 206L124 190M42 206H158', '#fff', 3) +
  glints('#fff', [190, 214, 40], [270, 222, 60], [60, 232, 50]);

/**
 * The petals have no fill of their own and take the one passed with each call, so a single drawing
 * serves every colour. The stalk sets its own green and ignores it.
 */
const tulip = stamp(
  `<path d="M-7 0Q-8-15-4-16L0-11 4-16Q8-15 7 0Q0 6-7 0z"/>${line('M0 18V5', '#4f9f42', 3)}`,
);
/**
 * Flowers stand 18 * size apart and the count is rounded up to pass the right edge: 24 at size
 * 0.9, with the last at 372.6. Size must be above 0, since the count divides by it.
 */
const tulips = (y: number, size: number, colors: string[]) =>
  Array.from({ length: Math.ceil(380 / (18 * size)) }, (_, k) => {
    // Colours repeat along the row. An empty list would make the index NaN and write the word
    // undefined as the fill.
    return tulip(
      `transform="translate(${k * 18 * size} ${y}) scale(${size})" fill="${colors[k % colors.length]}"`,
    );
  }).join('');
/**
 * Every stripe starts at the same point, 180 132, and widens to the lower edge, which gives the
 * field its depth.
 */
const stripe = (from: number, to: number, color: string) => path(`M180 132L${from} 240H${to}z`, color);
/**
 * At the lower edge the stripes are 90 wide with 30 of grass between them: number 4 covers 60 to
 * 150, number 5 covers 180 to 270. The list goes far past both sides because those stripes still
 * cross the picture higher up. The mill and the trees follow so that they stand on the stripes,
 * and the larger row of flowers comes last.
 */
const keukenhof =
  sky('#4fa9ee', '#b5e0f8', '#fff6dc') +
  cloud(300, 54, 0.7) +
  sun(54, 62, 14) +
  ground(130, '#8fcf52', '#5f9f3c') +
  [
    '#ff4f5f',
    '#ffc52e',
    '#ff7fb5',
    '#a85fd8',
    '#ff8a3c',
    '#ffffff',
    '#ff4f5f',
    '#ffc52e',
    '#ff7fb5',
    '#a85fd8',
  ]
    .map((color, k) => stripe(-420 + k * 120, -330 + k * 120, color))
    .join('') +
  windmill(248, 146, 0.94, 30) +
  tree(40, 136, 40) +
  tree(76, 134, 32) +
  tree(330, 136, 40) +
  tulips(206, 0.9, ['#ff4f5f', '#ff6f6c']) +
  tulips(228, 1.2, ['#ffc52e', '#ffd75a']);

/**
 * The last entry is shorthand, so its key changes with the name of its constant.
 */
export const netherlands = {
  'windmills-of-kinderdijk': kinderdijk,
  'cube-houses-rotterdam': cubeHouses,
  'canals-of-amsterdam': amsterdam,
  keukenhof,
};

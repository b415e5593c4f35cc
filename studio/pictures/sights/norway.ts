/*
 * Builds four Norwegian scenes as strings of SVG markup on a field of about 360 by 240 units and
 * gathers them in one record. Small functions turn a position and a few sizes or colours into
 * markup for a motif, and the scenes join these pieces with the imported shape helpers. Joining
 * order is painting order: SVG puts later elements on top, so a scene runs from sky to far land to
 * the figures in front. The scenes are constants worked out once on load, so a helper has to be
 * defined above the scene that calls it.
 */
import { fall, inside, lit } from '../ink';
import { cloud, HUES, shadow, surface } from '../parts';
import { at, box, circle, line, path } from '../shapes';
import { arches, bars } from './building';
import { glints, ground, pine, sky, sun, wood } from './nature';

/**
 * Keeps one set of three tones for both distant cliffs in the scene below, so they read as the
 * same rock.
 */
const fjordWall = (d: string) => path(d, lit('#9fb09a', '#66807a', '#3a5560'));
/**
 * Here x is the middle of the body and y the ground under the feet; everything else is measured
 * upwards from y. With y at 84 the legs end at 84 and the head is centred at 59. Raised arms are
 * added last and add nothing to the markup when `arms` is false.
 */
const hiker = (x: number, y: number, color: string, arms = false) =>
  line(`M${x - 2.5} ${y}V${y - 9}M${x + 3} ${y}V${y - 9}`, '#2b3346', 3.5) +
  path(`M${x - 5} ${y - 8}V${y - 19}Q${x} ${y - 23} ${x + 5} ${y - 19}V${y - 8}z`, color) +
  circle(x, y - 25, 4, '#f0b98f') +
  (arms
    ? line(`M${x - 4} ${y - 18}L${x - 11} ${y - 28}M${x + 4} ${y - 18}L${x + 11} ${y - 28}`, color, 3)
    : '');
/**
 * The flat top of the rock lies at y 84, which is why the four hikers are given 84 as their
 * ground; move the plateau and they must move too. The cracks and the dark side are passed to
 * `inside` with a shape that starts at 96, below the pale top slab.
 */
const preikestolen =
  sky('#5f9fe0', '#bfdcf2', '#ffe9d0') +
  cloud(60, 44, 0.6) +
  fjordWall('M360 96Q320 92 290 118T236 168H360z') +
  fjordWall('M170 168L214 128 250 120 290 168z') +
  path('M120 166H360V240H120z', fall('#7fb5d3', '#235f8a')) +
  glints('#fff', [230, 178, 50], [290, 196, 44], [220, 214, 60]) +
  path('M252 198H280Q278 204 272 204H258Q254 204 252 198z', '#fff') +
  path('M-4 60L60 70 90 84H212L214 96 208 130 212 170 204 240H-4z', lit('#e3ddda', '#a8a2a8', '#635f72')) +
  path('M90 84H212L214 96H90z', '#f6f0ec') +
  path('M-4 60L60 70 90 84V96L56 84-4 76z', '#f6f0ec') +
  inside(
    path('M-4 96H214V240H-4z', '#000'),
    path('M150 96L156 140 146 180 154 240H210V96z', '#4a4860', 'opacity=".35"') +
      line(
        'M60 96L54 150 62 240M110 96L116 160 106 240M176 98L180 150 174 240M20 84L14 240',
        '#4f4c62',
        4,
        'opacity=".45"',
      ),
  ) +
  path('M-4 54Q20 42 46 56L60 70Q20 66-4 64z', '#6fa552') +
  hiker(110, 84, '#e8414b') +
  hiker(126, 84, '#2f8fe0') +
  hiker(200, 84, '#ffc52e', true) +
  hiker(168, 84, '#2fae7c');

/**
 * One storey: x is its centre, y its foot, h the height of the wall and `roof` the rise above it.
 * The eaves hang 12 units past the wall on both sides and start 4 below its top, so no gap shows.
 * For (180, 212, 168, 26, 22) the wall spans 96 to 264, the eaves 84 to 276, and the ridge lies at
 * 164.
 */
const tier = (x: number, y: number, w: number, h: number, roof: number) =>
  box(x - w / 2, y - h, w, h, 0, lit('#8f5f3f', '#5f3a2a', '#3f2620')) +
  path(
    `M${x - w / 2 - 12} ${y - h + 4}L${x - w * 0.3} ${y - h - roof}H${x + w * 0.3}L${x + w / 2 + 12} ${y - h + 4}z`,
    lit('#6b4a3a', '#3f2b28', '#2a1c1f'),
  );
/**
 * A turn of -1 mirrors the curl. The translate must come before the scale, because SVG applies the
 * last transform to the points first; the other way round, x itself would be negated and the
 * ornament would land left of the picture.
 */
const dragon = (x: number, y: number, turn: number) =>
  `<g transform="translate(${x} ${y}) scale(${turn} 1)">${line('M0 0Q8-4 10-10T18-14', '#3f2b28', 3.4)}</g>`;
/**
 * The storeys go from bottom to top, and each upper one starts a little below the ridge under it:
 * the first ridge is at 164 and the next wall reaches down to 172. Keep that overlap when changing
 * a height, or sky shows between them. The dragons stand in mirrored pairs about x 180, such as
 * 228 and 132.
 */
const staveChurch =
  sky('#6fa9e0', '#c9e2f2', '#f6f4e6') +
  path('M-4 130L50 70 100 104 160 50 220 96 290 46 364 110V180H-4z', lit('#a9bfd0', '#7f9ab0', '#5f7a92')) +
  path('M290 46L270 66 288 62 306 72zM160 50L144 68 160 64 174 68z', '#fff') +
  wood(-6, 370, 146, 200, 1.2, fall('#5f9f58', '#35704a')) +
  ground(194, '#a5d95c', '#5f9f42') +
  shadow(184, 212, 110, 9) +
  tier(180, 212, 168, 26, 22) +
  tier(180, 172, 106, 20, 34) +
  tier(180, 124, 52, 14, 26) +
  tier(180, 90, 28, 12, 14) +
  path('M166 68L180 24 194 68z', lit('#6b4a3a', '#3f2b28')) +
  line('M180 26V14M175 18H185', '#2a1c1f', 2.6) +
  [
    [228, 126, 1],
    [132, 126, -1],
    [204, 90, 1],
    [156, 90, -1],
  ]
    .map(([x = 0, y = 0, turn = 1]) => dragon(x, y, turn))
    .join('') +
  path('M150 212V168L180 136 210 168V212z', lit('#9f6b48', '#6b422e')) +
  line('M144 172L180 132 216 172', '#3f2b28', 6) +
  arches(180, 212, 1, 1, 18, 32, '#2a1c1f') +
  line('M112 190H146M214 190H250M112 198H146M214 198H250', '#2a1c1f', 2, 'opacity=".6"') +
  bars(180, 162, 1, 1, 8, 10, '#2a1c1f') +
  [
    [36, 216],
    [60, 222],
    [318, 218],
  ]
    .map(([x = 0, y = 0]) =>
      path(`M${x - 6} ${y}V${y - 14}Q${x} ${y - 21} ${x + 6} ${y - 14}V${y}z`, '#b5b0b5'),
    )
    .join('') +
  pine(334, 206, 64);

/**
 * Here x is the left edge, not the centre. The planks are a single horizontal stroke at y 146, 84
 * thick, which covers the wall from 104 to 188; its dashes of 1 with gaps of 5 become thin upright
 * lines. Butt caps matter, since other caps would stretch these thick dashes sideways. White
 * frames go down first and the narrower panes on top.
 */
const warehouse = (x: number, w: number, color: string) =>
  box(x, 104, w, 84, 0, color) +
  path(`M${x} 106L${x + w / 2} 68 ${x + w} 106z`, color) +
  line(`M${x - 1} 108L${x + w / 2} 67 ${x + w + 1} 108`, '#fff', 3.6) +
  `<path d="M${x} 146h${w}" stroke="#22202c" stroke-width="84" stroke-dasharray="1 5" opacity=".15" stroke-linecap="butt"/>` +
  [116, 140]
    .map(
      (y) =>
        bars(x + w / 2, y, 3, w * 0.29, w * 0.2, 14, '#fff') +
        bars(x + w / 2, y, 3, w * 0.29, w * 0.12, 10, '#4f6f8f'),
    )
    .join('') +
  box(x + w / 2 - 5, 84, 10, 12, 1, '#fff') +
  arches(x + w / 2, 188, 1, 1, 15, 28, '#3f2b2f');
/**
 * The houses stand wall to wall: each starts where the one before ends, at -8, 38, 84 and so on,
 * so a new width shifts those to its right. The last is 50 wide and ends at 364, past the
 * picture's edge. The quay starts at 186 and covers the lowest 2 units of the walls.
 */
const bryggen =
  sky('#5f9fe0', '#b9dcf2', '#ffeed6') +
  cloud(300, 44, 0.5) +
  path('M0 110Q60 44 150 60T300 50L360 70V170H0z', fall('#7fb05a', '#4f8a4c')) +
  [
    [40, 84],
    [66, 74],
    [120, 66],
    [250, 62],
    [320, 72],
  ]
    .map(
      ([x = 0, y = 0], k) =>
        box(x, y, 14, 11, 0, ['#fff', '#e8735a', '#ffd98a'][k % 3] ?? '') +
        path(`M${x - 2} ${y}l9-8 9 8z`, '#c9553f'),
    )
    .join('') +
  warehouse(-8, 46, '#f6f0e4') +
  warehouse(38, 46, '#b5382f') +
  warehouse(84, 46, '#e29a2e') +
  warehouse(130, 46, '#d9d0c0') +
  warehouse(176, 46, '#a8302c') +
  warehouse(222, 46, '#c9603a') +
  warehouse(268, 46, '#e8b03f') +
  warehouse(314, 50, '#8f2f2f') +
  box(-4, 186, 368, 12, 0, '#a39a98') +
  path('M0 196H360V240H0z', fall('#5f9fc0', '#1f557f')) +
  path('M206 210H300Q292 228 278 228H226Q212 228 206 210z', surface(HUES.slate)) +
  line('M206 212H300', '#fff', 3) +
  box(226, 196, 24, 14, 2, '#fff') +
  line('M268 210V160M268 164L296 208M268 164L232 196', '#5a3a2a', 2.6) +
  glints('#fff', [20, 212, 50], [100, 222, 60], [310, 220, 40]);

/**
 * These curves belong to a ball centred on 180,119 with radius 63: they meet at its top, y 56, and
 * its bottom, y 182. The circle in the scene below repeats those numbers, so change both together.
 */
const meridians = line(
  'M180 56V182M180 56Q110 118 180 182M180 56Q250 118 180 182M180 56Q138 118 180 182M180 56Q222 118 180 182M122 98H238M117 120H243M122 142H238M140 74H220M140 166H220',
  '#39445c',
  4,
);
/**
 * The sea starts at 158 and is painted after the sun at 150, which makes the sun sink into it. The
 * eleven railing posts stand 34 apart, from x 10 to 350, and the hikers and the reindeer come
 * later so that they pass in front of the rail.
 */
const northCape =
  sky('#4f4fa8', '#d9709f', '#ff9a6a', '#ffd99a') +
  sun(180, 150, 20, '#fff6c8') +
  path('M0 158H360V240H0z', fall('#f09a8a', '#4a5a9f')) +
  line('M150 166H212M158 176H204M164 186H198', '#fff0c0', 4, 'opacity=".8"') +
  path('M360 130L320 134 300 150 292 190H360z', '#4a4468') +
  path('M-4 196H364V240H-4z', fall('#8a7f90', '#4f4a66')) +
  path('M92 214L108 196H252L268 214z', lit('#d0c6d0', '#8f8598')) +
  path('M108 198L120 184H240L252 198z', lit('#e0d8df', '#a59bac')) +
  path('M164 186L172 176H188L196 186z', '#39445c') +
  circle(180, 119, 63, 'none', 'stroke="#39445c" stroke-width="6"') +
  meridians +
  [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10].map((k) => line(`M${10 + k * 34} 222V206`, '#39445c', 3)).join('') +
  line('M0 208H360', '#39445c', 2.6) +
  hiker(76, 226, '#e8414b') +
  hiker(92, 226, '#ffc52e') +
  at(
    288,
    232,
    path('M-18 0V-14M-10 0V-13M10 0V-14M16 0V-14', 'none', 'stroke="#5f4a44" stroke-width="4"') +
      path('M-22-14Q-22-28-8-28H12Q22-28 20-14Q8-9-8-10T-22-14z', '#a89088') +
      path('M-18-26L-30-38-40-32-36-26-26-20z', '#c9b5aa') +
      line(
        'M-30-38Q-34-54-24-64M-31-46Q-42-52-42-62M-27-38Q-18-50-8-54M-22-46Q-12-44-6-46M-28-58L-20-58',
        '#5f4a44',
        3,
      ),
  );

/**
 * The first key is taken from the constant's own name, so renaming that constant would rename the
 * key as well. The other keys are written out and stay put.
 */
export const norway = {
  preikestolen,
  'borgund-stave-church': staveChurch,
  'bryggen-bergen': bryggen,
  'north-cape': northCape,
};

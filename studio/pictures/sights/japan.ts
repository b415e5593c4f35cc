/*
 * Builds six pictures as strings of SVG markup, laid out for an area 360 wide and 240 high.
 * Fragments are joined with +, and SVG paints in document order, so the order of the terms is the
 * depth: sky first, then distance, buildings and foreground. The scenes are computed while the
 * module loads, so a fragment has to be defined above the scene that uses it. Scenes with water
 * build their subject as a separate constant and hand it to mirrored together with a height close
 * to the subject's foot.
 */
import { fall, inside, lit, stamp } from '../ink';
import { cloud, HUES, surface } from '../parts';
import { box, circle, line, path } from '../shapes';
import { arches, bars, block, columns, eaves, gable, STONE } from './building';
import { glints, mirrored, pine, sky, sun, wood } from './nature';

const RED = { light: '#ff8f66', base: '#ea4f35', dark: '#bb2f2c', deep: '#7a1c25' };
const BLOSSOM = fall('#ffd3e4', '#f58fb8');

/**
 * Turns each place into a pink circle with a paler, smaller one shifted up and to the left. The
 * place [10, 214, 15] gives radius 15 at (10, 214) and radius 9 at (5.5, 209.5). Later places
 * paint over earlier ones.
 */
const blossoms = (...places: [x: number, y: number, r: number][]) =>
  places
    .map(([x, y, r]) => circle(x, y, r, '#ffb3d0') + circle(x - r * 0.3, y - r * 0.3, r * 0.6, '#ffe0ec'))
    .join('');

const FUJI = 'M-20 168Q90 140 150 62Q156 56 166 60L174 56 186 61 196 56Q206 54 212 62Q268 140 380 168z';
/**
 * The snow starts at y 40, above the summit at about 56, and the shade runs out to x 380. Both
 * overrun the mountain, so inside must receive the same FUJI outline as the filled shape.
 */
const fuji =
  path(FUJI, lit('#9db5ea', '#6a82c8', '#4a5aa0')) +
  inside(
    path(FUJI, '#000'),
    path(
      'M100 40H260V98L246 116 236 100 224 124 212 104 198 132 184 106 170 130 158 104 146 122 134 102 110 118z',
      '#fff',
    ) + path('M190 40H380V170H250Q214 120 190 56z', '#3f4a96', 'opacity=".25"'),
  );

/**
 * The mountain enters the scene only through mirrored, so there is no separate upright copy to
 * keep in step. The pagoda and the blossoms come after the water and lie in front of it.
 */
const mountFuji =
  sky('#7fb6f0', '#d6d6f7', '#ffe3dc') +
  sun(300, 70, 14) +
  path('M0 168H360V240H0z', fall('#a9c6f2', '#5f82c8')) +
  mirrored(fuji, 170, 0.35) +
  wood(-6, 370, 166, 174, 0.6, '#5f8f8a') +
  glints('#fff', [120, 192, 60], [220, 206, 50], [170, 222, 40]) +
  path('M0 240V190Q60 176 112 214L124 240z', fall('#7fbf5c', '#3f8a44')) +
  [0, 1, 2, 3, 4]
    .map((tier) => {
      // Tiers run from the bottom up, 23 units apart and 6 narrower each time: tier 0 has y 204
      // and w 62, tier 4 has y 112 and w 38. Upper tiers are painted later, over the roof below.
      // Here tier is a number and hides the helper of the same name.
      const y = 204 - tier * 23;
      const w = 62 - tier * 6;
      return (
        box(54 - w * 0.3, y - 14, w * 0.6, 18, 0, tier % 2 ? '#ea4f35' : '#f2603f') +
        eaves(54, y - 12, w, 11, w * 0.5, STONE.slate)
      );
    })
    .join('') +
  line('M54 90V66', '#fcc935', 3.5) +
  blossoms([10, 214, 15], [32, 226, 14], [90, 222, 15], [112, 234, 13], [66, 236, 13], [6, 238, 14]) +
  line('M360 26Q310 30 270 14M330 28Q316 44 300 48', '#7a4a42', 6) +
  blossoms(
    [348, 20, 13],
    [324, 30, 12],
    [300, 20, 12],
    [274, 14, 11],
    [302, 48, 10],
    [344, 44, 11],
    [318, 8, 12],
  );

/**
 * This outline is used twice, as the painted body and as the shape given to inside, so the bands
 * and braces follow any change made here.
 */
const TOWER = 'M176 52H184L190 110 200 152 226 214H204Q200 190 180 190T156 214H134L160 152 170 110z';
/**
 * The skyline rows are ordered x, height, width, while block takes the width before the height.
 * The zero defaults apply only to a missing element and keep the types plain numbers.
 */
const tokyoTower =
  sky('#18245f', '#3f4a9c', '#a06ab8', '#f2a08f') +
  [
    [24, 78, 36],
    [62, 52, 34],
    [98, 92, 30],
    [262, 70, 34],
    [298, 108, 36],
    [340, 62, 44],
    [232, 40, 28],
    [126, 40, 26],
  ]
    .map(
      ([x = 0, h = 0, w = 0]) =>
        block(x, 214, w, h, HUES.slate) +
        [14, 26, 38].map((down) => bars(x, 214 - h + down + 6, 3, w / 4, 5, 5, '#ffdf8c')).join(''),
    )
    .join('') +
  path('M178 52L179 10H181L182 52z', '#fff4ea') +
  path(TOWER, lit('#ff9a66', '#f2512f', '#b52a2a')) +
  inside(
    path(TOWER, '#000'),
    path('M130 94H230V112H130zM130 136H230V146H130zM130 176H230V190H130z', '#fff4ea') +
      line(
        [58, 74, 112, 124, 158, 194]
          .map((y) => {
            // Half the width of a brace grows with the square of the distance below y 50,
            // following the flare of the legs. At y 74 it is 6 + 0.9 = 6.9, and at y 194 it is 6 +
            // 36 * 0.9 = 38.4, so that brace spans 141.6 to 218.4.
            const half = 6 + ((y - 50) / 24) ** 2 * 0.9;
            return `M${180 - half} ${y}L${180 + half} ${y + 14}M${180 + half} ${y}L${180 - half} ${y + 14}`;
          })
          .join(''),
        '#7a1c25',
        2.2,
        'opacity=".5"',
      ) +
      path('M182 50H240V220H206Q200 190 182 190z', '#3a0f3a', 'opacity=".25"'),
  ) +
  box(152, 146, 56, 14, 3, lit('#fff', '#f0dfe6', '#b9a0bd')) +
  bars(180, 156, 7, 7, 4, 6, '#ffcf5c') +
  box(169, 78, 22, 9, 3, '#fff') +
  wood(-6, 370, 214, 240, 1.2, fall('#3f6a8a', '#1d3560'));

/**
 * All six posts end at y 188, the height that itsukushima passes to mirrored; move both together
 * or the reflection comes away from the gate. The beams follow the posts in order to cover their
 * upper ends.
 */
const torii =
  box(112, 72, 17, 116, 4, surface(RED)) +
  box(231, 72, 17, 116, 4, surface(RED)) +
  [96, 138, 222, 264].map((x) => box(x - 4, 136, 8, 52, 2, RED.dark)).join('') +
  box(92, 132, 52, 8, 2, RED.base) +
  box(216, 132, 52, 8, 2, RED.base) +
  box(92, 100, 176, 13, 2, surface(RED)) +
  box(172, 80, 16, 24, 1, '#fcc935') +
  path('M70 66Q180 88 290 66L286 84Q180 102 74 84z', surface(RED)) +
  path('M62 58Q180 82 298 58L296 68Q180 92 64 68z', '#4f3a4a');

const itsukushima =
  sky('#ff8f70', '#ffc18a', '#ffe8b8') +
  sun(180, 122, 22, '#fff6d8') +
  path('M0 132Q50 92 110 124T220 116 300 96 360 118V170H0z', fall('#9a6f9c', '#c08a96')) +
  path('M0 152Q90 134 180 150T360 142V172H0z', '#7a5a8a') +
  path('M0 168H360V240H0z', fall('#f7a888', '#4f6aa8')) +
  mirrored(torii, 188, 0.3) +
  glints('#fff', [30, 190, 50], [150, 198, 60], [270, 186, 50], [90, 222, 50], [220, 226, 50]);

/**
 * Centred on x with its foot at y; the wall runs 4 units further down, behind whatever is painted
 * next. The number of windows follows the width: 46 / 17 rounds to 3, and 140 / 17 rounds to 8.
 */
const tier = (x: number, y: number, w: number, h: number) =>
  box(x - w / 2, y - h, w, h + 4, 0, lit('#ffffff', '#f7f4fb', '#cdc5de')) +
  bars(x, y - 2, Math.round(w / 17), 15, 6, 9, '#5f6a86');
/**
 * Unlike the other palettes here, deep is nearly white instead of the darkest shade, so parts that
 * a helper paints with it come out pale.
 */
const CASTLE_ROOF = { light: '#b5c3d6', base: '#7f90aa', dark: '#566783', deep: '#f4f1fa' };
/**
 * The keep is stacked from the bottom up, each wall followed by its roof, so that a storey
 * overlaps the roof beneath it. Its walls narrow from 140 through 110 and 78 to 54 around x 182.
 */
const himeji =
  sky('#4fa9ee', '#b3dff8', '#fdeaf1') +
  cloud(50, 60, 0.7) +
  cloud(326, 92, 0.6) +
  path('M70 214L96 164H270L296 214z', lit('#e8dfd2', '#b9ab9f', '#857a7c')) +
  line('M92 184H130M146 178H190M210 188H250M110 200H160M190 202H240', '#8a7d7c', 3.5, 'opacity=".6"') +
  tier(84, 176, 46, 22) +
  eaves(84, 156, 64, 17, 30, CASTLE_ROOF) +
  tier(280, 176, 46, 22) +
  eaves(280, 156, 64, 17, 30, CASTLE_ROOF) +
  tier(182, 166, 140, 24) +
  eaves(182, 146, 172, 18, 120, CASTLE_ROOF) +
  tier(182, 130, 110, 16) +
  eaves(182, 116, 140, 18, 94, CASTLE_ROOF) +
  gable(182, 114, 64, 24, CASTLE_ROOF) +
  path('M160 112L182 96 204 112z', '#fff') +
  tier(182, 92, 78, 12) +
  eaves(182, 82, 106, 16, 66, CASTLE_ROOF) +
  tier(182, 68, 54, 12) +
  eaves(182, 60, 82, 24, 40, CASTLE_ROOF) +
  gable(182, 58, 34, 14, CASTLE_ROOF) +
  path('M160 38Q156 26 164 26L168 36zM204 38Q208 26 200 26L196 36z', '#fcc935') +
  wood(-6, 126, 206, 240, 1.6, BLOSSOM) +
  wood(238, 370, 204, 240, 1.6, BLOSSOM) +
  wood(-6, 370, 224, 240, 1.2, fall('#ffc3da', '#e87aa6'));

/**
 * The three storeys share the centre x 183: 122 + 61, 128 + 55 and 148 + 35. A change of width
 * needs a new left edge too, because box takes the edge while eaves, bars and arches are given the
 * centre.
 */
const pavilion =
  box(122, 154, 122, 26, 0, '#fff3dc') +
  columns(183, 180, 8, 16, 5, 28, STONE.red) +
  box(116, 178, 134, 5, 1, '#8f4a2a') +
  eaves(183, 156, 158, 14, 112, STONE.slate) +
  box(128, 112, 110, 34, 0, surface(STONE.gold)) +
  bars(183, 142, 7, 15, 9, 22, '#c27c0c') +
  line('M120 140H246', '#fff2a6', 4) +
  eaves(183, 114, 152, 18, 90, STONE.slate) +
  box(148, 74, 70, 26, 0, surface(STONE.gold)) +
  arches(183, 97, 4, 16, 9, 18, '#c27c0c', true) +
  line('M140 97H226', '#fff2a6', 4) +
  eaves(183, 78, 112, 28, 10, STONE.slate) +
  path('M178 50Q176 40 168 36Q180 30 184 38Q190 28 198 32Q190 40 188 50z', '#fcc935');

const goldenPavilion =
  sky('#8fcdf0', '#dff1ee', '#fff3cf') +
  path('M0 130Q70 80 150 112T360 96V190H0z', fall('#7fb08a', '#4f8a62')) +
  wood(-6, 370, 140, 190, 1.4, fall('#5fa457', '#2f7248')) +
  wood(250, 350, 158, 190, 1.2, fall('#ff9a4a', '#d94f35')) +
  path('M0 184H360V240H0z', fall('#7fb5a0', '#2f6f6c')) +
  mirrored(pavilion, 185, 0.4) +
  pine(64, 190, 96) +
  pine(30, 194, 70) +
  pine(306, 192, 82) +
  path('M0 192Q40 182 90 192Q60 202 0 200zM272 192Q310 184 360 190V200Q310 204 272 192z', '#6fa04f') +
  glints('#fff', [30, 216, 40], [120, 226, 50], [240, 212, 46]);

/**
 * Drawn around its own origin, with posts from -70 to 70, so that scaling keeps it centred. The
 * result is a function that takes the transform for one copy.
 */
const gate = stamp(
  box(-70, -62, 14, 122, 4, lit('#ff9a66', '#f2552f', '#bd3528')) +
    box(56, -62, 14, 122, 4, lit('#ff9a66', '#e84a2c', '#a82a26')) +
    box(-71, 44, 16, 20, 3, '#2a2433') +
    box(55, 44, 16, 20, 3, '#2a2433') +
    box(-66, -52, 132, 9, 1, '#d8402a') +
    path('M-88-78Q0-66 88-78L84-62Q0-52-84-62z', lit('#ff9a66', '#f2552f', '#bd3528')) +
    path('M-90-84Q0-70 90-84L88-76Q0-64-88-76z', '#2a2433'),
);
/**
 * Gates go from small to large so that nearer ones cover farther ones, each about a quarter bigger
 * than the last. Size 0.2 is moved to y 117.6 and scaled by 0.228, which puts its feet near 132,
 * where the path begins; size 1.25 is moved to y 136.5 and scaled by 1.425.
 */
const fushimiInari =
  sky('#2f6b4a', '#5fa45a', '#a9cf6a') +
  wood(-6, 370, 40, 240, 2.6, '#3f8a4a') +
  wood(-6, 370, 96, 240, 2, '#2f7342') +
  circle(180, 118, 34, '#fff6c8') +
  path('M174 132H186L290 240H70z', fall('#f1e2c4', '#b9a08c')) +
  [0.2, 0.25, 0.31, 0.385, 0.48, 0.6, 0.76, 0.97, 1.25]
    .map((size) => gate(`transform="translate(180 ${114 + size * 18}) scale(${size * 1.14})"`))
    .join('');

export const japan = {
  'mount-fuji': mountFuji,
  'tokyo-tower': tokyoTower,
  'itsukushima-shrine': itsukushima,
  'himeji-castle': himeji,
  'golden-pavilion-kyoto': goldenPavilion,
  'fushimi-inari-shrine': fushimiInari,
};

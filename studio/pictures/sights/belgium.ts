/*
 * Draws three Belgian scenes as SVG strings, each a concatenation painted from back to front on a
 * 360 by 240 area. Two begin with a sky, and the fountain begins with a wall that fills the whole
 * area. Figures that stand on a spot, such as the boy and the swans, are drawn around their own
 * origin and then moved into place. Tubes, windows and similar details are often painted twice, a
 * wide layer first and a narrower one over it, to give them an edge.
 */
import { across, ball, fall, lit } from '../ink';
import { cloud, shadow } from '../parts';
import { at, box, circle, line, path } from '../shapes';
import { arches, bars, block, STONE } from './building';
import { glints, ground, sky, tree, wood } from './nature';

/**
 * Centre x, centre y and radius of each ball. The centres repeat the corner points written into
 * the tube paths of the scene, so moving a ball means editing those paths as well. The order is
 * the paint order: the ball at 108 with radius 20 starts at 88 and covers the lower edge of the
 * one at 78, which ends at 93. The tuple type makes all three values definite numbers, so no
 * defaults are needed.
 */
const BALLS: [number, number, number][] = [
  [180, 32, 17],
  [126, 62, 17],
  [234, 62, 17],
  [180, 78, 15],
  [180, 108, 20],
  [126, 138, 18],
  [234, 138, 18],
  [180, 154, 16],
  [180, 192, 19],
];
/**
 * The tubes are laid down 6 wide in grey, then 2.4 wide in a light tone as a highlight. The second
 * path leaves out the edges through 180,78 and 180,154, so those stay darker. The balls follow to
 * hide the joints, each with a sagging seam scaled by its radius.
 */
const atomium =
  sky('#2f8ce4', '#93cdf5', '#e6f3f8') +
  cloud(54, 66, 0.7) +
  cloud(316, 90, 0.7) +
  wood(-6, 370, 178, 214, 1.1, fall('#7fbf4f', '#3f8040')) +
  ground(202, '#b9e46a', '#6fae3f') +
  shadow(180, 212, 90, 10) +
  line('M126 138L110 208M234 138L250 208', '#9aa8ba', 6) +
  line(
    'M180 32L126 62V138L180 192 234 138V62zM180 32V192M126 62L180 108 234 62M126 138L180 108 234 138M126 62L180 78 234 62M180 78V154M126 138L180 154 234 138',
    '#8494a8',
    6,
  ) +
  line(
    'M180 32L126 62V138L180 192 234 138V62zM180 32V192M126 62L180 108 234 62M126 138L180 108 234 138',
    '#e6edf4',
    2.4,
  ) +
  BALLS.map(
    ([x, y, r]) =>
      circle(x, y, r, ball('#ffffff', '#d5dfe9', '#8fa0b5', '#5a6a80')) +
      line(
        `M${x - r * 0.86} ${y + r * 0.2}Q${x} ${y + r * 0.5} ${x + r * 0.86} ${y + r * 0.2}`,
        '#5f7088',
        2,
      ),
  ).join('') +
  block(180, 216, 50, 10, STONE.granite) +
  tree(34, 214, 50) +
  tree(326, 214, 50);

const boy =
  path('M-13-2L-11-26H-1L-2-2zM3-2L2-26H12L13-2z', lit('#b58a5a', '#7a5434')) +
  path('M-16-24Q-18-50-10-54H11Q19-50 14-24Q0-16-16-24z', lit('#c99a66', '#8f6440', '#5f4028')) +
  circle(1, -66, 13, lit('#d0a26c', '#8f6440')) +
  path('M-13-66Q-14-82 2-82T15-64Q10-74 0-73T-13-66z', '#6b4829') +
  line('M-11-50Q-22-40-10-26', '#8f6440', 7) +
  line('M12-50Q22-40 6-27', '#a87848', 7) +
  circle(-4, -65, 1.6, '#3f2a1c') +
  circle(6, -65, 1.6, '#3f2a1c') +
  line('M-2-58Q1-55 5-58', '#3f2a1c', 2);
/**
 * The boy's soles, 2 above his origin, come to about 152 at scale 1.06, level with the top of the
 * slab. The stream starts at his hands with fixed coordinates, so moving or resizing him means
 * moving both water lines too. The chips fan out by (k - 2) * 2, from -4 to 4 at the tip, and
 * alternate between two heights.
 */
const mannekenPis =
  path('M0 0H360V240H0z', lit('#e9d9c4', '#c4ae9a', '#958078')) +
  line(
    'M0 36H360M0 72H360M0 108H360M0 144H360M0 180H360M50 0V36M140 0V36M230 0V36M320 0V36M90 36V72M280 36V72M40 72V108M330 72V108M86 108V144M282 108V144M40 144V180M320 144V180',
    '#8f7a70',
    2,
    'opacity=".35"',
  ) +
  path('M106 202V92Q106 26 180 26T254 92V202z', lit('#f7ead6', '#d9c3aa', '#a8917f')) +
  path('M122 202V94Q122 42 180 42T238 94V202z', fall('#7a6a6c', '#a3908a')) +
  path('M180 42Q154 58 148 90Q170 70 180 88Q190 70 212 90Q206 58 180 42z', lit('#f7ead6', '#c9b096')) +
  path('M150 202L156 160H204L210 202z', lit('#efe0ca', '#c4ad96', '#8f7a6c')) +
  box(148, 152, 64, 10, 2, '#f7ead6') +
  at(180, 154, boy, 1.06) +
  line('M186 127Q214 128 222 204', '#dff4ff', 4.5) +
  line('M188 126Q214 128 221 196', '#fff', 1.6) +
  path('M92 206H268L256 232H104z', lit('#f0e2cd', '#c4ad96', '#8f7a6c')) +
  path('M104 206H256Q250 214 180 214T104 206z', '#7fcbe8') +
  circle(222, 208, 8, '#fff', 'opacity=".7"') +
  line('M60 240V168M300 240V168M60 176H100M300 176H260M60 196H94M300 196H266', '#3f3a44', 4) +
  circle(60, 164, 5, '#3f3a44') +
  circle(300, 164, 5, '#3f3a44') +
  // A cone of chips.
  at(
    318,
    226,
    path('M-24-20H24L18 12H-18z', lit('#ffffff', '#dbe4ee')) +
      [-18, -9, 0, 9, 18]
        .map((x, k) => line(`M${x} -20L${x + (k - 2) * 2} ${-42 - (k % 2) * 8}`, '#ffc935', 7))
        .join('') +
      path('M-24-20H24L22-10H-22z', '#e8414b'),
    0.9,
  );

/**
 * Draws a house with a stepped gable, centred on x. Four steps of 8, each a tenth of the width,
 * lead up on either side to a landing two tenths wide, so the house is 32 taller than h. White
 * window shapes go first, and the dark panes over them are narrower, 4 shorter and set 1 higher.
 */
const steps = (x: number, w: number, h: number, wall: string) => {
  const l = x - w / 2;
  // The level where the steps begin. For x = 30, w = 64 and h = 74, l is -2, t is 116 and the
  // landing lies at 84, from 23.6 to 36.4.
  const t = 190 - h;
  return (
    path(
      `M${l} 190V${t}H${l + w * 0.1}V${t - 8}H${l + w * 0.2}V${t - 16}H${l + w * 0.3}V${t - 24}H${l + w * 0.4}V${t - 32}H${l + w * 0.6}V${t - 24}H${l + w * 0.7}V${t - 16}H${l + w * 0.8}V${t - 8}H${l + w * 0.9}V${t}H${l + w}V190z`,
      wall,
    ) +
    arches(x, t + 16, 2, w * 0.36, w * 0.2, 20, '#fff') +
    arches(x, t + 46, 2, w * 0.36, w * 0.2, 20, '#fff') +
    arches(x, t + 15, 2, w * 0.36, w * 0.13, 16, '#4a5a70') +
    arches(x, t + 45, 2, w * 0.36, w * 0.13, 16, '#4a5a70')
  );
};
/**
 * In the row of pinnacles, k % 3 is 0 for the first and last, so those stand at 94 on the wide
 * lower tier, and the middle two stand at 50. The canal starts at 188 and is painted after the
 * houses, covering their feet at 190; bridge, reflections and swans have to follow it.
 */
const bruges =
  sky('#5a5fbe', '#c98ab8', '#ffb89a', '#ffe6c4') +
  path('M150 190V92H218V190z', lit('#e0a078', '#b5704f', '#7f4a3c')) +
  path('M158 94V48H210V94z', across('#e0a078', '#b5704f', '#7f4a3c')) +
  path('M164 50V14H204V50z', across('#f0c49a', '#c98a64', '#8f5844')) +
  arches(184, 48, 3, 12, 6, 26, '#5a3a44', true) +
  arches(184, 88, 2, 20, 10, 32, '#5a3a44', true) +
  [150, 158, 210, 218]
    .map((x, k) =>
      path(`M${x - 4} ${k % 3 ? 50 : 94}L${x} ${k % 3 ? 28 : 70} ${x + 4} ${k % 3 ? 50 : 94}z`, '#f0c49a'),
    )
    .join('') +
  bars(184, 12, 6, 7, 4, 6, '#f0c49a') +
  circle(184, 112, 9, '#ffe9a8') +
  line('M184 106V112L188 114', '#5a3a44', 2) +
  steps(30, 64, 74, '#c9603f') +
  steps(94, 58, 86, '#f0d9b5') +
  steps(258, 60, 84, '#b54f3c') +
  steps(324, 68, 72, '#e0a86a') +
  block(184, 190, 66, 50, STONE.tile) +
  path('M146 142L158 124H210L222 142z', '#7f3a30') +
  arches(184, 178, 4, 15, 8, 20, '#ffe0a0') +
  path('M0 188H360V240H0z', fall('#c98a9c', '#3f4480')) +
  path('M104 200V194Q184 150 264 194V200H240Q184 172 128 200z', lit('#d9b090', '#a07a68')) +
  `<g opacity=".25">${path('M150 200H218V240H150zM0 200H60V226H0zM290 200H360V226H290z', '#5a2a34')}</g>` +
  glints('#ffe6c4', [16, 206, 44], [270, 208, 50], [150, 228, 60]) +
  swan(80, 226, 0.9) +
  swan(250, 230, 1) +
  wood(326, 372, 196, 240, 0.8, '#5f7a55');
/**
 * A function declaration on purpose of order: it is hoisted, so the scene above can call it while
 * the module loads. As a const arrow in this place it would throw there.
 */
function swan(x: number, y: number, size: number) {
  return at(
    x,
    y,
    path('M-22-4Q-24-16-8-14Q4-20 18-14Q12 2-6 2T-22-4z', '#fff') +
      line('M-18-10Q-26-18-18-26T-24-36', '#fff', 5) +
      path('M-26-38L-34-33-25-32z', '#ff8a2c'),
    size,
  );
}

export const belgium = {
  atomium,
  'manneken-pis': mannekenPis,
  'belfry-of-bruges': bruges,
};

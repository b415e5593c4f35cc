import { across, fall, glow } from '../ink';
import { cloud, surface } from '../parts';
import { at, box, circle, line, path } from '../shapes';
import { arches, bars, block, columns, STONE } from './building';
import { glints, ground, mirrored, palm, sky, tree } from './nature';

const TILE = { light: '#ff9a5c', base: '#ec5f35', dark: '#b93d2c', deep: '#7a2424' };
/** A steep roof in layers, orange with a green rim; its ends curl like a flame. */
const wat = (x: number, y: number, w: number, h: number) =>
  [1, 0.78, 0.56]
    .map((part, index) => {
      const half = (w / 2) * part;
      const foot = y - h * 0.26 * index;
      const top = foot - h * 0.5;
      return (
        path(
          `M${x - half} ${foot}Q${x - half * 0.8} ${top + h * 0.1} ${x - half * 0.72} ${top}H${x + half * 0.72}Q${x + half * 0.8} ${top + h * 0.1} ${x + half} ${foot}z`,
          '#2f9a5f',
        ) +
        path(
          `M${x - half * 0.84} ${foot - 5}L${x - half * 0.68} ${top + 5}H${x + half * 0.68}L${x + half * 0.84} ${foot - 5}z`,
          surface(TILE),
        ) +
        line(
          `M${x - half - 4} ${foot - 8}Q${x - half} ${foot - 1} ${x - half * 0.9} ${foot - h * 0.14}M${x + half + 4} ${foot - 8}Q${x + half} ${foot - 1} ${x + half * 0.9} ${foot - h * 0.14}`,
          '#fcc935',
          3.5,
        )
      );
    })
    .join('') +
  path(`M${x - w * 0.2} ${y - h}L${x} ${y - h - w * 0.2} ${x + w * 0.2} ${y - h}z`, '#fcc935') +
  line(`M${x} ${y - h - w * 0.18}Q${x - 4} ${y - h - w * 0.3} ${x + 5} ${y - h - w * 0.36}`, '#fcc935', 3.5);

const chedi = (x: number, y: number, w: number, h: number) =>
  path(
    `M${x - w / 2} ${y}V${y - h * 0.1}H${x - w * 0.42}V${y - h * 0.18}H${x - w * 0.36}Q${x - w * 0.34} ${y - h * 0.42} ${x - w * 0.12} ${y - h * 0.5}V${y - h * 0.56}H${x - w * 0.08}L${x} ${y - h}L${x + w * 0.08} ${y - h * 0.56}H${x + w * 0.12}V${y - h * 0.5}Q${x + w * 0.34} ${y - h * 0.42} ${x + w * 0.36} ${y - h * 0.18}H${x + w * 0.42}V${y - h * 0.1}H${x + w / 2}V${y}z`,
    surface(STONE.gold),
  ) +
  line(
    `M${x - w * 0.4} ${y - h * 0.18}H${x + w * 0.4}M${x - w * 0.1} ${y - h * 0.6}H${x + w * 0.1}M${x - w * 0.07} ${y - h * 0.68}H${x + w * 0.07}`,
    '#fff2a6',
    3,
  );

const grandPalace =
  sky('#3f9fe8', '#a3dbf7', '#fdf3d6') +
  cloud(330, 44, 0.6) +
  chedi(82, 196, 104, 168) +
  chedi(332, 196, 50, 130) +
  block(212, 200, 176, 66, STONE.marble) +
  columns(212, 200, 9, 20, 8, 66, STONE.gold) +
  bars(212, 194, 8, 20, 8, 40, '#3f6fb8') +
  wat(212, 142, 212, 60) +
  block(212, 202, 76, 66, STONE.marble) +
  columns(212, 200, 4, 21, 8, 60, STONE.gold) +
  bars(212, 198, 3, 21, 9, 42, '#2f5aa5') +
  wat(212, 146, 104, 54) +
  box(-4, 196, 368, 12, 1, fall('#fff', '#d9d3e6')) +
  ground(206, '#b5df68', '#6cae45') +
  path('M186 206H238L262 240H162z', '#f3e6d2') +
  tree(34, 232, 48) +
  tree(326, 232, 48) +
  tree(122, 228, 34) +
  tree(296, 226, 32);

/** A steep tower of porcelain, 90 wide and 190 high. */
const prang = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    path(
      'M-56 0V-12H-48V-26H-40V-42H-33V-58H-27L-21-84Q-20-130-9-156H9Q20-130 21-84L27-58H33V-42H40V-26H48V-12H56V0z',
      across('#fff6e6', '#e9cfc0', '#a8839a'),
    ) +
      line('M-50-12H50M-42-26H42M-35-42H35M-28-58H28', '#e8836f', 3.5) +
      line('M-21-84H21M-19-104H19M-16-124H16M-12-142H12', '#5fae9a', 3.5) +
      arches(0, -62, 1, 1, 15, 24, '#8f5f86', true) +
      path('M-8 0L-5-58H5L8 0z', '#fff6e6') +
      path('M-5-156L0-190 5-156z', '#fcc935'),
    size,
  );
const watArun =
  sky('#4a3f9c', '#c96aa5', '#ff9f7a', '#ffd99a') +
  circle(180, 120, 120, glow('#ffe9b888', '#ffe9b800')) +
  prang(76, 200, 0.6) +
  prang(284, 200, 0.6) +
  prang(126, 200, 0.46) +
  prang(234, 200, 0.46) +
  prang(180, 202, 0.94) +
  box(-4, 194, 368, 12, 1, fall('#fff3e0', '#c9a5b0')) +
  palm(24, 198, 66) +
  palm(336, 198, 70, -1) +
  path('M0 205H360V240H0z', fall('#d97f95', '#3f3585')) +
  glints('#ffd99a', [30, 214, 40], [150, 214, 60], [290, 212, 40], [90, 232, 30]) +
  path('M112 222Q126 232 180 232T262 212L270 204Q256 240 196 240H148Q122 236 112 222z', '#7a3f2c') +
  line('M150 226V210H222V226', '#fff3e0', 3) +
  path('M142 212Q186 198 230 212z', '#2fa58f');

const PEARL = { light: '#ffffff', base: '#f4f8ff', dark: '#c3d2ea', deep: '#8ea4c9' };
const flame = (x: number, y: number, h: number, turn = 1) =>
  path(
    `M${x} ${y}Q${x + 9 * turn} ${y - h * 0.5} ${x + 3 * turn} ${y - h}Q${x - 9 * turn} ${y - h * 0.6} ${x - 7 * turn} ${y}z`,
    PEARL.light,
  );
const whiteHall =
  block(180, 182, 128, 56, PEARL) +
  arches(180, 180, 5, 22, 10, 36, '#8ea4c9', true) +
  [
    [178, 128, 44],
    [132, 98, 40],
    [88, 68, 34],
  ]
    .map(([w = 0, y = 0, h = 0]) => {
      const half = w / 2;
      return (
        path(
          `M${180 - half} ${y}Q${180 - half * 0.5} ${y - h * 0.4} 180 ${y - h - 8}Q${180 + half * 0.5} ${y - h * 0.4} ${180 + half} ${y}z`,
          surface(PEARL),
        ) +
        path(
          `M${180 - half * 0.6} ${y}Q${180 - half * 0.3} ${y - h * 0.34} 180 ${y - h * 0.7}Q${180 + half * 0.3} ${y - h * 0.34} ${180 + half * 0.6} ${y}z`,
          '#b3c6e4',
          'opacity=".6"',
        ) +
        flame(180 - half, y + 2, 26) +
        flame(180 + half, y + 2, 26, -1) +
        flame(180 - half * 0.66, y - h * 0.26, 18) +
        flame(180 + half * 0.66, y - h * 0.26, 18, -1)
      );
    })
    .join('') +
  path('M176 30L180 4 184 30z', PEARL.light) +
  [112, 248]
    .map((x) =>
      path(`M${x - 12} 182V158L${x - 5} 142 ${x} 96 ${x + 5} 142 ${x + 12} 158V182z`, surface(PEARL)),
    )
    .join('');
const whiteTemple =
  sky('#1f6fd0', '#62b4f0', '#c9ecfa') +
  cloud(40, 66, 0.7, 0.8) +
  cloud(326, 90, 0.7, 0.8) +
  path('M0 182H360V240H0z', fall('#8fd6ec', '#2f8fc0')) +
  mirrored(whiteHall, 183, 0.35) +
  path('M164 182H196L222 240H138z', surface(PEARL)) +
  line('M162 184L130 240M198 184L230 240', '#fff', 8) +
  [0, 1, 2]
    .map(
      (index) =>
        flame(156 - index * 11, 196 + index * 18, 22 + index * 4) +
        flame(204 + index * 11, 196 + index * 18, 22 + index * 4, -1),
    )
    .join('') +
  glints('#fff', [30, 206, 40], [280, 206, 40], [50, 228, 50], [270, 230, 40]) +
  [22, 338].map((x) => tree(x, 190, 52)).join('');

export const thailand = {
  'grand-palace-bangkok': grandPalace,
  'wat-arun': watArun,
  'white-temple-chiang-rai': whiteTemple,
};

import { fall, inside, lit } from '../ink';
import { cloud, shadow } from '../parts';
import { at, box, circle, line, oval, path } from '../shapes';
import { sky } from './nature';

/** A llama that looks to the left; it stands on 0,0. */
const llama = (wool: string, shade: string, blanket = '') =>
  line('M-14-2V-26M-4-2V-24M14-2V-26M22-2V-26', shade, 6) +
  path('M-24-34Q-26-50-10-50H18Q32-50 30-34Q28-18 14-20H-8Q-22-18-24-34z', wool) +
  path('M-26-34Q-34-66-30-82Q-24-90-16-84Q-12-62-8-42z', wool) +
  path('M-30-92L-27-80-23-80z M-20-94L-21-80-16-81z', shade) +
  path('M-40-78Q-42-88-28-88T-14-80Q-16-70-30-71Q-38-71-40-78z', wool) +
  circle(-27, -81, 2.2, '#2f2430') +
  circle(30, -44, 6, wool) +
  blanket;

const house = (x: number, y: number, w: number) =>
  path(
    `M${x} ${y}V${y - 14}L${x + w * 0.3} ${y - 27}L${x + w * 0.6} ${y - 14}V${y}z`,
    lit('#f3e9d8', '#c9bca8', '#988c82'),
  ) +
  path(`M${x + w * 0.6} ${y}V${y - 14}H${x + w}V${y}z`, '#8f8480') +
  box(x + w * 0.22, y - 12, w * 0.16, 12, 1, '#5b4f52');

const terraces = (x: number, y: number, w: number, n: number, step: number) =>
  Array.from({ length: n }, (_, index) => {
    const down = y + index * step;
    return (
      path(
        `M${x - index * 7} ${down}Q${x + w / 2} ${down + 8} ${x + w + index * 6} ${down}V${down + step * 0.55}Q${x + w / 2} ${down + 8 + step * 0.55} ${x - index * 7} ${down + step * 0.55}z`,
        '#d2c5b2',
      ) +
      path(
        `M${x - index * 7} ${down + step * 0.5}Q${x + w / 2} ${down + 8 + step * 0.5} ${x + w + index * 6} ${down + step * 0.5}V${down + step}Q${x + w / 2} ${down + 8 + step} ${x - index * 7} ${down + step}z`,
        '#8fc64c',
      )
    );
  }).join('');

const PEAK = 'M186 150Q200 84 222 46Q236 22 250 42Q276 88 300 160z';
const machuPicchu =
  sky('#7fb8ea', '#cfe6f0', '#fff3da') +
  path('M0 120L50 70 96 110 140 84 190 130V200H0z', fall('#9fb8d3', '#a9c7c0')) +
  path('M260 130L310 66 360 100V200H260z', fall('#93b0c9', '#a3c4b5')) +
  cloud(70, 118, 0.9, 0.85) +
  cloud(326, 128, 0.8, 0.85) +
  path(PEAK, lit('#9fc974', '#4f8f4f', '#2c5f46')) +
  inside(
    path(PEAK, '#000'),
    path('M238 28Q244 90 232 170H320V30z', '#143a3a', 'opacity=".3"') +
      line('M214 70L206 110M232 60L222 96', '#d9e6b0', 6, 'opacity=".4"'),
  ) +
  path('M150 156Q160 124 178 116Q194 118 200 152z', lit('#8fbf68', '#3f7f48')) +
  path('M-10 240V190Q60 148 150 146T310 150Q350 170 370 210V240z', fall('#9fd055', '#4f9442')) +
  terraces(236, 160, 84, 5, 15) +
  path('M96 174Q170 160 228 172L222 182H88z', '#b9e070') +
  [
    [70, 160, 30],
    [108, 156, 30],
    [146, 153, 30],
    [184, 156, 30],
    [42, 190, 38],
    [84, 191, 38],
    [126, 191, 38],
    [168, 190, 38],
  ]
    .map(([x = 0, y = 0, w = 0]) => house(x, y, w))
    .join('') +
  box(60, 190, 152, 6, 1, '#c4b7a4') +
  terraces(62, 200, 140, 3, 14) +
  shadow(304, 232, 26, 5) +
  at(300, 232, llama('#fff6e6', '#c9ab8c'), 0.72);

/** The hummingbird, its beak to the left. */
const BIRD =
  'M-156 2H-62Q-58-14-44-14L-30-9V-66H-20V-10H-12V-92H-2V-10H6V-84H16V-10H24V-62H34V-8L52-5 122-22 124-13 60 0 128 2 128 11 60 8 120 30 116 38 52 14 34 16V66H24V17H16V88H6V18H-2V96H-12V18H-20V70H-30V16L-44 17Q-58 16-62 6H-156z';
const nazca =
  path('M0 0H360V240H0z', lit('#f0bb8a', '#d99668', '#b9714f')) +
  path(
    'M0 30Q80 50 130 10L150 0H176Q120 70 0 56zM360 190Q300 200 262 240H290Q320 212 360 210z',
    '#c47f58',
    'opacity=".5"',
  ) +
  [
    [30, 150, 12],
    [70, 216, 15],
    [300, 40, 12],
    [330, 120, 14],
    [100, 40, 9],
    [200, 222, 10],
  ]
    .map(([x = 0, y = 0, r = 0]) => oval(x, y, r, r * 0.5, '#b06a4a', 'opacity=".5"'))
    .join('') +
  line(BIRD, '#a35f43', 6, 'transform="translate(202 107) rotate(24)" opacity=".6"') +
  line(BIRD, '#fff3da', 4.5, 'transform="translate(200 104) rotate(24)"') +
  `<g transform="translate(62 178) rotate(-32) scale(.86)">${
    path(
      'M-28 12H28V20H-28zM-4-16H4V42H-4zM-11 36H11V42H-11z',
      '#5f3228',
      'opacity=".35" transform="translate(10 20)"',
    ) +
    box(-32, -6, 64, 11, 5, lit('#fff', '#cfdbe8')) +
    box(-5, -20, 10, 48, 5, lit('#fff', '#d3dee9')) +
    box(-13, 20, 26, 7, 3, '#e8414b') +
    box(-4, -12, 8, 8, 3, '#3f7fc0')
  }</g>`;

const STRIPES = [
  '#f6d27a',
  '#d8573f',
  '#f3a35c',
  '#8f3f5c',
  '#7fc0a8',
  '#f6e0a0',
  '#c44a4a',
  '#e8925a',
  '#9a5a86',
  '#6fae9a',
];
const SLOPE = 'M-10 210Q60 150 120 110Q170 64 206 56Q236 70 270 116T370 196V240H-10z';
const rainbowMountain =
  sky('#2f86de', '#8fcaf3', '#eaf5f8') +
  cloud(60, 50, 0.7) +
  path('M200 120L262 60 300 92 360 50V200H200z', lit('#ffffff', '#c9d9ec', '#93abcf')) +
  path('M0 130L40 100 90 130V200H0z', '#a98a8f') +
  path(SLOPE, '#e8b06a') +
  inside(
    path(SLOPE, '#000'),
    STRIPES.map((color, index) =>
      path(
        `M206 56Q${150 - index * 6 + index * 22} ${130 + index * 2} ${-70 + index * 52} 250H${-16 + index * 52}Q${176 - index * 6 + index * 22} ${130 + index * 2} 206 56z`,
        color,
      ),
    ).join('') + path('M206 50Q240 120 260 250H380V50z', '#4f1f4a', 'opacity=".2"'),
  ) +
  path('M0 214Q120 196 220 218T360 212V240H0z', fall('#c9a05a', '#8f6f45')) +
  shadow(92, 228, 36, 6) +
  at(
    92,
    228,
    llama(
      '#fffaf0',
      '#d9bfa3',
      path('M-12-52H22V-28H-12z', '#e8414b') +
        line('M-10-45H20M-10-35H20', '#fcc935', 4) +
        line('M-10-40H20', '#26ade4', 4) +
        line('M-28-64L-14-62', '#e8414b', 5) +
        circle(-30, -92, 4, '#e8414b') +
        circle(-19, -93, 4, '#fcc935'),
    ),
    1.08,
  );

export const peru = {
  'machu-picchu': machuPicchu,
  'nazca-lines': nazca,
  'rainbow-mountain-peru': rainbowMountain,
};

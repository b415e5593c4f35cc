/*
 * Composes three mountain and temple scenes as SVG strings while the module loads, painting from
 * the sky forward to the figures in front. Strings of flags, a pair of eyes and storeyed towers
 * are worked out from a few numbers by helpers, whose markup is joined straight into the scenes.
 * The flags serve two scenes, and the brick shades are shared by the towers and the square around
 * them. Helpers and shared constants must be defined before the scenes, because those call them at
 * once.
 */
import { fall, inside, lit } from '../ink';
import { cloud } from '../parts';
import { box, circle, line, path } from '../shapes';
import { arches, bars, roof } from './building';
import { ground, sky } from './nature';

/**
 * The flags take these colours in turn through k % 5, so the list and that 5 have to change
 * together. Flag 12, the last of 13, gets index 2.
 */
const FLAGS = ['#2f7fe0', '#ffffff', '#e8414b', '#2fae6c', '#ffd23a'];
/** Prayer flags on a line that hangs from one point to another. */
const flags = (x1: number, y1: number, x2: number, y2: number, sag: number, n: number, size = 9) =>
  path(
    `M${x1} ${y1}Q${(x1 + x2) / 2} ${(y1 + y2) / 2 + 2 * sag} ${x2} ${y2}`,
    'none',
    'stroke="#7a6a5c" stroke-width="1.4"',
  ) +
  Array.from({ length: n }, (_, k) => {
    // The half step puts each flag in the middle of its share of the line, so none hangs on an end
    // point. With 13 flags t runs from about 0.04 to 0.96; with n at 0 this never runs.
    const t = (k + 0.5) / n;
    // A plain blend is exact here because the control point of the curve lies halfway between both
    // ends in x.
    const x = x1 + (x2 - x1) * t;
    // This is the height of the curve drawn above: a control point 2 * sag below the middle adds
    // 2t(1 - t) * 2 * sag. From 152 to 184 with a sag of 8, the middle is 168 + 8 = 176. If the
    // curve changes and this does not, the flags leave their line.
    const y = y1 + (y2 - y1) * t + 4 * sag * t * (1 - t);
    return box(x - size / 2, y, size, size * 1.15, 0, FLAGS[k % 5] ?? '');
  }).join('');

/**
 * The same outline is used to fill the mountain and to hold its snow, so both follow when it is
 * edited.
 */
const PEAK = 'M60 190L110 130 150 86 176 52 196 30 214 54 236 76 270 124 320 190z';
/**
 * The snow starts at y 24, above the summit at 30, and depends on inside to trim it to the peak.
 * Rows that mix a number and a string give both elements a union type, which is why the tents use
 * Number(x) and a template for the colour. A tent at 40 spans 22 to 58. Both strings of flags
 * start at 185 152, just below the top of the pole, and the yak comes last as the nearest thing.
 */
const everest =
  sky('#1f5fc4', '#5fa5ea', '#cfe6f6') +
  path(
    'M-10 190L20 120 60 92 96 130 130 190zM230 190L276 116 300 84 330 104 370 160V190z',
    lit('#d5e2f2', '#93a9cc', '#6a80ac'),
  ) +
  path('M196 30Q250 14 320 26Q270 34 216 56z', '#fff', 'opacity=".75"') +
  path(PEAK, lit('#a3abc4', '#6a7396', '#434b70')) +
  inside(
    path(PEAK, '#000'),
    path('M196 24L150 80 60 190H96L140 130 156 140 176 100 190 116 200 84z', '#fff') +
      path('M196 30L206 90 240 130 250 160 290 190H330L236 76z', '#c4d0e6', 'opacity=".5"') +
      line(
        'M196 60L214 96 238 118M186 84L210 124 250 150M170 112L204 150 240 172',
        '#fff',
        4,
        'opacity=".8"',
      ) +
      path('M170 84L200 78 226 88 240 84 236 78 196 66z', '#e0b56a', 'opacity=".8"'),
  ) +
  path(
    'M-4 180L50 156 110 176 180 164 250 180 310 160 364 176V240H-4z',
    lit('#ffffff', '#e0eaf5', '#a9bdd8'),
  ) +
  path('M-4 206Q120 192 240 208T364 202V240H-4z', fall('#f4f8fc', '#b5c9e0')) +
  [
    [40, '#ffc52e'],
    [80, '#ff7a2c'],
    [290, '#ffc52e'],
    [326, '#3fb5e8'],
  ]
    .map(
      ([x, color]) =>
        path(
          `M${Number(x) - 18} 216Q${Number(x) - 14} 194 ${Number(x)} 194T${Number(x) + 18} 216z`,
          `${color}`,
        ) +
        path(`M${Number(x) - 5} 216Q${Number(x) - 4} 204 ${Number(x)} 203T${Number(x) + 5} 216z`, '#3a3f55'),
    )
    .join('') +
  path('M170 222L176 204 186 198 196 206 200 222z', '#8a8f9f') +
  line('M185 200V150', '#7a5a44', 3) +
  flags(185, 152, 20, 184, 8, 13) +
  flags(185, 152, 350, 180, 8, 13) +
  `<g transform="translate(240 232)">${
    line('M-16 0V-12M-8 0V-11M12 0V-12M19 0V-12', '#2b2430', 6) +
    path('M-26-16Q-28-38-8-38Q4-46 14-36Q30-34 28-10Q10-2-8-4T-26-16z', lit('#5a4a50', '#33282f')) +
    path('M-20-18Q-36-18-36-28Q-34-36-24-34z', '#4a3c42') +
    line('M-26-34Q-38-38-34-48M-20-36Q-14-42-20-50', '#e0d6c4', 3.4) +
    path('M-8-40H12L14-22H-8z', '#e8414b') +
    line('M-8-32H13', '#ffd23a', 3)
  }</g>`;

/**
 * Side is -1 or 1 and multiplies the x offsets alone, so the second eye mirrors the first at the
 * same height. With x 180 and k 1.3 the pupils sit at 165.7 and 194.3. The curl below them is
 * drawn once, outside the loop.
 */
const eyes = (x: number, y: number, k: number) =>
  [-1, 1]
    .map(
      (side) =>
        path(
          `M${x + side * 4 * k} ${y}Q${x + side * 11 * k} ${y - 8 * k} ${x + side * 19 * k} ${y - 2 * k}Q${x + side * 11 * k} ${y + 4 * k} ${x + side * 4 * k} ${y}z`,
          '#fff',
        ) +
        circle(x + side * 11 * k, y - 1.5 * k, 2.8 * k, '#2f5fc0') +
        line(
          `M${x + side * 3 * k} ${y - 7 * k}Q${x + side * 11 * k} ${y - 13 * k} ${x + side * 20 * k} ${y - 6 * k}`,
          '#7a2430',
          1.8 * k,
        ),
    )
    .join('') +
  path(
    `M${x - 1} ${y + 3 * k}q4 ${3 * k} 0 ${6 * k}t4 ${4 * k}`,
    'none',
    `stroke="#7a2430" stroke-width="${1.8 * k}"`,
  );
/**
 * The dome is half an ellipse from x 78 to 282 with its top at 178 - 84 = 94, which the square
 * block covers. Each of the seven tiers moves right by 3.6 and loses 7.2 in width, so the centre
 * stays at 180: 153 + 27 for the first, 174.6 + 5.4 for the last. They rise by 5.4 but are 7 high,
 * and the overlap leaves no gaps between them.
 */
const boudhanath =
  sky('#2f8fe4', '#8fcef5', '#eaf5f4') +
  cloud(50, 92, 0.6) +
  cloud(318, 100, 0.6) +
  path('M16 208V190H344V208z', lit('#ffffff', '#ece8e0', '#bcb4b0')) +
  path('M44 192V176H316V192z', lit('#ffffff', '#ece8e0', '#bcb4b0')) +
  path('M78 178A102 84 0 0 1 282 178z', lit('#ffffff', '#f6f2ea', '#c4bcc0')) +
  path(
    'M90 150Q110 116 134 104Q122 136 134 146T180 150 226 146 226 104Q250 116 270 150Q240 168 180 168T90 150z',
    '#ffc23a',
    'opacity=".85"',
  ) +
  box(148, 70, 64, 34, 1, lit('#ffe27a', '#fbbd2e', '#d9901a')) +
  eyes(180, 88, 1.3) +
  box(142, 64, 76, 7, 1, '#e0a01e') +
  [0, 1, 2, 3, 4, 5, 6]
    .map((k) => box(153 + k * 3.6, 56 - k * 5.4, 54 - k * 7.2, 7, 0, k % 2 ? '#fff0a6' : '#f2b52a'))
    .join('') +
  path('M166 22H194L188 12H172z', '#e8414b') +
  path('M176 12L180 2 184 12z', '#fcc935') +
  flags(180, 16, 20, 172, 14, 15, 8) +
  flags(180, 16, 340, 172, 14, 15, 8) +
  ground(206, '#e6cdb5', '#b89a86') +
  [40, 66, 92, 268, 294, 320].map((x) => box(x - 5, 192, 10, 14, 2, '#d98f2a')).join('') +
  [130, 156, 222]
    .map(
      (x) =>
        path(`M${x - 9} 232L${x - 7} 210Q${x} 204 ${x + 7} 210L${x + 9} 232z`, '#a82f3f') +
        path(`M${x - 7} 210Q${x} 204 ${x + 7} 210L${x - 4} 222z`, '#ffb52e') +
        circle(x, 202, 5.5, '#c98f64'),
    )
    .join('');

/**
 * The keys match those of the roof colours in the tower below; the square picks single shades from
 * here for its walls and steps.
 */
const BRICK = { light: '#d98a64', base: '#b0583f', dark: '#83392f', deep: '#4f2424' };
/**
 * Stacks storeys from the ground up, with x as the centre line and y as the ground. Within a pass
 * the roof follows the wall and covers its upper part, and the topmost storey gets the golden
 * roof. With no floors only the small golden tip remains, standing on y.
 */
const pagoda = (x: number, y: number, size: number, floors: number) => {
  let markup = '';
  // The floor level of the current storey. SVG counts y downwards, so this value gets smaller as
  // the tower grows.
  let foot = y;
  for (let k = 0; k < floors; k++) {
    // Widths shrink as 84, 67, 50, 33 and 16 times size. A sixth storey would come out at -1, so
    // five is the limit.
    const w = (84 - k * 17) * size;
    markup +=
      box(x - w * 0.34, foot - 20 * size, w * 0.68, 20 * size, 0, BRICK.base) +
      bars(x, foot - 9 * size, 3, w * 0.18, w * 0.1, 13 * size, '#4a2420') +
      line(
        `M${x - w * 0.34} ${foot - 6 * size}L${x - w * 0.54} ${foot - 18 * size}M${x + w * 0.34} ${foot - 6 * size}L${x + w * 0.54} ${foot - 18 * size}`,
        '#6b3a28',
        2,
      ) +
      roof(
        x,
        foot - 16 * size,
        w * 1.24,
        18 * size,
        w * 0.5,
        k === floors - 1
          ? { light: '#fff0a6', base: '#f2b52a', dark: '#c9851a', deep: '#8f5a12' }
          : { light: '#c9705a', base: '#94463f', dark: '#6b2f30', deep: '#4a2024' },
      );
    // A wall is 20 high and the step is 32, which leaves 12 units between two walls for the roof.
    foot -= 32 * size;
  }
  // After the loop foot is where one more storey would start, so the tip rests there. For y 164,
  // size 1.06 and 4 floors that is 164 - 135.68 = 28.32, with the point at 11.36, close below the
  // upper edge of the picture.
  return (
    markup + path(`M${x - 5 * size} ${foot}L${x} ${foot - 16 * size} ${x + 5 * size} ${foot}z`, '#fcc935')
  );
};
/**
 * The steps keep their centre at 194, the x of the big tower: 114 + 80 for the lowest and 154 + 40
 * for the highest, so moving the tower means moving them too. They rise by 9 with a height of 10,
 * so they overlap by 1. The ground at 204 is painted after the buildings and hides the bases that
 * reach 206.
 */
const durbar =
  sky('#5f97e0', '#bcd9f0', '#ffeacb') +
  path(
    'M0 140L50 86 90 110 140 70 190 104 250 62 300 100 360 78V170H0z',
    lit('#ffffff', '#d5e2f2', '#a9bfdd'),
  ) +
  path('M0 150Q90 128 180 140T360 134V180H0z', '#8fa58f') +
  box(-4, 140, 96, 66, 0, BRICK.dark) +
  arches(44, 200, 4, 20, 11, 22, '#4a2420') +
  bars(44, 156, 4, 20, 12, 14, '#5f2f28') +
  [0, 1, 2, 3, 4]
    .map((k) => box(114 + k * 10, 206 - k * 9, 160 - k * 20, 10, 0, k % 2 ? BRICK.base : BRICK.light))
    .join('') +
  path('M182 206L186 162H202L206 206z', '#f0c4a0') +
  pagoda(194, 164, 1.06, 4) +
  pagoda(318, 204, 0.9, 2) +
  ground(204, '#d99a78', '#a8684f') +
  [
    [60, 226],
    [84, 232],
    [252, 230],
    [276, 224],
    [120, 222],
  ]
    .map(
      ([x = 0, y = 0]) =>
        path(
          `M${x - 7} ${y}Q${x - 8} ${y - 8} ${x} ${y - 8}T${x + 8} ${y - 2}L${x + 13} ${y - 5} ${x + 8} ${y + 1}z`,
          '#8f9ab5',
        ) + circle(x - 7, y - 8, 3.4, '#6a7596'),
    )
    .join('');

/**
 * The keys are written out in full, so the constants can be renamed without changing what users
 * look up.
 */
export const nepal = {
  'mount-everest': everest,
  'boudhanath-stupa': boudhanath,
  'bhaktapur-durbar-square': durbar,
};

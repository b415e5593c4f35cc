/*
 * Composes four Austrian scenes as SVG strings on the same 360 by 240 layout, painting from the
 * sky forwards. Repeated parts such as window rows, lakeside houses and wheel cabins come from
 * small functions, while the village and the roof pattern are strings prepared beforehand. Those
 * constants must stand above the scenes that use them, because each scene is evaluated as soon as
 * the module loads. Reusing one string is also what keeps a reflection identical to the thing it
 * reflects.
 */
import { across, fall, inside, lit } from '../ink';
import { cloud, shadow } from '../parts';
import { at, box, circle, line, path } from '../shapes';
import { arches, bars, block } from './building';
import { cypress, glints, ground, pine, sky, sun, wood } from './nature';

/**
 * Four shades of one wall colour, handed to block as a set; the palace's main block and its wings
 * share it, so they change together.
 */
const YELLOW = { light: '#fff0b0', base: '#fbd568', dark: '#e0a83a', deep: '#a87420' };
/**
 * Paints white frames, then grey panes over them with the same position, count and step. A pane is
 * 2.5 narrower and 4 shorter than its frame, so h has to stay above 4; the smallest in use, 12,
 * leaves a pane of 8.
 */
const windows = (x: number, y: number, n: number, step: number, h: number) =>
  bars(x, y, n, step, 7, h, '#fff') + bars(x, y, n, step, 4.5, h - 4, '#7a8fa8');
/**
 * The lawn comes after the palace and the path after the lawn, so each covers the edge behind it.
 * One flower bed is drawn to the right of the axis, from 26 to 156, and scale(-1 1) makes its twin
 * on the left. Both hang on x = 180, which is also the centre of the facade and the fountain.
 */
const schonbrunn =
  sky('#4fa3ea', '#b0def7', '#fff3d6') +
  cloud(54, 60, 0.6) +
  cloud(312, 52, 0.6) +
  wood(-6, 370, 120, 180, 1, fall('#7fb858', '#47863f')) +
  block(180, 178, 310, 56, YELLOW) +
  block(180, 178, 96, 74, YELLOW) +
  block(38, 178, 40, 66, YELLOW) +
  block(322, 178, 40, 66, YELLOW) +
  [38, 322].map((x) => windows(x, 134, 3, 12, 14) + windows(x, 158, 3, 12, 16)).join('') +
  windows(96, 142, 6, 12, 14) +
  windows(264, 142, 6, 12, 14) +
  windows(96, 162, 6, 12, 16) +
  windows(264, 162, 6, 12, 16) +
  windows(180, 122, 7, 12.5, 14) +
  arches(180, 152, 7, 12.5, 8, 20, '#7a8fa8') +
  line('M130 130H230M130 156H230M24 148H336', '#fff', 3) +
  path('M22 124L30 114H46L56 124zM304 124L312 114H330L338 124zM130 104L142 92H218L230 104z', '#b0603f') +
  bars(180, 90, 9, 11, 4, 7, '#fff') +
  path('M160 178Q180 164 200 178V182H160z', '#fff') +
  ground(178, '#a9dc5a', '#6fae3f') +
  path('M164 180H196L240 240H120z', '#f4e3c4') +
  // Flower beds in ornamental patterns.
  [-1, 1]
    .map((side) =>
      at(
        180,
        0,
        `<g transform="scale(${side} 1)">${path('M26 186H120L156 236H66z', '#7fc048') + line('M46 192Q70 186 74 198T104 196M62 208Q90 200 96 214T130 210M82 226Q108 216 118 230', '#ff5f7f', 6) + line('M52 200Q78 196 88 206M76 218Q104 210 112 222', '#fff', 4)}</g>`,
      ),
    )
    .join('') +
  [24, 336].map((x) => cypress(x, 214, 60)).join('') +
  circle(180, 206, 13, '#fff') +
  circle(180, 206, 9, '#6fc8e8') +
  line('M180 206V186M180 190Q172 192 170 202M180 190Q188 192 190 202', '#fff', 3);

/**
 * Here x is the middle of the house and y its foot. The roof hangs over by 4 on each side and
 * starts 2 below the top of the wall, so no gap shows; its ridge rises by 0.55 of the width. For
 * 80, 176, 34, 34 the wall covers 63 to 97 and 142 to 176, the eaves run from 59 to 101, and the
 * ridge is at 123.3.
 */
const lakeHouse = (x: number, y: number, w: number, h: number, wall: string) =>
  box(x - w / 2, y - h, w, h, 0, wall) +
  path(`M${x - w / 2 - 4} ${y - h + 2}L${x} ${y - h - w * 0.55} ${x + w / 2 + 4} ${y - h + 2}z`, '#7a4a38') +
  bars(x, y - h * 0.66, 2, w * 0.42, w * 0.2, 7, '#5a3a34') +
  bars(x, y - h * 0.28, 2, w * 0.42, w * 0.2, 7, '#5a3a34') +
  line(`M${x - w * 0.4} ${y - h * 0.46}h${w * 0.8}`, '#8f5a3c', 2.5);
/**
 * Kept apart from the scene because it is painted twice, upright and as a reflection. Its feet lie
 * at 176 to 178, close to the mirror line at 178, and they have to stay there for the two images
 * to meet.
 */
const village =
  lakeHouse(80, 176, 34, 34, '#f2c88f') +
  lakeHouse(112, 178, 30, 30, '#fff0dc') +
  lakeHouse(142, 176, 32, 40, '#e89a8a') +
  path('M196 178V108H214V178z', lit('#fffaf0', '#e6d9c8')) +
  path('M193 110L205 40 217 110z', '#4a6a70') +
  line('M205 40V30M201 34H209', '#fcc935', 2.4) +
  circle(205, 122, 5, '#5a4a50') +
  path('M212 178V142H256V178z', '#fffaf0') +
  path('M208 144L220 126H250L260 144z', '#6b4a40') +
  arches(234, 172, 3, 13, 6, 18, '#7a6a78', true) +
  lakeHouse(176, 178, 30, 32, '#ffe0a0') +
  lakeHouse(280, 177, 34, 34, '#d9e0c0') +
  lakeHouse(314, 178, 30, 30, '#f2c88f');
/**
 * The matrix turns y into 356 - y, a flip around y = 178: a ridge at 123.3 appears at 232.7. The
 * faint copy must follow the water, or the water would hide it. The quay from 178 to 184 then
 * covers the join between the village and its image. The pines step through three levels, 160, 152
 * and 144, by k % 3.
 */
const hallstatt =
  sky('#6fa9e0', '#c9e0f0', '#fbf0dc') +
  path('M-4 60Q60 20 110 70L150 40 210 96 270 30 364 90V190H-4z', lit('#a9b9c9', '#758a9c', '#4f6675')) +
  path('M150 40L134 62 150 58 164 68zM270 30L246 56 268 50 290 62 300 50z', '#fff') +
  path('M-4 110Q70 90 130 130T260 120 364 96V186H-4z', fall('#5f9a62', '#2f6a50')) +
  [30, 54, 130, 166, 254, 296, 330, 350].map((x, k) => pine(x, 160 - (k % 3) * 8, 44)).join('') +
  path('M0 176H360V240H0z', fall('#5f9ab0', '#1f4f68')) +
  `<g transform="matrix(1 0 0-1 0 356)" opacity=".35">${village}</g>` +
  village +
  path('M40 178H340V184H40z', '#a8917f') +
  glints('#fff', [20, 196, 50], [150, 224, 60], [290, 206, 50]) +
  `<g transform="translate(120 222)">${path('M-22-4Q-24-16-8-14Q4-20 18-14Q12 2-6 2T-22-4z', '#fff') + line('M-18-10Q-26-18-18-26T-24-36', '#fff', 5) + path('M-26-38L-34-33-25-32z', '#ff8a2c')}</g>`;

/**
 * Serves both as the painted roof and as the shape that bounds the tile pattern.
 */
const ROOF = 'M130 166L158 92H306L326 166z';
/**
 * Each ribbon zigzags from x = 100 to the right, drops by 9 and returns along the same zigzag,
 * which makes it 9 thick. Ribbons start 16 apart, at 132, 148 and so on, so 7 of the roof colour
 * shows between them. They are wider than the roof, which runs from 130 to 326, and must therefore
 * be used within inside.
 */
const zigzag = ['#3f8f6f', '#ffd75a', '#2f3a4a', '#fff3d6']
  .map((color, k) =>
    path(
      `M100 ${132 + k * 16}l20-14 20 14 20-14 20 14 20-14 20 14 20-14 20 14 20-14 20 14 20-14 20 14v9l-20-14-20 14-20-14-20 14-20-14-20 14-20-14-20 14-20-14-20 14-20-14-20 14z`,
      color,
    ),
  )
  .join('');
/**
 * The tower is painted after the nave and the roof because it overlaps their left end. Each house
 * on the left is 30 wide from -6 + 30k, which puts its middle, and its windows, at 9 + 30k. The ??
 * '' never applies, as k stays within the three colours. Of the two horses, the second is shifted
 * by 8 and stands in front.
 */
const stephansdom =
  sky('#3f8fe0', '#a0d3f4', '#fff0d8') +
  cloud(310, 50, 0.6) +
  [0, 1, 2]
    .map(
      (k) =>
        box(-6 + k * 30, 140 + (k % 2) * 8, 30, 70, 0, ['#ffe6b5', '#f2c0a0', '#e6ecf0'][k] ?? '') +
        windows(9 + k * 30, 160 + (k % 2) * 8, 2, 12, 12) +
        windows(9 + k * 30, 184, 2, 12, 12),
    )
    .join('') +
  path('M118 206V160H334V206z', lit('#efe6da', '#c9bbae', '#94877f')) +
  arches(236, 204, 6, 28, 13, 36, '#5a5060', true) +
  path(ROOF, '#2f7f64') +
  inside(path(ROOF, '#000'), zigzag) +
  // The cathedral's only complete tower.
  path('M86 206V116H130V206z', across('#f4ecdf', '#cfc0b0', '#948678')) +
  path('M92 118L96 78H120L124 118z', across('#f4ecdf', '#cfc0b0', '#948678')) +
  path('M96 80L108 12 120 80z', lit('#dccfc0', '#a39584', '#74695f')) +
  [84, 132].map((x) => path(`M${x - 5} 118L${x} 88 ${x + 5} 118z`, '#cfc0b0')).join('') +
  [94, 122].map((x) => path(`M${x - 4} 80L${x} 56 ${x + 4} 80z`, '#cfc0b0')).join('') +
  line('M102 60L98 62M114 60L118 62M104 44L101 46M112 44L115 46', '#cfc0b0', 3) +
  arches(108, 114, 1, 1, 12, 26, '#5a5060', true) +
  arches(108, 154, 2, 18, 9, 26, '#5a5060', true) +
  arches(108, 206, 1, 1, 20, 38, '#5a5060', true) +
  ground(204, '#d9cfc6', '#a89f9f') +
  shadow(220, 230, 60, 6) +
  // A carriage with two horses.
  `<g transform="translate(226 230)">${
    path('M14-10Q12-30 30-30H58L62-44Q70-46 74-36L70-12z', lit('#5a4a4a', '#2b2428')) +
    path('M40-30Q42-52 62-52Q76-50 76-36z', '#3a2f34') +
    circle(26, -6, 8, 'none', 'stroke="#c9403a" stroke-width="3"') +
    circle(64, -8, 11, 'none', 'stroke="#c9403a" stroke-width="3"') +
    line('M26-14V2M18-6H34M64-19V3M53-8H75', '#c9403a', 2) +
    circle(30, -44, 5, '#f0bf98') +
    path('M24-40H36L38-28H22z', '#22262f') +
    path('M24-48H36V-50H34V-57H26V-50H24z', '#22262f') +
    [-16, -8]
      .map((dx) =>
        at(
          dx,
          0,
          line('M-14 0V-16M-7 0V-15M10 0V-16M16 0V-16', '#e6e0dc', 4) +
            path('M-20-17Q-20-32-6-32H12Q22-30 20-16Q8-11-6-12T-20-17z', '#f6f2ee') +
            path('M-16-28L-26-48-38-40-36-34-26-34-20-20z', '#f6f2ee') +
            line('M-25-48Q-14-44-10-32', '#cfc6c0', 4),
        ),
      )
      .join('')
  }</g>`;

/**
 * Places one cabin on the rim of the wheel, with the angle in degrees clockwise from the top. Only
 * the position is turned, not the drawing, so cabins stay upright all the way round. It is passed
 * straight to map, which also hands over the index and the array; a second parameter added here
 * would silently receive the index.
 */
const gondola = (angle: number) => {
  const radians = (angle * Math.PI) / 180;
  // Sine gives x and minus cosine gives y because y grows downwards: 0 degrees is 180,34 at the
  // top and 90 degrees is 258,112 at the right. Centre 180,112 and radius 78 are repeated in the
  // wheel's rim and spokes and must match them.
  const [x, y] = [180 + 78 * Math.sin(radians), 112 - 78 * Math.cos(radians)];
  return (
    box(x - 10, y - 2, 20, 15, 2, lit('#ff6a55', '#c9303a')) +
    box(x - 7, y + 1, 14, 6, 1, '#fff0c4') +
    path(`M${x - 12} ${y - 1}L${x - 8} ${y - 7}H${x + 8}L${x + 12} ${y - 1}z`, '#8f2430')
  );
};
/**
 * The fifteen cabins are 24 degrees apart and the twelve spokes 30, so they meet only at 60, 180
 * and 300 degrees. The ground comes after the wheel to cover the ends of its legs at 214. Stall
 * rows mix numbers and strings, so x passes through Number before any sum; a plain + could
 * otherwise join text.
 */
const prater =
  sky('#3f3f9a', '#b06ab0', '#ff9a80', '#ffd9a0') +
  sun(60, 156, 15) +
  wood(-6, 370, 178, 214, 1.1, fall('#5f7a5a', '#2f4f48')) +
  line('M180 112L132 214M180 112L228 214M146 184H214', '#5a4a66', 8) +
  circle(180, 112, 78, 'none', 'stroke="#5a4a66" stroke-width="6"') +
  circle(180, 112, 68, 'none', 'stroke="#7a6a86" stroke-width="3"') +
  line(
    Array.from(
      { length: 12 },
      (_, k) =>
        `M180 112L${180 + 78 * Math.sin((k * Math.PI) / 6)} ${112 - 78 * Math.cos((k * Math.PI) / 6)}`,
    ).join(''),
    '#7a6a86',
    1.8,
  ) +
  circle(180, 112, 8, '#5a4a66') +
  [12, 36, 60, 84, 108, 132, 156, 180, 204, 228, 252, 276, 300, 324, 348].map(gondola).join('') +
  ground(212, '#7f6a70', '#4a3f55') +
  [
    [50, '#ff6a55'],
    [310, '#3fb5e8'],
  ]
    .map(
      ([x, color]) =>
        box(Number(x) - 26, 190, 52, 24, 1, '#fff0d6') +
        path(`M${Number(x) - 32} 192L${Number(x)} 168 ${Number(x) + 32} 192z`, `${color}`) +
        path(`M${Number(x) - 10} 192L${Number(x)} 168 ${Number(x) + 10} 192z`, '#fff'),
    )
    .join('') +
  [100, 122, 240, 262].map((x, k) => circle(x, 204 + (k % 2) * 4, 3, '#ffe9a0')).join('');

export const austria = {
  'schonbrunn-palace': schonbrunn,
  hallstatt,
  'st-stephens-cathedral': stephansdom,
  'themepark-vienna-prater': prater,
};

/*
 * Draws three Panamanian scenes as SVG strings, layered from back to front, and exports them under
 * fixed keys. Repeated parts such as containers, towers and the floors of the twisted tower come
 * from small loops or functions, while one-off shapes are written out as path data. The skyline
 * needs the tower helper and the finished stack of floors before it, since the strings are put
 * together while the module loads.
 */
import { across, fall, inside, lit } from '../ink';
import { cloud, HUES, shadow, surface } from '../parts';
import { at, box, line, path } from '../shapes';
import { arches, bars, block, STONE } from './building';
import { glints, ground, palm, sky, sun } from './nature';

/**
 * The canal scene picks from this list with a remainder of 6, so the number there has to follow
 * the length of the list. A seventh colour would not be used, and with fewer some containers would
 * get an empty fill.
 */
const BOXES = ['#e8414b', '#2f8fe0', '#ffc935', '#2fae7c', '#ff8a3c', '#8f9ab0'];
/**
 * Containers are 10 wide on a step of 11, so seven of them run from x 142 to 218 and stay within
 * the hull's 140 to 220. The colour index, (k * 5 + row * 3) % 6, gives 0, 5, 4, 3 in the lowest
 * row and 3, 2, 1, 0 in the next, so neighbours differ. The lock engines are mirrored by `side`,
 * which points both cables at the ship.
 */
const canal =
  sky('#4fa5e8', '#b9e0f5', '#eef7ee') +
  cloud(60, 50, 0.6) +
  cloud(316, 58, 0.6) +
  path('M0 116Q90 88 180 106T360 100V160H0z', fall('#7fbf62', '#4f9450')) +
  path('M112 240L146 120H214L248 240z', fall('#6fcfd0', '#2a8f9f')) +
  path('M0 240V132L146 120 112 240z', lit('#e9e4dc', '#bdb7b2')) +
  path('M360 240V132L214 120 248 240z', lit('#dcd6d0', '#a5a0a2')) +
  path('M146 120L112 240H124L150 120zM214 120L248 240H236L210 120z', '#6f7280') +
  line('M120 128L40 240M240 128L320 240', '#6f7280', 3) +
  // The ship almost fills the lock.
  path('M134 214L140 150H220L226 214Q204 232 180 232T134 214z', lit('#ff7f6c', '#d93a45', '#8f1f35')) +
  path('M138 168L140 150H220L222 168Q180 176 138 168z', '#2b3346') +
  [0, 1, 2, 3]
    .map((row) =>
      Array.from({ length: 7 }, (_, k) =>
        box(142 + k * 11, 138 - row * 12, 10, 11, 0, BOXES[(k * 5 + row * 3) % 6] ?? ''),
      ).join(''),
    )
    .join('') +
  box(160, 78, 40, 24, 1, '#fffaf2') +
  bars(180, 88, 6, 6, 4, 6, '#3f6f9f') +
  box(150, 76, 60, 5, 1, '#e6e0d8') +
  line('M180 76V62', '#6f7280', 3) +
  path('M134 206L116 240H244L226 206Q180 228 134 206z', '#fff', 'opacity=".3"') +
  [-1, 1]
    .map((side) =>
      at(
        180 + side * 88,
        196,
        `<g transform="scale(${side} 1)">${box(-18, -20, 36, 18, 3, lit('#f4f6f8', '#b5bfca')) + box(-12, -30, 18, 12, 2, '#fcc935') + box(-9, -27, 12, 6, 1, '#3f5a7a') + line('M-18-12L-42-22', '#4a5266', 2)}</g>`,
      ),
    )
    .join('') +
  block(50, 168, 50, 30, STONE.marble) +
  path('M20 138L30 126H70L80 138z', '#d9603f') +
  arches(50, 164, 3, 15, 8, 16, '#6f7f95') +
  line('M124 190L92 226M236 190L268 226', '#4a5266', 2);

/**
 * The roof panels come after the walls and columns and cover them where they overlap; among the
 * panels, the later one lies in front. The thin white line runs through the same corner points as
 * the panels, so a corner that moves must be changed there too.
 */
const biomuseo =
  sky('#4f9fe8', '#a9dcf6', '#f3f7ec') +
  cloud(60, 48, 0.6) +
  path('M0 150H360V190H0z', fall('#5fc0dc', '#3f9fc4')) +
  path('M210 150Q250 104 330 102L372 100V150z', '#7fa58f') +
  line('M196 150Q260 86 340 150', '#8f9ab0', 4) +
  line('M180 146H360', '#8f9ab0', 4) +
  ground(178, '#9fd65a', '#5fa540') +
  shadow(180, 206, 150, 8) +
  box(76, 140, 210, 62, 1, lit('#f0ece6', '#c9c2c0', '#9a949c')) +
  line('M96 200V128M140 200V118M186 200V120M232 200V116M270 200V130', '#8a8592', 5) +
  [104, 150, 196, 242].map((x) => box(x, 156, 26, 30, 1, '#5f8fb5')).join('') +
  path('M44 128L104 84 130 118 70 146z', '#ffc52e') +
  path('M104 84L160 58 176 104 130 118z', '#e8343f') +
  path('M60 150L128 112 168 140 92 158z', '#2f8fe0') +
  path('M160 58L214 82 206 120 168 112z', '#2fae6c') +
  path('M150 130L196 96 246 126 190 148z', '#ff7f2c') +
  path('M214 82L270 52 290 96 236 118z', '#ffd84a') +
  path('M232 132L286 92 326 122 268 148z', '#e8343f') +
  path('M270 52L318 80 306 110 288 96z', '#2f6fd0') +
  line(
    'M44 128L104 84 160 58 214 82 270 52 318 80M60 150L128 112M150 130L196 96 246 126M232 132L286 92 326 122',
    '#fff',
    2.4,
    'opacity=".6"',
  ) +
  palm(36, 214, 78) +
  palm(332, 214, 74, -1) +
  path('M120 240L156 202H212L248 240z', '#eadccb');

/**
 * The foot is fixed at y 182 and h is measured up from there, with x as the centre. Two dashed
 * upright strokes stand for columns of windows, repeating every 8 units and stopping 8 below the
 * top: for h 70 the tower starts at 112 and the windows at 120. The tuple type makes sure three
 * colours are spread into `across`.
 */
const high = (x: number, w: number, h: number, colors: [string, string, string], top = 2) =>
  box(x - w / 2, 182 - h, w, h, top, across(...colors)) +
  line(
    `M${x - w * 0.24} 176V${190 - h}M${x + w * 0.2} 176V${190 - h}`,
    '#fff',
    w * 0.16,
    'stroke-dasharray="1 7" opacity=".5"',
  );
/**
 * Stacks fifteen floors from the ground up, 9 units apart. Each floor's front corner hangs 4 below
 * its sides, so it laps over the floor beneath, and that needs the upward order. The last floor
 * ends at y 46, just under the cap that the skyline draws from 48 upwards.
 */
const twist = Array.from({ length: 15 }, (_, k) => {
  // The front corner moves by 9 times this value but the sides by only 5 times, and that
  // difference makes the tower seem to turn. At k 4 it is about 0.99, which puts the corner near x
  // 189; at k 11 it is about -1 and the corner sits near 171.
  const lean = Math.sin(k * 0.42);
  return (
    path(
      `M${160 + lean * 5} ${180 - k * 9}L${180 + lean * 9} ${184 - k * 9} ${200 + lean * 5} ${180 - k * 9}V${172 - k * 9}H${160 + lean * 5}z`,
      k % 2 ? '#1f8f86' : '#3fc0ac',
    ) +
    path(
      `M${180 + lean * 9} ${184 - k * 9}L${200 + lean * 5} ${180 - k * 9}V${172 - k * 9}H${180 + lean * 9}z`,
      '#125f62',
      'opacity=".5"',
    )
  );
}).join('');
/**
 * The water starts at 180 and is painted after the towers, hiding their last 2 units. The two
 * faint reflections span x 160 to 200 and 250 to 290, below the twisted tower and the curved one,
 * so they must follow if either moves.
 */
const skyline =
  sky('#7f5fc0', '#e98aa8', '#ffb98a', '#ffe6b8') +
  sun(60, 130, 17) +
  high(32, 30, 70, ['#cfe0f5', '#8fa9d0', '#6f86b5']) +
  high(70, 26, 104, ['#e6e0f5', '#a8a0cc', '#7f7aad']) +
  high(106, 30, 84, ['#cfe0f5', '#8fa9d0', '#6f86b5'], 12) +
  high(136, 22, 118, ['#f5e6ef', '#c0a0c0', '#8f78a5']) +
  high(232, 26, 110, ['#cfe0f5', '#8fa9d0', '#6f86b5']) +
  path('M250 182V96Q276 40 292 34Q286 90 290 182z', across('#eaf4ff', '#8fb5e0', '#5f7fb5')) +
  high(312, 26, 92, ['#e6e0f5', '#a8a0cc', '#7f7aad']) +
  high(342, 28, 66, ['#cfe0f5', '#8fa9d0', '#6f86b5']) +
  twist +
  path('M168 48L182 26 196 48z', '#3fc0ac') +
  path('M0 180H360V240H0z', fall('#f0a5a8', '#6a5aa8')) +
  inside(
    path('M0 180H360V240H0z', '#000'),
    `<g opacity=".3">${path('M160 182H200L196 240H164zM250 182H290V230H250z', '#2a8f8a')}</g>`,
  ) +
  glints('#fff0cf', [30, 192, 60], [120, 204, 44], [220, 196, 50], [290, 214, 50], [60, 224, 50]) +
  path('M96 214H150Q146 226 138 226H108Q100 226 96 214z', surface(HUES.snow)) +
  path('M122 212V180L146 212z', '#fff') +
  path('M118 212V186L102 212z', '#ffe9c4');

/**
 * The middle key comes from the constant's name and changes with it; the outer two are spelled
 * out.
 */
export const panama = {
  'panama-canal': canal,
  biomuseo,
  'f-and-f-tower': skyline,
};

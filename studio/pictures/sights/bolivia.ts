/*
 * Assembles three Bolivian scenes as SVG strings, painted back to front on a 360 by 240 area. Two
 * ideas carry them: parts are drawn around their own origin and placed by a function, and whole
 * strings are painted again as reflections or repeated rows. A reflection has to use the same
 * shapes and the right mirror line, so coordinates that appear twice must be changed in both
 * places. The strings are built while the module loads, which is why parts come before the scenes.
 */
import { fall, inside, lit, stamp } from '../ink';
import { cloud, HUES, shadow, surface } from '../parts';
import { at, box, circle, line, path } from '../shapes';
import { bars } from './building';
import { ground, mirrored, sky, sun } from './nature';

const jeep =
  path('M-38-6V-20H-28L-18-36H24Q32-36 34-28V-6z', surface(HUES.coral)) +
  path('M-23-21L-15-32H-2V-21zM2-32H12V-21H2zM16-32H25L29-21H16z', '#cfeaf9') +
  box(-12, -42, 36, 6, 2, '#5a4a45') +
  circle(-23, -5, 8, '#22262f') +
  circle(20, -5, 8, '#22262f') +
  circle(-23, -5, 3.4, '#cfd8e2') +
  circle(20, -5, 3.4, '#cfd8e2');
/**
 * The feet stand on 0,0 and the raised hands reach -29, so y is the ground level and a person is
 * about 30 tall.
 */
const someone = (x: number, y: number, color: string) =>
  at(
    x,
    y,
    line('M-3 0L-2-10M4 0L2-10', '#3a4258', 3.5) +
      path('M-5-9V-20Q0-24 5-20V-9z', color) +
      line('M-4-19L-13-29M4-19L13-29', color, 3.2) +
      circle(0, -26, 4.4, '#b5744f'),
  );
/**
 * Holds what stands on or rises behind the salt, without any background, because it is handed to
 * mirrored as a whole. The people stand at 158 and the jeep at 160, next to the line at 160 that
 * the scene passes along.
 */
const uyuniScene =
  path('M0 132L40 118 90 128 130 112 176 126 230 110 280 126 330 114 360 124V134H0z', '#8f84b8') +
  path('M60 134Q70 118 96 116Q126 118 134 134z', '#a8795f') +
  line('M74 128V112M84 124V104M96 122V100M108 124V106M120 128V114', '#4f8f55', 4) +
  at(214, 160, jeep, 1.06) +
  someone(276, 158, '#ffc935') +
  someone(300, 158, '#2fae8a') +
  someone(148, 158, '#a85fd0');
/**
 * Sky and salt meet at 134 in the same colour, which makes the horizon melt away. The matrix turns
 * y into 268 - y, a flip around that horizon: a cloud at 60 reappears at 208. Clouds and mountains
 * are written out again for the reflection, so edit both copies. People and jeep need the separate
 * line at 160, since they stand closer than the horizon.
 */
const uyuni =
  path('M0 0H360V134H0z', fall('#4a8fe0', '#9fcbf3', '#ffd9c4')) +
  path('M0 134H360V240H0z', fall('#ffd9c4', '#b5d8f6', '#6fa9e8')) +
  cloud(70, 60, 0.9) +
  cloud(290, 74, 0.8) +
  cloud(186, 48, 0.5) +
  `<g transform="matrix(1 0 0-1 0 268)" opacity=".7">${cloud(70, 60, 0.9)}${cloud(290, 74, 0.8)}${cloud(186, 48, 0.5)}</g>` +
  `<g transform="matrix(1 0 0-1 0 268)" opacity=".5">${path('M0 132L40 118 90 128 130 112 176 126 230 110 280 126 330 114 360 124V134H0z', '#8f84b8')}</g>` +
  line(
    'M0 190L50 178 110 188 170 176 240 188 300 177 360 186M50 178L36 158 78 148 124 156 110 188M240 188L256 168 300 177M170 176L178 168M110 188L96 222 160 236 214 216 240 188M300 177L330 214 290 238M96 222L40 216 0 228M214 216L290 238',
    '#fff',
    3,
    'opacity=".75"',
  ) +
  mirrored(uyuniScene, 160, 0.35);

/**
 * One closed outline with the doorway left open from x = 146 to 216 and from 128 down, so whatever
 * was painted earlier shows through it.
 */
const GATE = 'M66 206V84L72 76H288L294 84V206H216V128H146V206z';
/**
 * The sun is held by a rectangle with the same numbers as the doorway in GATE, so its light can't
 * spill onto the stone; resize the two together. The middle figure's panel is painted over the
 * three rows of small squares and hides those behind it.
 */
const tiwanaku =
  sky('#2f86de', '#8fc8f2', '#ffeccf') +
  path('M0 176L60 146 120 160 200 138 280 158 360 144V200H0z', '#b58f7a') +
  ground(188, '#e6c98a', '#b8945c') +
  shadow(180, 208, 140, 10) +
  path(GATE, lit('#e9dcc9', '#b8a692', '#7f7068')) +
  path('M228 76L234 96 222 112 232 128', 'none', 'stroke="#5f5350" stroke-width="4"') +
  box(74, 84, 212, 32, 1, '#a8957f') +
  [0, 1, 2].map((row) => bars(180, 90 + row * 10, 20, 10, 6, 6, '#e6d6be')).join('') +
  box(160, 78, 42, 44, 2, '#d9c8b0') +
  box(170, 86, 22, 18, 3, '#a08c78') +
  line(
    'M168 84L162 78M174 82L172 75M181 81V74M188 82L190 75M194 84L200 78M166 92H160M196 92H202',
    '#a08c78',
    3,
  ) +
  line('M176 93H178M184 93H186', '#4f4440', 4) +
  line('M177 99H185', '#4f4440', 2.5) +
  path('M172 104H190L193 118H169z', '#a08c78') +
  line('M166 104V120M196 104V120', '#7f6c5c', 3) +
  box(146, 128, 8, 78, 0, '#6f6058', 'opacity=".5"') +
  line('M80 132H140M80 164H140M222 132H282M222 164H282', '#7f7068', 3, 'opacity=".5"') +
  inside(path('M146 128H216V206H146z', '#000'), sun(184, 164, 13, '#fff6c8')) +
  at(46, 226, path('M-18 0L-14-14 8-18 20-6 18 0z', '#b8a692')) +
  at(318, 222, path('M-18 0L-14-14 8-18 20-6 18 0z', '#b8a692'));

/** Four houses of bare brick; they climb in rows. */
const homes = stamp(
  ['#d9825a', '#c96f4a', '#e6996c', '#b8604a']
    .map(
      (wall, k) => box(k * 27, (k * 5) % 8, 27, 26, 0, wall) + box(k * 27, (k * 5) % 8, 27, 3, 0, '#f0b590'),
    )
    .join('') +
    path(
      'M6 10h5v7h-5zM16 10h5v7h-5zM33 15h5v7h-5zM43 15h5v7h-5zM60 12h5v7h-5zM70 12h5v7h-5zM87 17h5v7h-5zM97 17h5v7h-5z',
      '#5a3038',
    ),
);
/**
 * The origin is the point on the cable, not the middle of the cabin: the hanger runs down 14
 * before the box begins.
 */
const cabin = (x: number, y: number, size: number, color: string) =>
  at(
    x,
    y,
    line('M0 0V14', '#3f4a5c', 3) +
      box(-17, 14, 34, 30, 9, color) +
      box(-13, 20, 11, 12, 3, '#d9f1fc') +
      box(2, 20, 11, 12, 3, '#d9f1fc'),
    size,
  );
/**
 * Each strip of four houses is 108 wide, the same as the distance between the columns, so a row
 * has no gaps. Rows shift left by 0, 22 or 44, and even then the last strip ends at 368, past the
 * edge. The two middle columns sit 12 lower: row 1 with x = 88 gives x = 66 and y = 146. Cabins
 * hang on the upper cable at y = 60 + (x + 4) * 74 / 368, about 113.5 at x = 262.
 */
const laPaz =
  sky('#2f7fdc', '#8fc4f2', '#e6f2f8') +
  path(
    'M60 140L120 84 150 60 172 74 196 44 222 68 246 54 290 96 340 140z',
    lit('#b5c0dc', '#7f8cb8', '#5a6694'),
  ) +
  path(
    'M150 60L172 74 196 44 222 68 246 54 290 96 270 92 256 104 238 90 222 108 204 88 184 106 168 92 150 104 132 92 120 98 120 84z',
    lit('#fff', '#eef4ff', '#c4d3ee'),
  ) +
  path('M-4 110Q60 96 110 132T240 136 364 100V240H-4z', '#b8694a') +
  [0, 1, 2, 3, 4, 5]
    .map((row) =>
      [-20, 88, 196, 304]
        .map((x) => homes(`x="${x - (row % 3) * 22}" y="${112 + row * 22 + (x > 0 && x < 300 ? 12 : 0)}"`))
        .join(''),
    )
    .join('') +
  line('M-4 60L364 134M-4 70L364 144', '#3f4a5c', 2) +
  cabin(70, 76, 0.86, '#ffc935') +
  cabin(262, 114, 1, '#ffc935') +
  at(
    166,
    240,
    path('M-40 2Q-38-32-14-40H14Q38-32 40 2z', lit('#ff6f9f', '#e0356f', '#a01f55')) +
      line('M-30-20L-10 2M-18-32L4 2M0-36L20 2M18-32L34-8', '#ffc935', 4) +
      circle(0, -52, 15, '#b5744f') +
      path('M-12-46Q-18-26-16-10M12-46Q18-26 16-10', 'none', 'stroke="#22202c" stroke-width="6"') +
      path('M-23-58Q0-50 23-58Q20-64 13-64Q13-82 0-82T-13-64Q-20-64-23-58z', lit('#6b4a3c', '#3a2824')) +
      line('M-13-65Q0-60 13-65', '#22181a', 3) +
      line('M-6-52H-5M6-52H7', '#2b1f24', 3) +
      line('M-4-45Q0-42 4-45', '#7a3a30', 2.4),
  );

/**
 * These keys are what callers select by; tiwanaku has no separate key, so its constant's name
 * serves as one.
 */
export const bolivia = {
  'salar-de-uyuni': uyuni,
  tiwanaku,
  'la-paz-cable-cars': laPaz,
};

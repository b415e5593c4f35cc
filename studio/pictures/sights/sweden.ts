/*
 * Assembles three Stockholm scenes as SVG text, evaluated once on import. Backdrop, building and
 * foreground are added in that order, because later markup covers earlier markup. Figures and
 * details are placed in absolute picture coordinates, so a detail does not follow when the wall or
 * hull beneath it is moved. The row of old houses shares one builder that fixes the street level
 * and leaves width, height and gable shape to the caller.
 */
import { across, fall, glow, lit } from '../ink';
import { cloud, HUES, shadow, surface } from '../parts';
import { box, circle, line, path } from '../shapes';
import { arches, bars, STONE } from './building';
import { glints, ground, sky } from './nature';

/**
 * Shared by the long wing and the corner tower, so that their brick matches although one is shaded
 * with lit and the other with across.
 */
const BRICK = { light: '#e99a72', base: '#b85a3f', dark: '#873a30', deep: '#562326' };
/**
 * The quay is painted after the walls and hides their lower edge, and the boat comes after the
 * water and the quay. The three turrets reach 2 below the roof's top edge at y 92, so no gap
 * shows. In the crowns, k === 1 picks the middle one and lifts it 8 above its neighbours.
 */
const cityHall =
  sky('#5f9fe0', '#bfdcf2', '#fff0d8') +
  cloud(54, 56, 0.6) +
  path('M0 178H360V240H0z', fall('#5fa5cc', '#245f8f')) +
  path('M50 186V108H270V186z', lit(BRICK.light, BRICK.base, BRICK.dark)) +
  path('M44 110L58 92H262L276 110z', surface(STONE.copper)) +
  arches(158, 182, 12, 18, 11, 26, '#4a2428') +
  arches(158, 140, 15, 14, 6, 16, '#4a2428', true) +
  [76, 158, 236]
    .map(
      (x) =>
        box(x - 7, 74, 14, 20, 0, BRICK.base) +
        path(`M${x - 8} 76Q${x - 6} 62 ${x} 58Q${x + 6} 62 ${x + 8} 76z`, STONE.copper.base),
    )
    .join('') +
  // The corner tower with its three crowns.
  path('M262 190L266 62H314L318 190z', across(BRICK.light, BRICK.base, BRICK.dark)) +
  arches(290, 104, 2, 18, 7, 16, '#4a2428', true) +
  arches(290, 146, 2, 18, 7, 16, '#4a2428', true) +
  path('M262 64L268 50H312L318 64z', STONE.copper.dark) +
  box(272, 34, 36, 18, 0, across('#fff0cc', '#dcb26a')) +
  bars(290, 43, 5, 7, 3, 16, '#7a4a3a') +
  path('M268 36Q278 20 290 18T312 36z', surface(STONE.copper)) +
  line('M290 18V4', '#fcc935', 2.6) +
  [282, 290, 298]
    .map((x, k) => path(`M${x - 5} ${k === 1 ? 8 : 16}l2 6h6l2-6-3 2-2-4-2 4z`, '#fcc935'))
    .join('') +
  path('M34 194V184H330V194z', lit('#e9e4de', '#b0a8a5')) +
  glints('#fff', [20, 206, 50], [250, 212, 60], [120, 230, 50]) +
  path('M66 206H186Q180 222 164 222H88Q72 220 66 206z', surface(HUES.snow)) +
  box(86, 192, 78, 14, 3, '#fff') +
  bars(125, 200, 8, 9, 6, 7, '#3f6f9f') +
  box(118, 178, 12, 16, 2, '#ffc52e');

/**
 * The lamp glow keeps one colour and fades its alpha from hex 66, which is 40 percent, to 00, so
 * it has no visible rim. The gilded stern repeats the hull's corners from 290 142 to 330 150;
 * change both paths together. Gun ports repeat every 26, with the lower row shifted by 8. The
 * defaults in [x = 0, y = 0] and the ?? '' are for the type checker, as these lists supply a value
 * each time. The visitors come last and stand in front of the ship.
 */
const vasa =
  path('M0 0H360V240H0z', lit('#4a3f4f', '#2f2836', '#1a1620')) +
  line('M0 30L360 10M0 70L360 44M40 0V240M140 0V240M240 0V240M330 0V240', '#5f5264', 4, 'opacity=".5"') +
  circle(180, 110, 150, glow('#ffd9a566', '#ffd9a500')) +
  line('M120 150V14M186 146V4M244 138V24', '#7a5236', 7) +
  line(
    'M120 28L60 150M120 28L186 146M186 14L244 138M186 14L120 150M244 34L318 118M244 34L186 146M96 50H144M158 36H214M224 52H264M100 92H140M162 84H210',
    '#5f4232',
    2,
  ) +
  path('M92 130Q120 140 148 130M158 122Q186 132 214 122', 'none', 'stroke="#8a6448" stroke-width="3"') +
  // The warship, which was raised almost complete after three hundred years.
  path(
    'M26 146Q40 150 62 154H250L290 142 296 84 334 74 342 92 330 150Q312 204 254 212H104Q50 204 26 146z',
    lit('#c9875a', '#8a5436', '#4f2f26'),
  ) +
  path(
    'M290 142L296 84 334 74 342 92 330 150Q326 166 318 178L290 172z',
    lit('#ffd27a', '#c9853f', '#7a4426'),
  ) +
  [
    [304, 98],
    [320, 92],
    [302, 114],
    [318, 110],
    [302, 130],
    [318, 128],
    [306, 148],
    [320, 146],
  ]
    .map(([x = 0, y = 0], k) => circle(x, y, 4.5, k % 2 ? '#ffe9a8' : '#d9482f'))
    .join('') +
  line('M36 160Q60 168 290 158M46 176Q70 184 312 172M64 192Q90 198 298 190', '#5a3426', 3) +
  [0, 1, 2, 3, 4, 5, 6, 7]
    .map(
      (k) =>
        box(76 + k * 26, 164, 10, 9, 1, '#2a1a18') +
        path(`M${74 + k * 26} 162h14l-2-7h-10z`, '#c9482f') +
        box(84 + k * 26, 181, 10, 8, 1, '#2a1a18'),
    )
    .join('') +
  path('M26 146L-4 112-2 106 34 136z', '#8a5436') +
  path('M14 134Q6 116 18 112T32 128z', lit('#ffd27a', '#c9853f')) +
  line('M110 214V232M170 214V232M230 214V232', '#8a8f9c', 5) +
  path('M0 230H360V240H0z', '#5f5264') +
  [40, 62, 280, 304, 326]
    .map(
      (x, k) =>
        path(
          `M${x - 6} 236V${214}Q${x} 208 ${x + 6} 214V236z`,
          ['#3f8fd0', '#ffc52e', '#e8414b', '#5fb58a', '#a87ae0'][k] ?? '',
        ) + circle(x, 204, 5, '#e6b08a'),
    )
    .join('');

/**
 * The foot is fixed at y 196 and h is the height of the eaves, not of the whole house. A pointed
 * gable rises 32 more; the round one's curve peaks at 168 - h, which is 28 more. With h 116 the
 * eaves are at 80, the point at 48 and the window rows at 98, 124 and 150. The number and spacing
 * of the rows do not depend on h, so a much lower house would bring its windows down to the door.
 */
const gable = (x: number, w: number, h: number, color: string, round = false) =>
  path(
    `M${x} 196V${196 - h}${round ? `Q${x + w * 0.2} ${190 - h} ${x + w * 0.24} ${178 - h}Q${x + w / 2} ${158 - h} ${x + w * 0.76} ${178 - h}Q${x + w * 0.8} ${190 - h} ${x + w} ${196 - h}` : `L${x + w / 2} ${164 - h} ${x + w} ${196 - h}`}V196z`,
    color,
  ) +
  [0, 1, 2].map((row) => bars(x + w / 2, 214 - h + row * 26, 3, w * 0.28, w * 0.17, 16, '#fff6e6')).join('') +
  arches(x + w / 2, 196, 1, 1, w * 0.3, 26, '#4a3438');
/**
 * The houses touch without gaps because each x is the previous x plus its width: 48 + 54 = 102,
 * then 102 + 50 = 152. A new width moves all houses to its right. The stones alternate between x
 * 50 and 96, just inside the red house's walls at 48 and 102, in seven rows from y 88 to 172. The
 * ground follows the houses and covers their feet, and the horse comes after it.
 */
const gamlaStan =
  sky('#4f9fe8', '#b0dcf6', '#fff0d6') +
  cloud(310, 34, 0.5) +
  gable(-14, 62, 116, '#d9b58a') +
  gable(48, 54, 126, '#b5402f', true) +
  gable(102, 50, 120, '#e8803a', true) +
  gable(152, 50, 124, '#ffc24a') +
  gable(202, 50, 116, '#5fa58a', true) +
  gable(252, 54, 126, '#f2d9a8') +
  gable(306, 62, 118, '#c9604a') +
  // The white stones in the front of the red house.
  Array.from({ length: 14 }, (_, k) =>
    box(50 + (k % 2) * 46, 88 + Math.floor(k / 2) * 14, 5, 6, 0, '#fff'),
  ).join('') +
  ground(194, '#cfc4bc', '#978d90') +
  shadow(182, 230, 70, 7) +
  // A painted wooden horse.
  path(
    'M128 230V186Q126 166 148 162H206Q214 140 212 116Q214 100 232 100L256 112Q262 122 252 130L238 134Q240 170 236 186V230H214V200Q184 192 152 200V230z',
    lit('#ff7a5c', '#e0362f', '#9f1f2a'),
  ) +
  path('M212 118Q210 100 226 92L232 102 224 110Q226 136 216 160Q208 150 212 118z', '#2f7f5c') +
  path('M150 164Q172 156 198 164Q200 184 174 186T150 164z', '#ffd23a') +
  path('M158 168Q174 162 190 168Q190 178 174 180T158 168z', '#2f6fd0') +
  circle(174, 172, 4, '#fff') +
  line(
    'M218 152Q230 158 238 152M216 140Q230 148 238 140M146 176Q140 184 144 194M204 178Q210 186 206 196',
    '#fff',
    3,
  ) +
  line('M238 112H240', '#22181a', 5) +
  line('M236 126Q246 128 254 122', '#fff', 2.4) +
  line('M226 116Q232 126 246 126', '#2f6fd0', 3) +
  box(120, 226, 124, 6, 2, '#8a5a3a');

/**
 * Callers find a picture by these keys, which need not match the constants' names.
 */
export const sweden = {
  'stockholm-city-hall': cityHall,
  'vasa-museum': vasa,
  'district-gamla-stan': gamlaStan,
};

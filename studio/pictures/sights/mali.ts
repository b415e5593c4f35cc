/*
 * Renders two mosques and a cliff village as SVG strings, painted from back to front. Wall, spire
 * and stick fragments share one set of mud colours, and people, camels and granaries are placed by
 * their foot point. Later layers hide the lower edges of earlier ones, so much of the order
 * matters. Scenes are evaluated while the module loads; arrow constants must therefore come first,
 * whereas the two function declarations may follow their callers.
 */
import { across, fall, lit } from '../ink';
import { cloud, shadow } from '../parts';
import { at, box, circle, line, path } from '../shapes';
import { arches, bars } from './building';
import { ground, palm, sky, sun } from './nature';

/**
 * Kept as a three-colour tuple so that it can be spread into lit and across; one scene also reads
 * single shades by index.
 */
const MUD = ['#f7cf9a', '#dda266', '#a86e40'] as const;
/** Palm sticks in the mud wall, on which builders climb when they renew it. */
const sticks = (x: number, y: number, n: number, step: number) => bars(x, y, n, step, 2.5, 6, '#6b4427');
/**
 * The sides rise straight for 70 percent of the height and then curve in to a point. For y 190 and
 * h 116 the curve begins at 108.8 and the tip is at 74.
 */
const spire = (x: number, y: number, w: number, h: number) =>
  path(
    `M${x - w / 2} ${y}V${y - h * 0.7}Q${x - w * 0.3} ${y - h * 0.8} ${x} ${y - h}Q${x + w * 0.3} ${y - h * 0.8} ${x + w / 2} ${y - h * 0.7}V${y}z`,
    across(...MUD),
  );

/**
 * The eleven spires go in before the wall, whose top at y 96 leaves only their upper 22 units
 * visible. The buttresses are 12 wide from 44 + 26k, so they share the spires' centres at 50 +
 * 26k. Among the towers, index 1 is the taller middle one: its top is 62 instead of 76, and its
 * spire ends at 64 - 34 = 30, where the ball sits. The plinth and the ground are painted later,
 * over the feet.
 */
const djenne =
  sky('#2f8fe2', '#8fcdf4', '#ffeccb') +
  cloud(58, 58, 0.6) +
  cloud(318, 70, 0.6) +
  Array.from({ length: 11 }, (_, k) => spire(50 + k * 26, 190, 16, 116)).join('') +
  box(40, 96, 280, 110, 2, lit(...MUD)) +
  Array.from({ length: 11 }, (_, k) => box(44 + k * 26, 96, 12, 104, 4, across('#ffe0b0', '#d0945a'))).join(
    '',
  ) +
  [112, 180, 248]
    .map(
      (x, index) =>
        box(x - 19, index === 1 ? 62 : 76, 38, 134, 3, across(...MUD)) +
        spire(x, index === 1 ? 64 : 78, 20, index === 1 ? 34 : 30) +
        circle(x, index === 1 ? 30 : 47, 3.4, '#fff') +
        [0, 1, 2, 3, 4].map((row) => sticks(x, (index === 1 ? 76 : 90) + row * 19, 4, 9)).join('') +
        arches(x, 176, 1, 1, 9, 16, '#6b4427'),
    )
    .join('') +
  [0, 1].map((row) => sticks(66, 116 + row * 26, 5, 9) + sticks(294, 116 + row * 26, 5, 9)).join('') +
  path('M26 206V190H334V206z', lit('#ffe0b0', '#c98f55')) +
  ground(202, '#f3cd94', '#c99258') +
  path('M150 204H210L226 240H134z', '#ffe3b5') +
  person(70, 226, '#3f7fd0') +
  person(94, 230, '#e8414b') +
  person(280, 228, '#f0b52e') +
  person(304, 224, '#2fa07a');

/**
 * Must remain a function declaration: djenne calls it further up while the module loads, and a
 * const arrow would throw there because it has no value yet. The cap is painted last, over the top
 * of the head.
 */
function person(x: number, y: number, color: string) {
  return (
    path(`M${x - 7} ${y}L${x - 5} ${y - 19}Q${x} ${y - 23} ${x + 5} ${y - 19}L${x + 7} ${y}z`, color) +
    circle(x, y - 25, 4.4, '#5a3424') +
    box(x - 7, y - 34, 14, 6, 3, '#fff0cf')
  );
}

/**
 * The rider belongs to the drawing, so a turn of -1 mirrors both together. There is no size
 * argument; the vertical scale stays 1.
 */
const camel = (x: number, y: number, turn = 1) =>
  `<g transform="translate(${x} ${y}) scale(${turn} 1)">${
    line('M-16 0V-24M-8 0V-22M13 0V-22M20 0V-24', '#a87044', 4) +
    path(
      'M-24-24Q-26-38-12-40Q-2-56 8-40Q22-40 24-30Q24-20 8-20H-12Q-22-18-24-24z',
      lit('#ffe0b0', '#d9a468'),
    ) +
    line('M22-30Q34-34 32-52', '#e6b67e', 6) +
    path('M27-56Q30-62 40-58L44-52Q38-50 30-51z', '#e6b67e') +
    path('M-8-42Q-6-66 2-66T12-42z', '#3f5fc0') +
    circle(2, -70, 6.5, '#3f5fc0') +
    box(-1, -73, 8, 4, 2, '#8a5636')
  }</g>`;
/**
 * The tower widens towards its foot, so stick rows 0 to 2 hold four sticks and rows 3 to 5 hold
 * five. At a spacing of 11 that is a span of 33, then 44.
 */
const timbuktu =
  sky('#e98a5c', '#ffc27a', '#ffe9b8') +
  sun(296, 76, 20, '#fff6d8') +
  path('M0 160Q90 138 180 152T360 142V240H0z', fall('#f5c888', '#c98f55')) +
  path('M60 196V146H300V196z', lit(...MUD)) +
  bars(180, 143, 15, 16.5, 7, 8, MUD[1]) +
  path('M126 196L144 62Q166 48 188 62L206 196z', across(...MUD)) +
  [0, 1, 2, 3, 4, 5].map((row) => sticks(165.5, 80 + row * 17, 4 + (row > 2 ? 1 : 0), 11)).join('') +
  path('M156 58Q166 38 176 58z', MUD[0]) +
  arches(100, 196, 2, 26, 11, 22, '#6b4427') +
  arches(252, 196, 3, 26, 11, 22, '#6b4427') +
  arches(166, 196, 1, 1, 15, 26, '#6b4427') +
  ground(192, '#f7d29a', '#d09a5f') +
  palm(36, 204, 56) +
  shadow(262, 226, 90, 6) +
  camel(96, 228) +
  camel(226, 226) +
  camel(306, 226);

/**
 * The foot lies at local y 0 and the roof is 5 units wider than the wall on both sides, so a
 * larger size grows upwards from the ground.
 */
const granary = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    box(-11, -30, 22, 30, 1, lit(...MUD)) +
      path('M-16-28L0-52 16-28Q0-24-16-28z', lit('#e9c878', '#b58a45', '#7f5f34')) +
      box(-4, -20, 8, 9, 1, '#6b4427'),
    size,
  );
/**
 * The houses step up by 4 in a cycle of three, so their walls end at 160, 156 or 152. The slope
 * painted afterwards covers those uneven ends. Granaries are listed with the big front pair last,
 * and the largest dancer comes after the other two so that it stands in front.
 */
const bandiagara =
  sky('#4f9fe4', '#b5dff5', '#ffe9c8') +
  path('M-4 60Q60 40 130 44T260 38 364 52V200H-4z', lit('#f0a878', '#c9754f', '#8a4a3a')) +
  line('M0 76Q120 62 240 70T360 72M0 106Q120 96 240 102T360 104', '#7f3f34', 5, 'opacity=".45"') +
  line('M50 60L44 120M120 50L116 104M216 46L222 110M300 50L306 112', '#7f3f34', 6, 'opacity=".35"') +
  path('M30 152Q40 116 120 114H260Q330 118 336 152z', '#4a2628') +
  [62, 92, 124, 158, 192, 226, 258, 290]
    .map(
      (x, k) =>
        box(x - 13, 126 - (k % 3) * 4, 26, 34, 1, lit('#e9b585', '#b5764c')) +
        box(x - 4, 134, 7, 9, 1, '#4a2628'),
    )
    .join('') +
  path('M0 158Q180 140 360 158V240H0z', fall('#d99a62', '#a8683f')) +
  [
    [40, 188, 0.9],
    [84, 182, 0.8],
    [132, 190, 0.96],
    [228, 188, 0.96],
    [276, 182, 0.8],
    [322, 190, 0.94],
    [62, 224, 1.24],
    [304, 226, 1.24],
  ]
    .map(([x = 0, y = 0, size = 1]) => granary(x, y, size))
    .join('') +
  dancer(150, 228, 0.9) +
  dancer(212, 228, 0.9) +
  dancer(181, 234, 1.1);

/** A masked dancer; the double cross stands on the mask. */
function dancer(x: number, y: number, size: number) {
  return at(
    x,
    y,
    line('M-4 0V-20M5 0V-20', '#5a3424', 5) +
      path('M-12-14L-7-34H7L12-14z', '#e8414b') +
      path('M-7-34Q-8-48 0-48T7-34z', '#5a3424') +
      line('M-7-44L-18-34M7-44L18-34', '#5a3424', 4.5) +
      path('M-6-48V-62H6V-48L0-44z', '#fff') +
      circle(-2.5, -56, 1.5, '#2b2733') +
      circle(2.5, -56, 1.5, '#2b2733') +
      line('M0-62V-104M-15-74H15M-15-94H15M-15-74V-68M15-74V-68M-15-94V-100M15-94V-100', '#2b2733', 4) +
      line('M0-64V-102', '#fff', 1.4),
    size,
  );
}

export const mali = {
  'great-mosque-of-djenne': djenne,
  'sankore-mosque-timbuktu': timbuktu,
  'bandiagara-escarpment': bandiagara,
};

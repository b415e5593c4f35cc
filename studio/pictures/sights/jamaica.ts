/*
 * Paints three scenes from Jamaica as SVG strings, with people as well as buildings and landscape.
 * Figures are made of thick strokes and simple shapes, and their order decides what seems to lie
 * in front: hair before the face, arms before the guitar, a cap after the head. Some figures are
 * drawn around their own origin and then moved or turned, which lets a pose change without new
 * coordinates. The strings are built on load and collected under their keys at the end.
 */
import { fall, lit, stamp } from '../ink';
import { shadow } from '../parts';
import { at, box, circle, line, path } from '../shapes';
import { bars } from './building';
import { glints, ground, palm, sky, sun, wood } from './nature';

/**
 * The point given is the ground between the feet, and the head ends 36 above it. There are no arms
 * here, because the scene draws one line through the whole row of climbers.
 */
const climber = (x: number, y: number, color: string) =>
  line(`M${x - 3} ${y}V${y - 11}M${x + 4} ${y}V${y - 11}`, '#8a5636', 4) +
  path(`M${x - 6} ${y - 9}V${y - 24}Q${x} ${y - 28} ${x + 6} ${y - 24}V${y - 9}z`, color) +
  circle(x, y - 31, 5, '#8a5636');
/**
 * A rock with foam hanging below it. The foam's colours carry their own opacity, full white, then
 * c0 at about 75 percent, then 00, so it fades out over whatever lies beneath. The shape is
 * centred on x 0 to let the transform scale it in place.
 */
const ledge = stamp(
  path('M-26 6Q-30-8-16-12Q0-17 18-11Q30-6 26 6Q0 12-26 6z', lit('#e0bf9c', '#b08a6c', '#7d5c4c')) +
    path('M-20-7Q0-14 20-6Q8-2-4-4T-20-7z', '#f4dcbc', 'opacity=".7"') +
    path('M-24 6Q0 13 24 6L26 20Q0 26-26 20z', fall('#ffffff', '#ffffffc0', '#ffffff00')),
);
/**
 * Ledges are listed from top to bottom and grow from 0.7 to 1.3, so the lower rows look nearer and
 * cover the foam of those above. The pool follows and hides the foam of the last row. The brown
 * line of joined hands passes 20 to 28 above the climbers' feet, so a climber who is moved needs
 * its point moved too. That list mixes numbers and text, hence the conversions before the call.
 * The guide's body reaches 8 below 232, down to the scene's edge at 240.
 */
const dunnsRiver =
  sky('#5fb8ee', '#c4ecf5') +
  wood(-6, 370, 34, 180, 1.7, fall('#6fc455', '#2f7f45')) +
  palm(56, 92, 80) +
  palm(310, 86, 84, -1) +
  path(
    'M142 58Q180 44 220 58Q246 90 262 122Q300 156 318 214H44Q60 150 100 122Q118 86 142 58z',
    fall('#d9f6fa', '#8fe0ea', '#5fcbdc'),
  ) +
  // The river flows over rounded ledges, and visitors climb them hand in hand.
  [
    [160, 62, 0.7],
    [200, 66, 0.76],
    [136, 86, 0.86],
    [180, 90, 0.9],
    [226, 90, 0.86],
    [116, 116, 1],
    [166, 118, 1.04],
    [214, 120, 1],
    [258, 122, 0.9],
    [92, 148, 1.1],
    [148, 150, 1.16],
    [206, 152, 1.16],
    [262, 152, 1.1],
    [72, 184, 1.24],
    [134, 186, 1.3],
    [202, 188, 1.3],
    [268, 186, 1.3],
  ]
    .map(([x, y, size]) => ledge(`transform="translate(${x} ${y}) scale(${size})"`))
    .join('') +
  wood(-6, 66, 90, 240, 1.4, fall('#5fb04c', '#2a6f40')) +
  wood(300, 370, 90, 240, 1.4, fall('#5fb04c', '#2a6f40')) +
  path('M0 212Q180 200 360 212V240H0z', fall('#6fdce0', '#2fa9c4')) +
  line('M52 214q12-7 24 0t24 0 24 0 24 0 24 0 24 0 24 0 24 0 24 0 24 0', '#fff', 5) +
  line('M196 44L178 66 202 92 168 118 204 144 172 172', '#8a5636', 3.4) +
  [
    [196, 64, '#ffc52e'],
    [176, 88, '#e8414b'],
    [204, 114, '#2fae7c'],
    [166, 142, '#ff7fb5'],
    [206, 170, '#ffc52e'],
    [170, 200, '#e8414b'],
  ]
    .map(([x, y, color]) => climber(Number(x), Number(y), `${color}`))
    .join('') +
  // The guide, with dreadlocks under a knitted cap.
  at(
    110,
    232,
    path('M-22 8V-30Q-20-44 0-44T22-30V8z', lit('#ffffff', '#dfe9ee')) +
      line('M17-30Q34-34 42-58', '#8a5636', 8) +
      line('M-13-56Q-20-44-17-30M13-56Q20-44 17-30M-16-60Q-26-48-24-36M16-60Q25-50 23-38', '#33241e', 6) +
      circle(0, -58, 14, lit('#b57a52', '#8a5636')) +
      path('M-17-60Q-24-92 0-94T17-60Q0-68-17-60z', '#2fa05a') +
      path('M-19-68Q-20-84-10-90Q8-94 17-82L18-68Q0-76-19-68z', '#ffd23a') +
      path('M-18-62L-19-70Q0-78 19-70L18-62Q0-70-18-62z', '#e8313f') +
      line('M-6-56H-4M5-56H7', '#22181a', 3.4) +
      path('M-8-50Q0-40 8-50Q0-48-8-50z', '#fff'),
  );

/**
 * The red stripe is 14 high, but yellow covers its lower half, leaving three equal bands of 7;
 * yellow must therefore come after red. The guitar is drawn flat around its sound hole, and since
 * SVG applies the rightmost transform first, it is rotated by -26 and then moved to 178 172. This
 * raises the neck, whose end lands near 234 145. The head follows the locks to cover their roots.
 */
const museum =
  sky('#4fa9ee', '#b5e4f8', '#fff3cf') +
  sun(52, 60, 14) +
  palm(28, 206, 118) +
  palm(334, 206, 110, -1) +
  path('M50 202V110H310V202z', lit('#fffaf0', '#efdfc4', '#c9b498')) +
  path('M38 114L70 72H290L322 114z', lit('#f06a55', '#c9403a', '#8f2a2f')) +
  path('M160 74L180 54 200 74z', '#c9403a') +
  box(44, 112, 272, 6, 0, '#2fa05a') +
  [70, 106, 238, 274]
    .map((x) => box(x, 128, 20, 30, 0, '#2fa05a') + box(x + 3, 131, 14, 24, 0, '#7fc0d9'))
    .join('') +
  box(44, 164, 272, 6, 0, '#ffd23a') +
  bars(180, 182, 27, 10, 3, 24, '#fff') +
  ground(200, '#8fcf55', '#4f9a42') +
  path('M0 208H360V222H0z', '#e8313f') +
  path('M0 215H360V222H0z', '#ffd23a') +
  path('M0 222H360V229H0z', '#2fa05a') +
  // The statue of the singer with his guitar.
  shadow(180, 234, 44, 5) +
  box(146, 222, 68, 18, 2, lit('#e6dfd6', '#a8a0a0')) +
  line('M172 222L168 184M188 222L192 184', '#3f5fa0', 12) +
  path('M158 190Q154 146 166 138H194Q206 146 202 190z', lit('#6fa5d9', '#3f6fb5')) +
  line('M164 146Q146 158 156 176L182 172', '#8a5636', 9) +
  line('M196 146L222 128', '#8a5636', 9) +
  `<g transform="translate(178 172) rotate(-26)">${path('M-24 0Q-26-16-10-13Q0-10 10-14Q24-14 22 0T8 14Q0 10-10 13Q-26 16-24 0z', lit('#f0b56a', '#b5743a')) + circle(0, 0, 5, '#4a2a1c') + box(14, -3, 48, 6, 1, '#6b4026')}</g>` +
  line(
    'M166 104Q146 116 146 146M164 98Q138 104 134 134M170 112Q158 128 158 150M194 104Q214 116 214 146M196 98Q222 104 226 134M190 112Q204 128 202 150M176 92Q150 86 142 108M184 92Q210 86 218 108',
    '#33241e',
    7,
  ) +
  circle(180, 112, 18, lit('#b57a52', '#8a5636')) +
  path('M162 108Q160 88 180 88T198 108Q180 98 162 108z', '#33241e') +
  line('M171 110H174M186 110H189', '#22181a', 3.5) +
  path('M170 118Q180 130 190 118Q180 121 170 118z', '#fff');

/**
 * Roof posts run up to 60 and the thatch, painted after them, comes down to 66, hiding their tops.
 * The guests' bodies stop at 84, the height of the rail. Their colours are picked by position, so
 * another guest needs another colour. The diver is drawn upright around the body's middle and
 * turned by 28, which takes the head to about 198 99, close to the end of the dotted trail at 196
 * 100.
 */
const ricks =
  sky('#5f4fb0', '#e0709a', '#ff9a62', '#ffdc90') +
  sun(96, 142, 25, '#fff3b8') +
  path('M0 150H360V240H0z', fall('#ff9f7a', '#2f6a9a')) +
  line('M60 160H136M70 172H124M80 184H114', '#fff0b8', 4, 'opacity=".8"') +
  path(
    'M364 96H248L236 104 246 122 230 146 240 176 222 204 226 240H364z',
    lit('#d9b090', '#94705f', '#554454'),
  ) +
  line('M252 120H360M240 148H360M236 180H360M228 212H360', '#554454', 4, 'opacity=".4"') +
  line('M290 96V60M350 96V60', '#6b4427', 5) +
  path('M268 66L290 36H340L364 62V66z', lit('#f0d08a', '#b5893f')) +
  line('M280 64L296 40M300 64L310 40M322 64L326 40M344 64L340 42', '#94692f', 2) +
  line('M262 84H360M266 96V84M286 96V84M306 96V84M326 96V84M346 96V84', '#fff0d6', 3) +
  [296, 316, 338]
    .map(
      (x, k) =>
        circle(x, 74, 5, '#6b4026') +
        path(`M${x - 6} 84V80Q${x} 76 ${x + 6} 80V84z`, ['#ffc52e', '#e8313f', '#2fa05a'][k] ?? ''),
    )
    .join('') +
  palm(258, 96, 66, -1) +
  // A diver who has just jumped from the cliff.
  `<g transform="translate(188 118) rotate(28)">${line('M0 8L-4 30M4 8L8 30', '#6b4026', 6) + path('M-7 12V-12Q0-17 8-12V12z', '#6b4026') + path('M-7 4H9V14H-7z', '#ffd23a') + line('M-6-10L-26-24M7-10L28-20', '#6b4026', 5) + circle(0, -22, 7, '#6b4026')}</g>` +
  line('M228 96Q206 90 196 100', '#fff', 2.4, 'stroke-dasharray="1 6"') +
  path('M150 206Q180 196 214 206Q180 216 150 206z', '#fff', 'opacity=".7"') +
  glints('#fff0c4', [20, 204, 50], [70, 226, 60], [150, 228, 40]);

/**
 * The keys are independent of the constant names here, so the constants can be renamed freely.
 */
export const jamaica = {
  'dunns-river-falls': dunnsRiver,
  'bob-marley-museum': museum,
  'ricks-cafe-negril': ricks,
};

/*
 * Composes three steppe and desert scenes as SVG strings and exports them by sight key. Two small
 * builders, one for a round tent and one for a camel, draw around a local origin and are placed
 * and sized through at, while the main figures are written directly in canvas coordinates. The
 * tent appears in all three scenes, so a change to it shows in each. Figures are layered from the
 * far parts to the near ones, with limbs usually laid down before the body that hides their upper
 * ends.
 */
import { fall, lit } from '../ink';
import { cloud, shadow } from '../parts';
import { at, box, circle, line, path } from '../shapes';
import { arches } from './building';
import { ground, sky, sun } from './nature';

/**
 * The origin is the middle of the tent's foot, so y is the line it stands on. The roof starts at
 * -20 while the wall reaches -22, an overlap that hides the seam, and it juts out 3 units on both
 * sides. The blue band is split at -8 and 8 to leave the door, which spans -7 to 7, uncovered. The
 * chimney tops out at -50, so a size of 0.7 makes a tent about 35 units high.
 */
const ger = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    path('M-32 0V-22H32V0z', lit('#ffffff', '#f0ece6', '#c4bcba')) +
      path('M-35-20Q-20-38 0-40T35-20z', lit('#ffffff', '#ece6de', '#bdb3b0')) +
      box(-7, -20, 14, 20, 1, '#e8702f') +
      line('M-3-18V-2M3-18V-2', '#ffd23a', 1.8) +
      line('M-32-14H-8M8-14H32', '#2f7fd0', 2.6) +
      line('M6-39V-50', '#5a5a66', 3),
    size,
  );
/**
 * The order here builds the rider from the plinth upwards. The horse's legs start on the slab and
 * end near y 118, where the body painted next covers their tops. The rider's coat follows the
 * horse, his leg follows the coat, and the helmet follows the head because it has to cover the
 * crown of the circle. The arm and the golden stroke come after the coat so that they stay visible
 * in front of it.
 */
const khan =
  sky('#2f86e0', '#8fc8f4', '#e9f4f6') +
  cloud(50, 60, 0.7) +
  cloud(322, 50, 0.6) +
  path('M-4 170Q60 138 130 152T270 140 364 158V200H-4z', fall('#b5cc6a', '#8fae52')) +
  ground(182, '#c9dc70', '#8fae4a') +
  ger(38, 200, 0.7) +
  ger(326, 202, 0.74) +
  // The steel statue of the khan on his horse, forty metres high.
  path('M104 210V176Q180 164 256 176V210z', lit('#fff6e0', '#e0c9a0', '#a88f6c')) +
  arches(180, 208, 10, 15, 9, 24, '#8a745a') +
  path('M96 178Q180 162 264 178V170Q180 154 96 170z', '#fffaf0') +
  line('M134 166L128 118M154 164L158 120M212 164L208 118M232 162L238 116', '#a9b5c6', 11) +
  path(
    'M118 120Q112 92 138 88H214Q244 88 246 116Q228 130 180 128T118 120z',
    lit('#ffffff', '#c9d3e0', '#7f8ea6'),
  ) +
  path('M120 100Q100 104 100 140Q110 130 122 116z', '#9aa8bc') +
  path(
    'M214 92Q230 70 240 50Q250 40 262 46L284 64Q288 74 278 76L262 74Q256 92 244 112z',
    lit('#ffffff', '#c9d3e0', '#7f8ea6'),
  ) +
  path('M240 52L242 38 252 46z', '#9aa8bc') +
  line('M232 62Q222 78 214 92', '#7f8ea6', 6) +
  circle(264, 58, 2.6, '#4a566e') +
  path('M152 92Q150 54 164 46H194Q206 54 206 92Q180 104 152 92z', lit('#ffffff', '#d5dde8', '#8a98ae')) +
  path('M160 90L156 128H172L178 94z', '#9aa8bc') +
  line('M154 66H204', '#8a98ae', 5) +
  line('M198 56L222 72 236 74', '#b5c0d0', 8) +
  line('M218 62L246 86', '#fcc935', 5) +
  circle(180, 34, 11, lit('#ffffff', '#c9d3e0', '#8a98ae')) +
  path('M166 30Q168 12 180 12T194 30Q180 24 166 30z', lit('#f4f7fb', '#a3b0c4')) +
  line('M180 13V6', '#a3b0c4', 3) +
  path('M174 42Q180 54 186 42z', '#8a98ae');

/**
 * The animal faces left, with its origin on the ground between the legs. The legs reach up to
 * about -24 and the body is laid over those ends. The red blanket is drawn after the humps and
 * sits in the dip between them, and the yellow stripe follows it. The head reaches -54, so at size
 * 1.1 it extends about 59 units left of x; leave that much room when placing one near the edge.
 */
const camel = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    shadow(0, 0, 34, 5) +
      line('M-20 0V-24M-11 0V-22M14 0V-24M23 0V-24', '#8a5a34', 5.5) +
      path(
        'M-28-24Q-30-38-20-40Q-16-60-6-42Q3-36 8-44Q16-62 24-40Q34-30 28-20H-14Q-26-16-28-24z',
        lit('#e9b478', '#b5784a', '#84512f'),
      ) +
      path('M-18-48Q-14-60-8-48zM12-50Q18-62 22-48z', '#7a4a2c') +
      path('M-26-28Q-44-22-42-46L-34-50Q-34-36-22-36z', lit('#d9a068', '#9a6238')) +
      path('M-34-50Q-36-60-48-57L-54-50Q-48-46-36-47z', '#c98f5a') +
      path('M-40-30Q-46-22-40-16Q-32-22-30-28z', '#7a4a2c') +
      path('M-8-42Q2-34 10-44L9-26H-6z', '#e8313f') +
      line('M-6-34H9', '#ffd23a', 3) +
      circle(-43, -54, 1.8, '#22181a'),
    size,
  );
/**
 * The cliffs run down to 170 and their cracks to 160, below the ground line at 154, so the ground
 * painted afterwards gives them a clean foot. The spine and ribs are subpaths of one stroke. The
 * skull begins at (150, 190), the same point as the spine, and must move with it. The camels grow
 * from 0.66 at y 176 to more than 1 at y 234 and 238, which places the small one far away.
 */
const gobi =
  sky('#3f8fe2', '#a5d3f3', '#ffe3b5') +
  sun(60, 54, 14) +
  path(
    'M-4 150L30 112 64 104 80 90 124 86 140 100 176 96 190 112 240 104 262 88 312 92 364 112V170H-4z',
    lit('#ff9f62', '#dc6436', '#94382c'),
  ) +
  line(
    'M24 118L20 160M70 100L66 160M116 88L120 160M168 98L172 160M250 98L246 160M304 92L308 160M20 130H364M0 144H364',
    '#8a3428',
    4,
    'opacity=".38"',
  ) +
  ground(154, '#f6c488', '#c98a52') +
  ger(318, 184, 0.9) +
  // The skeleton of a dinosaur in the red cliffs.
  line(
    'M150 190Q190 172 232 184T290 204M166 184L160 202M178 180L174 202M190 178L188 202M202 178L202 202M214 180L216 202M226 183L230 203',
    '#fffaf0',
    5,
  ) +
  path(
    'M150 190Q126 176 110 186L92 198Q96 206 114 204L134 202Q146 200 150 190z',
    lit('#ffffff', '#f4ead8', '#d5c4aa'),
  ) +
  circle(122, 191, 4, '#7a5a44') +
  line('M98 201L102 206M106 202L110 207M114 203L118 207', '#fffaf0', 2.4) +
  camel(86, 176, 0.66) +
  camel(70, 234, 1.1) +
  camel(220, 238, 1.06);

/**
 * The snow caps repeat the summit points of the ridge, such as (120, 52) and (220, 60), so moving
 * a peak means editing both paths. The horse comes first, then the rider's coat, belt and boot, so
 * that he sits in front of its back. His eyes are strokes one unit long and 3 wide, which read as
 * dots. The arm ends at (240, 108), where the glove begins, and the bird's body starts just above
 * the glove's end at (246, 100). Its wings cover the sides of the body, and the head goes on last.
 */
const hunter =
  sky('#4f8fdc', '#b5d6f2', '#eef4f8') +
  path(
    'M-4 150L40 84 74 112 120 52 170 108 220 60 270 116 316 74 364 130V190H-4z',
    lit('#c9d3e6', '#8f9dbd', '#67759a'),
  ) +
  path(
    'M120 52L94 86 112 80 126 92 142 76zM220 60L196 88 214 84 230 94 242 84zM40 84L24 108 38 104 54 106zM316 74L298 98 314 94 330 100z',
    '#fff',
  ) +
  path('M0 168Q120 150 240 166T360 160V240H0z', fall('#ffffff', '#c4d5ea')) +
  ger(44, 186, 0.62) +
  ger(318, 184, 0.6) +
  shadow(176, 230, 70, 8) +
  line('M136 230V188M154 230V190M200 230V188M216 228V186', '#6b4430', 8) +
  path(
    'M122 186Q118 154 150 152H208Q232 156 228 186Q200 200 168 196T122 186z',
    lit('#b5784e', '#84502f', '#573322'),
  ) +
  path('M134 158L112 120 88 136 84 150 102 152 116 148 128 176z', lit('#a86c44', '#74472c')) +
  path('M112 118Q132 130 138 160L128 160Q122 140 106 130z', '#33221c') +
  circle(104, 136, 2.6, '#22181a') +
  path('M228 164Q246 172 240 210Q228 200 224 180z', '#33221c') +
  path(
    'M146 162Q142 108 164 100H192Q212 110 208 164Q178 176 146 162z',
    lit('#8f6a50', '#5a3f34', '#382622'),
  ) +
  path('M150 140H206V150H150z', '#e8b03f') +
  path('M158 164L152 198H168L176 166z', '#4a332b') +
  circle(176, 84, 14, lit('#f0bf94', '#d99a6c')) +
  path('M158 82Q154 56 178 54T198 82Q190 72 177 72T158 82z', lit('#d9703a', '#a84a26', '#6f2f1f')) +
  path('M158 82Q152 100 162 104L164 84zM198 82Q204 100 194 104L192 84z', '#a84a26') +
  line('M171 84H172M181 84H182', '#22181a', 3) +
  line('M172 92Q177 95 182 92', '#8a4a34', 2) +
  // The arm of the hunter with a thick glove, on which the eagle sits.
  line('M200 116Q222 124 240 108', '#5a3f34', 13) +
  line('M240 108L246 100', '#c98a4a', 12) +
  path('M244 98Q230 76 246 54Q260 44 268 56Q276 80 262 98z', lit('#a87a50', '#6b4a34', '#402c24')) +
  path(
    'M246 60Q200 34 168 40Q192 46 200 54Q186 54 180 58Q204 66 214 74Q204 76 202 80Q230 90 246 84z',
    lit('#94683f', '#5f402c', '#3a2822'),
  ) +
  path(
    'M264 58Q304 22 340 24Q318 34 314 42Q328 40 334 44Q312 56 302 64Q312 64 316 68Q290 86 264 84z',
    lit('#94683f', '#5f402c', '#3a2822'),
  ) +
  circle(258, 46, 9, lit('#e0b47a', '#a87a4a')) +
  path('M264 44L276 48 264 52z', '#ffc52e') +
  circle(260, 44, 1.8, '#22181a');

/**
 * Each value is a finished string, so reading an entry does no drawing work. The keys differ from
 * the constant names here, which lets the constants be renamed freely.
 */
export const mongolia = {
  'genghis-khan-equestrian-statue': khan,
  'gobi-desert': gobi,
  'eagle-hunters-bayan-olgii': hunter,
};

/*
 * Paints five Egyptian views as SVG strings, from the sky forward to the sand or, in the tomb,
 * from the wall forward to the mask. Figures that occur more than once, such as the camel, the
 * seated giant and the ram, are plain strings drawn around their own feet, which the scenes then
 * place at several sizes, mirrored or cut. Outlines that are both filled and used to confine
 * stripes are kept as path constants, so fill and stripes share one edge. All of this runs once,
 * at load, in the order of declaration.
 */
import { fall, glow, inside, lit } from '../ink';
import { shadow, surface } from '../parts';
import { at, box, circle, line, oval, path } from '../shapes';
import { bars, block, STONE } from './building';
import { ground, palm, sky, sun } from './nature';

/**
 * Stands on y = 0 and looks right. It has no shadow of its own, so a scene has to paint one first
 * at the same point and in proportion: the camels below use 36 for size 0.84 and 30 for 0.7.
 */
const camel =
  line('M-18 0V-24M-8 0V-22M14 0V-22M22 0V-24', '#8f5a2e', 5) +
  path(
    'M-26-24Q-28-40-14-42Q-4-60 8-42Q24-42 26-30Q26-20 10-20H-14Q-24-18-26-24z',
    lit('#e9b06c', '#b87a3e', '#8a5427'),
  ) +
  line('M24-32Q36-34 34-54', '#b87a3e', 7) +
  oval(39, -57, 9, 5, '#c98a4a') +
  path('M-12-42Q0-56 12-42L10-26H-10z', '#e8414b') +
  box(-11, -33, 22, 4, 1, '#fcd55c');

/**
 * The foot is centred on x at height y. The shaded side begins at a ridge that reaches the ground
 * at 0.16 of the width right of centre. The courses are drawn on the lit side only, at shares of
 * the height, and shortened by 4 and 3 so that they stop before the edges. For pyramid(206, 182,
 * 196, 134) the share 0.5 gives y 115 and a line from x 161 to about 218.7, between edges at 157
 * and 221.7.
 */
const pyramid = (x: number, y: number, w: number, h: number) =>
  path(`M${x} ${y - h}L${x + w / 2} ${y}H${x - w / 2}z`, lit('#ffdf95', '#f3b95f', '#d9933f')) +
  path(`M${x} ${y - h}L${x + w / 2} ${y}H${x + w * 0.16}z`, '#8a4a24', 'opacity=".5"') +
  line(
    [0.3, 0.5, 0.7, 0.88]
      .map((part) => `M${x - (w / 2) * part + 4} ${y - h + h * part}H${x + w * 0.16 * part - 3}`)
      .join(''),
    '#b87a33',
    2.5,
    'opacity=".4"',
  );

/**
 * The pale cap is fitted by hand to the middle pyramid: its tip is (206, 48), and at y 81 the
 * sloping edges are at about 182 and 230, just where the cap's corners lie. Changing that pyramid
 * means redrawing the cap and its shade. The left pyramid comes after it and overlaps it, and the
 * dunes then bury the feet of the group.
 */
const pyramids =
  sky('#f58a5c', '#ffc27a', '#ffeebb') +
  sun(66, 66, 18, '#fffbe0') +
  pyramid(306, 176, 120, 78) +
  pyramid(206, 182, 196, 134) +
  path('M206 48L230 81 220 78 214 88 204 80 194 88 182 81z', '#ffe2a6') +
  path('M206 48L230 81 220 78 216 86z', '#c99a6a', 'opacity=".6"') +
  pyramid(94, 190, 190, 124) +
  path('M0 188Q120 170 220 186T360 176V240H0z', fall('#fbd68c', '#dc9a4b')) +
  path('M0 214Q100 196 200 216T360 208V240H0z', fall('#f3bd6c', '#c98239')) +
  shadow(236, 222, 36, 5) +
  at(236, 222, camel, 0.84) +
  shadow(302, 216, 30, 4) +
  at(302, 216, camel, 0.7);

/**
 * Headcloth of the sphinx, with two flaps that hang to y 128 and an open middle that ends at 96.
 * It is a constant because it is painted once and then passed to inside to confine the stripes.
 */
const NEMES = 'M98 60Q106 28 138 28T178 60L190 128H164L160 96H116L112 128H86z';
/**
 * The stripes are simple level lines that run past the cloth's edges, which is why they have to go
 * through inside. The face follows the cloth and covers its middle, leaving the cloth as a frame.
 * The paws come after the chest, and the last strip of sand rises to about y 219.5, so it covers
 * their lower edge at 224.
 */
const sphinx =
  sky('#3f97e2', '#a9dbf5', '#fff0cf') +
  pyramid(284, 186, 210, 142) +
  path('M0 180Q120 160 360 178V240H0z', fall('#f6cf8a', '#d89c50')) +
  shadow(200, 218, 160, 12) +
  path(
    'M120 210V150Q150 112 210 122Q290 116 322 146Q338 168 334 214H120z',
    lit('#f9d28d', '#dba05a', '#a1683a'),
  ) +
  path('M268 214Q250 160 292 148Q330 146 336 214z', lit('#f3c47c', '#c98a4a', '#93592f')) +
  line('M188 150H250M182 168H244M180 186H240', '#a8713f', 4, 'opacity=".5"') +
  path('M104 216V176Q106 128 138 124T172 176V216z', lit('#f3c47c', '#cf9350', '#9a6233')) +
  path(NEMES, lit('#ffe0a2', '#dca35c', '#a3693a')) +
  inside(
    path(NEMES, '#000'),
    line(
      'M84 74H112M84 88H112M84 102H112M84 116H112M164 74H194M164 88H194M164 102H194M164 116H194',
      '#8d5830',
      5,
      'opacity=".6"',
    ),
  ) +
  path('M114 56Q116 44 138 44T162 56V88Q158 110 138 112T114 88z', lit('#ffe3a8', '#e3ab64', '#b0743f')) +
  oval(127, 70, 5.5, 3.6, '#7a4a2c') +
  oval(149, 70, 5.5, 3.6, '#7a4a2c') +
  line('M120 62Q127 58 133 62M143 62Q149 58 156 62', '#9a6233', 3) +
  path('M133 76Q138 73 143 76L146 84Q138 89 130 84z', '#a8713f', 'opacity=".75"') +
  line('M129 97Q138 101 147 97', '#7a4a2c', 3.5) +
  path('M60 224V208Q62 196 76 196H118V224z', lit('#ffdc9a', '#dba05a', '#a1683a')) +
  path('M124 224V208Q126 196 140 196H184V224z', lit('#ffdc9a', '#dba05a', '#a1683a')) +
  line('M72 210V222M84 210V222M136 210V222M148 210V222', '#8d5830', 4, 'opacity=".6"') +
  path('M0 224Q180 214 360 226V240H0z', '#e9b468');

/**
 * Seated giant in front of his throne, with the middle of his feet at the origin and the crown's
 * top at y -138. The arms, lap and chest follow the legs and throne because each overlaps the part
 * before it.
 */
const colossus =
  path('M-20 0V-104Q-18-112 0-112T20-104V0z', lit('#e9b277', '#bf8046', '#8a532e')) +
  box(-19, -8, 38, 10, 2, '#d99a5c') +
  box(-16, -48, 13, 42, 4, lit('#ffd9a0', '#d9985a')) +
  box(3, -48, 13, 42, 4, lit('#ffd9a0', '#c4824a')) +
  box(-18, -60, 36, 15, 6, lit('#ffd9a0', '#cf8f50')) +
  path('M-19-60Q-22-88-10-90H10Q22-88 19-60z', lit('#ffd9a0', '#d9985a', '#a5693a')) +
  path('M-14-112Q0-122 14-112L18-84H-18z', '#b0703c') +
  oval(0, -99, 9, 12, lit('#ffe2b0', '#dba05f')) +
  box(-3, -90, 6, 10, 2, '#a5693a') +
  path('M-11-110Q-12-134-4-138H4Q12-134 11-110z', lit('#ffe2b0', '#c98a4e')) +
  line('M-5-101H-3M3-101H5', '#6a3d24', 3) +
  line('M-3-94H3', '#6a3d24', 2);

/**
 * The four giants are symmetrical about the door at x = 180: 86 pairs with 274, and 132 with 228.
 * The second is the same drawing passed through inside with a box from y -62 to 2, which keeps the
 * legs and lap and drops the rest. At size 0.98 the cut falls at 208 - 62 * 0.98, about y 147, and
 * the jagged rubble from 134 to 154 is painted over it to hide the straight edge.
 */
const abuSimbel =
  sky('#2f8ee0', '#8ccdf4', '#dff1f6') +
  path('M0 98Q40 40 130 30T290 36Q340 60 360 104V220H0z', lit('#f0b87a', '#c98448', '#8d5430')) +
  path('M36 210L54 54H306L324 210z', lit('#d9975a', '#b87540', '#94582f')) +
  box(50, 46, 260, 10, 2, '#f3c48a') +
  bars(180, 70, 20, 12, 7, 10, '#f3c48a') +
  box(166, 148, 28, 60, 1, '#4a2c2a') +
  box(161, 142, 38, 8, 1, '#f3c48a') +
  oval(180, 122, 8, 14, '#8d5430') +
  at(86, 208, colossus, 0.98) +
  at(132, 208, inside(box(-24, -62, 48, 64, 0, '#000'), colossus), 0.98) +
  path('M112 150L120 138 130 146 142 134 152 150V154H112z', '#cf8f50') +
  at(228, 208, colossus, 0.98) +
  at(274, 208, colossus, 0.98) +
  box(40, 206, 280, 7, 1, '#f3c48a') +
  ground(212, '#f6d190', '#d99f58') +
  path('M0 232Q120 222 240 236L250 240H0z', '#4fb2dd') +
  path('M128 222L138 210 158 212 162 222z', '#b87540');

/** A lying ram that looks to the left. */
const ram =
  block(0, 0, 60, 13, STONE.sand) +
  path('M-22-13V-26Q-18-38 2-36T27-22V-13z', surface(STONE.lime)) +
  path('M-29-13V-20H-2V-13z', STONE.lime.light) +
  path('M-18-24Q-20-56-6-58T8-30z', surface(STONE.lime)) +
  path('M-12-54Q-34-50-35-40Q-34-33-26-34L-12-37z', lit('#fffaf0', '#e9d0a5')) +
  line('M-8-56Q9-56 8-43Q5-33-4-37', '#a8713f', 5.5) +
  circle(-19, -46, 2.2, '#5b3a2a');

/**
 * Wraps the path so that both gate towers get the same shading.
 */
const pylon = (d: string) => path(d, lit('#ffe0a4', '#eab56c', '#b97a40'));
/**
 * Each row of the list gives x, y and size for a pair of rams. The left one is mirrored to look
 * right, and its partner stands at 362 - x, so both face the avenue, whose far end is centred on
 * 181. The first row gives x 146 and 216, the last 56 and 306. Rows run from far to near, with y
 * and size growing, so nearer rams cover those behind. The defaults in the destructuring don't
 * come into play, as each row has three numbers.
 */
const karnak =
  sky('#4458b8', '#d586a8', '#ffc48a', '#ffe9b8') +
  sun(180, 150, 15) +
  path('M217 176V52L222 40 227 52V176z', lit('#ffd9b0', '#d98f6c', '#9a5548')) +
  pylon('M34 192L44 66H156L162 192z') +
  pylon('M198 192L204 86H314L326 192z') +
  box(38, 60, 124, 10, 4, '#ffeabf') +
  box(198, 80, 122, 10, 4, '#ffeabf') +
  path('M156 110H204V122H156z', '#eab56c') +
  path(
    'M66 66H74V192H66zM112 66H120V192H112zM238 86H246V192H238zM282 86H290V192H282z',
    '#8f5634',
    'opacity=".45"',
  ) +
  box(80, 104, 26, 10, 3, '#8f5634') +
  box(250, 116, 26, 10, 3, '#8f5634') +
  ground(188, '#f3cf98', '#c48f62') +
  path('M166 190H196L250 240H110z', '#fff0cf') +
  palm(20, 206, 70) +
  palm(340, 206, 74, -1) +
  [
    [146, 198, 0.36],
    [128, 208, 0.52],
    [100, 221, 0.74],
    [56, 238, 1.06],
  ]
    .map(
      ([x = 0, y = 0, size = 1]) =>
        at(x, y, `<g transform="scale(-1 1)">${ram}</g>`, size) + at(362 - x, y, ram, size),
    )
    .join('');

/** The headcloth of the golden mask, in gold and lapis. */
const HEADCLOTH =
  'M180 26Q228 26 240 74Q250 120 262 176Q264 190 250 194H110Q96 190 98 176Q110 120 120 74Q132 26 180 26z';
/**
 * The two wall panels and their signs are drawn relative to x, at 34 and 326, which lie equally
 * far from the centre at 180. The side stripes are mirrored the same way, so paired x values add
 * up to 360. Their outer ends step by 15 and the inner ones by 14, so they get steeper downwards:
 * the first rises 16, from y 46 to 30, and the last 26, from 196 to 170. They overrun the
 * headcloth and rely on inside; the face then covers their inner parts.
 */
const goldenMask =
  path('M0 0H360V240H0z', lit('#7a4a34', '#4a2c28', '#2a1a20')) +
  [34, 326]
    .map(
      (x) =>
        path(`M${x - 26} 20H${x + 26}V224H${x - 26}z`, '#c98a50') +
        path(`M${x - 20} 28H${x + 20}V216H${x - 20}z`, '#e9bd80'),
    )
    .join('') +
  // Signs on the walls: an eye, a bird, a snake, water.
  [34, 326]
    .map(
      (x) =>
        path(
          `M${x - 13} 52Q${x} 40 ${x + 13} 52Q${x} 62 ${x - 13} 52z`,
          'none',
          'stroke="#2f4f8f" stroke-width="3"',
        ) +
        circle(x, 52, 3.4, '#2f4f8f') +
        line(`M${x - 2} 60Q${x - 4} 70 ${x - 12} 70`, '#2f4f8f', 3) +
        path(
          `M${x - 12} 104Q${x - 4} 84 ${x + 4} 88L${x + 12} 86 ${x + 7} 94Q${x + 8} 106 ${x - 2} 108L${x - 14} 112z`,
          '#c9402f',
        ) +
        line(`M${x - 2} 108V116M${x + 3} 107V116`, '#5a2a24', 2.4) +
        line(`M${x - 13} 140q5-8 9 0t9 0 9 0M${x - 13} 150q5-8 9 0t9 0 9 0`, '#2f7f8f', 3) +
        path(`M${x - 8} 196V176Q${x} 164 ${x + 8} 176V196z`, 'none', 'stroke="#5a2a24" stroke-width="3"') +
        line(`M${x - 12} 184H${x + 12}`, '#5a2a24', 3),
    )
    .join('') +
  circle(180, 118, 130, glow('#ffdf8a77', '#ffdf8a00')) +
  path(HEADCLOTH, lit('#fff2a6', '#fccb3a', '#c98a14')) +
  inside(
    path(HEADCLOTH, '#000'),
    line(
      `${[0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10].map((k) => `M90 ${46 + k * 15}Q130 ${40 + k * 15} 146 ${30 + k * 14}M270 ${46 + k * 15}Q230 ${40 + k * 15} 214 ${30 + k * 14}`).join('')}M150 28V60M162 26V54M174 26V52M186 26V52M198 26V54M210 28V60`,
      '#2a4fa5',
      6.5,
    ),
  ) +
  path('M138 92Q138 56 180 54T222 92V136Q216 172 180 176T138 136z', lit('#fff6c0', '#fcd048', '#d99a1c')) +
  path('M138 92Q136 58 180 56T224 92L222 84Q216 68 180 66T138 84z', '#e0a01e') +
  path('M148 106Q160 94 174 106Q160 114 148 106zM186 106Q200 94 212 106Q200 114 186 106z', '#fff') +
  circle(161, 105, 5, '#1f1a24') +
  circle(199, 105, 5, '#1f1a24') +
  line(
    'M144 108Q160 92 176 106L134 112M184 106Q200 92 216 108L226 112M146 94Q160 84 176 93M184 93Q200 84 214 94',
    '#1f3f8a',
    4,
  ) +
  path('M175 104L171 128Q180 134 189 128L185 104z', lit('#ffe98a', '#e0a52a')) +
  path('M164 146Q172 140 180 143Q188 140 196 146Q188 156 180 156T164 146z', '#c9821a') +
  path('M172 172H188L185 212Q180 218 175 212z', lit('#3f6fd0', '#1f3f8a')) +
  line('M174 182H187M174 192H186M175 202H185', '#fccb3a', 2.4) +
  path(
    'M172 50Q166 34 174 24Q184 26 180 50zM184 50Q186 32 196 26Q198 38 190 52z',
    lit('#fff2a6', '#e0a01e'),
  ) +
  path('M84 240Q90 198 118 190H242Q270 198 276 240z', lit('#fff2a6', '#fccb3a', '#c98a14')) +
  line('M100 228Q180 204 260 228M108 214Q180 192 252 214', '#2a4fa5', 6) +
  line('M94 238Q180 214 266 238M104 221Q180 198 256 221', '#d9482f', 4);

/**
 * The last key names the place while its constant names the object shown, so search for the key
 * when tracing where the picture is used.
 */
export const egypt = {
  'pyramids-of-giza': pyramids,
  'great-sphinx': sphinx,
  'abu-simbel': abuSimbel,
  'karnak-temple': karnak,
  'valley-of-the-kings': goldenMask,
};

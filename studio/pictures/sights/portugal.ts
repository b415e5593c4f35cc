/*
 * Four scenes are assembled here as strings of SVG markup, painted from back to front in the order
 * in which the terms are added. Two small builders take over repeated work: one makes the domed
 * turrets of the river tower, the other the house fronts that line the tram street. The remaining
 * shapes are placed by absolute coordinates, so neighbouring parts often depend on matching
 * numbers in separate calls. All strings are ready once the module has loaded, and the exported
 * object gives access to them.
 */
import { across, fall, lit } from '../ink';
import { cloud, HUES, shadow, surface } from '../parts';
import { box, circle, line, path } from '../shapes';
import { arches, bars, dome, STONE } from './building';
import { glints, sky, sun, wood } from './nature';

/**
 * x is the centre and y the foot. The dome's height comes from the width, not from h, so a wider
 * turret also grows taller. With x 142, y 60, w 13 and h 18 the body runs from y 60 up to 42, the
 * dome's tip is at 27.7 and the knob is centred at 26.4. The T command derives its control point
 * from the Q before it, so reshaping the left curve alters the right one too.
 */
const turret = (x: number, y: number, w: number, h: number) =>
  box(x - w / 2, y - h, w, h, 1, across('#fffaf0', '#eadcc4', '#b8a48f')) +
  path(
    `M${x - w * 0.66} ${y - h}Q${x - w * 0.6} ${y - h - w} ${x} ${y - h - w * 1.1}T${x + w * 0.66} ${y - h}z`,
    lit('#fffaf0', '#dcc9ae', '#a8927f'),
  ) +
  line(
    `M${x - w * 0.3} ${y - h - 1}Q${x - w * 0.3} ${y - h - w * 0.8} ${x} ${y - h - w}Q${x + w * 0.3} ${y - h - w * 0.8} ${x + w * 0.3} ${y - h - 1}`,
    '#a8927f',
    1.5,
  ) +
  circle(x, y - h - w * 1.2, 2.4, '#fffaf0');
/**
 * The keep spans x 142 to 224, and its turrets are centred on exactly those edges at two heights,
 * y 60 and 96. They follow the wall in the sum so that they cover its corners. Windows and
 * battlements are centred on 183, the middle of the keep. The eight studs on the bastion run from
 * x 98 to 259 in steps of 23. The white line comes after the hull to lie over its lower edge.
 */
const belem =
  sky('#3f97e4', '#a5d8f5', '#fff0cf') +
  cloud(58, 60, 0.6) +
  cloud(318, 50, 0.6) +
  path('M0 162H360V240H0z', fall('#3fa5cf', '#145f94')) +
  path('M0 166Q30 154 70 160V174H0z', '#8fbf62') +
  path('M90 206L84 160H276L262 212H100z', lit('#fff4dc', '#e3cfae', '#a8917a')) +
  bars(180, 155, 13, 15, 10, 12, '#f4e6cc') +
  [0, 1, 2, 3, 4, 5, 6, 7].map((k) => circle(98 + k * 23, 156, 3.2, '#c9b090')).join('') +
  arches(178, 190, 7, 23, 8, 12, '#6f5f5f') +
  line('M90 174H272', '#c9b090', 4) +
  [92, 268].map((x) => turret(x, 166, 15, 18)).join('') +
  path('M142 160V58H224V160z', lit('#fff9ea', '#ecdcc0', '#b8a28b')) +
  path('M136 84H230V92H136zM138 52H228V60H138z', '#fffaf0') +
  bars(183, 48, 8, 11.5, 7, 10, '#f4e6cc') +
  arches(183, 118, 5, 15, 9, 22, '#7a6868') +
  box(146, 116, 74, 8, 1, '#fffaf0') +
  arches(183, 82, 2, 24, 10, 16, '#7a6868') +
  arches(183, 154, 2, 26, 11, 22, '#7a6868') +
  [142, 224].map((x) => turret(x, 60, 13, 18) + turret(x, 96, 12, 12)).join('') +
  line('M76 210Q180 222 286 212', '#fff', 6) +
  path('M0 220Q20 214 60 218L110 208H120V214L60 226H0z', '#b5a08c') +
  glints('#fff', [16, 186, 40], [300, 184, 40], [150, 230, 60], [260, 226, 50]);

/**
 * The coloured parts join by their x values: the yellow tower ends at 156 where the blue link
 * begins, and the red hall starts at 204, covering the link's last 2 units. The buildings end
 * between y 180 and 184, so the terrace, painted later from 178 to 196, hides their uneven feet.
 * The three woods close the list because they stand in front of everything, the lower middle one
 * first and the two sides over it.
 */
const pena =
  sky('#4f9fea', '#b5dff8', '#fff3da') +
  cloud(52, 74, 0.6) +
  cloud(312, 50, 0.6) +
  path('M20 200Q90 150 180 152T344 200V240H20z', lit('#c9bba8', '#8f8a7c')) +
  // Yellow halls on the left, the red monastery on the right.
  box(62, 110, 84, 70, 1, lit('#ffe27a', '#fbc02e', '#d98f1c')) +
  bars(104, 106, 8, 11, 6, 9, '#fbc02e') +
  arches(104, 160, 3, 24, 12, 28, '#7a4a2c') +
  box(118, 72, 38, 110, 1, across('#ffe27a', '#fbc02e', '#d98f1c')) +
  dome(137, 73, 40, 34, STONE.gold) +
  line('M137 40V28', '#a86a12', 2.6) +
  arches(137, 106, 1, 1, 12, 22, '#7a4a2c') +
  arches(137, 176, 1, 1, 18, 32, '#7a4a2c') +
  box(54, 92, 20, 88, 2, across('#ffe27a', '#f2b02a', '#c97f18')) +
  path('M50 94Q52 76 64 74T78 94z', '#e29a14') +
  box(156, 130, 50, 54, 0, lit('#8fb5dc', '#5f86b8')) +
  arches(181, 180, 2, 22, 13, 34, '#2f4468') +
  box(204, 106, 96, 78, 1, lit('#ff8a6c', '#d9483a', '#a02c30')) +
  bars(252, 102, 9, 11, 6, 9, '#d9483a') +
  arches(256, 148, 4, 21, 11, 24, '#5f1f28') +
  box(212, 50, 38, 134, 1, across('#ff8a6c', '#d9483a', '#a02c30')) +
  [214, 248]
    .map((x) => box(x - 5, 42, 10, 18, 2, '#e8604a') + path(`M${x - 6} 43L${x} 30 ${x + 6} 43z`, '#f4d9a0'))
    .join('') +
  box(222, 36, 18, 16, 1, '#e8604a') +
  path('M219 37L231 16 243 37z', '#f4d9a0') +
  circle(231, 76, 8.5, '#fff6e0') +
  line('M231 71V76L235 78', '#5f1f28', 2) +
  arches(231, 112, 1, 1, 11, 20, '#5f1f28') +
  box(40, 178, 276, 18, 1, lit('#e6d9c4', '#a89a88')) +
  bars(178, 175, 24, 11.5, 6, 8, '#d9cab3') +
  wood(-8, 370, 196, 240, 1.5, fall('#6fae4a', '#2f6a3a')) +
  wood(-8, 60, 168, 240, 1.2, fall('#5f9f48', '#2f6a3a')) +
  wood(300, 370, 172, 240, 1.2, fall('#5f9f48', '#2f6a3a'));

/**
 * x is the left edge and the foot is fixed at y 196. The roof overhangs by 2 on both sides. A
 * storey k is kept only when h exceeds 50 + k * 34, so the thresholds are 50, 84 and 118: a height
 * of 108 gives two rows of windows, 128 gives three. Each window is a white shape with a smaller
 * blue one over it, which leaves a frame, and the railing crosses 9 units below the window's top.
 */
const wall = (x: number, w: number, h: number, color: string, rails = '#3f4a5c') =>
  box(x, 196 - h, w, h, 0, color) +
  path(`M${x - 2} ${197 - h}l5-9h${w - 6}l5 9z`, '#d9663f') +
  [0, 1, 2]
    .filter((k) => h > 50 + k * 34)
    .map(
      (k) =>
        bars(x + w / 2, 196 - h + 24 + k * 34, 2, w * 0.44, w * 0.26, 22, '#fff') +
        bars(x + w / 2, 196 - h + 24 + k * 34, 2, w * 0.44, w * 0.18, 18, '#5f7f9f') +
        line(`M${x + 4} ${196 - h + 33 + k * 34}h${w - 8}`, rails, 3),
    )
    .join('');
/**
 * The houses meet edge to edge: the left ones end at 52, 104 and 148, the right ones start at 212,
 * 256 and 308. The 64 units left open show the distant water. The dashed strokes written as raw
 * markup form a tile pattern that fits the house at x 256 with width 52, so the two must move
 * together. Rails and shadow precede the tram so that it stands on them.
 */
const tram28 =
  sky('#4fa9f0', '#b5e2f8', '#fff3da') +
  wall(-6, 58, 150, '#ffd98a') +
  wall(52, 52, 128, '#f2a0a0') +
  wall(104, 44, 108, '#9fcbe8') +
  wall(212, 44, 112, '#fff0d6') +
  wall(256, 52, 132, '#3f8fc0') +
  wall(308, 58, 152, '#f2b56a') +
  path('M148 196V112H212V196z', '#a9d3ec') +
  path('M148 150Q180 138 212 150V196H148z', '#5fb0d0') +
  `<path d="M256 80h52M256 94h52M256 168h52M256 182h52" stroke="#fff" stroke-width="9" stroke-dasharray="4 5" opacity=".35" stroke-linecap="butt"/>` +
  path('M0 194H360V240H0z', fall('#e0d9d4', '#a39aa0')) +
  path('M152 194H208L300 240H60z', '#c9c0c0') +
  line('M164 196L112 240M196 196L248 240', '#6f6a78', 3.4) +
  line('M52 60L308 74M180 66V88', '#3f4a5c', 1.8) +
  shadow(180, 226, 62, 8) +
  path('M130 218V112Q130 98 146 98H214Q230 98 230 112V218z', lit('#ffe04a', '#fbbd0f', '#e0940f')) +
  path('M130 166H230V176H130z', '#fff6e0') +
  box(136, 112, 28, 46, 4, '#3f5a78') +
  box(168, 112, 24, 46, 4, '#4f7096') +
  box(196, 112, 28, 46, 4, '#3f5a78') +
  path('M136 122L150 112H164L136 146z', '#fff', 'opacity=".25"') +
  box(160, 90, 40, 12, 3, '#fff6e0') +
  path('M126 104Q126 94 144 94H216Q234 94 234 104z', '#fff6e0') +
  circle(180, 190, 9, '#fff9d0') +
  circle(180, 190, 9, 'none', 'stroke="#8f6a2a" stroke-width="2.500"') +
  box(126, 208, 108, 12, 3, '#5a4a45') +
  line('M180 94L170 76H190z', '#3f4a5c', 2.6);

/**
 * The peaks of the curves lie well below their control points: the outer arch, controlled at y 14,
 * tops out at 93, and the inner one, controlled at 50, at 113. That keeps both under the upper
 * deck, whose underside is at 82. The deck follows the arches and struts, and the boat comes last,
 * in front of the bridge.
 */
const domLuis =
  sky('#5f6fc4', '#e09aa8', '#ffbf90', '#ffe9c0') +
  sun(180, 140, 15) +
  path('M-4 90Q40 80 70 110L96 180H-4zM364 84Q320 78 292 110L264 180H364z', fall('#b5a57a', '#7f7a68')) +
  [0, 1, 2, 3, 4, 5]
    .map((k) => {
      // The first three houses step down towards the river from the left, the other three climb
      // away from it on the right. k = 0, 1, 2 gives y 120, 134, 148 at x -6, 24, 54; k = 3, 4, 5
      // gives 148, 134, 120 at x 270, 302, 334.
      const [x, y] = [
        k < 3 ? k * 30 - 6 : 270 + (k - 3) * 32,
        120 + (k % 3) * 14 * (k < 3 ? 1 : -1) + (k < 3 ? 0 : 28),
      ];
      // There is one colour for each k from 0 to 5, so the ?? fallback is never reached and only
      // satisfies the type. The house is 56 high, and the water painted afterwards from y 178
      // covers the feet of the lower ones.
      return (
        box(x, y, 28, 56, 0, ['#f2c46a', '#fff0d6', '#e0785a', '#8fc0dc', '#ffe0a0', '#e89a7a'][k] ?? '') +
        path(`M${x - 2} ${y + 1}l16-12 16 12z`, '#c9553a') +
        bars(x + 14, y + 14, 2, 12, 6, 10, '#6f6a80') +
        bars(x + 14, y + 34, 2, 12, 6, 10, '#6f6a80')
      );
    })
    .join('') +
  path('M0 178H360V240H0z', fall('#f0a89a', '#4a5598')) +
  line('M64 172Q180 14 296 172', '#3f4a68', 7) +
  line('M78 176Q180 50 282 176', '#3f4a68', 5) +
  line(
    'M92 146L108 140M106 122L124 120M122 102L138 104M140 88L152 92M160 80L168 86M200 80L192 86M220 88L208 92M238 102L222 104M254 122L236 120M268 146L252 140M108 140L106 122M124 120L122 102M138 104L140 88M252 140L254 122M236 120L238 102M222 104L220 88',
    '#3f4a68',
    2.6,
  ) +
  box(-4, 74, 368, 8, 0, fall('#7f8ab0', '#3f4a68')) +
  line('M66 82V172M92 82V138M294 82V172M268 82V138M118 82V106M242 82V106', '#3f4a68', 4) +
  box(56, 160, 248, 6, 0, '#5a6690') +
  line('M120 106V160M150 88V160M180 80V160M210 88V160M240 106V160', '#5a6690', 1.8) +
  box(196, 58, 60, 16, 4, surface(HUES.snow)) +
  bars(226, 65, 5, 11, 8, 7, '#4f6f9f') +
  box(42, 82, 24, 98, 0, lit('#d9c4ae', '#8f7f7a')) +
  box(294, 82, 24, 98, 0, lit('#d9c4ae', '#8f7f7a')) +
  glints('#ffe9c0', [20, 190, 40], [150, 188, 60], [160, 200, 40], [290, 196, 50]) +
  path(
    'M110 214H236Q226 228 206 228H140Q120 228 110 214zM110 214L98 202M236 214L250 200',
    '#7a4a30',
    'stroke="#7a4a30" stroke-width="3"',
  ) +
  [134, 152, 170]
    .map(
      (x) => box(x, 203, 15, 12, 5, '#a8683f') + line(`M${x + 4} 204V214M${x + 11} 204V214`, '#4a2c20', 1.6),
    )
    .join('') +
  line('M200 214V160', '#5a3a2a', 3) +
  path('M176 170Q200 164 224 170V198Q200 192 176 198z', '#fff0dc');

/**
 * The keys are the names importers look up, and each leads to a finished string.
 */
export const portugal = {
  'belem-tower': belem,
  'pena-palace': pena,
  'lisbon-tram-28': tram28,
  'dom-luis-i-bridge': domLuis,
};

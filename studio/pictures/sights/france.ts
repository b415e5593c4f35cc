/*
 * Assembles five French landmarks as SVG strings, layered from sky to foreground. Shapes needed
 * more than once, such as IRON, are kept as path data, while groups like towers and mount are
 * finished markup that a scene inserts as a whole. Much of the detail is drawn too large on
 * purpose and cut to an outline with inside. Grounds and trees painted late hide the lower edges
 * of buildings, so moving a term in a sum can uncover them.
 */
import { fall, inside, lit } from '../ink';
import { cloud, HUES, shadow, surface } from '../parts';
import { box, circle, line, path } from '../shapes';
import { arches, bars, block, columns, gable, roof, STONE } from './building';
import { glints, ground, mirrored, sky, sun, tree, wood } from './nature';

/**
 * Holds the outline with the arch between the legs, then a separate opening between the platforms.
 * Both the fill and the clip use the even-odd rule, so the opening stays empty and no lattice is
 * drawn across it.
 */
const IRON =
  'M177 42Q176 100 167 150L156 184 134 222H154Q157 197 180 197T206 222H226L204 184 193 150Q184 100 183 42zM169 180L177 156H183L191 180z';
/**
 * The numbers are the tops of the crosses, which are 16 units tall. Where two tops are closer than
 * that, as with 122 and 136, the crosses overlap.
 */
const lattice = [58, 74, 90, 106, 122, 136, 158, 170, 190, 206]
  .map((y) => {
    // Half the width of a cross, growing with the square of the distance below y 40, as the
    // tower's legs spread. At y 58 it is about 4.4 and at 206 about 40.7. That is wider than the
    // iron near the foot, so the lattice has to be clipped.
    const half = 4 + ((y - 40) / 26) ** 2 * 0.9;
    return `M${180 - half} ${y}L${180 + half} ${y + 16}M${180 + half} ${y}L${180 - half} ${y + 16}`;
  })
  .join('');

/**
 * The matrix stretches the tower around fixed points: 1.1 * 180 - 18 is 180, so it stays centred,
 * and 1.06 * 222 - 13.4 is about 222, so the feet stay on their shadow. The group is opened and
 * closed as plain strings, and whatever stands between them is stretched too. The platforms follow
 * the lattice to cover it, and the front trees come after the closing tag at their normal size.
 */
const eiffelTower =
  sky('#5fb6ee', '#b9def5', '#ffe3cf') +
  cloud(74, 66, 0.62, 0.9) +
  cloud(298, 94, 0.5, 0.8) +
  wood(-6, 370, 204, 240, 0.8, fall('#5f9f45', '#3c7a35')) +
  ground(216, '#b5dc62', '#77b53a') +
  path('M120 240L164 216H196L240 240z', '#f1dfba') +
  shadow(180, 222, 66, 8) +
  `<g transform="matrix(1.1 0 0 1.06-18-13.4)">` +
  path(IRON, lit('#e9b67c', '#b47742', '#7d4a2a'), 'fill-rule="evenodd"') +
  inside(
    path(IRON, '#000', 'clip-rule="evenodd"'),
    line(lattice, '#5d3320', 2, 'opacity=".55"') +
      path('M180 30H240V240H206Q200 197 180 197z', '#4d2414', 'opacity=".28"'),
  ) +
  box(150, 180, 60, 7, 2, fall('#f3cb98', '#a66b3b')) +
  box(162, 148, 36, 6, 2, fall('#f3cb98', '#a66b3b')) +
  box(173, 52, 14, 6, 2, fall('#f3cb98', '#a66b3b')) +
  box(175, 41, 10, 12, 3, '#a66b3b') +
  box(178.5, 28, 3, 16, 1.5, '#a66b3b') +
  '</g>' +
  wood(-8, 84, 216, 240, 1.1, fall('#8fcb45', '#4f9435')) +
  wood(276, 370, 216, 240, 1.1, fall('#8fcb45', '#4f9435'));

/**
 * The wall is 66 high from y 178, so its top is at 112, where the roof starts. The arches keep a
 * fixed step of 17, so n has to suit the width: 7 arches take 119 of the 136 units.
 */
const wing = (x: number, w: number, n: number) =>
  block(x, 178, w, 66, STONE.lime) +
  arches(x, 172, n, 17, 9, 24, '#6b5a86') +
  arches(x, 138, n, 17, 8, 18, '#6b5a86') +
  roof(x, 112, w + 4, 20, w - 10, STONE.slate);

/**
 * From points 29 apart on the base line, two strokes run up to the left and right, 104 across and
 * 134 up. They pass beyond the pyramid's tip at y 84, so louvre trims them to its outline.
 */
const panes = [-3, -2, -1, 0, 1, 2, 3]
  .map((k) => `M${180 + k * 29} 208L${180 + k * 29 + 104} 74M${180 + k * 29} 208L${180 + k * 29 - 104} 74`)
  .join('');

/**
 * The glass triangle is painted, then shaded on its right face, then covered with the clipped
 * panes. The bright edge comes last because it hides the cut ends of the panes. The triangle's
 * points are repeated in several terms and must be changed together.
 */
const louvre =
  sky('#33357f', '#7a5fb0', '#f5a58f', '#ffd9a0') +
  wing(62, 136, 7) +
  wing(298, 136, 7) +
  block(180, 178, 74, 84, STONE.lime) +
  arches(180, 172, 3, 22, 12, 26, '#6b5a86') +
  arches(180, 136, 3, 22, 11, 22, '#6b5a86') +
  path('M143 94Q150 62 180 60T217 94z', surface(STONE.slate)) +
  ground(178, '#b9a4b8', '#766a94') +
  shadow(180, 210, 128, 14) +
  path('M180 84L284 208H76z', lit('#fff6c8', '#ffd26a', '#f39b45')) +
  path('M180 84L284 208H204z', '#b04a4a', 'opacity=".3"') +
  inside(path('M180 84L284 208H76z', '#000'), line(panes, '#fffbe8', 2, 'opacity=".8"')) +
  line('M76 208L180 84 284 208z', '#fffbe8', 3) +
  path('M10 208L34 178 58 208zM302 208L326 178 350 208z', lit('#fff6c8', '#ffd26a', '#f39b45'));

/**
 * The caps are 48 wide on towers of 44, so they stand out by 2 on both sides, and they cover the
 * wall's top edge at y 38.
 */
const towers = [144, 216]
  .map(
    (x) =>
      block(x, 100, 44, 62, STONE.lime) +
      arches(x, 96, 2, 17, 10, 46, '#5d4a63', true) +
      box(x - 24, 35, 48, 6, 2, STONE.lime.light),
  )
  .join('');

/**
 * The spire and roof come before the towers so that they stand behind them, and the front wall
 * comes after, with its top at 98 covering the towers' feet at 100. Window and doors are built by
 * stacking: a wide stone shape first, then a smaller dark one on the same centre, which leaves a
 * frame. The two door calls must keep the same count and step, or the openings slip out of their
 * frames.
 */
const notreDame =
  sky('#74c4ee', '#cdeafa', '#f7f3e3') +
  cloud(62, 60, 0.6, 0.9) +
  cloud(306, 82, 0.7, 0.9) +
  path('M176 100L180 12 184 100z', STONE.slate.dark) +
  gable(180, 100, 60, 36, STONE.slate) +
  wood(-6, 110, 190, 240, 1.1, fall('#8fcb45', '#3f8536')) +
  wood(252, 370, 190, 240, 1.1, fall('#8fcb45', '#3f8536')) +
  towers +
  block(180, 214, 120, 116, STONE.lime) +
  arches(180, 112, 13, 9, 5, 12, '#8a6d5d', true) +
  box(118, 113, 124, 4, 2, STONE.lime.light) +
  circle(180, 136, 17, STONE.lime.dark) +
  circle(180, 136, 14, '#4c4688') +
  line('M180 124V148M168 136H192M172 128L188 144M188 128L172 144', '#e9b9d8', 2.2) +
  circle(180, 136, 4, '#ffd98a') +
  arches(142, 152, 2, 13, 9, 24, '#5d4a63', true) +
  arches(218, 152, 2, 13, 9, 24, '#5d4a63', true) +
  box(118, 156, 124, 4, 2, STONE.lime.light) +
  bars(180, 168, 15, 8, 4, 8, '#a8835c') +
  arches(180, 214, 3, 40, 30, 42, STONE.lime.dark, true) +
  arches(180, 214, 3, 40, 20, 34, '#6b4a4a', true) +
  [120, 161, 199, 240].map((x) => box(x - 3, 100, 6, 114, 2, surface(STONE.lime))).join('') +
  ground(212, '#e4d3b0', '#b99f78') +
  path('M0 222H360V240H0z', fall('#6fb7cf', '#3d86ab')) +
  glints('#fff', [40, 230, 34], [150, 234, 50], [270, 229, 40]);

/**
 * A translucent copy of the right-hand steps darkens that side, so it has to follow the terrace
 * outline. Houses in the lower row are painted later and overlap the upper ones. Their roofs start
 * at y - 11 on walls 14 high, 3 units below the wall top, so no gap appears.
 */
const mount =
  path('M52 186Q70 150 104 140L262 132Q296 150 312 186z', surface(HUES.leaf)) +
  wood(66, 120, 166, 186, 0.9, '#4f8f3a') +
  path('M112 150V128H122V112H136V98H150V82H214V98H232V112H246V150z', surface(STONE.granite)) +
  path('M214 82V150H246V112H232V98H214z', STONE.granite.deep, 'opacity=".35"') +
  gable(182, 82, 66, 20, STONE.slate) +
  block(182, 74, 17, 28, STONE.granite) +
  path('M174 47L182 12 190 47z', surface(STONE.slate)) +
  arches(182, 72, 2, 7, 4, 15, '#36435a') +
  arches(182, 106, 5, 12, 6, 16, '#36435a', true) +
  arches(226, 142, 4, 9, 5, 20, '#36435a') +
  arches(142, 142, 3, 11, 5, 14, '#36435a') +
  [
    [128, 168, 20],
    [154, 166, 22],
    [180, 169, 20],
    [206, 166, 22],
    [232, 168, 20],
    [256, 170, 18],
    [142, 178, 18],
    [168, 180, 20],
    [194, 179, 18],
    [220, 180, 20],
    [246, 179, 18],
  ]
    .map(
      ([x = 0, y = 0, w = 0]) =>
        block(x, y, w, 14, STONE.lime) + roof(x, y - 11, w + 4, 11, w - 8, STONE.slate),
    )
    .join('') +
  path('M60 188V176H300V188z', surface(STONE.lime)) +
  [64, 118, 246, 298].map((x) => block(x, 189, 18, 20, STONE.lime, 3)).join('');

/**
 * The mount enters the picture only through mirrored, with 188 as its level. The pale water is
 * painted after it at 75 percent opacity, so the reflection still shows through.
 */
const montSaintMichel =
  sky('#7ab9e8', '#f6c7bd', '#ffe9c4') +
  sun(70, 112, 13) +
  ground(186, '#e9cfae', '#a88f8b') +
  mirrored(mount, 188, 0.28) +
  path('M0 208Q90 200 180 212T360 206V220Q250 232 150 222T0 226z', '#cfe3ee', 'opacity=".75"') +
  glints('#fff', [60, 212, 40], [210, 216, 60], [120, 220, 30]);

/** A pillar of the arch with its stone figures. */
const pier = (x: number) =>
  box(x - 14, 150, 28, 52, 1, STONE.lime.dark) +
  path(
    `M${x - 13} 202Q${x - 15} 178 ${x - 8} 172Q${x - 3} 152 ${x + 2} 168Q${x + 13} 172 ${x + 13} 202z`,
    STONE.lime.light,
  ) +
  circle(x - 8, 168, 4, STONE.lime.light) +
  circle(x, 156, 4.5, STONE.lime.light) +
  circle(x + 8, 166, 4, STONE.lime.light) +
  line(`M${x + 2} 154L${x + 10} 146M${x - 4} 178V200M${x + 5} 178V200`, STONE.lime.base, 3) +
  box(x - 15, 116, 30, 22, 1, STONE.lime.dark) +
  line(`M${x - 9} 134V125M${x - 3} 134V123M${x + 3} 134V125M${x + 9} 134V123`, STONE.lime.light, 4.5);

/**
 * The arch is an exact half circle: the opening from x 154 to 206 is 52 wide, twice the radius of
 * 26, and its top is at 116. A new width needs a new radius. The darker path inside it gives the
 * wall thickness on the right. The piers are centred on the legs at 128 and 232, and the plinths
 * follow them to cover their feet.
 */
const arcDeTriomphe =
  sky('#3e9fe6', '#a8dcf8', '#eaf7fd') +
  cloud(52, 70, 0.7) +
  cloud(312, 50, 0.6) +
  wood(-6, 116, 192, 240, 1.2, fall('#9bd04a', '#4a8c39')) +
  wood(246, 370, 192, 240, 1.2, fall('#9bd04a', '#4a8c39')) +
  ground(212, '#d9d3d6', '#a7a2b0') +
  path('M150 212H210L270 240H90z', '#eeeaea') +
  shadow(180, 214, 104, 10) +
  path('M102 214V46H258V214H206V142A26 26 0 0 0 154 142V214z', surface(STONE.lime)) +
  path('M206 214V142A26 26 0 0 0 154 142V150A20 24 0 0 1 194 142V214z', STONE.lime.deep) +
  pier(128) +
  pier(232) +
  box(96, 76, 168, 8, 2, fall(STONE.lime.light, STONE.lime.dark)) +
  box(98, 40, 164, 8, 2, fall(STONE.lime.light, STONE.lime.dark)) +
  columns(180, 72, 12, 13, 6, 18, STONE.lime) +
  box(104, 92, 152, 9, 1, STONE.sand.base) +
  box(98, 206, 58, 8, 2, STONE.lime.dark) +
  box(204, 206, 58, 8, 2, STONE.lime.dark) +
  tree(36, 226, 40) +
  tree(324, 226, 40);

/**
 * The louvre entry is shorthand, so renaming that constant would also change the exported key.
 */
export const france = {
  'eiffel-tower': eiffelTower,
  louvre,
  'notre-dame-de-paris': notreDame,
  'mont-saint-michel': montSaintMichel,
  'arc-de-triomphe': arcDeTriomphe,
};

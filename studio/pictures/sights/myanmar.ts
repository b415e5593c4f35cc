/*
 * Composes four scenes of golden and brick shrines and a lake as SVG strings, exported by sight
 * key. A bell-shaped stupa builder works in fractions of its width and height and serves both the
 * great pagoda and the small shrine on the boulder, while temples and balloons are drawn around a
 * local origin and scaled by at. Scenes place many copies of these at different sizes, and small
 * copies painted early read as distant. Haze, ground and water are inserted between the copies, so
 * moving a term changes what they veil.
 */
import { across, fall, glow, lit } from '../ink';
import { cloud, shadow } from '../parts';
import { at, box, circle, line, path } from '../shapes';
import { arches, block } from './building';
import { glints, ground, palm, sky, sun, wood } from './nature';

/**
 * The stupa takes all four tones for its shading from side to side, while the spires and alternate
 * roofs elsewhere use the base tone alone. Changing it recolours three places at once.
 */
const GOLD = { light: '#fff2a6', base: '#fccb3a', dark: '#dd9212', deep: '#9a5f08' };
/**
 * One closed outline climbs the left side to the tip at y - h and comes down the right with the
 * same fractions mirrored, so an edit on one half needs its twin on the other. The ring strokes
 * are 0.014 of w but at least 1.4, which applies below a width of 100: the stupa 226 wide gets
 * about 3.2, while one 34 wide gets 1.4 instead of a hairline of 0.5.
 */
const bellStupa = (x: number, y: number, w: number, h: number) =>
  path(
    `M${x - w / 2} ${y}L${x - w * 0.42} ${y - h * 0.14}H${x - w * 0.34}L${x - w * 0.3} ${y - h * 0.22}Q${x - w * 0.24} ${y - h * 0.48} ${x - w * 0.1} ${y - h * 0.54}L${x - w * 0.05} ${y - h * 0.74}Q${x - w * 0.07} ${y - h * 0.8} ${x - w * 0.03} ${y - h * 0.84}L${x} ${y - h}L${x + w * 0.03} ${y - h * 0.84}Q${x + w * 0.07} ${y - h * 0.8} ${x + w * 0.05} ${y - h * 0.74}L${x + w * 0.1} ${y - h * 0.54}Q${x + w * 0.24} ${y - h * 0.48} ${x + w * 0.3} ${y - h * 0.22}L${x + w * 0.34} ${y - h * 0.14}H${x + w * 0.42}L${x + w / 2} ${y}z`,
    across(GOLD.light, GOLD.base, GOLD.dark, GOLD.deep),
  ) +
  line(
    `M${x - w * 0.29} ${y - h * 0.26}H${x + w * 0.29}M${x - w * 0.1} ${y - h * 0.55}H${x + w * 0.1}M${x - w * 0.08} ${y - h * 0.62}H${x + w * 0.08}M${x - w * 0.06} ${y - h * 0.69}H${x + w * 0.06}`,
    '#a8690a',
    Math.max(1.4, w * 0.014),
  );
/**
 * The main stupa has its foot at 186 and is 176 high, so its tip is at 10 and the white ball at 11
 * sits on it. In the list of small stupas the position matters: the last two entries are lower, 60
 * instead of 66, and are painted over the others. The roof tiers climb 12 units a step and shrink
 * towards x 180, from 142–218 at the first foot to 166–194 at the fourth, with red and gold
 * alternating. The ground follows the entrance block and covers its foot.
 */
const shwedagon =
  sky('#1a1d55', '#3f3f95', '#7a5fae') +
  circle(180, 110, 140, glow('#ffdf8a77', '#ffdf8a00')) +
  bellStupa(180, 186, 226, 176) +
  circle(180, 11, 3.5, '#fff') +
  [56, 92, 268, 304, 128, 232].map((x, k) => bellStupa(x, 194, 34, k > 3 ? 60 : 66)).join('') +
  [24, 336].map((x) => bellStupa(x, 200, 40, 84)).join('') +
  // Roofs of teak in five layers over each entrance.
  [0, 1, 2, 3]
    .map((k) =>
      path(
        `M${142 + k * 8} ${190 - k * 12}L${152 + k * 7} ${178 - k * 12}H${208 - k * 7}L${218 - k * 8} ${190 - k * 12}z`,
        k % 2 ? GOLD.base : '#c9403a',
      ),
    )
    .join('') +
  path('M174 144L180 122 186 144z', GOLD.base) +
  block(180, 204, 60, 16, { light: '#d9604a', base: '#a8382f', dark: '#7a2626', deep: '#4f1a1c' }) +
  arches(180, 204, 1, 1, 16, 15, '#ffe08a') +
  ground(202, '#e6dfe6', '#9a8fb0') +
  path('M120 206H240L290 240H70z', '#fff6ee', 'opacity=".6"') +
  [104, 126, 262]
    .map(
      (x) =>
        path(`M${x - 9} 232L${x - 7} 210Q${x} 204 ${x + 7} 210L${x + 9} 232z`, '#a8303a') +
        circle(x, 203, 5.5, '#b57f58'),
    )
    .join('');

/**
 * Three storeys narrow upwards and overlap by one unit, so no sky shows through the joints. The
 * origin is the middle of the foot and the spike ends at -82, so a size of 1.5 with the foot at
 * 220 reaches up to about 97.
 */
const temple = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    box(-30, -20, 60, 20, 1, lit('#e89a6a', '#b5603f', '#7f3a2f')) +
      box(-23, -31, 46, 12, 1, lit('#e89a6a', '#b5603f', '#7f3a2f')) +
      box(-16, -40, 32, 10, 1, lit('#e89a6a', '#b5603f', '#7f3a2f')) +
      path('M-10-40Q-9-58 0-74Q9-58 10-40z', lit('#f5b585', '#c4704a', '#8a4436')) +
      line('M0-74V-82', '#fccb3a', 2.4) +
      arches(0, 0, 1, 1, 13, 17, '#5a2426') +
      path('M-28-20L-25-30-22-20zM22-20L25-30 28-20z', '#e89a6a'),
    size,
  );
/**
 * Here the origin lies inside the envelope, not at the foot: the top is at -30 and the basket ends
 * at 44. Colour a fills the envelope and b the panel down its middle. The ropes go first so that
 * the envelope hides their upper ends and the basket their lower ones.
 */
const balloon = (x: number, y: number, size: number, a: string, b: string) =>
  at(
    x,
    y,
    line('M-9 24L-5 36M9 24L5 36', '#7a4d2c', 1.6) +
      path('M-26-4A26 26 0 0 1 26-4Q24 12 9 26H-9Q-24 12-26-4z', a) +
      path('M-9-28Q-16 0-5 26H5Q16 0 9-28Q0-31-9-28z', b) +
      box(-6, 35, 12, 9, 2, '#8f5a32'),
    size,
  );
/**
 * The plain is painted after the first five temples and covers their feet, which sets them behind
 * its edge. The pale mist follows at under half opacity, and the three larger temples come after
 * it so that they stay sharp. The big one at 220 is the last of them, since it stands nearest, and
 * the trees and palms close the lower corners.
 */
const bagan =
  sky('#7f6fc4', '#f09aa8', '#ffbf8f', '#ffe9b5') +
  sun(258, 122, 19) +
  path('M0 138Q90 122 180 132T360 126V160H0z', '#b58aa5') +
  wood(-6, 370, 140, 170, 0.6, '#9f9a70') +
  balloon(70, 62, 0.8, '#e8414b', '#ff8f7f') +
  balloon(176, 50, 0.56, '#c9303f', '#ff8f7f') +
  balloon(310, 60, 0.66, '#e8414b', '#ff8f7f') +
  temple(32, 152, 0.4) +
  temple(92, 150, 0.46) +
  temple(164, 152, 0.5) +
  temple(222, 150, 0.4) +
  temple(330, 152, 0.46) +
  path('M0 150Q180 140 360 152V240H0z', fall('#c9c07a', '#8a8f4f')) +
  path('M20 170Q120 156 200 164T350 160V172Q260 176 180 174T20 180z', '#fff0d6', 'opacity=".45"') +
  temple(62, 188, 0.86) +
  temple(296, 186, 0.9) +
  temple(180, 220, 1.5) +
  wood(-8, 60, 206, 240, 1.1, '#7a9a4a') +
  wood(290, 370, 204, 240, 1.1, '#7a9a4a') +
  palm(108, 222, 50) +
  palm(262, 222, 56, -1);

/**
 * The boulder is laid over the cliff, and its lowest edge at 156 dips just below the cliff's top
 * so that they touch. The highlight and the dark seam are open paths with no fill, drawn through
 * stroke attributes. The stupa stands with its foot at 84, a little below the boulder's summit, so
 * its base overlaps the gold and no gap shows; it has to move with the boulder. The last cloud
 * comes after the trees and is slightly transparent, which puts it in front of the valley.
 */
const goldenRock =
  sky('#3f8fe0', '#a5d6f4', '#ffeed0') +
  cloud(64, 62, 0.7) +
  path('M0 176L60 146 130 164 210 140 300 166 360 148V240H0z', fall('#9fc0b0', '#7fa58f')) +
  path('M-4 240V150Q40 140 110 148L214 152 226 164 200 190 190 240z', lit('#c9bdb0', '#958a86', '#5f5866')) +
  line('M40 160L34 240M100 164L110 240M160 166L154 240', '#5f5866', 5, 'opacity=".4"') +
  path(
    'M152 156Q140 92 196 78Q258 74 268 116Q272 150 236 162Q214 168 206 156Q200 150 190 156z',
    lit('#fff2a6', '#fccb3a', '#d98f12', '#94590a'),
  ) +
  path('M176 96Q196 84 222 90', 'none', 'stroke="#fff9d0" stroke-width="7" opacity=".7"') +
  path('M160 134Q210 150 266 124', 'none', 'stroke="#b0720c" stroke-width="3" opacity=".5"') +
  bellStupa(208, 84, 44, 62) +
  path('M14 152V112H68V152z', lit('#ffffff', '#efe6dc')) +
  path('M8 114L22 98H60L74 114zM22 98L32 84H50L60 98z', '#c9403a') +
  path('M38 84L41 68 44 84z', GOLD.base) +
  arches(41, 152, 2, 20, 11, 24, '#8f6a60') +
  line('M84 148V132M106 149V133M128 150V134M84 134L140 136', '#fccb3a', 3) +
  path('M118 150L120 132Q126 126 132 132L134 150z', '#a8303a') +
  circle(126, 126, 5, '#b57f58') +
  wood(210, 370, 206, 240, 1.2, fall('#7fb95a', '#3f8048')) +
  cloud(310, 190, 0.7, 0.85);

/**
 * The stilts of the two huts start at 146, where the water begins, and run down to 168 over it.
 * The glints precede the boat so that the hull covers them. The oar is painted after the hull and
 * the rowing leg, which places it on the near side, with its blade fixed at the lower end of the
 * shaft. The ribs of the net fan out from (204, 86), and the pole from the man's hands ends beside
 * that point, so the cone and the pole must be moved together.
 */
const inleFisher =
  sky('#6a6fc4', '#d99ab8', '#ffc0a0', '#ffe9c8') +
  sun(286, 108, 17) +
  path('M0 138Q60 112 130 124T260 116 360 126V160H0z', fall('#8f86b8', '#b59ab5')) +
  path('M0 146H360V240H0z', fall('#f5bfae', '#5f6aa8')) +
  [20, 60]
    .map(
      (x) =>
        line(`M${x} 168V146M${x + 22} 168V146`, '#5a4050', 2.5) +
        box(x - 4, 130, 30, 18, 0, '#8f5f58') +
        path(`M${x - 8} 132L${x + 11} 118 ${x + 30} 132z`, '#b58a6a'),
    )
    .join('') +
  glints('#fff0d6', [260, 156, 60], [266, 166, 44], [30, 184, 60], [290, 200, 50], [40, 224, 50]) +
  path('M60 204Q180 224 310 198Q290 218 250 220H120Q80 218 60 204z', lit('#8f5a3a', '#5a3428')) +
  // The fisherman stands on one leg and rows with the other. His net hangs in a bamboo cone.
  line('M116 208L118 170', '#8a5636', 7) +
  path('M106 172L110 144H130L132 174z', '#3f4a7a') +
  line('M128 172Q150 180 152 204', '#8a5636', 7) +
  line('M126 110L160 236', '#7a5234', 4) +
  path('M154 222L166 218 172 240H160z', '#7a5234') +
  path('M108 148L106 116Q118 108 130 116L132 148z', '#f4e6d2') +
  line('M128 118L134 136M108 118L92 100 156 96', '#8a5636', 6) +
  circle(118, 100, 8, '#8a5636') +
  path('M98 98Q118 76 138 98z', lit('#f4dc9f', '#c99f5c')) +
  path('M222 200L206 90Q206 80 212 84L262 194z', '#d9b98a', 'opacity=".25"') +
  line('M204 86L186 202M204 86L214 206M204 86L242 204M204 86L268 198', '#8f6a44', 3) +
  line('M198 122Q208 128 220 120M194 150Q212 160 238 146M190 178Q218 190 254 170', '#8f6a44', 2.4) +
  path('M186 202Q226 214 268 198', 'none', 'stroke="#8f6a44" stroke-width="3.500"') +
  line('M154 98L204 88', '#8f6a44', 3.5) +
  shadow(184, 224, 120, 5);

/**
 * The key bagan comes from the constant's name through shorthand, so renaming the constant changes
 * the key; the quoted keys are independent of theirs.
 */
export const myanmar = {
  'shwedagon-pagoda': shwedagon,
  bagan,
  'golden-rock': goldenRock,
  'inle-lake': inleFisher,
};

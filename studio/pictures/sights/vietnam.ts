/*
 * Builds five pictures of Vietnamese sights as strings of SVG shapes, each painted from back to
 * front in a frame of 360 by 240. Small functions make what recurs, such as rocks, fingers,
 * lanterns and houses, and the scenes place them with numbers that are tuned to each other. All
 * strings are made once while the module loads, so the parts have to be declared before the
 * scenes, and the last object exports the results by id.
 */
import { ball, fall, glow, lit, stamp } from '../ink';
import { cloud } from '../parts';
import { at, box, circle, line, oval, path } from '../shapes';
import { arches, bars, block, eaves, roof, STONE } from './building';
import { glints, sky, sun, wood } from './nature';

/**
 * Draws a limestone rock with the middle of its foot at x,y. Tone 0 is a near rock with pale cliff
 * patches; tone 1 is a hazy distant one without them.
 */
const karst = (x: number, y: number, w: number, h: number, tone = 0) => {
  // Only 0 and 1 are valid tones. The cast hides a missing entry from the type checker, and any
  // other number would throw here while the module loads.
  const [light, base, dark] = [
    ['#a9cf7a', '#5f9a5c', '#34655a'],
    ['#a9c9b5', '#7fa8a3', '#66909a'],
  ][tone] as [string, string, string];
  // The shape uses fractions of w and h around 0,0. The control point at 1.08 of the height is not
  // reached: the peak comes to about 0.98, so a height of 124 gives a rock of nearly 122. The dark
  // strip, 4 high along the foot, marks the waterline and is painted last so that it lies over the
  // rock.
  return at(
    x,
    y,
    path(
      `M${-w / 2} 0Q${-w * 0.52} ${-h * 0.7} ${-w * 0.26} ${-h * 0.9}Q${-w * 0.05} ${-h * 1.08} ${w * 0.16} ${-h * 0.86}Q${w * 0.46} ${-h * 0.6} ${w / 2} 0z`,
      lit(light, base, dark),
    ) +
      (tone
        ? ''
        : path(
            `M${-w * 0.2} ${-h * 0.5}L${-w * 0.28} ${-h * 0.16} ${-w * 0.12} ${-h * 0.2}zM${w * 0.12} ${-h * 0.62}L${w * 0.06} ${-h * 0.2} ${w * 0.26} ${-h * 0.14}z`,
            '#efe6cf',
            'opacity=".6"',
          )) +
      path(`M${-w / 2} 0V-4H${w / 2}V0z`, '#5f5a5a', 'opacity=".5"'),
  );
};
/**
 * Distance comes from the order, the tone and the foot. Pale rocks stand at 148, close to the
 * horizon at 146, and the green ones follow with feet between 160 and 170, overlapping them. The
 * masts are drawn before the sails, which cover most of them, and the battens go on top of the
 * sails.
 */
const halongBay =
  sky('#6fb5e3', '#c9e8ec', '#fff0cd') +
  sun(232, 76, 15) +
  path('M0 146H360V240H0z', fall('#8fd9cc', '#1f8f8f')) +
  karst(40, 148, 62, 64, 1) +
  karst(104, 148, 48, 44, 1) +
  karst(190, 148, 70, 50, 1) +
  karst(262, 148, 50, 74, 1) +
  karst(330, 148, 80, 58, 1) +
  karst(24, 166, 96, 124) +
  karst(98, 162, 54, 70) +
  karst(318, 170, 100, 130) +
  karst(254, 160, 40, 52) +
  glints('#fff', [30, 184, 40], [110, 176, 30], [260, 186, 50], [60, 222, 50], [280, 220, 40]) +
  path('M116 196Q180 212 250 192L240 218Q184 230 128 218z', lit('#b5714a', '#7a4230', '#4f2a28')) +
  box(146, 190, 74, 14, 3, '#d99a5c') +
  bars(183, 201, 6, 12, 7, 7, '#5f3a30') +
  line('M150 194V96M192 194V72M230 192V108', '#5f3a30', 4) +
  path('M146 100Q122 130 128 182L152 180Q158 130 146 100z', lit('#ff9f5c', '#e0602f', '#a83a28')) +
  path('M188 76Q156 118 164 184L198 182Q204 120 188 76z', lit('#ff9f5c', '#e0602f', '#a83a28')) +
  path('M226 112Q206 140 210 182L236 180Q242 140 226 112z', lit('#ff9f5c', '#e0602f', '#a83a28')) +
  line(
    'M126 156H154M130 130H152M163 158H200M168 128H200M180 98H194M209 158H238M213 136H238',
    '#7a2a24',
    3,
    'opacity=".55"',
  );

/**
 * Stone tones shared by the palms and the fingers, so that both read as one hand.
 */
const HAND = { light: '#e3dfd0', base: '#a8a596', dark: '#6f7068' };
/**
 * Builds a rounded finger from three strokes along the same line: dark at full width, the base
 * colour 4 narrower and moved 2 up and left, and a highlight at 0.4 of the width moved 4. A width
 * of 20 gives strokes of 20, 16 and 8. The shifts leave the dark edge at the lower right. The
 * width has to be more than 4, or the middle stroke vanishes.
 */
const digit = (d: string, width: number) =>
  line(d, HAND.dark, width) +
  `<g transform="translate(-2-2)">${line(d, HAND.base, width - 4)}</g><g transform="translate(-4-4)">${line(d, HAND.light, width * 0.4)}</g>`;
/**
 * Only the palm and wrist, around 0,0. The fingers are drawn in the scene's own coordinates, so
 * they do not follow when a hand is moved or scaled.
 */
const giantHand =
  path('M-26 110Q-34 40-30 6Q-26-22 4-24T40 4Q42 50 34 110z', lit(HAND.light, HAND.base, HAND.dark)) +
  line('M-14 30Q4 20 26 32M-12 56Q6 48 26 58', '#6f7068', 4, 'opacity=".5"');
/**
 * The bridge seems to lie in the hands because it is painted between their parts: palms and three
 * fingers each come before the deck, and one more finger per hand comes after the railing and
 * crosses it. The right palm is the left one mirrored by scale(-1 1). The woods come last and
 * cover the wrists, which simply end at the bottom of the palm shape.
 */
const goldenBridge =
  sky('#7fc0ea', '#d3ecf3', '#fff3dc') +
  path('M0 130Q60 84 130 116T260 96 360 120V240H0z', fall('#9fc9b5', '#5f9f7f')) +
  cloud(50, 96, 0.9, 0.8) +
  cloud(312, 84, 0.9, 0.8) +
  at(112, 146, giantHand, 0.9) +
  at(262, 134, `<g transform="scale(-1 1)">${giantHand}</g>`, 0.9) +
  digit('M92 140Q74 112 82 88', 19) +
  digit('M108 132Q98 96 104 70', 19) +
  digit('M127 134Q124 100 130 78', 18) +
  digit('M284 130Q300 100 292 76', 19) +
  digit('M266 122Q276 88 268 58', 19) +
  digit('M247 124Q250 92 244 68', 18) +
  path('M-10 186Q80 120 190 130T370 84V104Q290 142 190 150T-10 212z', lit('#fff0a0', '#fcc935', '#d98f14')) +
  line('M-10 182Q80 116 190 126T370 80', '#a86a10', 4) +
  line(
    [10, 34, 58, 82, 106, 130, 154, 178, 202, 226, 250, 274, 298, 322, 346]
      .map((x) => {
        // Approximates the upper edge of the deck with two parabolas, so that the railing posts
        // stand on it. Both give 126 at x 190, which keeps the join smooth to the eye. At x 10 the
        // first one gives 182 - 12.4 + 0.68 = 170.28. If the curve of the deck changes, these
        // factors have to be fitted again.
        const y =
          x < 190
            ? 182 - 0.62 * (x + 10) + 0.0017 * (x + 10) ** 2
            : 126 + 0.02 * (x - 190) - 0.00145 * (x - 190) ** 2;
        // A post runs from 14 above the edge to 4 below it, for x 10 from 156.28 to 174.28. The
        // handrail is painted later, about 16 above the edge and 5 thick, and so covers the tops.
        return `M${x} ${y - 14}V${y + 4}`;
      })
      .join(''),
    '#fcc935',
    3.5,
  ) +
  line('M-10 166Q80 100 190 110T370 64', '#ffe27a', 5) +
  digit('M142 172Q160 156 156 132', 20) +
  digit('M232 160Q212 146 218 122', 20) +
  wood(-6, 370, 212, 240, 1.4, fall('#6fb05a', '#2f7347')) +
  wood(-6, 120, 196, 240, 1.4, fall('#8fc95f', '#3f8a4c')) +
  wood(250, 370, 200, 240, 1.4, fall('#8fc95f', '#3f8a4c'));

/** A silk lantern. `lantern` sets its colour. */
const silk = stamp(
  circle(0, 0, 26, glow('#ffe9a866', '#ffe9a800')) +
    line('M0 10V20', '#fcc935', 3) +
    '<ellipse rx="11" ry="9.5"/>' +
    oval(0, 0, 11, 9.5, ball('#fff6d0dd', '#fff6d000', '#7a2a2a33')) +
    line('M-5-7Q-10 0-5 7M5-7Q10 0 5 7M0-8V8', '#7a2a2a', 1.2, 'opacity=".4"') +
    box(-4, -11, 8, 3, 1, '#7a3a24') +
    box(-4, 8, 8, 3, 1, '#7a3a24'),
);
/**
 * The silk shape is drawn with a half-width of 11, so dividing by 11 makes r the half-width on the
 * page. The fill is set on the stamped copy and reaches the one ellipse that has no fill of its
 * own; the other parts keep their colours. The glow grows as well: r 17 spreads it to about 40.
 */
const lantern = (x: number, y: number, r: number, color: string) =>
  silk(`fill="${color}" transform="translate(${x} ${y}) scale(${r / 11})"`);
/**
 * Wall tones for the row of old houses.
 */
const OCHRE = { light: '#ffe08a', base: '#f6b640', dark: '#cf8426', deep: '#8f5420' };
/**
 * The house rows hold x, height and width. The roof and the upper windows are measured from the
 * height and the doors from the foot at 184, so a taller house gets more wall between them. Three
 * openings at 0.29 of the width take up less than the full front. The cords are painted before the
 * lanterns that hang on them, but the positions are set separately, so a cord that is bent
 * differently leaves its lanterns behind.
 */
const hoiAn =
  sky('#23245f', '#5f4a9c', '#c9708f') +
  [
    [40, 86, 92],
    [134, 78, 84],
    [226, 90, 88],
    [320, 80, 92],
  ]
    .map(
      ([x = 0, h = 0, w = 0]) =>
        block(x, 184, w, h, OCHRE) +
        roof(x, 186 - h, w + 8, 20, w * 0.72, STONE.tile) +
        arches(x, 184, 3, w * 0.29, w * 0.17, 36, '#6b3f2f') +
        bars(x, 212 - h, 3, w * 0.29, w * 0.17, 16, '#3f7f7a'),
    )
    .join('') +
  box(0, 182, 360, 8, 1, '#b98a7a') +
  path('M0 188H360V240H0z', fall('#6f4f8f', '#1f2358')) +
  glints('#ffc85c', [20, 200, 40], [110, 206, 50], [230, 200, 50], [310, 212, 40], [50, 224, 30]) +
  glints('#ff6f5c', [70, 212, 26], [170, 198, 36], [280, 226, 30]) +
  path('M112 216Q180 234 252 214L260 208Q252 236 222 236H140Q118 234 104 210z', lit('#a8643c', '#6b3a2c')) +
  path('M142 196L158 182 174 196z', '#f6dfa8') +
  path('M150 220V202Q150 196 158 196T166 202V220z', '#3f7fc0') +
  lantern(206, 210, 9, '#ff9f3c') +
  line('M-6 34Q90 70 180 40T366 30', '#3a2450', 2.5) +
  line('M-6 76Q80 96 180 82T366 70', '#3a2450', 2.5) +
  lantern(34, 62, 17, '#ff5f4a') +
  lantern(92, 74, 18, '#ffb52e') +
  lantern(152, 66, 17, '#4fc0e8') +
  lantern(212, 54, 18, '#ff6fa8') +
  lantern(272, 52, 17, '#7fd05c') +
  lantern(330, 54, 18, '#ff7a2e') +
  lantern(62, 106, 13, '#a87cf5') +
  lantern(122, 108, 13, '#ff5f4a') +
  lantern(242, 100, 13, '#ffb52e') +
  lantern(302, 96, 13, '#ff6fa8');

/**
 * Here x is the left edge, not the centre, and the foot is fixed at 196. Windows and the ledge
 * below them hang from the roof, while awning and door stay at fixed heights. The ledge lies at
 * 234 - h and the awning starts at 148, so a height below about 90 would make them collide; the
 * lowest house used has 106.
 */
const trackHouse = (x: number, w: number, h: number, wall: string, shade: string) =>
  box(x, 196 - h, w, h, 0, wall) +
  box(x + w * 0.16, 206 - h, w * 0.28, 22, 1, '#5a4a50') +
  box(x + w * 0.56, 206 - h, w * 0.28, 22, 1, '#5a4a50') +
  line(`M${x + 2} ${234 - h}H${x + w - 2}`, '#3f6f5a', 4) +
  path(`M${x - 2} 160L${x + 4} 148H${x + w - 4}L${x + w + 2} 160z`, shade) +
  box(x + w * 0.2, 162, w * 0.6, 34, 1, '#4a3438');
/**
 * The houses meet edge to edge, from -8 to 122 and from 238 to 368, and get lower towards the
 * middle, which gives the street its depth. The train is 96 wide in a lane of 116, leaving 10 on
 * each side, and is painted after the rails so that it stands on them. Every second paper lantern
 * hangs 4 lower and changes colour. The two onlookers come last, in front of the train.
 */
const trainStreet =
  sky('#f2b58a', '#ffdcae', '#fff0cf') +
  trackHouse(-8, 50, 150, '#ffc24a', '#e8414b') +
  trackHouse(42, 44, 126, '#7fc4b5', '#ffc52e') +
  trackHouse(86, 36, 106, '#f2a08a', '#2f8fe0') +
  trackHouse(318, 50, 154, '#8fb5e0', '#ffc52e') +
  trackHouse(274, 44, 128, '#ffd98a', '#e8414b') +
  trackHouse(238, 36, 108, '#b5d98a', '#2fae8a') +
  path('M122 196V110H238V196z', '#f4d9b5') +
  line('M0 60Q180 96 360 50M0 84Q180 112 360 78', '#5a4a50', 1.6) +
  [40, 84, 128, 232, 276, 320]
    .map(
      (x, k) =>
        line(`M${x} ${78 + (k % 2) * 4}v8`, '#5a4a50', 1.6) +
        oval(x, 94 + (k % 2) * 4, 9, 8, k % 2 ? '#ffc52e' : '#e8313f') +
        line(`M${x} ${102 + (k % 2) * 4}v7`, '#ffd23a', 2.4),
    )
    .join('') +
  path('M0 194H360V240H0z', fall('#b5a098', '#85746f')) +
  path('M146 190H214L262 240H98z', '#6b5f60') +
  line('M154 196H206M148 204H212M140 214H220M130 226H230', '#a8835f', 5) +
  line('M160 192L126 240M200 192L234 240', '#dfe4ea', 4) +
  // The train, which fills the lane between the houses.
  path(
    'M132 200V96Q132 78 150 76H210Q228 78 228 96V200Q204 212 156 212T132 200z',
    lit('#ff6a55', '#d9262f', '#98182c'),
  ) +
  path('M132 140H228V156H132z', '#fff3d6') +
  box(142, 94, 34, 32, 4, '#3f4f6a') +
  box(184, 94, 34, 32, 4, '#4f6484') +
  path('M142 104L156 94H166L142 118z', '#fff', 'opacity=".3"') +
  circle(152, 176, 8, '#fff6c8') +
  circle(208, 176, 8, '#fff6c8') +
  circle(180, 86, 5, '#fff6c8') +
  path('M140 192H220L210 206H150z', '#3a3a48') +
  [54, 300]
    .map(
      (x, k) =>
        path(`M${x - 16} 234V212Q${x} 202 ${x + 16} 212V234z`, k ? '#2fae8a' : '#8b5cf6') +
        circle(x, 198, 8, '#f0bf98') +
        path(`M${x - 22} 196Q${x} 172 ${x + 22} 196Q${x} 202 ${x - 22} 196z`, lit('#f4e0a8', '#cfa562')),
    )
    .join('');

/**
 * Golden roof tones for the citadel, a set of colours like the others and not an angle on the
 * colour wheel.
 */
const hue = { light: '#ffd97a', base: '#f2a93a', dark: '#c97a24', deep: '#8a4a1a' };
/**
 * The pavilion is stacked from the bottom up: red hall, green side roofs, the golden middle roof
 * over their inner ends, then the upper storey and its roof, with the ornaments last. Painting the
 * middle roof earlier would let the green ones cut into it. Of the five lily pads only those with
 * an even index carry a flower, so the first, third and fifth do. A flower is 16 wide and 14 high:
 * on the pad at 40,212 it spans 32 to 48 and peaks at 198.
 */
const hueCitadel =
  sky('#4fa5ea', '#b5e0f6', '#fff0d2') +
  cloud(56, 50, 0.6) +
  cloud(310, 44, 0.5) +
  path('M-4 196V146H364V196z', lit('#c9826a', '#a0584a', '#6f3a38')) +
  path('M70 196V128H290V196z', lit('#d99a7a', '#b56a55', '#7f4238')) +
  line('M70 142H290M-4 158H364', '#f2c4a0', 3) +
  arches(180, 196, 1, 1, 30, 42, '#3f2428') +
  arches(132, 196, 1, 1, 24, 34, '#3f2428') +
  arches(228, 196, 1, 1, 24, 34, '#3f2428') +
  // The roofs of the pavilion: yellow tiles in the middle, green ones on both sides.
  box(84, 104, 192, 24, 0, '#a8262c') +
  bars(180, 116, 16, 12, 4, 22, '#ffd23a') +
  eaves(112, 106, 96, 20, 50, { light: '#a5e0a0', base: '#4fae6a', dark: '#2f7f50', deep: '#1f5a3c' }) +
  eaves(248, 106, 96, 20, 50, { light: '#a5e0a0', base: '#4fae6a', dark: '#2f7f50', deep: '#1f5a3c' }) +
  eaves(180, 102, 100, 20, 60, hue) +
  box(140, 66, 80, 18, 0, '#a8262c') +
  bars(180, 75, 8, 10, 3.4, 17, '#ffd23a') +
  eaves(180, 68, 108, 22, 50, hue) +
  path('M152 47Q148 36 156 34L160 46zM208 47Q212 36 204 34L200 46z', '#e8a02e') +
  circle(180, 40, 5, '#ffd23a') +
  path('M0 194H360V240H0z', fall('#7fc0a8', '#3f7f78')) +
  path('M150 194H210L228 240H132z', lit('#f2dcc0', '#c9a58a')) +
  [
    [40, 212],
    [84, 226],
    [284, 218],
    [324, 230],
    [20, 232],
  ]
    .map(
      ([x = 0, y = 0], k) =>
        oval(x, y, 17, 5, '#3f9a62') +
        (k % 2
          ? ''
          : path(
              `M${x - 8} ${y - 1}Q${x - 7} ${y - 11} ${x} ${y - 14}Q${x + 7} ${y - 11} ${x + 8} ${y - 1}z`,
              '#ff8fb5',
            ) +
            path(
              `M${x - 3} ${y - 1}Q${x - 3} ${y - 10} ${x} ${y - 14}Q${x + 3} ${y - 10} ${x + 3} ${y - 1}z`,
              '#ffd5e2',
            )),
    )
    .join('') +
  [166, 194]
    .map(
      (x, k) =>
        path(`M${x - 9} 234L${x - 6} 206Q${x} 201 ${x + 6} 206L${x + 9} 234z`, k ? '#ff8fb5' : '#8b5cf6') +
        circle(x, 198, 6, '#f0bf98') +
        path(`M${x - 16} 197Q${x} 178 ${x + 16} 197Q${x} 202 ${x - 16} 197z`, lit('#f4e0a8', '#cfa562')),
    )
    .join('');

/**
 * Maps each sight's id to its finished shapes; the svg element and its frame have to come from the
 * caller.
 */
export const vietnam = {
  'ha-long-bay': halongBay,
  'golden-bridge-da-nang': goldenBridge,
  'hoi-an-ancient-town': hoiAn,
  'train-street-hanoi': trainStreet,
  'imperial-city-of-hue': hueCitadel,
};

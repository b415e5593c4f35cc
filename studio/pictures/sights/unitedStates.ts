/*
 * Builds the markup for pictures of American sights by joining strings of SVG shapes. Each picture
 * is one long sum, and its order is the depth: a later shape is painted over an earlier one, so
 * the sky comes first and the nearest things last. The scenes work in a frame of 360 by 240 with y
 * growing downwards, while reusable parts are drawn around 0,0 and put in place by at. All of it
 * runs once while the module loads, so a part has to be declared above the scene that uses it. The
 * object at the end hands out the finished strings by id.
 */
import { across, fall, inside, lit } from '../ink';
import { cloud, shadow, surface } from '../parts';
import { at, box, circle, line, oval, path } from '../shapes';
import { bars, block, columns, dome, gable, STONE } from './building';
import { glints, ground, pine, sky, sun, wood } from './nature';

/**
 * Tones from light to deep. The statue picks single tones from it, and some gradients there repeat
 * the same hex values as literals, so a change of colour has to be made in both places.
 */
const VERDIGRIS = { light: '#c4f2dc', base: '#7fcdb0', dark: '#4fa08c', deep: '#2b6a62' };

/** The Statue of Liberty, standing on 0,0 and 200 high. */
const liberty =
  line('M-14-112L-27-146 -24-166', VERDIGRIS.base, 13) +
  path('M-30-166H-18L-20-184H-28z', VERDIGRIS.dark) +
  box(-33, -188, 18, 6, 2, '#fcc935') +
  path('M-32-189Q-36-200-26-210Q-26-202-20-202Q-14-196-16-189z', lit('#fff2a6', '#fcb92e', '#f08a1a')) +
  path('M-32 0L-26-74Q-30-108-16-118H16Q30-108 28-74L34 0z', lit('#c4f2dc', '#7fcdb0', '#3f8a7c')) +
  path('M-24-94Q0-84 22-112L28-92Q8-62-27-70z', VERDIGRIS.light, 'opacity=".7"') +
  line('M-18-4Q-16-44-8-66M-2-4Q0-40 6-64M15-4Q15-46 20-76', VERDIGRIS.deep, 4, 'opacity=".45"') +
  `<g transform="rotate(10 30-84)">${box(20, -104, 21, 34, 3, lit('#d3f7e6', '#7fcdb0'))}</g>` +
  line('M22-104Q36-92 28-76', VERDIGRIS.base, 10) +
  line(
    'M0-148L-24-160M0-148L-17-172M0-148L-7-178M0-148L4-179M0-148L14-175M0-148L22-165',
    VERDIGRIS.light,
    4,
  ) +
  path('M-13-132Q-15-152 0-154T13-132Q12-116 0-114T-13-132z', lit('#d3f7e6', '#86d2b6', '#4fa08c')) +
  box(-15, -149, 30, 7, 3, VERDIGRIS.base) +
  line('M-5-134H-4.500M5-134H5.500', VERDIGRIS.deep, 3.4) +
  line('M-3-123H3', VERDIGRIS.dark, 2.4);

/**
 * The skyline gets uneven but repeatable heights from the index: 30 + (index * 37) % 48 gives 30,
 * 67, 56, 45 and so on, and the picture comes out the same on each load. The water starts at 194
 * and is painted after the blocks, which hides their feet at 196. The statue comes last, with its
 * feet at 170 on the pedestal's top slab. At 0.78 its flame, 210 above the feet, ends near y 6, so
 * a larger scale would soon push it out of the frame.
 */
const statueOfLiberty =
  sky('#ff9f8f', '#ffcf9f', '#ffefc9') +
  sun(284, 108, 16) +
  [14, 44, 70, 98, 262, 292, 320, 350]
    .map((x, index) =>
      block(x, 196, 24, 30 + ((index * 37) % 48), {
        light: '#d9a6b8',
        base: '#b98aa8',
        dark: '#9a76a0',
        deep: '#7a5f8f',
      }),
    )
    .join('') +
  path('M0 194H360V240H0z', fall('#7fb0d0', '#3a6a9c')) +
  glints('#fff', [20, 206, 40], [280, 208, 50], [50, 226, 36], [262, 228, 40]) +
  path('M84 240Q96 214 130 208H230Q264 214 276 240z', fall('#9fd05c', '#5c9c42')) +
  block(180, 236, 94, 26, STONE.lime) +
  path('M146 212L152 172H208L214 212z', surface(STONE.lime)) +
  columns(180, 204, 4, 11, 5, 22, STONE.sand) +
  box(142, 208, 76, 6, 1, '#fffaf0') +
  box(148, 168, 64, 7, 1, '#fffaf0') +
  at(180, 170, liberty, 0.78);

/**
 * Tones of the bridge. The pylon hands the whole set to surface for its crossbeams and uses single
 * tones elsewhere.
 */
const ORANGE = { light: '#ff9670', base: '#ea5433', dark: '#b93628', deep: '#7a1f1e' };
/**
 * Draws a pylon standing on x,y: two legs 150 high, four crossbeams that lap over their inner
 * edges, a cross brace near the foot and caps that reach 154. The top lands at y - 154 * size,
 * which has to agree with the peaks in CABLE. For the near pylon that is 208 - 166, about 42, just
 * above the cable's peak at 46.
 */
const pylon = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    box(-16, -150, 10, 150, 1, across(ORANGE.light, ORANGE.base, ORANGE.dark)) +
      box(6, -150, 10, 150, 1, across(ORANGE.light, ORANGE.base, ORANGE.dark)) +
      [-150, -118, -88, -60].map((top) => box(-14, top, 28, 12, 1, surface(ORANGE))).join('') +
      line('M-8-40L8-8M8-40L-8-8', ORANGE.dark, 4) +
      box(-18, -154, 12, 8, 1, ORANGE.light) +
      box(5, -154, 12, 8, 1, ORANGE.light),
    size,
  );

/** The curves of the bridge's cable: start, lowest control point and end. */
const CABLE = [
  [-10, 128, 76, 172, 146, 46],
  [146, 46, 226, 214, 306, 72],
  [306, 72, 330, 130, 370, 118],
] as const;
/**
 * Turns each cable curve into seven vertical strokes, all joined into one path string. The values
 * of t stop short of 0 and 1, so no hanger falls on a pylon or on the end of a curve.
 */
const hangers = () =>
  CABLE.flatMap(([x, y, downX, downY, endX, endY]) =>
    [0.14, 0.26, 0.38, 0.5, 0.62, 0.74, 0.86].map((t) => {
      // Quadratic Bézier formula, used once for x and once for y, so the hangers start on the very
      // curve that the Q command draws. For the first curve at t = 0.5, x is -2.5 + 38 + 36.5 = 72
      // and y is 32 + 86 + 11.5 = 129.5.
      const bow = (a: number, b: number, c: number) => (1 - t) ** 2 * a + 2 * t * (1 - t) * b + t ** 2 * c;
      // The lower end is fixed at 164, which lies within the sloping deck over its whole length.
      // As the deck is painted afterwards, it hides these ends; a deck moved up or down needs a
      // new number here.
      return `M${bow(x, downX, endX)} ${bow(y, downY, endY)}V164`;
    }),
  ).join('');

/**
 * The order makes the depth: cable and hangers, then the far pylon, then the deck across it, then
 * the near pylon in front of the deck. The piers follow because they cover the pylons' feet, and
 * the clouds come last so that they drift over the lower parts of the bridge. The cable is drawn
 * from the same CABLE rows as the hangers, so editing a row moves both together.
 */
const goldenGate =
  sky('#62aee6', '#bfe0f0', '#ffe9cf') +
  path('M196 200Q226 112 290 112T370 84V200z', fall('#a9a06a', '#7c8a58')) +
  path('M-10 146Q50 118 104 200H-10z', fall('#8faab8', '#7a98aa')) +
  path('M0 178H360V240H0z', fall('#4f9fc0', '#245f8c')) +
  glints('#fff', [30, 208, 46], [160, 216, 60], [280, 204, 40], [90, 230, 40]) +
  line(
    CABLE.map(([x, y, downX, downY, endX, endY]) => `M${x} ${y}Q${downX} ${downY} ${endX} ${endY}`).join(''),
    ORANGE.dark,
    4.5,
  ) +
  line(hangers(), ORANGE.base, 2, 'opacity=".75"') +
  pylon(306, 196, 0.84) +
  path('M-4 164L364 158V167L-4 176z', fall(ORANGE.light, ORANGE.dark)) +
  pylon(146, 208, 1.08) +
  box(120, 202, 52, 12, 5, '#b9a79a') +
  box(284, 192, 44, 10, 4, '#b9a79a') +
  cloud(250, 186, 0.9, 0.92) +
  cloud(346, 176, 0.9, 0.95) +
  cloud(30, 180, 0.9, 0.9) +
  cloud(92, 198, 0.5, 0.8);

/**
 * Near-white tones, passed as a whole set to surface, gable and columns.
 */
const LILY = { light: '#ffffff', base: '#f7f8fc', dark: '#d2d9e8', deep: '#9aa6c0' };
/**
 * The curved middle part, from 134 to 226, is painted over the wall and its rows of windows, and
 * then gets windows, columns and a roof edge of its own. The ground follows the house. The two
 * front woods cover only -6 to 62 and 300 to 370, which leaves the lawn open for the fountain:
 * three ovals, each smaller than the one below it, so that the outer ones remain as rings, and the
 * jets on top.
 */
const whiteHouse =
  sky('#4fa9ea', '#b5e0f7', '#f0f8f6') +
  cloud(50, 46, 0.6) +
  cloud(318, 58, 0.6) +
  wood(-6, 370, 128, 200, 1.7, fall('#6fb04a', '#2f7339')) +
  box(50, 98, 260, 86, 1, surface(LILY)) +
  box(46, 92, 268, 8, 1, '#fff') +
  bars(180, 93, 33, 8, 4, 9, '#e3e8f2') +
  bars(180, 132, 11, 24, 10, 22, '#6f84a8') +
  bars(180, 172, 11, 24, 10, 22, '#6f84a8') +
  [74, 98, 122, 238, 262, 286].map((x) => gable(x, 110, 16, 5, LILY)).join('') +
  path('M134 184V88H226V184Q180 196 134 184z', across('#ffffff', '#f0f3fa', '#bfc9de')) +
  bars(180, 134, 5, 17, 9, 30, '#5f749a') +
  bars(180, 176, 5, 17, 9, 30, '#5f749a') +
  columns(180, 186, 6, 17, 7, 92, LILY) +
  path('M130 92Q180 104 230 92V80Q180 88 130 80z', fall('#fff', '#d9dfec')) +
  bars(180, 82, 12, 8, 4, 9, '#fff') +
  path('M132 140Q180 150 228 140V145Q180 155 132 145z', '#fff') +
  ground(186, '#aee062', '#5fa83e', 2) +
  wood(-6, 62, 190, 216, 1.1, fall('#8fcb4f', '#3f8a3c')) +
  wood(300, 370, 190, 216, 1.1, fall('#8fcb4f', '#3f8a3c')) +
  oval(180, 220, 74, 12, '#e8414b') +
  oval(180, 218, 64, 9, '#f3f6fb') +
  oval(180, 218, 56, 7, '#5fb8e6') +
  line('M180 216V192M180 194Q166 190 158 215M180 194Q194 190 202 215', '#eafaff', 4.5);

/**
 * What differs between the heads; the face itself is shared. The path data uses the head's own
 * coordinates around 0,0, before scaling.
 */
interface Head {
  /**
   * Painted before the face, so only what sticks out beyond the face outline shows.
   */
  hair: string;
  /**
   * Painted after the mouth, so its outline has to leave the mouth open if that should stay
   * visible.
   */
  beard?: string;
  /**
   * Switches on more than the lenses and their bridge: the same flag also adds a thick stroke
   * between nose and mouth, which reads as a moustache.
   */
  glasses?: boolean;
}
/** A head of granite, 60 wide and 84 high around 0,0. */
const head = (x: number, y: number, size: number, { hair, beard = '', glasses }: Head) => {
  // The outline serves twice, as the painted face and as the shape given to inside for the shadow
  // on the right. That shadow is drawn wider than the face, up to x 40 while the face ends near
  // 26, and relies on the outline to hold it. One shared string keeps both the same.
  const face = 'M-24-24Q-22-42 0-42T25-22Q28 8 20 26Q10 42 0 42T-18 28Q-27 6-24-24z';
  return at(
    x,
    y,
    path(hair, lit('#d9cfc4', '#ada198', '#857a78')) +
      path(face, lit('#fff4e2', '#ddcfbe', '#a99a90')) +
      inside(path(face, '#000'), path('M6-50H40V50H8Q22 0 6-50z', '#5b4f58', 'opacity=".28"')) +
      path('M-21-13Q-12-21-3-13L-5-5H-18zM5-13Q14-21 22-13L19-5H7z', '#8f8280') +
      path('M-18-9Q-12-14-6-9Q-12-5-18-9zM8-9Q14-14 20-9Q14-5 8-9z', '#e9dccb') +
      circle(-12, -9.5, 2, '#5f5456') +
      circle(14, -9.5, 2, '#5f5456') +
      path('M-4-12L-7 10Q0 16 8 10L4-12z', lit('#fff6e6', '#c9baac')) +
      path('M4-12L8 10Q4 14 0 13z', '#7a6c6c', 'opacity=".6"') +
      line('M-9 22Q1 19 11 22', '#75686a', 4) +
      path(beard, '#9a8d88') +
      (glasses
        ? line('M-11 16Q0 10 13 16', '#8f827e', 8) +
          line(
            'M-20-10A8 8 0 0 0-4-10A8 8 0 0 0-20-10M6-10A8 8 0 0 0 22-10A8 8 0 0 0 6-10M-4-11H6',
            '#fff1dc',
            2.6,
          )
        : ''),
    size,
  );
};

/**
 * The three heads further right come first, then the shoulders, then the head at 88,92, so the
 * nearest one overlaps its own shoulders. The band of rubble is painted over all of that and
 * closes off the lower edges. The tree heights come from the index: (index * 7) % 4 runs through
 * 0, 3, 2, 1, which gives 52, 73, 66 and 59 and then starts again.
 */
const rushmore =
  sky('#4fa6ea', '#b3def6', '#eef6f2') +
  cloud(318, 34, 0.6) +
  path(
    'M-10 240V92L18 60 50 48 84 28 130 38 172 26 214 46 254 40 300 62 330 84 370 104V240z',
    lit('#f0e4d4', '#c4b5a8', '#8f8280'),
  ) +
  path(
    'M18 60L34 130 8 180M330 84L316 140 344 190',
    'none',
    'stroke="#8f8280" stroke-width="6" stroke-linecap="round" opacity=".5"',
  ) +
  head(146, 96, 0.92, { hair: 'M-30 10Q-38-50 0-54T32 8z' }) +
  head(210, 110, 0.88, { hair: 'M-28 0Q-32-48 0-50T30 0z', glasses: true }) +
  head(276, 114, 0.98, {
    hair: 'M-30 0Q-36-50 2-52T31 0z',
    beard: 'M-21 14L-14 20Q-12 30 0 30T14 20L22 10Q24 52 0 54T-21 14z',
  }) +
  path('M40 172Q44 138 66 134H108Q134 140 140 176z', lit('#f0e4d4', '#c4b5a8', '#9a8d88')) +
  line('M78 140L90 170M108 140L98 170', '#8f8280', 5, 'opacity=".6"') +
  head(88, 92, 1.14, { hair: 'M-31 22Q-42-20-26-42Q0-60 26-42Q40-20 31 22z' }) +
  path('M0 190L60 164 110 178 170 158 230 180 290 160 360 186V240H0z', lit('#d9cabb', '#a99b92', '#857a7a')) +
  wood(-6, 370, 214, 240, 1, '#2f6f45') +
  [16, 48, 84, 120, 160, 204, 244, 284, 320, 350]
    .map((x, index) => pine(x, 242, 52 + ((index * 7) % 4) * 7))
    .join('');

/**
 * Paints a rock and then a translucent shadow over its right side. Nothing clips the shadow, so
 * the outline in side has to repeat the right-hand points of d exactly; a point changed in one
 * must be changed in the other.
 */
const BUTTE = (d: string, side: string) =>
  path(d, lit('#ffae7a', '#e0683f', '#a83f34')) + path(side, '#5f1f2e', 'opacity=".35"');
/**
 * The plain is painted after the rocks. Its upper edge lies between about 175 and 182, so it
 * covers their feet at 182 to 186. The road's centre dashes grow from 10 to 14 to 16 long towards
 * the viewer. Each bush row is x, y and radius and becomes half an ellipse: 40, 206, 11 runs from
 * x 29 to 51 and rises 8.8. The zero defaults are there for the types, since each row holds three
 * numbers.
 */
const monumentValley =
  sky('#4f5fc0', '#e07f9c', '#ffb46b', '#ffe39c') +
  sun(196, 142, 20, '#fff3c0') +
  path('M0 158H40L50 148H120L130 158H360V190H0z', '#b5607a', 'opacity=".6"') +
  BUTTE(
    'M18 186L44 150V82L52 76H66L68 108 74 104V72L82 64H116L122 72V146L154 186z',
    'M100 64H116L122 72V146L154 186H108L102 146zM58 76H66L68 108V150H60z',
  ) +
  BUTTE(
    'M206 186L232 152V80L240 72H276L282 78V106L288 110 292 88H302L306 94V150L334 186z',
    'M262 72H276L282 78V106L288 110 292 88H302L306 94V150L334 186H280L264 150z',
  ) +
  BUTTE(
    'M144 182L160 162V124L166 118H194L200 124V162L218 182z',
    'M184 118H194L200 124V162L218 182H194L186 162z',
  ) +
  path('M0 180Q180 170 360 182V240H0z', fall('#e8784a', '#8f3436')) +
  path('M174 178H184L236 240H118z', '#5f4a5c') +
  line('M179 184V194M179 202V216M178 224V240', '#ffd75e', 3.5) +
  [
    [40, 206, 11],
    [82, 220, 13],
    [20, 230, 14],
    [280, 204, 11],
    [324, 216, 13],
    [262, 226, 14],
    [346, 232, 14],
  ]
    .map(([x = 0, y = 0, r = 0]) => path(`M${x - r} ${y}a${r} ${r * 0.8} 0 0 1 ${2 * r} 0z`, '#7f8a4a'))
    .join('');

/**
 * One closed outline: up and down the outer edge, then back along the inner one. The band is 18
 * wide at the feet and 16 at the top, and symmetrical about x 180. The shaded right half in the
 * scene below repeats these numbers by hand, so both have to change together.
 */
const ARCH = 'M86 210C102 92 138 34 180 34S258 92 274 210H256C242 104 212 50 180 50S118 104 104 210z';
/**
 * The rows of the skyline hold x, height and width, while block takes the width before the height.
 * Window rows are measured down from the roof: with a height of 62 they lie at 158, 172 and 186,
 * above the foot at 204. A building of less than about 45 would get windows below its foot. The
 * domed building is drawn before the arch, so the arch stands in front, and the river and the boat
 * come last.
 */
const gatewayArch =
  sky('#3f8fe0', '#94cdf3', '#ffe6cc') +
  cloud(50, 60, 0.7) +
  cloud(322, 92, 0.6) +
  [
    [20, 62, 34],
    [58, 88, 30],
    [126, 66, 26],
    [236, 74, 28],
    [300, 96, 32],
    [338, 66, 36],
  ]
    .map(
      ([x = 0, h = 0, w = 0]) =>
        block(x, 204, w, h, { light: '#dfe8f6', base: '#b5c6e0', dark: '#8fa5c9', deep: '#6a82ac' }) +
        [16, 30, 44].map((down) => bars(x, 204 - h + down, 3, w / 4, 5, 6, '#7f96bf')).join(''),
    )
    .join('') +
  block(180, 204, 70, 32, STONE.lime) +
  gable(180, 172, 44, 12, STONE.lime) +
  block(180, 168, 22, 14, STONE.lime) +
  dome(180, 155, 26, 20, STONE.copper) +
  columns(180, 204, 5, 9, 4, 26, STONE.lime) +
  wood(-6, 370, 202, 220, 0.9, fall('#9cd055', '#4f9440')) +
  path(ARCH, lit('#ffffff', '#c3d2e4', '#6f87a8')) +
  path('M180 34Q222 34 250 110L274 210H256C242 104 212 50 180 50z', '#2f4468', 'opacity=".25"') +
  path('M0 212H360V240H0z', fall('#6fa5bd', '#3a6a8a')) +
  glints('#fff', [140, 222, 60], [290, 218, 40], [220, 232, 40]) +
  path('M20 220H112L104 236H28z', lit('#fff', '#cfdbe8')) +
  box(30, 196, 70, 9, 1, '#fff') +
  box(26, 206, 78, 12, 1, '#fff') +
  bars(64, 217, 7, 11, 6, 7, '#5f7a9c') +
  bars(64, 204, 6, 11, 6, 6, '#5f7a9c') +
  box(42, 176, 7, 20, 1, '#2f3f5c') +
  box(56, 176, 7, 20, 1, '#2f3f5c') +
  circle(114, 222, 13, '#e8414b') +
  circle(114, 222, 5, '#fff');

/**
 * Only the lightest and the darkest tone can be changed; the middle one is shared, which keeps all
 * the rock in one family of colour.
 */
const wall = (d: string, light = '#ffb57a', dark = '#8f3f34') => path(d, lit(light, '#d9704a', dark));
/**
 * Layers run from the far rim to the near walls. The river is painted before the near walls, which
 * leave a gap from 152 to 220 at the bottom, and its foot from 160 to 214 fits in there. The rock
 * layers are plain strokes that nothing clips: their ends were matched to the wall edges, such as
 * the one at y 190 that stops at 128, where the left wall ends too. Reshaping a wall therefore
 * means adjusting these strokes.
 */
const grandCanyon =
  sky('#4f8fdc', '#a9cff0', '#ffe0b8') +
  cloud(300, 40, 0.6) +
  path('M-4 96H120L130 108H236L246 96H364V130H-4z', lit('#c9a5b0', '#a8808f')) +
  line('M-4 108H364M-4 120H364', '#8f6a80', 2.6, 'opacity=".5"') +
  path('M0 124H360V240H0z', fall('#d9a08f', '#b5563f', '#6f2f35')) +
  wall('M40 190L52 128 74 124 80 108H124L130 124 150 130 166 190z', '#ffc08a') +
  wall('M196 190L208 134 224 130 230 112H270L278 130 296 136 318 190z', '#ffc08a') +
  path(
    'M160 240Q150 216 182 208T204 186Q190 176 196 166H204Q202 176 216 186T206 214 214 240z',
    fall('#8fe0d8', '#2f9fa8'),
  ) +
  wall('M-4 240V84L44 80 58 96 54 112 80 122 78 138 104 150 100 168 130 184 124 204 152 222 150 240z') +
  wall(
    'M364 240V76L322 74 304 92 310 110 284 120 288 138 262 150 266 170 238 186 244 206 220 224 222 240z',
    '#f5a06c',
    '#7a3034',
  ) +
  line(
    'M-4 98H56M-4 114H56M-4 128H80M-4 142H84M-4 156H102M-4 174H112M-4 190H128M-4 210H134M306 94H364M310 112H364M286 124H364M288 140H364M264 156H364M264 174H364M242 192H364M242 212H364M54 136H156M50 152H160M46 170H164M210 142H300M206 158H306M200 174H312',
    '#6f2a34',
    3.4,
    'opacity=".42"',
  ) +
  line('M-4 106H56M-4 148H92M-4 182H120M306 102H364M286 132H364M264 164H364', '#ffd9a5', 3, 'opacity=".6"') +
  wood(-8, 34, 74, 84, 0.5, '#5f8f4a') +
  pine(16, 84, 30) +
  pine(344, 78, 30) +
  // A condor below the edge of the canyon.
  path(
    'M178 74Q160 58 130 66Q146 70 152 78Q164 80 176 84L180 92 184 84Q196 80 208 78Q214 70 230 66Q200 58 182 74z',
    '#2b2633',
  ) +
  circle(180, 76, 3.4, '#ff8a6c');

/**
 * Draws a taxi with 0,0 on the road midway between the wheels. The chequered band is raw markup
 * with butt ends, because round ends on a stroke 5 wide would add 2.5 to both sides of each dash
 * and close the gaps of 5.
 */
const cab = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    shadow(0, 0, 44, 5) +
      path('M-44-6V-20L-28-24-16-38H18L30-24 44-20V-6z', lit('#ffe04a', '#fbbd0f', '#e0940f')) +
      path('M-22-24L-12-34H-1V-24zM4-34H16L25-24H4z', '#cfeaf6') +
      `<path d="M-42-14H42" stroke="#22262f" stroke-width="5" stroke-dasharray="5 5" stroke-linecap="butt"/>` +
      box(-8, -44, 18, 6, 2, '#fff3c4') +
      circle(-25, -5, 8, '#22262f') +
      circle(25, -5, 8, '#22262f') +
      circle(-25, -5, 3.4, '#dfe6ee') +
      circle(25, -5, 3.4, '#dfe6ee'),
    size,
  );
/**
 * Draws one step of the tower, centred on x. Note that top and foot are both y values, not a
 * height. The four dark lines stop 4 short of both edges, so a step has to be more than 8 high.
 * Their width follows the step, 5.52 for a width of 92, but stays at 1.6 or more, which is what
 * the 22 wide step gets.
 */
const slab = (x: number, w: number, top: number, foot = 206) =>
  box(x - w / 2, top, w, foot - top, 0, across('#fff3dc', '#dcc6ac', '#a08878')) +
  line(
    [-0.34, -0.12, 0.12, 0.34].map((k) => `M${x + w * k} ${foot - 4}V${top + 4}`).join(''),
    '#8f7a78',
    Math.max(1.6, w * 0.06),
  );
/**
 * The tower is stacked from the widest step to the narrowest, and each foot reaches 2 to 4 below
 * the top of the step before it, so no gap can show between them. In the skyline, lit windows are
 * dashes in three columns that end 8 below the roof: a height of 96 puts the roof at 110 and the
 * upper end at 118. The street then covers the feet at 206, and the cabs follow, the largest and
 * nearest one last.
 */
const empireState =
  sky('#3f4fb0', '#a56fb8', '#ff9f85', '#ffd9a5') +
  sun(72, 128, 17) +
  [
    [22, 96, 40],
    [62, 72, 34],
    [96, 112, 30],
    [264, 104, 30],
    [300, 80, 36],
    [340, 116, 38],
  ]
    .map(
      ([x = 0, h = 0, w = 0]) =>
        block(x, 206, w, h, { light: '#9a8fc4', base: '#736a9f', dark: '#544c80', deep: '#38325f' }) +
        line(
          `M${x - w * 0.22} 200V${214 - h}M${x} 200V${214 - h}M${x + w * 0.22} 200V${214 - h}`,
          '#ffe0a0',
          3.4,
          'stroke-dasharray="2 8"',
        ),
    )
    .join('') +
  slab(180, 92, 166) +
  slab(180, 70, 136, 168) +
  slab(180, 50, 62, 140) +
  slab(180, 36, 48, 64) +
  slab(180, 22, 38, 50) +
  path('M173 38L176 24H184L187 38z', lit('#ffffff', '#b5c4da')) +
  line('M180 24V4', '#e6edf5', 3) +
  line('M172 46V40M188 46V40', '#ffe0a0', 2) +
  path('M0 204H360V240H0z', fall('#6f6a88', '#3f3c58')) +
  line('M0 222H360', '#ffe9a8', 2.4, 'stroke-dasharray="14 12"') +
  cab(92, 220, 0.8) +
  cab(262, 220, 0.8) +
  cab(182, 236, 1);

/**
 * The values are plain strings of shapes without an svg element around them, so whoever shows one
 * has to supply the frame. The keys are the ids by which a sight is found; renaming one breaks
 * lookups by the old id.
 */
export const unitedStates = {
  'statue-of-liberty': statueOfLiberty,
  'golden-gate-bridge': goldenGate,
  'white-house': whiteHouse,
  'mount-rushmore': rushmore,
  'monument-valley': monumentValley,
  'gateway-arch': gatewayArch,
  'grand-canyon': grandCanyon,
  'empire-state-building': empireState,
};

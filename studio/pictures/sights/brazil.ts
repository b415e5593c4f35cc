/*
 * Produces five Brazilian scenes as SVG strings, each a single expression evaluated at load on a
 * 360 by 240 layout. The terms run from sky to foreground, and several joints depend on that
 * order, such as cable ends under stations or pools tucked behind dunes. Outlines, palettes and
 * paints needed more than once are constants, so that a shape and its shading stay in step.
 * Several scenes also generate rows of similar objects from short lists of numbers.
 */
import { fall, glow, inside, lit } from '../ink';
import { cloud, shadow, surface } from '../parts';
import { at, box, circle, line, oval, path } from '../shapes';
import { block, STONE } from './building';
import { glints, ground, palm, sky, sun, wood } from './nature';

/**
 * Shared by the statue, the small city blocks at its foot and the twin towers in the cathedral
 * scene, so a change of shade shows in two pictures.
 */
const SOAPSTONE = { light: '#ffffff', base: '#eef0f4', dark: '#bcc6d6', deep: '#7f8ea8' };
/** The statue of Christ, standing on 0,0; its arms are 150 wide. */
const redeemer =
  path(
    'M-74-104Q-76-112-66-113L-22-116H22L66-113Q76-112 74-104L70-99Q40-92 22-84H-22Q-40-92-70-99z',
    surface(SOAPSTONE),
  ) +
  path('M-60-101L-36-94-32-76-24-84H24L32-76 36-94 60-101 22-112H-22z', '#cfd7e4') +
  path('M-23 0L-20-80Q-24-106-14-114H14Q24-106 20-80L23 0z', lit('#ffffff', '#e6eaf1', '#a3b0c6')) +
  line('M-9-4Q-10-50-4-82M4-4Q5-46 10-80M15-4V-40', '#8f9db6', 3.5, 'opacity=".6"') +
  path('M8-112H14Q24-106 20-80L23 0H10Q14-60 8-112z', '#4f6288', 'opacity=".22"') +
  path('M-11-126Q-12-144 0-144T11-126L12-112H-12z', SOAPSTONE.dark) +
  oval(0, -128, 8, 11, lit('#ffffff', '#d9dfe9')) +
  path('M-7-124Q0-114 7-124V-118Q0-108-7-118z', '#a3b0c6') +
  line('M-3-129H-3M3-129H3', '#5f7090', 2.6);

/**
 * Drawn with its foot on y = 0 and its middle near x = 0, ready to be placed and scaled as a
 * distant hill.
 */
const SUGARLOAF = 'M-46 0Q-44-66-14-78Q10-84 24-50Q34-22 50 0z';
/**
 * The statue comes last, with its feet at 156, 2 below the top of the upper plinth at 154, so no
 * gap can open between them. At scale 0.86 its arms span about 129. The blocks vary in height
 * without a list: 14 + (index * 5) % 12 gives 14, 19, 24, 17 and 22.
 */
const christ =
  sky('#2f93e6', '#8fd2f6', '#ffeed2') +
  circle(180, 66, 110, glow('#fff8dcaa', '#fff8dc00')) +
  path('M0 142Q50 118 110 138T240 132 360 140V160H0z', fall('#8fb3d6', '#7fa5c4')) +
  path('M0 150H360V240H0z', fall('#5fbfe6', '#1f78b8')) +
  at(304, 178, path(SUGARLOAF, lit('#c9c0a9', '#8f9a78', '#566f56')), 0.84) +
  path('M210 190Q240 166 280 176T360 170V240H210z', fall('#7fae5c', '#4f8a48')) +
  path('M0 176Q40 164 90 176T140 200V240H0z', fall('#f3e0b8', '#8fae66')) +
  [10, 28, 44, 62, 80].map((x, index) => block(x, 192, 12, 14 + ((index * 5) % 12), SOAPSTONE)).join('') +
  glints('#fff', [40, 160, 40], [120, 166, 30], [210, 158, 40]) +
  cloud(60, 128, 0.6, 0.9) +
  cloud(322, 108, 0.6, 0.9) +
  path('M60 240Q110 214 148 178H212Q250 214 300 240z', lit('#a9a58f', '#6f8a5c', '#47693f')) +
  wood(70, 150, 214, 240, 1.1, '#3f8a42') +
  wood(214, 300, 214, 240, 1.1, '#2f7339') +
  box(154, 164, 52, 18, 1, surface(STONE.granite)) +
  box(162, 154, 36, 12, 1, surface(SOAPSTONE)) +
  at(180, 156, redeemer, 0.86);

/**
 * Painted once as the mountain and passed again to bound its shading, which would otherwise run
 * out to x = 340, beyond the foot at 324.
 */
const BIG = 'M150 190Q150 92 196 58Q232 34 262 66Q296 108 324 190z';
/**
 * The cable runs from 72,132 to 226,48, and both stations are painted over its ends. At x = 146 it
 * is at about 91.6, which is where the hanger of the cabin begins, at 92. Move the cable and the
 * hanger, the cabin and its window have to move too.
 */
const sugarloaf =
  sky('#ff9a6f', '#ffc88f', '#ffefc4') +
  sun(70, 92, 18) +
  path('M0 160Q40 130 90 146T190 136 360 146V184H0z', fall('#b98fae', '#a987a5')) +
  path('M0 172H360V240H0z', fall('#f0b08f', '#3f8ab0')) +
  path(BIG, lit('#d9b99c', '#9a7f74', '#5f5560')) +
  inside(
    path(BIG, '#000'),
    path('M250 40Q270 110 268 200H340V60z', '#3a2d48', 'opacity=".3"') +
      line('M196 74Q176 120 182 170M222 62Q208 110 214 160', '#fff0dc', 6, 'opacity=".35"'),
  ) +
  wood(148, 330, 178, 200, 1, fall('#5f9f4f', '#2f7040')) +
  path('M20 192Q24 146 58 138Q96 132 116 158L142 192z', lit('#8fb868', '#5a9150', '#37693f')) +
  line('M72 132L226 48', '#4a3a4a', 2.6) +
  path('M62 142V130H84V142z', '#f4e6d4') +
  path('M216 54V44H242V54z', '#f4e6d4') +
  line('M146 92V102', '#4a3a4a', 3) +
  box(128, 100, 38, 22, 8, lit('#fff2a6', '#fcc935', '#e29414')) +
  box(133, 105, 28, 9, 3, '#6fc4e8') +
  path('M0 206Q100 184 200 206T360 202V240H0z', fall('#ffe9bd', '#e8bd85')) +
  glints('#fff', [30, 196, 30], [250, 196, 46]) +
  palm(38, 236, 86) +
  palm(330, 238, 92, -1) +
  path('M112 222A24 18 0 0 1 160 222z', '#ff5f5a') +
  path('M128 222Q130 204 136 204T144 222z', '#fff') +
  line('M136 222V236', '#fff', 3);

/**
 * Path data for the eight curved columns, mirrored around x = 180 by the signs in the list. Each
 * offset is stretched to 1.22 at the ground, drawn in to 0.4 at the waist and opened to 0.66 at
 * the top. For 78 that gives x = 275.16, 211.2 and 231.48 at heights 200, 96 and 44.
 */
const rib = [-78, -64, -44, -20, 20, 44, 64, 78]
  .map(
    (x) =>
      `M${180 + x * 1.22} 200Q${180 + x * 0.46} 128 ${180 + x * 0.4} 96Q${180 + x * 0.44} 70 ${180 + x * 0.66} 44`,
  )
  .join('');
/**
 * The columns are drawn twice from the same data: grey and 10 wide, then white, 7 wide and moved 2
 * to the left. Where a column is upright, that leaves a grey strip of 3.5 on its right as shade.
 * They must follow the glass body, which they frame.
 */
const brasilia =
  sky('#2f7fe0', '#7fc0f3', '#dff0f8') +
  cloud(62, 56, 0.8) +
  cloud(318, 96, 0.7) +
  ground(196, '#e8d3bd', '#b98f76') +
  path(
    'M88 200Q142 132 148 98Q150 84 148 74H212Q210 84 212 98Q218 132 272 200z',
    lit('#d3f1ff', '#5fb8ea', '#2f6fc4'),
  ) +
  line(
    'M120 180Q180 150 240 180M140 150Q180 128 220 150M126 196Q180 172 234 196',
    '#a9e6c0',
    6,
    'opacity=".7"',
  ) +
  line(rib, '#a9b8d0', 10) +
  `<g transform="translate(-2 0)">${line(rib, '#ffffff', 7)}</g>` +
  oval(180, 98, 36, 6, '#fff') +
  line('M180 94V52M170 64H190', '#fff', 4) +
  oval(180, 204, 124, 14, '#f6efe6') +
  oval(180, 205, 112, 10, fall('#6fc4ec', '#3a8fc9')) +
  path('M92 199Q180 188 268 199Q180 208 92 199z', '#fff', 'opacity=".5"') +
  [42, 70]
    .map(
      (x) =>
        path(`M${x - 5} 226L${x - 4} 188Q${x} 182 ${x + 4} 188L${x + 5} 226z`, surface(STONE.slate)) +
        circle(x, 179, 5, STONE.slate.base),
    )
    .join('') +
  block(318, 204, 6, 80, SOAPSTONE) +
  block(342, 204, 6, 80, SOAPSTONE) +
  box(308, 120, 44, 7, 1, '#fff') +
  [320, 330, 340].map((x) => path(`M${x - 4} 138Q${x - 4} 128 ${x} 128T${x + 4} 138z`, '#c98a3c')).join('');

/**
 * Paints the pale sand first and the shaded slope over it. The side path may hold several slopes,
 * and each should start on the ridge of d, as 120,96 and 230,84 do in the first dune, or the
 * shadow will come loose from the crest.
 */
const dune = (d: string, side: string) =>
  path(d, fall('#fff8e6', '#f7e0b4')) + path(side, lit('#e9c9a0', '#cfa582'));
/**
 * One paint shared by the four pools, so they keep the same colours.
 */
const POOL = fall('#7fe6e0', '#1f9fc9');
/**
 * Dunes and pools alternate from back to front, so the next dune can hide the near edge of the
 * water behind it. The last pool is painted on the front dune instead and lies wholly in view.
 */
const lencois =
  sky('#2f8fe6', '#93d4f7', '#eef8fa') +
  cloud(70, 42, 0.7) +
  cloud(290, 56, 0.8) +
  dune(
    'M0 104Q60 76 120 96T230 84 360 98V140H0z',
    'M120 96Q150 100 176 120H110Q130 108 120 96zM230 84Q280 92 300 118H220Q244 100 230 84z',
  ) +
  path('M20 122Q90 108 170 122T300 118Q330 132 240 138T60 136Q10 132 20 122z', POOL) +
  dune(
    'M0 140Q70 108 150 134Q240 152 360 122V190H0z',
    'M70 122Q120 126 150 134Q190 146 200 164Q130 160 60 172Q104 146 70 122z',
  ) +
  path('M150 164Q240 140 360 150V182Q260 196 190 186T150 164z', POOL) +
  path('M0 168Q40 160 74 170T60 190T0 194z', POOL) +
  dune(
    'M0 196Q80 168 170 196Q260 214 360 184V240H0z',
    'M106 184Q150 188 170 196Q216 208 230 240H96Q146 214 106 184z',
  ) +
  path('M232 222Q290 204 360 210V240H244Q226 232 232 222z', POOL) +
  glints('#fff', [230, 164, 50], [90, 124, 40], [290, 222, 40], [280, 174, 30]) +
  circle(130, 174, 4, '#7a4a3a') +
  path('M126 190L128 178H132L134 190z', '#ff5f5a') +
  circle(142, 178, 3.4, '#7a4a3a') +
  path('M138 192L140 181H144L146 192z', '#fcc935');

/**
 * The towers stand side by side, each x being the previous x plus its width: -4 + 34 = 30, then 58
 * and 84. A dashed stroke makes each column of windows. In the parasol rows y may be text to the
 * type checker, so Number(y) + 14 keeps the sum numeric. On the pavement, t mirrors the previous
 * control point, so one q is enough to make crests and troughs alternate; the three bands start at
 * 190, 208 and 226.
 */
const copacabana =
  sky('#4fa9f0', '#b0e0f8', '#fff0d6') +
  sun(56, 48, 14) +
  path('M230 120Q236 66 258 56Q284 52 296 84L312 120z', lit('#a89a94', '#746a70', '#4f4a58')) +
  path('M190 120Q210 98 236 104L250 120zM290 120Q320 90 364 86V120z', '#6f9a6a') +
  path('M0 116H360V170H0z', fall('#2f9fd8', '#5fd0dc')) +
  [
    [-4, 34, 70],
    [30, 28, 56],
    [58, 26, 46],
    [84, 22, 36],
  ]
    .map(
      ([x = 0, w = 0, h = 0], k) =>
        box(x, 126 - h, w, h, 1, k % 2 ? '#f4e6d2' : '#ffffff') +
        line(
          `M${x + 6} ${134 - h}V122M${x + w / 2} ${134 - h}V122M${x + w - 6} ${134 - h}V122`,
          '#8fa8c0',
          3.4,
          'stroke-dasharray="3 6"',
        ),
    )
    .join('') +
  path('M-4 130Q60 124 130 132T364 160V190H-4z', fall('#fff6dc', '#f0d8a8')) +
  line('M90 128Q150 132 210 142T364 160', '#fff', 5) +
  [
    [60, 150, '#e8414b'],
    [110, 146, '#ffc52e'],
    [166, 158, '#2fae8a'],
    [236, 168, '#8b5cf6'],
    [300, 174, '#e8414b'],
  ]
    .map(
      ([x, y, color]) =>
        line(`M${x} ${y}V${Number(y) + 14}`, '#8a6a4a', 2) +
        path(`M${Number(x) - 15} ${y}Q${x} ${Number(y) - 16} ${Number(x) + 15} ${y}z`, `${color}`) +
        path(`M${Number(x) - 5} ${y}Q${x} ${Number(y) - 14} ${Number(x) + 5} ${y}z`, '#fff'),
    )
    .join('') +
  // The wave pattern of the pavement.
  path('M-4 182H364V240H-4z', '#f9f5ee') +
  [0, 1, 2]
    .map((row) =>
      path(
        `M-4 ${190 + row * 18}q15-13 30 0t30 0 30 0 30 0 30 0 30 0 30 0 30 0 30 0 30 0 30 0 30 0 30 0v8q-15 13-30 0t-30 0-30 0-30 0-30 0-30 0-30 0-30 0-30 0-30 0-30 0-30 0-30 0z`,
        '#22242e',
      ),
    )
    .join('') +
  palm(30, 196, 96) +
  palm(336, 196, 100, -1) +
  shadow(196, 226, 26, 4) +
  line('M186 200L178 226M200 200L212 222', '#9a6444', 7) +
  path('M182 196L184 168Q194 162 204 168L206 202H182z', '#ffd23a') +
  path('M182 190H206V204H182z', '#2f6fd0') +
  line('M184 172L168 186M204 172L220 160', '#9a6444', 5.5) +
  circle(194, 154, 8, '#9a6444') +
  path('M186 152Q186 143 195 144T202 153Q194 148 186 152z', '#2a1c1c') +
  circle(228, 214, 9, '#fff') +
  path('M228 209L232 212 231 217H225L224 212z', '#22262f');

/**
 * Only copacabana is keyed by its constant's name; the hyphenated keys are separate from the names
 * of their constants, which can change freely.
 */
export const brazil = {
  'christ-the-redeemer-statue': christ,
  'sugarloaf-mountain': sugarloaf,
  'cathedral-of-brasilia': brasilia,
  'lencois-maranhenses': lencois,
  copacabana,
};

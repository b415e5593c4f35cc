/*
 * Composes five scenes as SVG strings, from the sky forward, so the order of the terms decides
 * what covers what. Small helpers draw things that recur or need their own origin: some take
 * picture coordinates directly, others draw around 0,0 and let at place and scale them. All
 * strings are made once at load, and the helpers and colours must therefore stand above the scenes
 * that use them. Variety comes from the index of a row, not from chance, so the pictures come out
 * the same on every load.
 */
import { across, fall, glow, inside, lit } from '../ink';
import { cloud, shadow, surface } from '../parts';
import { at, box, circle, line, path } from '../shapes';
import { arches, bars, block, gable, roof, STONE } from './building';
import { glints, pine, sky, tree, wood } from './nature';

/**
 * The outline is used both for the paint of the water and for holding the streaks inside it, so a
 * change here moves both.
 */
const FALLS = 'M-10 92Q60 84 84 112T180 142 276 112 370 92V196H-10z';
/** A policeman in red under a hat with a flat brim, from the waist up. */
const mountie = (x: number, y: number) =>
  path(
    `M${x - 22} ${y + 2}Q${x - 24} ${y - 36} ${x - 10} ${y - 42}H${x + 10}Q${x + 24} ${y - 36} ${x + 22} ${y + 2}z`,
    lit('#ff6a58', '#d9262f', '#a0182c'),
  ) +
  line(`M${x - 14} ${y - 38}L${x + 14} ${y - 4}`, '#6b4026', 5) +
  line(`M${x - 18} ${y - 6}H${x + 18}`, '#6b4026', 5) +
  line(`M${x} ${y - 38}V${y - 10}`, '#ffd23a', 3, 'stroke-dasharray="0 7"') +
  circle(x, y - 54, 12, lit('#ffdcb8', '#f0b98f')) +
  line(`M${x - 4} ${y - 53}H${x - 3.5}M${x + 4} ${y - 53}H${x + 4.5}`, '#22262f', 3) +
  line(`M${x - 4} ${y - 47}Q${x} ${y - 44} ${x + 4} ${y - 47}`, '#8f4a3a', 2) +
  path(
    `M${x - 24} ${y - 60}Q${x} ${y - 54} ${x + 24} ${y - 60}Q${x + 20} ${y - 66} ${x + 11} ${y - 65}Q${x + 10} ${y - 80} ${x} ${y - 82}T${x - 11} ${y - 65}Q${x - 20} ${y - 66} ${x - 24} ${y - 60}z`,
    lit('#d9a870', '#94653a'),
  ) +
  line(`M${x - 11} ${y - 66}Q${x} ${y - 62} ${x + 11} ${y - 66}`, '#5a3822', 3);
/**
 * The 19 streaks stand 20 apart and follow the crest by a sine: the one at index 9 starts at x
 * 180, y 136 and is 62 long. Remainders of the index stagger starts and lengths, and inside cuts
 * off what passes the edge of the falls. The rainbow's arcs are half circles around 150,206. Each
 * gap shortens the radius by the same amount at both ends, and steps of 6 under a stroke of 6.5
 * leave no slit between colours. Spray and rainbow come before the boat, which therefore stays
 * clear in front.
 */
const niagara =
  sky('#3f9fe8', '#9fdaf6', '#e9f8f6') +
  cloud(60, 34, 0.6) +
  wood(-6, 370, 70, 100, 1, fall('#7fbf55', '#3f8a44')) +
  path('M0 84Q180 72 360 84V150H0z', fall('#6fd0d6', '#3fb0c4')) +
  glints('#fff', [60, 90, 50], [160, 98, 50], [260, 90, 46]) +
  path(FALLS, fall('#8fe6de', '#d9f8f6', '#ffffff')) +
  inside(
    path(FALLS, '#000'),
    line(
      Array.from(
        { length: 19 },
        (_, index) =>
          `M${index * 20} ${100 + 36 * Math.sin((Math.PI * index) / 18) + (index % 3) * 6}v${46 + (index % 2) * 16}`,
      ).join(''),
      '#4fbfc9',
      5,
      'opacity=".55"',
    ),
  ) +
  path(
    'M-10 94L30 92 44 130 36 196H-10zM370 94L330 92 316 130 324 196H370z',
    lit('#b99a84', '#8a6f66', '#5f4c50'),
  ) +
  wood(-6, 40, 92, 98, 0.7, '#5fa64a') +
  wood(322, 370, 92, 98, 0.7, '#5fa64a') +
  path('M0 186H360V240H0z', fall('#a9ece6', '#2f9fb0')) +
  [
    [70, 186, 50],
    [130, 190, 56],
    [190, 188, 60],
    [250, 190, 54],
    [300, 186, 46],
  ]
    .map(([x = 0, y = 0, r = 0]) => circle(x, y, r, glow('#ffffffdd', '#ffffff00')))
    .join('') +
  [
    ['#ff6f5c', 0],
    ['#ffd24f', 6],
    ['#5fcf7f', 12],
    ['#5f9ff0', 18],
  ]
    .map(
      ([color, gap]) =>
        `<path d="M${20 + Number(gap)} 206A${130 - Number(gap)} ${130 - Number(gap)} 0 0 1 ${280 - Number(gap)} 206" fill="none" stroke="${color}" stroke-width="6.5" opacity=".5"/>`,
    )
    .join('') +
  path('M136 208H232L220 230H148z', lit('#ffffff', '#cfdce8')) +
  path('M139 214H229L226 219H142z', '#2f6fd0') +
  box(152, 192, 64, 16, 3, '#fff') +
  bars(184, 204, 6, 10, 6, 7, '#5f8fc0') +
  [158, 168, 178, 188, 198, 208]
    .map(
      (x) =>
        path(`M${x - 5} 193V186Q${x - 5} 180 ${x} 180T${x + 5} 186V193z`, '#3f7fe8') +
        circle(x, 182, 2.6, '#ffd9b8'),
    )
    .join('') +
  glints('#fff', [40, 222, 50]) +
  // The northern bank in the foreground.
  path('M236 240Q286 214 370 220V240z', lit('#9fd45c', '#5f9a42')) +
  mountie(274, 240);

/**
 * Window rows hang from the top of each building, 16 to 52 below it, so they keep their place when
 * its height changes. Their step is a quarter of the width: a building 26 wide gets three windows
 * spanning 17. The skyline comes before the tower, and the tower's shaft before its pod, which
 * hides the joint. Trees and water are painted last over the feet of the town.
 */
const cnTower =
  sky('#2f3f9c', '#7f6fc9', '#ff9f9a', '#ffd8a8') +
  [
    [226, 92, 26],
    [254, 116, 28],
    [284, 84, 28],
    [312, 128, 30],
    [346, 96, 34],
    [196, 62, 26],
    [16, 50, 34],
  ]
    .map(
      ([x = 0, h = 0, w = 0]) =>
        block(x, 200, w, h, { light: '#a9b0ea', base: '#7f86cf', dark: '#5f62b0', deep: '#45458c' }) +
        [16, 28, 40, 52].map((down) => bars(x, 200 - h + down, 3, w / 4, 4, 5, '#ffe0a0')).join(''),
    )
    .join('') +
  path('M143 200L149 92H159L165 200z', lit('#fff6ea', '#cfc3cc', '#8f84a4')) +
  path('M152 92H156L158 200H150z', '#7f7496') +
  path('M134 78H174L168 94H140z', lit('#fff', '#b9b0c6')) +
  box(130, 68, 48, 12, 5, lit('#fff6ea', '#d3c9d6', '#9a8fb0')) +
  box(134, 72, 40, 4, 2, '#3f4a7c') +
  box(143, 60, 22, 9, 3, '#e9dfe6') +
  box(151, 36, 6, 26, 1, '#d9cfdc') +
  box(148, 34, 12, 6, 3, '#fff') +
  path('M152 36L153.500 4H154.500L156 36z', '#fff') +
  path('M36 200V172Q40 146 88 146T142 172V200z', lit('#ffffff', '#dfe3f2', '#a3a9cf')) +
  line('M46 164Q88 144 132 164M62 152Q88 172 116 152', '#b9c0e0', 4) +
  box(34, 178, 110, 24, 2, '#b9a9c0') +
  bars(89, 196, 9, 12, 6, 12, '#5f5a8c') +
  wood(-6, 370, 202, 214, 0.6, '#4f6f8f') +
  path('M0 206H360V240H0z', fall('#8f86cf', '#2f3f8c')) +
  glints(
    '#ffd8a8',
    [40, 216, 40],
    [150, 212, 20],
    [144, 222, 32],
    [240, 218, 50],
    [80, 232, 40],
    [300, 232, 40],
  );

/**
 * The paint is made once here and handed over as a finished value, unlike the two hues below,
 * which go through surface or are read shade by shade.
 */
const MAPLE = fall('#ffa04a', '#dd4a32');
const COPPER_ROOF = { light: '#b7ead0', base: '#6fbf9f', dark: '#3f917d', deep: '#256457' };
const BRICK = { light: '#f3b58f', base: '#cf7f5f', dark: '#a3574a', deep: '#6f3838' };
/**
 * Floors are 17 apart, the lowest 8 above the foot, and only whole floors count. A wing 58 high
 * gets two rows, at 8 and 25, and at least 7 of bare wall stays above the top row. Below a height
 * of 25 there are no windows. The step w / n spreads n windows over the wall and has to exceed
 * their width of 6. Roof and gable start 1 below the wall's top to close the seam.
 */
const wing = (x: number, y: number, w: number, h: number, top: number, n: number) =>
  block(x, y, w, h, BRICK) +
  Array.from({ length: Math.floor((h - 8) / 17) }, (_, floor) =>
    bars(x, y - 8 - floor * 17, n, w / n, 6, 10, '#fff0da'),
  ).join('') +
  roof(x, y - h + 1, w + 5, top, w * 0.55, COPPER_ROOF) +
  gable(x, y - h + 1, w * 0.34, top * 0.6, BRICK);
/**
 * The window is measured from the top of the wall, 6 to 18 below it, so it stays under the cone at
 * whatever height the turret has. The cone overhangs by 3 on each side: with x 72, y 166, w 24, h
 * 72 and cone 34 it spans 57 to 87 and ends at y 60.
 */
const turret = (x: number, y: number, w: number, h: number, cone: number) =>
  block(x, y, w, h, BRICK) +
  arches(x, y - h + 18, 1, 1, 6, 12, '#fff0da') +
  path(`M${x - w / 2 - 3} ${y - h}L${x} ${y - h - cone} ${x + w / 2 + 3} ${y - h}z`, surface(COPPER_ROOF));

/**
 * The tall middle block is painted first, and the small turrets at 166 and 226 sit over its upper
 * corners. The wings follow, then the turrets that cover their ends and the joints beside the
 * middle block. Feet lie between y 160 and 166 and are tied together by the terrace, which must
 * come after them. In the street below, odd houses get a tile roof 3 lower than the slate roofs of
 * the even ones; both start beneath the wall's top at 214, so no gap opens.
 */
const frontenac =
  sky('#5fa9e6', '#bfe0f3', '#ffe9cc') +
  cloud(56, 46, 0.7) +
  cloud(320, 40, 0.6) +
  path('M0 168Q60 150 120 156H360V240H0z', lit('#c9b9a6', '#98887f', '#6b5f62')) +
  block(196, 160, 56, 96, BRICK) +
  [0, 1, 2, 3, 4].map((floor) => bars(196, 150 - floor * 17, 4, 13, 6, 10, '#fff0da')).join('') +
  roof(196, 66, 64, 36, 34, COPPER_ROOF) +
  bars(196, 58, 3, 15, 6, 10, '#fff0da') +
  turret(166, 100, 14, 42, 26) +
  turret(226, 100, 14, 42, 26) +
  wing(112, 164, 76, 58, 26, 5) +
  wing(280, 162, 80, 58, 26, 5) +
  turret(72, 166, 24, 72, 34) +
  turret(326, 164, 24, 66, 32) +
  turret(150, 166, 18, 66, 26) +
  turret(240, 164, 18, 66, 26) +
  box(40, 162, 306, 7, 2, '#f3e9da') +
  bars(193, 163, 25, 12, 4, 7, '#3f7f6c') +
  wood(-6, 370, 190, 220, 1.3, MAPLE) +
  wood(-6, 120, 176, 200, 1.1, fall('#ffd05c', '#e8843a')) +
  [30, 78, 128, 180, 232, 284, 334]
    .map(
      (x, index) =>
        block(x, 240, 40, 26, STONE.lime) +
        roof(x, 216 + (index % 2) * 3, 48, 15, 28, index % 2 ? STONE.tile : STONE.slate) +
        bars(x, 236, 2, 15, 7, 9, '#7f8aa8'),
    )
    .join('') +
  tree(104, 238, 40, { light: '#ffc06a', base: '#f0703a', dark: '#c9402f', deep: '#8f2830' }) +
  tree(258, 240, 42, { light: '#ffc06a', base: '#f0703a', dark: '#c9402f', deep: '#8f2830' });

/**
 * The origin lies inside the hull, whose bottom is at 8, so y is not the waterline. The sign of dx
 * picks the colour of each paddler's coat, and the paddles come last to pass in front of the hull.
 */
const canoe = (x: number, y: number, size: number, color: string) =>
  at(
    x,
    y,
    path('M-40-10Q-30-4 0-4T40-10Q34 8 20 8H-20Q-34 8-40-10z', color) +
      line('M-38-8Q-28-3 0-3T38-8', '#fff3d6', 2.4) +
      [-12, 12]
        .map(
          (dx) =>
            path(`M${dx - 5}-3V-16Q${dx}-21 ${dx + 5}-16V-3z`, dx < 0 ? '#ffc52e' : '#2f6fd0') +
            circle(dx, -24, 4.5, '#f0b98f'),
        )
        .join('') +
      line('M18-16L30 8M-18-16L-6 8', '#8a5a34', 2.4),
    size,
  );
/**
 * The snow repeats the summit points of the grey mountain, so a peak must be changed in both
 * paths. Each row of pines runs from the edge inwards and loses 6 in height per tree, from 66 to
 * 42, which suggests distance. Their feet alternate between 162 and 158 and are hidden by the
 * lake, painted afterwards from 156 down. The moose's legs are drawn before its body, which covers
 * their upper ends.
 */
const lakeLouise =
  sky('#4f9fe6', '#b5dcf4', '#eef6f4') +
  cloud(180, 34, 0.5) +
  path('M80 150L130 76 160 52 196 70 226 46 262 84 300 150z', lit('#b5c0d2', '#8492ac', '#5f6e8c')) +
  path(
    'M112 104L130 76 160 52 196 70 226 46 262 84 272 102 240 92 222 106 196 88 172 108 150 90 132 108z',
    lit('#ffffff', '#eef4fc', '#c4d2e8'),
  ) +
  path('M150 118Q190 108 230 122L214 150H166z', '#f4f9ff') +
  path('M-4 10Q50 30 90 90T146 156H-4z', lit('#8f9fa5', '#5f767a', '#3f565f')) +
  path('M364 0Q310 24 270 90T218 156H364z', lit('#9aa8ac', '#677d80', '#455a62')) +
  [8, 36, 62, 88, 112].map((x, k) => pine(x, 162 - (k % 2) * 4, 66 - k * 6)).join('') +
  [352, 326, 300, 274, 250].map((x, k) => pine(x, 162 - (k % 2) * 4, 66 - k * 6)).join('') +
  path('M0 156H360V240H0z', fall('#5fe6dc', '#2fb5c4', '#1f8fae')) +
  glints('#fff', [140, 168, 70], [60, 186, 50], [250, 182, 50], [30, 226, 40]) +
  canoe(120, 190, 0.8, '#e8313f') +
  canoe(226, 206, 1.1, '#e8313f') +
  // The bank with a moose.
  path('M-4 240V216Q50 206 110 224L120 240z', '#6f9a48') +
  at(
    72,
    230,
    line('M-18 0V-26M-10 0V-24M14 0V-26M21 0V-26', '#4a342c', 5) +
      path('M-26-28Q-28-50-6-50Q22-48 28-38Q30-24 20-22H-10Q-24-22-26-28z', lit('#8a6248', '#5a3f32')) +
      path('M20-40Q32-58 44-54L58-42Q60-34 50-34L36-34 26-26z', '#6b4a3a') +
      path('M34-54Q18-60 14-78Q24-74 28-68Q26-82 32-88Q36-76 36-70Q42-80 50-80Q48-66 40-56z', '#c9a67a') +
      circle(42, -48, 1.8, '#22181a'),
    0.96,
  );

/**
 * It points to the right from its root at x 0; the pole turns it by 90 degrees to point down.
 */
const beak = path('M0-8L26 2 0 12z', '#ffc52e');
/**
 * The foot is at 0,0. The wings come before the figures, so that the top figure covers their
 * roots. The centres -128, -82 and -36 take the three hues from top to bottom, and the first hue
 * colours the wings as well. Each figure is 36 high, so the top one fills -146 to -110. Beaks and
 * teeth have fixed positions and must be moved along with these centres.
 */
const carved = (x: number, y: number, size: number, hues: [string, string, string]) =>
  at(
    x,
    y,
    path('M-17 0V-150Q0-160 17-150V0z', across('#c98a5a', '#9a6038', '#5f3a26')) +
      // The carved figures of a totem pole: thunderbird, bear and raven.
      path('M-17-138L-66-152Q-60-124-17-118zM17-138L66-152Q60-124 17-118z', lit(hues[0], '#1f3a5a')) +
      line('M-24-132L-54-142M-24-126L-48-132M24-132L54-142M24-126L48-132', '#fff', 3) +
      [-128, -82, -36]
        .map(
          (top, k) =>
            path(`M-17 ${top - 18}H17V${top + 18}H-17z`, hues[k] ?? '') +
            [-8, 8].map((dx) => circle(dx, top - 6, 6, '#fff') + circle(dx, top - 6, 3, '#1a1c28')).join('') +
            line(`M-17 ${top + 20}H17`, '#1a1c28', 3),
        )
        .join('') +
      `<g transform="translate(-6 -122) rotate(90) scale(.7)">${beak}</g>` +
      path('M-12-76H12V-66H-12z', '#1a1c28') +
      line('M-8-76V-70M-3-76V-70M3-76V-70M8-76V-70', '#fff', 2.4) +
      path('M-7-34H7L0-16z', '#ffc52e'),
    size,
  );
/**
 * Grass is painted after the pines and hides their feet at 196. Remainders by three give the trees
 * heights of 130, 114 and 98. The middle pole comes last because its wings, from about 103 to 257,
 * reach into the span of both neighbours and should lie in front. Each shadow goes down before its
 * pole.
 */
const totems =
  sky('#7fb5dc', '#d0e6ee', '#f4f6e4') +
  path('M-4 120L60 70 110 96 170 52 230 96 290 66 364 110V150H-4z', '#9fb5cc') +
  path('M170 52L150 70 168 68 184 76zM60 70L46 82 62 80z', '#fff') +
  path('M0 136H360V170H0z', fall('#7fbcd4', '#4f94b5')) +
  [-2, 24, 48, 312, 336, 360].map((x, k) => pine(x, 196, 130 - (k % 3) * 16)).join('') +
  path('M0 168Q180 156 360 168V240H0z', fall('#9fd45c', '#5f9a42')) +
  shadow(100, 214, 26, 5) +
  shadow(180, 222, 30, 6) +
  shadow(262, 214, 26, 5) +
  carved(100, 212, 0.94, ['#2f8f7a', '#d9402f', '#22262f']) +
  carved(262, 212, 0.94, ['#d9402f', '#22262f', '#2f6fb0']) +
  carved(180, 222, 1.16, ['#2f6fb0', '#d9402f', '#2f8f7a']);

/**
 * The keys are written out and do not depend on the names of the constants, so a scene can be
 * renamed without changing the exported keys.
 */
export const canada = {
  'niagara-falls': niagara,
  'cn-tower': cnTower,
  'chateau-frontenac': frontenac,
  'lake-louise': lakeLouise,
  'stanley-park-vancouver': totems,
};

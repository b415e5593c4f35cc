/*
 * Builds five Thai landmark scenes as strings of SVG markup, on a picture 360 wide and 240 high
 * where y grows downwards. Small functions return the markup for one roof, tower, flame or boat at
 * a given spot, and the scene constants join these with shared helpers for sky, water and plants.
 * Later markup is painted over earlier markup, so the order of the terms sets the depth: sky
 * first, near objects last. The scenes are put together once, when the module loads, and the
 * export maps place keys to the finished strings.
 */
import { across, fall, glow, lit } from '../ink';
import { cloud, surface } from '../parts';
import { at, box, circle, line, path } from '../shapes';
import { arches, bars, block, columns, STONE } from './building';
import { glints, ground, mirrored, palm, sky, tree, wood } from './nature';

/**
 * Has the same keys as the palettes in TILE's sister constant PEARL; wat hands it to surface for
 * the roof panels, while the green rim and the gold trim are fixed colours there.
 */
const TILE = { light: '#ff9a5c', base: '#ec5f35', dark: '#b93d2c', deep: '#7a2424' };
/** A steep roof in layers, orange with a green rim; its ends curl like a flame. */
const wat = (x: number, y: number, w: number, h: number) =>
  [1, 0.78, 0.56]
    .map((part, index) => {
      // For w 212 the half widths are 106, 82.68 and 59.36. The list runs from the widest tier to
      // the narrowest, so an upper tier is painted over the one below.
      const half = (w / 2) * part;
      // Tiers climb by 0.26 of h but are 0.5 of h high, so neighbours overlap by 0.24 of h and no
      // gap opens. With y 142 and h 60 the feet lie at 142, 126.4 and 110.8.
      const foot = y - h * 0.26 * index;
      // With y 142 and h 60 the tops lie at 112, 96.4 and 80.8. The gold gable after the tiers
      // starts at y - h, here 82, so it just overlaps the last top; a change to 0.26 or 0.5 means
      // moving that gable too.
      const top = foot - h * 0.5;
      // The orange panel stops 5 short of the green shape's foot and top, which leaves the rim in
      // view. Those 5s don't scale: the panel is h * 0.5 - 10 high, so h must stay above 20, and h
      // 54 leaves 17. The gold line starts 4 outside the corner and dips to the eave before it
      // climbs the slope, which makes the curl.
      return (
        path(
          `M${x - half} ${foot}Q${x - half * 0.8} ${top + h * 0.1} ${x - half * 0.72} ${top}H${x + half * 0.72}Q${x + half * 0.8} ${top + h * 0.1} ${x + half} ${foot}z`,
          '#2f9a5f',
        ) +
        path(
          `M${x - half * 0.84} ${foot - 5}L${x - half * 0.68} ${top + 5}H${x + half * 0.68}L${x + half * 0.84} ${foot - 5}z`,
          surface(TILE),
        ) +
        line(
          `M${x - half - 4} ${foot - 8}Q${x - half} ${foot - 1} ${x - half * 0.9} ${foot - h * 0.14}M${x + half + 4} ${foot - 8}Q${x + half} ${foot - 1} ${x + half * 0.9} ${foot - h * 0.14}`,
          '#fcc935',
          3.5,
        )
      );
    })
    .join('') +
  path(`M${x - w * 0.2} ${y - h}L${x} ${y - h - w * 0.2} ${x + w * 0.2} ${y - h}z`, '#fcc935') +
  line(`M${x} ${y - h - w * 0.18}Q${x - 4} ${y - h - w * 0.3} ${x + 5} ${y - h - w * 0.36}`, '#fcc935', 3.5);

/**
 * One closed outline climbs the left side and comes down the right with mirrored offsets, so a
 * change on one side needs its twin on the other. Widths are shares of w and heights are shares of
 * h, so the two can vary freely. For x 82, y 196, w 104 and h 168 the foot spans 30 to 134 and the
 * tip is at 28.
 */
const chedi = (x: number, y: number, w: number, h: number) =>
  path(
    `M${x - w / 2} ${y}V${y - h * 0.1}H${x - w * 0.42}V${y - h * 0.18}H${x - w * 0.36}Q${x - w * 0.34} ${y - h * 0.42} ${x - w * 0.12} ${y - h * 0.5}V${y - h * 0.56}H${x - w * 0.08}L${x} ${y - h}L${x + w * 0.08} ${y - h * 0.56}H${x + w * 0.12}V${y - h * 0.5}Q${x + w * 0.34} ${y - h * 0.42} ${x + w * 0.36} ${y - h * 0.18}H${x + w * 0.42}V${y - h * 0.1}H${x + w / 2}V${y}z`,
    surface(STONE.gold),
  ) +
  line(
    `M${x - w * 0.4} ${y - h * 0.18}H${x + w * 0.4}M${x - w * 0.1} ${y - h * 0.6}H${x + w * 0.1}M${x - w * 0.07} ${y - h * 0.68}H${x + w * 0.07}`,
    '#fff2a6',
    3,
  );

/**
 * The narrow front hall and its smaller roof must follow the wide wing, since they are painted
 * over its middle. The white wall from 196 to 208 covers the feet of the buildings, and the lawn
 * starts at 206 so that no strip of sky shows between them. The path widens from 52 at the wall to
 * 100 at the bottom edge, which gives depth.
 */
const grandPalace =
  sky('#3f9fe8', '#a3dbf7', '#fdf3d6') +
  cloud(330, 44, 0.6) +
  chedi(82, 196, 104, 168) +
  chedi(332, 196, 50, 130) +
  block(212, 200, 176, 66, STONE.marble) +
  columns(212, 200, 9, 20, 8, 66, STONE.gold) +
  bars(212, 194, 8, 20, 8, 40, '#3f6fb8') +
  wat(212, 142, 212, 60) +
  block(212, 202, 76, 66, STONE.marble) +
  columns(212, 200, 4, 21, 8, 60, STONE.gold) +
  bars(212, 198, 3, 21, 9, 42, '#2f5aa5') +
  wat(212, 146, 104, 54) +
  box(-4, 196, 368, 12, 1, fall('#fff', '#d9d3e6')) +
  ground(206, '#b5df68', '#6cae45') +
  path('M186 206H238L262 240H162z', '#f3e6d2') +
  tree(34, 232, 48) +
  tree(326, 232, 48) +
  tree(122, 228, 34) +
  tree(296, 226, 32);

/** A steep tower of porcelain, 90 wide and 190 high. */
const prang = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    path(
      'M-56 0V-12H-48V-26H-40V-42H-33V-58H-27L-21-84Q-20-130-9-156H9Q20-130 21-84L27-58H33V-42H40V-26H48V-12H56V0z',
      across('#fff6e6', '#e9cfc0', '#a8839a'),
    ) +
      line('M-50-12H50M-42-26H42M-35-42H35M-28-58H28', '#e8836f', 3.5) +
      line('M-21-84H21M-19-104H19M-16-124H16M-12-142H12', '#5fae9a', 3.5) +
      arches(0, -62, 1, 1, 15, 24, '#8f5f86', true) +
      path('M-8 0L-5-58H5L8 0z', '#fff6e6') +
      path('M-5-156L0-190 5-156z', '#fcc935'),
    size,
  );
/**
 * The glow ends in the same yellow with alpha 00, so it fades out without a tinted edge. The
 * towers stand in pairs at equal distances from x 180, and the largest comes last, in front. The
 * wall from 194 to 206 hides their feet at 200 and 202, and the water from 205 covers its last
 * unit.
 */
const watArun =
  sky('#4a3f9c', '#c96aa5', '#ff9f7a', '#ffd99a') +
  circle(180, 120, 120, glow('#ffe9b888', '#ffe9b800')) +
  prang(76, 200, 0.6) +
  prang(284, 200, 0.6) +
  prang(126, 200, 0.46) +
  prang(234, 200, 0.46) +
  prang(180, 202, 0.94) +
  box(-4, 194, 368, 12, 1, fall('#fff3e0', '#c9a5b0')) +
  palm(24, 198, 66) +
  palm(336, 198, 70, -1) +
  path('M0 205H360V240H0z', fall('#d97f95', '#3f3585')) +
  glints('#ffd99a', [30, 214, 40], [150, 214, 60], [290, 212, 40], [90, 232, 30]) +
  path('M112 222Q126 232 180 232T262 212L270 204Q256 240 196 240H148Q122 236 112 222z', '#7a3f2c') +
  line('M150 226V210H222V226', '#fff3e0', 3) +
  path('M142 212Q186 198 230 212z', '#2fa58f');

const PEARL = { light: '#ffffff', base: '#f4f8ff', dark: '#c3d2ea', deep: '#8ea4c9' };
/**
 * The foot stands on y and the tip is at y - h. Only sideways offsets are multiplied by turn, so
 * -1 mirrors the flame: its foot spans x - 7 to x for 1, and x to x + 7 for -1. Those offsets are
 * fixed, so a taller flame looks slimmer.
 */
const flame = (x: number, y: number, h: number, turn = 1) =>
  path(
    `M${x} ${y}Q${x + 9 * turn} ${y - h * 0.5} ${x + 3 * turn} ${y - h}Q${x - 9 * turn} ${y - h * 0.6} ${x - 7 * turn} ${y}z`,
    PEARL.light,
  );
/**
 * Roof triples hold width, foot and height, lowest tier first. A roof ends at y - h - 8, so the
 * first tip is at 76 and the second roof, with its foot at 98, covers it. The triples are
 * complete, so the 0 defaults don't come into play. The hall enters whiteTemple only as the
 * argument of mirrored.
 */
const whiteHall =
  block(180, 182, 128, 56, PEARL) +
  arches(180, 180, 5, 22, 10, 36, '#8ea4c9', true) +
  [
    [178, 128, 44],
    [132, 98, 40],
    [88, 68, 34],
  ]
    .map(([w = 0, y = 0, h = 0]) => {
      const half = w / 2;
      // For the lowest tier half is 89, so the outer flames stand at 91 and 269 with opposite
      // turns. The inner pair sits at 0.66 of half and 0.26 of h higher, just inside the curved
      // edge of the roof.
      return (
        path(
          `M${180 - half} ${y}Q${180 - half * 0.5} ${y - h * 0.4} 180 ${y - h - 8}Q${180 + half * 0.5} ${y - h * 0.4} ${180 + half} ${y}z`,
          surface(PEARL),
        ) +
        path(
          `M${180 - half * 0.6} ${y}Q${180 - half * 0.3} ${y - h * 0.34} 180 ${y - h * 0.7}Q${180 + half * 0.3} ${y - h * 0.34} ${180 + half * 0.6} ${y}z`,
          '#b3c6e4',
          'opacity=".6"',
        ) +
        flame(180 - half, y + 2, 26) +
        flame(180 + half, y + 2, 26, -1) +
        flame(180 - half * 0.66, y - h * 0.26, 18) +
        flame(180 + half * 0.66, y - h * 0.26, 18, -1)
      );
    })
    .join('') +
  path('M176 30L180 4 184 30z', PEARL.light) +
  [112, 248]
    .map((x) =>
      path(`M${x - 12} 182V158L${x - 5} 142 ${x} 96 ${x + 5} 142 ${x + 12} 158V182z`, surface(PEARL)),
    )
    .join('');
/**
 * The rail flames follow the two white lines by hand: 11 outwards, 18 down and 4 taller at a step,
 * so the left ones stand at 156, 145 and 134 with heights 22, 26 and 30. The right ones are at 360
 * minus those values. If the rails move, these numbers must move too.
 */
const whiteTemple =
  sky('#1f6fd0', '#62b4f0', '#c9ecfa') +
  cloud(40, 66, 0.7, 0.8) +
  cloud(326, 90, 0.7, 0.8) +
  path('M0 182H360V240H0z', fall('#8fd6ec', '#2f8fc0')) +
  mirrored(whiteHall, 183, 0.35) +
  path('M164 182H196L222 240H138z', surface(PEARL)) +
  line('M162 184L130 240M198 184L230 240', '#fff', 8) +
  [0, 1, 2]
    .map(
      (index) =>
        flame(156 - index * 11, 196 + index * 18, 22 + index * 4) +
        flame(204 + index * 11, 196 + index * 18, 22 + index * 4, -1),
    )
    .join('') +
  glints('#fff', [30, 206, 40], [280, 206, 40], [50, 228, 50], [270, 230, 40]) +
  [22, 338].map((x) => tree(x, 190, 52)).join('');

const karst = (d: string) => path(d, lit('#c9c9b5', '#8f9a85', '#5a6a60'));
/**
 * Drawn around its own origin near the waterline, so x and y place the hull on the water. The
 * awning follows its two posts and hides their top ends.
 */
const longtail = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    path('M-66-14Q-50-4 0-4T58-24L72-46Q74-14 50 4H-40Q-60 0-66-14z', lit('#c98a55', '#8a5434', '#5a3424')) +
      line('M-62-11Q-46-2 0-2T60-22', '#ffe0a8', 3) +
      line('M64-34L58-14M68-36L64-16', '#ff5f9f', 5) +
      line('M61-32L54-12', '#ffd23a', 4) +
      line('M72-34L70-14', '#3fd08a', 4) +
      line('M-36-6V-34M20-8V-34', '#7a4d2c', 3) +
      path('M-44-32Q-8-46 28-32V-28H-44z', '#f4e6cf') +
      line('M-60-8L-84 14', '#5a6478', 3),
    size,
  );
/**
 * The sea starts at 146 and comes after the cliffs, whose feet at 150 and 152 sink behind it. The
 * green caps repeat the crest curves by hand, so a cliff and its cap must be changed together; the
 * same holds for the sand and the white foam line on its edge.
 */
const mayaBay =
  sky('#3fa9ee', '#a5e0f8', '#f0f9f2') +
  cloud(180, 50, 0.6) +
  karst('M-4 150V40Q20 20 44 36T92 70Q112 96 116 150z') +
  karst('M364 152V30Q332 14 306 34T262 76Q240 104 238 152z') +
  karst('M150 150Q148 108 168 100T206 116Q214 130 212 150z') +
  path(
    'M-4 46Q20 16 48 34T94 70Q78 78 60 66T20 70-4 62zM364 34Q330 10 302 34T262 76Q282 84 300 70T340 66 364 58zM152 118Q156 96 176 98T208 118Q180 126 152 118z',
    lit('#8fd05a', '#3f8f48'),
  ) +
  line(
    'M20 80L26 146M60 76L56 146M90 90L94 146M276 92L270 146M312 78L318 146M346 74L342 146',
    '#5a6a60',
    5,
    'opacity=".4"',
  ) +
  path('M0 146H360V240H0z', fall('#5ff0e4', '#2fc4d4', '#1a98c0')) +
  path('M0 200Q90 184 190 196T360 190V240H0z', fall('#fffdf5', '#f2e2c0')) +
  line('M0 200Q90 184 190 196T360 190', '#fff', 6) +
  longtail(196, 184, 1.14) +
  longtail(74, 164, 0.6) +
  glints('#fff', [130, 158, 40], [270, 160, 50]) +
  palm(24, 226, 90) +
  palm(340, 230, 84, -1);

/**
 * The dark hollow goes over the trunk, the face over the hollow, and the pale roots last, so that
 * they seem to hold the head. The hair is nine arcs with an absolute start and a relative curve,
 * so one can be moved by its start alone.
 */
const buddhaHead =
  path('M0 0H360V240H0z', fall('#a9cf8a', '#6fa060')) +
  wood(-6, 370, 30, 240, 1.7, '#7fb568') +
  path('M60 240Q96 150 92 60T70 -4H290Q262 40 268 100T306 240z', lit('#d0bca4', '#a08a76', '#6b5a50')) +
  line(
    'M100 240Q124 170 116 90T104 0M262 240Q240 170 246 96T260 0M84 240Q100 190 98 150M282 240Q264 190 262 150',
    '#75635a',
    7,
    'opacity=".6"',
  ) +
  path('M122 240Q108 190 122 140Q134 92 180 90T240 140Q252 190 238 240z', '#5a4a44') +
  // A stone face in the roots of a fig tree.
  path('M140 150Q138 100 182 98T226 150Q228 204 182 214T140 150z', lit('#efe6da', '#c9bcae', '#8f857e')) +
  path('M140 146Q140 98 182 94T226 146Q210 122 182 122T140 146z', lit('#b5a99c', '#857a72')) +
  line(
    'M146 132q4-8 8 0M158 122q4-8 8 0M172 116q4-8 8 0M186 116q4-8 8 0M200 122q4-8 8 0M212 132q4-8 8 0M164 108q4-7 8 0M180 104q4-7 8 0M194 108q4-7 8 0',
    '#6b615c',
    3,
  ) +
  path('M154 156Q164 150 174 157Q164 162 154 156zM190 157Q200 150 210 156Q200 162 190 157z', '#7a706a') +
  line('M150 146Q162 138 176 146M188 146Q202 138 214 146', '#8f857e', 3.4) +
  path('M178 148L174 178Q182 184 190 178L186 148z', lit('#f4ece0', '#b5a99c')) +
  path('M168 190Q182 184 196 190Q182 200 168 190z', '#8f7f78') +
  path('M166 190Q182 194 198 190', 'none', 'stroke="#6b615c" stroke-width="2"') +
  line(
    'M132 240Q120 200 134 160T150 108M236 240Q246 196 232 160T216 110M140 240Q134 216 142 200M228 240Q234 214 226 204',
    '#b5a08a',
    9,
  ) +
  line('M130 240Q118 200 132 160T148 108M238 240Q248 196 234 160T218 110', '#d9c9b5', 3.4) +
  ground(226, '#c9a585', '#94765f') +
  path('M164 232V218H200V232z', '#e8a02e') +
  [172, 182, 192].map((x) => circle(x, 214, 4, '#ffd23a')).join('');

export const thailand = {
  'grand-palace-bangkok': grandPalace,
  'wat-arun': watArun,
  'white-temple-chiang-rai': whiteTemple,
  'maya-bay': mayaBay,
  ayutthaya: buddhaHead,
};

/*
 * Builds five German landmark pictures as strings of SVG markup and exports them in one object
 * under lookup keys. A scene is one long sum of shape strings, evaluated once on import, so the
 * arrow-function helpers have to be declared above the scenes that call them. Order in the sum is
 * depth: SVG paints later elements over earlier ones, so skies come first and foreground last.
 * Coordinates are absolute in a field 360 wide and 240 high with y growing downwards. Several
 * shapes run past those edges, so their ends stay out of view.
 */
import { across, fall, inside, lit } from '../ink';
import { cloud, HUES, shadow, surface } from '../parts';
import { at, box, circle, line, oval, path } from '../shapes';
import { arches, bars, block, columns, gable, STONE } from './building';
import { glints, ground, pine, sky, sun, wood } from './nature';

/** A horse seen from the front. */
const horse = (x: number) =>
  at(
    x,
    86,
    line('M-4-2V-14M4-10L6-3', STONE.copper.dark, 4) +
      oval(0, -17, 8, 8, surface(STONE.copper)) +
      path('M-6-17L-5-34Q0-40 5-34L6-17z', STONE.copper.dark) +
      path('M-4-36L-3-39 -1-37H1L3-39 4-36 2-22Q0-20-2-22z', STONE.copper.light),
  );

/**
 * The sunset panel from x 90 to 270 goes in before the bars and columns, so it glows through the
 * gaps between them. The brown bars sit at 184 and the columns at 180 with the same spacing, which
 * leaves a darker edge beside the pale shafts. The horses come after the roof pieces because they
 * stand in front of them. `join('')` matters on mapped lists: adding a bare array to a string
 * would put commas between the pieces.
 */
const brandenburgGate =
  sky('#4b55b0', '#e28aa8', '#ffc38a') +
  cloud(60, 60, 0.6, 0.4) +
  cloud(320, 44, 0.5, 0.4) +
  wood(-6, 370, 190, 214, 1.1, '#6a5a92') +
  [44, 316]
    .map(
      (x) =>
        block(x, 206, 70, 62, STONE.sand) +
        columns(x, 206, 4, 16, 8, 46, STONE.lime) +
        gable(x, 146, 76, 15, STONE.lime),
    )
    .join('') +
  path('M90 120H270V206H90z', fall('#e893a6', '#ffd09a')) +
  wood(96, 262, 194, 206, 0.6, '#8a6a94') +
  bars(184, 206, 6, 35.4, 15, 90, '#9c6a4a') +
  columns(180, 206, 6, 35.4, 13, 90, STONE.lime) +
  box(70, 104, 220, 16, 1, surface(STONE.lime)) +
  bars(180, 117, 14, 15, 6, 9, STONE.sand.dark) +
  box(66, 100, 228, 6, 1, '#fffaf0') +
  path('M92 100V92H108V84H252V92H268V100z', surface(STONE.lime)) +
  box(130, 88, 100, 9, 1, STONE.sand.dark) +
  path('M168 84Q166 62 176 56H188Q198 62 196 84z', surface(STONE.copper)) +
  circle(182, 50, 6, STONE.copper.base) +
  line('M196 70V36', STONE.copper.dark, 3) +
  circle(196, 34, 6, 'none', `stroke="${STONE.copper.dark}" stroke-width="3"`) +
  [146, 168, 196, 218].map(horse).join('') +
  ground(205, '#e6cdbf', '#9a7f95') +
  path('M130 206H230L300 240H60z', '#f6ded0', 'opacity=".6"') +
  shadow(180, 210, 120, 5);

/**
 * Here `x` is the centre line, `y` the foot of the wall and `h` the wall height; the cone rises on
 * top of that. For `turret(232, 176, 20, 118, 34)` the wall spans x 222 to 242 and y 58 to 176,
 * the white ledge sticks out 2 on either side, and the cone starts 3 outside the wall and ends at
 * y 24.
 */
const turret = (x: number, y: number, w: number, h: number, cone: number) =>
  box(x - w / 2, y - h, w, h, 1, across('#ffffff', '#f4efe6', '#c3bccb')) +
  box(x - w / 2 - 2, y - h - 2, w + 4, 7, 2, '#fff') +
  path(
    `M${x - w / 2 - 3} ${y - h}L${x} ${y - h - cone}L${x + w / 2 + 3} ${y - h}z`,
    lit('#7fa4cc', '#44689a', '#2a4573'),
  );

/**
 * Ridge line closed along y 200 and carried from x -10 to 380. Three of its peaks, at 40 84, 128
 * 60 and 316 70, are repeated as starting points of the white caps in the scene below, so moving
 * such a peak means moving its cap as well.
 */
const SNOWY = 'M-10 150L40 84 76 116 128 60 176 112 214 78 262 122 316 70 380 140V200H-10z';
/**
 * Hills and rock are painted over the foot of the mountains, and the castle over the rock. The two
 * tall turrets precede the main block, so it covers part of them, while the two smaller ones
 * follow it and stand in front. In the closing row of pines the last argument is 58, 49 or 40,
 * repeating through `index % 3`.
 */
const neuschwanstein =
  sky('#62b4ec', '#c9e9f8', '#f6f4e6') +
  cloud(60, 40, 0.5) +
  path(SNOWY, lit('#c8d9ec', '#8fa9c9', '#7391b5')) +
  path(
    'M40 84L24 106 40 100 52 108 60 100zM128 60L104 86 122 82 136 92 150 84zM316 70L290 96 312 92 328 102 342 94z',
    '#fff',
  ) +
  path('M0 168Q70 140 150 158T360 146V240H0z', fall('#7fae5f', '#5a9150')) +
  path('M254 178Q300 168 360 176V192Q300 196 250 188z', '#8fd3ee') +
  path('M84 240Q96 190 126 172H262Q280 186 300 240z', lit('#d8d2c4', '#a79f94', '#726a6a')) +
  turret(232, 176, 20, 118, 34) +
  turret(112, 178, 18, 66, 24) +
  block(176, 178, 84, 82, STONE.marble) +
  path('M134 98L146 66H206L218 98z', lit('#7fa4cc', '#44689a', '#2a4573')) +
  path('M128 178V98L147 64 166 98V178z', lit('#ffffff', '#faf5ec', '#dcd4d8')) +
  path(
    'M125 99L147 62 169 99',
    'none',
    'stroke="#35567f" stroke-width="5" stroke-linejoin="round" stroke-linecap="round"',
  ) +
  arches(147, 118, 2, 11, 6, 14, '#5a6d94') +
  arches(147, 142, 2, 11, 6, 14, '#5a6d94') +
  arches(147, 166, 2, 11, 6, 14, '#5a6d94') +
  arches(193, 122, 3, 13, 6, 14, '#5a6d94') +
  arches(193, 148, 3, 13, 6, 14, '#5a6d94') +
  arches(193, 170, 3, 13, 6, 12, '#5a6d94') +
  turret(174, 100, 12, 38, 20) +
  turret(252, 182, 18, 60, 26) +
  block(278, 190, 34, 34, STONE.red) +
  path('M258 157L264 142H292L298 157z', lit('#7fa4cc', '#44689a', '#2a4573')) +
  arches(278, 190, 1, 1, 12, 18, '#5f2f38') +
  arches(232, 84, 1, 1, 6, 14, '#5a6d94') +
  wood(-6, 140, 200, 240, 1.2, fall('#4f9a50', '#24633f')) +
  wood(232, 370, 206, 240, 1.2, fall('#4f9a50', '#24633f')) +
  wood(-6, 370, 226, 240, 1, '#2f7345') +
  [20, 52, 92, 288, 322, 348].map((x, index) => pine(x, 236, 58 - (index % 3) * 9)).join('');

/**
 * The spire starts at y 94, two units below the top of the shaft at y 92, so no gap opens between
 * them. Its half-width shrinks from 20 at the base to 0 at y 14, which limits the crossed tracery:
 * at y 78 the half-width is 16 and the strokes start 12 out, at y 54 it is 10 and they start 7
 * out. Widening the tracery would push it into the sky.
 */
const cathedralTower = (x: number) =>
  box(x - 23, 92, 46, 116, 1, surface(HUES.slate)) +
  path(`M${x - 20} 94L${x} 14L${x + 20} 94z`, lit('#8b9cb4', '#56687f', '#33445c')) +
  arches(x, 160, 2, 17, 9, 46, '#1f2d44', true) +
  arches(x, 108, 2, 17, 9, 34, '#1f2d44', true) +
  line(
    `M${x - 12} 78L${x + 8} 64M${x + 12} 78L${x - 8} 64M${x - 7} 54L${x + 4} 42M${x + 7} 54L${x - 4} 42`,
    '#2a3a52',
    3,
  ) +
  [x - 23, x + 23]
    .map((side) => path(`M${side - 4} 208V92L${side} 66 ${side + 4} 92V208z`, '#7d8fa8'))
    .join('') +
  circle(x, 15, 4, '#8b9cb4');

/**
 * One bridge arch, 112 wide and centred on `x`. The control point at y 122 is not the crown: a
 * quadratic curve reaches halfway to it, so the arch tops out at y 164.
 */
const span = (x: number) =>
  line(`M${x - 56} 206Q${x} 122 ${x + 56} 206`, '#4f9f8b', 8) +
  bars(x, 204, 7, 13, 3, 26, '#7cc4ae') +
  bars(x, 180, 3, 13, 3, 16, '#7cc4ae');

/**
 * The towers at 122 and 190 lie evenly about x 156, where the central gable and its windows are
 * centred, so these numbers move together. The bridge spans are called 112 apart, which makes
 * their feet meet at x 64, 176 and 288, exactly where the piers are placed. The deck, from y 201
 * to 210, is painted after the spans and hides their feet at y 206.
 */
const cologne =
  sky('#f3a683', '#ffd9a8', '#fff3d6') +
  sun(52, 90, 16) +
  path('M140 104L160 74H186L204 104V206H140z', HUES.slate.dark) +
  cathedralTower(122) +
  cathedralTower(190) +
  path('M145 208V120L156 96 167 120V208z', '#56687f') +
  arches(156, 162, 1, 1, 14, 38, '#1f2d44', true) +
  arches(156, 206, 1, 1, 15, 30, '#1f2d44', true) +
  path('M212 206V128L222 118H292L304 206z', lit('#8b9cb4', '#4a5d78', '#2c3d57')) +
  path('M206 130L218 104H286L300 130z', STONE.slate.base) +
  arches(252, 188, 5, 16, 8, 42, '#1f2d44', true) +
  [40, 20, 66, 330].map((x, index) => block(x, 208, 30, 30 + index * 5, STONE.tile)).join('') +
  span(8) +
  span(120) +
  span(232) +
  span(344) +
  box(0, 201, 360, 9, 1, fall('#a5ddc9', '#3f8374')) +
  path('M0 210H360V240H0z', fall('#e9a98c', '#7d7ba5')) +
  [64, 176, 288].map((x) => block(x, 226, 18, 24, STONE.lime, 2)).join('') +
  glints('#fff', [20, 222, 30], [104, 230, 50], [206, 222, 50], [306, 232, 40]);

/**
 * Dome outline shared by the painted glass and the shape handed to `inside`, so that the two
 * cannot drift apart.
 */
const GLASS = 'M136 96V84Q138 34 180 32T224 84V96z';
/**
 * The white bands run from x 130 to 230, wider than the dome's 136 to 224, which is why they go
 * through `inside` with the outline instead of being added directly. The dark box at 130 118 must
 * precede the columns, since it forms the shaded recess between them. The corner towers at 58 and
 * 302 mirror each other about x 180.
 */
const reichstag =
  sky('#3a9be4', '#a4d9f6', '#eaf6fa') +
  cloud(44, 58, 0.6) +
  cloud(320, 44, 0.6) +
  path(GLASS, lit('#f2fcff', '#a9dcf0', '#5fa6cc')) +
  inside(
    path(GLASS, '#000'),
    line('M130 84Q180 98 230 78M130 68Q180 82 230 62M134 52Q180 66 226 46', '#fff', 4) +
      line('M154 100Q154 50 178 30M206 100Q206 50 182 30M180 100V30', '#4f93ba', 2.5) +
      path('M172 100L180 44 188 100z', '#fff'),
  ) +
  box(44, 112, 272, 92, 1, surface(STONE.lime)) +
  box(40, 106, 280, 8, 1, '#fffaf0') +
  arches(180, 190, 14, 18, 9, 28, '#66748f') +
  arches(180, 148, 14, 18, 9, 24, '#66748f') +
  [58, 302]
    .map(
      (x) =>
        block(x, 206, 48, 122, STONE.lime) +
        box(x - 27, 82, 54, 7, 1, '#fffaf0') +
        arches(x, 194, 2, 18, 10, 32, '#66748f') +
        arches(x, 150, 2, 18, 10, 28, '#66748f') +
        arches(x, 112, 3, 13, 7, 14, '#66748f'),
    )
    .join('') +
  box(130, 118, 100, 88, 0, '#8c7a76') +
  columns(180, 204, 6, 18, 9, 82, STONE.lime) +
  box(124, 116, 112, 9, 1, '#fffaf0') +
  gable(180, 116, 116, 26, STONE.lime) +
  path('M122 204H238L252 216H108z', surface(STONE.lime)) +
  ground(210, '#a8d957', '#5fa63a') +
  path('M150 214H210L232 240H128z', '#eadfca');

/**
 * Crested roof outline with a flat lower edge at y 118. It is used twice below, for the glass
 * itself and as the shape given to `inside`, so an edit here changes both.
 */
const WAVES = 'M70 118V52Q92 82 122 66Q142 56 158 40Q180 84 216 62Q240 46 254 34Q270 66 298 60V118z';
/**
 * The glass and the brick base each get a translucent darker panel starting at x 236; sharing that
 * number makes them read as one building corner. A dark strip from y 117 to 124 separates the two,
 * and the brick starts where it ends. The quay, y 196 to 204, is painted after the water to cover
 * the seam at y 200.
 */
const elbphilharmonie =
  sky('#5aa9de', '#bfe0f0', '#fdeed6') +
  cloud(44, 46, 0.6) +
  cloud(326, 88, 0.6) +
  block(20, 196, 40, 36, STONE.red) +
  block(340, 196, 50, 44, STONE.red) +
  [174, 188].map((y) => bars(20, y, 2, 15, 7, 7, '#5d2a2a') + bars(340, y, 2, 15, 7, 7, '#5d2a2a')).join('') +
  path(WAVES, lit('#ffffff', '#a9d8ee', '#4f97c4')) +
  inside(
    path(WAVES, '#000'),
    [72, 84, 96, 108].map((y) => bars(184, y + 4, 17, 14, 9, 7, '#e9f8fe')).join('') +
      path('M236 30H310V120H224z', '#1d5c8f', 'opacity=".28"'),
  ) +
  box(76, 117, 216, 7, 0, '#3a4a66') +
  path('M68 124H300V200H68z', lit('#d98a66', '#b0573f', '#7f3730')) +
  path('M236 124H300V200H236z', '#4a1d22', 'opacity=".28"') +
  [136, 152, 168, 184].map((y) => bars(184, y + 6, 15, 15, 6, 7, '#5d2a2a')).join('') +
  path('M0 200H360V240H0z', fall('#5aa3b8', '#27607f')) +
  box(40, 196, 280, 8, 2, '#8b95a3') +
  glints('#fff', [30, 214, 40], [120, 222, 60], [220, 212, 40], [60, 232, 36], [280, 230, 50]) +
  path('M232 222H316L304 236H244z', surface(HUES.coral)) +
  box(252, 210, 40, 12, 2, '#fff') +
  bars(272, 219, 4, 9, 5, 5, '#4f97c4');

/**
 * Names with a hyphen need quoted keys. The last two entries use shorthand, so renaming either
 * constant would also rename its key.
 */
export const germany = {
  'brandenburg-gate': brandenburgGate,
  'neuschwanstein-castle': neuschwanstein,
  'cologne-cathedral': cologne,
  reichstag,
  elbphilharmonie,
};

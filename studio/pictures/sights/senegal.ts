/*
 * Composes three Senegalese sights as SVG strings, evaluated once at load from the back of each
 * scene to the front. Small builders that take a position and a size supply the shapes that recur
 * at the lake, while the other two scenes are written out in fixed coordinates. The constants are
 * used as soon as the module runs, so a builder or palette has to stand above the scene that needs
 * it.
 */
import { fall, lit } from '../ink';
import { cloud, shadow } from '../parts';
import { at, box, circle, line, path } from '../shapes';
import { arches, bars } from './building';
import { glints, ground, palm, sky, sun, wood } from './nature';

/**
 * Light, middle and dark tone. The const assertion makes this a tuple, which lets it be spread
 * into lit as separate arguments and makes BRONZE[1] a plain string to the type checker.
 */
const BRONZE = ['#d9a870', '#9a683f', '#5f3f30'] as const;
/**
 * Limbs are thick strokes in the middle tone, while bodies and heads are filled shapes with all
 * three. The six step lines lie 16 apart and widen from 34 units at the top to 60 at the bottom,
 * following the flare of the base. The ground is added after the base, which reaches down to 240,
 * so that its foot is buried.
 */
const monument =
  sky('#3f97e4', '#a5d8f5', '#ffecc8') +
  cloud(54, 74, 0.6) +
  cloud(318, 96, 0.6) +
  path('M0 196Q90 128 180 122T360 190V240H0z', lit('#c9b87a', '#9a8a5c', '#6b6448')) +
  path('M150 240L166 130H194L212 240z', lit('#f0dcc0', '#c9ad90')) +
  line('M164 148H198M162 164H200M160 180H203M158 196H206M155 212H209M152 228H212', '#a58a74', 2) +
  path('M138 134L154 116 206 112 224 134z', lit('#b5a08c', '#7a6a60')) +
  // The monument: a woman who leans back, a man who strides out of the mountain, and the child on his arm, who points
  // west.
  path('M160 124Q168 96 176 84L190 88Q196 104 206 126L194 128 182 104 172 128z', lit(...BRONZE)) +
  path('M170 88Q160 56 178 48H194Q202 62 194 90Q182 96 170 88z', lit(...BRONZE)) +
  circle(185, 38, 9, lit(...BRONZE)) +
  line('M176 54L154 48 140 34', BRONZE[1], 9) +
  path('M132 40Q124 22 134 16Q144 18 146 34Q142 44 132 40z', lit(...BRONZE)) +
  circle(134, 12, 6, lit(...BRONZE)) +
  line('M130 22L106 14', BRONZE[1], 4.5) +
  line('M138 38L132 50', BRONZE[1], 5) +
  path('M196 58Q216 62 224 78Q236 96 252 122L236 126Q222 104 208 96Q196 84 192 70z', lit(...BRONZE)) +
  circle(214, 56, 8, lit(...BRONZE)) +
  path('M208 50Q224 44 234 56L222 60z', BRONZE[2]) +
  line('M220 74Q240 74 256 60', BRONZE[1], 7) +
  path('M228 84Q248 88 262 104L250 112z', BRONZE[1]) +
  ground(232, '#a5b85f', '#7f8a45') +
  palm(36, 222, 62) +
  palm(326, 222, 62, -1);

/**
 * The sea shows through the door because a light blue panel lies inside the dark doorway. Stairs
 * and railings mirror about x 180, so a point at 150 has its twin at 210. The quay follows and
 * trims their feet, and a second strip of water in front carries the boat. Passengers come after
 * the hull; the index k picks each one's colour, and the head at y 196 overlaps the shoulders,
 * whose curve starts at 204.
 */
const goree =
  sky('#4fa9ee', '#b0e2f8', '#fff0d4') +
  sun(306, 58, 14) +
  path('M0 176H360V240H0z', fall('#3fb5d4', '#1a7aa8')) +
  path('M18 190V70H342V190z', lit('#f5a58f', '#dc7a68', '#a8524c')) +
  path('M10 72H350V62H10z', '#fff0dc') +
  arches(180, 118, 7, 42, 20, 36, '#7a3f40') +
  box(18, 118, 324, 6, 0, '#fff0dc') +
  bars(180, 110, 27, 12, 3, 12, '#fff0dc') +
  // The two curved stairs around the door to the sea.
  arches(60, 190, 2, 38, 18, 40, '#7a3f40') +
  arches(300, 190, 2, 38, 18, 40, '#7a3f40') +
  path('M164 190V140Q180 122 196 140V190z', '#4a2428') +
  path('M170 190V150H190V190z', '#8fdcf2') +
  path(
    'M150 190Q152 150 106 124H128Q166 142 166 190zM210 190Q208 150 254 124H232Q194 142 194 190z',
    lit('#ffd0b8', '#e09a84'),
  ) +
  line('M150 188Q152 150 108 124M210 188Q208 150 252 124', '#fff0dc', 5) +
  line('M166 186Q166 146 130 126M194 186Q194 146 230 126', '#fff0dc', 4) +
  ground(188, '#f0d9b5', '#cfae85') +
  path('M0 214Q180 202 360 214V240H0z', fall('#4fbcd8', '#1f82ad')) +
  path('M60 216Q130 236 206 216L214 208Q136 222 52 206z', lit('#ffd23a', '#e0502f')) +
  line('M58 212Q132 230 208 212', '#2fa06a', 4) +
  [100, 132, 164]
    .map(
      (x, k) =>
        path(`M${x - 6} 218V${204}Q${x} 199 ${x + 6} 204V219z`, ['#2f6fd0', '#fff', '#8b3fc0'][k] ?? '') +
        circle(x, 196, 5, '#4a2c20'),
    )
    .join('') +
  palm(24, 212, 90) +
  palm(338, 212, 86, -1) +
  glints('#fff', [240, 226, 50], [300, 218, 30]);

/**
 * Here x is the middle of the base, y the ground line and h the height of the tip. The control
 * points sit 0.2w from the centre at 0.8h, which bends the sides inwards to a peak. With 48, 228,
 * 80 and 42 the base runs from 8 to 88 and the tip is at 186.
 */
const mound = (x: number, y: number, w: number, h: number) =>
  path(
    `M${x - w / 2} ${y}Q${x - w * 0.2} ${y - h * 0.8} ${x} ${y - h}Q${x + w * 0.2} ${y - h * 0.8} ${x + w / 2} ${y}z`,
    lit('#ffffff', '#f4f0f2', '#cfc0cc'),
  );
/**
 * Drawn around its own origin, 112 units from end to end, and then handed to at with the position
 * and size. Inside the hull a white load is painted over the coloured side, then the boatman and
 * the pole, so the pole passes in front of everything.
 */
const pirogue = (x: number, y: number, size: number, color: string) =>
  at(
    x,
    y,
    path('M-46-4L-56-14Q0-2 56-14L46-4Q30 8 0 8T-46-4z', color) +
      path('M-30-4Q-20-18 0-18T30-4Q0 2-30-4z', '#fff') +
      line('M22-4V-34', '#4a2c20', 6) +
      path('M15-20V-36Q22-41 29-36V-18z', '#ffc52e') +
      circle(22, -44, 5.5, '#4a2c20') +
      line('M28-32L44 18', '#7a5234', 3),
    size,
  );
/**
 * Distance comes from size: the two far boats, near y 155, use 0.7 and 0.6, and the near one at
 * 194 uses 1.1 and is added last. The pale shore follows the lake and covers its lower part,
 * giving the mounds and the woman their ground. Her raised arm comes at the very end and stops at
 * y 176, the flat underside of the basin, so the two must move together.
 */
const lakeRetba =
  sky('#4f9fea', '#b5dcf5', '#fff0d8') +
  cloud(300, 50, 0.7) +
  path('M0 112Q90 92 180 104T360 96V130H0z', fall('#f5dca8', '#e0bc80')) +
  wood(-6, 110, 108, 124, 0.7, '#6fa04a') +
  wood(260, 370, 104, 124, 0.7, '#6fa04a') +
  path('M0 120H360V240H0z', fall('#ffa5c0', '#f56f9c', '#e0508a')) +
  glints('#ffe0ea', [30, 134, 60], [150, 140, 70], [280, 132, 50], [60, 176, 50], [250, 168, 60]) +
  pirogue(110, 158, 0.7, '#2f8fd0') +
  pirogue(250, 154, 0.6, '#2fa06a') +
  pirogue(186, 194, 1.1, '#e0502f') +
  path('M-4 214Q90 196 190 212T364 204V240H-4z', fall('#fff6ec', '#e6cfc0')) +
  mound(48, 228, 80, 42) +
  mound(108, 236, 64, 32) +
  mound(312, 230, 90, 46) +
  shadow(248, 236, 18, 4) +
  path('M236 236Q234 200 246 194H254Q266 200 264 236z', lit('#3f6fd0', '#2a4a9a')) +
  line('M238 214H262M237 224H263', '#ffd23a', 3) +
  circle(250, 184, 7, '#4a2c20') +
  path('M242 181Q250 172 258 181z', '#e8414b') +
  path('M234 176H266Q262 166 250 164T234 176z', '#fff') +
  line('M246 198Q232 190 238 176', '#4a2c20', 4.5);

/**
 * These keys are written out apart from the constant names, so a constant can be renamed without
 * changing what callers look up.
 */
export const senegal = {
  'african-renaissance-monument': monument,
  'goree-island': goree,
  'lake-retba': lakeRetba,
};

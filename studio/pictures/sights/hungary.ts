/*
 * Composes three Budapest scenes as SVG markup strings and exports them by key. One building is
 * kept as a separate string because its scene passes the whole drawing to `mirrored`; the other
 * scenes call small helpers for towers, lions and bridge piers. Most of the architecture is laid
 * out symmetrically about x 180, so a shift on one side usually needs its counterpart. Sums are
 * painted in order, and the strings are made on import, so helpers and shared drawings precede
 * their users.
 */
import { across, fall, lit } from '../ink';
import { cloud, HUES, shadow, surface } from '../parts';
import { at, box, circle, line, path } from '../shapes';
import { arches, bars, block, STONE } from './building';
import { glints, ground, mirrored, sky, sun, tree, wood } from './nature';

/**
 * A plain triangle with its foot on `y`. `spire(180, 27, 20, 8)` stands on x 176 to 184 and ends
 * at y 7.
 */
const spire = (x: number, y: number, h: number, w = 7) =>
  path(`M${x - w / 2} ${y}L${x} ${y - h} ${x + w / 2} ${y}z`, '#f4e6d0');
/**
 * Roof colours with the same `light`, `base`, `dark` and `deep` keys that the `STONE` palettes are
 * read by, so the set can be handed to `surface` in the same way.
 */
const RED = { light: '#e08a6a', base: '#b5563f', dark: '#8a3a32', deep: '#5f2628' };
/**
 * The pinnacles at 30 to 114 and 246 to 330, the towers at 48 and 312 and the turrets at 136 and
 * 224 are pairs about x 180. The centre block comes after the wings to stand in front. Walls and
 * towers end at y 178, and the scene's waterline depends on that number.
 */
const house =
  path('M20 178V138H340V178z', lit('#fff4e0', '#ecd3b0', '#c9a685')) +
  arches(180, 176, 22, 14.2, 7.5, 24, '#9a7a6f', true) +
  path('M18 138L28 118H332L342 138z', surface(RED)) +
  [30, 58, 86, 114, 246, 274, 302, 330]
    .map((x) => box(x - 3, 112, 6, 66, 0, '#fff4e0') + spire(x, 112, 18))
    .join('') +
  [48, 312]
    .map(
      (x) =>
        block(x, 178, 24, 62, STONE.lime) +
        arches(x, 148, 2, 10, 5, 16, '#9a7a6f', true) +
        path(`M${x - 14} 118L${x} 92 ${x + 14} 118z`, surface(RED)) +
        spire(x, 94, 14, 4),
    )
    .join('') +
  path('M136 178V112H224V178z', lit('#fff4e0', '#ecd3b0', '#c9a685')) +
  path('M132 114L144 92H216L228 114z', surface(RED)) +
  arches(180, 176, 5, 17, 10, 40, '#9a7a6f', true) +
  [136, 224]
    .map(
      (x) =>
        box(x - 6, 84, 12, 94, 0, across('#fff4e0', '#e0c5a0')) +
        spire(x, 84, 34, 12) +
        arches(x, 110, 1, 1, 5, 14, '#9a7a6f', true),
    )
    .join('') +
  box(156, 74, 48, 20, 0, across('#fff4e0', '#ecd3b0', '#c9a685')) +
  arches(180, 93, 5, 9.5, 5, 14, '#9a7a6f', true) +
  path('M152 76Q156 44 180 38T208 76z', surface(RED)) +
  line('M166 76Q166 50 178 40M194 76Q194 50 182 40M180 76V40', '#f0b590', 2) +
  box(176, 26, 8, 14, 0, '#f4e6d0') +
  spire(180, 27, 20, 8);
/**
 * The water goes in first, so whatever `mirrored` returns lies on top of it. The building ends at
 * y 178, the value passed is 179, and the quay from y 176 to 182 is painted afterwards over that
 * seam. Shifting the building vertically means changing all of these.
 */
const parliament =
  sky('#2f3585', '#8a5fae', '#f0909a', '#ffcb9a') +
  sun(320, 118, 12) +
  path('M0 178H360V240H0z', fall('#c97f9f', '#2b2f75')) +
  mirrored(house, 179, 0.35) +
  box(-4, 176, 368, 6, 0, '#8f7a8a') +
  glints('#ffd9b0', [20, 200, 50], [130, 210, 60], [280, 200, 50], [70, 230, 50]) +
  path('M214 214H318Q312 228 300 228H230Q220 228 214 214z', HUES.snow.dark) +
  box(226, 202, 74, 12, 3, '#fff') +
  bars(263, 208, 8, 9, 5, 6, '#5f6fa8');

/** A round tower of white stone under a pointed cap. */
const cone = (x: number, y: number, w: number, h: number, cap: number) =>
  box(x - w / 2, y - h, w, h, 0, across('#fffdf6', '#ece0cc', '#bfae9c')) +
  arches(x, y - h + w * 0.66, 3, w * 0.29, w * 0.17, w * 0.5, '#8f8090') +
  path(
    `M${x - w * 0.62} ${y - h + 2}L${x} ${y - h - cap} ${x + w * 0.62} ${y - h + 2}z`,
    across('#fffdf6', '#e3d6c4', '#b09f92'),
  ) +
  line(
    `M${x - w * 0.4} ${y - h - cap * 0.34}H${x + w * 0.4}M${x - w * 0.2} ${y - h - cap * 0.66}H${x + w * 0.2}`,
    '#c9b8a6',
    2,
  ) +
  line(`M${x} ${y - h - cap}v-7`, '#c9b8a6', 2);
/**
 * The four outer towers end at y 178 and 184 and are added before the wall, y 152 to 206, which
 * hides their lower parts. The large middle tower follows the wall and stands in front of it. The
 * rider's group is moved to 180 214, the top of the plinth box, so statue and plinth share that
 * height.
 */
const bastion =
  sky('#4fa0ea', '#b5dff7', '#fff0d4') +
  cloud(56, 56, 0.6) +
  cloud(318, 50, 0.6) +
  cone(36, 178, 34, 60, 32) +
  cone(324, 178, 34, 60, 32) +
  cone(88, 184, 40, 76, 38) +
  cone(272, 184, 40, 76, 38) +
  path('M-4 206V152H364V206z', lit('#fffdf6', '#e9dcc8', '#bfae9c')) +
  arches(44, 192, 5, 18, 11, 28, '#8f8090') +
  arches(316, 192, 5, 18, 11, 28, '#8f8090') +
  cone(180, 206, 70, 110, 52) +
  box(140, 146, 80, 6, 1, '#fffdf6') +
  arches(180, 206, 1, 1, 28, 44, '#8f8090') +
  path('M100 226L120 196H146L136 226zM260 226L240 196H214L224 226z', '#d9cab6') +
  ground(206, '#d9cdbd', '#a89a92') +
  shadow(180, 230, 44, 5) +
  box(158, 214, 44, 16, 1, '#e3d6c4') +
  `<g transform="translate(180 214)">${line('M-13 0L-11-12M-5 0V-12M10 0V-12M15-2L13-12', '#4f7f6c', 3.4) + path('M-17-12Q-17-24-2-23H10Q16-26 18-34L27-31 23-24Q18-10 8-10H-8z', '#5f9a84') + path('M-4-22L-3-40H6L8-22z', '#3f7262') + circle(1.5, -44, 4.5, '#3f7262') + line('M6-36L14-42V-54M10-49H18M11-45H17', '#3f7262', 2.4)}</g>` +
  tree(24, 222, 44) +
  tree(336, 222, 44);

/**
 * `turn` is a horizontal scale factor: 1 leaves the head towards the left and -1 mirrors the lion.
 * Other values would stretch or squash it. The translation is written before the scale so that `x`
 * stays unmirrored; the other way round, x 240 with -1 would land at -240.
 */
const lion = (x: number, y: number, turn: number) =>
  `<g transform="translate(${x} ${y}) scale(${turn} 1)">${
    box(-30, -20, 60, 22, 1, lit('#e9e0d4', '#b5a89f')) +
    path('M-28-20V-27L-12-30Q-18-50-4-54Q12-50 14-36Q30-34 28-20z', lit('#d9d0c6', '#9a8f8c')) +
    circle(-8, -46, 11, '#a3978f') +
    circle(-11, -45, 7, '#d9d0c6') +
    circle(-13, -47, 1.5, '#4a4248') +
    line('M-16-42H-11', '#4a4248', 2)
  }</g>`;
const pylon = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    path('M-24 0V-96H24V0H13V-58A13 16 0 0 0-13-58V0z', lit('#f4e9d8', '#cdbba5', '#938478')) +
      box(-28, -102, 56, 8, 1, '#f4e9d8') +
      box(-28, -72, 56, 4, 0, '#f4e9d8'),
    size,
  );
/**
 * Chains, hangers and deck are separate strokes with fixed numbers. The main chain runs from y 92
 * down to 144 at x 180, halfway to its control point at 196, and the middle hanger starts at that
 * same 144. Altering the sag therefore means new tops for the hangers. The deck hides the hangers'
 * lower ends at y 158, and the piers at 84 and 276 are added later to cover the points where the
 * chains meet.
 */
const chainBridge =
  sky('#3f8fe0', '#a0d2f4', '#ffeacb') +
  cloud(52, 42, 0.5) +
  path('M0 150Q100 96 220 110T360 130V180H0z', fall('#9fc46a', '#5f9552')) +
  box(116, 94, 150, 28, 0, lit('#fff0d6', '#dcc2a0')) +
  bars(191, 109, 15, 9.5, 4.5, 8, '#9a8578') +
  path('M112 95L122 84H260L270 95z', STONE.copper.dark) +
  box(176, 76, 30, 18, 0, '#fff0d6') +
  path('M174 77Q178 56 191 54T208 77z', STONE.copper.base) +
  line('M191 54V44', STONE.copper.deep, 2.5) +
  path('M0 160H360V240H0z', fall('#5fb0d0', '#1f6a98')) +
  line('M-20 108Q32 162 84 92M84 92Q180 196 276 92M276 92Q328 162 380 108', '#4f5f6f', 5) +
  line(
    'M108 118V158M132 134V158M156 142V158M180 144V158M204 142V158M228 134V158M252 118V158M20 132V158M48 126V158M340 132V158M312 126V158',
    '#4f5f6f',
    2,
  ) +
  box(-4, 156, 368, 9, 0, lit('#8fa0ae', '#4f5f6f')) +
  pylon(84, 178, 1) +
  pylon(276, 178, 1) +
  path('M48 200L58 176H110L120 200zM240 200L250 176H302L312 200z', lit('#dccdbb', '#9a8b80')) +
  path('M0 212H360V240H0z', fall('#d0c4b8', '#9c9090')) +
  lion(120, 232, 1) +
  lion(240, 232, -1) +
  wood(-8, 30, 214, 240, 0.9, '#6fae4f') +
  wood(330, 368, 214, 240, 0.9, '#6fae4f') +
  glints('#fff', [140, 182, 50], [160, 198, 40], [6, 188, 30], [324, 190, 30]);

export const hungary = {
  'hungarian-parliament-building': parliament,
  'fishermans-bastion': bastion,
  'chain-bridge-budapest': chainBridge,
};

/*
 * Creates three Guatemalan scenes as SVG markup strings and exports them by key. Two of them share
 * the volcano helper, and the pyramid is stacked from a single step shape whose sizes have to
 * agree with the loop that calls it. Scenes are sums of strings painted in order, with distant
 * hills and woods first. Everything is evaluated once on import, helpers before scenes.
 */
import { fall, lit } from '../ink';
import { HUES, shadow } from '../parts';
import { at, box, circle, line, path } from '../shapes';
import { arches } from './building';
import { glints, ground, sky, sun, wood } from './nature';

/**
 * A slab resting on `y` whose top is 5 narrower on each side, so 10 in all. The pyramid below
 * relies on this: its widths drop by 10 and its feet rise by 12 per step, so the slabs join
 * exactly. Step 0 is 118 wide with a top of 108, the width of step 1. Nine steps end at 108 above
 * the ground, where the shrine begins. Change the inset and the loop together.
 */
const step = (x: number, y: number, w: number, h: number) =>
  path(
    `M${x - w / 2} ${y}L${x - w / 2 + 5} ${y - h}H${x + w / 2 - 5}L${x + w / 2} ${y}z`,
    lit('#efe9dc', '#c3bcb0', '#8d8887'),
  );
/** A steep pyramid with nine steps and a temple on top, whose roof carries a high comb. */
const temple = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    Array.from({ length: 9 }, (_, k) => step(0, -k * 12, 118 - k * 10, 12)).join('') +
      path('M-15 0L-9-108H9L15 0z', lit('#fffaf0', '#e0d8ca')) +
      line('M-14-8H14M-13-20H13M-13-32H13M-12-44H12M-12-56H12M-11-68H11M-10-80H10M-10-92H10', '#a8a19a', 2) +
      box(-21, -126, 42, 18, 1, lit('#efe9dc', '#c3bcb0', '#8d8887')) +
      box(-5, -122, 10, 14, 1, '#4a4448') +
      path('M-18-126L-14-160H14L18-126z', lit('#e3dccf', '#b0a8a0', '#7f7a7c')) +
      line('M-12-138H12M-11-150H11', '#7f7a7c', 2.4),
    size,
  );
/**
 * Bands of trees alternate with the ruins to give depth. The two nearest thickets stop at x 116
 * and start again at 282, leaving a clearing for the pyramid at 196. The bird is added last as a
 * group of its own, drawn around a local origin and moved to 92 178, so it perches in front of the
 * left thicket.
 */
const tikal =
  sky('#f2a07a', '#ffd3a0', '#fff0c8') +
  sun(300, 70, 16) +
  wood(-6, 370, 148, 190, 1, '#8fb07a') +
  path('M44 158L50 120H64V104H84V120H98L104 158z', lit('#d9d2c6', '#a8a19c')) +
  wood(-6, 370, 160, 220, 1.3, fall('#6fae4f', '#3a7a42')) +
  temple(196, 214, 1.08) +
  wood(-10, 116, 184, 240, 1.4, fall('#5fa545', '#2a6538')) +
  wood(282, 380, 186, 240, 1.4, fall('#5fa545', '#2a6538')) +
  ground(212, '#9fd055', '#5f9a3c') +
  `<g transform="translate(92 178)">${
    path('M-8 12Q-16-10-2-20Q14-14 12 8L20 34Q4 30-8 12z', lit('#5a7086', '#22303f')) +
    path('M-6 4Q-12-10-2-18Q8-10 6 4Q0 10-6 4z', '#ffd94a') +
    path('M-2-22Q-14-32-34-22Q-40-16-36-10Q-26-16-10-12z', lit('#8fe05a', '#ffc52e', '#f0562a')) +
    circle(-3, -18, 2.6, '#0f1a24')
  }</g>`;

/**
 * The summit is flat and a tenth of the width. The control points sit at half height, 0.18 of the
 * width from the centre where a straight slope would be 0.275 out, so the flanks curve inward and
 * flare at the foot. `volcano(202, 190, 330, 130, ...)` has its summit at y 60 from x 185.5 to
 * 218.5. The three-part tuple type lets the colours be spread as exactly three arguments.
 */
const volcano = (x: number, y: number, w: number, h: number, colors: [string, string, string]) =>
  path(
    `M${x - w / 2} ${y}Q${x - w * 0.18} ${y - h * 0.5} ${x - w * 0.05} ${y - h}H${x + w * 0.05}Q${x + w * 0.18} ${y - h * 0.5} ${x + w / 2} ${y}z`,
    lit(...colors),
  );
/**
 * Here `x` is the left edge, not the centre. Neighbours touch when one starts at the other's `x +
 * w`, as with -4 plus 58 and 54. Heights are fixed, so all fronts share one roof line; the eaves
 * overhang by 3 on each side and overlap the house next door.
 */
const row = (x: number, w: number, wall: string) =>
  box(x, 138, w, 90, 0, wall) +
  path(`M${x - 3} 140L${x + 4} 126H${x + w - 4}L${x + w + 3} 140z`, '#d96a45') +
  arches(x + w / 2, 206, 2, w * 0.5, 16, 40, '#6b4030') +
  box(x, 208, w, 20, 0, '#8f4a3a', 'opacity=".6"');
/**
 * The smoke starts at y 60, the summit height of the volcano after it. The house rows leave x 106
 * to 254 free, and the arch, x 98 to 262, covers their inner ends. Its opening is part of the
 * outline, so the street and volcano painted earlier show through it. The white band hugging the
 * opening repeats its inner curve and must be edited with it.
 */
const archOfAntigua =
  sky('#4f9fe6', '#b0daf5', '#ffe9cc') +
  path('M196 60Q188 46 200 40T206 22Q222 26 218 42T208 60z', '#fff', 'opacity=".8"') +
  volcano(202, 190, 330, 130, ['#8fb5a0', '#5f8f85', '#45706f']) +
  row(-4, 58, '#f5b54a') +
  row(54, 52, '#e8735a') +
  row(254, 52, '#5fa9cf') +
  row(306, 58, '#f2985a') +
  path('M0 222H360V240H0z', '#b5a59a') +
  path('M130 214L160 190H202L232 214 250 240H110z', fall('#cfc2b5', '#a3968c')) +
  path('M98 228V108H262V228H230V176Q228 138 180 136T130 176V228z', lit('#ffe27a', '#fcc02e', '#e0931c')) +
  path('M122 228V176Q124 130 180 128T238 176V228H230V176Q228 138 180 136T130 176V228z', '#fff') +
  box(92, 102, 176, 8, 1, '#fff') +
  box(98, 118, 164, 3, 0, '#fff') +
  path('M152 102V74Q180 60 208 74V102z', lit('#ffe27a', '#fcc02e', '#e0931c')) +
  box(148, 72, 64, 5, 1, '#fff') +
  circle(180, 88, 10.5, '#fff') +
  line('M180 82V88L185 90', '#3a3f55', 2.4) +
  path('M166 72Q168 56 180 54T194 72z', '#fff') +
  circle(180, 62, 4, '#c99a4a') +
  line('M180 54V42M175 47H185', '#fff', 3) +
  line('M106 104L106 112M254 104V112', '#fff', 6);

/**
 * The middle volcano is added last of the three and overlaps the other two. Their feet at y 156
 * and 160 vanish under the lake, which starts at y 156. The woman is placed at y 212, the height
 * of the jetty's deck line, so moving one requires moving the other.
 */
const atitlan =
  sky('#5a5fc0', '#d98ab0', '#ffb58a', '#ffe0b0') +
  sun(258, 122, 16) +
  volcano(96, 156, 170, 92, ['#9f8fc4', '#6f6aa5', '#4f4f88']) +
  volcano(300, 156, 180, 72, ['#8f86c0', '#625f9c', '#474a80']) +
  volcano(196, 160, 190, 112, ['#a898cc', '#746fac', '#52538f']) +
  path('M0 156H360V240H0z', fall('#e9a5b5', '#5a6ab5')) +
  glints('#ffe9c4', [210, 168, 70], [224, 180, 50], [30, 172, 50], [110, 188, 40], [290, 196, 50]) +
  line('M212 212H330', '#6b4a3a', 6) +
  line('M226 212V234M262 212V236M298 212V234', '#6b4a3a', 5) +
  path('M30 204H170Q160 222 146 222H56Q40 222 30 204z', lit('#5fc0e8', '#2f8fd0', '#1f5f9f')) +
  line('M32 206H168', '#fff', 4) +
  line('M58 202V180M98 202V180M140 202V180', '#f4f7fa', 3) +
  path('M48 180Q98 168 152 180z', HUES.coral.base) +
  at(
    264,
    212,
    shadow(0, 0, 18, 3) +
      path('M-16 0L-10-30H10L16 0z', '#2b3a8f') +
      line('M-14-8H14M-12-18H12', '#ff5f9f', 4) +
      line('M-14-13H14', '#ffc935', 2.5) +
      path('M-12-28Q-12-48 0-50T12-28z', '#e0303f') +
      line('M-10-34H10M-10-42H10', '#ffc935', 3) +
      line('M-4-48V-28M5-48V-28', '#3fc08a', 2.4) +
      circle(0, -58, 9, '#b5744f') +
      path('M-9-59Q-10-70 0-70T9-59Q0-64-9-59z', '#22202c') +
      path('M-13-66Q0-80 13-66Q14-74 0-78T-13-66z', '#ff5f9f') +
      line('M-10-70Q0-76 10-70', '#3fc0e8', 3),
  );

export const guatemala = {
  tikal,
  'antigua-guatemala': archOfAntigua,
  'lake-atitlan': atitlan,
};

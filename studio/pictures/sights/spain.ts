/*
 * Builds scenes of four Spanish sights as strings of SVG markup, all joined once when the module
 * loads. Each scene is one long sum of shapes, and SVG paints in document order, so sky and far
 * things come first and near things last. Reordering the terms changes what hides what.
 * Coordinates are laid out for a picture 360 wide and 240 high, and some shapes overrun those
 * edges. Small builders take a position and return markup that the scenes add in at the right
 * depth.
 */
import { across, fall, inside, lit, stamp } from '../ink';
import { cloud, shadow, surface } from '../parts';
import { box, circle, line, path } from '../shapes';
import { bars, block, STONE } from './building';
import { cypress, glints, ground, sky, wood } from './nature';

/** A tower like a cob of maize, its foot on `y`. */
const cob = (x: number, y: number, w: number, h: number, tip: string) => {
  // The base is w wide and the sides curve in to a flat top 6 wide, at y - h. With x 180, y 190, w
  // 46 and h 176 the outline runs from 157 to 203 at the foot and from 177 to 183 at y 14.
  const shape = `M${x - w / 2} ${y}Q${x - w / 2} ${y - h * 0.7} ${x - 3} ${y - h}H${x + 3}Q${x + w / 2} ${y - h * 0.7} ${x + w / 2} ${y}z`;
  // Five rows of openings, placed by fractions of the height and sized from w and h, so that small
  // and large towers keep the same pattern. For h 176 and y 190 the lowest row is set at y 162.8
  // and the highest at y 66.
  const holes = [0.2, 0.34, 0.48, 0.62, 0.75]
    .map((part) => bars(x, y - h * part + 8, 3, w * 0.27, w * 0.12, h * 0.08, '#7a5138'))
    .join('');
  // The body must come first, or it would cover the holes. The tip starts on the same 6 wide top
  // and rises 18 above it.
  return (
    path(shape, across('#f6d9a8', '#dcb07a', '#a06f47')) +
    holes +
    path(
      `M${x - 3} ${y - h}L${x - 5} ${y - h - 8} ${x} ${y - h - 18} ${x + 5} ${y - h - 8} ${x + 3} ${y - h}z`,
      tip,
    )
  );
};

/**
 * Drawn around its own foot at 0,0 and then moved. The scale applies before the translate, so a
 * turn of -1 mirrors the crane about its mast without shifting it: at x 72 the long arm ends at 2
 * instead of 142.
 */
const crane = (x: number, y: number, turn: number) =>
  `<g transform="translate(${x} ${y}) scale(${turn} 1)">${line('M0 0V-150M-22-140H70M0-158L-20-140M0-158L64-140M0-150V-158', '#f2b52a', 3) + box(-24, -140, 10, 9, 1, '#8a8f9c') + line('M52-140V-112', '#8a8f9c', 1.6)}</g>`;
/**
 * The tall middle tower comes before the nave, which hides its foot. The four front towers stop at
 * y 200 and the facade, painted after them, reaches 208, so their feet are hidden too.
 */
const sagradaFamilia =
  sky('#4aa6e8', '#b5e1f7', '#fff1d8') +
  cloud(40, 70, 0.5) +
  cloud(322, 110, 0.5) +
  crane(72, 206, -1) +
  crane(296, 206, 1) +
  cob(180, 190, 46, 176, '#fff7d8') +
  path('M96 208V166L112 150H248L264 166V208z', surface(STONE.sand)) +
  cob(116, 200, 27, 138, '#ff7a5c') +
  cob(244, 200, 27, 138, '#7fd35c') +
  cob(148, 200, 30, 160, '#fcc935') +
  cob(212, 200, 30, 160, '#ff7a5c') +
  path(
    'M100 208V180Q114 140 128 172L136 160Q158 104 180 96T224 160L232 172Q246 140 260 180V208z',
    lit('#ffe3b0', '#dba96f', '#9a6a44'),
  ) +
  path('M160 208V184Q164 150 180 138T200 184V208z', '#6f4636') +
  path('M109 208V190Q114 170 120 190V208zM240 208V190Q246 170 252 190V208z', '#6f4636') +
  line(
    'M146 168Q160 128 180 116T214 168M152 186Q164 142 180 128T208 186',
    '#fff0cf',
    2.6,
    'stroke-dasharray="1 5"',
  ) +
  path('M172 122L180 92 188 122 184 134H176z', '#58a86b') +
  [174, 180, 186].map((x, k) => circle(x, 112 + (k % 2) * 8, 1.8, '#fff')).join('') +
  wood(-6, 84, 196, 240, 1.1, fall('#8cc850', '#3f8a3b')) +
  wood(276, 370, 196, 240, 1.1, fall('#8cc850', '#3f8a3b')) +
  ground(208, '#9fd05a', '#69a544') +
  path('M40 216H320L350 240H10z', fall('#8fd3ea', '#4d9fc4')) +
  glints('#fff', [80, 226, 40], [170, 232, 60], [250, 223, 34]);

/**
 * Serves both as the painted silhouette and as the mask for the folds, so an edit here keeps the
 * two in step.
 */
const BODY =
  'M40 176Q34 134 72 126Q84 94 128 104Q128 60 164 46Q176 84 194 76Q214 40 246 66Q250 98 278 92Q316 104 324 140L330 176z';
/**
 * Several folds overrun the outline, one as far as x 340 where BODY ends at 330, and rely on
 * inside to hold them in. The spider follows the water, and the terrace comes last to cover the
 * legs that run below y 208.
 */
const guggenheim =
  sky('#6fa6d8', '#c5dcec', '#fdeedb') +
  path('M0 132Q80 84 170 118T360 104V180H0z', fall('#8fb877', '#5f9162')) +
  block(54, 178, 80, 44, STONE.sand) +
  block(320, 178, 70, 60, STONE.sand) +
  bars(320, 152, 4, 15, 8, 16, '#7a6a76') +
  path(BODY, lit('#ffffff', '#d4dbe6', '#94a1b8')) +
  inside(
    path(BODY, '#000'),
    path('M128 104Q150 120 152 178H196Q204 120 164 46V40H110z', lit('#f7f9fc', '#b7c2d3', '#7c8ba6')) +
      path('M194 76Q184 130 206 178H262Q236 120 246 66L230 40z', lit('#ffffff', '#c7cfdc', '#7b89a4')) +
      path('M278 92Q270 140 290 178H340V90z', lit('#e9edf4', '#a4b0c4', '#6f7e99')) +
      path('M72 126Q76 156 108 178H30V120z', lit('#fff', '#dfe5ee', '#a3afc3')) +
      path('M164 46Q150 110 168 178H152Q140 110 150 50z', '#fff', 'opacity=".55"'),
  ) +
  path('M196 176V126L216 118V176z', '#6fa4c8') +
  bars(206, 172, 3, 7, 2, 44, '#e9f4fa') +
  box(0, 174, 360, 9, 1, fall('#fff4dc', '#cda877')) +
  path('M0 183H360V240H0z', fall('#7aa9bd', '#3b6a86')) +
  path('M44 183H326Q300 214 190 212T44 183z', '#dfe6ee', 'opacity=".3"') +
  glints('#fff', [40, 200, 46], [140, 194, 60], [230, 206, 50], [100, 222, 60]) +
  line(
    'M286 136Q262 130 256 214M286 136Q274 140 274 218M290 136Q302 140 300 218M290 136Q316 128 322 214M284 134Q250 118 240 204M292 134Q326 118 338 204',
    '#27304a',
    4,
  ) +
  circle(288, 138, 11, lit('#5b6784', '#27304a')) +
  circle(288, 124, 7, lit('#5b6784', '#27304a')) +
  box(224, 208, 130, 40, 6, fall('#f0dfbf', '#c2a47b'));

/** Rows of striped arches, one above the other, on columns `step` apart. */
const nave = (x: number, y: number, step: number, h: number, n: number, shade: number) => {
  // The measures below are written for columns 90 apart and scaled by k, so step 72 gives 0.8. The
  // height h is not scaled.
  const k = step / 90;
  // A half circle 74k wide and then a jump of 16k, which together make exactly one step. At step
  // 72 that is 59.2 + 12.8, so repeating the piece keeps the arches on the columns.
  const arch = `a${37 * k} ${37 * k} 0 0 1 ${74 * k} 0m${16 * k} 0`;
  // Here top is the height at which the arches spring, not their crown, which lies 37k higher at
  // the middle of the stroke.
  const band = (top: number) => {
    // The tag is left open so that both strokes below share one path. Without fill="none" the
    // arches would be filled in black.
    const row = `<path d="M${x + 8 * k} ${top}${arch.repeat(n)}" fill="none" stroke-width="${16 * k}"`;
    // Solid cream lies underneath and red dashes on top. A half circle of radius 37k is about
    // 116.2k long, or 11 lengths of 10.57k, so each arch starts and ends in red. Butt ends matter:
    // round or square ones would add 8k at both ends of a dash and close the gaps.
    return `${row} stroke="#ffeccb"/>${row} stroke="#d8443a" stroke-dasharray="${10.57 * k}" stroke-linecap="butt"/>`;
  };
  // The origin is where the lower arches spring. Above it a pier reaches up past the upper band,
  // which sits 50k higher; below it the shaft is h - 8k long, so h must be larger than 8k.
  const column = stamp(
    box(-8 * k, -52 * k, 16 * k, 56 * k, 0, '#f6d8a8') +
      box(-12 * k, -4 * k, 24 * k, 12 * k, 3 * k, '#fff1cf') +
      box(-7 * k, 6 * k, 14 * k, h - 8 * k, 1, across('#c9b3c4', '#8f7392', '#5a4468')) +
      box(-10 * k, h - 6 * k, 20 * k, 8 * k, 2, '#e9d3b4'),
  );
  // One column more than there are arches, since both ends need support.
  const columns = Array.from({ length: n + 1 }, (_, index) => column(`x="${x + index * step}" y="${y - h}"`));
  // A veil over the whole picture, not just this row. A shade of 0 gives an empty string and adds
  // nothing.
  const dusk = shade ? path('M0 0H360V240H0z', '#3a1230', `opacity="${shade}"`) : '';
  // The veil goes last so that it dims this row and whatever was painted before it.
  return band(y - h - 50 * k) + band(y - h) + columns.join('') + dusk;
};

/**
 * The rows must run from back to front, because the veils add up. The back row lies under 0.28 and
 * 0.14, which leaves 0.72 × 0.86, about 62 percent of its own colour; the front row has no veil.
 */
const cordoba =
  sky('#7a3f4a', '#b8735c', '#d99a6c') +
  path('M0 176H360V240H0z', fall('#b98a6f', '#e8c79c')) +
  nave(-20, 184, 50, 50, 8, 0.28) +
  nave(0, 200, 72, 72, 5, 0.14) +
  nave(-45, 226, 112.5, 92, 4, 0);

/** One of the twelve lions that carry the basin. It looks to the left. */
const marbleLion = (x: number, y: number, turn: number) =>
  `<g transform="translate(${x} ${y}) scale(${turn} 1)">${
    path('M-14 0L-12-16H-5L-4 0zM10 0L10-16H18L19 0z', '#b5afc0') +
    path('M-16-14Q-18-30-4-30H12Q22-28 20-12Q4-8-16-14z', lit('#ffffff', '#dcd6e2', '#a29cb5')) +
    circle(-13, -30, 10, lit('#ffffff', '#cfc8d8')) +
    circle(-17, -31, 1.6, '#5a5470') +
    line('M-23-27H-17', '#7a7490', 2.4)
  }</g>`;
/**
 * Six bays of 60 fill the width of 360, with seven pairs of columns on their borders, so the outer
 * pairs are cut by the edges. The ground follows them and covers their feet. A turn of -1 makes
 * the two right-hand lions look to the right.
 */
const alhambra =
  path('M0 0H360V240H0z', fall('#4f9fe2', '#b9dff5', '#ffeacb')) +
  path('M0 24L14 10H346L360 24V40H0z', lit('#ffa377', '#d9663f', '#a84a32')) +
  path('M0 40H360V180H0z', lit('#fff0d2', '#ecc998', '#c99c6c')) +
  `<path d="M0 50H360M0 62H360" stroke="#b5824f" stroke-width="6" stroke-dasharray="3 5" opacity=".55" stroke-linecap="butt"/>` +
  line('M0 72H360', '#fff6e0', 3) +
  // Stucco that hangs from the arches like icicles.
  [0, 1, 2, 3, 4, 5]
    .map((k) => {
      // Left border of the bay, where a pair of columns has its centre.
      const x = k * 60;
      // The stepped outline is symmetrical about x + 30 and starts at x + 7, just clear of the
      // columns that end at x + 6. For k = 2 it runs from 127 to 173. The lighter inner arch must
      // follow it to stay visible.
      return (
        path(
          `M${x + 7} 180V112L${x + 11} 108V102L${x + 17} 98V92L${x + 23} 88 ${x + 30} 80 ${x + 37} 88 ${x + 43} 92V98L${x + 49} 102V108L${x + 53} 112V180z`,
          '#7a4f48',
        ) + path(`M${x + 13} 180V122Q${x + 30} 96 ${x + 47} 122V180z`, fall('#a8705a', '#d99a6c'))
      );
    })
    .join('') +
  [0, 1, 2, 3, 4, 5, 6]
    .map(
      (k) =>
        [-4, 4].map((side) => box(k * 60 + side - 2, 122, 4, 58, 0, '#fffaf0')).join('') +
        box(k * 60 - 9, 112, 18, 11, 1, lit('#fff6e0', '#d9b584')),
    )
    .join('') +
  ground(178, '#f4e4cc', '#c9ad90') +
  line('M0 206H120M240 206H360', '#6fc4e0', 7) +
  shadow(180, 226, 110, 9) +
  path('M168 214V180H192V214z', '#cfc8d8') +
  path('M108 176H252Q246 196 210 198H150Q114 196 108 176z', lit('#ffffff', '#e3dcea', '#a8a0ba')) +
  path('M112 176H248Q240 184 180 184T112 176z', '#6fcbe8') +
  line('M180 178V146M180 148Q164 150 158 176M180 148Q196 150 202 176', '#fff', 4) +
  marbleLion(124, 222, 1) +
  marbleLion(156, 228, 1) +
  marbleLion(204, 228, -1) +
  marbleLion(236, 222, -1) +
  [20, 340].map((x) => cypress(x, 226, 70)).join('');

/**
 * The alhambra key comes from the constant's name, so renaming that constant would also change the
 * key.
 */
export const spain = {
  'sagrada-familia': sagradaFamilia,
  'guggenheim-museum-bilbao': guggenheim,
  'mosque-cathedral-of-cordoba': cordoba,
  alhambra,
};

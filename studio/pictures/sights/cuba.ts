/*
 * Builds three Cuban views as strings of SVG markup, by joining fragments that the shape, ink and
 * scenery helpers return. SVG paints in document order, so the order of the terms is the depth of
 * the picture: sky first, then far things, then whatever stands in front. Scenes are laid out on
 * an area 360 wide and 240 high, with y growing downwards. They are built once, while the module
 * loads, so the local drawing functions must be declared above the scenes that call them.
 */
import { across, fall, inside, lit } from '../ink';
import { cloud, HUES, type Hue, shadow, surface } from '../parts';
import { at, box, circle, line, oval, path } from '../shapes';
import { arches, bars, block, columns, dome, STONE } from './building';
import { glints, ground, palm, sky, sun } from './nature';

/** An old American car with fins, driving to the left; 110 long. */
const cruiser = (x: number, y: number, size: number, hue: Hue) =>
  at(
    x,
    y,
    shadow(0, 1, 62, 6) +
      path('M-56-8Q-58-22-46-24L-22-27H30L52-32Q58-30 56-8z', surface(hue)) +
      path('M-24-26L-14-42Q-12-45-8-45H18Q22-45 25-41L34-27z', '#fff') +
      path('M-19-27L-11-40H3V-27zM7-40H17L26-27H7z', '#9fd3ee') +
      path('M-56-15Q0-20 55-18V-13Q0-14-57-10z', '#f4f7fa') +
      box(-60, -11, 24, 5, 2, '#dfe6ee') +
      box(38, -11, 22, 5, 2, '#dfe6ee') +
      circle(-50, -18, 4, '#fff6c8') +
      circle(-34, -6, 9, '#22262f') +
      circle(32, -6, 9, '#22262f') +
      circle(-34, -6, 4.5, '#f4f7fa') +
      circle(32, -6, 4.5, '#f4f7fa'),
    size,
  );

/**
 * The building is symmetrical about x = 180: the wings sit at 80 and 280, the palms at 34 and 326.
 * The dome comes before its lantern, and the central block and columns before the stairs, so that
 * each later piece hides the joint with the one before. The cars come last to stand in front of
 * the street.
 */
const capitolio =
  sky('#3f9be8', '#a5d9f6', '#fff0d6') +
  cloud(56, 62, 0.6) +
  cloud(316, 74, 0.6) +
  block(80, 186, 130, 52, STONE.lime) +
  block(280, 186, 130, 52, STONE.lime) +
  columns(80, 184, 11, 11, 4, 44, STONE.marble) +
  columns(280, 184, 11, 11, 4, 44, STONE.marble) +
  box(14, 130, 332, 6, 1, '#fffaf0') +
  block(180, 136, 78, 26, STONE.lime) +
  block(180, 112, 62, 28, STONE.marble) +
  columns(180, 110, 9, 7, 3, 24, STONE.lime) +
  box(146, 82, 68, 5, 1, '#fffaf0') +
  dome(180, 83, 60, 46, STONE.gold) +
  line('M168 82Q166 54 178 40M192 82Q194 54 182 40M180 82V40', '#a8742a', 2.5, 'opacity=".6"') +
  block(180, 40, 12, 14, STONE.marble) +
  path('M173 27L180 14 187 27z', '#e29a14') +
  block(180, 186, 84, 56, STONE.marble) +
  columns(180, 184, 7, 12, 5, 48, STONE.lime) +
  path('M142 200L152 178H208L218 200z', '#fffaf0') +
  line('M148 188H212M145 194H215', '#cfc0a8', 2) +
  ground(198, '#b5b9c4', '#868c9c') +
  palm(34, 200, 84) +
  palm(326, 200, 84, -1) +
  cruiser(116, 230, 1.06, HUES.coral) +
  cruiser(248, 232, 1.06, HUES.sky);

/**
 * The light beam starts 4 high at the lamp (x 183, y 34 to 38) and widens to 34 at x = 40, so
 * moving the lamp means moving these points too. The quay is painted from y 204 down over the sea,
 * and its wall and posts go on top. The pink car passes its own four shades where the other takes
 * a ready hue.
 */
const morro =
  sky('#4f5fc0', '#e07f9f', '#ffab72', '#ffe0a0') +
  sun(70, 142, 17) +
  path('M0 158H360V240H0z', fall('#e98f8a', '#3f5f9f')) +
  path('M128 176L150 150 176 146 360 140V200H140z', lit('#b5947f', '#856a68', '#574a5c')) +
  path('M158 152L172 108H360V158H170z', lit('#ffdfae', '#d9a873', '#96705c')) +
  bars(268, 106, 16, 12, 6, 7, '#e9c090') +
  path('M210 108L222 84H360V110H214z', lit('#ffdfae', '#cf9c6c')) +
  path('M172 108L178 46H200L206 108z', across('#fffaf0', '#f0dcc0', '#b89880')) +
  box(172, 42, 34, 6, 1, '#8f6a5a') +
  box(181, 28, 16, 14, 2, '#fff0a8') +
  path('M178 28Q189 14 200 28z', '#8f4a45') +
  path('M183 34L40 18V52L183 38z', '#fff3b8', 'opacity=".4"') +
  arches(189, 104, 1, 1, 9, 16, '#7a5a50') +
  arches(189, 78, 1, 1, 6, 11, '#7a5a50') +
  glints('#ffe0a0', [40, 170, 60], [50, 184, 44], [230, 206, 40]) +
  path('M0 204H360V240H0z', fall('#b5a8b8', '#7a7088')) +
  box(0, 198, 360, 12, 1, '#e0cfc4') +
  bars(180, 207, 10, 40, 3, 8, '#a8979a') +
  cruiser(92, 234, 1.1, { light: '#ffb5d6', base: '#f0609f', dark: '#c93a7c', deep: '#8f2358' }) +
  cruiser(264, 234, 1.1, HUES.mint);

/**
 * Draws one rounded hill whose foot is centred on x at height y. Everything is a share of w and h,
 * so one shape serves for wide and narrow hills.
 */
const mogote = (x: number, y: number, w: number, h: number) => {
  // The outline is kept in a constant because it is drawn and then used again as the first
  // argument of inside, which holds the pale cliffs within the hill. The side control points lie
  // at 0.54 of the width, just beyond the foot at 0.5, so the flanks bulge a little. For
  // mogote(56, 150, 110, 50) the foot runs from x 1 to 111 and the first crest point is (34, 100).
  const d = `M${x - w / 2} ${y}Q${x - w * 0.54} ${y - h * 0.9} ${x - w * 0.2} ${y - h}Q${x + w * 0.2} ${y - h * 1.1} ${x + w * 0.36} ${y - h * 0.8}Q${x + w * 0.54} ${y - h * 0.5} ${x + w / 2} ${y}z`;
  return (
    path(d, lit('#9fcf62', '#4f9448', '#2c6641')) +
    inside(
      path(d, '#000'),
      path(
        `M${x - w * 0.2} ${y}L${x - w * 0.14} ${y - h * 0.62} ${x} ${y - h * 0.7} ${x + w * 0.06} ${y}zM${x + w * 0.2} ${y}L${x + w * 0.24} ${y - h * 0.5} ${x + w * 0.34} ${y}z`,
        '#e6d9c4',
        'opacity=".75"',
      ),
    )
  );
};
/**
 * The hills come before the mist and the field, which cover their feet. The barn is painted after
 * the plants and hides those behind it, and the group with the ox and the farmer follows last, in
 * coordinates relative to (110, 226).
 */
const vinales =
  sky('#6fb8ea', '#cfe9f5', '#fff4d6') +
  sun(60, 64, 13) +
  mogote(56, 150, 110, 50) +
  mogote(306, 150, 130, 66) +
  mogote(186, 154, 130, 92) +
  mogote(256, 156, 70, 44) +
  path('M40 142Q120 130 200 142T350 138V152H40z', '#fff', 'opacity=".6"') +
  ground(150, '#b5683f', '#8f4a30') +
  Array.from({ length: 6 }, (_, row) =>
    Array.from({ length: 9 - row }, (_, k) => {
      // Plants grow towards the viewer: row 0 has size 0.4 and row 5 has 0.4 + 5 * 0.17 = 1.25.
      const size = 0.4 + row * 0.17;
      // The gap widens with the row, from 26 to 71, while the count falls from nine plants to
      // four. The last plant therefore stays between x 218 and 290 and no row runs off the
      // picture.
      return at(
        10 + row * 5 + k * (26 + row * 9),
        164 + row * 14,
        path('M0 0Q-16-4-16-14Q-6-12 0-2Q-4-16 0-22Q5-16 1-2Q7-12 16-14Q16-4 0 0z', '#6fb545'),
        size,
      );
    }).join(''),
  ).join('') +
  path('M240 196V160L284 134 330 160V196z', '#7a5a40') +
  path('M228 166L284 126 342 166 334 174 284 140 236 174z', lit('#e9c982', '#b08a4c')) +
  box(272, 166, 24, 30, 1, '#4a3428') +
  palm(214, 178, 70) +
  palm(346, 196, 92, -1) +
  `<g transform="translate(110 226)">${
    line('M-24 0V-18M-16 0V-16M10 0V-18M17 0V-18', '#7a4a30', 5) +
    path('M-30-20Q-32-38-16-36H14Q26-36 24-18Q8-12-12-13T-30-20z', lit('#d9955c', '#9f5f38')) +
    path('M-28-24L-42-26Q-50-22-48-16L-40-13-30-16z', '#b8744a') +
    line('M-36-26Q-46-32-44-40M-31-27Q-28-36-34-41', '#fff0d6', 3) +
    line('M24-22L58-18M58-18L70-4M58-18L66-30', '#6b4427', 3.5) +
    line('M74 0L76-16M82 0L78-16', '#3f5f8f', 5) +
    path('M70-14L72-34Q78-38 84-34L84-14z', '#fff') +
    line('M74-30L64-26', '#fff', 4.5) +
    circle(78, -42, 5.5, '#9a6444') +
    oval(78, -45, 12, 3, '#f4dc9f') +
    path('M72-45Q72-53 78-53T84-45z', '#f4dc9f')
  }</g>`;

/**
 * The keys are the names by which other modules look up a picture, so they can differ from the
 * constants; changing a key breaks such a lookup.
 */
export const cuba = {
  'el-capitolio-havana': capitolio,
  'morro-castle-havana': morro,
  'vinales-valley': vinales,
};

/*
 * The four scenes here are SVG strings built by adding up shapes from back to front, so a shape's
 * place in the sum decides what it covers. Two builders produce the recurring towers, one with a
 * striped dome and one with a green roof and a star, and both measure upwards from given y values.
 * Clipping and nested offsets are used where plain absolute coordinates would not do. The scenes
 * are evaluated during loading and then published under their keys.
 */
import { across, fall, inside, lit } from '../ink';
import { cloud, shadow, surface } from '../parts';
import { at, box, circle, line, path, star } from '../shapes';
import { arches, bars, block, columns, onion, onionShape, roof, STONE } from './building';
import { glints, ground, sky, wood } from './nature';

/** A tower with a dome in two colours; `slant` turns its stripes into a spiral. */
function striped(x: number, y: number, w: number, foot: number, colors: [string, string], slant: number) {
  // The dome's height follows from its width, so callers give only w: 40 makes it 46 high. y is
  // the foot of the dome, not of the tower, so foot has to be the larger number for the shaft to
  // have a positive height.
  const h = w * 1.15;
  // Seven lines stand a quarter of the width apart, and each leans by twice the slant. With x 126,
  // y 104, w 40 and slant 8 the middle one runs from x 134 at y 58 to x 118 at y 104. The
  // outermost start beyond the dome's half width so that leaning leaves no bare corner; a slant of
  // 0 keeps them upright.
  const stripes = [-3, -2, -1, 0, 1, 2, 3]
    .map((k) => `M${x + k * w * 0.25 + slant} ${y - h}L${x + k * w * 0.25 - slant} ${y}`)
    .join('');
  // The shaft starts 2 units above the dome's foot, and the pale collar covers the seam. The same
  // outline is passed twice, first as the coloured dome and then to inside as the limit for the
  // stripes and the shade. Both calls need identical arguments, since the stripes and the shade,
  // which reaches out to x + w, extend past the dome. A stripe is 0.12 of the width, a little
  // under half the spacing.
  return (
    box(x - w * 0.34, y - 2, w * 0.68, foot - y, 1, across(STONE.red.light, STONE.red.base, STONE.red.deep)) +
    arches(x, y + 24, 2, w * 0.3, w * 0.18, 17, '#fff3df') +
    box(x - w * 0.4, y - 3, w * 0.8, 6, 2, '#fff3df') +
    path(onionShape(x, y, w, h), colors[0]) +
    inside(
      path(onionShape(x, y, w, h), '#000'),
      `<path d="${stripes}" stroke="${colors[1]}" stroke-width="${w * 0.12}"/>` +
        path(
          `M${x + w * 0.1} ${y - h}Q${x + w * 0.34} ${y - h / 2} ${x + w * 0.1} ${y}H${x + w}V${y - h}z`,
          '#1d1446',
          'opacity=".25"',
        ),
    ) +
    line(`M${x} ${y - h - 9}V${y - h}M${x - 4} ${y - h - 5}H${x + 4}`, '#fcc935', 2.5)
  );
}

/**
 * The towers are listed by depth: the pair at y 104, then the central tent roof, then the pairs at
 * 140 and 158, whose feet also sit lower, at 206 and 210. The red base is drawn over those feet.
 * Positive and negative slants make the spirals turn in opposite directions.
 */
const saintBasils =
  sky('#3e6fd0', '#9cc3f2', '#f3f0ff') +
  cloud(48, 48, 0.6, 0.8) +
  cloud(322, 64, 0.6, 0.8) +
  ground(204, '#e8edf8', '#b4bfda') +
  shadow(180, 212, 150, 12) +
  striped(126, 104, 40, 200, ['#2fa56f', '#fcd55c'], 8) +
  striped(236, 104, 40, 200, ['#f0f4ff', '#3a78e0'], -7) +
  path('M160 134L176 44H186L202 134z', across(STONE.red.light, STONE.red.base, STONE.red.deep)) +
  line('M172 66H190M169 84H193M166 102H196M163 120H199', '#fff3df', 3.5) +
  box(158, 130, 46, 70, 1, surface(STONE.red)) +
  arches(181, 158, 3, 14, 8, 20, '#fff3df') +
  onion(181, 46, 17, 20, STONE.gold) +
  line('M181 16V27M177 20H185', '#fcc935', 2.5) +
  striped(90, 140, 48, 206, ['#f2f6ff', '#2f7fe0'], 11) +
  striped(272, 140, 48, 206, ['#e8414b', '#3aa66a'], 0) +
  striped(150, 158, 44, 210, ['#e8414b', '#fff0dc'], -10) +
  striped(214, 158, 44, 210, ['#fcc935', '#2fa56f'], 10) +
  block(181, 214, 250, 28, STONE.red) +
  arches(181, 212, 14, 17, 10, 19, '#fff3df') +
  box(52, 183, 258, 6, 2, '#3aa66a') +
  path('M40 214H322V222H40z', '#fff') +
  [
    [30, 90],
    [66, 76],
    [318, 110],
    [342, 150],
    [22, 160],
    [120, 34],
    [232, 40],
    [290, 30],
    [50, 196],
    [330, 200],
  ]
    .map(([x = 0, y = 0]) => circle(x, y, 3, '#fff'))
    .join('');

/**
 * spire is the rise above the wall, not the total height. For x 28, y 208, w 32, h 54 and spire 32
 * the wall ends at y 154, the roof at 122, and the star is centred at 115. The roof ends in a flat
 * tip 6 units wide, on which the star sits.
 */
const wallTower = (x: number, y: number, w: number, h: number, spire: number) =>
  block(x, y, w, h, STONE.red) +
  bars(x, y - h + 2, 4, w / 4, w / 7, 8, STONE.red.light) +
  path(
    `M${x - w * 0.4} ${y - h}L${x - 3} ${y - h - spire}H${x + 3}L${x + w * 0.4} ${y - h}z`,
    lit('#7fcf9c', '#35925f', '#1d6243'),
  ) +
  star(x, y - h - spire - 7, 9, '#ff4a4a');

/**
 * The clock tower is written out here because it has an extra storey: its parts meet at y 130 and
 * 86, and the roof ends at 38 below the star. Adding height to one part means shifting those above
 * it and the clock. The grass from y 206 follows the towers and covers their feet at 208 and 210.
 */
const kremlin =
  sky('#5fb0ea', '#c7e6f6', '#fff0da') +
  cloud(320, 50, 0.7) +
  block(256, 164, 150, 52, { light: '#fff0b8', base: '#ffd877', dark: '#e6ae4a', deep: '#a5742a' }) +
  roof(256, 114, 156, 14, 130, STONE.copper) +
  bars(256, 136, 11, 13, 7, 13, '#fff') +
  bars(256, 158, 11, 13, 7, 13, '#fff') +
  block(66, 166, 76, 52, STONE.marble) +
  [44, 66, 88]
    .map(
      (x, index) =>
        block(x, 118, 12, 14, STONE.marble) + onion(x, 105, 25, 30 + (index % 2) * 10, STONE.gold),
    )
    .join('') +
  arches(66, 156, 4, 17, 7, 28, '#8c93b8') +
  wood(-6, 370, 168, 200, 0.9, fall('#7fbf4f', '#3f8a3f')) +
  box(-4, 172, 368, 34, 0, surface(STONE.red)) +
  bars(180, 174, 37, 10, 6, 11, STONE.red.base) +
  wallTower(28, 208, 32, 54, 32) +
  wallTower(332, 208, 32, 54, 32) +
  wallTower(244, 208, 28, 44, 24) +
  block(152, 210, 58, 80, STONE.red) +
  arches(152, 210, 1, 1, 20, 30, '#5a1f28') +
  bars(152, 134, 6, 10, 5, 9, '#fff3df') +
  block(152, 130, 40, 44, STONE.red) +
  circle(152, 106, 15, '#fcd55c') +
  circle(152, 106, 12, '#26324e') +
  line('M152 106V98M152 106L158 109', '#fcd55c', 2.6) +
  path('M134 86L148 38H156L170 86z', lit('#7fcf9c', '#35925f', '#1d6243')) +
  star(152, 28, 12, '#ff4a4a') +
  path('M0 206H360V214H0z', fall('#9ccb5e', '#6da648')) +
  path('M0 214H360V240H0z', fall('#6fa9c6', '#356b92')) +
  glints('#fff', [40, 224, 44], [170, 230, 60], [280, 222, 40]);

/**
 * The inner shift of -180, -182 lets the statue be drawn in scene coordinates, and the outer call
 * brings it back at 0.92. The shrinking is thus centred on 180, 182: the feet stay on the plinth,
 * while the sword's tip moves from y -2 to about 13 and so comes into view. Both pairs must stay
 * exact opposites.
 */
const motherland =
  sky('#3f66b8', '#89a9dd', '#ffd6b0') +
  cloud(60, 80, 0.8, 0.7) +
  cloud(310, 110, 0.7, 0.7) +
  path('M0 214Q90 206 130 186H230Q272 206 360 214V240H0z', fall('#8fc455', '#4c8a40')) +
  path('M160 240L172 190H188L200 240z', '#f0e3cd') +
  path('M152 190L160 178H206L214 190z', surface(STONE.lime)) +
  at(
    180,
    182,
    at(
      -180,
      -182,
      path('M196 86Q236 84 262 112Q246 112 244 126Q226 112 200 122z', lit('#c7cfda', '#8593a8', '#55637c')) +
        path(
          'M166 92Q160 124 150 150L146 182H214Q216 150 204 124L198 84Q182 76 166 92z',
          lit('#f2f4f7', '#b3bdcb', '#6c7a92'),
        ) +
        path('M190 100Q186 140 198 182H214Q216 150 204 124L198 88z', '#3e4b66', 'opacity=".35"') +
        line('M176 112Q168 150 168 180M186 120Q184 150 186 180', '#66748d', 3.5) +
        line('M194 90L236 78 250 72', '#a8b3c3', 11) +
        line('M172 92L152 70 146 50', '#dfe4ea', 11) +
        path('M141 50L126-2 134-2 150 48z', lit('#ffffff', '#c9d6e6', '#8496b0')) +
        line('M138 54L154 48', '#8496b0', 5) +
        circle(183, 70, 11, lit('#f2f4f7', '#a8b3c3')) +
        path('M174 66Q178 54 192 60Q206 64 202 78Q194 82 192 70Q184 62 174 66z', '#7f8da3'),
    ),
    0.92,
  ) +
  wood(-6, 100, 218, 240, 1, fall('#5f9f48', '#2f6f38')) +
  wood(260, 370, 218, 240, 1, fall('#5f9f48', '#2f6f38'));

/**
 * It has the same four shade names as the other palettes, so surface and block accept it just as
 * they accept STONE.red.
 */
const TEAL = { light: '#9fe0d4', base: '#5cbfb0', dark: '#3b9a92', deep: '#256b6c' };
/**
 * Each window is a white arch with a narrower blue one 1 unit higher over it, which leaves the
 * frame. Seventeen windows and sixteen columns share the centre 180 and the spacing 22, so the
 * columns fall between the windows. The middle block follows these rows to cover them, and the
 * roof figures skip x 118 to 242 to leave it free. The monument's numbers are centred on 86, and
 * its group shifts them to 122; the opening and closing tags are separate terms and must stay
 * paired.
 */
const hermitage =
  sky('#8fb5e8', '#d9e4f6', '#fff3e4') +
  cloud(70, 50, 0.7, 0.9) +
  box(-4, 108, 368, 92, 0, surface(TEAL)) +
  box(-4, 150, 368, 5, 0, '#fff') +
  box(-4, 102, 368, 8, 0, '#fff') +
  arches(180, 142, 17, 22, 10, 26, '#fff') +
  arches(180, 141, 17, 22, 6, 22, '#47608a') +
  arches(180, 190, 17, 22, 10, 28, '#fff') +
  arches(180, 189, 17, 22, 6, 24, '#47608a') +
  columns(180, 149, 16, 22, 5, 40, STONE.marble) +
  columns(180, 198, 16, 22, 5, 43, STONE.marble) +
  block(180, 200, 90, 104, TEAL) +
  box(132, 92, 96, 7, 1, '#fff') +
  arches(180, 200, 3, 27, 18, 40, '#fff') +
  arches(180, 200, 3, 27, 12, 36, '#47608a') +
  arches(180, 146, 3, 27, 14, 34, '#fff') +
  arches(180, 145, 3, 27, 9, 30, '#47608a') +
  columns(180, 150, 4, 27, 7, 50, STONE.marble) +
  [8, 30, 52, 74, 96, 118, 242, 264, 286, 308, 330, 352]
    .map(
      (x) =>
        path(`M${x - 4} 102L${x - 3} 92H${x + 3}L${x + 4} 102z`, '#c79a52') + circle(x, 90, 3, '#c79a52'),
    )
    .join('') +
  ground(198, '#e2d8d8', '#a8a0b4') +
  path('M0 214H360V219H0z', '#cbbfc6') +
  '<g transform="translate(36 0)">' +
  shadow(86, 228, 40, 7) +
  block(86, 228, 40, 22, STONE.red) +
  block(86, 208, 28, 12, STONE.red) +
  box(77, 64, 18, 134, 1, across('#f7a58c', '#cf6a58', '#8f3f42')) +
  block(86, 66, 26, 8, STONE.gold) +
  path('M80 58L82 40H90L92 58z', surface(STONE.gold)) +
  circle(86, 36, 4.5, '#fcc935') +
  path('M80 52L68 38 80 42zM92 52L104 38 92 42z', '#fcc935') +
  line('M94 56V28M90 34H98', '#fcc935', 2.5) +
  '</g>';

/**
 * The last entry uses shorthand, so its key is the constant's own name and renaming that constant
 * would change the key as well.
 */
export const russia = {
  'saint-basils-cathedral': saintBasils,
  'moscow-kremlin': kremlin,
  'the-motherland-calls': motherland,
  hermitage,
};

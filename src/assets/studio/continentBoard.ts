/*
 * Turns the outlines of a view into SVG land, either as a thick board or as flat coloured areas.
 * The board paints the same pieces again and again, from the shallows at the bottom through the
 * sides and the face up to borders and lakes, so the order of its layers matters.
 */
import { stamp } from './ink';
import { lakesOf, type Rings, tonesOf, type View } from './outlines';
import { type Hue, surface } from './parts';
import { at, path, smooth } from './shapes';

const drawn = (rings: Rings) => rings.map(smooth).join('');

/** Laid over the hue, so that neighbours differ. */
const inlaysOf = (hue: Hue) => [`${hue.dark}59`, '#ffffff38', `${hue.dark}00`, '#ffffff1c'];
const DEPTH = 11;

/** A continent cut out of a board that lies in shallow water, its countries inlaid in tones of one hue. */
export function board(view: View, x: number, y: number, scale: number, hue: Hue) {
  // Undoes the scaling at the end for strokes and shifts: at a scale of 0.25, k is 4, and a stroke
  // of 2.5 is written as 10 and seen as 2.5.
  const k = 1 / scale;
  // The empty fill is cut out because a fill on the path itself would win over the one that each
  // layer sets around it.
  const pieces = tonesOf(view).map((rings) => stamp(path(drawn(rings), '').replace(' fill=""', '')));
  const all = (attributes: string, down = 0) =>
    `<g stroke-linejoin="round" ${attributes}>${pieces.map((piece) => piece(down ? `y="${down * k}"` : '')).join('')}</g>`;
  const painted = (color: string, width: number) =>
    `fill="${color}" stroke="${color}" stroke-width="${width * k}"`;
  const shallows = [30, 16].map((width) => all(`${painted('#6cc5f0', width)} opacity=".13"`, DEPTH / 2));
  // Lowest first, at 11, 7.3 and 3.7 below the face, so that the copies close up into one side.
  const sides = [3, 2, 1].map((third) => all(painted(hue.deep, 2.5), (DEPTH * third) / 3));
  const edge = `<g transform="translate(${-1.2 * k} ${-1.6 * k})">${all(painted(hue.light, 2.5))}</g>`;
  // There are four tones; a view with fewer pieces skips the rest.
  const inlays = inlaysOf(hue).map((tone, index) => pieces[index]?.(`fill="${tone}"`));
  const borders = all(`fill="none" stroke="${hue.light}" stroke-width="${1.3 * k}" opacity=".55"`);
  const lakes = path(drawn(lakesOf(view)), '#2d7fb5', `stroke="${hue.deep}" stroke-width="${k}"`);
  return at(
    x,
    y,
    [...shallows, ...sides, edge, all(painted(surface(hue), 2.5)), ...inlays, borders, lakes].join(''),
    scale,
  );
}

/** Land as the coloured map shows it. */
export const coloredLand = (view: View, colors: readonly string[], border: number) =>
  tonesOf(view)
    .map((rings, index) => path(drawn(rings), colors[index] ?? '', `stroke="#fff" stroke-width="${border}"`))
    .join('');

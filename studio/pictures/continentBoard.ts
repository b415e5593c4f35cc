import { stamp } from './ink';
import { draw, drawing, grow, landFrom, move, outline, shrink, thicken, unite } from './land';
import { lakesOf, tonesOf, type View } from './outlines';
import { type Hue, tinted } from './parts';
import { at } from './shapes';

/** Tones for neighbouring countries: the colour and how much of it is mixed into the hue. */
const inlaysOf = (hue: Hue) => [
  { color: hue.dark, amount: 35 },
  { color: '#ffffff', amount: 22 },
  { color: hue.base, amount: 0 },
  { color: '#ffffff', amount: 11 },
];
const DEPTH = 11;
/** Half the width of a border. */
const BORDER = 0.65;

/** A continent cut out of a board that lies in shallow water, its countries inlaid in tones of one hue. */
export function board(view: View, x: number, y: number, scale: number, hue: Hue) {
  const tones = tonesOf(view).map((rings) => landFrom(rings, scale));
  const all = unite(...tones);
  const face = grow(all, 1.25);
  const shape = stamp(`<path d="${outline(face)}"/>`);
  const shallows = [15, 8].map((width) =>
    draw(move(grow(all, width), 0, DEPTH / 2), '#6cc5f0', 'fill-opacity=".13"', 0.3),
  );
  const inlays = inlaysOf(hue).map(({ color, amount }, index) =>
    draw(shrink(tones[index] ?? [], BORDER), tinted(hue, color, amount)),
  );
  const lakes = landFrom(lakesOf(view), scale);
  return at(
    x,
    y,
    drawing(
      ...shallows,
      draw(thicken(face, DEPTH, 3), hue.deep),
      shape(`x="-12" y="-16" fill="${hue.light}"`),
      shape(`fill="${tinted(hue, hue.light, 55)}"`),
      ...inlays,
      draw(grow(lakes, 0.5), hue.deep),
      draw(shrink(lakes, 0.5), '#2d7fb5'),
    ),
  );
}

/** Land as the coloured map shows it, with borders between the countries. */
export function coloredLand(
  view: View,
  scale: number,
  colors: readonly string[],
  color: string,
  border: number,
) {
  const tones = tonesOf(view).map((rings) => landFrom(rings, scale));
  const countries = tones.map((tone, index) => draw(shrink(tone, border / 2), colors[index] ?? ''));
  return drawing(draw(grow(unite(...tones), border / 2), color), ...countries);
}

import {
  EndType,
  FillRule,
  inflatePathsD,
  intersectD,
  JoinType,
  makePathD,
  type PathD,
  type PathsD,
  ramerDouglasPeuckerPathsD,
  translatePathsD,
  unionD,
} from 'clipper2-ts';
import type { Rings } from './outlines';
import { type Point, path } from './shapes';

/*
 * Land that browsers draw quickly: few filled shapes with straight edges. Wide strokes around a coast are the slowest,
 * so rims, borders and thick sides are shapes of their own, and neighbours of one colour are joined.
 */

/** Measured in the picture's own pixels. */
export type Land = PathsD;

/** How far an edge may be from the true line, in pixels: while shapes are calculated, and when they are written. */
const TOLERANCE = 0.06;
const DETAIL = 0.2;
const PRECISION = 3;
/** Coordinates are written in tenths of a pixel, which saves the decimal point. */
const TENTHS = 10;

const middle = (a: Point, b: Point): Point => [(a[0] + b[0]) / 2, (a[1] + b[1]) / 2];

/** A closed curve through the middles of the edges, bent towards the corners. */
function bend(corners: readonly Point[]): PathD {
  return corners.flatMap((corner, index) => {
    const from = middle(corners.at(index - 1) ?? corner, corner);
    const to = middle(corner, corners[(index + 1) % corners.length] ?? corner);
    const depth = Math.hypot(from[0] - 2 * corner[0] + to[0], from[1] - 2 * corner[1] + to[1]) / 4;
    const steps = Math.max(1, Math.ceil(Math.sqrt(depth / TOLERANCE)));
    return Array.from({ length: steps }, (_, step) => {
      const t = step / steps;
      const along = (axis: 0 | 1) =>
        (1 - t) ** 2 * from[axis] + 2 * t * (1 - t) * corner[axis] + t ** 2 * to[axis];
      return { x: along(0), y: along(1) };
    });
  });
}

/** Outlines in units of a view, drawn `scale` times as large. */
export const landFrom = (rings: Rings, scale: number): Land =>
  rings.map((ring) => bend(ring.map(([x, y]) => [x * scale, y * scale])));

/** Removes corners that can't be seen at this scale, for land that is drawn with curves. */
export const thinned = (rings: Rings, scale: number): Rings =>
  ramerDouglasPeuckerPathsD(
    rings.map((ring) => ring.map(([x, y]) => ({ x, y }))),
    0.3 / scale,
  ).map((ring) => ring.map(({ x, y }) => [x, y]));

export const unite = (...lands: Land[]): Land => unionD(lands.flat(), [], FillRule.NonZero, PRECISION);

const inflate = (land: Land, by: number): Land =>
  inflatePathsD(land, by, JoinType.Round, EndType.Polygon, 2, PRECISION, TOLERANCE);

/** Widens land on every side, with round corners. */
export const grow = (land: Land, by: number): Land => inflate(unite(land), by);

/** Narrows each piece of land on every side, so that the ground shows between neighbours. */
export const shrink = (land: Land, by: number): Land => land.flatMap((ring) => inflate(unite([ring]), -by));

export const move = (land: Land, x: number, y: number): Land => translatePathsD(land, x, y);

/** Repeats the land downwards, which makes the side of a thick board. */
export const thicken = (land: Land, depth: number, steps = Math.ceil(depth / 3)): Land =>
  unite(...Array.from({ length: steps }, (_, index) => move(land, 0, (depth * (index + 1)) / steps)));

export const within = (land: Land, frame: Land): Land => intersectD(land, frame, FillRule.NonZero, PRECISION);

/** A box with round corners. */
export const frame = (w: number, h: number, r: number): Land => {
  const [right, bottom] = [w - r, h - r];
  return grow([makePathD([r, r, right, r, right, bottom, r, bottom])], r);
};

/** The path data; `detail` is how far it may be from the true line, in pixels. */
export const outline = (land: Land, detail = DETAIL): string =>
  ramerDouglasPeuckerPathsD(land, detail)
    .map((ring) => {
      let [x, y] = [0, 0];
      const steps = ring.map((corner) => {
        const [toX, toY] = [Math.round(corner.x * TENTHS), Math.round(corner.y * TENTHS)];
        const step = `${toX - x} ${toY - y}`;
        [x, y] = [toX, toY];
        return step;
      });
      return `M${steps[0]}l${steps.slice(1).join(' ')}z`;
    })
    .join('');

export const draw = (land: Land, fill: string, more = '', detail = DETAIL): string =>
  path(outline(land, detail), fill, more);

/** A group for shapes whose coordinates are in tenths of a pixel. */
export const drawing = (...shapes: string[]) => `<g transform="scale(${1 / TENTHS})">${shapes.join('')}</g>`;

import { polygonsOf } from './geometry.mjs';
import { range, wind } from './tiler.mjs';

const CORNERS = 8;

/** Sizes of islets, in tile units. */
const FAR = {
  dot: 12, // how large those of scattered countries are drawn
  least: 8, // smaller ones of other countries are left out
  clear: 20, // and so are these near a coast, which they would only blacken
};
/** The same for the last tiles, which the map enlarges. */
const NEAR = { dot: 6, least: 3, clear: 0 };

/** Adds the islands that countries lost when their borders were simplified. */
export function addIslands(countries, islands, keyOf) {
  const islandsOf = new Map(countries.map((country) => [keyOf(country), []]));
  for (const island of islands) islandsOf.get(keyOf(island)).push(...partsOf(island));
  for (const country of countries) {
    const parts = partsOf(country);
    const known = parts.map(([ring]) => boxOf(ring));
    const lost = islandsOf
      .get(keyOf(country))
      .filter(([ring]) => !known.some((other) => isSameIsland(boxOf(ring), other)));
    country.geometry = { type: 'MultiPolygon', coordinates: [...parts, ...lost] };
  }
}

const partsOf = ({ geometry }) => (geometry ? polygonsOf(geometry) : []);
const boxOf = (ring) => ({ x: range(ring, 0), y: range(ring, 1) });
const middle = ([low, high]) => (low + high) / 2;
const holds = ([low, high], value) => value >= low && value <= high;
/** The visible size of a shape: the side of a square as large as its box. */
const sizeOf = ({ x, y }) => Math.sqrt((x[1] - x[0]) * (y[1] - y[0]));

/** Whether two outlines with different detail show the same island. */
const isSameIsland = (box, other) =>
  holds(other.x, middle(box.x)) && holds(other.y, middle(box.y)) && sizeOf(other) < 3 * sizeOf(box);

/**
 * Draws areas as dots that would be too small to see or tap. `dotOf` gives the wanted size of an area's dot, which
 * shrinks down to `tightest` if others are close. The smallest areas come last, so that they lie on top.
 */
export function enlargeSmall(shapes, unit, dotOf, tightest) {
  const areas = shapes.map((shape) => {
    const boxes = shape.parts.map(([ring]) => boxOf(ring));
    const main = boxes.reduce((best, box, i) => (sizeOf(box) > sizeOf(boxes[best]) ? i : best), 0);
    return { shape, main, size: sizeOf(boxes[main]) / unit, centre: middleOf(boxes[main]) };
  });
  areas.sort((a, b) => b.size - a.size);
  return areas.map((area) => {
    const { shape, main, size, centre } = area;
    const wanted = dotOf(shape.tags);
    if (size >= wanted) return shape;
    const others = areas.filter((other) => other !== area && other.size < 2 * wanted);
    const room = Math.min(...others.map((other) => distance(centre, other.centre))) / unit;
    const dot = Math.min(wanted, Math.max(tightest, room));
    if (size >= dot) return shape;
    return { ...shape, isDot: true, parts: shape.parts.with(main, drawDot(centre, dot * unit)) };
  });
}

/** Removes islets that would only clutter the map, and draws those of scattered countries as dots. */
export function thinIslets(shapes, unit, isScattered, isLast) {
  const { dot, least, clear } = isLast ? NEAR : FAR;
  return shapes.map((shape) => {
    const hasDots = isScattered(shape.tags);
    const islands = shape.parts.map((rings) => ({ rings, box: boxOf(rings[0]) }));
    islands.sort((a, b) => sizeOf(b.box) - sizeOf(a.box));
    const kept = [];
    for (const { rings, box } of islands) {
      const size = sizeOf(box) / unit;
      const room = hasDots ? dot : clear;
      const isLost = size < room && kept.some((other) => isNear(box, other.box, room * unit));
      if (kept.length > 0 && (isLost || (size < least && !hasDots))) continue;
      const isDot = kept.length > 0 && size < dot && hasDots;
      kept.push({ rings: isDot ? drawDot(middleOf(box), dot * unit) : rings, box });
    }
    return { ...shape, parts: kept.map(({ rings }) => rings) };
  });
}

const middleOf = ({ x, y }) => [middle(x), middle(y)];
const distance = ([xa, ya], [xb, yb]) => Math.hypot(xa - xb, ya - yb);

/** Whether dots of the given size around both would touch. */
function isNear(islet, { x, y }, size) {
  const [east, south] = middleOf(islet);
  return holds([x[0] - size, x[1] + size], east) && holds([y[0] - size, y[1] + size], south);
}

function drawDot([x, y], size) {
  const ring = Array.from({ length: CORNERS + 1 }, (_, i) => {
    const angle = ((i % CORNERS) * 2 * Math.PI) / CORNERS;
    return [x + (Math.cos(angle) * size) / 2, y + (Math.sin(angle) * size) / 2];
  });
  return [wind(ring, true)];
}

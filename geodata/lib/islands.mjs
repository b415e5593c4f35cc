import { polygonsOf } from './geometry.mjs';
import { range, wind } from './tiler.mjs';

const CORNERS = 8;
const LEAST = 8; // units: smaller islets of large countries are left out
const ISLET = 12; // units: dots for islets, and what is left of a country's dot where countries crowd

/** Gives countries back the islands that got lost when their borders were simplified. */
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
/** How large a shape looks: the side of a square as large as its box. */
const sizeOf = ({ x, y }) => Math.sqrt((x[1] - x[0]) * (y[1] - y[0]));

/** Whether two outlines, drawn with unequal care, are those of one island. */
const isSameIsland = (box, other) =>
  holds(other.x, middle(box.x)) && holds(other.y, middle(box.y)) && sizeOf(other) < 3 * sizeOf(box);

/**
 * Draws what could hardly be seen or tapped as dots: small countries, and the islets of scattered ones. `dotOf` gives
 * how large a country is drawn at least. The smallest come last, so that they lie on top.
 */
export function enlargeSmall(shapes, unit, dotOf, isScattered) {
  const countries = shapes.map(({ parts, ...shape }) => {
    const islands = parts.map((rings) => ({ rings, box: boxOf(rings[0]) }));
    islands.sort((a, b) => sizeOf(b.box) - sizeOf(a.box));
    return { shape, islands, size: sizeOf(islands[0].box) / unit, centre: middleOf(islands[0].box) };
  });
  countries.sort((a, b) => b.size - a.size);
  return countries.map(({ shape, islands, size, centre }, at) => {
    const wanted = dotOf(shape.tags);
    let dot = ISLET;
    if (size < wanted) {
      const others = countries.filter((other, i) => i !== at && other.size < 2 * wanted);
      const room = Math.min(...others.map((other) => distance(centre, other.centre))) / unit;
      dot = Math.min(wanted, Math.max(ISLET, room));
    }
    const [main, ...rest] = islands;
    const parts = [size < dot ? drawDot(main, dot * unit) : main.rings];
    const hasDots = isScattered(shape.tags);
    const seen = [main.box];
    for (const islet of rest) {
      const isLarge = sizeOf(islet.box) >= (hasDots ? ISLET : LEAST) * unit;
      if (!isLarge && (!hasDots || seen.some((box) => isNear(islet.box, box, ISLET * unit)))) continue;
      parts.push(isLarge ? islet.rings : drawDot(islet, ISLET * unit));
      seen.push(islet.box);
    }
    return { ...shape, parts };
  });
}

const middleOf = ({ x, y }) => [middle(x), middle(y)];
const distance = ([xa, ya], [xb, yb]) => Math.hypot(xa - xb, ya - yb);

/** Whether dots of the given size around both would touch. */
function isNear(islet, { x, y }, size) {
  const [east, south] = middleOf(islet);
  return holds([x[0] - size, x[1] + size], east) && holds([y[0] - size, y[1] + size], south);
}

function drawDot({ box }, size) {
  const [x, y] = middleOf(box);
  const ring = Array.from({ length: CORNERS + 1 }, (_, i) => {
    const angle = ((i % CORNERS) * 2 * Math.PI) / CORNERS;
    return [x + (Math.cos(angle) * size) / 2, y + (Math.sin(angle) * size) / 2];
  });
  return [wind(ring, true)];
}

import { readFileSync } from 'node:fs';
import type { Feature, FeatureCollection, MultiPolygon, Polygon, Position } from 'geojson';

const CACHE = new URL('../../.cache/geodata/', import.meta.url);

type Rings = Position[][];
export type Rectangle = [west: number, south: number, east: number, north: number];

// Maps draw straight lines between projected points, so outlines are stored as projected. Their unit is a degree of
// longitude.
const toMap = ([x, latitude]: Position): Position => {
  const angle = (Math.min(Math.max(latitude, -89), 89) * Math.PI) / 360;
  return [x, (Math.log(Math.tan(Math.PI / 4 + angle)) * 180) / Math.PI];
};
const fromMap = ([x, y]: Position): Position => [
  x,
  (Math.atan(Math.exp((y * Math.PI) / 180)) * 360) / Math.PI - 90,
];

/** The exact outline of an area, from the sources of the map data. */
export class Shape {
  private readonly parts: { rings: Rings; bounds: Rectangle }[];

  constructor({ geometry }: Feature<Polygon | MultiPolygon>) {
    const parts = geometry.type === 'Polygon' ? [geometry.coordinates] : geometry.coordinates;
    this.parts = parts
      .map((rings) => rings.map((ring) => ring.map(toMap)))
      .map((rings) => ({ rings, bounds: boundsOf(rings[0]) }))
      .sort((a, b) => sizeOf(b.bounds) - sizeOf(a.bounds));
  }

  /** A point on the outline, chosen by `share` from 0 to 1. */
  pointAt(share: number): Position {
    const [ring] = this.parts[Math.floor(share * this.parts.length)].rings;
    return fromMap(ring[Math.floor(share * ring.length)]);
  }

  /**
   * Whether a part of the area lies in a rectangle. Parts smaller than `smallest` degrees are ignored, except for the
   * largest one.
   */
  reaches([west, bottom, east, top]: Rectangle, smallest = 0): boolean {
    const [, south] = toMap([west, bottom]);
    const [, north] = toMap([east, top]);
    const rectangle: Rectangle = [west, south, east, north];
    const middle = [(west + east) / 2, (south + north) / 2];
    return this.parts.some(
      ({ rings, bounds }, i) =>
        (i === 0 || sizeOf(bounds) >= smallest) &&
        touches(bounds, rectangle) &&
        (isInside(middle, rings) ||
          rings.some((ring) => ring.some((_, at) => at > 0 && cuts(ring[at - 1], ring[at], rectangle)))),
    );
  }
}

/** Reads outlines from the cache of the map data's build. */
export function readShapes(name: string): Feature<Polygon | MultiPolygon, Record<string, unknown>>[] {
  const file = new URL(`work/${name}.json`, CACHE);
  const {
    features,
  }: FeatureCollection<Polygon | MultiPolygon, Record<string, unknown>> = JSON.parse(
    readFileSync(file, 'utf8'),
  );
  return features;
}

function boundsOf(ring: Position[]): Rectangle {
  const [x, y] = [0, 1].map((axis) => ring.map((point) => point[axis]));
  return [
    x.reduce((a, b) => Math.min(a, b)),
    y.reduce((a, b) => Math.min(a, b)),
    x.reduce((a, b) => Math.max(a, b)),
    y.reduce((a, b) => Math.max(a, b)),
  ];
}

const sizeOf = ([west, south, east, north]: Rectangle) => Math.max(east - west, north - south);

const touches = (a: Rectangle, b: Rectangle) => a[0] <= b[2] && a[2] >= b[0] && a[1] <= b[3] && a[3] >= b[1];

function isInside([x, y]: Position, rings: Rings): boolean {
  let inside = false;
  for (const ring of rings) {
    for (let i = 1; i < ring.length; i++) {
      const [[xa, ya], [xb, yb]] = [ring[i - 1], ring[i]];
      if (ya > y !== yb > y && x < ((xb - xa) * (y - ya)) / (yb - ya) + xa) inside = !inside;
    }
  }
  return inside;
}

/** Whether a line runs through a rectangle, by cutting off what lies outside of each edge. */
function cuts([xa, ya]: Position, [xb, yb]: Position, [west, south, east, north]: Rectangle): boolean {
  let [from, to] = [0, 1];
  for (const [step, room] of [
    [xa - xb, xa - west],
    [xb - xa, east - xa],
    [ya - yb, ya - south],
    [yb - ya, north - ya],
  ]) {
    if (step === 0 && room < 0) return false;
    if (step < 0) from = Math.max(from, room / step);
    if (step > 0) to = Math.min(to, room / step);
  }
  return from <= to;
}

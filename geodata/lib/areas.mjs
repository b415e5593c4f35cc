import polylabel from 'polylabel';
import { isInside, polygonArea, polygonsOf, ringLength } from './geometry.mjs';

/** What a location stores about an area: a point well inside it, its bounds and its outline. */
export function describeArea(geometry, { bounds, centre, points = 1400 } = {}) {
  const parts = polygonsOf(geometry)
    .map((rings) => ({ rings, area: polygonArea(rings), box: boxOf(rings[0]) }))
    .sort((a, b) => b.area - a.area);
  const [lng, lat] = centre ?? middleOf(parts[0]);
  const total = parts.reduce((sum, part) => sum + part.area, 0);
  return {
    lat: round(lat, 4),
    lng: round(lng, 4),
    boundingBox:
      bounds ??
      boundsOf(parts)
        .map((value) => round(value, 3))
        .join(','),
    boundary: outlineOf(parts, total, points),
  };
}

const round = (value, digits) => Math.round(value * 10 ** digits) / 10 ** digits;
/** To 1/1024 of a degree, about 100 metres: such numbers have few bits and take a third less room when compressed. */
export const toStep = (value, steps = 1024) => Math.round(value * steps) / steps;
/** Steps per degree for points that lie so many km apart: a quarter of that is exact enough. */
const stepsFor = (apart) => Math.min(1024, 2 ** Math.ceil(Math.log2((4 * 111.2) / apart)));

function boxOf(ring) {
  const box = [90, 180, -90, -180].map((value) => -value); // north, east, south, west
  for (const [lng, lat] of ring) {
    box[0] = Math.max(box[0], lat);
    box[1] = Math.max(box[1], lng);
    box[2] = Math.min(box[2], lat);
    box[3] = Math.min(box[3], lng);
  }
  return box;
}

/** How far the middle of an area must lie from its edges, as a share of the largest possible distance. */
const INLAND = 0.3;
const GRID = 40;

/**
 * The point nearest to the centre of gravity that lies well inside. The widest place wouldn't do: in a long country it
 * may be at one end.
 */
function middleOf({ rings, box }) {
  const squeeze = Math.cos((((box[0] + box[2]) / 2) * Math.PI) / 180) || 1;
  const flat = rings.map((ring) => ring.map(([lng, lat]) => [lng * squeeze, lat]));
  const widest = polylabel(flat, (box[0] - box[2]) / 200 || 0.001);
  const centre = centreOf(flat[0]);
  const [north, east, south, west] = [box[0], box[1] * squeeze, box[2], box[3] * squeeze];
  const points = Array.from({ length: GRID * GRID }, (_, i) => [
    west + ((east - west) * ((i % GRID) + 0.5)) / GRID,
    south + ((north - south) * (Math.floor(i / GRID) + 0.5)) / GRID,
  ]);
  const away = ([x, y]) => Math.hypot(x - centre[0], y - centre[1]);
  const geometry = { type: 'Polygon', coordinates: flat };
  const [x, y] =
    [centre, ...points.sort((a, b) => away(a) - away(b))].find(
      (point) => isInside(point, geometry) && distanceToEdge(point, flat) >= INLAND * widest.distance,
    ) ?? widest;
  return [x / squeeze, y];
}

function centreOf(ring) {
  let [sum, sumX, sumY] = [0, 0, 0];
  for (let i = 1; i < ring.length; i++) {
    const [[xa, ya], [xb, yb]] = [ring[i - 1], ring[i]];
    const cross = xa * yb - xb * ya;
    sum += cross;
    sumX += (xa + xb) * cross;
    sumY += (ya + yb) * cross;
  }
  return [sumX / (3 * sum), sumY / (3 * sum)];
}

function distanceToEdge([x, y], rings) {
  let nearest = Number.POSITIVE_INFINITY;
  for (const ring of rings) {
    for (let i = 1; i < ring.length; i++) {
      const [[xa, ya], [xb, yb]] = [ring[i - 1], ring[i]];
      const length = (xb - xa) ** 2 + (yb - ya) ** 2;
      const along = length ? ((x - xa) * (xb - xa) + (y - ya) * (yb - ya)) / length : 0;
      const share = Math.min(1, Math.max(0, along));
      nearest = Math.min(nearest, Math.hypot(xa + share * (xb - xa) - x, ya + share * (yb - ya) - y));
    }
  }
  return nearest;
}

/**
 * Bounds of the main land without remote islands, so that a camera on these bounds shows the country and not the sea.
 */
function boundsOf(parts) {
  const [main, ...rest] = parts;
  let box = main.box;
  for (let grown = true; grown; ) {
    grown = false;
    for (const part of rest) {
      const joined = join(box, part.box);
      if (joined.every((value, i) => value === box[i])) continue;
      const span = Math.max(box[0] - box[2], box[1] - box[3], 1.2);
      if (gap(box, part.box) > span * 0.4 && part.area < main.area * 0.2) continue;
      box = joined;
      grown = true;
    }
  }
  return box;
}
const join = (a, b) => [
  Math.max(a[0], b[0]),
  Math.max(a[1], b[1]),
  Math.min(a[2], b[2]),
  Math.min(a[3], b[3]),
];
const gap = (a, b) => Math.max(a[2] - b[0], b[2] - a[0], a[3] - b[1], b[3] - a[1], 0);

/**
 * Points along all outlines, as latitude, longitude, latitude and so on. Small areas have them closer together. No
 * point of a border is farther than half a step from one of them.
 */
function outlineOf(parts, total, most) {
  const rings = parts.flatMap((part) => part.rings).map((ring) => ({ ring, length: ringLength(ring) }));
  const largest = rings[0];
  let step = Math.min(14, Math.max(0.5, Math.sqrt(total) / 45)); // km
  for (;;) {
    const drawn = rings.filter((entry) => entry === largest || entry.length > step * 3);
    const counts = drawn.map(({ length }) => Math.max(6, Math.round(length / step)));
    const points = counts.reduce((sum, count) => sum + count, 0);
    if (points <= most) {
      const all = drawn.flatMap(({ ring }, i) => pointsAlong(ring, counts[i]));
      const steps = stepsFor(step);
      return all.flatMap(([lng, lat]) => [toStep(lat, steps), toStep(lng, steps)]);
    }
    step *= Math.max(1.05, points / most);
  }
}

/** Equally spaced points on a line. */
export function pointsAlong(ring, count) {
  const lengths = ring.slice(1).map((point, i) => ringLength([ring[i], point]));
  const step = lengths.reduce((sum, length) => sum + length, 0) / count;
  const result = [];
  let next = 0;
  let done = 0;
  lengths.forEach((length, i) => {
    while (next < done + length && result.length < count) {
      const share = (next - done) / length;
      result.push([0, 1].map((axis) => ring[i][axis] + share * (ring[i + 1][axis] - ring[i][axis])));
      next += step;
    }
    done += length;
  });
  return result;
}

import fs from 'node:fs';
import path from 'node:path';
import { pointsAlong, toStep } from './areas.mjs';
import { readJson, sources, work } from './files.mjs';
import { areaOf, isInside, kilometres, polygonsOf, ringLength } from './geometry.mjs';
import { mapshaper } from './mapshaper.mjs';

// A tap near a place counts as right. If the place is larger than that distance, a tap anywhere on it must count too,
// so its location stores points all over it, as an area's location stores points along its outline.

const STEP = 50; // km between the points
const RIVER_STEP = 30;
const LARGE = 1500; // square kilometres
const NEAR = 0.3; // degrees that a lake's pin may lie beside its shape
const folder = 'debian/usr/share/magics/10m';

/** Points of a large place as latitude, longitude, latitude and so on; nothing for a small one. */
export function extentOf(place, listKey) {
  const points = place.lines || place.path ? alongRiver(place) : spreadOver(shapeOf(place, listKey));
  return points.flatMap(([lng, lat]) => [toStep(lat), toStep(lng)]);
}

function shapeOf({ lat, lng, reach }, listKey) {
  const at = [lng, lat];
  if (reach) {
    const land = landmasses().find((mass) => isInside(at, mass));
    const [east, north] = [reach[0] / (111.2 * Math.cos((lat * Math.PI) / 180)), reach[1] / 111.2];
    const isWithin = ([x, y]) =>
      ((x - lng) / east) ** 2 + ((y - lat) / north) ** 2 <= 1 && isInside([x, y], land);
    return { box: [lng - east, lat - north, lng + east, lat + north], isWithin, edge: [] };
  }
  const shapes = listKey === 'islands' ? landmasses() : listKey === 'lakes' ? lakes() : [];
  const shape =
    shapes.find((each) => isInside(at, each)) ?? (listKey === 'lakes' ? nearestTo(at, shapes) : null);
  if (!shape || areaOf(shape) < LARGE) return null;
  const [ring] = polygonsOf(shape)[0];
  const edge = pointsAlong(ring, Math.ceil(ringLength(ring) / STEP));
  const spread = (axis, choose) => choose(...ring.map((point) => point[axis]));
  return {
    box: [spread(0, Math.min), spread(1, Math.min), spread(0, Math.max), spread(1, Math.max)],
    isWithin: (point) => isInside(point, shape),
    edge,
  };
}

const nearestTo = (at, shapes) =>
  shapes.find((shape) => polygonsOf(shape)[0][0].some(([x, y]) => Math.hypot(x - at[0], y - at[1]) < NEAR));

function spreadOver(shape) {
  if (!shape) return [];
  const [west, south, east, north] = shape.box;
  const points = [...shape.edge];
  for (let lat = south; lat <= north; lat += STEP / 111.2) {
    const step = STEP / (111.2 * Math.max(0.05, Math.cos((lat * Math.PI) / 180)));
    for (let lng = west; lng <= east; lng += step) if (shape.isWithin([lng, lat])) points.push([lng, lat]);
  }
  return points;
}

/**
 * Finds a river by its names in the source. Some names have lost letters and some rivers share theirs, so `within` may
 * limit the search to a box.
 */
function alongRiver({ key, lines = [], path: drawn, within = [-180, -90, 180, 90] }) {
  const bare = (name) => name.replace(/[^a-z]/gi, '');
  const names = new Set(lines.map(bare));
  const [west, south, east, north] = within;
  const isNear = ([x, y]) => x >= west && x <= east && y >= south && y <= north;
  const parts = drawn
    ? [drawn]
    : rivers()
        .filter(({ name, line }) => names.has(bare(name)) && isNear(line[0]))
        .map(({ line }) => line);
  if (parts.length === 0) throw new Error(`No river ${key}`);
  const points = [];
  for (const line of parts) {
    for (const point of pointsAlong(line, Math.ceil(ringLength(line) / RIVER_STEP) + 1)) {
      if (!points.some((other) => kilometres(other, point) < RIVER_STEP / 2)) points.push(point);
    }
  }
  return points;
}

/** Runs mapshaper on a source and reads the result, once for all callers. */
function prepared(name, read, ...commands) {
  let made;
  return () => {
    if (made) return made;
    if (!fs.existsSync(path.join(work, name)))
      mapshaper(...commands, `-o ${name} format=geojson precision=0.001 force`);
    made = read(readJson(work, name));
    return made;
  };
}
const geometries = ({ features, geometries: bare }) =>
  (bare ?? features.map(({ geometry }) => geometry)).filter(Boolean);

const landmasses = prepared(
  'landmasses.json',
  geometries,
  ['-i', path.join(sources, folder, 'ne_10m_land.shp')],
  '-explode',
  '-simplify interval=4000',
);
const lakes = prepared('lake-shapes.json', geometries, '-i all-lakes.json', '-simplify interval=1000');
const rivers = prepared(
  'river-lines.json',
  ({ features }) =>
    features.flatMap(({ properties: { name }, geometry }) =>
      (geometry.type === 'LineString' ? [geometry.coordinates] : geometry.coordinates).map((line) => ({
        name,
        line,
      })),
    ),
  ['-i', path.join(sources, folder, 'ne_10m_rivers_lake_centerlines.shp'), 'encoding=latin1'],
  ['-filter', 'this.partCount > 0 && Boolean(name)'],
  '-simplify interval=3000',
);

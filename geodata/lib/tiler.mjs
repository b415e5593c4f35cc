import fs from 'node:fs';
import path from 'node:path';
import { zipSync } from 'fflate';
import vtpbf from 'vt-pbf';
import { packaged } from './files.mjs';

const EXTENT = 4096; // units across a tile
const BUFFER = 64; // units that shapes reach over the tile's edge, so that their outlines there stay hidden

/**
 * Cuts features into vector tiles of one zoom level and returns a map from "z/x/y" to bytes. Layers: { name, features
 * (GeoJSON), refine: changes the layer's projected shapes, given the size of a tile unit }. Neighbours share their
 * corner points, so rounding to tile units leaves no gaps between them.
 */
export function cutTiles(layers, zoom) {
  const tiles = new Map();
  for (const { name, features, refine = (all) => all } of layers) {
    const drawn = features.filter((feature) => feature.geometry).map((feature) => toShape(feature, zoom));
    const shapes = refine(drawn, 1 / (EXTENT * 2 ** zoom)).filter((shape) => shape.parts.length);
    split(shapes, 0, 0, 0, zoom, (x, y, inside) => {
      const cut = inside.map((shape) => toTileFeature(shape, x, y, zoom)).filter(Boolean);
      if (!cut.length) return;
      const key = `${zoom}/${x}/${y}`;
      if (!tiles.has(key)) tiles.set(key, {});
      tiles.get(key)[name] = { features: cut };
    });
  }
  return new Map(
    [...tiles].map(([key, tile]) => [key, vtpbf.fromGeojsonVt(tile, { version: 2, extent: EXTENT })]),
  );
}

/** Writes packaged/mapdata/<source>.zip. The same tiles always give the same file. */
export function writeArchive(source, tiles, extension = 'pbf') {
  const files = {};
  for (const key of [...tiles.keys()].sort()) files[`${key}.${extension}`] = new Uint8Array(tiles.get(key));
  const zip = zipSync(files, { level: extension === 'pbf' ? 9 : 0, mtime: '2020-01-01T00:00:00' });
  const file = path.join(packaged, 'mapdata', `${source}.zip`);
  fs.mkdirSync(path.dirname(file), { recursive: true });
  fs.writeFileSync(file, zip);
  console.log(`  ${source}: ${tiles.size} tiles, ${(zip.length / 1e6).toFixed(2)} MB`);
}

// World coordinates run from 0 to 1, eastwards and southwards.
const worldX = (longitude) => longitude / 360 + 0.5;
function worldY(latitude) {
  const sine = Math.sin((latitude * Math.PI) / 180);
  const y = 0.5 - (0.25 * Math.log((1 + sine) / (1 - sine))) / Math.PI;
  return Math.min(1.5, Math.max(-0.5, y));
}

/** Converts projected areas back to GeoJSON, cut at the antimeridian and at the edges of the map. */
export function toGeoJson(shapes) {
  const toDegrees = ([x, y]) => [
    Math.min(180, Math.max(-180, (x - 0.5) * 360)),
    y > 1 ? -90 : (Math.atan(Math.sinh(Math.PI * (1 - 2 * y))) * 180) / Math.PI,
  ];
  const features = shapes.map(({ parts, tags }) => ({
    type: 'Feature',
    properties: tags,
    geometry: {
      type: 'MultiPolygon',
      coordinates: parts.map((rings) => rings.map((ring) => ring.map(toDegrees))),
    },
  }));
  return { type: 'FeatureCollection', features };
}

/** A shape: { line, tags, parts: [rings: [points: [x, y]]] }, outer ring first. */
function toShape({ geometry, properties }, zoom) {
  const line = geometry.type.endsWith('LineString');
  const lists = geometry.type.startsWith('Multi') ? geometry.coordinates : [geometry.coordinates];
  const project = (ring) => ring.map(([longitude, latitude]) => [worldX(longitude), worldY(latitude)]);
  let parts;
  if (line) parts = lists.map((points) => [project(points)]);
  else {
    const hidden = (2 * BUFFER) / EXTENT / 2 ** zoom;
    parts = lists.map((rings) => rings.map((ring, i) => wind(hideSeam(project(ring), hidden), i === 0)));
  }
  return { line, tags: properties, parts };
}

export function range(ring, axis) {
  let low = Number.POSITIVE_INFINITY;
  let high = Number.NEGATIVE_INFINITY;
  for (const point of ring) {
    if (point[axis] < low) low = point[axis];
    if (point[axis] > high) high = point[axis];
  }
  return [low, high];
}

/** Shapes are cut at the antimeridian. Moving that edge out of the tile keeps it from being drawn as a border. */
function hideSeam(ring, distance) {
  const side = ([x]) => (Math.abs(x - 1) < 1e-9 ? 1 : Math.abs(x) < 1e-9 ? -1 : 0);
  if (!ring.some((point) => side(point))) return ring;
  const open = ring.slice(0, -1);
  const result = [];
  open.forEach((point, i) => {
    const here = side(point);
    const before = here !== 0 && side(open.at(i - 1)) === here;
    const after = here !== 0 && side(open[(i + 1) % open.length]) === here;
    const moved = [point[0] + here * distance, point[1]];
    if (before && after) result.push(moved);
    else if (before) result.push(moved, point);
    else if (after) result.push(point, moved);
    else result.push(point);
  });
  return [...result, result[0]];
}

/** Outer rings run clockwise on the screen, holes the other way round. */
export function wind(ring, outer) {
  return area(ring) > 0 === outer ? ring : ring.slice().reverse();
}
function area(ring) {
  let sum = 0;
  for (let i = 0, j = ring.length - 1; i < ring.length; j = i++) {
    sum += ring[j][0] * ring[i][1] - ring[i][0] * ring[j][1];
  }
  return sum;
}

/** Splits the shapes in halves until each part belongs to a single tile of the wanted zoom level. */
function split(shapes, z, x, y, zoom, done) {
  if (!shapes.length) return;
  if (z === zoom) return done(x, y, shapes);
  const edge = BUFFER / EXTENT / 2 ** zoom;
  const half = 1 / 2 ** (z + 1);
  for (const column of [2 * x, 2 * x + 1]) {
    const strip = clip(shapes, 0, column * half - edge, (column + 1) * half + edge);
    for (const row of [2 * y, 2 * y + 1]) {
      split(clip(strip, 1, row * half - edge, (row + 1) * half + edge), z + 1, column, row, zoom, done);
    }
  }
}

function clip(shapes, axis, low, high) {
  const result = [];
  for (const shape of shapes) {
    const parts = [];
    for (const part of shape.parts) {
      const [min, max] = range(part[0], axis);
      if (max < low || min > high) continue;
      if (min >= low && max <= high) parts.push(part);
      else if (shape.line) for (const piece of clipLine(part[0], axis, low, high)) parts.push([piece]);
      else {
        const outer = clipRing(part[0], axis, low, high);
        if (outer.length < 4) continue;
        const holes = part.slice(1).map((hole) => clipRing(hole, axis, low, high));
        parts.push([outer, ...holes.filter((hole) => hole.length >= 4)]);
      }
    }
    if (parts.length) result.push({ ...shape, parts });
  }
  return result;
}

function crossing(a, b, axis, at) {
  const share = (at - a[axis]) / (b[axis] - a[axis]);
  const other = a[1 - axis] + share * (b[1 - axis] - a[1 - axis]);
  return axis === 0 ? [at, other] : [other, at];
}

function clipRing(ring, axis, low, high) {
  const lower = clipSide(ring, axis, low, 1);
  return clipSide(lower, axis, high, -1);
}

/** Keeps the part of a ring on one side of a straight line; with `way` 1 the side of larger values. */
function clipSide(ring, axis, at, way) {
  const result = [];
  for (let i = 1; i < ring.length; i++) {
    const a = ring[i - 1];
    const b = ring[i];
    const from = (a[axis] - at) * way >= 0;
    const to = (b[axis] - at) * way >= 0;
    if (from) result.push(a);
    if (from !== to) result.push(crossing(a, b, axis, at));
  }
  if (result.length) result.push(result[0]);
  return result;
}

function clipLine(points, axis, low, high) {
  const pieces = [];
  let piece = [];
  const end = () => {
    if (piece.length > 1) pieces.push(piece);
    piece = [];
  };
  for (let i = 1; i < points.length; i++) {
    const a = points[i - 1];
    const b = points[i];
    const [first, last] = a[axis] <= b[axis] ? [a, b] : [b, a];
    if (last[axis] < low || first[axis] > high) {
      end();
      continue;
    }
    const inside = (point) => point[axis] >= low && point[axis] <= high;
    const bound = (point) => (point[axis] < low ? low : high);
    if (!piece.length) piece.push(inside(a) ? a : crossing(a, b, axis, bound(a)));
    piece.push(inside(b) ? b : crossing(a, b, axis, bound(b)));
    if (!inside(b)) end();
  }
  end();
  return pieces;
}

function toTileFeature(shape, x, y, zoom) {
  const scale = 2 ** zoom;
  const round = (points) => {
    const result = [];
    for (const [px, py] of points) {
      const point = [Math.round((px * scale - x) * EXTENT), Math.round((py * scale - y) * EXTENT)];
      const last = result.at(-1);
      if (!last || last[0] !== point[0] || last[1] !== point[1]) result.push(point);
    }
    return result;
  };
  const geometry = [];
  for (const part of shape.parts) {
    const [outer, ...holes] = part.map(round);
    if (shape.line) {
      if (outer.length > 1) geometry.push(outer);
    } else if (outer.length >= 4 && area(outer) > 0) {
      geometry.push(outer, ...holes.filter((hole) => hole.length >= 4 && area(hole) < 0));
    }
  }
  return geometry.length ? { type: shape.line ? 2 : 3, geometry, tags: shape.tags } : null;
}

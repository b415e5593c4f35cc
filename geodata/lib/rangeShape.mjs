import { contours } from 'd3-contour';
import { isInside, polygonArea } from './geometry.mjs';
import { heightAt } from './heights.mjs';

const CELLS = 400; // across the longer side of a range
const FINEST = 1 / 60; // degrees
const COARSEST = 1 / 12; // degrees, as fine as the heights are known
/** Separate parts of a range are only drawn if they have at least this share of its area. */
const SMALLEST_PART = 0.03;

/**
 * The natural shape of a mountain range: what lies above its height within its rough outline. Narrow valleys and gaps
 * are closed and lone peaks left out, so that the range is one area that a finger hits.
 */
export function shapeOfRange({ outline, height }, heights) {
  const grid = gridAround(outline);
  const rough = { type: 'Polygon', coordinates: [[...outline, outline[0]]] };
  const high = new Float32Array(grid.width * grid.height);
  for (let y = 0, i = 0; y < grid.height; y++) {
    for (let x = 0; x < grid.width; x++, i++) {
      const point = grid.toDegrees([x + 0.5, y + 0.5]);
      if (heightAt(heights, point) > height && isInside(point, rough)) high[i] = 1;
    }
  }
  const soft = blur(blur(high, grid), grid);
  const [{ coordinates }] = contours().size([grid.width, grid.height]).thresholds([0.4])(soft);
  const parts = coordinates.map(([outer]) => [outer.map(grid.toDegrees)]);
  const least = SMALLEST_PART * Math.max(...parts.map(polygonArea));
  return { type: 'MultiPolygon', coordinates: parts.filter((part) => polygonArea(part) >= least) };
}

/** Square cells over an outline, with a margin; their size follows from that of the range. */
function gridAround(outline) {
  const [west, east] = spread(outline, 0);
  const [south, north] = spread(outline, 1);
  const squeeze = Math.cos((((south + north) / 2) * Math.PI) / 180);
  const longest = Math.max(north - south, (east - west) * squeeze);
  const cell = Math.min(COARSEST, Math.max(FINEST, longest / CELLS));
  // Kilometres over which the ground is smoothed: more for long ranges.
  const reach = Math.max(1, Math.round(Math.min(0.16, 0.03 + longest / 60) / cell));
  const margin = 2 * reach + 1;
  return {
    width: Math.ceil(((east - west) * squeeze) / cell) + 2 * margin,
    height: Math.ceil((north - south) / cell) + 2 * margin,
    reach,
    toDegrees: ([x, y]) => [west + ((x - margin) * cell) / squeeze, north - (y - margin) * cell],
  };
}

function spread(points, axis) {
  const values = points.map((point) => point[axis]);
  return [Math.min(...values), Math.max(...values)];
}

/** Replaces each cell by the mean of the cells around it. */
function blur(values, { width, height, reach }) {
  const along = (source, count, length, step, stride) => {
    const result = new Float32Array(source.length);
    for (let line = 0; line < count; line++) {
      const start = line * stride;
      let sum = 0;
      for (let i = -reach; i < length; i++) {
        if (i + reach < length) sum += source[start + (i + reach) * step];
        if (i - reach > 0) sum -= source[start + (i - reach - 1) * step];
        if (i >= 0) result[start + i * step] = sum / (2 * reach + 1);
      }
    }
    return result;
  };
  return along(along(values, height, width, 1, width), width, height, width, 1);
}

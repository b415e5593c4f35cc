import fs from 'node:fs';
import path from 'node:path';
import { NetCDFReader } from 'netcdfjs';
import { sources } from './files.mjs';

export const WIDTH = 4320; // cells of 1/12 degree
export const HEIGHT = 2161;

/** Heights and depths of the whole world in metres, row by row from the north pole, each from -180 degrees on. */
export function readHeights() {
  const file = path.join(sources, 'debian/usr/share/ferret-vis/data/etopo5.cdf');
  const values = new NetCDFReader(fs.readFileSync(file)).getDataVariable('ROSE');
  const heights = new Float32Array(WIDTH * HEIGHT);
  for (let y = 0; y < HEIGHT; y++) {
    for (let x = 0; x < WIDTH; x++) {
      heights[y * WIDTH + x] = values[(HEIGHT - 1 - y) * WIDTH + ((x + WIDTH / 2) % WIDTH)];
    }
  }
  return heights;
}

/** Mean over a square of cells that reaches `reach` cells to each side. Rows join at the antimeridian. */
export function smooth(heights, reach) {
  const across = new Float32Array(heights.length);
  const result = new Float32Array(heights.length);
  const size = 2 * reach + 1;
  for (let y = 0; y < HEIGHT; y++) {
    for (let x = 0; x < WIDTH; x++) {
      let sum = 0;
      for (let d = -reach; d <= reach; d++) sum += heights[y * WIDTH + ((x + d + WIDTH) % WIDTH)];
      across[y * WIDTH + x] = sum / size;
    }
  }
  for (let y = 0; y < HEIGHT; y++) {
    for (let x = 0; x < WIDTH; x++) {
      let sum = 0;
      for (let d = -reach; d <= reach; d++) {
        sum += across[Math.min(HEIGHT - 1, Math.max(0, y + d)) * WIDTH + x];
      }
      result[y * WIDTH + x] = sum / size;
    }
  }
  return result;
}

/** Height in metres at a point [longitude, latitude], between the centres of the cells around it. */
export function heightAt(heights, [lng, lat]) {
  const x = (lng + 180) * 12;
  const y = Math.min(HEIGHT - 1.001, Math.max(0, (90 - lat) * 12));
  const [left, top] = [Math.floor(x), Math.floor(y)];
  const row = (line) => {
    const at = (column) => heights[line * WIDTH + ((column + WIDTH) % WIDTH)];
    return at(left) + (x - left) * (at(left + 1) - at(left));
  };
  return row(top) + (y - top) * (row(top + 1) - row(top));
}

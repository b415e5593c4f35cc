import sharp from 'sharp';
import { HEIGHT, readHeights, smooth, WIDTH } from '../lib/heights.mjs';
import { writeArchive } from '../lib/tiler.mjs';

const MAX_ZOOM = 4;
const TILE = 256;
const LIGHT = (315 * Math.PI) / 180; // from the north-west, as maps are used to
const STEEP = 12; // how much heights are exaggerated
const STEPS = 5;
const SOUTH = (-60 * Math.PI) / 180; // the heights of the ice beyond are too rough to be shaded

/** Builds the archive "raster": hills and valleys as light and shade on transparent pictures. */
export default async function reliefTiles() {
  const land = smooth(
    readHeights().map((height) => Math.max(0, height)),
    1,
  );
  const tiles = new Map();
  for (let zoom = 0; zoom <= MAX_ZOOM; zoom++) {
    for (let x = 0; x < 2 ** zoom; x++) {
      const column = Array.from({ length: 2 ** zoom }, async (_, y) => {
        const image = shade(land, zoom, x, y);
        if (!image) return;
        const raw = { width: TILE, height: TILE, channels: 4 };
        const picture = sharp(image, { raw }).webp({ quality: 10, effort: 4 });
        tiles.set(`${zoom}/${x}/${y}`, await picture.toBuffer());
      });
      await Promise.all(column);
    }
  }
  writeArchive('raster', tiles, 'webp');
}

/** One tile: black where a slope lies in shade, white where it is lit, clear where the ground is flat. */
function shade(land, zoom, tileX, tileY) {
  const image = Buffer.alloc(TILE * TILE * 4);
  const size = TILE * 2 ** zoom;
  let visible = false;
  for (let row = 0; row < TILE; row++) {
    const mercator = Math.PI * (1 - (2 * (tileY * TILE + row + 0.5)) / size);
    const latitude = Math.atan(Math.sinh(mercator));
    if (latitude < SOUTH) break;
    const y = (90 - (latitude * 180) / Math.PI) * 12;
    const cell = 9277; // metres across a cell, north to south
    const reach = 1 / Math.max(0.1, Math.cos(latitude)); // cells as wide as one is high
    for (let column = 0; column < TILE; column++) {
      const x = ((tileX * TILE + column + 0.5) / size) * WIDTH;
      const east = (at(land, x + reach, y) - at(land, x - reach, y)) / (2 * cell);
      const south = (at(land, x, y + 1) - at(land, x, y - 1)) / (2 * cell);
      const light = STEEP * (east * Math.sin(LIGHT) - south * Math.cos(LIGHT));
      const strength = Math.min(1, Math.abs(light) / Math.hypot(1, light));
      const i = (row * TILE + column) * 4;
      image.fill(light < 0 ? 0 : 255, i, i + 3);
      // Few different opacities compress well. The map draws the relief faintly, so they suffice.
      image[i + 3] = Math.round(strength * STEPS) * (255 / STEPS);
      if (image[i + 3]) visible = true;
    }
  }
  return visible ? image : null;
}

/** The height at a point between the centres of cells. */
function at(land, x, y) {
  const left = Math.floor(x);
  const top = Math.min(HEIGHT - 2, Math.max(0, Math.floor(y)));
  const dx = x - left;
  const dy = Math.min(1, Math.max(0, y - top));
  const read = (column, row) => land[row * WIDTH + ((column + WIDTH) % WIDTH)];
  const upper = read(left, top) * (1 - dx) + read(left + 1, top) * dx;
  const lower = read(left, top + 1) * (1 - dx) + read(left + 1, top + 1) * dx;
  return upper * (1 - dy) + lower * dy;
}

/*
 * Shapes each range from the smoothed heights, stores them all in ranges.json, and simplifies and
 * clips that file anew for each zoom level and file name that cutAreaTiles passes to the callback.
 */
import path from 'node:path';
import { cutAreaTiles } from '../lib/areaTiles.mjs';
import { ranges } from '../lib/authoredAreas.mjs';
import { work, writeJson } from '../lib/files.mjs';
import { readHeights, smooth } from '../lib/heights.mjs';
import { mapshaper } from '../lib/mapshaper.mjs';
import { shapeOfRange } from '../lib/rangeShape.mjs';

const MAX_ZOOM = 6;
const DETAIL = [20000, 10000, 6000, 3000, 2000, 1000, 600]; // metres, by zoom level

/** Builds the archive "mountains": the natural shapes of the ranges, without water. */
export default function mountainTiles() {
  const heights = smooth(readHeights(), 1);
  const features = ranges.map((range) => ({
    type: 'Feature',
    properties: { key: range.key },
    geometry: shapeOfRange(range, heights),
  }));
  writeJson(path.join(work, 'ranges.json'), { type: 'FeatureCollection', features });
  // Overwrites ranges.json in place, which needs force. Where ranges overlap, max-id gives the
  // ground to the later one, so the zoom levels start from shapes without overlaps.
  mapshaper('-i ranges.json', '-clean overlap-rule=max-id', '-o force');
  cutAreaTiles('mountains', ranges, MAX_ZOOM, (zoom, file) => {
    mapshaper(
      '-i ranges.json',
      `-simplify interval=${DETAIL[zoom]} keep-shapes`,
      `-clip countries-${zoom}.json`,
      '-filter-islands min-area=100km2',
      `-o ${file} format=geojson precision=0.0001 force`,
    );
  });
}

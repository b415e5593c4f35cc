import fs from 'node:fs';
import path from 'node:path';
import { authored, readJson } from './files.mjs';
import { idOf } from './ids.mjs';

/** The lists in authored/areas of one category type ("marine" or "mountains"). */
export function areaLists(categoryType) {
  const folder = path.join(authored, 'areas');
  const lists = fs
    .readdirSync(folder)
    .filter((file) => file.endsWith('.json'))
    .map((file) => readJson(folder, file));
  return lists.filter(({ category }) => category.categoryType === categoryType);
}

/** The number by which the map and the app know an area. It follows from the key, so it never changes. */
export const numberOf = (key) => Number.parseInt(idOf('area', key).slice(0, 7), 16);

/** Rough outlines as map features: one ring, or a list of rings. */
export function roughOutlines(areas) {
  return areas.map(({ key, outline }) => {
    const rings = typeof outline[0][0] === 'number' ? [outline] : outline;
    const closed = rings.map((ring) => [[...ring, ring[0]]]);
    return {
      type: 'Feature',
      properties: { key },
      geometry: { type: 'MultiPolygon', coordinates: closed },
    };
  });
}

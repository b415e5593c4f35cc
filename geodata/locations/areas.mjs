import { describeArea } from '../lib/areas.mjs';
import { areaCategories, mapIdsOf, ranges, seas } from '../lib/authoredAreas.mjs';
import { authored, readJson, work } from '../lib/files.mjs';
import { areaOf } from '../lib/geometry.mjs';
import { idOf } from '../lib/ids.mjs';
import { inEachLanguage } from '../lib/languages.mjs';
import { spreadScores } from '../lib/ranking.mjs';

const KINDS = [
  { areas: seas, locationType: 'marine', fine: 'marine-5.json', coarse: 'marine-1.json' },
  { areas: ranges, locationType: 'mountain', fine: 'mountains-6.json', coarse: 'mountains-4.json' },
];
/** Larger areas are described by their coarse shape: on the fine one each fjord would take points from the rest. */
const VAST = 1e6; // square kilometres

const articles = readJson(authored, 'names/area-articles.json');

/** Seas and mountain ranges with their categories. */
export function areaLocations() {
  const asked = new Set(areaCategories.flatMap(({ areas }) => areas));
  const locations = KINDS.flatMap(({ areas, locationType, fine, coarse }) => {
    const shapes = new Map([...readShapes(fine), ...readShapes(coarse).filter(isVast)]);
    const scores = spreadScores(areas, ({ score }) => score);
    return areas
      .filter(({ key }) => asked.has(key))
      .map((area) => toLocation(area, locationType, shapes.get(area.key), scores.get(area)));
  });
  const categories = areaCategories.map(({ areas, ...category }) => ({
    ...category,
    uuid: idOf('category', `areas/${category.key}`),
    locations: areas.map((key) => idOf('area', key)),
  }));
  return { locations, categories };
}

const readShapes = (file) =>
  readJson(work, file).features.map(({ properties, geometry }) => [properties.key, geometry]);
const isVast = ([, geometry]) => areaOf(geometry) > VAST;

function toLocation(area, locationType, shape, score) {
  const { key, name, names, bounds, centre } = area;
  if (!shape) throw new Error(`Nothing is left of the outline of ${key}`);
  const { ne_id, wikidataid } = mapIdsOf(area);
  return {
    uuid: idOf('area', key),
    locationType,
    sourceId: String(ne_id),
    wikidataId: wikidataid,
    ...describeArea(shape, { bounds, centre, points: 700 }),
    influence_score: score,
    ...inEachLanguage('title', names),
    ...inEachLanguage('wikipedia', { ...names, ...articles[name ?? key] }),
  };
}

import { describeArea } from '../lib/areas.mjs';
import { areaLists, numberOf } from '../lib/authoredAreas.mjs';
import { readJson, work } from '../lib/files.mjs';
import { idOf } from '../lib/ids.mjs';
import { inEachLanguage } from '../lib/languages.mjs';
import { spreadScores } from '../lib/ranking.mjs';

const KINDS = [
  { categoryType: 'marine', locationType: 'marine', outlines: 'marine-5.json' },
  { categoryType: 'mountains', locationType: 'mountain', outlines: 'mountains-6.json' },
];

/** Seas and mountain ranges, from the lists in authored/areas. */
export function areaLocations() {
  const locations = [];
  const categories = [];
  for (const { categoryType, locationType, outlines } of KINDS) {
    const { features } = readJson(work, outlines);
    const shapes = new Map(features.map(({ properties, geometry }) => [properties.key, geometry]));
    for (const { category, areas } of areaLists(categoryType)) {
      const own = areas.filter(({ ref }) => !ref);
      const scores = spreadScores(own, ({ score }) => score);
      for (const area of own) {
        const { key, names, wikipedia, wikidata, bounds } = area;
        if (!shapes.get(key)) throw new Error(`Nothing is left of the outline of ${key}`);
        locations.push({
          uuid: idOf('area', key),
          locationType,
          sourceId: String(numberOf(key)),
          wikidataId: wikidata ?? null,
          ...describeArea(shapes.get(key), { bounds, points: 500 }),
          influence_score: scores.get(area),
          ...inEachLanguage('title', names),
          ...inEachLanguage('wikipedia', { ...names, ...wikipedia }),
        });
      }
      categories.push({
        ...category,
        uuid: idOf('category', `areas/${category.key}`),
        locations: areas.map(({ key, ref }) => idOf('area', ref ?? key)),
      });
    }
  }
  return { locations, categories };
}

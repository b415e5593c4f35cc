/*
 * Turns the authored seas and mountain ranges into map locations and groups them into categories.
 * Shapes come from generated files, while names, scores and articles are authored. Categories and
 * locations are built separately and meet only through ids derived from the same area keys.
 */
import { describeArea } from '../lib/areas.mjs';
import { areaCategories, mapIdsOf, partsOf, ranges, seas } from '../lib/authoredAreas.mjs';
import { authored, readJson, work } from '../lib/files.mjs';
import { areaOf } from '../lib/geometry.mjs';
import { idOf } from '../lib/ids.mjs';
import { inEachLanguage } from '../lib/languages.mjs';
import { spreadScores } from '../lib/ranking.mjs';

const KINDS = [
  { areas: seas, locationType: 'marine', fine: 'marine-5.json', coarse: 'marine-1.json' },
  { areas: ranges, locationType: 'mountain', fine: 'mountains-6.json', coarse: 'mountains-4.json' },
];
/** Larger areas use their coarse shape: on the fine one, fjords would take too many of the points. */
const VAST = 1e6; // square kilometres

const articles = readJson(authored, 'names/area-articles.json');

/** Seas and mountain ranges with their categories. */
export function areaLocations() {
  // A retired area still gets a location below, even if no category lists it.
  const asked = new Set(areaCategories.flatMap(({ areas }) => areas));
  const locations = KINDS.flatMap(({ areas, locationType, fine, coarse }) => {
    // Later entries replace earlier ones with the same key, so the coarse shapes must come second.
    // An area of 2,000,000 square kilometres on the coarse map takes that shape; one of 300,000
    // keeps its fine one.
    const shapes = new Map([...readShapes(fine), ...readShapes(coarse).filter(isVast)]);
    // Scores are spread over all areas of the kind before the filter, so asking for fewer areas
    // doesn't shift the others.
    const scores = spreadScores(areas, ({ score }) => score);
    return areas
      .filter(({ key, retired }) => asked.has(key) || retired)
      .map((area) => {
        // If a whole is asked together with its parts, only its rest can be tapped, but the location describes all of
        // it.
        const whole = areas.find(({ key }) => key === area.name) ?? area;
        const parts = partsOf(area, areas).map(
          (key) => mapIdsOf(areas.find((part) => part.key === key)).ne_id,
        );
        return {
          ...toLocation(
            area,
            locationType,
            shapes.get(whole.key) ?? shapes.get(area.joins?.[0]),
            scores.get(area),
          ),
          wikidataId: mapIdsOf(whole).wikidataid,
          alt_iso: parts.join(',') || null,
        };
      });
  });
  // These ids must be formed exactly as in `toLocation`, or the category would point to no
  // location.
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
  // Stops the build instead of writing a location without an outline.
  if (!shape) throw new Error(`Nothing is left of the outline of ${key}`);
  return {
    uuid: idOf('area', key),
    locationType,
    sourceId: String(mapIdsOf(area).ne_id),
    ...describeArea(shape, { bounds, centre, points: 700 }),
    influence_score: score,
    ...inEachLanguage('title', names),
    ...inEachLanguage('wikipedia', { ...names, ...articles[name ?? key] }),
  };
}

import path from 'node:path';
import { unusedCorrections } from '../lib/corrections.mjs';
import { authored, readJson, records, writeJson } from '../lib/files.mjs';
import { idOf } from '../lib/ids.mjs';
import { inEachLanguage, LANGUAGES } from '../lib/languages.mjs';
import { spreadScores } from '../lib/ranking.mjs';
import { areaLocations } from '../locations/areas.mjs';
import { capitalLocations } from '../locations/capitals.mjs';
import { cityLocations } from '../locations/cities.mjs';
import { countryId, countryLocations } from '../locations/countries.mjs';
import { groupCategories } from '../locations/countryGroups.mjs';
import { authoredPlaces } from '../locations/places.mjs';
import { stateLocations } from '../locations/states.mjs';

/** Categories with more places than this have levels. Places that the player has to include don't count. */
const LEVELS_FROM = 15;
const isLong = (places) =>
  places.filter(({ dependent, disputed }) => !dependent && !disputed).length > LEVELS_FROM;

/** The records of the static database, a JSON file for each class. Links hold the id of the other record. */
export default function buildRecords() {
  const states = stateLocations();
  const cities = cityLocations();
  const places = authoredPlaces();
  const areas = areaLocations();
  const capitals = capitalLocations();
  const towns = [...capitals, ...cities.locations];
  const scores = spreadScores(towns, (town) => town.influence_score);
  for (const town of towns) town.influence_score = scores.get(town);
  // Of several locations with the same name the app finds the first one: the country Georgia, the capital Paris.
  const locations = [
    ...countryLocations(),
    ...capitals,
    ...states.locations,
    ...cities.locations,
    ...places.locations,
    ...areas.locations,
  ];
  dropNamesakes(locations);
  const categories = [
    groupCategories(),
    states.categories,
    cities.categories,
    places.categories,
    areas.categories,
  ].flat();

  const known = new Map(locations.map((location) => [location.uuid, location]));
  const rank = (id) => known.get(id).influence_score;
  const names = readJson(authored, 'place-topics.json');
  const topics = readJson(authored, 'topics.json').map((topic) => ({ ...names[topic.key], ...topic }));
  const topicId = ({ uuid, key }) => uuid ?? idOf('topic', key);
  const ids = new Map(topics.map((topic) => [topic.key, topicId(topic)]));

  write(
    'QVStaticTopic',
    topics
      .map((topic) => ({
        uuid: topicId(topic),
        priority: topic.priority,
        ...inEachLanguage('title', topic),
        categories: categories.filter((category) => category.topic === topic.key).map(({ uuid }) => uuid),
        icon: `topics/${topic.key}.svg`,
      }))
      .filter((topic) => topic.categories.length),
  );
  write(
    'QVStaticCategory',
    categories.map((category) => ({
      uuid: category.uuid,
      categoryType: category.categoryType,
      customType: category.customType ?? null,
      mapTypeString: category.mapType,
      isoType: category.isoType ?? null,
      priority: category.priority,
      levelsEnabled: category.levelsEnabled || isLong(category.locations.map((id) => known.get(id))),
      boundingBox: boundsOf(category, known),
      ...inEachLanguage('title', category.titles),
      ...inEachLanguage('shorttitle', category.shorttitles ?? category.titles),
      // The best known first.
      locations: category.locations.toSorted((a, b) => rank(b) - rank(a)),
      topic: ids.get(category.topic),
    })),
  );
  write('QVStaticLocation', locations);
  writeJson(path.join(records, 'daily.json'), { ...places.daily, ...cities.daily });
  console.log(`  ${categories.length} categories, ${locations.length} locations`);
  for (const place of unusedCorrections()) console.log(`  Corrected names, but no such place: ${place}`);
}

function boundsOf({ box }, known) {
  if (!box) return 'default';
  return box.country ? known.get(countryId(box.country)).boundingBox : box.join(',');
}

function write(name, rows) {
  writeJson(path.join(records, `${name}.json`), rows, { lines: true });
}

/**
 * If places with separate English articles would share a title in another language, only the best known keeps it. The
 * others open their English article instead of one about a namesake.
 */
function dropNamesakes(locations) {
  const known = locations.toSorted(
    (a, b) =>
      (b.locationType === 'country') - (a.locationType === 'country') ||
      b.influence_score - a.influence_score,
  );
  for (const language of LANGUAGES) {
    const field = `wikipedia_${language}`;
    const owners = new Map();
    for (const location of known) {
      const page = location[field];
      if (!page) continue;
      if (!owners.has(page)) owners.set(page, location.wikipedia_en);
      else if (owners.get(page) !== location.wikipedia_en) location[field] = null;
    }
  }
}

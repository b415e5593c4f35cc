import { readFileSync, writeFileSync } from 'node:fs';
import { distanceBetweenCoordinates } from '@shared/rules/distance';
import { QVStaticCountryMetrics } from '@/data/static/QVStaticCountryMetrics';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import type { DailyPlace } from '../../server/daily/places';
import { locations } from '../check/world';

// Writes the places that the daily challenge may ask for: points that a player can know, and that neither their names
// nor the bare map give away.

const LANGUAGES = ['de', 'en', 'es', 'fr', 'it'] as const;

/** What a kind of place belongs to, and how well known it has to be. Kinds that aren't here are never asked. */
const KINDS: Record<string, [family: DailyPlace['family'], fame: number]> = {
  capital: ['capital', 30],
  city: ['city', 62],
  statecapital: ['city', 62],
  sight: ['sight', 45],
  castle: ['sight', 50],
  church: ['sight', 50],
  monument: ['sight', 55],
  museum: ['sight', 55],
  skyscraper: ['sight', 55],
  bridge: ['sight', 50],
  historic: ['sight', 45],
  national_park: ['nature', 45],
  mountain: ['nature', 55],
  beach: ['nature', 50],
  sportswinter: ['nature', 55],
  placeofbirth: ['people', 45],
  musician: ['people', 45],
  athlete: ['people', 50],
  eventhistoric: ['history', 45],
  corporation: ['modern', 55],
  movie_set: ['modern', 50],
  science: ['modern', 55],
  amusementpark: ['modern', 60],
  racetrack: ['modern', 60],
  arena_soccer: ['modern', 55],
  event: ['modern', 60],
};

/** Kinds whose name is no place: the question is where they were, are or began. */
const QUESTIONS: Record<string, DailyPlace['question']> = {
  placeofbirth: 'birth',
  musician: 'birth',
  athlete: 'birth',
  corporation: 'headquarters',
  movie_set: 'film',
};

const kindOf = ({ locationType, customLocationType }: QVStaticLocation) => customLocationType || locationType;
const eachLanguage = (read: (language: (typeof LANGUAGES)[number]) => string | null) =>
  Object.fromEntries(
    LANGUAGES.flatMap((language) => {
      const text = read(language);
      return text ? [[language, text]] : [];
    }),
  );
const namesOf = (place: QVStaticLocation) => eachLanguage((language) => place[`title_${language}`]);

const TOWNS = ['city', 'capital', 'statecapital'];
const towns = locations.filter(({ locationType }) => TOWNS.includes(locationType));
const countries = locations.filter(({ locationType }) => locationType === 'country');

/** Names of towns and countries, which would tell where a sight is. */
const givenAway = new Set(
  [...countries, ...towns.filter(({ influence_score }) => influence_score > 50)]
    .flatMap((place) => LANGUAGES.map((language) => place[`title_${language}`] ?? ''))
    .filter((name) => name.length > 3),
);

/** "Royal Palace of Madrid", "Chain Bridge, Budapest". Towns and people are called what they are called. */
function tellsWhere(place: QVStaticLocation): boolean {
  const words = (place.title_en ?? '').split(/[\s,]+/);
  return words.some((_, from) =>
    words.some((__, to) => to >= from && givenAway.has(words.slice(from, to + 1).join(' '))),
  );
}

/** Nobody wants to race against the clock for these. */
const GRIM = /attack|assassin|bombing|massacre|disaster|genocide|holocaust|auschwitz|famine|crash|sinking/i;

/** Where people were born, companies are led and films play: a name, or one for each language. */
const answers: Record<string, string | Record<string, string>> = JSON.parse(
  readFileSync(new URL('../records/towns.json', import.meta.url), 'utf8'),
);

/** The middle of a town lies as near as that, in metres. */
const IN_TOWN = 40_000;

/** "Where was Mozart born?", in all languages. */
function getAnswer(place: QVStaticLocation): Record<string, string> {
  const answer = answers[place.uuid];
  if (!answer) throw new Error(`In which town? ${place.title_en}`);
  if (typeof answer !== 'string') return answer;
  const town = towns.find(
    (one) =>
      one.title_en === answer &&
      distanceBetweenCoordinates(place.getCoordinates(), one.getCoordinates()) < IN_TOWN,
  );
  return town ? namesOf(town) : eachLanguage(() => answer);
}

const continents = new Map(
  QVStaticCountryMetrics.getAll().items.map(({ iso3, subregion, continent }) => [
    iso3,
    subregion ?? continent,
  ]),
);

const places = locations.flatMap((place): DailyPlace[] => {
  const kind = kindOf(place);
  const [family, fame] = KINDS[kind] ?? [null, 0];
  const country = place.countryLocation?.adm0_a3;
  const region = country && continents.get(country);
  if (!family || !region || place.influence_score < fame) return [];
  if (place.lat === null || place.lng === null || place.disputed || place.dependent) return [];
  if (GRIM.test(place.title_en ?? '')) return [];
  const question = QUESTIONS[kind];
  const names = namesOf(place);
  const answer = question && getAnswer(place);
  // The film "Chicago".
  if (answer && LANGUAGES.some((language) => names[language]?.includes(answer[language]))) return [];
  if (!['capital', 'city', 'people'].includes(family) && tellsWhere(place)) return [];
  return [
    {
      id: place.uuid,
      family,
      kind,
      fame: Math.round(place.influence_score),
      lat: Math.round(place.lat * 1e5) / 1e5,
      lon: Math.round(place.lng * 1e5) / 1e5,
      country,
      region,
      names,
      articles: eachLanguage((language) => place[`wikipedia_${language}`]),
      ...(question && { question, answer }),
    },
  ];
});

const rows = places.sort((a, b) => (a.id < b.id ? -1 : 1)).map((place) => JSON.stringify(place));
writeFileSync(new URL('../../server/daily/places.json', import.meta.url), `[\n${rows.join(',\n')}\n]\n`);
console.log(`  ${places.length} places`);

import { readFileSync, writeFileSync } from 'node:fs';
import { distanceBetweenCoordinates } from '@shared/rules/distance';
import { QVStaticCountryMetrics } from '@/data/static/QVStaticCountryMetrics';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import type { DailyPlace } from '../../server/daily/places';
import { locations } from '../check/world';

// Writes the places that the daily challenge may ask for: points on the map that players can know, and that neither
// their names nor the map without names give away.

const LANGUAGES = ['de', 'en', 'es', 'fr', 'it'] as const;

/**
 * For each kind of place the family it belongs to, and by how much its scores have to be multiplied to say how well known
 * a place is: each list has a scale of its own. Other kinds are never asked for.
 */
const KINDS: Record<string, [family: DailyPlace['family'], scale: number]> = {
  capital: ['capital', 1],
  city: ['city', 0.94],
  statecapital: ['city', 0.94],
  sight: ['sight', 1],
  castle: ['sight', 0.9],
  church: ['sight', 0.9],
  monument: ['sight', 0.88],
  museum: ['sight', 0.88],
  skyscraper: ['sight', 0.85],
  bridge: ['sight', 0.87],
  historic: ['history', 0.93],
  national_park: ['nature', 0.89],
  nature: ['nature', 0.93],
  mountain: ['nature', 0.88],
  beach: ['nature', 0.87],
  sportswinter: ['nature', 0.86],
  placeofbirth: ['people', 0.87],
  musician: ['people', 0.87],
  athlete: ['people', 0.82],
  eventhistoric: ['history', 0.88],
  corporation: ['modern', 0.82],
  movie_set: ['modern', 0.82],
  science: ['modern', 0.82],
  amusementpark: ['modern', 0.75],
  racetrack: ['modern', 0.76],
  arena_soccer: ['modern', 0.78],
  event: ['modern', 0.62],
};

/** The least fame of a place. Capitals always have it, as players may know the country. */
const LEAST = 50;
/** At most this many of a country's best known places, so that no country comes up too often. */
const MOST_OF_A_COUNTRY = 40;
/** At most this many around each town, because they take turns: Paris isn't asked for again within a month. */
const MOST_OF_A_TOWN = 8;
/** A region with fewer places than this also gets less known ones. */
const LEAST_OF_A_REGION = 30;
const LOWERED_BY = 12;

/** Kinds whose names aren't places: the question asks where they were, are or began. */
const QUESTIONS: Record<string, DailyPlace['question']> = {
  placeofbirth: 'placeofbirth',
  musician: 'placeofbirth',
  athlete: 'placeofbirth',
  corporation: 'corporation',
  movie_set: 'movie_set',
};

interface Notes {
  /**
   * The towns where people were born, companies have their seat and films are set, as one name or one for each language.
   */
  towns: Record<string, string | Record<string, string>>;
  /** Sights that nature made. */
  natural: string[];
  /** How well known cities are. Their scores also say in which order they are learnt: capitals before other towns. */
  fame: Record<string, number>;
  /** Cities that players could look for in another country. */
  ambiguous: string[];
}

/** What the build of the records noted for this step, by id. */
const notes: Notes = JSON.parse(readFileSync(new URL('../records/daily.json', import.meta.url), 'utf8'));
const natural = new Set(notes.natural);
const ambiguous = new Set(notes.ambiguous);

const kindOf = ({ uuid, locationType, customLocationType }: QVStaticLocation) =>
  natural.has(uuid) ? 'nature' : customLocationType || locationType;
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
const knownTowns = towns.filter(({ influence_score }) => influence_score > 50);

/** Metres within which a place belongs to a town. */
const IN_TOWN = 40_000;
const isNear = (one: QVStaticLocation, other: QVStaticLocation, metres = IN_TOWN) =>
  distanceBetweenCoordinates(one.getCoordinates(), other.getCoordinates()) < metres;

/** Only whole words are compared: "Pont d'Avignon" names Avignon, "Romania" doesn't name Oman. */
const toWords = (name: string) => ` ${name.replace(/[^\p{L}\p{M}]+/gu, ' ').trim()} `;

/**
 * Whether the name tells in any language where the place is, as "Royal Palace of Madrid" and "Tivoli in Kopenhagen" do.
 * Towns are exempt.
 */
function tellsWhere(place: QVStaticLocation): boolean {
  const around = knownTowns.filter((town) => isNear(town, place));
  return [place.countryLocation, ...around].some((area) =>
    LANGUAGES.some((language) => {
      const [name, answer] = [place[`title_${language}`], area?.[`title_${language}`]];
      return name && answer && toWords(name).includes(toWords(answer));
    }),
  );
}

/** Places of violence and death, which don't suit a race against the clock. */
const GRIM =
  /attack|assassin|bombing|massacre|disaster|accident|genocide|holocaust|auschwitz|famine|crash|sinking|battle|landings|storming|omaha|schindler|pianist/i;

/** Names that several places share, or that stand for a custom rather than a place. */
const UNCLEAR = [
  'Airbus',
  'Asaro Mudmen',
  'Atlantis Paradise Island',
  'Basilica of Our Lady of Peace',
  'Bridge of Sighs',
  'Corcovado',
  'Disneyland',
  'Eagle Hunters of Bayan-Ölgii',
  'IKEA',
  'Jesuit Mission of Trinidad',
  'Kimberley',
  'Landing of Columbus',
  'Mount Hagen Show',
  'North Island',
  'Spirit Houses of the Sepik',
  'Stilt Fishing, Weligama',
  'Volcán de Fuego',
  'White Island',
];

/** They stretch over hundreds of kilometres or lie in two towns, so that a right tap could be far from their point. */
const WIDE = [
  'Great Barrier Reef',
  'Kruger',
  'Skeleton Coast',
  'Sundarbans',
  "Tassili n'Ajjer",
  'Winter Olympics 2026',
];

/** Their names tell where they are in other words than the name of a town or country. */
const TELLING = [
  'British Museum',
  'Grand Egyptian Museum',
  'Guiana Space Centre',
  'Hungaroring',
  'Moai of Easter Island',
  'Svalbard Seed Vault',
];

/** Sights that are better known than this are meant when somebody says their name. */
const MEANT = 70;

/** Whether the encyclopedia has to tell a sight from others of its name in any language: "Rotes Fort (Delhi)". */
const isOneOfMany = (sight: QVStaticLocation) =>
  sight.influence_score < MEANT &&
  LANGUAGES.some((language) =>
    [' (', ', '].some((sign) =>
      sight[`wikipedia_${language}`]?.startsWith(`${sight[`title_${language}`]}${sign}`),
    ),
  );

const LEFT_OUT = new Set([...UNCLEAR, ...WIDE, ...TELLING]);

/** Metres within which a city is the same as the capital: Delhi and New Delhi. */
const SAME_TOWN = 5000;
const isCapitalToo = (place: QVStaticLocation) =>
  towns.some((town) => town.locationType === 'capital' && town !== place && isNear(town, place, SAME_TOWN));

/** How well known a place is. Who doesn't know a capital may still find its country. */
function fameOf(place: QVStaticLocation): number {
  const own = notes.fame[place.uuid] ?? place.influence_score;
  const country = place.locationType === 'capital' ? place.countryLocation?.influence_score : null;
  return country ? (own + country) / 2 : own;
}

/** The lowest value for how well known a town is, as players who don't know it may still know its country. */
const SMALL_TOWN = 40;
const GREAT = 80;

/** The answer to "Where was Mozart born?" in all languages, and how well known that town is. */
function getAnswer(place: QVStaticLocation): { answer: Record<string, string>; fame: number } {
  const name = notes.towns[place.uuid];
  if (!name) throw new Error(`In which town? ${place.title_en}`);
  const town = towns.find(
    (one) => one.title_en === (typeof name === 'string' ? name : name.en) && isNear(one, place),
  );
  const names = town ? namesOf(town) : eachLanguage(() => String(name));
  return {
    answer: typeof name === 'string' ? names : name,
    fame: Math.max(SMALL_TOWN, town ? fameOf(town) : 0),
  };
}

const regions = new Map(
  QVStaticCountryMetrics.getAll().items.map(({ iso3, subregion }) => [iso3, subregion]),
);

const areas = locations.filter(({ locationType }) => ['country', 'state'].includes(locationType));

/** The name; of a town that is called like a country or state, that of its article: "Québec (ville)". */
const clearNamesOf = (place: QVStaticLocation) =>
  eachLanguage((language) => {
    const name = place[`title_${language}`];
    const isArea = areas.some((area) => area[`title_${language}`] === name);
    return (isArea && place[`wikipedia_${language}`]) || name;
  });

/** The name with its country, unless one of them says the other: "Victoria, Seychelles", but "Santiago de Chile". */
const withCountry = (place: QVStaticLocation) =>
  eachLanguage((language) => {
    const both = [place, place.countryLocation].map((each) => each?.[`title_${language}`] ?? '');
    const [name, country] = both.map(toWords);
    return name.includes(country) || country.includes(name) ? both[0] : both.join(', ');
  });

interface Candidate {
  location: QVStaticLocation;
  place: DailyPlace;
  /** How well known the place is, or the person whose birthplace it is. `place.fame` is that of the answer. */
  known: number;
}

const candidates = locations.flatMap((place): Candidate[] => {
  const kind = kindOf(place);
  const [family, scale] = KINDS[kind] ?? [null, 0];
  const country = place.countryLocation?.adm0_a3;
  const region = country && regions.get(country);
  const known = Math.max(fameOf(place) * scale, kind === 'capital' ? LEAST : 0);
  if (!family || !region || known < LEAST - LOWERED_BY) return [];
  if (place.lat === null || place.lng === null || place.disputed || place.dependent) return [];
  // Rivers and archipelagos have no single point to tap.
  if (kind === 'nature' && place.boundary.length > 0) return [];
  if (GRIM.test(place.title_en ?? '') || LEFT_OUT.has(place.title_en ?? '')) return [];
  const names = clearNamesOf(place);
  const question = QUESTIONS[kind];
  const { answer, fame } = question ? getAnswer(place) : { answer: null, fame: fameOf(place) };
  // Small towns are only known for the greatest names.
  if (question && fame <= SMALL_TOWN && place.influence_score < GREAT) return [];
  // The answer would be in the name, as for the film "Chicago".
  if (answer && LANGUAGES.some((language) => names[language]?.includes(answer[language]))) return [];
  if (!TOWNS.includes(kind) && (tellsWhere(place) || isOneOfMany(place))) return [];
  if (family === 'city' && isCapitalToo(place)) return [];
  return [
    {
      location: place,
      known,
      place: {
        id: place.uuid,
        family,
        kind,
        fame: Math.round(fame * scale),
        lat: Math.round(place.lat * 1e5) / 1e5,
        lon: Math.round(place.lng * 1e5) / 1e5,
        country,
        region,
        names: ambiguous.has(place.uuid) ? withCountry(place) : names,
        articles: eachLanguage((language) => place[`wikipedia_${language}`]),
        ...(question && answer && { question, answer }),
      },
    },
  ];
});

const isInTown = (place: QVStaticLocation) => knownTowns.some((town) => isNear(town, place));

/** Far from towns, only the best known place counts: Old Faithful is the same answer as Yellowstone. */
const bestAround = candidates.filter(({ known, location }) => {
  const better = candidates.filter((other) => other.known > known && isNear(other.location, location));
  return better.length < (isInTown(location) ? MOST_OF_A_TOWN : 1);
});

const groupBy = (all: readonly Candidate[], field: 'country' | 'region') =>
  [...new Set(all.map(({ place }) => place[field]))].map((value) =>
    all.filter(({ place }) => place[field] === value).toSorted((a, b) => b.known - a.known),
  );
const places = groupBy(
  groupBy(bestAround, 'country').flatMap((best) => best.slice(0, MOST_OF_A_COUNTRY)),
  'region',
).flatMap((best) =>
  best.filter(({ known }, index) => known >= LEAST || index < LEAST_OF_A_REGION).map(({ place }) => place),
);
const rows = places.sort((a, b) => (a.id < b.id ? -1 : 1)).map((place) => JSON.stringify(place));
writeFileSync(new URL('../../server/daily/places.json', import.meta.url), `[\n${rows.join(',\n')}\n]\n`);
console.log(`  ${places.length} places`);

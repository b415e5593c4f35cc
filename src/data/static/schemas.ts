// What the read-only geodata database stores. The app's classes add their rules to these records; the
// builder of the packaged file writes with the bare records and needs nothing else of the app.
import type { DataLanguage } from '@/localisation/localizedString';
import { bool, dataClass, float, floats, int, inverse, link, links, text, texts } from '@/platform/database';
import type { QVStaticCategory } from './QVStaticCategory';
import type { QVStaticLocation } from './QVStaticLocation';
import type { QVStaticTopic } from './QVStaticTopic';

/** Rises when a field changes its name or its meaning: the app refuses a file of a newer version. */
export const STATIC_SCHEMA_VERSION = 42;

/** The languages in which places, topics and categories have names. */
export const DATA_LANGUAGE_CODES = [
  'de',
  'en',
  'es',
  'fr',
  'it',
  'ja',
  'ko',
  'nl',
  'pt',
  'ru',
  'zh',
] satisfies readonly DataLanguage[];

const optionalText = () => text().orNull;

/** One optional text per language: `title_de`, `title_en` and so on. */
function inEachLanguage<Name extends string>(name: Name) {
  const fields = DATA_LANGUAGE_CODES.map((code) => [`${name}_${code}`, optionalText()]);
  return Object.fromEntries(fields) as Record<`${Name}_${DataLanguage}`, ReturnType<typeof optionalText>>;
}

/** A group of categories, such as "Countries". */
export const TopicRecord = dataClass({
  name: 'QVStaticTopic',
  primaryKey: 'uuid',
  indexes: [['title_en']],
  fields: {
    uuid: text(),
    /** Highest first. */
    priority: int(),
    ...inEachLanguage('title'),
    categories: links<QVStaticCategory>('QVStaticCategory'),
    /** Address of the topic's picture. */
    icon: text(),
  },
});

/** What is learnt and played together: locations of one kind on one map. */
export const CategoryRecord = dataClass({
  name: 'QVStaticCategory',
  primaryKey: 'uuid',
  indexes: [['title_en']],
  fields: {
    uuid: text(),
    /** A value of `CategoryTypes`. */
    categoryType: text(),
    /** A value of `CustomLocationTypes`, for custom categories. */
    customType: text().orNull,
    /** A key of `MapTypeMapping`, such as "europe". */
    mapTypeString: text(),
    /** For states: the property of the map's features that holds the code in `iso`. */
    isoType: text().orNull,
    /** Within the topic, highest first. */
    priority: int(),
    dependent: bool(),
    disputed: bool(),
    levelsEnabled: bool(),
    numLevels: int().orNull,
    /** "north,east,south,west" in degrees; "default" or "-90,-180,90,180" mean none. */
    boundingBox: text().orNull,
    ...inEachLanguage('title'),
    ...inEachLanguage('shorttitle'),
    locations: links<QVStaticLocation>('QVStaticLocation'),
    topic: link<QVStaticTopic>('QVStaticTopic'),
  },
});

/** A place or an area that the game asks for. */
export const LocationRecord = dataClass({
  name: 'QVStaticLocation',
  primaryKey: 'uuid',
  indexes: [['title_en'], ['locationType']],
  fields: {
    uuid: text(),
    /** "north,east,south,west" in degrees. */
    boundingBox: text().orNull,
    /** A value of `LocationTypes`. */
    locationType: text(),
    /** A value of `CustomLocationTypes`, for entries of themed categories. */
    customLocationType: text().orNull,
    /** The code that the state's map feature carries, and further ones separated by commas. */
    iso: text().orNull,
    alt_iso: text().orNull,
    /** The same for countries: "ADM0_A3" of the map feature. */
    adm0_a3: text().orNull,
    alt_adm0_a3: text().orNull,
    /** "GU_A3" of the map feature, only where the map tells a part of a country from the rest. */
    gu_a3: text().orNull,
    /** "ne_id" (mountains, seas) or "uuid" (custom areas) of the map feature. */
    sourceId: text().orNull,
    wikidataId: text().orNull,
    /** Address of a picture of the place. */
    imageUrl: text().orNull,
    lat: float().orNull,
    lng: float().orNull,
    tiny: bool(),
    disputed: bool(),
    dependent: bool(),
    /** How well known the place is; levels go from the highest to the lowest. */
    influence_score: float(),
    dependentLocation: link<QVStaticLocation>('QVStaticLocation'),
    countryLocation: link<QVStaticLocation>('QVStaticLocation'),
    capitalLocation: link<QVStaticLocation>('QVStaticLocation'),
    ...inEachLanguage('title'),
    /** Page names of the encyclopedia article. */
    ...inEachLanguage('wikipedia'),
    ...inEachLanguage('subtitle'),
    noReverseQuestion: bool(),
    de_titleWithArticle: text().orNull,
    de_gender: text().orNull,
    de_questionType: text().orNull,
    categories: inverse<QVStaticCategory>('QVStaticCategory', 'locations'),
  },
});

/** The outline of the location with the same id, in a file of its own, because the app starts without it. */
export const OutlineRecord = dataClass({
  name: 'QVStaticOutline',
  primaryKey: 'uuid',
  fields: {
    uuid: text(),
    /** Latitude and longitude of the first point, of the second and so on. */
    boundary: floats(),
  },
});

/** The numbers and properties of one country. */
export const CountryMetricsRecord = dataClass({
  name: 'QVStaticCountryMetrics',
  primaryKey: 'iso3',
  fields: {
    /** The country's "ADM0_A3" on the map. */
    iso3: text(),
    population: int(),
    landlocked: bool(),
    island: bool(),
    continent: text().orNull,
    region: text().orNull,
    subregion: text().orNull,
    landBorderCount: int(),
    languages: texts(),
    currency: text().orNull,
    drivesOnLeft: bool(),
    memberships: texts(),
    /** Takes part in the modes that ask for countries by criteria. */
    eligible: bool(),
    /** Square kilometres. */
    area: float(),
    influenceScore: float(),
    datasetVersion: int(),
  },
});

/** One further fact about one country. */
export const CountryFactRecord = dataClass({
  name: 'QVStaticCountryFact',
  primaryKey: 'id',
  fields: {
    id: text(),
    /** The country's "ADM0_A3" on the map. */
    iso3: text(),
    key: text(),
    value: text(),
    /** "bool", "int" or, for plain text, another name. */
    valueType: text(),
  },
});

/** A ready-made criterion that some countries fulfil. */
export const CountryCriterionRecord = dataClass({
  name: 'QVStaticCountryCriterion',
  primaryKey: 'id',
  fields: {
    id: text(),
    kind: text(),
    qualifyingCount: int(),
    datasetVersion: int(),
    /** The test, as JSON text. */
    specJson: text(),
    /** Set when the criterion tests the facts of this key, empty when it tests the metrics. */
    factKey: text().orNull,
    ...inEachLanguage('label'),
  },
});

/** All tables of the packaged file, for the program that writes it. */
export const STATIC_RECORDS = [
  CategoryRecord,
  LocationRecord,
  TopicRecord,
  CountryMetricsRecord,
  CountryFactRecord,
  CountryCriterionRecord,
];

import { articleFields, articlesOfTown, spelledArticles } from '../lib/articles.mjs';
import { countryOfCapital } from '../lib/capitalCities.mjs';
import { articlesOfCity, missingNames, namesOfCity } from '../lib/cityNames.mjs';
import { fameOfCity, famousCities, ranks, scoreOfCity, titleOfCity } from '../lib/cityScores.mjs';
import { correct } from '../lib/corrections.mjs';
import { countries } from '../lib/countries.mjs';
import { authored, readJson } from '../lib/files.mjs';
import { kilometres } from '../lib/geometry.mjs';
import { tellingArticles } from '../lib/homonyms.mjs';
import { idOf } from '../lib/ids.mjs';
import { inEachLanguage, LANGUAGES } from '../lib/languages.mjs';
import { MAP_BOXES } from '../lib/mapBoxes.mjs';
import { fold, placesOf } from '../lib/places.mjs';
import { isAmbiguous } from './ambiguous.mjs';
import { countryId, namesOfCountry } from './countries.mjs';

const IN_WORLD = 200;
const IN_CONTINENT = 90;
const SUBURB = 14; // km: a place nearer than this to a larger one is part of it
/**
 * A place this near to a larger one still counts as a city if it has this many people and this share of the larger
 * one's.
 */
const OWN_CITY = { people: 80_000, share: 0.15 };
const LARGEST = 10;
/**
 * A place this near to the middle of a city, with at most this share of its people, is treated as the same city: New
 * Delhi and Delhi.
 */
const QUARTER = { distance: 3, share: 0.05 };
/** The code with which the list of places marks a part of a city. */
const SECTION = 'PPLX';
/** Countries whose capital isn't also the capital of a state. */
const NOT_OF_A_STATE = new Set(['USA', 'CAN', 'NLD']);

const byCode = new Map(countries.map((country) => [country.code, country]));
const titles = readJson(authored, 'city-titles.json');
const articles = readJson(authored, 'names/city-articles.json');

/** Cities of the world, of the continents and of many countries, and the capitals of states and provinces. */
export function cityLocations() {
  const seats = new Set();
  const categories = [...worldCategories(), ...readJson(authored, 'nations.json').flatMap(nationCategories)];
  for (const { categoryType, cities } of categories) {
    if (categoryType === 'statecapitals') for (const city of cities) seats.add(city);
  }
  const all = new Set(categories.flatMap(({ cities }) => cities));
  return {
    locations: [...all]
      .filter((city) => !countryOfCapital(city))
      .map((city) => toLocation(city, seats.has(city))),
    categories: categories.map(({ cities, ...category }) => ({
      ...category,
      locations: cities.map(idOfCity),
    })),
    // What only the daily challenge needs to know, by id.
    daily: {
      fame: Object.fromEntries([...all].map((city) => [idOfCity(city), fameOfCity(city)])),
      ambiguous: [...all].filter(isAmbiguous).map(idOfCity),
    },
  };
}

const idOfCity = (city) =>
  countryOfCapital(city) ? idOf('capital', countryOfCapital(city).code) : idOf('city', city.cityId);

function toLocation(city, isSeat) {
  const country = countries.find(({ alpha2 }) => alpha2 === city.country);
  const names = correct('city', country.code, namesOfCity(city, titleOfCity(city)));
  const own = articles[`${country.code} ${names.en}`];
  return {
    uuid: idOf('city', city.cityId),
    locationType: isSeat ? 'statecapital' : 'city',
    adm0_a3: country.code,
    lat: city.loc.coordinates[1],
    lng: city.loc.coordinates[0],
    influence_score: scoreOfCity(city),
    countryLocation: countryId(country.code),
    ...inEachLanguage('title', names),
    ...inEachLanguage('subtitle', namesOfCountry(country)),
    ...articleFields(
      articlesOfTown(names, {
        ...spelledArticles(country.code, names),
        ...articlesOfCity(city, names),
        ...(own?.en ? {} : tellingArticles(city, names, namesOfCountry(country).en)),
        ...own,
      }),
    ),
  };
}

function worldCategories() {
  return readJson(authored, 'country-groups.json')
    .filter(({ all, continent }) => all || continent)
    .map(({ key, mapType, priority, all, continent, also: shared = [], short, cities, citiesAlso = [] }) => {
      const members = new Set(
        countries.filter((c) => all || c.continent === continent).map(({ alpha2 }) => alpha2),
      );
      const known = famousCities.filter(({ country }) => members.has(country));
      // A continent has all of its capitals.
      const capitals = all ? [] : [...members].flatMap(placesOf).filter(isCapital);
      // Some capitals lie in a country that two continents share.
      const around = countries
        .filter(({ code, alpha2 }) => shared.includes(code) || members.has(alpha2))
        .flatMap(({ alpha2 }) => placesOf(alpha2));
      const also = citiesAlso.map((name) => findCity(around, name));
      const large = [...members]
        .flatMap(placesOf)
        .filter((place) => ranks.get(place.cityId) <= 6 && isCity(place));
      return {
        uuid: idOf('category', `cities/${key}`),
        topic: 'cities',
        categoryType: 'cities',
        mapType,
        priority,
        titles: cities,
        shorttitles: short,
        cities: choose([...known, ...large], all ? IN_WORLD : IN_CONTINENT, [...capitals, ...also]),
      };
    });
}

function nationCategories(nation) {
  const { code, mapType, cities: count, also = [], known = [], capitals: kind, seats, names } = nation;
  const country = byCode.get(code);
  const places = placesOf(country.alpha2);
  const shared = { mapType, shorttitles: namesOfCountry(country), box: boxOf(mapType, code) };
  const chosen = choose(
    places.filter(isCity),
    count,
    also.map((name) => findCity(places, name)),
  );
  for (const name of known) findCity(chosen, name);
  const result = [
    {
      ...shared,
      uuid: idOf('category', `cities/${code}`),
      topic: 'cities',
      categoryType: 'cities',
      priority: 60,
      titles: titlesFor('cities', code, names),
      cities: chosen,
    },
  ];
  if (kind) {
    result.push({
      ...shared,
      uuid: idOf('category', `state-capitals/${code}`),
      topic: 'state-capitals',
      categoryType: 'statecapitals',
      priority: country.fame,
      titles: titlesFor(kind, code, names),
      cities: seatsOf(places, code, seats),
    });
  }
  return result;
}

/** The capitals of a country's states. `seats` corrects errors in the list of places. */
function seatsOf(places, code, { also = [], not = [] } = {}) {
  const isSeat = (place) =>
    (place.featureCode === 'PPLA' || (place.featureCode === 'PPLC' && !NOT_OF_A_STATE.has(code))) &&
    !not.includes(titleOfCity(place));
  return [...places.filter(isSeat), ...also.map((name) => findCity(places, name))];
}

/** The largest of that name. */
function findCity(places, name) {
  const named = places.filter((place) => titleOfCity(place) === name);
  if (!named.length) throw new Error(`No city ${name}`);
  return named.sort((a, b) => b.population - a.population)[0];
}

const SEATS_OF_STATES = new Set(['PPLC', 'PPLA']);
const SEATS = new Set([...SEATS_OF_STATES, 'PPLA2']);

/**
 * Places without a name in most languages are too little known; a place with a name in all of them is always a city.
 */
const isCity = (place) =>
  famousCities.includes(place) ||
  (ranks.has(place.cityId) || SEATS.has(place.featureCode)
    ? missingNames(place) <= 1
    : missingNames(place) === 0 && place.featureCode !== SECTION);

/** Whether the place is the capital of an independent, undisputed country. */
const isCapital = (place) => countryOfCapital(place)?.of === '' && !countryOfCapital(place).disputed;

/**
 * The best known places, without suburbs and with each name only once. Cities beside a larger one and those of `also`
 * are added to the count.
 */
function choose(places, count, also = []) {
  const fame = new Map(places.map((place) => [place, fameOfCity(place)]));
  const ranked = [...fame.keys()].sort((a, b) => fame.get(b) - fame.get(a));
  const largest = new Set(places.toSorted((a, b) => b.population - a.population).slice(0, LARGEST));
  const names = new Set();
  const chosen = [];
  const take = (place) => {
    chosen.push(place);
    names.add(nameOf(place));
  };
  const near = (place) =>
    chosen.filter((other) => kilometres(other.loc.coordinates, place.loc.coordinates) < SUBURB);
  const beside = [];
  for (const place of ranked) {
    if (chosen.length === count) break;
    if (names.has(nameOf(place))) continue;
    if (near(place).length === 0) take(place);
    else beside.push(place);
  }
  const isOwn = (place) =>
    SEATS_OF_STATES.has(place.featureCode) ||
    (largest.has(place) && place.featureCode !== SECTION) ||
    near(place).every((other) => isCityBeside(place, other));
  for (const place of [...also, ...beside.filter(isOwn)]) {
    if (!names.has(nameOf(place)) && !chosen.some((other) => isQuarter(place, other))) take(place);
  }
  return chosen;
}

const nameOf = (place) => fold(titleOfCity(place));

const isQuarter = (place, city) =>
  place.country === city.country &&
  place.population < QUARTER.share * city.population &&
  kilometres(place.loc.coordinates, city.loc.coordinates) < QUARTER.distance;

function isCityBeside(place, other) {
  const { people, share } = OWN_CITY;
  return (
    place.featureCode !== SECTION &&
    place.population >= people &&
    place.population >= share * other.population
  );
}

/** Countries without a map of their own use a closer view of their continent's map. */
const boxOf = (mapType, code) =>
  readJson(authored, 'country-groups.json').some((group) => group.mapType === mapType)
    ? { country: code }
    : MAP_BOXES[mapType];

function titlesFor(kind, code, names) {
  const country = namesOfCountry(byCode.get(code));
  const usual = LANGUAGES.map((language) => [
    language,
    titles[kind][language].replace('{in}', names[language] ?? country[language]),
  ]);
  return { ...Object.fromEntries(usual), ...(kind === 'cities' ? {} : titles.own[code]) };
}

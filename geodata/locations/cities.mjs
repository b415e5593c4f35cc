import { articlesOfCity, missingNames, namesOfCity } from '../lib/cityNames.mjs';
import { famousCities, ranks, scoreOfCity, titleOfCity } from '../lib/cityScores.mjs';
import { correct } from '../lib/corrections.mjs';
import { countries } from '../lib/countries.mjs';
import { authored, readJson } from '../lib/files.mjs';
import { kilometres } from '../lib/geometry.mjs';
import { idOf } from '../lib/ids.mjs';
import { inEachLanguage, LANGUAGES } from '../lib/languages.mjs';
import { MAP_BOXES } from '../lib/mapBoxes.mjs';
import { fold, placesOf } from '../lib/places.mjs';
import { findCapital } from './capitals.mjs';
import { countryId, namesOfCountry } from './countries.mjs';

const IN_WORLD = 200;
const IN_CONTINENT = 90;
const SUBURB = 14; // km: a place nearer than this to a larger one is part of it
/** National capitals that aren't the seat of a state as well. */
const NOT_OF_A_STATE = new Set(['USA', 'CAN']);

const byCode = new Map(countries.map((country) => [country.code, country]));
const titles = readJson(authored, 'city-titles.json');
const articles = readJson(authored, 'names/city-articles.json');
const capitals = new Map(
  countries.filter(({ capital }) => capital).map((country) => [findCapital(country)?.cityId, country]),
);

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
      .filter((city) => !capitals.has(city.cityId))
      .map((city) => toLocation(city, seats.has(city))),
    categories: categories.map(({ cities, ...category }) => ({
      ...category,
      locations: cities.map(idOfCity),
    })),
  };
}

const idOfCity = ({ cityId }) =>
  capitals.has(cityId) ? idOf('capital', capitals.get(cityId).code) : idOf('city', cityId);

function toLocation(city, isSeat) {
  const country = countries.find(({ alpha2 }) => alpha2 === city.country);
  const names = correct('city', country.code, namesOfCity(city, titleOfCity(city)));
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
    ...inEachLanguage('wikipedia', {
      ...names,
      ...articlesOfCity(city),
      ...articles[`${country.code} ${names.en}`],
    }),
  };
}

function worldCategories() {
  return readJson(authored, 'country-groups.json')
    .filter(({ all, continent }) => all || continent)
    .map(({ key, mapType, priority, all, continent, short, cities }) => {
      const members = new Set(
        countries.filter((c) => all || c.continent === continent).map(({ alpha2 }) => alpha2),
      );
      const known = famousCities.filter(({ country }) => members.has(country));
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
        cities: choose([...known, ...large], all ? IN_WORLD : IN_CONTINENT),
      };
    });
}

function nationCategories({ code, mapType, cities: count, capitals: kind, seats, names }) {
  const country = byCode.get(code);
  const places = placesOf(country.alpha2);
  const shared = { mapType, shorttitles: namesOfCountry(country), box: boxOf(mapType, code) };
  const chosen = choose(places.filter(isCity), count);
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

/** The capitals of a country's states. `seats` tells where the list of places is wrong about them. */
function seatsOf(places, code, { also = [], not = [] } = {}) {
  const isSeat = (place) =>
    (place.featureCode === 'PPLA' || (place.featureCode === 'PPLC' && !NOT_OF_A_STATE.has(code))) &&
    !not.includes(titleOfCity(place));
  const find = (name) => {
    const named = places.filter((place) => titleOfCity(place) === name);
    if (!named.length) throw new Error(`No city ${name} in ${code}`);
    return named.sort((a, b) => b.population - a.population)[0];
  };
  return [...places.filter(isSeat), ...also.map(find)];
}

const SEATS = new Set(['PPLC', 'PPLA', 'PPLA2']);

/** Places that hardly any language has a name for are no fun to learn; one that all have a name for is known. */
const isCity = (place) =>
  famousCities.includes(place) ||
  (ranks.has(place.cityId) || SEATS.has(place.featureCode)
    ? missingNames(place) <= 1
    : missingNames(place) === 0 && place.featureCode !== 'PPLX');

/** The best known, without suburbs and without two of one name. */
function choose(places, count) {
  const chosen = [];
  for (const place of [...new Set(places)].sort((a, b) => scoreOfCity(b) - scoreOfCity(a))) {
    const clash = chosen.some(
      (other) =>
        fold(titleOfCity(other)) === fold(titleOfCity(place)) ||
        kilometres(other.loc.coordinates, place.loc.coordinates) < SUBURB,
    );
    if (!clash) chosen.push(place);
    if (chosen.length === count) break;
  }
  return chosen;
}

/** Countries without a map of their own are shown on their continent's, closer up. */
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

import fs from 'node:fs';
import path from 'node:path';
import { countryOfCapital } from './capitalCities.mjs';
import { englishName, missingNames } from './cityNames.mjs';
import { countries } from './countries.mjs';
import { readTable } from './csv.mjs';
import { authored, readJson, sources, work } from './files.mjs';
import { mapshaper } from './mapshaper.mjs';
import { fold, placesOf } from './places.mjs';

/** The rank of cities on maps, by GeoNames id: from 0 for Tokyo to 10 for small towns. */
function readRanks() {
  const file = 'cityranks.json';
  if (!fs.existsSync(path.join(work, file))) {
    const shapes = path.join(sources, 'debian/usr/share/magics/10m/ne_10m_populated_places_simple.shp');
    mapshaper(['-i', shapes], '-filter-fields scalerank,geonameid', `-o ${file} format=json force`);
  }
  return new Map(readJson(work, file).map(({ geonameid, scalerank }) => [geonameid, scalerank]));
}

export const ranks = readRanks();

const famous = readTable('famous-cities.csv');

/** Cities that people all over the world have heard of, the best known first. */
export const famousCities = famous.map(({ name, country, source }) => {
  const wanted = fold(source || name);
  const named = placesOf(country).filter((place) =>
    [place.name, englishName(place)].map(fold).includes(wanted),
  );
  const [city] = named.sort((a, b) => b.population - a.population);
  if (!city) throw new Error(`No city ${name} in ${country}`);
  return city;
});

/** The usual English name of a city. */
export function titleOfCity(city) {
  const i = famousCities.indexOf(city);
  return i < 0 ? englishName(city).replace(/-si$/, '') : famous[i].name;
}

const places = new Map(famousCities.map(({ cityId }, i) => [cityId, i]));

/**
 * How well known a city is, which decides whether it is asked for: 100 to 50 for famous cities, of which the first ones
 * stand out, and less for others, by their population and their rank on maps.
 */
export function fameOfCity(place) {
  const { cityId, population } = place;
  if (places.has(cityId)) return 100 - 50 * Math.sqrt(places.get(cityId) / places.size);
  const size = 10 * Math.log10(population + 1) - 30 + (10 - (ranks.get(cityId) ?? 10));
  return Math.min(49, Math.max(1, size - 2 * missingNames(place)));
}

/**
 * Towns that are better known than their size suggests, by country and name. They rank right after the famous cities.
 */
const known = new Map(
  readJson(authored, 'nations.json').flatMap(({ code, known: names = [] }) => {
    const { alpha2 } = countries.find((country) => country.code === code);
    return names.map((name, i) => [`${alpha2} ${name}`, 49.9 - i / 20]);
  }),
);

/**
 * The famous cities up to the first rank are better known than most capitals, those up to the second are as well known.
 */
const WORLD_CITIES = 110;
const GREAT_CITIES = 220;

/**
 * The score by which levels are ordered: first the cities of the world, then capitals by how well known their countries
 * are, then towns.
 */
export function scoreOfCity(place) {
  const rank = places.get(place.cityId) ?? Number.POSITIVE_INFINITY;
  if (rank < WORLD_CITIES) return 100 - (24 * rank) / WORLD_CITIES;
  const country = countryOfCapital(place);
  if (country) return country.of ? country.fame / 2 : 62 + (14 * country.fame) / 100;
  if (rank < GREAT_CITIES) return 75 - (12 * (rank - WORLD_CITIES)) / (GREAT_CITIES - WORLD_CITIES);
  if (places.has(place.cityId)) return 60 - (10 * rank) / places.size;
  return known.get(`${place.country} ${titleOfCity(place)}`) ?? fameOfCity(place);
}

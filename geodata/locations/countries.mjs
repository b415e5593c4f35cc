import { describeArea } from '../lib/areas.mjs';
import { articleFields } from '../lib/articles.mjs';
import { correct } from '../lib/corrections.mjs';
import { codeOf, countries, SUBUNITS } from '../lib/countries.mjs';
import { authored, readJson, work } from '../lib/files.mjs';
import { areaOf, kilometres, polygonArea, polygonsOf } from '../lib/geometry.mjs';
import { idOf } from '../lib/ids.mjs';
import { inEachLanguage, LANGUAGES } from '../lib/languages.mjs';
import { spreadScores } from '../lib/ranking.mjs';

// An id that the app knows: Northern Cyprus has no flag of its own, so flag questions leave it out.
const FIXED_IDS = { CYN: '2cc4607b-5b7c-44d9-880c-c0e29be1bdca' };
/** Disputed areas that belong to a country by law. A tap on one also counts for the country. */
const BY_LAW = { CYP: 'CYN', SOM: 'SOL' };
/** Countries smaller than this, in square kilometres, are dots on most maps. */
const TINY = 1200;
/**
 * If the largest island takes a smaller share of a country's width, the whole country would only be visible as dots.
 */
const SPECK = 1 / 30;

const regionNames = new Map(LANGUAGES.map((code) => [code, new Intl.DisplayNames(code, { type: 'region' })]));
const corrections = readJson(authored, 'names/countries.json');
const articles = readJson(authored, 'names/country-articles.json');
const frames = readJson(authored, 'country-frames.json');

export const countryId = (code) => FIXED_IDS[code] ?? idOf('country', code);

export function namesOfCountry({ code, alpha2 }) {
  const usual = alpha2 ? LANGUAGES.map((language) => [language, regionNames.get(language).of(alpha2)]) : [];
  return correct('country', code, { ...Object.fromEntries(usual), ...corrections[code] });
}

/** A location for each country and territory. */
export function countryLocations() {
  const shapes = new Map(
    readJson(work, 'countries-6.json').features.map((f) => [codeOf(f.properties), f.geometry]),
  );
  /** The country together with the disputed part that has a location of its own. */
  const wholeOf = (code) => ({
    type: 'MultiPolygon',
    coordinates: [code, BY_LAW[code]].filter(Boolean).flatMap((part) => polygonsOf(shapes.get(part))),
  });
  const scores = spreadScores(countries, ({ fame }) => fame);
  return countries.map((country) => {
    const { code, of, disputed } = country;
    const names = namesOfCountry(country);
    const subunit = SUBUNITS.has(code);
    const area = describeArea(wholeOf(code), frames[code]);
    return {
      uuid: countryId(code),
      locationType: 'country',
      adm0_a3: subunit ? of : code,
      alt_adm0_a3: BY_LAW[code] ?? null,
      gu_a3: subunit || code === 'FRA' ? code : null,
      ...area,
      tiny: areaOf(shapes.get(code)) < TINY || isScattered(shapes.get(code), area.boundingBox),
      disputed,
      dependent: of !== '',
      influence_score: scores.get(country),
      dependentLocation: of ? countryId(of) : null,
      capitalLocation: country.capital ? idOf('capital', code) : null,
      ...inEachLanguage('title', names),
      ...articleFields({ ...names, ...articles[code] }),
    };
  });
}

function isScattered(geometry, boundingBox) {
  const [north, east, south, west] = boundingBox.split(',').map(Number);
  const largest = Math.max(...polygonsOf(geometry).map(polygonArea));
  return Math.sqrt(largest) < SPECK * kilometres([west, south], [east, north]);
}

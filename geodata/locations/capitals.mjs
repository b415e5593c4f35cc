/*
 * Builds one location per capital, combining the matching place from the list of cities with
 * authored corrections, positions and articles. The country's code is the key throughout, also for
 * the id, which the modules for cities, countries and country groups derive in the same way to
 * refer to a capital.
 */
import { articleFields, articlesOfTown } from '../lib/articles.mjs';
import { findCapital } from '../lib/capitalCities.mjs';
import { namesOfCity } from '../lib/cityNames.mjs';
import { scoreOfCity } from '../lib/cityScores.mjs';
import { correct } from '../lib/corrections.mjs';
import { countries } from '../lib/countries.mjs';
import { authored, readJson } from '../lib/files.mjs';
import { idOf } from '../lib/ids.mjs';
import { inEachLanguage } from '../lib/languages.mjs';
import { countryId, namesOfCountry } from './countries.mjs';

const corrections = readJson(authored, 'names/capitals.json');
const articles = readJson(authored, 'names/capital-articles.json');
const positions = readJson(authored, 'capital-positions.json');

/** A location for each capital that the table of countries names. */
export function capitalLocations() {
  const withCapital = countries.filter(({ capital }) => capital);
  return withCapital.map((country) => {
    const { code, capital, of, disputed } = country;
    const place = findCapital(country);
    // Corrections come last and so replace single languages, leaving the other names as they were.
    const names = correct('capital', code, { ...namesOfCity(place, capital), ...corrections[code] });
    // Authored positions are [longitude, latitude], like GeoJSON. A capital without a matching
    // place needs one, as there are no coordinates to fall back on.
    const [lng, lat] = positions[code] ?? place.loc.coordinates;
    return {
      uuid: idOf('capital', code),
      locationType: 'capital',
      adm0_a3: code,
      lat,
      lng,
      disputed,
      dependent: of !== '',
      influence_score: place ? scoreOfCity(place) : country.fame / 2,
      countryLocation: countryId(code),
      ...inEachLanguage('title', names),
      ...inEachLanguage('subtitle', namesOfCountry(country)),
      ...articleFields(articlesOfTown(names, articles[code])),
    };
  });
}

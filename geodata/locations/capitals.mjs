import { namesOfCity } from '../lib/cityNames.mjs';
import { famousCities, scoreOfCity } from '../lib/cityScores.mjs';
import { correct } from '../lib/corrections.mjs';
import { countries } from '../lib/countries.mjs';
import { authored, readJson } from '../lib/files.mjs';
import { idOf } from '../lib/ids.mjs';
import { inEachLanguage } from '../lib/languages.mjs';
import { fold, placesOf } from '../lib/places.mjs';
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
    const names = correct('capital', code, { ...namesOfCity(place, capital), ...corrections[code] });
    const [lng, lat] = positions[code] ?? place.loc.coordinates;
    return {
      uuid: idOf('capital', code),
      locationType: 'capital',
      adm0_a3: code,
      lat,
      lng,
      disputed,
      dependent: of !== '',
      // Cities that everybody knows come first, the others follow their countries.
      influence_score: famousCities.includes(place) ? scoreOfCity(place) : country.fame / 2,
      countryLocation: countryId(code),
      ...inEachLanguage('title', names),
      ...inEachLanguage('subtitle', namesOfCountry(country)),
      ...inEachLanguage('wikipedia', { ...names, ...articles[code] }),
    };
  });
}

export function findCapital({ alpha2, capital }) {
  const places = placesOf(alpha2);
  const named = places.filter((place) => fold(place.name) === fold(capital));
  return (
    named.sort((a, b) => b.population - a.population)[0] ??
    places.find((place) => place.featureCode === 'PPLC')
  );
}

import { englishName, namesOfCity } from '../lib/cityNames.mjs';
import { fameOfCity, titleOfCity } from '../lib/cityScores.mjs';
import { countries } from '../lib/countries.mjs';
import { fold, places } from '../lib/places.mjs';
import { namesOfCountry } from './countries.mjs';

/** The languages in which the daily challenge asks. */
const ASKED_IN = ['de', 'en', 'es', 'fr', 'it'];
/** A town or country elsewhere makes a city's name ambiguous if it is at least this share as well known. */
const RIVAL = 0.35;

/** "Ciudad de la Paz" and "La Paz" are the same to players. */
const simplify = (name) => fold(name.replace(/^Ciudad de /, '')).replaceAll(' ', '');
/** Santiago de Compostela is called Santiago, too. */
const shorten = (name) => simplify(name.replace(/ del? .+/, ''));

/** The towns and countries that go by a name: where they are and how well known. */
const called = new Map();
function add(names, fame, country) {
  for (const name of names) called.set(name, [...(called.get(name) ?? []), { fame, country }]);
}
for (const place of places) {
  const name = englishName(place);
  add([simplify(name), shorten(name)], fameOfCity(place), place.country);
}
for (const country of countries) {
  const names = namesOfCountry(country);
  add(
    ASKED_IN.map((language) => simplify(names[language])),
    country.fame,
    country.alpha2,
  );
}

/** Whether players could look for the city in another country, by its name in any of the languages. */
export function isAmbiguous(city) {
  const names = namesOfCity(city, titleOfCity(city));
  const least = RIVAL * fameOfCity(city);
  return ASKED_IN.some((language) =>
    called
      .get(simplify(names[language] ?? names.en))
      ?.some(({ fame, country }) => country !== city.country && fame >= least),
  );
}

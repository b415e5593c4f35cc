import { countries } from './countries.mjs';
import { fold, placesOf } from './places.mjs';

/** The place that is a country's capital. */
export function findCapital({ alpha2, capital }) {
  const places = placesOf(alpha2);
  const named = places.filter((place) => fold(place.name) === fold(capital));
  return (
    named.sort((a, b) => b.population - a.population)[0] ??
    places.find((place) => place.featureCode === 'PPLC')
  );
}

const capitals = new Map(
  countries.filter(({ capital }) => capital).map((country) => [findCapital(country)?.cityId, country]),
);

/** The country whose capital a place is. */
export const countryOfCapital = ({ cityId }) => capitals.get(cityId);

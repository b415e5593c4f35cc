import { landNeighbours } from './borders.mjs';
import { countries } from './countries.mjs';

/** The neighbours of each country by land, by code. A disputed area is one, whosever it is; a territory isn't. */
export function neighbourCountries() {
  const territories = new Set(countries.filter(({ of }) => of).map(({ code }) => code));
  return new Map(
    [...landNeighbours()].map(([code, others]) => [
      code,
      [...others].filter((other) => !territories.has(other)).sort(),
    ]),
  );
}

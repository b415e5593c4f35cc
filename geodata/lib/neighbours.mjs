import { landNeighbours } from './borders.mjs';
import { countries } from './countries.mjs';

/**
 * The neighbours of each country by land, by code. A border of Somaliland counts as one of Somalia, which claims it.
 */
export function neighbourCountries() {
  const sovereign = new Set(countries.filter(({ of, disputed }) => !of && !disputed).map(({ code }) => code));
  const touching = landNeighbours();
  for (const code of touching.get('SOL')) {
    if (code === 'SOM') continue;
    touching.get('SOM').add(code);
    touching.get(code).add('SOM');
  }
  return new Map(
    [...touching].map(([code, others]) => [code, [...others].filter((other) => sovereign.has(other)).sort()]),
  );
}

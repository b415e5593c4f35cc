import { expect, test } from 'vitest';
import { places } from '../../server/daily/places';
import { locations } from './world';

const world = new Map(locations.map((location) => [location.uuid, location]));

test('the daily challenge asks for places where the packaged world has them', () => {
  const moved = places.filter(({ id, lat, lon }) => {
    const { latitude, longitude } = world.get(id)?.getCoordinates() ?? { latitude: 0, longitude: 0 };
    return Math.abs(latitude - lat) + Math.abs(longitude - lon) > 1e-4;
  });
  expect(moved.map(({ names }) => names.en)).toEqual([]);
});

test.each(['de', 'en', 'es', 'fr', 'it'] as const)('in "%s" no sight tells its country', (language) => {
  const telling = places.filter(({ id, family, names }) => {
    const country = world.get(id)?.countryLocation?.[`title_${language}`];
    return !['capital', 'city'].includes(family) && country && names[language].includes(country);
  });
  expect(telling.map(({ names }) => names[language])).toEqual([]);
});

import { expect, test } from 'vitest';
import { MapConstants } from '@/core/geo/MapConstants';
import { MapStyleFactory } from '@/map/MapStyleFactory';
import { categories, locations, shapesAt } from './world';

const ZOOM = 4;

function find(title: string) {
  const category = categories.find(({ title_en }) => title_en === title);
  if (!category) throw new Error(`No category ${title}`);
  return category;
}

/** The answer that a tap at a point gives. */
function tap(title: string, lat: number, lng: number) {
  const category = find(title);
  const source = MapConstants.getSourceForCategoryType(category.categoryType) ?? '';
  const [shape] = shapesAt(source, lat, lng, ZOOM).filter((each) => category.getLocationByFeature(each));
  return shape ? category.getLocationByFeature(shape) : null;
}

test.each([
  // A tap on a part answers with the whole.
  ['Seas of Europe', 43, 15, 'Mediterranean Sea'],
  ['Seas of Europe', 38.5, 25, 'Mediterranean Sea'],
  ['Seas of Europe', 62, 19.5, 'Baltic Sea'],
  ['Seas and oceans of the world', 35, -40, 'Atlantic Ocean'],
  ['Seas and oceans of the world', -25, -15, 'Atlantic Ocean'],
  ['Seas and oceans of the world', -25, -130, 'Pacific Ocean'],
  ['Seas and oceans of the world', 74, 40, 'Arctic Ocean'],
  // Land belongs to a country by law, whoever controls it.
  ['Countries of the World', 35.3, 33.5, 'Cyprus'],
  ['Countries in Europe', 35.3, 33.5, 'Cyprus'],
  ['Countries of the World', 9.6, 44.6, 'Somalia'],
  ['Countries in Africa', 9.6, 44.6, 'Somalia'],
  ['Countries of the World', 33.05, 35.78, 'Syria'],
  ['Countries of the World', 45.2, 34.3, 'Ukraine'],
  ['Countries of the World', 35.4, 77.1, 'India'],
])('%s: a tap at %d, %d answers the question for %s', (title, lat, lng, asked) => {
  const target = find(title).locations.find(({ title_en }) => title_en === asked);
  const answer = tap(title, lat, lng);
  expect(target && (answer === target || answer?.isPartOf(target)), `${answer?.title_en}`).toBe(true);
});

test('a disputed area answers for itself, and a territory for no other land of its state', () => {
  expect(tap('Countries of the World', 35.3, 33.5)?.title_en).toBe('Northern Cyprus');
  expect(tap('Countries of the World', 9.6, 44.6)?.title_en).toBe('Somaliland');
  expect(tap('Countries in Africa', 47, 3)).toBeNull();
  expect(tap('Countries in Africa', -21.1, 55.5)?.title_en).toBe('Réunion');
});

test('a tap anywhere on a large place is near enough', () => {
  const taps: [string, number, number][] = [
    ['Sahara', 20, 25],
    ['Sahara', 24, -8],
    ['Greenland', 66, -45],
    ['Lake Victoria', -0.5, 33.5],
    ['Nile', 2.5, 31.8],
    ['Danube', 48.2, 16.5],
  ];
  const threshold = MapStyleFactory.getTreshold(find('Islands'));
  for (const [title, latitude, longitude] of taps) {
    const place = locations.find(({ title_en, isPlaceLocation }) => title_en === title && isPlaceLocation);
    expect(place?.getDistanceTo({ latitude, longitude }), title).toBeLessThan(threshold);
  }
});

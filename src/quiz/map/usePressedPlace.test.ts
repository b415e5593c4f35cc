// @vitest-environment happy-dom
import { renderHook } from '@testing-library/react';
import { beforeAll, expect, test } from 'vitest';
import { EUROPE_ID, getCategory, openWorld } from '@/data/testing/fixture';
import type { MapViewManager } from '@/map/MapViewManager';
import type { Press } from '@/platform/map-view';
import { usePressedPlace } from './usePressedPlace';

beforeAll(openWorld);

const PRESS: Press = { coordinate: [2, 47], point: [100, 100] };
const FRANCE = { selectedFeature: { properties: { ADM0_A3: 'FRA' } }, isExact: true };
const NOTHING = { selectedFeature: null, isExact: false };

/** A map that finds the tapped feature only after a while. */
function setUp(isLoaded = true) {
  const replies: ((found: unknown) => void)[] = [];
  const manager = {
    mapView: { hasLoaded: () => isLoaded },
    getFeatureForMapPoint: () => new Promise((resolve) => replies.push(resolve)),
  } as unknown as MapViewManager;
  const { result, rerender } = renderHook(({ question }) => usePressedPlace(manager, question), {
    initialProps: { question: 'first' },
  });
  const press = () => result.current(getCategory(EUROPE_ID), PRESS);
  return { press, replies, askNext: () => rerender({ question: 'next' }) };
}

test.each([
  ['a country', true, FRANCE, 'France'],
  ['open water', true, NOTHING, 'no country'],
  // The tile with the tapped area may still be loading, so this must not count as a miss.
  ['nothing on a map that isn’t whole yet', false, NOTHING, 'no answer'],
  ['a country that is there already', false, FRANCE, 'France'],
])('a press on %s', async (_, isLoaded, found, answer) => {
  const { press, replies } = setUp(isLoaded);
  const pressed = press();
  replies[0](found);
  const place = await pressed;
  expect(place ? (place.location?.title ?? 'no country') : 'no answer').toBe(answer);
});

test('only the last press of a question answers it', async () => {
  const { press, replies, askNext } = setUp();
  const places = [press(), press()];
  for (const reply of replies) reply(FRANCE);
  expect((await Promise.all(places)).map((place) => place?.location?.title)).toEqual([undefined, 'France']);
  const late = press();
  askNext();
  replies[2](FRANCE);
  expect(await late).toBeNull();
});

import { beforeAll, expect, test } from 'vitest';
import { EUROPE_ID, getCategory, openWorld } from '@/data/testing/fixture';
import type { MapFeature } from '@/platform/map-view';
import { pickLocation } from './pickLocation';

beforeAll(openWorld);

const feature = (code: string): MapFeature => ({
  layer: 'countries-base',
  properties: { ADM0_A3: code },
  geometry: { type: 'Polygon', coordinates: [] },
});

/** The finger is on Germany, and near Switzerland, which counts as small here. */
const map = {
  getExactFeatureForMapPoint: async () => feature('DEU'),
  getFeatureForMapPoint: async () => ({ selectedFeature: feature('CHE'), isExact: false }),
};

test.each([
  ['germany', 'germany', true],
  ['switzerland', 'switzerland', false],
  ['france', 'switzerland', false],
])('who is asked for %s answers with %s', async (asked, answer, isExact) => {
  const picked = await pickLocation(map, getCategory(EUROPE_ID), [0, 0], asked, new AbortController().signal);
  expect([picked.location?.uuid, picked.isExact]).toEqual([answer, isExact]);
});

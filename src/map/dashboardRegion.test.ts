import 'fake-indexeddb/auto';
import { readFile } from 'node:fs/promises';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { GameMode } from '@/core/enumerations';
import { DatabaseManager } from '@/data/DatabaseManager';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { MapStyleFactory } from './MapStyleFactory';
import { boxOf, toBox, touchesBox } from './mapBox';
import { getSpreads } from './zoomRules';

beforeAll(async () => {
  vi.stubGlobal('fetch', async (address: string) => new Response(await readFile(`packaged${address}`)));
  await DatabaseManager.initialize();
});
afterAll(() => vi.unstubAllGlobals());

test('the dashboard shows all places of every category, except two groups of islands far away', () => {
  const factory = new MapStyleFactory();
  const missing = Array.from(QVStaticCategory.getAll()).flatMap((category) => {
    factory.getDashboardStyleForCategory(category, GameMode.LEARN);
    const region = toBox(factory.getZoomInfo().coordinateBounds);
    if (getSpreads(region).longitude >= 360) return [];
    return category.getLocationsFiltered().filter((place) => !touchesBox(region, boxOf(place)));
  });
  const islands = ['Madeira', 'Funchal', 'Azores', 'Ponta Delgada', 'Angra do Heroísmo'];
  expect(new Set(missing.map(({ title }) => title))).toEqual(new Set(islands));
});

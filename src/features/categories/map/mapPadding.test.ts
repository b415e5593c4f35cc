import 'fake-indexeddb/auto';
import { readFile } from 'node:fs/promises';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { GameMode, GameType, Orientation } from '@/core/enumerations';
import type { ZoomPadding } from '@/core/geo/MapCamera';
import { toY } from '@/core/geo/mercator';
import { DatabaseManager } from '@/data/DatabaseManager';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { getGameZoomPadding } from '@/map/cardLayout';
import { MapStyleFactory } from '@/map/MapStyleFactory';
import { toBox } from '@/map/mapBox';
import { fillFreePart } from '@/map/worldView';
import type { Box } from '@/platform/map-view';
import { getQuestionView } from '@/quiz/map/questionView';
import { getMapPadding } from './mapPadding';

beforeAll(async () => {
  vi.stubGlobal('fetch', async (address: string) => new Response(await readFile(`packaged${address}`)));
  await DatabaseManager.initialize();
});
afterAll(() => vi.unstubAllGlobals());

const phone = { width: 390, height: 844 };
const insets = { top: 0, right: 0, bottom: 0, left: 0 };

/** The degrees of longitude for each point, and the latitude in the middle of the window. */
function getView([west, , east, north]: Box, { paddingTop, paddingLeft }: ZoomPadding) {
  const perPoint = (east - west) / (phone.width - 2 * paddingLeft);
  return { perPoint, top: toY(north) + paddingTop * perPoint };
}

test('the map stays where it is when the first round starts', () => {
  const category = QVStaticCategory.getDefault();
  if (!category) throw new Error('The world has no default category.');
  const factory = new MapStyleFactory();
  factory.getDashboardStyleForCategory(category, GameMode.LEARN);
  const padding = getMapPadding(insets);
  const region = fillFreePart(toBox(factory.getZoomInfo().coordinateBounds), { ...phone, padding });

  const [target] = category.getLocationsFiltered();
  const question = {
    category,
    target,
    places: category.getLevelWith(target),
    isChoice: false,
    options: null,
  };
  const window = { ...phone, padding: getGameZoomPadding(insets, Orientation.PORTRAIT, GameType.MAP) };
  const asked = getQuestionView(question, window);

  const [before, after] = [getView(region, padding), getView(asked.box, asked.padding)];
  expect(after.perPoint).toBeCloseTo(before.perPoint, 3);
  expect(Math.abs(after.top - before.top) / after.perPoint).toBeLessThan(2);
});

test.each([
  [422, 390],
  [333, 375],
])('beside the category, on %i x %i points, all land shows above the start button', (width, height) => {
  const padding = getMapPadding(insets, 0, 160);
  const [, south, , north] = fillFreePart([-180, -70, 180, 80], { width, height, padding });
  expect([south < -49, north > 73]).toEqual([true, true]);
});

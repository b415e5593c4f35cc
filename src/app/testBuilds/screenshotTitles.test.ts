/*
 * Loads the packaged world into an in-memory database and expects every title of the scenes to be
 * found in it.
 */
import 'fake-indexeddb/auto';
import { readFile } from 'node:fs/promises';
import { afterAll, expect, test, vi } from 'vitest';
import { DatabaseManager } from '@/data/DatabaseManager';
import { findMissingTitles } from './screenshotFactory';
import { screenshotScenarios } from './screenshotScenarios';

afterAll(() => vi.unstubAllGlobals());

test('the packaged world has every place that store pictures show', async () => {
  // Requests are answered from files, with the address appended to the folder name.
  vi.stubGlobal('fetch', async (address: string) => new Response(await readFile(`packaged${address}`)));
  await DatabaseManager.initialize();
  expect(findMissingTitles(screenshotScenarios)).toEqual([]);
});

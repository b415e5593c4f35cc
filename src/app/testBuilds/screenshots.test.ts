/*
 * Builds rounds from the scenes in the small fixture world and checks their tasks, answers,
 * options and map area, as well as the list of missing titles. The fixture is opened again before
 * each test. Building switches the data language, so English is set again at the end.
 */
import { afterAll, beforeEach, expect, test } from 'vitest';
import { GameTaskState } from '@/core/enumerations';
import { MapUtils } from '@/core/geo/MapUtils';
import { AppSettings } from '@/core/settings/AppSettings';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { openFixture } from '@/data/testing/fixture';
import { toBox } from '@/map/mapBox';
import { buildScreenshotState, findMissingTitles } from './screenshotFactory';
import { type ScreenshotLocale, screenshotScenarios } from './screenshotScenarios';

beforeEach(openFixture);
afterAll(() => AppSettings.setDataLanguage('en'));

/**
 * Null means either that the id is unknown or that the round couldn't be built.
 */
const build = (id: string, locale: ScreenshotLocale) => {
  const scenario = screenshotScenarios.find((candidate) => candidate.id === id);
  return scenario ? buildScreenshotState(scenario, locale) : null;
};

test('an answered question, with the rest of its round', () => {
  const state = build('01_MapColor', 'de');
  const tasks = Object.values(state?.gameTasks ?? {});
  expect(tasks).toHaveLength(10);
  expect(tasks.filter((task) => task.state === GameTaskState.IDLE)).toHaveLength(1);
  // The asked question is the first value because it is put into the record before the others.
  expect(tasks[0]).toMatchObject({
    locationId: 'germany',
    answers: { player: { locationId: 'france', resultStatus: 'wrong' } },
  });
  // In metres, so more than 500 km.
  expect(tasks[0].answers.player.distance).toBeGreaterThan(500_000);
  expect(AppSettings.getDataLanguage()).toBe('de');
});

test('options that the world has; a scene without its category has no round', () => {
  expect(build('03_PinColor', 'it')?.gameTasks?.gametask.optionLocationIds).toContain('rome');
  expect(build('05_Multiplayer', 'en')).toBeNull();
});

test('a picture of a multiple choice shows both places with room around them', () => {
  // The second scene serves as a template with other titles. It has to be a multiple choice at its
  // results and have no area of its own for this locale, or nothing would be calculated.
  const [, quiz] = screenshotScenarios;
  const state = buildScreenshotState(
    {
      ...quiz,
      categoryTitle: { default: 'Countries in Europe' },
      taskLocation: { default: 'Germany' },
      answerLocation: { default: { player: 'France' } },
    },
    'de',
  );
  const places = ['germany', 'france'].map((id) => QVStaticLocation.getById(id)?.getMixedBounds());
  const bounds = MapUtils.generateVisibleBounds(places.filter((place) => place !== undefined));
  const [inner, shown] = [bounds, state?.screenshotOverrides?.zoomBounds].map((box) => box && toBox(box));
  if (!inner || !shown) throw new Error('no bounds');
  // A share of 0.35 on both sides gives 1 + 2 × 0.35 = 1.7. This holds only for extents above
  // about 4.3 degrees, where the share exceeds the minimum of 1.5.
  expect(shown[2] - shown[0]).toBeCloseTo((inner[2] - inner[0]) * 1.7);
  expect(shown[3] - shown[1]).toBeCloseTo((inner[3] - inner[1]) * 1.7);
});

test('titles that the world lacks are told with their scene, locale and use', () => {
  const missing = findMissingTitles(screenshotScenarios).filter((entry) => entry.includes('Sagrada Família'));
  expect(missing).toHaveLength(8);
  // The player id is in the entry because this scene has several players.
  expect(missing[0]).toBe('05_Multiplayer | en-GB | answerLocation[player3]: "Sagrada Família"');
});

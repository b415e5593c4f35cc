import { beforeEach, expect, test } from 'vitest';
import { AppSettings } from '@/core/settings/AppSettings';
import { JourneyManager } from './JourneyManager';
import { QVStaticCategory } from './static/QVStaticCategory';
import { answer } from './testing/answer';
import { openProgress, openWorld } from './testing/fixture';

// Of the journey the small world has two European categories and one Asian.
beforeEach(async () => {
  await openWorld();
  AppSettings.setDataLanguage('de');
  AppSettings.setJourneyContinent(null);
  AppSettings.setJourneyCategoryIndex(0);
  AppSettings.setJourneyContinentsCompleted(0);
});

test.each([
  ['en', 'north_america'],
  ['ja', 'asia'],
  ['ru', 'europe'],
  ['de', 'europe'],
] as const)('with names in "%s" it begins in %s', (language, continent) => {
  AppSettings.setDataLanguage(language);
  expect(JourneyManager.getContinent()).toBe(continent);
});

test('it leads through all continents and skips what the data lack', () => {
  const steps = Array.from({ length: 9 }, () => {
    const title = JourneyManager.getCurrentCategory()?.title ?? null;
    JourneyManager.advanceToNextCategory();
    return [title, JourneyManager.getContinent()];
  });
  expect(steps).toEqual([
    ['Countries in Europe', 'europe'],
    ['Capitals of Europe', 'asia'],
    ['Countries in Asia', 'africa'],
    [null, 'north_america'],
    [null, 'south_america'],
    [null, 'oceania'],
    [null, 'oceania'],
    [null, 'oceania'],
    [null, 'oceania'],
  ]);
  expect(JourneyManager.isJourneyComplete()).toBe(true);
});

test('it passes by what is learnt already', async () => {
  await openProgress();
  const learn = (title: string, numLocations?: number) => {
    const locations = QVStaticCategory.getByTitle(title)?.getLocationsSortedByRankingFactor() ?? [];
    for (const { uuid } of locations.slice(0, numLocations)) answer(uuid);
    JourneyManager.skipLearntCategories();
    return JourneyManager.getCurrentCategoryTitle();
  };
  expect(learn('Capitals of Europe')).toBe('Countries in Europe');
  expect(learn('Countries in Europe', 20)).toBe('Countries in Europe');
  expect(learn('Countries in Europe')).toBe('Countries in Asia');
});

test('once begun it stays on its continent, whatever language places are named in', () => {
  JourneyManager.advanceToNextCategory();
  AppSettings.setDataLanguage('ja');
  expect(JourneyManager.getCurrentCategoryTitle()).toBe('Capitals of Europe');
});

test('each profile has its own', () => {
  AppSettings.setCurrentUserID('ann');
  JourneyManager.advanceToNextCategory();
  AppSettings.setCurrentUserID('ben');
  expect(JourneyManager.getCurrentCategoryTitle()).toBe('Countries in Europe');
  AppSettings.setCurrentUserID('ann');
  expect(JourneyManager.getCurrentCategoryTitle()).toBe('Capitals of Europe');
  // A new profile doesn't take over the journey of the one that was signed out.
  AppSettings.resetCurrentUserID();
  AppSettings.setCurrentUserID('cleo');
  expect(JourneyManager.getCurrentCategoryTitle()).toBe('Countries in Europe');
});

test('it knows what follows a category', () => {
  expect(JourneyManager.getNextCategoryTitleForCategory('Countries in Europe')).toBe('Capitals of Europe');
  expect(JourneyManager.getNextCategoryTitleForCategory('Capitals of Europe')).toBeNull();
  expect(JourneyManager.getFirstGameCategory()?.title).toBe('Countries in Europe');
});

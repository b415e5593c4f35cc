/*
 * Runs the prepared learning scenarios on a small fixture and checks the progress they leave
 * behind. Each scenario works only in certain builds, so a test first sets the version it needs.
 * The last test leaves the release version in place and expects no records at all.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { AppConstants } from '@/core/build/AppConstants';
import { GameMode } from '@/core/enumerations';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { EUROPE_ID, getCategory, openFixture, WORLD_ID } from '@/data/testing/fixture';
import { LearnScheduleTask } from '@/data/userdata/LearnScheduleTask';
import { UserdataLocation } from '@/data/userdata/UserdataLocation';
import { resetClock, setRandom } from '@/platform/clock';
import {
  createTestTasks,
  generateLearnScenario,
  generateScreenshotData,
  setupAlmostCompleteLevel,
  simulateLearnMode,
} from './learnScenarios';

const { RELEASE_VERSIONS } = AppConstants;
let europe: QVStaticCategory;

beforeEach(async () => {
  await openFixture();
  // A fixed seed makes the random answers and scores the same in each run.
  setRandom(3);
  europe = getCategory(EUROPE_ID);
});
// The version is shared by all tests, and the last one relies on finding the release version
// again.
afterEach(() => {
  AppConstants.RELEASE_VERSION = RELEASE_VERSIONS.RELEASE;
  resetClock();
});

test('a level that lacks its last two locations', () => {
  AppConstants.RELEASE_VERSION = RELEASE_VERSIONS.TESTING_LEARN_LEVEL_ALMOST_COMPLETE;
  setupAlmostCompleteLevel(europe, 2);
  // The level has 11 places, 9 learnt and 2 missing, so both places that were left out belong to
  // the current level.
  expect(europe.getCurrentLevel(GameMode.LEARN)).toBe(3);
  expect(europe.getCompletedCountForCurrentLevel(GameMode.LEARN)).toBe(9);
  expect(europe.getRemainingCountForCurrentLevel(GameMode.LEARN)).toBe(2);
});

test('rounds played until everything is mastered', () => {
  AppConstants.RELEASE_VERSION = RELEASE_VERSIONS.TESTING_SIMULATE_LEARN_MODE;
  simulateLearnMode(europe);
  expect(europe.getLearnPercentage()).toBe(100);
});

test('everything mastered but the first location', () => {
  AppConstants.RELEASE_VERSION = RELEASE_VERSIONS.TESTING_LEARN_LOCATION_SELECTION;
  generateLearnScenario(europe);
  const scores = europe.locations.map((location) => location.getCombinedScore());
  // The first place is 4 below the maximum: 24 - 4 = 20.
  expect(scores).toEqual([20, ...Array(scores.length - 1).fill(24)]);
});

test('progress everywhere for pictures', () => {
  AppConstants.RELEASE_VERSION = RELEASE_VERSIONS.SCREENSHOT;
  generateScreenshotData();
  // A record without a score counts as 0 and so fails the check of the minimum.
  const scores = UserdataLocation.getAll().items.map(({ combinedScore }) => combinedScore ?? 0);
  expect(scores).toHaveLength(56);
  // The upper limit of the random numbers is excluded, so 23 is the highest score although the
  // call names 24.
  expect([Math.min(...scores) >= 4, Math.max(...scores) <= 23]).toEqual([true, true]);
});

test('reviews that are due today, as far as the world has them', () => {
  AppConstants.RELEASE_VERSION = RELEASE_VERSIONS.TESTING_REPETITION_MODE;
  createTestTasks();
  const { groups } = LearnScheduleTask.getDueTasksGroupedAsGameTasks();
  // Two, one and two make five of the six reviews in the list. One is skipped because the fixture
  // lacks its place or category.
  expect(groups.map(({ taskUuids }) => taskUuids.length)).toEqual([2, 1, 2]);
  expect(groups.at(-1)?.categoryId).toBe(WORLD_ID);
});

test('none of them changes anything in a release', () => {
  setupAlmostCompleteLevel(europe, 2);
  simulateLearnMode(europe);
  generateScreenshotData();
  createTestTasks();
  expect(UserdataLocation.getAll()).toHaveLength(0);
});

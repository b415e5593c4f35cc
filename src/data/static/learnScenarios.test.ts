import { afterEach, beforeEach, expect, test } from 'vitest';
import { AppConstants } from '@/core/build/AppConstants';
import { GameMode } from '@/core/enumerations';
import { resetClock, setRandom } from '@/platform/clock';
import { openFixture, WORLD_ID } from '../testing/fixture';
import { LearnScheduleTask } from '../userdata/LearnScheduleTask';
import { UserdataLocation } from '../userdata/UserdataLocation';
import { QVStaticCategory } from './QVStaticCategory';

const { RELEASE_VERSIONS } = AppConstants;
let europe: QVStaticCategory | null;

beforeEach(async () => {
  await openFixture();
  setRandom(3);
  europe = QVStaticCategory.getDefault();
});
afterEach(() => {
  AppConstants.RELEASE_VERSION = RELEASE_VERSIONS.RELEASE;
  resetClock();
});

test('a level that lacks its last two locations', () => {
  AppConstants.RELEASE_VERSION = RELEASE_VERSIONS.TESTING_LEARN_LEVEL_ALMOST_COMPLETE;
  europe?.setupAlmostCompleteLevel(2);
  expect(europe?.getCurrentLevel(GameMode.LEARN)).toBe(3);
  expect(europe?.getCompletedCountForCurrentLevel(GameMode.LEARN)).toBe(9);
  expect(europe?.getRemainingCountForCurrentLevel(GameMode.LEARN)).toBe(2);
});

test('rounds played until everything is mastered', () => {
  AppConstants.RELEASE_VERSION = RELEASE_VERSIONS.TESTING_SIMULATE_LEARN_MODE;
  europe?.simulateLearnMode();
  expect(europe?.getLearnPercentage()).toBe(100);
});

test('progress everywhere for pictures', () => {
  AppConstants.RELEASE_VERSION = RELEASE_VERSIONS.SCREENSHOT;
  QVStaticCategory.generateScreenshotData();
  const scores = UserdataLocation.getAll().items.map(({ combinedScore }) => combinedScore ?? 0);
  expect(scores).toHaveLength(56);
  expect([Math.min(...scores) >= 4, Math.max(...scores) <= 23]).toEqual([true, true]);
});

test('reviews that are due today, as far as the world has them', () => {
  AppConstants.RELEASE_VERSION = RELEASE_VERSIONS.TESTING_REPETITION_MODE;
  LearnScheduleTask.createTestTasks();
  const { groups } = LearnScheduleTask.getDueTasksGroupedAsGameTasks();
  expect(groups.map(({ taskUuids }) => taskUuids.length)).toEqual([2, 2, 1]);
  expect(groups.at(-1)?.categoryId).toBe(WORLD_ID);
});

/*
 * Seeds test reviews into the fixture world while the clock stands still at an evening in March
 * 2031, then compares the stored tasks, the streak and the reminder. Each test chooses its variant
 * through seed, which sets the release version, runs the seeding and returns the tasks as sorted
 * lines of place and day. Version and clock are shared by the whole process, so they are put back
 * after each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AppConstants } from '@/core/build/AppConstants';
import { AppSettings } from '@/core/settings/AppSettings';
import { progressRecords } from '@/data/databases';
import { at } from '@/data/testing/answer';
import { openFixture } from '@/data/testing/fixture';
import { LearnScheduleTask } from '@/data/userdata/LearnScheduleTask';
import { User } from '@/data/userdata/User';
import { resetClock, setClock } from '@/platform/clock';
import { NotificationsManager } from '@/services/NotificationsManager';
import type { Variant } from './install';
import { seedReleaseTestState } from './reviewSeeds';

const { RELEASE_VERSIONS } = AppConstants;

beforeEach(async () => {
  await openFixture();
  // Early March makes the days count back into February: five days before 2 March 2031 is 25
  // February, as that year has no leap day.
  setClock(at('2031-03-02 20:00'));
  AppSettings.setLearnScheduleEnabled(false);
});
afterEach(() => {
  AppConstants.RELEASE_VERSION = RELEASE_VERSIONS.RELEASE;
  resetClock();
});

function seed(variant: Variant) {
  AppConstants.RELEASE_VERSION = RELEASE_VERSIONS[variant];
  seedReleaseTestState();
  // Sorting makes the expected lists independent of the order in which the tasks are stored.
  return progressRecords(LearnScheduleTask)
    .items.map(({ locationId, repetitionDate }) => `${locationId} ${repetitionDate}`)
    .sort();
}

test('reviews that are overdue lie as many days back, across the end of a month', () => {
  expect(seed('TESTING_REPETITION_BANNER_OVERDUE')).toEqual([
    'california 2031-02-25',
    'france 2031-03-01',
    'germany 2031-02-28',
    'spain 2031-03-01',
    'washington 2031-02-27',
  ]);
  expect(LearnScheduleTask.getDueTasksCount()).toBe(5);
  expect(User.getCurrentUser()?.currentReviewStreak ?? 0).toBe(0);
});

test('a streak runs up to yesterday and never shortens the longest one', () => {
  seed('TESTING_REPETITION_BANNER_IDLE');
  // The first variant leaves a streak of 4, this one sets 3. The current streak drops to 3, while
  // the longest stays at max(4, 3) = 4.
  seed('TESTING_LEARN_SCHEDULE');
  expect(User.getCurrentUser()).toMatchObject({
    currentReviewStreak: 3,
    longestReviewStreak: 4,
    lastReviewCompletedDate: '2031-03-01',
    nextExpectedReviewDate: '2031-03-02',
  });
  expect(AppSettings.getLearnScheduleOptedIn()).toBe(true);
});

test('the reminder comes half a minute later', () => {
  // The mock keeps the real update from running. The seeding itself replaces getReminders, which
  // is what the last check reads.
  const update = vi.spyOn(NotificationsManager, 'updateReminders').mockReturnValue();
  seed('TESTING_REPETITION_NOTIFICATIONS');
  expect(update).toHaveBeenCalledOnce();
  expect(NotificationsManager.getReminders()).toMatchObject([{ time: at('2031-03-02 20:00') + 30_000 }]);
});

// RELEASE and SCREENSHOT have no seeds at all, and the overlay variant has an empty entry.
test.each<Variant>(['RELEASE', 'TESTING_REPETITION_OVERLAY', 'SCREENSHOT'])(
  '%s changes nothing',
  (variant) => {
    expect(seed(variant)).toEqual([]);
  },
);

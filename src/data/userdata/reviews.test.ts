import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { GameMode, ResultStatus } from '@/core/enumerations';
import { AppSettings } from '@/core/settings/AppSettings';
import { registerReviewHandlers } from '@/core/settings/reviewHandlers';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { resetClock, setClock } from '@/platform/clock';
import { findInProgress } from '../databases';
import { settingsHandlers } from '../settingsHandlers';
import { QVStaticCategory } from '../static/QVStaticCategory';
import { answer, at } from '../testing/answer';
import { EUROPE_ID, openFixture, WORLD_ID } from '../testing/fixture';
import { markAsStored } from './backup';
import { LearnSchedule } from './LearnSchedule';
import { LearnScheduleTask } from './LearnScheduleTask';
import { User } from './User';
import { UserdataCategory } from './UserdataCategory';
import { UserdataLocation } from './UserdataLocation';

const { RIGHT, WRONG, DISTANCE } = ResultStatus;

beforeEach(async () => {
  await openFixture();
  registerReviewHandlers(settingsHandlers);
  SettingsManager.setValue('LEARN_SCHEDULE', true);
  SettingsManager.setValue('REPETITION_MODE_ENABLED', true);
  SettingsManager.setValue('START_TIME', { 8: 3, 20: 3 });
  setClock(at('2031-05-09 20:00'));
});
afterEach(resetClock);

const record = (locationId: string) => UserdataLocation.getForLocation(locationId, false);

test('an answer moves the score at once and the review only from the day on which it is due', () => {
  answer('france', WRONG);
  expect(record('france')).toMatchObject({
    combinedScore: 10,
    sm2_q: 2,
    sm2_interval: 1,
    lastCategoryId: EUROPE_ID,
  });
  expect(record('france')?.sm2_repetitionTimestamp).toBe(at('2031-05-10 20:00') / 1000);

  setClock(at('2031-05-09 23:59'));
  answer('france');
  expect(record('france')).toMatchObject({ combinedScore: 11, combinedRepetitions: 2, sm2_q: 2 });

  // A review is due from the start of its day, not at the hour of the last answer.
  setClock(at('2031-05-10 00:01'));
  expect(LearnScheduleTask.getDueTasksCount()).toBe(1);
  answer('france');
  expect(record('france')).toMatchObject({ combinedScore: 12, sm2_q: 3 });
  expect(LearnScheduleTask.getDueTasksCount()).toBe(0);
  expect(LearnScheduleTask.getNextDueTimestamp()).toBe(at('2031-05-16 00:00') / 1000);
});

test('a review keeps its hour when the clocks change', () => {
  vi.stubEnv('TZ', 'Europe/Berlin');
  setClock(at('2031-03-29 20:00'));
  answer('france');
  expect(record('france')?.sm2_repetitionTimestamp).toBe(at('2031-03-30 20:00') / 1000);
  vi.unstubAllEnvs();
});

test.each([
  ['Asia/Tokyo', '2031-05-10T09:00+09:00'],
  ['America/New_York', '2031-05-09T19:00-04:00'],
])('after a flight to %s an answer to a due review counts', (zone, time) => {
  vi.stubEnv('TZ', 'Europe/Berlin');
  setClock(Date.parse('2031-05-09T20:00+02:00'));
  answer('france');
  vi.stubEnv('TZ', zone);
  setClock(Date.parse(time));
  expect(LearnScheduleTask.getDueTasksCount()).toBe(1);
  answer('france');
  expect(LearnScheduleTask.getDueTasksCount()).toBe(0);
  vi.unstubAllEnvs();
});

test('a play answer counts distance and nothing else', () => {
  answer('france', DISTANCE, { gameMode: GameMode.PLAY, distance: 1234 });
  expect(record('france')).toMatchObject({ totalDistance: 1234, totalRoundsDistance: 1, combinedScore: -1 });
  expect(LearnScheduleTask.getNextDueTimestamp()).toBeNull();
});

test('what is muted is neither counted nor reminded of, also where another category holds the place', () => {
  answer('france');
  answer('japan', RIGHT, { categoryId: WORLD_ID });
  expect(LearnSchedule.getReminders()).toMatchObject([
    { time: at('2031-05-10 20:00'), message: '2 reviews due in your active categories.' },
  ]);

  setClock(at('2031-05-12 12:00'));
  expect([LearnScheduleTask.getDueTasksCount(), LearnScheduleTask.getOverdueTasksCount()]).toEqual([2, 2]);
  UserdataCategory.setReviewState(EUROPE_ID, 'me', 'muted');
  // Playing a place in another category doesn't change where it was learnt, also after a backup.
  answer('france', RIGHT, { categoryId: WORLD_ID, gameMode: GameMode.PLAY });
  LearnScheduleTask.scheduleFromRecord('me-france');
  expect(LearnScheduleTask.getDueTasksGroupedAsGameTasks().groups).toEqual([
    { categoryId: WORLD_ID, taskUuids: ['japan-me'] },
  ]);
  UserdataCategory.setReviewState(WORLD_ID, 'me', 'muted');
  expect(LearnScheduleTask.getDueTasksCount()).toBe(0);
  expect(LearnScheduleTask.getDueTasksGroupedAsGameTasks()).toEqual({ groups: [], gameTasks: {} });
});

test('an answer counts with all that follows from it, or not at all', () => {
  answer('france');
  setClock(at('2031-05-10 09:00'));
  vi.spyOn(LearnScheduleTask, 'createFromGameTask').mockImplementationOnce(() => {
    throw new Error('full');
  });
  answer('france');
  expect(record('france')).toMatchObject({ combinedRepetitions: 1, sm2_repetitions: 1 });
  expect(LearnScheduleTask.getDueTasksCount()).toBe(1);
});

test('one switch decides about all reviews; on brings back what was muted one by one', () => {
  SettingsManager.setValue('LEARN_SCHEDULE', false);
  answer('france');
  answer('japan', RIGHT, { categoryId: WORLD_ID });
  UserdataCategory.setReviewState(WORLD_ID, 'me', 'muted');
  setClock(at('2031-05-10 09:00'));
  expect(LearnScheduleTask.getDueTasksCount()).toBe(1);
  AppSettings.setRepetitionModeEnabled(false);
  expect([LearnScheduleTask.getDueTasksCount(), LearnScheduleTask.getNextDueTimestamp()]).toEqual([0, null]);
  AppSettings.setRepetitionModeEnabled(true);
  expect(LearnScheduleTask.getDueTasksCount()).toBe(2);
});

test('reminders follow their own switch and that of the reviews', () => {
  answer('france');
  const counts = [
    () => AppSettings.setLearnScheduleEnabled(false),
    () => answer('italy'),
    () => AppSettings.setLearnScheduleEnabled(true),
    () => AppSettings.setRepetitionModeEnabled(false),
    () => AppSettings.setRepetitionModeEnabled(true),
    () => AppSettings.setRepetitionModeEnabled(false),
    // Nobody can be reminded of reviews without doing them.
    () => AppSettings.setLearnScheduleEnabled(true),
  ].map((change) => {
    change();
    return LearnSchedule.getReminders().length;
  });
  expect(counts).toEqual([0, 0, 1, 0, 1, 0, 1]);
});

test('what one profile mutes, resets or takes along with it leaves the reviews of the others alone', () => {
  for (const profile of ['me', 'other']) {
    User.switchUser(User.createUser(profile, profile)?.uuid ?? '');
    answer('france');
    // The same place may have been learnt on another map.
    answer('italy', RIGHT, { categoryId: WORLD_ID });
  }
  UserdataCategory.setReviewState(EUROPE_ID, 'other', 'muted');
  QVStaticCategory.getDefault()?.resetLearnMode();
  setClock(at('2031-05-10 09:00'));
  expect(LearnScheduleTask.getDueTasksCount()).toBe(0);
  User.switchUser('me');
  expect(LearnScheduleTask.getDueTasksCount()).toBe(2);
  User.getById('other')?.deleteUser();
  expect(LearnScheduleTask.getDueTasksCount()).toBe(2);
});

test('players of an older version who had switched reviews off find them when they switch them on', () => {
  answer('france');
  UserdataCategory.setReviewState(EUROPE_ID, 'me', 'muted');
  SettingsManager.setValue('MUTE_ALL_REVIEWS_SNAPSHOT', [{ categoryId: EUROPE_ID }, { categoryId: 'gone' }]);
  AppSettings.takeOverMutedReviews();
  expect(UserdataCategory.getMutedCategoryIds('me').size).toBe(0);
  setClock(at('2031-05-10 09:00'));
  expect(LearnScheduleTask.getDueTasksCount()).toBe(0);
  AppSettings.setRepetitionModeEnabled(true);
  expect(LearnScheduleTask.getDueTasksCount()).toBe(1);
});

test('due reviews make a round, one group a category', () => {
  answer('france');
  answer('japan', RIGHT, { categoryId: WORLD_ID });
  setClock(at('2031-05-09 21:00'));
  answer('italy');
  setClock(at('2031-05-10 07:00'));
  const { groups, gameTasks } = LearnScheduleTask.getDueTasksGroupedAsGameTasks();
  expect(groups).toEqual([
    { categoryId: EUROPE_ID, taskUuids: ['france-me', 'italy-me'] },
    { categoryId: WORLD_ID, taskUuids: ['japan-me'] },
  ]);
  expect(gameTasks['japan-me']).toMatchObject({ index: 2, locationId: 'japan', categoryId: WORLD_ID });
});

test('deferred reviews are due from the start of a later day', () => {
  answer('france');
  setClock(at('2031-05-10 20:15'));
  LearnScheduleTask.deferTasksForLocations(['france'], 86_400);
  expect(LearnScheduleTask.getDueTasksCount()).toBe(0);
  expect(LearnScheduleTask.getNextDueTimestamp()).toBe(at('2031-05-11 00:00') / 1000);
});

test('the next review is one to come, also while others are overdue', () => {
  answer('france');
  setClock(at('2031-05-12 20:00'));
  answer('italy');
  expect(LearnScheduleTask.getNextDueTimestamp()).toBe(at('2031-05-13 00:00') / 1000);
  expect(LearnScheduleTask.getDaysToNextReview()).toBe(1);
});

test('what another device has reset is not reviewed any more', () => {
  answer('france');
  const [sent] = Object.values(UserdataLocation.getSyncItems('me') ?? {});
  markAsStored(UserdataLocation, ['me-france']);
  UserdataLocation.updateFromRemote({ ...sent, sm2_repetitionTimestamp: null, lastSource: 'cloud' });
  LearnScheduleTask.scheduleFromRecord('me-france');
  setClock(at('2031-05-12 20:00'));
  expect(LearnScheduleTask.getDueTasksCount()).toBe(0);
});

test('nobody is reminded of a day that has begun, and each profile of its own reviews', () => {
  answer('france');
  setClock(at('2031-05-10 07:00'));
  expect(LearnSchedule.getReminders()).toEqual([]);
  expect(LearnScheduleTask.getDueTasksCount()).toBe(1);
  User.createUser('me', 'Ada');
  answer('italy');
  answer('spain');
  User.switchUser(User.createUser('other', 'Bo')?.uuid ?? '');
  expect(LearnSchedule.getReminders()).toMatchObject([{ message: expect.stringMatching(/^2/) }]);
  answer('italy');
  expect(LearnSchedule.getReminders()).toMatchObject([{ message: expect.stringMatching(/^1/) }]);
});

test('places answered while the clock was a year ahead are due at once, and normal from their next answer on', () => {
  answer('france');
  setClock(at('2032-05-09 20:00'));
  answer('france');
  answer('italy');
  LearnScheduleTask.scheduleFromRecord('me-italy');
  setClock(at('2031-05-10 20:00'));
  expect(LearnScheduleTask.getDueTasksCount()).toBe(2);
  expect(record('italy')?.lastPlayed).toBe(1);
  answer('france');
  answer('italy');
  expect(LearnScheduleTask.getDueTasksCount()).toBe(0);
  expect([record('france'), record('italy')].map((each) => each?.sm2_repetitionTimestamp)).toEqual(
    ['2031-05-27 20:00', '2031-05-16 20:00'].map((time) => at(time) / 1000),
  );
});

test('a start with a clock that is behind changes nothing', () => {
  answer('france');
  const before = JSON.stringify([record('france'), findInProgress(LearnScheduleTask, 'france-me')]);
  setClock(at('2030-01-01 20:00'));
  expect(LearnScheduleTask.getDueTasksCount()).toBe(1);
  setClock(at('2031-05-09 21:00'));
  expect(LearnScheduleTask.getDueTasksCount()).toBe(0);
  expect(JSON.stringify([record('france'), findInProgress(LearnScheduleTask, 'france-me')])).toBe(before);
});

test('a place that new data took out of its category is reviewed with another one', () => {
  answer('france', RIGHT, { categoryId: 'countries-in-asia' });
  setClock(at('2031-05-10 20:00'));
  expect(LearnScheduleTask.getDueTasksGroupedAsGameTasks().groups).toEqual([
    { categoryId: EUROPE_ID, taskUuids: ['france-me'] },
  ]);
});

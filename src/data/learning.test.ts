// @vitest-environment happy-dom
import 'fake-indexeddb/auto';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { GameMode, ResultStatus } from '@/core/enumerations';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { random, resetClock, setClock, setRandom } from '@/platform/clock';
import { indexedDb } from '@/platform/database';
import { databases } from './databases';
import { currentDay, nowInSeconds } from './present';
import { recordDay, recordRoundCompletion } from './recordRoundCompletion';
import { addDays, dayOf } from './rules/calendar';
import { ENGAGEMENT_MODE } from './rules/milestones';
import { answer, at } from './testing/answer';
import { EUROPE_ID, getCategory, openProgress, openWorld } from './testing/fixture';
import { LearnSchedule } from './userdata/LearnSchedule';
import { LearnScheduleTask } from './userdata/LearnScheduleTask';
import { User } from './userdata/User';
import { UserdataLocation } from './userdata/UserdataLocation';

const { LEARN } = GameMode;
const FIRST_EVENING = at('2031-03-10 19:00') / 1000;

beforeEach(async () => {
  setRandom(7);
  await openWorld();
  await openProgress(await indexedDb('learning'));
  SettingsManager.setValue('CURRENT_USER_ID', 'me');
});
afterEach(resetClock);

/** Closes the app and starts it again. */
async function restart(): Promise<void> {
  await databases.userdataRealm?.close();
  await openProgress(await indexedDb('learning'));
  LearnSchedule.clearLearnSchedules();
}

const recordOf = (locationId: string) => UserdataLocation.getForLocation(locationId, false);

/** The simulated player remembers a place better the more often it was asked. */
function play(locationId: string, categoryId: string): void {
  const knows = random() < 0.55 + 0.1 * (recordOf(locationId)?.combinedRepetitions ?? 0);
  answer(locationId, knows ? ResultStatus.RIGHT : ResultStatus.WRONG, { categoryId });
}

test('ten weeks of evenings: reviews come due, levels rise, no answer is lost', async () => {
  const category = getCategory(EUROPE_ID);
  const levels: number[] = [];
  let answers = 0;

  for (let evening = 0; evening < 70; evening++) {
    // Each evening a few minutes later than the last, so that every review of the day is due.
    setClock((addDays(FIRST_EVENING, evening) + 60 * evening) * 1000);

    const expected = UserdataLocation.getAll().items.filter(
      ({ sm2_repetitionTimestamp: due }) => due !== null && dayOf(due) <= currentDay(),
    );
    expect(LearnScheduleTask.getDueTasksCount()).toBe(expected.length);
    const reviews = Object.values(LearnScheduleTask.getDueTasksAsGameTasks());
    expect(reviews.map(({ locationId }) => locationId).toSorted()).toEqual(
      expected.map(({ locationId }) => locationId).toSorted(),
    );
    for (const { locationId, categoryId } of reviews) play(locationId, categoryId);

    const level = category.getCurrentLevel(LEARN);
    const open = category.locations.slice(0, category.getLevelBounds(level).end).map(({ uuid }) => uuid);
    const batch = category.getLearnLocationIds(0, nowInSeconds());
    expect(batch.length).toBeGreaterThan(0);
    if (level <= category.getNumLevels()) expect(open).toEqual(expect.arrayContaining(batch));
    for (const locationId of batch) play(locationId, category.uuid);
    recordDay();
    recordRoundCompletion(ENGAGEMENT_MODE.LEARN);

    answers += reviews.length + batch.length;
    levels.push(category.getCurrentLevel(LEARN));
    if (evening % 7 === 6) await restart();
    const counted = UserdataLocation.getAll().items.reduce(
      (sum, record) => sum + (record.combinedRepetitions ?? 0),
      0,
    );
    expect(counted).toBe(answers);
  }

  expect(levels).toEqual(levels.toSorted((a, b) => a - b));
  expect(levels.at(-1)).toBe(category.getNumLevels() + 1);
  expect(category.getLearnPercentage()).toBeGreaterThan(90);
  expect(User.getCurrentUser()).toMatchObject({ currentEngagementStreak: 70, roundsCompleted: 70 });
});

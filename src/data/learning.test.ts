// @vitest-environment happy-dom
import 'fake-indexeddb/auto';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { GameMode, ResultStatus } from '@/core/enumerations';
import { AppSettings } from '@/core/settings/AppSettings';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { askServer, random, resetClock, setClock, setRandom, startClock } from '@/platform/clock';
import { indexedDb } from '@/platform/database';
import { databases } from './databases';
import { currentDay, nowInSeconds } from './present';
import { recordDay, recordRoundCompletion } from './recordRoundCompletion';
import { addDays, dayOf, shiftDay } from './rules/calendar';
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
  localStorage.clear();
  vi.stubGlobal('indexedDB', new IDBFactory());
  await openWorld();
  await openProgress(await indexedDb('learning'));
  SettingsManager.setValue('CURRENT_USER_ID', 'me');
});
afterEach(() => {
  resetClock();
  vi.unstubAllGlobals();
});

/** Closes the app and starts it again. */
async function restart(): Promise<void> {
  await databases.userdataRealm?.close();
  await openProgress(await indexedDb('learning'));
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

const DAY = 86_400;
/** By how many seconds a clock may be ahead. Most are right. */
const ERRORS = [0, 0, 0, 0, 40 * 60, 10 * 3600, 2 * DAY, -5 * DAY, 365 * DAY, -60 * 365 * DAY];

test('a year of evenings on a device whose clock goes wrong again and again costs no day, review or reminder', async () => {
  AppSettings.setLearnScheduleEnabled(true);
  const { locations } = getCategory(EUROPE_ID);
  /** The true day of each place's next review. */
  const reviews = new Map<string, string>();
  let error = 0;
  for (let evening = 0; evening < 365; evening++) {
    const truth = addDays(FIRST_EVENING, evening);
    const today = dayOf(truth);
    if (random() < 0.3) error = ERRORS[Math.floor(random() * ERRORS.length)];
    setClock((truth + error) * 1000);
    // The app may have been open since yesterday.
    if (random() < 0.5) startClock();
    const isOnline = error !== 0 || evening % 3 > 0;
    vi.stubGlobal('fetch', async () => {
      if (!isOnline) throw new Error('offline');
      return new Response('', { headers: { Date: new Date(truth * 1000).toUTCString() } });
    });
    await askServer('/api').catch(() => {});

    const due = [...reviews].flatMap(([id, day]) => (day <= today ? id : [])).sort();
    const asked = Object.values(LearnScheduleTask.getDueTasksAsGameTasks()).map(
      ({ locationId }) => locationId,
    );
    expect(asked.sort(), today).toEqual(due);
    for (const locationId of [...asked, locations[evening % locations.length].uuid]) {
      const isReview = (reviews.get(locationId) ?? today) <= today;
      play(locationId, EUROPE_ID);
      if (isReview) reviews.set(locationId, shiftDay(today, recordOf(locationId)?.sm2_interval ?? 0));
    }
    recordDay();
    expect(User.getCurrentUser()?.getStreak()).toBe(evening + 1);
    const reminders = LearnSchedule.getReminders().map(({ time }) => dayOf(time / 1000));
    expect(reminders.sort()).toEqual([...new Set(reviews.values())].sort());
  }
});

import { expect, test } from 'vitest';
import { shiftDay } from './calendar';
import {
  countStreak,
  type EngagementStreakState,
  findLastDay,
  isDayKept,
  runningStreak,
  updateStreak,
} from './streaks';

const fresh: EngagementStreakState = {
  currentEngagementStreak: 0,
  longestEngagementStreak: 0,
  lastEngagedDate: null,
  streakShieldAvailable: false,
  shieldProgressDays: 0,
  shieldSavedDates: '',
};

/** Rounds on the given days, counted from the first. */
function play(days: number[]) {
  let state = fresh;
  const listed: string[] = [];
  for (const day of days) {
    const today = shiftDay('2031-03-25', day);
    if (isDayKept(countStreak(state, listed, today), today)) continue;
    listed.push(today);
    state = countStreak(state, listed, today);
  }
  return state;
}

test.each([
  ['the same day', 2, 3],
  ['the next day', 3, 3],
  ['a missed day without a shield', 4, 0],
  ['ten days later', 12, 0],
])('after three days a streak shows on %s as %i', (_, day, shown) => {
  expect(runningStreak(play([0, 1, 2]), shiftDay('2031-03-25', day))).toBe(shown);
});

test.each([
  { what: 'the first day', days: [0], streak: 1, shield: false, progress: 1 },
  { what: 'two rounds on a day', days: [0, 0], streak: 1, shield: false, progress: 1 },
  {
    what: 'seven days in a row, over the change of clocks',
    days: [0, 1, 2, 3, 4, 5, 6],
    streak: 7,
    shield: true,
    progress: 0,
  },
  {
    what: 'a missed day with a shield',
    days: [0, 1, 2, 3, 4, 5, 6, 8],
    streak: 8,
    shield: false,
    progress: 0,
    saved: '2031-04-01',
  },
  {
    what: 'two missed days with a shield',
    days: [0, 1, 2, 3, 4, 5, 6, 9],
    streak: 1,
    shield: true,
    progress: 0,
  },
  { what: 'a missed day without a shield', days: [0, 1, 3], streak: 1, shield: false, progress: 3 },
  { what: 'a flight to the day before', days: [0, 1, 2, 1, 2, 3], streak: 4, shield: false, progress: 4 },
])('$what', ({ days, streak, shield, progress, saved = '' }) => {
  expect(play(days)).toMatchObject({
    currentEngagementStreak: streak,
    streakShieldAvailable: shield,
    shieldProgressDays: progress,
    shieldSavedDates: saved,
  });
});

test.each([
  { what: 'a day of the same week', days: ['07', '08'], today: '10', counts: '08' },
  { what: 'today, after a flight back from tomorrow', days: ['10', '11'], today: '10', counts: '10' },
  { what: 'not one to come, by a wrong clock', days: ['09', '30'], today: '10', counts: '09' },
  { what: 'the first one, when today is wrong', days: ['09', '10'], today: '01', counts: '09' },
  { what: 'the day that a flight has skipped', days: ['09', '10'], today: '12', hours: 19, counts: '11' },
  {
    what: 'no other one for a flight without such a day',
    days: ['10'],
    today: '11',
    hours: 19,
    counts: '10',
  },
  { what: 'no other one for a shorter flight', days: ['10'], today: '12', hours: 6, counts: '10' },
])('the last day with an answer is $what', ({ days, today, hours = 0, counts }) => {
  const toDate = (day: string) => `2031-05-${day}`;
  expect(findLastDay(days.map(toDate), toDate(today), hours)).toBe(toDate(counts));
});

test('the longest streak stays when a streak ends', () => {
  expect(play([0, 1, 2, 9]).longestEngagementStreak).toBe(3);
});

test.each([
  { what: 'on the expected day', today: '2031-05-10', streak: 5 },
  { what: 'earlier', today: '2031-05-08', streak: 5 },
  { what: 'a day late', today: '2031-05-11', streak: 1 },
  { what: 'again on the same day', today: '2031-05-07', streak: 4 },
  { what: 'after a flight to the day before', today: '2031-05-06', streak: 4, last: '2031-05-07' },
])('a review round $what', ({ today, streak, last = today }) => {
  const state = {
    lastReviewCompletedDate: '2031-05-07',
    currentReviewStreak: 4,
    longestReviewStreak: 4,
    nextExpectedReviewDate: '2031-05-10',
  };
  expect(updateStreak(state, today, '2031-05-20')).toEqual({
    lastReviewCompletedDate: last,
    currentReviewStreak: streak,
    longestReviewStreak: Math.max(4, streak),
    nextExpectedReviewDate: '2031-05-20',
  });
});

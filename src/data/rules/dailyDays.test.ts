import { expect, test } from 'vitest';
import { buildWeekRow, utcDateStringDaysAgo } from './dailyDays';

test('days are counted in UTC, over months and years', () => {
  expect(utcDateStringDaysAgo('2024-01-03', 6)).toBe('2023-12-28');
});

test('a week without a game is open today, with the leap day in it', () => {
  const week = buildWeekRow(null, null, '2024-03-01');
  expect(week.map(({ date, status }) => `${date} ${status}`)).toEqual([
    '2024-02-24 missed',
    '2024-02-25 missed',
    '2024-02-26 missed',
    '2024-02-27 missed',
    '2024-02-28 missed',
    '2024-02-29 missed',
    '2024-03-01 play',
  ]);
});

test("today's own score wins over the stored one", () => {
  const history = [
    { date: '2024-02-28', score: 300, rank: null },
    { date: '2024-03-01', score: 420, rank: 7 },
  ];
  const played = buildWeekRow(history, 610, '2024-03-01').filter(({ status }) => status === 'played');
  expect(played.map(({ date, score }) => [date, score])).toEqual([
    ['2024-02-28', 300],
    ['2024-03-01', 610],
  ]);
});

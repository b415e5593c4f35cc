import { expect, test } from 'vitest';
import { getStreakWeek } from './streakWeek';

const TODAY = '2031-03-02';
const LETTERS = { kept: 'k', shield: 's', today: 't', missed: '-' };

test.each<[string, kept: string[], saved: string[], last: string | null, length: number, week: string]>([
  ['nothing played yet', [], [], null, 0, '------t'],
  ['three days, today still open', [], [], '2031-03-01', 3, '---kkkt'],
  ['today played', ['2031-03-02'], [], '2031-03-02', 1, '------k'],
  ['a shield in between takes no day of the streak', [], ['2031-02-27'], '2031-03-01', 5, 'kkkskkt'],
  ['a long streak', [], [], '2031-03-02', 40, 'kkkkkkk'],
  ['a day missed after four', [], [], '2031-02-28', 4, '-kkkk-t'],
])('%s', (_, kept, saved, lastEngagedDate, length, week) => {
  const days = getStreakWeek(kept, saved, TODAY, { lastEngagedDate, length });
  expect(days.map(({ state }) => LETTERS[state]).join('')).toBe(week);
  expect([days[0].date, days[0].weekday, days[6].date]).toEqual(['2031-02-24', 'Mo', TODAY]);
});

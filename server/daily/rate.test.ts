import { expect, test } from 'vitest';
import type { DailyTap } from '../../shared/records/daily';
import { DAILY_CHALLENGE } from '../../shared/rules/dailyChallenge';
import { rate } from './rate';

const KM = 1 / 111;
const MINUTE = 60_000;
const targets = [0, 1, 2, 3, 4].map((at) => ({
  locationId: `${at}`,
  coordinates: { lat: 10 * at, lon: 20 * at },
  localizedPrompt: {},
}));

/** Answers to all questions, `ms` after the start of each and `km` away from the place. */
const answer = (ms: number, km: number): DailyTap[] =>
  targets.map(({ coordinates: { lat, lon } }, idx) => ({
    ...{ idx, lat: lat + km * KM, lon, kind: 'committed' },
    ...{ msSinceQuestionStart: ms, msToCommit: ms },
  }));

test.each<[what: string, ms: number, km: number, seenFor: number, isTaken: boolean]>([
  ['a usual day', 6000, 300, 5 * MINUTE, true],
  ['a very good day in speed mode', 1200, 30, MINUTE, true],
  ['the best day of all, in speed mode', 600, 15, MINUTE, true],
  ['a patient hand on a large map', 14_000, 3, 5 * MINUTE, true],
  ["the server's own places", 6000, 0, 5 * MINUTE, false],
  ['places read from a table', 6000, 0.5, 5 * MINUTE, false],
  ['taps faster than any eye', 150, 30, MINUTE, false],
  ['answers of the same moment as the questions', 6000, 300, 2000, false],
])('%s: %i ms, %d km off, %i ms after the questions', (_, ms, km, seenFor, isTaken) => {
  const day = { targets, taps: answer(ms, km), config: DAILY_CHALLENGE, seenFor };
  if (isTaken) expect(rate(day).msTotal).toBe(5 * ms);
  else expect(() => rate(day)).toThrow('Nobody is that good.');
});

import { expect, test } from 'vitest';
import { scoreQuestion } from './dailyChallenge';

/** One kilometre to the north, in degrees. */
const KM = 1 / ((6371 * Math.PI) / 180);

const answer = (
  km: number,
  msToCommit: number,
  config = {},
  kind: 'committed' | 'no-tap-timeout' = 'committed',
) =>
  scoreQuestion({
    target: { coordinates: { latitude: 10, longitude: 20 } },
    tap: { idx: 0, lat: 10 + km * KM, lon: 20, msSinceQuestionStart: msToCommit, msToCommit, kind },
    config,
  });

test.each([
  ['a hit at once', 0, 0, 1000],
  ['within the bullseye', 5, 3000, 940],
  ['beside it', 25, 1500, 923],
  ['a country away', 405, 3000, 346],
  ['far and late', 1205, 15000, 35],
  ['after the clock', 0, 20000, 700],
])('%s', (_, km, ms, score) => expect(answer(km, ms).score).toBe(score));

test('no tap scores nothing, wherever it says it was', () => {
  expect(answer(0, 0, {}, 'no-tap-timeout')).toEqual({
    distanceKm: null,
    accuracyScore: 0,
    speedBonus: 0,
    score: 0,
  });
});

test.each([0, -1, '400', Number.NaN, undefined])(
  'a scale of %s counts as the built-in one',
  (scoreRadiusKm) => {
    expect(answer(405, 3000, { scoreRadiusKm }).score).toBe(346);
  },
);

test('a bullseye of nothing asks for the exact point', () => {
  expect(answer(0, 0, { bullseyeKm: 0 }).score).toBe(1000);
  expect(answer(1, 0, { bullseyeKm: 0 }).score).toBe(998);
});

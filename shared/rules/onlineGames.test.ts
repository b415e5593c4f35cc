import { expect, test } from 'vitest';
import type { OnlineAnswer, OnlineGameUser } from '../records/online';
import { canEndRound, getTaskPoints, normalizeGameCode } from './onlineGames';

const answer = (resultStatus: OnlineAnswer['resultStatus'], distance: number): OnlineAnswer => ({
  confirmed: true,
  coordinate: { latitude: 1, longitude: 1 },
  resultStatus,
  distance,
  score: 0,
});
const tap = (distance: number) => answer('distance', distance);
const late = answer('timer_ended', 9_999_000);

test.each([
  ['the nearest', 'distance', [tap(100), tap(250), tap(250)], [1, 0, 0]],
  ['all that are equally near', 'distance', [tap(100), tap(100), tap(250)], [1, 1, 0]],
  ['the only one in time', 'distance', [late, tap(5_000_000)], [0, 1]],
  ['nobody, when all are late', 'distance', [late, late], [0, 0]],
  [
    'everybody who is right',
    'options',
    [answer('right', 0), answer('wrong', 9), answer('right', 0)],
    [1, 0, 1],
  ],
] as const)('the point goes to %s', (_, scoreMode, answers, points) => {
  expect(Object.values(getTaskPoints(scoreMode, Object.fromEntries(Object.entries(answers))))).toEqual(
    points,
  );
});

test('the host may end a round after half a day, when two have finished', () => {
  const user = (currentRoundFinished: boolean) => ({ currentRoundFinished }) as OnlineGameUser;
  const game = { users: { a: user(true), b: user(true), c: user(false) } };
  const created = { seconds: 1000, nanoseconds: 0 };
  const halfDay = 1000 + 12 * 3600;
  expect(canEndRound(game, { created }, halfDay)).toBe(true);
  expect(canEndRound(game, { created }, halfDay - 60)).toBe(false);
  expect(canEndRound({ users: { a: user(true), c: user(false) } }, { created }, halfDay)).toBe(false);
  expect(canEndRound(game, { created: null }, halfDay)).toBe(false);
});

test('a typed code finds the game', () => {
  expect(normalizeGameCode(' abCde\n')).toBe('ABCDE');
});

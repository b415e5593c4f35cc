import { GUEST, HOST, makeGame, makeUser } from '@shared/testing/online';
import { expect, test } from 'vitest';
import { StyleConstants } from '@/core/look/StyleConstants';
import { avatarColorFor, buildGameGroups } from './gameGroups';

test('a player has the same colour everywhere', () => {
  const [first, second] = StyleConstants.AVATAR_PALETTE;
  expect(['abc', 'a'].map(avatarColorFor)).toEqual([first, second]);
  expect(avatarColorFor('a rather long id, as accounts have them')).toMatch(/^#/);
});

test('games stand under whom they wait for, the latest change first', () => {
  const item = (gameId: string, active: boolean, seconds?: number, ...players: string[]) => ({
    gameId,
    active,
    isServer: true,
    game: makeGame({
      updated: seconds === undefined ? null : { seconds, nanoseconds: 0 },
      users: Object.fromEntries((players.length ? players : [HOST, GUEST]).map((id) => [id, makeUser(id)])),
    }),
  });
  const groups = buildGameGroups([
    item('idle', false, 9),
    item('old', true, 1),
    item('untold', true),
    item('new', true, 5),
    item('alone', true, 2, HOST),
    item('crowd', true, 3, 'e', 'd', 'c', 'b', 'a'),
  ]);
  expect(groups.map(({ key, rows }) => [key, ...rows.map(({ gameId }) => gameId)])).toEqual([
    ['your_turn', 'new', 'crowd', 'old', 'untold'],
    ['waiting_others', 'alone', 'idle'],
  ]);
  const crowd = groups[0].rows[1];
  expect([crowd.avatarUsers.map(({ userId }) => userId), crowd.overflowCount]).toEqual([['a', 'b'], 3]);
  expect(buildGameGroups([])).toEqual([]);
});

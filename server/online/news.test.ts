import { expect, test } from 'vitest';
import type { OnlineGame, OnlineGameUser } from '../../shared/records/online';
import { makeGame, makeUser } from '../../shared/testing/online';
import { getNews } from './news';

const played = { currentRoundFinished: true };

/** A game with rounds; Ada is the host, `others` the further players. */
const game = (values: Partial<OnlineGame>, others: Record<string, Partial<OnlineGameUser>>): OnlineGame =>
  makeGame({
    ...values,
    users: Object.fromEntries(
      Object.entries({ ada: {}, ...others }).map(([uid, user]) => [uid, makeUser(uid, user)]),
    ),
  });
const idle = { currentRoundState: 'idle', numRounds: 1 } as const;
const running = { currentRoundState: 'active', numRounds: 2 } as const;

test.each<[string, OnlineGame, OnlineGame, string[]]>([
  [
    'a new round, to all but the host',
    game(idle, { bo: {}, cy: {} }),
    game(running, { bo: {}, cy: {} }),
    ['bo newRound ADA', 'cy newRound ADA'],
  ],
  [
    'a live round is for now',
    game({ ...idle, type: 'live' }, { bo: {} }),
    game({ ...running, type: 'live' }, { bo: {} }),
    ['bo liveRound ADA'],
  ],
  ['somebody to play with, to the host', game(idle, {}), game(idle, { bo: {} }), ['ada joined BO']],
  ['somebody who comes while a round is running', game(running, {}), game(running, { bo: {} }), []],
  [
    'the results, but not to the last who played',
    game(running, { bo: played, cy: {} }),
    game({ ...running, ...idle, numRounds: 2 }, { bo: played, cy: played }),
    ['ada roundOver BO, CY', 'bo roundOver ADA, CY'],
  ],
  [
    'that only one is missing',
    game(running, { bo: {}, cy: {} }),
    game(running, { ada: played, bo: played, cy: {} }),
    ['cy lastToPlay ADA, BO'],
  ],
  [
    'an answer of the one who is missing',
    game(running, { ada: played, bo: {} }),
    game(running, { ada: played, bo: { currentRoundScore: 1 } }),
    [],
  ],
  [
    'the end of a live round, which all have seen',
    game({ ...running, type: 'live' }, { bo: {} }),
    game({ ...idle, type: 'live' }, { bo: played }),
    [],
  ],
])('%s', (_, before, after, expected) => {
  expect(getNews(before, after).map(({ uid, kind, name }) => `${uid} ${kind} ${name}`)).toEqual(expected);
});

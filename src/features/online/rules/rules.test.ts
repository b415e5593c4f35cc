import { GUEST, HOST, makeAnswer, makeGame, makeRound, makeTask, makeUser } from '@shared/testing/online';
import { beforeAll, beforeEach, describe, expect, test } from 'vitest';
import { AnnotationTypes } from '@/core/enumerations';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { EUROPE_ID, openFixture } from '@/data/testing/fixture';
import { setClock } from '@/platform/clock';
import { getPlayerAnnotations } from '@/quiz/map/playerAnnotations';
import { OnlineUtils } from '../OnlineUtils';
import { onlineGameTaskUtils } from './gameTasks';
import { getRoundScoresRounds, hasWonRound, rankRound } from './roundScores';
import { getStartButton, type StartButtonState } from './startButton';
import { getShownAnswers } from './taskResults';

beforeAll(openFixture);

test('a game is called by the names of its players', () => {
  const titleOf = (...names: string[]) =>
    OnlineUtils.getGameTitle(
      makeGame({
        users: Object.fromEntries(names.map((name) => [name, makeUser(name, { displayName: name })])),
      }),
    );
  expect([titleOf('Ada'), titleOf('Zoe', 'ada'), titleOf('Cy', 'Ada', 'bo')]).toEqual([
    'Ada',
    'ada vs Zoe',
    'Ada, bo, Cy',
  ]);
  expect(OnlineUtils.getGameTitle(makeGame({ users: undefined }))).toBe('Game');
});

describe('the ranking', () => {
  const rank = (results: [score: number, distance: number][], by: 'score' | 'distance') => {
    const ids = results.map((_, i) => `${i}`);
    const users = Object.fromEntries(ids.map((id) => [id, makeUser(id)]));
    const scores = Object.fromEntries(
      ids.map((id, i) => [id, { score: results[i][0], distance: results[i][1] }]),
    );
    return rankRound(makeGame({ users }), { ...scores, gone: { score: 9, distance: 0 } }, by, '1').map(
      (row) => `${row.userId}:${row.rank}${row.duplicateRank ? '=' : ''}${row.self ? ' me' : ''}`,
    );
  };
  test.each([
    ['who has the most points', [2, 1], 'score', true],
    ['who shares them', [2, 2], 'score', true],
    ['who has fewer', [1, 2], 'score', false],
    ['who has none, like all', [0, 0], 'score', false],
    ['who plays alone', [2], 'score', false],
    ['who was nearest', [0, 0], 'distance', true],
  ] as const)('%s has won or not', (_, scores, by, hasWon) => {
    const users = scores.map((score, i) => [`${i}`, { score, distance: 100 * i }] as const);
    const game = makeGame({ users: Object.fromEntries(users.map(([id]) => [id, makeUser(id)])) });
    expect(hasWonRound(rankRound(game, Object.fromEntries(users), by, '0'))).toBe(hasWon);
  });
  test('lets equal results share a rank', () => {
    expect(
      rank(
        [
          [3, 0],
          [5, 0],
          [5, 0],
        ],
        'score',
      ),
    ).toEqual(['1:1 me', '2:1=', '0:2']);
    expect(
      rank(
        [
          [0, 120],
          [0, 0],
          [0, 120],
        ],
        'distance',
      ),
    ).toEqual(['1:1 me', '0:2', '2:2=']);
  });

  test('compares those who have come as far as the player', () => {
    const answers = (...ids: string[]) => Object.fromEntries(ids.map((id) => [id, makeAnswer({ score: 1 })]));
    const tasks = [answers('me', 'ahead', 'behind'), answers('me', 'ahead'), answers('ahead')];
    const round = makeRound(tasks.map((given, i) => makeTask(i + 1, { answers: given })));
    const users = { me: makeUser('me'), ahead: makeUser('ahead'), behind: makeUser('behind') };
    const scoresAt = (taskId: string | null) =>
      getRoundScoresRounds(makeGame({ users }), round, ['1', '2', '3'], taskId, 'me');
    expect(scoresAt('2')).toEqual({ me: { score: 2, distance: 2000 }, ahead: { score: 2, distance: 2000 } });
    expect(scoresAt('1')).toMatchObject({ behind: { score: 1 } });
    expect(scoresAt(null)).toMatchObject({ me: { score: 2 }, ahead: { score: 3 } });
    expect(getRoundScoresRounds(makeGame({ users }), makeRound([]), [], null, 'me')).toEqual({
      me: { score: 0, distance: 0 },
    });
  });
});

test('a place without an id is no question and takes no number', () => {
  const tasks = onlineGameTaskUtils.getGameTasksFromLocationIds(['france', '', 'spain'], EUROPE_ID, 1, false);
  expect(Object.entries(tasks).map(([id, { index, locationId }]) => [id, index, locationId])).toEqual([
    ['1', 1, 'france'],
    ['2', 2, 'spain'],
  ]);
  expect(tasks[1].optionLocationIds).toHaveLength(4);
  expect(tasks[1].optionLocationIds).toContain('france');
});

test('an answer beside the place is never nearly right', () => {
  const paris = QVStaticLocation.getById('paris');
  if (!paris) throw new Error('The small world has no Paris.');
  const { latitude, longitude } = paris.getCoordinates();
  const grade = (off: number) =>
    onlineGameTaskUtils.getResultForGameAnswer(
      makeTask(1),
      { coordinate: { latitude: latitude + off, longitude } },
      'capitals-of-europe',
      'HYBRID',
    ).resultStatus;
  expect([grade(0), grade(0.01)]).toEqual(['right', 'distance']);
});

describe('the markers of a result', () => {
  const mark = (answers: Parameters<typeof getShownAnswers>[1]) => {
    const kinds = Object.entries(AnnotationTypes);
    const users = { ada: makeUser('ada'), bo: makeUser('bo'), cy: makeUser('cy') };
    const shown = getShownAnswers(users, answers, 'ada');
    return getPlayerAnnotations(shown, QVStaticLocation.getById('germany'), 'HYBRID').map(
      ({ type, locationTitle, username, players = [] }) =>
        [
          kinds.find(([, kind]) => kind === type)?.[0],
          locationTitle ?? username,
          ...players.map((p) => p.username),
        ].join(' '),
    );
  };
  const france = makeAnswer({ locationId: 'france', resultStatus: 'wrong' });
  const late = makeAnswer({ resultStatus: 'timer_ended', coordinate: { latitude: 0, longitude: 0 } });

  test.each([
    [
      'the same wrong place',
      { ada: france, bo: france },
      ['LOCAL_MULTIPLAYER France ADA BO', 'RESULT Germany'],
    ],
    [
      'the place and a bare tap',
      { ada: makeAnswer({ locationId: 'germany', resultStatus: 'right' }), bo: makeAnswer() },
      ['PLAYER BO', 'LOCAL_MULTIPLAYER Germany ADA'],
    ],
    ['too late, or by one who has left', { ada: late, gone: france }, ['RESULT Germany']],
    ['not at all', null, ['RESULT Germany']],
  ] as const)('answered with %s', (_, answers, expected) => {
    expect(mark(answers)).toEqual(expected);
  });
});

test('of the bare taps of a class the nearest are shown, and the own one', () => {
  const ids = Array.from({ length: 30 }, (_, i) => `${i}`);
  const users = Object.fromEntries(ids.map((id) => [id, makeUser(id)]));
  const answers = Object.fromEntries(ids.map((id, i) => [id, makeAnswer({ distance: 1000 * (30 - i) })]));
  const shown = getShownAnswers(users, { ...answers, 3: makeAnswer({ locationId: 'france' }) }, '0');
  expect(shown.map(({ userId }) => userId)).toEqual(['0', '3', ...ids.slice(-10)]);
});

describe('the start button says', () => {
  const created = { seconds: 1_000_000, nanoseconds: 0 };
  beforeEach(() => setClock((created.seconds + 13 * 3600) * 1000));

  const finished = { currentRoundStarted: true, currentRoundFinished: true };
  const running = (hostFinished: boolean, guestFinished: boolean) =>
    makeGame({
      currentRoundState: 'active',
      users: {
        [HOST]: makeUser(HOST, hostFinished ? finished : {}),
        [GUEST]: makeUser(GUEST, guestFinished ? finished : {}),
      },
    });
  const live = makeGame({ type: 'live' });

  test.each<[string, boolean, Partial<StartButtonState>]>([
    [
      'Please use the same app version',
      true,
      { versionMismatch: true, isServer: true, waitingForPlayers: true },
    ],
    ['Please use the same app version', false, { hasCategory: false }],
    ['Waiting for players', false, { waitingForPlayers: true, showStartGame: true }],
    ['Start with 1 location', true, { showStartGame: true, numRoundLocations: 1 }],
    ['Start with 10 locations', true, { isLoading: true }],
    ['Start new round', true, { game: live, isServer: true }],
    ["Wait for O'Neil", false, { game: live }],
    ['End round', true, { game: running(true, true), isServer: true, user: makeUser(HOST, finished) }],
    [
      'Wait for next round',
      false,
      { game: running(true, false), isServer: true, user: makeUser(HOST, finished) },
    ],
    ['Wait for next round', false, { game: running(true, true), user: makeUser(GUEST, finished) }],
    [
      'Continue round',
      true,
      { game: running(true, true), user: makeUser(GUEST, { currentRoundStarted: true }) },
    ],
    ['Play round', true, { game: running(true, true), user: null }],
    ['Create new round', true, { isServer: true }],
    ["Wait for O'Neil", false, {}],
    ['Start', true, { game: null }],
  ])('%s', (title, isEnabled, state) => {
    const button = getStartButton({
      game: makeGame(),
      round: makeRound([], { created }),
      user: makeUser(GUEST),
      isServer: false,
      serverName: "O'Neil",
      showStartGame: false,
      numRoundLocations: 10,
      isLoading: false,
      versionMismatch: false,
      hasCategory: true,
      waitingForPlayers: false,
      ...state,
    });
    expect([button.startButtonTitle, button.startButtonEnabled]).toEqual([title, isEnabled]);
  });
});

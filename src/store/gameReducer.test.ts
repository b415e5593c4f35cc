import { expect, test } from 'vitest';
import { GameMode, GameStates, GameTaskState } from '@/core/enumerations';
import type { SliceAction } from './defineSlice';
import type { GameTask } from './gameRecords';
import { gameActions, reducer } from './gameReducer';

const run = (...actions: SliceAction[]) =>
  actions.reduce<ReturnType<typeof reducer> | undefined>(reducer, undefined) ??
  reducer(undefined, gameActions.reset());

const task = (uuid: string, index = 0): GameTask => ({
  uuid,
  index,
  locationId: `place of ${uuid}`,
  categoryId: 'category',
  optionLocationIds: null,
  gameType: 0,
  showPins: false,
  state: GameTaskState.IDLE,
  answers: {},
  timestampAnswered: 0,
});
const settings = {
  gameMode: GameMode.PLAY,
  gameRoundType: 1,
  showPins: false,
  gameType: 0,
  countryMode: 'HYBRID',
} as const;
const player = { uuid: 'player', username: 'Player', totalDistance: 0, totalResults: 0 };

test('a new round keeps nothing of the last one but the marks of the session', () => {
  const before = run(
    gameActions.setSessionStart(2, 5, 40),
    gameActions.updatePlayers({ player }),
    gameActions.startGameTask(task('a'), player),
    gameActions.correctAnswer(),
    gameActions.wrongAnswer(),
    gameActions.setRepetitionGroups([{ categoryId: 'category', taskUuids: ['a'] }]),
    gameActions.markCategorySkipped('category'),
    gameActions.setPendingBetweenCategoryGroupId('category'),
  );
  const action = gameActions.initializeSettings(settings);
  const marks = { sessionStartLevel: 2, sessionStartCompletedCount: 5, sessionStartLearnPercentage: 40 };
  expect(reducer(before, action)).toEqual({
    ...run(gameActions.reset()),
    ...marks,
    settings,
    gameState: GameStates.INITIALIZED,
    gameId: expect.stringMatching(/^[0-9a-f-]{36}$/),
  });
  expect(reducer(before, gameActions.clearSession())).toMatchObject({
    sessionStartLevel: null,
    gameState: GameStates.ACTIVE,
  });
  expect(reducer(before, gameActions.reset())).toEqual(run(gameActions.reset()));
});

test('questions are added, replaced and removed by their id', () => {
  const first = gameActions.updateGameTasks({ a: task('a'), b: task('b', 1) }, true);
  const more = gameActions.updateGameTasks({ b: task('b', 7), c: task('c', 8) }, false);
  const { gameTasks } = run(first, more, gameActions.deleteGameTask('a'), gameActions.deleteGameTask('x'));
  expect(gameTasks).toEqual({ b: task('b', 7), c: task('c', 8) });
  expect(run(first, more, first).gameTasks).toEqual({ a: task('a'), b: task('b', 1) });
});

test('a question that starts is active, whoever answers it', () => {
  expect(run(gameActions.startGameTask(task('a'), player))).toMatchObject({
    currentGameTaskId: 'a',
    currentPlayerId: 'player',
    gameState: GameStates.ACTIVE,
    gameTasks: { a: { state: GameTaskState.ACTIVE } },
  });
});

test('the first order of review groups is remembered, each skipped category once', () => {
  const groups = (...ids: string[]) =>
    gameActions.setRepetitionGroups(ids.map((categoryId) => ({ categoryId, taskUuids: [] })));
  const skip = gameActions.markCategorySkipped('a');
  const state = run(groups(), groups('a', 'b'), groups('b'), skip, skip);
  expect(state.initialRepetitionGroupOrder).toEqual(['a', 'b']);
  expect(state.repetitionGroups).toHaveLength(1);
  expect(state.skippedCategoryIds).toEqual(['a']);
});

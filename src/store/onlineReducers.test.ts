/*
 * Runs lists of actions through the two online reducers without a store and compares the final
 * state. The helpers start from a fresh initial state, so the tests don't depend on one another.
 */
import { HOST, makeAnswer, makeGame, makeRound, makeTask } from '@shared/testing/online';
import { expect, test } from 'vitest';
import type { SliceAction } from './defineSlice';
import { reducer as onlineActive, onlineActiveActions } from './onlineActiveReducer';
import { reducer as online, onlineGamesActions } from './onlineReducer';

/**
 * An undefined state makes the reducer fall back to its initial one; the actions are then applied
 * from left to right.
 */
const runGames = (...actions: SliceAction[]) =>
  actions.reduce(online, online(undefined, onlineGamesActions.reset()));
const run = (...actions: SliceAction[]) =>
  actions.reduce(onlineActive, onlineActive(undefined, onlineActiveActions.reset()));

test('a game that fails to load keeps what was known of it', () => {
  const game = makeGame();
  // AAAAA gets its data from the second action, and the later error replaces the state and the
  // error but not the data. BBBBB had no entry, so it is built on IDLE and has null data. CCCCC
  // must leave no key behind.
  const { Games } = runGames(
    onlineGamesActions.updateGameState('AAAAA', 'loading'),
    onlineGamesActions.updateGame('AAAAA', game),
    onlineGamesActions.updateGameState('AAAAA', 'error', 'offline'),
    onlineGamesActions.updateGameState('BBBBB', 'loading'),
    onlineGamesActions.updateGame('CCCCC', game),
    onlineGamesActions.removeGame('CCCCC'),
  );
  expect(Games).toEqual({
    AAAAA: { loadingState: 'error', error: 'offline', data: game },
    BBBBB: { loadingState: 'loading', error: null, data: null },
  });
});

test("the player's answer stands in the round before the server has it", () => {
  const answer = makeAnswer();
  const load = onlineActiveActions.updateCurrentRound('success', null, makeRound([makeTask(1)]));
  const { activeAnswer, currentRound } = run(load, onlineActiveActions.setActiveAnswer('1', HOST, answer));
  expect(activeAnswer).toEqual(answer);
  expect(currentRound.data?.gameTasks[1].answers).toEqual({ [HOST]: answer });
  // The round has no task 7, so it stays as it was, while the active answer is set all the same.
  const unknown = run(load, onlineActiveActions.setActiveAnswer('7', HOST, answer));
  expect(unknown).toMatchObject({ activeAnswer: answer, currentRound: { data: makeRound([makeTask(1)]) } });
});

test('a question starts without answer and time, also when it starts again', () => {
  // The same action is sent first and last, which shows that the reset doesn't depend on the id
  // changing.
  const start = onlineActiveActions.setActiveGameTaskId('1');
  const state = run(
    start,
    onlineActiveActions.setActiveAnswer('1', HOST, makeAnswer()),
    onlineActiveActions.setActiveAnswerState('sent'),
    onlineActiveActions.setActiveTimerValue(12),
    start,
  );
  expect(state).toMatchObject({ activeAnswer: null, activeAnswerState: 'idle', activeTimerValue: null });
});

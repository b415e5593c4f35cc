// @vitest-environment happy-dom
import { act } from '@testing-library/react';
import { useEffect } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { GameMode, GameRoundType } from '@/core/enumerations';
import { NavigationManager } from '@/core/NavigationManager';
import { AppSettings } from '@/core/settings/AppSettings';
import { EUROPE_ID, getCategory } from '@/data/testing/fixture';
import { Score } from '@/data/userdata/Score';
import { resetClock } from '@/platform/clock';
import { GameManager } from './GameManager';
import { openRoutes, currentRoute as route } from './testing/openRoutes';
import { game, tapBeside } from './testing/playRound';
import { useRoundStart } from './useRoundStart';

const CAPITALS = 'capitals-of-europe';
const LEARN = { gameMode: GameMode.LEARN };
/**
 * Both spies live for the whole file, so their counts are cleared after each test.
 */
const onStarted = vi.fn();
const onResults = vi.fn();

/**
 * Stands in for the game screen: it draws nothing and only passes each start of a round on to the
 * spy.
 */
function Game() {
  useRoundStart(onStarted);
  return null;
}
function Results() {
  // With an empty dependency list the effect runs once per mount, so a call means that the results
  // screen was really built.
  useEffect(onResults, []);
  return null;
}

beforeEach(async () => {
  await openRoutes({ Game, Results });
  act(() => GameManager.startGameWithCategory(getCategory(CAPITALS), { gameMode: GameMode.PLAY }));
  // One tap brings the round to round_results with an answer to count. It has an act of its own,
  // so the start has been rendered before it.
  act(() => tapBeside(1));
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.clearAllMocks();
  vi.useRealTimers();
  resetClock();
});

test('a link that leads away ends the round: it is counted and its score stored', () => {
  // Read before leaving, because only the difference of one is checked and not the total.
  const ended = AppSettings.getRoundsEnded();
  expect([route(), game().gameState]).toEqual(['Game', 'round_results']);
  act(() => NavigationManager.navigate('Dashboard'));
  expect([route(), game().gameState, game().sessionStartLevel]).toEqual(['Dashboard', 'idle', null]);
  expect(AppSettings.getRoundsEnded()).toBe(ended + 1);
  expect(Score.getAll().items).toMatchObject([{ categoryId: CAPITALS, locations: 1 }]);
  // A round left by a link must not block the next one, so another category has to open as usual.
  act(() => GameManager.startGameWithCategory(getCategory(EUROPE_ID), LEARN));
  expect([route(), game().gameState]).toEqual(['Game', 'active']);
});

test('a reminder that is opened in the middle of a round starts its own at once', () => {
  act(() => GameManager.startGameWithRepetitionMode());
  // No review is due, so the review round ends at once.
  expect([route(), game().gameState, GameManager.hasPendingInit()]).toEqual(['Dashboard', 'idle', false]);
  // One start comes from beforeEach, the other from the review round, which is reported although
  // it ends at once.
  expect(onStarted).toHaveBeenCalledTimes(2);
});

test.each([
  ['directly', () => {}],
  ['after the round was closed', () => GameManager.endGame()],
])('the next category starts on the same screen, %s, and no results are built', (_how, before) => {
  // Both steps share one act, so the results that endGame would lead to are overtaken before they
  // are mounted.
  act(() => {
    before();
    GameManager.startNextCategory(getCategory(EUROPE_ID));
  });
  expect([route(), game().gameState, game().settings?.categoryId]).toEqual(['Game', 'active', EUROPE_ID]);
  expect(onStarted).toHaveBeenCalledTimes(2);
  expect(onResults).not.toHaveBeenCalled();
});

test('playing on from the results returns to the game', () => {
  act(() => GameManager.endGame());
  expect(route()).toBe('Results');
  const settings = { gameMode: GameMode.PLAY, gameRoundType: GameRoundType.FULL };
  act(() => GameManager.startGameWithCategory(getCategory(CAPITALS), settings));
  expect([route(), game().gameState]).toEqual(['Game', 'active']);
  // Nothing was answered in this second round, and closing it leads to the Dashboard instead of
  // the results.
  act(() => GameManager.endGame());
  expect([route(), game().gameState]).toEqual(['Dashboard', 'idle']);
});

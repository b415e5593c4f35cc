// @vitest-environment happy-dom
import { act, screen } from '@testing-library/react';
import { useEffect } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { Test } from '@/core/build/testIdentifiers';
import { GameMode } from '@/core/enumerations';
import { at } from '@/data/testing/answer';
import { EUROPE_ID, getCategory } from '@/data/testing/fixture';
import { GameManager } from '@/features/game';
import { openRoutes } from '@/features/game/testing/openRoutes';
import { answer } from '@/features/game/testing/playRound';
import { resetClock, setClock } from '@/platform/clock';
import { HomeView } from './HomeView';

const Home = () => <HomeView onSelectDashboardMode={() => {}} onPressSettings={() => {}} />;

/**
 * Takes the place of the game screen: it starts the waiting round when it mounts and draws
 * nothing.
 */
function Game() {
  useEffect(GameManager.startGame, []);
  return null;
}

afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
  resetClock();
});

/**
 * Null means that there is no badge, which is how the header shows a streak of 0.
 */
const getStreak = () => screen.queryByTestId(Test.ID.HOME_STREAK_BADGE)?.textContent ?? null;

/** Plays a round above the home view, looks at the results and returns. */
async function playRound({ answers = 1, stay = 0 } = {}): Promise<string | null> {
  // The async form of act lets effects and resolved promises settle before the next step looks at
  // the screen.
  const step = (run: () => void) => act(async () => run());
  await step(() => GameManager.startGameWithCategory(getCategory(EUROPE_ID), { gameMode: GameMode.LEARN }));
  // Any number above 0 gives one right answer. With 0 the round ends unanswered and must not count
  // for the streak.
  if (answers > 0) await step(() => answer('right'));
  await step(GameManager.endGame);
  await step(() => vi.advanceTimersByTime(stay));
  await step(GameManager.closeGame);
  return getStreak();
}

test('the streak is right whenever home comes back, though it stays below every round', async () => {
  HTMLElement.prototype.animate = vi.fn();
  await openRoutes({ Dashboard: Home, Game });
  expect(getStreak()).toBe(null);
  expect(await playRound()).toBe('1');
  // After this time the covered home view is hidden.
  expect(await playRound({ stay: 5000 })).toBe('1');
  setClock(at('2031-05-10 08:00'));
  expect(await playRound()).toBe('2');
  // The streak has ended in the meantime, which only the clock shows.
  setClock(at('2031-05-13 08:00'));
  // The 11th and 12th passed without an answer, so the streak of 2 is over and the badge has to
  // go, even though no new answer was stored.
  expect(await playRound({ answers: 0 })).toBe(null);
  // Counting begins again at 1 and doesn't go on to 3.
  expect(await playRound()).toBe('1');
});

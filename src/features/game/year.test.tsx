// @vitest-environment happy-dom
import { act, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { GameMode, GameStates } from '@/core/enumerations';
import { AppSettings } from '@/core/settings/AppSettings';
import { registerReviewHandlers } from '@/core/settings/reviewHandlers';
import { nowInSeconds } from '@/data/present';
import { addDays } from '@/data/rules/calendar';
import { settingsHandlers } from '@/data/settingsHandlers';
import { at } from '@/data/testing/answer';
import { EUROPE_ID, getCategory, WORLD_ID } from '@/data/testing/fixture';
import { LearnScheduleTask } from '@/data/userdata/LearnScheduleTask';
import { random, resetClock, setClock } from '@/platform/clock';
import { store } from '@/store/store';
import { GameManager } from './GameManager';
import { answer, currentTask, game, openGame, start } from './testing/playRound';
import { useLevelCompletion } from './useLevelCompletion';

/**
 * The first year plays the categories among these that are not learnt yet, and by its end all four
 * must be learnt.
 */
const CATEGORIES = [EUROPE_ID, 'capitals-of-europe', 'countries-in-asia', WORLD_ID];
const QUESTIONS_AN_EVENING = 10;
/**
 * In seconds, the unit in which addDays is used here. nextEvening multiplies by 1000 again,
 * because setClock takes milliseconds.
 */
const FIRST_EVENING = at('2031-03-10 19:00') / 1000;
/** Days until a place seen once is half forgotten. */
const FRESH = 4;

beforeEach(async () => {
  await openGame();
  registerReviewHandlers(settingsHandlers);
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
  resetClock();
});

/**
 * The simulated player's memory. Each place is half forgotten after `halfLife` days, which grow with each recall; the
 * harder the recall, the more.
 */
const memory = new Map<string, { halfLife: number; since: number }>();

/**
 * Recall halves with each half-life that has passed. With a halfLife of 4 days it is 0.5 after 4
 * days and 0.25 after 8. A place that was never seen gets 0.1, the chance of a lucky guess.
 */
function getRecall(locationId: string): number {
  const trace = memory.get(locationId);
  return trace ? 2 ** (-(nowInSeconds() - trace.since) / 86_400 / trace.halfLife) : 0.1;
}

/**
 * Answers by chance and updates the trace. With a halfLife of 4 and a recall of 0.5, a right
 * answer gives 4 * (3 - 1) = 8 days, while a wrong one gives max(4, 2) = 4. At a recall of 1 the
 * factor is 1, so a repetition at once gains nothing.
 */
function answerFromMemory(): void {
  const locationId = currentTask()?.locationId ?? '';
  const recall = getRecall(locationId);
  const { halfLife } = memory.get(locationId) ?? { halfLife: FRESH };
  const knows = random() < recall;
  const next = knows ? halfLife * (3 - 2 * recall) : Math.max(FRESH, halfLife / 2);
  // This restarts the forgetting curve, so the recall has to be read before it.
  memory.set(locationId, { halfLife: next, since: nowInSeconds() });
  act(() => void answer(knows ? 'right' : 'wrong'));
}

const isDue = () => LearnScheduleTask.getDueTasksCount() > 0;

/** Opens a review round and makes the same choice on the card of each category. */
function review(choose: () => void): void {
  act(() => {
    GameManager.startGameWithRepetitionMode();
    GameManager.startGame();
  });
  // Ends only when `choose` has brought the round past its last card, so each choice has to move
  // on from the pending category.
  while (game().pendingBetweenCategoryGroupId) act(choose);
  act(GameManager.closeGame);
}

function answerCategory(): void {
  GameManager.continueAfterBetweenCategory();
  // Closing the last task of a category leaves the ACTIVE state, which hands control back to the
  // loop in `review`.
  while (game().gameState === GameStates.ACTIVE) {
    answerFromMemory();
    GameManager.closeGameTask();
  }
}

test('a year of evenings: reviews keep in mind what was learnt, levels complete, and what is muted stays silent', () => {
  const { result } = renderHook(useLevelCompletion, {
    wrapper: ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>,
  });
  let evening = 0;
  // The counter grows after it is used: the first call sets evening 0 and leaves 1 behind. Both
  // years share it, so the second goes on where the first ended.
  const nextEvening = () => setClock(addDays(FIRST_EVENING, evening++) * 1000);
  let reviewedEvenings = 0;

  while (evening < 365) {
    nextEvening();
    if (isDue()) {
      reviewedEvenings++;
      review(answerCategory);
    }
    const open = CATEGORIES.map(getCategory).filter((category) => !category.isLearnt());
    // Once all are learnt, the remainder by 0 is NaN, the lookup gives undefined and the evening
    // has reviews only.
    const category = open[evening % open.length];
    if (!category) continue;
    act(() => start(category.uuid, { gameMode: GameMode.LEARN }));
    for (let asked = 0; asked < QUESTIONS_AN_EVENING; asked++) {
      answerFromMemory();
      const { completion } = result.current;
      // The completion names the level just finished, so the category is already one further:
      // after level 2 the current level is 3.
      if (completion) expect(completion.level + 1).toBe(category.getCurrentLevel(GameMode.LEARN));
      // Going on also clears the completion. While one is set, the hook reports no further level.
      act(() => (completion ? result.current.goOn('continue') : GameManager.closeGameTask()));
    }
    act(GameManager.closeGame);
  }
  expect(reviewedEvenings).toBeGreaterThan(200);
  const recalls = [...memory.keys()].map(getRecall);
  // The mean must stay above three times the 0.1 of an unseen place.
  expect(recalls.reduce((sum, recall) => sum + recall) / recalls.length).toBeGreaterThan(0.3);
  expect(CATEGORIES.filter((id) => !getCategory(id).isLearnt())).toEqual([]);

  // Places muted so far. None of them may turn up in a later review.
  const silent = new Set<string>();
  while (evening < 730) {
    nextEvening();
    if (!isDue()) continue;
    review(() => {
      const { gameTasks, pendingBetweenCategoryGroupId } = game();
      for (const { locationId, categoryId } of Object.values(gameTasks)) {
        // The round holds the tasks of all its categories, but only those of the card on screen
        // are muted now.
        if (categoryId !== pendingBetweenCategoryGroupId) continue;
        expect(silent).not.toContain(locationId);
        silent.add(locationId);
      }
      GameManager.muteCurrentRepetitionGroup();
    });
    expect(isDue()).toBe(false);
  }
  AppSettings.setRepetitionModeEnabled(false);
  expect(isDue()).toBe(false);
  AppSettings.setRepetitionModeEnabled(true);
  // Nothing was due before the setting was switched off, so switching it off and on again is what
  // brings places back.
  expect(isDue()).toBe(true);
});

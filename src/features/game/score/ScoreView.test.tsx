// @vitest-environment happy-dom
import { act, render } from '@testing-library/react';
import { Provider } from 'react-redux';
import { afterEach, expect, test, vi } from 'vitest';
import { GameMode, GameRoundType } from '@/core/enumerations';
import { EUROPE_ID, getCategory } from '@/data/testing/fixture';
import { resetClock } from '@/platform/clock';
import { store } from '@/store/store';
import { GameManager } from '../GameManager';
import { answer, openGame, start, tapBeside } from '../testing/playRound';
import { ScoreView } from './ScoreView';

// openGame installs spies, fake timers and a fixed clock, which would otherwise carry over into
// the next test.
afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
  resetClock();
});

test('a tap that hit no country is neither right nor wrong, as in the results', async () => {
  await openGame();
  start(EUROPE_ID, { gameMode: GameMode.PLAY, gameRoundType: GameRoundType.TEN });
  const { container } = render(
    <Provider store={store}>
      <ScoreView />
    </Provider>,
  );
  for (const tap of [() => answer('right'), () => answer('wrong'), () => tapBeside(20)])
    await act(async () => {
      // Each tap also confirms itself and moves the fake timers on, so the task can be closed
      // right after it.
      tap();
      GameManager.closeGameTask();
    });
  // The cells' texts run together: 1 right, "Remaining 7" for the open ones, 1 wrong. Three of the
  // ten questions are answered, yet the tap beside is in neither outer count.
  expect(container.textContent).toBe('1Remaining 71');
});

test('a level shows as complete until the next question begins', async () => {
  await openGame();
  start(EUROPE_ID, { gameMode: GameMode.LEARN });
  const { container } = render(
    <Provider store={store}>
      <ScoreView />
    </Provider>,
  );
  const step = (run: () => void) => act(async () => run());
  const levels = getCategory(EUROPE_ID).getNumLevels();
  for (let place = 1; place <= 5; place++) {
    await step(() => answer('right'));
    // Read before the task is closed. The title and the count join without a space, so the fifth
    // pass ends in 5/5 although that answer has completed the level.
    expect(container.textContent).toBe(`Level 1/${levels}${place}/5`);
    await step(GameManager.closeGameTask);
  }
  // Closing the fifth question asks the next one, which belongs to level 2 with none of its 6
  // places done.
  expect(container.textContent).toBe(`Level 2/${levels}0/6`);
});

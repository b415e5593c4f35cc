// @vitest-environment happy-dom
import { act, fireEvent, within } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Continents, GameMode } from '@/core/enumerations';
import { AppSettings } from '@/core/settings/AppSettings';
import { answer as answerBefore, at } from '@/data/testing/answer';
import { EUROPE_ID } from '@/data/testing/fixture';
import { GameManager } from '@/features/game';
import { openRoutes, currentRoute as route } from '@/features/game/testing/openRoutes';
import { answer, game, start, tapBeside } from '@/features/game/testing/playRound';
import { now, resetClock, setClock } from '@/platform/clock';
import { pressBackKey } from '@/platform/stack-view/backKey';
import { ResultsScreen } from './ResultsScreen';

vi.mock('./map/ResultsMapView', () => ({ ResultsMapView: () => null }));

const LEARN = { gameMode: GameMode.LEARN };
const CAPITALS = 'capitals-of-europe';

beforeEach(async () => {
  await openRoutes({ Results: ResultsScreen });
});
afterEach(() => {
  act(() => GameManager.closeGame());
  vi.restoreAllMocks();
  vi.useRealTimers();
  resetClock();
});

/** The newest results. Older ones may still be fading out. */
function results() {
  const screens = document.querySelectorAll<HTMLElement>('[data-screen="Results"]');
  return within(screens[screens.length - 1]);
}
const text = () => results().getByRole('main').textContent;
const press = (label: string) => fireEvent.click(results().getByText(label));

/** Ends the round and waits until the buttons accept taps. */
function showResults(): void {
  act(() => GameManager.endGame());
  setClock(now() + 1000);
}

function learn(answers: number): void {
  act(() => start(EUROPE_ID, LEARN));
  for (let i = 0; i < answers; i++) {
    act(() => void answer('right'));
    act(() => GameManager.closeGameTask());
  }
}

test('a learn round tells the progress, and offers the next category from the second level on', () => {
  AppSettings.setJourneyContinent(Continents.EUROPE);
  AppSettings.setLearnScheduleOptedIn(true);
  learn(2);
  showResults();
  const first = text();
  expect(first).toBe('ResultsCountries in EuropeLevel 1/32/5+2Continue playing3 locations');
  press('Continue playing');
  expect([route(), GameManager.hasPendingInit()]).toEqual(['Game', true]);

  learn(3);
  // Results that fade out don't change any more.
  expect(text()).toBe(first);
  showResults();
  expect(text()).toBe(
    'ResultsCountries in EuropeLevel 2/3+10/6+5Continue playing6 locationsNext upCapitals of Europe',
  );
  press('Next up');
  expect([route(), AppSettings.getLastCategoryID()]).toEqual(['Game', CAPITALS]);
  act(() => GameManager.startGame());
  expect(game().settings).toMatchObject({ categoryId: CAPITALS, ...LEARN });
});

test('a play round shows its score and goes on in the same way', () => {
  act(() => start(CAPITALS, { gameMode: GameMode.PLAY }));
  act(() => tapBeside(0));
  act(() => GameManager.closeGameTask());
  act(() => tapBeside(20));
  showResults();
  expect(text()).toBe('ResultsCapitals of EuropeLocations2Average distanceRound691 miContinue playing');
  press('Continue playing');
  act(() => GameManager.startGame());
  expect(game().settings).toMatchObject({ categoryId: CAPITALS, gameMode: GameMode.PLAY });
});

test('a review round can only be closed', () => {
  answerBefore('france');
  setClock(at('2031-05-10 20:30'));
  act(() => {
    GameManager.startGameWithRepetitionMode();
    GameManager.startGame();
    GameManager.continueAfterBetweenCategory();
  });
  act(() => void answer('right'));
  showResults();
  expect(text()).toBe('ResultsRepetition');
});

test('the close button leads to the dashboard, and the results fade out as they were', () => {
  learn(1);
  act(() => GameManager.endGame());
  const shown = results().getByRole('main');
  const before = shown.textContent;
  expect(before).toContain('+1');
  fireEvent.click(results().getByRole('button', { name: 'Close' }));
  expect([route(), game().gameState]).toEqual(['Dashboard', 'idle']);
  expect(shown.textContent).toBe(before);
});

test('the back key leads to the dashboard', () => {
  learn(1);
  showResults();
  act(() => void pressBackKey());
  expect([route(), game().gameState]).toEqual(['Dashboard', 'idle']);
});

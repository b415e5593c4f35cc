// @vitest-environment happy-dom
import { act, fireEvent, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Test } from '@/core/build/testIdentifiers';
import { GameMode, GameType } from '@/core/enumerations';
import { AppSettings } from '@/core/settings/AppSettings';
import { GameSettings } from '@/core/settings/GameSettings';
import { answer as learn } from '@/data/testing/answer';
import { EUROPE_ID, getCategory } from '@/data/testing/fixture';
import { Player } from '@/data/userdata/Player';
import { resetClock, setClock } from '@/platform/clock';
import type { Round } from '@/quiz/rounds/Round';
import { appChanges } from '@/store/appReducer';
import { store } from '@/store/store';
import { GameManager } from './GameManager';
import { GameScreen } from './GameScreen';
import { openRoutes } from './testing/openRoutes';
import { answer, currentTask, game } from './testing/playRound';

vi.mock('@/quiz/map/RoundMap', async () => {
  const { useEffect } = await import('react');
  return {
    RoundMap({ round, onMapLoaded }: { round: Round; onMapLoaded: () => void }) {
      useEffect(onMapLoaded, [round.category]);
      return null;
    },
  };
});
/**
 * Shared by the tests and not set back between them, so a test can rely on how much time passes
 * but not on the absolute value.
 */
let time = 0;

beforeEach(async () => {
  await openRoutes({ Game: GameScreen });
  setClock(() => time);
  AppSettings.setFirstGuessHintShown();
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
  resetClock();
});

/** Lets time pass for timers, the clock and animation frames. */
async function pass(milliseconds: number): Promise<void> {
  await act(async () => {
    // The clock moves first, so a timer that fires during the advance already reads the end of the
    // span: in a pass of 400 from 0, a timer due at 100 reads 400.
    time += milliseconds;
    await vi.advanceTimersByTimeAsync(milliseconds);
    // Animation frames aren't simulated.
    await new Promise((resolve) => requestAnimationFrame(resolve));
  });
}

async function open(gameMode: GameMode): Promise<void> {
  act(() => GameManager.startGameWithCategory(getCategory(EUROPE_ID), { gameMode }));
  await pass(400);
}

async function skipIntro(): Promise<void> {
  press(Test.ID.INTRO_BANNER_BUTTON_START);
  await pass(400);
}

const press = (testId: string) => fireEvent.click(screen.getByTestId(testId));
/**
 * A missing element makes getByTestId throw, so false means that the control is on the page but it
 * or an ancestor is inert.
 */
const takesTouches = (testId: string) => screen.getByTestId(testId).closest('[inert]') === null;

test('the controls wait for the intro, which goes by itself, and for the card of a completed level', async () => {
  await open(GameMode.LEARN);
  expect(takesTouches(Test.ID.BUTTON_CLOSE)).toBe(false);
  // Two separate steps, because what the first one changes must be rendered before a timer or
  // animation that follows from it can use up the next 300 ms.
  await pass(3000);
  await pass(300);
  expect(screen.queryByTestId(Test.ID.INTRO_BANNER_VIEW)).toBeNull();
  expect(takesTouches(Test.ID.BUTTON_CLOSE)).toBe(true);

  const places = getCategory(EUROPE_ID).getLocationsPerLevel(1);
  for (let answered = 0; answered < places; answered++) {
    // Checked before each answer, the last one included, so the card can't come while a question
    // of the level is still open.
    expect(screen.queryByText('Continue playing')).toBeNull();
    act(() => {
      // The first question has no earlier result to close. Later ones do, and the next answer
      // needs the question that follows.
      if (answered > 0) GameManager.closeGameTask();
      answer('right');
    });
  }
  // At first the player sees that the answer was right.
  await pass(1000);
  // The level is complete but its card isn't up yet, so the controls still take touches. The card
  // has to appear between 1000 and 1300 ms after the last answer.
  expect([screen.queryByText('Continue playing'), takesTouches(Test.ID.BUTTON_NEXT)]).toEqual([null, true]);
  await pass(300);
  expect(screen.getByText(`${places} locations`)).toBeTruthy();
  expect(takesTouches(Test.ID.BUTTON_CLOSE)).toBe(false);
  const last = currentTask();
  const goOn = screen.getByText('Continue playing');
  fireEvent.click(goOn);
  // AnimatePresence keeps the leaving card mounted, so the element found earlier can still be
  // examined. It has to be inert at once, or a second click during the fade could reach it.
  expect(goOn.closest('[inert]')).toBeTruthy();
  expect(takesTouches(Test.ID.BUTTON_CLOSE)).toBe(true);
  expect(currentTask()).not.toBe(last);
});

test('nothing is asked before the data of the map has come, but the player can leave', async () => {
  // Null means that no map data is awaited; the screen treats any number as waiting, whatever its
  // size.
  const wait = (awaitedMapProgress: number | null) =>
    act(() => void store.dispatch(appChanges.initialize({ awaitedMapProgress })));
  wait(10);
  await open(GameMode.LEARN);
  // With the 400 ms from opening, 1900 ms have gone by. That is beyond the 1500 ms after which the
  // interface is rendered even without a complete map, so the close button can be there while the
  // reveal button isn't.
  await pass(1500);
  await skipIntro();
  expect(screen.queryByTestId(Test.ID.BUTTON_REVEAL)).toBeNull();
  expect(takesTouches(Test.ID.BUTTON_CLOSE)).toBe(true);
  wait(null);
  expect(screen.getByTestId(Test.ID.BUTTON_REVEAL)).toBeTruthy();
  // The player has moved the map.
  wait(20);
  // Once the map of a category has been complete, the screen remembers its id, so waiting again
  // doesn't withdraw the question.
  expect(screen.getByTestId(Test.ID.BUTTON_REVEAL)).toBeTruthy();
  wait(null);
});

test('the card of a completed level comes only for an answer of this round', async () => {
  const europe = getCategory(EUROPE_ID);
  // The list is fetched once, before the first answer, so it stays that of level 1 although these
  // answers raise the level to 2.
  for (const { uuid } of europe.getLocationsForCurrentLevel(GameMode.LEARN)) learn(uuid);
  expect(europe.getCurrentLevel(GameMode.LEARN)).toBe(2);
  await open(GameMode.LEARN);
  await skipIntro();
  // Longer than the 1300 ms within which the card shows up after a level is completed in a round,
  // so its absence isn't a matter of looking too early.
  await pass(2000);
  expect(screen.queryByText('Continue playing')).toBeNull();
  expect(takesTouches(Test.ID.BUTTON_CLOSE)).toBe(true);
});

test('a round that is closed fades out as it was', async () => {
  await open(GameMode.PLAY);
  const text = screen.getByRole('main').textContent;
  expect(text).toContain(getCategory(EUROPE_ID).title);
  // Ending the round clears the game id in the store, while the screen reads from a held store
  // that depends on that id being set. The text therefore has to stay the same.
  act(() => GameManager.endGame());
  expect(game().gameId).toBeNull();
  expect(screen.getByRole('main').textContent).toBe(text);
});

test('confirm shows the result, and next the next question', async () => {
  await open(GameMode.LEARN);
  await skipIntro();
  expect(screen.getByTestId(Test.ID.BUTTON_REVEAL)).toBeTruthy();
  // Goes straight to the manager because the mocked map has nothing to press. The answer alone
  // removes the reveal button; the state stays active until it is confirmed.
  act(() => GameManager.setAnswer({ latitude: 0, longitude: 0 }));
  expect(screen.queryByTestId(Test.ID.BUTTON_REVEAL)).toBeNull();
  press(Test.ID.BUTTON_CONFIRM);
  expect(game().gameState).toBe('round_results');
  press(Test.ID.BUTTON_NEXT);
  expect(game().gameState).toBe('active');

  const pressEnter = () => fireEvent.keyDown(document.body, { key: 'Enter' });
  // Without an answer there is nothing to confirm, so Enter must leave the question open.
  pressEnter();
  expect(game().gameState).toBe('active');
  act(() => GameManager.setAnswer({ latitude: 0, longitude: 0 }));
  pressEnter();
  expect(game().gameState).toBe('round_results');
  expect(document.activeElement).toBe(screen.getByTestId(Test.ID.BUTTON_NEXT));
  pressEnter();
  expect(game().gameState).toBe('active');
});

test('players who pass the phone see whose turn it is, and at the end who was nearest', async () => {
  GameSettings.setGameMode(GameMode.LOCAL_MULTIPLAYER);
  for (const name of ['Ada', 'Bo']) Player.createPlayer(name);
  await open(GameMode.LOCAL_MULTIPLAYER);
  await skipIntro();
  expect(screen.getByTestId(Test.ID.PLAYER_OVERLAY).textContent).toBe('Ada');
  await pass(1000);
  expect(screen.queryByTestId(Test.ID.PLAYER_OVERLAY)).toBeNull();
  act(() => void answer('wrong'));
  expect(screen.getByTestId(Test.ID.PLAYER_OVERLAY).textContent).toBe('Bo');
  act(() => void answer('right'));

  press(Test.ID.BUTTON_CLOSE);
  const card = screen.getByRole('dialog', { name: 'Multiplayer Results' });
  // The text of the rows runs together without spaces: rank, name, distance. Bo's right answer
  // gives 0 and a unit, directly followed by Ada's rank 2 and the first digit of her distance.
  expect(card.textContent).toMatch(/1Bo0 \w+2Ada\d/);
  const { gameId } = game();
  fireEvent.click(screen.getByText('Play again'));
  expect(game()).toMatchObject({ gameState: 'active', settings: { gameMode: GameMode.LOCAL_MULTIPLAYER } });
  expect(game().gameId).not.toBe(gameId);
});

test('a chosen option waits a moment and can be told from the right one, then the next question has the keyboard', async () => {
  GameSettings.setGameType(GameType.OPTIONS);
  await open(GameMode.LEARN);
  await skipIntro();
  const wrong = screen.getByTestId(`${Test.ID.OPTIONS_VIEW_BUTTON_WRONG}_1`).querySelector('button');
  if (wrong) fireEvent.click(wrong);
  const looks = () =>
    [
      ...document.querySelectorAll<HTMLButtonElement>(`[data-testid^=${Test.ID.OPTIONS_VIEW_BUTTON}] button`),
    ].map((button) => button.style.backgroundColor);
  const chosen = looks();
  // Before the result, the chosen button has one colour and all others share the second, so the
  // right answer isn't given away yet.
  expect(new Set(chosen).size).toBe(2);
  expect(wrong?.disabled).toBe(true);
  await pass(300);
  expect(game().gameState).toBe('round_results');
  // Now there are three: the right option, the wrong choice and the untouched rest.
  expect(new Set(looks()).size).toBe(3);
  expect(document.activeElement).toBe(screen.getByTestId(Test.ID.BUTTON_NEXT));
  press(Test.ID.BUTTON_NEXT);
  await pass(300);
  // The focus lands on the element around the four options, not on one of them.
  expect(document.activeElement?.querySelectorAll('button')).toHaveLength(4);
});

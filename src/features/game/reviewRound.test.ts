import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ResultStatus } from '@/core/enumerations';
import { AppSettings } from '@/core/settings/AppSettings';
import { GameSettings } from '@/core/settings/GameSettings';
import { answer as answerBefore, at } from '@/data/testing/answer';
import { EUROPE_ID, WORLD_ID } from '@/data/testing/fixture';
import { LearnScheduleTask } from '@/data/userdata/LearnScheduleTask';
import { UserdataCategory } from '@/data/userdata/UserdataCategory';
import { UserdataLocation } from '@/data/userdata/UserdataLocation';
import { resetClock, setClock } from '@/platform/clock';
import { GameManager } from './GameManager';
import { answer, currentTask, game, openGame, routes, tapBeside } from './testing/playRound';

const { RIGHT } = ResultStatus;

beforeEach(async () => {
  await openGame();
  AppSettings.setLearnScheduleEnabled(true);
  GameSettings.setRepetitionModeAtLeastOnceRight(true);
  for (const place of ['france', 'italy']) answerBefore(place, RIGHT, { categoryId: EUROPE_ID });
  for (const place of ['japan', 'spain']) answerBefore(place, RIGHT, { categoryId: WORLD_ID });
  setClock(at('2031-05-10 20:30'));
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
  resetClock();
});

function start(): void {
  GameManager.startGameWithRepetitionMode();
  GameManager.startGame();
}

const card = () => game().pendingBetweenCategoryGroupId;
const openPlaces = () =>
  Object.values(game().gameTasks)
    .map(({ locationId, categoryId }) => `${locationId} on ${categoryId === WORLD_ID ? 'world' : 'europe'}`)
    .sort();

/** Answers question after question until a card or the end comes; gives the places in their order. */
function answerGroup(): string[] {
  const asked: string[] = [];
  while (game().gameState === 'active') {
    asked.push(currentTask()?.locationId ?? '');
    answer('right');
    GameManager.closeGameTask();
  }
  return asked;
}

test('asks category by category, each after its card', () => {
  start();
  expect([game().gameState, card(), currentTask()]).toEqual(['start_game', EUROPE_ID, null]);
  GameManager.continueAfterBetweenCategory();
  const first = currentTask();
  GameManager.continueAfterBetweenCategory();
  expect(currentTask()).toBe(first);
  expect(answerGroup().sort()).toEqual(['france', 'italy']);

  // The card covers the last result: nothing leads past it.
  expect([game().gameState, card()]).toEqual(['round_results', WORLD_ID]);
  GameManager.closeGameTask();
  expect([game().gameState, card()]).toEqual(['round_results', WORLD_ID]);
  GameManager.continueAfterBetweenCategory();
  const learnRounds = AppSettings.getLearnRoundsCompleted();
  expect(answerGroup().sort()).toEqual(['japan', 'spain']);
  expect(AppSettings.getLearnRoundsCompleted()).toBe(learnRounds);
  expect([game().gameState, routes.at(-1)]).toEqual(['final_results', 'Results']);
  expect(LearnScheduleTask.getDueTasksCount()).toBe(0);
});

test('a missed place comes back until it is right, and the miss is not held against the player', () => {
  start();
  GameManager.continueAfterBetweenCategory();
  const missed = currentTask()?.locationId ?? '';
  const before = UserdataLocation.getForLocation(missed)?.combinedScore;
  answer('wrong');
  expect(game().numWrongGameTasks).toBe(1);
  GameManager.closeGameTask();
  expect(UserdataLocation.getForLocation(missed)?.combinedScore).toBe(before);
  expect(answerGroup().sort()).toEqual(['france', 'italy']);

  GameSettings.setRepetitionModeAtLeastOnceRight(false);
  GameManager.continueAfterBetweenCategory();
  const other = currentTask()?.locationId ?? '';
  answer('wrong');
  GameManager.closeGameTask();
  expect(UserdataLocation.getForLocation(other)?.combinedRepetitions).toBe(2);
  expect(answerGroup()).not.toContain(other);
});

test('a skipped category rests for a day; its places are asked with another category', () => {
  start();
  GameManager.skipCurrentRepetitionGroup();
  expect(card()).toBe(WORLD_ID);
  expect(openPlaces()).toEqual(['france on world', 'italy on world', 'japan on world', 'spain on world']);
  expect(LearnScheduleTask.getDueTasksCount()).toBe(2);
  expect(UserdataCategory.getForCategoryAndUser(EUROPE_ID, 'me')?.reviewState).toBe('active');
  GameManager.continueAfterBetweenCategory();
  expect(answerGroup()).toHaveLength(4);
  expect(game().gameState).toBe('final_results');
});

test('a muted category leaves the reviews; places that no other one holds are dropped', () => {
  start();
  GameManager.continueAfterBetweenCategory();
  answerGroup();
  GameManager.muteCurrentRepetitionGroup();
  expect(UserdataCategory.getForCategoryAndUser(WORLD_ID, 'me')?.reviewState).toBe('muted');
  expect([game().gameState, card(), routes.at(-1)]).toEqual(['final_results', null, 'Results']);
  expect(openPlaces()).toEqual(['france on europe', 'italy on europe']);
});

test('without any review left the round ends at once', () => {
  start();
  GameManager.skipCurrentRepetitionGroup();
  GameManager.skipCurrentRepetitionGroup();
  expect([game().gameState, routes.at(-1)]).toEqual(['idle', 'Dashboard']);
  GameManager.skipCurrentRepetitionGroup();
  expect(LearnScheduleTask.getDueTasksCount()).toBe(0);
  start();
  expect([game().gameState, routes.at(-1)]).toEqual(['idle', 'Dashboard']);
});

test('the round can be closed from a card', () => {
  start();
  GameManager.continueAfterBetweenCategory();
  tapBeside(0);
  GameManager.closeGameTask();
  answer('right');
  GameManager.closeGameTask();
  expect(card()).toBe(WORLD_ID);
  GameManager.handleBack();
  expect([game().gameState, card()]).toEqual(['final_results', null]);
  GameManager.continueAfterBetweenCategory();
  expect(game().gameState).toBe('final_results');
});

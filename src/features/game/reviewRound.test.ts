/*
 * Plays review rounds through GameManager and checks the game state, results, due reviews,
 * reminders and streak. The setup answers two places in Europe and two in the world category, then
 * moves the clock to when they are due. A round alternates between a card for a category and that
 * category's questions; the helpers start it, read the waiting card and answer up to the next one.
 * The clock is reset after each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ResultStatus } from '@/core/enumerations';
import { AppSettings } from '@/core/settings/AppSettings';
import { GameSettings } from '@/core/settings/GameSettings';
import { answer as answerBefore, at } from '@/data/testing/answer';
import { EUROPE_ID, WORLD_ID } from '@/data/testing/fixture';
import { LearnSchedule } from '@/data/userdata/LearnSchedule';
import { LearnScheduleTask } from '@/data/userdata/LearnScheduleTask';
import { User } from '@/data/userdata/User';
import { UserdataLocation } from '@/data/userdata/UserdataLocation';
import { resetClock, setClock } from '@/platform/clock';
import { store } from '@/store/store';
import { GameManager } from './GameManager';
import { gameSelectors } from './gameSelectors';
import { answer, currentTask, game, openGame, routes, tapBeside } from './testing/playRound';

const { RIGHT } = ResultStatus;

beforeEach(async () => {
  await openGame();
  AppSettings.setRepetitionModeEnabled(true);
  // With this on, a missed place is asked again in the same round until it is right. One test
  // below turns it off.
  GameSettings.setRepetitionModeAtLeastOnceRight(true);
  // These answers come before the clock is set, so the reviews they schedule are due at the new
  // time.
  for (const place of ['france', 'italy']) answerBefore(place, RIGHT, { categoryId: EUROPE_ID });
  for (const place of ['japan', 'spain']) answerBefore(place, RIGHT, { categoryId: WORLD_ID });
  setClock(at('2031-05-10 20:30'));
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
  resetClock();
});

/**
 * Afterwards the first card waits and there is no current question. With nothing due, the game is
 * idle on the dashboard instead.
 */
function start(): void {
  GameManager.startGameWithRepetitionMode();
  GameManager.startGame();
}

/**
 * Null when no card is waiting.
 */
const card = () => game().pendingBetweenCategoryGroupId;
/**
 * Gives entries such as 'japan on world', sorted so that the order of the tasks does not matter.
 * Any category but the world one is written as europe, which is enough for the two used here.
 */
const openPlaces = () =>
  Object.values(game().gameTasks)
    .map(({ locationId, categoryId }) => `${locationId} on ${categoryId === WORLD_ID ? 'world' : 'europe'}`)
    .sort();

/** Answers questions until a card or the end of the round comes, and returns their places in order. */
function answerGroup(): string[] {
  const asked: string[] = [];
  // The game must already be active: while a card waits, the loop does not run and the list is
  // empty. Closing a question leads to the next one or, after the last of the group, out of the
  // active state.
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
  // No card is waiting now, so a second call must change nothing; toBe checks that the question is
  // still the same object.
  GameManager.continueAfterBetweenCategory();
  expect(currentTask()).toBe(first);
  expect(answerGroup().sort()).toEqual(['france', 'italy']);

  // While the card covers the last result, closing the question again does nothing.
  expect([game().gameState, card()]).toEqual(['round_results', WORLD_ID]);
  GameManager.closeGameTask();
  expect([game().gameState, card()]).toEqual(['round_results', WORLD_ID]);
  GameManager.continueAfterBetweenCategory();
  const learnRounds = AppSettings.getLearnRoundsCompleted();
  expect(answerGroup().sort()).toEqual(['japan', 'spain']);
  // A finished review round must not count as a learn round.
  expect(AppSettings.getLearnRoundsCompleted()).toBe(learnRounds);
  expect([game().gameState, routes.at(-1)]).toEqual(['final_results', 'Results']);
  expect(LearnScheduleTask.getDueTasksCount()).toBe(0);
});

test('a miss counts at once; the place comes back until it is right, which moves no date, also after midnight', () => {
  start();
  GameManager.continueAfterBetweenCategory();
  const missed = currentTask()?.locationId ?? '';
  const record = () => UserdataLocation.getForLocation(missed);
  setClock(at('2031-05-10 23:58'));
  answer('wrong');
  // Two repetitions: the right answer from the setup and this miss, recorded before the question
  // is closed.
  expect(record()).toMatchObject({ combinedRepetitions: 2, lastResultStatus: 'wrong' });
  const due = record()?.sm2_repetitionTimestamp;
  // The record keeps seconds while at gives milliseconds, hence the division.
  expect(due).toBeGreaterThan(at('2031-05-10 23:58') / 1000);
  GameManager.closeGameTask();
  // The clock jumps a week, past the new due date. The missed place still comes back in this
  // group, and answering it right changes the status but leaves the date as the miss set it.
  setClock(at('2031-05-17 00:01'));
  expect(answerGroup().sort()).toEqual(['france', 'italy']);
  expect(record()).toMatchObject({ lastResultStatus: 'right', sm2_repetitionTimestamp: due });

  // The change applies to the round already running, so a place missed in the second group is not
  // asked again.
  GameSettings.setRepetitionModeAtLeastOnceRight(false);
  GameManager.continueAfterBetweenCategory();
  const other = currentTask()?.locationId ?? '';
  answer('wrong');
  GameManager.closeGameTask();
  expect(answerGroup()).not.toContain(other);
});

test('a review round that ends after midnight keeps the streak of the day on which it began', () => {
  const streak = () => User.getCurrentUser()?.currentReviewStreak;
  User.recordReviewSessionCompletion('2031-05-10', '2031-05-09');
  start();
  GameManager.continueAfterBetweenCategory();
  answer('right');
  // Just one question has been answered when midnight passes, and the round is then closed by
  // hand; it still counts towards the streak.
  setClock(at('2031-05-11 00:10'));
  GameManager.endGame();
  expect(streak()).toBe(2);
});

test('a place that was given up is missed, too', () => {
  start();
  GameManager.continueAfterBetweenCategory();
  const revealed = currentTask()?.locationId ?? '';
  GameManager.revealAnswer();
  // Giving up is recorded at once, before the question is closed, and the place then returns like
  // any other miss.
  expect(UserdataLocation.getForLocation(revealed)?.lastResultStatus).toBe('wrong');
  GameManager.closeGameTask();
  expect(answerGroup()).toContain(revealed);
});

test('a missed place stands in the results when the round is closed before it comes again', () => {
  start();
  GameManager.continueAfterBetweenCategory();
  const missed = currentTask()?.locationId;
  answer('wrong');
  GameManager.closeGameTask();
  GameManager.endGame();
  expect(game().gameState).toBe('final_results');
  const results = gameSelectors.getResultsLocations(store.getState());
  // Places that were never asked are left out, so the missed one stands alone.
  expect(results.map(({ location, resultStatus }) => [location.uuid, resultStatus])).toEqual([
    [missed, 'wrong'],
  ]);
});

test('a skipped category rests for a day', () => {
  start();
  GameManager.skipCurrentRepetitionGroup();
  expect(card()).toBe(WORLD_ID);
  // Skipping removes the group's tasks from the round and does not merely pass over them.
  expect(openPlaces()).toEqual(['japan on world', 'spain on world']);
  expect(LearnScheduleTask.getDueTasksCount()).toBe(2);
  GameManager.continueAfterBetweenCategory();
  expect(answerGroup()).toHaveLength(2);
  expect(game().gameState).toBe('final_results');
  setClock(at('2031-05-11 20:30'));
  // A day later the two skipped places are due again, while the two answered right are not.
  expect(LearnScheduleTask.getDueTasksCount()).toBe(2);
});

test('a muted category leaves the reviews, whatever other categories hold its places', () => {
  AppSettings.setLearnScheduleEnabled(true);
  // Answered after the clock was set, this place adds the one reminder expected below. Muting
  // Europe must remove that reminder along with the due places.
  answerBefore('germany', RIGHT, { categoryId: EUROPE_ID });
  expect(LearnSchedule.getReminders()).toHaveLength(1);
  start();
  GameManager.muteCurrentRepetitionGroup();
  expect(LearnSchedule.getReminders()).toEqual([]);
  expect([card(), openPlaces()]).toEqual([WORLD_ID, ['japan on world', 'spain on world']]);
  GameManager.muteCurrentRepetitionGroup();
  // Muting the last group leaves no questions and no results, so the round goes to the dashboard.
  expect([game().gameState, routes.at(-1)]).toEqual(['idle', 'Dashboard']);
  // Unlike a skip, muting lasts: a month later still nothing is due.
  setClock(at('2031-06-10 20:30'));
  expect(LearnScheduleTask.getDueTasksCount()).toBe(0);
});

test('nobody is reminded of reviews that are done, though the app has been open since yesterday', () => {
  const days = () => LearnSchedule.getReminders().map(({ time }) => new Date(time).toDateString());
  // The clock goes back to the evening before, so that the new answer plans a reminder for the
  // next day.
  setClock(at('2031-05-09 21:00'));
  AppSettings.setLearnScheduleEnabled(true);
  answerBefore('germany', RIGHT, { categoryId: EUROPE_ID });
  expect(days()).toEqual(['Sat May 10 2031']);
  setClock(at('2031-05-10 09:00'));
  start();
  GameManager.continueAfterBetweenCategory();
  answerGroup();
  GameManager.continueAfterBetweenCategory();
  answerGroup();
  // The reminder planned for that same day must be gone. The one left is six days later.
  expect(days()).toEqual(['Fri May 16 2031']);
});

test('without any review left the round ends at once', () => {
  start();
  GameManager.skipCurrentRepetitionGroup();
  GameManager.skipCurrentRepetitionGroup();
  expect([game().gameState, routes.at(-1)]).toEqual(['idle', 'Dashboard']);
  // With no group left, another skip must do no harm.
  GameManager.skipCurrentRepetitionGroup();
  expect(LearnScheduleTask.getDueTasksCount()).toBe(0);
  start();
  expect([game().gameState, routes.at(-1)]).toEqual(['idle', 'Dashboard']);
});

test('the round can be closed from a card', () => {
  start();
  GameManager.continueAfterBetweenCategory();
  // This tap has to count as right, or its place would come again and the world card would not be
  // waiting after two questions.
  tapBeside(0);
  GameManager.closeGameTask();
  answer('right');
  GameManager.closeGameTask();
  expect(card()).toBe(WORLD_ID);
  GameManager.handleBack();
  // Going back from a card ends the round with results, because questions have been answered, and
  // clears the card. Continuing afterwards must not revive the round.
  expect([game().gameState, card()]).toEqual(['final_results', null]);
  GameManager.continueAfterBetweenCategory();
  expect(game().gameState).toBe('final_results');
});

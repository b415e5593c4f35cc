import { AudioManager } from '@/core/AudioManager';
import {
  DEFAULT_PLAYER_ID,
  type GameMode,
  GameStates,
  GameTaskState,
  GameType,
  ResultStatus,
} from '@/core/enumerations';
import { AppSettings } from '@/core/settings/AppSettings';
import { GameSettings } from '@/core/settings/GameSettings';
import type { SoundKey } from '@/core/soundFiles';
import { numberUtils } from '@/core/utils/numberUtils';
import { Logger } from '@/platform/logger';
import { GameUtils } from '@/quiz/rounds/GameUtils';
import { AppAnalyticsManager } from '@/services/AppAnalyticsManager';
import type { GameTask } from '@/store/gameRecords';
import { gameActions } from '@/store/gameReducer';
import { gameSelectors } from '../gameSelectors';
import { answerRecorder } from './answerRecorder';
import { changeGameState, dispatch, game, select } from './currentRound';
import { endGame } from './ending';
import { findNextGroup, isFound } from './reviewGroups';
import { isBetweenTasks } from './roundStates';
import { isEndless, isReviewRound, reloadGameTasks } from './roundTasks';

/** With fewer options than this a question isn't a choice. */
const FEWEST_OPTIONS = 4;

/** Asks the next question. Learn rounds load more when none is left; others end. */
export function startGameTask(): void {
  const { settings } = game();
  if (!settings) return;
  if (select(gameSelectors.getIdleGameTasks).length === 0) {
    if (!isEndless(settings)) {
      endGame();
      return;
    }
    try {
      reloadGameTasks();
    } catch (error) {
      Logger.error('[GAME] no further questions', error);
      return;
    }
  }
  const task = withOptions(chooseTask(), settings.gameMode);
  const [player] = select(gameSelectors.getSortedGamePlayers);
  AppSettings.setLastLocationID(task.locationId);
  dispatch(gameActions.startGameTask(task, player));
}

/** In a review round, a random question of the current category. */
function chooseTask(): GameTask {
  const { settings, repetitionGroups } = game();
  const idle = select(gameSelectors.getIdleGameTasks);
  if (!isReviewRound(settings)) return idle[0];
  const { tasks } = findNextGroup(repetitionGroups, idle) ?? { tasks: idle };
  return tasks[numberUtils.getRandomInteger(0, tasks.length)];
}

/** Adds the options to a question. If there aren't enough, it is answered on the bare map. */
function withOptions(task: GameTask, gameMode: GameMode): GameTask {
  const { categoryId, locationId, gameType, showPins, optionLocationIds } = task;
  if (optionLocationIds && optionLocationIds.length >= FEWEST_OPTIONS) return task;
  const options = GameUtils.generateLocationOptions(categoryId, locationId, gameType, showPins, gameMode);
  return options
    ? { ...task, optionLocationIds: options }
    : { ...task, gameType: GameType.MAP, showPins: false };
}

/** Shows the result of the answered question. */
export function endGameTask(): void {
  const task = select(gameSelectors.getCurrentGameTask);
  if (!task || !changeGameState(GameStates.END_GAME_TASK)) return;
  addTotals(task);
  finishTask(task);
  if (select(gameSelectors.getFinishedGameTasks).length === 1) {
    AppAnalyticsManager.trackFirstLocationCompleted(select(gameSelectors.getCategory)?.title_en ?? null);
  }

  playResult(task);
  const status = task.answers[DEFAULT_PLAYER_ID]?.resultStatus;
  if (status === ResultStatus.RIGHT && GameSettings.getSpeedMode()) {
    closeGameTask();
    return;
  }
  changeGameState(GameStates.ROUND_RESULTS);
}

/** Adds the question to the results. Of a place that was asked twice only the latest result is kept. */
export function finishTask(task: GameTask): void {
  dispatch(gameActions.updateGameTask({ ...task, state: GameTaskState.FINISHED }));
  for (const { uuid, locationId } of select(gameSelectors.getFinishedGameTasks)) {
    if (locationId === task.locationId && uuid !== task.uuid) dispatch(gameActions.deleteGameTask(uuid));
  }
}

/** Ordered from the best result to the worst. If several players have answered, the best result sounds. */
const RESULT_SOUNDS: readonly (readonly [ResultStatus, SoundKey])[] = [
  [ResultStatus.RIGHT, 'WIN'],
  [ResultStatus.CLOSE, 'DAILY_CHIME_3'],
  [ResultStatus.DISTANCE, 'DAILY_CHIME_1'],
  [ResultStatus.WRONG, 'FAIL'],
];

function playResult({ answers }: GameTask): void {
  const statuses = new Set(Object.values(answers).map(({ resultStatus }) => resultStatus));
  const best = RESULT_SOUNDS.find(([status]) => statuses.has(status));
  if (!best) return;
  if (best[0] === ResultStatus.RIGHT) AudioManager.playVoice();
  AudioManager.playSound(best[1]);
}

function addTotals({ answers }: GameTask): void {
  const players = { ...game().players };
  for (const { userId, distance = 0 } of Object.values(answers)) {
    const player = players[userId];
    players[userId] = {
      ...player,
      totalDistance: player.totalDistance + distance,
      totalResults: player.totalResults + 1,
    };
  }
  dispatch(gameActions.updatePlayers(players));
}

/** Goes on to the next question, or to the card before the next category of a review round. */
export function closeGameTask(): void {
  const { gameState, pendingBetweenCategoryGroupId, repetitionGroups, settings } = game();
  if (!isBetweenTasks(gameState) || pendingBetweenCategoryGroupId) return;
  answerRecorder.flush();
  if (isReviewRound(settings)) {
    if (GameSettings.getRepetitionModeAtLeastOnceRight()) askAgainUntilRight();
    const next = findNextGroup(repetitionGroups, select(gameSelectors.getIdleGameTasks));
    if (next && next.categoryId !== select(gameSelectors.getCurrentGameTask)?.categoryId) {
      dispatch(gameActions.setPendingBetweenCategoryGroupId(next.categoryId));
      return;
    }
  }
  startGameTask();
}

/** Puts a missed question at the end of the round. */
function askAgainUntilRight(): void {
  const task = select(gameSelectors.getCurrentGameTask);
  if (!task || isFound(task)) return;
  const last = select(gameSelectors.getSortedGameTasks).at(-1)?.index ?? 0;
  const missed = { ...task, missed: undefined };
  const again = { ...task, state: GameTaskState.IDLE, answers: {}, index: last + 1, missed };
  dispatch(gameActions.updateGameTask(again));
}

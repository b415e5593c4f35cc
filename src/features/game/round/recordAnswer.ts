import { GameMode, ResultStatus } from '@/core/enumerations';
import { recordDay } from '@/data/recordRoundCompletion';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { UserdataCategory } from '@/data/userdata/UserdataCategory';
import type { Result } from '@/data/userdata/UserdataLocation';
import type { GameRoundSettings, GameTask } from '@/store/gameRecords';
import { gameSelectors } from '../gameSelectors';
import { select } from './currentRound';
import { isReviewRound } from './roundTasks';

/** Stores a confirmed answer in the player's progress, while its question is still open. */
export function recordAnswer({ gameMode }: GameRoundSettings, task: GameTask, answer: Result): void {
  const { LEARN, PLAY, LOCAL_MULTIPLAYER } = GameMode;
  if (gameMode === LEARN) {
    const finished = select(gameSelectors.getFinishedGameTasks);
    const isRepeated = finished.some(({ locationId }) => locationId === task.locationId);
    QVStaticLocation.recordAnswerForGameTask(task, answer, LEARN, isRepeated);
  }
  if (gameMode === PLAY) {
    QVStaticLocation.recordAnswerForGameTask(task, answer, PLAY);
    UserdataCategory.recordAnswerForCategoryId(task.categoryId, answer.distance ?? 0);
  }
  if (gameMode === LOCAL_MULTIPLAYER) {
    QVStaticLocation.recordLastPlayedForLocationId(task.locationId);
  }
  recordDay();
}

/** Revealing the answer counts as a wrong one in a review, and as nothing in other rounds. */
export function recordReveal(settings: GameRoundSettings, task: GameTask): void {
  if (isReviewRound(settings)) recordAnswer(settings, task, { resultStatus: ResultStatus.WRONG });
}

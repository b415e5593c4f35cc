import { GameMode, ResultStatus } from '@/core/enumerations';
import { GameSettings } from '@/core/settings/GameSettings';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { UserdataCategory } from '@/data/userdata/UserdataCategory';
import type { GameAnswer, GameRoundSettings, GameTask } from '@/store/gameRecords';
import { isReviewRound } from './roundTasks';

/** Review rounds ask again until the answer is right, so a wrong one isn't held against the player. */
const isForgiven = (settings: GameRoundSettings, answer: GameAnswer) =>
  isReviewRound(settings) &&
  answer.resultStatus === ResultStatus.WRONG &&
  GameSettings.getRepetitionModeAtLeastOnceRight();

/** Books a confirmed answer in the player's progress. */
export function recordAnswer(settings: GameRoundSettings, task: GameTask, answer: GameAnswer): void {
  const { LEARN, PLAY, LOCAL_MULTIPLAYER } = GameMode;
  if (settings.gameMode === LEARN && !isForgiven(settings, answer)) {
    QVStaticLocation.recordAnswerForGameTask(task, answer, LEARN);
  }
  if (settings.gameMode === PLAY) {
    QVStaticLocation.recordAnswerForGameTask(task, answer, PLAY);
    UserdataCategory.recordAnswerForCategoryId(task.categoryId, answer.distance ?? 0);
  }
  if (settings.gameMode === LOCAL_MULTIPLAYER) {
    QVStaticLocation.recordLastPlayedForLocationId(task.locationId, task.categoryId);
  }
}

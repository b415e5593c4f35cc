import { GameStates, GameTaskState } from '@/core/enumerations';
import { stringUtils } from '@/core/utils/stringUtils';
import type { GamePlayer, GameRoundSettings, GameTask, RepetitionGroup } from './gameRecords';
import { ACTION, type GameAction, type GameSlice } from './gameReducer';

/** The actions of a round on this device. */
export const gameActions = {
  initializeSettings: (settings: GameRoundSettings): GameAction => ({
    type: ACTION.INITIALIZE_SETTINGS,
    payload: { settings, gameState: GameStates.INITIALIZED, gameId: stringUtils.guid() },
  }),
  updatePlayers: (players: Record<string, GamePlayer>): GameAction => ({
    type: ACTION.UPDATE_PLAYERS,
    payload: { players },
  }),
  updateGameTasks: (gameTasks: Record<string, GameTask>, initial: boolean): GameAction => ({
    type: ACTION.UPDATE_GAME_TASKS,
    payload: { gameTasks, initial },
  }),
  deleteGameTask: (gameTaskId: string): GameAction => ({
    type: ACTION.DELETE_GAME_TASK,
    payload: { gameTaskId },
  }),
  changeState: (gameState: GameStates): GameAction => ({ type: ACTION.CHANGE_STATE, payload: { gameState } }),
  startGameTask: (task: GameTask, player: GamePlayer): GameAction => ({
    type: ACTION.START_GAME_TASK,
    payload: {
      gameTask: { ...task, state: GameTaskState.ACTIVE },
      gameTaskId: task.uuid,
      playerId: player.uuid,
      gameState: GameStates.ACTIVE,
    },
  }),
  switchToNextPlayer: (player: GamePlayer): GameAction => ({
    type: ACTION.NEXT_PLAYER,
    payload: { playerId: player.uuid, gameState: GameStates.ACTIVE },
  }),
  updateGameTask: (gameTask: GameTask): GameAction => ({
    type: ACTION.UPDATE_GAME_TASK,
    payload: { gameTask },
  }),
  reset: (): GameAction => ({ type: ACTION.RESET }),
  setScreenshotState: (state: GameSlice): GameAction => ({
    type: ACTION.SET_SCREENSHOT_STATE,
    payload: { state },
  }),
  correctAnswer: (): GameAction => ({ type: ACTION.CORRECT_ANSWER }),
  wrongAnswer: (): GameAction => ({ type: ACTION.WRONG_ANSWER }),
  setSessionStart: (level: number, completedCount: number, learnPercentage: number): GameAction => ({
    type: ACTION.SET_SESSION_START,
    payload: {
      sessionStartLevel: level,
      sessionStartCompletedCount: completedCount,
      sessionStartLearnPercentage: learnPercentage,
    },
  }),
  clearSession: (): GameAction => ({ type: ACTION.CLEAR_SESSION }),
  setRepetitionGroups: (groups: RepetitionGroup[]): GameAction => ({
    type: ACTION.SET_REPETITION_GROUPS,
    payload: { groups },
  }),
  setPendingBetweenCategoryGroupId: (groupId: string | null): GameAction => ({
    type: ACTION.SET_PENDING_BETWEEN_CATEGORY_GROUP_ID,
    payload: { groupId },
  }),
  markCategorySkipped: (categoryId: string): GameAction => ({
    type: ACTION.MARK_CATEGORY_SKIPPED,
    payload: { categoryId },
  }),
};

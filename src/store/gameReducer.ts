import { GameStates, GameTaskState } from '@/core/enumerations';
import { stringUtils } from '@/core/utils/stringUtils';
import { defineSlice } from './defineSlice';
import type { GamePlayer, GameRoundSettings, GameTask, RepetitionGroup } from './gameRecords';

/** The category's learning progress when the session began. */
interface SessionMarks {
  sessionStartLevel: number | null;
  sessionStartCompletedCount: number | null;
  sessionStartLearnPercentage: number | null;
}

export interface GameSlice extends SessionMarks {
  gameId: string | null;
  gameState: GameStates;
  settings: GameRoundSettings | null;
  gameTasks: Record<string, GameTask>;
  players: Record<string, GamePlayer>;
  /** Stays after the question has finished, until the next one starts. */
  currentGameTaskId: string | null;
  currentPlayerId: string | null;
  numCorrectGameTasks: number;
  numWrongGameTasks: number;
  repetitionGroups: RepetitionGroup[];
  initialRepetitionGroupOrder: string[];
  skippedCategoryIds: string[];
  /** While it is set the card between two categories is shown and no question starts. */
  pendingBetweenCategoryGroupId: string | null;
}

const NO_SESSION: SessionMarks = {
  sessionStartLevel: null,
  sessionStartCompletedCount: null,
  sessionStartLearnPercentage: null,
};

const NO_ROUND: Omit<GameSlice, keyof SessionMarks> = {
  gameId: null,
  gameState: GameStates.IDLE,
  settings: null,
  gameTasks: {},
  players: {},
  currentGameTaskId: null,
  currentPlayerId: null,
  numCorrectGameTasks: 0,
  numWrongGameTasks: 0,
  repetitionGroups: [],
  initialRepetitionGroupOrder: [],
  skippedCategoryIds: [],
  pendingBetweenCategoryGroupId: null,
};

const initialState: GameSlice = { ...NO_SESSION, ...NO_ROUND };

const withTask = ({ gameTasks }: GameSlice, task: GameTask) => ({
  gameTasks: { ...gameTasks, [task.uuid]: task },
});

const { actions, reducer } = defineSlice('game:action', initialState, {
  /** Keeps only the marks of the session. */
  initializeSettings: (_, settings: GameRoundSettings, gameId: string) => ({
    ...NO_ROUND,
    settings,
    gameId,
    gameState: GameStates.INITIALIZED,
  }),
  updatePlayers: (_, players: Record<string, GamePlayer>) => ({ players }),
  updateGameTasks: ({ gameTasks: before }, gameTasks: Record<string, GameTask>, initial: boolean) => ({
    gameTasks: initial ? gameTasks : { ...before, ...gameTasks },
  }),
  updateGameTask: withTask,
  deleteGameTask({ gameTasks }, gameTaskId: string) {
    const { [gameTaskId]: _gone, ...others } = gameTasks;
    return { gameTasks: others };
  },
  startGameTask: (state, task: GameTask, player: GamePlayer) => ({
    ...withTask(state, { ...task, state: GameTaskState.ACTIVE }),
    currentGameTaskId: task.uuid,
    currentPlayerId: player.uuid,
    gameState: GameStates.ACTIVE,
  }),
  switchToNextPlayer: (_, player: GamePlayer) => ({
    currentPlayerId: player.uuid,
    gameState: GameStates.ACTIVE,
  }),
  changeState: (_, gameState: GameStates) => ({ gameState }),
  correctAnswer: ({ numCorrectGameTasks }) => ({ numCorrectGameTasks: numCorrectGameTasks + 1 }),
  wrongAnswer: ({ numWrongGameTasks }) => ({ numWrongGameTasks: numWrongGameTasks + 1 }),
  setSessionStart: (_, level: number, completedCount: number, learnPercentage: number) => ({
    sessionStartLevel: level,
    sessionStartCompletedCount: completedCount,
    sessionStartLearnPercentage: learnPercentage,
  }),
  clearSession: () => NO_SESSION,
  /** Remembers the first order of the groups. */
  setRepetitionGroups: ({ initialRepetitionGroupOrder: first }, repetitionGroups: RepetitionGroup[]) => ({
    repetitionGroups,
    initialRepetitionGroupOrder: first.length > 0 ? first : repetitionGroups.map((group) => group.categoryId),
  }),
  setPendingBetweenCategoryGroupId: (_, pendingBetweenCategoryGroupId: string | null) => ({
    pendingBetweenCategoryGroupId,
  }),
  markCategorySkipped: ({ skippedCategoryIds }, categoryId: string) => ({
    skippedCategoryIds: [...new Set([...skippedCategoryIds, categoryId])],
  }),
  setScreenshotState: (_, state: GameSlice) => state,
  reset: () => initialState,
});

export { reducer };

/** The actions of a round on this device. */
export const gameActions = {
  ...actions,
  initializeSettings: (settings: GameRoundSettings) =>
    actions.initializeSettings(settings, stringUtils.guid()),
};

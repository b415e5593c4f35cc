import { GameStates } from '@/core/enumerations';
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

export const ACTION = {
  INITIALIZE_SETTINGS: 'game:action:initialize_settings',
  UPDATE_PLAYERS: 'game:action:update_players',
  UPDATE_GAME_TASKS: 'game:action:update_game_tasks',
  CHANGE_STATE: 'game:action:change_state',
  UPDATE_GAME_TASK: 'game:action:update_game_task',
  DELETE_GAME_TASK: 'game:action:delete_game_task',
  START_GAME_TASK: 'game:action:start_game_task',
  NEXT_PLAYER: 'game:action:next_player',
  RESET: 'game:action:reset',
  SET_SCREENSHOT_STATE: 'game:action:set_screenshot_state',
  CORRECT_ANSWER: 'game:action:correct_answer',
  WRONG_ANSWER: 'game:action:wrong_answer',
  SET_SESSION_START: 'game:action:set_session_start',
  CLEAR_SESSION: 'game:action:clear_session',
  SET_REPETITION_GROUPS: 'game:action:set_repetition_groups',
  SET_PENDING_BETWEEN_CATEGORY_GROUP_ID: 'game:action:set_pending_between_category_group_id',
  MARK_CATEGORY_SKIPPED: 'game:action:mark_category_skipped',
} as const;

type Action<Key extends keyof typeof ACTION, Payload = undefined> = Payload extends undefined
  ? { type: (typeof ACTION)[Key] }
  : { type: (typeof ACTION)[Key]; payload: Payload };

export type GameAction =
  | Action<
      'INITIALIZE_SETTINGS',
      Pick<GameSlice, 'gameState'> & { settings: GameRoundSettings; gameId: string }
    >
  | Action<'UPDATE_PLAYERS', Pick<GameSlice, 'players'>>
  | Action<'UPDATE_GAME_TASKS', Pick<GameSlice, 'gameTasks'> & { initial: boolean }>
  | Action<'CHANGE_STATE', Pick<GameSlice, 'gameState'>>
  | Action<'UPDATE_GAME_TASK', { gameTask: GameTask }>
  | Action<'DELETE_GAME_TASK', { gameTaskId: string }>
  | Action<
      'START_GAME_TASK',
      { gameTask: GameTask; gameTaskId: string; playerId: string; gameState: GameStates }
    >
  | Action<'NEXT_PLAYER', { playerId: string; gameState: GameStates }>
  | Action<'RESET'>
  | Action<'SET_SCREENSHOT_STATE', { state: GameSlice }>
  | Action<'CORRECT_ANSWER'>
  | Action<'WRONG_ANSWER'>
  | Action<'SET_SESSION_START', SessionMarks>
  | Action<'CLEAR_SESSION'>
  | Action<'SET_REPETITION_GROUPS', { groups: RepetitionGroup[] }>
  | Action<'SET_PENDING_BETWEEN_CATEGORY_GROUP_ID', { groupId: string | null }>
  | Action<'MARK_CATEGORY_SKIPPED', { categoryId: string }>;

const NO_SESSION: SessionMarks = {
  sessionStartLevel: null,
  sessionStartCompletedCount: null,
  sessionStartLearnPercentage: null,
};

const initialState: GameSlice = {
  ...NO_SESSION,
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

const withTask = (state: GameSlice, task: GameTask) => ({ ...state.gameTasks, [task.uuid]: task });

function withoutTask(state: GameSlice, id: string): GameSlice {
  if (!(id in state.gameTasks)) return state;
  const { [id]: _gone, ...gameTasks } = state.gameTasks;
  return { ...state, gameTasks };
}

export function reducer(state: GameSlice = initialState, action: GameAction): GameSlice {
  switch (action.type) {
    case ACTION.INITIALIZE_SETTINGS: {
      const { sessionStartLevel, sessionStartCompletedCount, sessionStartLearnPercentage } = state;
      const marks = { sessionStartLevel, sessionStartCompletedCount, sessionStartLearnPercentage };
      return { ...initialState, ...marks, ...action.payload };
    }
    case ACTION.UPDATE_GAME_TASKS: {
      const { gameTasks, initial } = action.payload;
      return { ...state, gameTasks: initial ? gameTasks : { ...state.gameTasks, ...gameTasks } };
    }
    case ACTION.UPDATE_GAME_TASK:
      return { ...state, gameTasks: withTask(state, action.payload.gameTask) };
    case ACTION.DELETE_GAME_TASK:
      return withoutTask(state, action.payload.gameTaskId);
    case ACTION.START_GAME_TASK: {
      const { gameTask, gameTaskId, playerId, gameState } = action.payload;
      const current = { currentGameTaskId: gameTaskId, currentPlayerId: playerId, gameState };
      return { ...state, ...current, gameTasks: withTask(state, gameTask) };
    }
    case ACTION.NEXT_PLAYER:
      return { ...state, currentPlayerId: action.payload.playerId, gameState: action.payload.gameState };
    case ACTION.UPDATE_PLAYERS:
    case ACTION.CHANGE_STATE:
    case ACTION.SET_SESSION_START:
      return { ...state, ...action.payload };
    case ACTION.RESET:
      return initialState;
    case ACTION.SET_SCREENSHOT_STATE:
      return action.payload.state;
    case ACTION.CORRECT_ANSWER:
      return { ...state, numCorrectGameTasks: state.numCorrectGameTasks + 1 };
    case ACTION.WRONG_ANSWER:
      return { ...state, numWrongGameTasks: state.numWrongGameTasks + 1 };
    case ACTION.CLEAR_SESSION:
      return { ...state, ...NO_SESSION };
    case ACTION.SET_REPETITION_GROUPS: {
      const { groups } = action.payload;
      const first = state.initialRepetitionGroupOrder;
      const order = first.length > 0 ? first : groups.map((group) => group.categoryId);
      return { ...state, repetitionGroups: groups, initialRepetitionGroupOrder: order };
    }
    case ACTION.SET_PENDING_BETWEEN_CATEGORY_GROUP_ID:
      return { ...state, pendingBetweenCategoryGroupId: action.payload.groupId };
    case ACTION.MARK_CATEGORY_SKIPPED: {
      const { categoryId } = action.payload;
      if (state.skippedCategoryIds.includes(categoryId)) return state;
      return { ...state, skippedCategoryIds: [...state.skippedCategoryIds, categoryId] };
    }
    default:
      return state;
  }
}

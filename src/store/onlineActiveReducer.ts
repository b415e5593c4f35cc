import type { LiveAnswers, OnlineAnswer, OnlineRound } from '@shared/records/online';
import { GameStates } from '@/core/enumerations';
import { IDLE, type LoadableState } from './loadable';
import { AnswerStates } from './onlineRecords';

type LoadableRound = LoadableState<OnlineRound>;

/**
 * The open game with friends. In a live game its round decides what all devices show. In a game with rounds each device
 * has its own question, answer and state.
 */
export interface OnlineActiveSlice {
  /** The code of the game. */
  activeGameId: string | null;
  currentRound: LoadableRound;
  lastRound: LoadableRound;
  /** Seconds left for the question. */
  activeTimerValue: number | null;
  gameState: GameStates;
  liveGameAnswers: LiveAnswers | null;
  activeGameTaskId: string | null;
  activeAnswer: OnlineAnswer | null;
  activeAnswerState: AnswerStates;
}

export const ACTION = {
  SET_ACTIVE_GAME_ID: 'online_active:action:set_active_game_id',
  SET_ACTIVE_GAMETASK_ID: 'online_active:action:set_active_gametask_id',
  SET_ACTIVE_ANSWER: 'online_active:action:set_active_answer',
  SET_ACTIVE_ANSWER_STATE: 'online_active:action:set_active_answer_state',
  SET_ACTIVE_TIMER_VALUE: 'online_active:action:set_active_timer_value',
  SET_GAME_STATE: 'online_active:action:set_game_state',
  UPDATE_CURRENT_ROUND: 'online_active:action:update_current_round',
  UPDATE_LAST_ROUND: 'online_active:action:update_last_round',
  RESET: 'online_active:action:reset',
  UPDATE_LIVE_GAME_ANSWERS: 'online_active:action:update_live_game_answers',
} as const;

type Action<Key extends keyof typeof ACTION, Payload> = { type: (typeof ACTION)[Key]; payload: Payload };

export type OnlineActiveAction =
  | Action<'SET_ACTIVE_GAME_ID', { gameId: string | null }>
  | Action<'SET_ACTIVE_GAMETASK_ID', { gameTaskId: string | null }>
  | Action<'SET_ACTIVE_ANSWER', { gameTaskId: string; userId: string; answer: OnlineAnswer }>
  | Action<'SET_ACTIVE_ANSWER_STATE', { answerState: AnswerStates }>
  | Action<'SET_ACTIVE_TIMER_VALUE', { timerValue: number | null }>
  | Action<'SET_GAME_STATE', { gameState: GameStates }>
  | Action<'UPDATE_CURRENT_ROUND', LoadableRound>
  | Action<'UPDATE_LAST_ROUND', LoadableRound>
  | Action<'UPDATE_LIVE_GAME_ANSWERS', { answers: LiveAnswers | null }>
  | { type: typeof ACTION.RESET };

const initialState: OnlineActiveSlice = {
  activeGameId: null,
  currentRound: IDLE,
  lastRound: IDLE,
  activeTimerValue: null,
  gameState: GameStates.IDLE,
  liveGameAnswers: null,
  activeGameTaskId: null,
  activeAnswer: null,
  activeAnswerState: AnswerStates.IDLE,
};

export function reducer(
  state: OnlineActiveSlice = initialState,
  action: OnlineActiveAction,
): OnlineActiveSlice {
  switch (action.type) {
    case ACTION.SET_ACTIVE_GAME_ID:
      return { ...state, activeGameId: action.payload.gameId };
    case ACTION.SET_ACTIVE_GAMETASK_ID:
      return {
        ...state,
        activeGameTaskId: action.payload.gameTaskId,
        activeAnswer: null,
        activeAnswerState: AnswerStates.IDLE,
        activeTimerValue: null,
      };
    case ACTION.SET_ACTIVE_ANSWER: {
      const { gameTaskId, userId, answer } = action.payload;
      const currentRound = withAnswer(state.currentRound, gameTaskId, userId, answer);
      return { ...state, activeAnswer: answer, currentRound };
    }
    case ACTION.SET_ACTIVE_ANSWER_STATE:
      return { ...state, activeAnswerState: action.payload.answerState };
    case ACTION.SET_ACTIVE_TIMER_VALUE:
      return { ...state, activeTimerValue: action.payload.timerValue };
    case ACTION.SET_GAME_STATE:
      return { ...state, gameState: action.payload.gameState };
    case ACTION.UPDATE_LIVE_GAME_ANSWERS:
      return { ...state, liveGameAnswers: action.payload.answers };
    case ACTION.UPDATE_CURRENT_ROUND:
      return { ...state, currentRound: action.payload };
    case ACTION.UPDATE_LAST_ROUND:
      return { ...state, lastRound: action.payload };
    case ACTION.RESET:
      return initialState;
    default:
      return state;
  }
}

/** Puts the player's own answer into the round, because the server's copy doesn't contain it yet. */
function withAnswer(
  round: LoadableRound,
  gameTaskId: string,
  userId: string,
  answer: OnlineAnswer,
): LoadableRound {
  const task = round.data?.gameTasks[gameTaskId];
  if (!round.data || !task) return round;
  const answered = { ...task, answers: { ...task.answers, [userId]: answer } };
  return {
    ...round,
    data: { ...round.data, gameTasks: { ...round.data.gameTasks, [gameTaskId]: answered } },
  };
}

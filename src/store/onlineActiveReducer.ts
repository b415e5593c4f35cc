import type { LiveAnswers, OnlineAnswer, OnlineRound } from '@shared/records/online';
import { GameStates, type LoadingStates } from '@/core/enumerations';
import { defineSlice } from './defineSlice';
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

type Load = [loadingState: LoadingStates, error: LoadableRound['error'], data: OnlineRound | null];
const loadable = (...[loadingState, error, data]: Load): LoadableRound => ({ loadingState, error, data });

export const { actions: onlineActiveActions, reducer } = defineSlice('online_active:action', initialState, {
  setActiveGameId: (_, activeGameId: string | null) => ({ activeGameId }),
  /** Resets answer and timer, even when the same question starts again. */
  setActiveGameTaskId: (_, activeGameTaskId: string | null) => ({
    activeGameTaskId,
    activeAnswer: null,
    activeAnswerState: AnswerStates.IDLE,
    activeTimerValue: null,
  }),
  setActiveAnswer: ({ currentRound }, gameTaskId: string, userId: string, activeAnswer: OnlineAnswer) => ({
    activeAnswer,
    currentRound: withAnswer(currentRound, gameTaskId, userId, activeAnswer),
  }),
  /** News of an answer that isn't the present one any more comes too late and changes nothing. */
  setActiveAnswerState: ({ activeAnswer }, activeAnswerState: AnswerStates, of = activeAnswer) =>
    of === activeAnswer ? { activeAnswerState } : {},
  setActiveTimerValue: (_, activeTimerValue: number | null) => ({ activeTimerValue }),
  setGameState: (_, gameState: GameStates) => ({ gameState }),
  updateLiveGameAnswers: (_, liveGameAnswers: LiveAnswers | null) => ({ liveGameAnswers }),
  updateCurrentRound: (_, ...load: Load) => ({ currentRound: loadable(...load) }),
  updateLastRound: (_, ...load: Load) => ({ lastRound: loadable(...load) }),
  reset: () => initialState,
});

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

/*
 * Builds plain action objects for the open game: a creator packs its arguments into a payload with
 * named fields under a type from ACTION, and a reset carries the type alone. Nothing is
 * dispatched, checked or copied here. The caller has to pass the result to the store, and rounds
 * and answers travel in it by reference, so they mustn't be changed afterwards.
 */
import type { LiveAnswers, OnlineAnswer, OnlineRound } from '@shared/records/online';
import type { GameStates, LoadingStates } from '@/core/enumerations';
import type { LoadableState } from './loadable';
import { ACTION, type OnlineActiveAction } from './onlineActiveReducer';
import type { AnswerStates } from './onlineRecords';

type LoadError = LoadableState<never>['error'];

/** The actions of the open game with friends. */
export const onlineActiveActions = {
  setActiveGameId: (gameId: string | null): OnlineActiveAction => ({
    type: ACTION.SET_ACTIVE_GAME_ID,
    payload: { gameId },
  }),
  /** Resets answer and timer, even when the same question starts again. */
  setActiveGameTaskId: (gameTaskId: string | null): OnlineActiveAction => ({
    type: ACTION.SET_ACTIVE_GAMETASK_ID,
    payload: { gameTaskId },
  }),
  setGameState: (gameState: GameStates): OnlineActiveAction => ({
    type: ACTION.SET_GAME_STATE,
    payload: { gameState },
  }),
  // The user's id travels along because a task in the round keeps its answers by user, and the
  // answer is stored there too.
  setActiveAnswer: (gameTaskId: string, userId: string, answer: OnlineAnswer): OnlineActiveAction => ({
    type: ACTION.SET_ACTIVE_ANSWER,
    payload: { gameTaskId, userId, answer },
  }),
  setActiveAnswerState: (answerState: AnswerStates): OnlineActiveAction => ({
    type: ACTION.SET_ACTIVE_ANSWER_STATE,
    payload: { answerState },
  }),
  setActiveTimerValue: (timerValue: number | null): OnlineActiveAction => ({
    type: ACTION.SET_ACTIVE_TIMER_VALUE,
    payload: { timerValue },
  }),
  updateLiveGameAnswers: (answers: LiveAnswers | null): OnlineActiveAction => ({
    type: ACTION.UPDATE_LIVE_GAME_ANSWERS,
    payload: { answers },
  }),
  // Takes the whole loadable at once. A caller that reports loading or an error must therefore say
  // what the data is meanwhile, with null for none.
  updateCurrentRound: (
    loadingState: LoadingStates,
    error: LoadError,
    data: OnlineRound | null,
  ): OnlineActiveAction => ({
    type: ACTION.UPDATE_CURRENT_ROUND,
    payload: { loadingState, error, data },
  }),
  updateLastRound: (
    loadingState: LoadingStates,
    error: LoadError,
    data: OnlineRound | null,
  ): OnlineActiveAction => ({
    type: ACTION.UPDATE_LAST_ROUND,
    payload: { loadingState, error, data },
  }),
  reset: (): OnlineActiveAction => ({ type: ACTION.RESET }),
};

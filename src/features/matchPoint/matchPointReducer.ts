import type { CriterionCategory } from '@/data/criteria/categories';
import type { TeaseClue } from '@/data/criteria/teaseClue';
import { addGameReducer } from '@/store/store';
import {
  isLifeMilestone,
  LIFE_FULL_BONUS,
  MAX_LIVES,
  type MatchPointRoundType,
  targetForRound,
} from './matchPointRules';

/** A part of a round's question. */
export interface RoundClause {
  readonly label: string;
  /** Whether the countries must not match the label. */
  readonly negated: boolean;
}

/** The question of a round. Countries are given by their codes in the map data. */
export interface MatchPointQuestion {
  readonly type: MatchPointRoundType;
  /** All countries that match. */
  readonly matchIds: readonly string[];
  readonly clauses: readonly RoundClause[];
  readonly category: CriterionCategory;
  /** Null for rounds without a time limit. */
  readonly timerSeconds: number | null;
}

export interface MatchPointResult {
  readonly roundsCleared: number;
  readonly score: number;
  readonly bestScore: number;
  readonly newBest: boolean;
}

export interface MatchPointState {
  /** "running" accepts taps; "reveal" shows the answer of a finished round. */
  readonly status: 'idle' | 'running' | 'reveal' | 'finished';
  /** From 1. */
  readonly roundIndex: number;
  readonly roundType: MatchPointRoundType | null;
  readonly clauses: readonly RoundClause[];
  readonly criterionCategory: CriterionCategory | null;
  readonly matchIds: readonly string[];
  /** How many countries have to be found. */
  readonly targetCount: number;
  readonly timerSeconds: number | null;
  readonly timeRemaining: number | null;
  readonly foundIds: readonly string[];
  readonly livesRemaining: number;
  /** The wrong taps of this round. */
  readonly mistakesThisRound: number;
  readonly wrongIds: readonly string[];
  readonly score: number;
  /** The number of right taps in a row, over all rounds. */
  readonly streak: number;
  readonly roundsCleared: number;
  /** The player looks at the answer, so the next round doesn't start automatically. */
  readonly revealAutoCancelled: boolean;
  /** The hint on the card before a run. The map highlights its countries. */
  readonly idleTease: TeaseClue | null;
  readonly result: MatchPointResult | null;
}

export const ACTION = {
  RUN_STARTED: 'mp:run_started',
  CORRECT_TAP: 'mp:correct_tap',
  WRONG_TAP: 'mp:wrong_tap',
  TIMER_TICK: 'mp:timer_tick',
  TIMED_WRONG_TAP: 'mp:timed_wrong_tap',
  TIMED_TIMEOUT: 'mp:timed_timeout',
  ROUND_REVEAL: 'mp:round_reveal',
  REVEAL_AUTO_CANCELLED: 'mp:reveal_auto_cancelled',
  NEXT_ROUND: 'mp:next_round',
  RUN_FINISHED: 'mp:run_finished',
  RESET: 'mp:reset',
  IDLE_TEASE: 'mp:idle_tease',
} as const;

export type MatchPointAction =
  | { type: typeof ACTION.RUN_STARTED; payload: MatchPointQuestion }
  | { type: typeof ACTION.CORRECT_TAP; payload: { id: string; points: number } }
  | { type: typeof ACTION.WRONG_TAP | typeof ACTION.TIMED_WRONG_TAP; payload: { id: string } }
  | { type: typeof ACTION.ROUND_REVEAL; payload: { cleared: boolean } }
  | { type: typeof ACTION.NEXT_ROUND; payload: { round: MatchPointQuestion; bonus: number } }
  | { type: typeof ACTION.RUN_FINISHED; payload: MatchPointResult }
  | { type: typeof ACTION.IDLE_TEASE; payload: TeaseClue }
  | {
      type:
        | typeof ACTION.TIMER_TICK
        | typeof ACTION.TIMED_TIMEOUT
        | typeof ACTION.REVEAL_AUTO_CANCELLED
        | typeof ACTION.RESET;
    };

const initialState: MatchPointState = {
  status: 'idle',
  roundIndex: 0,
  roundType: null,
  clauses: [],
  criterionCategory: null,
  matchIds: [],
  targetCount: 0,
  timerSeconds: null,
  timeRemaining: null,
  foundIds: [],
  livesRemaining: MAX_LIVES,
  mistakesThisRound: 0,
  wrongIds: [],
  score: 0,
  streak: 0,
  roundsCleared: 0,
  revealAutoCancelled: false,
  idleTease: null,
  result: null,
};

/** The state of the game. The manager dispatches each action only when it is allowed. */
export function matchPoint(state: MatchPointState = initialState, action: MatchPointAction): MatchPointState {
  switch (action.type) {
    case ACTION.RUN_STARTED:
      return startRound(initialState, action.payload);
    case ACTION.CORRECT_TAP:
      return {
        ...rewardStreak({ ...state, streak: state.streak + 1, score: state.score + action.payload.points }),
        foundIds: [...state.foundIds, action.payload.id],
      };
    case ACTION.WRONG_TAP:
      return {
        ...loseLife(state),
        mistakesThisRound: state.mistakesThisRound + 1,
        wrongIds: withId(state.wrongIds, action.payload.id),
      };
    case ACTION.TIMER_TICK:
      return { ...state, timeRemaining: Math.max(0, (state.timeRemaining ?? 0) - 1) };
    case ACTION.TIMED_WRONG_TAP:
      return { ...state, wrongIds: withId(state.wrongIds, action.payload.id) };
    case ACTION.TIMED_TIMEOUT:
      return loseLife(state);
    case ACTION.ROUND_REVEAL: {
      const { cleared } = action.payload;
      return { ...state, status: 'reveal', roundsCleared: state.roundsCleared + (cleared ? 1 : 0) };
    }
    case ACTION.REVEAL_AUTO_CANCELLED:
      return { ...state, revealAutoCancelled: true };
    case ACTION.NEXT_ROUND: {
      const { round, bonus } = action.payload;
      return { ...startRound(state, round), score: state.score + bonus };
    }
    case ACTION.RUN_FINISHED:
      return { ...state, status: 'finished', result: action.payload };
    case ACTION.RESET:
      return initialState;
    case ACTION.IDLE_TEASE:
      return { ...state, idleTease: action.payload };
    default:
      return state;
  }
}

function startRound(state: MatchPointState, question: MatchPointQuestion): MatchPointState {
  const roundIndex = state.roundIndex + 1;
  return {
    ...state,
    status: 'running',
    roundIndex,
    roundType: question.type,
    clauses: question.clauses,
    criterionCategory: question.category,
    matchIds: question.matchIds,
    targetCount: targetForRound(roundIndex),
    timerSeconds: question.timerSeconds,
    timeRemaining: question.timerSeconds,
    foundIds: [],
    wrongIds: [],
    mistakesThisRound: 0,
    revealAutoCancelled: false,
  };
}

function rewardStreak(state: MatchPointState): MatchPointState {
  if (!isLifeMilestone(state.streak)) return state;
  return state.livesRemaining < MAX_LIVES
    ? { ...state, livesRemaining: state.livesRemaining + 1 }
    : { ...state, score: state.score + LIFE_FULL_BONUS };
}

const loseLife = (state: MatchPointState): MatchPointState => ({
  ...state,
  livesRemaining: state.livesRemaining - 1,
  streak: 0,
});

const withId = (ids: readonly string[], id: string) => (ids.includes(id) ? ids : [...ids, id]);

declare module '@/store/rootReducer' {
  interface GameReducers {
    matchPoint: typeof matchPoint;
  }
}
addGameReducer('matchPoint', matchPoint);

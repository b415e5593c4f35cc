import type { CriterionCategory } from '@/data/criteria/categories';
import type { TeaseClue } from '@/data/criteria/teaseClue';
import { defineSlice } from '@/store/defineSlice';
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
  /** Known once the last life is lost, but only shown after the answer. */
  readonly result: MatchPointResult | null;
}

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

/** The state of the game. The manager dispatches each action only when it is allowed. */
const { actions, reducer: matchPoint } = defineSlice('mp', initialState, {
  runStarted: (_, question: MatchPointQuestion) => startRound(initialState, question),
  correctTap: (state, id: string, points: number) => ({
    ...rewardStreak({ ...state, streak: state.streak + 1, score: state.score + points }),
    foundIds: [...state.foundIds, id],
  }),
  wrongTap: (state, id: string) => ({
    ...loseLife(state),
    mistakesThisRound: state.mistakesThisRound + 1,
    wrongIds: withId(state.wrongIds, id),
  }),
  timerTick: ({ timeRemaining }) => ({ timeRemaining: Math.max(0, (timeRemaining ?? 0) - 1) }),
  timedWrongTap: ({ wrongIds }, id: string) => ({ wrongIds: withId(wrongIds, id) }),
  timedTimeout: loseLife,
  roundReveal: ({ roundsCleared }, cleared: boolean) => ({
    status: 'reveal',
    roundsCleared: roundsCleared + (cleared ? 1 : 0),
  }),
  revealAutoCancelled: () => ({ revealAutoCancelled: true }),
  nextRound: (state, question: MatchPointQuestion, bonus: number) => ({
    ...startRound(state, question),
    score: state.score + bonus,
  }),
  runDecided: (_, result: MatchPointResult) => ({ result }),
  runFinished: () => ({ status: 'finished' }),
  reset: () => initialState,
  idleTease: (_, idleTease: TeaseClue) => ({ idleTease }),
});

export { matchPoint };
export const matchPointActions = actions;

declare module '@/store/rootReducer' {
  interface GameReducers {
    matchPoint: typeof matchPoint;
  }
}
addGameReducer('matchPoint', matchPoint);

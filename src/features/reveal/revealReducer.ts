import type { Coordinate, CoordinateBounds } from '@/core/geo/CoordinateBounds';
import { CONFIGURATION } from '@/core/settings/configuration';
import type { RootState } from '@/store/store';
import { addGameReducer } from '@/store/store';

/** An answer to choose from. */
export interface RevealOption {
  /** The country's "ADM0_A3" in the map data. */
  countryId: string;
  name: string;
}

/** A country whose shape can be guessed. */
export interface RevealCountry extends RevealOption {
  /** The codes of further areas that belong to the country. */
  parts: readonly string[];
  continent: string | null;
  bounds: CoordinateBounds | null;
  centroid: Coordinate | null;
  capital: Coordinate | null;
  /** The two-letter code in lower case. */
  iso2: string;
}

export interface RevealState {
  status: 'idle' | 'running' | 'ended';
  /** The countries in the order in which they are asked. After the last one it begins again. */
  deck: readonly RevealCountry[];
  options: readonly RevealOption[];
  roundIndex: number;
  /** The remaining time of the round, from 1 to 0. */
  bar: number;
  /** How much the map reveals, from 1 to 4. */
  stage: number;
  lives: number;
  /** The results of all finished rounds. */
  scored: readonly { countryId: string; points: number; correct: boolean }[];
  /** The wrong answers of this round. */
  eliminated: readonly { countryId: string }[];
  pending: RevealOption | null;
  /** The result of the round; null until there is one. */
  reveal: (RevealOption & { correct: boolean }) | null;
}

const TYPE = {
  RUN_STARTED: 'reveal:run_started',
  BAR_TICK: 'reveal:bar_tick',
  OPTION_SELECTED: 'reveal:option_selected',
  GUESS_WRONG: 'reveal:guess_wrong',
  STAGE_REVEALED: 'reveal:stage_revealed',
  ROUND_BANKED: 'reveal:round_banked',
  ROUND_FAILED: 'reveal:round_failed',
  NEXT_ROUND: 'reveal:next_round',
  RUN_ENDED: 'reveal:run_ended',
  RESET: 'reveal:reset',
} as const;

export const runStarted = (
  deck: readonly RevealCountry[],
  options: readonly RevealOption[],
  lives?: number | null,
) => ({ type: TYPE.RUN_STARTED, payload: { deck, options, lives } });
export const barTick = (bar: number, stage: number) => ({ type: TYPE.BAR_TICK, payload: { bar, stage } });
export const optionSelected = (option: RevealOption) => ({ type: TYPE.OPTION_SELECTED, payload: option });
export const guessWrong = (eliminated: { countryId: string }, bar: number, stage: number) => ({
  type: TYPE.GUESS_WRONG,
  payload: { eliminated, bar, stage },
});
export const stageRevealed = (stage: number) => ({ type: TYPE.STAGE_REVEALED, payload: { stage } });
export const roundBanked = (round: RevealOption & { points: number }) => ({
  type: TYPE.ROUND_BANKED,
  payload: round,
});
export const roundFailed = (round: RevealOption) => ({ type: TYPE.ROUND_FAILED, payload: round });
export const nextRound = (options: readonly RevealOption[]) => ({
  type: TYPE.NEXT_ROUND,
  payload: { options },
});
export const runEnded = () => ({ type: TYPE.RUN_ENDED });
export const reset = () => ({ type: TYPE.RESET });

export type RevealAction = ReturnType<
  | typeof runStarted
  | typeof barTick
  | typeof optionSelected
  | typeof guessWrong
  | typeof stageRevealed
  | typeof roundBanked
  | typeof roundFailed
  | typeof nextRound
  | typeof runEnded
  | typeof reset
>;

const initialState: RevealState = {
  status: 'idle',
  deck: [],
  options: [],
  roundIndex: 0,
  bar: 1,
  stage: 1,
  lives: CONFIGURATION.REVEAL.lives,
  scored: [],
  eliminated: [],
  pending: null,
  reveal: null,
};

/** The state of the game. Only `RevealManager` changes it and decides when each action is allowed. */
export function reducer(state: RevealState = initialState, action: RevealAction): RevealState {
  switch (action.type) {
    case TYPE.RUN_STARTED: {
      const { deck, options, lives } = action.payload;
      return { ...initialState, status: 'running', deck, options, lives: lives ?? initialState.lives };
    }
    case TYPE.BAR_TICK:
    case TYPE.STAGE_REVEALED:
      return { ...state, ...action.payload };
    case TYPE.OPTION_SELECTED:
      return { ...state, pending: action.payload };
    case TYPE.GUESS_WRONG: {
      const { eliminated, bar, stage } = action.payload;
      return { ...state, bar, stage, eliminated: [...state.eliminated, eliminated], pending: null };
    }
    case TYPE.ROUND_BANKED: {
      const { countryId, name, points } = action.payload;
      return {
        ...state,
        scored: [...state.scored, { countryId, points, correct: true }],
        reveal: { countryId, name, correct: true },
      };
    }
    case TYPE.ROUND_FAILED: {
      const { countryId, name } = action.payload;
      return {
        ...state,
        lives: state.lives - 1,
        scored: [...state.scored, { countryId, points: 0, correct: false }],
        reveal: { countryId, name, correct: false },
      };
    }
    case TYPE.NEXT_ROUND: {
      const { bar, stage, pending, eliminated, reveal } = initialState;
      const roundIndex = state.deck.length > 0 ? (state.roundIndex + 1) % state.deck.length : 0;
      return { ...state, bar, stage, pending, eliminated, reveal, roundIndex, ...action.payload };
    }
    case TYPE.RUN_ENDED:
      return { ...state, status: 'ended' };
    case TYPE.RESET:
      return initialState;
    default:
      return state;
  }
}

export const selectRevealStatus = ({ reveal }: RootState) => reveal.status;
export const selectRevealBar = ({ reveal }: RootState) => reveal.bar;
export const selectRevealStage = ({ reveal }: RootState) => reveal.stage;
export const selectRevealOptions = ({ reveal }: RootState) => reveal.options;
export const selectRevealEliminated = ({ reveal }: RootState) => reveal.eliminated;
export const selectRevealReveal = ({ reveal }: RootState) => reveal.reveal;
export const selectRevealScored = ({ reveal }: RootState) => reveal.scored;
export const selectRevealScore = ({ reveal }: RootState) =>
  reveal.scored.reduce((sum, { points }) => sum + points, 0);
export const selectRevealCurrentTarget = ({ reveal }: RootState) => reveal.deck[reveal.roundIndex] ?? null;

declare module '@/store/rootReducer' {
  interface GameReducers {
    reveal: typeof reducer;
  }
}
addGameReducer('reveal', reducer);

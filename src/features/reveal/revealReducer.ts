import type { Coordinate, CoordinateBounds } from '@/core/geo/CoordinateBounds';
import { CONFIGURATION } from '@/core/settings/configuration';
import { defineSlice } from '@/store/defineSlice';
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
const { actions, reducer } = defineSlice('reveal', initialState, {
  runStarted: (
    _,
    deck: readonly RevealCountry[],
    options: readonly RevealOption[],
    lives: number | null = null,
  ) => ({ ...initialState, status: 'running', deck, options, lives: lives ?? initialState.lives }),
  barTick: (_, bar: number, stage: number) => ({ bar, stage }),
  stageRevealed: (_, stage: number) => ({ stage }),
  optionSelected: (_, pending: RevealOption) => ({ pending }),
  guessWrong: ({ eliminated }, wrong: { countryId: string }, bar: number, stage: number) => ({
    bar,
    stage,
    eliminated: [...eliminated, wrong],
    pending: null,
  }),
  roundBanked: ({ scored }, { countryId, name }: RevealOption, points: number) => ({
    scored: [...scored, { countryId, points, correct: true }],
    reveal: { countryId, name, correct: true },
  }),
  roundFailed: ({ lives, scored }, { countryId, name }: RevealOption) => ({
    lives: lives - 1,
    scored: [...scored, { countryId, points: 0, correct: false }],
    reveal: { countryId, name, correct: false },
  }),
  nextRound({ deck, roundIndex }, options: readonly RevealOption[]) {
    const { bar, stage, pending, eliminated, reveal } = initialState;
    const next = deck.length > 0 ? (roundIndex + 1) % deck.length : 0;
    return { bar, stage, pending, eliminated, reveal, roundIndex: next, options };
  },
  runEnded: () => ({ status: 'ended' }),
  reset: () => initialState,
});

export const revealActions = actions;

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

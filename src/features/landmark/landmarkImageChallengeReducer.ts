import type { Coordinate, CoordinateBounds } from '@/core/geo/CoordinateBounds';
import { defineSlice } from '@/store/defineSlice';
import type { RootState } from '@/store/store';
import { addGameReducer } from '@/store/store';

/** A filter as map styles write it. */
type MapFilter = readonly [operator: string, ...values: unknown[]];

/** A picture of a sight in the country. */
export interface LandmarkClue {
  name: string;
  imageUrl: string | null;
  /** Higher for better known sights. */
  influence_score: number | null;
  /** The codes of other countries that the sight is also in. */
  alsoIn?: readonly string[];
}

/** A country that the player has to find, with its pictures. */
export interface LandmarkCountry {
  /** The country's "ADM0_A3" in the map data. */
  countryId: string;
  countryName: string;
  answerCoordinate: Coordinate;
  answerBounds?: CoordinateBounds | null;
  landmarks: readonly LandmarkClue[];
}

/** A country that the player has tapped. */
export interface LandmarkSelection {
  countryId: string;
  coordinate: Coordinate;
  /** The map filter that highlights the country. */
  filter: MapFilter | null;
}

/** What is shown after a country was found or lost. */
export interface LandmarkReveal {
  countryId: string;
  countryName: string;
  correct: boolean;
  /** The pictures that were shown. */
  landmarks: readonly LandmarkClue[];
  /** The index of the last shown picture. */
  startIndex: number;
  filter: MapFilter | null;
  answerCoordinate: Coordinate | null;
  answerBounds: CoordinateBounds | null;
  /** The next country will start automatically. */
  autoAdvancing: boolean;
}

/** The result of a country, without the fields that the reducer adds. */
type Ending = Pick<LandmarkReveal, 'countryId' | 'countryName' | 'landmarks' | 'startIndex'> &
  Partial<Pick<LandmarkReveal, 'filter' | 'answerCoordinate' | 'answerBounds'>>;

interface RoundResult {
  countryId: string;
  points: number;
  correct: boolean;
}

export interface LandmarkState {
  status: 'idle' | 'running' | 'finished';
  /** The countries in the order in which they are asked. After the last one it begins again. */
  deck: readonly LandmarkCountry[];
  /** Changes as soon as a country is over, so during the reveal it belongs to the next one. */
  roundIndex: number;
  imagesShown: number;
  scored: readonly RoundResult[];
  lastResult: RoundResult | null;
  lives: number;
  wrongGuesses: number;
  /** The wrong answers. They stay until the reveal ends. */
  eliminated: readonly LandmarkSelection[];
  /** The country that was tapped but not yet confirmed. */
  pending: LandmarkSelection | null;
  reveal: LandmarkReveal | null;
}

const initialState: LandmarkState = {
  status: 'idle',
  deck: [],
  roundIndex: 0,
  imagesShown: 1,
  scored: [],
  lastResult: null,
  lives: 0,
  wrongGuesses: 0,
  eliminated: [],
  pending: null,
  reveal: null,
};

/** Starts the reveal of a country. The next country is already set. */
function endRound(
  { scored, roundIndex, deck }: LandmarkState,
  ending: Ending,
  points: number,
  correct: boolean,
): Partial<LandmarkState> {
  const { countryId, countryName, landmarks, startIndex } = ending;
  const { filter = null, answerCoordinate = null, answerBounds = null } = ending;
  const result = { countryId, points, correct };
  return {
    scored: [...scored, result],
    lastResult: result,
    roundIndex: deck.length > 0 ? (roundIndex + 1) % deck.length : 0,
    imagesShown: 1,
    wrongGuesses: 0,
    pending: null,
    reveal: {
      countryId,
      countryName,
      correct,
      landmarks,
      startIndex,
      filter,
      answerCoordinate,
      answerBounds,
      autoAdvancing: true,
    },
  };
}

/** The state of the game. Only `LandmarkImageChallengeManager` changes it. */
const { actions, reducer } = defineSlice('lic', initialState, {
  runStarted: (_, deck: readonly LandmarkCountry[], lives: number) => ({
    ...initialState,
    status: 'running',
    deck,
    lives,
  }),
  imageAdvanced: ({ imagesShown }) => ({ imagesShown: imagesShown + 1 }),
  countrySelected: (_, pending: LandmarkSelection) => ({ pending }),
  guessWrong: ({ wrongGuesses, eliminated }, selection: LandmarkSelection) => ({
    wrongGuesses: wrongGuesses + 1,
    eliminated: [...eliminated, selection],
    pending: null,
  }),
  roundScored: (state, ending: Ending, points: number) => endRound(state, ending, points, true),
  roundFailed: (state, ending: Ending) => ({ ...endRound(state, ending, 0, false), lives: state.lives - 1 }),
  clearReveal: () => ({ reveal: null, eliminated: [] }),
  revealAutoCancelled: ({ reveal }) => ({ reveal: reveal && { ...reveal, autoAdvancing: false } }),
  runEnded: () => ({ status: 'finished' }),
  reset: () => initialState,
});

export const licActions = actions;

const slice = (state: RootState) => state.landmarkImageChallenge;
export const selectLicStatus = (state: RootState) => slice(state).status;
export const selectLicCurrentRound = (state: RootState) => slice(state).deck[slice(state).roundIndex] ?? null;
export const selectLicImagesShown = (state: RootState) => slice(state).imagesShown;
export const selectLicScore = (state: RootState) =>
  slice(state).scored.reduce((sum, { points }) => sum + points, 0);
export const selectLicScored = (state: RootState) => slice(state).scored;
export const selectLicLastResult = (state: RootState) => slice(state).lastResult;
export const selectLicPending = (state: RootState) => slice(state).pending;
export const selectLicEliminated = (state: RootState) => slice(state).eliminated;
export const selectLicWrongGuesses = (state: RootState) => slice(state).wrongGuesses;
export const selectLicReveal = (state: RootState) => slice(state).reveal;

declare module '@/store/rootReducer' {
  interface GameReducers {
    landmarkImageChallenge: typeof reducer;
  }
}
addGameReducer('landmarkImageChallenge', reducer);

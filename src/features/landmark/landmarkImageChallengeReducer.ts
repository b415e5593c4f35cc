import type { Coordinate, CoordinateBounds } from '@/core/geo/CoordinateBounds';
import type { RootState } from '@/store/store';
import { addGameReducer } from '@/store/store';

/** In the filter syntax of map styles. */
type MapFilter = readonly [operator: string, ...values: unknown[]];

/** A picture that hints at its country. */
export interface LandmarkClue {
  name: string;
  imageUrl: string | null;
  /** The higher, the better known. */
  influence_score: number | null;
  /** Codes of further countries in which it lies. */
  alsoIn?: readonly string[];
}

/** A country to find, with its pictures. */
export interface LandmarkCountry {
  /** "ADM0_A3" on the map. */
  countryId: string;
  countryName: string;
  answerCoordinate: Coordinate;
  answerBounds?: CoordinateBounds | null;
  landmarks: readonly LandmarkClue[];
}

/** A tapped country. */
export interface LandmarkSelection {
  countryId: string;
  coordinate: Coordinate;
  /** Lights the country up. */
  filter: MapFilter | null;
}

/** What is shown once a country was found or missed. */
export interface LandmarkReveal {
  countryId: string;
  countryName: string;
  correct: boolean;
  /** The pictures that were shown. */
  landmarks: readonly LandmarkClue[];
  /** The last one of them. */
  startIndex: number;
  filter: MapFilter | null;
  answerCoordinate: Coordinate | null;
  answerBounds: CoordinateBounds | null;
  /** The next country comes by itself in a moment. */
  autoAdvancing: boolean;
}

/** How a country ended, without what the reducer knows itself. */
type Ending = Pick<LandmarkReveal, 'countryId' | 'countryName' | 'landmarks' | 'startIndex'> &
  Partial<Pick<LandmarkReveal, 'filter' | 'answerCoordinate' | 'answerBounds'>>;

interface RoundResult {
  countryId: string;
  points: number;
  correct: boolean;
}

export interface LandmarkState {
  status: 'idle' | 'running' | 'finished';
  /** In the order of play; after the last comes the first. */
  deck: readonly LandmarkCountry[];
  /** Moves on as soon as a country has ended, so that during a reveal it is the next one's. */
  roundIndex: number;
  imagesShown: number;
  scored: readonly RoundResult[];
  lastResult: RoundResult | null;
  lives: number;
  wrongGuesses: number;
  /** Wrong answers; kept until the reveal closes. */
  eliminated: readonly LandmarkSelection[];
  /** Tapped, not yet confirmed. */
  pending: LandmarkSelection | null;
  reveal: LandmarkReveal | null;
}

export const ACTION = {
  RUN_STARTED: 'lic:run_started',
  IMAGE_ADVANCED: 'lic:image_advanced',
  COUNTRY_SELECTED: 'lic:country_selected',
  GUESS_WRONG: 'lic:guess_wrong',
  ROUND_SCORED: 'lic:round_scored',
  ROUND_FAILED: 'lic:round_failed',
  RUN_ENDED: 'lic:run_ended',
  RESET: 'lic:reset',
  CLEAR_REVEAL: 'lic:clear_reveal',
  REVEAL_AUTO_CANCELLED: 'lic:reveal_auto_cancelled',
} as const;

export const licActions = {
  runStarted: (deck: readonly LandmarkCountry[], lives: number) => ({
    type: ACTION.RUN_STARTED,
    payload: { deck, lives },
  }),
  imageAdvanced: () => ({ type: ACTION.IMAGE_ADVANCED }),
  countrySelected: (selection: LandmarkSelection) => ({ type: ACTION.COUNTRY_SELECTED, payload: selection }),
  guessWrong: (selection: LandmarkSelection) => ({ type: ACTION.GUESS_WRONG, payload: selection }),
  roundScored: (result: Ending & { points: number; correct: true }) => ({
    type: ACTION.ROUND_SCORED,
    payload: result,
  }),
  roundFailed: (result: Ending) => ({ type: ACTION.ROUND_FAILED, payload: result }),
  runEnded: () => ({ type: ACTION.RUN_ENDED }),
  reset: () => ({ type: ACTION.RESET }),
  clearReveal: () => ({ type: ACTION.CLEAR_REVEAL }),
  revealAutoCancelled: () => ({ type: ACTION.REVEAL_AUTO_CANCELLED }),
};

type LandmarkAction = ReturnType<(typeof licActions)[keyof typeof licActions]>;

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

/** The run of landmark pictures. `LandmarkImageChallengeManager` alone changes it. */
export function reducer(state: LandmarkState = initialState, action: LandmarkAction): LandmarkState {
  switch (action.type) {
    case ACTION.RUN_STARTED:
      return { ...initialState, status: 'running', ...action.payload };
    case ACTION.IMAGE_ADVANCED:
      return { ...state, imagesShown: state.imagesShown + 1 };
    case ACTION.COUNTRY_SELECTED:
      return { ...state, pending: action.payload };
    case ACTION.GUESS_WRONG:
      return {
        ...state,
        wrongGuesses: state.wrongGuesses + 1,
        eliminated: [...state.eliminated, action.payload],
        pending: null,
      };
    case ACTION.ROUND_SCORED:
      return endRound(state, action.payload, action.payload.points, true);
    case ACTION.ROUND_FAILED:
      return { ...endRound(state, action.payload, 0, false), lives: state.lives - 1 };
    case ACTION.CLEAR_REVEAL:
      return { ...state, reveal: null, eliminated: [] };
    case ACTION.REVEAL_AUTO_CANCELLED:
      return state.reveal ? { ...state, reveal: { ...state.reveal, autoAdvancing: false } } : state;
    case ACTION.RUN_ENDED:
      return { ...state, status: 'finished' };
    case ACTION.RESET:
      return initialState;
    default:
      return state;
  }
}

/** Shows how a country ended and puts the next one in play behind that. */
function endRound(state: LandmarkState, ending: Ending, points: number, correct: boolean): LandmarkState {
  const { countryId, countryName, landmarks, startIndex } = ending;
  const { filter = null, answerCoordinate = null, answerBounds = null } = ending;
  const result = { countryId, points, correct };
  return {
    ...state,
    scored: [...state.scored, result],
    lastResult: result,
    roundIndex: state.deck.length > 0 ? (state.roundIndex + 1) % state.deck.length : 0,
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

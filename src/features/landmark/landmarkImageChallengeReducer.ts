import type { Coordinate, CoordinateBounds } from '@/core/geo/CoordinateBounds';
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

/** The state of the game. Only `LandmarkImageChallengeManager` changes it. */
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

/** Starts the reveal of a country. The next country is already set. */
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

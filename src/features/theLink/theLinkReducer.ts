import type { TeaseClue } from '@/data/criteria/teaseClue';
import { addGameReducer } from '@/store/store';
import { isLifeMilestone, LIFE_FULL_BONUS, MAX_LIVES } from './theLinkRules';

export interface LinkOption {
  /** The id of the criterion. */
  readonly id: string;
  readonly title: string;
}

/** The question of a round. */
export interface LinkQuestion {
  /** The highlighted countries, by their codes in the map data. */
  readonly clueIso3: readonly string[];
  /** The four options in their order. */
  readonly options: readonly LinkOption[];
  readonly correctId: string;
}

export interface LinkReveal {
  readonly correct: boolean;
  readonly correctId: string;
  readonly pickedId: string;
}

export interface TheLinkState {
  readonly status: 'idle' | 'running' | 'ended';
  readonly clueIso3: readonly string[];
  readonly options: readonly LinkOption[];
  readonly correctId: string | null;
  /** The option that the player has chosen. */
  readonly pending: string | null;
  /** The result; null until the player has answered. */
  readonly reveal: LinkReveal | null;
  readonly lives: number;
  readonly score: number;
  /** The number of right answers in a row. */
  readonly streak: number;
  /** The results of all rounds so far. */
  readonly scored: readonly { readonly correct: boolean; readonly points: number }[];
  /** The player looks at the answer, so the next round doesn't start automatically. */
  readonly revealAutoCancelled: boolean;
  /** The hint on the card before a run. The map highlights its countries. */
  readonly idleTease: TeaseClue | null;
}

const ACTION = {
  RUN_STARTED: 'the_link:run_started',
  OPTION_GUESSED: 'the_link:option_guessed',
  NEXT_ROUND: 'the_link:next_round',
  REVEAL_AUTO_CANCELLED: 'the_link:reveal_auto_cancelled',
  RUN_ENDED: 'the_link:run_ended',
  RESET: 'the_link:reset',
  IDLE_TEASE: 'the_link:idle_tease',
} as const;

interface Guess {
  readonly pickedId: string;
  readonly correct: boolean;
  readonly points: number;
}

export const runStarted = (round: LinkQuestion, lives?: number) =>
  ({ type: ACTION.RUN_STARTED, payload: { round, lives } }) as const;
export const optionGuessed = (payload: Guess) => ({ type: ACTION.OPTION_GUESSED, payload }) as const;
export const nextRound = (round: LinkQuestion) => ({ type: ACTION.NEXT_ROUND, payload: { round } }) as const;
export const revealAutoCancelled = () => ({ type: ACTION.REVEAL_AUTO_CANCELLED }) as const;
export const runEnded = () => ({ type: ACTION.RUN_ENDED }) as const;
export const reset = () => ({ type: ACTION.RESET }) as const;
export const idleTeaseShown = (clue: TeaseClue) => ({ type: ACTION.IDLE_TEASE, payload: clue }) as const;

type TheLinkAction =
  | ReturnType<typeof runStarted>
  | ReturnType<typeof optionGuessed>
  | ReturnType<typeof nextRound>
  | ReturnType<typeof revealAutoCancelled>
  | ReturnType<typeof runEnded>
  | ReturnType<typeof reset>
  | ReturnType<typeof idleTeaseShown>;

const initialState: TheLinkState = {
  status: 'idle',
  clueIso3: [],
  options: [],
  correctId: null,
  pending: null,
  reveal: null,
  lives: MAX_LIVES,
  score: 0,
  streak: 0,
  scored: [],
  revealAutoCancelled: false,
  idleTease: null,
};

/** The state of the game. */
export function reducer(state: TheLinkState = initialState, action: TheLinkAction): TheLinkState {
  switch (action.type) {
    case ACTION.RUN_STARTED: {
      const { round, lives = MAX_LIVES } = action.payload;
      return { ...showRound(initialState, round), status: 'running', lives };
    }
    case ACTION.OPTION_GUESSED:
      return answer(state, action.payload);
    case ACTION.NEXT_ROUND:
      return showRound(state, action.payload.round);
    case ACTION.REVEAL_AUTO_CANCELLED:
      return { ...state, revealAutoCancelled: true };
    case ACTION.RUN_ENDED:
      return { ...state, status: 'ended' };
    case ACTION.RESET:
      return initialState;
    case ACTION.IDLE_TEASE:
      return { ...state, idleTease: action.payload };
    default:
      return state;
  }
}

const showRound = (state: TheLinkState, { clueIso3, options, correctId }: LinkQuestion): TheLinkState => ({
  ...state,
  clueIso3,
  options,
  correctId,
  pending: null,
  reveal: null,
  revealAutoCancelled: false,
});

function answer(state: TheLinkState, { pickedId, correct, points }: Guess): TheLinkState {
  const answered: TheLinkState = {
    ...state,
    pending: pickedId,
    reveal: { correct, correctId: state.correctId ?? '', pickedId },
    scored: [...state.scored, { correct, points: correct ? points : 0 }],
  };
  if (!correct) return { ...answered, streak: 0, lives: state.lives - 1 };
  const streak = state.streak + 1;
  const isReward = isLifeMilestone(streak);
  const isFull = state.lives >= MAX_LIVES;
  return {
    ...answered,
    streak,
    lives: isReward && !isFull ? state.lives + 1 : state.lives,
    score: state.score + points + (isReward && isFull ? LIFE_FULL_BONUS : 0),
  };
}

declare module '@/store/rootReducer' {
  interface GameReducers {
    theLink: typeof reducer;
  }
}
addGameReducer('theLink', reducer);

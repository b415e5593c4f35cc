import type { TeaseClue } from '@/data/criteria/teaseClue';
import { defineSlice } from '@/store/defineSlice';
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

interface Guess {
  readonly pickedId: string;
  readonly correct: boolean;
  readonly points: number;
}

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

const showRound = ({ clueIso3, options, correctId }: LinkQuestion) => ({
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

/** The state of the game. */
const { actions, reducer } = defineSlice('the_link', initialState, {
  runStarted: (_, question: LinkQuestion) => ({
    ...initialState,
    ...showRound(question),
    status: 'running',
  }),
  optionGuessed: answer,
  nextRound: (_, question: LinkQuestion) => showRound(question),
  revealAutoCancelled: () => ({ revealAutoCancelled: true }),
  runEnded: () => ({ status: 'ended' }),
  reset: () => initialState,
  idleTease: (_, idleTease: TeaseClue) => ({ idleTease }),
});

export { reducer };
export const theLinkActions = actions;

declare module '@/store/rootReducer' {
  interface GameReducers {
    theLink: typeof reducer;
  }
}
addGameReducer('theLink', reducer);

import type { GameStates } from '@/core/enumerations';
import type { SliceAction } from '@/store/defineSlice';
import { gameActions } from '@/store/gameReducer';
import { type Dispatch, type GetState, type RootState, store } from '@/store/store';
import { canChangeState } from './roundStates';

let getState: GetState = store.getState;
let dispatchToStore: Dispatch = store.dispatch;

export function connectStore(newGetState: GetState, newDispatch: Dispatch): void {
  getState = newGetState;
  dispatchToStore = newDispatch;
}

export const dispatch = (action: SliceAction) => void dispatchToStore(action);
export const game = () => getState().game;
export const select = <Result>(selector: (state: RootState) => Result): Result => selector(getState());

/** Enters a state. Returns false if that isn't allowed from the present one. */
export function changeGameState(target: GameStates, force = false): boolean {
  if (!force && !canChangeState(game().gameState, target)) return false;
  dispatch(gameActions.changeState(target));
  return true;
}

/** Facts about the round that no screen shows. */
export const currentRound = {
  /** True from the building of the round until its end. */
  isStartingGame: false,
  /** Unix seconds. */
  gameStartTimestamp: 0,
};

import { AlertManager } from '@/core/AlertManager';
import { Logger } from '@/platform/logger';
import { messageOf } from '@/services/account/AccountCalls';
import { type Dispatch, type GetState, type RootState, store } from '@/store/store';

let getState: GetState = store.getState;
export let dispatch: Dispatch = store.dispatch;

export function connectStore(newDispatch: Dispatch, newGetState: GetState): void {
  dispatch = newDispatch;
  getState = newGetState;
}

export const select = <Result>(selector: (state: RootState) => Result): Result => selector(getState());

/** Shows an error to the player. The server's errors contain the keys of the app's texts. */
export function showFailure(error: unknown): false {
  Logger.warn('[ONLINE]', error);
  AlertManager.showError(messageOf(error));
  return false;
}

/** Logs an error that the player can't do anything about, or that will be tried again. */
export function logFailure(error: unknown): false {
  Logger.warn('[ONLINE]', error);
  return false;
}

/** Gives false when a write has failed. Its changes have been reverted by then. */
export const attempt = (write: Promise<void>): Promise<boolean> => write.then(() => true, logFailure);

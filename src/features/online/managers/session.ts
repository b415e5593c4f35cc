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

/** Tells the player why something failed. The server names texts of the app by their keys. */
export function showFailure(error: unknown): false {
  Logger.warn('[ONLINE]', error);
  AlertManager.showError(messageOf(error));
  return false;
}

/** For what the player can't help, and what will be tried again. */
export function logFailure(error: unknown): false {
  Logger.warn('[ONLINE]', error);
  return false;
}

/** False when something couldn't be written. What listeners have shown of it is taken back by then. */
export const attempt = (write: Promise<void>): Promise<boolean> => write.then(() => true, logFailure);

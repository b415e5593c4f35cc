import { appChanges } from '@/store/appReducer';
import { store } from '@/store/store';
import { dataHooks } from './hooks';

let isBatching = false;
let progressChanged = false;

/** Notifies the screens that the stored progress of a category changed. */
export function notifyCategoryProgress(): void {
  if (isBatching) progressChanged = true;
  else store.dispatch(appChanges.categoryProgressTick());
}

/** Runs a change of many categories and notifies the screens once, at its end. */
export function notifyCategoryProgressOnce(change: () => void): void {
  if (isBatching) {
    change();
    return;
  }
  isBatching = true;
  progressChanged = false;
  try {
    change();
  } finally {
    isBatching = false;
  }
  if (progressChanged) notifyCategoryProgress();
}

/** Notifies the screens and the account that a profile, or the choice of the current one, changed. */
export function notifyUserProfile(): void {
  dataHooks.profileChanged();
  store.dispatch(appChanges.userProfileTick());
}

/** Notifies the screens that a round was finished. */
export function notifyEngagement(): void {
  store.dispatch(appChanges.engagementTick());
}

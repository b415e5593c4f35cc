import { ACTION } from '@/store/appReducer';
import { store } from '@/store/store';
import { dataHooks } from './hooks';

let gathering = false;
let progressChanged = false;

/** Tells the screens that the stored progress of a category changed. */
export function tellCategoryProgress(): void {
  if (gathering) progressChanged = true;
  else store.dispatch({ type: ACTION.CATEGORY_PROGRESS_TICK });
}

/** Runs a change of many categories and notifies the screens once, at its end. */
export function tellCategoryProgressOnce(change: () => void): void {
  if (gathering) {
    change();
    return;
  }
  gathering = true;
  progressChanged = false;
  try {
    change();
  } finally {
    gathering = false;
  }
  if (progressChanged) tellCategoryProgress();
}

/** Tells the screens and the account that a profile, or the choice of the current one, changed. */
export function tellUserProfile(): void {
  dataHooks.profileChanged();
  store.dispatch({ type: ACTION.USER_PROFILE_TICK });
}

/** Tells the screens that a round was finished. */
export function tellEngagement(): void {
  store.dispatch({ type: ACTION.ENGAGEMENT_TICK });
}

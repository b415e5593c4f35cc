import type { Feature } from '@/app/features';
import { AppSettings } from '@/core/settings/AppSettings';
import { FirebaseManager } from '@/services/account/FirebaseManager';
import { DailyChallengeManager } from './DailyChallengeManager';
import { scheduleDailyChallengeReminder } from './reminder';

/** The player's results of the day and the week belong to the account. */
function followSignIn() {
  let isLoaded = false;
  FirebaseManager.registerAuthStateChangedCallback('dailyChallenge', (user) => {
    if (user && !user.isAnonymous) {
      DailyChallengeManager.loadTodayHistory();
      DailyChallengeManager.loadWeekHistory();
      isLoaded = true;
    } else if (isLoaded) {
      DailyChallengeManager.resetOnLogout();
      isLoaded = false;
    }
  });
}

export const feature: Feature = {
  start() {
    DailyChallengeManager.loadManifest();
    DailyChallengeManager.restoreSession();
    followSignIn();
    if (AppSettings.getDailyChallengeReminderEnabled()) scheduleDailyChallengeReminder();
  },
  followAppState(state) {
    if (state === 'active') DailyChallengeManager.ensureCurrentDay();
  },
};

import type { Feature } from '@/app/features';
import { AppSettings } from '@/core/settings/AppSettings';
import { onConnectivityChange } from '@/platform/connectivity';
import { FirebaseManager } from '@/services/account/FirebaseManager';
import { DailyChallengeManager } from './DailyChallengeManager';
import { scheduleDailyChallengeReminder } from './reminder';

export const feature: Feature = {
  async start() {
    void DailyChallengeManager.loadManifest();
    await DailyChallengeManager.takeOldSession();
    DailyChallengeManager.restoreSession();
    FirebaseManager.registerAuthStateChangedCallback('dailyChallenge', (user, document, player) => {
      DailyChallengeManager.followPlayer(user?.uid ?? null, player);
      DailyChallengeManager.followName(document?.username ?? null);
    });
    // Tries again to load what has failed before.
    onConnectivityChange(
      ({ isInternetReachable }) => isInternetReachable && DailyChallengeManager.ensureCurrentDay(),
    );
    if (AppSettings.getDailyChallengeReminderEnabled()) scheduleDailyChallengeReminder();
  },
  followAppState(state) {
    if (state === 'active') DailyChallengeManager.ensureCurrentDay({ isReturning: true });
  },
};

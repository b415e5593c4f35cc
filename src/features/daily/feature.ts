import type { Feature } from '@/app/features';
import { onConnectivityChange } from '@/platform/connectivity';
import { FirebaseManager } from '@/services/account/FirebaseManager';
import { DailyChallengeManager } from './DailyChallengeManager';
import { keepDailyDay } from './dailyDay';

export const feature: Feature = {
  start() {
    keepDailyDay();
    let known = '';
    FirebaseManager.registerAuthStateChangedCallback('dailyChallenge', (user, _, player) => {
      const present = JSON.stringify([user?.uid, player]);
      if (present === known) return;
      known = present;
      DailyChallengeManager.followPlayer(user?.uid ?? null, player);
    });
    onConnectivityChange(
      ({ isInternetReachable }) => isInternetReachable && void DailyChallengeManager.ensureCurrentDay(),
    );
  },
  followAppState(state) {
    if (state === 'active') void DailyChallengeManager.ensureCurrentDay({ isReturning: true });
  },
};

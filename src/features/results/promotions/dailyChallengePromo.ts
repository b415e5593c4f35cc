import DailyChallengeIllustration from '@/assets/illustrations/DailyChallengeIllustration.svg';
import { NavigationManager } from '@/core/NavigationManager';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { localizedString } from '@/localisation/localizedString';
import { AppAnalyticsManager } from '@/services/AppAnalyticsManager';
import { useAppSelector } from '@/store/hooks';
import type { PromoDefinition } from './PromoDefinition';

/** Invites players who have never played the daily challenge. */
export const dailyChallengePromo: PromoDefinition = {
  type: 'daily_challenge',
  roundCounter: 'total',
  roundSchedule: [1, 5, 10],

  useEvaluate() {
    const isReady = useAppSelector((state) => state.dailyChallenge.manifestStatus === 'ready');
    const hasPlayed = useAppSelector((state) => state.settings.DC_INVITE_PLAYED === true);
    return isReady && !hasPlayed ? {} : null;
  },
  isStillEligible: () => SettingsManager.getValue('DC_INVITE_PLAYED') !== true,

  present: () => ({
    illustration: DailyChallengeIllustration,
    headline: localizedString('daily_invite_headline'),
    body: localizedString('daily_invite_body'),
    ctaLabel: localizedString('daily_invite_cta'),
    onPress() {
      AppAnalyticsManager.trackDailyOpened('results_invite', null);
      NavigationManager.navigate('DailyChallenge');
    },
  }),
};

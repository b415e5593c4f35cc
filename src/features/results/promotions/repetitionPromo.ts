import RepetitionModeIllustration from '@/assets/illustrations/RepetitionModeIllustration.svg';
import { AlertManager } from '@/core/AlertManager';
import { GameMode } from '@/core/enumerations';
import { AppSettings } from '@/core/settings/AppSettings';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { gameSelectors } from '@/features/game';
import { localizedString } from '@/localisation/localizedString';
import { Logger } from '@/platform/logger';
import { getReviewFacts } from '@/quiz/rounds/getReviewFacts';
import { AppAnalyticsManager } from '@/services/AppAnalyticsManager';
import { NotificationsManager } from '@/services/NotificationsManager';
import { useAppSelector } from '@/store/hooks';
import type { PromoDefinition, PromoPayload } from './PromoDefinition';

/** The name of this promotion in analytics. */
const SURFACE = 'promo_card';

const isOffered = () => !AppSettings.getLearnScheduleEnabled(false) && !AppSettings.getLearnScheduleOptedIn();

/** Offers reminders to players who learn without them. */
export const repetitionPromo: PromoDefinition = {
  type: 'repetition',
  roundCounter: 'learn',
  roundSchedule: [2, 5, 11],

  useEvaluate() {
    const category = useAppSelector(gameSelectors.getCategory);
    const numNewLocations = useAppSelector((state) => gameSelectors.getFinishedGameTasks(state).length);
    const isLearnRound = useAppSelector(
      (state) => state.game.settings?.gameMode === GameMode.LEARN && !gameSelectors.isReview(state),
    );
    useAppSelector((state) => state.settings.LEARN_SCHEDULE);
    useAppSelector((state) => state.settings.LEARN_SCHEDULE_OPTED_IN);
    if (!isLearnRound || !category || numNewLocations === 0 || !isOffered()) return null;
    return { categoryId: category.uuid, numNewLocations };
  },
  isStillEligible: isOffered,

  present(payload) {
    const { categoryId, numNewLocations } = readPayload(payload);
    const category = QVStaticCategory.getById(categoryId)?.title ?? '';
    return {
      illustration: RepetitionModeIllustration,
      headline: localizedString('repetition_overlay_title', { category }),
      body: localizedString('repetition_overlay_body'),
      ctaLabel: localizedString('repetition_overlay_yes'),
      stats: getReviewFacts(numNewLocations),
      onPress: () => void optIn(categoryId),
      onImpression: () =>
        AppAnalyticsManager.trackRepetitionPromptShown(
          SURFACE,
          categoryId,
          AppSettings.getLearnRoundsCompleted(),
        ),
      onDismiss: () => AppAnalyticsManager.trackRepetitionPromptResponse(SURFACE, categoryId, 'no'),
    };
  },
};

const readPayload = ({ categoryId, numNewLocations }: PromoPayload) => ({
  categoryId: typeof categoryId === 'string' ? categoryId : '',
  numNewLocations: typeof numNewLocations === 'number' ? numNewLocations : 0,
});

/**
 * Switches reminders on, whatever the player answers to the device's question. If the device can't ask, nothing
 * changes.
 */
async function optIn(categoryId: string): Promise<void> {
  AppAnalyticsManager.trackRepetitionPromptResponse(SURFACE, categoryId, 'yes');
  try {
    await NotificationsManager.requestPermissions();
  } catch (error) {
    Logger.error('[GAME] repetitionPromo', error);
    AlertManager.showError(localizedString('error_generic'));
    return;
  }
  AppSettings.setLearnScheduleOptedIn(true);
  AppSettings.setLearnScheduleEnabled(true);
  const canRemind = await NotificationsManager.canRemind();
  AlertManager.showSuccess(
    localizedString(canRemind ? 'repetition_overlay_body' : 'reviews_without_reminders'),
  );
}

import { AppConstants } from '@/core/build/AppConstants';
import { isDefaultUsername } from '@/core/defaultUsernames';
import { NavigationManager } from '@/core/NavigationManager';
import { AppSettings } from '@/core/settings/AppSettings';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { LearnSchedule } from '@/data/userdata/LearnSchedule';
import { User } from '@/data/userdata/User';
import { type AppState, onAppStateChange } from '@/platform/appState';
import { askServer, onCorrection } from '@/platform/clock';
import { getLaunchLink, onLink } from '@/platform/links';
import { Logger } from '@/platform/logger';
import { AppAnalyticsManager } from '@/services/AppAnalyticsManager';
import { FirebaseManager } from '@/services/account/FirebaseManager';
import { CloudManager } from '@/services/CloudManager';
import { DialogsManager } from '@/services/DialogsManager';
import { FirebaseAnalyticsSink } from '@/services/FirebaseAnalyticsSink';
import { PrivacyManager } from '@/services/PrivacyManager';
import { shouldShowRatingPrompt, showRatingPrompt } from '@/services/rating';
import { appChanges } from '@/store/appReducer';
import { store } from '@/store/store';
import { readInvitation } from './appLink';
import { notifyFeatures } from './features';
import { testBuild } from './testBuilds/testBuilds';

let initialized = false;

/** Counts the app's starts, handles links and chooses the first screen. */
export const AppManager = {
  /** Only the first call does anything. Everything but the links is done before it waits for the first time. */
  async initialize(): Promise<true> {
    if (initialized) return true;
    initialized = true;

    AppSettings.setFirstVersion();
    AppSettings.increaseStartCounter();
    AppSettings.recordStartTime();
    AppAnalyticsManager.trackAppOpened();
    FirebaseAnalyticsSink.init();
    // Players of versions without this setting have already played and get no welcome.
    if (!AppSettings.getFirstGameShown() && AppSettings.getRoundsStarted() > 0)
      AppSettings.setFirstGameShown();
    AppSettings.takeOverMutedReviews();
    testBuild.prepareProgress?.();
    testBuild.prepare?.();

    const launchLink = await getLaunchLink().catch((error) => {
      Logger.error('[APP] no launch link', error);
      return null;
    });
    AppManager.handleAppLink({ url: launchLink });
    onLink((url) => AppManager.handleAppLink({ url }));
    onAppStateChange(followAppState);
    window.addEventListener('online', checkClock);
    onCorrection(() => {
      LearnSchedule.refreshAllNotifications();
      store.dispatch(appChanges.engagementTick());
    });
    return true;
  },

  handleAppLink(event?: { url?: string | null }): void {
    if (!event?.url) return;
    try {
      const invitation = readInvitation(event.url);
      if (!invitation) return;
      Logger.log('[APP] invitation', invitation);
      DialogsManager.showMultiplayerInvitePrompt(invitation.gameId, invitation.name);
    } catch (error) {
      Logger.error('[APP] malformed link', error);
    }
  },

  /** Whether nobody has played here or entered a name. Then the welcome is the first screen. */
  isNewPlayer: () =>
    AppConstants.isVariant('RELEASE') &&
    AppConstants.FIRST_LAUNCH_FLOW_ENABLED &&
    !AppSettings.getFirstGameShown() &&
    AppSettings.getRoundsStarted() === 0 &&
    !hasOwnName(),

  async showFirstView(): Promise<void> {
    if (testBuild.showFirstView?.() === 'stop') return;
    // Players with a name aren't new, even if their settings were lost.
    const welcomed = AppSettings.getFirstGameShown() || hasOwnName();
    if (welcomed || !AppConstants.FIRST_LAUNCH_FLOW_ENABLED) {
      NavigationManager.navigate(welcomed && !hasOwnName() ? 'WelcomeName' : 'Dashboard');
    } else if (await FirebaseManager.attemptRecoverySignIn()) {
      // The player continues with one of the prompt's buttons.
      DialogsManager.showWelcomeBackPrompt();
    } else {
      NavigationManager.navigate('WelcomeName');
    }
    if (await CloudManager.shouldShowCloudActivationPrompt()) DialogsManager.showCloudActivationPrompt();
  },

  shouldShowRatingPrompt,
  showRatingPrompt,

  showSupport(): void {
    PrivacyManager.showForcedAgeGate(DialogsManager.showSupportPrompt);
  },

  showFeedbackPrompt(locationId?: string): void {
    PrivacyManager.showForcedAgeGate(() => DialogsManager.showFeedbackPrompt(locationId));
  },
};

function hasOwnName(): boolean {
  const name = User.getCurrentUser()?.username;
  return Boolean(name) && !isDefaultUsername(name);
}

/** Learns the time from the server again. The player may have changed the device's clock. */
function checkClock(): void {
  const address = `${SettingsManager.getServerAddress()}/remoteConfiguration`;
  askServer(address, { method: 'HEAD' }).catch(() => {});
}

function followAppState(state: AppState) {
  if (state === 'active') {
    checkClock();
    store.dispatch(appChanges.engagementTick());
  } else {
    FirebaseAnalyticsSink.flush();
  }
  notifyFeatures(state);
}

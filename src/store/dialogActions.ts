import { ACTION, type DialogAction } from './dialogsReducer';

const plain = (type: string) => (): DialogAction => ({ type });

/** Shows and hides the app-wide prompts. Use `DialogsManager` elsewhere. */
export const dialogActions = {
  showAgeGate: plain(ACTION.SHOW_AGE_GATE),
  hideAgeGate: plain(ACTION.HIDE_AGE_GATE),
  showSupportPrompt: plain(ACTION.SHOW_SUPPORT_PROMPT),
  hideSupportPrompt: plain(ACTION.HIDE_SUPPORT_PROMPT),
  showCloudDeactivationPrompt: plain(ACTION.SHOW_CLOUD_DEACTIVATION_PROMPT),
  hideCloudDeactivationPrompt: plain(ACTION.HIDE_CLOUD_DEACTIVATION_PROMPT),
  showCloudActivationPrompt: plain(ACTION.SHOW_CLOUD_ACTIVATION_PROMPT),
  hideCloudActivationPrompt: plain(ACTION.HIDE_CLOUD_ACTIVATION_PROMPT),
  showCloudUserPrompt: plain(ACTION.SHOW_CLOUD_USER_PROMPT),
  hideCloudUserPrompt: plain(ACTION.HIDE_CLOUD_USER_PROMPT),
  showHomeScreenPrompt: plain(ACTION.SHOW_HOME_SCREEN_PROMPT),
  hideHomeScreenPrompt: plain(ACTION.HIDE_HOME_SCREEN_PROMPT),
  showCloudCredentialsPrompt: plain(ACTION.SHOW_CLOUD_CREDENTIALS_PROMPT),
  hideCloudCredentialsPrompt: plain(ACTION.HIDE_CLOUD_CREDENTIALS_PROMPT),
  showLearnResetPrompt: plain(ACTION.SHOW_LEARN_RESET_PROMPT),
  hideLearnResetPrompt: plain(ACTION.HIDE_LEARN_RESET_PROMPT),
  showNotificationsPrompt: plain(ACTION.SHOW_NOTIFICATIONS_PROMPT),
  hideNotificationsPrompt: plain(ACTION.HIDE_NOTIFICATIONS_PROMPT),
  showFeedbackPrompt: (locationId?: string | null): DialogAction => ({
    type: ACTION.SHOW_FEEDBACK_PROMPT,
    payload: { locationId },
  }),
  hideFeedbackPrompt: plain(ACTION.HIDE_FEEDBACK_PROMPT),
  showMultiplayerInvitePrompt: (gameId: string, name: string): DialogAction => ({
    type: ACTION.SHOW_MULTIPLAYER_INVITE_PROMPT,
    payload: { gameId, name },
  }),
  hideMultiplayerInvitePrompt: plain(ACTION.HIDE_MULTIPLAYER_INVITE_PROMPT),
  showDeleteAccountPrompt: plain(ACTION.SHOW_DELETE_ACCOUNT_PROMPT),
  hideDeleteAccountPrompt: plain(ACTION.HIDE_DELETE_ACCOUNT_PROMPT),
  setSettingsSheetOpen: (open: boolean): DialogAction => ({
    type: ACTION.SET_SETTINGS_SHEET_OPEN,
    payload: { open },
  }),
  showWelcomeBackPrompt: plain(ACTION.SHOW_WELCOME_BACK_PROMPT),
  hideWelcomeBackPrompt: plain(ACTION.HIDE_WELCOME_BACK_PROMPT),
};

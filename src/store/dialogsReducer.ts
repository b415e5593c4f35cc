import { defineSlice } from './defineSlice';

export interface DialogsSlice {
  showAgeGate: boolean;
  showSupportPrompt: boolean;
  showCloudDeactivationPrompt: boolean;
  showCloudActivationPrompt: boolean;
  showCloudUserPrompt: boolean;
  showHomeScreenPrompt: boolean;
  showCloudCredentialsPrompt: boolean;
  showLearnResetPrompt: boolean;
  showNotificationsPrompt: boolean;
  showFeedbackPrompt: boolean;
  /** The place that the feedback is about; null for general feedback. */
  feedbackPromptLocationId: string | null;
  showMultiplayerInvitePrompt: boolean;
  /** The title of the game that the player is invited to. */
  multiplayerInviteName: string | null;
  multiplayerInviteGameId: string | null;
  showDeleteAccountPrompt: boolean;
  showWelcomeBackPrompt: boolean;
  /** While the settings sheet is open it shows the prompts itself. */
  settingsSheetOpen: boolean;
}

export const isAnyShown = (dialogs: DialogsSlice): boolean =>
  Object.entries(dialogs).some(([name, value]) => name.startsWith('show') && value === true);

const initialState: DialogsSlice = {
  showAgeGate: false,
  showSupportPrompt: false,
  showCloudDeactivationPrompt: false,
  showCloudActivationPrompt: false,
  showCloudUserPrompt: false,
  showHomeScreenPrompt: false,
  showCloudCredentialsPrompt: false,
  showLearnResetPrompt: false,
  showNotificationsPrompt: false,
  showFeedbackPrompt: false,
  feedbackPromptLocationId: null,
  showMultiplayerInvitePrompt: false,
  multiplayerInviteName: null,
  multiplayerInviteGameId: null,
  showDeleteAccountPrompt: false,
  showWelcomeBackPrompt: false,
  settingsSheetOpen: false,
};

/** Shows and hides the app-wide prompts. Use `DialogsManager` elsewhere. */
export const { actions: dialogActions, reducer } = defineSlice('dialog:action', initialState, {
  showAgeGate: () => ({ showAgeGate: true }),
  hideAgeGate: () => ({ showAgeGate: false }),
  showSupportPrompt: () => ({ showSupportPrompt: true }),
  hideSupportPrompt: () => ({ showSupportPrompt: false }),
  showCloudDeactivationPrompt: () => ({ showCloudDeactivationPrompt: true }),
  hideCloudDeactivationPrompt: () => ({ showCloudDeactivationPrompt: false }),
  showCloudActivationPrompt: () => ({ showCloudActivationPrompt: true }),
  hideCloudActivationPrompt: () => ({ showCloudActivationPrompt: false }),
  showCloudUserPrompt: () => ({ showCloudUserPrompt: true }),
  hideCloudUserPrompt: () => ({ showCloudUserPrompt: false }),
  showHomeScreenPrompt: () => ({ showHomeScreenPrompt: true }),
  hideHomeScreenPrompt: () => ({ showHomeScreenPrompt: false }),
  showCloudCredentialsPrompt: () => ({ showCloudCredentialsPrompt: true }),
  hideCloudCredentialsPrompt: () => ({ showCloudCredentialsPrompt: false }),
  showLearnResetPrompt: () => ({ showLearnResetPrompt: true }),
  hideLearnResetPrompt: () => ({ showLearnResetPrompt: false }),
  showNotificationsPrompt: () => ({ showNotificationsPrompt: true }),
  hideNotificationsPrompt: () => ({ showNotificationsPrompt: false }),
  showFeedbackPrompt: (_, feedbackPromptLocationId: string | null = null) => ({
    showFeedbackPrompt: true,
    feedbackPromptLocationId,
  }),
  hideFeedbackPrompt: () => ({ showFeedbackPrompt: false, feedbackPromptLocationId: null }),
  showMultiplayerInvitePrompt: (_, multiplayerInviteGameId: string, multiplayerInviteName: string) => ({
    showMultiplayerInvitePrompt: true,
    multiplayerInviteGameId,
    multiplayerInviteName,
  }),
  hideMultiplayerInvitePrompt: () => ({
    showMultiplayerInvitePrompt: false,
    multiplayerInviteGameId: null,
    multiplayerInviteName: null,
  }),
  showDeleteAccountPrompt: () => ({ showDeleteAccountPrompt: true }),
  hideDeleteAccountPrompt: () => ({ showDeleteAccountPrompt: false }),
  showWelcomeBackPrompt: () => ({ showWelcomeBackPrompt: true }),
  hideWelcomeBackPrompt: () => ({ showWelcomeBackPrompt: false }),
  setSettingsSheetOpen: (_, settingsSheetOpen: boolean) => ({ settingsSheetOpen }),
});

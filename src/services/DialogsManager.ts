import { AppSettings } from '@/core/settings/AppSettings';
import { Logger } from '@/platform/logger';
import { isStorageTemporary } from '@/platform/persistentStorage';
import type { SliceAction } from '@/store/defineSlice';
import { dialogActions } from '@/store/dialogsReducer';
import type { Dispatch, GetState } from '@/store/store';

type Callback = () => void;

/** Shows and hides the app-wide prompts. */
export class DialogsManager {
  static sharedInstance: DialogsManager | null = null;

  dispatch: Dispatch | null = null;
  getState: GetState | null = null;
  /** The callbacks of the age gate and the backup prompt, while the prompt is shown. */
  private ageGate: { success: Callback | null; fail: Callback | null } = { success: null, fail: null };
  private deactivation: { success: Callback; closed?: Callback } | null = null;
  /** Whether the player looks at the home view, with nothing above it. */
  private isAtHome = false;
  /** Questions that wait for that. */
  private questions: Callback[] = [];

  static getInstance(): DialogsManager {
    DialogsManager.sharedInstance ??= new DialogsManager();
    return DialogsManager.sharedInstance;
  }

  static initialize(dispatch: Dispatch, getState: GetState): true {
    const instance = DialogsManager.getInstance();
    instance.dispatch = dispatch;
    instance.getState = getState;
    return true;
  }

  private static send(action: SliceAction): void {
    DialogsManager.getInstance().dispatch?.(action);
  }

  /** Asks the player something that can wait: now if the home view is in front, otherwise as soon as it is. */
  static atHome(ask: Callback): void {
    const instance = DialogsManager.getInstance();
    instance.questions.push(ask);
    if (instance.isAtHome) instance.questions.shift()?.();
  }

  /** Call it when the home view comes to the front, or is covered or left. One question is asked at a time. */
  static setAtHome(isAtHome: boolean): void {
    const instance = DialogsManager.getInstance();
    instance.isAtHome = isAtHome;
    if (isAtHome) (instance.questions.shift() ?? DialogsManager.adviseHomeScreen)();
  }

  static showAgeGate(success: Callback | null, fail: Callback | null = null): void {
    DialogsManager.getInstance().ageGate = { success, fail };
    DialogsManager.send(dialogActions.showAgeGate());
  }

  static hideAgeGate(): void {
    DialogsManager.getInstance().ageGate = { success: null, fail: null };
    DialogsManager.send(dialogActions.hideAgeGate());
  }

  static getSuccessCallback = () => DialogsManager.getInstance().ageGate.success;
  static getFailCallback = () => DialogsManager.getInstance().ageGate.fail;
  static callSuccessCallback = () => DialogsManager.getSuccessCallback()?.();
  static callFailCallback = () => DialogsManager.getFailCallback()?.();

  /** `closed` runs when the prompt closes, whatever the player chose. */
  static showCloudDeactivationPrompt(success: Callback, closed?: Callback): void {
    DialogsManager.getInstance().deactivation = { success, closed };
    DialogsManager.send(dialogActions.showCloudDeactivationPrompt());
  }

  static hideCloudDeactivationPrompt(): void {
    DialogsManager.send(dialogActions.hideCloudDeactivationPrompt());
    const { deactivation } = DialogsManager.getInstance();
    DialogsManager.getInstance().deactivation = null;
    deactivation?.closed?.();
  }

  static getDeactivationCallback = () => DialogsManager.getInstance().deactivation?.success;
  static callDeactivationCallback = () => DialogsManager.getDeactivationCallback()?.();

  /** Is shown once per installation, whatever the player answers. */
  static showNotificationsPrompt(): void {
    if (AppSettings.getNotificationsPromptShown()) return;
    AppSettings.setNotificationsPromptShown();
    DialogsManager.send(dialogActions.showNotificationsPrompt());
  }

  /** Advises once, as soon as the player has progress in a browser that may delete it. The settings keep the advice. */
  private static adviseHomeScreen(): void {
    const isDue = AppSettings.getRoundsStarted() > 0 && isStorageTemporary();
    if (!isDue || AppSettings.getHomeScreenPromptShown()) return;
    AppSettings.setHomeScreenPromptShown();
    DialogsManager.showHomeScreenPrompt();
  }

  static showMultiplayerInvitePrompt(gameId: string, name: string): void {
    Logger.log('[UI] showMultiplayerInvitePrompt', gameId, name);
    DialogsManager.send(dialogActions.showMultiplayerInvitePrompt(gameId, name));
  }

  static showFeedbackPrompt = (locationId?: string) =>
    DialogsManager.send(dialogActions.showFeedbackPrompt(locationId));
  static showSupportPrompt = () => DialogsManager.send(dialogActions.showSupportPrompt());
  static showCloudActivationPrompt = () => DialogsManager.send(dialogActions.showCloudActivationPrompt());
  static showHomeScreenPrompt = () => DialogsManager.send(dialogActions.showHomeScreenPrompt());
  static showCloudUserPrompt = () => DialogsManager.send(dialogActions.showCloudUserPrompt());
  static showCloudCredentialsPrompt = () => DialogsManager.send(dialogActions.showCloudCredentialsPrompt());
  static showLearnResetPrompt = () => DialogsManager.send(dialogActions.showLearnResetPrompt());
  static showDeleteAccountPrompt = () => DialogsManager.send(dialogActions.showDeleteAccountPrompt());
  static showWelcomeBackPrompt = () => DialogsManager.send(dialogActions.showWelcomeBackPrompt());

  static hideSupportPrompt = () => DialogsManager.send(dialogActions.hideSupportPrompt());
  static hideCloudActivationPrompt = () => DialogsManager.send(dialogActions.hideCloudActivationPrompt());
  static hideCloudUserPrompt = () => DialogsManager.send(dialogActions.hideCloudUserPrompt());
  static hideHomeScreenPrompt = () => DialogsManager.send(dialogActions.hideHomeScreenPrompt());
  static hideCloudCredentialsPrompt = () => DialogsManager.send(dialogActions.hideCloudCredentialsPrompt());
  static hideLearnResetPrompt = () => DialogsManager.send(dialogActions.hideLearnResetPrompt());
  static hideNotificationsPrompt = () => DialogsManager.send(dialogActions.hideNotificationsPrompt());
  static hideFeedbackPrompt = () => DialogsManager.send(dialogActions.hideFeedbackPrompt());
  static hideMultiplayerInvitePrompt = () => DialogsManager.send(dialogActions.hideMultiplayerInvitePrompt());
  static hideDeleteAccountPrompt = () => DialogsManager.send(dialogActions.hideDeleteAccountPrompt());
  static hideWelcomeBackPrompt = () => DialogsManager.send(dialogActions.hideWelcomeBackPrompt());
}

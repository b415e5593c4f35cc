/** The prompts that any part of the app may show, each with its flag. */
const PROMPTS = {
  AGE_GATE: 'showAgeGate',
  SUPPORT_PROMPT: 'showSupportPrompt',
  CLOUD_DEACTIVATION_PROMPT: 'showCloudDeactivationPrompt',
  CLOUD_ACTIVATION_PROMPT: 'showCloudActivationPrompt',
  CLOUD_USER_PROMPT: 'showCloudUserPrompt',
  HOME_SCREEN_PROMPT: 'showHomeScreenPrompt',
  CLOUD_CREDENTIALS_PROMPT: 'showCloudCredentialsPrompt',
  LEARN_RESET_PROMPT: 'showLearnResetPrompt',
  NOTIFICATIONS_PROMPT: 'showNotificationsPrompt',
  FEEDBACK_PROMPT: 'showFeedbackPrompt',
  MULTIPLAYER_INVITE_PROMPT: 'showMultiplayerInvitePrompt',
  DELETE_ACCOUNT_PROMPT: 'showDeleteAccountPrompt',
  WELCOME_BACK_PROMPT: 'showWelcomeBackPrompt',
} as const;

type Prompt = keyof typeof PROMPTS;
type Flag = (typeof PROMPTS)[Prompt];
type ShowKey = `SHOW_${Prompt}`;
type HideKey = `HIDE_${Prompt}`;

export interface DialogsSlice extends Record<Flag, boolean> {
  /** The place that the feedback is about; null for general feedback. */
  feedbackPromptLocationId: string | null;
  /** The title of the game that the player is invited to. */
  multiplayerInviteName: string | null;
  multiplayerInviteGameId: string | null;
  /** While the settings sheet is open it shows the prompts itself. */
  settingsSheetOpen: boolean;
}

export interface DialogAction {
  type: string;
  payload?: { locationId?: string | null; gameId?: string; name?: string; open?: boolean };
}

const prompts = Object.keys(PROMPTS) as Prompt[];
const typesOf = (verb: 'SHOW' | 'HIDE') =>
  Object.fromEntries(prompts.map((p) => [`${verb}_${p}`, `dialog:action:${verb}_${p}`.toLowerCase()]));

export const ACTION = {
  ...typesOf('SHOW'),
  ...typesOf('HIDE'),
  SET_SETTINGS_SHEET_OPEN: 'dialog:action:set_settings_sheet_open',
} as Record<ShowKey | HideKey | 'SET_SETTINGS_SHEET_OPEN', string>;

const flagChanges = new Map<string, Partial<DialogsSlice>>(
  prompts.flatMap((prompt) => [
    [ACTION[`SHOW_${prompt}`], { [PROMPTS[prompt]]: true }],
    [ACTION[`HIDE_${prompt}`], { [PROMPTS[prompt]]: false }],
  ]),
);

const initialState: DialogsSlice = {
  ...(Object.fromEntries(prompts.map((prompt) => [PROMPTS[prompt], false])) as Record<Flag, boolean>),
  feedbackPromptLocationId: null,
  multiplayerInviteName: null,
  multiplayerInviteGameId: null,
  settingsSheetOpen: false,
};

/** The fields that a prompt's action changes besides its flag. */
function details({ type, payload }: DialogAction): Partial<DialogsSlice> {
  switch (type) {
    case ACTION.SHOW_FEEDBACK_PROMPT:
    case ACTION.HIDE_FEEDBACK_PROMPT:
      return { feedbackPromptLocationId: payload?.locationId ?? null };
    case ACTION.SHOW_MULTIPLAYER_INVITE_PROMPT:
    case ACTION.HIDE_MULTIPLAYER_INVITE_PROMPT:
      return {
        multiplayerInviteGameId: payload?.gameId ?? null,
        multiplayerInviteName: payload?.name ?? null,
      };
    default:
      return {};
  }
}

export function reducer(state: DialogsSlice = initialState, action: DialogAction): DialogsSlice {
  if (action.type === ACTION.SET_SETTINGS_SHEET_OPEN)
    return { ...state, settingsSheetOpen: action.payload?.open === true };
  const change = flagChanges.get(action.type);
  return change ? { ...state, ...change, ...details(action) } : state;
}

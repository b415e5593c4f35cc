import type { ComponentType } from 'react';
import type { DialogsSlice } from '@/store/dialogsReducer';
import { useAppSelector } from '@/store/hooks';
import { AgeGate } from './AgeGate';
import {
  CloudActivationPrompt,
  CloudCredentialsPrompt,
  CloudDeactivationPrompt,
  CloudUserPrompt,
} from './CloudPrompts';
import { DeleteAccountPrompt } from './DeleteAccountPrompt';
import { FeedbackPrompt } from './FeedbackPrompt';
import { HomeScreenPrompt } from './HomeScreenPrompt';
import { MultiplayerInvitePrompt } from './MultiplayerInvitePrompt';
import { NotificationsPrompt } from './NotificationsPrompt';
import { ResetPrompt } from './ResetPrompt';
import { SupportPrompt } from './SupportPrompt';
import { WelcomeBackPrompt } from './WelcomeBackPrompt';

type Flag = `show${string}` & keyof DialogsSlice;

/** The prompts with their flags. Later ones are shown above earlier ones. */
const PROMPTS: [flag: Flag, Prompt: ComponentType][] = [
  ['showSupportPrompt', SupportPrompt],
  ['showCloudDeactivationPrompt', CloudDeactivationPrompt],
  ['showCloudActivationPrompt', CloudActivationPrompt],
  ['showCloudUserPrompt', CloudUserPrompt],
  ['showHomeScreenPrompt', HomeScreenPrompt],
  ['showCloudCredentialsPrompt', CloudCredentialsPrompt],
  ['showWelcomeBackPrompt', WelcomeBackPrompt],
  ['showLearnResetPrompt', ResetPrompt],
  ['showNotificationsPrompt', NotificationsPrompt],
  ['showFeedbackPrompt', FeedbackPrompt],
  ['showMultiplayerInvitePrompt', MultiplayerInvitePrompt],
  ['showDeleteAccountPrompt', DeleteAccountPrompt],
  ['showAgeGate', AgeGate],
];

/** Shows all prompts whose flag is set. */
export function Prompts() {
  const dialogs = useAppSelector((state) => state.dialogs);
  return PROMPTS.map(([flag, Prompt]) => dialogs[flag] && <Prompt key={flag} />);
}

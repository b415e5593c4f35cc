import { SettingsManager } from '@/core/settings/SettingsManager';
import { ModalView } from '@/kit/ModalView';
import { localizedString } from '@/localisation/localizedString';
import { openLink } from '@/platform/links';
import { DialogsManager } from '@/services/DialogsManager';
import { ButtonStack, PromptButton } from './ButtonStack';
import { PromptTitle } from './PromptTitle';

/** Offers to write to the support, in the app or by e-mail. */
export function SupportPrompt() {
  const close = DialogsManager.hideSupportPrompt;
  const writeFeedback = () => {
    DialogsManager.showFeedbackPrompt();
    close();
  };
  const writeMail = () => {
    openLink(`mailto:${SettingsManager.getConfiguration().PROVIDER_DATA.EMAIL}`);
    close();
  };
  const header = (
    <PromptTitle bold size="l" center={false}>
      {localizedString('Support')}
    </PromptTitle>
  );
  return (
    <ModalView narrow header={header} onClose={close}>
      <ButtonStack>
        <PromptButton title={localizedString('feedback_prompt_title')} onPress={writeFeedback} />
        <PromptButton title={localizedString('Contact Support')} onPress={writeMail} />
        <PromptButton variant="ghost" title={localizedString('Cancel')} onPress={close} />
      </ButtonStack>
    </ModalView>
  );
}

import { useState } from 'react';
import { AlertManager } from '@/core/AlertManager';
import { OnlineManager } from '@/features/online';
import { ModalView } from '@/kit/ModalView';
import { localizedString } from '@/localisation/localizedString';
import { DialogsManager } from '@/services/DialogsManager';
import { NotificationsManager } from '@/services/NotificationsManager';
import { ButtonStack, PromptButton } from './ButtonStack';
import { PromptTitle } from './PromptTitle';

/** Asks once whether the player wants notices about games with friends. */
export function NotificationsPrompt() {
  const [isBusy, setIsBusy] = useState(false);
  const close = DialogsManager.hideNotificationsPrompt;
  const accept = async () => {
    setIsBusy(true);
    try {
      await NotificationsManager.requestPermissions();
      await OnlineManager.setNotificationsEnabled(true);
      close();
      NotificationsManager.warnIfRefused();
    } catch (error) {
      AlertManager.showError(error instanceof Error ? error.message : String(error));
      setIsBusy(false);
    }
  };
  return (
    <ModalView
      narrow
      header={<PromptTitle>{localizedString('onlinenotifications_prompt_title')}</PromptTitle>}
    >
      <ButtonStack>
        <PromptButton title={localizedString('Yes')} showLoading={isBusy} onPress={accept} />
        <PromptButton variant="ghost" title={localizedString('No')} onPress={close} />
      </ButtonStack>
    </ModalView>
  );
}

import { useState } from 'react';
import { AlertManager } from '@/core/AlertManager';
import { Test } from '@/core/build/testIdentifiers';
import { StyleConstants } from '@/core/look/StyleConstants';
import { OnlineManager } from '@/features/online';
import { ModalView } from '@/kit/ModalView';
import { StyledText } from '@/kit/StyledText';
import { localizedString } from '@/localisation/localizedString';
import { DialogsManager } from '@/services/DialogsManager';
import { ButtonStack, PromptButton } from './ButtonStack';
import { PromptTitle } from './PromptTitle';

const { COLORS, PADDING } = StyleConstants;

/** Deletes the cloud account. The prompt stays open if that fails. */
export function DeleteAccountPrompt() {
  const [isDeleting, setIsDeleting] = useState(false);
  const close = DialogsManager.hideDeleteAccountPrompt;
  const confirm = async () => {
    setIsDeleting(true);
    const isDeleted = await OnlineManager.deleteAccount();
    setIsDeleting(false);
    if (!isDeleted) return;
    close();
    AlertManager.showSuccess(localizedString('account_deleted'));
  };
  return (
    <ModalView narrow header={<PromptTitle>{localizedString('settings_delete_account_button')}</PromptTitle>}>
      <StyledText center size="s" color={COLORS.QUIET_TEXT} style={{ paddingBottom: PADDING.LARGE }}>
        {localizedString('online_delete_description')}
      </StyledText>
      <ButtonStack>
        <PromptButton
          color={COLORS.ERROR}
          title={localizedString('settings_confirm_button')}
          showLoading={isDeleting}
          onPress={confirm}
          testID={Test.ID.ONLINE_DELETE_CONFIRM}
        />
        <PromptButton
          variant="ghost"
          title={localizedString('Cancel')}
          disabled={isDeleting}
          onPress={close}
        />
      </ButtonStack>
    </ModalView>
  );
}

import { type CSSProperties, useState } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { ModalView } from '@/kit/ModalView';
import { StyledText } from '@/kit/StyledText';
import { localizedString } from '@/localisation/localizedString';
import { CloudManager } from '@/services/CloudManager';
import { DialogsManager } from '@/services/DialogsManager';
import { useAppSelector } from '@/store/hooks';
import { ButtonStack, PromptButton } from './ButtonStack';
import { PromptTitle } from './PromptTitle';

const { PADDING } = StyleConstants;

const textStyle: CSSProperties = {
  display: 'flex',
  flexDirection: 'column',
  gap: PADDING.MEDIUM,
  paddingBottom: PADDING.LARGE,
};

/** Explains to players of Safari how to put the app on the home screen. It starts empty there, so they need a backup. */
export function HomeScreenPrompt() {
  const hasBackup = useAppSelector((state) => state.settings.CLOUD_DATA);
  const [isBusy, setIsBusy] = useState(false);
  const save = async () => {
    setIsBusy(true);
    await CloudManager.changeCloudStatus(true);
    setIsBusy(false);
  };
  return (
    <ModalView
      header={<PromptTitle center={false}>{localizedString('home_screen_title')}</PromptTitle>}
      onClose={DialogsManager.hideHomeScreenPrompt}
    >
      <div style={textStyle}>
        <StyledText dark>{localizedString('home_screen_reason')}</StyledText>
        <StyledText dark>{localizedString('home_screen_steps')}</StyledText>
      </div>
      <ButtonStack>
        {hasBackup ? (
          <PromptButton
            title={localizedString('cloud_credentials_button_copy')}
            onPress={DialogsManager.showCloudCredentialsPrompt}
          />
        ) : (
          <PromptButton title={localizedString('Save data in Cloud')} showLoading={isBusy} onPress={save} />
        )}
      </ButtonStack>
    </ModalView>
  );
}

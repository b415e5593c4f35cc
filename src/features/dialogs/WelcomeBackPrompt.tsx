import { nameOf } from '@shared/rules/names';
import { AlertManager } from '@/core/AlertManager';
import { Test } from '@/core/build/testIdentifiers';
import { StyleConstants } from '@/core/look/StyleConstants';
import { NavigationManager } from '@/core/NavigationManager';
import { AppSettings } from '@/core/settings/AppSettings';
import { ModalView } from '@/kit/ModalView';
import { StyledText } from '@/kit/StyledText';
import { localizedString } from '@/localisation/localizedString';
import { FirebaseManager } from '@/services/account/FirebaseManager';
import { DialogsManager } from '@/services/DialogsManager';
import { useAppSelector } from '@/store/hooks';
import { userSelectors } from '@/store/selectors/userSelectors';
import { ButtonStack, PromptButton } from './ButtonStack';
import { PromptTitle } from './PromptTitle';

/** Asks whether to use the account of an earlier installation. The app continues after both answers. */
export function WelcomeBackPrompt() {
  const username = useAppSelector((state) => nameOf(userSelectors.getUser(state)));
  const goOn = () => {
    void FirebaseManager.linkCurrentProfileWhenReady();
    DialogsManager.hideWelcomeBackPrompt();
    AppSettings.setFirstGameShown();
    NavigationManager.navigate('Dashboard');
  };
  const startFresh = async () => {
    await FirebaseManager.signOut();
    await FirebaseManager.resetCredentials();
    DialogsManager.hideWelcomeBackPrompt();
    NavigationManager.navigate('WelcomeName');
  };
  const confirmStartingFresh = async () => {
    if (!(await FirebaseManager.hasGeneratedAccount())) return startFresh();
    AlertManager.showConfirm(
      localizedString('welcome_back_not_me'),
      localizedString('account_generated_replaced'),
      () => void startFresh(),
    );
  };
  const title = username
    ? localizedString('welcome_back_title', { username })
    : localizedString('welcome_back_title_generic');
  return (
    <ModalView narrow header={<PromptTitle>{title}</PromptTitle>}>
      <StyledText dark center style={{ paddingBottom: StyleConstants.PADDING.LARGE }}>
        {localizedString('welcome_back_message')}
      </StyledText>
      <ButtonStack>
        <PromptButton
          title={localizedString('welcome_back_continue')}
          onPress={goOn}
          testID={Test.ID.WELCOME_BACK_CONTINUE}
        />
        <PromptButton
          variant="ghost"
          title={localizedString('welcome_back_not_me')}
          onPress={() => void confirmStartingFresh()}
          testID={Test.ID.WELCOME_BACK_NOT_ME}
        />
      </ButtonStack>
    </ModalView>
  );
}

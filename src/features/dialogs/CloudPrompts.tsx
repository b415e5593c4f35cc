import { useEffect, useState } from 'react';
import checkmark from '@/assets/checkmark.svg';
import { AlertManager } from '@/core/AlertManager';
import { StyleConstants } from '@/core/look/StyleConstants';
import { NavigationManager } from '@/core/NavigationManager';
import { AppSettings } from '@/core/settings/AppSettings';
import { stringUtils } from '@/core/utils/stringUtils';
import { User } from '@/data/userdata/User';
import { CardGroup, CardRow } from '@/kit/CardList';
import { ModalView } from '@/kit/ModalView';
import { StyledText } from '@/kit/StyledText';
import { withClick } from '@/kit/withClick';
import { localizedString } from '@/localisation/localizedString';
import { clipboard } from '@/platform/clipboard';
import { CloudManager } from '@/services/CloudManager';
import { DialogsManager } from '@/services/DialogsManager';
import { ButtonStack, PromptButton } from './ButtonStack';
import { PromptTitle } from './PromptTitle';

const { COLORS, PADDING } = StyleConstants;

const accountStyle = {
  paddingBottom: PADDING.MEDIUM,
  marginBottom: PADDING.MEDIUM,
  borderBottom: `1px solid ${COLORS.BACKGROUND}`,
};

/** Offers the backup of an earlier installation, whose account the device still has. */
export function CloudActivationPrompt() {
  const [isLoading, setIsLoading] = useState(false);
  const load = async () => {
    setIsLoading(true);
    const hasLoaded = await CloudManager.changeCloudStatus(true).catch(() => false);
    setIsLoading(false);
    if (hasLoaded) {
      DialogsManager.hideCloudActivationPrompt();
      // Players who got their name back needn't enter one.
      if (User.getCurrentUser()?.isBlank) return;
      AppSettings.setFirstGameShown();
      NavigationManager.navigate('Dashboard');
    } else AlertManager.showError(localizedString('Some error occured'));
  };
  return (
    <ModalView header={<PromptTitle>{localizedString('Cloud Data')}</PromptTitle>}>
      <ButtonStack>
        <PromptButton title={localizedString('Load cloud data')} showLoading={isLoading} onPress={load} />
        <PromptButton
          variant="ghost"
          title={localizedString('Skip')}
          disabled={isLoading}
          onPress={DialogsManager.hideCloudActivationPrompt}
        />
      </ButtonStack>
    </ModalView>
  );
}

/** Switches the backup off. The player decides whether the data on the server is deleted. */
export function CloudDeactivationPrompt() {
  const close = DialogsManager.hideCloudDeactivationPrompt;
  const deactivate = () => {
    DialogsManager.callDeactivationCallback();
    close();
  };
  const deleteData = () => {
    void CloudManager.deleteFromCloud(DialogsManager.getDeactivationCallback());
    close();
  };
  return (
    <ModalView
      header={<PromptTitle center={false}>{localizedString('Save data in Cloud')}</PromptTitle>}
      onClose={close}
    >
      <ButtonStack>
        <PromptButton variant="ghost" title={localizedString('Deactivate cloud data')} onPress={deactivate} />
        <PromptButton
          color={COLORS.ERROR}
          title={localizedString('Delete data from cloud')}
          onPress={deleteData}
        />
      </ButtonStack>
    </ModalView>
  );
}

/** Asks which profile the player wants to use when the backup has restored several. */
export function CloudUserPrompt() {
  const close = DialogsManager.hideCloudUserPrompt;
  const choose = (user: User) => {
    User.switchUser(user.uuid);
    close();
  };
  return (
    <ModalView
      header={<PromptTitle center={false}>{localizedString('New user found')}</PromptTitle>}
      onClose={close}
    >
      <CardGroup>
        {User.getAll()
          .items.filter((user) => user.username)
          .map((user) => (
            <CardRow
              key={user.uuid}
              title={user.getUsernameString()}
              subtitle={[
                `${localizedString('Categories')}: ${stringUtils.numberString(user.categories().length)}`,
                `${localizedString('Locations')}: ${stringUtils.numberString(user.locations().length)}`,
              ].join(', ')}
              pressed={user.uuid === User.getCurrentId()}
              accessory={user.uuid === User.getCurrentId() && <img src={checkmark} alt="" height={16} />}
              onPress={withClick(() => choose(user))}
            />
          ))}
      </CardGroup>
    </ModalView>
  );
}

/** Reads a copied account. Gives null for any other text. */
function readAccount(text: string): { username: string; password: string } | null {
  try {
    const { username, password } = JSON.parse(text);
    const isAccount = [username, password].every((part) => typeof part === 'string' && part !== '');
    return isAccount ? { username, password } : null;
  } catch {
    return null;
  }
}

/** Copies the backup account for another device, or takes one over from there. The password is never shown. */
export function CloudCredentialsPrompt() {
  const [username, setUsername] = useState('');
  const [isCopied, setIsCopied] = useState(false);
  const [isImported, setIsImported] = useState(false);
  useEffect(() => {
    CloudManager.getCredentials().then((account) => account && setUsername(account.username));
  }, []);

  const copy = async () => {
    const account = await CloudManager.getCredentials();
    if (account) setIsCopied(await clipboard.write(JSON.stringify(account)));
  };
  const paste = async () => {
    const account = readAccount(await clipboard.read());
    if (!account) {
      AlertManager.showError(localizedString('cloud_credentials_not_found'));
      return;
    }
    const known = await CloudManager.getCredentials();
    const isHere = known?.username === account.username;
    if (!isHere && !(await CloudManager.manuallySetCredentials(account.username, account.password))) return;
    setUsername(account.username);
    setIsImported(true);
  };
  const colorOf = (isDone: boolean) => (isDone ? COLORS.SUCCESS : COLORS.PRIMARY);
  return (
    <ModalView
      header={<PromptTitle center={false}>{localizedString('cloud_credentials_label')}</PromptTitle>}
      onClose={DialogsManager.hideCloudCredentialsPrompt}
    >
      <StyledText size="s" dark center style={accountStyle}>
        {username}
      </StyledText>
      <ButtonStack>
        <PromptButton
          color={colorOf(isCopied)}
          title={localizedString('cloud_credentials_button_copy')}
          onPress={copy}
        />
        <PromptButton
          color={colorOf(isImported)}
          title={localizedString('cloud_credentials_button_import')}
          onPress={paste}
        />
      </ButtonStack>
    </ModalView>
  );
}

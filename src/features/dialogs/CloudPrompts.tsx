import type { BackupCredentials } from '@shared/records/backup';
import { useEffect, useState } from 'react';
import checkmark from '@/assets/checkmark.svg';
import { AlertManager } from '@/core/AlertManager';
import { StyleConstants } from '@/core/look/StyleConstants';
import { NavigationManager } from '@/core/NavigationManager';
import { AppSettings } from '@/core/settings/AppSettings';
import { stringUtils } from '@/core/utils/stringUtils';
import { User } from '@/data/userdata/User';
import { CardGroup, CardRow } from '@/kit/CardList';
import { FormInput } from '@/kit/FormInput';
import { ModalView } from '@/kit/ModalView';
import { StyledText } from '@/kit/StyledText';
import { withClick } from '@/kit/withClick';
import { labelled, localizedString } from '@/localisation/localizedString';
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

const fieldStyle = { backgroundColor: COLORS.BACKGROUND };

/** The name of the device's backup account: empty without one, null until that is known. */
function useAccountName(): [name: string | null, setName: (name: string) => void] {
  const [name, setName] = useState<string | null>(null);
  useEffect(() => {
    CloudManager.getCredentials().then((account) => setName(account?.username ?? ''));
  }, []);
  return [name, setName];
}

/** Reads a copied account. Gives null for any other text. */
function readAccount(text: string): BackupCredentials | null {
  try {
    const { username, password } = JSON.parse(text);
    const isAccount = [username, password].every((part) => typeof part === 'string' && part !== '');
    return isAccount ? { username, password } : null;
  } catch {
    return null;
  }
}

/** Takes over the backup account that the player has copied on another device. */
function ImportForm({ onImported }: { onImported: (username: string) => void }) {
  const [text, setText] = useState('');
  const [isLoading, setIsLoading] = useState(false);
  const [isImported, setIsImported] = useState(false);
  const load = async () => {
    const account = readAccount(text);
    if (!account) {
      AlertManager.showError(localizedString('cloud_credentials_not_found'));
      return;
    }
    const { username, password } = account;
    setIsLoading(true);
    const isDone = await CloudManager.manuallySetCredentials(username, password);
    setIsLoading(false);
    setIsImported(isDone);
    if (isDone) onImported(username);
  };
  return (
    <>
      <FormInput
        value={text}
        onChangeText={setText}
        placeholder={localizedString('paste_credentials')}
        secureTextEntry
        autoComplete="off"
        inputStyle={fieldStyle}
        onSubmitEditing={load}
      />
      <PromptButton
        color={isImported ? COLORS.SUCCESS : COLORS.PRIMARY}
        title={localizedString('cloud_credentials_button_import')}
        showLoading={isLoading}
        onPress={load}
      />
    </>
  );
}

/** Offers a backup at the first start. Without the account of an earlier installation the player brings one. */
export function CloudActivationPrompt() {
  const [username] = useAccountName();
  const [isLoading, setIsLoading] = useState(false);
  const goOn = () => {
    DialogsManager.hideCloudActivationPrompt();
    // Players who got their name back needn't enter one.
    if (User.getCurrentUser()?.isBlank) return;
    AppSettings.setFirstGameShown();
    NavigationManager.navigate('Dashboard');
  };
  const load = async () => {
    setIsLoading(true);
    const hasLoaded = await CloudManager.changeCloudStatus(true).catch(() => false);
    setIsLoading(false);
    if (hasLoaded) goOn();
    else AlertManager.showError(localizedString('Some error occured'));
  };
  if (username === null) return null;
  return (
    <ModalView
      header={<PromptTitle>{localizedString(username ? 'Cloud Data' : 'home_screen_question')}</PromptTitle>}
    >
      {!username && (
        <StyledText dark center style={{ paddingBottom: PADDING.LARGE }}>
          {localizedString('home_screen_import')}
        </StyledText>
      )}
      <ButtonStack>
        {username ? (
          <PromptButton title={localizedString('Load cloud data')} showLoading={isLoading} onPress={load} />
        ) : (
          <ImportForm onImported={goOn} />
        )}
        <PromptButton
          variant="ghost"
          title={localizedString(username ? 'Skip' : 'No')}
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
                labelled(localizedString('Categories'), stringUtils.numberString(user.categories().length)),
                labelled(localizedString('Locations'), stringUtils.numberString(user.locations().length)),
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

/** Copies the backup account for another device, or takes one over from there. The password is never shown. */
export function CloudCredentialsPrompt() {
  const [username, setUsername] = useAccountName();
  const [isCopied, setIsCopied] = useState(false);
  const copy = async () => {
    const account = await CloudManager.getCredentials();
    if (account) setIsCopied(await clipboard.write(JSON.stringify(account)));
  };
  return (
    <ModalView
      header={<PromptTitle center={false}>{localizedString('cloud_credentials_label')}</PromptTitle>}
      onClose={DialogsManager.hideCloudCredentialsPrompt}
    >
      {username && (
        <StyledText size="s" dark center style={accountStyle}>
          {username}
        </StyledText>
      )}
      <ButtonStack>
        {username && (
          <PromptButton
            color={isCopied ? COLORS.SUCCESS : COLORS.PRIMARY}
            title={localizedString('cloud_credentials_button_copy')}
            onPress={copy}
          />
        )}
        <ImportForm onImported={setUsername} />
      </ButtonStack>
    </ModalView>
  );
}

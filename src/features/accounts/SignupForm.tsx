import { tidyName } from '@shared/rules/names';
import { useState } from 'react';
import { AlertManager } from '@/core/AlertManager';
import { Test } from '@/core/build/testIdentifiers';
import { DeviceUtils } from '@/core/DeviceUtils';
import { isDefaultUsername } from '@/core/defaultUsernames';
import { StyleConstants } from '@/core/look/StyleConstants';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { User } from '@/data/userdata/User';
import { FormInput } from '@/kit/FormInput';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { Touchable } from '@/kit/Touchable';
import { localizedString } from '@/localisation/localizedString';
import { FirebaseManager } from '@/services/account/FirebaseManager';
import { AuthButton } from './AuthButton';
import classes from './AuthScreen.module.css';
import { inputStyle } from './credentialInputs';
import { useRequest } from './useRequest';

const { COLORS } = StyleConstants;

/** The name that the player has chosen, or an empty text. */
function findName(): string {
  const name = User.getCurrentUser()?.username?.trim() ?? '';
  return isDefaultUsername(name) ? '' : name;
}

/** Creates an account with one press. It gets the name of the profile; players who have none yet are asked for one. */
export function SignupForm({ onSwitchToLogin }: { onSwitchToLogin: () => void }) {
  const [knownName] = useState(findName);
  const [name, setName] = useState(knownName);
  const { isRunning, run } = useRequest();
  const submit = () => {
    if (!tidyName(name)) return AlertManager.showError(localizedString('Enter username'));
    // The account may exist without a name, because the daily challenge has created it for a result.
    const create = FirebaseManager.getFirebaseUser()
      ? FirebaseManager.createUser
      : FirebaseManager.createSyntheticAccount;
    void run(() => create(name));
  };
  return (
    <div className={classes.form}>
      {!knownName && (
        <FormInput
          autoFocus
          value={name}
          onChangeText={setName}
          placeholder={localizedString('placeholder_playername')}
          autoComplete="nickname"
          maxLength={SettingsManager.getConfiguration().ONLINE_GAMES.MAX_USERNAME_LENGTH}
          onSubmitEditing={submit}
          inputStyle={inputStyle}
        />
      )}
      <AuthButton
        title={
          knownName
            ? localizedString('auth_continue_as', { name: knownName })
            : localizedString('button_continue')
        }
        size="large"
        textSize="xl"
        isLoading={isRunning}
        onPress={submit}
        testID={Test.ID.ONLINE_SIGNUP_SUBMIT}
      />
      <LegalLine />
      <Touchable
        onPress={onSwitchToLogin}
        style={{ width: '100%' }}
        testID={Test.ID.ONLINE_SIGNUP_LOGIN_LINK}
      >
        <StyledTextNew bold dark center>
          {localizedString('online_signup_already_have_account')}
        </StyledTextNew>
      </Touchable>
    </div>
  );
}

/** The legal notice. Its addresses are replaced by the titles of their pages. */
function LegalLine() {
  const { service, privacy } = SettingsManager.getConfiguration().LEGAL;
  const links: Record<string, string> = {
    [DeviceUtils.getLanguageSpecificString(service) ?? '']: localizedString('Terms Of Service'),
    [DeviceUtils.getLanguageSpecificString(privacy) ?? '']: localizedString('Privacy Notice'),
  };
  const [termsOfServiceLink, privacyLink] = Object.keys(links);
  const text = localizedString('online_signup_legal', { termsOfServiceLink, privacyLink });
  return (
    <StyledTextNew center size="s" fontWeight="condensed" color={COLORS.QUIET_TEXT}>
      {text.split(/(https?:\/\/\S+[^\s.,])/).map((piece) =>
        piece in links ? (
          <a key={piece} href={piece} target="_blank" rel="noreferrer" className={classes.link}>
            {links[piece]}
          </a>
        ) : (
          piece
        ),
      )}
    </StyledTextNew>
  );
}

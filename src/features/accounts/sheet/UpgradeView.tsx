import { useState } from 'react';
import { Test } from '@/core/build/testIdentifiers';
import { StyleConstants } from '@/core/look/StyleConstants';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { localizedString } from '@/localisation/localizedString';
import { FirebaseManager } from '@/services/account/FirebaseManager';
import { AuthButton } from '../AuthButton';
import { EmailInput, PasswordInput } from '../credentialInputs';
import { useRequest } from '../useRequest';
import { EditPage, inputStyle } from './EditPage';
import type { PageProps } from './pages';

const MIN_PASSWORD_LENGTH = 8;
const EMAIL_PATTERN = /^[^\s@]+@[^\s@]+\.[^\s@]+$/;

/** Adds an e-mail address and a password to the account, so that the player can sign in on other devices. */
export function UpgradeView({ navigation }: PageProps<'UserUpgrade'>) {
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');
  const { isRunning, run } = useRequest(navigation.goBack);
  const isValid = EMAIL_PATTERN.test(email.trim()) && password.length >= MIN_PASSWORD_LENGTH;
  const onSave = () => {
    if (isValid) void run(() => FirebaseManager.upgradeToFullAccount(email.trim(), password));
  };
  return (
    <EditPage
      title={localizedString('online_settings_add_email_password')}
      onBack={navigation.goBack}
      backTestID={Test.ID.USER_UPGRADE_BACK}
    >
      <StyledTextNew color={StyleConstants.COLORS.QUIET_TEXT} style={{ paddingBottom: 14 }}>
        {localizedString('online_upgrade_subtitle')}
      </StyledTextNew>
      <EmailInput
        value={email}
        onChangeText={setEmail}
        inputStyle={inputStyle}
        testID={Test.ID.USER_UPGRADE_EMAIL}
      />
      <PasswordInput
        value={password}
        onChangeText={setPassword}
        autoComplete="new-password"
        onSubmitEditing={onSave}
        inputStyle={inputStyle}
        testID={Test.ID.USER_UPGRADE_PASSWORD}
      />
      <AuthButton
        title={localizedString('online_upgrade_button')}
        isLoading={isRunning}
        disabled={!isValid}
        onPress={onSave}
        testID={Test.ID.USER_UPGRADE_SAVE}
      />
    </EditPage>
  );
}

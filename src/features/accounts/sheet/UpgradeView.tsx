import { useState } from 'react';
import { Test } from '@/core/build/testIdentifiers';
import { StyleConstants } from '@/core/look/StyleConstants';
import { FormInput } from '@/kit/FormInput';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { localizedString } from '@/localisation/localizedString';
import { FirebaseManager } from '@/services/account/FirebaseManager';
import { AuthButton } from '../AuthButton';
import { EditPage, inputStyle } from './EditPage';
import type { PageProps } from './pages';
import { useSaving } from './useSaving';

const MIN_PASSWORD_LENGTH = 8;
const EMAIL_PATTERN = /^[^\s@]+@[^\s@]+\.[^\s@]+$/;

/** An address and a password make the account reachable from any device. */
export function UpgradeView({ navigation }: PageProps<'UserUpgrade'>) {
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');
  const { isSaving, save } = useSaving(navigation.goBack);
  const isValid = EMAIL_PATTERN.test(email.trim()) && password.length >= MIN_PASSWORD_LENGTH;
  const onSave = () => {
    if (isValid) void save(() => FirebaseManager.upgradeToFullAccount(email.trim(), password));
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
      <FormInput
        autoFocus
        value={email}
        onChangeText={setEmail}
        placeholder={localizedString('placeholder_email')}
        autoComplete="email"
        inputStyle={inputStyle}
        testID={Test.ID.USER_UPGRADE_EMAIL}
      />
      <FormInput
        secureTextEntry
        value={password}
        onChangeText={setPassword}
        placeholder={localizedString('placeholder_password')}
        autoComplete="new-password"
        onSubmitEditing={onSave}
        inputStyle={inputStyle}
        testID={Test.ID.USER_UPGRADE_PASSWORD}
      />
      <AuthButton
        title={localizedString('online_upgrade_button')}
        isLoading={isSaving}
        disabled={!isValid}
        onPress={onSave}
        testID={Test.ID.USER_UPGRADE_SAVE}
      />
    </EditPage>
  );
}

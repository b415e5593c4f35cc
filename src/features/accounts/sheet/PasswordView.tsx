import { useState } from 'react';
import { AlertManager } from '@/core/AlertManager';
import { Test } from '@/core/build/testIdentifiers';
import { localizedString } from '@/localisation/localizedString';
import { FirebaseManager } from '@/services/account/FirebaseManager';
import { AuthButton } from '../AuthButton';
import { PasswordInput } from '../credentialInputs';
import { useRequest } from '../useRequest';
import { EditPage, inputStyle } from './EditPage';
import type { PageProps } from './pages';

export function PasswordView({ navigation }: PageProps<'UserPassword'>) {
  const [password, setPassword] = useState('');
  const [repeated, setRepeated] = useState('');
  const { isRunning, run } = useRequest(navigation.goBack);
  const onSave = () => {
    if (!password.trim()) return AlertManager.showError(localizedString('cloud_password_too_short'));
    if (password.trim() !== repeated.trim())
      return AlertManager.showError(localizedString('online_error_password_mismatch'));
    void run(() => FirebaseManager.updatePassword(password, repeated));
  };
  return (
    <EditPage
      title={localizedString('onlineuser_title_password')}
      onBack={navigation.goBack}
      backTestID={Test.ID.USER_PASSWORD_BACK}
    >
      <PasswordInput
        autoFocus
        value={password}
        onChangeText={setPassword}
        autoComplete="new-password"
        inputStyle={inputStyle}
        testID={Test.ID.USER_PASSWORD_NEW}
      />
      <PasswordInput
        value={repeated}
        onChangeText={setRepeated}
        placeholder={localizedString('placeholder_password_check')}
        autoComplete="new-password"
        inputStyle={inputStyle}
        testID={Test.ID.USER_PASSWORD_CONFIRM}
      />
      <AuthButton
        title={localizedString('Save')}
        isLoading={isRunning}
        onPress={onSave}
        testID={Test.ID.USER_PASSWORD_SAVE}
      />
    </EditPage>
  );
}

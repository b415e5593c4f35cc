import { useState } from 'react';
import { AlertManager } from '@/core/AlertManager';
import { Test } from '@/core/build/testIdentifiers';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { FormInput } from '@/kit/FormInput';
import { localizedString } from '@/localisation/localizedString';
import { store } from '@/store/store';
import { AuthButton } from '../AuthButton';
import { isOffline, useRequest } from '../useRequest';
import { EditPage, inputStyle } from './EditPage';
import { FIELD_CONFIGS } from './fields';
import type { PageProps } from './pages';

/** Edits one field of the account. */
export function FieldView({ navigation, route }: PageProps<'UserField'>) {
  const field = route.params.field ?? 'displayName';
  const config = FIELD_CONFIGS[field];
  const [text, setText] = useState(() => {
    const user = store.getState().user.data;
    return (user && config.getValue(user)) || '';
  });
  const { isRunning, run } = useRequest(navigation.goBack);
  const nameLimit = SettingsManager.getConfiguration().ONLINE_GAMES.MAX_USERNAME_LENGTH;
  const onSave = () => {
    const value = text.trim();
    if (!value) return AlertManager.showError(localizedString(config.emptyKey));
    if (field === 'username' && value.length > nameLimit)
      return AlertManager.showError(localizedString('online_error_username_length'));
    if (isOffline()) return AlertManager.showError(localizedString('rename_requires_online'));
    void run(() => config.save(value));
  };
  const title = localizedString(config.titleKey);
  return (
    <EditPage title={title} onBack={navigation.goBack} backTestID={Test.ID.USER_FIELD_BACK}>
      <FormInput
        autoFocus
        value={text}
        onChangeText={setText}
        placeholder={title}
        autoCapitalize={config.autoCapitalize}
        // A text that is already longer can be shown and shortened.
        maxLength={Math.max(config.limit ?? nameLimit, text.length)}
        onSubmitEditing={onSave}
        inputStyle={inputStyle}
        testID={Test.ID.USER_FIELD_INPUT}
      />
      <AuthButton
        title={localizedString('Save')}
        isLoading={isRunning}
        onPress={onSave}
        testID={Test.ID.USER_FIELD_SAVE}
      />
    </EditPage>
  );
}

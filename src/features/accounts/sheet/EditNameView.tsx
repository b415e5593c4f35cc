import { tidyName } from '@shared/rules/names';
import { useState } from 'react';
import { AlertManager } from '@/core/AlertManager';
import { Test } from '@/core/build/testIdentifiers';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { User } from '@/data/userdata/User';
import { FormInput } from '@/kit/FormInput';
import { localizedString } from '@/localisation/localizedString';
import { FirebaseManager } from '@/services/account/FirebaseManager';
import { AuthButton } from '../AuthButton';
import { isOffline } from '../useRequest';
import { EditPage, inputStyle } from './EditPage';
import type { PageProps } from './pages';

/** Why the profile can't be renamed now, or null. A profile with an account has the account's name. */
function findObstacle(profile: User): string | null {
  if (!profile.firebaseUid) return null;
  if (profile.uuid !== User.getCurrentId()) return localizedString('rename_switch_profile_first');
  return isOffline() ? localizedString('rename_requires_online') : null;
}

function addProfile(name: string): void {
  const profile = User.createUser(undefined, name);
  if (profile) void FirebaseManager.switchToProfile(profile.uuid);
}

/** Renames a profile of this device or adds a new one. */
export function EditNameView({ navigation, route }: PageProps<'UserEdit'>) {
  const { userId } = route.params;
  const [text, setText] = useState(() => User.getById(userId)?.username ?? '');
  const limit = SettingsManager.getConfiguration().ONLINE_GAMES.MAX_USERNAME_LENGTH;
  const onSave = () => {
    const name = tidyName(text);
    if (!name) return AlertManager.showError(localizedString('Enter username'));
    if (userId) {
      const profile = User.getById(userId);
      const obstacle = profile && findObstacle(profile);
      if (obstacle) return AlertManager.showError(obstacle);
      if (profile?.firebaseUid) void FirebaseManager.updateDisplayName(name);
      else profile?.changeUsername(name);
    } else addProfile(name);
    navigation.goBack();
  };
  return (
    <EditPage
      title={localizedString(userId ? 'user_edit_title' : 'Add user')}
      onBack={navigation.goBack}
      backTestID={Test.ID.USER_EDIT_BACK}
    >
      <FormInput
        autoFocus
        value={text}
        onChangeText={setText}
        placeholder={localizedString('placeholder_playername')}
        maxLength={Math.max(limit, text.length)}
        onSubmitEditing={onSave}
        inputStyle={inputStyle}
        testID={Test.ID.USER_EDIT_INPUT}
      />
      <AuthButton title={localizedString('Save')} onPress={onSave} testID={Test.ID.USER_EDIT_SAVE} />
    </EditPage>
  );
}

import { AlertManager } from '@/core/AlertManager';
import { User } from '@/data/userdata/User';
import { localizedString } from '@/localisation/localizedString';
import { FirebaseManager } from '@/services/account/FirebaseManager';

async function deleteProfile(uuid: string): Promise<void> {
  const profile = User.getById(uuid);
  if (!profile) return;
  await FirebaseManager.resetCredentials(uuid);
  profile.deleteUser();
}

/** Asks the player before it deletes the profile. The first remaining profile becomes the current one. */
export async function confirmDeletingCurrentProfile(): Promise<void> {
  const uuid = User.getCurrentUser()?.uuid;
  if (!uuid) return;
  const messages = [localizedString('user_delete_confirm_message')];
  if (await FirebaseManager.hasGeneratedAccount(uuid))
    messages.push(localizedString('account_generated_deleted'));
  AlertManager.showConfirm(
    localizedString('user_delete_confirm_title'),
    messages.join(' '),
    () => void deleteProfile(uuid),
  );
}

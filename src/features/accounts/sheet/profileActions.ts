import { AlertManager } from '@/core/AlertManager';
import { User } from '@/data/userdata/User';
import { localizedString } from '@/localisation/localizedString';
import { messageOf } from '@/services/account/AccountCalls';
import { FirebaseManager } from '@/services/account/FirebaseManager';
import { PrivacyManager } from '@/services/PrivacyManager';

/** Whether nobody could use the profile's account any more. A backup passes it on to the player's other devices. */
const isAccountLostWith = async (uuid: string): Promise<boolean> =>
  !PrivacyManager.getUseCloudData() && (await FirebaseManager.hasGeneratedAccount(uuid));

/** An account that only this profile can use is deleted on the server, too, with its games and results. */
async function deleteProfile(uuid: string): Promise<void> {
  try {
    if (await isAccountLostWith(uuid)) await FirebaseManager.deleteUser();
    else await FirebaseManager.resetCredentials(uuid);
    User.getById(uuid)?.deleteUser();
  } catch (error) {
    AlertManager.showError(messageOf(error));
  }
}

/** Asks the player before it deletes the profile. The first remaining profile becomes the current one. */
export async function confirmDeletingCurrentProfile(): Promise<void> {
  const uuid = User.getCurrentUser()?.uuid;
  if (!uuid) return;
  const messages = [localizedString('user_delete_confirm_message')];
  if (await isAccountLostWith(uuid)) messages.push(localizedString('account_generated_deleted'));
  AlertManager.showConfirm(
    localizedString('user_delete_confirm_title'),
    messages.join(' '),
    () => void deleteProfile(uuid),
  );
}

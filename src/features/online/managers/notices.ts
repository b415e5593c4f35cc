import { FirebaseManager } from '@/services/account/FirebaseManager';
import { NotificationsManager } from '@/services/NotificationsManager';
import type { AuthUser } from '@/store/authReducer';
import type { UserDocument } from '@/store/userReducer';

/** The account whose notices come to this device. */
let registeredFor: string | null = null;

/**
 * Registers this device for the account's notices about games, if the player wants them. A device is registered only
 * for the account that is signed in.
 */
export function updateRegistration(user: AuthUser | null, document: UserDocument | null): void {
  const uid = user?.uid ?? null;
  if (registeredFor && registeredFor !== uid) {
    registeredFor = null;
    void FirebaseManager.forgetPushToken();
    void NotificationsManager.unregister();
  }
  if (!document || Boolean(document.notificationsEnabled) === (registeredFor !== null)) return;
  registeredFor = document.notificationsEnabled ? uid : null;
  if (registeredFor) NotificationsManager.register();
  else void FirebaseManager.forgetPushToken();
}

import { FirebaseManager } from '@/services/account/FirebaseManager';
import { NotificationsManager } from '@/services/NotificationsManager';
import type { AuthUser } from '@/store/authReducer';
import type { UserDocument } from '@/store/userReducer';

/** The account whose notices this device shows. */
let registeredFor: string | null = null;

/**
 * The server tells players of their games while the app is closed. Each device is known to the one account that is
 * signed in on it, as long as its player wants notices.
 */
export function followWish(user: AuthUser | null, document: UserDocument | null): void {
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

import type { TextKey } from '@/localisation/localizedString';
import { FirebaseManager } from '@/services/account/FirebaseManager';
import type { UserDocument } from '@/store/userReducer';

export type FieldName = 'displayName' | 'username' | 'email';

interface FieldConfig {
  titleKey: TextKey;
  emptyKey: TextKey;
  autoCapitalize: 'none' | 'words';
  /** The most characters. Names have a limit in the configuration. */
  limit?: number;
  getValue: (user: UserDocument) => string | null | undefined;
  /** Saves the value, tells the player the result, and gives whether it was stored. */
  save: (value: string) => Promise<boolean>;
}

/** The fields of the account that players can change, each on its own page. */
export const FIELD_CONFIGS: Record<FieldName, FieldConfig> = {
  displayName: {
    titleKey: 'placeholder_playername',
    emptyKey: 'multiplayer_error_missing_username',
    autoCapitalize: 'words',
    getValue: (user) => user.displayName,
    save: FirebaseManager.updateDisplayName,
  },
  username: {
    titleKey: 'onlinelogin_username',
    emptyKey: 'multiplayer_error_missing_username',
    autoCapitalize: 'none',
    getValue: (user) => user.username,
    save: FirebaseManager.updateUsername,
  },
  email: {
    titleKey: 'placeholder_email',
    emptyKey: 'online_error_email_verification',
    autoCapitalize: 'none',
    limit: 254,
    getValue: (user) => user.email,
    save: FirebaseManager.updateEmail,
  },
};

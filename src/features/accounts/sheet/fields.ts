import type { TextKey } from '@/localisation/localizedString';
import { FirebaseManager } from '@/services/account/FirebaseManager';
import type { UserDocument } from '@/store/userReducer';

export type FieldName = 'displayName' | 'username' | 'email';

interface FieldConfig {
  titleKey: TextKey;
  emptyKey: TextKey;
  autoCapitalize: 'none' | 'words';
  /** Characters; a name has the configured length. */
  limit?: number;
  getValue: (user: UserDocument) => string | null | undefined;
  /** Tells the player how it went, and resolves with whether the change is stored. */
  save: (value: string) => Promise<boolean>;
}

/** What players can change of their account, each on a page of its own. */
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

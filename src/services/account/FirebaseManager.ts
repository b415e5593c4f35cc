import { userPath } from '@shared/records/accounts';
import { AlertManager } from '@/core/AlertManager';
import { AppConstants } from '@/core/build/AppConstants';
import { DeviceUtils } from '@/core/DeviceUtils';
import { AppSettings } from '@/core/settings/AppSettings';
import { preferredProfileName } from '@/data/rules/profileLink';
import { User } from '@/data/userdata/User';
import { localizedString, type TextKey } from '@/localisation/localizedString';
import { type Credential, credentialStore } from '@/platform/credentials';
import { Logger } from '@/platform/logger';
import type { AuthUser } from '@/store/authReducer';
import type { Dispatch, GetState } from '@/store/store';
import { userActions } from '@/store/userReducer';
import { AccountSession, AuthorizationTypes, codeOf, messageOf } from './AccountSession';
import { getBaseServiceName, LEGACY_SERVICE, profileCredentials } from './profileCredentials';
import { generateSyntheticEmail, generateSyntheticPassword } from './syntheticCredentials';

export { AuthorizationTypes };

/** What "onlineAPICallable" does. */
export const API_METHODS = {
  MIGRATE: 'migrate',
  UPGRADE_TO_FULL_ACCOUNT: 'upgrade_to_full_account',
  CREATE_USER: 'create_user',
  CHECK_USERNAME: 'check_username',
  UPDATE_USERNAME: 'update_username',
  UPDATE_EMAIL: 'update_email',
  JOIN_GAME: 'join_game',
  LEAVE_GAME: 'leave_game',
  START_ROUND: 'start_round',
  SEND_ANSWER: 'send_answer',
  END_ROUND: 'end_round',
  SERVER_END_ROUND: 'server_end_round',
} as const;

/** The account isn't there, or not with these credentials. */
const WRONG_CREDENTIALS = [
  'auth/user-mismatch',
  'auth/user-not-found',
  'auth/invalid-credential',
  'auth/invalid-email',
  'auth/wrong-password',
];
const EMAIL_IN_USE = 'auth/email-already-in-use';
const NEEDS_RECENT_LOGIN = 'auth/requires-recent-login';
const SYNTHETIC_TRIES = 2;

const showError = (error: unknown): false => {
  AlertManager.showError(messageOf(error));
  return false;
};
const refuse = (key: TextKey): false => {
  AlertManager.showError(localizedString(key));
  return false;
};
const confirmUpdate = (): true => {
  AlertManager.showSuccess(localizedString('alert_update_successful'));
  return true;
};

const { getCredentials, setCredentials, resetCredentials } = profileCredentials;

/**
 * The player's cloud account. Each profile has at most one: the profile holds its id, the secure store its credentials.
 * What fails is told to the player here, unless the description says otherwise.
 */
export class Account extends AccountSession {
  private isInitialized = false;

  readonly getCredentials = getCredentials;
  readonly setCredentials = setCredentials;
  readonly resetCredentials = resetCredentials;

  initialize = async (dispatch: Dispatch, getState: GetState): Promise<true> => {
    if (this.isInitialized) return true;
    this.isInitialized = true;
    await this.follow(dispatch, getState);
    // Tries online games from the very beginning, without an account.
    if (AppConstants.isVariant('TESTING_ONLINE_SOLO')) return this.signOut();
    await this.migrateDeviceCredentialsToProfile();
    if (await getCredentials()) await this.signIn();
    else await this.checkMigration();
    return true;
  };

  // Signing in with what the device knows

  /** With the current profile's stored credentials. */
  signIn = async (): Promise<AuthUser | null> => {
    const { auth } = await this.cloud();
    if (auth.currentUser && !auth.currentUser.isAnonymous) return auth.currentUser;
    const stored = await getCredentials();
    if (!stored?.username || !stored.password) return null;
    try {
      await auth.signIn(stored.username, stored.password);
    } catch (error) {
      Logger.log('[ACCOUNT] not signed in', codeOf(error));
      if (codeOf(error) === 'auth/user-not-found') void resetCredentials();
    }
    return auth.currentUser;
  };

  /** Older versions kept one account for all profiles. A failure tries again at the next start. */
  private async migrateDeviceCredentialsToProfile(): Promise<void> {
    if (AppSettings.getAccountLinkMigrated()) return;
    try {
      const stored = await credentialStore.get(getBaseServiceName());
      if (stored?.username && stored.password) {
        if (!(await setCredentials(stored))) return;
        await credentialStore.remove(getBaseServiceName());
        this.linkCurrentProfileWhenReady();
      }
      AppSettings.setAccountLinkMigrated(true);
    } catch (error) {
      Logger.error('[ACCOUNT] device account not moved', error);
    }
  }

  private async checkMigration(): Promise<boolean> {
    try {
      const legacyCredentials = !this.getUserId() && (await credentialStore.get(LEGACY_SERVICE));
      if (!legacyCredentials) return false;
      const reply = await this.callAPI(API_METHODS.MIGRATE, { legacyCredentials }, AuthorizationTypes.NONE);
      const { credentials } = reply as { credentials?: Credential };
      if (!credentials) return true;
      await setCredentials(credentials);
      if (await this.signIn()) {
        void credentialStore.remove(LEGACY_SERVICE);
        this.linkCurrentProfileWhenReady();
      }
      return true;
    } catch (error) {
      Logger.error('[ACCOUNT] old account not taken over', error);
      return false;
    }
  }

  /** Goes on with the account that an earlier installation left on the device. */
  attemptRecoverySignIn = async (): Promise<boolean> => {
    const found = await profileCredentials.findRecoveryCredentials();
    if (!found) return false;
    const { auth } = await this.cloud();
    if (auth.currentUser) return true;
    const before = await getCredentials();
    try {
      await auth.signIn(found.username, found.password);
      await setCredentials(found);
      return true;
    } catch (error) {
      // What was there before stays: without a network nobody knows whether it is wrong.
      Logger.log('[ACCOUNT] not recovered', codeOf(error), Boolean(before));
      return false;
    }
  };

  // Profile and account

  /** As soon as the account and its document are there, unless another profile is current by then. */
  linkCurrentProfileWhenReady = (): void => {
    const profileId = User.getCurrentId();
    const name = 'profileLink';
    this.registerAuthStateChangedCallback(name, (account, document) => {
      const profile = User.getCurrentUser();
      if (!account || !document || !profile) return;
      this.unregisterAuthStateChangedCallback(name);
      if (profile.uuid !== profileId) return;
      User.setFirebaseUid(profileId, account.uid);
      const preferred = preferredProfileName(document);
      if (preferred && preferred !== profile.username) profile.changeUsername(preferred);
    });
    this.triggerAuthStateChangedCallbacks();
  };

  /** An account that the backup gave to another profile takes its credentials along. */
  consolidateProfileLink = async (link: {
    claimantUuid: string;
    previousHolderUuid: string;
  }): Promise<void> => {
    const { claimantUuid, previousHolderUuid } = link;
    const stored = await getCredentials(previousHolderUuid);
    if (stored) {
      await setCredentials(stored, claimantUuid);
      await resetCredentials(previousHolderUuid);
    }
    if (AppSettings.getCurrentUserID() === previousHolderUuid) await this.switchToProfile(claimantUuid);
    const holder = User.getById(previousHolderUuid);
    if (holder?.isPristine()) holder.deleteUser();
  };

  switchToProfile = async (profileId: string): Promise<true> => {
    if (profileId === User.getCurrentId()) return true;
    await this.signOut();
    User.switchUser(profileId);
    if (await getCredentials()) await this.signIn();
    return true;
  };

  signOutAndUnlink = async (): Promise<true> => {
    await this.unlink();
    return this.signOut();
  };

  private async unlink(): Promise<void> {
    const profile = User.getCurrentUser();
    if (profile?.firebaseUid) User.setFirebaseUid(profile.uuid, null);
    await resetCredentials();
  }

  // New accounts

  /** Gives the signed-in account its document and its name. */
  createUser = async (displayName: string): Promise<boolean> => {
    const uid = this.getUserId();
    if (!uid) return refuse('cloud_manager_user_not_found');
    if (!displayName.trim()) return refuse('multiplayer_error_missing_username');
    try {
      await this.callAPI(API_METHODS.CREATE_USER, { displayName }, AuthorizationTypes.MANDATORY);
    } catch (error) {
      return showError(error);
    }
    try {
      const document = await (await this.cloud()).documents.get(userPath(uid));
      if (document && this.getUserId() === uid) this.dispatch?.(userActions.updateUser(document));
    } catch (error) {
      Logger.log('[ACCOUNT] the listener brings the document', error);
    }
    this.linkCurrentProfileWhenReady();
    return true;
  };

  /** An account without an address of the player's own. */
  createSyntheticAccount = async (displayName: string): Promise<boolean> => {
    const name = displayName.trim();
    if (!name) return false;
    if ((await this.cloud()).auth.currentUser) {
      Logger.log('[ACCOUNT] there is an account already');
      return false;
    }
    try {
      if (!(await this.trySynthetic())) return refuse('online_error_signup_retry');
    } catch (error) {
      return showError(error);
    }
    return this.createUser(name);
  };

  /** For a result that needs an account. Nothing is shown, and the profile isn't linked. */
  createAuthOnlySyntheticAccount = async (): Promise<boolean> => {
    if ((await this.cloud()).auth.currentUser) return true;
    try {
      return await this.trySynthetic();
    } catch (error) {
      Logger.log('[ACCOUNT] no account made', error);
      return false;
    }
  };

  /** False when all generated addresses were taken. Fails with what else went wrong. */
  private async trySynthetic(): Promise<boolean> {
    const { auth } = await this.cloud();
    const before = await getCredentials();
    // A profile that is only signed out for the moment keeps its account.
    if (before && (await this.signIn())) return true;
    if (before && (await getCredentials())) throw new Error(localizedString('online_error_reauthenticate'));
    for (let tries = 0; tries < SYNTHETIC_TRIES; tries++) {
      const credential = { username: generateSyntheticEmail(), password: generateSyntheticPassword() };
      // Stored first: an account whose password nobody knows would be lost.
      await setCredentials(credential);
      try {
        await auth.createAccount(credential.username, credential.password);
        return true;
      } catch (error) {
        await resetCredentials();
        if (codeOf(error) !== EMAIL_IN_USE) throw error;
      }
    }
    return false;
  }

  createUserWithEmailAndPassword = async (email: string, password: string): Promise<boolean> => {
    const credential = { username: email.trim(), password: password.trim() };
    if (!credential.username || !credential.password) return false;
    const { auth } = await this.cloud();
    if (auth.currentUser) return this.upgradeToFullAccount(credential.username, credential.password);
    try {
      await auth.createAccount(credential.username, credential.password);
      return await setCredentials(credential);
    } catch (error) {
      return showError(error);
    }
  };

  // Signing in with an address

  /** Asks before it changes which account or which profile is in use; `onDone` runs once it is. */
  signInWithEmailAndPassword = async (
    email: string,
    password: string,
    onDone?: () => void,
  ): Promise<boolean> => {
    const credential = { username: email.trim(), password: password.trim() };
    if (!credential.username || !credential.password) return false;
    let uid: string;
    try {
      ({ uid } = await (await this.cloud()).auth.signIn(credential.username, credential.password));
    } catch (error) {
      return showError(error);
    }
    const goBack = async () => {
      await this.signOut();
      await this.signIn();
    };
    const current = User.getCurrentUser();
    const holder = User.getByFirebaseUid(uid);
    if (holder && holder.uuid !== current?.uuid) {
      await setCredentials(credential, holder.uuid);
      AlertManager.showConfirm(
        localizedString('signin_switch_profile_title'),
        localizedString('signin_switch_profile_message', { username: holder.username || 'User' }),
        () => void this.switchToProfile(holder.uuid).then(onDone),
        () => void goBack(),
      );
      return true;
    }
    const finishLink = async () => {
      await setCredentials(credential);
      this.linkCurrentProfileWhenReady();
      onDone?.();
    };
    if (!current?.firebaseUid || current.firebaseUid === uid) await finishLink();
    else
      AlertManager.showConfirm(
        localizedString('signin_relink_title'),
        localizedString('signin_relink_message'),
        () => void finishLink(),
        () => void goBack(),
      );
    return true;
  };

  sendPasswordResetEmail = async (email: string): Promise<boolean> => {
    if (!email.trim()) return false;
    try {
      await (await this.cloud()).auth.sendPasswordResetEmail(email.trim(), DeviceUtils.getLanguage());
      AlertManager.showSuccess(localizedString('onlinemessage_password_reset'));
      return true;
    } catch (error) {
      return showError(error);
    }
  };

  // Changes

  /** With the stored credentials; wrong ones are forgotten. */
  reauthenticate = async (): Promise<boolean> => {
    const { auth } = await this.cloud();
    const stored = await getCredentials();
    if (!stored || !auth.currentUser) return refuse('online_error_reauthenticate');
    try {
      await auth.reauthenticate(stored.username, stored.password);
      await auth.reload();
      this.onAuthStateChanged(auth.currentUser);
      return true;
    } catch (error) {
      if (WRONG_CREDENTIALS.includes(codeOf(error))) {
        void resetCredentials();
        void this.signOut();
      }
      Logger.error('[ACCOUNT] reauthenticate', codeOf(error));
      return false;
    }
  };

  /** Some changes need a sign-in of a moment ago: the stored credentials give it. */
  private async proveIfNeeded<T>(change: () => Promise<T>): Promise<T> {
    try {
      return await change();
    } catch (error) {
      if (codeOf(error) !== NEEDS_RECENT_LOGIN || !(await this.reauthenticate())) throw error;
      return change();
    }
  }

  /** Gives an account that the app made an address and a password of the player's own. */
  upgradeToFullAccount = async (email: string, password: string): Promise<boolean> => {
    const credential = { username: email.trim(), password: password.trim() };
    try {
      await this.proveIfNeeded(() =>
        this.callAPI(
          API_METHODS.UPGRADE_TO_FULL_ACCOUNT,
          { email: credential.username, password: credential.password },
          AuthorizationTypes.MANDATORY,
        ),
      );
    } catch (error) {
      return showError(error);
    }
    await setCredentials(credential);
    await this.reauthenticate();
    return true;
  };

  updateEmail = async (email: string): Promise<boolean> => {
    if (!this.getUserId()) return false;
    const address = email.trim();
    try {
      await this.proveIfNeeded(() =>
        this.callAPI(API_METHODS.UPDATE_EMAIL, { email: address }, AuthorizationTypes.MANDATORY),
      );
    } catch (error) {
      return showError(error);
    }
    confirmUpdate();
    await profileCredentials.setCredentialsUsername(address);
    await this.reauthenticate();
    return true;
  };

  updatePassword = async (password: string, repeated: string): Promise<boolean> => {
    const wanted = password.trim();
    if (wanted !== repeated.trim()) return refuse('online_error_password_mismatch');
    const { auth } = await this.cloud();
    if (!auth.currentUser) return false;
    try {
      await this.proveIfNeeded(() => auth.updatePassword(wanted));
    } catch (error) {
      return showError(error);
    }
    confirmUpdate();
    return profileCredentials.setCredentialsPassword(wanted).then(() => true);
  };

  updateUsername = async (username: string): Promise<boolean> => {
    try {
      await this.callAPI(API_METHODS.UPDATE_USERNAME, { username }, AuthorizationTypes.MANDATORY);
    } catch (error) {
      return showError(error);
    }
    const profile = User.getCurrentUser();
    if (profile && profile.username !== username) profile.changeUsername(username);
    return confirmUpdate();
  };

  /** The profile keeps its own name. */
  updateDisplayName = async (displayName: string): Promise<boolean> => {
    const name = displayName.trim();
    if (!name) return refuse('username_placeholder');
    const uid = this.getUserId();
    if (!uid) return false;
    try {
      const { serverTime } = await import('@shared/rules/changes');
      const { documents } = await this.cloud();
      await documents.update(userPath(uid), { displayName: name, updated: serverTime });
      return confirmUpdate();
    } catch (error) {
      return showError(error);
    }
  };

  checkUsername = async (username: string): Promise<unknown> => {
    try {
      return await this.callAPI(API_METHODS.CHECK_USERNAME, { username }, AuthorizationTypes.MANDATORY);
    } catch (error) {
      Logger.log('[ACCOUNT] name not checked', error);
      return null;
    }
  };

  /** Deletes the account for good, not the profile. Fails with words for the player; then the account is still there. */
  deleteUser = async (): Promise<true> => {
    const { auth } = await this.cloud();
    if (auth.currentUser) {
      try {
        await this.proveIfNeeded(() => auth.deleteUser());
      } catch (error) {
        throw new Error(messageOf(error));
      }
    }
    await this.unlink();
    return true;
  };

  sendFeedback = async (message: string, locationId?: string | null): Promise<boolean> => {
    try {
      await (await this.cloud()).call('sendFeedback', {
        message,
        locationId,
        language: DeviceUtils.getLanguage(),
        appVersion: DeviceUtils.getAppVersion() ?? '',
        deviceType: DeviceUtils.getDeviceType(),
      });
      AlertManager.showSuccess(localizedString('feedback_prompt_success'));
      return true;
    } catch (error) {
      return showError(error);
    }
  };
}

export const FirebaseManager = new Account();

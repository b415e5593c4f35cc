import type { CallName, CallReply } from '@shared/api';
import { userPath } from '@shared/records/accounts';
import { tidyName } from '@shared/rules/names';
import { AlertManager } from '@/core/AlertManager';
import { AppConstants } from '@/core/build/AppConstants';
import { DeviceUtils } from '@/core/DeviceUtils';
import { AppSettings } from '@/core/settings/AppSettings';
import { User } from '@/data/userdata/User';
import { localizedString, type TextKey } from '@/localisation/localizedString';
import { type Credential, credentialStore } from '@/platform/credentials';
import { Logger } from '@/platform/logger';
import { AuthorizationTypes, codeOf, describeApp, messageOf } from './AccountCalls';
import { AccountSession } from './AccountSession';
import { isSettled } from './identity';
import { getBaseServiceName, LEGACY_SERVICE, profileCredentials } from './profileCredentials';
import { generateSyntheticEmail, generateSyntheticPassword } from './syntheticCredentials';

export { AuthorizationTypes };

/** The names of the server's methods. */
export const API_METHODS = {
  MIGRATE: 'migrate',
  UPGRADE_TO_FULL_ACCOUNT: 'upgrade_to_full_account',
  CREATE_USER: 'create_user',
  CHECK_USERNAME: 'check_username',
  UPDATE_USERNAME: 'update_username',
  UPDATE_EMAIL: 'update_email',
  JOIN_GAME: 'join_game',
  LEAVE_GAME: 'leave_game',
  FIND_ABSENT: 'find_absent',
  START_ROUND: 'start_round',
  SEND_ANSWER: 'send_answer',
  END_ROUND: 'end_round',
  SERVER_END_ROUND: 'server_end_round',
} as const satisfies Record<string, CallName>;

/** The server's codes for an unknown account or wrong credentials. */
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
/** Runs a change of the account. When it fails, it shows the reason and gives false. */
const succeeds = (change: () => Promise<unknown>): Promise<boolean> => change().then(() => true, showError);
const confirmUpdate = (): true => {
  AlertManager.showSuccess(localizedString('alert_update_successful'));
  return true;
};

/**
 * The player's cloud account. Each profile has at most one: the profile stores its id, the device's secure store its
 * credentials. Errors are shown to the player here unless a method's comment says otherwise.
 */
export class Account extends AccountSession {
  private starting: Promise<true> | undefined;
  /** The credentials of an earlier installation, until the player has decided about them. */
  private found: Credential | null = null;
  /** The creation of an account, while it runs. Further callers wait for the same one. */
  private making: Promise<boolean> | null = null;

  /** Finds out who plays. Only the first call does anything, unless it fails because the cloud's code doesn't come. */
  initialize = (): Promise<true> =>
    (this.starting ??= this.start().catch((error) => {
      this.starting = undefined;
      throw error;
    }));

  private async start(): Promise<true> {
    await this.migrateDeviceCredentialsToProfile();
    await this.follow();
    // This test build plays online games without an account.
    if (AppConstants.isVariant('TESTING_ONLINE_SOLO')) return this.signOut();
    await this.until(isSettled);
    await this.checkMigration();
    return true;
  }

  // Signing in with what the device knows

  /**
   * Older versions had one account for the whole device. If moving it to the profile fails, the next start tries again.
   */
  private async migrateDeviceCredentialsToProfile(): Promise<void> {
    if (AppSettings.getAccountLinkMigrated()) return;
    try {
      const stored = await credentialStore.get(getBaseServiceName());
      if (stored?.username && stored.password) {
        if (!(await this.setCredentials(stored))) return;
        await credentialStore.remove(getBaseServiceName());
      }
      AppSettings.setAccountLinkMigrated(true);
    } catch (error) {
      Logger.error('[ACCOUNT] device account not moved', error);
    }
  }

  /** Takes over an account of the oldest versions when the profile has none. */
  private async checkMigration(): Promise<boolean> {
    try {
      if (this.getUserId() || (await this.getCredentials())) return false;
      const legacyCredentials = await credentialStore.get(LEGACY_SERVICE);
      if (!legacyCredentials) return false;
      const { MIGRATE } = API_METHODS;
      const { credentials } = await this.callAPI(MIGRATE, { legacyCredentials }, AuthorizationTypes.NONE);
      if (!credentials) return true;
      await this.setCredentials(credentials);
      if (await this.signIn()) void credentialStore.remove(LEGACY_SERVICE);
      return true;
    } catch (error) {
      Logger.error('[ACCOUNT] old account not taken over', error);
      return false;
    }
  }

  /** Signs in with the account of an earlier installation. The caller then asks the player whether to keep it. */
  attemptRecoverySignIn = async (): Promise<boolean> => {
    const found = await profileCredentials.findRecoveryCredentials();
    if (!found) return false;
    try {
      await this.initialize();
      if (this.getUserId()) return true;
      this.found = found;
      this.update({ offered: found.username.toLowerCase() });
      await (await this.cloud()).auth.signIn(found.username, found.password);
      return true;
    } catch (error) {
      Logger.log('[ACCOUNT] not recovered', codeOf(error));
      this.update({ offered: null });
      return false;
    }
  };

  // Profile and account

  /** Keeps the account that was found. The profile is linked to it when the account's document has loaded. */
  linkCurrentProfileWhenReady = async (): Promise<void> => {
    if (this.found) await this.setCredentials(this.found);
    this.found = null;
    this.update({ offered: null });
  };

  /** Moves an account's credentials when the backup has linked the account to another profile. */
  consolidateProfileLink = async (link: {
    claimantUuid: string;
    previousHolderUuid: string;
  }): Promise<void> => {
    const { claimantUuid, previousHolderUuid } = link;
    const stored = await this.getCredentials(previousHolderUuid);
    if (stored) await this.setCredentials(stored, claimantUuid);
    if (User.getCurrentId() === previousHolderUuid) await this.switchToProfile(claimantUuid);
    if (stored) await this.resetCredentials(previousHolderUuid);
    const holder = User.getById(previousHolderUuid);
    if (holder?.hasOnlyName()) holder.deleteUser();
  };

  /** Signs the old profile's account out and the new one's in. */
  switchToProfile = async (profileId: string): Promise<true> => {
    if (profileId === User.getCurrentId()) return true;
    User.switchUser(profileId);
    await this.until(isSettled);
    return true;
  };

  /**
   * Removes the account from the profile. It is then signed out automatically, because it doesn't belong to the profile
   * any more.
   */
  signOutAndUnlink = async (): Promise<true> => {
    await this.unlink(User.getCurrentId());
    await this.until(isSettled);
    return true;
  };

  private async unlink(profileId: string): Promise<void> {
    await this.resetCredentials(profileId);
    User.setFirebaseUid(profileId, '');
  }

  // New accounts

  /** Creates the signed-in account's document, with the player's name. */
  createUser = async (displayName: string): Promise<boolean> => {
    const uid = this.getUserId();
    if (!uid) return refuse('cloud_manager_user_not_found');
    if (!tidyName(displayName)) return refuse('multiplayer_error_missing_username');
    if (!(await succeeds(() => this.callAPI(API_METHODS.CREATE_USER, { displayName })))) return false;
    // Waits for the document over the connection that also brings later changes, so that an older version can't replace
    // a newer one.
    await this.until(({ document }) => document || this.getUserId() !== uid);
    return true;
  };

  /** Creates an account without asking for an e-mail address. */
  createSyntheticAccount = async (displayName: string): Promise<boolean> => {
    const name = tidyName(displayName);
    if (!name) return false;
    await this.initialize();
    if (this.getUserId()) {
      Logger.log('[ACCOUNT] there is an account already');
      return false;
    }
    try {
      if (!(await this.makeSynthetic())) return refuse('online_error_signup_retry');
    } catch (error) {
      return showError(error);
    }
    return this.createUser(name);
  };

  /**
   * Creates an account for a result that needs one. Shows nothing and doesn't link the profile. The caller handles the
   * errors.
   */
  createAuthOnlySyntheticAccount = async (): Promise<boolean> => {
    await this.initialize();
    return Boolean(this.getUserId()) || this.makeSynthetic();
  };

  private makeSynthetic(): Promise<boolean> {
    this.making ??= this.trySynthetic().finally(() => {
      this.making = null;
    });
    return this.making;
  }

  /** Gives false when all generated addresses were taken, and throws other errors. */
  private async trySynthetic(): Promise<boolean> {
    const profileId = User.getCurrentId();
    // The profile may have an account that is only signed out for the moment.
    if (await this.signIn()) return true;
    if (User.getById(profileId)?.firebaseUid || (await this.getCredentials(profileId)))
      throw new Error(localizedString('online_error_reauthenticate'));
    for (let tries = 0; tries < SYNTHETIC_TRIES; tries++) {
      const credential = { username: generateSyntheticEmail(), password: generateSyntheticPassword() };
      try {
        await this.createAccount(credential, profileId);
        return true;
      } catch (error) {
        if (codeOf(error) !== EMAIL_IN_USE) throw error;
      }
    }
    return false;
  }

  /** Stores the credentials before it creates the account. If they were lost, nobody could sign in to it. */
  private async createAccount(credential: Credential, profileId: string): Promise<void> {
    const { auth } = await this.cloud();
    try {
      await this.setCredentials(credential, profileId, 'paused');
      await auth.createAccount(credential.username, credential.password);
    } catch (error) {
      await this.resetCredentials(profileId);
      throw error;
    }
  }

  createUserWithEmailAndPassword = async (email: string, password: string): Promise<boolean> => {
    const credential = { username: email.trim(), password: password.trim() };
    if (!credential.username || !credential.password) return false;
    const { auth } = await this.cloud();
    if (auth.currentUser) return this.upgradeToFullAccount(credential.username, credential.password);
    return succeeds(() => this.createAccount(credential, User.getCurrentId()));
  };

  // Signing in with an address

  /**
   * Signs in with an e-mail address. Asks the player before the account or the profile changes; `onDone` runs after
   * that.
   */
  signInWithEmailAndPassword = async (
    email: string,
    password: string,
    onDone?: () => void,
  ): Promise<boolean> => {
    const credential = { username: email.trim(), password: password.trim() };
    if (!credential.username || !credential.password) return false;
    await this.initialize();
    const profileId = User.getCurrentId();
    const { auth } = await this.cloud();
    let session: Awaited<ReturnType<typeof auth.openSession>>;
    try {
      session = await auth.openSession(credential.username, credential.password);
    } catch (error) {
      return showError(error);
    }
    const { uid } = session.user;
    const current = User.getCurrentUser();
    // The account was meant for the profile that the player has left.
    if (current?.uuid !== profileId) {
      auth.closeSession(session);
      return false;
    }
    const holder = User.getByFirebaseUid(uid);
    if (holder && holder.uuid !== profileId) {
      auth.closeSession(session);
      await this.setCredentials(credential, holder.uuid);
      AlertManager.showConfirm(
        localizedString('signin_switch_profile_title'),
        localizedString('signin_switch_profile_message', { username: holder.username || 'User' }),
        () => void this.switchToProfile(holder.uuid).then(onDone),
      );
      return true;
    }
    const finishLink = async () => {
      await this.setCredentials(credential, profileId, 'paused');
      await auth.replaceSession(session);
      onDone?.();
    };
    const isLinkedElsewhere = Boolean(current?.firebaseUid && current.firebaseUid !== uid);
    const isLost = auth.currentUser?.uid !== uid && (await this.hasGeneratedAccount());
    // After another account has signed out, the profile's progress may be somebody else's.
    const wasLinkedElsewhere =
      current?.firebaseUid === '' && current.formerUid !== uid && !current.hasOnlyName();
    const question: TextKey | false =
      (isLost && 'account_generated_replaced') ||
      (isLinkedElsewhere && 'signin_relink_message') ||
      (wasLinkedElsewhere && 'account_takes_progress');
    if (!question) await finishLink();
    else
      AlertManager.showConfirm(
        localizedString('signin_relink_title'),
        localizedString(question, { username: current?.getUsernameString() }),
        () => void finishLink(),
        () => auth.closeSession(session),
      );
    return true;
  };

  /** Whether the app made up the account's password, which nobody knows. */
  hasGeneratedAccount = async (profileId?: string): Promise<boolean> => {
    const stored = await this.getCredentials(profileId).catch(() => null);
    return stored !== null && !this.getIsFullAccount({ email: stored.username });
  };

  sendPasswordResetEmail = async (email: string): Promise<boolean> => {
    if (!email.trim()) return false;
    const send = async () =>
      (await this.cloud()).auth.sendPasswordResetEmail(email.trim(), DeviceUtils.getLanguage());
    if (!(await succeeds(send))) return false;
    AlertManager.showSuccess(localizedString('onlinemessage_password_reset'));
    return true;
  };

  // Changes

  /**
   * Signs in again with the stored credentials of a profile. Wrong ones are deleted. Gives false once another profile is
   * the current one, because what follows would be about its account.
   */
  reauthenticate = async (profileId = User.getCurrentId()): Promise<boolean> => {
    const { auth } = await this.cloud();
    const stored = await this.getCredentials(profileId);
    if (profileId !== User.getCurrentId()) return false;
    if (!stored || !this.getUserId()) return refuse('online_error_reauthenticate');
    try {
      await auth.reauthenticate(stored.username, stored.password);
      return profileId === User.getCurrentId();
    } catch (error) {
      if (WRONG_CREDENTIALS.includes(codeOf(error))) {
        await this.resetCredentials(profileId);
        if (profileId === User.getCurrentId()) await this.signOut();
      }
      Logger.error('[ACCOUNT] reauthenticate', codeOf(error));
      return false;
    }
  };

  /**
   * Runs a change of the account. If the server asks for a recent sign-in, it signs in again with the stored
   * credentials and repeats the change.
   */
  private async withRecentSignIn<T>(change: () => Promise<T>): Promise<T> {
    const profileId = User.getCurrentId();
    try {
      return await change();
    } catch (error) {
      if (codeOf(error) !== NEEDS_RECENT_LOGIN || !(await this.reauthenticate(profileId))) throw error;
      return change();
    }
  }

  /** Replaces the made-up address and password of an account by the player's own. */
  upgradeToFullAccount = async (email: string, password: string): Promise<boolean> => {
    const profileId = User.getCurrentId();
    const credential = { username: email.trim(), password: password.trim() };
    const params = { email: credential.username, password: credential.password };
    const upgrade = () => this.callAPI(API_METHODS.UPGRADE_TO_FULL_ACCOUNT, params);
    if (!(await succeeds(() => this.withRecentSignIn(upgrade)))) return false;
    await this.changeCredentials(profileId, credential);
    await this.reauthenticate(profileId);
    return true;
  };

  updateEmail = async (email: string): Promise<boolean> => {
    if (!this.getUserId()) return refuse(this.getReason());
    const profileId = User.getCurrentId();
    const address = email.trim();
    const change = () => this.callAPI(API_METHODS.UPDATE_EMAIL, { email: address });
    if (!(await succeeds(() => this.withRecentSignIn(change)))) return false;
    confirmUpdate();
    await this.changeCredentials(profileId, { username: address });
    await this.reauthenticate(profileId);
    return true;
  };

  updatePassword = async (password: string, repeated: string): Promise<boolean> => {
    const wanted = password.trim();
    if (wanted !== repeated.trim()) return refuse('online_error_password_mismatch');
    if (!this.getUserId()) return refuse(this.getReason());
    const profileId = User.getCurrentId();
    const { auth } = await this.cloud();
    const change = () => auth.updatePassword(wanted);
    if (!(await succeeds(() => this.withRecentSignIn(change)))) return false;
    confirmUpdate();
    await this.changeCredentials(profileId, { password: wanted });
    return true;
  };

  /** Changes the unique name, which stands on the public leaderboard. */
  updateUsername = async (username: string): Promise<boolean> => {
    const change = () => this.callAPI(API_METHODS.UPDATE_USERNAME, { username });
    return (await succeeds(change)) && confirmUpdate();
  };

  /** Changes the name that friends see. The profile takes it over. */
  updateDisplayName = async (displayName: string): Promise<boolean> => {
    const name = displayName.trim();
    if (!name) return refuse('username_placeholder');
    const uid = this.getUserId();
    if (!uid) return refuse(this.getReason());
    try {
      const { serverTime } = await import('@shared/rules/changes');
      const { documents } = await this.cloud();
      await documents.update(userPath(uid), { displayName: name, updated: serverTime });
      return confirmUpdate();
    } catch (error) {
      // The change may have reached the server although the connection broke.
      return codeOf(error) === 'deadline-exceeded' ? refuse('account_not_confirmed') : showError(error);
    }
  };

  checkUsername = async (username: string): Promise<CallReply<'check_username'> | null> => {
    try {
      return await this.callAPI(API_METHODS.CHECK_USERNAME, { username });
    } catch (error) {
      Logger.log('[ACCOUNT] name not checked', error);
      return null;
    }
  };

  /**
   * Deletes the account, but not the profile. When it fails the account still exists, and the error has a message for
   * the player.
   */
  deleteUser = async (): Promise<true> => {
    const profileId = User.getCurrentId();
    const { auth } = await this.cloud();
    // Signs in first when the account is only signed out for the moment. Otherwise it would remain, and nobody could
    // use it any more.
    if (!this.getUserId() && !(await this.signIn()) && (await this.getCredentials()))
      throw new Error(localizedString(this.getReason()));
    // Another player may have taken over meanwhile.
    if (profileId !== User.getCurrentId()) throw new Error(localizedString('online_error_reauthenticate'));
    if (auth.currentUser) {
      this.pauseSignIns();
      try {
        await this.withRecentSignIn(() => auth.deleteUser());
      } catch (error) {
        this.resumeSignIns();
        throw new Error(messageOf(error));
      }
    }
    await this.unlink(profileId);
    return true;
  };

  sendFeedback = async (message: string, locationId?: string | null): Promise<boolean> => {
    const feedback = { message, locationId, ...describeApp(), deviceType: DeviceUtils.getDeviceType() };
    if (!(await succeeds(async () => (await this.cloud()).call('sendFeedback', feedback)))) return false;
    AlertManager.showSuccess(localizedString('feedback_prompt_success'));
    return true;
  };
}

export const FirebaseManager = new Account();

import { userPath } from '@shared/records/accounts';
import { nameOf } from '@shared/rules/names';
import { AppConstants } from '@/core/build/AppConstants';
import { deployment } from '@/core/build/deployment';
import { DeviceUtils } from '@/core/DeviceUtils';
import { isDefaultUsername } from '@/core/defaultUsernames';
import { LoadingStates } from '@/core/enumerations';
import { registerDataHooks } from '@/data/hooks';
import { User } from '@/data/userdata/User';
import { onConnectivityChange } from '@/platform/connectivity';
import type { Credential } from '@/platform/credentials';
import { Logger } from '@/platform/logger';
import type { PushToken } from '@/platform/notifications';
import { startTimer, stopTimer } from '@/platform/timers';
import { type AuthUser, authActions } from '@/store/authReducer';
import { store } from '@/store/store';
import { type UserDocument, userActions } from '@/store/userReducer';
import { AccountCalls, codeOf } from './AccountCalls';
import {
  accountOf,
  type Change,
  type Identity,
  type IdentityState,
  isSettled,
  NOBODY,
  type Obstacle,
  stateOf,
  update,
} from './identity';
import { profileCredentials } from './profileCredentials';

interface Player {
  /** The current profile. */
  profileId: string;
  /** Stays true while the account is signed out for the moment. */
  hasAccount: boolean;
}

/** Receives the signed-in account, its document, and the profile that it belongs to. */
export type SignInCallback = (user: AuthUser | null, document: UserDocument | null, player: Player) => void;

const RETRY_TIMER = 'ACCOUNT_SIGN_IN';
/** How long to wait before signing in again after a network error, ms. */
const RETRY_AFTER = 30_000;
/** How long signing out waits for the server, ms. */
const PATIENCE = 2000;
/** How long callers wait until the device knows who plays, ms. */
const LONG_PATIENCE = 20_000;
/** An account with so many devices starts a new list. */
const MOST_DEVICES = 20;

const { dispatch } = store;

/**
 * Knows who plays. It combines the current profile, its stored credentials and the signed-in account; `identity.ts`
 * decides what has to happen when one of them changes. It updates the slices `auth` and `user` and notifies the
 * registered callbacks. A new callback runs at once.
 */
export abstract class AccountSession extends AccountCalls {
  private identity: Identity = NOBODY;
  /** The state and profile that `takeStep` has already handled. */
  private lastStep = '';
  private isPublished = false;
  private stops: (() => void)[] = [];
  private waiting: (() => void)[] = [];
  private readonly callbacks = new Map<string, SignInCallback>();
  /** The account whose document is followed. */
  private userId: string | null = null;
  private stopUserListener: (() => void) | null = null;
  private isActivityStored = false;
  private pushToken: PushToken | null = null;
  /** The removal of this device from the account's notices. */
  private forgetting = Promise.resolve();
  /** The last change of stored credentials. */
  private changing = Promise.resolve();

  protected async follow(): Promise<void> {
    dispatch(authActions.updateState(LoadingStates.LOADING));
    registerDataHooks({ profileChanged: () => this.readProfile() });
    this.readProfile();
    const { auth } = await this.cloud();
    this.stops = [
      auth.onUserChange((user) => this.update({ user })),
      onConnectivityChange(({ isInternetReachable }) => {
        if (isInternetReachable && this.identity.obstacle === 'unreachable') this.resumeSignIns();
      }),
    ];
  }

  stop(): void {
    for (const stop of this.stops) stop();
    this.stops = [];
    stopTimer(RETRY_TIMER);
    this.followDocument(null);
    this.identity = NOBODY;
  }

  getFirebaseUser = (): AuthUser | null => accountOf(this.identity);
  getUserId = (): string | null => this.getFirebaseUser()?.uid ?? null;
  getUser = (): UserDocument | null => store.getState().user.data;

  /** Whether the player chose the address. The app makes one up for accounts without. */
  getIsFullAccount = (user: Pick<AuthUser, 'email'> | null): boolean =>
    Boolean(user?.email && !user.email.includes(deployment.syntheticEmailDomain));

  // What is known

  protected update(change: Change): void {
    const before = this.identity;
    this.identity = update(before, change);
    if (this.identity === before) return;
    this.publish(before);
    this.takeStep();
    for (const check of [...this.waiting]) check();
  }

  private readProfile(): void {
    const profile = User.getCurrentUser();
    this.update({ profile: { id: profile?.uuid ?? '', linkedUid: profile?.firebaseUid ?? null } });
    if (this.identity.stored === undefined && !this.identity.obstacle) void this.readStored();
  }

  private async readStored(): Promise<void> {
    const of = this.identity.profileId;
    try {
      const credential = await profileCredentials.getCredentials(of);
      this.update({ stored: (credential?.password && credential.username) || null, of });
    } catch (error) {
      Logger.error('[ACCOUNT] credentials not read', error);
      this.noteObstacle('unreachable', of);
    }
  }

  /** Waits until `check` is true, or until `LONG_PATIENCE` has passed. */
  protected until(check: (identity: Identity) => unknown): Promise<void> {
    return new Promise((resolve) => {
      const end = () => {
        clearTimeout(timer);
        this.waiting = this.waiting.filter((other) => other !== look);
        resolve();
      };
      const look = () => void (check(this.identity) && end());
      const timer = setTimeout(end, LONG_PATIENCE);
      this.waiting.push(look);
      look();
    });
  }

  // What follows from it

  private readonly steps: Partial<Record<IdentityState, () => unknown>> = {
    foreign: () => this.endSession(() => stateOf(this.identity) === 'foreign'),
    signedOut: () => this.signInAgain(),
    unlinked: () => this.link(),
    outdated: () => this.storeAddress(),
  };

  /** Starts the step that the new state needs. Each step runs once, even when its reason is reported again. */
  private takeStep(): void {
    const state = stateOf(this.identity);
    const step = `${state} ${this.identity.profileId}`;
    if (step === this.lastStep) return;
    this.lastStep = step;
    void this.steps[state]?.();
  }

  /** Signs the device out. `isStillWanted` is asked again just before that. */
  private async endSession(isStillWanted = () => true): Promise<void> {
    try {
      await this.forgetPushToken();
      if (isStillWanted()) await (await this.cloud()).auth.signOut();
    } catch (error) {
      Logger.error('[ACCOUNT] not signed out', error);
    }
  }

  /** Signs in with the credentials that are stored for the profile. */
  private async signInAgain(): Promise<void> {
    const of = this.identity.profileId;
    try {
      const credential = await profileCredentials.getCredentials(of);
      if (credential) await (await this.cloud()).auth.signIn(credential.username, credential.password);
      else this.update({ stored: null, of });
    } catch (error) {
      const code = codeOf(error);
      Logger.log('[ACCOUNT] not signed in', code);
      if (code === 'auth/user-not-found') await this.forgetAccount(of);
      else this.noteObstacle(code.startsWith('auth/') ? 'refused' : 'unreachable', of);
    }
  }

  /** Only accounts whose address the app made up are reported as missing. Nobody could sign in to them again. */
  private async forgetAccount(profileId: string): Promise<void> {
    User.setFirebaseUid(profileId, null);
    await this.resetCredentials(profileId);
  }

  private async link(): Promise<void> {
    const { profileId, user, document } = this.identity;
    if (!user || !document) return;
    const holder = User.getByFirebaseUid(user.uid);
    if (holder) {
      await this.moveCredentials(profileId, holder.uuid);
      return;
    }
    User.setFirebaseUid(profileId, user.uid);
    this.nameProfile();
  }

  /** Gives the profile the name that friends see. It may have been changed on another device. */
  private nameProfile(): void {
    const { user, document } = this.identity;
    const profile = user && User.getByFirebaseUid(user.uid);
    const name = nameOf(document);
    if (profile && name && name !== profile.username && !isDefaultUsername(name))
      profile.changeUsername(name);
  }

  private async storeAddress(): Promise<void> {
    const { profileId, user } = this.identity;
    if (!user?.email) return;
    await this.changeCredentials(profileId, { username: user.email }).catch((error) =>
      Logger.error('[ACCOUNT] new address not stored', error),
    );
  }

  private noteObstacle(obstacle: Obstacle, of: string): void {
    this.update({ obstacle, of });
    if (this.identity.obstacle === 'unreachable')
      startTimer(RETRY_TIMER, RETRY_AFTER, () => this.resumeSignIns());
  }

  /** The key of the text that tells the player why nobody is signed in. */
  protected getReason = (): 'generic_connection_error' | 'online_error_reauthenticate' =>
    stateOf(this.identity) === 'waiting' ? 'generic_connection_error' : 'online_error_reauthenticate';

  /** Tries to sign in again after an obstacle, which may be gone. */
  protected resumeSignIns(): void {
    this.update({ obstacle: null, of: this.identity.profileId });
    if (this.identity.stored === undefined) void this.readStored();
  }

  /** Signs in with the stored credentials of the current profile. */
  signIn = async (): Promise<AuthUser | null> => {
    this.resumeSignIns();
    await this.until(isSettled);
    return this.getFirebaseUser();
  };

  /** Signs out until the app needs the account again or is restarted. */
  signOut = async (): Promise<true> => {
    this.pauseSignIns();
    this.update({ offered: null });
    await this.endSession();
    return true;
  };

  /** No automatic sign-ins until the credentials change or `signIn` is called. */
  protected pauseSignIns(): void {
    this.update({ obstacle: 'paused', of: this.identity.profileId });
  }

  // Stored credentials, of the current profile if none is given

  getCredentials = profileCredentials.getCredentials;

  /** Stores credentials. With `obstacle` the device doesn't sign in with them yet. */
  setCredentials = async (
    credential: Credential,
    profileId = User.getCurrentId(),
    obstacle?: Obstacle,
  ): Promise<boolean> => {
    const isStored = await profileCredentials.setCredentials(credential, profileId);
    if (isStored) this.update({ stored: credential.username, of: profileId, obstacle });
    User.getById(profileId)?.sendAgain();
    return isStored;
  };

  /**
   * Changes the stored credentials of a profile, which may not be the current one any more. Changes run one after
   * another, so that a new address and a new password don't undo each other.
   */
  protected changeCredentials(profileId: string, change: Partial<Credential>): Promise<void> {
    const run = async () => {
      const stored = await this.getCredentials(profileId);
      if (stored) await this.setCredentials({ ...stored, ...change }, profileId);
    };
    this.changing = this.changing.then(run, run);
    return this.changing;
  }

  resetCredentials = async (profileId = User.getCurrentId()): Promise<boolean> => {
    const isGone = await profileCredentials.resetCredentials(profileId);
    if (isGone) this.update({ stored: null, of: profileId });
    return isGone;
  };

  /**
   * Stores the credentials at the new place before it deletes the old ones. If they were lost, nobody could sign in to
   * the account again.
   */
  protected async moveCredentials(from: string, to: string): Promise<void> {
    const stored = await this.getCredentials(from);
    if (!stored) return;
    await this.setCredentials(stored, to);
    await this.resetCredentials(from);
  }

  // Who listens

  registerAuthStateChangedCallback = (name: string, callback: SignInCallback): void => {
    this.callbacks.set(name, callback);
    if (this.isPublished) this.notify(name);
  };

  unregisterAuthStateChangedCallback = (name: string): void => {
    this.callbacks.delete(name);
  };

  triggerAuthStateChangedCallbacks(): void {
    for (const name of [...this.callbacks.keys()]) this.notify(name);
  }

  private notify(name: string): void {
    const { profileId } = this.identity;
    const hasAccount = stateOf(this.identity) !== 'local';
    this.callbacks.get(name)?.(this.getFirebaseUser(), this.getUser(), { profileId, hasAccount });
  }

  private publish(before: Identity): void {
    const { identity } = this;
    const state = stateOf(identity);
    if (state === 'unknown' && !this.isPublished) return;
    const account = accountOf(identity);
    if (!this.isPublished || account !== accountOf(before) || state !== stateOf(before)) {
      const isFullAccount = this.getIsFullAccount(account ?? { email: identity.stored ?? null });
      dispatch(authActions.updateFirebaseUser(account, isFullAccount, state === 'locked'));
    }
    this.isPublished = true;
    if (account && identity.document === undefined) {
      if (this.userId !== account.uid) dispatch(userActions.updateUser(null));
      dispatch(userActions.updateState(LoadingStates.LOADING));
    } else dispatch(userActions.updateUser(account && (identity.document ?? null)));
    this.followDocument(account?.uid ?? null);
    this.triggerAuthStateChangedCallbacks();
  }

  // The account's document

  private followDocument(uid: string | null): void {
    if (uid === this.userId) return;
    this.stopUserListener?.();
    this.stopUserListener = null;
    this.userId = uid;
    this.isActivityStored = false;
    if (uid) void this.listen(uid);
  }

  private async listen(uid: string): Promise<void> {
    const { documents } = await this.cloud();
    if (this.userId !== uid || this.stopUserListener) return;
    this.stopUserListener = documents.listen(
      userPath(uid),
      (document) => {
        this.update({ document, of: uid });
        this.nameProfile();
        if (document && !this.isActivityStored) void this.updateUserLastActive();
      },
      (error) => dispatch(userActions.updateState(LoadingStates.ERROR, error)),
      { keep: true },
    );
  }

  private async updateUserLastActive(): Promise<boolean> {
    const uid = this.getUserId();
    if (!uid) return false;
    this.isActivityStored = true;
    try {
      const { field, serverTime } = await import('@shared/rules/changes');
      const token = this.pushToken && {
        ...this.pushToken,
        language: DeviceUtils.getLanguage(),
        bundleId: DeviceUtils.getBundleId(),
        production: AppConstants.isVariant('RELEASE'),
      };
      await (await this.cloud()).documents.update(userPath(uid), {
        lastActive: serverTime,
        ...(token && this.hasManyDevices() && { pushTokens: {} }),
        ...(token && { [field('pushTokens', token.token)]: token }),
      });
      return true;
    } catch (error) {
      Logger.log('[ACCOUNT] last activity not stored', error);
      return false;
    }
  }

  /** Registers this device for the account's notices. Before the sign-in the token is only remembered. */
  setPushToken = async (token?: PushToken | null): Promise<boolean> => {
    this.pushToken = token ?? this.pushToken;
    return this.pushToken ? this.updateUserLastActive() : false;
  };

  /**
   * An account with so many devices starts a new list. Most of them aren't used any more; the others register again at
   * their next start.
   */
  private hasManyDevices = () => Object.keys(this.getUser()?.pushTokens ?? {}).length >= MOST_DEVICES;

  /**
   * Removes this device from the account's notices. Without a network the server finds out later. Further callers wait
   * for the same removal, because the account can't be changed any more once it is signed out.
   */
  forgetPushToken = (): Promise<void> => {
    const token = this.pushToken;
    this.pushToken = null;
    if (token)
      this.forgetting = this.removeDevice(token).catch((error) =>
        Logger.log('[ACCOUNT] device not forgotten', error),
      );
    return this.forgetting;
  };

  private async removeDevice(token: PushToken): Promise<void> {
    const { auth, documents } = await this.cloud();
    const { currentUser } = auth;
    if (!currentUser) return;
    const { deleteField, field } = await import('@shared/rules/changes');
    const forgotten = documents.update(userPath(currentUser.uid), {
      [field('pushTokens', token.token)]: deleteField,
    });
    await Promise.race([forgotten, new Promise((resolve) => setTimeout(resolve, PATIENCE))]);
  }
}

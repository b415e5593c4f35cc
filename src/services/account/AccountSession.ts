import { userPath } from '@shared/records/accounts';
import { AppConstants } from '@/core/build/AppConstants';
import { deployment } from '@/core/build/deployment';
import { DeviceUtils } from '@/core/DeviceUtils';
import { LoadingStates } from '@/core/enumerations';
import { localizedString } from '@/localisation/localizedString';
import { now } from '@/platform/clock';
import type { Cloud } from '@/platform/cloud';
import { Logger } from '@/platform/logger';
import type { PushToken } from '@/platform/notifications';
import { type AuthUser, authActions } from '@/store/authReducer';
import type { Dispatch, GetState } from '@/store/store';
import { type UserDocument, userActions } from '@/store/userReducer';
import { openCloud } from '../openCloud';

export type SignInCallback = (user: AuthUser | null, document: UserDocument | null) => void;

/** Whether a call needs an account. */
export const AuthorizationTypes = { NONE: 'none', OPTIONAL: 'optional', MANDATORY: 'mandatory' } as const;
export type AuthorizationTypes = (typeof AuthorizationTypes)[keyof typeof AuthorizationTypes];

/** Nobody waits longer to sign out, ms. */
const PATIENCE = 2000;
/** An account keeps no more of them. */
const MOST_DEVICES = 20;

/** Words for the player: the server sends the keys of texts, and what stands in them. */
export function messageOf(error: unknown): string {
  const message = error instanceof Error ? error.message : String(error);
  return message.includes('_') ? localizedString(message as string, valuesOf(error)) : message;
}

const valuesOf = (error: unknown) =>
  error instanceof Error && 'details' in error ? (error.details as Record<string, number>) : undefined;

export const codeOf = (error: unknown): string =>
  typeof error === 'object' && error !== null && 'code' in error ? String(error.code) : '';

/**
 * Who is signed in. It keeps the `auth` slice and, with one listener on the account's document, the `user` slice, and
 * tells whoever registered.
 */
export class AccountSession {
  protected dispatch: Dispatch | null = null;
  private getState: GetState | null = null;
  /** Loaded with the first need. */
  private loaded: Cloud | null = null;
  private userId: string | null = null;
  private stopUserListener: (() => void) | null = null;
  private stopAuthListeners: (() => void)[] = [];
  private isActivityTold = false;
  private pushToken: PushToken | null = null;
  /** Seconds by which the server's clock is ahead. */
  private timecorrection = 0;
  private readonly callbacks = new Map<string, SignInCallback>();

  protected async cloud(): Promise<Cloud> {
    this.loaded ??= await openCloud();
    return this.loaded;
  }

  protected async follow(dispatch: Dispatch, getState: GetState): Promise<void> {
    this.dispatch = dispatch;
    this.getState = getState;
    dispatch(authActions.updateState(LoadingStates.LOADING));
    const { auth } = await this.cloud();
    this.stopAuthListeners = [auth.onUserChange((user) => this.onAuthStateChanged(user))];
  }

  getFirebaseUser = (): AuthUser | null => this.loaded?.auth.currentUser ?? null;
  getUserId = (): string | null => this.getFirebaseUser()?.uid ?? null;
  getUser = (): UserDocument | null => this.getState?.().user.data ?? null;

  /** Players gave its address themselves. */
  getIsFullAccount = (user: AuthUser | null): boolean =>
    Boolean(user?.email && !user.email.includes(deployment.syntheticEmailDomain));

  // Listeners

  registerAuthStateChangedCallback = (name: string, callback: SignInCallback): void => {
    this.callbacks.set(name, callback);
  };

  unregisterAuthStateChangedCallback = (name: string): void => {
    this.callbacks.delete(name);
  };

  triggerAuthStateChangedCallbacks(): void {
    const [user, document] = [this.getFirebaseUser(), this.getUser()];
    for (const name of [...this.callbacks.keys()]) this.callbacks.get(name)?.(user, document);
  }

  protected onAuthStateChanged(user: AuthUser | null): void {
    if (user?.isAnonymous) {
      void this.signOut();
      return;
    }
    this.dispatch?.(authActions.updateFirebaseUser(user, this.getIsFullAccount(user)));
    if (!user) this.resetUserListener();
    else if (user.uid !== this.userId) void this.initializeUserListener(user);
    this.triggerAuthStateChangedCallbacks();
  }

  private async initializeUserListener({ uid }: AuthUser): Promise<void> {
    // Nobody may take the old account's document for the new one's.
    this.resetUserListener();
    this.userId = uid;
    this.isActivityTold = false;
    this.dispatch?.(userActions.updateState(LoadingStates.LOADING));
    const { documents } = await this.cloud();
    if (this.userId !== uid || this.stopUserListener) return;
    this.stopUserListener = documents.listen(
      userPath(uid),
      (document) => {
        if (this.userId !== uid) return;
        this.dispatch?.(userActions.updateUser(document));
        this.triggerAuthStateChangedCallbacks();
        if (document && !this.isActivityTold) void this.updateUserLastActive();
      },
      (error) => this.dispatch?.(userActions.updateState(LoadingStates.ERROR, error)),
      { keep: true },
    );
  }

  private resetUserListener(): void {
    this.stopUserListener?.();
    this.stopUserListener = null;
    if (this.userId !== null) this.dispatch?.(userActions.updateUser(null));
    this.userId = null;
  }

  stop(): void {
    for (const stop of this.stopAuthListeners) stop();
    this.stopAuthListeners = [];
    this.resetUserListener();
  }

  signOut = async (): Promise<true> => {
    try {
      await this.forgetPushToken();
      await (await this.cloud()).auth.signOut();
    } catch (error) {
      Logger.error('[ACCOUNT] signOut', error);
    }
    return true;
  };

  // The account's document

  private async updateUserLastActive(): Promise<boolean> {
    const uid = this.getUserId();
    if (!uid) return false;
    this.isActivityTold = true;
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

  /** Where this device hears of news. One that comes before the sign-in is stored with it. */
  setPushToken = async (token?: PushToken | null): Promise<boolean> => {
    this.pushToken = token ?? this.pushToken;
    return this.pushToken ? this.updateUserLastActive() : false;
  };

  /** Most of them are gone by then. The others enter themselves again when they start. */
  private hasManyDevices = () => Object.keys(this.getUser()?.pushTokens ?? {}).length >= MOST_DEVICES;

  /** This device hears of no news any more. Without a network the server finds out by itself. */
  forgetPushToken = async (): Promise<void> => {
    const token = this.pushToken;
    this.pushToken = null;
    if (!token || !this.getUser()) return;
    const { deleteField, field } = await import('@shared/rules/changes');
    const { auth, documents } = await this.cloud();
    if (!auth.currentUser) return;
    const forgotten = documents
      .update(userPath(auth.currentUser.uid), { [field('pushTokens', token.token)]: deleteField })
      .catch((error) => Logger.log('[ACCOUNT] device not forgotten', error));
    await Promise.race([forgotten, new Promise((resolve) => setTimeout(resolve, PATIENCE))]);
  };

  // Calls

  /** The server's time, in seconds. */
  getCorrectedTimestamp = (): number => Math.floor(now() / 1000) + this.timecorrection;

  /** Fails with words for the player. */
  callAPI = async (method: string, params: object, authorization: AuthorizationTypes): Promise<unknown> => {
    const cloud = await this.cloud();
    if (authorization === AuthorizationTypes.MANDATORY && !this.getUserId())
      throw new Error(localizedString('online_error_unauthorized'));
    try {
      const { serverTimestamp, data } = await cloud.call('onlineAPICallable', {
        method,
        params,
        language: DeviceUtils.getLanguage(),
        appVersion: DeviceUtils.getAppVersion() ?? '',
      });
      if (serverTimestamp) this.timecorrection = serverTimestamp - Math.floor(now() / 1000);
      return data;
    } catch (error) {
      throw Object.assign(new Error(messageOf(error)), { code: codeOf(error) });
    }
  };
}

import type { ApiRequest, ApiResponse, CallName, CallParams, CallReply } from '@shared/api';
import type { CloudUser } from '@shared/records/accounts';
import { type Entries, readEntry, writeEntry } from '../entries';
import { Logger } from '../logger';
import { CloudError } from './CloudError';
import { request } from './requests';

type Listener = (user: CloudUser | null) => void;

/** The session of a signed-in device. */
export interface Session {
  user: CloudUser;
  /** The device sends it with every call. */
  token: string;
}

/** Stores the session's token. */
export interface TokenStore {
  read(): Promise<string | null>;
  write(token: string | null): Promise<void>;
}

const USER_KEY = 'cloud:user';
/**
 * An id by which the server recognises this device, so that others who guess passwords can't lock it out. It stays
 * after signing out.
 */
const DEVICE_KEY = 'cloud:device';

/** The account that is signed in on this device. The session survives restarts and works without a network. */
export class Auth {
  private user: CloudUser | null;
  private token: Promise<string | null>;
  private readonly listeners = new Set<Listener>();
  private switched = () => {};
  /** Counts sign-ins and sign-outs. Only the last one counts, whichever reply comes first. */
  private lastRequest = 0;

  constructor(
    private readonly address: () => string,
    private readonly entries: Entries,
    private readonly tokens: TokenStore,
  ) {
    this.user = readEntry(entries, USER_KEY);
    this.token = this.user ? this.readToken() : Promise.resolve(null);
  }

  /** The last known account; it doesn't wait for the server. */
  get currentUser(): CloudUser | null {
    return this.user;
  }

  /** Calls `listener` with the present account, then after each sign-in, sign-out and change of its e-mail address. */
  onUserChange(listener: Listener): () => void {
    this.listeners.add(listener);
    // Waits until the caller has received the function that ends it.
    queueMicrotask(() => {
      if (this.listeners.has(listener)) listener(this.user);
    });
    return () => this.listeners.delete(listener);
  }

  /** Only for the cloud itself: `run` is called before the listeners when another account, or none, is signed in. */
  onSwitch(run: () => void): void {
    this.switched = run;
  }

  createAccount(email: string, password: string): Promise<CloudUser> {
    return this.signIn(email, password, 'createAccount');
  }

  async signIn(
    email: string,
    password: string,
    call: 'createAccount' | 'signIn' = 'signIn',
  ): Promise<CloudUser> {
    const request = ++this.lastRequest;
    const session = await this.openSession(email, password, call);
    if (request !== this.lastRequest) {
      this.closeSession(session);
      throw new CloudError({ code: 'cancelled', message: 'error_generic' });
    }
    await this.replaceSession(session);
    return session.user;
  }

  /** Signs out at once. The server ends the session when it can be reached. */
  signOut(): Promise<void> {
    return this.replaceSession(null);
  }

  /**
   * Signs in on the server without changing anything on this device. The caller may ask the player first, and then call
   * `replaceSession` or `closeSession`.
   */
  async openSession(
    email: string,
    password: string,
    call: 'createAccount' | 'signIn' = 'signIn',
  ): Promise<Session> {
    const known = readEntry<string>(this.entries, DEVICE_KEY) ?? undefined;
    const params: CallParams<typeof call> = { email, password, device: known };
    const reply: CallReply<typeof call> = await request(this.address(), call, params, null);
    const { device, ...session } = reply;
    if (device !== known) writeEntry(this.entries, DEVICE_KEY, device);
    return session;
  }

  /** Signs in with this session, or out with null, and closes the one before. */
  async replaceSession(session: Session | null): Promise<void> {
    this.lastRequest++;
    const before = this.token;
    void before.then((token) => token && this.closeSession({ token }));
    await this.change(session);
  }

  closeSession({ token }: Pick<Session, 'token'>): void {
    request(this.address(), 'signOut', {}, token).catch((error) => Logger.log('[CLOUD] Auth:signOut', error));
  }

  /** Checks the password again, as changing the password or deleting the account requires. */
  async reauthenticate(email: string, password: string): Promise<void> {
    this.refresh(await this.call('reauthenticate', { email, password }));
  }

  /** Changes the password and signs out all other devices. */
  async updatePassword(password: string): Promise<void> {
    await this.call('updatePassword', { password });
  }

  async deleteUser(): Promise<void> {
    await this.call('deleteAccount', {});
    await this.change(null);
  }

  async sendPasswordResetEmail(email: string, language: string): Promise<void> {
    await this.call('sendPasswordReset', { email, language });
  }

  /** Sends any call with the session's token. */
  call = <N extends CallName>(name: N, params: CallParams<N>): Promise<CallReply<N>> =>
    this.send(name, params);

  /** Sends a call together with the app's language. The reply also has the server's time. */
  callAPI = <N extends CallName>(call: ApiRequest<N>): Promise<ApiResponse<N>> =>
    this.send('onlineAPICallable', call);

  private async send<R>(name: string, params: object): Promise<R> {
    const token = await this.token;
    try {
      return await request<R>(this.address(), name, params, token);
    } catch (error) {
      if (token && error instanceof CloudError && error.code === 'unauthenticated') await this.forget(token);
      throw error;
    }
  }

  getToken(): Promise<string | null> {
    return this.token;
  }

  /** Signs out because the server doesn't know the session any more. */
  async forget(token: string | null): Promise<void> {
    if (token === (await this.token)) await this.change(null);
  }

  private async change(session: Session | null): Promise<void> {
    if (!session && !this.user) return;
    const { user, token } = session ?? { user: null, token: null };
    this.token = Promise.resolve(token);
    this.setUser(user);
    // If the token can't be stored, the session ends when the app is closed.
    const stored = this.tokens.write(token).catch((error) => Logger.warn('[CLOUD] Auth:change', error));
    this.switched();
    for (const listener of [...this.listeners]) listener(user);
    await stored;
  }

  /** Applies new data of the account that the server has sent. */
  refresh(user: CloudUser): void {
    if (this.user?.uid !== user.uid || JSON.stringify(this.user) === JSON.stringify(user)) return;
    this.setUser(user);
    for (const listener of [...this.listeners]) listener(user);
  }

  private setUser(user: CloudUser | null): void {
    this.user = user;
    writeEntry(this.entries, USER_KEY, user);
  }

  private async readToken(): Promise<string | null> {
    const token = await this.tokens.read().catch((error) => {
      Logger.warn('[CLOUD] Auth:readToken', error);
      return null;
    });
    // Without a token the stored account is useless.
    if (!token) queueMicrotask(() => this.forget(null));
    return token;
  }
}

import type { CallName, CallParams, CallReply } from '@shared/api';
import type { CloudUser } from '@shared/records/accounts';
import { type Entries, readEntry, writeEntry } from '../entries';
import { Logger } from '../logger';
import { CloudError } from './CloudError';
import { request } from './requests';

type Listener = (user: CloudUser | null) => void;

/** A sign-in that the server has opened. */
export interface Session {
  user: CloudUser;
  /** Proves it from now on. */
  token: string;
}

/** Where the proof of the sign-in lies. */
export interface TokenStore {
  read(): Promise<string | null>;
  write(token: string | null): Promise<void>;
}

const USER_KEY = 'cloud:user';
/** What the server knows this device by: others who guess a password don't keep it out. It stays after a sign-out. */
const DEVICE_KEY = 'cloud:device';

/** Who is signed in on this device. It lasts over restarts and without a network. */
export class Auth {
  private user: CloudUser | null;
  private token: Promise<string | null>;
  private readonly stateListeners = new Set<Listener>();
  private readonly userListeners = new Set<Listener>();
  private switched = () => {};
  /** Grows with each sign-in and sign-out: the last one counts, in whatever order the replies come. */
  private turn = 0;

  constructor(
    private readonly address: () => string,
    private readonly entries: Entries,
    private readonly tokens: TokenStore,
  ) {
    this.user = readEntry(entries, USER_KEY);
    this.token = this.user ? this.readToken() : Promise.resolve(null);
  }

  /** Readable at once, also before the server was asked. */
  get currentUser(): CloudUser | null {
    return this.user;
  }

  /** Reports the present state first, then each sign-in and sign-out. */
  onStateChange(listener: Listener): () => void {
    return this.listen(this.stateListeners, listener);
  }

  /** The same, and also when the signed-in account has changed, as with a new e-mail. */
  onUserChange(listener: Listener): () => void {
    return this.listen(this.userListeners, listener);
  }

  private listen(listeners: Set<Listener>, listener: Listener): () => void {
    listeners.add(listener);
    // After the caller has the function that ends it.
    queueMicrotask(() => {
      if (listeners.has(listener)) listener(this.user);
    });
    return () => listeners.delete(listener);
  }

  /** For the cloud itself: runs before the listeners when somebody else is signed in, or nobody. */
  onSwitch(run: () => void): void {
    this.switched = run;
  }

  createAccount(email: string, password: string): Promise<CloudUser> {
    return this.enter('createAccount', email, password);
  }

  signIn(email: string, password: string): Promise<CloudUser> {
    return this.enter('signIn', email, password);
  }

  /** Never waits for the network: the server ends the sign-in when it can be reached. */
  async signOut(): Promise<void> {
    const turn = ++this.turn;
    const token = await this.token;
    if (turn !== this.turn) return;
    await this.change(null, null);
    if (token) this.drop({ token });
  }

  /** Finds out whose account it is and changes nothing here: the caller may ask first, then take it or drop it. */
  prove(email: string, password: string): Promise<Session> {
    return this.open('signIn', email, password);
  }

  /** Goes on as this account; the sign-in until then ends. */
  async take({ user, token }: Session): Promise<void> {
    this.turn++;
    const before = await this.token;
    await this.change(user, token);
    if (before) this.drop({ token: before });
  }

  drop({ token }: Pick<Session, 'token'>): void {
    request(this.address(), 'signOut', {}, token).catch((error) => Logger.log('[CLOUD] Auth:signOut', error));
  }

  /** Asks for the password again, which changes of password and deletion need. */
  async reauthenticate(email: string, password: string): Promise<void> {
    this.refresh(await this.call('reauthenticate', { email, password }));
  }

  /** Asks the server for the account as it is now. */
  async reload(): Promise<void> {
    this.refresh(await this.call('currentUser', {}));
  }

  /** Signs out all other devices. */
  async updatePassword(password: string): Promise<void> {
    await this.call('updatePassword', { password });
  }

  async deleteUser(): Promise<void> {
    await this.call('deleteAccount', {});
    await this.change(null, null);
  }

  async sendPasswordResetEmail(email: string, language: string): Promise<void> {
    await this.call('sendPasswordReset', { email, language });
  }

  /** Any call, as the signed-in player. */
  async call<N extends CallName>(name: N, params: CallParams<N>): Promise<CallReply<N>> {
    const token = await this.token;
    try {
      return await request(this.address(), name, params, token);
    } catch (error) {
      if (token && error instanceof CloudError && error.code === 'unauthenticated') await this.forget(token);
      throw error;
    }
  }

  getToken(): Promise<string | null> {
    return this.token;
  }

  /** The server doesn't know this sign-in any more. */
  async forget(token: string | null): Promise<void> {
    if (token === (await this.token)) await this.change(null, null);
  }

  private async open(call: 'createAccount' | 'signIn', email: string, password: string): Promise<Session> {
    const known = readEntry<string>(this.entries, DEVICE_KEY) ?? undefined;
    const params = { email, password, device: known };
    const { device, ...session } = await request(this.address(), call, params, null);
    if (device !== known) writeEntry(this.entries, DEVICE_KEY, device);
    return session;
  }

  private async enter(call: 'createAccount' | 'signIn', email: string, password: string): Promise<CloudUser> {
    const turn = ++this.turn;
    const session = await this.open(call, email, password);
    if (turn !== this.turn) {
      this.drop(session);
      throw new CloudError({ code: 'cancelled', message: 'error_generic' });
    }
    await this.change(session.user, session.token);
    return session.user;
  }

  private async change(user: CloudUser | null, token: string | null): Promise<void> {
    if (!user && !this.user) return;
    this.token = Promise.resolve(token);
    this.setUser(user);
    // Without a store the sign-in lasts until the app closes.
    const stored = this.tokens.write(token).catch((error) => Logger.warn('[CLOUD] Auth:change', error));
    this.switched();
    for (const listener of [...this.stateListeners, ...this.userListeners]) listener(user);
    await stored;
  }

  /** The account as the server has it now. */
  refresh(user: CloudUser): void {
    if (this.user?.uid !== user.uid || JSON.stringify(this.user) === JSON.stringify(user)) return;
    this.setUser(user);
    for (const listener of [...this.userListeners]) listener(user);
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
    // A user without proof is signed out.
    if (!token) queueMicrotask(() => this.forget(null));
    return token;
  }
}

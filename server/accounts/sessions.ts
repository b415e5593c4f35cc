import { createHash, randomBytes } from 'node:crypto';
import type { CloudUser } from '../../shared/records/accounts';
import type { Database, Sql } from '../database/database';
import { toUser } from './accounts';

/** For so many seconds after entering the password the player needn't enter it again. */
const RECENT = 300;
/** So many tokens are remembered with their players. */
const MOST_RECALLED = 50_000;
/** A device that wasn't used for so many days has to sign in again. */
const LIFE = 400;

/** The database stores only this hash, so its readers can't sign in with it. */
export const hashToken = (token: string) => createHash('sha256').update(token).digest('base64url');
export const makeToken = () => randomBytes(32).toString('base64url');

export interface Session {
  /** The hash of the token. */
  id: string;
  user: CloudUser;
  /** The session wasn't used for a day. */
  rested: boolean;
}

/** The sessions of signed-in devices. */
export class Sessions {
  private listener: (uid: string | null) => void = () => {};
  /** The players of the tokens that were checked last. */
  private readonly recalled = new Map<string, string>();

  constructor(private readonly database: Database) {
    database.bus.on<string>('accounts', (uid) => this.listener(uid));
    database.bus.onGap(() => this.listener(null));
  }

  /** Signs a device in and remembers it for the account. Gives the session's token. */
  async open(sql: Sql, uid: string, device: string): Promise<string> {
    const token = makeToken();
    await sql.query('insert into sessions (token, uid) values ($1, $2)', [hashToken(token), uid]);
    await sql.query(
      `insert into known_devices (uid, device) values ($1, $2)
        on conflict (uid, device) do update set used = now()`,
      [uid, hashToken(device)],
    );
    return token;
  }

  /** Whether a device has signed in to this account before. */
  async knows(uid: string, device: string): Promise<boolean> {
    const rows = await this.database.query('select 1 from known_devices where uid = $1 and device = $2', [
      uid,
      hashToken(device),
    ]);
    return rows.length > 0;
  }

  /**
   * The player whose token this was when it was last checked. It only decides who waits for whom: the session may have
   * ended.
   */
  recall(token: string | null | undefined): string | undefined {
    return token ? this.recalled.get(hashToken(token)) : undefined;
  }

  /** Gives the session of a token, or null once it has ended. */
  async find(token: string): Promise<Session | null> {
    const session = await this.findById(hashToken(token));
    if (session) {
      if (this.recalled.size >= MOST_RECALLED) this.recalled.clear();
      this.recalled.set(session.id, session.user.uid);
    }
    if (session?.rested)
      // When the disk is full the database only reads. That must not sign anybody out.
      await this.database
        .query('update sessions set used = now() where token = $1', [session.id])
        .catch((error) => console.warn(`sessions: ${error.message}`));
    return session;
  }

  async findById(id: string): Promise<Session | null> {
    const [row] = await this.database.query<{ uid: string; email: string; rested: boolean }>(
      `select uid, email, used < now() - interval '1 day' as rested
        from sessions join accounts using (uid) where token = $1`,
      [id],
    );
    return row ? { id, user: toUser(row), rested: row.rested } : null;
  }

  /** Whether the player entered the password on this device within the last minutes. */
  async isRecent(id: string): Promise<boolean> {
    const rows = await this.database.query(
      'select 1 from sessions where token = $1 and proven > now() - make_interval(secs => $2)',
      [id, RECENT],
    );
    return rows.length > 0;
  }

  async prove(id: string): Promise<void> {
    await this.database.query('update sessions set proven = now() where token = $1', [id]);
  }

  async close(id: string): Promise<void> {
    await this.database.query('delete from sessions where token = $1', [id]);
  }

  /** Signs all devices of an account out, except one. */
  async closeAll(sql: Sql, uid: string, except = ''): Promise<void> {
    await sql.query('delete from sessions where uid = $1 and token <> $2', [uid, except]);
  }

  /** Informs the account's connected devices. Call it after the commit. */
  notifyDevices(uid: string): void {
    this.listener(uid);
    this.database.bus.notify('accounts', uid);
  }

  /**
   * `listener` runs for each account that has changed, in any process; null means that any account may have changed.
   */
  onChange(listener: (uid: string | null) => void): void {
    this.listener = listener;
  }

  async tidy(): Promise<void> {
    for (const table of ['sessions', 'known_devices'])
      await this.database.query(`delete from ${table} where used < now() - make_interval(days => $1)`, [
        LIFE,
      ]);
  }
}

import { createHash, randomBytes } from 'node:crypto';
import type { CloudUser } from '../../shared/records/accounts';
import type { Database, Sql } from '../database/database';
import { toUser } from './accounts';

/** Seconds for which a password counts as just given. */
const RECENT = 300;
/** A device that stayed away for longer signs in again, days. */
const LIFE = 400;

/** Only this is stored: whoever reads the database can't sign in with it. */
export const hashToken = (token: string) => createHash('sha256').update(token).digest('base64url');
export const makeToken = () => randomBytes(32).toString('base64url');

export interface Session {
  /** The hash of the token. */
  id: string;
  user: CloudUser;
  /** Wasn't used for a day. */
  rested: boolean;
}

/** Sign-ins of devices. */
export class Sessions {
  private listener: (uid: string | null) => void = () => {};

  constructor(private readonly database: Database) {
    database.bus.on<string>('accounts', (uid) => this.listener(uid));
    database.bus.onGap(() => this.listener(null));
  }

  /** Opens one on a device, which the account knows from now on; gives the token for it. */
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

  /** Whether somebody has signed in to an account on a device before. */
  async knows(uid: string, device: string): Promise<boolean> {
    const rows = await this.database.query('select 1 from known_devices where uid = $1 and device = $2', [
      uid,
      hashToken(device),
    ]);
    return rows.length > 0;
  }

  /** Whose token it is; null once the sign-in has ended. */
  async find(token: string): Promise<Session | null> {
    const session = await this.findById(hashToken(token));
    if (session?.rested)
      // A database that only reads, as with a full disk, keeps nobody out.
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

  /** Whether the password was given on this device a moment ago. */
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

  /** All devices of an account have to sign in again, but for the one given. */
  async closeAll(sql: Sql, uid: string, except = ''): Promise<void> {
    await sql.query('delete from sessions where uid = $1 and token <> $2', [uid, except]);
  }

  /** Call it after the commit when an account or its sessions changed: its devices hear of it. */
  notifyDevices(uid: string): void {
    this.listener(uid);
    this.database.bus.notify('accounts', uid);
  }

  /** Called for every account that has changed, in any process; with null when any may have. */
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

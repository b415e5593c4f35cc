import { createHash, randomBytes } from 'node:crypto';
import type { Database, Sql } from '../database/database';

/** Seconds for which a password counts as just given. */
const RECENT = 300;

const toHash = (token: string) => createHash('sha256').update(token).digest('base64url');

/** Sign-ins of devices. A session is known by the hash of its token. */
export class Sessions {
  constructor(private readonly database: Database) {}

  /** The token for the device. */
  async open(sql: Sql, uid: string): Promise<string> {
    const token = randomBytes(32).toString('base64url');
    await sql.query('insert into sessions (token, uid) values ($1, $2)', [toHash(token), uid]);
    return token;
  }

  async find(token: string): Promise<{ session: string; uid: string } | null> {
    const session = toHash(token);
    const [row] = await this.database.query<{ uid: string }>('select uid from sessions where token = $1', [
      session,
    ]);
    return row ? { session, uid: row.uid } : null;
  }

  async isRecent(session: string): Promise<boolean> {
    const rows = await this.database.query(
      `select 1 from sessions where token = $1 and proven > now() - make_interval(secs => $2)`,
      [session, RECENT],
    );
    return rows.length > 0;
  }

  async prove(session: string): Promise<void> {
    await this.database.query('update sessions set proven = now() where token = $1', [session]);
  }

  async close(session: string): Promise<void> {
    await this.database.query('delete from sessions where token = $1', [session]);
  }

  async closeOthers(uid: string, session: string): Promise<void> {
    await this.database.query('delete from sessions where uid = $1 and token <> $2', [uid, session]);
  }
}

import { randomBytes } from 'node:crypto';
import { type CloudUser, userPath } from '../../shared/records/accounts';
import { serverTime } from '../../shared/rules/changes';
import type { Database, Sql } from '../database/database';
import type { Transaction } from '../documents/documents';
import { CallError } from '../errors';
import type { Settings } from '../settings';
import { lookOf } from './names';
import { isLongEnough } from './passwords';

export interface Account {
  uid: string;
  /** In lower case. */
  email: string;
  password: string;
  /** Null until the account has a user document. */
  username: string | null;
}

export const toUser = ({ uid, email }: Pick<Account, 'uid' | 'email'>): CloudUser => ({
  uid,
  email,
  isAnonymous: false,
});

export function checkNewPassword(password: string): string {
  if (isLongEnough(password)) return password;
  throw new CallError('auth/weak-password', 'cloud_password_too_short');
}

/** Reads and changes the table "accounts". */
export class Accounts {
  constructor(
    private readonly database: Database,
    private readonly settings: Settings,
  ) {}

  /** Whether the app made up this address because the player gave none. */
  isSynthetic = (email: string) => email.endsWith(this.settings.syntheticEmailDomain);

  async find(by: 'uid' | 'email', value: string): Promise<Account | undefined> {
    const [account] = await this.database.query<Account>(
      `select uid, email, password, username from accounts where ${by} = $1`,
      [value],
    );
    return account;
  }

  async create(sql: Sql, email: string, hashedPassword: string): Promise<CloudUser> {
    const uid = randomBytes(15).toString('hex');
    await this.checkFree(sql, email, uid);
    await sql.query('insert into accounts (uid, email, password) values ($1, $2, $3)', [
      uid,
      email,
      hashedPassword,
    ]);
    return toUser({ uid, email });
  }

  /** Refuses an address that another account has, or can still return to by the link in a mail. */
  private async checkFree(sql: Sql, email: string, uid: string): Promise<void> {
    const others = await sql.query(
      `select 1 from accounts where email = $1 and uid <> $2
        union all select 1 from password_resets where email = $1 and uid <> $2 and until > now()`,
      [email, uid],
    );
    if (others.length > 0) throw new CallError('auth/email-already-in-use', 'cloud_email_in_use');
  }

  async changeEmail({ sql, get, update }: Transaction, uid: string, email: string): Promise<void> {
    await this.checkFree(sql, email, uid);
    await sql.query('update accounts set email = $2 where uid = $1', [uid, email]);
    await this.endResets(sql, uid);
    if (await get(userPath(uid))) await update(userPath(uid), { email, updated: serverTime });
  }

  async changePassword(sql: Sql, uid: string, hashedPassword: string): Promise<void> {
    await sql.query('update accounts set password = $2 where uid = $1', [uid, hashedPassword]);
    await this.endResets(sql, uid);
  }

  /** Cancels all links for a new password that were mailed for this account. */
  private async endResets(sql: Sql, uid: string): Promise<void> {
    await sql.query('delete from password_resets where uid = $1 and email is null', [uid]);
  }

  async isUsernameFree(username: string, uid: string, sql: Sql = this.database): Promise<boolean> {
    const others = await sql.query(
      `select 1 from accounts where username_look = $1 and uid <> $2
        union all select 1 from refused_names where look = $1`,
      [lookOf(username), uid],
    );
    return others.length === 0;
  }

  async rename(sql: Sql, uid: string, username: string): Promise<void> {
    await sql.query('update accounts set username = $2, username_look = $3 where uid = $1', [
      uid,
      username,
      lookOf(username),
    ]);
  }
}

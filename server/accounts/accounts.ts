import { randomBytes } from 'node:crypto';
import type { CloudUser } from '../../shared/records/accounts';
import type { Database, Sql } from '../database/database';
import { CallError } from '../errors';
import type { Settings } from '../settings';
import { checkPassword, hashPassword, isLongEnough } from './passwords';

export interface Account {
  uid: string;
  /** In lower case. */
  email: string;
  password: string;
  /** Null until the account has a user document. */
  username: string | null;
}

const EMAIL = /^[^\s@]+@[^\s@]+\.[^\s@]+$/;

export const toUser = ({ uid, email }: Pick<Account, 'uid' | 'email'>): CloudUser => ({
  uid,
  email,
  isAnonymous: false,
});

export function checkEmail(text: string): string {
  const email = text.trim().toLowerCase();
  if (EMAIL.test(email)) return email;
  throw new CallError('auth/invalid-email', 'online_error_email_verification');
}

export function checkNewPassword(password: string): string {
  if (isLongEnough(password)) return password;
  throw new CallError('auth/weak-password', 'cloud_password_too_short');
}

/** The table "accounts". */
export class Accounts {
  constructor(
    private readonly database: Database,
    private readonly settings: Settings,
  ) {}

  /** Whether the app made up the address, since the player gave none. */
  isSynthetic = (email: string) => email.endsWith(this.settings.syntheticEmailDomain);

  async find(by: 'uid' | 'email', value: string, sql: Sql = this.database): Promise<Account | undefined> {
    const [account] = await sql.query<Account>(
      `select uid, email, password, username from accounts where ${by} = $1`,
      [value],
    );
    return account;
  }

  async create(sql: Sql, email: string, hashedPassword: string): Promise<CloudUser> {
    if (await this.find('email', email, sql)) throw emailInUse();
    const uid = randomBytes(15).toString('hex');
    await sql.query('insert into accounts (uid, email, password) values ($1, $2, $3)', [
      uid,
      email,
      hashedPassword,
    ]);
    return toUser({ uid, email });
  }

  /**
   * The account, or a refusal. Apps try made-up addresses again and need to know when they are gone; of a player's own
   * address nobody learns here whether it has an account.
   */
  async prove(email: string, password: string): Promise<Account> {
    const account = await this.find('email', email);
    if ((await checkPassword(password, account?.password)) && account) return account;
    if (!account && this.isSynthetic(email))
      throw new CallError('auth/user-not-found', 'cloud_manager_user_not_found');
    throw new CallError('auth/invalid-credential', 'cloud_wrong_credentials');
  }

  async changeEmail(sql: Sql, uid: string, email: string): Promise<void> {
    const other = await this.find('email', email, sql);
    if (other && other.uid !== uid) throw emailInUse();
    await sql.query('update accounts set email = $2 where uid = $1', [uid, email]);
  }

  async changePassword(sql: Sql, uid: string, password: string): Promise<void> {
    await sql.query('update accounts set password = $2 where uid = $1', [uid, await hashPassword(password)]);
  }

  async isUsernameFree(username: string, uid: string, sql: Sql = this.database): Promise<boolean> {
    const others = await sql.query('select 1 from accounts where lower(username) = lower($1) and uid <> $2', [
      username,
      uid,
    ]);
    return others.length === 0;
  }
}

const emailInUse = () => new CallError('auth/email-already-in-use', 'cloud_email_in_use');

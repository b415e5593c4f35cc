import { randomBytes } from 'node:crypto';
import { userPath } from '../../shared/records/accounts';
import { serverTime } from '../../shared/rules/changes';
import type { Sql } from '../database/database';
import { CallError } from '../errors';
import { type Backend, type Caller, playerOf, type Service } from '../service';
import { checkPassword, hashPassword } from './passwords';
import { Sessions } from './sessions';

interface Account {
  uid: string;
  email: string;
  password: string;
  username: string | null;
}

const SHORTEST_PASSWORD = 8;
const EMAIL = /^[^\s@]+@[^\s@]+\.[^\s@]+$/;

const asUser = ({ uid, email }: Pick<Account, 'uid' | 'email'>) => ({ uid, email, isAnonymous: false });

function checkEmail(text: string): string {
  const email = text.trim().toLowerCase();
  if (EMAIL.test(email)) return email;
  throw new CallError('auth/invalid-email', 'The email address is badly formatted.');
}

function checkNewPassword(password: string): string {
  if (password.length >= SHORTEST_PASSWORD) return password;
  throw new CallError('auth/weak-password', `The password needs at least ${SHORTEST_PASSWORD} characters.`);
}

const emailInUse = () =>
  new CallError('auth/email-already-in-use', 'The email address is already in use by another account.');

/** Accounts with e-mail and password, and the user documents that belong to them. */
export function createAccounts({ settings, database, documents }: Backend): Service & { sessions: Sessions } {
  const sessions = new Sessions(database);

  async function findAccount(
    by: 'uid' | 'email',
    value: string,
    sql: Sql = database,
  ): Promise<Account | undefined> {
    const [account] = await sql.query<Account>(
      `select uid, email, password, username from accounts where ${by} = $1`,
      [value],
    );
    return account;
  }

  async function accountOf(caller: Caller): Promise<Account> {
    const account = await findAccount('uid', playerOf(caller).uid);
    if (!account) throw new CallError('unauthenticated', 'online_error_unauthorized');
    return account;
  }

  /** Of an address that the app made up, players may learn that it is unknown; of others nobody learns it here. */
  async function checkCredentials(email: string, password: string): Promise<Account> {
    const account = await findAccount('email', checkEmail(email));
    if ((await checkPassword(password, account?.password)) && account) return account;
    if (!account && email.endsWith(settings.syntheticEmailDomain))
      throw new CallError('auth/user-not-found', 'There is no such account.');
    throw new CallError('auth/invalid-credential', 'The email address or the password is wrong.');
  }

  async function proveRecent({ session }: Caller): Promise<void> {
    if (session && (await sessions.isRecent(session))) return;
    throw new CallError('auth/requires-recent-login', 'Please sign in again first.');
  }

  async function changeEmail(sql: Sql, uid: string, email: string): Promise<void> {
    const other = await findAccount('email', email, sql);
    if (other && other.uid !== uid) throw emailInUse();
    await sql.query('update accounts set email = $2 where uid = $1', [uid, email]);
  }

  async function isUsernameFree(sql: Sql, username: string, uid: string): Promise<boolean> {
    const rows = await sql.query('select 1 from accounts where lower(username) = lower($1) and uid <> $2', [
      username,
      uid,
    ]);
    return rows.length === 0;
  }

  return {
    sessions,

    calls: {
      async createAccount({ email, password }) {
        const account = {
          uid: randomBytes(15).toString('hex'),
          email: checkEmail(email),
          password: await hashPassword(checkNewPassword(password)),
        };
        const token = await database.transaction(async (sql) => {
          if (await findAccount('email', account.email, sql)) throw emailInUse();
          await sql.query('insert into accounts (uid, email, password) values ($1, $2, $3)', [
            account.uid,
            account.email,
            account.password,
          ]);
          return sessions.open(sql, account.uid);
        });
        return { user: asUser(account), token };
      },

      async signIn({ email, password }) {
        const account = await checkCredentials(email, password);
        return { user: asUser(account), token: await sessions.open(database, account.uid) };
      },

      async signOut(_, { session }) {
        if (session) await sessions.close(session);
        return {};
      },

      async currentUser(_, caller) {
        return asUser(await accountOf(caller));
      },

      async reauthenticate({ email, password }, caller) {
        const { uid } = playerOf(caller);
        const account = await checkCredentials(email, password);
        if (account.uid !== uid) throw new CallError('auth/user-mismatch', 'This is another account.');
        if (caller.session) await sessions.prove(caller.session);
        return asUser(account);
      },

      async updatePassword({ password }, caller) {
        const { uid } = await accountOf(caller);
        await proveRecent(caller);
        const hashed = await hashPassword(checkNewPassword(password));
        await database.query('update accounts set password = $2 where uid = $1', [uid, hashed]);
        await sessions.closeOthers(uid, caller.session ?? '');
        return {};
      },

      async deleteAccount(_, caller) {
        const { uid } = await accountOf(caller);
        await proveRecent(caller);
        await documents.transaction(async ({ sql, delete: remove }) => {
          await remove(userPath(uid));
          await sql.query('delete from accounts where uid = $1', [uid]);
        });
        return {};
      },
    },

    methods: {
      async create_user({ displayName }, caller) {
        const { uid, email, username } = await accountOf(caller);
        const name = displayName.trim();
        if (!name) throw new CallError('invalid-argument', 'online_error_no_username');
        await documents.transaction(async ({ sql, get, set }) => {
          if (await get(userPath(uid))) return;
          let free = username ?? name;
          while (!(await isUsernameFree(sql, free, uid)))
            free = `${name}${Math.floor(Math.random() * 10_000)}`;
          await sql.query('update accounts set username = $2 where uid = $1', [uid, free]);
          await set(userPath(uid), {
            username: free,
            displayName: name,
            email,
            created: serverTime,
            updated: serverTime,
          });
        });
        return {};
      },

      async check_username({ username }, caller) {
        const { uid } = playerOf(caller);
        return { available: await isUsernameFree(database, username.trim(), uid) };
      },

      async update_username({ username }, caller) {
        const { uid } = await accountOf(caller);
        const name = username.trim();
        if (!name) throw new CallError('invalid-argument', 'online_error_no_username');
        await documents.transaction(async ({ sql, update }) => {
          if (!(await isUsernameFree(sql, name, uid)))
            throw new CallError('already-exists', 'online_error_username_duplicate');
          await sql.query('update accounts set username = $2 where uid = $1', [uid, name]);
          await update(userPath(uid), { username: name, updated: serverTime });
        });
        return {};
      },

      async update_email({ email }, caller) {
        const { uid } = await accountOf(caller);
        const address = checkEmail(email);
        await documents.transaction(async ({ sql, update }) => {
          await changeEmail(sql, uid, address);
          await update(userPath(uid), { email: address, updated: serverTime });
        });
        return {};
      },

      async upgrade_to_full_account({ email, password }, caller) {
        const account = await accountOf(caller);
        if (!account.email.endsWith(settings.syntheticEmailDomain))
          throw new CallError('failed-precondition', 'This account has an email address already.');
        const address = checkEmail(email);
        const hashed = await hashPassword(checkNewPassword(password.trim()));
        await documents.transaction(async ({ sql, get, update }) => {
          await changeEmail(sql, account.uid, address);
          await sql.query('update accounts set password = $2 where uid = $1', [account.uid, hashed]);
          const path = userPath(account.uid);
          if (await get(path)) await update(path, { email: address, updated: serverTime });
        });
        return {};
      },

      /** Accounts of older apps lie elsewhere, so none is known here. */
      async migrate() {
        return {};
      },
    },
  };
}

import { userPath } from '../../shared/records/accounts';
import { serverTime } from '../../shared/rules/changes';
import { CallError } from '../errors';
import { type Backend, type Caller, playerOf, type Service } from '../service';
import { type Account, Accounts, checkEmail, checkNewPassword, toUser } from './accounts';
import { Mailer } from './mail';
import { checkName } from './names';
import { createPasswordReset } from './passwordReset';
import { hashPassword } from './passwords';
import type { Sessions } from './sessions';

/** Accounts with e-mail and password, and the user documents that belong to them. */
export function createAccounts(backend: Backend, sessions: Sessions): Service {
  const { settings, database, documents, limits } = backend;
  const accounts = new Accounts(database, settings);
  const mailer = new Mailer(settings);
  const reset = createPasswordReset(backend, sessions, mailer);

  async function accountOf(caller: Caller): Promise<Account> {
    const account = await accounts.find('uid', playerOf(caller).uid);
    if (!account) throw new CallError('unauthenticated', 'online_error_unauthorized');
    return account;
  }

  /** Whoever guesses passwords soon has to wait. */
  async function prove(email: string, password: string, { address }: Caller): Promise<Account> {
    const visitor = `${email} ${address}`;
    await limits.check('failedSignIns', visitor);
    await limits.check('failedSignInsOfAccount', email);
    await limits.check('failedSignInsOfAddress', address);
    try {
      return await accounts.prove(email, password);
    } catch (error) {
      await limits.use('failedSignIns', visitor);
      await limits.use('failedSignInsOfAccount', email);
      await limits.use('failedSignInsOfAddress', address);
      throw error;
    }
  }

  async function requireRecentSignIn({ session }: Caller): Promise<void> {
    if (session && (await sessions.isRecent(session))) return;
    throw new CallError('auth/requires-recent-login', 'online_error_reauthenticate');
  }

  return {
    pages: reset.pages,

    calls: {
      async createAccount({ email, password }, { address }) {
        const checked = checkEmail(email);
        checkNewPassword(password);
        await limits.use('newAccountsOfAddress', address);
        const hashed = await hashPassword(password);
        return database.transaction(async (sql) => {
          const user = await accounts.create(sql, checked, hashed);
          return { user, token: await sessions.open(sql, user.uid) };
        });
      },

      async signIn({ email, password }, caller) {
        const account = await prove(checkEmail(email), password, caller);
        return { user: toUser(account), token: await sessions.open(database, account.uid) };
      },

      async signOut(_, { session }) {
        if (session) await sessions.close(session);
        return {};
      },

      async currentUser(_, caller) {
        return toUser(await accountOf(caller));
      },

      async reauthenticate({ email, password }, caller) {
        const { uid } = playerOf(caller);
        const account = await prove(checkEmail(email), password, caller);
        if (account.uid !== uid) throw new CallError('auth/user-mismatch', 'online_error_reauthenticate');
        if (caller.session) await sessions.prove(caller.session);
        return toUser(account);
      },

      async updatePassword({ password }, caller) {
        const { uid } = await accountOf(caller);
        await requireRecentSignIn(caller);
        checkNewPassword(password);
        await database.transaction(async (sql) => {
          await accounts.changePassword(sql, uid, password);
          await sessions.closeAll(sql, uid, caller.session ?? '');
        });
        sessions.tellDevices(uid);
        return {};
      },

      async deleteAccount(_, caller) {
        const { uid } = await accountOf(caller);
        await requireRecentSignIn(caller);
        await documents.transaction(async (transaction) => {
          for (const erase of backend.erasers) await erase(uid, transaction);
          await transaction.delete(userPath(uid));
          // What lies below the user document; "0" is the sign after "/".
          await transaction.sql.query('delete from documents where collection >= $1 and collection < $2', [
            `${userPath(uid)}/`,
            `${userPath(uid)}0`,
          ]);
          await transaction.sql.query('delete from accounts where uid = $1', [uid]);
        });
        sessions.tellDevices(uid);
        return {};
      },

      async sendPasswordReset({ email, language }, { address }) {
        const checked = checkEmail(email);
        await limits.use('resetMailsOfAddress', address);
        await mailer.check();
        // Answered before the mail is on its way, so that the time tells nothing about the address.
        const send = async () => {
          const account = await accounts.find('email', checked);
          if (!account || accounts.isSynthetic(checked)) return;
          await limits.use('resetMailsToAccount', checked);
          await reset.sendLink(account, language);
        };
        send().catch((error) => console.error(`reset mail: ${error.message}`));
        return {};
      },
    },

    methods: {
      async create_user({ displayName }, caller) {
        const { uid, email, username } = await accountOf(caller);
        const name = checkName(displayName);
        await documents.transaction(async ({ sql, get, set }) => {
          if (await get(userPath(uid))) return;
          let free = username ?? name;
          while (!(await accounts.isUsernameFree(free, uid, sql)))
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
        return { available: await accounts.isUsernameFree(username.trim(), uid) };
      },

      async update_username({ username }, caller) {
        const { uid } = await accountOf(caller);
        const name = checkName(username);
        await documents.transaction(async ({ sql, update }) => {
          if (!(await accounts.isUsernameFree(name, uid, sql)))
            throw new CallError('already-exists', 'online_error_username_duplicate');
          await sql.query('update accounts set username = $2 where uid = $1', [uid, name]);
          await update(userPath(uid), { username: name, updated: serverTime });
        });
        return {};
      },

      async update_email({ email }, caller) {
        const { uid } = await accountOf(caller);
        const checked = checkEmail(email);
        await documents.transaction(async ({ sql, get, update }) => {
          await accounts.changeEmail(sql, uid, checked);
          if (await get(userPath(uid))) await update(userPath(uid), { email: checked, updated: serverTime });
        });
        sessions.tellDevices(uid);
        return {};
      },

      async upgrade_to_full_account({ email, password }, caller) {
        const { uid, email: before } = await accountOf(caller);
        if (!accounts.isSynthetic(before))
          throw new CallError('failed-precondition', 'online_error_unauthorized');
        const checked = checkEmail(email);
        checkNewPassword(password);
        await documents.transaction(async ({ sql, get, update }) => {
          await accounts.changeEmail(sql, uid, checked);
          await accounts.changePassword(sql, uid, password);
          if (await get(userPath(uid))) await update(userPath(uid), { email: checked, updated: serverTime });
        });
        sessions.tellDevices(uid);
        return {};
      },

      /** Accounts of older apps lie elsewhere, so none is known here. */
      async migrate() {
        return {};
      },
    },

    async hourly() {
      await sessions.tidy();
      await database.query('delete from password_resets where until < now()');
    },
  };
}

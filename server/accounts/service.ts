import { type CloudUser, userPath } from '../../shared/records/accounts';
import { serverTime } from '../../shared/rules/changes';
import type { Sql } from '../database/database';
import { CallError } from '../errors';
import { type Backend, type Caller, playerOf, type Service } from '../service';
import { type Account, Accounts, checkNewPassword, toUser } from './accounts';
import { checkEmail, mailboxOf } from './emails';
import { Mailer } from './mail';
import { checkName } from './names';
import { createPasswordReset } from './passwordReset';
import { checkPassword, hashPassword } from './passwords';
import { makeToken, type Sessions } from './sessions';

const reportMail = (error: Error) => console.error(`mail: ${error.message}`);

/** Accounts with e-mail and password, and the user documents that belong to them. */
export function createAccounts(backend: Backend, sessions: Sessions) {
  const { settings, database, documents, limits } = backend;
  const accounts = new Accounts(database, settings);
  const mailer = new Mailer(settings);
  const reset = createPasswordReset(backend, accounts, sessions, mailer);

  async function accountOf(caller: Caller): Promise<Account> {
    const account = await accounts.find('uid', playerOf(caller).uid);
    if (!account) throw new CallError('unauthenticated', 'online_error_unauthorized');
    return account;
  }

  /**
   * Gives the account if the password is right. The error says whether an account with a made-up address exists,
   * because the app has to know when to create a new one. For a player's own address it doesn't, so that nobody can
   * find out who has an account.
   */
  async function authenticate(
    email: string,
    password: string,
    caller: Caller,
    device = '',
  ): Promise<Account> {
    const { address, player, session } = caller;
    const account = await accounts.find('email', email);
    const isOwn = account !== undefined && account.uid === player?.uid;
    const who =
      isOwn || (await sessions.knows(account?.uid ?? '', device))
        ? { pair: `${email} ${isOwn ? session : device}` }
        : { pair: `${email} ${address}`, player: email, network: address };
    const count = (check: () => Promise<boolean>) => limits.guess('wrongPasswords', who, check);
    const isRight = await checkPassword(password, account?.password, address, count);
    if (isRight && account) return account;
    if (!account && accounts.isSynthetic(email))
      throw new CallError('auth/user-not-found', 'cloud_manager_user_not_found');
    throw new CallError('auth/invalid-credential', 'cloud_wrong_credentials');
  }

  const openSession = async (sql: Sql, user: CloudUser, device = makeToken()) => ({
    user,
    device,
    token: await sessions.open(sql, user.uid, device),
  });

  /** The caller's account, for what a stranger who finds the device mustn't do: throws without a recent sign-in. */
  async function provenAccountOf(caller: Caller): Promise<Account> {
    const account = await accountOf(caller);
    if (caller.session && (await sessions.isRecent(caller.session))) return account;
    throw new CallError('auth/requires-recent-login', 'online_error_reauthenticate');
  }

  return {
    pages: reset.pages,

    calls: {
      async createAccount({ email, password, device }, { address }) {
        const checked = checkEmail(email);
        checkNewPassword(password);
        await limits.use('newAccounts', { network: address });
        const hashed = await hashPassword(password, address);
        return database.transaction(async (sql) =>
          openSession(sql, await accounts.create(sql, checked, hashed), device),
        );
      },

      async signIn({ email, password, device }, caller) {
        const account = await authenticate(checkEmail(email), password, caller, device);
        await limits.use('signIns', { player: account.uid });
        return openSession(database, toUser(account), device);
      },

      async signOut(_, { player, session }) {
        if (player && session) {
          await sessions.close(session);
          sessions.notifyDevices(player.uid);
        }
      },

      async reauthenticate({ email, password }, caller) {
        const { uid } = playerOf(caller);
        const account = await authenticate(checkEmail(email), password, caller);
        if (account.uid !== uid) throw new CallError('auth/user-mismatch', 'online_error_reauthenticate');
        if (caller.session) await sessions.prove(caller.session);
        return toUser(account);
      },

      async updatePassword({ password }, caller) {
        const { uid } = await provenAccountOf(caller);
        checkNewPassword(password);
        const hashed = await hashPassword(password, caller.address);
        await database.transaction(async (sql) => {
          await accounts.changePassword(sql, uid, hashed);
          await sessions.closeAll(sql, uid, caller.session ?? '');
        });
        sessions.notifyDevices(uid);
      },

      async deleteAccount(_, caller) {
        const { uid } = await provenAccountOf(caller);
        await documents.transaction(async (transaction) => {
          for (const erase of backend.erasers) await erase(uid, transaction);
          await transaction.delete(userPath(uid));
          // Deletes the documents below the user document. "0" is the character after "/".
          await transaction.sql.query('delete from documents where collection >= $1 and collection < $2', [
            `${userPath(uid)}/`,
            `${userPath(uid)}0`,
          ]);
          await transaction.sql.query('delete from accounts where uid = $1', [uid]);
        });
        sessions.notifyDevices(uid);
      },

      async sendPasswordReset({ email, language }, { address }) {
        const checked = checkEmail(email);
        await limits.use('resetMails', { network: address });
        await mailer.check();
        // The reply doesn't wait for the mail: the time it takes would reveal whether the address has an account.
        const send = async () => {
          const account = await accounts.find('email', checked);
          if (!account || accounts.isSynthetic(checked)) return;
          if (await limits.allows('resetMails', { player: mailboxOf(checked) }))
            await reset.sendLink(account, language);
        };
        void send().catch(reportMail);
      },

      async create_user({ displayName }, caller) {
        const { uid, email, username } = await accountOf(caller);
        const name = checkName(displayName);
        await documents.transaction(async ({ sql, get, set }) => {
          if (await get(userPath(uid))) return;
          let free = username ?? name;
          // Tries larger numbers each time, because the small ones may all be taken.
          for (let most = 10_000; !(await accounts.isUsernameFree(free, uid, sql)); most *= 10)
            free = `${name}${Math.floor(Math.random() * most)}`;
          await accounts.rename(sql, uid, free);
          await set(userPath(uid), {
            username: free,
            displayName: name,
            email,
            created: serverTime,
            updated: serverTime,
          });
        });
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
          await accounts.rename(sql, uid, name);
          await update(userPath(uid), { username: name, updated: serverTime });
        });
      },

      async update_email({ email }, caller) {
        const account = await provenAccountOf(caller);
        const { uid } = account;
        const checked = checkEmail(email);
        if (checked === account.email) return;
        await limits.use('newAddresses', { player: mailboxOf(account.email), network: caller.address });
        await documents.transaction((transaction) => accounts.changeEmail(transaction, uid, checked));
        sessions.notifyDevices(uid);
        if (!accounts.isSynthetic(account.email))
          void reset.sendWayBack(account, caller.language).catch(reportMail);
      },

      async upgrade_to_full_account({ email, password }, caller) {
        const { uid, email: before } = await provenAccountOf(caller);
        if (!accounts.isSynthetic(before))
          throw new CallError('failed-precondition', 'online_error_unauthorized');
        const checked = checkEmail(email);
        checkNewPassword(password);
        const hashed = await hashPassword(password, caller.address);
        await documents.transaction(async (transaction) => {
          await accounts.changeEmail(transaction, uid, checked);
          await accounts.changePassword(transaction.sql, uid, hashed);
        });
        sessions.notifyDevices(uid);
      },

      /** Accounts of older app versions are stored on another server, so this one knows none. */
      async migrate() {
        return {};
      },
    },

    async hourly() {
      await sessions.tidy();
      await database.query('delete from password_resets where until < now()');
    },
  } satisfies Service;
}

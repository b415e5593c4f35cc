import { createHash } from 'node:crypto';
import { Hono } from 'hono';
import PQueue from 'p-queue';
import type { BackupCredentials } from '../../shared/records/backup';
import { checkPassword, hashPassword } from '../accounts/passwords';
import { CallError } from '../errors';
import type { Backend, Pages, Service } from '../service';
import { changeAccount, measureParts } from './account';
import { DeviceSync } from './DeviceSync';
import { inThread } from './inThread';
import { credentialsSchema, readRequest } from './requests';

/** With more bytes a sync would hold up others. What a minute of play sends, and has to read, is less. */
const SHORT = { sent: 200_000, stored: 1_000_000 };

/** Each needs some hundred megabytes of memory. */
const largeSyncs = new PQueue({ concurrency: 2 });

const FAST = 'sha256:';

/**
 * Hashes a password that the app made. Such passwords are too long to guess, so a fast hash is safe, and each device
 * sends one every minute. Gives null for any other password.
 */
const hashMadePassword = (username: string, password: string) =>
  /^[0-9a-f]{32}$/.test(password)
    ? FAST + createHash('sha256').update(`${username} ${password}`).digest('hex')
    : null;

/** Stores players' progress for the cloud backup. An account is only a name and a password, both made by the app. */
export function createBackup({ database, settings, limits }: Backend): Service {
  const pages: Pages = new Hono();

  const readCredentials = (text: string) => readRequest(text, credentialsSchema, settings.userdataSecret);

  /** Whether the account exists. Throws when the password is wrong. */
  async function signIn({ username, password }: BackupCredentials, address: string): Promise<boolean> {
    const [account] = await database.query<{ password: string }>(
      'select password from backup_accounts where username = $1',
      [username],
    );
    if (!account) return false;
    const fast = hashMadePassword(username, password);
    if (fast && fast === account.password) return true;
    const count = (check: () => Promise<boolean>) =>
      limits.guess('wrongPasswords', { network: address }, check);
    if (
      !account.password.startsWith(FAST) &&
      (await checkPassword(password, account.password, address, count))
    ) {
      if (fast)
        await database.query('update backup_accounts set password = $2 where username = $1', [
          username,
          fast,
        ]);
      return true;
    }
    throw new CallError('permission-denied', 'cloud_manager_user_not_found');
  }

  pages.post('/checkCredentials', async (c) => {
    const isKnown = signIn(readCredentials(c.get('body')), c.get('address'));
    return c.json(
      await isKnown.catch((error) => {
        if (error instanceof CallError && error.code === 'permission-denied') return false;
        throw error;
      }),
    );
  });

  pages.post('/deleteFromCloud', async (c) => {
    const { username, password } = readCredentials(c.get('body'));
    if (await signIn({ username, password }, c.get('address')))
      await database.query('delete from backup_accounts where username = $1', [username]);
    return c.json({});
  });

  pages.post('/sync', async (c) => {
    const [text, address] = [c.get('body'), c.get('address')];
    // Checks the size before parsing. Most devices sync every minute and upload nothing, so small requests don't count.
    const kilobytes = Math.ceil(text.length / 1000);
    if (kilobytes > 1) await limits.use('backups', { network: address }, undefined, kilobytes);
    const reply =
      text.length > SHORT.sent ? syncInThread(text, address) : sync(text, address, new DeviceSync());
    return c.body(await reply, 200, { 'Content-Type': 'application/json' });
  });

  const syncInThread = (text: string, address: string): Promise<string> =>
    largeSyncs.add(() => inThread((thread) => sync(text, address, thread)));

  /** Gives the reply as JSON. */
  async function sync(
    text: string,
    address: string,
    work: Pick<DeviceSync, 'read' | 'merge'>,
  ): Promise<string> {
    const { username, password, isFirst, choice } = await work.read(text, settings.userdataSecret);
    const isKnown = await signIn({ username, password }, address);
    // The account was deleted on another device, and this one must not create it again.
    if (!isKnown && !isFirst) throw new CallError('not-found', 'cloud_manager_user_not_found');
    if (!isKnown) await create({ username, password }, address);
    const bytes = await measureParts(database, username, choice);
    if (bytes > SHORT.stored && work instanceof DeviceSync) return syncInThread(text, address);
    const megabytes = Math.floor(bytes / 1_000_000);
    // A short request can ask for everything again and again. What a minute of play changes is much less.
    if (megabytes > 0)
      await limits.use('largeSyncs', { player: username, network: address }, undefined, megabytes);
    return changeAccount(database, username, choice, (account) => work.merge(account));
  }

  async function create({ username, password }: BackupCredentials, address: string): Promise<void> {
    await limits.use('newBackups', { network: address });
    const hashed = hashMadePassword(username, password) ?? (await hashPassword(password, address));
    const created = await database.query(
      'insert into backup_accounts (username, password) values ($1, $2) on conflict do nothing returning username',
      [username, hashed],
    );
    // Somebody else has just taken the name.
    if (created.length === 0) await signIn({ username, password }, address);
  }

  return { pages };
}

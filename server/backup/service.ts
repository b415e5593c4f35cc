import { createHash } from 'node:crypto';
import { Hono } from 'hono';
import PQueue from 'p-queue';
import * as v from 'valibot';
import { amount, moment } from '../../shared/checks/common';
import type { BackupCredentials, SyncReply } from '../../shared/records/backup';
import { checkPassword, hashPassword } from '../accounts/passwords';
import { CallError, parseJson } from '../errors';
import type { Backend, Pages, Service } from '../service';
import { mergeDevice } from './mergeDevice';
import { measureParts } from './parts';
import { flatten, partsOf } from './sync';

const name = v.pipe(v.string(), v.minLength(1), v.maxLength(200));
const record = v.record(
  name,
  v.nullable(v.union([v.pipe(v.string(), v.maxLength(2000)), amount, v.boolean()])),
);
const records = v.optional(v.record(name, record));
const credentials = { username: name, password: name, hash: v.string() };
const credentialsSchema = v.object(credentials);
const syncSchema = v.object({
  ...credentials,
  userdata: v.record(
    name,
    v.object({ user: v.optional(record), categories: records, locations: records, scores: records }),
  ),
  lastUpdate: v.pipe(moment, v.integer()),
  device: v.optional(name, ''),
  missed: v.optional(v.pipe(v.array(name), v.maxLength(100_000)), []),
  deleted: v.optional(v.pipe(v.array(name), v.maxLength(1000)), []),
});

const md5 = (...parts: string[]) => createHash('md5').update(parts.join('')).digest('hex');

/** A large merge takes a connection to the database for seconds: others need the rest of them. */
const largeMerges = new PQueue({ concurrency: 2 });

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

  /**
   * Checks the form and the hash of a request. The hash fails when the request was cut off or doesn't come from the
   * app.
   */
  function read<S extends v.GenericSchema<unknown, BackupCredentials & { hash: string }>>(
    text: string,
    schema: S,
  ): v.InferOutput<S> {
    const body = parseJson(text) as { userdata?: unknown };
    const result = v.safeParse(schema, body);
    if (!result.success) throw new CallError('invalid-argument', 'The request is damaged.');
    const { username, password, hash } = result.output;
    // The hash covers the whole upload, including fields that aren't stored.
    const content = 'userdata' in result.output ? JSON.stringify(body.userdata) : '';
    if (hash !== md5(content, username, password, settings.userdataSecret))
      throw new CallError('invalid-argument', 'The request is damaged.');
    return result.output;
  }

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
    const isKnown = signIn(read(c.get('body'), credentialsSchema), c.get('address'));
    return c.json(
      await isKnown.catch((error) => {
        if (error instanceof CallError && error.code === 'permission-denied') return false;
        throw error;
      }),
    );
  });

  pages.post('/deleteFromCloud', async (c) => {
    const { username, password } = read(c.get('body'), credentialsSchema);
    if (await signIn({ username, password }, c.get('address')))
      await database.query('delete from backup_accounts where username = $1', [username]);
    return c.json({});
  });

  pages.post('/sync', async (c) => {
    const address = c.get('address');
    const kilobytes = Math.ceil(c.get('body').length / 1000);
    // Checks the size before parsing. Most devices sync every minute and upload nothing, so small requests don't count.
    if (kilobytes > 1) await limits.use('backups', { network: address }, undefined, kilobytes);
    const { username, password, userdata, ...request } = read(c.get('body'), syncSchema);
    const isKnown = await signIn({ username, password }, address);
    // The account was deleted on another device, and this one must not create it again.
    if (!isKnown && request.lastUpdate > 0) throw new CallError('not-found', 'cloud_manager_user_not_found');
    if (!isKnown) await limits.use('newBackups', { network: address });
    const hashed = isKnown
      ? null
      : (hashMadePassword(username, password) ?? (await hashPassword(password, address)));
    const uploads = flatten(userdata);
    const ids = [...Array.from(uploads.keys(), (key) => partsOf(key).id), ...request.missed];
    const since = request.deleted.length > 0 ? -1 : request.lastUpdate;
    const megabytes = Math.floor((await measureParts(database, username, ids, since)) / 1_000_000);
    // A short request can ask for everything again and again. What a minute of play changes is much less.
    if (megabytes > 0)
      await limits.use('largeSyncs', { player: username, network: address }, undefined, megabytes);
    const merge = () =>
      database.transaction<SyncReply>(async (sql) => {
        if (hashed)
          await sql.query('insert into backup_accounts (username, password) values ($1, $2)', [
            username,
            hashed,
          ]);
        return mergeDevice(sql, username, { uploads, ...request });
      });
    return c.json(await (megabytes > 0 || kilobytes > 1000 ? largeMerges.add(merge) : merge()));
  });

  return { pages };
}

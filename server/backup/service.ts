import { createHash } from 'node:crypto';
import { Hono } from 'hono';
import { compress } from 'hono/compress';
import { type BackupCredentials, NO_BACKUP, type SyncReply } from '../../shared/records/backup';
import { CallError } from '../errors';
import type { Asker } from '../gate';
import type { Backend, Pages, Service } from '../service';
import { noteGap, readChanges, storeChanges, toUserdata } from './changes';
import { credentialsSchema, readRequest, type SyncRequest, syncSchema } from './requests';

/** The limit for one profile, in characters before compression. All places of the world need a twentieth of it. */
const MOST = 20_000_000;
/** An account stays for good, so creating one counts like an upload of so many kB. */
const ACCOUNT_SIZE = 100;

interface Account {
  stamp: number;
  /** Of the largest profile. */
  size: number;
  /** Whether the device knows a change that isn't here any more. */
  hasLost: boolean;
}

const hash = ({ username, password }: BackupCredentials) =>
  createHash('sha256').update(`${username} ${password}`).digest('hex');

/**
 * Stores players' progress for the cloud backup. An account is only a name and a password, both made by the app. Devices
 * merge their records themselves; here they only exchange them.
 */
export function createBackup({ database, settings, limits }: Backend) {
  const pages: Pages = new Hono();
  /** Begins with the first request, and again if it fails. */
  let noting: Promise<void> | undefined;

  /** Counts what devices send and receive. Most of them exchange nothing for hours, so short texts are free. */
  async function count(who: Asker, kilobytes: number): Promise<void> {
    if (kilobytes >= 1) await limits.use('backups', who, undefined, Math.ceil(kilobytes));
  }

  /** Null when there is no such account. Throws when the password is wrong. */
  async function findAccount(request: SyncRequest): Promise<Account | null> {
    const [account] = await database.query<Account & { password: string }>(
      `select password, stamp,
          coalesce((select sum(size)::float8 from backup_changes where username = $1
            group by profile order by 1 desc limit 1), 0) as size,
          $2 > stamp or exists (select from backup_gaps where began < $2 and $2 < ended)
            and not exists (select from backup_changes where username = $1 and stamp = $2) as "hasLost"
        from backup_accounts where username = $1`,
      [request.username, request.lastUpdate],
    );
    if (account && account.password !== hash(request))
      throw new CallError('permission-denied', 'cloud_manager_user_not_found');
    return account ?? null;
  }

  async function createAccount(request: SyncRequest): Promise<Account | null> {
    await database.query(
      'insert into backup_accounts (username, password) values ($1, $2) on conflict do nothing',
      [request.username, hash(request)],
    );
    return findAccount(request);
  }

  pages.post('/checkCredentials', async (c) => {
    const credentials = readRequest(c.get('body'), credentialsSchema, settings.userdataSecret);
    const accounts = await database.query(
      'select 1 from backup_accounts where username = $1 and password = $2',
      [credentials.username, hash(credentials)],
    );
    return c.json(accounts.length > 0);
  });

  pages.post('/deleteFromCloud', async (c) => {
    const credentials = readRequest(c.get('body'), credentialsSchema, settings.userdataSecret);
    await database.query('delete from backup_accounts where username = $1 and password = $2', [
      credentials.username,
      hash(credentials),
    ]);
    return c.json({});
  });

  pages.post('/sync', compress(), async (c) => {
    const text = c.get('body');
    const request = readRequest(text, syncSchema, settings.userdataSecret);
    noting ??= noteGap(database).catch((error) => {
      noting = undefined;
      throw error;
    });
    await noting;
    const account = await findAccount(request);
    // Only the player decides whether a deleted backup begins anew.
    if (!account && request.lastUpdate > 0) throw new CallError(NO_BACKUP, 'cloud_manager_user_not_found');
    const who = { network: c.get('address'), player: account ? request.username : undefined };
    await count(who, text.length / 1000 + (account ? 0 : ACCOUNT_SIZE));
    const reply = JSON.stringify(await sync(account ?? (await createAccount(request)), request, text.length));
    await count(who, reply.length / 1000);
    return c.body(reply, 200, { 'Content-Type': 'application/json' });
  });

  async function sync(
    account: Account | null,
    { username, userdata, lastUpdate }: SyncRequest,
    size: number,
  ): Promise<SyncReply> {
    if (!account || account.hasLost) return { userdata: {}, lastUpdate: 0 };
    if (Object.keys(userdata).length > 0) {
      if (account.size + size > MOST)
        throw new CallError('resource-exhausted', 'This is more than a player has.');
      const stamp = await storeChanges(database, username, userdata, lastUpdate);
      if (stamp) return { userdata: {}, lastUpdate: stamp };
    }
    const changes = await readChanges(database, username, lastUpdate);
    return { userdata: toUserdata(changes), lastUpdate: changes.at(-1)?.stamp ?? lastUpdate };
  }

  return { pages } satisfies Service;
}

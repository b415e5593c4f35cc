import { setImmediate as letOthersWork } from 'node:timers/promises';
import type { BackupData, BackupRecord, SyncReply } from '../../shared/records/backup';
import type { Sql } from '../database/database';
import { CallError } from '../errors';
import { KeptRecords } from './parts';
import { exchange, gather, type Key, type Known, partsOf, type Stored } from './sync';

/** A player who has seen the whole world has some thousand records. So many are merged in one go. */
const PORTION = 1000;

/** No family has so many. */
const MOST_PROFILES = 1000;

/** What a device uploads, and what it knows from earlier syncs. */
interface Request {
  uploads: ReadonlyMap<Key, BackupRecord>;
  lastUpdate: number;
  device: string;
  missed: string[];
  deleted: string[];
}

/**
 * Merges a device's changes into its account, within a transaction. Gives the records that the device has to update.
 */
export async function mergeDevice(
  sql: Sql,
  username: string,
  { uploads, lastUpdate, device, missed, deleted }: Request,
): Promise<SyncReply> {
  const [account] = await sql.query<{ stamp: number; profiles: string[] }>(
    'select stamp, profiles from backup_accounts where username = $1 for update',
    [username],
  );
  if (!account) throw new CallError('not-found', 'cloud_manager_user_not_found');
  const { stamp: last } = account;
  const records = new KeptRecords(sql, username);
  const profiles = new Set(account.profiles);
  const forgotten = new Set(deleted.filter((profile) => profiles.delete(profile)));
  if (forgotten.size > 0) {
    await records.load([], -1);
    for (const [key] of records.all) if (forgotten.has(partsOf(key).profile)) records.remove(key);
  }

  let reply: SyncReply = { userdata: {}, lastUpdate: last };
  if (uploads.size > 0 || last > lastUpdate || missed.length > 0) {
    const sent = Array.from(uploads.keys(), partsOf);
    const sentProfiles = new Set(sent.map(({ profile }) => profile));
    await records.load([...sent.map(({ id }) => id), ...missed], lastUpdate);
    const stamp = uploads.size > 0 ? Math.max(Date.now(), last + 1) : last;
    reply = {
      userdata: await exchangeRecords(records, device, {
        uploads,
        lastUpdate,
        stamp,
        missed: new Set(missed),
      }),
      lastUpdate: stamp,
      incomplete: [...sentProfiles].filter((profile) => lastUpdate > 0 && !profiles.has(profile)),
    };
    for (const profile of sentProfiles) profiles.add(profile);
    if (profiles.size > MOST_PROFILES)
      throw new CallError('resource-exhausted', 'This is more than a player has.');
  }
  await records.store();
  if (uploads.size > 0 || forgotten.size > 0)
    await sql.query('update backup_accounts set stamp = $2, profiles = $3::jsonb where username = $1', [
      username,
      reply.lastUpdate,
      JSON.stringify([...profiles]),
    ]);
  return reply;
}

async function exchangeRecords(
  records: KeptRecords,
  device: string,
  request: Omit<Parameters<typeof exchange>[0], 'stored' | 'known'>,
): Promise<BackupData> {
  const { uploads, lastUpdate, missed } = request;
  const kept = new Map(records.all);
  const isNew = ([key, { stamp }]: [Key, Stored]) => stamp > lastUpdate || missed.has(partsOf(key).id);
  const keys = [...new Set([...uploads.keys(), ...[...kept].filter(isNew).map(([key]) => key)])];
  const replies: [Key, BackupRecord][] = [];
  for (let start = 0; start < keys.length; start += PORTION) {
    await letOthersWork();
    const portion = keys.slice(start, start + PORTION);
    const stored = pick(portion, (key) => kept.get(key));
    const known = pick(portion, (key) => ownValue(stored.get(key)?.known, device));
    const { changed, reply, delivered } = exchange({
      ...request,
      uploads: pick(portion, (key) => uploads.get(key)),
      stored,
      known,
    });
    for (const [key, has] of delivered) {
      const record = changed.get(key) ?? stored.get(key);
      if (record) records.set(key, { ...record, known: { ...stored.get(key)?.known, [device]: has } });
    }
    replies.push(...reply);
  }
  return gather(replies);
}

/** The values that some keys have, without those that have none. */
function pick<V>(keys: readonly Key[], find: (key: Key) => V | undefined): Map<Key, V> {
  const found = new Map<Key, V>();
  for (const key of keys) {
    const value = find(key);
    if (value !== undefined) found.set(key, value);
  }
  return found;
}

/** A device may be called like something that every object has. */
const ownValue = (known: Record<string, Known> = {}, device: string) =>
  Object.hasOwn(known, device) ? known[device] : undefined;

import type { BackupRecord, SyncReply } from '../../shared/records/backup';
import { unavailable } from '../database/health';
import { CallError } from '../errors';
import type { Account, AccountChange } from './account';
import { KeptRecords } from './parts';
import { exchange, gather, type Key, type Known, partsOf, type Stored } from './sync';

/** No family has so many. */
const MOST_PROFILES = 1000;

/** What a device uploads, and what it knows from earlier syncs. */
export interface Request {
  uploads: ReadonlyMap<Key, BackupRecord>;
  lastUpdate: number;
  device: string;
  missed: string[];
  deleted: string[];
}

/**
 * Merges a device's changes into its account. Gives the records that the device has to update, and what changes in the
 * account.
 */
export function mergeDevice(
  { stamp: last, began, profiles: before, parts }: Account,
  { uploads, lastUpdate, device, missed, deleted }: Request,
): { reply: SyncReply; change: AccountChange | null } {
  const records = new KeptRecords(parts);
  const profiles = new Set(before);
  const forgotten = new Set(deleted.filter((profile) => profiles.delete(profile)));
  if (forgotten.size > 0)
    for (const [key] of records.all) if (forgotten.has(partsOf(key).profile)) records.remove(key);

  let reply: SyncReply = { userdata: {}, lastUpdate: last };
  if (uploads.size > 0 || last > lastUpdate || missed.length > 0) {
    const sentProfiles = new Set(Array.from(uploads.keys(), (key) => partsOf(key).profile));
    const stamp = uploads.size > 0 ? Math.max(Date.now(), last + 1) : last;
    reply = {
      userdata: exchangeRecords(records, device, began, {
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
  const changed = records.pack();
  const change = { stamp: reply.lastUpdate, profiles: [...profiles], parts: changed };
  return { reply, change: changed.length > 0 || forgotten.size > 0 ? change : null };
}

function exchangeRecords(
  records: KeptRecords,
  device: string,
  began: number,
  request: Omit<Parameters<typeof exchange>[0], 'stored' | 'known'>,
): SyncReply['userdata'] {
  const { uploads, lastUpdate, missed } = request;
  const kept = new Map(records.all);
  const stored = new Map<Key, Stored>();
  const known = new Map<Key, Known>();
  const add = (key: Key) => {
    const record = kept.get(key);
    if (!record) return;
    stored.set(key, record);
    // A device may be called like something that every object has.
    if (Object.hasOwn(record.known, device)) known.set(key, record.known[device]);
  };
  for (const key of uploads.keys()) {
    add(key);
    // The device has given up this sync and sent all of it again, with what was done since. Merged after that, the older
    // state would take progress back.
    if ((known.get(key)?.stamp ?? 0) > began) throw unavailable(new Error('a later sync was faster'));
  }
  for (const [key, { stamp }] of kept) if (stamp > lastUpdate || missed.has(partsOf(key).id)) add(key);

  const { changed, reply, delivered } = exchange({ ...request, stored, known });
  for (const [key, has] of delivered) {
    const record = changed.get(key) ?? stored.get(key);
    if (record) records.set(key, { ...record, known: { ...kept.get(key)?.known, [device]: has } });
  }
  return gather(reply);
}

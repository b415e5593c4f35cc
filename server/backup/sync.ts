import {
  BACKUP_KINDS,
  type BackupData,
  type BackupKind,
  type BackupRecord,
} from '../../shared/records/backup';
import { mergeBackup } from '../../shared/rules/mergeBackup';

/** A record as all devices of the account shall have it. */
export interface Stored {
  data: BackupRecord;
  /** When it last changed, on the account's own clock. */
  stamp: number;
}

/** What one device has of a record: what it was answered, if that arrived, else what it had before. */
export interface Known {
  before: BackupRecord | null;
  answered: BackupRecord;
  /** The time of that answer. */
  stamp: number;
}

/** By profile, kind and key of the record. */
export type Key = string;
export const keyOf = (profile: string, kind: BackupKind, id: string): Key =>
  JSON.stringify([profile, kind, id]);

export function partsOf(key: Key): { profile: string; kind: BackupKind; id: string } {
  const [profile, kind, id] = JSON.parse(key);
  return { profile, kind, id };
}

/** The records of a request, each under its key. */
export function flatten(userdata: BackupData): Map<Key, BackupRecord> {
  const records = new Map<Key, BackupRecord>();
  for (const [profile, kinds] of Object.entries(userdata)) {
    if (kinds.user) records.set(keyOf(profile, 'user', profile), kinds.user);
    for (const kind of BACKUP_KINDS) {
      if (kind === 'user') continue;
      for (const [id, record] of Object.entries(kinds[kind] ?? {}))
        records.set(keyOf(profile, kind, id), record);
    }
  }
  return records;
}

export function gather(records: Iterable<[Key, BackupRecord]>): BackupData {
  // Ids come from outside: one may be called like something that every object has.
  const userdata: BackupData = Object.create(null);
  for (const [key, record] of records) {
    const { profile, kind, id } = partsOf(key);
    userdata[profile] ??= {};
    const all = userdata[profile];
    // Any mark but "local" tells the device that the backup has the record as it is.
    const sent = { ...record, lastSource: 'cloud' };
    if (kind === 'user') all.user = sent;
    else {
      all[kind] ??= {};
      all[kind][id] = sent;
    }
  }
  return userdata;
}

interface Exchange {
  uploads: ReadonlyMap<Key, BackupRecord>;
  /** The uploaded ones, and all that changed since the device last delivered. */
  stored: ReadonlyMap<Key, Stored>;
  /** What the device has of them. */
  known: ReadonlyMap<Key, Known>;
  lastUpdate: number;
  missed: ReadonlySet<string>;
  /** The present time on the account's clock, later than any before. */
  stamp: number;
}

/** Takes a device's changes in. Gives what is new for the account, and what the device has to hear. */
export function exchange({ uploads, stored, known, lastUpdate, missed, stamp }: Exchange) {
  /** An answer that was lost on its way, or that met newer changes, left the device as it was. */
  const baseOf = (key: Key) => {
    const has = known.get(key);
    if (!has) return null;
    return has.stamp > lastUpdate || missed.has(partsOf(key).id) ? has.before : has.answered;
  };
  const changed = new Map<Key, Stored>();
  for (const [key, sent] of uploads) {
    const data = mergeBackup(partsOf(key).kind, stored.get(key)?.data ?? null, sent, baseOf(key));
    changed.set(key, { data, stamp });
  }
  const reply = new Map<Key, BackupRecord>();
  const delivered = new Map<Key, Known>();
  for (const [key, record] of [...stored, ...changed]) {
    const { data } = changed.get(key) ?? record;
    reply.set(key, data);
    delivered.set(key, { before: uploads.get(key) ?? baseOf(key), answered: data, stamp });
  }
  return { changed, reply, delivered };
}

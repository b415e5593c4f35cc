import {
  BACKUP_KINDS,
  type BackupData,
  type BackupKind,
  type BackupRecord,
} from '../../shared/records/backup';
import { mergeBackup } from '../../shared/rules/mergeBackup';

/** A record of the account, as all its devices should have it. */
export interface Stored {
  data: BackupRecord;
  /** When it last changed, by the account's own clock. */
  stamp: number;
}

/** What the server knows of one device's copy of a record: `answered` if the last reply arrived, otherwise `before`. */
export interface Known {
  before: BackupRecord | null;
  answered: BackupRecord;
  /** The time of that reply, by the account's clock. */
  stamp: number;
}

/** JSON of a record's profile, kind and id. */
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
  // Ids come from clients. Without a prototype an id like "constructor" is safe.
  const userdata: BackupData = Object.create(null);
  for (const [key, record] of records) {
    const { profile, kind, id } = partsOf(key);
    userdata[profile] ??= {};
    const all = userdata[profile];
    // For the app any mark but "local" means that the backup already has this record.
    const sent = { ...record, lastSource: 'cloud' };
    if (kind === 'user') all.user = sent;
    else {
      all[kind] ??= {};
      all[kind][id] = sent;
    }
  }
  return userdata;
}

/** What a device has after a reply. A profile that is linked to an online account there keeps that link. */
const keepLink = (before: BackupRecord | null, answered: BackupRecord): BackupRecord =>
  before?.firebaseUid ? { ...answered, firebaseUid: before.firebaseUid } : answered;

interface Exchange {
  uploads: ReadonlyMap<Key, BackupRecord>;
  /** The records that the device uploads, and all that changed since its last sync. */
  stored: ReadonlyMap<Key, Stored>;
  /** The device's copies of these records. */
  known: ReadonlyMap<Key, Known>;
  lastUpdate: number;
  missed: ReadonlySet<string>;
  /** The time of this sync by the account's clock, later than all before. */
  stamp: number;
}

/**
 * Merges a device's changes. Gives the changed records, the reply to the device, and what the device will have then.
 */
export function exchange({ uploads, stored, known, lastUpdate, missed, stamp }: Exchange) {
  /**
   * The copy that the device started from. If the last reply was lost, or the device couldn't apply it, that is the
   * older one.
   */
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
  // Two devices may have linked one online account to two profiles. Each device moves it to the profile that a reply
  // links to it, so if both kept it, the players would change profiles at every sync.
  const linked = new Set<unknown>();
  const others = [...stored].filter(([key]) => !changed.has(key));
  for (const [key, { data }] of [...others, ...changed]) {
    if (!data.firebaseUid) continue;
    if (linked.has(data.firebaseUid)) changed.set(key, { data: { ...data, firebaseUid: null }, stamp });
    linked.add(data.firebaseUid);
  }
  const reply = new Map<Key, BackupRecord>();
  const delivered = new Map<Key, Known>();
  for (const [key, record] of [...stored, ...changed]) {
    const { data } = changed.get(key) ?? record;
    reply.set(key, data);
    const before = uploads.get(key) ?? baseOf(key);
    delivered.set(key, { before, answered: keepLink(before, data), stamp });
  }
  return { changed, reply, delivered };
}

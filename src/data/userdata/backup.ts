import { accept, type Database, type DataClass, type DataRecord } from '@/platform/database';
import { changeProgress, databases, progressRecords } from '../databases';
import { LOCAL } from './schemas';

/** What the backup exchanges: every stored field under its name. */
export type PlainRecord = Record<string, unknown>;

interface BackedUp extends DataRecord {
  uuid: string;
  lastSource: string | null;
  /** Holds nothing but defaults: not worth a backup, and no loss. */
  readonly isBlank: boolean;
}

/** Each record as it last went up, by key. */
const sentRecords = new WeakMap<Database, Map<string, PlainRecord>>();
/** Keys of records that weren't taken, since the last look. */
let missed: string[] = [];

export function takeMissed(): string[] {
  const keys = missed;
  missed = [];
  return keys;
}

function getSent(): Map<string, PlainRecord> {
  const database = databases.userdataRealm;
  const sent = (database && sentRecords.get(database)) ?? new Map<string, PlainRecord>();
  if (database) sentRecords.set(database, sent);
  return sent;
}

/** The records that the backup hasn't seen as they are now, by key; null when there are none. */
export function toSyncItems(records: Iterable<BackedUp>): Record<string, PlainRecord> | null {
  const items: Record<string, PlainRecord> = {};
  const sent = getSent();
  for (const record of records) {
    if (!isPending(record) || record.isBlank) continue;
    items[record.uuid] = record.toJSON();
    sent.set(record.uuid, items[record.uuid]);
  }
  return Object.keys(items).length > 0 ? items : null;
}

/** Takes the known fields of a record from the backup. Gives the record, or null if it keeps what the player did. */
export function takeFromBackup<R extends BackedUp>(Class: DataClass<R>, row: unknown): R | null {
  const values = accept(Class, row);
  const { uuid } = values;
  if (!uuid) return null;
  return changeProgress((database) => {
    if (hasUnsentChanges(database.find(Class, uuid))) {
      missed.push(uuid);
      return null;
    }
    getSent().delete(uuid);
    return database.create(Class, values, 'update');
  });
}

/** Lets the next backup take every record of a class again. */
export function markAllAsPending<R extends BackedUp>(Class: DataClass<R>): void {
  changeProgress(() => {
    for (const record of progressRecords(Class)) record.lastSource = LOCAL;
  });
}

const isPending = ({ lastSource }: BackedUp) => !lastSource || lastSource === LOCAL;

/** What the player did after the backup was sent is newer than anything that comes back. */
function hasUnsentChanges(record: BackedUp | null): boolean {
  if (!record || record.isBlank || !isPending(record)) return false;
  return JSON.stringify(record) !== JSON.stringify(getSent().get(record.uuid));
}

import { accept, type Database, type DataClass, type DataRecord } from '@/platform/database';
import { changeProgress, databases, progressRecords } from '../databases';
import { LOCAL } from './schemas';

/** What the backup exchanges: every stored field under its name. */
export type PlainRecord = Record<string, unknown>;

interface BackedUp extends DataRecord {
  uuid: string;
  lastSource: string | null;
  /** Whether the record holds only defaults, so that it needs no backup. */
  readonly isBlank: boolean;
}

/** Each record as it was last sent to the backup, by key. */
const sentRecords = new WeakMap<Database, Map<string, PlainRecord>>();
/** Keys of records that `takeFromBackup` refused since the last `takeMissed`. */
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

/** The records that have changed since they were last sent, by key; null when there are none. */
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

/** Stores a record from the backup, known fields only. Returns null if the player has changed it since the request. */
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

/** Makes the next backup send every record of a class again. */
export function markAllAsPending<R extends BackedUp>(Class: DataClass<R>): void {
  changeProgress(() => {
    for (const record of progressRecords(Class)) record.lastSource = LOCAL;
  });
}

const isPending = ({ lastSource }: BackedUp) => !lastSource || lastSource === LOCAL;

/** Whether the player has changed a record since it was sent: then it is newer than the backup's. */
function hasUnsentChanges(record: BackedUp | null): boolean {
  if (!record || record.isBlank || !isPending(record)) return false;
  return JSON.stringify(record) !== JSON.stringify(getSent().get(record.uuid));
}

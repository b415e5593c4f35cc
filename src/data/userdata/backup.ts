import { accept, type DataClass, type DataRecord } from '@/platform/database';
import { changeProgress, progressRecords } from '../databases';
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
const sent = new Map<string, PlainRecord>();

/** The records that the backup hasn't seen as they are now, by key; null when there are none. */
export function toSyncItems(records: Iterable<BackedUp>): Record<string, PlainRecord> | null {
  const items: Record<string, PlainRecord> = {};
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
    if (hasUnsentChanges(database.find(Class, uuid))) return null;
    sent.delete(uuid);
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
  return JSON.stringify(record) !== JSON.stringify(sent.get(record.uuid));
}

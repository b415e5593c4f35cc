import { accept, type DataClass, type DataRecord } from '@/platform/database';
import { changeProgress, findInProgress, progressRecords } from '../databases';
import { nowInSeconds } from '../present';
import { findDecided, mergeRecords, noteDecision } from '../rules/mergeBackup';
import { LOCAL } from './schemas';

/** What the backup exchanges: every stored field under its name. */
export type PlainRecord = Record<string, unknown>;

interface BackedUp extends DataRecord {
  uuid: string;
  lastSource: string | null;
  /** Whether the record holds only defaults, so that it needs no backup. */
  readonly isBlank: boolean;
}

/** Marks a record that is on its way. A change on the device replaces the mark by `LOCAL`. */
const SENT = 'sent';
/** Marks a record that the backup has in this version. */
const STORED = 'cloud';

/** Changes a record on this device. The next backup sends it. */
export function changeRecord<R extends Pick<BackedUp, 'lastSource'>>(record: R, values: Partial<R>): void {
  changeProgress(() => Object.assign(record, values, { lastSource: LOCAL }));
}

/** Marks values as the player's decision, which no device undoes that doesn't know it yet. */
export const decided = <V extends object>(record: { decisions: string | null }, values: V) => ({
  ...values,
  decisions: noteDecision(record.decisions, Object.keys(values), nowInSeconds()),
});

/** Whether the backup lacks the record, or may lack it. */
const isPending = (record: BackedUp) => record.lastSource !== STORED && !record.isBlank;

/** At most so many of the records that the backup lacks, by key; null when there are none. */
export function toSyncItems(
  records: Iterable<BackedUp>,
  most = Number.POSITIVE_INFINITY,
): Record<string, PlainRecord> | null {
  const items: Record<string, PlainRecord> = {};
  let count = 0;
  changeProgress(() => {
    for (const record of records) {
      if (count >= most) break;
      if (!isPending(record)) continue;
      record.lastSource = SENT;
      items[record.uuid] = record.toJSON();
      count++;
    }
  });
  return count > 0 ? items : null;
}

/** Notes that the backup has stored what was sent, unless it has changed since. */
export function markAsStored(Class: DataClass<BackedUp>, keys: Iterable<string>): void {
  changeProgress((database) => {
    for (const key of keys) {
      const record = database.find(Class, key);
      if (record?.lastSource === SENT) record.lastSource = STORED;
    }
  });
}

/** Whether a record that was just taken from the backup now differs from it. */
export const isMerged = (Class: DataClass<BackedUp>, key: string): boolean =>
  findInProgress(Class, key)?.lastSource === LOCAL;

/** Makes the next backup send every record of a class again. */
export function markAllAsPending<R extends BackedUp>(Class: DataClass<R>): void {
  changeProgress(() => {
    for (const record of progressRecords(Class)) record.lastSource = LOCAL;
  });
}

/** Stores a record from the backup, known fields only. What the backup doesn't know yet is merged, and sent next. */
export function takeFromBackup<R extends BackedUp>(
  Class: DataClass<R>,
  row: unknown,
  merge: (own: PlainRecord, backup: PlainRecord) => PlainRecord = mergeRecords,
): R | null {
  const values: PlainRecord = accept(Class, row);
  const { uuid } = values;
  if (typeof uuid !== 'string') return null;
  return changeProgress((database) => {
    const own = database.find(Class, uuid);
    const merged = {
      ...(own && isPending(own) ? merge(own.toJSON(), values) : values),
      ...findDecided(own?.toJSON() ?? {}, values),
    };
    const isNews = Object.keys(merged).some(
      (name) => name !== 'lastSource' && !isSame(merged[name], values[name]),
    );
    // Each field of `merged` comes from a record of this class.
    const record = { ...merged, lastSource: isNews ? LOCAL : values.lastSource } as Partial<R>;
    return database.create(Class, record, 'update');
  });
}

const isSame = (a: unknown, b: unknown) =>
  (a || null) === (b || null) || JSON.stringify(a) === JSON.stringify(b);

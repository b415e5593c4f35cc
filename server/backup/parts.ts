import { createHash } from 'node:crypto';
import { deflateSync, inflateSync } from 'node:zlib';
import type { BackupRecord } from '../../shared/records/backup';
import { type Key, type Known, partsOf, type Stored } from './sync';

/**
 * An account's records are split into so many parts, so that a change rewrites only one. The migration uses the same
 * number.
 */
const PARTS = 64;

/** A part as it is stored. */
export interface PackedPart {
  part: number;
  /** In base64, since an embedded database takes far longer to give bytes. */
  content: string;
  /** When a record of it last changed, by the account's own clock. */
  stamp: number;
  /** Unpacked, in bytes. */
  size: number;
}

/** A record of the account, with the version that each device has. */
interface Kept extends Stored {
  known: Record<string, Known>;
}

type Part = Record<Key, Kept>;

/** The part in which a record is. */
export const numberOf = (id: string) => createHash('md5').update(id).digest()[0] % PARTS;

/** Stored instead of a device's copy when it equals the account's record, as it mostly does. */
const SAME = { '=': true };
const isSame = (record: BackupRecord | null) => record?.['='] === true;

function pack(part: Part): string {
  const records = Object.entries(part).map(([key, { data, stamp, known }]) => {
    const text = JSON.stringify(data);
    const shorten = (record: BackupRecord | null) => (JSON.stringify(record) === text ? SAME : record);
    const devices = Object.entries(known).map(([device, has]) => [
      device,
      { ...has, before: shorten(has.before), answered: shorten(has.answered) },
    ]);
    return [key, { data, stamp, known: Object.fromEntries(devices) }];
  });
  return JSON.stringify(Object.fromEntries(records));
}

/** Reads a part. Those that the migration wrote are plain text and begin with "{". */
function unpack(content: string): Part {
  const bytes = Buffer.from(content, 'base64');
  const text = (bytes[0] === 0x7b ? bytes : inflateSync(bytes)).toString();
  const part: Part = JSON.parse(text);
  for (const { data, known } of Object.values(part))
    for (const has of Object.values(known)) {
      if (isSame(has.before)) has.before = data;
      if (isSame(has.answered)) has.answered = data;
    }
  return part;
}

/** The records of some parts of an account. */
export class KeptRecords {
  private readonly parts: Map<number, Part>;
  private readonly changed = new Set<number>();

  constructor(packed: readonly Pick<PackedPart, 'part' | 'content'>[]) {
    this.parts = new Map(packed.map(({ part, content }) => [part, unpack(content)]));
  }

  get all(): [Key, Kept][] {
    return [...this.parts.values()].flatMap((part) => Object.entries(part));
  }

  set(key: Key, record: Kept): void {
    const number = numberOf(partsOf(key).id);
    const part = this.parts.get(number) ?? {};
    part[key] = record;
    this.parts.set(number, part);
    this.changed.add(number);
  }

  remove(key: Key): void {
    const number = numberOf(partsOf(key).id);
    delete this.parts.get(number)?.[key];
    this.changed.add(number);
  }

  /** Gives the parts that have changed. */
  pack(): PackedPart[] {
    return Array.from(this.changed, (number) => {
      const part = this.parts.get(number) ?? {};
      const stamp = Math.max(0, ...Object.values(part).map((record) => record.stamp));
      const text = Buffer.from(pack(part));
      return { part: number, stamp, size: text.length, content: deflateSync(text).toString('base64') };
    });
  }
}

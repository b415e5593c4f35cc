import { createHash } from 'node:crypto';
import { setImmediate as letOthersWork } from 'node:timers/promises';
import { deflateSync, inflateSync } from 'node:zlib';
import type { BackupRecord } from '../../shared/records/backup';
import type { Sql } from '../database/database';
import { CallError } from '../errors';
import { type Key, type Known, partsOf, type Stored } from './sync';

/**
 * An account's records are split into so many parts, so that a change rewrites only one. The migration uses the same
 * number.
 */
const PARTS = 64;
/** The limit for one account, in bytes before compression. Ten profiles with all places of the world need less. */
const MOST_BYTES = 40_000_000;

/** A record of the account, with the version that each device has. */
interface Kept extends Stored {
  known: Record<string, Known>;
}

type Part = Record<Key, Kept>;

const numberOf = (id: string) => createHash('md5').update(id).digest()[0] % PARTS;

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
function unpack(content: Uint8Array): Part {
  const text = Buffer.from(content[0] === 0x7b ? content : inflateSync(content)).toString();
  const part: Part = JSON.parse(text);
  for (const { data, known } of Object.values(part))
    for (const has of Object.values(known)) {
      if (isSame(has.before)) has.before = data;
      if (isSame(has.answered)) has.answered = data;
    }
  return part;
}

const CHOSEN = `username = $1 and (stamp > $2 or part in (select jsonb_array_elements_text($3::jsonb)::int))`;
const choose = (username: string, ids: readonly string[], since: number) => [
  username,
  since,
  JSON.stringify([...new Set(ids.map(numberOf))]),
];

/** How many bytes `KeptRecords.load` would have to unpack. */
export async function measureParts(sql: Sql, ...chosen: Parameters<typeof choose>): Promise<number> {
  const [{ bytes }] = await sql.query<{ bytes: number }>(
    `select coalesce(sum(size), 0)::float8 as bytes from backup_parts where ${CHOSEN}`,
    choose(...chosen),
  );
  return bytes;
}

/** The records of one backup account, read and stored within a transaction. */
export class KeptRecords {
  private readonly parts = new Map<number, Part>();
  private readonly changed = new Set<number>();

  constructor(
    private readonly sql: Sql,
    private readonly username: string,
  ) {}

  /** Reads the parts that contain these ids, and all parts that changed after `since`. */
  async load(ids: readonly string[], since: number): Promise<void> {
    const rows = await this.sql.query<{ part: number; content: Uint8Array }>(
      `select part, content from backup_parts where ${CHOSEN}`,
      choose(this.username, ids, since),
    );
    // Parts that this transaction has already read may have changes, so they aren't replaced.
    for (const { part, content } of rows) {
      if (this.parts.has(part)) continue;
      await letOthersWork();
      this.parts.set(part, unpack(content));
    }
  }

  /** All records that have been read. */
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

  async store(): Promise<void> {
    if (this.changed.size === 0) return;
    const rows = [];
    for (const number of this.changed) {
      await letOthersWork();
      const part = this.parts.get(number) ?? {};
      const stamp = Math.max(0, ...Object.values(part).map((record) => record.stamp));
      const text = Buffer.from(pack(part));
      rows.push({ part: number, stamp, size: text.length, content: deflateSync(text).toString('base64') });
    }
    await this.sql.query(
      `insert into backup_parts (username, part, stamp, size, content)
        select $1, part, stamp, size, decode(content, 'base64')
        from jsonb_to_recordset($2::jsonb) as row(part int, stamp bigint, size int, content text)
        on conflict (username, part)
          do update set stamp = excluded.stamp, size = excluded.size, content = excluded.content`,
      [this.username, JSON.stringify(rows)],
    );
    const [{ bytes }] = await this.sql.query<{ bytes: number }>(
      'select sum(size)::float8 as bytes from backup_parts where username = $1',
      [this.username],
    );
    if (bytes > MOST_BYTES) throw new CallError('resource-exhausted', 'This is more than a player has.');
  }
}

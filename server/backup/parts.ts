import { createHash } from 'node:crypto';
import { deflateSync, inflateSync } from 'node:zlib';
import type { BackupRecord } from '../../shared/records/backup';
import type { Sql } from '../database/database';
import { CallError } from '../errors';
import { type Key, type Known, partsOf, type Stored } from './sync';

/** A change rewrites only its part. The migration counts with this number too. */
const PARTS = 64;
/** Unpacked, bytes. Ten profiles that know all places of the world need less. */
const MOST_BYTES = 40_000_000;

/** A record as the account has it, and what each device has of it. */
interface Kept extends Stored {
  known: Record<string, Known>;
}

type Part = Record<Key, Kept>;

const numberOf = (id: string) => createHash('md5').update(id).digest()[0] % PARTS;

/** Stands for the record as the account has it, which is mostly what a device has too. */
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

/** The migration has left plain text, which begins with "{". */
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

/** The records of one backup account, within a transaction. */
export class KeptRecords {
  private readonly parts = new Map<number, Part>();
  private readonly changed = new Set<number>();

  constructor(
    private readonly sql: Sql,
    private readonly username: string,
  ) {}

  /** Reads the parts with some ids, and all that have changed since a time. */
  async load(ids: readonly string[], since: number): Promise<void> {
    const rows = await this.sql.query<{ part: number; content: Uint8Array }>(
      `select part, content from backup_parts
        where username = $1 and (stamp > $2 or part in (select jsonb_array_elements_text($3::jsonb)::int))`,
      [this.username, since, JSON.stringify([...new Set(ids.map(numberOf))])],
    );
    // What this transaction has changed stays.
    for (const { part, content } of rows) if (!this.parts.has(part)) this.parts.set(part, unpack(content));
  }

  /** What has been read. */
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
    const rows = Array.from(this.changed, (number) => {
      const part = this.parts.get(number) ?? {};
      const stamp = Math.max(0, ...Object.values(part).map((record) => record.stamp));
      const text = Buffer.from(pack(part));
      return { part: number, stamp, size: text.length, content: deflateSync(text).toString('base64') };
    });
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

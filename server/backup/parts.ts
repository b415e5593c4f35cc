import { createHash } from 'node:crypto';
import { deflateSync, inflateSync } from 'node:zlib';
import type { Sql } from '../database/database';
import { CallError } from '../errors';
import { type Key, type Known, partsOf, type Stored } from './sync';

/** A change rewrites only its part. The migration counts with this number too. */
const PARTS = 64;
/** More than all places of the world take on several devices, bytes. */
const MOST_BYTES = 20_000_000;

/** A record as the account has it, and what each device has of it: mostly the same, which costs nothing here. */
interface Kept extends Stored {
  known: Record<string, Known>;
}

type Part = Record<Key, Kept>;

const numberOf = (id: string) => createHash('md5').update(id).digest()[0] % PARTS;

/** The migration has left plain text, which begins with "{". */
const unpack = (content: Uint8Array): Part =>
  JSON.parse(Buffer.from(content[0] === 0x7b ? content : inflateSync(content)).toString());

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
    for (const { part, content } of rows) this.parts.set(part, unpack(content));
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
      return { part: number, stamp, content: deflateSync(JSON.stringify(part)).toString('base64') };
    });
    await this.sql.query(
      `insert into backup_parts
        select $1, part, stamp, decode(content, 'base64')
        from jsonb_to_recordset($2::jsonb) as row(part int, stamp bigint, content text)
        on conflict (username, part) do update set stamp = excluded.stamp, content = excluded.content`,
      [this.username, JSON.stringify(rows)],
    );
    const [{ bytes }] = await this.sql.query<{ bytes: number }>(
      'select sum(octet_length(content))::float8 as bytes from backup_parts where username = $1',
      [this.username],
    );
    if (bytes > MOST_BYTES) throw new CallError('resource-exhausted', 'This is more than a player has.');
  }
}

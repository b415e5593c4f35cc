import { MOST_WRITES_UNDER_WAY } from '../../shared/messages';
import { applyWrite, type Fields, type Write } from '../../shared/rules/changes';
import { Conflict, type Sql } from '../database/database';
import { isUnavailable } from '../database/health';
import { CallError } from '../errors';
import { splitPath } from './rights';
import type { Stored } from './watches';

/** A document that is locked until the transaction ends. */
export interface Held {
  before: Stored;
  after: Stored;
  /** The ids of the document's last writes. */
  writes: string[];
}

/** What a part of a transaction gave, or the error with which it refused. */
export type Outcome = { answer: unknown } | { error: unknown };

/** A hundred players have answered all countries of the world in less. */
const MOST_BYTES = 10_000_000;

/** The record as it is stored. One that grows without end would hold up everybody with each change. */
export function toText(record: Fields): string {
  const text = JSON.stringify(record);
  if (text.length <= MOST_BYTES) return text;
  throw new CallError('resource-exhausted', 'This document is full.');
}

/** The next version number. It also grows when a document is deleted and created again. */
export const nextVersion = (before: number) =>
  Math.max(before + 1, Date.now() * 1000 + Math.floor(Math.random() * 1000));

/** Locks documents, changes them in memory and stores them at the end. */
export class OpenTransaction {
  private readonly held = new Map<string, Promise<Held>>();
  private readonly now = Date.now();

  constructor(
    readonly sql: Sql,
    /** The id of the device's write, or an empty text for changes by the server. */
    private readonly id: string,
    private readonly table: (path: string) => string,
    /** The document as this process knows it, which may be older than the stored one. */
    private readonly known: (path: string) => Stored | null,
  ) {}

  hold(path: string): Promise<Held> {
    let held = this.held.get(path);
    if (!held) {
      held = this.load(path);
      this.held.set(path, held);
    }
    return held;
  }

  private async load(path: string): Promise<Held> {
    const known = this.known(path);
    // Only a version that this process doesn't know is read: a round of a whole class is large.
    const [row] = await this.sql.query<Stored & { writes: string[] }>(
      `select version, case when version <> $2 then data end as data, writes
        from ${this.table(path)} where path = $1 for update`,
      [path, known?.version ?? 0],
    );
    const before = row
      ? { version: row.version, data: row.data ?? known?.data ?? null }
      : { version: 0, data: null };
    return { before, after: before, writes: row?.writes ?? [] };
  }

  async write(change: Write): Promise<void> {
    const held = await this.hold(change.path);
    const data = applyWrite(held.after.data, change, this.now);
    if (data === undefined) throw new CallError('not-found', `There is no document "${change.path}".`);
    held.after = { version: nextVersion(held.after.version), data };
  }

  /** Runs a part of the transaction. One that throws a `CallError` leaves no change behind. */
  async attempt(run: () => Promise<unknown>): Promise<Outcome> {
    const held = async () => Promise.all(this.held.values());
    const before = new Map((await held()).map((document) => [document, document.after]));
    try {
      return { answer: await run() };
    } catch (error) {
      // After an error of the database the whole transaction has failed.
      if (!(error instanceof CallError) || isUnavailable(error)) throw error;
      for (const document of await held()) document.after = before.get(document) ?? document.before;
      return { error };
    }
  }

  /** `check` gives each record as it has to be stored, or throws. */
  async store(check: (path: string, record: Fields) => Fields): Promise<[path: string, Held][]> {
    const changed: [path: string, Held][] = [];
    for (const [path, holding] of this.held) {
      const held = await holding;
      if (held.after.version === held.before.version) continue;
      if (held.after.data) held.after = { ...held.after, data: check(path, held.after.data) };
      const writes = this.id ? [this.id, ...held.writes].slice(0, MOST_WRITES_UNDER_WAY) : held.writes;
      await this.storeOne(path, held.before.data, held.after, writes);
      changed.push([path, held]);
    }
    return changed;
  }

  private async storeOne(
    path: string,
    before: Fields | null,
    after: Stored,
    writes: string[],
  ): Promise<void> {
    const table = this.table(path);
    if (!after.data) {
      await this.sql.query(`delete from ${table} where path = $1`, [path]);
      return;
    }
    const values = [path, toText(after.data), after.version, writes];
    if (before) {
      await this.sql.query(
        `update ${table} set data = $2::jsonb, version = $3, writes = $4, changed = now() where path = $1`,
        values,
      );
      return;
    }
    // A missing row can't be locked, so another process may have created it meanwhile.
    const created = await this.sql.query(
      `insert into ${table} (path, data, version, writes, collection) values ($1, $2::jsonb, $3, $4, $5)
        on conflict do nothing returning path`,
      [...values, splitPath(path).collection],
    );
    if (created.length === 0) throw new Conflict();
  }
}

import type { CollectionPath, DocumentPath } from '../../shared/records/common';
import {
  applyWrite,
  compareFields,
  type Fields,
  toChanges,
  toFields,
  type Updates,
  type Writable,
  type Write,
} from '../../shared/rules/changes';
import { Conflict, type Database, type Sql } from '../database/database';
import { CallError } from '../errors';
import { Replacements, WRITES_KEPT } from './replacements';
import { type Change, type Collections, checkRecord, denied, type Player, Rights, splitPath } from './rights';
import { Turns } from './turns';
import { type Stored, Watches } from './watches';

/** The documents of one transaction. A service's own tables can change with them through `sql`. */
export interface Transaction {
  readonly sql: Sql;
  /** The record as it stands now, with the changes of this transaction. Nobody else changes it until the end. */
  get<R>(path: DocumentPath<R>): Promise<R | null>;
  set<R>(path: DocumentPath<R>, record: Writable<R>): Promise<void>;
  /** Changes fields of an existing document; a missing one is an error. */
  update<R>(path: DocumentPath<R>, updates: Updates<R>): Promise<void>;
  delete(path: DocumentPath): Promise<void>;
}

interface Held {
  before: Stored;
  after: Stored;
  /** The last writes that this document got. */
  writes: string[];
}

type Follower = (id: string, before: unknown, after: unknown) => void;

export type Versions = Record<string, number>;

/** Greater than the version before, also when the document was deleted in between. */
const nextVersion = (before: number) =>
  Math.max(before + 1, Date.now() * 1000 + Math.floor(Math.random() * 1000));

export class Documents {
  readonly rights: Rights;
  private readonly watches: Watches;
  private readonly turns = new Turns();
  private readonly followers = new Map<string, Follower>();
  private readonly replacements;

  constructor(
    private readonly database: Database,
    collections: Collections,
  ) {
    this.rights = new Rights(collections);
    this.replacements = {
      documents: new Replacements(database, 'documents'),
      live_documents: new Replacements(database, 'live_documents', 10),
    };
    this.watches = new Watches(database, (path) => this.table(path));
  }

  private table(path: string): 'documents' | 'live_documents' {
    return this.rights.ofDocument(path).rights.live ? 'live_documents' : 'documents';
  }

  async get<R>(path: DocumentPath<R>): Promise<R | null> {
    return (await this.read(path)).data as R | null;
  }

  async read(path: string): Promise<Stored> {
    const [row] = await this.database.query<Stored>(
      `select version, data from ${this.table(path)} where path = $1`,
      [path],
    );
    return row ?? { version: 0, data: null };
  }

  /** Whether a player may read a document at all, as far as that depends on another one. */
  async mayOpen(who: Player | null, path: string): Promise<boolean> {
    const { rights, ids } = this.rights.ofDocument(path);
    const other = rights.readersOf?.(ids);
    if (!other) return true;
    const { data } = await this.read(other);
    return data !== null && this.rights.mayRead(who, other, data);
  }

  /** For the server's own work: rights aren't asked. */
  async transaction<T>(work: (transaction: Transaction) => Promise<T>): Promise<T> {
    return this.run('', async (open) => {
      const write = (change: Write) => open.write(change);
      return work({
        sql: open.sql,
        get: async <R>(path: DocumentPath<R>) => (await open.hold(path)).after.data as R | null,
        set: (path, record) => write({ path, set: toFields(record as object) }),
        update: (path, updates) => write({ path, update: toChanges(updates) }),
        delete: (path) => write({ path, delete: true }),
      });
    });
  }

  /**
   * A player's changes, all or none. `stored` gets the versions that the documents have now, before any listener hears
   * of them.
   */
  async write(
    who: Player,
    id: string,
    changes: Write[],
    stored: (versions: Versions) => void,
  ): Promise<void> {
    // All who write lock in the same order, so that they don't wait for each other in a circle.
    const paths = [...new Set(changes.map((change) => change.path))].sort();
    const [path = ''] = paths;
    if (paths.length > 1) await this.writeLocked(who, id, paths, changes, stored);
    else
      await this.turns.wait(path, async () => {
        if (!(await this.writeAtOnce(who, id, path, changes, stored)))
          await this.writeLocked(who, id, paths, changes, stored);
      });
  }

  /**
   * Most writes change a document that somebody follows. What stands there is known, and one statement stores the
   * change if that is still true. Else, or if anything is wrong, it gives false and has done nothing.
   */
  private async writeAtOnce(
    who: Player,
    id: string,
    path: string,
    changes: Write[],
    stored: (versions: Versions) => void,
  ): Promise<boolean> {
    const before = this.watches.now(path);
    if (!before?.data) return false;
    const now = Date.now();
    let data: Fields | null | undefined = before.data;
    for (const change of changes) data = data && applyWrite(data, change, now);
    if (!data) return false;
    const get = async <R>(other: DocumentPath<R>) =>
      (this.watches.now(other) ?? (await this.read(other))).data as R | null;
    const checked = await this.check(who, path, before.data, data, get).catch(() => null);
    if (!checked) return false;
    const after = { version: nextVersion(before.version), data: checked };
    const isStored = await this.replacements[this.table(path)].store({
      path,
      before: before.version,
      data: JSON.stringify(checked),
      version: after.version,
      write: id,
    });
    if (!isStored) return false;
    stored({ [path]: after.version });
    this.tell(path, before, after);
    return true;
  }

  private async writeLocked(
    who: Player,
    id: string,
    paths: string[],
    changes: Write[],
    stored: (versions: Versions) => void,
  ): Promise<void> {
    await this.run(
      id,
      async (open) => {
        const hold = (path: string) => open.hold(path);
        const held = new Map<string, Held>();
        for (const path of paths) held.set(path, await hold(path));
        const versions = () =>
          Object.fromEntries([...held].map(([path, { after }]) => [path, after.version]));
        if ([...held.values()].some(({ writes }) => writes.includes(id))) return versions();
        for (const change of changes) await open.write(change);
        const get = async <R>(path: DocumentPath<R>) => (await hold(path)).after.data as R | null;
        for (const [path, { before, after }] of held) {
          const data = await this.check(who, path, before.data, after.data, get);
          const document = held.get(path);
          if (document) document.after = { ...after, data };
        }
        return versions();
      },
      stored,
    );
  }

  /** The record as it may be stored; others are refused. */
  private async check(
    who: Player,
    path: string,
    before: Fields | null,
    wanted: Fields | null,
    get: Change<unknown>['get'],
  ): Promise<Fields | null> {
    const { rights, ids } = this.rights.ofDocument(path);
    const after = wanted && checkRecord(rights, wanted);
    const changed = before && after ? compareFields(before, after) : [];
    if (await rights.write?.(who, { before, after, changed, ids, get })) return after;
    throw denied();
  }

  private async run<T>(
    id: string,
    work: (open: OpenTransaction) => Promise<T>,
    stored: (result: T) => void = () => {},
  ): Promise<T> {
    let changed: [path: string, Held][] = [];
    const result = await this.database.transaction(async (sql) => {
      const open = new OpenTransaction(sql, id, (path) => this.table(path));
      const answer = await work(open);
      changed = await open.store();
      return answer;
    });
    stored(result);
    for (const [path, { before, after }] of changed) this.tell(path, before, after);
    return result;
  }

  private tell(path: string, before: Stored, after: Stored): void {
    this.watches.tell(path, before, after);
    const { collection, id } = splitPath(path);
    this.followers.get(collection)?.(id, before.data, after.data);
  }

  /** Runs after each change in a collection, in the process that has stored it and there alone. One follower each. */
  follow<R>(
    collection: CollectionPath<R>,
    run: (id: string, before: R | null, after: R | null) => void,
  ): void {
    this.followers.set(collection, run as Follower);
  }

  /** Documents of a collection by the order of their ids. */
  async query<R>(
    collection: CollectionPath<R>,
    { where = {}, from, to }: { where?: Record<string, unknown>; from?: string; to?: string } = {},
    most = 1000,
  ): Promise<{ id: string; data: R }[]> {
    const table = this.rights.find(collection).rights.live ? 'live_documents' : 'documents';
    // An index can hold the texts of one field, but not all that a record may contain.
    const [name = null, text = null] =
      Object.entries(where).find(([, value]) => typeof value === 'string') ?? [];
    const rows = await this.database.query<{ path: string; data: R }>(
      `select path, data from ${table} where collection = $1 and data @> $2::jsonb
        and ($6::text is null or data ->> $6 = $7)
        and path >= $3 and ($4::text is null or path <= $4) order by path limit $5`,
      [
        collection,
        JSON.stringify(where),
        `${collection}/${from ?? ''}`,
        to === undefined ? null : `${collection}/${to}`,
        most,
        name,
        text,
      ],
    );
    return rows.map((row) => ({ id: splitPath(row.path).id, data: row.data }));
  }

  /** Calls back with the document as it is now, and again whenever it has changed, until the returned function runs. */
  watch(path: string, changed: Parameters<Watches['watch']>[1]): () => void {
    return this.watches.watch(path, changed);
  }

  stop(): void {
    this.watches.stop();
  }
}

class OpenTransaction {
  private readonly held = new Map<string, Promise<Held>>();
  private readonly now = Date.now();

  constructor(
    readonly sql: Sql,
    private readonly id: string,
    private readonly table: (path: string) => string,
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
    const [row] = await this.sql.query<Stored & { writes: string[] }>(
      `select version, data, writes from ${this.table(path)} where path = $1 for update`,
      [path],
    );
    const before = row ? { version: row.version, data: row.data } : { version: 0, data: null };
    return { before, after: before, writes: row?.writes ?? [] };
  }

  async write(change: Write): Promise<void> {
    const held = await this.hold(change.path);
    const data = applyWrite(held.after.data, change, this.now);
    if (data === undefined) throw new CallError('not-found', `There is no document "${change.path}".`);
    held.after = { version: nextVersion(held.after.version), data };
  }

  async store(): Promise<[path: string, Held][]> {
    const changed: [path: string, Held][] = [];
    for (const [path, holding] of this.held) {
      const held = await holding;
      if (held.after.version === held.before.version) continue;
      const writes = this.id ? [this.id, ...held.writes].slice(0, WRITES_KEPT) : held.writes;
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
    const values = [path, JSON.stringify(after.data), after.version, writes];
    if (before) {
      await this.sql.query(
        `update ${table} set data = $2::jsonb, version = $3, writes = $4 where path = $1`,
        values,
      );
      return;
    }
    // A missing row can't be locked: somebody else may have created it since.
    const created = await this.sql.query(
      `insert into ${table} (path, data, version, writes, collection) values ($1, $2::jsonb, $3, $4, $5)
        on conflict do nothing returning path`,
      [...values, splitPath(path).collection],
    );
    if (created.length === 0) throw new Conflict();
  }
}

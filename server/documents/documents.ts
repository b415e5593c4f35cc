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
import type { Guesser } from '../accounts/limits';
import type { Database, Sql } from '../database/database';
import { Replacements } from './replacements';
import { type Change, type Collections, checkRecord, denied, type Player, Rights, splitPath } from './rights';
import { type Held, nextVersion, OpenTransaction } from './transaction';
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

type Follower = (id: string, before: unknown, after: unknown) => void;
type ReaderFollower = (id: string, who: Guesser) => void;

type Versions = Record<string, number>;

interface PlayersWrite {
  who: Player;
  /** The same when a device sends it again. */
  id: string;
  changes: Write[];
  /** Gets the versions that the documents have now, before any listener hears of them. */
  stored(versions: Versions): void;
}

export class Documents {
  readonly rights: Rights;
  private readonly watches: Watches;
  private readonly turns = new Turns();
  /** What will be stored together in the next turn of a document. */
  private readonly next = new Map<string, { requests: PlayersWrite[]; storing: Promise<PlayersWrite[]> }>();
  private readonly followers = new Map<string, Follower>();
  private readonly readerFollowers = new Map<string, ReaderFollower>();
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
  async transaction<T>(run: (transaction: Transaction) => Promise<T>): Promise<T> {
    return this.run('', async (open) => {
      const write = (change: Write) => open.write(change);
      return run({
        sql: open.sql,
        get: async <R>(path: DocumentPath<R>) => (await open.hold(path)).after.data as R | null,
        set: (path, record) => write({ path, set: toFields(record as object) }),
        update: (path, updates) => write({ path, update: toChanges(updates) }),
        delete: (path) => write({ path, delete: true }),
      });
    });
  }

  /** A player's changes, all or none. */
  async write(request: PlayersWrite): Promise<void> {
    // All who write lock in the same order, so that they don't wait for each other in a circle.
    const paths = [...new Set(request.changes.map(({ path }) => path))].sort();
    const [path = ''] = paths;
    if (paths.length > 1) await this.writeLocked(request, paths);
    else if (!(await this.writeTogether(request, path)))
      await this.turns.wait(path, () => this.writeLocked(request, paths));
  }

  /** What comes while a document is being stored goes in one go after that. False where it has to be locked. */
  private async writeTogether(request: PlayersWrite, path: string): Promise<boolean> {
    let next = this.next.get(path);
    if (!next) {
      const requests: PlayersWrite[] = [];
      const storing = this.turns.wait(path, () => {
        this.next.delete(path);
        return this.writeAtOnce(requests, path);
      });
      next = { requests, storing };
      this.next.set(path, next);
    }
    next.requests.push(request);
    return (await next.storing).includes(request);
  }

  /**
   * Most writes change a document that somebody follows. What stands there is known, and one statement stores the
   * changes if that is still true. Gives those that are stored; with the others something may be wrong.
   */
  private async writeAtOnce(requests: readonly PlayersWrite[], path: string): Promise<PlayersWrite[]> {
    const before = this.watches.now(path);
    if (!before?.data) return [];
    const get = async <R>(other: DocumentPath<R>) =>
      (this.watches.now(other) ?? (await this.read(other))).data as R | null;
    const now = Date.now();
    let { data } = before;
    const fitting = new Map<string, PlayersWrite>();
    for (const request of requests) {
      let wanted: Fields | null | undefined = data;
      for (const change of request.changes) wanted = wanted && applyWrite(wanted, change, now);
      // The same may have come twice, over an old line and a new one.
      if (!wanted || fitting.has(request.id)) continue;
      const checked = await this.check(request.who, path, data, wanted, get).catch(() => null);
      if (!checked) continue;
      data = checked;
      fitting.set(request.id, request);
    }
    if (fitting.size === 0) return [];
    const after = { version: nextVersion(before.version), data };
    const isStored = await this.replacements[this.table(path)].store({
      path,
      before: before.version,
      data: JSON.stringify(data),
      version: after.version,
      writes: [...fitting.keys()],
    });
    if (!isStored) return [];
    const stored = [...fitting.values()];
    for (const request of stored) request.stored({ [path]: after.version });
    this.notify(path, before, after);
    return stored;
  }

  private async writeLocked({ who, id, changes, stored }: PlayersWrite, paths: string[]): Promise<void> {
    const change = async (open: OpenTransaction): Promise<Versions> => {
      const documents: [path: string, Held][] = [];
      for (const path of paths) documents.push([path, await open.hold(path)]);
      const isRepeated = documents.some(([, { writes }]) => writes.includes(id));
      if (!isRepeated) {
        for (const change of changes) {
          // Players learn no more of what is missing than of what belongs to others.
          if ('update' in change && !(await open.hold(change.path)).after.data) throw denied();
          await open.write(change);
        }
        const get = async <R>(path: DocumentPath<R>) => (await open.hold(path)).after.data as R | null;
        for (const [path, held] of documents) {
          const data = await this.check(who, path, held.before.data, held.after.data, get);
          held.after = { ...held.after, data };
        }
      }
      return Object.fromEntries(documents.map(([path, { after }]) => [path, after.version]));
    };
    await this.run(id, change, stored);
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
    change: (open: OpenTransaction) => Promise<T>,
    stored: (result: T) => void = () => {},
  ): Promise<T> {
    let changed: [path: string, Held][] = [];
    const result = await this.database.transaction(async (sql) => {
      const open = new OpenTransaction(sql, id, (path) => this.table(path));
      const answer = await change(open);
      // Those of players have been checked. One that is stored all the same would refuse every later change.
      changed = await open.store((path, record) =>
        id ? record : checkRecord(this.rights.ofDocument(path).rights, record),
      );
      return answer;
    });
    stored(result);
    for (const [path, { before, after }] of changed) this.notify(path, before, after);
    return result;
  }

  private notify(path: string, before: Stored, after: Stored): void {
    this.watches.notify(path, before, after);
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

  /** Runs when somebody opens a document of a collection. One follower each. */
  followReaders(collection: CollectionPath, run: ReaderFollower): void {
    this.readerFollowers.set(collection, run);
  }

  tellReader(path: string, who: Guesser): void {
    const { collection, id } = splitPath(path);
    this.readerFollowers.get(collection)?.(id, who);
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

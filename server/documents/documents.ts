import { setImmediate as letOthersWork } from 'node:timers/promises';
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
import { isUnavailable } from '../database/health';
import { Gatherings, Queues } from './queues';
import { Replacements } from './replacements';
import { type Change, type Collections, checkRecord, denied, type Player, Rights, splitPath } from './rights';
import { type Held, nextVersion, OpenTransaction, type Outcome, toText } from './transaction';
import { type Stored, Watches } from './watches';

/** Reads and changes documents in one transaction. */
export interface DocumentChanges {
  /** The record with this transaction's changes. It is locked until the transaction ends. */
  get<R>(path: DocumentPath<R>): Promise<R | null>;
  set<R>(path: DocumentPath<R>, record: Writable<R>): Promise<void>;
  /** Changes fields of an existing document. Throws when there is none. */
  update<R>(path: DocumentPath<R>, updates: Updates<R>): Promise<void>;
  delete(path: DocumentPath): Promise<void>;
}

/** `sql` changes a service's own tables along with the documents. */
export interface Transaction extends DocumentChanges {
  readonly sql: Sql;
}

/** A part of a transaction that others share. */
type Work = (changes: DocumentChanges) => Promise<unknown>;

type Follower = (id: string, before: unknown, after: unknown) => void;
type ReaderFollower = (id: string, who: Guesser) => void;

type Versions = Record<string, number>;

/** A query finds no more documents. */
const MOST_FOUND = 1000;

interface PlayersWrite {
  who: Player;
  /** Stays the same when a device sends the write again. */
  id: string;
  changes: Write[];
  /** Receives the new versions of the documents before any listener is notified. */
  stored(versions: Versions): void;
}

/** A request that has reached this process needs fewer turns of the event loop to get to its work. */
const TURNS_TO_COME = 10;

/**
 * Waits until nothing more arrives at once. No request gets in while an embedded database works, so many may come after
 * it.
 */
async function gather(all: readonly unknown[]): Promise<void> {
  for (let [count, turns] = [0, 0]; turns < TURNS_TO_COME; turns++) {
    await letOthersWork();
    if (all.length > count) turns = 0;
    count = all.length;
  }
}

const changesOf = (open: OpenTransaction): DocumentChanges => ({
  get: async <R>(path: DocumentPath<R>) => (await open.hold(path)).after.data as R | null,
  set: (path, record) => open.write({ path, set: toFields(record as object) }),
  update: (path, updates) => open.write({ path, update: toChanges(updates) }),
  delete: (path) => open.write({ path, delete: true }),
});

export class Documents {
  readonly rights: Rights;
  private readonly watches: Watches;
  private readonly queues = new Queues();
  /** For each document, the players' writes that will be stored together next. */
  private readonly writes = new Gatherings<PlayersWrite, PlayersWrite[]>(
    this.queues,
    (path) => this.replacements[this.table(path)].rested,
    // One player's impossible change refuses nobody else's: each is tried alone then.
    (requests, path) => this.writeAtOnce(requests, path).catch(() => []),
  );
  /** The same for changes by the server itself. */
  private readonly works = new Gatherings<Work, Map<Work, Outcome>>(
    this.queues,
    (_, works) => gather(works),
    (works) => this.workTogether(works),
  );
  private readonly followers = new Map<string, Follower[]>();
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

  /** Whether a player may open a document whose readers are those of another document. Gives true for all others. */
  async mayOpen(who: Player | null, path: string): Promise<boolean> {
    const other = this.rights.findReaders(path);
    if (!other) return true;
    const { data } = await this.read(other);
    return data !== null && this.rights.mayRead(who, other, data);
  }

  /** For changes by the server itself, which needs no rights. */
  async transaction<T>(run: (transaction: Transaction) => Promise<T>): Promise<T> {
    return this.run('', (open) => run({ sql: open.sql, ...changesOf(open) }));
  }

  /**
   * Like `transaction`, for what many players do to the same document at the same moment. All that arrives while one
   * transaction runs is done by the next, one after the other. What throws a `CallError` changes nothing.
   */
  async together<T>(path: string, run: (changes: DocumentChanges) => Promise<T>): Promise<T> {
    const outcome = (await this.works.add(path, run)).get(run);
    if (outcome && 'error' in outcome) throw outcome.error;
    return outcome?.answer as T;
  }

  private async workTogether(works: readonly Work[]): Promise<Map<Work, Outcome>> {
    try {
      return await this.run('', async (open) => {
        const outcomes = new Map<Work, Outcome>();
        for (const work of works) outcomes.set(work, await open.attempt(() => work(changesOf(open))));
        return outcomes;
      });
    } catch (error) {
      if (works.length === 1 || isUnavailable(error)) return new Map(works.map((work) => [work, { error }]));
      // One player's impossible change refuses nobody else's: each is tried alone then.
      const outcomes = new Map<Work, Outcome>();
      for (const work of works) outcomes.set(work, (await this.workTogether([work])).get(work) ?? { error });
      return outcomes;
    }
  }

  /** Stores all changes of a player's write or none. */
  async write(request: PlayersWrite): Promise<void> {
    // All writes lock documents in the same order, so that they can't deadlock.
    const paths = [...new Set(request.changes.map(({ path }) => path))].sort();
    const [path = ''] = paths;
    if (paths.length > 1) await this.writeLocked(request, paths);
    // Writes to one document that arrive while it is being stored are stored together afterwards.
    else if (!(await this.writes.add(path, request)).includes(request))
      await this.queues.wait(path, () => this.writeLocked(request, paths));
  }

  /**
   * Stores writes with one statement and without a lock. It works when this process follows the document, as it mostly
   * does, and nobody else has changed it. Gives the writes that were stored; the others have to be checked one by one.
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
      // A device that reconnects may have sent the same write twice.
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
      data: toText(data),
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
          // A missing document gives the same error as a forbidden one, so that players can't find out which exist.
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

  /** Gives the record as it will be stored. Throws when the player may not make this change. */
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
      const open = new OpenTransaction(
        sql,
        id,
        (path) => this.table(path),
        (path) => this.watches.now(path),
      );
      const answer = await change(open);
      // Checks the server's own records as well: a wrong one would make every later change of it fail.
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
    for (const run of this.followers.get(collection) ?? []) run(id, before.data, after.data);
  }

  /** `run` is called after each change in a collection, only in the process that stored it. */
  follow<R>(
    collection: CollectionPath<R>,
    run: (id: string, before: R | null, after: R | null) => void,
  ): void {
    this.followers.set(collection, [...(this.followers.get(collection) ?? []), run as Follower]);
  }

  /** `run` is called when somebody opens a document of a collection. A collection has one follower. */
  followReaders(collection: CollectionPath, run: ReaderFollower): void {
    this.readerFollowers.set(collection, run);
  }

  notifyReader(path: string, who: Guesser): void {
    const { collection, id } = splitPath(path);
    this.readerFollowers.get(collection)?.(id, who);
  }

  /** Finds documents by the values of fields and with ids in a range, ordered by id. */
  async query(
    collection: string,
    where: Record<string, unknown>,
    from?: string,
    to?: string,
  ): Promise<{ id: string; data: Fields }[]> {
    const table = this.rights.find(collection).rights.live ? 'live_documents' : 'documents';
    // There is an index on text fields, but none on whole records, which may be too long for one.
    const [name = null, text = null] =
      Object.entries(where).find(([, value]) => typeof value === 'string') ?? [];
    const rows = await this.database.query<{ path: string; data: Fields }>(
      `select path, data from ${table} where collection = $1 and data @> $2::jsonb
        and ($6::text is null or data ->> $6 = $7)
        and path >= $3 and ($4::text is null or path <= $4) order by path limit $5`,
      [
        collection,
        JSON.stringify(where),
        `${collection}/${from ?? ''}`,
        to === undefined ? null : `${collection}/${to}`,
        MOST_FOUND,
        name,
        text,
      ],
    );
    return rows.map((row) => ({ id: splitPath(row.path).id, data: row.data }));
  }

  /** Calls `changed` with the present document and after every change, until the returned function is called. */
  watch(path: string, changed: Parameters<Watches['watch']>[1]): () => void {
    return this.watches.watch(path, changed);
  }

  stop(): void {
    this.watches.stop();
  }
}

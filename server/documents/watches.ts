import { applyChanges, compareFields, type FieldChange, type Fields } from '../../shared/rules/changes';
import type { Database } from '../database/database';

/** A document with its version; `data` is null when there is none. */
export interface Stored {
  version: number;
  data: Fields | null;
}

/** The changes between two versions. */
export interface Patch {
  from: number;
  changes: FieldChange[];
}

export type Changed = (now: Stored, patch: Patch | undefined) => void;

interface Watched {
  /** Null until the document has been read. */
  now: Stored | null;
  listeners: Set<Changed>;
}

type News = { path: string; version: number; patch?: Patch };

/** How often this process checks for missed changes, ms. */
const LOOK_AGAIN = 5000;

/**
 * The documents that somebody follows in this process. Other processes send small changes along with their notices.
 * After a large change, or when notices may have been missed, the document is read again.
 */
export class Watches {
  private readonly watched = new Map<string, Watched>();
  private readonly stale = new Set<string>();
  private reading = false;
  private readonly timer: NodeJS.Timeout | undefined;

  constructor(
    private readonly database: Database,
    private readonly table: (path: string) => string,
  ) {
    const { bus } = database;
    bus.on<News>('documents', (news) => this.receive(news));
    bus.onGap(() => this.lookAgain());
    if (bus.reachesOthers) this.timer = setInterval(() => this.lookAgain(), LOOK_AGAIN);
  }

  stop(): void {
    clearInterval(this.timer);
  }

  /** The latest version that this process knows, or null when nobody follows the document. */
  now(path: string): Stored | null {
    return this.watched.get(path)?.now ?? null;
  }

  watch(path: string, changed: Changed): () => void {
    const watched = this.watched.get(path) ?? { now: null, listeners: new Set() };
    this.watched.set(path, watched);
    watched.listeners.add(changed);
    if (watched.now) changed(watched.now, undefined);
    else this.readAnew(path);
    return () => {
      watched.listeners.delete(changed);
      if (watched.listeners.size === 0 && this.watched.get(path) === watched) this.watched.delete(path);
    };
  }

  /** Informs the listeners in all processes about a change that this one has stored. */
  notify(path: string, before: Stored, now: Stored): void {
    const watched = this.watched.get(path);
    const { bus } = this.database;
    if (!watched && !bus.reachesOthers) return;
    const patch = before.data &&
      now.data && { from: before.version, changes: compareFields(before.data, now.data) };
    if (watched) this.change(watched, now, patch ?? undefined);
    const { version } = now;
    if (!patch || !bus.notify<News>('documents', { path, version, patch }))
      bus.notify<News>('documents', { path, version });
  }

  private receive({ path, version, patch }: News): void {
    const watched = this.watched.get(path);
    if (!watched || (watched.now && watched.now.version >= version)) return;
    if (patch && watched.now?.data && watched.now.version === patch.from)
      this.change(watched, { version, data: applyChanges(watched.now.data, patch.changes, 0) }, patch);
    else this.readAnew(path);
  }

  private change(watched: Watched, now: Stored, patch?: Patch): void {
    // A notice may arrive after a newer version has been read.
    if (watched.now && watched.now.version >= now.version) return;
    const follows = patch?.from === watched.now?.version;
    watched.now = now;
    for (const listener of [...watched.listeners]) listener(now, follows ? patch : undefined);
  }

  private readAnew(path: string): void {
    this.stale.add(path);
    if (this.reading) return;
    this.reading = true;
    // Waits a moment, so that several documents are read by one query.
    setImmediate(async () => {
      while (this.stale.size > 0) {
        await this.readStale().catch(async (error) => {
          console.warn(`documents: ${error.message}`);
          await new Promise((resolve) => setTimeout(resolve, 1000));
        });
      }
      this.reading = false;
    });
  }

  private async readStale(): Promise<void> {
    const asked = [...this.stale].map((path) => ({ path, before: this.watched.get(path)?.now }));
    this.stale.clear();
    try {
      const rows = await this.select<Stored & { path: string }>('path, version, data', asked);
      for (const { path, before } of asked) {
        const watched = this.watched.get(path);
        if (!watched) continue;
        const row = rows.get(path);
        if (row) this.change(watched, { version: row.version, data: row.data });
        // The document has changed since the query began, so it has to be read again to know whether it is gone.
        else if (watched.now !== before) this.stale.add(path);
        else if (!watched.now) this.change(watched, { version: 0, data: null });
        else if (watched.now.data) this.change(watched, { version: watched.now.version + 1, data: null });
      }
    } catch (error) {
      for (const { path } of asked) this.stale.add(path);
      throw error;
    }
  }

  /** Reads only the versions, and then the documents that have changed. */
  private async lookAgain(): Promise<void> {
    const asked = [...this.watched].map(([path, { now }]) => ({ path, now }));
    if (asked.length === 0) return;
    try {
      const rows = await this.select<{ path: string; version: number }>('path, version', asked);
      for (const { path, now } of asked) {
        const version = rows.get(path)?.version;
        if (now && (version === undefined ? now.data : version > now.version)) this.readAnew(path);
      }
    } catch (error) {
      console.warn(`documents: ${error instanceof Error ? error.message : error}`);
    }
  }

  private async select<R extends { path: string }>(
    columns: string,
    asked: { path: string }[],
  ): Promise<Map<string, R>> {
    const found = new Map<string, R>();
    for (const table of ['documents', 'live_documents']) {
      const paths = asked.map(({ path }) => path).filter((path) => this.table(path) === table);
      if (paths.length === 0) continue;
      const text = `select ${columns} from ${table} where path = any($1)`;
      for (const row of await this.database.query<R>(text, [paths])) found.set(row.path, row);
    }
    return found;
  }
}

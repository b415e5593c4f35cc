import { MOST_WRITES_UNDER_WAY } from '../../shared/messages';
import type { Database } from '../database/database';

interface Replacement {
  path: string;
  /** The version that must still stand. */
  before: number;
  data: string;
  version: number;
  /** The write that this comes from; each counts once. */
  write: string;
}

const MOST_AT_ONCE = 200;

/**
 * Stores new versions of single documents. What comes while one statement runs goes together in the next, so that many
 * players cost the database little more than one.
 */
export class Replacements {
  private waiting: { replacement: Replacement; answer: (stored: boolean) => void }[] = [];
  private running = false;

  constructor(
    private readonly database: Database,
    private readonly table: string,
    /** Rests between two statements, ms, so that more comes together: for what changes all the time. */
    private readonly rest = 0,
  ) {}

  /** False when another version stands there by now, or when somebody else is about to change it. */
  store(replacement: Replacement): Promise<boolean> {
    return new Promise((answer) => {
      this.waiting.push({ replacement, answer });
      if (!this.running) void this.run();
    });
  }

  private async run(): Promise<void> {
    this.running = true;
    while (this.waiting.length > 0) {
      const some = this.waiting.splice(0, MOST_AT_ONCE);
      const replacements = some.map(({ replacement }) => replacement);
      const [only] = replacements;
      // Whatever went wrong, the caller tries the longer way and learns it there.
      const stored = await (replacements.length === 1 && only
        ? this.storeOne(only)
        : this.storeMany(replacements)
      ).catch(() => []);
      const paths = new Set(stored.map(({ path }) => path));
      for (const { replacement, answer } of some) answer(paths.has(replacement.path));
      if (this.rest > 0) await new Promise((resolve) => setTimeout(resolve, this.rest));
    }
    this.running = false;
  }

  private storeOne({ path, before, data, version, write }: Replacement): Promise<{ path: string }[]> {
    return this.database.query(
      `update ${this.table}
        set data = $3::jsonb, version = $4, writes = (array_prepend($5::text, writes))[1:${MOST_WRITES_UNDER_WAY}]
        where path = $1 and version = $2 and not ($5 = any(writes)) returning path`,
      [path, before, data, version, write],
    );
  }

  /** Waits for no locks: whoever holds one may be waiting for another of these documents. */
  private storeMany(all: Replacement[]): Promise<{ path: string }[]> {
    return this.database.query(
      `with free as (select path from ${this.table} where path = any($1) for update skip locked)
        update ${this.table} old set data = new.data::jsonb, version = new.version,
          writes = (array_prepend(new.write, old.writes))[1:${MOST_WRITES_UNDER_WAY}]
        from free join unnest($1::text[], $2::bigint[], $3::text[], $4::bigint[], $5::text[])
          as new (path, before, data, version, write) using (path)
        where old.path = free.path and old.version = new.before and not (new.write = any(old.writes))
        returning old.path`,
      [
        all.map(({ path }) => path),
        all.map(({ before }) => before),
        all.map(({ data }) => data),
        all.map(({ version }) => version),
        all.map(({ write }) => write),
      ],
    );
  }
}

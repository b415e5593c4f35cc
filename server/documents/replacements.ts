import { MOST_WRITES_UNDER_WAY } from '../../shared/messages';
import type { Database } from '../database/database';

interface Replacement {
  path: string;
  /** The version that has to be stored until now. */
  before: number;
  data: string;
  version: number;
  /** The ids of the writes in it, so that none is stored twice. */
  writes: string[];
}

const MOST_AT_ONCE = 200;
/** The longest pause between two statements, ms. One that waited for a database that was away may have taken far longer. */
const LONGEST_REST = 1000;
/** A document remembers the ids of its last writes, and of all that were stored together. */
const REMEMBERED = `[1:greatest(${MOST_WRITES_UNDER_WAY}, cardinality(new.writes))]`;

/**
 * Stores new versions of single documents. All that arrive while a statement runs are stored by the next one, so that
 * many players cost little more than one.
 */
export class Replacements {
  private waiting: { replacement: Replacement; answer: (stored: boolean) => void }[] = [];
  private running = false;
  /** Ends when the next statement may begin: whoever gathers changes can go on until then. */
  rested = Promise.resolve();

  constructor(
    private readonly database: Database,
    private readonly table: string,
    /** A pause between two statements, ms, so that documents that change all the time are stored less often. */
    private readonly rest = 0,
  ) {}

  /** Gives false when the document has another version by now, or is locked. */
  store(replacement: Replacement): Promise<boolean> {
    return new Promise((answer) => {
      this.waiting.push({ replacement, answer });
      if (!this.running) void this.run();
    });
  }

  private async run(): Promise<void> {
    this.running = true;
    while (this.waiting.length > 0) {
      const began = performance.now();
      const some = this.waiting.splice(0, MOST_AT_ONCE);
      const replacements = some.map(({ replacement }) => replacement);
      const [only] = replacements;
      // After any error the caller repeats the write with a lock and gets the error there.
      const stored = await (replacements.length === 1 && only
        ? this.storeOne(only)
        : this.storeMany(replacements)
      ).catch(() => []);
      const paths = new Set(stored.map(({ path }) => path));
      for (const { replacement, answer } of some) answer(paths.has(replacement.path));
      if (this.rest === 0) continue;
      // While an embedded database works nothing arrives, so what does needs as much time after it.
      const rest = Math.max(this.rest, Math.min(performance.now() - began, LONGEST_REST));
      this.rested = new Promise((resolve) => setTimeout(resolve, rest));
      await this.rested;
    }
    this.running = false;
  }

  private storeOne({ path, before, data, version, writes }: Replacement): Promise<{ path: string }[]> {
    return this.database.query(
      `update ${this.table} old
        set data = $3::jsonb, version = $4, writes = (new.writes || old.writes)${REMEMBERED}, changed = now()
        from (select $5::text[] as writes) new
        where path = $1 and version = $2 and not (new.writes && old.writes) returning path`,
      [path, before, data, version, writes],
    );
  }

  /** Skips locked documents: waiting for them could cause a deadlock. */
  private storeMany(all: Replacement[]): Promise<{ path: string }[]> {
    return this.database.query(
      `with free as (select path from ${this.table} where path = any($1) for update skip locked)
        update ${this.table} old set data = new.data::jsonb, version = new.version,
          writes = (new.writes || old.writes)${REMEMBERED}, changed = now()
        from free join (
          select path, before, data, version, array(select json_array_elements_text(ids::json)) as writes
            from unnest($1::text[], $2::bigint[], $3::text[], $4::bigint[], $5::text[])
              as one (path, before, data, version, ids)
        ) new using (path)
        where old.path = free.path and old.version = new.before and not (new.writes && old.writes)
        returning old.path`,
      [
        all.map(({ path }) => path),
        all.map(({ before }) => before),
        all.map(({ data }) => data),
        all.map(({ version }) => version),
        all.map(({ writes }) => JSON.stringify(writes)),
      ],
    );
  }
}

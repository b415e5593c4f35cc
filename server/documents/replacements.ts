import { MOST_WRITES_UNDER_WAY } from '../../shared/messages';
import type { Database } from '../database/database';

interface Replacement {
  path: string;
  /** The version that must still stand. */
  before: number;
  data: string;
  version: number;
  /** The players' writes that it holds; each counts once. */
  writes: string[];
}

const MOST_AT_ONCE = 200;
/** A document knows its last writes again, and all that came together with them. */
const REMEMBERED = `[1:greatest(${MOST_WRITES_UNDER_WAY}, cardinality(new.writes))]`;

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

  private storeOne({ path, before, data, version, writes }: Replacement): Promise<{ path: string }[]> {
    return this.database.query(
      `update ${this.table} old
        set data = $3::jsonb, version = $4, writes = (new.writes || old.writes)${REMEMBERED}
        from (select $5::text[] as writes) new
        where path = $1 and version = $2 and not (new.writes && old.writes) returning path`,
      [path, before, data, version, writes],
    );
  }

  /** Waits for no locks: whoever holds one may be waiting for another of these documents. */
  private storeMany(all: Replacement[]): Promise<{ path: string }[]> {
    return this.database.query(
      `with free as (select path from ${this.table} where path = any($1) for update skip locked)
        update ${this.table} old set data = new.data::jsonb, version = new.version,
          writes = (new.writes || old.writes)${REMEMBERED}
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

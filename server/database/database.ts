import { Bus } from './bus';
import { openEmbedded } from './embedded';
import { migrate } from './migrate';
import { openPostgres } from './postgres';

type Row = Record<string, unknown>;

/** Runs SQL with values as $1, $2 and so on. Pass objects as JSON text and cast it: `$1::jsonb`. */
export interface Sql {
  query<R = Row>(text: string, values?: unknown[]): Promise<R[]>;
}

/** What differs between the embedded database and a server. */
export interface Engine extends Sql {
  transaction<T>(run: (sql: Sql) => Promise<T>): Promise<T>;
  /** Whether other processes may use the same database. */
  readonly shared: boolean;
  /** `receive` gets each notice, and null after a time in which notices may have been missed. */
  listen(channel: string, receive: (text: string | null) => void): Promise<void>;
  close(): Promise<void>;
}

export interface Database extends Sql {
  /**
   * Stores all changes or none. `run` is repeated after a conflict with another transaction, so it must change nothing
   * but the database.
   */
  transaction<T>(run: (sql: Sql) => Promise<T>): Promise<T>;
  /** Sends notices to the other processes on this database. */
  readonly bus: Bus;
  close(): Promise<void>;
}

/** Thrown inside a transaction, it makes the transaction run again. */
export class Conflict extends Error {}

const TRIES = 20;
/** PostgreSQL's codes for a unique violation, a serialisation failure and a deadlock. */
const MET_ANOTHER = new Set(['23505', '40001', '40P01']);

const metAnother = (error: unknown) =>
  error instanceof Conflict ||
  (error instanceof Error && 'code' in error && MET_ANOTHER.has(String(error.code)));

/** Finds the escapes in JSON text. The two halves of an emoji count as one. */
const ESCAPES = /\\u[dD][89abAB]..\\u[dD][c-fC-F]..|\\u....|\\./g;
const HALF_OR_ZERO = /^\\u(0000|[dD][89a-fA-F]..)$/;
const UNKNOWN = '\uFFFD';

/** Replaces what PostgreSQL can't store: zero characters, and the halves of emojis that were cut in two. */
function toStorable(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(toStorable);
  if (typeof value !== 'string') return value;
  const text = value.includes('\0') ? value.replaceAll('\0', UNKNOWN) : value;
  return text.includes('\\u')
    ? text.replace(ESCAPES, (sign) => (HALF_OR_ZERO.test(sign) ? UNKNOWN : sign))
    : text;
}

const storing = (sql: Sql): Sql => ({
  query: (text, values) => sql.query(text, values?.map(toStorable)),
});

interface Place {
  url?: string;
  lines?: number;
  folder?: string;
}

async function openEngine({ url, lines, folder }: Place): Promise<Engine> {
  const engine = url ? openPostgres(url, lines) : await openEmbedded(folder);
  // Migrations use a connection without a time limit, because changing a large table takes long.
  const patient = url ? openPostgres(url, 1, {}) : engine;
  await migrate(patient).finally(() => url && patient.close());
  return engine;
}

/** Opens the PostgreSQL server at `url`. Without one it opens the embedded database in `folder`, or in memory. */
export async function openDatabase(place: Place): Promise<Database> {
  const engine = await openEngine(place).catch((error) => {
    const cause = error.cause ?? error;
    const setting = place.url ? 'DATABASE_URL' : 'DATA_FOLDER';
    const reason = cause.message || cause.code;
    throw new Error(`${setting} leads to no usable database, see server/OPERATIONS.md: ${reason}`, { cause });
  });
  const bus = new Bus(engine);
  await bus.start().catch(async (error) => {
    await engine.close();
    throw error;
  });
  return {
    bus,
    ...storing(engine),
    async transaction(run) {
      for (let tries = 1; ; tries++) {
        try {
          return await engine.transaction((sql) => run(storing(sql)));
        } catch (error) {
          if (!metAnother(error) || tries === TRIES) throw error;
          await new Promise((resolve) => setTimeout(resolve, Math.random() * tries * 5));
        }
      }
    },
    close: () => engine.close(),
  };
}

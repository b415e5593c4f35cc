import { Bus } from './bus';
import { openEmbedded } from './embedded';
import { migrate } from './migrate';
import { openPostgres } from './postgres';

type Row = Record<string, unknown>;

/** Runs SQL with values as $1, $2 and so on; give objects as JSON text and cast it: `$1::jsonb`. */
export interface Sql {
  query<R = Row>(text: string, values?: unknown[]): Promise<R[]>;
}

/** What differs between the embedded database and a server. */
export interface Engine extends Sql {
  transaction<T>(run: (sql: Sql) => Promise<T>): Promise<T>;
  /** Whether other processes may use the same database. */
  readonly shared: boolean;
  /** Calls back for each notice, and with null after a time in which some may have been missed. */
  listen(channel: string, receive: (text: string | null) => void): Promise<void>;
  close(): Promise<void>;
}

export interface Database extends Sql {
  /** All or nothing. Runs again when it met another one, so it must change nothing but the database. */
  transaction<T>(run: (sql: Sql) => Promise<T>): Promise<T>;
  /** Tells the other processes on this database. */
  readonly bus: Bus;
  close(): Promise<void>;
}

/** Throw it in a transaction to run that again. */
export class Conflict extends Error {}

const TRIES = 20;
/** Unique violation, serialisation failure, deadlock. */
const MET_ANOTHER = new Set(['23505', '40001', '40P01']);

const metAnother = (error: unknown) =>
  error instanceof Conflict ||
  (error instanceof Error && 'code' in error && MET_ANOTHER.has(String(error.code)));

/** The escapes of a JSON text; two halves of a sign are one. */
const ESCAPES = /\\u[dD][89abAB]..\\u[dD][c-fC-F]..|\\u....|\\./g;
const HALF_OR_ZERO = /^\\u(0000|[dD][89a-fA-F]..)$/;
const UNKNOWN = '\uFFFD';

/** PostgreSQL takes no zero and no half of a sign, which is what remains of an emoji that was cut in two. */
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

/** A server may take its time to change large tables. */
async function prepare(engine: Engine, url: string | undefined): Promise<void> {
  if (!url) return migrate(engine);
  const patient = openPostgres(url, 1, {});
  await migrate(patient).finally(() => patient.close());
}

/** A server by its address, else a database in this process with its files in a folder, or in memory without one. */
export async function openDatabase(place: {
  url?: string;
  lines?: number;
  folder?: string;
}): Promise<Database> {
  const engine = place.url ? openPostgres(place.url, place.lines) : await openEmbedded(place.folder);
  await prepare(engine, place.url).catch((error) => {
    const cause = error.cause ?? error;
    throw new Error(`The database can't be used: ${cause.message || cause.code}`, { cause });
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

import pg from 'pg';
import type { Engine } from './database';
import { toAnswer, unavailable } from './health';

/** Versions and counts are small enough for JavaScript's numbers. */
pg.types.setTypeParser(pg.types.builtins.INT8, Number);

const NAME = 'orbisle';

/** How long to wait before reopening the connection for notices, ms. */
const PAUSE = 1000;

/**
 * Checks idle connections so often, ms. By default the system would wait two hours, in which this process would miss all
 * notices: some networks drop idle connections without a word.
 */
const KEEP_ALIVE = { keepAlive: true, keepAliveInitialDelayMillis: 10_000 };
/** Without these limits a query to a server that has crashed would wait for a quarter of an hour, ms. */
const PATIENCE = { ...KEEP_ALIVE, connectionTimeoutMillis: 10_000, query_timeout: 30_000 };

/** Any error that PostgreSQL didn't send itself is a connection error. */
const translate = (error: Error): Error =>
  error instanceof pg.DatabaseError || error instanceof TypeError ? toAnswer(error) : unavailable(error);

async function query<R>(target: pg.Pool | pg.PoolClient, text: string, values?: unknown[]): Promise<R[]> {
  const { rows } = await target.query(text, values).catch((error) => {
    throw translate(error);
  });
  return rows;
}

/**
 * Throws when all processes together may open more connections than the server accepts. Otherwise calls would fail as
 * soon as many players come.
 */
async function checkLines(client: pg.Client): Promise<void> {
  const { rows } = await client.query<{ most: number; wanted: number }>(
    `select current_setting('max_connections')::int - current_setting('superuser_reserved_connections')::int as most,
        sum(split_part(application_name, ' ', 2)::int + 1)::int as wanted
      from pg_stat_activity where application_name ~ $1`,
    [`^${NAME} \\d+$`],
  );
  const [{ most, wanted }] = rows;
  if (wanted > most)
    throw new Error(
      `All processes together may open ${wanted} lines to the database server, which takes ${most}. Set DATABASE_LINES to fewer for each of them, or raise "max_connections" of the server.`,
    );
}

export function openPostgres(url: string, lines = 10, patience: pg.PoolConfig = PATIENCE): Engine {
  const pool = new pg.Pool({ connectionString: url, max: lines, ...patience });
  // An idle connection that breaks does no harm: the pool opens another one. One in use fails with its query.
  pool.on('error', () => {});
  pool.on('connect', (client) => client.on('error', (error) => console.warn(`database: ${error.message}`)));
  let closed = false;
  let line: pg.Client | undefined;

  async function listen(channel: string, receive: (text: string | null) => void): Promise<pg.Client> {
    // The name tells other processes how many connections this one may open.
    const client = new pg.Client({
      connectionString: url,
      ...KEEP_ALIVE,
      application_name: `${NAME} ${lines}`,
    });
    client.on('notification', (notice) => receive(notice.payload ?? ''));
    client.on('error', (error) => console.warn(`database: ${error.message}`));
    await client.connect();
    await client.query(`listen ${channel}`);
    line = client;
    client.on('end', () => setTimeout(() => reopen(channel, receive), PAUSE));
    return client;
  }

  function reopen(channel: string, receive: (text: string | null) => void): void {
    if (closed) return;
    listen(channel, receive).then(
      () => receive(null),
      (error) => {
        console.warn(`database: ${error.message || error.code}`);
        setTimeout(() => reopen(channel, receive), PAUSE);
      },
    );
  }

  return {
    shared: true,
    query: (text, values) => query(pool, text, values),
    async transaction(run) {
      const client = await pool.connect().catch((error) => {
        throw translate(error);
      });
      try {
        await query(client, 'begin');
        const result = await run({ query: (text, values) => query(client, text, values) });
        await query(client, 'commit');
        client.release();
        return result;
      } catch (error) {
        await client.query('rollback').then(
          () => client.release(),
          // A connection whose transaction couldn't be rolled back isn't used again.
          () => client.release(true),
        );
        throw error;
      }
    },
    listen: async (channel, receive) => checkLines(await listen(channel, receive)),
    async close() {
      closed = true;
      await Promise.all([line?.end(), pool.end()]);
    },
  };
}

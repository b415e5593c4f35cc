import pg from 'pg';
import type { Engine } from './database';

/** Versions and counts are whole numbers that a double holds. */
pg.types.setTypeParser(pg.types.builtins.INT8, Number);

/** Milliseconds until a lost line for notices is opened again. */
const PAUSE = 1000;

export function openPostgres(url: string): Engine {
  const pool = new pg.Pool({ connectionString: url, max: 20 });
  // An idle connection that ends is no loss: the pool opens another one.
  pool.on('error', (error) => console.warn(`database: ${error.message}`));
  let closed = false;
  let line: pg.Client | undefined;

  async function listen(channel: string, heard: (text: string | null) => void): Promise<void> {
    const client = new pg.Client({ connectionString: url, keepAlive: true });
    client.on('notification', (notice) => heard(notice.payload ?? ''));
    client.on('error', (error) => console.warn(`database: ${error.message}`));
    await client.connect();
    await client.query(`listen ${channel}`);
    line = client;
    client.on('end', async () => {
      while (!closed) {
        await new Promise((resolve) => setTimeout(resolve, PAUSE));
        const again = await listen(channel, heard).then(
          () => true,
          () => false,
        );
        if (!again) continue;
        heard(null);
        return;
      }
    });
  }

  return {
    shared: true,
    query: async <R>(text: string, values?: unknown[]) => (await pool.query(text, values)).rows as R[],
    async transaction(work) {
      const client = await pool.connect();
      try {
        await client.query('begin');
        const result = await work({
          query: async <R>(text: string, values?: unknown[]) =>
            (await client.query(text, values)).rows as R[],
        });
        await client.query('commit');
        client.release();
        return result;
      } catch (error) {
        await client.query('rollback').then(
          () => client.release(),
          // A connection in an unknown state isn't used again.
          () => client.release(true),
        );
        throw error;
      }
    },
    listen,
    async close() {
      closed = true;
      await Promise.all([line?.end(), pool.end()]);
    },
  };
}

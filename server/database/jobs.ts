import type { Sql } from './database';

/**
 * Whether work is due that comes every so many ms. Of all processes that ask one is told so; if it ends in the middle,
 * another one does the work the next time.
 */
export async function isDue(sql: Sql, name: string, pace: number): Promise<boolean> {
  const rows = await sql.query(
    `insert into jobs values ($1, now() + make_interval(secs => $2))
      on conflict (name) do update set next = excluded.next where jobs.next <= now()
      returning name`,
    // Clocks of processes tick at different times: whoever did it last must not come too early for it.
    [name, (0.9 * pace) / 1000],
  );
  return rows.length > 0;
}

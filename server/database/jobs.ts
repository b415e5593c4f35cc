import type { Sql } from './database';

/**
 * Whether a job that runs every `pace` ms is due. Only one of the processes that ask gets true. If it fails, another
 * one does the job the next time.
 */
export async function isDue(sql: Sql, name: string, pace: number): Promise<boolean> {
  const rows = await sql.query(
    `insert into jobs values ($1, now() + make_interval(secs => $2))
      on conflict (name) do update set next = excluded.next where jobs.next <= now()
      returning name`,
    // The processes' timers drift, so the one that did the job last may ask a little early.
    [name, (0.9 * pace) / 1000],
  );
  return rows.length > 0;
}

import type { Guesser } from '../accounts/limits';
import type { Sql } from '../database/database';

const DAY = 86_400_000;
/** Days for which the times are stored. Yesterday's results are still accepted for a while. */
const KEPT = 2;
const dayBefore = (days: number) => new Date(Date.now() - days * DAY).toISOString().slice(0, 10);

/**
 * Stores when players first read the questions of a day. Many have no account at that time, so their IP address is
 * stored too. A player who read them elsewhere without an account isn't recognised.
 */
export class Readers {
  constructor(private readonly sql: Sql) {}

  async note(date: string, { player, address }: Guesser): Promise<void> {
    await this.sql.query(
      'insert into daily_readers select $1, unnest($2::text[]), $3 on conflict do nothing',
      [date, player ? [player.uid, address] : [address], Date.now()],
    );
  }

  /** For how long a player can have known the questions, ms. */
  async findTime(date: string, { player, address }: Guesser): Promise<number> {
    const [row] = await this.sql.query<{ since: number | null }>(
      'select min(since) as since from daily_readers where date = $1 and reader = any($2)',
      [date, [player?.uid, address]],
    );
    return Date.now() - Number(row?.since ?? 0);
  }

  async tidy(): Promise<void> {
    for (const table of ['daily_readers', 'daily_keys'])
      await this.sql.query(`delete from ${table} where date < $1`, [dayBefore(KEPT)]);
  }
}

/** Deletes the entries of a deleted account. */
export async function forgetReader(sql: Sql, uid: string): Promise<void> {
  const dates = Array.from({ length: KEPT + 2 }, (_, days) => dayBefore(days));
  await sql.query('delete from daily_readers where reader = $1 and date = any($2::date[])', [uid, dates]);
}

import type { Guesser } from '../accounts/limits';
import type { Sql } from '../database/database';

const DAY = 86_400_000;

/**
 * When players first saw the questions of a day. Many have no account by then, so that the address speaks for them, and
 * those who come from elsewhere later can't be told.
 */
export class Readers {
  constructor(private readonly sql: Sql) {}

  async note(date: string, { player, address }: Guesser): Promise<void> {
    await this.sql.query(
      'insert into daily_readers select $1, unnest($2::text[]), $3 on conflict do nothing',
      [date, player ? [player.uid, address] : [address], Date.now()],
    );
  }

  /** For how long a player can have known them, ms. */
  async findTime(date: string, { player, address }: Guesser): Promise<number> {
    const [row] = await this.sql.query<{ since: number | null }>(
      'select min(since) as since from daily_readers where date = $1 and reader = any($2)',
      [date, [player?.uid, address]],
    );
    return Date.now() - Number(row?.since ?? 0);
  }

  async tidy(): Promise<void> {
    const before = new Date(Date.now() - 2 * DAY).toISOString().slice(0, 10);
    await this.sql.query('delete from daily_readers where date < $1', [before]);
  }
}

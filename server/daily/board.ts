import type { DailyLeaderboardEntry } from '../../shared/records/daily';
import type { Sql } from '../database/database';

export interface Result extends DailyLeaderboardEntry {
  msTotal: number;
}

interface Row {
  uid: string;
  score: number;
  ms_total: number;
  display_name: string;
}

const COLUMNS = 'uid, score, ms_total, display_name';
const toEntry = ({ uid, score, display_name }: Row): DailyLeaderboardEntry => ({
  uid,
  displayName: display_name,
  score,
});

/** The results of one UTC day by rank. */
export class Board {
  constructor(
    private readonly sql: Sql,
    private readonly date: string,
  ) {}

  async add({ uid, score, msTotal, displayName }: Result): Promise<void> {
    await this.sql.query(`insert into daily_results (date, ${COLUMNS}) values ($1, $2, $3, $4, $5)`, [
      this.date,
      uid,
      score,
      msTotal,
      displayName,
    ]);
    await this.sql.query(
      `insert into daily_scores values ($1, $2, 1)
        on conflict (date, score) do update set players = daily_scores.players + 1`,
      [this.date, score],
    );
  }

  /** From 1. */
  async rankOf({ uid, score, msTotal }: Omit<Result, 'displayName'>): Promise<number> {
    const [{ above }] = await this.sql.query<{ above: number }>(
      `select (
          (select coalesce(sum(players), 0) from daily_scores where date = $1 and score > $2)
          + (select count(*) from daily_results where date = $1 and score = $2 and (ms_total, uid) < ($3, $4))
        )::int as above`,
      [this.date, score, msTotal, uid],
    );
    return above + 1;
  }

  async top(count: number): Promise<DailyLeaderboardEntry[]> {
    const rows = await this.sql.query<Row>(
      `select ${COLUMNS} from daily_results where date = $1 order by score desc, ms_total, uid limit $2`,
      [this.date, count],
    );
    return rows.map(toEntry);
  }

  /** So many on either side of a result, and the result itself. */
  async around({ uid, score, msTotal }: Omit<Result, 'displayName'>, count: number) {
    const values = [this.date, score, msTotal, uid, count];
    const above = await this.sql.query<Row>(
      `select ${COLUMNS} from daily_results
        where date = $1 and score >= $2 and (score > $2 or (ms_total, uid) < ($3, $4))
        order by score, ms_total desc, uid desc limit $5`,
      values,
    );
    const below = await this.sql.query<Row>(
      `select ${COLUMNS} from daily_results
        where date = $1 and score <= $2 and (score < $2 or (ms_total, uid) >= ($3, $4))
        order by score desc, ms_total, uid limit $5 + 1`,
      values,
    );
    return [...above.toReversed(), ...below].map(toEntry);
  }

  async rename(uid: string, displayName: string): Promise<void> {
    await this.sql.query('update daily_results set display_name = $3 where date = $1 and uid = $2', [
      this.date,
      uid,
      displayName,
    ]);
  }

  async bestOf(uid: string): Promise<number> {
    const [{ best }] = await this.sql.query<{ best: number | null }>(
      'select max(score) as best from daily_results where uid = $1',
      [uid],
    );
    return best ?? 0;
  }
}

/** Takes a player off the boards of all days. */
export async function removePlayer(sql: Sql, uid: string): Promise<void> {
  await sql.query(
    `with gone as (delete from daily_results where uid = $1 returning date, score)
      update daily_scores set players = players - 1 from gone
      where daily_scores.date = gone.date and daily_scores.score = gone.score`,
    [uid],
  );
}

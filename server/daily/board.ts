import {
  type DailyHistoryRecord,
  type DailyLeaderboardEntry,
  dailyHistoryCollection,
} from '../../shared/records/daily';
import type { Sql } from '../database/database';

/** A player's result of one day. */
export type Played = Omit<DailyHistoryRecord, 'rank'>;

/** The result that counts, and its place on the board. */
interface Standing {
  /** The player had no result of this day before. */
  isNew: boolean;
  history: Played;
  rank: number;
  /** The player's best score of all days. */
  best: number;
  top: DailyLeaderboardEntry[];
  /** The entries around the player, who is among them, by rank. */
  around: DailyLeaderboardEntry[];
}

interface Row {
  uid: string;
  score: number;
  /** The account's present name. */
  name: string | null;
}

const toEntry = ({ uid, score, name }: Row): DailyLeaderboardEntry => ({
  uid,
  displayName: name ?? `Player ${Number.parseInt(uid.slice(0, 6), 16) % 10_000}`,
  score,
});

/** The ranking of one UTC day. */
export class Board {
  constructor(
    private readonly sql: Sql,
    private readonly date: string,
  ) {}

  /**
   * Stores a player's result unless the day already has one, and describes the result that counts: with `around`
   * players on either side of it and the `top` ones. Gives null when the account has been deleted.
   */
  async take(
    { uid, address }: { uid: string; address: string },
    played: Played,
    around: number,
    top: number,
  ): Promise<Standing | null> {
    const [row] = await this.sql.query<{
      is_new: boolean;
      history: Played | null;
      above: number;
      best: number;
      top: Row[];
      better: Row[] | null;
      worse: Row[];
    }>('select * from take_daily_result($1, $2, $3::jsonb, $4, $5, $6, $7)', [
      this.date,
      uid,
      JSON.stringify(played),
      address,
      dailyHistoryCollection(uid),
      around,
      top,
    ]);
    const { history } = row;
    if (!history) return null;
    return {
      isNew: row.is_new,
      history,
      rank: row.above + 1,
      best: row.best,
      top: row.top.map(toEntry),
      around: [...(row.better ?? []).toReversed(), ...row.worse].map(toEntry),
    };
  }

  /** The best players, and no more than `share` of one network. */
  async top(count: number, share: number): Promise<DailyLeaderboardEntry[]> {
    const rows = await this.sql.query<Row>('select * from read_daily_board($1, $2, $3)', [
      this.date,
      count,
      share,
    ]);
    return rows.map(toEntry);
  }
}

/** Removes a deleted account's results of all days. */
export async function removePlayer(sql: Sql, uid: string): Promise<void> {
  // Waits for a result that is just being stored. A later one finds no account.
  await sql.query('select 1 from accounts where uid = $1 for update', [uid]);
  await sql.query(
    `with gone as (delete from daily_results where uid = $1 returning date, score),
      of_score as (
        update daily_scores s set players = players - 1 from gone where s.date = gone.date and s.score = gone.score
      )
      update daily_hundreds h set players = players - 1 from gone
        where h.date = gone.date and h.hundred = gone.score / 100`,
    [uid],
  );
}

import type { DailyLeaderboardEntry } from '../../shared/records/daily';
import type { Sql } from '../database/database';

export interface Result {
  uid: string;
  score: number;
  msTotal: number;
}

interface Row {
  uid: string;
  score: number;
  name: string;
}

const toEntry = ({ uid, score, name }: Row): DailyLeaderboardEntry => ({ uid, displayName: name, score });
const ENTRY = 'uid, score, display_name as name';

/** As the column "place" has it. */
const placeOf = ({ score, msTotal }: Result) => score * 100_000_000 - msTotal;

/** The results of one UTC day by rank. */
export class Board {
  constructor(
    private readonly sql: Sql,
    private readonly date: string,
  ) {}

  async add({ uid, score, msTotal }: Result, displayName: string): Promise<void> {
    await this.sql.query(
      `with result as (
          insert into daily_results (date, uid, score, ms_total, display_name) values ($1, $2, $3, $4, $5)
        ), of_score as (
          insert into daily_scores values ($1, $3, 1)
            on conflict (date, score) do update set players = daily_scores.players + 1
        )
        insert into daily_hundreds values ($1, $3 / 100, 1)
          on conflict (date, hundred) do update set players = daily_hundreds.players + 1`,
      [this.date, uid, score, msTotal, displayName],
    );
  }

  /** Where a result stands, who is around it (so many on either side) and on top, and the player's best day. */
  async describe(result: Result, around: number, top: number) {
    const { uid, score } = result;
    const [row] = await this.sql.query<{
      above: number;
      best: number;
      top: Row[] | null;
      better: Row[] | null;
      worse: Row[] | null;
    }>(
      `select (
          (select coalesce(sum(players), 0) from daily_hundreds where date = $1 and hundred > $3 / 100)
          + (select coalesce(sum(players), 0) from daily_scores
              where date = $1 and score > $3 and score < ($3 / 100 + 1) * 100)
          + (select count(*) from daily_results
              where date = $1 and place >= $4 and place <= $3::bigint * 100000000 and (place > $4 or uid < $2))
        )::int as above,
        (select max(score) from daily_results where uid = $2) as best,
        (select json_agg(t) from (
          select ${ENTRY} from daily_results where date = $1 order by place desc, uid limit $6) t) as top,
        (select json_agg(t) from (
          select ${ENTRY} from daily_results where date = $1 and place >= $4 and (place > $4 or uid < $2)
            order by place, uid desc limit $5) t) as better,
        (select json_agg(t) from (
          select ${ENTRY} from daily_results where date = $1 and place <= $4 and (place < $4 or uid >= $2)
            order by place desc, uid limit $5 + 1) t) as worse`,
      [this.date, uid, score, placeOf(result), around, top],
    );
    return {
      rank: row.above + 1,
      best: row.best,
      top: (row.top ?? []).map(toEntry),
      around: [...(row.better ?? []).toReversed(), ...(row.worse ?? [])].map(toEntry),
    };
  }

  async top(count: number): Promise<DailyLeaderboardEntry[]> {
    const rows = await this.sql.query<Row>(
      `select ${ENTRY} from daily_results where date = $1 order by place desc, uid limit $2`,
      [this.date, count],
    );
    return rows.map(toEntry);
  }

  async rename(uid: string, displayName: string): Promise<void> {
    await this.sql.query('update daily_results set display_name = $3 where date = $1 and uid = $2', [
      this.date,
      uid,
      displayName,
    ]);
  }
}

/** Takes a player off the boards of all days. */
export async function removePlayer(sql: Sql, uid: string): Promise<void> {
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

/*
 * Times the submission of a daily result through the real service and, for the same player, a
 * single insertion into a plain table. SQL first fills the day with players and the summaries of
 * their scores, so that each submission meets a crowded day. The two timings alternate, and their
 * medians are reported together. At the end the service and the documents are stopped before the
 * database closes and its folder is removed.
 */
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { type DailyTap, dailyManifestPath } from '@shared/records/daily';
import { Limits } from '../../server/accounts/limits';
import { createDaily } from '../../server/daily/service';
import { openDatabase } from '../../server/database/database';
import { Documents } from '../../server/documents/documents';
import { Presence } from '../../server/presence';
import { Push } from '../../server/reminders/push';
import { collections } from '../../server/services';
import { readSettings } from '../../server/settings';
import { type Figure, median } from './report';
import { time } from './timed';

const PLAYERS = 100_000;
const SUBMISSIONS = 200;

/**
 * Measures what one more result costs on a day with a hundred thousand players, beside the insertion of a bare row in
 * the same database.
 */
export async function measureDaily(): Promise<Figure[]> {
  const folder = await mkdtemp(`${tmpdir()}/orbisle-`);
  const database = await openDatabase({ url: process.env.DATABASE_URL, folder });
  const documents = new Documents(database, collections);
  const settings = readSettings({});
  const daily = createDaily({
    settings,
    database,
    documents,
    limits: new Limits(database),
    push: new Push(database, settings),
    presence: new Presence(database.bus),
    erasers: [],
  });
  const date = new Date().toISOString().slice(0, 10);
  // Creates p1 to p100200. The last 200 get no result below, because they are the ones who submit.
  await database.query(
    `insert into accounts (uid, email, password) select 'p' || n, 'p' || n, '' from generate_series(1, $1::int) n`,
    [PLAYERS + SUBMISSIONS],
  );
  // The sum of two random numbers puts scores between 0 and 5,000, with most of them near the
  // middle.
  await database.query(
    `insert into daily_results (date, uid, score, ms_total, network)
      select $1, 'p' || n, (random() * 2500 + random() * 2500)::int, 20000 + (random() * 50000)::int, 'n' || n
      from generate_series(1, $2::int) n`,
    [date, PLAYERS],
  );
  // Each summary is computed from the table filled just before it, so these statements must keep
  // their order.
  await database.query(
    `insert into daily_scores select date, score, count(*)::int from daily_results group by date, score`,
  );
  await database.query(
    `insert into daily_hundreds select date, score / 100, sum(players) from daily_scores group by date, score / 100`,
  );
  await database.query('create table bare (uid text primary key, score int, ms_total int, name text)');
  // Gives the query planner statistics about the rows that were just inserted in bulk.
  await database.query('analyze');

  let manifest = await documents.get(dailyManifestPath(date));
  while (!manifest) manifest = await documents.get(dailyManifestPath(date));
  const { targets } = manifest;
  // Taps vary with the player: number 10 answers after 4,070 ms and lands 1.1 degrees south of
  // each target. The offset runs from 0.1 to 8.1 degrees and repeats after nine players.
  const tapsOf = (player: number) =>
    targets.map(({ coordinates: { lat, lon } }, idx): DailyTap => {
      const ms = 4000 + player * 7;
      return {
        idx,
        lat: lat - 0.1 - (player % 9),
        lon,
        msSinceQuestionStart: ms,
        msToCommit: ms,
        kind: 'committed',
      };
    });

  const bare: number[] = [];
  const submitted: number[] = [];
  for (let player = 0; player < SUBMISSIONS; player++) {
    const uid = `p${PLAYERS + player + 1}`;
    // The bare row gets a transaction of its own, so its time includes a commit.
    bare.push(
      await time(() =>
        database.transaction((sql) =>
          sql.query('insert into bare values ($1, $2, $3, $4)', [uid, player, 50_000, 'Player']),
        ),
      ),
    );
    const submission = { date, taps: tapsOf(player), clientMeta: { buildFlavor: 'free', version: '7.0.0' } };
    const caller = { player: { uid }, session: null, address: '' };
    submitted.push(await time(() => daily.calls?.submitDaily?.(submission, caller)));
  }
  daily.stop?.();
  documents.stop();
  await database.close();
  await rm(folder, { recursive: true });
  return [['a result among 100,000', median(submitted), 'a bare row', median(bare)]];
}

import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Database, openDatabase } from '../database/database';
import { createDatabase, testServer } from '../testing/database';
import { Board, type Played, removePlayer } from './board';

/** A player with a network of their own. */
const alone = (uid: string) => ({ uid, address: uid });

let database: Database;
let drop: (() => Promise<void>) | undefined;
const uids = Array.from({ length: 150 }, (_, at) => at.toString(16).padStart(30, '0'));

beforeAll(async () => {
  const own = testServer ? await createDatabase(testServer) : undefined;
  drop = own?.drop;
  database = await openDatabase({ url: own?.url });
  await database.query(
    `insert into accounts (uid, email, password) select uid, uid, '' from unnest($1::text[]) uid`,
    [uids],
  );
});
afterAll(async () => {
  await database.close();
  await drop?.();
});

test('ranks are those of a sorted list, also where many are equal and when players leave', async () => {
  const few = (from: number, most: number, step: number) => from + Math.floor(Math.random() * most) * step;
  const days = ['2027-03-01', '2027-03-02'].map((date) => ({
    board: new Board(database, date),
    results: [] as { uid: string; score: number; msTotal: number }[],
  }));
  const sort = (results: (typeof days)[0]['results']) =>
    results.sort((a, b) => b.score - a.score || a.msTotal - b.msTotal || (a.uid < b.uid ? -1 : 1));

  for (const uid of uids.toSorted(() => Math.random() - 0.5))
    for (const { board, results } of days) {
      const played: Played = { score: few(2890, 5, 40), msTotal: few(20_000, 3, 500), perQuestion: [] };
      results.push({ uid, ...played });
      const at = sort(results).findIndex((result) => result.uid === uid);
      const standing = await board.take(alone(uid), played, 3, 10);
      const own = days.flatMap((day) => day.results.filter((result) => result.uid === uid));
      expect(standing).toMatchObject({ isNew: true, rank: at + 1, history: played });
      expect(standing?.best).toBe(Math.max(...own.map(({ score }) => score)));
      expect(standing?.top.map((entry) => entry.uid)).toEqual(results.slice(0, 10).map((each) => each.uid));
      expect(standing?.around.map((entry) => entry.uid)).toEqual(
        results.slice(Math.max(0, at - 3), at + 4).map((each) => each.uid),
      );
    }

  for (const uid of uids.slice(0, 70)) await database.transaction((sql) => removePlayer(sql, uid));
  for (const { board, results } of days) {
    const left = results.filter(({ uid }) => !uids.slice(0, 70).includes(uid));
    for (const [at, { uid, score }] of left.entries()) {
      const again = await board.take(alone(uid), { score: 5000, msTotal: 9000, perQuestion: [] }, 3, 10);
      expect(again).toMatchObject({ isNew: false, rank: at + 1, history: { score } });
    }
  }
});

test('of results that arrive together one counts; an account that is gone has none', async () => {
  const board = new Board(database, '2027-03-03');
  const [uid] = uids;
  const scores = [1000, 2000, 3000, 4000];
  const standings = await Promise.all(
    scores.map((score) => board.take(alone(uid), { score, msTotal: 20_000, perQuestion: [] }, 3, 10)),
  );
  expect(standings.filter((standing) => standing?.isNew)).toHaveLength(1);
  expect(new Set(standings.map((standing) => standing?.history.score)).size).toBe(1);
  expect(await board.take(alone('nobody'), { score: 1, msTotal: 20_000, perQuestion: [] }, 3, 10)).toBeNull();
  expect(await board.top(10, 10)).toHaveLength(1);
});

test('one network has at most its share of the listed places, and nobody learns which one it is', async () => {
  const board = new Board(database, '2027-03-04');
  const play = (uid: string, address: string, score: number) =>
    board.take({ uid, address }, { score, msTotal: 20_000, perQuestion: [] }, 3, 10);
  for (const [index, uid] of uids.slice(0, 30).entries()) await play(uid, '192.0.2.1', 4900 - index);
  const honest = await play(uids[30], '192.0.2.2', 3000);
  expect(honest?.rank).toBe(31);
  const listed = await board.top(100, 10);
  expect(listed.map(({ uid }) => uid)).toEqual([...uids.slice(0, 10), uids[30]]);
  const rows = await database.query(
    `select to_json(r)::text as text from daily_results r where date = '2027-03-04'`,
  );
  expect(JSON.stringify(rows)).not.toContain('192.0.2');
});

test('a name that an operator takes away leaves the board', async () => {
  const board = new Board(database, '2027-03-05');
  await database.query(`update accounts set username = 'Rude' where uid = $1`, [uids[0]]);
  await board.take(alone(uids[0]), { score: 10, msTotal: 20_000, perQuestion: [] }, 3, 10);
  expect(await board.top(1, 1)).toMatchObject([{ displayName: 'Rude' }]);
  await database.query(`update accounts set username = null where username = 'Rude'`);
  expect(await board.top(1, 1)).toMatchObject([{ displayName: 'Player 0' }]);
});

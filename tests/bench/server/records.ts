/*
 * Fills a database directly with SQL, so that a measurement can start from a given state without
 * playing up to it. Players come first: games, their answers and their rounds are built from the
 * uids that addPlayers returns, and its plain tokens let simulated devices sign in. Documents of
 * players and games pass through one insert that derives the parent from the path. Large amounts,
 * such as the accounts and reminders, are generated inside the database by a single statement
 * each.
 */
import { createECDH, randomBytes } from 'node:crypto';
import { hashToken, makeToken } from '../../../server/accounts/sessions';
import type { Database } from '../../../server/database/database';
import {
  liveGamePath,
  type OnlineGame,
  onlineGamePath,
  onlineRoundPath,
} from '../../../shared/records/online';
import { makeAnswer, makeGame, makeRound, makeTask, makeUser } from '../../../shared/testing/online';
import type { Player } from './players';

/**
 * The values go in by position, so they must follow the order of the table's columns. The second
 * is the parent: "Users/ab" gives "Users", which is why a path needs a slash. A table name can't
 * be a query parameter, so callers pass a constant one.
 */
async function addDocument(database: Database, table: string, path: string, data: object): Promise<void> {
  await database.query(`insert into ${table} values ($1, $2, $3::jsonb, $4, '{}')`, [
    path,
    path.slice(0, path.lastIndexOf('/')),
    JSON.stringify(data),
    Date.now() * 1000,
  ]);
}

/** Creates signed-in players without the slow hashing of passwords. */
export async function addPlayers(database: Database, count: number): Promise<Player[]> {
  const players = Array.from({ length: count }, () => ({
    uid: randomBytes(15).toString('hex'),
    token: makeToken(),
  }));
  for (const { uid, token } of players) {
    const values = [uid, `${uid}@example.org`];
    await database.query(`insert into accounts (uid, email, password) values ($1, $2, 'none')`, values);
    // The table gets the hash, while the returned player keeps the token itself.
    await database.query('insert into sessions (token, uid) values ($1, $2)', [hashToken(token), uid]);
    await addDocument(database, 'documents', `Users/${uid}`, { username: uid, displayName: 'Ada' });
  }
  return players;
}

/** Adds a million accounts, so that indexes and caches behave as in a well-known game. */
export async function addMillion(database: Database): Promise<void> {
  // Completes each select below with the numbers n from 1 to 1,000,000. Number 7 becomes account
  // m7 with the document Users/m7, so the two statements must build the uid in the same way.
  const each = 'from generate_series(1, 1000000) n';
  // In several steps, since a query may take at most half a minute.
  await database.query(
    `insert into accounts (uid, email, password, username) select 'm' || n, n || '@example.com', 'none', 'm' || n ${each}`,
  );
  await database.query(
    `insert into documents
      select 'Users/m' || n, 'Users', jsonb_build_object('username', 'm' || n, 'displayName', 'Ada'), 1, '{}' ${each}`,
  );
  // Renews the statistics of the query planner, which would otherwise plan for the tables as they
  // were before.
  await database.query('analyze');
}

/** Adds reminders that are due, each for another device at this push service. */
export async function addReminders(database: Database, service: string, count: number): Promise<void> {
  // All devices share one valid public key. Its private half is dropped, as the simulated service
  // only counts notices and doesn't decrypt them.
  const keys = {
    p256dh: createECDH('prime256v1').generateKeys('base64url'),
    auth: randomBytes(16).toString('base64url'),
  };
  // The endpoint is the service address with n appended, so the address must end with a slash.
  // now() is the same for the whole statement, which makes all reminders due at once.
  await database.query(
    `with devices as (
        insert into push_subscriptions (endpoint, keys)
          select $1 || n, $2::jsonb from generate_series(1, $3) n returning endpoint
      )
      insert into reminders select endpoint, 'day', now(), false, 'Daily review ready', '3 reviews due', 'repetition'
        from devices`,
    [service, JSON.stringify(keys), count],
  );
}

/** Adds a game. Its first player is the host. */
async function addGame(
  database: Database,
  code: string,
  players: readonly Player[],
  values: Partial<OnlineGame>,
): Promise<void> {
  // Needs at least one player, because the first one's uid is read here.
  const [{ uid: host }] = players;
  const users = forEach(players, (uid) =>
    makeUser(uid, { role: uid === host ? 'server' : 'user', currentRoundStarted: true }),
  );
  const game = makeGame({ serverUserId: host, users, numUsers: players.length, ...values });
  await addDocument(database, 'documents', onlineGamePath(code), game);
}

/**
 * Builds an object with one value for each player, keyed by uid.
 */
const forEach = <T>(players: readonly Player[], value: (uid: string) => T) =>
  Object.fromEntries(players.map(({ uid }) => [uid, value(uid)]));
/**
 * The distance 0 is the starting state for playGames, whose own answers begin at 1 and thus always
 * differ from it.
 */
const answerAll = (players: readonly Player[]) =>
  forEach(players, (userId) => makeAnswer({ userId, distance: 0 }));

/** Adds a live game that is being played. */
export async function addLiveGame(database: Database, code: string, players: readonly Player[]) {
  await addGame(database, code, players, { type: 'live' });
  await addDocument(database, 'live_documents', liveGamePath(code), {
    serverUserId: players[0].uid,
    currentTimer: 0,
    answers: { 1: answerAll(players) },
  });
}

/** Adds a game whose players have answered all questions of a round but the last. */
export async function addLateRound(
  database: Database,
  code: string,
  players: readonly Player[],
  questions: number,
): Promise<void> {
  await addGame(database, code, players, { type: 'rounds', currentRoundState: 'active' });
  // Tasks count from 1. With 50 questions, tasks 1 to 49 have everyone's answer and task 50 has
  // none, so the next answers complete the round.
  const tasks = Array.from({ length: questions }, (_, at) =>
    makeTask(at + 1, { answers: at + 1 < questions ? answerAll(players) : {} }),
  );
  await addDocument(database, 'documents', onlineRoundPath(code, 'current'), makeRound(tasks));
}

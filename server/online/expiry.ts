import { ONLINE_GAME_VERSION, onlineGamePath } from '../../shared/records/online';
import type { Database } from '../database/database';
import { isDue } from '../database/jobs';
import type { Documents } from '../documents/documents';
import { removeGame } from './removeGame';

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;

/** How often the server looks, ms. */
const LOOK_EVERY = 15 * SECOND;

/**
 * How long a live game may stand still, ms. While a question runs its host's device writes every second: it is gone, and
 * the others would wait for ever.
 */
const PATIENCE = { question: 90 * SECOND, round: 5 * MINUTE, lobby: 6 * HOUR };
/** Games that are played in rounds may rest for long. */
const LONGEST_REST = 90 * 24 * HOUR;

/** Codes of games that stand still at a time in ms. Versions of documents grow with the time, in thousandths of a ms. */
export async function findDeadGames(database: Database, now: number): Promise<string[]> {
  const before = (patience: number) => (now - patience) * 1000;
  // Each game asks for its own records: a join may read all documents of all players.
  const rows = await database.query<{ path: string }>(
    `select path from (
        select game.path, game.version,
          (select version from live_documents where path = $1 || split_part(game.path, '/', 2)) as live,
          (select version from documents where path = game.path || '/Rounds/current') as round,
          (select data ->> 'gameState' from documents where path = game.path || '/Rounds/current') as state
        from documents game where collection = 'OnlineGames' and data ->> 'type' = 'live'
      ) games
      where greatest(version, round, live) < case
        when state = 'active' then $2::bigint
        when round is not null then $3::bigint
        else $4::bigint end
      union all
      select path from documents where collection = 'OnlineGames' and version < $5::bigint`,
    [
      `games/v${ONLINE_GAME_VERSION}/`,
      before(PATIENCE.question),
      before(PATIENCE.round),
      before(PATIENCE.lobby),
      before(LONGEST_REST),
    ],
  );
  return [...new Set(rows.map(({ path }) => path.split('/')[1]))];
}

export async function removeDeadGames(documents: Documents, database: Database, now: number): Promise<void> {
  for (const code of await findDeadGames(database, now)) {
    await documents.transaction(async (change) => {
      const game = await change.get(onlineGamePath(code));
      if (game) await removeGame(change, code, game);
    });
  }
}

/**
 * Takes games away that nobody can go on with, until it is stopped. While the server or its database was away no game
 * could go on, so all get their time anew.
 */
export function watchGames(documents: Documents, database: Database): { stop(): void } {
  let thereSince = Date.now();
  let lastLook = thereSince;
  const timer = setInterval(() => {
    const now = Date.now();
    if (now - lastLook > 2 * LOOK_EVERY) thereSince = now;
    lastLook = now;
    if (now - thereSince < PATIENCE.question) return;
    isDue(database, 'forgotten games', LOOK_EVERY)
      .then((isOurs) => (isOurs ? removeDeadGames(documents, database, now) : undefined))
      .catch((error) => {
        thereSince = Date.now();
        console.warn(`online: ${error.message}`);
      });
  }, LOOK_EVERY);
  return { stop: () => clearInterval(timer) };
}

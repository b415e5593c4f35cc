import { liveGamePath, onlineGamePath } from '../../shared/records/online';
import type { Database } from '../database/database';
import { isDue } from '../database/jobs';
import type { Backend } from '../service';
import { removeGame } from './removeGame';

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;

/** How often the server looks for abandoned games, ms. */
const LOOK_EVERY = 15 * SECOND;

/**
 * A live game without any change for so long is abandoned, ms. While a question is open the host's device writes every
 * second, so a silent host is gone. Between two questions the host may be silent for longer while looking at the app.
 */
const PATIENCE = { question: 90 * SECOND, round: 5 * MINUTE, lobby: 6 * HOUR };
/** The same for games that are played in rounds. */
const LONGEST_REST = 90 * 24 * HOUR;

/**
 * Finds the games that will be abandoned in `later` ms unless somebody goes on with them. Those with a `host` aren't if
 * the host is looking at the app.
 */
async function findDeadGames(database: Database, later: number) {
  const seconds = (patience: number) => (patience - later) / SECOND;
  // Looks up the documents of each game by their paths. With a join the database may read all documents instead.
  const rows = await database.query<{ path: string; host: string | null }>(
    `select path, case when state = 'round_results' and last > now() - make_interval(secs => $3::float8) then host end
        as host from (
        select game.path, game.data ->> 'serverUserId' as host,
          greatest(
            game.changed,
            (select changed from live_documents where path = $1 || split_part(game.path, '/', 2)),
            (select changed from documents where path = game.path || '/Rounds/current')) as last,
          (select data ->> 'gameState' from documents where path = game.path || '/Rounds/current') as state
        from documents game where collection = 'OnlineGames' and data ->> 'type' = 'live'
      ) games
      where last < now() - make_interval(secs => case
        when state in ('active', 'round_results') then $2::float8
        when state is not null then $3::float8
        else $4::float8 end)
      union all
      select path, null from documents
        where collection = 'OnlineGames' and changed < now() - make_interval(secs => $5)`,
    [
      liveGamePath(''),
      seconds(PATIENCE.question),
      seconds(PATIENCE.round),
      seconds(PATIENCE.lobby),
      seconds(LONGEST_REST),
    ],
  );
  return rows.map(({ path, host }) => ({ code: path.split('/')[1], host }));
}

type Backing = Pick<Backend, 'documents' | 'database'> & {
  presence: Pick<Backend['presence'], 'findAbsent'>;
};

export async function removeDeadGames({ documents, database, presence }: Backing, later = 0): Promise<void> {
  const games = await findDeadGames(database, later);
  const absent = await presence.findAbsent(games.flatMap(({ host }) => host ?? []));
  for (const { code, host } of games) {
    if (host && !absent.includes(host)) continue;
    await documents.transaction(async (change) => {
      const game = await change.get(onlineGamePath(code));
      if (game) await removeGame(change, code, game);
    });
  }
}

/**
 * Removes abandoned games until it is stopped. While the server or the database was down nobody could play, so the
 * waiting time begins again after that.
 */
export function watchGames(backing: Backing): { stop(): void } {
  const { database } = backing;
  let thereSince = Date.now();
  let lastLook = thereSince;
  const timer = setInterval(() => {
    const now = Date.now();
    if (now - lastLook > 2 * LOOK_EVERY) thereSince = now;
    lastLook = now;
    if (now - thereSince < PATIENCE.question) return;
    isDue(database, 'forgotten games', LOOK_EVERY)
      .then((isOurs) => (isOurs ? removeDeadGames(backing) : undefined))
      .catch((error) => {
        thereSince = Date.now();
        console.warn(`online: ${error.message}`);
      });
  }, LOOK_EVERY);
  return { stop: () => clearInterval(timer) };
}

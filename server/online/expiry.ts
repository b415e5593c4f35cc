import { liveGamePath, onlineGamePath } from '../../shared/records/online';
import { isDue } from '../database/jobs';
import type { Backend } from '../service';
import { removeGame } from './removeGame';

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;

/** How often the server looks for abandoned games, ms. */
const LOOK_EVERY = 15 * SECOND;

/**
 * A live game is abandoned when nothing has changed in it for so long and its host isn't looking at the app, ms. Only the
 * host's device goes on with it.
 */
const PATIENCE = { round: 90 * SECOND, lobby: 6 * HOUR };
/** The same for games that are played in rounds, whoever looks. */
const LONGEST_REST = 90 * 24 * HOUR;

type Backing = Pick<Backend, 'documents' | 'database' | 'presence'>;

/** Finds the codes of games that will be abandoned in `later` ms unless somebody goes on with them. */
async function findDeadGames({ database, presence }: Backing, later: number): Promise<string[]> {
  const seconds = (patience: number) => (patience - later) / SECOND;
  // Looks up the documents of each game by their paths. With a join the database may read all documents instead.
  const silent = await database.query<{ path: string; host: string }>(
    `select path, host from (
        select game.path, game.changed, data ->> 'serverUserId' as host,
          (select changed from live_documents where path = $1 || split_part(game.path, '/', 2)) as live,
          (select changed from documents where path = game.path || '/Rounds/current') as round
        from documents game where collection = 'OnlineGames' and data ->> 'type' = 'live'
      ) games
      where greatest(changed, round, live) < now() - make_interval(secs => case
        when round is null then $2::float8
        else $3::float8 end)`,
    [liveGamePath(''), seconds(PATIENCE.lobby), seconds(PATIENCE.round)],
  );
  const absent = await presence.findAbsent(silent.map(({ host }) => host));
  const old = await database.query<{ path: string }>(
    `select path from documents where collection = 'OnlineGames' and changed < now() - make_interval(secs => $1)`,
    [seconds(LONGEST_REST)],
  );
  return [...silent.filter(({ host }) => absent.includes(host)), ...old].map(
    ({ path }) => path.split('/')[1],
  );
}

export async function removeDeadGames(backing: Backing, later = 0): Promise<void> {
  for (const code of await findDeadGames(backing, later)) {
    await backing.documents.transaction(async (change) => {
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
  let thereSince = Date.now();
  let lastLook = thereSince;
  const timer = setInterval(() => {
    const now = Date.now();
    if (now - lastLook > 2 * LOOK_EVERY) thereSince = now;
    lastLook = now;
    if (now - thereSince < PATIENCE.round) return;
    isDue(backing.database, 'forgotten games', LOOK_EVERY)
      .then((isOurs) => (isOurs ? removeDeadGames(backing) : undefined))
      .catch((error) => {
        thereSince = Date.now();
        console.warn(`online: ${error.message}`);
      });
  }, LOOK_EVERY);
  return { stop: () => clearInterval(timer) };
}

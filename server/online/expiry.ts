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
 * A live game without any change for so long is abandoned, ms. While a question is open the host's device writes every
 * second, so a silent host is gone. Between two questions the host may be silent for longer while looking at the app.
 */
const PATIENCE = { question: 90 * SECOND, round: 5 * MINUTE, lobby: 6 * HOUR };
/** The same for games that are played in rounds. */
const LONGEST_REST = 90 * 24 * HOUR;

type Backing = Pick<Backend, 'documents' | 'database' | 'presence'>;

/** Finds the codes of games that will be abandoned in `later` ms unless somebody goes on with them. */
async function findDeadGames({ database, presence }: Backing, later: number): Promise<string[]> {
  // Looks up the documents of each game by their paths. With a join the database may read all documents instead.
  const live = await database.query<{ path: string; host: string; state: string | null; silence: number }>(
    `select path, data ->> 'serverUserId' as host,
        (select data ->> 'gameState' from documents where path = game.path || '/Rounds/current') as state,
        $2 + 1000 * extract(epoch from now() - greatest(
          changed,
          (select changed from live_documents where path = $1 || split_part(game.path, '/', 2)),
          (select changed from documents where path = game.path || '/Rounds/current')
        ))::float8 as silence
      from documents game where collection = 'OnlineGames' and data ->> 'type' = 'live'`,
    [liveGamePath(''), later],
  );
  const silent = live.filter(({ silence }) => silence > PATIENCE.question);
  const hosts = silent.flatMap(({ state, host }) => (state === 'round_results' ? host : []));
  const absent = await presence.findAbsent(hosts);
  const dead = silent.filter(({ state, host, silence }) => {
    if (!state) return silence > PATIENCE.lobby;
    return state === 'active' || absent.includes(host) || silence > PATIENCE.round;
  });
  const old = await database.query<{ path: string }>(
    `select path from documents where collection = 'OnlineGames' and changed < now() - make_interval(secs => $1)`,
    [(LONGEST_REST - later) / SECOND],
  );
  return [...dead, ...old].map(({ path }) => path.split('/')[1]);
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

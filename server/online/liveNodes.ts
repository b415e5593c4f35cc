import { liveGamePath } from '../../shared/records/online';
import type { Database } from '../database/database';

const NODES = liveGamePath('').slice(0, -1);

/**
 * Creates the clocks and answers of live games again after a crash of the database has deleted them. The question that
 * was open starts again.
 */
export async function restoreLiveNodes(database: Database): Promise<void> {
  await database.query(
    `insert into live_documents (path, collection, data, version, writes)
      select $1 || '/' || split_part(game.path, '/', 2), $1,
        jsonb_build_object('serverUserId', game.data -> 'serverUserId') || case
          when round.data ->> 'gameState' = 'active' and round.data ->> 'currentGameTaskId' is not null then jsonb_build_object(
            'currentTimer', round.data -> 'gameSettings' -> 'gameTimer',
            'answers', jsonb_build_object(round.data ->> 'currentGameTaskId', '{}'::jsonb))
          else '{}' end,
        extract(epoch from now()) * 1000000, '{}'
      from documents game left join documents round on round.path = game.path || '/Rounds/current'
      where game.collection = 'OnlineGames' and game.data ->> 'type' = 'live'
      on conflict do nothing`,
    [NODES],
  );
}

/** Deletes the nodes of games that were never created. */
export async function clearLiveNodes(database: Database): Promise<void> {
  await database.query(
    `delete from live_documents live where changed < now() - interval '1 day'
      and not exists (select 1 from documents where path = 'OnlineGames/' || split_part(live.path, '/', 3))`,
  );
}

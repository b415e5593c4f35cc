import { userPath, users } from '../../shared/records/accounts';
import {
  type OnlineAnswer,
  type OnlineGame,
  type OnlineGameUser,
  type OnlineRound,
  onlineGamePath,
  onlineRoundPath,
} from '../../shared/records/online';
import { deleteField, field, increment, serverTime } from '../../shared/rules/changes';
import {
  getPlayersInOrder,
  getTaskPoints,
  newPlayer,
  normalizeGameCode,
} from '../../shared/rules/onlineGames';
import { by } from '../accounts/limits';
import type { DocumentChanges } from '../documents/documents';
import { denied } from '../documents/rights';
import { CallError, toLog } from '../errors';
import { type Backend, type Caller, playerOf, type Service } from '../service';
import { watchGames } from './expiry';
import { clearLiveNodes, restoreLiveNodes } from './liveNodes';
import { notifyPlayers } from './notices';
import { removeGame } from './removeGame';

const MOST_PLAYERS = 100;

/** A call about a game, inside a transaction. */
interface Visit {
  code: string;
  game: OnlineGame;
  uid: string;
  change: DocumentChanges;
}

/**
 * Whether a player is in the current round. A device that was away may still show the one before, whose questions have
 * the same numbers.
 */
const isPlaying = ({ currentRoundStarted, currentRoundFinished }: OnlineGameUser) =>
  currentRoundStarted && !currentRoundFinished;

const usersOf = ({ users = {} }: OnlineGame) => Object.entries(users);

/** The calls of games with friends. They do what needs more than one player's device. */
export function createOnlineGames(backend: Backend) {
  const { documents, database, limits, erasers, presence } = backend;
  /**
   * Runs `act` in a transaction that locks the game, which all who play it at the moment share. Gives false when there
   * is no such game.
   */
  const enter = async (code: string, uid: string, act: (visit: Visit) => Promise<void>) =>
    /^[A-Z]+$/.test(code) &&
    documents.together(onlineGamePath(code), async (change) => {
      const game = await change.get(onlineGamePath(code));
      if (game) await act({ code, game, uid, change });
      return game !== null;
    });

  /**
   * Like `enter`, but only for players of the game. Others get the same error as for a wrong code, so that nobody can
   * find codes this way.
   */
  async function visit(gameId: string, caller: Caller, act: (visit: Visit) => Promise<void>) {
    const code = normalizeGameCode(gameId);
    let isIn = false;
    await enter(code, playerOf(caller).uid, async (visit) => {
      isIn = visit.game.users?.[visit.uid] !== undefined;
      if (isIn) await act(visit);
    });
    if (isIn) return;
    await limits.use('wrongCodes', by(caller), code);
    throw new CallError('not-found', 'online_error_game_not_found');
  }

  /** Like `visit`, for a game with rounds whose round is running. */
  const visitRound = (
    gameId: string,
    caller: Caller,
    act: (visit: Visit & { round: OnlineRound; user: OnlineGameUser }) => Promise<void>,
  ) =>
    visit(gameId, caller, async (visit) => {
      const user = visit.game.users?.[visit.uid];
      const round = await visit.change.get(onlineRoundPath(visit.code, 'current'));
      if (!user || !round || visit.game.type !== 'rounds')
        throw new CallError('failed-precondition', 'online_error_round_ended');
      await act({ ...visit, round, user });
    });

  const restore = () =>
    void restoreLiveNodes(database).catch((error) => console.warn(`online: ${error.message}`));
  restore();
  database.bus.onGap(restore);
  const expiry = watchGames(backend);
  const notices = notifyPlayers(backend);

  // Friends see a player's new name at once, also in games that have begun.
  documents.follow(users, (uid, before, after) => {
    if (!before || !after || before.displayName === after.displayName) return;
    const newName = { [field('users', uid, 'displayName')]: after.displayName };
    for (const code of Object.keys(after.games ?? {}))
      enter(code, uid, ({ change }) => change.update(onlineGamePath(code), newName)).catch((error) =>
        console.error('A player was not renamed:', toLog(error)),
      );
  });

  // A deleted account leaves all its games.
  erasers.push(async (uid, change) => {
    const account = await change.get(userPath(uid));
    for (const code of Object.keys(account?.games ?? {})) {
      const game = await change.get(onlineGamePath(code));
      if (game) await leave({ code, game, uid, change });
    }
  });

  return {
    async stop() {
      expiry.stop();
      await notices.finish();
    },
    hourly: () => clearLiveNodes(database),
    calls: {
      async join_game({ gameId }, caller) {
        const code = normalizeGameCode(gameId);
        const { uid } = playerOf(caller);
        if (await limits.guess('wrongCodes', by(caller), () => enter(code, uid, join), code)) return;
        throw new CallError('not-found', 'online_error_game_not_found');
      },
      async leave_game({ gameId }, caller) {
        await enter(normalizeGameCode(gameId), playerOf(caller).uid, leave);
      },
      async find_absent({ gameId }, caller) {
        let players: string[] = [];
        await visit(gameId, caller, async ({ game }) => {
          players = Object.keys(game.users ?? {});
        });
        return { uids: await presence.findAbsent(players) };
      },

      start_round: ({ gameId }, caller) =>
        visitRound(gameId, caller, async ({ code, uid, user, change }) => {
          if (user.currentRoundFinished)
            throw new CallError('failed-precondition', 'online_error_user_finished');
          await change.update(onlineGamePath(code), {
            [field('users', uid, 'currentRoundStarted')]: true,
            [field('users', uid, 'lastActive')]: serverTime,
          });
        }),

      send_answer: ({ gameId, gameTaskId, answer }, caller) =>
        visitRound(gameId, caller, async ({ code, uid, user, round, change }) => {
          const task = Object.hasOwn(round.gameTasks, gameTaskId) ? round.gameTasks[gameTaskId] : null;
          if (!task || !isPlaying(user))
            throw new CallError('failed-precondition', 'online_error_round_ended');
          // The answer is already stored: the device repeats the call because it got no reply.
          if (task.answers?.[uid]) return;
          const score = answer.resultStatus === 'right' ? 1 : 0;
          const stored: OnlineAnswer = { ...answer, confirmed: true, score };
          await change.update(onlineRoundPath(code, 'current'), {
            [field('gameTasks', gameTaskId, 'answers', uid)]: stored,
          });
          // When the nearest answer wins, the points are counted at the end of the round.
          const points = round.scoreMode === 'distance' ? 0 : score;
          await change.update(onlineGamePath(code), {
            updated: serverTime,
            [field('users', uid, 'currentRoundScore')]: increment(points),
            [field('users', uid, 'totalScore')]: increment(points),
            [field('users', uid, 'currentRoundDistance')]: increment(answer.distance),
          });
        }),

      end_round: ({ gameId }, caller) =>
        visit(gameId, caller, async (visit) => {
          const { code, game, uid, change } = visit;
          const user = game.users?.[uid];
          if (!user || game.type !== 'rounds' || game.currentRoundState !== 'active' || !isPlaying(user))
            return;
          await change.update(onlineGamePath(code), {
            updated: serverTime,
            [field('users', uid, 'currentRoundFinished')]: true,
            [field('users', uid, 'totalRoundsPlayed')]: increment(1),
          });
          await endRoundIfFinished(visit);
        }),

      server_end_round: ({ gameId }, caller) =>
        visitRound(gameId, caller, async (visit) => {
          if (visit.game.serverUserId !== visit.uid) throw denied();
          await endRound(visit, visit.round);
        }),
    },
  } satisfies Service;
}

/** Adds a player to a game. Players who are in it already only open it again. */
async function join({ code, game, uid, change }: Visit): Promise<void> {
  const account = await change.get(userPath(uid));
  if (!account) throw new CallError('unauthenticated', 'online_error_unauthorized');
  const { username, displayName } = account;
  const isNew = !game.users?.[uid];
  if (isNew && usersOf(game).length >= MOST_PLAYERS)
    throw new CallError('resource-exhausted', 'online_error_game_full', { most: MOST_PLAYERS });
  await change.update(
    onlineGamePath(code),
    isNew
      ? {
          updated: serverTime,
          numUsers: increment(1),
          [field('users', uid)]: newPlayer({ userId: uid, role: 'user', username, displayName }),
        }
      : { [field('users', uid, 'lastActive')]: serverTime },
  );
  await change.update(userPath(uid), { [field('games', code)]: true });
}

/**
 * Removes a player from a game. A live game ends when its host leaves, because the host's device runs it; other games
 * end with the last player. The call also succeeds for players who aren't in the game, so that it doesn't reveal which
 * games exist.
 */
async function leave(visit: Visit): Promise<void> {
  const { code, game, uid, change } = visit;
  if (!game.users?.[uid]) return;
  const isHost = game.serverUserId === uid;
  const others = getPlayersInOrder(game).filter(([other]) => other !== uid);
  if (others.length === 0 || (isHost && game.type === 'live')) {
    await removeGame(change, code, game);
    return;
  }
  const [[heir]] = others;
  await change.update(onlineGamePath(code), {
    updated: serverTime,
    numUsers: others.length,
    [field('users', uid)]: deleteField,
    ...(isHost && { serverUserId: heir, [field('users', heir, 'role')]: 'server' }),
  });
  await change.update(userPath(uid), { [field('games', code)]: deleteField });
  await endRoundIfFinished(visit);
}

/** Ends a round once all players have finished it. */
async function endRoundIfFinished({ code, change }: Visit): Promise<void> {
  const game = await change.get(onlineGamePath(code));
  const round = await change.get(onlineRoundPath(code, 'current'));
  if (!game || !round || game.type !== 'rounds') return;
  if (usersOf(game).every(([, { currentRoundFinished }]) => currentRoundFinished))
    await endRound({ code, game, change }, round);
}

/** Stores the finished round as the last one and adds the points that could only be counted now. */
async function endRound({ code, game, change }: Omit<Visit, 'uid'>, round: OnlineRound): Promise<void> {
  const isByDistance = round.scoreMode === 'distance';
  const late: Record<string, number> = {};
  const gameTasks = Object.fromEntries(
    Object.entries(round.gameTasks).map(([id, task]) => {
      const answers = task.answers ?? {};
      const points = getTaskPoints(round.scoreMode, answers);
      for (const uid in points) if (isByDistance) late[uid] = (late[uid] ?? 0) + points[uid];
      const scored = Object.entries(answers).map(([uid, answer]) => [uid, { ...answer, score: points[uid] }]);
      return [id, { ...task, answers: Object.fromEntries(scored) }];
    }),
  );
  await change.set(onlineRoundPath(code, 'last'), { ...round, gameTasks });
  await change.delete(onlineRoundPath(code, 'current'));
  await change.update(onlineGamePath(code), {
    updated: serverTime,
    currentRoundState: 'idle',
    ...Object.fromEntries(
      usersOf(game).flatMap(([uid, { currentRoundScore }]) => [
        [field('users', uid, 'totalScore'), increment(late[uid] ?? 0)],
        [field('users', uid, 'lastRoundScore'), currentRoundScore + (late[uid] ?? 0)],
        [field('users', uid, 'currentRoundScore'), 0],
        [field('users', uid, 'currentRoundDistance'), 0],
      ]),
    ),
  });
}

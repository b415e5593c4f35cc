import { liveGameNodeSchema, onlineGameSchema, onlineRoundSchema } from '../../shared/checks/online';
import { userPath } from '../../shared/records/accounts';
import { type OnlineGame, type OnlineRound, onlineGamePath } from '../../shared/records/online';
import type { FieldChange } from '../../shared/rules/changes';
import { FRESH_START } from '../../shared/rules/onlineGames';
import { type Change, type Collections, collection, type Player } from '../documents/rights';

const isPlayer = (who: Player | null, game: OnlineGame | null) => !!who && !!game?.users?.[who.uid];
const isHost = (who: Player, game: OnlineGame | null) => game?.serverUserId === who.uid;

// Games

const HOST_FIELDS = ['updated', 'version', 'currentCategoryId', 'currentRoundState', 'numRounds'];

/** The scores that the host's device writes in a live game. In a game with rounds the server computes them. */
const LIVE_SCORES = ['totalScore', 'totalRoundsPlayed', 'lastRoundScore', ...Object.keys(FRESH_START)];

/**
 * Whether the host may change this field of the game. Players join and leave by calls; the host only changes fields of
 * their entries.
 */
function mayHostChange(game: OnlineGame, [way, value]: FieldChange): boolean {
  const [name = '', , entry = ''] = way;
  if (name !== 'users') return HOST_FIELDS.includes(name);
  if (way.length !== 3) return false;
  return game.type === 'live'
    ? LIVE_SCORES.includes(entry)
    : Object.entries(FRESH_START).some(([name, fresh]) => name === entry && fresh === value);
}

/** A new game contains only its host, with the names of their account. The host's list of games names it too. */
async function mayCreateGame(who: Player, game: OnlineGame, code: string, get: Change<OnlineGame>['get']) {
  const { users = {}, numUsers, numRounds, currentRoundState } = game;
  const isNew = numUsers === 1 && numRounds === 0 && currentRoundState === 'idle';
  const host = users[who.uid];
  const isAlone = Object.keys(users).length === 1 && host?.role === 'server' && host.totalScore === 0;
  const account = await get(userPath(who.uid));
  const isNamed = host?.username === account?.username && host?.displayName === account?.displayName;
  return isHost(who, game) && isNew && isAlone && isNamed && account?.games?.[code] === true;
}

// Rounds

/** The only fields of a running live round that may change. A new round can't replace it. */
const ROUND_PROGRESS = ['gameState', 'currentGameTaskId', 'gameTasks'];

/**
 * Answers can change only while their question is open. Otherwise two devices of one host could count its points twice.
 */
function mayChangeRunningRound({ gameState }: OnlineRound, [[name = '', , entry]]: FieldChange): boolean {
  return ROUND_PROGRESS.includes(name) && (entry !== 'answers' || gameState === 'active');
}

/** Whether the host may write this round. A new round must have no answers. */
function mayHostChangeRound({ type }: OnlineGame, { before, after, changed }: Change<OnlineRound>): boolean {
  if (!before)
    return Object.values(after?.gameTasks ?? {}).every(({ answers }) => holdsNoAnswer(answers ?? {}));
  if (type !== 'live') return false;
  return !after || (changed.length > 0 && changed.every((change) => mayChangeRunningRound(before, change)));
}

// What is live

/**
 * Whether a player may change this field of a live game's node. Players write their own answers; the host creates and
 * clears the lists.
 */
function mayChangeLive(who: Player, hosts: boolean, [way, value]: FieldChange): boolean {
  if (way[0] !== 'answers') return hosts;
  return way.length > 2 ? way[2] === who.uid : hosts && holdsNoAnswer(value);
}

const holdsNoAnswer = (value: unknown): boolean =>
  typeof value === 'object' &&
  value !== null &&
  Object.values(value).every((item) => item === 'delete' || holdsNoAnswer(item));

export const onlineCollections: Collections = {
  OnlineGames: collection({
    record: onlineGameSchema,
    read: isPlayer,
    findable: true,
    list: (who, where) => where.serverUserId === who.uid,
    write: (who, { before, after, changed, ids: [code], get }) => {
      if (!after) return false;
      if (!before) return mayCreateGame(who, after, code, get);
      return isHost(who, before) && changed.every((change) => mayHostChange(before, change));
    },
  }),
  'OnlineGames/*/Rounds': collection({
    record: onlineRoundSchema,
    readersOf: ([code]) => onlineGamePath(code),
    write: async (who, change) => {
      const [code, id] = change.ids;
      const game = await change.get(onlineGamePath(code));
      return id === 'current' && !!game && isHost(who, game) && mayHostChangeRound(game, change);
    },
  }),
  'games/*': collection({
    record: liveGameNodeSchema,
    live: true,
    readersOf: ([, code]) => onlineGamePath(code),
    write: async (who, { before, after, changed, ids: [, code], get }) => {
      const game = await get(onlineGamePath(code));
      if (!after) return false;
      // The host creates the node before the game.
      if (!before || !game)
        return after.serverUserId === who.uid && !after.answers && (!game || isHost(who, game));
      return isPlayer(who, game) && changed.every((change) => mayChangeLive(who, isHost(who, game), change));
    },
  }),
};

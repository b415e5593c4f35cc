import type { OnlineGame } from '../../shared/records/online';
import { nameOf } from '../../shared/rules/names';
import type { NewsKind } from './newsTexts';

/** An event in a game, for a player who may not have seen it. */
export interface News {
  uid: string;
  kind: NewsKind;
  /** The player who caused it, or the names of the opponents. */
  name: string;
}

/** A notice with more names would be too long. */
const MOST_NAMES = 3;

const usersOf = ({ users = {} }: OnlineGame) => Object.entries(users);

/** Finds the players who should be notified of a change. The player who made it isn't among them. */
export function getNews(before: OnlineGame, after: OnlineGame): News[] {
  const users = usersOf(after);
  const host = after.serverUserId;
  const isRunning = after.currentRoundState === 'active';
  const wasRunning = before.currentRoundState === 'active';
  const friendsOf = (uid: string) => {
    const names = users
      .filter(([other]) => other !== uid)
      .map(([, user]) => nameOf(user))
      .sort((a, b) => a.localeCompare(b));
    return names.length > MOST_NAMES ? `${names.slice(0, MOST_NAMES).join(', ')} …` : names.join(', ');
  };

  if (isRunning && after.numRounds > before.numRounds) {
    const kind = after.type === 'live' ? 'liveRound' : 'newRound';
    const name = nameOf(after.users?.[host]);
    return users.flatMap(([uid]) => (uid === host ? [] : { uid, kind, name }));
  }

  // Only the host can start a round and may be waiting for players, so only the host is told that somebody joined.
  const newcomer = users.find(([uid]) => !before.users?.[uid]);
  if (newcomer && !isRunning) return [{ uid: host, kind: 'joined', name: nameOf(newcomer[1]) }];

  if (after.type !== 'rounds' || !wasRunning) return [];
  if (!isRunning) {
    const hasJustPlayed = (uid: string) =>
      after.users?.[uid]?.currentRoundFinished && !before.users?.[uid]?.currentRoundFinished;
    return users.flatMap(([uid]) =>
      hasJustPlayed(uid) ? [] : { uid, kind: 'roundOver', name: friendsOf(uid) },
    );
  }
  const missing = (game: OnlineGame) => usersOf(game).filter(([, user]) => !user.currentRoundFinished);
  const [last, ...others] = missing(after);
  if (!last || others.length > 0 || missing(before).length < 2) return [];
  return [{ uid: last[0], kind: 'lastToPlay', name: friendsOf(last[0]) }];
}

import type { DailyLeaderboardEntry } from '@shared/records/daily';
import type { DailyChallengeState } from '@/store/dailyChallengeReducer';

export interface BoardRow extends DailyLeaderboardEntry {
  rank: number;
  isOwn: boolean;
}

export interface Board {
  /** The best players of the day. */
  rows: readonly BoardRow[];
  /** The player's own entry with its neighbours, when it isn't among the best. */
  beyond: readonly BoardRow[];
}

type Day = Pick<DailyChallengeState, 'manifest' | 'serverResult' | 'todayHistory'>;

/** The number of entries that the server lists. */
const BOARD_LENGTH = 100;
/** The summary shows so many of the best players, and so many on either side of a player further down. */
const [TOP, AROUND] = [7, 3];

/** The leaderboard that all screens show. Equal points are ordered by time, as on the server. */
export function getBoard({ manifest, serverResult, todayHistory }: Day, uid: string | null): Board {
  const listed = manifest?.leaderboard?.entries ?? [];
  const known = listed.length > 0 ? listed : (serverResult?.leaderboardTop10 ?? []);
  const toRows = (entries: readonly DailyLeaderboardEntry[], first: number) =>
    entries.map((entry, at) => ({ ...entry, rank: first + at, isOwn: entry.uid === uid }));
  const { rank = null, score = 0 } = todayHistory ?? {};
  if (!uid || rank === null || known.some((entry) => entry.uid === uid))
    return { rows: toRows(known, 1), beyond: [] };

  const own = { uid, displayName: '', score };
  // Others may have passed the player since the submission.
  const present = Math.max(rank, known.filter((entry) => entry.score > score).length + 1);
  // An older list may end before the player's rank.
  if (present <= Math.min(BOARD_LENGTH, known.length + 1))
    return { rows: toRows(insert(own, present, known), 1), beyond: [] };
  const { aroundMe = [], aroundMeRank } = serverResult ?? {};
  const place = aroundMe.findIndex((entry) => entry.uid === uid);
  const isKnown = place >= 0 && aroundMeRank === present;
  return {
    rows: toRows(known, 1),
    beyond: isKnown ? toRows(aroundMe, present - place) : toRows([own], present),
  };
}

/** Adds the player's new result, which the server lists only after some seconds. */
function insert(own: DailyLeaderboardEntry, rank: number, entries: readonly DailyLeaderboardEntry[]) {
  const notWorse = entries.filter(({ score }) => score >= own.score).length;
  const place = Math.min(rank - 1, notWorse);
  return [...entries.slice(0, place), own, ...entries.slice(place)].slice(0, BOARD_LENGTH);
}

/** The best players, and the entries around the player further down. */
export function getExcerpt({ rows, beyond }: Board): {
  top: readonly BoardRow[];
  around: readonly BoardRow[];
} {
  const top = rows.slice(0, TOP);
  const own = rows.findIndex(({ isOwn }) => isOwn);
  if (own < TOP) return { top, around: beyond };
  return { top, around: rows.slice(Math.max(TOP, own - AROUND), own + AROUND + 1) };
}

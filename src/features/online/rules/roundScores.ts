import type { OnlineGame, OnlineRound } from '@shared/records/online';
import { nameOf } from '@shared/rules/names';
import { getPlayersInOrder } from '@shared/rules/onlineGames';
import { type RoundHighscoreRow, type RoundScore, ScoreDisplayModes } from '../records';

type RoundScores = Record<string, RoundScore>;

/** The scores of a live round, which are stored with the players. */
export function getRoundScoresLive({ users = {} }: OnlineGame): RoundScores {
  return Object.fromEntries(
    Object.entries(users).map(([uid, { currentRoundScore, currentRoundDistance }]) => [
      uid,
      { score: currentRoundScore, distance: currentRoundDistance },
    ]),
  );
}

/**
 * The scores of a round that each player plays alone. Only the questions that the player has already answered count, so
 * that players are compared fairly.
 */
export function getRoundScoresRounds(
  { users = {} }: OnlineGame,
  { gameTasks }: OnlineRound,
  taskIds: readonly string[],
  activeTaskId: string | null,
  ownUid: string,
): RoundScores {
  const reachedId = activeTaskId ?? taskIds.at(-1) ?? '';
  const reached = taskIds.indexOf(reachedId);
  const counted = reached < 0 ? taskIds : taskIds.slice(0, reached + 1);
  const hasCome = (uid: string) => uid === ownUid || Boolean(gameTasks[reachedId]?.answers?.[uid]);
  const players = new Set([ownUid, ...Object.keys(users)].filter(hasCome));

  const scores: RoundScores = { [ownUid]: { score: 0, distance: 0 } };
  for (const taskId of counted) {
    for (const [uid, answer] of Object.entries(gameTasks[taskId]?.answers ?? {})) {
      if (!players.has(uid) || !answer) continue;
      const sum = scores[uid] ?? { score: 0, distance: 0 };
      scores[uid] = { score: sum.score + answer.score, distance: sum.distance + answer.distance };
    }
  }
  return scores;
}

/** Sorts by points, the most first. */
export const sortScore = (a: RoundScore, b: RoundScore) => b.score - a.score;
/** Sorts by distance, the shortest first. */
export const sortDistance = (a: RoundScore, b: RoundScore) => a.distance - b.distance;

/** Ranks the players of a round. Equal results have the same rank. */
export function rankRound(
  game: OnlineGame,
  scores: RoundScores,
  displayMode: ScoreDisplayModes,
  ownUid: string,
): RoundHighscoreRow[] {
  const compare = displayMode === ScoreDisplayModes.DISTANCE ? sortDistance : sortScore;
  const players = getPlayersInOrder(game)
    .flatMap(([uid, user]) => (scores[uid] ? { uid, user, score: scores[uid] } : []))
    .sort((a, b) => compare(a.score, b.score));
  let rank = 0;
  return players.map(({ uid, user, score }, place) => {
    const duplicateRank = place > 0 && compare(players[place - 1].score, score) === 0;
    if (!duplicateRank) rank += 1;
    return {
      userId: uid,
      username: nameOf(user),
      roundScore: score.score,
      roundDistance: score.distance,
      totalScore: user.totalScore,
      displayMode,
      self: uid === ownUid,
      rank,
      duplicateRank,
    };
  });
}

/** Whether the player has won: there must be other players, and at least one point. */
export const hasWonRound = (rows: readonly RoundHighscoreRow[]): boolean =>
  rows.length > 1 &&
  rows.some(
    ({ self, rank, roundScore, displayMode }) =>
      self && rank === 1 && (roundScore > 0 || displayMode === ScoreDisplayModes.DISTANCE),
  );

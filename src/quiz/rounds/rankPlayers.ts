import type { GamePlayer } from '@/store/gameRecords';

/**
 * Ranks players by total distance, the shortest first. Equal totals share a rank, and the next one follows without a
 * gap.
 */
export function rankPlayers(players: readonly GamePlayer[]): (GamePlayer & { rank: number })[] {
  let rank = 0;
  let lastTotal = -1;
  return players
    .toSorted((a, b) => a.totalDistance - b.totalDistance)
    .map((player) => {
      if (player.totalDistance > lastTotal) rank += 1;
      lastTotal = player.totalDistance;
      return { ...player, rank };
    });
}

import { useEffect, useMemo } from 'react';
import { useAppSelector } from '@/store/hooks';
import { authSelectors } from '@/store/selectors/authSelectors';
import { type Board, getBoard } from './board';
import { DailyChallengeManager } from './DailyChallengeManager';

/** The leaderboard of the played day, always up to date. */
export function useBoard(): Board {
  const date = useAppSelector(({ dailyChallenge }) => dailyChallenge.date);
  const uid = useAppSelector(authSelectors.getUserId);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another day or another player has another board.
  useEffect(() => DailyChallengeManager.followBoard(), [date, uid]);
  const manifest = useAppSelector(({ dailyChallenge }) => dailyChallenge.manifest);
  const serverResult = useAppSelector(({ dailyChallenge }) => dailyChallenge.serverResult);
  const todayHistory = useAppSelector(({ dailyChallenge }) => dailyChallenge.todayHistory);
  return useMemo(
    () => getBoard({ manifest, serverResult, todayHistory }, uid),
    [manifest, serverResult, todayHistory, uid],
  );
}

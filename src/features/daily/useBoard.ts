import { useEffect, useMemo } from 'react';
import { useAppSelector } from '@/store/hooks';
import { authSelectors } from '@/store/selectors/authSelectors';
import { type Board, getBoard } from './board';
import { DailyChallengeManager } from './DailyChallengeManager';

/** The leaderboard of the played day, always up to date. */
export function useBoard(): Board {
  const date = useAppSelector(({ dailyChallenge }) => dailyChallenge.date);
  const uid = useAppSelector(authSelectors.getUserId);
  const status = useAppSelector(({ dailyChallenge }) => dailyChallenge.sessionStatus);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another day or another player has another board, which is followed once the result is there.
  useEffect(() => DailyChallengeManager.followBoard(), [date, uid, status]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new result brings its rank along.
  useEffect(() => void DailyChallengeManager.refreshRank(), [date, uid]);
  const manifest = useAppSelector(({ dailyChallenge }) => dailyChallenge.manifest);
  const serverResult = useAppSelector(({ dailyChallenge }) => dailyChallenge.serverResult);
  const todayHistory = useAppSelector(({ dailyChallenge }) => dailyChallenge.todayHistory);
  return useMemo(
    () => getBoard({ manifest, serverResult, todayHistory }, uid),
    [manifest, serverResult, todayHistory, uid],
  );
}

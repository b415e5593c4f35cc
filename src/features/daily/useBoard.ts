import { useEffect, useMemo } from 'react';
import { useAppSelector } from '@/store/hooks';
import { authSelectors } from '@/store/selectors/authSelectors';
import { type Board, getBoard } from './board';
import { KNOWN } from './chooseDay';
import { DailyChallengeManager } from './DailyChallengeManager';

/** The leaderboard of the played day. It is read when the player opens it, and once the result is known. */
export function useBoard(): Board {
  const uid = useAppSelector(authSelectors.getUserId);
  const isKnown = useAppSelector(({ dailyChallenge }) => KNOWN.includes(dailyChallenge.sessionStatus));
  // Whoever has just got an account mustn't read the day again before the answers have arrived: the server would refuse
  // them as faster than the questions were read.
  useEffect(() => {
    if (isKnown) void DailyChallengeManager.refreshBoard();
  }, [isKnown]);
  const manifest = useAppSelector(({ dailyChallenge }) => dailyChallenge.manifest);
  const serverResult = useAppSelector(({ dailyChallenge }) => dailyChallenge.serverResult);
  const todayHistory = useAppSelector(({ dailyChallenge }) => dailyChallenge.todayHistory);
  return useMemo(
    () => getBoard({ manifest, serverResult, todayHistory }, uid),
    [manifest, serverResult, todayHistory, uid],
  );
}

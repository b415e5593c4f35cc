import { useMemo } from 'react';
import { SettingsManager } from '@/core/settings/SettingsManager';
import type { DailyChallengeState } from '@/store/dailyChallengeReducer';
import { useAppSelector } from '@/store/hooks';

const QUESTIONS = 5;
/** The highest possible total that is shown, whatever the configuration says. */
export const MAX_TOTAL_SCORE = 5000;

const sum = <T>(list: readonly T[], read: (entry: T) => number | null | undefined) =>
  list.reduce((total, entry) => total + (read(entry) ?? 0), 0);

/** The numbers in the summary and the shared picture. */
export function getSummaryStats(state: DailyChallengeState) {
  const { localScores, serverResult, todayHistory, taps, manifest } = state;
  const { accuracyMaxPoints, speedBonusMaxPoints } = SettingsManager.getConfiguration().DAILY_CHALLENGE;
  const serverTotal = serverResult?.authoritativeScore;
  const ms = taps.length > 0 ? sum(taps, (tap) => tap.msToCommit) : (todayHistory?.msTotal ?? 0);
  return {
    localScores,
    hasPerQuestion: localScores.length > 0,
    total:
      typeof serverTotal === 'number'
        ? serverTotal
        : (todayHistory?.score ?? sum(localScores, ({ score }) => score)),
    totalDistanceKm: sum(localScores, ({ distanceKm }) => distanceKm),
    totalSeconds: Math.round(ms / 1000),
    headerDate: manifest?.date ?? null,
    accuracySum: sum(localScores, ({ accuracyScore }) => accuracyScore),
    speedSum: sum(localScores, ({ speedBonus }) => speedBonus),
    totalMax: QUESTIONS * ((accuracyMaxPoints || 700) + (speedBonusMaxPoints || 300)),
  };
}

export type SummaryStats = ReturnType<typeof getSummaryStats>;

export function useSummaryStats(): SummaryStats {
  const state = useAppSelector(({ dailyChallenge }) => dailyChallenge);
  return useMemo(() => getSummaryStats(state), [state]);
}

import { useMemo } from 'react';
import { SettingsManager } from '@/core/settings/SettingsManager';
import type { DailyChallengeState } from '@/store/dailyChallengeReducer';
import { useAppSelector } from '@/store/hooks';
import { KNOWN } from '../chooseDay';

const QUESTIONS = 5;
/** The highest possible total that is shown, whatever the configuration says. */
export const MAX_TOTAL_SCORE = 5000;

const sum = <T>(list: readonly T[], read: (entry: T) => number | null | undefined) =>
  list.reduce((total, entry) => total + (read(entry) ?? 0), 0);

/** The numbers in the summary and the shared picture. */
export function getSummaryStats(state: DailyChallengeState) {
  const { localScores, sessionStatus, todayHistory, taps, manifest } = state;
  const { accuracyMaxPoints, speedBonusMaxPoints } = SettingsManager.getConfiguration().DAILY_CHALLENGE;
  // Until the server has confirmed these answers, it may know others of the same day.
  const result = KNOWN.includes(sessionStatus) ? todayHistory : null;
  const ms = result?.msTotal ?? sum(taps, (tap) => tap.msToCommit);
  return {
    localScores,
    hasPerQuestion: localScores.length > 0,
    total: result?.score ?? sum(localScores, ({ score }) => score),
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

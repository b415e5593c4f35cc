import { useEffect } from 'react';
import { AudioManager } from '@/core/AudioManager';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { deviceTime } from '@/platform/clock';
import { useAppSelector } from '@/store/hooks';
import { dailyChallengeSelectors as daily } from '@/store/selectors/dailyChallengeSelectors';
import type { RootState } from '@/store/store';
import { DailyChallengeManager } from '../DailyChallengeManager';

/** The last seconds have a sound. */
const LAST_SECONDS = [5, 4, 3, 2, 1];

/** When the clock of the open question started; null while it is stopped. */
export const selectClockStart = (state: RootState) =>
  daily.selectSessionStatus(state) === 'tapping' && daily.selectPausedElapsedMs(state) === null
    ? daily.selectQuestionStartedAt(state)
    : null;

/** Ends each question when its time is over, and the time to read the next one. */
export function useQuestionClock(): void {
  const startedAt = useAppSelector(selectClockStart);
  useEffect(() => {
    if (startedAt === null) return;
    const { timeoutMs } = SettingsManager.getConfiguration().DAILY_CHALLENGE;
    const left = timeoutMs - (deviceTime() - startedAt);
    const ticks = LAST_SECONDS.map((seconds) => left - seconds * 1000).filter((ms) => ms > -1000);
    const timers = ticks.map((ms) => setTimeout(() => AudioManager.playTick(), Math.max(0, ms)));
    timers.push(setTimeout(() => DailyChallengeManager.handleQuestionTimeout(), Math.max(0, left)));
    return () => timers.forEach(clearTimeout);
  }, [startedAt]);

  const isReading = useAppSelector((state) => daily.selectSessionStatus(state) === 'reading');
  const question = useAppSelector(daily.selectCurrentQuestionIdx);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each question has its own time to read
  useEffect(() => {
    if (!isReading) return;
    const { readPhaseMs } = SettingsManager.getConfiguration().DAILY_CHALLENGE;
    const timer = setTimeout(() => DailyChallengeManager.beginTapping(), readPhaseMs);
    return () => clearTimeout(timer);
  }, [isReading, question]);
}

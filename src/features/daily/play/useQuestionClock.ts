import { useEffect } from 'react';
import { AudioManager } from '@/core/AudioManager';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { now } from '@/platform/clock';
import { useAppSelector } from '@/store/hooks';
import { dailyChallengeSelectors as daily } from '@/store/selectors/dailyChallengeSelectors';
import { DailyChallengeManager } from '../DailyChallengeManager';
import { selectClockStart } from './DailyHud';

/** The last seconds are counted aloud. */
const LAST_SECONDS = [5, 4, 3, 2, 1];

/** Ends each question when its time is up, and the time to read the next one. */
export function useQuestionClock(): void {
  const startedAt = useAppSelector(selectClockStart);
  useEffect(() => {
    if (startedAt === null) return;
    const { timeoutMs } = SettingsManager.getConfiguration().DAILY_CHALLENGE;
    const left = timeoutMs - (now() - startedAt);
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

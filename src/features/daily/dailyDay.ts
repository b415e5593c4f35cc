import { AlertManager } from '@/core/AlertManager';
import { AppSettings } from '@/core/settings/AppSettings';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { toUtcDate } from '@/data/rules/dailyDays';
import { localizedString } from '@/localisation/localizedString';
import { getServerTime, now } from '@/platform/clock';
import {
  dailyChallengeActions as actions,
  type DailyChallengeState,
  type DailySessionSnapshot,
} from '@/store/dailyChallengeReducer';
import { store } from '@/store/store';
import { chooseDay, KNOWN, type View } from './chooseDay';

const slice = () => store.getState().dailyChallenge;

/** Shows a profile's day. The app calls it before the home view appears, so it needs none of the feature's other code. */
export function showDailyDay(profileId: string): void {
  const snapshot = AppSettings.getDailySession(profileId);
  store.dispatch(actions.sessionRestored(profileId, snapshot));
  turnToPresentDay();
}

/** Replaces a day that has ended by today, unless the player can still finish it or is looking at it. */
export function turnToPresentDay({
  isOnScreen = false,
  isReturning = false,
}: Partial<Pick<View, 'isOnScreen' | 'isReturning'>> = {}): void {
  const { date: shown, manifest, taps, sessionStatus } = slice();
  const graceWindow = SettingsManager.getConfiguration().DAILY_CHALLENGE.submissionGraceWindowMs;
  const date = chooseDay(slice(), { time: now(), graceWindow, isOnScreen, isReturning });
  if (date === shown) return;
  const isUnsent =
    taps.length > 0 && taps.length === manifest?.targets.length && !KNOWN.includes(sessionStatus);
  if (isUnsent) {
    // By the server's clock the answers may still be in time.
    if (toUtcDate(getServerTime()) < date) return;
    AlertManager.showError(localizedString('daily_sent_too_late'));
  }
  store.dispatch(actions.manifestLoading(date));
}

/** Stores the shown day after each change. */
export function keepDailyDay(): () => void {
  let last: DailyChallengeState | null = null;
  const keep = () => {
    const day = slice();
    if (day === last) return;
    last = day;
    if (day.profileId) AppSettings.setDailySession(day.profileId, toSnapshot(day));
  };
  keep();
  return store.subscribe(keep);
}

const toSnapshot = (day: DailyChallengeState): DailySessionSnapshot => ({
  uid: day.uid,
  date: day.date,
  manifest: day.manifest,
  // After a restart the reply to a running request is lost.
  sessionStatus: day.sessionStatus === 'submitting' ? 'submit-error' : day.sessionStatus,
  currentQuestionIdx: day.currentQuestionIdx,
  pausedElapsedMs: day.pausedElapsedMs,
  taps: day.taps,
  localScores: day.localScores,
  serverResult: day.serverResult,
  submissionError: day.submissionError,
  todayHistory: day.todayHistory,
  weekHistory: day.weekHistory,
});

import {
  type DailyHistoryRecord,
  type DailyManifestRecord,
  type DailySubmitResult,
  type DailyTap,
  dailyHistoryCollection,
  dailyHistoryPath,
  dailyManifestPath,
} from '@shared/records/daily';
import { scoreQuestion } from '@shared/rules/dailyChallenge';
import { AudioManager } from '@/core/AudioManager';
import { AppConstants } from '@/core/build/AppConstants';
import { DeviceUtils } from '@/core/DeviceUtils';
import { NavigationManager } from '@/core/NavigationManager';
import { GameSettings } from '@/core/settings/GameSettings';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { recordDay, recordRoundCompletion } from '@/data/recordRoundCompletion';
import { toUtcDate, utcDateStringDaysAgo } from '@/data/rules/dailyDays';
import { ENGAGEMENT_MODE } from '@/data/rules/milestones';
import { deviceTime, now } from '@/platform/clock';
import type { Cloud } from '@/platform/cloud';
import { Logger } from '@/platform/logger';
import { cancelConfirmation, confirmSoon } from '@/quiz/rounds/confirmation';
import { AppAnalyticsManager } from '@/services/AppAnalyticsManager';
import { codeOf } from '@/services/account/AccountCalls';
import { FirebaseManager } from '@/services/account/FirebaseManager';
import { openCloud } from '@/services/openCloud';
import {
  dailyChallengeActions as actions,
  type DailyChallengeManifest,
  type DailySessionStatus,
  type KnownQuestionScore,
} from '@/store/dailyChallengeReducer';
import { store } from '@/store/store';
import { getBoard } from './board';
import { KNOWN } from './chooseDay';
import { showDailyDay, turnToPresentDay } from './dailyDay';

type Answer = Omit<DailyTap, 'idx'>;

/** The time of an answer that came too late, ms. */
const TIMEOUT_MS = 15_000;
/** How long a new day waits for a result from another device, ms. */
const PATIENCE = 2000;

/** In these states the answers have been sent or are being sent. */
const SUBMITTED: readonly DailySessionStatus[] = ['submitting', ...KNOWN];
const UNFINISHED: readonly DailySessionStatus[] = ['countdown', 'reading', 'tapping'];

const slice = () => store.getState().dailyChallenge;
const { dispatch } = store;
const configuration = () => SettingsManager.getConfiguration().DAILY_CHALLENGE;

export const todayUtcDateString = () => toUtcDate(now());

/**
 * Runs the daily challenge: five questions, one answer each, and one result. Each profile has a day of its own, which
 * `dailyDay.ts` shows and stores.
 */
export class DailyChallenge {
  /** When the session began in this run of the app. */
  private startedAt: number | null = null;
  private isOnScreen = false;

  // The player

  /**
   * Called when the profile or the account has changed. An account that is only signed out for the moment, for example
   * without a network, still counts as the player's.
   */
  followPlayer(
    uid: string | null,
    { profileId, hasAccount }: { profileId: string; hasAccount: boolean },
  ): void {
    if (profileId !== slice().profileId) showDailyDay(profileId);
    const owner = slice().uid;
    if (owner && (uid ? uid !== owner : !hasAccount)) this.resetOnLogout();
    if (uid) dispatch(actions.accountFound(uid));
    void this.ensureCurrentDay();
  }

  /** Empties the day, which belonged to an account that has left. */
  resetOnLogout(): void {
    dispatch(actions.sessionReset());
  }

  // The day

  /**
   * Brings the day up to date: chooses it, loads missing questions, sends answers that haven't arrived, and reads the
   * results of other devices. Resolves when the player can begin. `isReturning` means that the player has just come back
   * from another app.
   */
  async ensureCurrentDay({ isReturning = false } = {}): Promise<void> {
    turnToPresentDay({ isOnScreen: this.isOnScreen, isReturning });
    const { manifest, sessionStatus } = slice();
    const questions = manifest ? null : this.loadManifest();
    void this.retrySubmit();
    void this.loadWeekHistory();
    const result = KNOWN.includes(sessionStatus) ? null : this.loadTodayHistory();
    if (sessionStatus === 'idle') await Promise.race([result, pause(PATIENCE)]);
    await questions;
  }

  /** Loads the questions and the leaderboard of the day. */
  async loadManifest(): Promise<void> {
    const date = slice().date ?? todayUtcDateString();
    const of = { date };
    const fail = (status: 'not-yet-generated' | 'error', error?: unknown) => {
      Logger.error('[daily] no questions for', date, error);
      dispatch({ ...actions.manifestError(status), of });
    };
    dispatch(actions.manifestLoading(date));
    try {
      const record = await (await openCloud()).documents.get(dailyManifestPath(date));
      if (record) dispatch({ ...actions.manifestLoaded(toManifest(date, record)), of });
      else fail('not-yet-generated');
    } catch (error) {
      fail('error', error);
    }
  }

  /** Reads the leaderboard, and the player's present rank when it isn't listed there. */
  async refreshBoard(): Promise<void> {
    await this.loadManifest();
    const { date, taps } = slice();
    if (!date || taps.length === 0 || getBoard(slice(), FirebaseManager.getUserId()).beyond.length === 0)
      return;
    // Sending the answers a second time changes nothing, and the server replies with the rank.
    await readQuietly(async () => {
      const { result } = await sendAnswers(date, taps);
      dispatch({ ...actions.sessionSubmitted(result), of: { taps } });
    });
  }

  async loadTodayHistory(): Promise<void> {
    const uid = FirebaseManager.getUserId();
    const { date } = slice();
    if (!uid || !date) return;
    const record = await readQuietly(({ documents }) => documents.get(dailyHistoryPath(uid, date)));
    if (typeof record?.score !== 'number' || typeof record.msTotal !== 'number') return;
    const { score, rank, msTotal, perQuestion } = record;
    const history = { score, rank: toRank(rank), msTotal };
    dispatch({ ...actions.todayHistoryLoaded(history, readScores(perQuestion)), of: { uid, date } });
  }

  async loadWeekHistory(): Promise<void> {
    const uid = FirebaseManager.getUserId();
    const to = todayUtcDateString();
    if (!uid) return;
    const records = await readQuietly(({ documents }) =>
      documents.query(dailyHistoryCollection(uid), { from: utcDateStringDaysAgo(to, 6), to }),
    );
    const weekHistory = records?.flatMap(({ id, data: { score, rank } }) =>
      typeof score === 'number' ? [{ date: id, score, rank: toRank(rank) }] : [],
    );
    if (weekHistory) dispatch({ ...actions.weekHistoryLoaded(weekHistory), of: { uid } });
  }

  openFromNotification(): void {
    dispatch(actions.notificationOpenRequested());
    NavigationManager.navigate('Dashboard');
  }

  // The session. The screen runs the clocks.

  beginOnMount(): void {
    this.isOnScreen = true;
    const { manifest, sessionStatus } = slice();
    if (!manifest) return;
    if (sessionStatus === 'idle') this.start();
    else if (!UNFINISHED.includes(sessionStatus)) return;
    else if (configuration().startCountdownMs > 0)
      dispatch(actions.phaseAdvanced('countdown', { countdownStartedAt: deviceTime() }));
    else this.beginTapping();
  }

  start(): void {
    void SettingsManager.setValue('DC_INVITE_PLAYED', true);
    this.startedAt = deviceTime();
    dispatch(actions.sessionStarted(configuration().startCountdownMs > 0 ? deviceTime() : null));
  }

  /** Starts the question's clock, or continues it after a pause. */
  beginTapping(): void {
    const questionStartedAt = deviceTime() - (slice().pausedElapsedMs ?? 0);
    dispatch(actions.phaseAdvanced('tapping', { questionStartedAt }));
  }

  pauseTapping(): void {
    const { sessionStatus, questionStartedAt, pausedElapsedMs } = slice();
    if (sessionStatus !== 'tapping' || questionStartedAt === null || pausedElapsedMs !== null) return;
    const elapsed = Math.max(0, deviceTime() - questionStartedAt);
    dispatch(actions.tappingPaused(elapsed));
  }

  /** Call it when the screen closes. */
  leave(): void {
    this.isOnScreen = false;
    this.pauseTapping();
    void this.ensureCurrentDay();
  }

  // Answers

  /** "direct" means that a tap is the answer; with "confirm" the player has to press a button. */
  getCommitMode = (): 'direct' | 'confirm' => (GameSettings.getSpeedMode() ? 'direct' : 'confirm');

  placeProvisionalTap(tap: Answer): void {
    if (slice().sessionStatus !== 'tapping') return;
    AudioManager.playSound('PIN');
    dispatch(actions.provisionalTapPlaced(tap));
    if (this.getCommitMode() === 'confirm') return;
    confirmSoon(() => {
      const answer = this.takeProvisionalTap();
      if (answer) this.recordTap(answer);
    });
  }

  confirmTap({ msToCommit }: Pick<DailyTap, 'msToCommit'>): void {
    const answer = this.takeProvisionalTap();
    if (answer) this.recordTap({ ...answer, msToCommit });
  }

  handleQuestionTimeout(): void {
    const answer = this.takeProvisionalTap();
    this.recordTap(
      answer
        ? { ...answer, msToCommit: TIMEOUT_MS }
        : {
            lat: 0,
            lon: 0,
            msSinceQuestionStart: TIMEOUT_MS,
            msToCommit: TIMEOUT_MS,
            kind: 'no-tap-timeout',
          },
    );
  }

  private takeProvisionalTap(): Answer | null {
    cancelConfirmation();
    const { provisionalTap: tap } = slice();
    if (tap) dispatch(actions.provisionalTapCleared());
    return tap;
  }

  /** Stores the answer to the open question. There is only one for each. */
  recordTap(answer: Answer): void {
    const { manifest, currentQuestionIdx: idx, sessionStatus, taps } = slice();
    const target = manifest?.targets[idx];
    if (!target || sessionStatus !== 'tapping' || taps.length !== idx) return;
    if (answer.kind === 'committed') recordDay();
    const tap = {
      idx,
      ...answer,
      // The device's clock may have been set back during the question.
      msSinceQuestionStart: Math.max(0, answer.msSinceQuestionStart),
      msToCommit: Math.max(0, answer.msToCommit),
    };
    const localScore = scoreQuestion({ target, tap, config: configuration() });
    dispatch(actions.tapCommitted(tap, localScore));
  }

  nextQuestion(): void {
    const { manifest, currentQuestionIdx, sessionStatus } = slice();
    if (currentQuestionIdx + 1 === manifest?.targets.length) void this.submitSession();
    else if (sessionStatus === 'revealing') dispatch(actions.questionAdvanced());
  }

  // The result

  submitFromBanner(): void {
    void this.submitSession();
  }

  async retrySubmit(): Promise<void> {
    if (slice().sessionStatus === 'submit-error') await this.submitSession();
  }

  /** Sends the answers of the day once all are given. If that fails, they are sent when the day is next looked at. */
  private async submitSession(): Promise<void> {
    const { manifest, taps, sessionStatus } = slice();
    if (!manifest || taps.length < manifest.targets.length || SUBMITTED.includes(sessionStatus)) return;
    const { date } = manifest;
    const of = { taps };
    const isShown = () => slice().taps === taps;
    dispatch(actions.sessionSubmitting());
    try {
      await ensureAccount();
      // The result would go to the account of the next player.
      if (!isShown()) return;
      const { result, isEarlier } = await sendAnswers(date, taps);
      AppAnalyticsManager.trackDailyCompleted(result, taps, isEarlier);
      if (!isEarlier && isShown()) this.recordRound();
      dispatch({ ...actions.sessionSubmitted(result), of });
      void this.ensureCurrentDay();
    } catch (failure) {
      const error = codeOf(failure).replace(/^functions\//, '') || 'unknown';
      AppAnalyticsManager.trackDailySubmitFailed(error, date);
      dispatch({ ...actions.submissionFailed(error), of });
    }
  }

  private recordRound(): void {
    AppAnalyticsManager.trackGameRoundPlayed({
      gameVariant: 'daily',
      gameMode: null,
      gameRoundType: null,
      durationSec: this.startedAt === null ? null : Math.round((deviceTime() - this.startedAt) / 1000),
    });
    recordRoundCompletion(ENGAGEMENT_MODE.DAILY);
    this.startedAt = null;
  }

  /** Updates the player's name on the leaderboard. */
  async updateDailyLeaderboardDisplayName(): Promise<void> {
    const { date, sessionStatus } = slice();
    if (date && KNOWN.includes(sessionStatus))
      await readQuietly((cloud) => cloud.call('setDailyDisplayName', { date }));
  }
}

export const DailyChallengeManager = new DailyChallenge();

function toManifest(date: string, record: DailyManifestRecord): DailyChallengeManifest {
  const targets = record.targets.map(({ coordinates: { lat, lon }, ...target }) => ({
    ...target,
    coordinates: { latitude: lat, longitude: lon },
  }));
  return { ...record, date, targets };
}

async function readQuietly<T>(read: (cloud: Cloud) => Promise<T>): Promise<T | null> {
  try {
    return await read(await openCloud());
  } catch (error) {
    Logger.log('[daily] not read', error);
    return null;
  }
}

interface Reply {
  result: Partial<DailySubmitResult> | null;
  /** The day was submitted before, perhaps on another device. */
  isEarlier: boolean;
}

/** Sends the answers, and gives the result that counts, which is the first one of the day. */
async function sendAnswers(date: string, taps: readonly DailyTap[]): Promise<Reply> {
  const clientMeta = { buildFlavor: AppConstants.getFlavor(), version: DeviceUtils.getAppVersion() ?? '' };
  const cloud = await openCloud();
  try {
    return {
      result: await cloud.call('submitDaily', { date, taps: [...taps], clientMeta }),
      isEarlier: false,
    };
  } catch (error) {
    const details = detailsOf(error);
    if (codeOf(error) !== 'already-exists' && details?.authoritativeScore == null) throw error;
    return { result: details, isEarlier: true };
  }
}

/** A result needs an account, so one is created without asking if necessary. */
async function ensureAccount(): Promise<void> {
  if (FirebaseManager.getUserId()) return;
  await FirebaseManager.createAuthOnlySyntheticAccount().catch((error) => {
    if (codeOf(error)) throw error;
    Logger.log('[daily] no account made', error);
  });
  if (!FirebaseManager.getUserId())
    throw Object.assign(new Error('There is no account.'), { code: 'unauthenticated' });
}

const toRank = (rank: unknown) => (typeof rank === 'number' ? rank : null);

function readScores(perQuestion: DailyHistoryRecord['perQuestion']): KnownQuestionScore[] | null {
  if (!Array.isArray(perQuestion)) return null;
  const isScore = (entry: KnownQuestionScore | null) =>
    [entry?.score, entry?.accuracyScore, entry?.speedBonus].every((value) => typeof value === 'number');
  const scores = perQuestion.filter(isScore);
  return scores.length > 0 ? scores : null;
}

const detailsOf = (error: unknown) =>
  ((error as { details?: unknown } | null)?.details ?? null) as Partial<DailySubmitResult> | null;

const pause = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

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
import { AppSettings } from '@/core/settings/AppSettings';
import { GameSettings } from '@/core/settings/GameSettings';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { recordDay, recordRoundCompletion } from '@/data/recordRoundCompletion';
import { toUtcDate, utcDateStringDaysAgo } from '@/data/rules/dailyDays';
import { ENGAGEMENT_MODE } from '@/data/rules/milestones';
import { User } from '@/data/userdata/User';
import { now } from '@/platform/clock';
import type { Cloud } from '@/platform/cloud';
import { keyValueStore } from '@/platform/keyValueStore';
import { Logger } from '@/platform/logger';
import { cancelConfirmation, confirmSoon } from '@/quiz/rounds/confirmation';
import { AppAnalyticsManager } from '@/services/AppAnalyticsManager';
import { FirebaseManager } from '@/services/account/FirebaseManager';
import { openCloud } from '@/services/openCloud';
import {
  ACTION,
  type DailyChallengeAction,
  type DailyChallengeManifest,
  type DailySessionStatus,
  type KnownQuestionScore,
} from '@/store/dailyChallengeReducer';
import { store } from '@/store/store';
import { BOARD_LENGTH, getBoard } from './board';

type Answer = Omit<DailyTap, 'idx'>;

interface Player {
  profileId: string;
  /** The id of the account. */
  uid: string | null;
}

/** The setting in which older versions stored one session for all profiles. */
const OLD_KEY = 'dailyChallenge:session';
/** The time of an answer that came too late, ms. */
const TIMEOUT_MS = 15_000;
const QUESTIONS = 5;

/** In these states the answers have been sent or are being sent. */
const SUBMITTED: readonly DailySessionStatus[] = ['submitting', 'done', 'submitted-prior'];
/** In these states the server has the day's result. */
const CONFIRMED: readonly DailySessionStatus[] = ['done', 'submitted-prior'];
const UNFINISHED: readonly DailySessionStatus[] = ['countdown', 'reading', 'tapping'];

const slice = () => store.getState().dailyChallenge;
const dispatch = (action: DailyChallengeAction) => store.dispatch(action);
const configuration = () => SettingsManager.getConfiguration().DAILY_CHALLENGE;

export const todayUtcDateString = () => toUtcDate(now());

/** Whether the server still accepts answers for a day that has ended. */
const isAccepted = (date: string) => date === toUtcDate(now() - configuration().submissionGraceWindowMs);

/**
 * Runs the daily challenge: five questions, one answer each, and one result. Only this class changes the
 * `dailyChallenge` slice.
 */
export class DailyChallenge {
  private provisionalTap: Answer | null = null;
  /** When the session began in this run of the app. */
  private startedAt: number | null = null;
  private isPlayerThere = false;
  private knownPlayer: Player | null = null;
  private username: string | null = null;

  /** The present player. The game doesn't wait for the account. */
  private get player(): Player {
    this.knownPlayer ??= { profileId: User.getCurrentId(), uid: null };
    return this.knownPlayer;
  }

  // The player

  /**
   * Called when the profile or the account changes. An account that is only signed out for the moment, for example
   * without a network, still counts as the player's.
   */
  followPlayer(
    uid: string | null,
    { profileId, hasAccount }: { profileId: string; hasAccount: boolean },
  ): void {
    const before = this.player;
    const isSame = profileId === before.profileId;
    this.knownPlayer = { profileId, uid: uid ?? (isSame && hasAccount ? before.uid : null) };
    if (!isSame) this.changeProfile();
    else if (before.uid && this.player.uid !== before.uid) void this.resetOnLogout();
    if (!uid || (isSame && uid === before.uid)) return;
    void this.loadTodayHistory();
    void this.loadWeekHistory();
  }

  /** Called with the name of the account, or null while it has none. A new name also replaces the old one on the board. */
  followName(username: string | null): void {
    const before = this.username;
    this.username = username;
    if (before && username && username !== before) void this.updateDailyLeaderboardDisplayName();
  }

  /** Loads the new profile's session. The questions of a day stay, because they are the same for everybody. */
  private changeProfile(): void {
    const { manifest } = slice();
    this.reset();
    // After midnight one profile may still be finishing yesterday.
    if (manifest?.date === this.getPlayableDay()) {
      dispatch({ type: ACTION.MANIFEST_LOADING, payload: { date: manifest.date } });
      dispatch({ type: ACTION.MANIFEST_LOADED, payload: { manifest } });
    } else void this.loadManifest();
    this.restoreSession();
  }

  // The day

  /** Gives today, or yesterday while the player can still finish that day. */
  private getPlayableDay(): string {
    const session = AppSettings.getDailySession(this.player.profileId);
    const { date, sessionStatus } = slice();
    // A day whose answers are being sent needs no further action of the player.
    const isSent = session?.date === date && SUBMITTED.includes(sessionStatus);
    const isBegun = session && session.sessionStatus !== 'idle' && !SUBMITTED.includes(session.sessionStatus);
    return isBegun && !isSent && isAccepted(session.date) ? session.date : todayUtcDateString();
  }

  async loadManifest(): Promise<void> {
    const date = this.getPlayableDay();
    dispatch({ type: ACTION.MANIFEST_LOADING, payload: { date } });
    try {
      const cloud = await openCloud();
      const record = await cloud.documents.get(dailyManifestPath(date));
      if (record) {
        dispatch({ type: ACTION.MANIFEST_LOADED, payload: { manifest: toManifest(date, record) } });
        return;
      }
      Logger.error('[daily] no questions for', date);
    } catch (error) {
      Logger.error('[daily] the questions could not be loaded', error);
      if (slice().date === date) dispatch({ type: ACTION.MANIFEST_ERROR, payload: { status: 'error' } });
      return;
    }
    if (slice().date === date)
      dispatch({ type: ACTION.MANIFEST_ERROR, payload: { status: 'not-yet-generated' } });
  }

  /** Keeps the leaderboard of the played day up to date until the returned function is called. */
  followBoard(): () => void {
    const { date, sessionStatus } = slice();
    let isWanted = true;
    let stop = () => {};
    const receive = (record: DailyManifestRecord | null) => {
      if (!date || !record) return;
      dispatch({ type: ACTION.MANIFEST_LOADED, payload: { manifest: toManifest(date, record) } });
      // Others may have pushed the player off the list.
      if ((slice().todayHistory?.rank ?? Infinity) <= BOARD_LENGTH) void this.refreshRank();
    };
    // Without an account there is no connection to the server. A player who has just got one mustn't read the day again
    // before the answers have arrived: the server would refuse them as faster than the questions were read.
    if (date && CONFIRMED.includes(sessionStatus) && FirebaseManager.getUserId())
      void this.readQuietly(async ({ documents }) => {
        if (isWanted) stop = documents.listen(dailyManifestPath(date), receive);
      });
    return () => {
      isWanted = false;
      stop();
    };
  }

  /**
   * Asks for the player's present rank when it isn't on the leaderboard. Sending the answers a second time changes
   * nothing, and the server replies with the rank.
   */
  async refreshRank(): Promise<void> {
    const { manifest, taps } = slice();
    const { beyond } = getBoard(slice(), FirebaseManager.getUserId());
    if (beyond.length === 0 || !manifest || taps.length < manifest.targets.length) return;
    try {
      await sendAnswers(manifest.date, taps);
    } catch (error) {
      const { details } = readFailure(error);
      if (details?.authoritativeScore != null && slice().taps === taps)
        dispatch({ type: ACTION.SESSION_SUBMITTED, payload: { result: details } });
    }
  }

  async loadTodayHistory(): Promise<void> {
    const date = todayUtcDateString();
    const record = await this.readOwn(({ documents }, uid) => documents.get(dailyHistoryPath(uid, date)));
    if (!record || typeof record.score !== 'number' || typeof record.msTotal !== 'number') return;
    const { score, rank, msTotal, perQuestion } = record;
    if (date !== slice().date) return;
    dispatch({
      type: ACTION.TODAY_HISTORY_LOADED,
      payload: { history: { score, rank: toRank(rank), msTotal }, perQuestion: readScores(perQuestion) },
    });
    this.persistSnapshot();
  }

  async loadWeekHistory(): Promise<void> {
    const to = todayUtcDateString();
    const records = await this.readOwn(({ documents }, uid) =>
      documents.query(dailyHistoryCollection(uid), { from: utcDateStringDaysAgo(to, 6), to }),
    );
    const weekHistory = records?.flatMap(({ id, data: { score, rank } }) =>
      typeof score === 'number' ? [{ date: id, score, rank: toRank(rank) }] : [],
    );
    if (!weekHistory) return;
    dispatch({ type: ACTION.WEEK_HISTORY_LOADED, payload: { weekHistory } });
    this.persistSnapshot();
  }

  /** Reads data of the player's account. Gives null when the account has changed meanwhile. */
  private async readOwn<T>(read: (cloud: Cloud, uid: string) => Promise<T>): Promise<T | null> {
    const uid = FirebaseManager.getUserId();
    const found = uid && (await this.readQuietly((cloud) => read(cloud, uid)));
    return found && uid === FirebaseManager.getUserId() ? found : null;
  }

  private async readQuietly<T>(read: (cloud: Cloud) => Promise<T>): Promise<T | null> {
    try {
      return await read(await openCloud());
    } catch (error) {
      Logger.log('[daily] no history', error);
      return null;
    }
  }

  /**
   * Loads the questions when a new day has begun, or when loading has failed before. `isReturning` means that the player
   * has just come back to the app, perhaps after playing on another device.
   */
  ensureCurrentDay({ isReturning = false } = {}): void {
    const { date, manifestStatus, sessionStatus } = slice();
    if (date === null) return;
    const isOver = date !== this.getPlayableDay();
    if (isOver && this.mayStay(date, isReturning)) return;
    const isMissing = manifestStatus === 'error' || manifestStatus === 'not-yet-generated';
    if (isOver || isMissing) void this.loadManifest();
    else if (!isReturning || sessionStatus !== 'idle') return;
    // Otherwise the stored session could bring back a day whose answers are still being sent.
    if (isOver) this.persistSnapshot();
    void this.loadTodayHistory();
    void this.loadWeekHistory();
  }

  /**
   * Whether the player can stay on a day that has ended: to finish it while the server still accepts answers, or to look
   * at the result. Whoever returns to the app later finds the new day.
   */
  private mayStay(date: string, isReturning: boolean): boolean {
    const { sessionStatus } = slice();
    if (!this.isPlayerThere || sessionStatus === 'idle') return false;
    return isAccepted(date) || (!isReturning && SUBMITTED.includes(sessionStatus));
  }

  openFromNotification(): void {
    dispatch({ type: ACTION.NOTIFICATION_OPEN_REQUESTED });
    NavigationManager.navigate('Dashboard');
  }

  // The session. The screen runs the clocks.

  beginOnMount(): void {
    this.isPlayerThere = true;
    const { manifest, sessionStatus } = slice();
    if (!manifest) return;
    if (sessionStatus === 'idle') this.start();
    else if (!UNFINISHED.includes(sessionStatus)) return;
    else if (configuration().startCountdownMs > 0)
      dispatch({ type: ACTION.PHASE_ADVANCED, payload: { status: 'countdown', countdownStartedAt: now() } });
    else this.beginTapping();
  }

  start(): void {
    void SettingsManager.setValue('DC_INVITE_PLAYED', true);
    this.startedAt = now();
    const countdown = configuration().startCountdownMs > 0;
    dispatch({
      type: ACTION.SESSION_STARTED,
      payload: { countdown, countdownStartedAt: countdown ? now() : null },
    });
  }

  /** Starts the question's clock, or continues it after a pause. */
  beginTapping(): void {
    const questionStartedAt = now() - (slice().pausedElapsedMs ?? 0);
    dispatch({ type: ACTION.PHASE_ADVANCED, payload: { status: 'tapping', questionStartedAt } });
  }

  pauseTapping(): void {
    const { sessionStatus, questionStartedAt, pausedElapsedMs } = slice();
    if (sessionStatus !== 'tapping' || questionStartedAt === null || pausedElapsedMs !== null) return;
    const elapsed = Math.max(0, now() - questionStartedAt);
    dispatch({ type: ACTION.TAPPING_PAUSED, payload: { pausedElapsedMs: elapsed } });
    this.persistSnapshot();
  }

  /** Call it when the screen closes. */
  leave(): void {
    this.isPlayerThere = false;
    this.pauseTapping();
    this.ensureCurrentDay();
  }

  // Answers

  /** "direct" means that a tap is the answer; with "confirm" the player has to press a button. */
  getCommitMode = (): 'direct' | 'confirm' => (GameSettings.getSpeedMode() ? 'direct' : 'confirm');

  placeProvisionalTap(tap: Answer): void {
    if (slice().sessionStatus !== 'tapping') return;
    this.provisionalTap = tap;
    AudioManager.playSound('PIN');
    dispatch({ type: ACTION.PROVISIONAL_TAP_PLACED, payload: { tap: { lat: tap.lat, lon: tap.lon } } });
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
    const tap = this.provisionalTap;
    this.provisionalTap = null;
    if (tap) dispatch({ type: ACTION.PROVISIONAL_TAP_CLEARED });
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
    dispatch({ type: ACTION.TAP_COMMITTED, payload: { tap, localScore } });
    this.persistSnapshot();
  }

  nextQuestion(): void {
    const { manifest, currentQuestionIdx, sessionStatus } = slice();
    if (currentQuestionIdx + 1 >= (manifest?.targets.length || QUESTIONS)) {
      if (!SUBMITTED.includes(sessionStatus)) void this.submitSession();
      return;
    }
    if (sessionStatus !== 'revealing') return;
    dispatch({ type: ACTION.QUESTION_ADVANCED });
    this.persistSnapshot();
  }

  // The result

  submitFromBanner(): void {
    if (slice().manifest && !SUBMITTED.includes(slice().sessionStatus)) void this.submitSession();
  }

  async retrySubmit(): Promise<void> {
    if (slice().sessionStatus === 'submit-error') await this.submitSession();
  }

  /** Sends the answers of the day. When the reply arrives, the day or the player may have changed. */
  private async submitSession(): Promise<void> {
    const { manifest, taps } = slice();
    if (!manifest || taps.length < manifest.targets.length) return;
    const { date } = manifest;
    const { profileId } = this.player;
    const isCurrent = () => slice().taps === taps;
    const fail = (error: string) => {
      AppAnalyticsManager.trackDailySubmitFailed(error, date);
      if (isCurrent()) dispatch({ type: ACTION.SUBMISSION_FAILED, payload: { error } });
    };
    const finish = (result: Partial<DailySubmitResult> | null, isEarlier: boolean) => {
      AppAnalyticsManager.trackDailyCompleted(result, taps, isEarlier);
      // A new day may have begun, whose week lacks this result.
      if (!isCurrent()) return void this.loadWeekHistory();
      dispatch({ type: ACTION.SESSION_SUBMITTED, payload: { result } });
      this.persistSnapshot();
    };

    dispatch({ type: ACTION.SESSION_SUBMITTING });
    const isSignedIn = await hasAccount();
    // The result would go to the account of the next player. The answers stay in the profile's session.
    if (profileId !== this.player.profileId) return;
    if (!isSignedIn) return fail('unauthenticated');
    try {
      const result = await sendAnswers(date, taps);
      if (profileId === this.player.profileId) this.recordRound();
      finish(result, false);
    } catch (error) {
      const { code, details } = readFailure(error);
      if (code === 'already-exists' || details?.authoritativeScore != null) finish(details, true);
      else fail(code.replace(/^functions\//, '') || 'unknown');
    }
  }

  private recordRound(): void {
    AppAnalyticsManager.trackGameRoundPlayed({
      gameVariant: 'daily',
      gameMode: null,
      gameRoundType: null,
      durationSec: this.startedAt === null ? null : Math.round((now() - this.startedAt) / 1000),
    });
    recordRoundCompletion(ENGAGEMENT_MODE.DAILY);
    this.startedAt = null;
  }

  /** Updates the player's name on the leaderboard. */
  async updateDailyLeaderboardDisplayName(): Promise<void> {
    const { manifest, sessionStatus } = slice();
    if (!manifest || !CONFIRMED.includes(sessionStatus)) return;
    await this.readQuietly((cloud) => cloud.call('setDailyDisplayName', { date: manifest.date }));
  }

  // Storing the session

  private persistSnapshot(): void {
    const { date, currentQuestionIdx, taps, localScores, sessionStatus, pausedElapsedMs } = slice();
    const { serverResult, todayHistory, weekHistory } = slice();
    if (date === null) return;
    AppSettings.setDailySession(this.player.profileId, {
      date,
      currentQuestionIdx,
      taps,
      localScores,
      // After a restart the reply to a running request is lost.
      sessionStatus: sessionStatus === 'submitting' ? 'revealing' : sessionStatus,
      pausedElapsedMs,
      serverResult,
      todayHistory,
      weekHistory,
    });
  }

  /** Restores the profile's session and week, unless the player has already begun. */
  restoreSession(): void {
    if (slice().sessionStatus !== 'idle') return;
    const snapshot = AppSettings.getDailySession(this.player.profileId);
    if (!Array.isArray(snapshot?.taps) || !Array.isArray(snapshot.localScores)) return;
    if (snapshot.date === this.getPlayableDay())
      dispatch({ type: ACTION.SESSION_RESTORED, payload: { snapshot } });
    else if (snapshot.weekHistory)
      dispatch({ type: ACTION.WEEK_HISTORY_LOADED, payload: { weekHistory: snapshot.weekHistory } });
  }

  /** Takes over the session of an older version, which belonged to the current profile. */
  async takeOldSession(): Promise<void> {
    try {
      const text = await keyValueStore.read(OLD_KEY);
      if (!text) return;
      await keyValueStore.remove(OLD_KEY);
      const snapshot = { serverResult: null, todayHistory: null, weekHistory: null, ...JSON.parse(text) };
      AppSettings.setDailySession(User.getCurrentId(), snapshot);
    } catch (error) {
      Logger.log('[daily] old session not taken over', error);
    }
  }

  private reset(): void {
    cancelConfirmation();
    this.provisionalTap = null;
    dispatch({ type: ACTION.SESSION_RESET });
  }

  async resetOnLogout(): Promise<void> {
    this.reset();
    AppSettings.setDailySession(this.player.profileId, null);
    await this.loadManifest();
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

async function sendAnswers(date: string, taps: readonly DailyTap[]): Promise<DailySubmitResult> {
  const clientMeta = { buildFlavor: AppConstants.getFlavor(), version: DeviceUtils.getAppVersion() ?? '' };
  return (await openCloud()).call('submitDaily', { date, taps: [...taps], clientMeta });
}

/** Whether the player has an account. A result needs one, so one is created without asking if necessary. */
async function hasAccount(): Promise<boolean> {
  if (FirebaseManager.getUserId()) return true;
  const isMade = await FirebaseManager.createAuthOnlySyntheticAccount().catch(() => false);
  return Boolean(isMade && FirebaseManager.getUserId());
}

const toRank = (rank: unknown) => (typeof rank === 'number' ? rank : null);

function readScores(perQuestion: DailyHistoryRecord['perQuestion']): KnownQuestionScore[] | null {
  if (!Array.isArray(perQuestion)) return null;
  const isScore = (entry: KnownQuestionScore | null) =>
    [entry?.score, entry?.accuracyScore, entry?.speedBonus].every((value) => typeof value === 'number');
  const scores = perQuestion.filter(isScore);
  return scores.length > 0 ? scores : null;
}

type Details = Partial<DailySubmitResult> & { code?: unknown };

function readFailure(error: unknown): { code: string; details: Partial<DailySubmitResult> | null } {
  const { code, details } = (error ?? {}) as { code?: unknown; details?: Details | null };
  const known = typeof details === 'object' ? details : null;
  return { code: String(code || known?.code || ''), details: known };
}

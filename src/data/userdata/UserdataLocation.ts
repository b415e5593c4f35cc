import { GameMode, ResultStatus } from '@/core/enumerations';
import type { Collection } from '@/platform/database';
import { Logger } from '@/platform/logger';
import type { GameAnswer, GameTask } from '@/store/gameRecords';
import { changeProgress, findInProgress, progressRecords } from '../databases';
import { currentDay, isFromFuture, nowInSeconds } from '../present';
import { addDays, dayOf } from '../rules/calendar';
import { CONFIGURATION, nextCombinedScore, nextReviewState } from '../rules/learningScore';
import type { QVStaticLocation } from '../static/QVStaticLocation';
import { changeRecord, decided, markAllAsPending, takeFromBackup, toSyncItems } from './backup';
import { LearnSchedule } from './LearnSchedule';
import { LearnScheduleTask } from './LearnScheduleTask';
import { UserdataLocationRecord } from './schemas';
import { User } from './User';

/** The parts of an answer that are stored. */
export type Result = Pick<GameAnswer, 'resultStatus' | 'distance'>;

/**
 * The current player's records by location. The database gives a new list when a record is added, so the map is then
 * built anew.
 */
const known = new WeakMap<readonly UserdataLocation[], Map<string | null, UserdataLocation>>();

/** What one profile knows of one location. */
export class UserdataLocation extends UserdataLocationRecord {
  static readonly CONFIGURATION = CONFIGURATION;

  /** Whether the record holds only defaults: the location was never answered. */
  get isBlank(): boolean {
    return !(
      this.lastPlayedTimestamp ||
      this.combinedRepetitions ||
      this.totalRoundsDistance ||
      this.sm2_repetitions
    );
  }

  /** When the location was last asked, in unix seconds. A time in the future, from a clock far ahead, is long ago. */
  get lastPlayed(): number {
    return isFromFuture(this.lastPlayedTimestamp) ? 1 : (this.lastPlayedTimestamp ?? 0);
  }

  /** Back to the state before any learn answer; play results stay. */
  initializeLearnMode(): void {
    const initial = {
      sm2_repetitions: 0,
      sm2_q: CONFIGURATION.SM_Q_DEFAULT,
      sm2_ef: CONFIGURATION.SM_EF_DEFAULT,
      sm2_interval: 0,
      sm2_repetitionTimestamp: null,
      combinedScore: CONFIGURATION.COMBINED_SCORE_INIT,
      combinedRepetitions: 0,
      lastResultStatus: null,
    };
    changeRecord<UserdataLocation>(this, decided(this, initial));
  }

  getPlainObject() {
    return this.toJSON();
  }

  // Answers

  /**
   * Stores an answer of the current player with everything that follows from it, in one write. Of several answers to a
   * place in one round only the first decides when it is reviewed next.
   */
  static recordAnswerForGameTask(
    gameTask: GameTask,
    answer: Result,
    gameMode: GameMode,
    isRepeated = false,
  ): void {
    changeProgress(() => {
      const record = UserdataLocation.getForLocation(gameTask.locationId);
      if (!record) return;
      changeRecord(record, { lastPlayedTimestamp: nowInSeconds() });
      if (gameMode === GameMode.LEARN) record._recordLearnStatsForGameTask(gameTask, answer, isRepeated);
      if (gameMode === GameMode.PLAY) {
        record.totalDistance = (record.totalDistance ?? 0) + (answer.distance ?? 0);
        record.totalRoundsDistance = (record.totalRoundsDistance ?? 0) + 1;
      }
    });
  }

  /** Every answer changes the score, but the next review moves only once the last one is due. */
  _recordLearnStatsForGameTask(gameTask: GameTask, answer: Result, isRepeated: boolean): void {
    this._recordCombinedScoreForGameTask(gameTask, answer);
    const due = this.sm2_repetitionTimestamp;
    if (due === null || (!isRepeated && this.isReviewDue(due)))
      this._recordSM2AnswerForGameTask(gameTask, answer);
  }

  /** In another time zone the due time may lie on another day than the review, which is offered already. */
  private isReviewDue(due: number): boolean {
    return dayOf(due) <= currentDay() || LearnScheduleTask.isDue(this.locationId);
  }

  _recordCombinedScoreForGameTask(_gameTask: GameTask, answer: Result): void {
    this.combinedScore = nextCombinedScore(this.combinedScore, answer.resultStatus === ResultStatus.RIGHT);
    this.combinedRepetitions = (this.combinedRepetitions ?? 0) + 1;
    this.lastResultStatus = answer.resultStatus;
  }

  _recordSM2AnswerForGameTask(gameTask: GameTask, answer: Result): void {
    const next = nextReviewState(
      {
        repetitions: this.sm2_repetitions ?? Number.NaN,
        quality: this.sm2_q ?? Number.NaN,
        easeFactor: this.sm2_ef ?? Number.NaN,
        interval: this.sm2_interval ?? Number.NaN,
      },
      answer.resultStatus === ResultStatus.RIGHT,
    );
    const due = addDays(nowInSeconds(), next.interval);
    this.sm2_repetitions = next.repetitions;
    this.sm2_q = next.quality;
    this.sm2_ef = next.easeFactor;
    this.sm2_interval = next.interval;
    this.sm2_repetitionTimestamp = due;
    this.lastCategoryId = gameTask.categoryId;
    LearnSchedule.addToSchedule(gameTask, dayOf(due));
  }

  /** Stores that the current player was asked for the location, in any mode. */
  static recordLastPlayedForLocationId(locationId: string): void {
    const record = UserdataLocation.getForLocation(locationId);
    if (record) changeRecord(record, { lastPlayedTimestamp: nowInSeconds() });
  }

  // Finders

  /** The current player's record of a location. */
  static getForLocation(locationId: string, create = true): UserdataLocation | null {
    const key = `${User.getCurrentId()}-${locationId}`;
    const record = findInProgress(UserdataLocation, key);
    return record ?? (create ? UserdataLocation.createForLocation(locationId) : null);
  }

  static createForLocation(locationId: string): UserdataLocation | null {
    const userId = User.getCurrentId();
    try {
      return changeProgress((database) =>
        database.create(UserdataLocation, { uuid: `${userId}-${locationId}`, userId, locationId }, 'update'),
      );
    } catch (error) {
      Logger.error('[USER] UserdataLocation:error', error);
      return null;
    }
  }

  /** Returns a function that finds the current player's records, for many locations in a row. */
  static finder(): (locationId: string) => UserdataLocation | null {
    const records = UserdataLocation.getAllForUser(User.getCurrentId()).items;
    let byLocation = known.get(records);
    if (!byLocation) {
      byLocation = new Map(records.map((record) => [record.locationId, record]));
      known.set(records, byLocation);
    }
    return (locationId) => byLocation.get(locationId) ?? null;
  }

  static withRecords(locations: readonly QVStaticLocation[]) {
    const find = UserdataLocation.finder();
    return locations.map((location) => ({ location, record: find(location.uuid) }));
  }

  static getAll(): Collection<UserdataLocation> {
    return progressRecords(UserdataLocation);
  }

  static getAllForUser(userId: string): Collection<UserdataLocation> {
    return UserdataLocation.getAll().where({ userId });
  }

  // Backup

  static getSyncItems(userId: string, most?: number) {
    return toSyncItems(UserdataLocation.getAllForUser(userId), most);
  }

  static updateFromRemote(row: unknown): void {
    takeFromBackup(UserdataLocation, row);
  }

  static resetLastSource(): void {
    markAllAsPending(UserdataLocation);
  }
}

import { stringUtils } from '@/core/utils/stringUtils';
import { today } from '@/platform/clock';
import type { Collection } from '@/platform/database';
import { changeProgress, progressRecords } from '../databases';
import { markAllAsPending, type PlainRecord, takeFromBackup, toSyncItems } from './backup';
import { ScoreDisplayData } from './ScoreDisplayData';
import { ScoreRecord } from './schemas';
import { User } from './User';
import { UserdataCategory } from './UserdataCategory';

/** The score chart of a category; without data there is none. */
export interface ScoreDisplaySummary {
  /** Metres. */
  maxScore: number;
  data: ScoreDisplayData[] | null;
}

/** The result of a play round. */
export class Score extends ScoreRecord {
  readonly isBlank = false;

  /** Average distance of an answer in metres; -1 without answers. */
  getScore(): number {
    return this.distance !== null && this.locations ? this.distance / this.locations : -1;
  }

  getPlainObject(): PlainRecord {
    return this.toJSON();
  }

  /** Stores the result of a round of the current player, beside the category's totals at that time. */
  static create(categoryId: string, locations: number, distance: number): void {
    const record = UserdataCategory.getForCategoryId(categoryId, false);
    changeProgress((database) =>
      database.create(Score, {
        uuid: stringUtils.guid(),
        userId: User.getCurrentId(),
        categoryId,
        date: today(),
        locations,
        distance,
        totalLocations: record?.totalRoundsDistance ?? 0,
        totalDistance: record?.totalDistance ?? 0,
      }),
    );
  }

  static getAll(): Collection<Score> {
    return progressRecords(Score);
  }

  /** The current player's results in a category, the latest first. */
  static getForCategoryId(categoryId: string): Collection<Score> {
    return Score.getAll().where({ userId: User.getCurrentId(), categoryId }).sorted(['date', 'down']);
  }

  /** The current player's average, last round and months. */
  static getScoreDisplayDataForCategory(categoryId: string): ScoreDisplaySummary {
    const record = UserdataCategory.getForCategoryId(categoryId, false);
    const scores = Score.getForCategoryId(categoryId);
    const average = ScoreDisplayData.createAverage(
      record?.totalRoundsDistance || null,
      record?.totalDistance ?? 0,
    );
    if (!average || !scores.first) return { maxScore: 0, data: null };
    const data = [
      average,
      ScoreDisplayData.createLastRound(scores.first),
      ...ScoreDisplayData.createMonthly(scores),
    ];
    return { maxScore: Math.max(...data.map((bar) => bar.getScore())), data };
  }

  // Backup

  static getSyncItems(userId: string, most?: number): Record<string, PlainRecord> | null {
    return toSyncItems(Score.getAll().where({ userId }), most);
  }

  static updateFromRemote(row: unknown): void {
    takeFromBackup(Score, row);
  }

  static resetLastSource(): void {
    markAllAsPending(Score);
  }
}

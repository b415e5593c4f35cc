import { GameMode } from '@/core/enumerations';
import type { Collection } from '@/platform/database';
import { changeProgress, findInProgress, progressRecords } from '../databases';
import { changeRecord, decided, markAllAsPending, takeFromBackup, toSyncItems } from './backup';
import { UserdataCategoryRecord } from './schemas';
import { User } from './User';

/** "muted" takes the category out of the reviews; "active" tells other devices that it is back in. */
export type ReviewState = 'active' | 'muted';

/** How far one profile is in one category. */
export class UserdataCategory extends UserdataCategoryRecord {
  /** Whether the record holds only defaults. After a reset it doesn't: the learnt share is then 0 instead of null. */
  get isBlank(): boolean {
    return !(
      this.totalRoundsDistance ||
      this.lastPlayedTimestamp ||
      this.lastLearnedTimestamp ||
      this.learnPercentage !== null ||
      this.currentLevel > 1 ||
      this.currentLevelPlay ||
      this.reviewState ||
      this.includeDependentLocations ||
      this.includeDisputedLocations
    );
  }

  /** Null for play rounds without a chosen level, which ask for all. */
  getCurrentLevel(gameMode: GameMode): number | null {
    return gameMode === GameMode.LEARN ? this.currentLevel || 1 : this.currentLevelPlay;
  }

  /** Back to the state before any learn answer. */
  initializeLearnMode(): void {
    const initial = {
      learnPercentage: null,
      currentLevel: 1,
      currentLevelLearn: null,
      learnProgressStatusCompletedShown: false,
    };
    changeRecord<UserdataCategory>(this, decided(this, initial));
  }

  getPlainObject() {
    return this.toJSON();
  }

  static getAll(): Collection<UserdataCategory> {
    return progressRecords(UserdataCategory);
  }

  static getAllForUser(userId: string): Collection<UserdataCategory> {
    return UserdataCategory.getAll().where({ userId });
  }

  static getForCategoryAndUser(categoryId: string, userId: string): UserdataCategory | null {
    return findInProgress(UserdataCategory, `${userId}-${categoryId}`);
  }

  /** The current player's record. */
  static getForCategoryId(categoryId: string, create: true): UserdataCategory;
  static getForCategoryId(categoryId: string, create: boolean): UserdataCategory | null;
  static getForCategoryId(categoryId: string, create: boolean): UserdataCategory | null {
    const record = UserdataCategory.getForCategoryAndUser(categoryId, User.getCurrentId());
    return record ?? (create ? UserdataCategory.createForCategoryId(categoryId) : null);
  }

  static createForCategoryId(categoryId: string): UserdataCategory {
    const userId = User.getCurrentId();
    const record = changeProgress((database) =>
      database.create(UserdataCategory, { uuid: `${userId}-${categoryId}`, userId, categoryId }, 'update'),
    );
    if (!record) throw new Error('The userdata database is closed.');
    return record;
  }

  /** Adds an answer of a play round, in metres. */
  static recordAnswerForCategoryId(categoryId: string, distance: number): void {
    const record = UserdataCategory.getForCategoryId(categoryId, true);
    changeRecord(record, {
      totalDistance: (record.totalDistance ?? 0) + distance,
      totalRoundsDistance: (record.totalRoundsDistance ?? 0) + 1,
    });
  }

  // Reviews

  static getMutedCategoryIds(userId: string): Set<string | null> {
    const muted = UserdataCategory.getAllForUser(userId).where({ reviewState: 'muted' });
    return new Set(muted.items.map(({ categoryId }) => categoryId));
  }

  static unmute(records: Iterable<UserdataCategory>): void {
    changeProgress(() => {
      for (const record of records)
        if (record.reviewState === 'muted') changeRecord(record, decided(record, { reviewState: 'active' }));
    });
  }

  static setReviewState(categoryId: string, userId: string, reviewState: ReviewState): void {
    changeProgress((database) => {
      const ids = { uuid: `${userId}-${categoryId}`, userId, categoryId };
      const record = database.create(UserdataCategory, ids, 'update');
      changeRecord(record, decided(record, { reviewState }));
    });
  }

  // Backup

  static getSyncItems(userId: string, most?: number) {
    return toSyncItems(UserdataCategory.getAllForUser(userId), most);
  }

  static updateFromRemote(row: unknown): void {
    takeFromBackup(UserdataCategory, row);
  }

  static resetLastSource(): void {
    markAllAsPending(UserdataCategory);
  }
}

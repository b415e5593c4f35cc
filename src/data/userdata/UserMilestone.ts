import { stringUtils } from '@/core/utils/stringUtils';
import { today } from '@/platform/clock';
import type { Collection } from '@/platform/database';
import { Logger } from '@/platform/logger';
import { changeProgress, findInProgress, progressRecords } from '../databases';
import { changeRecord } from './backup';
import { UserMilestoneRecord } from './schemas';

/** A milestone that a profile has earned, and whether that was celebrated. */
export class UserMilestone extends UserMilestoneRecord {
  static create(userId: string, milestoneId: string, celebrated = false): UserMilestone | null {
    const now = today();
    try {
      return changeProgress((database) =>
        database.create(UserMilestone, {
          uuid: stringUtils.guid(),
          userId,
          milestoneId,
          earnedAt: now,
          celebratedAt: celebrated ? now : null,
        }),
      );
    } catch (error) {
      Logger.error('[USER] UserMilestone:create error', error);
      return null;
    }
  }

  static getEarnedIds(userId: string): string[] {
    return ofUser(userId).items.flatMap(({ milestoneId }) => milestoneId || []);
  }

  /** The milestones that are still to be celebrated, the oldest first. */
  static getUncelebrated(userId: string): Collection<UserMilestone> {
    return ofUser(userId).where({ celebratedAt: null }).sorted(['earnedAt']);
  }

  static markCelebrated(uuid: string): void {
    try {
      const milestone = findInProgress(UserMilestone, uuid);
      if (milestone) changeRecord(milestone, { celebratedAt: today() });
    } catch (error) {
      Logger.error('[USER] UserMilestone:markCelebrated error', error);
    }
  }
}

const ofUser = (userId: string) => progressRecords(UserMilestone).where({ userId });

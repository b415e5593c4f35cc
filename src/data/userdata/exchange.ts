import type { BackupData, BackupProfile } from '@shared/records/backup';
import { AppSettings } from '@/core/settings/AppSettings';
import { changeProgress, findInProgress } from '../databases';
import { QVStaticCategory } from '../static/QVStaticCategory';
import { QVStaticLocation } from '../static/QVStaticLocation';
import { notifyCategoryProgress, notifyCategoryProgressOnce } from '../ticks';
import { isMerged, markAsStored } from './backup';
import { LearnSchedule } from './LearnSchedule';
import { LearnScheduleTask } from './LearnScheduleTask';
import { Score } from './Score';
import { type ProfileUidConflict, User } from './User';
import { UserdataCategory } from './UserdataCategory';
import { UserdataLocation } from './UserdataLocation';

/** How many records one upload contains at most, and how many profiles. The server refuses much longer ones. */
const [UPLOAD_SIZE, MOST_PROFILES] = [500, 50];
/** How many records are stored in one write; the page can draw between two of them. */
const BATCH_SIZE = 250;

/** The classes of the records that belong to a profile, by their names in the backup. */
const CLASSES = { categories: UserdataCategory, locations: UserdataLocation, scores: Score };
const KINDS = ['categories', 'locations', 'scores'] as const;

/** Records of all profiles that the backup doesn't have in this version yet, as many as fit into one upload. */
export function collectBackup(): BackupData {
  const users = User.getSyncItems(MOST_PROFILES) ?? {};
  const userdata: BackupData = {};
  let room = UPLOAD_SIZE;
  for (const { uuid } of User.getAll()) {
    const profile: BackupProfile = {};
    if (users[uuid]) profile.user = users[uuid];
    for (const kind of KINDS) {
      const records = CLASSES[kind].getSyncItems(uuid, room);
      if (!records) continue;
      profile[kind] = records;
      room -= Object.keys(records).length;
    }
    if (Object.keys(profile).length > 0) userdata[uuid] = profile;
  }
  return userdata;
}

/** Notes that the backup has stored this upload. */
export function confirmBackup(userdata: BackupData): void {
  for (const [uuid, { user, ...records }] of Object.entries(userdata)) {
    if (user) markAsStored(User, [uuid]);
    for (const kind of KINDS) markAsStored(CLASSES[kind], Object.keys(records[kind] ?? {}));
  }
}

/**
 * Stores records from the backup in several writes, without the profiles that were deleted on this device. Returns the
 * cloud accounts that moved between profiles.
 */
export async function takeBackup(userdata: BackupData): Promise<ProfileUidConflict[]> {
  const conflicts: ProfileUidConflict[] = [];
  const merged = new Set<QVStaticCategory>();
  const steps: { profile: string; take: () => void }[] = [];
  for (const [profile, { user, categories, locations, scores }] of Object.entries(userdata)) {
    const add = (take: () => void) => steps.push({ profile, take });
    if (user)
      add(() => {
        const conflict = User.updateFromRemote(user);
        if (conflict) conflicts.push(conflict);
      });
    for (const [key, row] of Object.entries(categories ?? {}))
      add(() => {
        UserdataCategory.updateFromRemote(row);
        const category = QVStaticCategory.getById(String(row.categoryId));
        if (category && isMerged(UserdataCategory, key)) merged.add(category);
      });
    for (const [key, row] of Object.entries(locations ?? {}))
      add(() => {
        const known = findInProgress(UserdataLocation, key)?.sm2_repetitionTimestamp;
        UserdataLocation.updateFromRemote(row);
        LearnScheduleTask.scheduleFromRecord(key, known);
        if (!isMerged(UserdataLocation, key)) return;
        for (const category of QVStaticLocation.getById(String(row.locationId))?.categories ?? [])
          merged.add(category);
      });
    for (const row of Object.values(scores ?? {})) add(() => Score.updateFromRemote(row));
  }

  for (let at = 0; at < steps.length; at += BATCH_SIZE) {
    if (at > 0) await new Promise((resolve) => setTimeout(resolve));
    // The player may have deleted a profile since the last batch.
    const deleted = AppSettings.getDeletedProfiles();
    changeProgress(() => {
      for (const { profile, take } of steps.slice(at, at + BATCH_SIZE))
        if (!deleted.includes(profile)) take();
    });
  }
  notifyCategoryProgressOnce(() =>
    changeProgress(() => {
      LearnSchedule.refreshAllNotifications();
      // Neither device had the percentages that follow from merged records.
      for (const category of merged) if (category.getUserdata(false)) category.saveLearnPercentage();
      notifyCategoryProgress();
    }),
  );
  return conflicts;
}

/** Makes the next backup send all records. */
export function markAllForBackup(): void {
  for (const Class of [User, ...Object.values(CLASSES)]) Class.resetLastSource();
}

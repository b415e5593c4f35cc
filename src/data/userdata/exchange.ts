import type { BackupData, BackupProfile, SyncReply } from '@shared/records/backup';
import { AppSettings } from '@/core/settings/AppSettings';
import { changeProgress } from '../databases';
import { QVStaticCategory } from '../static/QVStaticCategory';
import { QVStaticLocation } from '../static/QVStaticLocation';
import { notifyCategoryProgress, notifyCategoryProgressOnce } from '../ticks';
import { BackupState } from './BackupState';
import { takeMissed } from './backup';
import { LearnSchedule } from './LearnSchedule';
import { LearnScheduleTask } from './LearnScheduleTask';
import { Score } from './Score';
import { LOCAL } from './schemas';
import { type ProfileUidConflict, User } from './User';
import { UserdataCategory } from './UserdataCategory';
import { UserdataLocation } from './UserdataLocation';

/** The records of all profiles that have changed since the last backup. */
export function collectBackup(): BackupData {
  const users = User.getSyncItems() ?? {};
  const userdata: BackupData = {};
  for (const { uuid } of User.getAll()) {
    const profile: BackupProfile = {};
    const categories = UserdataCategory.getSyncItems(uuid);
    const locations = UserdataLocation.getSyncItems(uuid);
    const scores = Score.getSyncItems(uuid);
    if (users[uuid]) profile.user = users[uuid];
    if (categories) profile.categories = categories;
    if (locations) profile.locations = locations;
    if (scores) profile.scores = scores;
    if (Object.keys(profile).length > 0) userdata[uuid] = profile;
  }
  return userdata;
}

/** How many records are stored in one write; the page can draw between two of them. */
const BATCH_SIZE = 250;

/**
 * Stores a reply of the backup in several writes, without the profiles that were deleted on this device. Records that
 * the player has changed meanwhile stay and are sent next. If the app closes before the end, the rest counts as missed
 * and is asked for again. Returns the cloud accounts that moved between profiles.
 */
export async function takeBackup(
  username: string,
  { userdata, lastUpdate }: SyncReply,
): Promise<ProfileUidConflict[]> {
  const conflicts: ProfileUidConflict[] = [];
  const changed = new Set<QVStaticCategory>();
  const steps: { profile: string; key: string; take: () => void }[] = [];
  for (const [profile, { user, categories, locations, scores }] of Object.entries(userdata)) {
    const add = (key: string, take: () => void) => steps.push({ profile, key, take });
    if (user)
      add(String(user.uuid), () => {
        const conflict = User.updateFromRemote(user);
        if (conflict) conflicts.push(conflict);
      });
    for (const [key, row] of Object.entries(categories ?? {}))
      add(key, () => {
        UserdataCategory.updateFromRemote(row);
        const category = QVStaticCategory.getById(String(row.categoryId));
        if (category) changed.add(category);
      });
    for (const [key, row] of Object.entries(locations ?? {}))
      add(key, () => {
        UserdataLocation.updateFromRemote(row);
        LearnScheduleTask.scheduleFromRecord(key);
        for (const category of QVStaticLocation.getById(String(row.locationId))?.categories ?? [])
          changed.add(category);
      });
    for (const [key, row] of Object.entries(scores ?? {})) add(key, () => Score.updateFromRemote(row));
  }

  const missing = new Set(steps.map(({ key }) => key));
  for (let at = 0; at === 0 || at < steps.length; at += BATCH_SIZE) {
    if (at > 0) await new Promise((resolve) => setTimeout(resolve));
    changeProgress(() => {
      takeMissed();
      const batch = steps.slice(at, at + BATCH_SIZE);
      // The player may have deleted a profile since the request, or since the last batch.
      const deleted = AppSettings.getDeletedProfiles();
      for (const { profile, take } of batch) if (!Object.hasOwn(deleted, profile)) take();
      const missed = new Set(takeMissed());
      for (const { key } of batch) if (!missed.has(key)) missing.delete(key);
      BackupState.save(username, lastUpdate, [...missing]);
    });
  }
  if (steps.length === 0) return conflicts;
  notifyCategoryProgressOnce(() =>
    changeProgress(() => {
      LearnSchedule.refreshAllNotifications();
      // The percentages follow from the merged records, not from what the other device had.
      for (const category of changed) if (category.getUserdata(false)) category.saveLearnPercentage();
      notifyCategoryProgress();
    }),
  );
  return conflicts;
}

/** Makes the next backup send all records of one profile. */
export function markProfileForBackup(userId: string): void {
  const all: Iterable<{ lastSource: string | null }>[] = [
    User.getAll().where({ uuid: userId }),
    UserdataCategory.getAllForUser(userId),
    UserdataLocation.getAllForUser(userId),
    Score.getAll().where({ userId }),
  ];
  changeProgress(() => {
    for (const records of all) for (const record of records) record.lastSource = LOCAL;
  });
}

/** Makes the next backup send all records. */
export function markAllForBackup(): void {
  for (const Class of [User, UserdataCategory, UserdataLocation, Score]) Class.resetLastSource();
}

import type { BackupData, BackupProfile, SyncReply } from '@shared/records/backup';
import { changeProgress } from '../databases';
import { QVStaticCategory } from '../static/QVStaticCategory';
import { QVStaticLocation } from '../static/QVStaticLocation';
import { tellCategoryProgress, tellCategoryProgressOnce } from '../ticks';
import { BackupState } from './BackupState';
import { takeMissed } from './backup';
import { LearnSchedule } from './LearnSchedule';
import { LearnScheduleTask } from './LearnScheduleTask';
import { Score } from './Score';
import { type ProfileUidConflict, User } from './User';
import { UserdataCategory } from './UserdataCategory';
import { UserdataLocation } from './UserdataLocation';

/** What the backup account hasn't seen yet, of all profiles. */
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

/**
 * Takes a reply in, whole or not at all; what the player has changed meanwhile stays and goes up next. Gives the cloud
 * accounts that moved between profiles.
 */
export function takeBackup(username: string, { userdata, lastUpdate }: SyncReply): ProfileUidConflict[] {
  const conflicts: ProfileUidConflict[] = [];
  const changed = new Set<QVStaticCategory>();
  takeMissed();
  tellCategoryProgressOnce(() =>
    changeProgress(() => {
      for (const profile of Object.values(userdata)) {
        const conflict = profile.user ? User.updateFromRemote(profile.user) : null;
        if (conflict) conflicts.push(conflict);
        for (const row of Object.values(profile.categories ?? {})) {
          UserdataCategory.updateFromRemote(row);
          const category = QVStaticCategory.getById(String(row.categoryId));
          if (category) changed.add(category);
        }
        for (const row of Object.values(profile.locations ?? {})) UserdataLocation.updateFromRemote(row);
        for (const row of Object.values(profile.scores ?? {})) Score.updateFromRemote(row);
        LearnScheduleTask.followRecords(Object.keys(profile.locations ?? {}));
        for (const row of Object.values(profile.locations ?? {}))
          for (const category of QVStaticLocation.getById(String(row.locationId))?.categories ?? [])
            changed.add(category);
      }
      if (changed.size > 0) LearnSchedule.followTasks();
      // It follows from what is known now, not from what another device knew.
      for (const category of changed) if (category.getUserdata(false)) category.saveLearnPercentage();
      BackupState.save(username, lastUpdate, takeMissed());
      if (Object.keys(userdata).length > 0) tellCategoryProgress();
    }),
  );
  return conflicts;
}

/** Lets the backup take everything anew. */
export function markAllForBackup(): void {
  for (const Class of [User, UserdataCategory, UserdataLocation, Score]) Class.resetLastSource();
}

import { AppSettings } from '@/core/settings/AppSettings';
import type { DataClass, DataRecord } from '@/platform/database';
import { changeProgress } from '../databases';
import {
  LearnScheduleTaskRecord,
  ScoreRecord,
  UserdataCategoryRecord,
  UserdataLocationRecord,
  UserMilestoneRecord,
  UserRecord,
} from './schemas';

/** What belongs to a profile, beside the profile itself. */
const BELONGINGS: readonly DataClass<DataRecord & { userId: string | null }>[] = [
  UserdataLocationRecord,
  UserdataCategoryRecord,
  LearnScheduleTaskRecord,
  UserMilestoneRecord,
  ScoreRecord,
];

/** Deletes a profile with all that it has learnt and earned, on this device. */
export function deleteProfile(userId: string): void {
  changeProgress((database) => {
    for (const Class of BELONGINGS) database.delete(database.all(Class).where({ userId }));
    database.delete(database.find(UserRecord, userId));
  });
  AppSettings.forgetProfile(userId);
}

import { AppSettings } from '@/core/settings/AppSettings';
import type { DataClass, DataRecord } from '@/platform/database';
import { changeProgress } from '../databases';
import {
  LearnScheduleTaskRecord,
  LOCAL,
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

/** Deletes a profile with all that it has learnt and earned. */
export function deleteProfile(userId: string, staysInBackup = false): void {
  changeProgress((database) => {
    for (const Class of BELONGINGS) database.delete(database.all(Class).where({ userId }));
    database.delete(database.find(UserRecord, userId));
  });
  AppSettings.forgetProfile(userId, staysInBackup);
}

/**
 * Clears away what older versions left of the profiles that they deleted. It stays in the backup, because another device
 * may still have such a profile. This device ignores it from now on.
 */
export function deleteLeftovers(currentId: string): void {
  if (AppSettings.getLeftoversDeleted()) return;
  changeProgress((database) => {
    const owners = new Set(
      BELONGINGS.flatMap((Class) => Array.from(database.all(Class), ({ userId }) => userId)),
    );
    // The current profile may have no record yet.
    owners.delete(currentId);
    for (const id of owners) if (id && !database.find(UserRecord, id)) deleteProfile(id, true);
    AppSettings.setLeftoversDeleted(true);
  });
}

/** Gives a profile another id, with all that belongs to it. The ids of many records hold that of the profile. */
export function changeProfileId(from: string, to: string): void {
  changeProgress((database) => {
    const move = (Class: DataClass<DataRecord>, record: DataRecord, owner: object) => {
      const { primaryKey } = Class.schema;
      const key = record.key.replace(from, to);
      const values = { ...record.toJSON(), ...owner, [primaryKey]: key };
      database.delete(record);
      database.create(Class, values);
    };
    for (const Class of BELONGINGS)
      for (const record of [...database.all(Class).where({ userId: from })])
        move(Class, record, { userId: to });
    const profile = database.find(UserRecord, from);
    if (profile) move(UserRecord, profile, { lastSource: LOCAL });
  });
  AppSettings.changeProfileId(from, to);
}

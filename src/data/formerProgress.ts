import { today } from '@/platform/clock';
import { indexedDb, listDatabases, renameDatabase } from '@/platform/database';
import { dataPrefix } from '@/platform/device';
import { DatabaseManager, openProgress } from './DatabaseManager';
import { databases } from './databases';

/** Progress that was put aside by a reset. */
export interface FormerProgress {
  /** Name of its database. */
  readonly name: string;
  /** The time of the reset. */
  readonly date: Date;
}

/** Finds the times of resets, which are part of the name of a database that was put aside. */
const TIMES = /\d{4}-\d\d-\d\dT[\d:.]+Z/g;

/** All progress that was put aside, the newest first. */
export async function getFormerProgress(): Promise<FormerProgress[]> {
  const present = DatabaseManager.getUserdataRealmPath();
  const names = await listDatabases(`${dataPrefix}UserData`);
  return names
    .filter((name) => name !== present)
    .map((name) => {
      // Progress that couldn't be renamed has no time. It was replaced when the present one began.
      const times = name.match(TIMES) ?? present.match(TIMES);
      return { name, date: new Date(times?.at(-1) ?? '') };
    })
    .filter(({ date }) => !Number.isNaN(date.getTime()))
    .sort((a, b) => b.date.getTime() - a.date.getTime());
}

/**
 * Replaces the present progress by a former one, and puts the present one aside. After that the app must be restarted.
 */
export async function bringBackProgress({ name }: FormerProgress): Promise<void> {
  // If the former progress still can't be opened, or the latest answers not stored, this fails before anything changed.
  await (await openProgress(await indexedDb(name))).close();
  await databases.userdataRealm?.flush();
  const path = DatabaseManager.getUserdataRealmPath();
  await databases.userdataRealm?.close();
  try {
    await renameDatabase(path, `${path} ${today().toISOString()}`);
    await renameDatabase(name, path);
  } catch (error) {
    // The device may have no room for a copy. The player goes on with the present progress.
    databases.userdataRealm = null;
    await DatabaseManager.initializeUserdataRealm(false);
    throw error;
  }
}

import { today } from '@/platform/clock';
import { indexedDb, listDatabases, renameDatabase } from '@/platform/database';
import { DatabaseManager, openProgress } from './DatabaseManager';
import { databases } from './databases';

/** Progress that a reset has put aside. */
export interface FormerProgress {
  /** Of its database. */
  readonly name: string;
  /** When it was put aside. */
  readonly date: Date;
}

/** The newest first. */
export async function getFormerProgress(): Promise<FormerProgress[]> {
  const prefix = `${DatabaseManager.getUserdataRealmPath()} `;
  const names = await listDatabases(prefix);
  return names
    .map((name) => ({ name, date: new Date(name.slice(prefix.length).split(' ')[0]) }))
    .filter(({ date }) => !Number.isNaN(date.getTime()))
    .reverse();
}

/** Puts the present progress aside and the former one in its place. Then the app has to start anew. */
export async function bringBackProgress({ name }: FormerProgress): Promise<void> {
  // Fails before anything has changed if it still can't be opened.
  await (await openProgress(await indexedDb(name))).close();
  const path = DatabaseManager.getUserdataRealmPath();
  await databases.userdataRealm?.close();
  await renameDatabase(path, `${path} ${today().toISOString()}`);
  await renameDatabase(name, path);
}

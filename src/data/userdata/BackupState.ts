import type { Collection } from '@/platform/database';
import { changeProgress, findInProgress, progressRecords } from '../databases';
import { BackupStateRecord } from './schemas';

/** How much of a backup account this device has taken in. */
export class BackupState extends BackupStateRecord {
  static get(username: string): Pick<BackupState, 'lastUpdate' | 'missed'> {
    return findInProgress(BackupState, username) ?? { lastUpdate: 0, missed: [] };
  }

  /** Call this in the write that takes the records in: stored separately, answers could count twice. */
  static save(username: string, lastUpdate: number, missed: readonly string[]): void {
    changeProgress((database) => database.create(BackupState, { username, lastUpdate, missed }, 'update'));
  }

  static forget(username: string): void {
    changeProgress((database) => database.delete(findInProgress(BackupState, username)));
  }

  static getAll(): Collection<BackupState> {
    return progressRecords(BackupState);
  }
}

import type { Collection } from '@/platform/database';
import { changeProgress, findInProgress, progressRecords } from '../databases';
import { BackupStateRecord } from './schemas';

/** How far this device is with a backup account. */
export class BackupState extends BackupStateRecord {
  static get(username: string): Pick<BackupState, 'lastUpdate' | 'missed'> {
    return findInProgress(BackupState, username) ?? { lastUpdate: 0, missed: [] };
  }

  /** Call it in the write that takes the records in: one without the other would count answers twice. */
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

import { AlertManager } from '@/core/AlertManager';
import { stringUtils } from '@/core/utils/stringUtils';
import { localizedString } from '@/localisation/localizedString';
import type { Collection } from '@/platform/database';
import { Logger } from '@/platform/logger';
import { changeProgress, progressRecords } from '../databases';
import { PlayerRecord } from './schemas';

/** Somebody who plays along when the phone is passed around. Players belong to the device, not to a profile. */
export class Player extends PlayerRecord {
  /** False when the name is taken, which the player is told, or when saving fails. */
  static createPlayer(username: string): boolean {
    if (Player.checkDoubleUsername(username)) {
      AlertManager.showError(localizedString('Username already exists'));
      return false;
    }
    try {
      return (
        changeProgress((database) => database.create(Player, { uuid: stringUtils.guid(), username })) !== null
      );
    } catch (error) {
      Logger.error('[USER] User:error', error);
      return false;
    }
  }

  static checkDoubleUsername(username: string): boolean {
    return progressRecords(Player).where({ username }).length > 0;
  }

  static getAll(): Collection<Player> {
    return progressRecords(Player).sorted(['username']);
  }

  /** The players who take part in the next round. */
  static getActive(): Collection<Player> {
    return Player.getAll().where({ active: true });
  }

  toggle(): void {
    changeProgress(() => {
      this.active = !this.active;
    });
  }

  deletePlayer(): true {
    changeProgress((database) => database.delete(this));
    return true;
  }
}

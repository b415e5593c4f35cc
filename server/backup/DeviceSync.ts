import type { BackupCredentials } from '../../shared/records/backup';
import type { Account, AccountChange, Choice } from './account';
import { mergeDevice, type Request } from './mergeDevice';
import { numberOf } from './parts';
import { readRequest, syncSchema } from './requests';
import { flatten, partsOf } from './sync';

/** What the server has to know of a sync before it looks into the account. */
export interface Asked extends BackupCredentials {
  isFirst: boolean;
  /** The parts of the account that the sync needs. */
  choice: Choice;
}

/** One sync of a device, as far as it needs no database. That is all that takes long, so a thread can do it. */
export class DeviceSync {
  private request: Request | undefined;

  async read(text: string, secret: string): Promise<Asked> {
    const { username, password, userdata, ...rest } = readRequest(text, syncSchema, secret);
    const { lastUpdate, missed, deleted } = rest;
    const uploads = flatten(userdata);
    this.request = { uploads, ...rest };
    const ids = [...Array.from(uploads.keys(), (key) => partsOf(key).id), ...missed];
    const numbers = [...new Set(ids.map(numberOf))];
    // The records of a deleted profile may be in every part.
    const choice = { numbers, since: deleted.length > 0 ? -1 : lastUpdate };
    return { username, password, isFirst: lastUpdate === 0, choice };
  }

  /** Gives the reply as JSON, and what changes in the account. */
  async merge(account: Account): Promise<{ reply: string; change: AccountChange | null }> {
    if (!this.request) throw new Error('There is no request to merge.');
    const { reply, change } = mergeDevice(account, this.request);
    return { reply: JSON.stringify(reply), change };
  }
}

import type { BackupCredentials, SyncReply } from '@shared/records/backup';
import { md5 } from 'js-md5';
import { AlertManager } from '@/core/AlertManager';
import { AppConstants } from '@/core/build/AppConstants';
import { AppSettings } from '@/core/settings/AppSettings';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { stringUtils } from '@/core/utils/stringUtils';
import { databases } from '@/data/databases';
import { BackupState } from '@/data/userdata/BackupState';
import { collectBackup, markAllForBackup, markProfileForBackup, takeBackup } from '@/data/userdata/exchange';
import { User } from '@/data/userdata/User';
import { localizedString } from '@/localisation/localizedString';
import { randomBytes } from '@/platform/clock';
import { credentialStore } from '@/platform/credentials';
import { Logger } from '@/platform/logger';
import { startInterval, startTimer, stopTimer } from '@/platform/timers';
import { FirebaseManager } from '../account/FirebaseManager';
import { DialogsManager } from '../DialogsManager';
import { PrivacyManager } from '../PrivacyManager';

/** The entry of the device's own store for secrets. */
const SERVICE = 'com.quorvane.orbisle';
const SYNC_TIMER = 'CLOUD_SYNC_INTERVAL';
const DELETE_TIMER = 'CLOUD_DELETE_INTERVAL';
/** Ms. */
const SYNC_INTERVAL = 60_000;
const DELETE_PAUSE = 1000;
/** The whole progress of a family takes its time on a slow line. */
const TIME_LIMIT = 120_000;

/** The server knows the account no more: it was deleted on another device. */
class Unknown extends Error {}

/** Its message is for the player. */
class Refusal extends Error {}

const showFailure = (error: unknown): void =>
  AlertManager.showError(error instanceof Refusal ? error.message : localizedString('Some error occured'));

/** Keeps the progress of all profiles on the server, and brings there what other devices of the player have added. */
export class Backup {
  private credentials: BackupCredentials | null = null;
  /** The exchange, change of account or deletion under way. */
  private running: Promise<unknown> | null = null;

  /** False while the backup is off; else what the first exchange came to. */
  async start(): Promise<boolean> {
    if (!PrivacyManager.getUseCloudData()) return false;
    startInterval(SYNC_TIMER, SYNC_INTERVAL, () => void this.sync());
    return this.sync();
  }

  stop(): void {
    stopTimer(SYNC_TIMER);
    stopTimer(DELETE_TIMER);
  }

  /** One at a time; what is asked for meanwhile is left to the next one. */
  sync(): Promise<boolean> {
    if (this.running || !PrivacyManager.getUseCloudData()) return Promise.resolve(false);
    return this.run(async () => {
      try {
        await this.exchange(await this.openAccount());
        return true;
      } catch (error) {
        Logger.log('[CLOUD] sync:error', error);
        if (error instanceof Unknown) await this.leave();
        return false;
      }
    });
  }

  async getCredentials(): Promise<BackupCredentials | null> {
    return this.readCredentials().catch((error) => {
      Logger.error('[CLOUD] getCredentials:error', error);
      return null;
    });
  }

  /** Moves this device to an account that the server knows; what is here goes there, too. */
  async manuallySetCredentials(username: string, password: string): Promise<boolean> {
    // A late reply would still be about the old account.
    while (this.running) await this.running;
    const hasMoved = await this.run(async () => {
      try {
        const isKnown = (await this.post('checkCredentials', { username, password })) === true;
        if (isKnown) {
          await FirebaseManager.separateFirstProfile();
          await this.changeAccount({ username, password });
        } else AlertManager.showError(localizedString('cloud_manager_user_not_found'));
        return isKnown;
      } catch (error) {
        Logger.error('[CLOUD] manuallySetCredentials:error', error);
        showFailure(error);
        return false;
      }
    });
    return hasMoved && this.sync();
  }

  /** Deletes what the server has, then forgets the account; only then `onDeleted` runs. */
  deleteFromCloud(onDeleted?: () => void): void {
    if (this.running) {
      startTimer(DELETE_TIMER, DELETE_PAUSE, () => this.deleteFromCloud(onDeleted));
      return;
    }
    void this.run(async () => {
      try {
        const credentials = await this.readCredentials();
        if (credentials) await this.post('deleteFromCloud', credentials);
        await this.forgetAccount();
        onDeleted?.();
      } catch (error) {
        Logger.error('[CLOUD] deleteFromCloud:error', error);
        showFailure(error);
      }
    });
  }

  private run<T>(work: () => Promise<T>): Promise<T> {
    const running = work().finally(() => {
      this.running = null;
    });
    this.running = running;
    return running;
  }

  /** A store that can't be read may be readable the next time: only one without an entry gets a new account. */
  private async openAccount(): Promise<BackupCredentials> {
    const known = await this.readCredentials();
    if (known) return known;
    const password = Array.from(randomBytes(16), (byte) => byte.toString(16).padStart(2, '0')).join('');
    return this.changeAccount({ username: stringUtils.guid(), password });
  }

  private async readCredentials(): Promise<BackupCredentials | null> {
    this.credentials ??= await credentialStore.get(SERVICE);
    return this.credentials;
  }

  private async changeAccount(credentials: BackupCredentials): Promise<BackupCredentials> {
    await credentialStore.set(SERVICE, credentials);
    this.credentials = credentials;
    markAllForBackup();
    // They were deleted from another backup.
    AppSettings.setDeletedProfiles({});
    AppSettings.resetCloudDataLastUpdate();
    return credentials;
  }

  private async forgetAccount(): Promise<void> {
    if (this.credentials) BackupState.forget(this.credentials.username);
    await credentialStore.remove(SERVICE);
    this.credentials = null;
    AppSettings.resetCloudDataLastUpdate();
  }

  /** The player decides whether there shall be another backup. */
  private async leave(): Promise<void> {
    this.stop();
    AppSettings.setCloudData(false);
    await this.forgetAccount().catch((error) => Logger.error('[CLOUD] leave:error', error));
    AlertManager.showConfirm(
      localizedString('backup_gone_title'),
      localizedString('backup_gone_message'),
      () => {
        AppSettings.setCloudData(true);
        void this.start();
      },
    );
  }

  private async exchange(credentials: BackupCredentials): Promise<void> {
    const { username } = credentials;
    // The server never counts what this device could still lose.
    await databases.userdataRealm?.flush();
    const { lastUpdate, missed } = BackupState.get(username);
    const records = collectBackup();
    await breath();
    const userdata = JSON.stringify(records);
    await breath();
    const device = AppSettings.getBackupDevice();
    const deletedProfiles = AppSettings.getDeletedProfiles();
    const deleted = Object.keys(deletedProfiles).filter((id) => !deletedProfiles[id]);
    const reply = await this.post('sync', credentials, userdata, { lastUpdate, missed, device, deleted });
    if (!isReply(reply)) throw new Error('The reply is damaged.');
    const told = Object.fromEntries(deleted.map((id) => [id, true]));
    AppSettings.setDeletedProfiles({ ...AppSettings.getDeletedProfiles(), ...told });
    // Other devices may go on playing them.
    for (const id of Object.keys(AppSettings.getDeletedProfiles())) delete reply.userdata[id];
    const profiles = new Set(User.getAll().items.map(({ uuid }) => uuid));
    for (const link of await takeBackup(username, reply)) await FirebaseManager.consolidateProfileLink(link);
    // A new time has the screens drawn anew.
    if (Object.keys(reply.userdata).length > 0) AppSettings.setCloudDataLastUpdate(reply.lastUpdate);
    for (const id of reply.incomplete ?? []) markProfileForBackup(id);
    const restored = User.getAll().items.filter(({ uuid }) => !profiles.has(uuid));
    if (restored.length > 0) welcome(restored);
  }

  /** The hash covers the very text of the userdata, so it is written once. */
  private async post(
    path: string,
    { username, password }: BackupCredentials,
    userdata = '',
    more: object = {},
  ): Promise<unknown> {
    const { RELEASE, TESTING, USERDATA_SECRET } = SettingsManager.getConfiguration().API;
    const hash = md5(userdata + username + password + USERDATA_SECRET);
    const rest = JSON.stringify({ username, password, hash, ...more });
    const response = await fetch(`${AppConstants.isVariant('RELEASE') ? RELEASE : TESTING}/${path}`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: userdata ? `{"userdata":${userdata},${rest.slice(1)}` : rest,
      signal: AbortSignal.timeout(TIME_LIMIT),
    }).catch(() => {
      throw new Refusal(localizedString('generic_connection_error'));
    });
    if (response.status === 404) throw new Unknown();
    if (!response.ok) throw new Refusal(localizedString('error_generic'));
    return response.json();
  }
}

/** The backup has brought profiles. Where nobody has played yet there is nothing to ask. */
function welcome(restored: User[]): void {
  const current = User.getCurrentUser();
  if (current?.isBlank && current.isPristine()) current.deleteUser();
  if (User.getAll().length > 1) DialogsManager.showCloudUserPrompt();
  else {
    const [profile] = restored;
    const count = profile.locations().length;
    AlertManager.showSuccess(
      localizedString('backup_restored', { name: profile.getUsernameString(), count }),
    );
  }
}

/** Lets the page draw between two long pieces of work. */
const breath = () => new Promise((resolve) => setTimeout(resolve));

function isReply(reply: unknown): reply is SyncReply {
  if (typeof reply !== 'object' || reply === null) return false;
  const { userdata, lastUpdate }: { userdata?: unknown; lastUpdate?: unknown } = reply;
  return typeof userdata === 'object' && userdata !== null && Number.isFinite(lastUpdate);
}

import type { BackupCredentials, SyncReply } from '@shared/records/backup';
import { md5 } from 'js-md5';
import { AlertManager } from '@/core/AlertManager';
import { AppSettings } from '@/core/settings/AppSettings';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { stringUtils } from '@/core/utils/stringUtils';
import { databases } from '@/data/databases';
import { BackupState } from '@/data/userdata/BackupState';
import { collectBackup, markAllForBackup, markProfileForBackup, takeBackup } from '@/data/userdata/exchange';
import { User } from '@/data/userdata/User';
import { localizedString } from '@/localisation/localizedString';
import { askServer, randomBytes } from '@/platform/clock';
import { credentialStore } from '@/platform/credentials';
import { Logger } from '@/platform/logger';
import { startInterval, startTimer, stopTimer } from '@/platform/timers';
import { FirebaseManager } from '../account/FirebaseManager';
import { DialogsManager } from '../DialogsManager';
import { PrivacyManager } from '../PrivacyManager';

/** The entry in the device's secure store. */
const SERVICE = 'com.quorvane.orbisle';
const SYNC_TIMER = 'CLOUD_SYNC_INTERVAL';
const DELETE_TIMER = 'CLOUD_DELETE_INTERVAL';
/** The time between two syncs, ms. */
const SYNC_INTERVAL = 60_000;
const DELETE_PAUSE = 1000;
/** Uploading the progress of a whole family takes long on a slow connection, ms. */
const TIME_LIMIT = 120_000;

/** The server doesn't know the account: it was deleted on another device. */
class Unknown extends Error {}

/** An error whose message can be shown to the player. */
class Refusal extends Error {}

const showFailure = (error: unknown): void =>
  AlertManager.showError(error instanceof Refusal ? error.message : localizedString('Some error occured'));

/** Syncs the progress of all profiles with the server and the player's other devices. */
export class Backup {
  private credentials: BackupCredentials | null = null;
  /** The sync, change of account or deletion that is running. */
  private running: Promise<unknown> | null = null;

  /** Gives false while the backup is off, otherwise the result of the first sync. */
  async start(): Promise<boolean> {
    if (!PrivacyManager.getUseCloudData()) return false;
    startInterval(SYNC_TIMER, SYNC_INTERVAL, () => void this.sync());
    return this.sync();
  }

  stop(): void {
    stopTimer(SYNC_TIMER);
    stopTimer(DELETE_TIMER);
  }

  /** Only one sync runs at a time. A call during it gives false and leaves its changes to the next one. */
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

  /** Switches to another backup account and uploads this device's progress to it. */
  async manuallySetCredentials(username: string, password: string): Promise<boolean> {
    // Waits for a running sync, because its reply would still be about the old account.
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

  /** Deletes the backup on the server, then the account on this device. `onDeleted` runs only after that. */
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

  private run<T>(operation: () => Promise<T>): Promise<T> {
    const running = operation().finally(() => {
      this.running = null;
    });
    this.running = running;
    return running;
  }

  /** Creates an account only when the store has none. If the store can't be read, the next call may succeed. */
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
    // These profiles were deleted in another backup.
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

  /** Asks the player whether to start another backup. */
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
    // Stores the progress first, so that the server never has more than this device after a crash.
    await databases.userdataRealm?.flush();
    const { lastUpdate, missed } = BackupState.get(username);
    const records = collectBackup();
    const player = User.getCurrentUser();
    // The player may have entered the name of a profile that the backup has. The reply tells, see `welcome`.
    if (lastUpdate === 0 && player?.hasOnlyName()) delete records[player.uuid];
    await breath();
    const userdata = JSON.stringify(records);
    await breath();
    const device = AppSettings.getBackupDevice();
    const deletedProfiles = AppSettings.getDeletedProfiles();
    const deleted = Object.keys(deletedProfiles).filter((id) => !deletedProfiles[id]);
    const reply = await this.post('sync', credentials, userdata, { lastUpdate, missed, device, deleted });
    if (!isReply(reply)) throw new Error('The reply is damaged.');
    const known = Object.fromEntries(deleted.map((id) => [id, true]));
    AppSettings.setDeletedProfiles({ ...AppSettings.getDeletedProfiles(), ...known });
    const profiles = new Set(User.getAll().items.map(({ uuid }) => uuid));
    for (const link of await takeBackup(username, reply)) await FirebaseManager.consolidateProfileLink(link);
    // A new time makes the screens draw the new progress.
    if (Object.keys(reply.userdata).length > 0) AppSettings.setCloudDataLastUpdate(reply.lastUpdate);
    for (const id of reply.incomplete ?? []) markProfileForBackup(id);
    const restored = User.getAll().items.filter(({ uuid }) => !profiles.has(uuid));
    if (restored.length > 0) welcome(restored);
  }

  /** The hash covers the exact text of the userdata, so the text is made only once. */
  private async post(
    path: string,
    { username, password }: BackupCredentials,
    userdata = '',
    more: object = {},
  ): Promise<unknown> {
    const { USERDATA_SECRET } = SettingsManager.getConfiguration().API;
    const hash = md5(userdata + username + password + USERDATA_SECRET);
    const rest = JSON.stringify({ username, password, hash, ...more });
    const response = await askServer(`${SettingsManager.getServerAddress()}/${path}`, {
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

/**
 * Welcomes the player after the backup has restored profiles. On a device where nobody has played yet nothing needs to
 * be asked, and players who have only entered their name go on with the profile of that name.
 */
function welcome(restored: User[]): void {
  const current = User.getCurrentUser();
  if (current?.hasOnlyName()) {
    const namesake = restored.find(({ username }) => username === current.username);
    if (namesake) User.switchUser(namesake.uuid);
    if (namesake || current.isBlank) current.deleteUser();
  }
  if (User.getAll().length > 1) DialogsManager.showCloudUserPrompt();
  else {
    const [profile] = restored;
    const count = profile.locations().length;
    AlertManager.showSuccess(
      localizedString('backup_restored', { name: profile.getUsernameString(), count }),
    );
  }
}

/** Lets the page draw between two long computations. */
const breath = () => new Promise((resolve) => setTimeout(resolve));

function isReply(reply: unknown): reply is SyncReply {
  if (typeof reply !== 'object' || reply === null) return false;
  const { userdata, lastUpdate }: { userdata?: unknown; lastUpdate?: unknown } = reply;
  return typeof userdata === 'object' && userdata !== null && Number.isFinite(lastUpdate);
}

import { type BackupCredentials, type BackupData, NO_BACKUP, type SyncReply } from '@shared/records/backup';
import { md5 } from 'js-md5';
import { AlertManager } from '@/core/AlertManager';
import { AppSettings } from '@/core/settings/AppSettings';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { stringUtils } from '@/core/utils/stringUtils';
import { collectBackup, confirmBackup, markAllForBackup, takeBackup } from '@/data/userdata/exchange';
import { User } from '@/data/userdata/User';
import { localizedString } from '@/localisation/localizedString';
import { askServer, randomBytes } from '@/platform/clock';
import { credentialStore } from '@/platform/credentials';
import { Logger } from '@/platform/logger';
import { startInterval, startTimer, stopTimer } from '@/platform/timers';
import { FirebaseManager } from '../account/FirebaseManager';
import { DialogsManager } from '../DialogsManager';
import { PrivacyManager } from '../PrivacyManager';
import { seal, unseal } from './seal';

/** The entry in the device's secure store. */
const SERVICE = 'com.quorvane.orbisle';
const SYNC_TIMER = 'CLOUD_SYNC_INTERVAL';
const DELETE_TIMER = 'CLOUD_DELETE_INTERVAL';
/** The time between two syncs, ms. */
const SYNC_INTERVAL = 60_000;
const DELETE_PAUSE = 1000;
/** A phone with a weak signal needs time for an upload, ms. */
const TIME_LIMIT = 60_000;

/** The server says that the account doesn't exist: it was deleted on another device. */
class NoBackup extends Error {}

/** An error whose message can be shown to the player. */
class Refusal extends Error {}

const showFailure = (error: unknown): void =>
  AlertManager.showError(error instanceof Refusal ? error.message : localizedString('Some error occured'));

/** Makes the next exchange take everything that the backup has, and send everything that it lacks. */
function beginAnew(): void {
  markAllForBackup();
  AppSettings.resetCloudDataLastUpdate();
}

/** Exchanges the progress of all profiles with the server, which passes it on to the player's other devices. */
export class Backup {
  private credentials: BackupCredentials | null = null;
  /** The sync, change of account or deletion that is running. */
  private running: Promise<unknown> | null = null;
  /** Whether the player still has to decide about a deleted backup. */
  private isAsking = false;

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
    if (this.running || this.isAsking || !PrivacyManager.getUseCloudData()) return Promise.resolve(false);
    return this.run(async () => {
      try {
        await this.exchange(await this.openAccount());
        return true;
      } catch (error) {
        Logger.log('[CLOUD] sync:error', error);
        if (error instanceof NoBackup) this.askForAnother();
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

  /** Switches the backup on. If the account is another one, this device's progress is uploaded to it. */
  async manuallySetCredentials(username: string, password: string): Promise<boolean> {
    // Waits for a running sync, because its reply would still be about the old account.
    while (this.running) await this.running;
    const hasMoved = await this.run(async () => {
      try {
        if ((await this.readCredentials())?.username === username) return true;
        const isKnown = (await this.post('checkCredentials', { username, password })) === true;
        if (isKnown) await this.changeAccount({ username, password });
        else AlertManager.showError(localizedString('cloud_manager_user_not_found'));
        return isKnown;
      } catch (error) {
        Logger.error('[CLOUD] manuallySetCredentials:error', error);
        showFailure(error);
        return false;
      }
    });
    if (!hasMoved) return false;
    AlertManager.showSuccess(localizedString('backup_connected'));
    AppSettings.setCloudData(true);
    return this.start();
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
        AlertManager.showSuccess(localizedString('backup_gone_title'));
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
    // First, as the page may be closed meanwhile: then the device only sends everything again.
    beginAnew();
    await credentialStore.set(SERVICE, credentials);
    this.credentials = credentials;
    // These profiles were deleted while the device had another backup.
    AppSettings.setDeletedProfiles([]);
    return credentials;
  }

  private async forgetAccount(): Promise<void> {
    await credentialStore.remove(SERVICE);
    this.credentials = null;
    AppSettings.resetCloudDataLastUpdate();
  }

  /** Asks whether to start another backup. Nothing changes until the player answers; the next start asks again. */
  private askForAnother(): void {
    this.isAsking = true;
    const answer = (isWanted: boolean) => {
      this.isAsking = false;
      beginAnew();
      AppSettings.setCloudData(isWanted);
      if (isWanted) void this.sync();
      else this.stop();
    };
    DialogsManager.atHome(() =>
      AlertManager.showConfirm(
        localizedString('backup_gone_title'),
        localizedString('backup_gone_message'),
        () => answer(true),
        () => answer(false),
      ),
    );
  }

  private async exchange(credentials: BackupCredentials): Promise<void> {
    const known = new Set(User.getAll().items.map(({ uuid }) => uuid));
    // A device that knows nothing of the backup looks first at what is there.
    let isNew = AppSettings.getCloudDataLastUpdate() === 0;
    let userdata = isNew ? {} : collectBackup();
    do {
      while (!(await this.upload(credentials, userdata))) userdata = {};
      if (isNew) welcome(User.getAll().items.filter(({ uuid }) => !known.has(uuid)));
      isNew = false;
      userdata = collectBackup();
    } while (Object.keys(userdata).length > 0);
  }

  /** Gives false when there was news to take first: then nothing was stored. */
  private async upload(credentials: BackupCredentials, userdata: BackupData): Promise<boolean> {
    const lastUpdate = AppSettings.getCloudDataLastUpdate();
    await this.addAccounts(userdata, credentials.password);
    const reply = await this.post('sync', credentials, JSON.stringify(userdata), { lastUpdate });
    if (!isReply(reply)) throw new Error('The reply is damaged.');
    if (reply.lastUpdate < lastUpdate) {
      // The server has lost what it had.
      beginAnew();
      return false;
    }
    const isStored = Object.keys(reply.userdata).length === 0;
    if (isStored) confirmBackup(userdata);
    else {
      for (const link of await takeBackup(reply.userdata)) await FirebaseManager.consolidateProfileLink(link);
      await this.takeAccounts(reply.userdata, credentials.password);
    }
    AppSettings.setCloudDataLastUpdate(reply.lastUpdate);
    return isStored;
  }

  /**
   * Adds the online accounts that the app made for profiles. Nobody knows their passwords, so another device could never
   * sign in. Null says that the player has chosen a password.
   */
  private async addAccounts(userdata: BackupData, password: string): Promise<void> {
    for (const [id, { user }] of Object.entries(userdata)) {
      const account = user && (await FirebaseManager.getCredentials(id));
      if (account)
        user.account = (await FirebaseManager.hasGeneratedAccount(id)) ? await seal(account, password) : null;
    }
  }

  private async takeAccounts(userdata: BackupData, password: string): Promise<void> {
    for (const [id, { user }] of Object.entries(userdata)) {
      if (user?.account === null && (await FirebaseManager.hasGeneratedAccount(id)))
        await FirebaseManager.resetCredentials(id);
      const isSignedOut = User.getById(id)?.firebaseUid === '';
      if (typeof user?.account !== 'string' || isSignedOut || (await FirebaseManager.getCredentials(id)))
        continue;
      const account = await unseal(user.account, password);
      if (account) await FirebaseManager.setCredentials(account, id);
    }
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
    if (response.ok) return response.json();
    // Any server may reply with an error, so only this code counts.
    const failure = await response.json().catch(() => null);
    throw failure?.code === NO_BACKUP ? new NoBackup() : new Refusal(localizedString('error_generic'));
  }
}

/**
 * Welcomes the player after the backup has restored profiles. On a device where nobody has played yet nothing needs to
 * be asked, and players who have only entered their name go on with the profile of that name.
 */
function welcome(restored: User[]): void {
  if (restored.length === 0) return;
  const current = User.getCurrentUser();
  if (current?.hasOnlyName()) {
    const namesake = restored.find(({ username }) => username === current.username);
    if (namesake) User.switchUser(namesake.uuid);
    if (namesake || current.isBlank) current.deleteUser();
  }
  if (User.getAll().length > 1) DialogsManager.atHome(DialogsManager.showCloudUserPrompt);
  else {
    const [profile] = restored;
    const count = profile.locations().length;
    AlertManager.showSuccess(
      localizedString('backup_restored', { name: profile.getUsernameString(), count }),
    );
  }
}

function isReply(reply: unknown): reply is SyncReply {
  if (typeof reply !== 'object' || reply === null) return false;
  const { userdata, lastUpdate }: { userdata?: unknown; lastUpdate?: unknown } = reply;
  return typeof userdata === 'object' && userdata !== null && Number.isFinite(lastUpdate);
}

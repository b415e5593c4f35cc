import { AlertManager } from '@/core/AlertManager';
import { AppConstants } from '@/core/build/AppConstants';
import { AppSettings } from '@/core/settings/AppSettings';
import { registerReviewHandlers } from '@/core/settings/reviewHandlers';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { localizedString } from '@/localisation/localizedString';
import { today } from '@/platform/clock';
import {
  type Database,
  DatabaseError,
  type DataRecord,
  indexedDb,
  openDatabase,
  setAside,
} from '@/platform/database';
import { dataPrefix } from '@/platform/device';
import { files } from '@/platform/files';
import { hearWithin } from '@/platform/hearWithin';
import { keepProgressIn } from '@/platform/keyValueStore';
import { Logger } from '@/platform/logger';
import { databases } from './databases';
import { dataHooks } from './hooks';
import { settingsHandlers } from './settingsHandlers';
import { loadReadersScript } from './static/chineseScript';
import { QVStaticCategory } from './static/QVStaticCategory';
import { QVStaticCountryCriterion } from './static/QVStaticCountryCriterion';
import { QVStaticCountryFact } from './static/QVStaticCountryFact';
import { QVStaticCountryMetrics } from './static/QVStaticCountryMetrics';
import { QVStaticLocation } from './static/QVStaticLocation';
import { QVStaticTopic } from './static/QVStaticTopic';
import { STATIC_SCHEMA_VERSION } from './static/schemas';
import { BackupState } from './userdata/BackupState';
import { LearnSchedule } from './userdata/LearnSchedule';
import { LearnScheduleTask } from './userdata/LearnScheduleTask';
import { Player } from './userdata/Player';
import { Score } from './userdata/Score';
import { StoredText, storedTexts } from './userdata/StoredText';
import { USERDATA_OLDEST_VERSION, USERDATA_SCHEMA_VERSION } from './userdata/schemas';
import { User } from './userdata/User';
import { UserdataCategory } from './userdata/UserdataCategory';
import { UserdataLocation } from './userdata/UserdataLocation';
import { UserMilestone } from './userdata/UserMilestone';

/** In the package and, copied, in the documents folder. The version text changes with the data. */
const STATIC_FILE = 'StaticData';
const STATIC_VERSION_FILE = 'staticdataversion';
/** How long a player who has the data waits to hear of newer ones, ms. */
const VERSION_PATIENCE = 2000;

/** Waits between the attempts to open a database, ms. */
const PAUSES = [500, 1000, 1500];

export const staticClasses = () => [
  QVStaticCategory,
  QVStaticLocation,
  QVStaticTopic,
  QVStaticCountryMetrics,
  QVStaticCountryFact,
  QVStaticCountryCriterion,
];

export const userdataClasses = () => [
  BackupState,
  LearnSchedule,
  LearnScheduleTask,
  User,
  UserMilestone,
  Player,
  UserdataCategory,
  UserdataLocation,
  Score,
  StoredText,
];

/** Owns the two databases: the world, which is only read, and the progress of the players on this device. */
class Databases {
  private takesOver = false;
  /** The packaged world, as long as its copy isn't stored. */
  private newWorld: ArrayBuffer | null = null;

  getInstance(): this {
    return this;
  }

  getStaticRealm(): Database | null {
    return databases.staticRealm;
  }

  getUserdataRealm(): Database | null {
    return databases.userdataRealm;
  }

  getUserdataRealmPath(): string {
    return `${dataPrefix}${AppSettings.getUserdataName() ?? 'UserData'}`;
  }

  /** Opens what isn't open yet; fails with the error of the first database that can't be opened. */
  async initialize(isReset = false): Promise<true> {
    // Both wait for the device most of the time.
    const openings = [
      this.initializeUserdataRealm(isReset),
      this.initializeStaticRealm(),
      loadReadersScript(),
    ];
    for (const opening of await Promise.allSettled(openings))
      if (opening.status === 'rejected') throw opening.reason;
    registerReviewHandlers(settingsHandlers);
    return true;
  }

  async initializeUserdataRealm(isReset: boolean): Promise<true> {
    if (AppConstants.isVariant('TESTING_DATABASE_ERROR') && !isReset) {
      throw new Error('Could not load database');
    }
    if (databases.userdataRealm) return true;
    databases.userdataRealm = await realmOpenWithRetry(async () => {
      const storage = await indexedDb(this.getUserdataRealmPath(), {
        takeOver: this.takesOver,
        onLost: () => dataHooks.userdataTakenOver(),
      });
      return openDatabase({
        classes: userdataClasses(),
        schemaVersion: USERDATA_SCHEMA_VERSION,
        storage,
        upgrade: upgradeUserdata,
        onError: tellAboutError,
      });
    });
    // Another window may have played on until this one had the data.
    keepProgressIn(storedTexts);
    await SettingsManager.reload();
    return true;
  }

  async initializeStaticRealm(): Promise<true> {
    if (databases.staticRealm) return true;
    await this.copyStaticDataOnAndroid();
    try {
      databases.staticRealm = await this.openStaticFile();
    } catch (error) {
      Logger.warn('[DB] the copy of the static data is replaced', error);
      await files.delete(documentPath(STATIC_VERSION_FILE));
      await this.copyStaticDataOnAndroid();
      databases.staticRealm = await this.openStaticFile();
    }
    return true;
  }

  /**
   * Copies the packaged data when its version changed. It can be opened before it is stored. The version is written last,
   * so a broken copy is made again. Whoever has a copy can play on with it when the package is out of reach.
   */
  async copyStaticDataOnAndroid(): Promise<true> {
    const packaged = files.readPackagedText(STATIC_VERSION_FILE);
    // A failure counts when the answer is needed.
    packaged.catch(() => {});
    const installed = await files.readText(documentPath(STATIC_VERSION_FILE));
    try {
      const version =
        installed === null ? await packaged : await hearWithin(VERSION_PATIENCE, packaged, installed);
      if (version === installed) return true;
      this.newWorld = await files.readPackaged(STATIC_FILE);
      void this.storeWorld(this.newWorld, version);
    } catch (error) {
      if (installed === null) throw new Error(localizedString('places_not_loaded'), { cause: error });
      Logger.warn('[DB] the new static data must wait', error);
    }
    return true;
  }

  private async storeWorld(world: ArrayBuffer, version: string): Promise<void> {
    try {
      await files.write(documentPath(STATIC_FILE), world);
      await files.write(documentPath(STATIC_VERSION_FILE), version);
    } catch (error) {
      Logger.warn('[DB] the static data will be copied at the next start', error);
    }
    this.newWorld = null;
  }

  private openStaticFile(): Promise<Database> {
    return realmOpenWithRetry(async () => {
      const file = this.newWorld ?? (await files.read(documentPath(STATIC_FILE)));
      if (!file) throw new Error('The static data is missing.');
      return openDatabase({ classes: staticClasses(), schemaVersion: STATIC_SCHEMA_VERSION, file });
    });
  }

  /** Lets the next opening take the progress from the window that uses it. */
  takeOverUserdata(): void {
    this.takesOver = true;
  }

  /**
   * Starts over without any progress. What can't be opened is kept under a name with the present time; if it can't
   * even be moved it stays where it is, and the new progress takes that name.
   */
  async resetUserdataRealm(): Promise<true> {
    const database = databases.userdataRealm;
    if (database) {
      database.write(() => deleteEverything(database));
    } else {
      const path = this.getUserdataRealmPath();
      const time = today().toISOString();
      try {
        await setAside(path, `${path} ${time}`);
      } catch (error) {
        if (error instanceof DatabaseError) throw error;
        Logger.error('[DB] the old userdata stays where it is', error);
        await AppSettings.setUserdataName(`UserData ${time}`);
      }
    }
    return this.initialize(true);
  }
}

export const DatabaseManager = new Databases();

/** The first use of an index builds it, and the first sorting of names is slow: better done in a quiet moment. */
export function buildIndexes(): void {
  QVStaticTopic.getDefault()?.getOrderedCategories();
  const location = QVStaticLocation.getAll().first;
  if (!location || !User.getCurrentId()) return;
  QVStaticCategory.getCategoryIdsContainingLocation(location.uuid);
  UserdataLocation.withRecords([location]);
  LearnScheduleTask.getNextDueTimestamp();
}

/** Tries again after growing waits. Errors that the database itself explains won't go away by waiting. */
export async function realmOpenWithRetry(
  open: () => Promise<Database>,
  retries = PAUSES.length,
): Promise<Database> {
  for (let attempt = 0; ; attempt++) {
    try {
      return await open();
    } catch (error) {
      Logger.warn(`[DB] attempt ${attempt + 1} of ${retries + 1} failed`, error);
      if (attempt >= retries || error instanceof DatabaseError) throw error;
      await new Promise((resolve) => setTimeout(resolve, PAUSES[attempt]));
    }
  }
}

const documentPath = (name: string) => `${files.documentsFolder}/${name}`;

/** Saving goes on trying. The player can help only when the disk is full. */
function tellAboutError(error: unknown): void {
  Logger.error('[DB] userdata:save', error);
  if (!(error instanceof DatabaseError)) AlertManager.showError(localizedString('progress_not_saved'));
}

/** Newer versions only added fields; what is older than that can't be read any more. */
function upgradeUserdata(from: number, database: Database): void {
  if (from >= USERDATA_OLDEST_VERSION) return;
  Logger.log('[DB] userdata is too old', from, USERDATA_OLDEST_VERSION);
  deleteEverything(database);
}

function deleteEverything(database: Database): void {
  for (const Class of userdataClasses()) database.delete(database.all<DataRecord>(Class));
}

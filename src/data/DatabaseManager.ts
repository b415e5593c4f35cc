import { AlertManager } from '@/core/AlertManager';
import { AppConstants } from '@/core/build/AppConstants';
import { AppSettings, type SettingKey } from '@/core/settings/AppSettings';
import { registerReviewHandlers } from '@/core/settings/reviewHandlers';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { localizedString } from '@/localisation/localizedString';
import { today } from '@/platform/clock';
import {
  type Database,
  DatabaseError,
  indexedDb,
  openDatabase,
  renameDatabase,
  type Storage,
} from '@/platform/database';
import { dataPrefix } from '@/platform/device';
import { files } from '@/platform/files';
import { keepProgressIn } from '@/platform/keyValueStore';
import { Logger } from '@/platform/logger';
import { withTimeout } from '@/platform/withTimeout';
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
import { OutlineRecord, STATIC_SCHEMA_VERSION } from './static/schemas';
import { LearnScheduleTask } from './userdata/LearnScheduleTask';
import { Player } from './userdata/Player';
import { Score } from './userdata/Score';
import { StoredText, storedTexts } from './userdata/StoredText';
import { User } from './userdata/User';
import { UserdataCategory } from './userdata/UserdataCategory';
import { UserdataLocation } from './userdata/UserdataLocation';
import { UserMilestone } from './userdata/UserMilestone';

/**
 * Name of the world's file, in the package and for its copy in the documents folder. Its version text changes with the
 * data.
 */
const STATIC_FILE = 'StaticData';
const STATIC_VERSION_FILE = 'staticdataversion';
const OUTLINES_FILE = 'StaticOutlines';
/** How long the start waits for the version of the packaged data when the device has a copy already, ms. */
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
  LearnScheduleTask,
  User,
  UserMilestone,
  Player,
  UserdataCategory,
  UserdataLocation,
  Score,
  StoredText,
];

/** Owns the databases: the world and its outlines, which are only read, and the progress of this device's players. */
class Databases {
  private takesOver = false;
  /** The packaged world, until its copy in the documents folder is stored. */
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
    // The three wait for the device most of the time, so they run side by side.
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
      return openProgress(storage);
    });
    // Another window may have changed the settings until this one took the database over.
    keepProgressIn(storedTexts);
    await SettingsManager.reload();
    return true;
  }

  initializeStaticRealm = oneAtATime(async (): Promise<true> => {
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
  });

  /**
   * Copies the packaged data when its version changed; the app reads them while the copy is still being stored. The
   * version is written last, so that an interrupted copy is made again. If the package can't be read, the app uses the
   * copy that it has.
   */
  async copyStaticDataOnAndroid(): Promise<true> {
    const packaged = files.readPackagedText(STATIC_VERSION_FILE);
    // The error is handled where the text is awaited below; this only keeps it from being reported as unhandled.
    packaged.catch(() => {});
    const installed = await files.readText(documentPath(STATIC_VERSION_FILE));
    try {
      const version =
        installed === null ? await packaged : await withTimeout(packaged, VERSION_PATIENCE, installed);
      if (version === installed) return true;
      this.newWorld = await files.readPackaged(STATIC_FILE);
      void this.storeWorld(this.newWorld, version);
    } catch (error) {
      if (installed === null) throw error;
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

  /** Screens that measure distances load the outlines with their code, and again after an error. */
  openOutlines = oneAtATime(async () => {
    databases.outlines ??= await openDatabase({
      classes: [OutlineRecord],
      schemaVersion: STATIC_SCHEMA_VERSION,
      file: await files.readPackaged(OUTLINES_FILE),
    });
  });

  /** Makes the next opening take the players' progress over from the window that has it open. */
  takeOverUserdata(): void {
    this.takesOver = true;
  }

  /**
   * Starts over without any progress. The old one is renamed with the present time; if even that fails, it stays and the
   * new one gets another name.
   */
  async resetUserdataRealm(): Promise<true> {
    await databases.userdataRealm?.close();
    databases.userdataRealm = null;
    const path = this.getUserdataRealmPath();
    const time = today().toISOString();
    try {
      await renameDatabase(path, `${path} ${time}`);
    } catch (error) {
      if (error instanceof DatabaseError) throw error;
      Logger.error('[DB] the old userdata stays where it is', error);
      await AppSettings.setUserdataName(`UserData ${time}`);
    }
    return this.initialize(true);
  }
}

export const DatabaseManager = new Databases();

export async function openProgress(storage: Storage): Promise<Database> {
  let isDamaged = false;
  const onError = (error: unknown) => {
    isDamaged ||= error instanceof DatabaseError && error.reason === 'damaged';
    reportSaveError(error);
  };
  const database = await openDatabase({ classes: userdataClasses(), storage, onError });
  // A device that knows nothing of the backup takes everything from it before it sends. Otherwise what is played next
  // would replace on all devices what can't be read on this one.
  const known = ['CLOUD_DATA_LAST_UPDATE_NEW', 'BACKUP_DEVICE'] satisfies SettingKey[];
  if (isDamaged)
    database.write(() => {
      for (const name of known) database.delete(database.find(StoredText, name));
    });
  return database;
}

/** Builds the indexes and sorts the names in a quiet moment, since their first use is slow. */
export function buildIndexes(): void {
  QVStaticTopic.getDefault()?.getOrderedCategories();
  const location = QVStaticLocation.getAll().first;
  if (!location || !User.getCurrentId()) return;
  QVStaticCategory.getCategoryIdsContainingLocation(location.uuid);
  UserdataLocation.withRecords([location]);
  LearnScheduleTask.getNextDueTimestamp();
}

/** Tries again after growing waits, but not after a `DatabaseError`, which waiting doesn't mend. */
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

/** Makes further calls wait for the one that is still running. */
function oneAtATime<T>(run: () => Promise<T>): () => Promise<T> {
  let running: Promise<T> | null = null;
  return () => {
    running ??= run().finally(() => {
      running = null;
    });
    return running;
  };
}

const documentPath = (name: string) => `${files.documentsFolder}/${name}`;

/** The database tries again by itself. The player is told only of a full disk, as only they can make room. */
function reportSaveError(error: unknown): void {
  Logger.error('[DB] userdata:save', error);
  if (!(error instanceof DatabaseError)) AlertManager.showError(localizedString('progress_not_saved'));
}

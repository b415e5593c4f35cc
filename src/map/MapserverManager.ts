import { localizedString } from '@/localisation/localizedString';
import { beforeNextTry } from '@/platform/connectivity';
import { exclusively } from '@/platform/exclusively';
import { files } from '@/platform/files';
import { Logger } from '@/platform/logger';
import { notifyNewMapFiles, readMapFilesWith } from '@/platform/map-view';
import { withTimeout } from '@/platform/withTimeout';
import { appChanges } from '@/store/appReducer';
import type { SliceAction } from '@/store/defineSlice';

type Dispatch = (action: SliceAction) => unknown;

/** One archive for each source, in the order in which players need them. */
const SOURCES = [
  'countries',
  'water',
  'bathymetry',
  'raster',
  'urban',
  'marine',
  'mountains',
  'custom',
  'states',
] as const;
type MapSource = (typeof SOURCES)[number];

const NOT_INSTALLED = '0';
/** How long the start waits for the version of the packaged map when an older map is installed, in ms. */
const VERSION_PATIENCE = 2000;
/** The wait before missing sources are tried again after a lost connection, in ms. It doubles each time. */
const RETRY = 2000;
/** The longest such wait, in ms: a player may be looking at a map without them. */
const LONGEST_RETRY = 30_000;

/** An archive that is being installed. After `begun` its tiles can be read as they arrive. */
interface Installation {
  begun: Promise<void>;
  /** False if it failed. */
  whole: Promise<boolean>;
  hasFailed: boolean;
  /** From 0 to 1. */
  progress: number;
}

/**
 * Unpacks the packaged map tiles into the documents folder, where the map's styles find them. The first start of a
 * version doesn't wait for them: they come in the background, or at once when a map needs them. Until all new tiles are
 * there, those of the version before are used.
 */
class MapDataKeeper {
  private status = '';
  private version = NOT_INSTALLED;
  /** The installed version that this one is about to replace. */
  private former: string | null = null;
  private dispatch: Dispatch = () => {};
  /** Sources that aren't installed yet. */
  private readonly missing = new Set<MapSource>();
  /** Missing sources of which a map has drawn nothing, or tiles of the former version. */
  private readonly missed = new Set<MapSource>();
  /** The installations of this run; each source is tried once. */
  private readonly installing = new Map<MapSource, Installation>();
  private rest: Promise<unknown> = Promise.resolve();
  /** Whether sources that fail are tried again until they are installed. */
  private isTrying = false;
  /**
   * Sources for whose tiles maps wait: all need the countries, and questions are about others. Maps draw the rest when
   * it arrives.
   */
  private readonly needed = new Set<string>(['countries']);
  /** The sources that maps are waiting for now, one entry for each tile. */
  private readonly awaited: MapSource[] = [];
  /** Needed sources that failed. They are tried again, and maps draw them when they arrive. */
  private readonly overdue = new Set<MapSource>();
  private awaitedProgress: number | null = null;

  getInstance(): this {
    return this;
  }

  /** Throws if there is neither a map nor a package to install one from. */
  async initialize(dispatch: Dispatch): Promise<true> {
    readMapFilesWith((path) => this.readMapFile(path));
    this.dispatch = dispatch;
    // Two windows mustn't both begin anew.
    await exclusively('mapdata', () => this.chooseVersion());
    this.rest = this.installAll();
    return true;
  }

  /** Makes maps wait for a source that isn't installed yet, and installs it first. */
  prioritize(source: string): void {
    this.needed.add(source);
  }

  /** Resolves when everything is installed, or has been tried. */
  whenInstalled(): Promise<unknown> {
    return this.rest;
  }

  /** Address of the installed tiles, once `initialize` is done. */
  getMapdataUrl(): string {
    return `file://${this.getMapdataFolder()}/${this.version}`;
  }

  getFilenameSchema(): string {
    return '/{z}/{x}/{y}';
  }

  /** For the settings screen; empty until the map data is there. */
  getMapserverStatus(): string {
    return this.status;
  }

  getMapdataFolder(): string {
    return `${files.documentsFolder}/mapdata`;
  }

  getVersionFilePath(): string {
    return `${files.documentsFolder}/version`;
  }

  /** Fails if the package can't be read. */
  async getBundledVersion(): Promise<string> {
    return (await files.readPackagedText('version')).trim();
  }

  async getInstalledVersion(): Promise<string> {
    const text = await files.readText(this.getVersionFilePath()).catch(() => null);
    return text?.trim() || NOT_INSTALLED;
  }

  async getNumberOfInstalledSources(): Promise<number> {
    return countEntries(`${this.getMapdataFolder()}/${this.version}`);
  }

  async checkMapdataInstalled(): Promise<boolean> {
    const [hasVersion, sources] = await Promise.all([
      files.exists(this.getVersionFilePath()).catch(() => false),
      this.getNumberOfInstalledSources(),
    ]);
    return hasVersion && sources === SOURCES.length;
  }

  async generateMapserverStatus(): Promise<string> {
    return [
      `Map Server Status: ${localizedString('Running')}`,
      `Bundled Version: ${this.version}`,
      `Installed Version: ${await this.getInstalledVersion()}`,
      `Sources: ${await this.getNumberOfInstalledSources()}`,
    ].join('\n');
  }

  /** Unpacks one archive; false if that failed. */
  async unzipAndroidMapdata(
    source: MapSource,
    folder: string,
    version: string,
    onProgress?: (fraction: number) => void,
  ): Promise<boolean> {
    try {
      await files.unzipPackaged(`mapdata/${source}.zip`, `${folder}/${version}/${source}`, onProgress);
      return true;
    } catch (error) {
      Logger.log('[MAP] MapserverManager:unzipAndroidMapdata:error', source, error);
      return false;
    }
  }

  /** Deletes the installed map data. */
  async resetMapdata(): Promise<true> {
    for (const path of [this.getVersionFilePath(), this.getMapdataFolder()]) {
      await files.delete(path).catch((error) => Logger.log('[MAP] MapserverManager:resetMapdata', error));
    }
    return true;
  }

  /** Stops reporting progress to the store. */
  stop(): true {
    this.dispatch = () => {};
    return true;
  }

  /** A missing tile counts as empty, unless its source isn't installed yet or was deleted while the app runs. */
  private async readMapFile(path: string): Promise<ArrayBuffer | null> {
    const source = SOURCES.find((name) => path.startsWith(`${this.folderOf(name)}/`));
    if (!source) return files.read(path);
    if (!this.missing.has(source)) {
      const content = await files.read(path);
      if (content || (await files.exists(this.folderOf(source)))) return content;
      this.missing.add(source);
    } else if (this.installing.get(source)?.hasFailed) {
      // The part that has arrived can be read all the same.
      return (await files.read(path)) ?? this.readFormerFile(path);
    } else if (!this.needed.has(source)) {
      this.missed.add(source);
      return this.readFormerFile(path);
    }
    this.awaited.push(source);
    try {
      const installation = this.installOnce(source);
      this.reportAwaited(installation.progress);
      await installation.begun;
      return await files.read(path);
    } finally {
      this.awaited.splice(this.awaited.indexOf(source), 1);
      this.reportArrival();
    }
  }

  private async readFormerFile(path: string): Promise<ArrayBuffer | null> {
    const name = path.slice(this.folderOfVersion().length);
    return this.former === null ? null : files.read(this.folderOfVersion(this.former) + name);
  }

  private folderOfVersion(version = this.version): string {
    return `${this.getMapdataFolder()}/${version}`;
  }

  private folderOf(source: MapSource): string {
    return `${this.folderOfVersion()}/${source}`;
  }

  /** Installs a source if it isn't there. Repeated calls get the same installation. */
  private installOnce(source: MapSource): Installation {
    const known = this.installing.get(source);
    if (known) return known;
    const { version } = this;
    let begin = () => {};
    const begun = new Promise<void>((resolve) => {
      begin = resolve;
    });
    const follow = (fraction: number) => {
      begin();
      installation.progress = fraction;
      if (this.awaited[0] === source || this.overdue.has(source)) this.reportAwaited(fraction);
    };
    const install = async () => {
      const isThere =
        (await files.exists(this.folderOf(source)).catch(() => false)) ||
        (await this.unzipAndroidMapdata(source, this.getMapdataFolder(), version, follow));
      installation.hasFailed = !isThere;
      if (isThere) this.missing.delete(source);
      else this.missed.add(source);
      // Maps that were drawn without this source are drawn again, with it or with what is there in its place.
      if (this.missed.has(source)) notifyNewMapFiles(this.folderOf(source));
      if (isThere) this.missed.delete(source);
      if (!isThere && this.isTrying && this.needed.has(source)) {
        this.overdue.add(source);
        this.reportAwaited(0);
      } else if (this.overdue.delete(source)) this.reportArrival();
      return isThere;
    };
    const whole = exclusively(`mapdata/${source}`, install).finally(begin);
    const installation = { begun, whole, hasFailed: false, progress: 0 };
    this.installing.set(source, installation);
    return installation;
  }

  /** Installs the missing sources one after the other, which leaves bandwidth for those that a map asks for. */
  private async installAll(): Promise<void> {
    await this.deleteOtherVersions();
    // The connection may have broken since the start. Players with a whole former map can wait until the next start.
    this.isTrying =
      this.former === null || (await countEntries(this.folderOfVersion(this.former))) < SOURCES.length;
    await this.installMissing();
    let pause = RETRY;
    while (this.isTrying && this.missing.size > 0) {
      await beforeNextTry(pause);
      pause = Math.min(2 * pause, LONGEST_RETRY);
      for (const source of this.missing) this.installing.delete(source);
      await this.installMissing();
    }
    this.isTrying = false;
    // Sources for which there is no room are only there until the app is closed.
    if (this.former !== null && (await this.checkMapdataInstalled())) await this.replaceFormer();
    // Sources that are deleted from now on will be installed again.
    this.installing.clear();
    this.missing.clear();
    this.status = await this.generateMapserverStatus();
  }

  private async installMissing(): Promise<void> {
    for (const source of SOURCES) {
      if (!this.missing.has(source)) continue;
      await this.installOnce(source).whole;
      const share = 1 - this.missing.size / SOURCES.length;
      this.dispatch(appChanges.updateMapserverProgress(Math.floor(share * 100)));
    }
  }

  /** Until the new version is written down, the next start uses the former one. */
  private async replaceFormer(): Promise<void> {
    try {
      await files.write(this.getVersionFilePath(), this.version);
      this.former = null;
      await this.deleteOtherVersions();
    } catch (error) {
      Logger.log('[MAP] MapserverManager:replaceFormer', error);
    }
  }

  /** Also deletes what unfinished updates have left. */
  private async deleteOtherVersions(): Promise<void> {
    const versions = await files.list(this.getMapdataFolder()).catch(() => []);
    for (const version of versions)
      if (version !== this.version && version !== this.former)
        await files
          .delete(this.folderOfVersion(version))
          .catch((error) => Logger.log('[MAP] deleteOtherVersions', error));
  }

  /** Decides which version to install. Nothing is deleted before a newer version is complete. */
  private async chooseVersion(): Promise<void> {
    this.installing.clear();
    const bundled = this.getBundledVersion();
    // The error is handled where the version is awaited below; this only keeps it from being reported as unhandled.
    bundled.catch(() => {});
    const installed = await this.getInstalledVersion();
    const hasMap = (await countEntries(this.folderOfVersion(installed))) > 0;
    this.version = await (hasMap ? withTimeout(bundled, VERSION_PATIENCE, installed) : bundled);
    this.former = hasMap && this.version !== installed ? installed : null;
    if (!hasMap && this.version !== installed) await this.beginAnew();
    await this.findMissing();
  }

  private async beginAnew(): Promise<void> {
    await this.resetMapdata();
    // With the version stored, a later start continues this installation.
    await files.write(this.getVersionFilePath(), this.version);
  }

  /** Finds out which sources aren't installed yet. */
  private async findMissing(): Promise<void> {
    const present: readonly string[] = await files.list(this.folderOfVersion()).catch(() => []);
    this.missing.clear();
    for (const source of SOURCES) if (!present.includes(source)) this.missing.add(source);
  }

  private reportArrival(): void {
    if (this.awaited.length === 0 && this.overdue.size === 0) this.reportAwaited(null);
  }

  private reportAwaited(fraction: number | null): void {
    const awaitedMapProgress = fraction === null ? null : Math.floor(fraction * 100);
    if (awaitedMapProgress === this.awaitedProgress) return;
    this.awaitedProgress = awaitedMapProgress;
    this.dispatch(appChanges.initialize({ awaitedMapProgress }));
  }
}

export const MapserverManager = new MapDataKeeper();

/** The number of entries in a folder; 0 if it can't be read. */
async function countEntries(folder: string): Promise<number> {
  return (await files.list(folder).catch(() => [])).length;
}

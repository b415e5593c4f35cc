import { localizedString } from '@/localisation/localizedString';
import { now } from '@/platform/clock';
import { exclusively } from '@/platform/exclusively';
import { files } from '@/platform/files';
import { hearWithin } from '@/platform/hearWithin';
import { Logger } from '@/platform/logger';
import { readMapFilesWith, tellNewMapFiles } from '@/platform/map-view';
import { ACTION, type AppAction } from '@/store/appReducer';

type Dispatch = (action: AppAction) => unknown;

/** One archive each, in the order in which players need them. */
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

/** Without these there is no map at all, so the first start waits for them. */
const FIRST: readonly MapSource[] = ['countries'];

const NOT_INSTALLED = '0';
/** How long a player who has a map waits to hear of a newer one, in ms. */
const VERSION_PATIENCE = 2000;
/** Style files older than this are left over from an earlier run, in seconds. */
const STYLE_LIFETIME = 86400;

/**
 * Unpacks the packaged map tiles into the documents folder, where the map's styles find them. The first start waits
 * for the countries alone; the other sources follow in the background, and at once when a map asks for them.
 */
class MapDataKeeper {
  private status = '';
  private version = NOT_INSTALLED;
  private dispatch: Dispatch = () => {};
  /** The highest percentage told so far. */
  private progress = 0;
  /** The archives that this run had to install, each with its one attempt. */
  private readonly installing = new Map<MapSource, Promise<boolean>>();
  private rest: Promise<unknown> = Promise.resolve();
  private isInstalling = false;
  /** What a map has to wait for, since its questions are about it. All else it draws when it comes. */
  private readonly needed = new Set<string>(FIRST);
  /** What a map waits for now. */
  private awaited: MapSource | null = null;
  private awaitedProgress: number | null = null;

  getInstance(): this {
    return this;
  }

  /** Throws if there is no map to show. */
  async initialize(dispatch: Dispatch): Promise<true> {
    readMapFilesWith((path) => this.readMapFile(path));
    this.dispatch = dispatch;
    // Of several windows one installs, and the others find its work done.
    await exclusively('mapdata', () => this.install());
    this.rest = this.installRest();
    void this.cleanMapstyles();
    return true;
  }

  /** Lets maps wait for a source that isn't here yet, and installs it before all others. */
  need(source: string): void {
    this.needed.add(source);
  }

  /** Resolves when there is nothing left to install, or to try. */
  whenWhole(): Promise<unknown> {
    return this.rest;
  }

  /** Where the installed tiles lie; known once `initialize` is done. */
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

  /** Deletes the style files that earlier runs left. */
  async cleanMapstyles(): Promise<true> {
    const fail = (error: unknown) => Logger.log('[MAP] cleanMapstyles:error', error);
    const seconds = (ms: number) => Math.floor(ms / 1000);
    const oldest = seconds(now()) - STYLE_LIFETIME;
    const entries = await files.list(files.documentsFolder).catch((error) => {
      fail(error);
      return [];
    });
    const old = entries.filter(
      ({ name, kind, modified }) =>
        name.startsWith('mapstyle') && kind === 'file' && seconds(modified) < oldest,
    );
    await Promise.all(old.map(({ path }) => files.delete(path).catch(fail)));
    return true;
  }

  /** Ends the reports of progress. */
  stop(): true {
    this.dispatch = () => {};
    return true;
  }

  /** A tile that isn't there is an empty one, unless its source is yet to come or was lost under the running app. */
  private async readMapFile(path: string): Promise<ArrayBuffer | null> {
    const content = await files.read(path);
    if (content) return content;
    const source = SOURCES.find((name) => path.startsWith(`${this.folderOf(name)}/`));
    if (!source) return null;
    if (!this.installing.has(source) && (await files.exists(this.folderOf(source)))) return null;
    if (this.isInstalling && !this.needed.has(source)) return null;
    this.awaited = source;
    const isThere = await this.obtain(source);
    if (this.awaited === source) this.awaited = null;
    this.tellAwaited(null);
    return isThere ? files.read(path) : null;
  }

  private folderOf(source: MapSource): string {
    return `${this.getMapdataFolder()}/${this.version}/${source}`;
  }

  /** Installs a source if it isn't there, once. */
  private obtain(source: MapSource, onProgress = this.followAwaited(source)): Promise<boolean> {
    const known = this.installing.get(source);
    if (known) return known;
    const { version } = this;
    const install = exclusively(`mapdata/${source}`, async () => {
      if (await files.exists(this.folderOf(source)).catch(() => false)) return true;
      const isThere = await this.unzipAndroidMapdata(source, this.getMapdataFolder(), version, onProgress);
      if (isThere) tellNewMapFiles(this.folderOf(source));
      return isThere;
    });
    this.installing.set(source, install);
    return install;
  }

  /** One after the other, so that they leave the line to what a map asks for. */
  private async installRest(): Promise<void> {
    const folder = `${this.getMapdataFolder()}/${this.version}`;
    const present = (await files.list(folder).catch(() => [])).map(({ name }) => name);
    this.isInstalling = true;
    for (const source of SOURCES) if (!present.includes(source)) await this.obtain(source);
    this.isInstalling = false;
    // What gets lost from now on is installed again.
    this.installing.clear();
    this.status = await this.generateMapserverStatus();
  }

  /** What is installed stays until something at least as complete can take its place. */
  private async install(): Promise<void> {
    this.progress = 0;
    this.installing.clear();
    const bundled = this.getBundledVersion();
    // A failure counts when the answer is needed.
    bundled.catch(() => {});
    const installed = await this.getInstalledVersion();
    this.version = installed;
    const present = await this.getNumberOfInstalledSources();
    this.version = await (present > 0
      ? hearWithin(VERSION_PATIENCE, bundled, installed)
      : bundled.catch(failInstallation));
    if (this.version === installed && present === SOURCES.length) return;
    if (this.version === installed || present === 0) await this.installFirst();
    else await this.replace(installed, present);
  }

  private async installFirst(): Promise<void> {
    if (this.version !== (await this.getInstalledVersion())) {
      await this.resetMapdata();
      await files
        .makeFolder(this.getMapdataFolder(), { backup: false })
        .catch((error) => Logger.log('[MAP] initializeMapdata:error', error));
    }
    for (const [at, source] of FIRST.entries()) {
      const isThere = await this.obtain(source, (fraction) =>
        this.tellProgress((at + fraction) / FIRST.length),
      );
      if (!isThere) failInstallation();
    }
    // A later start goes on where this one ends.
    await files.write(this.getVersionFilePath(), this.version);
  }

  /** A newer version takes the place of the whole old one. */
  private async replace(installed: string, present: number): Promise<void> {
    const draft = `${this.getMapdataFolder()}-draft`;
    await files.delete(draft);
    await files
      .makeFolder(draft, { backup: false })
      .catch((error) => Logger.log('[MAP] initializeMapdata:error', error));
    for (const [at, source] of SOURCES.entries()) {
      await this.unzipAndroidMapdata(source, draft, this.version, (fraction) =>
        this.tellProgress((at + fraction) / SOURCES.length),
      );
    }
    if ((await countEntries(`${draft}/${this.version}`)) < Math.min(present, SOURCES.length)) {
      this.version = installed;
      await files.delete(draft);
      return;
    }
    await this.resetMapdata();
    await files.rename(draft, this.getMapdataFolder());
    await files.write(this.getVersionFilePath(), this.version);
  }

  private followAwaited(source: MapSource) {
    return (fraction: number) => {
      if (this.awaited === source) this.tellAwaited(fraction);
    };
  }

  private tellAwaited(fraction: number | null): void {
    const awaitedMapProgress = fraction === null ? null : Math.floor(fraction * 100);
    if (awaitedMapProgress === this.awaitedProgress) return;
    this.awaitedProgress = awaitedMapProgress;
    this.dispatch({ type: ACTION.INITIALIZE, payload: { awaitedMapProgress } });
  }

  /** The share of what the start waits for, in whole per cent, each once. */
  private tellProgress(share: number): void {
    const progress = Math.floor(share * 100);
    if (progress <= this.progress) return;
    this.progress = progress;
    this.dispatch({ type: ACTION.UPDATE_MAPSERVER_PROGRESS, payload: { progress } });
  }
}

export const MapserverManager = new MapDataKeeper();

/** The player reads this on the start screen. */
function failInstallation(cause?: unknown): never {
  throw new Error(localizedString('map_not_installed'), { cause });
}

/** What lies in a folder; none if it can't be listed. */
async function countEntries(folder: string): Promise<number> {
  return (await files.list(folder).catch(() => [])).length;
}

import { localizedString } from '@/localisation/localizedString';
import { now } from '@/platform/clock';
import { files } from '@/platform/files';
import { hearWithin } from '@/platform/hearWithin';
import { Logger } from '@/platform/logger';
import { readMapFilesWith } from '@/platform/map-view';
import { ACTION, type AppAction } from '@/store/appReducer';

type Dispatch = (action: AppAction) => unknown;

/** One archive each, in the order of their installation. */
const SOURCES = [
  'bathymetry',
  'countries',
  'states',
  'urban',
  'water',
  'raster',
  'mountains',
  'marine',
  'custom',
] as const;
type MapSource = (typeof SOURCES)[number];

const NOT_INSTALLED = '0';
/** How long a player who has a map waits to hear of a newer one, in ms. */
const VERSION_PATIENCE = 2000;
/** Style files older than this are left over from an earlier run, in seconds. */
const STYLE_LIFETIME = 86400;

/** Unpacks the packaged map tiles into the documents folder, where the map's styles find them. */
class MapDataKeeper {
  private status = '';
  private version = NOT_INSTALLED;
  /** Set while map data is installed: who hears of the progress. */
  private dispatch: Dispatch | null = null;
  /** The highest percentage told so far. */
  private progress = 0;
  /** Archives that were lost since the start, with their one attempt to install them again. */
  private restored = new Map<MapSource, Promise<boolean>>();

  getInstance(): this {
    return this;
  }

  /** Throws if there is no map to show. */
  async initialize(dispatch: Dispatch): Promise<true> {
    readMapFilesWith((path) => this.readMapFile(path));
    this.dispatch = dispatch;
    try {
      await this.install();
    } finally {
      this.stop();
    }
    void this.cleanMapstyles();
    void this.generateMapserverStatus().then((status) => {
      this.status = status;
    });
    return true;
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
  async unzipAndroidMapdata(source: MapSource, folder: string, version: string): Promise<boolean> {
    const finished = SOURCES.indexOf(source);
    try {
      await files.unzipPackaged(`mapdata/${source}.zip`, `${folder}/${version}/${source}`, (fraction) =>
        this.tellProgress(finished, fraction),
      );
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
    this.dispatch = null;
    return true;
  }

  /** A tile that isn't there is an empty one, unless the browser's data were cleared under the running app. */
  private async readMapFile(path: string): Promise<ArrayBuffer | null> {
    const content = await files.read(path);
    if (content) return content;
    const folder = `${this.getMapdataFolder()}/${this.version}`;
    const source = SOURCES.find((name) => path.startsWith(`${folder}/${name}/`));
    if (!source) return null;
    if (!this.restored.has(source) && (await files.exists(`${folder}/${source}`))) return null;
    const restoring =
      this.restored.get(source) ?? this.unzipAndroidMapdata(source, this.getMapdataFolder(), this.version);
    this.restored.set(source, restoring);
    return (await restoring) ? files.read(path) : null;
  }

  /** What is installed stays until something at least as complete can take its place. */
  private async install(): Promise<void> {
    this.progress = 0;
    const bundled = this.getBundledVersion();
    // A failure counts when the answer is needed.
    bundled.catch(() => {});
    const installed = await this.getInstalledVersion();
    this.version = installed;
    const isWhole = await this.checkMapdataInstalled();
    const present = isWhole ? SOURCES.length : await this.getNumberOfInstalledSources();
    this.version = await (present > 0
      ? hearWithin(VERSION_PATIENCE, bundled, installed)
      : bundled.catch(failInstallation));
    if (isWhole && this.version === installed) return;

    const draft = `${this.getMapdataFolder()}-draft`;
    await files.delete(draft);
    await files
      .makeFolder(draft, { backup: false })
      .catch((error) => Logger.log('[MAP] initializeMapdata:error', error));
    for (const source of SOURCES) await this.unzipAndroidMapdata(source, draft, this.version);

    const unpacked = await countEntries(`${draft}/${this.version}`);
    if (unpacked < Math.min(present, SOURCES.length)) {
      this.version = installed;
      await files.delete(draft);
      return;
    }
    if (unpacked === 0) failInstallation();
    await this.resetMapdata();
    await files.rename(draft, this.getMapdataFolder());
    await files.write(this.getVersionFilePath(), this.version);
  }

  /** The share of all archives that is done, in whole per cent, each once. */
  private tellProgress(finished: number, fraction: number): void {
    const share = 100 / SOURCES.length;
    const progress = Math.floor(share * finished + fraction * share);
    if (progress <= this.progress) return;
    this.progress = progress;
    this.dispatch?.({ type: ACTION.UPDATE_MAPSERVER_PROGRESS, payload: { progress } });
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

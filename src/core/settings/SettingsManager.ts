import { type KeyValueStore, keyValueStore, progressStore } from '@/platform/keyValueStore';
import { Logger } from '@/platform/logger';
import { AppConstants } from '../build/AppConstants';
import { DashboardModes } from '../enumerations';
import { objectUtils } from '../utils/objectUtils';
import type { SettingKey, Settings } from './AppSettings';
import type { Configuration } from './configuration';
import type { Setting } from './kinds';
import { mergeReply } from './remoteConfiguration';
import { SETTINGS_ACTION, type SettingsAction } from './settingsActions';

type Dispatch = (action: SettingsAction) => unknown;

/**
 * Where a group of settings is stored. What players earn or have begun is progress, and as safe as their answers; of a
 * preference the last 40 s may be lost.
 */
const STORES = { progress: progressStore, preference: keyValueStore };

/** Waits before the second and third attempt to read the settings, ms. */
const READ_PAUSES = [100, 300];

/** How a group reads and writes its settings. What isn't of the right kind counts as not set. */
interface SettingsGroup<T> {
  readonly defaults: T;
  get<K extends keyof T>(key: K): T[K];
  /** Memory has the value at once; whoever needs to know when it is stored may wait. */
  set<K extends keyof T & string>(key: K, value: T[K]): Promise<void>;
  /** For tables of typed accessors: the operation that reads a setting, and the one that writes it. */
  reads<K extends keyof T>(key: K): () => T[K];
  writes<K extends keyof T & string>(key: K): (value: T[K]) => Promise<void>;
}

/**
 * Holds all settings and the configuration in memory, so that reading never waits. A change reaches memory and the
 * `settings` slice at once and storage after that.
 */
class SettingsKeeper {
  private readonly definitions = new Map<string, Setting<unknown> & { store: KeyValueStore }>();
  /** Each group adds its settings when it is defined. */
  private settings = {} as Settings;
  /** What a change that can't be stored falls back to. */
  private stored = {} as Settings;
  private configuration: Configuration = AppConstants.CONFIGURATION;
  private dispatch: Dispatch | null = null;
  /** While the stored settings can't be read, writing would replace them by defaults. */
  private mayStore = true;
  /** The latest change of each setting, by which a failed one knows whether it still counts. */
  private readonly changes = new Map<string, symbol>();

  getInstance(): this {
    return this;
  }

  /** Reads the stored settings. False means that the defaults hold, and that nothing is stored from now on. */
  async initialize(dispatch: Dispatch): Promise<boolean> {
    this.dispatch = dispatch;
    this.loadConfiguration();
    return this.reload();
  }

  /** Reads everything anew: another window may have played on since this one read it. */
  async reload(): Promise<boolean> {
    try {
      const settings = await this.readPatiently();
      settings.DASHBOARD_MODE_NEW = DashboardModes.HOME;
      this.settings = settings;
      this.stored = { ...settings };
      this.mayStore = true;
      this.dispatch?.({ type: SETTINGS_ACTION.INITIALIZE, payload: { settings } });
      return true;
    } catch (error) {
      this.mayStore = false;
      Logger.log('[SETTINGS] SettingsManager:initializeError', messageOf(error));
      return false;
    }
  }

  /** Another window plays on: what this one holds is old from now on. */
  stopStoring(): void {
    this.mayStore = false;
  }

  /** Adds a group of settings, which reads and writes them through what it gets. Call it while the app loads. */
  define<T extends object>(
    place: keyof typeof STORES,
    group: { readonly [K in keyof T]: Setting<T[K]> },
  ): SettingsGroup<T> {
    const store = STORES[place];
    const settings = Object.entries<Setting<unknown>>(group);
    for (const [key, setting] of settings) this.definitions.set(key, { ...setting, store });
    const defaults = Object.fromEntries(settings.map(([key, { initial }]) => [key, initial])) as T;
    Object.assign(this.settings, structuredClone(defaults));
    Object.assign(this.stored, structuredClone(defaults));

    const get = <K extends keyof T>(key: K): T[K] => {
      const value = this.copyOf(key);
      return group[key].kind(value) ? value : structuredClone(group[key].initial);
    };
    const set = <K extends keyof T & string>(key: K, value: T[K]) => this.change(key, value);
    return {
      defaults,
      get,
      set,
      reads: (key) => () => get(key),
      writes: (key) => (value) => set(key, value),
    };
  }

  /** The caller may change a list or record that it gets: it is a copy. */
  getValue<K extends SettingKey>(key: K): Settings[K] {
    return this.copyOf(key) as Settings[K];
  }

  /** The same as `getValue`; nothing is turned into a boolean. */
  getBoolean<K extends SettingKey>(key: K): Settings[K] {
    return this.getValue(key);
  }

  /** No value removes the entry, so that the next start has the default. The promise never fails. */
  setValue<K extends SettingKey>(key: K, value: Settings[K] | undefined): Promise<void> {
    return this.change(key, value);
  }

  /** Read it anew at each use: the back end's values may arrive at any time. Never change it. */
  getConfiguration(): Configuration {
    return this.configuration;
  }

  private async readPatiently(): Promise<Settings> {
    for (const pause of READ_PAUSES) {
      try {
        return await this.readStored();
      } catch {
        await new Promise((resolve) => setTimeout(resolve, pause));
      }
    }
    return this.readStored();
  }

  /** What a setting can't have, counts as not set. Null is a value: it was stored on purpose. */
  private async readStored(): Promise<Settings> {
    const reading = Object.values(STORES).map((store) =>
      store.readMany([...this.definitions].flatMap(([key, each]) => (each.store === store ? key : []))),
    );
    const texts: Record<string, string> = Object.assign({}, ...(await Promise.all(reading)));
    const settings: Record<string, unknown> = {};
    for (const [key, { kind, initial }] of this.definitions) {
      const value = texts[key] ? parse(texts[key]) : undefined;
      if (value !== undefined && value !== null && !kind(value))
        Logger.warn('[SETTINGS] SettingsManager:wrongKind', key, value);
      settings[key] = value === null || kind(value) ? value : structuredClone(initial);
    }
    return settings as Settings;
  }

  private copyOf(key: PropertyKey): unknown {
    const value: unknown = Reflect.get(this.settings, key);
    return typeof value === 'object' && value !== null ? objectUtils.deepCopy(value) : value;
  }

  private async change(key: string, value: unknown): Promise<void> {
    const change = Symbol();
    this.changes.set(key, change);
    this.apply(key, value);
    if (!this.mayStore) return;
    try {
      const text: string | undefined = JSON.stringify(value);
      const store = this.definitions.get(key)?.store ?? keyValueStore;
      await (text === undefined ? store.remove(key) : store.write(key, text));
      Object.assign(this.stored, { [key]: value });
    } catch (error) {
      Logger.log('[SETTINGS] SettingsManager:error', error);
      if (this.changes.get(key) === change) this.apply(key, Reflect.get(this.stored, key));
    }
  }

  private apply(key: string, value: unknown): void {
    Object.assign(this.settings, { [key]: value });
    this.dispatch?.({ type: SETTINGS_ACTION.UPDATE, payload: { key, value } });
  }

  /** Asks the back end once for what it wants to be different. */
  private async loadConfiguration(): Promise<void> {
    const { RELEASE, TESTING } = this.configuration.API;
    try {
      const base = AppConstants.isVariant('RELEASE') ? RELEASE : TESTING;
      const response = await fetch(`${base}/remoteConfiguration`);
      if (!response.ok) throw new Error(`status ${response.status}`);
      this.configuration = mergeReply(this.configuration, await response.json()) ?? this.configuration;
    } catch (error) {
      Logger.log('[SETTINGS] SettingsManager:loadConfiguration:error', messageOf(error));
    }
  }
}

export const SettingsManager = new SettingsKeeper();

/** A text that isn't JSON is a value too. */
function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

function messageOf(error: unknown): unknown {
  return error instanceof Error ? error.message : error;
}

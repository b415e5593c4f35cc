import { askServer } from '@/platform/clock';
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
 * Where the settings of a group are stored. "progress" is for what players have earned or begun, and as safe as their
 * answers. The last 40 s of a "preference" may be lost in a crash.
 */
const STORES = { progress: progressStore, preference: keyValueStore };

/** The pauses before the second and third attempt to read the settings, ms. */
const READ_PAUSES = [100, 300];

/** Reads and writes the settings of a group. A value of the wrong kind counts as not set. */
interface SettingsGroup<T> {
  readonly defaults: T;
  get<K extends keyof T>(key: K): T[K];
  /** The new value is in memory at once. The promise resolves when it is stored. */
  set<K extends keyof T & string>(key: K, value: T[K]): Promise<void>;
  /** Make functions that read or write one setting, for tables of accessors. */
  reads<K extends keyof T>(key: K): () => T[K];
  writes<K extends keyof T & string>(key: K): (value: T[K]) => Promise<void>;
}

/**
 * Holds all settings and the configuration in memory, so that reading never waits. A change is first applied to memory
 * and the `settings` slice, then stored.
 */
class SettingsKeeper {
  private readonly definitions = new Map<string, Setting<unknown> & { store: KeyValueStore }>();
  /** Filled by `define`. */
  private settings = {} as Settings;
  /** The values that are in storage. A change that can't be stored is reverted to them. */
  private stored = {} as Settings;
  private configuration: Configuration = AppConstants.CONFIGURATION;
  private dispatch: Dispatch | null = null;
  /** False when the stored settings couldn't be read: storing would overwrite them with defaults. */
  private mayStore = true;
  /** The latest change of each setting. An earlier one that fails must not revert it. */
  private readonly changes = new Map<string, symbol>();

  getInstance(): this {
    return this;
  }

  /** Reads the stored settings. Gives false when that fails: then the defaults apply, and nothing is stored. */
  async initialize(dispatch: Dispatch): Promise<boolean> {
    this.dispatch = dispatch;
    this.loadConfiguration();
    return this.reload();
  }

  /** Reads all settings again. Another window may have changed them. */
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

  /** Call it when another window takes over. The settings in this one are outdated from then on. */
  stopStoring(): void {
    this.mayStore = false;
  }

  /** Defines a group of settings. Call it while the app loads. */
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

  /** Gives a copy of lists and records, which the caller may change. */
  getValue<K extends SettingKey>(key: K): Settings[K] {
    return this.copyOf(key) as Settings[K];
  }

  /** The same as `getValue`. The value isn't converted to a boolean. */
  getBoolean<K extends SettingKey>(key: K): Settings[K] {
    return this.getValue(key);
  }

  /** `undefined` removes the entry, so that the next start uses the default. The promise never rejects. */
  setValue<K extends SettingKey>(key: K, value: Settings[K] | undefined): Promise<void> {
    return this.change(key, value);
  }

  /** Call it at each use, because the server can change values at any time. Don't change the result. */
  getConfiguration(): Configuration {
    return this.configuration;
  }

  /** The address under which the server takes calls. */
  getServerAddress(): string {
    const { RELEASE, TESTING } = this.configuration.API;
    return AppConstants.isVariant('RELEASE') ? RELEASE : TESTING;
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

  /** Reads all settings. A value of the wrong kind counts as not set, but null is kept. */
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

  /** Asks the server once for changes of the configuration. */
  private async loadConfiguration(): Promise<void> {
    try {
      const response = await askServer(`${this.getServerAddress()}/remoteConfiguration`);
      if (!response.ok) throw new Error(`status ${response.status}`);
      this.configuration = mergeReply(this.configuration, await response.json()) ?? this.configuration;
    } catch (error) {
      Logger.log('[SETTINGS] SettingsManager:loadConfiguration:error', messageOf(error));
    }
  }
}

export const SettingsManager = new SettingsKeeper();

/** Parses a stored value. A text that isn't JSON is used as it is. */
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

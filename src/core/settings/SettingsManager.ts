import { keyValueStore } from '@/platform/keyValueStore';
import { Logger } from '@/platform/logger';
import { AppConstants } from '../build/AppConstants';
import { DashboardModes } from '../enumerations';
import { objectUtils } from '../utils/objectUtils';
import type { Configuration } from './configuration';
import { DEFAULT_SETTINGS, type SettingKey, type Settings } from './defaultSettings';
import { mergeReply } from './remoteConfiguration';
import { SETTINGS_ACTION, type SettingsAction } from './settingsActions';

type Dispatch = (action: SettingsAction) => unknown;

/** Waits before the second and third attempt to read the settings, ms. */
const READ_PAUSES = [100, 300];

/**
 * Holds all settings and the configuration in memory, so that reading never waits. A change reaches memory and the
 * `settings` slice at once and storage after that.
 */
class SettingsKeeper {
  private settings: Settings = structuredClone(DEFAULT_SETTINGS);
  /** What a change that can't be stored falls back to. */
  private stored: Settings = { ...this.settings };
  private configuration: Configuration = AppConstants.CONFIGURATION;
  private dispatch: Dispatch | null = null;
  /** While the stored settings can't be read, writing would replace them by defaults. */
  private mayStore = true;
  /** The latest change of each setting, by which a failed one knows whether it still counts. */
  private readonly changes = new Map<SettingKey, symbol>();

  getInstance(): this {
    return this;
  }

  /** Reads the stored settings. False means that the defaults hold, and that nothing is stored from now on. */
  async initialize(dispatch: Dispatch): Promise<boolean> {
    this.dispatch = dispatch;
    this.loadConfiguration();
    try {
      const settings = await readPatiently();
      settings.DASHBOARD_MODE_NEW = DashboardModes.HOME;
      this.settings = settings;
      this.stored = { ...settings };
      this.mayStore = true;
      dispatch({ type: SETTINGS_ACTION.INITIALIZE, payload: { settings } });
      return true;
    } catch (error) {
      this.mayStore = false;
      Logger.log('[SETTINGS] SettingsManager:initializeError', messageOf(error));
      return false;
    }
  }

  /** The caller may change a list or record that it gets: it is a copy. */
  getValue<K extends SettingKey>(key: K): Settings[K] {
    const value = this.settings[key];
    return typeof value === 'object' && value !== null ? objectUtils.deepCopy(value) : value;
  }

  /** The same as `getValue`; nothing is turned into a boolean. */
  getBoolean<K extends SettingKey>(key: K): Settings[K] {
    return this.getValue(key);
  }

  /** No value removes the entry, so that the next start has the default. The promise never fails. */
  async setValue<K extends SettingKey>(key: K, value: Settings[K] | undefined): Promise<void> {
    const change = Symbol();
    this.changes.set(key, change);
    this.apply(key, value);
    if (!this.mayStore) return;
    try {
      const text: string | undefined = JSON.stringify(value);
      await (text === undefined ? keyValueStore.remove(key) : keyValueStore.write(key, text));
      Object.assign(this.stored, { [key]: value });
    } catch (error) {
      Logger.log('[SETTINGS] SettingsManager:error', error);
      if (this.changes.get(key) === change) this.apply(key, this.stored[key]);
    }
  }

  /** Read it anew at each use: the back end's values may arrive at any time. Never change it. */
  getConfiguration(): Configuration {
    return this.configuration;
  }

  private apply(key: SettingKey, value: Settings[SettingKey] | undefined): void {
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

/** For tables of typed accessors: the operation that reads a setting. */
export function reads<K extends SettingKey>(key: K): () => Settings[K] {
  return () => SettingsManager.getValue(key);
}

/** The operation that writes a setting; whoever needs to know when it is stored may wait. */
export function writes<K extends SettingKey>(key: K): (value: Settings[K]) => Promise<void> {
  return (value) => SettingsManager.setValue(key, value);
}

async function readPatiently(): Promise<Settings> {
  for (const pause of READ_PAUSES) {
    try {
      return await readStoredSettings();
    } catch {
      await new Promise((resolve) => setTimeout(resolve, pause));
    }
  }
  return readStoredSettings();
}

async function readStoredSettings(): Promise<Settings> {
  const settings = structuredClone(DEFAULT_SETTINGS);
  const texts = await keyValueStore.readMany(Object.keys(settings));
  for (const [key, text] of Object.entries(texts)) {
    if (text) Object.assign(settings, { [key]: parse(text) });
  }
  return settings;
}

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

import { list, number, setting } from '../kinds';
import type { RunRecord } from '../RunRecord';
import { SettingsManager } from '../SettingsManager';

export const { defaults } = SettingsManager.define('progress', {
  THE_LINK_RUNS: setting(list<RunRecord>, []),
  THE_LINK_BEST: setting(number, 0),
});

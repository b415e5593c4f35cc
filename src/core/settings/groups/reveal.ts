/*
 * Declares a run list and a best score as progress, empty and 0 at first, and exports just their
 * defaults.
 */
import { list, number, setting } from '../kinds';
import type { RunRecord } from '../RunRecord';
import { SettingsManager } from '../SettingsManager';

export const { defaults } = SettingsManager.define('progress', {
  REVEAL_RUNS: setting(list<RunRecord>, []),
  REVEAL_BEST: setting(number, 0),
});

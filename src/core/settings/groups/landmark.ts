/*
 * Declares a list of runs, empty at first, and a best score of 0 as progress, and exports just
 * their defaults.
 */
import { list, number, setting } from '../kinds';
import type { RunRecord } from '../RunRecord';
import { SettingsManager } from '../SettingsManager';

export const { defaults } = SettingsManager.define('progress', {
  LANDMARK_IMAGE_CHALLENGE_RUNS: setting(list<RunRecord>, []),
  LANDMARK_IMAGE_CHALLENGE_BEST: setting(number, 0),
});

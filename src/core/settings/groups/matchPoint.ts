/*
 * Keeps a best and a last result as progress settings, both 0 at first, each with a getter and a
 * setter.
 */
import { number, setting } from '../kinds';
import { SettingsManager } from '../SettingsManager';

const { defaults, reads, writes } = SettingsManager.define('progress', {
  MATCH_POINT_BEST: setting(number, 0),
  MATCH_POINT_LAST: setting(number, 0),
});

export { defaults };

/**
 * Storing a last result here doesn't touch the best one; the caller has to set both.
 */
export const accessors = {
  getMatchPointBest: reads('MATCH_POINT_BEST'),
  setMatchPointBest: writes('MATCH_POINT_BEST'),

  getMatchPointLast: reads('MATCH_POINT_LAST'),
  setMatchPointLast: writes('MATCH_POINT_LAST'),
};

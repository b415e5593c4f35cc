/*
 * Keeps two leg counts as progress settings that start at 0 and builds a getter and a setter for
 * each from its key.
 */
import { number, setting } from '../kinds';
import { SettingsManager } from '../SettingsManager';

const { defaults, reads, writes } = SettingsManager.define('progress', {
  BORDER_HOP_BEST_LEGS: setting(number, 0),
  BORDER_HOP_LAST_LEGS: setting(number, 0),
});

export { defaults };

/**
 * Nothing here compares the two counts, so whoever stores a last count must also decide whether it
 * is a new best.
 */
export const accessors = {
  getBorderHopBestLegs: reads('BORDER_HOP_BEST_LEGS'),
  setBorderHopBestLegs: writes('BORDER_HOP_BEST_LEGS'),

  getBorderHopLastLegs: reads('BORDER_HOP_LAST_LEGS'),
  setBorderHopLastLegs: writes('BORDER_HOP_LAST_LEGS'),
};

/*
 * Joins the groups of settings into one table of defaults and one object of accessors. Where two
 * groups use the same name, the later spread wins without an error. The options for rounds, the
 * map and promotions add only their defaults here.
 */
import * as rounds from './GameSettings';
import * as analytics from './groups/analytics';
import * as backup from './groups/backup';
import * as daily from './groups/daily';
import * as journey from './groups/journey';
import * as place from './groups/place';
import * as profile from './groups/profile';
import * as promotions from './groups/promotions';
import * as reviews from './groups/reviews';
import * as runs from './groups/runs';
import * as sound from './groups/sound';
import * as starts from './groups/starts';
import * as map from './MapSettings';

/** All stored settings with their values on a fresh install. The groups define them. */
export const DEFAULT_SETTINGS = {
  ...rounds.defaults,
  ...map.defaults,
  ...analytics.defaults,
  ...backup.defaults,
  ...daily.defaults,
  ...journey.defaults,
  ...place.defaults,
  ...profile.defaults,
  ...promotions.defaults,
  ...reviews.defaults,
  ...runs.defaults,
  ...sound.defaults,
  ...starts.defaults,
};

/**
 * Derived from the table, so a new default also becomes a valid key of `SettingsManager`. That
 * module imports these types only, which avoids a circular import at run time.
 */
export type Settings = typeof DEFAULT_SETTINGS;
export type SettingKey = keyof Settings;

/** Reads and writes the app's settings. */
export const AppSettings = {
  ...analytics.accessors,
  ...backup.accessors,
  ...daily.accessors,
  ...journey.accessors,
  ...place.accessors,
  ...profile.accessors,
  ...reviews.accessors,
  ...runs.accessors,
  ...sound.accessors,
  ...starts.accessors,
};

import * as rounds from './GameSettings';
import * as analytics from './groups/analytics';
import * as backup from './groups/backup';
import * as borderHop from './groups/borderHop';
import * as daily from './groups/daily';
import * as journey from './groups/journey';
import * as landmark from './groups/landmark';
import * as matchPoint from './groups/matchPoint';
import * as place from './groups/place';
import * as profile from './groups/profile';
import * as promotions from './groups/promotions';
import * as reveal from './groups/reveal';
import * as reviews from './groups/reviews';
import * as sound from './groups/sound';
import * as starts from './groups/starts';
import * as theLink from './groups/theLink';
import * as map from './MapSettings';

/** Every stored setting with its value on a fresh install. They stand in their groups. */
export const DEFAULT_SETTINGS = {
  ...rounds.defaults,
  ...map.defaults,
  ...analytics.defaults,
  ...backup.defaults,
  ...borderHop.defaults,
  ...daily.defaults,
  ...journey.defaults,
  ...landmark.defaults,
  ...matchPoint.defaults,
  ...place.defaults,
  ...profile.defaults,
  ...promotions.defaults,
  ...reveal.defaults,
  ...reviews.defaults,
  ...sound.defaults,
  ...starts.defaults,
  ...theLink.defaults,
};

export type Settings = typeof DEFAULT_SETTINGS;
export type SettingKey = keyof Settings;

/** The app's own settings, each with its rule for reading and writing. */
export const AppSettings = {
  ...analytics.accessors,
  ...backup.accessors,
  ...borderHop.accessors,
  ...daily.accessors,
  ...journey.accessors,
  ...matchPoint.accessors,
  ...place.accessors,
  ...profile.accessors,
  ...reviews.accessors,
  ...sound.accessors,
  ...starts.accessors,
};

/*
 * Checks which map group a player gets at the start and that the group is sent with the player's
 * properties. Real settings are filled for each case, and only the sink is replaced.
 */
import { expect, test, vi } from 'vitest';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { AppAnalyticsManager } from './AppAnalyticsManager';
import { FirebaseAnalyticsSink } from './FirebaseAnalyticsSink';

// The code of `a` is 97, which is odd and gives plain; `b` is 98 and gives colour. Two rounds
// played fall into the bucket 1-2.
test.each([
  ['a new player', 'a0', null, 'plain', { ab_default_map: 'plain', total_games_bucket: '1-2' }],
  ['another one', 'b0', null, 'color', { ab_default_map: 'color', total_games_bucket: '1-2' }],
  ['a player from before the test', 'a0', '6.0.0', null, { total_games_bucket: '1-2' }],
])('each start tells the group of %s', async (_, id, firstVersion, group, params) => {
  const values = {
    ANALYTICS_USER_ID: id,
    FIRST_VERSION: firstVersion,
    AB_DEFAULT_MAP: null,
    ROUNDS_PLAYED: 2,
  };
  for (const [key, value] of Object.entries(values))
    SettingsManager.setValue(key as keyof typeof values, value);
  const enqueue = vi.spyOn(FirebaseAnalyticsSink, 'enqueue').mockImplementation(() => {});
  await AppAnalyticsManager.initExperiments();
  AppAnalyticsManager.trackAppOpened();
  expect(SettingsManager.getValue('AB_DEFAULT_MAP')).toBe(group);
  // The last call is checked because opening the app sends `app_opened` first and the properties
  // after it.
  expect(enqueue).toHaveBeenLastCalledWith(expect.objectContaining({ name: 'person_properties', params }));
});

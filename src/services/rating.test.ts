import { afterEach, expect, test, vi } from 'vitest';
import { AppConstants } from '@/core/build/AppConstants';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { resetClock, setClock } from '@/platform/clock';
import * as store from '@/platform/storeReview';
import { showRatingPrompt } from './rating';

afterEach(() => {
  resetClock();
  vi.restoreAllMocks();
});

test.each([
  ['enough rounds and starts', 5, 2, null, 1],
  ['too few rounds', 4, 2, null, 0],
  ['a single start', 5, 1, null, 0],
  ['asked 119 days ago', 9, 9, '2030-01-02', 0],
  ['asked 120 days ago', 9, 9, '2030-01-01', 1],
  ['asked on a day that nobody can read', 9, 9, 'once', 1],
])('%s', (_, rounds, starts, asked, times) => {
  setClock(new Date(2030, 4, 1, 9).getTime());
  SettingsManager.setValue('ROUNDS_STARTED', rounds);
  SettingsManager.setValue('START_COUNTER', starts);
  SettingsManager.setValue('RATING_PROMPT_DATE', asked);
  const request = vi.spyOn(store, 'requestStoreReview');
  showRatingPrompt();
  showRatingPrompt();
  expect(request).toHaveBeenCalledTimes(times);
  expect(SettingsManager.getValue('RATING_PROMPT_DATE')).toBe(times ? '2030-05-01' : asked);
});

test('the back end may shorten the interval', () => {
  setClock(new Date(2030, 4, 1).getTime());
  SettingsManager.setValue('ROUNDS_STARTED', 9);
  SettingsManager.setValue('START_COUNTER', 9);
  SettingsManager.setValue('RATING_PROMPT_DATE', '2030-04-01');
  const configuration = structuredClone(AppConstants.CONFIGURATION);
  configuration.RATING_V2.android.INTERVAL = 30;
  vi.spyOn(SettingsManager, 'getConfiguration').mockReturnValue(configuration);
  showRatingPrompt();
  expect(SettingsManager.getValue('RATING_PROMPT_DATE')).toBe('2030-05-01');
});

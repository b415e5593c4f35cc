/*
 * Runs the accessors of `AppSettings` against the real `SettingsManager`, mostly in memory and
 * without calling `initialize`. Tests put raw values in through `store` and read them back through
 * accessors, which have to cope with wrong ones. The settings, the clock and the spies are reset
 * around each test. Registered handlers are not, so the order matters where a test expects that
 * none is registered yet.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { resetClock, setClock } from '@/platform/clock';
import { AudioManager } from '../AudioManager';
import { DeviceUtils } from '../DeviceUtils';
import { AppSettings, DEFAULT_SETTINGS, type SettingKey } from './AppSettings';
import {
  type ReviewHandlers,
  registerNotificationPermission,
  registerReviewHandlers,
} from './reviewHandlers';
import { SettingsManager } from './SettingsManager';

/** Stores any value, because storage may contain wrong ones. */
function store(key: SettingKey, value: unknown) {
  // `setValue` doesn't check the kind of a value, and the cast silences the compiler. The value is
  // in memory before the promise resolves, so callers needn't wait.
  SettingsManager.setValue(key, value as never);
}

beforeEach(() => {
  for (const key of Object.keys(DEFAULT_SETTINGS) as SettingKey[]) store(key, DEFAULT_SETTINGS[key]);
});
afterEach(() => {
  resetClock();
  vi.restoreAllMocks();
});

test('nothing stored, or something odd, still gives a sound answer', () => {
  const { getStartCounter, getSoundVolume, getFirstGameShown, getBirthyear, getAge, getHomeTileLastUsed } =
    AppSettings;
  // Falling back must depend on the kind of the value and not on its being falsy: a volume of 0 is
  // a real choice and stays 0, while null gives 80. For the year of birth, 0 does count as not
  // set.
  for (const [key, value, read, expected] of [
    ['START_COUNTER', null, getStartCounter, 0],
    ['START_COUNTER', 'many', getStartCounter, 0],
    ['SOUND_VOLUME', null, getSoundVolume, 80],
    ['SOUND_VOLUME', 0, getSoundVolume, 0],
    ['FIRST_GAME_SHOWN', 'true', getFirstGameShown, false],
    ['HOME_TILE_LAST_USED', null, getHomeTileLastUsed, {}],
    ['DASHBOARD_MODE_NEW', 'online', AppSettings.getDashboardMode, 'home'],
    ['DASHBOARD_MODE_NEW', 'categories', AppSettings.getDashboardMode, 'categories'],
    ['BIRTHYEAR', '2010', getBirthyear, 2010],
    ['BIRTHYEAR', 0, getBirthyear, null],
    ['BIRTHYEAR', null, getAge, null],
    ['DATA_LANGUAGE', 'ja', AppSettings.getDataLanguage, 'ja'],
    ['DATA_LANGUAGE', '', AppSettings.getDataLanguage, 'en'],
  ] as const) {
    // The readers are called without their object here, so they must not depend on `this`.
    store(key, value);
    expect(read(), `${key} ${value}`).toEqual(expected);
  }
});

test.each([
  [null, 18],
  [{}, 18],
  [{ 7: 3, 19: 3 }, 19],
  [{ 7: 4, 19: 3 }, 7],
])('players who start at %j are reminded at %i', (starts, hour) => {
  // With three starts each at 7 and 19 the later hour wins, and a fourth start at 7 tips it.
  // Without any starts the answer is 18.
  store('START_TIME', starts);
  expect(AppSettings.getMostFrequentStartTime()).toBe(hour);
});

test('starts are counted by the local hour, dates are local days, ages are calendar years', () => {
  // The date is built from local parts, where month 0 is January, so the expected hour and day
  // don't depend on the time zone of the machine. 7:59 still counts as hour 7.
  setClock(new Date(2026, 0, 2, 7, 59).getTime());
  AppSettings.recordStartTime();
  AppSettings.recordStartTime();
  expect(SettingsManager.getValue('START_TIME')).toEqual({ 7: 2 });
  AppSettings.setRatingPromptDate();
  expect(AppSettings.getRatingPromptDate()).toBe('2026-01-02');
  AppSettings.setBirthyear('2010');
  // 2026 − 2010 = 16, whatever the month of birth.
  expect(AppSettings.getAge()).toBe(16);
});

test('some values never move back', () => {
  AppSettings.setCloudDataLastUpdate(200);
  AppSettings.setCloudDataLastUpdate(100);
  expect(AppSettings.getCloudDataLastUpdate()).toBe(200);

  // An empty version must not be recorded as the first one, or the real 7.0.0 could no longer take
  // its place. Once that is stored, 7.1.0 changes nothing.
  const installed = vi.spyOn(DeviceUtils, 'getAppVersion').mockReturnValue('');
  AppSettings.setFirstVersion();
  installed.mockReturnValue('7.0.0');
  AppSettings.setFirstVersion();
  installed.mockReturnValue('7.1.0');
  AppSettings.setFirstVersion();
  expect(AppSettings.getFirstVersion()).toBe('7.0.0');
});

test('the analytics id stays until it is reset', () => {
  // The first read creates the id and keeps it, so reading has a side effect here.
  const id = AppSettings.getAnalyticsUserID();
  expect(id).toMatch(/^[0-9a-f]{32}$/);
  expect(AppSettings.getAnalyticsUserID()).toBe(id);
  AppSettings.resetAnalyticsUserID();
  expect(AppSettings.getAnalyticsUserID()).not.toBe(id);
});

test('only the categories change the game mode', () => {
  // 1 differs from both 4 and 2, so an unwanted write would show. Without a given mode, the
  // categories set 2.
  store('GAME_MODE', 1);
  AppSettings.setDashboardMode('home', 4);
  expect(SettingsManager.getValue('GAME_MODE')).toBe(1);
  AppSettings.setDashboardMode('categories', 4);
  expect(SettingsManager.getValue('GAME_MODE')).toBe(4);
  AppSettings.setDashboardMode('categories');
  expect(SettingsManager.getValue('GAME_MODE')).toBe(2);
});

test('changes of sound can be heard', () => {
  // Each call is recorded as its name and arguments in one text, so the comparison also covers
  // their order. Turning sound or voices off adds no entry.
  const played: string[] = [];
  for (const name of ['playSound', 'playVoice', 'playSoundtrack', 'stopSoundtrack'] as const)
    vi.spyOn(AudioManager, name).mockImplementation(
      (...args: unknown[]) => void played.push([name, ...args].join(' ')),
    );
  AppSettings.setSoundOn(false);
  AppSettings.setSoundVolume(20);
  AppSettings.setVoicesOn(false);
  AppSettings.setVoicesOn(true);
  AppSettings.setBackgroundSoundOn(true);
  AppSettings.setBackgroundSoundOn(false);
  expect(played).toEqual(['playSound WIN true', 'playVoice true', 'playSoundtrack', 'stopSoundtrack']);
});

test('reminders may depend on the permission of the device', () => {
  AppSettings.setLearnScheduleEnabled(true);
  // No permission check is registered yet, so asking with `true` gives false although the setting
  // is on.
  expect([true, false].map(AppSettings.getLearnScheduleEnabled)).toEqual([false, true]);
  registerNotificationPermission(() => true);
  expect(AppSettings.getLearnScheduleEnabled(true)).toBe(true);
});

describe('with learning records', () => {
  const handlers = {
    unmuteAll: vi.fn(),
    unmute: vi.fn(),
    refreshNotifications: vi.fn(),
    getFirstCategoryId: (topicId: string) => (topicId === 'flags' ? 'flags of europe' : null),
  } satisfies ReviewHandlers;
  beforeEach(() => {
    // The tests in this block share the handlers, so calls counted in an earlier one have to be
    // cleared.
    vi.clearAllMocks();
    registerReviewHandlers(handlers);
  });

  test('what an older version muted together is muted no more, and the switch stays off', () => {
    const muted = [{ categoryId: 'africa', userId: 'anna' }];
    store('REPETITION_MODE_ENABLED', true);
    store('MUTE_ALL_REVIEWS_SNAPSHOT', muted);
    AppSettings.takeOverMutedReviews();
    // The second call must find nothing left to do, so `unmute` is expected once, with the whole
    // list.
    AppSettings.takeOverMutedReviews();
    expect(handlers.unmute.mock.calls).toEqual([[muted]]);
    expect(AppSettings.isRepetitionModeEnabled()).toBe(false);
  });

  test('another topic opens its first category, the same one changes nothing', () => {
    AppSettings.setLastTopicID('flags');
    expect(AppSettings.getLastCategoryID()).toBe('flags of europe');
    AppSettings.setLastCategoryID('flags of asia');
    // Setting the same topic again must not replace the category that the player chose since.
    AppSettings.setLastTopicID('flags');
    expect(AppSettings.getLastCategoryID()).toBe('flags of asia');
  });
});

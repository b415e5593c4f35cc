import dayjs from 'dayjs';
import { getDataDeviceLanguage } from '@/localisation/localizedString';
import { now, randomBytes, today } from '@/platform/clock';
import { AudioManager } from '../AudioManager';
import { AppConstants } from '../build/AppConstants';
import { DeviceUtils } from '../DeviceUtils';
import { DashboardModes, GameMode } from '../enumerations';
import { toDashboardMode } from './dashboardMode';
import { DEFAULT_SETTINGS, SETTING_KEYS as KEY, type SettingKey, type Settings } from './defaultSettings';
import { GameSettings } from './GameSettings';
import { areNotificationsAllowed, reviews } from './reviewHandlers';
import { SettingsManager } from './SettingsManager';

type NumberKey = { [K in SettingKey]: number extends Settings[K] ? K : never }[SettingKey];
type FlagKey = { [K in SettingKey]: Settings[K] extends boolean ? K : never }[SettingKey];

/** Hour at which players are reminded until their habit is known. */
const USUAL_START_HOUR = 18;

const get = <K extends SettingKey>(key: K): Settings[K] => SettingsManager.getValue(key);

/** Memory has the value at once; nobody waits for storage. */
function set<K extends SettingKey>(key: K, value: Settings[K]): void {
  SettingsManager.setValue(key, value);
}

/** The stored number; the default when there is none: 0 for counters, 50 for volumes. */
function getNumber(key: NumberKey): number {
  const value: unknown = get(key);
  return typeof value === 'number' ? value : DEFAULT_SETTINGS[key];
}

const increase = (key: NumberKey) => set(key, getNumber(key) + 1);

/** Nothing but a stored `true` counts. */
const isTrue = (key: FlagKey) => get(key) === true;

/** The app's own settings, each with its rule for reading and writing. */
export const AppSettings = {
  // Counters

  getStartCounter: () => getNumber(KEY.START_COUNTER),
  increaseStartCounter: () => increase(KEY.START_COUNTER),

  getRoundsStarted: () => getNumber(KEY.ROUNDS_STARTED),
  increaseRoundsStarted: () => increase(KEY.ROUNDS_STARTED),

  getRoundsEnded: () => getNumber(KEY.ROUNDS_PLAYED),
  increaseRoundsEnded: () => increase(KEY.ROUNDS_PLAYED),

  getLearnRoundsCompleted: () => getNumber(KEY.LEARN_ROUNDS_COMPLETED),
  increaseLearnRoundsCompleted: () => increase(KEY.LEARN_ROUNDS_COMPLETED),

  // Things that happen once

  getFirstVersion: () => get(KEY.FIRST_VERSION),
  /** Keeps the version of the first start; an unknown one is asked for again at the next start. */
  setFirstVersion(): void {
    if (!get(KEY.FIRST_VERSION)) set(KEY.FIRST_VERSION, DeviceUtils.getAppVersion());
  },

  getRatingPromptDate: () => get(KEY.RATING_PROMPT_DATE),
  setRatingPromptDate: () => set(KEY.RATING_PROMPT_DATE, dayjs(now()).format('YYYY-MM-DD')),

  getFirstGameShown: () => isTrue(KEY.FIRST_GAME_SHOWN),
  setFirstGameShown: () => set(KEY.FIRST_GAME_SHOWN, true),

  getFirstGuessHintShown: () => isTrue(KEY.FIRST_GUESS_HINT_SHOWN),
  setFirstGuessHintShown: () => set(KEY.FIRST_GUESS_HINT_SHOWN, true),

  getNotificationsPromptShown: () => get(KEY.NOTIFICATIONS_PROMPT_SHOWN),
  setNotificationsPromptShown: () => set(KEY.NOTIFICATIONS_PROMPT_SHOWN, true),

  getAccountLinkMigrated: () => isTrue(KEY.ACCOUNT_LINK_MIGRATED),
  setAccountLinkMigrated: (done: boolean) => set(KEY.ACCOUNT_LINK_MIGRATED, done),

  getRepetitionMigrationV2Done: () => isTrue(KEY.REPETITION_MIGRATION_V2_DONE),
  setRepetitionMigrationV2Done: (done: boolean) => set(KEY.REPETITION_MIGRATION_V2_DONE, done),

  // Who and where

  getCurrentUserID: () => get(KEY.CURRENT_USER_ID),
  setCurrentUserID: (id: string | null) => set(KEY.CURRENT_USER_ID, id),
  resetCurrentUserID: () => set(KEY.CURRENT_USER_ID, null),

  /** 32 hexadecimal digits without any meaning, made when first asked for. */
  getAnalyticsUserID(): string {
    const stored = get(KEY.ANALYTICS_USER_ID);
    if (stored) return stored;
    const id = Array.from(randomBytes(16), (byte) => byte.toString(16).padStart(2, '0')).join('');
    set(KEY.ANALYTICS_USER_ID, id);
    return id;
  },
  resetAnalyticsUserID: () => set(KEY.ANALYTICS_USER_ID, null),

  getLastTopicID: () => get(KEY.LAST_TOPIC),
  /** Another topic also moves on to its first category. */
  setLastTopicID(topicId: string): void {
    if (get(KEY.LAST_TOPIC) === topicId) return;
    set(KEY.LAST_TOPIC, topicId);
    const categoryId = reviews().getFirstCategoryId(topicId);
    if (categoryId) set(KEY.LAST_CATEGORY, categoryId);
  },

  getLastCategoryID: () => get(KEY.LAST_CATEGORY),
  setLastCategoryID: (id: string) => set(KEY.LAST_CATEGORY, id),

  getLastLocationID: () => get(KEY.LAST_LOCATION),
  setLastLocationID: (id: string | null) => set(KEY.LAST_LOCATION, id),

  getHomeTileLastUsed: () => get(KEY.HOME_TILE_LAST_USED) ?? {},
  setHomeTileLastUsed: (tile: string) =>
    set(KEY.HOME_TILE_LAST_USED, { ...AppSettings.getHomeTileLastUsed(), [tile]: now() }),

  getDashboardMode: () => toDashboardMode(get(KEY.DASHBOARD_MODE_NEW)),
  /** The categories also get a game mode: learning, unless another one is given. */
  setDashboardMode(mode: DashboardModes, gameMode?: GameMode | null): void {
    set(KEY.DASHBOARD_MODE_NEW, mode);
    if (mode === DashboardModes.CATEGORIES) GameSettings.setGameMode(gameMode ?? GameMode.LEARN);
  },

  /** Counts a start in the present hour. */
  recordStartTime(): void {
    const starts = get(KEY.START_TIME) ?? {};
    const hour = String(today().getHours());
    set(KEY.START_TIME, { ...starts, [hour]: (starts[hour] ?? 0) + 1 });
  },
  /** The hour with the most starts; the latest of several. */
  getMostFrequentStartTime(): number {
    let best = { hour: USUAL_START_HOUR, starts: 0 };
    // Whole numbers come in ascending order, whenever they were added.
    for (const [hour, starts] of Object.entries(get(KEY.START_TIME) ?? {})) {
      if (starts >= best.starts) best = { hour: Number(hour), starts };
    }
    return best.hour;
  },

  // Sound; each change can be heard at once

  getSoundVolume: () => getNumber(KEY.SOUND_VOLUME),
  setSoundVolume(volume: number): void {
    set(KEY.SOUND_VOLUME, volume);
    AudioManager.playSound('WIN', true);
  },

  getBackgroundVolume: () => getNumber(KEY.BACKGROUND_VOLUME),
  setBackgroundVolume(volume: number): void {
    set(KEY.BACKGROUND_VOLUME, volume);
    AudioManager.changeSoundtrackVolume();
  },

  getSoundOn: () => get(KEY.SOUND_ON),
  setSoundOn(on: boolean): void {
    set(KEY.SOUND_ON, on);
    if (on) AudioManager.playSound('WIN', true);
  },

  getMenuSoundOn: () => get(KEY.MENU_SOUND_ON),
  setMenuSoundOn(on: boolean): void {
    set(KEY.MENU_SOUND_ON, on);
    if (on) AudioManager.playMenuClick();
  },

  getBackgroundSoundOn: () => get(KEY.BACKGROUND_SOUND_ON),
  setBackgroundSoundOn(on: boolean): void {
    set(KEY.BACKGROUND_SOUND_ON, on);
    if (on) AudioManager.playSoundtrack();
    else AudioManager.stopSoundtrack();
  },

  getVoicesOn: () => get(KEY.VOICES_ON),
  setVoicesOn(on: boolean): void {
    set(KEY.VOICES_ON, on);
    if (on) AudioManager.playVoice(true);
  },

  // Reviews and reminders

  /** The player's choice; with `needsPermission` also the device's. */
  getLearnScheduleEnabled(needsPermission: boolean): boolean {
    if (AppConstants.isVariant('TESTING_USER_NOTIFICATION')) return true;
    if (needsPermission && !areNotificationsAllowed()) return false;
    return get(KEY.LEARN_SCHEDULE);
  },
  setLearnScheduleEnabled: (on: boolean) => set(KEY.LEARN_SCHEDULE, on),

  getLearnScheduleOptedIn: () => isTrue(KEY.LEARN_SCHEDULE_OPTED_IN),
  setLearnScheduleOptedIn: (on: boolean) => set(KEY.LEARN_SCHEDULE_OPTED_IN, on),

  getDailyChallengeReminderEnabled: () => isTrue(KEY.DAILY_CHALLENGE_REMINDER_ENABLED),
  setDailyChallengeReminderEnabled: (on: boolean) => set(KEY.DAILY_CHALLENGE_REMINDER_ENABLED, on),

  getMuteAllReviewsSnapshot(): Settings['MUTE_ALL_REVIEWS_SNAPSHOT'] {
    const snapshot = get(KEY.MUTE_ALL_REVIEWS_SNAPSHOT);
    return Array.isArray(snapshot) ? snapshot : [];
  },
  setMuteAllReviewsSnapshot: (snapshot: Settings['MUTE_ALL_REVIEWS_SNAPSHOT']) =>
    set(KEY.MUTE_ALL_REVIEWS_SNAPSHOT, snapshot),
  clearMuteAllReviewsSnapshot: () => set(KEY.MUTE_ALL_REVIEWS_SNAPSHOT, []),
  isMuteAllReviewsActive: () => AppSettings.getMuteAllReviewsSnapshot().length > 0,

  /** Mutes every active category of the current user and remembers which ones they were. */
  muteAllReviews(): void {
    const userId = reviews().getCurrentUserId();
    const active = reviews().getActiveCategoryIds(userId);
    const snapshot = AppSettings.getMuteAllReviewsSnapshot();
    const known = snapshot
      .filter((entry) => (entry.userId ?? userId) === userId)
      .map((entry) => entry.categoryId);
    const added = active
      .filter((categoryId) => !known.includes(categoryId))
      .map((categoryId) => ({ categoryId, userId, previousState: 'active' as const }));
    // Stored first: should the app end in between, no category is muted that nobody remembers.
    AppSettings.setMuteAllReviewsSnapshot([...snapshot, ...added]);
    reviews().setReviewStates(active.map((categoryId) => ({ categoryId, userId, reviewState: 'muted' })));
    reviews().refreshNotifications();
  },
  /** Restores what was muted together, for every user; a category that changed since then stays as it is. */
  undoMuteAllReviews(): void {
    const currentUserId = reviews().getCurrentUserId();
    const restored = AppSettings.getMuteAllReviewsSnapshot()
      .map(({ categoryId, userId = currentUserId, previousState: reviewState }) => ({
        categoryId,
        userId,
        reviewState,
      }))
      .filter(({ categoryId, userId }) => reviews().getReviewState(categoryId, userId) === 'muted');
    reviews().setReviewStates(restored);
    AppSettings.clearMuteAllReviewsSnapshot();
    reviews().refreshNotifications();
  },

  isRepetitionModeEnabled: () => get(KEY.REPETITION_MODE_ENABLED),
  setRepetitionModeEnabled(on: boolean): void {
    set(KEY.REPETITION_MODE_ENABLED, on);
    if (on) AppSettings.undoMuteAllReviews();
    else AppSettings.muteAllReviews();
  },
  /** Reviews that are muted together mean that the mode is off. */
  migrateRepetitionModeFromMuteSnapshot(): void {
    if (AppSettings.isMuteAllReviewsActive() && AppSettings.isRepetitionModeEnabled())
      set(KEY.REPETITION_MODE_ENABLED, false);
  },

  // Privacy, data language and cloud backup

  /** The language of place names. */
  getDataLanguage: () => get(KEY.DATA_LANGUAGE) || getDataDeviceLanguage(),
  setDataLanguage: (language: Settings['DATA_LANGUAGE']) => set(KEY.DATA_LANGUAGE, language),

  getBirthyear: () => Number(get(KEY.BIRTHYEAR)) || null,
  setBirthyear: (year: string | null) => set(KEY.BIRTHYEAR, year),
  /** By calendar years alone, as nothing more is asked. */
  getAge(): number | null {
    const birthyear = AppSettings.getBirthyear();
    return birthyear === null ? null : today().getFullYear() - birthyear;
  },

  getCloudData: () => get(KEY.CLOUD_DATA),
  setCloudData: (on: boolean | null) => set(KEY.CLOUD_DATA, on),

  getCloudDataLastUpdate: () => get(KEY.CLOUD_DATA_LAST_UPDATE_NEW),
  /** Never moves back. */
  setCloudDataLastUpdate(stamp: number): void {
    if (stamp > getNumber(KEY.CLOUD_DATA_LAST_UPDATE_NEW)) set(KEY.CLOUD_DATA_LAST_UPDATE_NEW, stamp);
  },
  resetCloudDataLastUpdate: () => set(KEY.CLOUD_DATA_LAST_UPDATE_NEW, 0),

  // Category journey

  getJourneyContinent: () => get(KEY.JOURNEY_CONTINENT),
  setJourneyContinent: (continent: Settings['JOURNEY_CONTINENT']) => set(KEY.JOURNEY_CONTINENT, continent),

  getJourneyCategoryIndex: () => getNumber(KEY.JOURNEY_CATEGORY_INDEX),
  setJourneyCategoryIndex: (index: number) => set(KEY.JOURNEY_CATEGORY_INDEX, index),

  getJourneyContinentsCompleted: () => getNumber(KEY.JOURNEY_CONTINENTS_COMPLETED),
  setJourneyContinentsCompleted: (count: number) => set(KEY.JOURNEY_CONTINENTS_COMPLETED, count),

  getJourneySuggestionDismissedUUID: () => get(KEY.JOURNEY_SUGGESTION_DISMISSED_UUID),
  setJourneySuggestionDismissedUUID: (categoryId: string | null) =>
    set(KEY.JOURNEY_SUGGESTION_DISMISSED_UUID, categoryId),

  // Arcade modes

  getBorderHopBestLegs: () => getNumber(KEY.BORDER_HOP_BEST_LEGS),
  setBorderHopBestLegs: (legs: number) => set(KEY.BORDER_HOP_BEST_LEGS, legs),

  getBorderHopLastLegs: () => getNumber(KEY.BORDER_HOP_LAST_LEGS),
  setBorderHopLastLegs: (legs: number) => set(KEY.BORDER_HOP_LAST_LEGS, legs),

  getMatchPointBest: () => getNumber(KEY.MATCH_POINT_BEST),
  setMatchPointBest: (score: number) => set(KEY.MATCH_POINT_BEST, score),

  getMatchPointLast: () => getNumber(KEY.MATCH_POINT_LAST),
  setMatchPointLast: (score: number) => set(KEY.MATCH_POINT_LAST, score),
};

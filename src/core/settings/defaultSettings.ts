import type { DataLanguage } from '@/localisation/localizedString';
import {
  type Continents,
  CountryModes,
  DashboardModes,
  GameMode,
  GameRoundType,
  GameType,
  MapVersion,
} from '../enumerations';
import { CONFIGURATION } from './configuration';

/** A category whose reviews were muted together with all others. */
export interface MutedReview {
  categoryId: string;
  /** Whose reviews; absent means the current user's. */
  userId?: string;
  previousState: 'active';
}

/** A finished run of an arcade mode. */
export interface RunRecord {
  score: number;
  /** Countries finished, and how many of them were answered right. */
  locations: number;
  countriesCleared: number;
  isBest: boolean;
  /** ISO 8601, UTC. */
  date: string;
}

/** A promotion that waits for the results screen. */
export interface PromoQueueEntry {
  type: string;
  /** The count of rounds that queued it. */
  round: number;
  payload: Record<string, unknown>;
}

/** Every stored setting with its value on a fresh install. */
export const DEFAULT_SETTINGS = {
  // Round options
  GAME_MODE: GameMode.LEARN as GameMode,
  GAME_TYPE: GameType.MAP as GameType,
  GAME_ROUND_TYPE: GameRoundType.TEN as GameRoundType,
  SHOW_PINS: true,
  COUNTRY_MODE: CountryModes.HYBRID as CountryModes,
  EXPERT_MODE: false,
  SPEED_MODE: false,
  SHOW_COUNTRY_FOR_CAPITALS: false,
  /** A review location counts as done after one right answer. */
  REPETITION_MODE_ATLEASTONCERIGHT: true,
  /** Mastered locations mixed into a learn round, 0 to 20. */
  LEARN_MODE_BALANCE: 10,

  // Map display
  MAP_VERSION: MapVersion.PLAIN as MapVersion,
  SHOW_COUNTRY_BOUNDARIES: true,
  SHOW_STATE_BOUNDARIES: true,
  SHOW_BATHYMETRY: true,
  SHOW_RIVERS: true,
  SHOW_URBAN_AREAS: true,
  SHOW_HILLSHADE: true,
  HIGHLIGHT_SELECTION: true,
  ANIMATED_MAP: true,
  SHOW_NEARBY_LOCATIONS: false,

  // Where the player is
  /** Every start begins at home, whatever is stored. */
  DASHBOARD_MODE_NEW: DashboardModes.HOME as DashboardModes,
  /** Home tile to the time of its last use, ms since 1970. */
  HOME_TILE_LAST_USED: {} as Record<string, number>,
  LAST_TOPIC: CONFIGURATION.DEFAULT_TOPIC_ID,
  LAST_CATEGORY: CONFIGURATION.DEFAULT_CATEGORY_ID,
  LAST_LOCATION: null as string | null,
  CURRENT_USER_ID: null as string | null,

  // Counters, dates and first-run flags
  START_COUNTER: 0,
  /** Hour of the day, "0" to "23", to the number of starts in that hour. */
  START_TIME: null as Record<string, number> | null,
  FIRST_VERSION: null as string | null,
  ROUNDS_STARTED: 0,
  /** Rounds ended, though the name says played. */
  ROUNDS_PLAYED: 0,
  LEARN_ROUNDS_COMPLETED: 0,
  /** Local date, "YYYY-MM-DD". */
  RATING_PROMPT_DATE: null as string | null,
  FIRST_GAME_SHOWN: false,
  FIRST_GUESS_HINT_SHOWN: false,
  NOTIFICATIONS_PROMPT_SHOWN: false,
  LEVELS_VERSION: 0,
  /** The cloud credentials moved from the device to the current profile. */
  ACCOUNT_LINK_MIGRATED: false,

  // Audio; volumes go from 0 to 100
  SOUND_ON: true,
  SOUND_VOLUME: 50,
  BACKGROUND_SOUND_ON: false,
  BACKGROUND_VOLUME: 50,
  MENU_SOUND_ON: false,
  VOICES_ON: true,

  // Reviews and reminders
  REPETITION_MODE_ENABLED: true,
  LEARN_SCHEDULE: false,
  LEARN_SCHEDULE_OPTED_IN: false,
  DAILY_CHALLENGE_REMINDER_ENABLED: false,
  MUTE_ALL_REVIEWS_SNAPSHOT: [] as MutedReview[],
  REPETITION_MIGRATION_V2_DONE: false,

  // Privacy, data language and cloud backup
  /** Four digits. */
  BIRTHYEAR: null as string | null,
  /** Null: the device's. */
  DATA_LANGUAGE: null as DataLanguage | null,
  /** Null: never decided. */
  CLOUD_DATA: null as boolean | null,
  CLOUD_DATA_LAST_UPDATE_NEW: 0,

  // Analytics
  ANALYTICS_USER_ID: null as string | null,
  AB_DEFAULT_MAP: null as 'color' | 'plain' | null,
  FIRST_LOCATION_COMPLETED_FIRED: false,
  FIRST_CATEGORY_FINISHED_FIRED: false,

  // Category journey
  /** Null: chosen by the data language. */
  JOURNEY_CONTINENT: null as Continents | null,
  JOURNEY_CATEGORY_INDEX: 0,
  JOURNEY_CONTINENTS_COMPLETED: 0,
  JOURNEY_SUGGESTION_DISMISSED_UUID: null as string | null,

  // Results promotions
  /** Oldest first. */
  PROMO_QUEUE: [] as PromoQueueEntry[],
  /** Type, colon and round of each promotion that was ever queued. */
  PROMO_SEEN_KEYS: [] as string[],
  DC_INVITE_PLAYED: false,

  // Arcade modes; runs are newest first, at most three
  BORDER_HOP_BEST_LEGS: 0,
  BORDER_HOP_LAST_LEGS: 0,
  MATCH_POINT_BEST: 0,
  MATCH_POINT_LAST: 0,
  LANDMARK_IMAGE_CHALLENGE_RUNS: [] as RunRecord[],
  LANDMARK_IMAGE_CHALLENGE_BEST: 0,
  REVEAL_RUNS: [] as RunRecord[],
  REVEAL_BEST: 0,
  THE_LINK_RUNS: [] as RunRecord[],
  THE_LINK_BEST: 0,
};

export type Settings = typeof DEFAULT_SETTINGS;
export type SettingKey = keyof Settings;

/** Each setting's name, which is also its key in storage and its member in the `settings` slice. */
export const SETTING_KEYS = Object.fromEntries(Object.keys(DEFAULT_SETTINGS).map((key) => [key, key])) as {
  readonly [K in SettingKey]: K;
};

import { DAILY_CHALLENGE } from '@shared/rules/dailyChallenge';
import { deployment } from '../build/deployment';

/** The category "Countries of the World". */
export const WORLD_COUNTRIES_CATEGORY_ID = 'Cf4kzAVMfmKfl02IItWO';

/**
 * The built-in configuration. The server may change any value when the app starts, so read it through
 * `SettingsManager.getConfiguration()` at each use. `...Ms` are milliseconds, `...Km` kilometres.
 */
export const CONFIGURATION = {
  API: {
    RELEASE: deployment.api.release,
    TESTING: deployment.api.testing,
    /** Part of the hash that signs backup requests. */
    USERDATA_SECRET: deployment.userdataSecret,
  },
  /** When to ask for a store rating. */
  RATING_V2: {
    android: {
      ROUNDS_PLAYED_TRESHOLD: 5,
      STARTED_TRESHOLD: 2,
      /** The fewest days between two prompts. */
      INTERVAL: 120,
    },
  },
  GAME: {
    /** The most players in a local multiplayer round. */
    MAX_PLAYERS: 8,
    /** The number of locations in a "ten" round of test builds. */
    NUM_LOCATIONS_TESTING: 2,
  },
  ONLINE_GAMES: {
    CODE_LENGTH: 5,
    MAX_USERNAME_LENGTH: 30,
    /** The lowest app version that can play online games. */
    MINIMUM_VERSION: '7.0.0',
  },
  DAILY_CHALLENGE,
  LANDMARK_IMAGE_CHALLENGE: {
    /** The category whose map the game uses. */
    categoryId: WORLD_COUNTRIES_CATEGORY_ID,
    imageIntervalMs: 5000,
    finalClueCountdownMs: 7000,
    revealAutoMs: 9000,
    lives: 1,
    maxCluesPerCountry: 5,
    minLandmarksPerCountry: 3,
    pointsPerLocation: 1000,
    cluePenalty: 150,
    guessPenalty: 150,
    /** A country is lost when a wrong guess lowers its points to this value. */
    potFloor: 0,
  },
  REVEAL: {
    potBase: 1000,
    potFloor: 200,
    /** The map reveals more of the country when the bar reaches these levels. */
    notches: [0.83, 0.67, 0.5],
    fullDrainMs: 20000,
    /** How much faster the bar drains with each round, ms. */
    rampStepMs: 1000,
    minDrainMs: 8000,
    tickMs: 100,
    lives: 1,
    /** A right answer extends the streak only up to this stage. */
    streakThresholdStage: 2,
    streakStep: 0.1,
    streakMax: 2,
    /** The wrong options are chosen from so many of the nearest countries; at least 3. */
    distractorShortlist: 7,
  },
  LEGAL: deployment.legal,
  SHARE_LINK: deployment.shareLink,
  /** The topic "Countries". */
  DEFAULT_TOPIC_ID: '85dde58c-99a2-4b7e-aa15-47ccac5609c9',
  /** The category "Countries in Europe". */
  DEFAULT_CATEGORY_ID: '52fab778-a360-403f-9e34-2ab61e1ab54b',
  PROVIDER_DATA: { EMAIL: deployment.supportEmail },
};

export type Configuration = typeof CONFIGURATION;

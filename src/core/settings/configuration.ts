import { DAILY_CHALLENGE } from '@shared/rules/dailyChallenge';
import { deployment } from '../build/deployment';

/** "Countries of the World". */
export const WORLD_COUNTRIES_CATEGORY_ID = 'Cf4kzAVMfmKfl02IItWO';

/**
 * The built-in configuration. The back end may change any value at the start, so read it through
 * `SettingsManager.getConfiguration()`, anew at each use. `...Ms` are milliseconds, `...Km` kilometres.
 */
export const CONFIGURATION = {
  API: {
    RELEASE: deployment.api.release,
    TESTING: deployment.api.testing,
    /** Appended to what the backup hashes to sign a request. */
    USERDATA_SECRET: deployment.userdataSecret,
  },
  /** When to ask for a store rating. */
  RATING_V2: {
    android: {
      ROUNDS_PLAYED_TRESHOLD: 5,
      STARTED_TRESHOLD: 2,
      /** Days since the last prompt. */
      INTERVAL: 120,
    },
  },
  GAME: {
    /** Most players of a local multiplayer round. */
    MAX_PLAYERS: 8,
    /** Length of a ten-location round in test builds. */
    NUM_LOCATIONS_TESTING: 2,
  },
  ONLINE_GAMES: {
    CODE_LENGTH: 5,
    MAX_USERNAME_LENGTH: 30,
    /** Least app version for online games. */
    MINIMUM_VERSION: '7.0.0',
  },
  DAILY_CHALLENGE,
  LANDMARK_IMAGE_CHALLENGE: {
    /** Whose map the mode shows. */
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
    /** A wrong guess that brings a country's points down to this fails it. */
    potFloor: 0,
  },
  REVEAL: {
    potBase: 1000,
    potFloor: 200,
    /** Levels of the bar at which the next stage of the reveal begins. */
    notches: [0.83, 0.67, 0.5],
    fullDrainMs: 20000,
    /** Taken off the drain time with each round. */
    rampStepMs: 1000,
    minDrainMs: 8000,
    tickMs: 100,
    lives: 1,
    /** Latest stage at which a right answer extends the streak. */
    streakThresholdStage: 2,
    streakStep: 0.1,
    streakMax: 2,
    /** Nearest countries among which the wrong options are drawn; at least 3. */
    distractorShortlist: 7,
  },
  LEGAL: deployment.legal,
  SHARE_LINK: deployment.shareLink,
  /** "Countries". */
  DEFAULT_TOPIC_ID: '85dde58c-99a2-4b7e-aa15-47ccac5609c9',
  /** "Countries in Europe". */
  DEFAULT_CATEGORY_ID: '52fab778-a360-403f-9e34-2ab61e1ab54b',
  PROVIDER_DATA: { EMAIL: deployment.supportEmail },
};

export type Configuration = typeof CONFIGURATION;

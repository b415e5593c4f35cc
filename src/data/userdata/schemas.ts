// What the database of the players' progress stores. Times named "Timestamp" are unix seconds, dates are local
// days as "YYYY-MM-DD", distances metres. Fields keep their order: backups and exports write them in it.
import { bool, dataClass, date, float, int, text, texts } from '@/platform/database';
import { CONFIGURATION } from '../rules/learningScore';

/** Marks a record that the device changed and the backup hasn't seen. */
export const LOCAL = 'local';

/** A setting that is progress, as `progressStore` keeps it: runs, the journey, a round that isn't finished. */
export const StoredTextRecord = dataClass({
  name: 'StoredText',
  primaryKey: 'name',
  fields: {
    name: text(),
    text: text(''),
  },
});

/** A profile. */
export const UserRecord = dataClass({
  name: 'User',
  primaryKey: 'uuid',
  indexes: [['firebaseUid']],
  fields: {
    uuid: text(),
    username: text().orNull,
    birthday: date(),
    tutorialConfirm: bool(false).orNull,
    tutorialMap: bool(false).orNull,
    tutorialNext: bool(false).orNull,
    tutorialWikipedia: bool(false).orNull,
    lastReviewCompletedDate: text().orNull,
    currentReviewStreak: int(0).orNull,
    longestReviewStreak: int(0).orNull,
    /** Day of the next due review, as known when the last review round ended. */
    nextExpectedReviewDate: text().orNull,
    currentEngagementStreak: int(0).orNull,
    longestEngagementStreak: int(0).orNull,
    lastEngagedDate: text().orNull,
    /** By how many hours local time was ahead of UTC on that day. */
    lastEngagedZone: float().orNull,
    streakShieldAvailable: bool(false).orNull,
    shieldProgressDays: int(0).orNull,
    roundsCompleted: int(0).orNull,
    levelsCompleted: int(0).orNull,
    dailiesCompleted: int(0).orNull,
    /** What each device has added to these three counts, "device:rounds:levels:dailies" joined by commas. */
    countsOfDevices: text('').orNull,
    /** Values of `ENGAGEMENT_MODE` joined by commas, in the order first played. */
    modesPlayed: text('').orNull,
    /** The last days with a finished round, joined by commas. */
    keptDates: text('').orNull,
    /** The last days that a shield covered, joined by commas. */
    shieldSavedDates: text('').orNull,
    lastSource: text(LOCAL).orNull,
    /** The linked cloud account. */
    firebaseUid: text().orNull,
    introLearnMode: bool(false),
    introPlayMode: bool(false),
    introMultiplayerMode: bool(false),
    /** When the player last decided on which field, see `rules/mergeBackup.ts`. */
    decisions: text('').orNull,
    /** The cloud account that the profile had last. */
    formerUid: text().orNull,
  },
});

/** What a profile knows of a location. The key joins both ids: user, "-", location. */
export const UserdataLocationRecord = dataClass({
  name: 'UserdataLocation',
  primaryKey: 'uuid',
  indexes: [['userId']],
  fields: {
    uuid: text(),
    userId: text().orNull,
    lastPlayedTimestamp: int(0).orNull,
    locationId: text().orNull,
    /** Number and distance sum of the answers in play rounds. */
    totalRoundsDistance: int(0).orNull,
    totalDistance: int(0).orNull,
    sm2_repetitions: int(0).orNull,
    sm2_q: int(CONFIGURATION.SM_Q_DEFAULT).orNull,
    sm2_ef: float(CONFIGURATION.SM_EF_DEFAULT).orNull,
    /** Days. */
    sm2_interval: int(0).orNull,
    /** Before this time an answer doesn't count as a review. */
    sm2_repetitionTimestamp: int().orNull,
    /** Number of learn answers. */
    combinedRepetitions: int(0).orNull,
    /** 1 to 24. */
    combinedScore: int(CONFIGURATION.COMBINED_SCORE_INIT).orNull,
    /** A value of `ResultStatus`. */
    lastResultStatus: text().orNull,
    lastSource: text(LOCAL).orNull,
    /** The category in which the location was learnt when its next review was scheduled. */
    lastCategoryId: text().orNull,
    decisions: text('').orNull,
  },
});

/** How far a profile is in a category. The key joins both ids: user, "-", category. */
export const UserdataCategoryRecord = dataClass({
  name: 'UserdataCategory',
  primaryKey: 'uuid',
  indexes: [['userId']],
  fields: {
    uuid: text(),
    userId: text().orNull,
    categoryId: text().orNull,
    lastLearnedTimestamp: int(0).orNull,
    lastPlayedTimestamp: int(0).orNull,
    totalDistance: int(0).orNull,
    totalRoundsDistance: int(0).orNull,
    /** 0 to 100, empty until first computed. */
    learnPercentage: float().orNull,
    learnProgressStatusCompletedShown: bool(false).orNull,
    lastSource: text(LOCAL).orNull,
    /** "muted" while the category is left out of the reviews. */
    reviewState: text().orNull,
    /** One more than the category has levels once all are done. */
    currentLevel: int(1),
    currentLevelLearn: int().orNull,
    /** The level chosen by hand for play rounds; empty means all. */
    currentLevelPlay: int().orNull,
    includeDependentLocations: bool(false),
    includeDisputedLocations: bool(false),
    decisions: text('').orNull,
  },
});

/** The next review of a location. The key joins location, "-" and user. */
export const LearnScheduleTaskRecord = dataClass({
  name: 'LearnSchduleTask',
  primaryKey: 'uuid',
  indexes: [['userId']],
  fields: {
    uuid: text(),
    userId: text().orNull,
    repetitionDate: text().orNull,
    repetitionTimestamp: int().orNull,
    /** When the review was put on that day. */
    scheduledTimestamp: int().orNull,
    locationId: text().orNull,
    /** The category in which the review was scheduled. */
    categoryId: text().orNull,
    optionLocationIds: texts(),
  },
});

/** A milestone that a profile has earned. */
export const UserMilestoneRecord = dataClass({
  name: 'UserMilestone',
  primaryKey: 'uuid',
  indexes: [['userId']],
  fields: {
    uuid: text(),
    userId: text().orNull,
    milestoneId: text().orNull,
    earnedAt: date(),
    /** Empty while its celebration is still to be shown. */
    celebratedAt: date(),
    lastSource: text(LOCAL).orNull,
  },
});

/** Somebody who plays along when the phone is passed around. */
export const PlayerRecord = dataClass({
  name: 'Player',
  primaryKey: 'uuid',
  indexes: [['username']],
  fields: {
    uuid: text(),
    username: text().orNull,
    totalDistance: int(0),
    totalRight: int(0),
    totalClose: int(0),
    totalWrong: int(0),
    /** Takes part in the next round. */
    active: bool(true),
    lastSource: text(LOCAL).orNull,
  },
});

/** The result of a play round. */
export const ScoreRecord = dataClass({
  name: 'Score',
  primaryKey: 'uuid',
  indexes: [['userId', 'categoryId'], ['userId']],
  fields: {
    uuid: text(),
    userId: text().orNull,
    categoryId: text().orNull,
    date: date(),
    /** Number of answers and their distance sum. */
    locations: int(0).orNull,
    distance: int(0).orNull,
    /** The same over all rounds of the category until then. */
    totalLocations: int(0).orNull,
    totalDistance: int(0).orNull,
    lastSource: text(LOCAL).orNull,
  },
});

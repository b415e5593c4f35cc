import { AppConstants } from '@/core/build/AppConstants';
import { GameType } from '@/core/enumerations';
import { AppSettings } from '@/core/settings/AppSettings';
import { GameSettings } from '@/core/settings/GameSettings';
import { changeProgress } from '@/data/databases';
import { getGameTask } from '@/data/gameTasks';
import { currentDay } from '@/data/present';
import { shiftDay, startOfDay } from '@/data/rules/calendar';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { LearnScheduleTask } from '@/data/userdata/LearnScheduleTask';
import { LOCAL } from '@/data/userdata/schemas';
import { User } from '@/data/userdata/User';
import { localizedString } from '@/localisation/localizedString';
import { now } from '@/platform/clock';
import { Logger } from '@/platform/logger';
import { NotificationsManager, NotificationTypes } from '@/services/NotificationsManager';
import type { ByVariant } from './install';

/** The reviews of a test build. */
interface ReviewState {
  /**
   * Categories with their places, by English titles. The number tells for how many days a place has been due; below 0,
   * in how many days it will be.
   */
  reviews?: Readonly<Record<string, Readonly<Record<string, number>>>>;
  /** On so many days in a row, up to yesterday, all reviews were done. */
  streak?: number;
  /** Whether the player has agreed to reviews. */
  isOptedIn?: boolean;
  /** Whether a reminder comes after half a minute. */
  reminds?: boolean;
}

const STATES_TODAY = { 'US States': { Washington: 0, California: 0, Texas: 0 } };

const states: ByVariant<ReviewState> = {
  TESTING_LEARN_SCHEDULE: {
    reviews: { ...STATES_TODAY, 'Countries in Europe': { Germany: 0, France: 0 } },
    streak: 3,
    isOptedIn: true,
  },
  TESTING_REPETITION_BANNER_OVERDUE: {
    reviews: {
      'US States': { Washington: 3, California: 5 },
      'Countries in Europe': { Germany: 2, France: 1, Spain: 1 },
    },
  },
  TESTING_REPETITION_BANNER_DUE_TODAY: { reviews: STATES_TODAY },
  // The banner is only shown when there is a future review.
  TESTING_REPETITION_BANNER_IDLE: { reviews: { 'US States': { Washington: -2 } }, streak: 4 },
  TESTING_REPETITION_OVERLAY: {},
  TESTING_REPETITION_BETWEEN_CATEGORY: {
    reviews: {
      'US States': { Washington: 0, California: 0 },
      'Countries in Europe': { Germany: 0, France: 0 },
      'Mountain ranges of the world': { Alps: 0 },
    },
  },
  TESTING_REPETITION_MUTE_ALL: {
    reviews: {
      ...STATES_TODAY,
      'Countries in Europe': { Germany: 0 },
      'Mountain ranges of the world': { Alps: 0 },
    },
  },
  TESTING_REPETITION_NOTIFICATIONS: { reviews: STATES_TODAY, reminds: true },
};

/** The values after one good answer on the day before. */
const ONCE_RIGHT = { sm2_repetitions: 1, sm2_q: 4, sm2_ef: 2.5, sm2_interval: 1 };

/** Creates the reviews of the running variant, counted from today. Called at every start. */
export function seedReleaseTestState(): void {
  for (const [variant, state] of Object.entries(states)) {
    if (!AppConstants.isVariant(variant as keyof typeof states)) continue;
    Logger.log(`[RELEASE_TEST] seeding ${variant}`);
    seed(state);
  }
}

function seed({ reviews = {}, streak, isOptedIn, reminds }: ReviewState): void {
  if (isOptedIn) {
    AppSettings.setLearnScheduleEnabled(true);
    AppSettings.setLearnScheduleOptedIn(true);
  }
  let index = 0;
  for (const [title, places] of Object.entries(reviews)) {
    const category = QVStaticCategory.getByTitle(title);
    if (!category) continue;
    for (const [place, overdueDays] of Object.entries(places))
      seedReview(category, place, overdueDays, index++);
  }
  if (streak) seedStreak(streak);
  if (reminds) remindSoon();
}

function seedReview(category: QVStaticCategory, title: string, overdueDays: number, index: number): void {
  const [location, ...others] = category.locations.filter(({ title_en }) => title_en === title);
  if (!location || others.length > 0) return;
  const day = shiftDay(currentDay(), -overdueDays);
  changeProgress(() => {
    const record = location.getUserdata(true);
    if (record) Object.assign(record, ONCE_RIGHT, { sm2_repetitionTimestamp: startOfDay(day) });
  });
  const showPins = GameSettings.getShowPins();
  const task = getGameTask(null, index, location.uuid, category.uuid, GameType.MAP, showPins);
  LearnScheduleTask.createFromGameTask(task, day);
}

function seedStreak(days: number): void {
  const user = User.getCurrentUser();
  const today = currentDay();
  if (!user) return;
  changeProgress(() =>
    Object.assign(user, {
      currentReviewStreak: days,
      longestReviewStreak: Math.max(user.longestReviewStreak ?? 0, days),
      lastReviewCompletedDate: shiftDay(today, -1),
      nextExpectedReviewDate: today,
      lastSource: LOCAL,
    }),
  );
}

function remindSoon(): void {
  const reminder = {
    id: 'test-repetition-notification',
    title: localizedString('repetition_notification_title'),
    message: localizedString('repetition_notification_body', { count: 3 }),
    type: NotificationTypes.REPETITION,
    time: now() + 30_000,
    repeatDaily: false,
  };
  NotificationsManager.getReminders = () => [reminder];
  NotificationsManager.updateReminders();
}

import dayjs from 'dayjs';
import { now, today } from '@/platform/clock';
import { DeviceUtils } from '../../DeviceUtils';
import { flag, number, optional, record, setting, text } from '../kinds';
import { SettingsManager } from '../SettingsManager';

/** The hour of the reminder until the player's habit is known. */
const USUAL_START_HOUR = 18;

// Counters, dates, and what happens once.
const { defaults, get, set, reads } = SettingsManager.define('progress', {
  START_COUNTER: setting(number, 0),
  /** The number of starts in each hour of the day, "0" to "23". */
  START_TIME: optional(record<number>),
  FIRST_VERSION: optional(text),
  ROUNDS_STARTED: setting(number, 0),
  /** Counts rounds that ended, although its name says played. */
  ROUNDS_PLAYED: setting(number, 0),
  LEARN_ROUNDS_COMPLETED: setting(number, 0),
  /** A local date, "YYYY-MM-DD". */
  RATING_PROMPT_DATE: optional(text),
  FIRST_GAME_SHOWN: setting(flag, false),
  FIRST_GUESS_HINT_SHOWN: setting(flag, false),
  NOTIFICATIONS_PROMPT_SHOWN: setting(flag, false),
  HOME_SCREEN_PROMPT_SHOWN: setting(flag, false),
  LEVELS_VERSION: setting(number, 0),
});

export { defaults };

export const accessors = {
  getStartCounter: reads('START_COUNTER'),
  increaseStartCounter: () => set('START_COUNTER', get('START_COUNTER') + 1),

  getRoundsStarted: reads('ROUNDS_STARTED'),
  increaseRoundsStarted: () => set('ROUNDS_STARTED', get('ROUNDS_STARTED') + 1),

  getRoundsEnded: reads('ROUNDS_PLAYED'),
  increaseRoundsEnded: () => set('ROUNDS_PLAYED', get('ROUNDS_PLAYED') + 1),

  getLearnRoundsCompleted: reads('LEARN_ROUNDS_COMPLETED'),
  increaseLearnRoundsCompleted: () => set('LEARN_ROUNDS_COMPLETED', get('LEARN_ROUNDS_COMPLETED') + 1),

  getFirstVersion: reads('FIRST_VERSION'),
  /** Stores the version of the first start. If it is unknown, the next start tries again. */
  setFirstVersion(): void {
    if (!get('FIRST_VERSION')) set('FIRST_VERSION', DeviceUtils.getAppVersion());
  },

  getRatingPromptDate: reads('RATING_PROMPT_DATE'),
  setRatingPromptDate: () => set('RATING_PROMPT_DATE', dayjs(now()).format('YYYY-MM-DD')),

  getFirstGameShown: reads('FIRST_GAME_SHOWN'),
  setFirstGameShown: () => set('FIRST_GAME_SHOWN', true),

  getFirstGuessHintShown: reads('FIRST_GUESS_HINT_SHOWN'),
  setFirstGuessHintShown: () => set('FIRST_GUESS_HINT_SHOWN', true),

  getNotificationsPromptShown: reads('NOTIFICATIONS_PROMPT_SHOWN'),
  setNotificationsPromptShown: () => set('NOTIFICATIONS_PROMPT_SHOWN', true),

  getHomeScreenPromptShown: reads('HOME_SCREEN_PROMPT_SHOWN'),
  setHomeScreenPromptShown: () => set('HOME_SCREEN_PROMPT_SHOWN', true),

  /** Counts a start in the present hour. */
  recordStartTime(): void {
    const starts = get('START_TIME') ?? {};
    const hour = String(today().getHours());
    set('START_TIME', { ...starts, [hour]: (starts[hour] ?? 0) + 1 });
  },
  /** The hour with the most starts. Of several it is the latest. */
  getMostFrequentStartTime(): number {
    let best = { hour: USUAL_START_HOUR, starts: 0 };
    // JavaScript lists whole numbers in ascending order, whenever they were added.
    for (const [hour, starts] of Object.entries(get('START_TIME') ?? {})) {
      if (starts >= best.starts) best = { hour: Number(hour), starts };
    }
    return best.hour;
  },
};

/*
 * Turns what happens in the app into named events with flat parameters and hands them to the
 * Firebase sink. The tracking methods all go through `emit`, which adds the time and keeps errors
 * away from the game. Exact numbers are partly reduced to buckets, and settings supply the session
 * number, the one-time flags and the experiment group. `initExperiments` has to run before the
 * first `trackAppOpened`, or that start's properties lack the group.
 */
import type { AnalyticsEvent } from '@shared/records/analytics';
import type { DailySubmitResult, DailyTap } from '@shared/records/daily';
import {
  type GameMode,
  GameModeTitles,
  type GameRoundType,
  GameRoundTypeTitles,
  type GameType,
  GameTypeTitles,
  MapVersion,
  MapVersionTitles,
} from '@/core/enumerations';
import { AppSettings } from '@/core/settings/AppSettings';
import { MapSettings } from '@/core/settings/MapSettings';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { now } from '@/platform/clock';
import { Logger } from '@/platform/logger';
import { FirebaseAnalyticsSink } from './FirebaseAnalyticsSink';

export const GAME_VARIANT = {
  STANDARD: 'standard',
  REVEAL: 'reveal',
  LANDMARK: 'landmark',
  DAILY: 'daily',
  BORDER_HOP: 'border_hop',
  MATCH_POINT: 'match_point',
  THE_LINK: 'the_link',
  ONLINE: 'online',
} as const;

type Params = AnalyticsEvent['params'];

/** Gives the label of the first limit that isn't exceeded, or `above`. */
const bucketOf = (value: number, limits: readonly [most: number, label: string][], above: string) =>
  limits.find(([most]) => value <= most)?.[1] ?? above;

/**
 * Limits are inclusive and must ascend, because the first match wins: 3 exceeds 2 but not 5, so it
 * gives 3-5. 51 exceeds them all and gives 50+.
 */
const getCountBucket = (count: number) =>
  bucketOf(
    count,
    [
      [0, '0'],
      [2, '1-2'],
      [5, '3-5'],
      [10, '6-10'],
      [25, '11-25'],
      [50, '26-50'],
    ],
    '50+',
  );

/**
 * There is no bucket for 0: a count of 0 doesn't exceed the first limit and is reported as 1.
 */
export const getLocationNumBucket = (count: number) =>
  bucketOf(
    count,
    [
      [1, '1'],
      [5, '2-5'],
      [10, '6-10'],
      [25, '11-25'],
      [50, '26-50'],
      [100, '51-100'],
    ],
    '100+',
  );

export function getDailyScoreBucket(score: number): string {
  // Clamps before rounding down to a thousand, so 2750 gives 2000-2999 and a negative score gives
  // 0-999. The cap of 4999 puts a full 5000 into the last bucket instead of opening a sixth one.
  const start = Math.floor(Math.min(Math.max(score, 0), 4999) / 1000) * 1000;
  return start === 4000 ? '4000-5000' : `${start}-${start + 999}`;
}

/** Sends an event. Errors are logged here, and the caller doesn't wait. */
function emit(name: string, params: Params = {}): void {
  // Only errors thrown by the call itself are caught here, so that a failed count can't interrupt
  // the game action that caused it.
  try {
    FirebaseAnalyticsSink.enqueue({ name, params, ts: now() });
  } catch (error) {
    Logger.warn('[ANALYTICS] not counted', name, error);
  }
}

/**
 * A function and not a constant, so the counter is read anew for each event.
 */
const session = () => ({ session_number: AppSettings.getStartCounter() });

/**
 * Runs something once per installation, as long as the stored flag lasts. The flag is set before
 * `run`, so an event that fails to be queued isn't tried again.
 */
function once(setting: 'FIRST_LOCATION_COMPLETED_FIRED' | 'FIRST_CATEGORY_FINISHED_FIRED', run: () => void) {
  if (SettingsManager.getValue(setting)) return;
  SettingsManager.setValue(setting, true);
  run();
}

const roundOf = (settings: { gameType: GameType; showPins: boolean }) => ({
  game_type: GameTypeTitles[settings.gameType],
  show_pins: settings.showPins,
});

/**
 * Accepts unknown values because the version comes with the online game. An absent one becomes
 * NaN, which has no title, and is sent as null.
 */
const titleOfMap = (version: unknown) => MapVersionTitles[Number(version)] ?? null;

/**
 * Gives null for an empty list instead of dividing by 0. Values that aren't numbers add 0 but
 * still count in the divisor: 80, undefined and 100 give 180 / 3 = 60.
 */
const average = (values: readonly unknown[]) =>
  values.length === 0
    ? null
    : Math.round(
        values.reduce<number>((sum, value) => sum + (typeof value === 'number' ? value : 0), 0) /
          values.length,
      );

/** Records what players do, without their names. */
export const AppAnalyticsManager = {
  /** Shows the coloured map to half of all new players. */
  async initExperiments(): Promise<void> {
    // A stored group is kept for good, and a stored first version marks an older installation.
    // This must therefore run before the first version is stored, or new players would be left out
    // too.
    if (SettingsManager.getValue('AB_DEFAULT_MAP') || AppSettings.getFirstVersion()) return;
    // Derived from the first character of the ID, so the same ID leads to the same group without a
    // random draw.
    const isPlain = AppSettings.getAnalyticsUserID().charCodeAt(0) % 2 === 1;
    await SettingsManager.setValue('AB_DEFAULT_MAP', isPlain ? 'plain' : 'color');
    // The plain group keeps the map setting untouched. The group is stored first, so if storing it
    // fails, the map isn't changed either.
    if (!isPlain) MapSettings.setMapVersion(MapVersion.COLOR);
  },

  /**
   * Sends the player's properties. They replace the earlier ones, so all are sent each time. Players of older
   * installations are in no experiment.
   */
  setUserProps(): void {
    // Without a group the key is left out altogether, since spreading null adds nothing.
    const group = SettingsManager.getValue('AB_DEFAULT_MAP');
    emit('person_properties', {
      ...(group && { ab_default_map: group }),
      total_games_bucket: getCountBucket(SettingsManager.getValue('ROUNDS_PLAYED')),
    });
  },

  trackAppOpened(): void {
    emit('app_opened', session());
    AppAnalyticsManager.setUserProps();
  },
  trackGameStart(
    category: string | null,
    settings: { gameMode: GameMode; gameRoundType: GameRoundType; gameType: GameType; showPins: boolean },
  ): void {
    // `first_game` is true only while this counter is 0, so the call has to come before the new
    // round is counted.
    const rounds = AppSettings.getRoundsStarted();
    emit('game_started', {
      category,
      game_mode: GameModeTitles[settings.gameMode],
      game_round_type: GameRoundTypeTitles[settings.gameRoundType],
      ...roundOf(settings),
      map_version: MapVersionTitles[MapSettings.getMapVersion()],
      total_rounds_started: rounds,
      ...session(),
      first_game: rounds === 0,
    });
  },
  trackGameRoundPlayed: (round: {
    gameVariant: string;
    gameMode: string | null;
    gameRoundType: string | null;
    durationSec: number | null;
  }) =>
    emit('game_round_played', {
      game_variant: round.gameVariant,
      game_mode: round.gameMode,
      game_round_type: round.gameRoundType,
      duration_sec: round.durationSec,
      ...session(),
    }),

  trackOnlineGameStarted: (
    category: string | null,
    settings: { gameType: GameType; showPins: boolean },
    map: { mapVersion?: unknown },
    type: string,
  ) =>
    emit('online_game_started', {
      category,
      online_game_type: type,
      ...roundOf(settings),
      map_version: titleOfMap(map.mapVersion),
      ...session(),
    }),
  trackOnlineGameClosed(
    category: string,
    settings: { gameType: GameType; showPins: boolean },
    map: { mapVersion?: unknown },
    numLocations: number,
    type: string,
  ): void {
    emit('online_game_closed', {
      category,
      online_game_type: type,
      ...roundOf(settings),
      map_version: titleOfMap(map.mapVersion),
      num_locations_bucket: getLocationNumBucket(numLocations),
    });
    // Sends the properties again, so that the bucket of rounds played is up to date after the
    // game.
    AppAnalyticsManager.setUserProps();
  },

  trackFirstLocationCompleted: (category: string | null) =>
    once('FIRST_LOCATION_COMPLETED_FIRED', () => emit('first_location_completed', { category })),
  trackFirstCategoryFinished: (category: string) =>
    once('FIRST_CATEGORY_FINISHED_FIRED', () => emit('first_category_finished', { category })),
  trackLevelCompleted: (category: string, level: number, numLevels: number, accuracy: number) =>
    emit('level_completed', {
      category,
      level,
      num_levels: numLevels,
      accuracy,
      is_final_level: level >= numLevels,
    }),

  trackRepetitionSessionStarted: (due: number, categories: number, source = 'banner') =>
    emit('repetition_session_started', { total_due: due, num_categories: categories, source }),
  trackRepetitionSessionCompleted: (answered: number, seconds: number, streakDays: number) =>
    emit('repetition_session_completed', {
      tasks_answered: answered,
      duration_sec: seconds,
      streak_days: streakDays,
    }),
  trackRepetitionPromptShown: (surface: string, categoryId: string, rounds: number) =>
    emit('repetition_prompt_shown', { surface, category_id: categoryId, learn_rounds_completed: rounds }),
  trackRepetitionPromptResponse: (surface: string, categoryId: string, response: 'yes' | 'no') =>
    emit('repetition_prompt_response', { surface, category_id: categoryId, response }),

  trackDailyCompleted(
    result: Partial<DailySubmitResult> | null,
    taps: readonly DailyTap[],
    isEarlier: boolean,
  ): void {
    // A missing result is treated like an empty one: score, rank and both averages become null,
    // while the timeouts are still counted from the taps.
    const { authoritativeScore: score = null, rank = null, personalBest, perQuestion = [] } = result ?? {};
    // Equalling the personal best counts as one, because the best may already include this result:
    // 3200 against a best of 3200 gives true. Without a score or a best it is false.
    emit('daily_challenge_completed', {
      score,
      score_bucket: score === null ? null : getDailyScoreBucket(score),
      rank,
      is_personal_best: score !== null && typeof personalBest === 'number' && score >= personalBest,
      prior_submission: isEarlier,
      timeout_count: taps.filter(({ kind }) => kind === 'no-tap-timeout').length,
      avg_accuracy_score: average(perQuestion.map(({ accuracyScore }) => accuracyScore)),
      avg_speed_bonus: average(perQuestion.map(({ speedBonus }) => speedBonus)),
    });
  },
  trackDailySubmitFailed: (error: string, date: string) =>
    emit('daily_challenge_submit_failed', { error: error || 'unknown', date }),
  trackDailyResultShared: (score: number, rank: number | null) =>
    emit('daily_result_shared', { score, rank }),
  trackDailyOpened: (source: string, cardState: string | null) =>
    emit('daily_challenge_opened', { source, card_state: cardState }),
};

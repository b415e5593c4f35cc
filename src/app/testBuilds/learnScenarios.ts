/*
 * Writes learning progress straight into the player's records, or plays rounds to earn it, so that
 * test builds start in a certain state. Each exported function first checks the variant and
 * returns without a change if it doesn't fit. Most then fill records through `setRecords` and save
 * the category's progress afterwards, because that has to cover the new values. The simulation
 * instead sends answers down the same path as a real round, and the reviews also get scheduled
 * tasks.
 */
import { AppConstants } from '@/core/build/AppConstants';
import { DEFAULT_PLAYER_ID, GameMode, GameType, ResultStatus } from '@/core/enumerations';
import { GameSettings } from '@/core/settings/GameSettings';
import { numberUtils } from '@/core/utils/numberUtils';
import { changeProgress } from '@/data/databases';
import { getGameTask } from '@/data/gameTasks';
import { currentDay, nowInSeconds } from '@/data/present';
import { startOfDay } from '@/data/rules/calendar';
import { CONFIGURATION } from '@/data/rules/learningScore';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { LearnScheduleTask } from '@/data/userdata/LearnScheduleTask';
import { LOCAL } from '@/data/userdata/schemas';
import type { UserdataLocation } from '@/data/userdata/UserdataLocation';
import { Logger } from '@/platform/logger';

// Prepares learning progress for test builds. Release builds don't contain this file.

/** Prevents an endless loop when a category never gets complete. */
const MOST_ROUNDS = 1000;

/**
 * Writes the given fields into the record of each location and creates records that don't exist
 * yet. Other fields of a record stay as they are. `valuesOf` gets the position in the passed list,
 * which needn't be the position in the category.
 */
function setRecords(
  locations: readonly QVStaticLocation[],
  valuesOf: (place: number) => Partial<UserdataLocation>,
): void {
  // One change encloses the whole loop, so the records are written together and not one by one.
  changeProgress(() => {
    locations.forEach((location, place) => {
      const record = location.getUserdata(true);
      if (record) Object.assign(record, valuesOf(place));
    });
  });
}

/** All places are learnt except the `remaining` least known ones. */
export function setupAlmostCompleteLevel(category: QVStaticCategory, remaining: number): void {
  // Runs in every build but the release, while the other functions here each need one particular
  // variant.
  if (AppConstants.isVariant('RELEASE')) return;
  // Earlier progress has to go first, or one of the remaining places could already be learnt.
  category.resetLearnMode();
  // The highest influence comes first, so the least known places are at the end and are cut off
  // below: of 30 places with 2 remaining, the first 28 are learnt. `toSorted` copies, so the
  // category keeps its own order. `remaining` must not exceed the number of places.
  const ranking = category.getLocationsFiltered().toSorted((a, b) => b.influence_score - a.influence_score);
  setRecords(ranking.slice(0, ranking.length - remaining), () => ({
    combinedRepetitions: 1,
    combinedScore: CONFIGURATION.COMBINED_SCORE_MAX,
    lastResultStatus: ResultStatus.RIGHT,
    lastSource: LOCAL,
  }));
  QVStaticCategory.saveProgress([category]);
}

/** All places are learnt and due tomorrow. Only the first one is known a little less. */
export function generateLearnScenario(category: QVStaticCategory): void {
  if (!AppConstants.isVariant('TESTING_LEARN_LOCATION_SELECTION')) return;
  // The timestamp is in seconds, and 86,400 of them are one day. With a maximum of 24 the first
  // place gets 20 and all others 24.
  setRecords(category.locations, (place) => ({
    combinedRepetitions: 1,
    sm2_repetitions: 1,
    sm2_repetitionTimestamp: nowInSeconds() + 86_400,
    combinedScore: CONFIGURATION.COMBINED_SCORE_MAX - (place === 0 ? 4 : 0),
  }));
  category.saveLearnPercentage();
}

/** Plays learn rounds until all places are learnt. One of five new places is answered wrong. */
export function simulateLearnMode(category: QVStaticCategory): void {
  if (!AppConstants.isVariant('TESTING_SIMULATE_LEARN_MODE')) return;
  category.resetLearnMode();
  // Taken once, so all rounds are chosen as of the same moment, however long the simulation runs.
  const start = nowInSeconds();
  const repetitions = new Map<string, number>();
  for (let round = 1; round <= MOST_ROUNDS; round++) {
    // Chosen anew in each round, because the answers of the round before change what is left to
    // learn.
    const batch = category.getLearnLocationIds(round, start);
    if (batch.length === 0) Logger.error('[DATA] No locations returned');
    Logger.log(`[DATA] Iteration ${round}`, batch.length);
    for (const [index, locationId] of batch.entries()) {
      const location = QVStaticLocation.getById(locationId);
      if (!location) continue;
      const task = getGameTask(null, index, locationId, category.uuid, GameType.MAP, false);
      // The random number runs from 0 to 9, so 8 and 9 make two of ten answers wrong. It is drawn
      // only for a place without repetitions; any later answer is right.
      const isWrong = location.getCombinedRepetitions() === 0 && numberUtils.getRandomInteger(0, 10) > 7;
      // Even a wrong answer carries the exact coordinate and distance 0. Only `resultStatus` makes
      // it wrong.
      const answer = {
        userId: DEFAULT_PLAYER_ID,
        confirmed: true,
        isConfirming: false,
        coordinate: location.getCoordinates(),
        distance: 0,
        locationId: location.uuid,
        resultStatus: isWrong ? ResultStatus.WRONG : ResultStatus.RIGHT,
      };
      QVStaticLocation.recordAnswerForGameTask(task, answer, GameMode.LEARN);
      const title = location.title_en ?? '';
      repetitions.set(title, (repetitions.get(title) ?? 0) + 1);
    }
    // A missing percentage counts as 0, so the rounds go on.
    const percentage = category.getLearnPercentage() ?? 0;
    Logger.log('[DATA] learnt', percentage);
    // Checked after the round's answers are recorded. An empty batch also ends the loop, since
    // without answers nothing would change.
    if (batch.length === 0 || percentage >= 100) break;
  }
  for (const [title, count] of repetitions) Logger.log(`[DATA] ${title} | ${count}`);
}

/** Learning progress that makes maps colourful, for store pictures. */
export function generateScreenshotData(): void {
  if (!AppConstants.isVariant('SCREENSHOT')) return;
  for (const category of QVStaticCategory.getAll()) {
    // The inner call draws a lower limit from 4 to 19, the outer one a score from there up to 23.
    // With a limit of 10 the score is between 10 and 23, so high scores are more frequent than low
    // ones.
    setRecords(category.locations, () => ({
      lastSource: LOCAL,
      combinedRepetitions: numberUtils.getRandomInteger(1, 4),
      combinedScore: numberUtils.getRandomInteger(numberUtils.getRandomInteger(4, 20), 24),
    }));
    QVStaticCategory.saveProgress([category]);
  }
}

/** Locations and categories by their English titles. */
const TEST_REVIEWS = [
  ['Washington', 'US States'],
  ['Germany', 'Countries in Europe'],
  ['California', 'US States'],
  ['Alps', 'Mountain ranges of the world'],
  ['Greenland', 'Countries of the World'],
  ['Northern Cyprus', 'Countries of the World'],
] as const;

/** Creates some reviews that are due today. */
export function createTestTasks(): void {
  if (!AppConstants.isVariant('TESTING_REPETITION_MODE')) return;
  // Read once, so that records and tasks agree on the day even if midnight passes in between.
  const today = currentDay();
  TEST_REVIEWS.forEach(([locationTitle, categoryTitle], index) => {
    const category = QVStaticCategory.getByTitle(categoryTitle);
    if (!category) return;
    // The title has to fit exactly one place of the category. A review with no match or several is
    // skipped, and the others keep their index from the list.
    const [location, ...others] = category.locations.filter(({ title_en }) => title_en === locationTitle);
    if (!location || others.length > 0) return;
    // The start of today has already passed, so the place is due at once.
    setRecords([location], () => ({ sm2_repetitionTimestamp: startOfDay(today) }));
    const showPins = GameSettings.getShowPins();
    const task = getGameTask(null, index, location.uuid, category.uuid, GameType.MAP, showPins);
    LearnScheduleTask.createFromGameTask(task, today);
  });
}

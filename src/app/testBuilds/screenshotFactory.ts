/*
 * Turns a scene and a locale into a posed round: titles become places of the packaged world, the
 * asked question gets its answers and options, filler questions complete the round, and the map
 * area is worked out. Building has side effects, as it sets the data language and the map version
 * and may write a score into the stored progress. The check for missing titles builds nothing, but
 * it finds places through the same findLocation, so both agree on what exists.
 */
import {
  CountryModes,
  GameRoundType,
  GameStates,
  GameTaskState,
  GameType,
  ResultStatus,
} from '@/core/enumerations';
import type { CoordinateBounds } from '@/core/geo/CoordinateBounds';
import { AppSettings } from '@/core/settings/AppSettings';
import { MapSettings } from '@/core/settings/MapSettings';
import { changeProgress } from '@/data/databases';
import { getGameTask } from '@/data/gameTasks';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import type { PosedRound } from '@/features/game';
import type { DataLanguage } from '@/localisation/localizedString';
import { toBounds, toBox } from '@/map/mapBox';
import { limitLatitudes } from '@/map/zoomRules';
import { Logger } from '@/platform/logger';
import { getAnswerBounds } from '@/quiz/map/roundCamera';
import type { GameAnswer, GameTask } from '@/store/gameRecords';
import {
  getForLocale,
  SCREENSHOT_LOCALES,
  type ScreenshotLocale,
  type ScreenshotScenario,
} from './screenshotScenarios';

/** The number of questions in the round, including the shown one. */
const ROUND = 10;
/**
 * Also the stem of the other ids, which run from "gametask2" to "gametask10".
 */
const CURRENT_TASK = 'gametask';
/**
 * The space around the places of a multiple choice, on each side: a part of their extent, but at least some degrees.
 */
const SURROUNDINGS = { share: 0.35, least: 1.5 };

/** Places have no Hindi names, so the English ones are used. */
const getDataLanguage = (locale: ScreenshotLocale) => {
  // Only the part before the hyphen counts: "en-GB" gives "en".
  const [language] = locale.split('-');
  return (language === 'hi' ? 'en' : language) as DataLanguage;
};

/** Several places have titles like "Tokyo". The one in the category is preferred. */
const findLocation = (title: string, category: QVStaticCategory | null) =>
  category?.locations.find(({ title_en }) => title_en === title) ?? QVStaticLocation.getByTitle(title);

/** Builds the round that a scene shows. Gives null when the packaged world lacks its category or place. */
export function buildScreenshotState(
  scenario: ScreenshotScenario,
  locale: ScreenshotLocale,
): Partial<PosedRound> | null {
  // Both settings are changed before anything is looked up, so they stay changed even when the
  // result is null.
  AppSettings.setDataLanguage(getDataLanguage(locale));
  MapSettings.setMapVersion(scenario.mapVersion);
  const category = QVStaticCategory.getByTitle(getForLocale(scenario.categoryTitle, locale));
  const target = findLocation(getForLocale(scenario.taskLocation, locale), category);
  if (!category || !target) return null;
  const chosen =
    scenario.selectedLocation && findLocation(getForLocale(scenario.selectedLocation, locale), category);
  // The score belongs to the selected place if the scene has one that can be found, otherwise to
  // the asked place. The check is against undefined so that a score of 0 is written too.
  if (scenario.combinedScore !== undefined) setScore(chosen || target, scenario.combinedScore);

  const { gameMode, gameType, showPins, numCorrect, numWrong } = scenario;
  const options = scenario.optionLocations && getForLocale(scenario.optionLocations, locale);
  // Option titles that can't be found are dropped, which leaves fewer options rather than an
  // error. A scene without options gets null, not an empty list.
  const asked: GameTask = {
    ...getGameTask(CURRENT_TASK, 1, target.uuid, category.uuid, gameType, showPins),
    optionLocationIds: options?.flatMap((title) => findLocation(title, category)?.uuid ?? []) ?? null,
    state: scenario.gameTaskState,
    answers: getAnswers(scenario, locale, category, target),
  };
  // Fillers for questions 2 to 10, all about the same place as the asked one. With 5 correct and 2
  // wrong, places 0 to 6 are finished, which are questions 2 to 8, and questions 9 and 10 stay
  // idle. They don't record which were right; the round carries those counts separately.
  const others = Array.from({ length: ROUND - 1 }, (_, place) => {
    const isFinished = place < numCorrect + numWrong;
    const task = getGameTask(
      `${CURRENT_TASK}${place + 2}`,
      place + 2,
      target.uuid,
      category.uuid,
      gameType,
      showPins,
    );
    return { ...task, state: isFinished ? GameTaskState.FINISHED : GameTaskState.IDLE };
  });
  // The asked task goes first into the record, and its string keys keep that order, so it is also
  // the first of the values.
  return {
    gameId: 'screenshot',
    gameState: scenario.gameState,
    settings: {
      categoryId: category.uuid,
      gameMode,
      gameRoundType: GameRoundType.TEN,
      gameType,
      showPins,
      countryMode: CountryModes.HYBRID,
      showTotalScore: false,
    },
    players: Object.fromEntries(scenario.players.map((player) => [player.uuid, player])),
    currentPlayerId: 'player',
    currentGameTaskId: CURRENT_TASK,
    numCorrectGameTasks: numCorrect,
    numWrongGameTasks: numWrong,
    gameTasks: Object.fromEntries([asked, ...others].map((task) => [task.uuid, task])),
    screenshotOverrides: {
      ...scenario.overrides,
      zoomBounds: getPosedBounds(scenario, locale, target, Object.values(asked.answers)),
    },
  };
}

/**
 * Gives the answers by player id, and an empty record when the scene has none. A player whose
 * title can't be found is left out.
 */
function getAnswers(
  { answerLocation }: ScreenshotScenario,
  locale: ScreenshotLocale,
  category: QVStaticCategory,
  target: QVStaticLocation,
): Record<string, GameAnswer> {
  const titles = answerLocation ? getForLocale(answerLocation, locale) : {};
  const answers = Object.entries(titles).flatMap(([userId, title]): GameAnswer[] => {
    const location = findLocation(title, category);
    if (!location) return [];
    // This compares objects, not ids, so it relies on both lookups giving the same instance for
    // the same place.
    const isRight = location === target;
    return [
      {
        userId,
        coordinate: location.getCoordinates(),
        locationId: location.uuid,
        confirmed: true,
        isConfirming: false,
        distance: isRight ? 0 : location.getDistanceTo(target.getCoordinates()),
        resultStatus: isRight ? ResultStatus.RIGHT : ResultStatus.WRONG,
      },
    ];
  });
  return Object.fromEntries(answers.map((answer) => [answer.userId, answer]));
}

/** Gives null when the map chooses its view itself. */
function getPosedBounds(
  { gameType, gameState, zoomBounds }: ScreenshotScenario,
  locale: ScreenshotLocale,
  target: QVStaticLocation,
  answers: readonly GameAnswer[],
): CoordinateBounds | undefined {
  // An area given by the scene wins over the calculated one.
  const posed = zoomBounds && getForLocale(zoomBounds, locale);
  if (posed) return toBounds(posed);
  // Only the results of a multiple choice get a calculated area; undefined leaves the view to the
  // map.
  if (gameType !== GameType.OPTIONS || gameState !== GameStates.ROUND_RESULTS) return undefined;
  const bounds = getAnswerBounds({ target, countryMode: CountryModes.HYBRID }, answers);
  if (!bounds) return undefined;
  const [west, south, east, north] = toBox(bounds);
  // Extents in degrees: a box 20 wide and 2 high gets max(7, 1.5) = 7 on the left and right and
  // max(0.7, 1.5) = 1.5 above and below, so it becomes 34 by 5. The minimum keeps small or flat
  // boxes from filling the picture.
  const x = Math.max((east - west) * SURROUNDINGS.share, SURROUNDINGS.least);
  const y = Math.max((north - south) * SURROUNDINGS.share, SURROUNDINGS.least);
  return toBounds(limitLatitudes([west - x, south - y, east + x, north + y]));
}

/**
 * Overwrites the score in the stored progress of the place, together with a fixed number of
 * repetitions. Nothing is written if there is no record.
 */
function setScore(location: QVStaticLocation, combinedScore: number): void {
  changeProgress(() => {
    const record = location.getUserdata(true);
    if (record) Object.assign(record, { combinedScore, combinedRepetitions: 3 });
  });
}

/** Finds the titles of the scenes that don't exist in the packaged world, with scene, locale and purpose. */
export function findMissingTitles(scenarios: readonly ScreenshotScenario[]): string[] {
  // The entries are ordered by scene, then by locale, so a title missing in several locales is
  // listed once for each.
  return scenarios.flatMap((scenario) =>
    SCREENSHOT_LOCALES.flatMap((locale) => {
      const categoryTitle = getForLocale(scenario.categoryTitle, locale);
      const category = QVStaticCategory.getByTitle(categoryTitle);
      // Without a category the places are still looked up in the whole world. A place outside the
      // category counts as found, just as it does when building.
      const missing = getPlaces(scenario, locale).filter(([, title]) => !findLocation(title, category));
      const entries = category ? missing : [['category', categoryTitle], ...missing];
      return entries.map(([use, title]) => `${scenario.id} | ${locale} | ${use}: "${title}"`);
    }),
  );
}

/** The titles of all places in a scene, with their purposes. */
function getPlaces(
  { players, taskLocation, answerLocation, optionLocations, selectedLocation }: ScreenshotScenario,
  locale: ScreenshotLocale,
): [use: string, title: string][] {
  // The player id is added to the purpose only if the scene has several players, where it tells
  // whose answer is meant.
  const answers = Object.entries(answerLocation ? getForLocale(answerLocation, locale) : {});
  const options = optionLocations ? getForLocale(optionLocations, locale) : [];
  return [
    ['taskLocation', getForLocale(taskLocation, locale)],
    ...answers.map(([playerId, title]): [string, string] => [
      players.length > 1 ? `answerLocation[${playerId}]` : 'answerLocation',
      title,
    ]),
    ...options.map((title): [string, string] => ['optionLocation', title]),
    ...(selectedLocation
      ? [['selectedLocation', getForLocale(selectedLocation, locale)] satisfies [string, string]]
      : []),
  ];
}

/** Logs at the start which titles are missing. */
export function validateScenarios(scenarios: readonly ScreenshotScenario[]): boolean {
  // Missing titles are logged and reported as false, not thrown, so the caller decides whether to
  // go on.
  const missing = findMissingTitles(scenarios);
  if (missing.length === 0) {
    Logger.log('[Screenshot] ✅ All scenario data validated');
    return true;
  }
  Logger.error(`[Screenshot] ❌ ${missing.length} missing entries:`);
  for (const entry of missing) Logger.error(`  → ${entry}`);
  return false;
}

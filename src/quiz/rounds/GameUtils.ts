import {
  type CountryModes,
  DEFAULT_PLAYER_ID,
  type GameMode,
  GameType,
  MapType,
  ResultStatus,
} from '@/core/enumerations';
import type { Coordinate } from '@/core/geo/CoordinateBounds';
import { MapUtils } from '@/core/geo/MapUtils';
import { getTapTolerance } from '@/core/geo/tapTolerance';
import { arrayUtils } from '@/core/utils/arrayUtils';
import { getGameTask } from '@/data/gameTasks';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import type { ResultsLocation } from '@/map/ResultsLocation';
import { Logger } from '@/platform/logger';
import type { GameAnswer, GameTask } from '@/store/gameRecords';
import { getAskedCapital } from './getAskedCapital';
import { gradeAnswer } from './grading';
import { getStartButton } from './startButton';

export interface AnswerResult {
  /** Metres; 0 when right. */
  distance: number;
  resultStatus: ResultStatus;
  /** The place that was answered with; the asked one when right, and none if a tap missed every place. */
  locationId?: string;
  /** The point that was answered with. If a tap counts as right, it is the asked place. */
  coordinate: Coordinate;
}

/** The number of options in a quiz question, the right one included. */
const QUIZ_OPTIONS = 4;

/** One question for each location, in their order, by uuid. Unknown locations are left out. */
function getGameTasksFromLocationIds(
  locationIds: readonly string[],
  categoryId: string,
  gameType: GameType,
  showPins: boolean,
): Record<string, GameTask> {
  const tasks: Record<string, GameTask> = {};
  locationIds.forEach((locationId, index) => {
    if (!QVStaticLocation.getById(locationId)) {
      const problem = locationId ? 'missing_location' : 'missing_location_id';
      Logger.warn(`[GAME] GameUtils:getGameTasksFromLocationIds:${problem}`, { locationId, categoryId });
      return;
    }
    const task = getGameTask(null, index, locationId, categoryId, gameType, showPins);
    tasks[task.uuid] = task;
  });
  return tasks;
}

/**
 * Grades an answer. Online rounds don't accept close answers: there a tap on no place has to hit the asked one exactly.
 */
function getResult(
  tap: Coordinate,
  tappedId: string | null | undefined,
  targetCoordinate: Coordinate,
  targetId: string | null | undefined,
  categoryId: string | null | undefined,
  closeness: boolean,
  countryMode: CountryModes,
): AnswerResult {
  const asked = QVStaticLocation.getById(targetId);
  const tapped = QVStaticLocation.getById(tappedId);
  const capital = getAskedCapital(asked, countryMode);
  const target = capital ?? asked;
  const goal = capital?.getCoordinates() ?? targetCoordinate;
  const coordinate = getAskedCapital(tapped, countryMode)?.getCoordinates() ?? tap;

  const namesPlace = Boolean(tappedId);
  const isTarget = namesPlace && (tappedId === targetId || (asked !== null && tapped?.isPartOf(asked)));
  const measure = () =>
    target?.getDistanceTo(coordinate) ?? MapUtils.distanceBetweenCoordinates(goal, coordinate);
  const distance = isTarget ? 0 : measure();
  const threshold =
    closeness && !namesPlace
      ? getTapTolerance(QVStaticCategory.getById(categoryId)?.mapType ?? MapType.WORLD)
      : 0;

  const resultStatus = gradeAnswer({ distance, namesPlace, threshold });
  if (resultStatus === ResultStatus.RIGHT) {
    return {
      distance: 0,
      resultStatus,
      locationId: targetId ?? undefined,
      coordinate: namesPlace ? coordinate : goal,
    };
  }
  return { distance, resultStatus, locationId: tappedId ?? undefined, coordinate };
}

function getResultForGameAnswer(
  task: GameTask,
  answer: GameAnswer,
  closeness: boolean,
  countryMode: CountryModes,
): AnswerResult {
  const { locationId, categoryId } = task;
  const target = QVStaticLocation.getById(locationId)?.getCoordinates() ?? answer.coordinate;
  return getResult(
    answer.coordinate,
    answer.locationId,
    target,
    locationId,
    categoryId,
    closeness,
    countryMode,
  );
}

/** The options of a question, the asked place among them; null if it is answered on the bare map. */
function generateLocationOptions(
  categoryId: string,
  locationId: string,
  gameType: GameType,
  showPins: boolean,
  gameMode: GameMode,
): string[] | null {
  const category = QVStaticCategory.getById(categoryId);
  const location = QVStaticLocation.getById(locationId);
  if (!category || !location) return null;
  if (gameType === GameType.MAP && (category.isBoundaryCategory || !showPins)) return null;

  const others = location.getLocationOptionsForCategory(category, gameMode, gameType);
  const ids = [...others, location].map(({ uuid }) => uuid);
  const isEnough = gameType === GameType.OPTIONS ? ids.length === QUIZ_OPTIONS : ids.length > 1;
  if (isEnough) return arrayUtils.shuffle(ids);
  Logger.log(
    '[GAME] GameManager:generateLocationOptions:Location options not 4',
    category.title,
    location.title,
  );
  return null;
}

/** The places of a round, each once, with the latest answer first. */
function getResultsLocations(finishedTasks: readonly GameTask[]): ResultsLocation[] {
  const seen = new Set<string>();
  return finishedTasks
    .toSorted((a, b) => b.timestampAnswered - a.timestampAnswered)
    .flatMap(({ uuid, locationId, categoryId, answers }) => {
      const location = QVStaticLocation.getById(locationId);
      if (!location || seen.has(locationId)) return [];
      seen.add(locationId);
      const answer: GameAnswer | undefined = answers[DEFAULT_PLAYER_ID];
      return {
        uuid,
        location,
        category: QVStaticCategory.getById(categoryId),
        resultStatus: answer?.resultStatus,
        distance: answer?.distance,
      };
    });
}

/** Questions, grading and results, for every kind of round. */
export const GameUtils = {
  getGameTask,
  getGameTasksFromLocationIds,
  getResult,
  getResultForGameAnswer,
  generateLocationOptions,
  getStartButton,
  getResultsLocations,
};

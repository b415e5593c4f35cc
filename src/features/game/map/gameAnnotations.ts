/*
 * Works out the markers of a question from a plain description of it, without touching the store.
 * getGameAnnotations picks the builders by state and mode: pins while the question is open,
 * answers and solution afterwards, and small nearby places on top if they are wanted. The builders
 * may return null entries, which are removed at the end.
 */
import {
  AnnotationTypes,
  type CountryModes,
  GameMode,
  GameStates,
  GameType,
  ResultStatus,
} from '@/core/enumerations';
import type { MapAnnotation } from '@/core/geo/MapAnnotation';
import { MapConstants } from '@/core/geo/MapConstants';
import { MapUtils } from '@/core/geo/MapUtils';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { getPlayerAnnotations } from '@/quiz/map/playerAnnotations';
import { getShownPlace } from '@/quiz/map/shownPlace';
import type { GameAnswer, GamePlayer, GameTask } from '@/store/gameRecords';

/** What the markers of a question follow from. */
export interface AnnotatedTask {
  task: GameTask;
  /** The current player's. */
  answer: GameAnswer | null;
  gameState: GameStates;
  gameMode: GameMode | undefined;
  players: Readonly<Record<string, GamePlayer>>;
  /** Pins to choose from; null when there are none on the map. */
  optionPins: readonly QVStaticLocation[] | null;
  countryMode: CountryModes;
  showsNearby: boolean;
}

/**
 * Null stands for a marker that is not there, so builders need not filter for themselves.
 */
type Markers = (MapAnnotation | null)[];

/**
 * Upper end of how many neighbours are asked for around the target.
 */
const NEARBY = 10;
const FLAG_HEIGHT = MapConstants.ANNOTATION_DIMENSIONS.HEIGHT_RESULT_FLAG;

/**
 * Statuses without an entry fall back to PIN_USER. The WRONG pin is used only if the wrong place
 * cannot be found, as it is named otherwise.
 */
const ANSWER_PINS: Partial<Record<ResultStatus, AnnotationTypes>> = {
  [ResultStatus.RIGHT]: AnnotationTypes.PIN_USER_RIGHT,
  [ResultStatus.WRONG]: AnnotationTypes.PIN_USER_WRONG,
};

/** All markers of a question in its present state. */
export function getGameAnnotations(scene: AnnotatedTask): MapAnnotation[] {
  const target = QVStaticLocation.getById(scene.task.locationId);
  const showsResult = scene.gameState === GameStates.ROUND_RESULTS;
  const markers: Markers = [];
  if (scene.gameState === GameStates.ACTIVE) markers.push(...getPinAnnotations(scene, target));
  if (scene.gameMode === GameMode.LOCAL_MULTIPLAYER) {
    // Answers of several players are held back until the results; a reveal adds none of them.
    if (showsResult) markers.push(...getMultiplayerAnnotations(scene, target));
  } else if (showsResult || scene.gameState === GameStates.REVEALED) {
    markers.push(...getSingleplayerAnnotations(scene, target));
  }
  if (scene.showsNearby && (showsResult || scene.gameState === GameStates.REVEALED)) {
    markers.push(...getNearbyLocationAnnotations(scene.task, target));
  }
  return markers.filter((marker) => marker !== null);
}

/** The question itself: what was tapped, what can be tapped, or the place that has to be named. */
function getPinAnnotations(
  { task, answer, optionPins, countryMode }: AnnotatedTask,
  target: QVStaticLocation | null,
): Markers {
  // Here the place is given and its name is asked for, so it is marked by one pin and taps get
  // none.
  if (task.gameType === GameType.OPTIONS) {
    if (!target) return [];
    const { coordinate } = getShownPlace(target, countryMode);
    const uuid = `locationoption-${target.uuid}`;
    return [MapUtils.getPinAnnotation(AnnotationTypes.PIN_LOCATION, coordinate, target.uuid, uuid)];
  }
  // The chosen option is left out because the player's own pin takes its spot: of Germany, France
  // and Spain with Spain chosen, two remain.
  const options = (optionPins ?? [])
    .filter(({ uuid }) => uuid !== answer?.locationId)
    .map((option) =>
      MapUtils.getPinAnnotation(
        AnnotationTypes.PIN_OPTION,
        option.getCoordinates(),
        option.uuid,
        `locationoption-${option.uuid}`,
      ),
    );
  // The id stays the same from tap to tap while the question is open. In the results it carries
  // the task's index instead, such as "3-answer", so the markers of two questions stay apart.
  const own =
    answer &&
    MapUtils.getPinAnnotation(AnnotationTypes.PIN_USER, answer.coordinate, 'answer', 'user-pin-answer');
  return [own, ...options];
}

function getSingleplayerAnnotations(
  { task, answer, countryMode }: AnnotatedTask,
  target: QVStaticLocation | null,
): Markers {
  const markers: Markers = [];
  if (answer) markers.push(getAnswerAnnotation(answer, `${task.index}-answer`, countryMode));
  // A right answer already marks the place. Without an answer the status is undefined, which is
  // not RIGHT, so a revealed question shows its place here.
  if (target && answer?.resultStatus !== ResultStatus.RIGHT) {
    const { coordinate } = getShownPlace(target, countryMode);
    const type = AnnotationTypes.PIN_LOCATION_RESULTS;
    markers.push(MapUtils.getPinAnnotation(type, coordinate, 'location', `${task.index}-location`));
  }
  return markers;
}

/** A wrong place is named, so that the player learns it too; any other answer is a pin. */
function getAnswerAnnotation(
  { coordinate, distance, locationId, resultStatus }: GameAnswer,
  uuid: string,
  countryMode: CountryModes,
): MapAnnotation | null {
  // Only a wrong answer is looked up; one that hit no place, or an unknown one, stays null and
  // becomes a pin.
  const location = resultStatus === ResultStatus.WRONG ? QVStaticLocation.getById(locationId) : null;
  if (!location) {
    const type = ANSWER_PINS[resultStatus] ?? AnnotationTypes.PIN_USER;
    return MapUtils.getPinAnnotation(type, coordinate, 'answer', uuid);
  }
  // The title follows the country mode: France is named "Paris (France)" when capitals are asked.
  // The marker still stands at the answer's coordinate.
  const { title } = getShownPlace(location, countryMode);
  return MapUtils.getResultAnnotation(uuid, resultStatus, title, distance, coordinate, ...getFlag(location));
}

function getMultiplayerAnnotations(
  { task, players, countryMode }: AnnotatedTask,
  target: QVStaticLocation | null,
): Markers {
  // Answers know only the user's id, so the name is added here; an unknown user gets an empty one.
  const answers = Object.values(task.answers).map((answer) => ({
    ...answer,
    username: players[answer.userId]?.username ?? '',
  }));
  // Players who chose the same place share one marker. The callback builds the one for a player
  // whose answer lies beside all places, labelled with the name.
  return getPlayerAnnotations(answers, target, countryMode, (tap) =>
    MapUtils.getResultAnnotation(
      `${tap.userId}-answer`,
      tap.resultStatus,
      tap.username,
      tap.distance,
      tap.coordinate,
    ),
  );
}

/**
 * The fixed pair of view and width can be spread as the last two arguments of getResultAnnotation.
 */
const getFlag = (location: QVStaticLocation) =>
  [location.getCountryFlagView(FLAG_HEIGHT), location.getCountryFlagWidth(FLAG_HEIGHT)] as const;

function getNearbyLocationAnnotations(task: GameTask, target: QVStaticLocation | null): Markers {
  const category = QVStaticCategory.getById(task.categoryId);
  if (!category || !target) return [];
  // Answers without a place are dropped: France, none and Spain give two ids.
  const answered = Object.values(task.answers).flatMap(({ locationId }) => locationId ?? []);
  return target
    .getClosestLocationsForCategory(category, answered, NEARBY)
    .map((location) =>
      MapUtils.getSmallLocationAnnotation(
        `${location.uuid}-small-location`,
        location.title,
        location.getCoordinates(),
      ),
    );
}

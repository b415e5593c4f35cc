import { type CountryModes, GameStates, GameType, MapType, ResultStatus } from '@/core/enumerations';
import type { Coordinate, ZoomBounds } from '@/core/geo/CoordinateBounds';
import { MapUtils } from '@/core/geo/MapUtils';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import type { MapViewManager } from '@/map/MapViewManager';
import { type ResultsScene, zoomToResults } from '@/map/resultsZoom';
import { getZoomBounds } from '@/map/zoomRules';
import { getShownPlace } from '@/quiz/map/shownPlace';
import type { GameAnswer, GameTask } from '@/store/gameRecords';

/** Maps of more than one country, and the one country that is as large. */
const CONTINENTS: readonly MapType[] = [
  MapType.EUROPE,
  MapType.AFRICA,
  MapType.ASIA,
  MapType.AMERICA_NORTH,
  MapType.AMERICA_SOUTH,
  MapType.OCEANIA,
  MapType.MIDDLE_EAST,
  MapType.NORTH_AFRICA,
  MapType.USA,
];

interface Question {
  category: QVStaticCategory;
  task: GameTask | null;
  countryMode: CountryModes;
}

/** Moves the camera to what a state of the round has to show. Other states leave it where it is. */
export async function zoomForGameState(
  map: MapViewManager,
  gameState: GameStates,
  { category, task, countryMode }: Question,
): Promise<void> {
  const target = QVStaticLocation.getById(task?.locationId);
  if (gameState === GameStates.ACTIVE) {
    await zoomToQuestion(map, category, task?.gameType === GameType.OPTIONS ? target : null);
  } else if (gameState === GameStates.REVEALED) {
    map.defaultZoom(null, 'revealed');
    await map.zoomMapToZoomBounds(true, target && getTargetBounds(target));
  } else if (gameState === GameStates.ROUND_RESULTS && task) {
    await zoomToResults(map, getResultsScene(category, task, target, countryMode));
  }
}

/** `named`: the place that the player has to name, and so must see. */
async function zoomToQuestion(
  map: MapViewManager,
  category: QVStaticCategory,
  named: QVStaticLocation | null,
): Promise<void> {
  const box = named && (named.getBounds() ?? toBox(named.getCoordinates()));
  if (box && category.mapType === MapType.WORLD) {
    await map.zoomToPaddedBounds(box, false);
    return;
  }
  map.defaultZoom(null, 'startRound');
  const visible = box && (await map.getVisibleBounds());
  if (!visible || MapUtils.checkBoundsIntersect(visible, box)) return;
  const { longitude, latitude } = named.getCoordinates();
  map.setCamera({ center: [longitude, latitude] }, true, null, 'optionsLocationPan');
}

const toBox = (coordinate: Coordinate) => ({ ne: coordinate, sw: coordinate });

const getTargetBounds = (target: QVStaticLocation): ZoomBounds | null =>
  getZoomBounds([target.getCoordinates()], [target.getMixedBounds()]);

function getResultsScene(
  { mapType }: QVStaticCategory,
  { answers, gameType }: GameTask,
  target: QVStaticLocation | null,
  countryMode: CountryModes,
): ResultsScene {
  const given = Object.values(answers);
  const misses = given.filter(({ resultStatus }) => resultStatus !== ResultStatus.RIGHT);
  const isChoice = gameType === GameType.OPTIONS;
  const place = target && getShownPlace(target, countryMode).coordinate;
  const markers = given.map(({ coordinate }) => coordinate);
  const areas = given.map(getAnsweredArea);
  if (target && place && misses.length === given.length) {
    markers.push(place);
    areas.push(target.getMixedBounds());
  }
  const getNameLength = ({ locationId }: GameAnswer) => {
    const location = QVStaticLocation.getById(locationId);
    return location ? getShownPlace(location, countryMode).title.length : 0;
  };
  return {
    longestName: Math.max(0, ...misses.map(getNameLength)),
    points: [...(place ? [place] : []), ...misses.map(({ coordinate }) => coordinate)],
    zoomBounds: getZoomBounds(markers, areas),
    map: mapType === MapType.WORLD ? 'world' : CONTINENTS.includes(mapType) ? 'continent' : 'country',
    growOnly: isChoice,
    hasMiss: !isChoice && misses.length > 0,
  };
}

const getAnsweredArea = ({ locationId, coordinate }: GameAnswer) =>
  QVStaticLocation.getById(locationId)?.getMixedBounds() ?? coordinate;

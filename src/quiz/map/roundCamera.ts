import { type CountryModes, MapType, ResultStatus } from '@/core/enumerations';
import type { Coordinate, CoordinateBounds, ZoomBounds } from '@/core/geo/CoordinateBounds';
import { MapUtils } from '@/core/geo/MapUtils';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import type { MapViewManager } from '@/map/MapViewManager';
import { type ResultsScene, zoomToResults } from '@/map/resultsZoom';
import { getZoomBounds } from '@/map/zoomRules';
import { getShownPlace } from './shownPlace';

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

/** What the camera has to know of a question. */
export interface Question {
  category: QVStaticCategory;
  /** The place that is asked for. */
  target: QVStaticLocation | null;
  countryMode: CountryModes;
  /** The place is shown and has to be named. */
  isChoice: boolean;
}

export interface ShownAnswer {
  coordinate: Coordinate;
  locationId?: string | null;
  resultStatus: ResultStatus;
}

/** What a question starts with. */
export async function zoomToQuestion(
  map: MapViewManager,
  { category, target, isChoice }: Question,
): Promise<void> {
  const named = isChoice ? target : null;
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

/** Shows a place that the player gave up. */
export async function zoomToRevealed(map: MapViewManager, target: QVStaticLocation | null): Promise<void> {
  map.defaultZoom(null, 'revealed');
  const bounds = target && getZoomBounds([target.getCoordinates()], [target.getMixedBounds()]);
  await map.zoomMapToZoomBounds(true, bounds);
}

/** Shows how the answers lie to the place that was asked for. */
export async function zoomToAnswers(
  map: MapViewManager,
  question: Question,
  answers: readonly ShownAnswer[],
  /** What the question showed, to be kept in view. */
  questionBounds?: CoordinateBounds | null,
): Promise<void> {
  await zoomToResults(map, { ...getScene(question, answers), questionBounds });
}

const toBox = (coordinate: Coordinate) => ({ ne: coordinate, sw: coordinate });

function getScene(
  { category: { mapType }, target, countryMode, isChoice }: Question,
  answers: readonly ShownAnswer[],
): ResultsScene {
  const misses = answers.filter(({ resultStatus }) => resultStatus !== ResultStatus.RIGHT);
  const place = target && getShownPlace(target, countryMode).coordinate;
  const getNameLength = ({ locationId }: ShownAnswer) => {
    const location = QVStaticLocation.getById(locationId);
    return location ? getShownPlace(location, countryMode).title.length : 0;
  };
  return {
    longestName: Math.max(0, ...misses.map(getNameLength)),
    points: [...(place ? [place] : []), ...misses.map(({ coordinate }) => coordinate)],
    zoomBounds: getAnswerBounds({ target, countryMode }, answers),
    map: mapType === MapType.WORLD ? 'world' : CONTINENTS.includes(mapType) ? 'continent' : 'country',
    growOnly: isChoice,
    hasMiss: !isChoice && misses.length > 0,
  };
}

/** Around all answers, and around the asked place if nobody found it. */
export function getAnswerBounds(
  { target, countryMode }: Pick<Question, 'target' | 'countryMode'>,
  answers: readonly ShownAnswer[],
): ZoomBounds | null {
  const markers = answers.map(({ coordinate }) => coordinate);
  const areas = answers.map(getAnsweredArea);
  const isFound = answers.some(({ resultStatus }) => resultStatus === ResultStatus.RIGHT);
  if (target && !isFound) {
    markers.push(getShownPlace(target, countryMode).coordinate);
    areas.push(target.getMixedBounds());
  }
  return getZoomBounds(markers, areas);
}

const getAnsweredArea = ({ locationId, coordinate }: ShownAnswer) =>
  QVStaticLocation.getById(locationId)?.getMixedBounds() ?? coordinate;

import { MapType, ResultStatus } from '@/core/enumerations';
import type { Coordinate, ZoomBounds } from '@/core/geo/CoordinateBounds';
import { MapUtils } from '@/core/geo/MapUtils';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import type { MapViewManager } from '@/map/MapViewManager';
import { joinBoxes, toBounds, toBox } from '@/map/mapBox';
import { PIN_SIZE } from '@/map/markers/PinAnnotation';
import { type ResultsScene, zoomToResults } from '@/map/resultsZoom';
import { getSpreads, getZoomBounds, widenBox } from '@/map/zoomRules';
import type { Round, RoundAnswer } from '../rounds/Round';
import { getOptionPins } from './roundScene';
import { getShownPlace } from './shownPlace';
import { getWorldPart } from './worldParts';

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

/** The least that a map shows around pins, as a share of its region. */
const CLOSEST = 0.3;

/** Keeps the camera on what a round has to show. Between questions it stays where it is. */
export async function zoomToRound(map: MapViewManager, round: Round): Promise<void> {
  if (round.phase === 'asking') await zoomToQuestion(map, round);
  if (round.phase === 'revealed') await zoomToRevealed(map, round.target);
  if (round.phase === 'result') await zoomToResults(map, getResultsScene(round));
}

/** What a question starts with: its answer is on the screen, as the place to name, as a pin, or somewhere to be found. */
async function zoomToQuestion(map: MapViewManager, round: Round): Promise<void> {
  const { category, target, isChoice } = round;
  const pins = getOptionPins(round);
  if (pins && pins.length > 0) {
    zoomToPins(map, pins);
    return;
  }
  const place = target && (target.getBounds() ?? toPoint(target.getCoordinates()));
  if (place && category?.mapType === MapType.WORLD) {
    if (isChoice) await map.zoomToPaddedBounds(place, false);
    else map.fitBounds(toBounds(getWorldPart(target.getCoordinates())), false, 'startRound');
    return;
  }
  map.defaultZoom(null, 'startRound');
  const visible = await map.getVisibleBounds();
  if (!place || !visible || MapUtils.checkBoundsIntersect(visible, place)) return;
  // Some places lie far off the region of their map, such as Hawaii.
  map.fitBounds(toBounds(joinBoxes(getRegion(map), toBox(place))), false, 'startRound');
}

/** The nearer they stand, the closer the map comes, but never so near that nobody knows where they are. */
function zoomToPins(map: MapViewManager, pins: readonly QVStaticLocation[]): void {
  const around = MapUtils.generateVisibleBounds(pins.map((pin) => pin.getCoordinates()));
  if (!around) return;
  const region = getSpreads(getRegion(map));
  const least = { latitude: region.latitude * CLOSEST, longitude: region.longitude * CLOSEST };
  const { paddingTop, paddingRight, paddingBottom, paddingLeft } = map.zoomPadding;
  map.fitBounds(toBounds(widenBox(toBox(around), least)), false, 'startRound', {
    paddingTop: paddingTop + PIN_SIZE.height,
    paddingRight: paddingRight + PIN_SIZE.width / 2,
    paddingBottom,
    paddingLeft: paddingLeft + PIN_SIZE.width / 2,
  });
}

/** Shows a place that the player gave up. */
async function zoomToRevealed(map: MapViewManager, target: QVStaticLocation | null): Promise<void> {
  map.defaultZoom(null, 'revealed');
  const bounds = target && getZoomBounds([target.getCoordinates()], [target.getMixedBounds()]);
  await map.zoomMapToZoomBounds(true, bounds);
}

const toPoint = (coordinate: Coordinate) => ({ ne: coordinate, sw: coordinate });
const getRegion = (map: MapViewManager) => toBox(map.mapStyleFactory.getZoomInfo().coordinateBounds);

/** How the answers lie to the place that was asked for. */
function getResultsScene({ category, target, countryMode, isChoice, answers }: Round): ResultsScene {
  const mapType = category?.mapType ?? MapType.WORLD;
  const misses = answers.filter(({ resultStatus }) => resultStatus !== ResultStatus.RIGHT);
  const place = target && getShownPlace(target, countryMode).coordinate;
  const getNameLength = ({ locationId }: AnswerPlace) => {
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

type AnswerPlace = Pick<RoundAnswer, 'coordinate' | 'locationId' | 'resultStatus'>;

/** Around all answers, and around the asked place if nobody found it. */
export function getAnswerBounds(
  { target, countryMode }: Pick<Round, 'target' | 'countryMode'>,
  answers: readonly AnswerPlace[],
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

const getAnsweredArea = ({ locationId, coordinate }: AnswerPlace) =>
  QVStaticLocation.getById(locationId)?.getMixedBounds() ?? coordinate;

import { MapType, ResultStatus } from '@/core/enumerations';
import type { ZoomBounds } from '@/core/geo/CoordinateBounds';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import type { MapViewManager } from '@/map/MapViewManager';
import { toBounds } from '@/map/mapBox';
import { type ResultsScene, zoomToResults } from '@/map/resultsZoom';
import { getZoomBounds } from '@/map/zoomRules';
import type { Round, RoundAnswer } from '../rounds/Round';
import { getQuestionView } from './questionView';
import { getShownPlace } from './shownPlace';

/** Maps that show a continent, and that of the USA, which is as large. */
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

/**
 * Moves the camera to what the current phase of a round shows. Between questions it doesn't move. A result keeps the
 * player's view of the question as far as it can; with `isAnew` it starts from the question's own.
 */
export async function zoomToRound(map: MapViewManager, round: Round, isAnew = false): Promise<void> {
  const { phase, target } = round;
  const { width, height, zoomPadding } = map;
  if (phase === null || !width || !height) return;
  if (phase !== 'result' || isAnew) {
    const { box, padding } = getQuestionView(round, { width, height, padding: zoomPadding });
    map.fitBounds(toBounds(box), false, phase, padding);
  }
  if (phase === 'result') await zoomToResults(map, getResultsScene(round));
  if (phase !== 'revealed' || !target) return;
  // A place that the player has given up is shown from nearer by.
  await map.zoomMapToZoomBounds(true, getZoomBounds([target.getCoordinates()], [target.getMixedBounds()]));
}

/** What the camera has to know about the answers and the asked place. */
export function getResultsScene(round: Round): ResultsScene {
  const { category, target, countryMode, isChoice, answers, hasPlayers } = round;
  const mapType = category?.mapType ?? MapType.WORLD;
  const misses = answers.filter(({ resultStatus }) => resultStatus !== ResultStatus.RIGHT);
  const isFoundByAll = answers.length > 0 && misses.length === 0;
  const place = target && getShownPlace(target, countryMode).coordinate;
  // A player alone who has found the place sees a pin at the touched point. Russia's middle lies far from Europe.
  const marked = isFoundByAll && !hasPlayers ? answers[0].coordinate : place;
  const named = misses.map(({ locationId }) => QVStaticLocation.getById(locationId));
  // The marker of the asked place also shows the names of the players who have found it.
  if (hasPlayers) named.push(target);
  const lengths = named.map((place) => (place ? getShownPlace(place, countryMode).title.length : 0));
  return {
    longestName: Math.max(0, ...lengths),
    points: [...(marked ? [marked] : []), ...misses.map(({ coordinate }) => coordinate)],
    zoomBounds: getAnswerBounds({ target, countryMode }, answers),
    map: mapType === MapType.WORLD ? 'world' : CONTINENTS.includes(mapType) ? 'continent' : 'country',
    growOnly: isChoice || isFoundByAll,
    hasMiss: !isChoice && misses.length > 0,
  };
}

type AnswerPlace = Pick<RoundAnswer, 'coordinate' | 'locationId' | 'resultStatus'>;

/** The bounds of all answers, and of the asked place if nobody found it. */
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

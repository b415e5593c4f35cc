import { type CountryModes, ResultStatus } from '@/core/enumerations';
import type { AnnotationPlayer, MapAnnotation } from '@/core/geo/MapAnnotation';
import { MapConstants } from '@/core/geo/MapConstants';
import { MapUtils } from '@/core/geo/MapUtils';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import type { RoundAnswer } from '../rounds/Round';
import { getShownPlace } from './shownPlace';

interface PlaceGroup {
  resultStatus: ResultStatus;
  players: AnnotationPlayer[];
}

const FLAG_HEIGHT = MapConstants.ANNOTATION_DIMENSIONS.HEIGHT_RESULT_FLAG;

/**
 * The markers for a question that several players answered: one for each chosen place with everybody who chose it, one
 * for each tap that hit no place, and the asked place if nobody found it.
 */
export function getPlayerAnnotations(
  answers: readonly RoundAnswer[],
  target: QVStaticLocation | null,
  countryMode: CountryModes,
): MapAnnotation[] {
  const taps: (MapAnnotation | null)[] = [];
  const groups = new Map<QVStaticLocation, PlaceGroup>();
  for (const answer of answers) {
    const { userId, username, distance, resultStatus } = answer;
    const location = QVStaticLocation.getById(answer.locationId);
    if (!location) {
      taps.push(markTap(answer));
      continue;
    }
    const group = groups.get(location) ?? { resultStatus, players: [] };
    group.players.push({ userId, username, distance });
    groups.set(location, group);
  }

  const places = [...groups].map(([location, { resultStatus, players }]) => {
    const { title, coordinate } = getShownPlace(location, countryMode);
    const uuid = `${location.uuid}-answer`;
    const flag = getFlag(location);
    return MapUtils.getMultiplayerResultAnnotation(uuid, resultStatus, title, coordinate, players, ...flag);
  });
  const isFound = [...groups.values()].some(({ resultStatus }) => resultStatus === ResultStatus.RIGHT);
  const missed = target && !isFound ? markTarget(target, countryMode) : null;
  return [...taps, ...places, missed].filter((marker) => marker !== null);
}

/**
 * A tap that hit no place is marked with its player's name. In games with points, the player who got one stands out.
 */
function markTap({ userId, username, resultStatus, distance, coordinate, score }: RoundAnswer) {
  const marker = [`${userId}-answer`, resultStatus, username, distance, coordinate] as const;
  return score === undefined
    ? MapUtils.getResultAnnotation(...marker)
    : MapUtils.getPlayerAnnotation(...marker, score);
}

function markTarget(target: QVStaticLocation, countryMode: CountryModes): MapAnnotation | null {
  const { title, coordinate } = getShownPlace(target, countryMode);
  const uuid = `${target.uuid}-result-annotation`;
  return MapUtils.getResultAnnotation(uuid, ResultStatus.RIGHT, title, 0, coordinate, ...getFlag(target));
}

const getFlag = (location: QVStaticLocation) =>
  [location.getCountryFlagView(FLAG_HEIGHT), location.getCountryFlagWidth(FLAG_HEIGHT)] as const;

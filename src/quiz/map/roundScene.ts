import { AnnotationTypes, ResultStatus } from '@/core/enumerations';
import type { Coordinate } from '@/core/geo/CoordinateBounds';
import type { MapAnnotation } from '@/core/geo/MapAnnotation';
import { MapConstants } from '@/core/geo/MapConstants';
import { MapUtils } from '@/core/geo/MapUtils';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import type { Window } from '@/map/zoomRules';
import { getAskedCapital } from '../rounds/getAskedCapital';
import type { Round, RoundAnswer } from '../rounds/Round';
import type { Highlighted } from './Highlights';
import { getPlayerAnnotations } from './playerAnnotations';
import { getOptionPins, getTargetPin } from './questionView';
import { getShownPlace } from './shownPlace';

// What is drawn on the map in each phase of a round.

const NEARBY = 10;
const FLAG_HEIGHT = MapConstants.ANNOTATION_DIMENSIONS.HEIGHT_RESULT_FLAG;

const ANSWER_PINS: Partial<Record<ResultStatus, AnnotationTypes>> = {
  [ResultStatus.RIGHT]: AnnotationTypes.PIN_USER_RIGHT,
  [ResultStatus.WRONG]: AnnotationTypes.PIN_USER_WRONG,
};

/** The markers of the question, and then those of its result. */
export function getMarkers(round: Round, window: Window): MapAnnotation[] {
  const { phase, target, countryMode } = round;
  if (phase === 'asking') return round.isChoice ? markQuestion(round, window) : markTaps(round);
  if (phase === null) return [];
  const answers = round.hasPlayers
    ? getPlayerAnnotations(round.answers, target, countryMode)
    : [...markAnswer(round), ...(round.answer?.resultStatus === ResultStatus.RIGHT ? [] : markTarget(round))];
  return round.showsNearby ? [...answers, ...markNearby(round)] : answers;
}

function markQuestion(round: Round, window: Window): MapAnnotation[] {
  const place = getTargetPin(round, window);
  return place && round.target ? pin(AnnotationTypes.PIN_LOCATION, place, round.target.uuid, 'question') : [];
}

function markTarget({ target, countryMode }: Round): MapAnnotation[] {
  if (!target) return [];
  const { coordinate } = getShownPlace(target, countryMode);
  return pin(AnnotationTypes.PIN_LOCATION_RESULTS, coordinate, target.uuid, 'target');
}

/** The markers of the current tap and of the pins to choose from. */
function markTaps(round: Round): MapAnnotation[] {
  const { answer } = round;
  const options = (answer?.confirmed ? null : getOptionPins(round)) ?? [];
  return [
    ...(answer ? pin(AnnotationTypes.PIN_USER, answer.coordinate, 'answer', 'answer') : []),
    ...options
      .filter(({ uuid }) => uuid !== answer?.locationId)
      .flatMap((option) =>
        pin(AnnotationTypes.PIN_OPTION, option.getCoordinates(), option.uuid, `option-${option.uuid}`),
      ),
  ];
}

/** A wrong place is marked with its name, so that the player learns it too; any other answer with a pin. */
function markAnswer({ answer, countryMode }: Round): MapAnnotation[] {
  if (!answer) return [];
  const { coordinate, distance, locationId, resultStatus } = answer;
  const place = resultStatus === ResultStatus.WRONG ? QVStaticLocation.getById(locationId) : null;
  if (!place)
    return pin(ANSWER_PINS[resultStatus] ?? AnnotationTypes.PIN_USER, coordinate, 'answer', 'result');
  const { title } = getShownPlace(place, countryMode);
  const flag = [place.getCountryFlagView(FLAG_HEIGHT), place.getCountryFlagWidth(FLAG_HEIGHT)] as const;
  const marker = MapUtils.getResultAnnotation('result', resultStatus, title, distance, coordinate, ...flag);
  return marker ? [marker] : [];
}

function markNearby({ category, target, answers }: Round): MapAnnotation[] {
  if (!category || !target) return [];
  const answered = answers.flatMap(({ locationId }) => locationId ?? []);
  return target.getClosestLocationsForCategory(category, answered, NEARBY).flatMap((place) => {
    const uuid = `${place.uuid}-small-location`;
    return MapUtils.getSmallLocationAnnotation(uuid, place.title, place.getCoordinates()) ?? [];
  });
}

const pin = (...marker: Parameters<typeof MapUtils.getPinAnnotation>): MapAnnotation[] =>
  [MapUtils.getPinAnnotation(...marker)].filter((annotation) => annotation !== null);

/** The highlighted areas. */
export function getAreas({ phase, target, isChoice, answer, answers, lightsAnswer }: Round): Highlighted {
  if (phase === 'result' || phase === 'revealed') {
    const misses = answers.filter(({ resultStatus }) => resultStatus !== ResultStatus.RIGHT);
    const ids = new Set(misses.map(({ locationId }) => locationId).filter((id) => id !== target?.uuid));
    return { INCORRECT: [...ids].map(QVStaticLocation.getById), CORRECT: [target] };
  }
  if (isChoice) return { LOCATION: [target] };
  // Between two questions nothing is highlighted, as the last answer has already been shown.
  return phase === 'asking' && lightsAnswer
    ? { SELECTED: [QVStaticLocation.getById(answer?.locationId)] }
    : {};
}

/** The lines from the asked place to the answers that missed it. */
export function getMisses(round: Round): { from: QVStaticLocation | null; to: readonly Coordinate[] } {
  const { phase, target, answers, countryMode, hasLines } = round;
  const misses: readonly RoundAnswer[] = phase === 'result' && hasLines ? answers : [];
  return {
    from: getAskedCapital(target, countryMode) ?? target,
    to: misses.filter(({ distance }) => distance !== 0).map(({ coordinate }) => coordinate),
  };
}

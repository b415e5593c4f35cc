import { useMemo } from 'react';
import { ResultStatus } from '@/core/enumerations';
import { MapConstants } from '@/core/geo/MapConstants';
import { MapUtils } from '@/core/geo/MapUtils';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { Annotations } from '@/map/Annotations';
import { useLaterSelector } from '@/store/hooks';
import {
  type BorderHopState,
  selectBhClaimedIds,
  selectBhDestinationId,
  selectBhStartId,
  selectBhStatus,
} from './borderHopReducer';

const FLAG_HEIGHT = MapConstants.ANNOTATION_DIMENSIONS.HEIGHT_RESULT_FLAG;

/** The marks of a leg's start and destination in each state of the game. */
const RESULTS: Record<BorderHopState['status'], { start?: ResultStatus; destination?: ResultStatus }> = {
  idle: {},
  running: { start: ResultStatus.DISTANCE },
  interstitial: { start: ResultStatus.DISTANCE, destination: ResultStatus.RIGHT },
  finished: { start: ResultStatus.WRONG, destination: ResultStatus.WRONG },
};

/** Shows the names of the visited countries, and flags at the ends of the leg. */
export function BorderHopAnnotations() {
  const status = useLaterSelector(selectBhStatus);
  const startId = useLaterSelector(selectBhStartId);
  const destinationId = useLaterSelector(selectBhDestinationId);
  const claimedIds = useLaterSelector(selectBhClaimedIds);
  const annotations = useMemo(() => {
    const { start, destination } = RESULTS[status];
    const isUnderWay = status === 'running' || status === 'interstitial';
    const steps = isUnderWay ? claimedIds.filter((id) => id !== startId && id !== destinationId) : [];
    // The ends are in front, then the newest country.
    const markers = [
      start && markEnd(startId, start),
      destination && markEnd(destinationId, destination),
      ...steps.toReversed().map(markStep),
    ];
    return markers.flatMap((marker) => marker ?? []);
  }, [status, startId, destinationId, claimedIds]);
  return <Annotations annotations={annotations} hideOverlapping />;
}

function markStep(id: string) {
  const country = QVStaticLocation.getById(id);
  return (
    country && MapUtils.getSmallLocationAnnotation(`bh-step-${id}`, country.title, country.getCoordinates())
  );
}

function markEnd(id: string | null, result: ResultStatus) {
  const country = QVStaticLocation.getById(id);
  return (
    country &&
    MapUtils.getResultAnnotation(
      `bh-result-${id}`,
      result,
      country.title,
      0,
      country.getCoordinates(),
      country.getCountryFlagView(FLAG_HEIGHT),
      country.getCountryFlagWidth(FLAG_HEIGHT),
    )
  );
}

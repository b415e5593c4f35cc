import { ResultStatus } from '@/core/enumerations';
import type { MapAnnotation } from '@/core/MapAnnotation';
import { MapConstants } from '@/core/MapConstants';
import { MapUtils } from '@/core/MapUtils';
import { gameSelectors } from '@/features/game';
import { sortAnnotations } from '@/map/Annotations';
import type { ResultsLocation } from '@/map/ResultsLocation';
import { MapMarker } from '@/platform/map-view';
import { useAppSelector } from '@/store/hooks';
import { ResultsLocationAnnotation } from './ResultsLocationAnnotation';

/** Markers of later places lie over those of places further north. */
const Z_INDEX = 1000;
/** When markers appear, in milliseconds after the map. */
const FIRST = 200;
const ALL_WITHIN = 500;

function toAnnotation({ uuid, location, resultStatus, distance }: ResultsLocation): MapAnnotation | null {
  return MapUtils.getResultAnnotation(
    `${uuid}-results`,
    resultStatus ?? ResultStatus.NO_RESULT,
    location.title,
    distance,
    location.getCoordinates(),
  );
}

/** A marker on every place that was asked for. */
export function ResultsAnnotations() {
  const results = useAppSelector(gameSelectors.getResultsLocations);
  const annotations = sortAnnotations(results.flatMap((result) => toAnnotation(result) ?? []));
  return annotations.map((annotation, place) => (
    <MapMarker
      key={annotation.uuid}
      at={[annotation.coordinate.longitude, annotation.coordinate.latitude]}
      zIndex={Z_INDEX + place}
      opacity={MapConstants.ANNOTATION_OPACITY}
    >
      <ResultsLocationAnnotation
        annotation={annotation}
        delay={FIRST + (place / annotations.length) * ALL_WITHIN}
      />
    </MapMarker>
  ));
}

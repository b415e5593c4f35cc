import { type ComponentType, memo } from 'react';
import { AnnotationTypes, ResultStatus } from '@/core/enumerations';
import type { MapAnnotation } from '@/core/geo/MapAnnotation';
import { MapConstants } from '@/core/geo/MapConstants';
import { MapMarker } from '@/platform/map-view';
import { isSame } from './isSame';
import { MultiplayerResultAnnotation } from './markers/MultiplayerResultAnnotation';
import { PinAnnotation } from './markers/PinAnnotation';
import { PlayerAnnotation } from './markers/PlayerAnnotation';
import { ResultAnnotation } from './markers/ResultAnnotation';
import { SmallLocationAnnotation } from './markers/SmallLocationAnnotation';

const KINDS: Readonly<Partial<Record<AnnotationTypes, ComponentType<{ annotation: MapAnnotation }>>>> = {
  [AnnotationTypes.RESULT]: ResultAnnotation,
  [AnnotationTypes.PLAYER]: PlayerAnnotation,
  [AnnotationTypes.LOCAL_MULTIPLAYER]: MultiplayerResultAnnotation,
  [AnnotationTypes.SMALL_LOCATION]: SmallLocationAnnotation,
  [AnnotationTypes.PIN_OPTION]: PinAnnotation,
  [AnnotationTypes.PIN_LOCATION]: PinAnnotation,
  [AnnotationTypes.PIN_USER]: PinAnnotation,
  [AnnotationTypes.PIN_LOCATION_RESULTS]: PinAnnotation,
  [AnnotationTypes.PIN_USER_RIGHT]: PinAnnotation,
  [AnnotationTypes.PIN_USER_WRONG]: PinAnnotation,
};

/** Markers of answers that can move aside; pins stay at their places. */
const NAMED = new Set<AnnotationTypes>([
  AnnotationTypes.RESULT,
  AnnotationTypes.PLAYER,
  AnnotationTypes.LOCAL_MULTIPLAYER,
]);

/** Names of places nearby lie under all other markers. */
const NEARBY = 900;
const USUAL = 1000;

/** Each uuid once, from north to south, so that a marker covers the tips of those behind it. */
export function sortAnnotations(annotations: readonly MapAnnotation[]): MapAnnotation[] {
  const first = new Map<string, MapAnnotation>();
  for (const annotation of annotations) {
    if (!first.has(annotation.uuid)) first.set(annotation.uuid, annotation);
  }
  return [...first.values()].sort((a, b) => b.coordinate.latitude - a.coordinate.latitude);
}

interface Props {
  annotations: readonly MapAnnotation[];
  /** Moves names aside that would cover another one or lie under a button, so that each can be read. */
  standClear?: boolean;
  /** Hides markers that would cover an earlier one of the list. */
  hideOverlapping?: boolean;
}

/** The markers of a map. They let touches through; the map itself finds the pin that a finger means. */
export const Annotations = memo(function Annotations({
  annotations,
  standClear,
  hideOverlapping = false,
}: Props) {
  return sortAnnotations(annotations).map((annotation, i) => (
    <Annotation
      key={annotation.uuid}
      annotation={annotation}
      place={i}
      standsClear={standClear}
      rank={hideOverlapping ? -annotations.indexOf(annotation) : undefined}
    />
  ));
});

interface AnnotationProps {
  annotation: MapAnnotation;
  place: number;
  standsClear?: boolean;
  rank?: number;
}

const Annotation = memo(function Annotation({ annotation, place, standsClear, rank }: AnnotationProps) {
  const { type, coordinate, resultStatus, score } = annotation;
  // Among many answers, the right place and the player who got the point lie on top.
  const isSought = resultStatus === ResultStatus.RIGHT || score === 1;
  const Kind = KINDS[type];
  const zIndex = type === AnnotationTypes.SMALL_LOCATION ? NEARBY : USUAL;
  return (
    <MapMarker
      at={[coordinate.longitude, coordinate.latitude]}
      standsClear={standsClear && NAMED.has(type) && (isSought ? 'first' : true)}
      zIndex={zIndex + place}
      rank={rank}
      opacity={MapConstants.ANNOTATION_OPACITY}
    >
      {Kind && <Kind annotation={annotation} />}
    </MapMarker>
  );
}, isSame);

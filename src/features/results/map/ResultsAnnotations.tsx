import { useLayoutEffect, useRef } from 'react';
import { ResultStatus } from '@/core/enumerations';
import type { MapAnnotation } from '@/core/MapAnnotation';
import { MapConstants } from '@/core/MapConstants';
import { MapUtils } from '@/core/MapUtils';
import { gameSelectors } from '@/features/game';
import { sortAnnotations } from '@/map/Annotations';
import type { ResultsLocation } from '@/map/ResultsLocation';
import { MapMarker, type Point, type Position } from '@/platform/map-view';
import { useAppSelector } from '@/store/hooks';
import { ResultsLocationAnnotation } from './ResultsLocationAnnotation';
import { spreadMarkers } from './spreadMarkers';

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

/** What the map shows at first. */
export interface FirstView {
  /** Of the map, in points. */
  width: number;
  /** Tells where a place is drawn. */
  project(place: Position): Point | null;
}

/** A marker on every place that was asked for. They stand so that the names can be read in the first view. */
export function ResultsAnnotations({ view }: { view: FirstView | null }) {
  const results = useAppSelector(gameSelectors.getResultsLocations);
  const annotations = sortAnnotations(results.flatMap((result) => toAnnotation(result) ?? []));
  const elements = useRef(new Map<string, HTMLElement>());

  // biome-ignore lint/correctness/useExhaustiveDependencies: once the player moves the map, the markers keep their form
  useLayoutEffect(() => {
    if (!view) return;
    const standing = annotations.flatMap(({ uuid, coordinate }) => {
      const element = elements.current.get(uuid);
      const point = view.project([coordinate.longitude, coordinate.latitude]);
      if (!element || !point) return [];
      return { element, x: point[0], y: point[1], width: element.offsetWidth, height: element.offsetHeight };
    });
    spreadMarkers(standing, view.width).forEach((shift, i) => {
      standing[i].element.style.setProperty('--shift', `${shift}px`);
    });
  }, [view]);

  return annotations.map((annotation, place) => (
    <MapMarker
      key={annotation.uuid}
      at={[annotation.coordinate.longitude, annotation.coordinate.latitude]}
      zIndex={Z_INDEX + place}
      opacity={MapConstants.ANNOTATION_OPACITY}
    >
      <ResultsLocationAnnotation
        ref={(element) => {
          if (element) elements.current.set(annotation.uuid, element);
          return () => void elements.current.delete(annotation.uuid);
        }}
        annotation={annotation}
        delay={FIRST + (place / annotations.length) * ALL_WITHIN}
      />
    </MapMarker>
  ));
}

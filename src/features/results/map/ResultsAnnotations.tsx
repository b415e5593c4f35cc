import { useLayoutEffect, useMemo, useRef } from 'react';
import { ResultStatus } from '@/core/enumerations';
import type { Coordinate } from '@/core/geo/CoordinateBounds';
import type { MapAnnotation } from '@/core/geo/MapAnnotation';
import type { ZoomPadding } from '@/core/geo/MapCamera';
import { MapConstants } from '@/core/geo/MapConstants';
import { MapUtils } from '@/core/geo/MapUtils';
import { gameSelectors } from '@/features/game';
import { sortAnnotations } from '@/map/Annotations';
import { containsBox } from '@/map/mapBox';
import type { ResultsLocation } from '@/map/ResultsLocation';
import { type Box, MapMarker, type Point, type Position } from '@/platform/map-view';
import { useAppSelector } from '@/store/hooks';
import { ResultsLocationAnnotation } from './ResultsLocationAnnotation';
import { MARKER } from './resultsFrame';
import { spreadMarkers } from './spreadMarkers';
import { findVisiblePlace, insetView } from './visiblePlace';

/** Markers of later places lie over those of places further north. */
const Z_INDEX = 1000;
/** When markers appear, in milliseconds after the map. */
const FIRST = 200;
const ALL_WITHIN = 500;

/** How near a needle may come to the edge of the map or of its area, in points. */
const EDGE = { map: 16, area: 6 };

/** What the map shows at first. */
export interface FirstView {
  /** Of the map, in points. */
  width: number;
  bounds: Box;
  /** What lies over the map. */
  padding: ZoomPadding;
  /** Tells where a place is drawn. */
  project(place: Position): Point | null;
}

/** Large areas, such as Russia on a map of Europe, may show only far from their middle: there the marker stands then. */
function getPlace({ location }: ResultsLocation, view: FirstView | null): Coordinate {
  const middle = location.getCoordinates();
  if (!view || location.isPlaceLocation) return middle;
  const { bounds, width, padding } = view;
  const free = insetView(bounds, width, {
    top: padding.paddingTop + MARKER.above,
    bottom: padding.paddingBottom,
    sides: EDGE.map,
  });
  const { latitude, longitude } = middle;
  if (containsBox(free, [longitude, latitude, longitude, latitude])) return middle;
  return findVisiblePlace(location.boundary, free, (EDGE.area / width) * (bounds[2] - bounds[0])) ?? middle;
}

function toAnnotation(result: ResultsLocation, view: FirstView | null): MapAnnotation | null {
  const { uuid, location, resultStatus, distance } = result;
  return MapUtils.getResultAnnotation(
    `${uuid}-results`,
    resultStatus ?? ResultStatus.NO_RESULT,
    location.title,
    distance,
    getPlace(result, view),
  );
}

/** A marker on every place that was asked for. They stand so that the names can be read in the first view. */
export function ResultsAnnotations({ view }: { view: FirstView | null }) {
  const results = useAppSelector(gameSelectors.getResultsLocations);
  const annotations = useMemo(
    () => sortAnnotations(results.flatMap((result) => toAnnotation(result, view) ?? [])),
    [results, view],
  );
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

import { type Ref, useImperativeHandle, useLayoutEffect, useMemo, useRef, useState } from 'react';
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
import { placeNames } from './placeNames';
import { ResultsDot, ResultsLocationAnnotation } from './ResultsLocationAnnotation';
import { MARKER } from './resultsFrame';
import { findVisiblePlace, insetView } from './visiblePlace';

/** Markers further south are above those further north. An open marker is above all others. */
const Z_INDEX = 1000;
const OPEN = 2000;
/** When the markers appear after the map, ms. */
const FIRST = 200;
const ALL_WITHIN = 500;

/** The smallest distance of a needle from the edge of the map or of its area, in points. */
const EDGE = { map: 16, area: 6 };
/** A touch opens a marker up to this distance, in points. */
const REACH = 18;

/** The first view of the map. */
export interface FirstView {
  /** Width of the map in points. */
  width: number;
  bounds: Box;
  /** The parts of the map that are covered. */
  padding: ZoomPadding;
  /** Gives the point at which a place is drawn. */
  project(place: Position): Point | null;
}

/**
 * The place of a marker. If the middle of a large area is outside of the view, like that of Russia on a map of Europe,
 * the marker is put into the visible part.
 */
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

export interface ResultsMarkers {
  /** Opens the marker at a point of the window, and closes the one that was open. */
  press(x: number, y: number): void;
}

interface Props {
  ref: Ref<ResultsMarkers>;
  view: FirstView | null;
}

/**
 * Shows a marker at every place of the round: its name where there is space, otherwise a dot. A touch shows all
 * details.
 */
export function ResultsAnnotations({ ref, view }: Props) {
  const results = useAppSelector(gameSelectors.getResultsLocations);
  const annotations = useMemo(
    () => sortAnnotations(results.flatMap((result) => toAnnotation(result, view) ?? [])),
    [results, view],
  );
  const elements = useRef(new Map<string, HTMLElement>());
  const sizes = useRef(new Map<string, { width: number; height: number }>());
  const [openId, setOpenId] = useState<string | null>(null);
  /**
   * How far each name is moved to the side. Null makes it a dot. Before the map has loaded, all are measured as names.
   */
  const [shifts, setShifts] = useState<Readonly<Record<string, number | null>>>({});

  // biome-ignore lint/correctness/useExhaustiveDependencies: once the player moves the map, the markers keep their form
  useLayoutEffect(() => {
    if (!view) return;
    const names = annotations.flatMap(({ uuid, coordinate, resultStatus, distance }) => {
      const element = elements.current.get(uuid);
      const point = view.project([coordinate.longitude, coordinate.latitude]);
      if (!element || !point) return [];
      // The size that was measured first, because the marker may be a dot by now.
      const size = sizes.current.get(uuid) ?? { width: element.offsetWidth, height: element.offsetHeight };
      sizes.current.set(uuid, size);
      return { uuid, x: point[0], y: point[1], ...size, resultStatus, distance };
    });
    const placed = placeNames(names, view.width);
    setShifts(Object.fromEntries(names.map(({ uuid }, i) => [uuid, placed[i]])));
  }, [view]);

  useImperativeHandle(ref, () => ({
    press(x, y) {
      let nearest: string | null = null;
      let least = REACH;
      for (const [uuid, element] of elements.current) {
        const { left, right, top, bottom } = element.getBoundingClientRect();
        const distance = Math.hypot(Math.max(left - x, 0, x - right), Math.max(top - y, 0, y - bottom));
        if (distance >= least) continue;
        least = distance;
        nearest = uuid;
      }
      setOpenId(nearest === openId ? null : nearest);
    },
  }));

  return annotations.map((annotation, place) => {
    const { uuid, coordinate } = annotation;
    const isOpen = uuid === openId;
    const isDot = shifts[uuid] === null && !isOpen;
    const Marker = isDot ? ResultsDot : ResultsLocationAnnotation;
    return (
      <MapMarker
        key={uuid}
        at={[coordinate.longitude, coordinate.latitude]}
        anchor={isDot ? 'center' : 'bottom'}
        zIndex={(isOpen ? OPEN : Z_INDEX) + place}
        opacity={MapConstants.ANNOTATION_OPACITY}
      >
        <Marker
          ref={(element) => {
            if (element) elements.current.set(uuid, element);
            return () => void elements.current.delete(uuid);
          }}
          annotation={annotation}
          isOpen={isOpen}
          shift={isOpen ? 0 : (shifts[uuid] ?? 0)}
          delay={FIRST + (place / annotations.length) * ALL_WITHIN}
        />
      </MapMarker>
    );
  });
}

import { useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import { gameSelectors } from '@/features/game';
import { useOrientation } from '@/kit/hooks/useOrientation';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import type { Position, Press } from '@/platform/map-view';
import { ScreenMap } from '@/quiz/map/ScreenMap';
import { useScreenMap } from '@/quiz/map/useScreenMap';
import { useAppSelector } from '@/store/hooks';
import { getResultsZoomPaddings } from './getResultsZoomPaddings';
import { type FirstView, ResultsAnnotations, type ResultsMarkers } from './ResultsAnnotations';
import { findResultsFrame } from './resultsFrame';
import classes from './resultsMap.module.css';

interface Props {
  /** The part that the column beside the map covers in a wide window. */
  coveredWidth: number;
  /** The part that the cards at the bottom cover. */
  coveredHeight: number;
}

/** The finished round on a map: areas in the colours of their results, and a marker for every place. */
export function ResultsMapView({ coveredWidth: width, coveredHeight: height }: Props) {
  const category = useAppSelector(gameSelectors.getCategory);
  const results = useAppSelector(gameSelectors.getResultsLocations);
  const insets = useSafeArea();
  const orientation = useOrientation();
  const paddings = useMemo(
    () => getResultsZoomPaddings(insets, orientation, { width, height }),
    [insets, orientation, width, height],
  );
  const map = useScreenMap({
    padding: paddings[0],
    look: 'results',
    write: (factory) => factory.getResultsStyle(category, results),
  });

  const [view, setView] = useState<FirstView | null>(null);
  const frame = () => {
    const { mapView, width, height } = map.manager;
    if (!width || !height) return;
    const region = category && map.factory.getZoomInfo().coordinateBounds;
    const places = results.map(({ location }) => location.getCoordinates());
    const { bounds, padding } = findResultsFrame(region, places, { width, height }, paddings);
    if (bounds) map.manager.fitBounds(bounds, false, 'results', padding);
    const shown = mapView?.visibleBounds();
    if (!shown) return;
    const project = (place: Position) => mapView?.project(place) ?? null;
    setView({ width, bounds: shown, padding, project });
  };
  const [isLoaded, setIsLoaded] = useState(false);
  const frameAgain = useEffectEvent(frame);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the map only moves by itself at first and when the screen is turned
  useEffect(() => {
    if (isLoaded) frameAgain();
  }, [isLoaded, paddings]);

  const screen = useRef<HTMLDivElement>(null);
  const markers = useRef<ResultsMarkers>(null);
  const press = ({ point: [x, y] }: Press) => {
    const { left = 0, top = 0 } = screen.current?.getBoundingClientRect() ?? {};
    markers.current?.press(left + x, top + y);
  };
  return (
    <div ref={screen} className={classes.map} data-drawn={map.isDrawn || undefined}>
      <ScreenMap
        map={map}
        onPress={press}
        question={null}
        onStyleLoaded={() => {
          frame();
          setIsLoaded(true);
        }}
      >
        <ResultsAnnotations ref={markers} view={view} />
      </ScreenMap>
    </div>
  );
}

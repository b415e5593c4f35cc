import { useIsFocused } from '@react-navigation/core';
import { useEffect, useEffectEvent, useMemo, useState } from 'react';
import { Test } from '@/core/build/testIdentifiers';
import { DeviceUtils } from '@/core/DeviceUtils';
import { Orientation } from '@/core/enumerations';
import { gameSelectors } from '@/features/game';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { LoadingView } from '@/kit/LoadingView';
import { useScreenMap } from '@/map/useScreenMap';
import { MapView, type Position } from '@/platform/map-view';
import { useAppSelector } from '@/store/hooks';
import { getResultsZoomPadding } from './getResultsZoomPadding';
import { type FirstView, ResultsAnnotations } from './ResultsAnnotations';
import { getResultsFrame } from './resultsFrame';
import classes from './resultsMap.module.css';

/** The finished round on a map: areas in the colours of their results, and a marker on every place. */
export function ResultsMapView({ buttonsHeight }: { buttonsHeight: number }) {
  const category = useAppSelector(gameSelectors.getCategory);
  const results = useAppSelector(gameSelectors.getResultsLocations);
  const gameMode = useAppSelector((state) => state.game.settings?.gameMode);
  const insets = useSafeArea();
  const [orientation, setOrientation] = useState(DeviceUtils.getOrientation);
  const isInFront = useIsFocused();
  const zoomPadding = useMemo(
    () => getResultsZoomPadding(insets, orientation, buttonsHeight),
    [insets, orientation, buttonsHeight],
  );
  const { factory, manager, style, hasFailed, retry } = useScreenMap(
    zoomPadding,
    'results',
    async (writer) => (gameMode ? writer.getResultsStyleUrl(category, results, gameMode) : null),
  );

  const measure = (width: number, height: number) => {
    manager.setSize(width, height);
    setOrientation(width > height ? Orientation.LANDSCAPE : Orientation.PORTRAIT);
  };
  const [view, setView] = useState<FirstView | null>(null);
  const frame = () => {
    const { width, height } = manager;
    if (!width || !height) return;
    const region = category && factory.getZoomInfo().coordinateBounds;
    const places = results.map(({ location }) => location.getCoordinates());
    const bounds = getResultsFrame(region, places, { width, height, padding: zoomPadding });
    if (bounds) manager.fitBounds(bounds, false, 'results');
    const shown = manager.mapView?.visibleBounds();
    if (!shown) return;
    const project = (place: Position) => manager.mapView?.project(place) ?? null;
    setView({ width, bounds: shown, padding: zoomPadding, project });
  };
  const [isLoaded, setIsLoaded] = useState(false);
  const frameAgain = useEffectEvent(frame);
  // biome-ignore lint/correctness/useExhaustiveDependencies: from then on the player moves the map, until it is turned
  useEffect(() => {
    if (isLoaded) frameAgain();
  }, [isLoaded, zoomPadding]);

  const [isDrawn, setIsDrawn] = useState(false);
  if (!style) {
    return (
      <div className={classes.waiting}>
        <LoadingView light error={hasFailed ? {} : null} onRetry={retry} />
      </div>
    );
  }
  return (
    <div className={classes.map} data-drawn={isDrawn || undefined}>
      <MapView
        ref={manager.attach}
        testID={Test.ID.MAP_VIEW}
        style={style.url}
        camera={style.camera}
        active={isInFront}
        onLayout={measure}
        onStyleLoaded={() => {
          // At once, so that the map asks for no tiles of another place.
          frame();
          setIsLoaded(true);
        }}
        onMapLoaded={() => setIsDrawn(true)}
      >
        <ResultsAnnotations view={view} />
      </MapView>
    </div>
  );
}

import { useIsFocused } from '@react-navigation/core';
import { memo, useMemo, useRef, useState } from 'react';
import { Test } from '@/core/build/testIdentifiers';
import { DeviceUtils } from '@/core/DeviceUtils';
import { GameMode } from '@/core/enumerations';
import type { Coordinate } from '@/core/geo/CoordinateBounds';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { useElapsed } from '@/kit/hooks/useElapsed';
import { useOrientation } from '@/kit/hooks/useOrientation';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { LoadingView } from '@/kit/LoadingView';
import { localizedString } from '@/localisation/localizedString';
import type { MapViewManager } from '@/map/MapViewManager';
import { useScreenMap } from '@/map/useScreenMap';
import { MapView, type Press } from '@/platform/map-view';
import { useAppSelector } from '@/store/hooks';
import { useLowWindow } from '../useLowWindow';
import classes from './DashboardMapView.module.css';
import { getMapPadding } from './mapPadding';
import { PinFeatures } from './PinFeatures';
import { SelectedLocationMarker } from './SelectedLocationMarker';
import { useProgressStamp } from './useProgressStamp';
import { useRested } from './useRested';

interface Props {
  /** Whose results colour the map: those of learning or of playing; online none. */
  gameMode: GameMode;
  /** None only online: the whole world. */
  category: QVStaticCategory | null;
  /** Runs at each touch of the map. */
  interactionBlock?: () => void;
}

interface Selection {
  location: QVStaticLocation;
  coordinate: Coordinate;
  /** A new style drops it. */
  styleUrl: string;
}

// A new map takes work that would hold up whatever moves: the screen as it fades in, the drawer as it closes. Ms.
const SCREEN_ARRIVES = 300;
const DRAWER_CLOSES = 280;

/** On a slow device the map shows while it is still being drawn, ms. */
const LONGEST_WAIT = 2000;

/** The map behind the dashboard: a category in the colours of the player's progress. A tap tells more of a place. */
export const DashboardMapView = memo(function DashboardMapView(props: Props) {
  const category = useRested(props.category, DRAWER_CLOSES);
  if (!category && props.gameMode !== GameMode.MULTIPLAYER) {
    return <LoadingView light fullscreen error={{ message: localizedString('generic_error') }} />;
  }
  return <CategoryMap {...props} category={category} />;
});

function CategoryMap({ gameMode, category, interactionBlock }: Props) {
  const insets = useSafeArea();
  const orientation = useOrientation();
  const isLow = useLowWindow();
  const isInFront = useIsFocused();
  const hasScoreChart = gameMode === GameMode.PLAY && Boolean(category?.getScoreDisplayData().data);
  const zoomPadding = useMemo(
    () =>
      getMapPadding({ insets, orientation, width: DeviceUtils.getWidth(), gameMode, isLow, hasScoreChart }),
    [insets, orientation, gameMode, isLow, hasScoreChart],
  );
  const progress = useProgressStamp(isInFront);
  const mapVersion = useAppSelector((state) => state.settings.MAP_VERSION);
  const look = `${category?.uuid} ${gameMode} ${mapVersion} ${progress}`;
  const { factory, manager, style, hasFailed, retry } = useScreenMap(zoomPadding, look, (writer) =>
    writer.getDashboardStyleUrlForCategory(category, gameMode),
  );
  const [selection, setSelection] = useState<Selection | null>(null);
  const selected = selection?.styleUrl === style?.url ? selection : null;

  const lookup = useRef<AbortController>(null);
  const press = async ({ coordinate: [longitude, latitude], point }: Press) => {
    if (!category || !style) return;
    lookup.current?.abort();
    lookup.current = new AbortController();
    const { signal } = lookup.current;
    const tapped = { latitude, longitude };
    const place = category.isPlaceCategory
      ? { location: category.getClosestLocation(tapped), isExact: false }
      : await findArea(manager, category, point, signal);
    if (signal.aborted) return;
    const { location, isExact } = place;
    const isOther = location && location.uuid !== selected?.location.uuid;
    const coordinate = isExact ? tapped : location?.getCoordinates();
    setSelection(isOther && coordinate ? { location, coordinate, styleUrl: style.url } : null);
  };

  // Land rises from the sea once all of it is drawn, instead of appearing tile by tile.
  const [isDrawn, setIsDrawn] = useState(false);
  const isLate = useElapsed(LONGEST_WAIT);
  const hasArrived = useElapsed(SCREEN_ARRIVES);
  return (
    <div className={classes.sea} style={{ backgroundColor: factory.mapTheme.colors.WATER }}>
      {hasFailed && !style && <LoadingView light fullscreen error={{}} onRetry={retry} />}
      {style && hasArrived && (
        <div className={classes.map} data-drawn={isDrawn || isLate || undefined}>
          <MapView
            ref={manager.attach}
            testID={Test.ID.MAP_VIEW}
            style={style.url}
            camera={style.camera}
            active={isInFront}
            onLayout={manager.setSize}
            onStyleLoaded={() => manager.defaultZoom(null, 'onStyleLoaded')}
            onMapLoaded={() => setIsDrawn(true)}
            onTouchStart={interactionBlock}
            onPress={press}
            onLongPress={press}
          >
            <PinFeatures category={category} gameMode={gameMode} progress={progress} />
            {selected && (
              <SelectedLocationMarker {...selected} gameMode={gameMode} onPress={() => setSelection(null)} />
            )}
          </MapView>
        </div>
      )}
    </div>
  );
}

async function findArea(
  manager: MapViewManager,
  category: QVStaticCategory,
  point: Press['point'],
  signal: AbortSignal,
) {
  const { selectedFeature, isExact } = await manager.getFeatureForMapPoint(category, point, signal);
  return { location: selectedFeature && category.getLocationByFeature(selectedFeature), isExact };
}

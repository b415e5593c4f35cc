import { useIsFocused } from '@react-navigation/core';
import { useState } from 'react';
import { Test } from '@/core/build/testIdentifiers';
import { MapView, type MapViewProps, type MissingForMap, type Press } from '@/platform/map-view';
import type { ScreenMapState } from './useScreenMap';
import { MissingMapData, WaitingSea } from './WaitingSea';

/**
 * A screen that takes presses also names the question that they answer. A touch that began before the question could be
 * read is ignored.
 */
type Presses =
  | { onPress?: undefined; question?: undefined }
  | {
      onPress: (press: Press) => void;
      /** Null while nothing is asked. */
      question: string | null;
    };

interface Look
  extends Pick<
    MapViewProps,
    | 'gestures'
    | 'onTouchStart'
    | 'onRegionWillChange'
    | 'onLayout'
    | 'onStyleLoaded'
    | 'onMapLoaded'
    | 'children'
  > {
  map: ScreenMapState;
  /** For a map that nobody sees yet: once it is drawn, it waits for a screen that takes it over. */
  isSpare?: boolean;
  testID?: string;
  /** Runs when the device lacks something to draw the map, and with null when the map is drawn all the same. */
  onMissing?: (missing: MissingForMap | null) => void;
}

/**
 * A map that fills a screen, with the sea that shows until it is drawn. Its children lie on the map: highlights, lines,
 * markers.
 */
export function ScreenMap({ map, isSpare, testID = Test.ID.MAP_VIEW, onPress, ...props }: Look & Presses) {
  const { factory, manager, style, start } = map;
  const isInFront = useIsFocused();
  const [missing, setMissing] = useState<MissingForMap | null>(null);
  const reportMissing = (what: MissingForMap | null) => {
    setMissing(what);
    props.onMissing?.(what);
  };
  return (
    <>
      {!isSpare && (
        <WaitingSea color={factory.mapTheme.colors.WATER} isWaiting={!map.isDrawn} missing={missing} />
      )}
      {style && (
        <MapView
          {...props}
          ref={manager.attach}
          testID={testID}
          style={style.text}
          camera={start ?? style.camera}
          active={isInFront && !(isSpare && map.isDrawn)}
          isSpare={isSpare}
          onPress={onPress}
          onLayout={(width, height) => {
            manager.setSize(width, height);
            props.onLayout?.(width, height);
          }}
          onRegionWillChange={(move) => {
            if (move.byUser) manager.isMovedByPlayer = true;
            props.onRegionWillChange?.(move);
          }}
          onStyleLoaded={() => {
            // Moved at once, so that the map doesn't load tiles of another place.
            if (!start) manager.defaultZoom(null, 'onStyleLoaded');
            props.onStyleLoaded?.();
          }}
          onMapMissing={reportMissing}
          onMapLoaded={() => {
            reportMissing(null);
            map.setIsDrawn(true);
            props.onMapLoaded?.();
          }}
        />
      )}
      {map.isDrawn && <MissingMapData />}
    </>
  );
}

import { useIsFocused } from '@react-navigation/core';
import { useState } from 'react';
import { Test } from '@/core/build/testIdentifiers';
import { MapView, type MapViewProps, type MissingForMap, type Press } from '@/platform/map-view';
import type { ScreenMapState } from './useScreenMap';
import { WaitingSea } from './WaitingSea';

/** Whoever takes presses says what they answer, so that a touch never answers a question that nobody has read. */
type Presses =
  | { onPress?: undefined; question?: undefined }
  | {
      /** A tap, or a finger held still. */
      onPress: (press: Press) => void;
      /** Null where nothing is asked. */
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
  /** Once it is drawn, the map waits for a screen that takes it over. */
  isSpare?: boolean;
  testID?: string;
}

/**
 * The map that fills a screen, from the sea it rises out of to the way back when it can't be drawn. What lies on it are
 * its children: highlights, lines, markers.
 */
export function ScreenMap({ map, isSpare, testID = Test.ID.MAP_VIEW, onPress, ...props }: Look & Presses) {
  const { factory, manager, style, start } = map;
  const isInFront = useIsFocused();
  const [missing, setMissing] = useState<MissingForMap | null>(null);
  return (
    <>
      {!isSpare && (
        <WaitingSea
          color={factory.mapTheme.colors.WATER}
          isWaiting={!map.isDrawn}
          missing={missing}
          error={map.hasFailed && !style ? {} : null}
          onRetry={map.retry}
        />
      )}
      {style && (
        <MapView
          {...props}
          ref={manager.attach}
          testID={testID}
          style={style.url}
          camera={start ?? style.camera}
          active={isInFront && !(isSpare && map.isDrawn)}
          isSpare={isSpare}
          onPress={onPress}
          onLongPress={onPress}
          onLayout={(width, height) => {
            manager.setSize(width, height);
            props.onLayout?.(width, height);
          }}
          onStyleLoaded={() => {
            // At once, so that the map asks for no tiles of another place.
            if (!start) manager.defaultZoom(null, 'onStyleLoaded');
            props.onStyleLoaded?.();
          }}
          onMapMissing={setMissing}
          onMapLoaded={() => {
            setMissing(null);
            map.setIsDrawn(true);
            props.onMapLoaded?.();
          }}
        />
      )}
    </>
  );
}

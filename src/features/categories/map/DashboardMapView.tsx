import { useIsFocused } from '@react-navigation/core';
import { memo, useMemo, useState } from 'react';
import { GameMode } from '@/core/enumerations';
import type { Coordinate } from '@/core/geo/CoordinateBounds';
import type { MapCamera } from '@/core/geo/MapCamera';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { useElapsed } from '@/kit/hooks/useElapsed';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { LoadingView } from '@/kit/LoadingView';
import { localizedString } from '@/localisation/localizedString';
import { isMapWaiting, type Press } from '@/platform/map-view';
import { type CountryColor, CountryColors } from '@/quiz/map/CountryColors';
import { ScreenMap } from '@/quiz/map/ScreenMap';
import { type PressedPlace, usePressedPlace } from '@/quiz/map/usePressedPlace';
import { useScreenMap } from '@/quiz/map/useScreenMap';
import { useAppSelector } from '@/store/hooks';
import classes from './DashboardMapView.module.css';
import { getMapPadding } from './mapPadding';
import { PinFeatures } from './PinFeatures';
import { SelectedLocationMarker } from './SelectedLocationMarker';
import { useProgressStamp } from './useProgressStamp';
import { useSettledValue } from './useSettledValue';

interface Props {
  /** The map is coloured by the results of this mode; online it shows none. */
  gameMode: GameMode;
  /** Null only for games with friends, which show the whole world. */
  category: QVStaticCategory | null;
  /** The heights of what lies on the map, in points. Default: the usual ones. */
  coveredTop?: number;
  coveredBottom?: number;
  /** Nobody sees this map: it waits for a screen that takes it over. */
  isSpare?: boolean;
  /** Runs at each touch of the map. */
  interactionBlock?: () => void;
  /** The place whose card is open at first. A map of the whole world starts around it. */
  selectedLocation?: QVStaticLocation | null;
}

interface Selection {
  location: QVStaticLocation;
  coordinate: Coordinate;
  /** The selection ends when the map gets a new style. */
  style: string;
}

// Ms to wait for a screen that fades in, or a drawer that closes, as creating a map would interrupt the animation.
const SCREEN_ARRIVES = 300;
const DRAWER_CLOSES = 280;

/** The quick games colour countries. Drawing the layers for it once prepares the graphics, which would block their first screen. */
const NO_COLORS = new Map<string, CountryColor>();

/** The width that the map shows around its first place, in degrees. */
const SURROUNDINGS = 85;

/** The map behind the dashboard, coloured by the player's progress. A tap shows more about a place. */
export const DashboardMapView = memo(function DashboardMapView(props: Props) {
  const settled = useSettledValue(props.category, DRAWER_CLOSES);
  // The wait is for a closing drawer. There is none when switching to or from games with friends, which have no
  // category.
  const category = props.category && (settled ?? props.category);
  if (!category && props.gameMode !== GameMode.MULTIPLAYER) {
    return <LoadingView light fullscreen error={{ message: localizedString('generic_error') }} />;
  }
  return <CategoryMap {...props} category={category} />;
});

function CategoryMap(props: Props) {
  const { gameMode, category, coveredTop: top, coveredBottom: bottom, isSpare, selectedLocation } = props;
  const insets = useSafeArea();
  const padding = useMemo(() => getMapPadding(insets, top, bottom), [insets, top, bottom]);
  const isInFront = useIsFocused();
  const progress = useProgressStamp(isInFront);
  const mapVersion = useAppSelector((state) => state.settings.MAP_VERSION);
  const map = useScreenMap({
    padding,
    look: `${category?.uuid} ${gameMode} ${mapVersion} ${progress}`,
    write: (factory) => factory.getDashboardStyleForCategory(category, gameMode),
    start:
      selectedLocation && !category?.getBounds()
        ? getCameraAround(selectedLocation.getCoordinates())
        : undefined,
  });
  const [selection, setSelection] = useState<Selection | null>(null);
  const style = map.style?.text;
  const first = selectedLocation &&
    style && { location: selectedLocation, coordinate: selectedLocation.getCoordinates(), style };
  const selected = selection?.style === style ? selection : first || null;

  const findPlace = usePressedPlace(map.manager);
  const press = async (place: Press) => {
    if (!category || !style) return;
    const pressed = category.isPlaceCategory
      ? findNearest(category, place)
      : await findPlace(category, place);
    if (!pressed) return;
    const { location, coordinate } = pressed;
    const isOther = location && location.uuid !== selected?.location.uuid;
    setSelection(isOther ? { location, coordinate, style } : null);
  };

  const [pause] = useState(() => (isMapWaiting() ? 0 : SCREEN_ARRIVES));
  const hasArrived = useElapsed(pause);
  return (
    <div className={classes.sea} style={{ backgroundColor: map.factory.mapTheme.colors.WATER }}>
      {hasArrived && (
        <ScreenMap
          map={map}
          isSpare={isSpare}
          onTouchStart={props.interactionBlock}
          onPress={press}
          question={null}
        >
          <PinFeatures category={category} gameMode={gameMode} progress={progress} />
          {isSpare && <CountryColors name="prepared" colors={NO_COLORS} />}
          {selected && (
            <SelectedLocationMarker {...selected} gameMode={gameMode} onPress={() => setSelection(null)} />
          )}
        </ScreenMap>
      )}
    </div>
  );
}

/** Sets the width only; the height follows from the form of the map. */
function getCameraAround({ latitude, longitude }: Coordinate): MapCamera {
  const [west, east] = [longitude - SURROUNDINGS / 2, longitude + SURROUNDINGS / 2];
  return {
    bounds: [west, latitude - 1, east, latitude + 1],
    padding: { top: 0, right: 0, bottom: 0, left: 0 },
  };
}

function findNearest(category: QVStaticCategory, { coordinate: [longitude, latitude] }: Press): PressedPlace {
  const tapped = { latitude, longitude };
  const location = category.getClosestLocation(tapped);
  return { location, coordinate: location?.getCoordinates() ?? tapped };
}

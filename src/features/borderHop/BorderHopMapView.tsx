import { useReducedMotion } from 'motion/react';
import { useEffect, useEffectEvent, useMemo, useRef } from 'react';
import { DeviceUtils } from '@/core/DeviceUtils';
import type { Coordinate, CoordinateBounds } from '@/core/geo/CoordinateBounds';
import type { ZoomPadding } from '@/core/geo/MapCamera';
import { MapConstants } from '@/core/geo/MapConstants';
import { MapUtils } from '@/core/geo/MapUtils';
import { StyleConstants } from '@/core/look/StyleConstants';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { getNeighbors, getWorldGraph, isSeaLink } from '@/data/worldGraph';
import { toBox } from '@/map/mapBox';
import type { MapFeature, Point, Press } from '@/platform/map-view';
import effects from '@/quiz/effects/effects.module.css';
import { Shockwave } from '@/quiz/effects/Shockwave';
import { useFxItems } from '@/quiz/effects/useFxItems';
import { ScreenMap } from '@/quiz/map/ScreenMap';
import { useScreenMap } from '@/quiz/map/useScreenMap';
import { useAnswersCount } from '@/quiz/runs/useAnswersCount';
import { selectBhLegIndex, selectBhStartId, selectBhStatus } from '@/store/borderHopReducer';
import { useAppSelector } from '@/store/hooks';
import { store } from '@/store/store';
import { BorderHopAnnotations } from './BorderHopAnnotations';
import { BorderHopHighlights, SeaLinkArcs } from './BorderHopHighlights';
import { BorderHopManager } from './BorderHopManager';
import { mapStyleBorderHop, PATH_YELLOW } from './mapStyleBorderHop';

const { PADDING } = StyleConstants;

const WORLD = { center: [0, 20] as [number, number], zoom: 1 };
/** Around the start of a leg, so that its neighbours show; less on small windows. */
const SURROUNDINGS = 5 * PADDING.LARGE;
const MOST_SURROUNDINGS = 0.18;
const GLIDE = 700;

/** Where a finger has claimed a country; the map needs a moment longer for its colours. */
const RINGS = {
  hop: { color: PATH_YELLOW, size: 110 },
  arrival: { color: MapConstants.COLORS.RIGHT, size: 260, duration: 700 },
};

type Place = Coordinate | CoordinateBounds;

/** The board: takes the hops, and shows where each leg begins. `padding` is what the screen's controls cover. */
export function BorderHopMapView({ padding }: { padding: ZoomPadding }) {
  const status = useAppSelector(selectBhStatus);
  const startId = useAppSelector(selectBhStartId);
  const leg = useAppSelector(selectBhLegIndex);
  const write = () => JSON.stringify(mapStyleBorderHop());
  const map = useScreenMap({ padding, look: 'border hop', write, start: WORLD });
  const { manager, isDrawn } = map;
  const rings = useFxItems<'hop' | 'arrival'>();
  const tap = useHop(manager, status === 'running', (kind, [x, y]) => rings.start({ kind, parts: 1, x, y }));

  const frame = (places: readonly Place[], room: ZoomPadding, duration: number) => {
    const bounds = MapUtils.generateVisibleBounds(places);
    if (!bounds) return;
    const { paddingTop: top, paddingRight: right, paddingBottom: bottom, paddingLeft: left } = room;
    manager.mapView?.move({ bounds: toBox(bounds), padding: { top, right, bottom, left } }, { duration });
  };
  const showStart = useEffectEvent(() => {
    const start = QVStaticLocation.getById(startId);
    if (start) frame(getNeighbourhood(start), withSurroundings(padding), leg === 1 ? 0 : GLIDE);
  });
  const showJourney = useEffectEvent(() => {
    const { trailIds, claimedIds } = store.getState().borderHop;
    const countries = [...trailIds, ...claimedIds].flatMap((id) => QVStaticLocation.getById(id) ?? []);
    const places = countries.map((country) => country.getMixedBounds());
    frame(places, padding, GLIDE);
  });
  const isStill = useReducedMotion();
  const isRunning = status === 'running';
  // biome-ignore lint/correctness/useExhaustiveDependencies: each leg has its own start
  useEffect(() => {
    if (isDrawn && isRunning) showStart();
  }, [isDrawn, isRunning, leg]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the card on the map may get its height later
  useEffect(() => {
    if (isDrawn && status === 'finished') showJourney();
  }, [isDrawn, status, padding]);

  return (
    <>
      <ScreenMap
        map={map}
        testID="border_hop_map_view"
        onPress={tap}
        onTouchStart={() => BorderHopManager.cancelAutoAdvance()}
      >
        <SeaLinkArcs />
        <BorderHopHighlights />
        <BorderHopAnnotations />
      </ScreenMap>
      {!isStill && (
        <div className={effects.layer}>
          {rings.items.map(({ key, kind, x, y }) => (
            <Shockwave key={key} {...RINGS[kind]} x={x} y={y} onDone={() => rings.finishPart(key)} />
          ))}
        </div>
      )}
    </>
  );
}

/** The country, and the nearest shore of each that lies across the sea. */
function getNeighbourhood(start: QVStaticLocation): Place[] {
  const graph = getWorldGraph();
  const overseas = [...getNeighbors(graph, start.uuid)]
    .filter((id) => isSeaLink(graph, start.uuid, id))
    .flatMap((id) => QVStaticLocation.getById(id)?.getClosestCoordinate(start.getCoordinates()) ?? []);
  return [start.getMixedBounds(), ...overseas];
}

function withSurroundings({
  paddingTop,
  paddingRight,
  paddingBottom,
  paddingLeft,
}: ZoomPadding): ZoomPadding {
  const smallerSide = Math.min(DeviceUtils.getWidth(), DeviceUtils.getHeight());
  const room = Math.min(SURROUNDINGS, MOST_SURROUNDINGS * smallerSide);
  return {
    paddingTop: paddingTop + room,
    paddingRight: paddingRight + room,
    paddingBottom: paddingBottom + room,
    paddingLeft: paddingLeft + room,
  };
}

type Lookup = Pick<
  ReturnType<typeof useScreenMap>['manager'],
  'getExactFeatureForMapPoint' | 'getFeatureForMapPoint'
>;

/** Hops to the country under the finger, or if that can't be to one near it: small ones are hard to hit. */
function useHop(
  map: Lookup,
  isRunning: boolean,
  onHop: (kind: keyof typeof RINGS, point: Point) => void,
): (press: Press) => Promise<void> {
  const category = useMemo(() => BorderHopManager.getCountriesCategory(), []);
  const lookup = useRef<AbortController>(null);
  const answersCount = useAnswersCount(isRunning);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a tap belongs to its leg
  useEffect(() => () => lookup.current?.abort(), [isRunning]);

  return async ({ point }) => {
    if (!category || !answersCount()) return;
    lookup.current?.abort();
    lookup.current = new AbortController();
    const { signal } = lookup.current;
    const hopTo = (feature: MapFeature | null): boolean => {
      const country = feature && category.getLocationByFeature(feature);
      if (signal.aborted || !country || !BorderHopManager.canHopTo(country.uuid)) return false;
      BorderHopManager.tapCountry(country);
      const isThere = selectBhStatus(store.getState()) === 'interstitial';
      onHop(isThere ? 'arrival' : 'hop', point);
      return true;
    };
    if (hopTo(await map.getExactFeatureForMapPoint(category, point))) return;
    const { selectedFeature } = await map.getFeatureForMapPoint(category, point, signal);
    hopTo(selectedFeature);
  };
}

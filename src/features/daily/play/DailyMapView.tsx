import { useEffect, useEffectEvent, useMemo, useSyncExternalStore } from 'react';
import { DeviceUtils } from '@/core/DeviceUtils';
import { AnnotationTypes } from '@/core/enumerations';
import type { Coordinate } from '@/core/geo/CoordinateBounds';
import type { MapAnnotation } from '@/core/geo/MapAnnotation';
import { MapUtils } from '@/core/geo/MapUtils';
import { StyleConstants } from '@/core/look/StyleConstants';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { Annotations } from '@/map/Annotations';
import { getDistanceLine } from '@/map/distanceLine';
import { Images } from '@/map/Images';
import { Lines } from '@/map/Lines';
import { frameWorld } from '@/map/worldView';
import { deviceTime } from '@/platform/clock';
import { Layer, type Press, Source } from '@/platform/map-view';
import { onWindowResize } from '@/platform/windowEdges';
import { ScreenMap } from '@/quiz/map/ScreenMap';
import { useScreenMap } from '@/quiz/map/useScreenMap';
import type { DailySessionStatus, DailyTarget } from '@/store/dailyChallengeReducer';
import { useAppSelector } from '@/store/hooks';
import { dailyChallengeSelectors as daily } from '@/store/selectors/dailyChallengeSelectors';
import { store } from '@/store/store';
import { DailyChallengeManager } from '../DailyChallengeManager';
import { mapStyleSpeedrun } from './mapStyleSpeedrun';

const { COLORS, HEIGHT, PADDING } = StyleConstants;

/** The player can already read the question before the clock runs. */
const ASKING: readonly DailySessionStatus[] = ['reading', 'tapping'];
const FLIGHT = { duration: 600, easing: 'ease' } as const;
/** The result is shown with at least so much space around it, km. */
const SURROUNDINGS = 500;
/** The space below the panel at the top, in points. */
const HUD_ROOM = 200;
/** The panel and a pin below it take no more than this share of a low window. */
const HUD_SHARE = 0.45;
const NEAREST_ZOOM = 4;

/** The map without names, on which the player answers. */
export function DailyMapView() {
  const insets = useSafeArea();
  const width = useSyncExternalStore(onWindowResize, DeviceUtils.getWidth);
  const height = useSyncExternalStore(onWindowResize, DeviceUtils.getHeight);
  const padding = useMemo(
    () => ({
      paddingTop: insets.top + Math.min(HUD_ROOM, height * HUD_SHARE) + PADDING.MEDIUM,
      paddingRight: insets.right + 2 * PADDING.STANDARD,
      paddingBottom: insets.bottom + HEIGHT.STACKED_BUTTON + PADDING.STANDARD,
      paddingLeft: insets.left + 2 * PADDING.STANDARD,
    }),
    [insets, height],
  );
  const target = useAppSelector(daily.selectCurrentTarget);
  const view = useMemo(() => {
    const { paddingTop: top, paddingRight: right, paddingLeft: left } = padding;
    const free = { ...padding, paddingTop: top / 2, paddingRight: right / 2, paddingLeft: left / 2 };
    return frameWorld({ width, height, padding: free }, target?.coordinates);
  }, [width, height, target, padding]);
  const map = useScreenMap({
    padding,
    look: 'daily',
    write: () => JSON.stringify(mapStyleSpeedrun()),
    start: view,
  });
  const { manager, isDrawn } = map;
  const status = useAppSelector(daily.selectSessionStatus);
  const question = useAppSelector((state) =>
    ASKING.includes(daily.selectSessionStatus(state))
      ? `question ${daily.selectCurrentQuestionIdx(state)}`
      : null,
  );
  const answer = useAnswer();

  useEffect(() => {
    if (isDrawn && (status === 'reading' || status === 'countdown')) manager.mapView?.move(view, FLIGHT);
  }, [manager, isDrawn, status, view]);
  const showAnswer = () => {
    if (status !== 'revealing' || !answer || !target) return;
    const middle = getMiddle(answer, target.coordinates);
    const circle = MapUtils.generateCirclePolygon(middle, SURROUNDINGS, 16).coordinates[0];
    const around = circle.map(([longitude, latitude]) => ({ latitude, longitude }));
    const bounds = MapUtils.generateVisibleBounds([answer, target.coordinates, ...around]);
    if (!bounds) return;
    // After the answer there are buttons to the right.
    const clear = { ...padding, paddingRight: padding.paddingRight + HEIGHT.STACKED_BUTTON };
    const camera = MapUtils.getMapCameraForZoomBounds(bounds, clear, manager.width, manager.height);
    manager.mapView?.move({ ...camera, maxZoom: NEAREST_ZOOM }, FLIGHT);
  };
  const showAnswerNow = useEffectEvent(showAnswer);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each answer has its own view
  useEffect(() => {
    if (isDrawn) showAnswerNow();
  }, [isDrawn, status, answer, target]);

  return (
    <ScreenMap
      map={map}
      testID="daily_map_view"
      onPress={placePin}
      question={question}
      // On a turned device the answer or the place may be out of view.
      onLayout={showAnswer}
    >
      <Images />
      {status === 'revealing' && target && <AccuracyRing target={target} />}
      {status === 'revealing' && target && answer && <Distance target={target} answer={answer} />}
      <Pins answer={answer} />
    </ScreenMap>
  );
}

/** The point in the middle of the shorter way between two places. */
function getMiddle(a: Coordinate, b: Coordinate): Coordinate {
  const isAcross = Math.abs(a.longitude - b.longitude) > 180;
  return {
    latitude: (a.latitude + b.latitude) / 2,
    longitude: wrapLongitude((a.longitude + b.longitude) / 2 + (isAcross ? 180 : 0)),
  };
}

/** Places a pin while the clock runs. At other times the map can only be moved. */
function placePin({ coordinate: [lon, lat] }: Press): void {
  const { sessionStatus, questionStartedAt } = store.getState().dailyChallenge;
  if (sessionStatus !== 'tapping' || questionStartedAt === null) return;
  const ms = deviceTime() - questionStartedAt;
  DailyChallengeManager.placeProvisionalTap({
    lat,
    lon: wrapLongitude(lon),
    msSinceQuestionStart: ms,
    msToCommit: ms,
    kind: 'committed',
  });
}

/** Longitudes go beyond 180 when the map was moved around the world. */
const wrapLongitude = (longitude: number) => ((((longitude + 180) % 360) + 360) % 360) - 180;

/** The answer to the question whose result is shown. */
function useAnswer(): Coordinate | null {
  const tap = useAppSelector((state) =>
    daily.selectSessionStatus(state) === 'revealing' ? daily.selectTaps(state).at(-1) : undefined,
  );
  return useMemo(
    () => (tap && tap.kind !== 'no-tap-timeout' ? { latitude: tap.lat, longitude: tap.lon } : null),
    [tap],
  );
}

function Pins({ answer }: { answer: Coordinate | null }) {
  const status = useAppSelector(daily.selectSessionStatus);
  const provisional = useAppSelector(daily.selectProvisionalTap);
  const target = useAppSelector(daily.selectCurrentTarget);
  const annotations = useMemo(() => {
    const placed =
      status === 'tapping' && provisional
        ? { latitude: provisional.lat, longitude: provisional.lon }
        : answer;
    const pins: MapAnnotation[] = [];
    if (placed) pins.push({ uuid: 'daily-user-pin', type: AnnotationTypes.PIN_USER, coordinate: placed });
    if (status === 'revealing' && target)
      pins.push({
        uuid: 'daily-correct-pin',
        type: AnnotationTypes.PIN_LOCATION_RESULTS,
        coordinate: target.coordinates,
      });
    return pins;
  }, [status, provisional, answer, target]);
  return <Annotations annotations={annotations} />;
}

/** A line from the answer to the nearest edge of the place, by the shorter way around the world. */
function Distance({ target, answer }: { target: DailyTarget; answer: Coordinate }) {
  const line = useMemo(() => {
    const place = QVStaticLocation.getById(target.locationId);
    const goal = place?.getClosestCoordinate(answer) ?? target.coordinates;
    return getDistanceLine(goal, answer);
  }, [target, answer]);
  return <Lines features={[line]} />;
}

/** A ring around the place. A tap inside it gives all points for accuracy. */
function AccuracyRing({ target }: { target: DailyTarget }) {
  const radius = SettingsManager.getConfiguration().DAILY_CHALLENGE.bullseyeKm;
  const circle = useMemo(
    () =>
      ({
        type: 'Feature',
        properties: {},
        geometry: MapUtils.generateCirclePolygon(target.coordinates, radius, 32),
      }) as const,
    [target, radius],
  );
  if (!(radius > 0)) return null;
  return (
    <Source id="dailyBullseyeSource" data={circle}>
      <Layer
        id="daily_bullseye_fill"
        type="fill"
        paint={{ 'fill-color': COLORS.SUCCESS, 'fill-opacity': 0.35 }}
      />
      <Layer
        id="daily_bullseye_line"
        type="line"
        paint={{ 'line-color': COLORS.SUCCESS, 'line-opacity': 0.9, 'line-width': 1.5 }}
      />
    </Source>
  );
}

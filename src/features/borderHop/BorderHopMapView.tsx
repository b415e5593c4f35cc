import { useReducedMotion } from 'motion/react';
import { useEffect, useEffectEvent } from 'react';
import type { ZoomPadding } from '@/core/geo/MapCamera';
import { MapConstants } from '@/core/geo/MapConstants';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { getWorldCamera } from '@/map/worldView';
import type { Movement, Point } from '@/platform/map-view';
import effects from '@/quiz/effects/effects.module.css';
import { Shockwave } from '@/quiz/effects/Shockwave';
import { useFxItems } from '@/quiz/effects/useFxItems';
import { ScreenMap } from '@/quiz/map/ScreenMap';
import { useScreenMap } from '@/quiz/map/useScreenMap';
import { useLaterSelector } from '@/store/hooks';
import { store } from '@/store/store';
import { BorderHopAnnotations } from './BorderHopAnnotations';
import { BorderHopHighlights, SeaLinkArcs } from './BorderHopHighlights';
import { BorderHopManager } from './BorderHopManager';
import { getCountryCamera, getJourneyCamera } from './boardCamera';
import { selectBhLegIndex, selectBhStatus } from './borderHopReducer';
import { mapStyleBorderHop, PATH_YELLOW } from './mapStyleBorderHop';
import { useHop } from './useHop';

const GLIDE = { duration: 700 };

/** The map of the game. `padding` is the part that the controls cover. */
export function BorderHopMapView({ padding }: { padding: ZoomPadding }) {
  const status = useLaterSelector(selectBhStatus);
  const leg = useLaterSelector(selectBhLegIndex);
  const write = () => JSON.stringify(mapStyleBorderHop());
  const map = useScreenMap({ padding, look: 'border hop', write, start: getWorldCamera() });
  const { manager, isDrawn } = map;
  const isRunning = status === 'running';
  const isFinished = status === 'finished';
  const { rings, addRing } = useRings();
  const hop = useHop(map, isRunning, addRing);

  /** Shows the surroundings of the player, or the whole journey at its end. */
  const moveCamera = (how?: Movement) => {
    const journey = store.getState().borderHop;
    const here = QVStaticLocation.getById(journey.claimedIds.at(-1));
    const camera =
      journey.status === 'finished'
        ? getJourneyCamera(journey, padding)
        : here && getCountryCamera(here, padding);
    if (camera) manager.mapView?.move(camera, how);
  };
  const moveCameraNow = useEffectEvent(moveCamera);
  useEffect(() => {
    if (isDrawn && isRunning) moveCameraNow(leg > 1 ? GLIDE : undefined);
  }, [isDrawn, isRunning, leg]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the card on the map may get its height later
  useEffect(() => {
    if (isDrawn && isFinished) moveCameraNow(GLIDE);
  }, [isDrawn, isFinished, padding]);

  return (
    <>
      <ScreenMap
        map={map}
        testID="border_hop_map_view"
        onPress={hop}
        question={isRunning ? `leg ${leg}` : null}
        onTouchStart={() => BorderHopManager.cancelAutoAdvance()}
        // After the device has been turned, the important part may be outside of the view.
        onLayout={() => (isRunning || isFinished) && moveCamera()}
      >
        <SeaLinkArcs />
        <BorderHopHighlights />
        <BorderHopAnnotations />
      </ScreenMap>
      <div className={effects.layer}>{rings}</div>
    </>
  );
}

const RINGS = {
  hop: { color: PATH_YELLOW, size: 110 },
  arrival: { color: MapConstants.COLORS.RIGHT, size: 260, duration: 700 },
};

/** Draws a ring where the player has tapped, because the map needs a moment to change its colours. */
function useRings() {
  const isStill = useReducedMotion();
  const { items, start, finishPart } = useFxItems<keyof typeof RINGS>();
  const rings = items.map(({ key, kind, x, y }) => (
    <Shockwave key={key} {...RINGS[kind]} x={x} y={y} onDone={() => finishPart(key)} />
  ));
  const addRing = ([x, y]: Point) => {
    const hasArrived = selectBhStatus(store.getState()) === 'interstitial';
    if (!isStill) start({ kind: hasArrived ? 'arrival' : 'hop', parts: 1, x, y });
  };
  return { rings, addRing };
}

import { useEffect, useRef } from 'react';
import { GameStates, GameType } from '@/core/enumerations';
import type { MapViewManager } from '@/map/MapViewManager';
import { now } from '@/platform/clock';
import type { Press } from '@/platform/map-view';
import { DOUBLE_TAP } from '@/quiz/controls/useGuardedPress';
import { findPin } from '@/quiz/map/findPin';
import { usePressedPlace } from '@/quiz/map/usePressedPlace';
import { useAppSelector } from '@/store/hooks';
import { GameManager } from '../GameManager';
import { gameSelectors } from '../gameSelectors';

/** Gives the tapped place as the answer, while a question that is answered on the map is open. */
export function useMapAnswer(manager: MapViewManager): (press: Press) => Promise<void> {
  const category = useAppSelector(gameSelectors.getCurrentCategory);
  const isOnMap = useAppSelector(gameSelectors.getCurrentGameType) !== GameType.OPTIONS;
  const isActive = useAppSelector((state) => state.game.gameState === GameStates.ACTIVE);
  const pins = useAppSelector(gameSelectors.getLocationPins);
  const turn = useAppSelector(({ game }) => `${game.currentGameTaskId} ${game.currentPlayerId}`);
  const findPlace = usePressedPlace(manager, turn);

  const shownAt = useRef(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each turn shows something new
  useEffect(() => {
    shownAt.current = now();
  }, [turn]);

  return async (press) => {
    // A tap that comes this early was meant for what the question has replaced.
    if (!category || !isActive || !isOnMap || now() - shownAt.current < DOUBLE_TAP) return;
    if (pins) {
      const pin = findPin(manager.mapView, pins, press.point);
      if (pin) GameManager.setAnswer(pin.getCoordinates(), pin);
      return;
    }
    if (category.isPlaceCategory) {
      const [longitude, latitude] = press.coordinate;
      GameManager.setAnswer({ latitude, longitude });
      return;
    }
    const place = await findPlace(category, press);
    if (place) GameManager.setAnswer(place.coordinate, place.location);
  };
}

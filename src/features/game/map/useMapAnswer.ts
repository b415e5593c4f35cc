/*
 * Turns a tap on the map into an answer for GameManager. Depending on the question the answer is
 * one of the pins, the bare coordinate or the place found under the tap. Taps are dropped unless a
 * map question is active and its turn has settled.
 */
import { GameStates, GameType } from '@/core/enumerations';
import type { MapViewManager } from '@/map/MapViewManager';
import type { Press } from '@/platform/map-view';
import { useSettled } from '@/quiz/controls/useSettled';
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
  const asked = useAppSelector(gameSelectors.getCurrentLocation);
  // Changes with the question and with the player, so each player's turn at the same question
  // counts as new.
  const turn = useAppSelector(({ game }) => `${game.currentGameTaskId} ${game.currentPlayerId}`);
  const findPlace = usePressedPlace(manager, turn);
  const isSettled = useSettled(turn);

  return async (press) => {
    if (!category || !isActive || !isOnMap || !isSettled()) return;
    if (pins) {
      const pin = findPin(manager.mapView, pins, press.point, asked);
      if (pin) GameManager.setAnswer(pin.getCoordinates(), pin);
      // With pins on the map a tap beside them gives no answer, and it must not go on to the
      // search for areas.
      return;
    }
    if (category.isPlaceCategory) {
      // The map gives longitude first: [13.4, 52.5] becomes latitude 52.5 and longitude 13.4.
      const [longitude, latitude] = press.coordinate;
      GameManager.setAnswer({ latitude, longitude });
      return;
    }
    const place = await findPlace(category, press);
    // A tap that finds no place leaves the question open.
    if (place) GameManager.setAnswer(place.coordinate, place.location);
  };
}

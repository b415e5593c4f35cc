import type { MapViewManager } from '@/map/MapViewManager';
import type { Press } from '@/platform/map-view';
import type { Round, RoundActions } from '../rounds/Round';
import { findPin } from './findPin';
import { getOptionPins } from './questionView';
import { usePressedPlace } from './usePressedPlace';

/** Answers with the tapped place, while a question is open that is answered on the map. */
export function useMapAnswer(
  manager: MapViewManager,
  round: Round,
  answer: RoundActions['answer'],
): (press: Press) => Promise<void> {
  const { phase, turn, category, target, isChoice } = round;
  const findPlace = usePressedPlace(manager, turn);

  return async (press) => {
    if (!category || phase !== 'asking' || isChoice) return;
    const pins = getOptionPins(round);
    if (pins) {
      const pin = findPin(manager.mapView, pins, press.point, target);
      if (pin) answer(pin.getCoordinates(), pin);
      return;
    }
    if (category.isPlaceCategory) {
      const [longitude, latitude] = press.coordinate;
      answer({ latitude, longitude });
      return;
    }
    const place = await findPlace(category, press, { asked: target });
    if (place) answer(place.coordinate, place.location);
  };
}

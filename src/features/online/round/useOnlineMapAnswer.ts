import { GameStates, GameType } from '@/core/enumerations';
import { MapUtils } from '@/core/geo/MapUtils';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import type { MapViewManager } from '@/map/MapViewManager';
import type { Press } from '@/platform/map-view';
import { useSettled } from '@/quiz/controls/useSettled';
import { usePressedPlace } from '@/quiz/map/usePressedPlace';
import { useAppSelector } from '@/store/hooks';
import { OnlineActiveManager } from '../managers/OnlineActiveManager';
import { onlineActiveSelectors as active } from '../selectors/onlineActiveSelectors';

/** Gives the tapped place as the answer, while a question that is answered on the map is open. */
export function useOnlineMapAnswer(manager: MapViewManager): (press: Press) => Promise<void> {
  const category = useAppSelector(active.getActiveRoundCategory);
  const isOnMap = useAppSelector(active.getActiveGameType) === GameType.MAP;
  const isActive = useAppSelector((state) => active.getActiveGameState(state) === GameStates.ACTIVE);
  const options = useAppSelector(active.getLocationOptions);
  const taskId = useAppSelector(active.getActiveGameTaskId);
  const findPlace = usePressedPlace(manager, taskId);
  const isSettled = useSettled(taskId);

  return async (press) => {
    if (!category || !isActive || !isOnMap || !isSettled()) return;
    if (!category.isPlaceCategory) {
      const place = await findPlace(category, press);
      if (place) OnlineActiveManager.setAnswer(place.coordinate, place.location?.uuid);
      return;
    }
    const [longitude, latitude] = press.coordinate;
    const tapped = { latitude, longitude };
    const distanceTo = (option: QVStaticLocation) =>
      MapUtils.distanceBetweenCoordinates(option.getCoordinates(), tapped);
    const [nearest] = options?.toSorted((a, b) => distanceTo(a) - distanceTo(b)) ?? [];
    if (nearest) OnlineActiveManager.setAnswer(nearest.getCoordinates(), nearest.uuid);
    else OnlineActiveManager.setAnswer(tapped);
  };
}

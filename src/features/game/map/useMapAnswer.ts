import { useEffect, useRef } from 'react';
import { GameStates, GameType } from '@/core/enumerations';
import type { MapViewManager } from '@/map/MapViewManager';
import { now } from '@/platform/clock';
import type { Press } from '@/platform/map-view';
import { DOUBLE_TAP } from '@/quiz/controls/useGuardedPress';
import { pickLocation } from '@/quiz/map/pickLocation';
import { useAppSelector } from '@/store/hooks';
import { GameManager } from '../GameManager';
import { gameSelectors } from '../gameSelectors';

/** Gives the tapped place as the answer, while a question that is answered on the map is open. */
export function useMapAnswer(manager: MapViewManager): (press: Press) => Promise<void> {
  const category = useAppSelector(gameSelectors.getCurrentCategory);
  const isOnMap = useAppSelector(gameSelectors.getCurrentGameType) !== GameType.OPTIONS;
  const isActive = useAppSelector((state) => state.game.gameState === GameStates.ACTIVE);
  const showsPins = useAppSelector(gameSelectors.getCurrentShowLocationOptions);
  const task = useAppSelector(gameSelectors.getCurrentGameTask);
  const taskId = task?.uuid;
  const playerId = useAppSelector((state) => state.game.currentPlayerId);

  const lookup = useRef<AbortController>(null);
  const shownAt = useRef(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: an answer belongs to the question and player it was given for
  useEffect(() => {
    shownAt.current = now();
    return () => lookup.current?.abort();
  }, [taskId, playerId]);

  return async ({ coordinate: [longitude, latitude], point }) => {
    // A tap that comes this early was meant for what the question has replaced.
    if (!category || !isActive || !isOnMap || now() - shownAt.current < DOUBLE_TAP) return;
    const tapped = { latitude, longitude };
    if (category.isPlaceCategory) {
      if (!showsPins) GameManager.setAnswer(tapped);
      return;
    }
    lookup.current?.abort();
    lookup.current = new AbortController();
    const { signal } = lookup.current;
    const { location, isExact } = await pickLocation(manager, category, point, task?.locationId, signal);
    if (signal.aborted) return;
    GameManager.setAnswer(location && !isExact ? location.getCoordinates() : tapped, location);
  };
}

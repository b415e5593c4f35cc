import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import type { GameMode } from '@/core/enumerations';
import type { MapCamera, ZoomPadding } from '@/core/MapCamera';
import { MapUtils } from '@/core/MapUtils';
import { DatabaseManager } from '@/data/DatabaseManager';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { User } from '@/data/userdata/User';
import { UserdataLocation } from '@/data/userdata/UserdataLocation';
import type { MapStyleFactory } from '@/map/MapStyleFactory';
import { Logger } from '@/platform/logger';
import { useAppSelector } from '@/store/hooks';

interface DashboardStyle {
  /** Address of the style document. */
  url: string;
  /** On the whole region. */
  camera: MapCamera;
}

/**
 * Another value whenever the player knows more or less. While another screen lies in front it stays the same: a round
 * changes what the player knows with each answer.
 */
export function useProgressStamp(isInFront: boolean): string {
  useAppSelector((state) => state.settings.CURRENT_USER_ID);
  const userId = User.getCurrentId();
  const changes = useRef(0);
  const [shown, setShown] = useState(0);
  const show = useEffectEvent(() => {
    if (isInFront) setShown(changes.current);
  });
  useEffect(() => {
    const count = () => {
      changes.current++;
      show();
    };
    return DatabaseManager.getUserdataRealm()?.listen(UserdataLocation.getAllForUser(userId), count);
  }, [userId]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: what happened meanwhile shows when the map is back in front
  useEffect(show, [isInFront]);
  return `${userId} ${shown}`;
}

/**
 * The style of a category's map in the colours of the player's progress. Until the first one is there `hasFailed`
 * tells whether it still may come.
 */
export function useDashboardStyle(
  factory: MapStyleFactory,
  category: QVStaticCategory | null,
  gameMode: GameMode,
  progress: string,
  zoomPadding: ZoomPadding,
): { style: DashboardStyle | null; hasFailed: boolean; retry: () => void } {
  const mapVersion = useAppSelector((state) => state.settings.MAP_VERSION);
  const [style, setStyle] = useState<DashboardStyle | null>(null);
  const [hasFailed, setHasFailed] = useState(false);
  const [attempt, setAttempt] = useState(0);

  // biome-ignore lint/correctness/useExhaustiveDependencies: all that the map's colours come from; the padding is the camera's start
  useEffect(() => {
    let isOutdated = false;
    setHasFailed(false);
    factory.getDashboardStyleUrlForCategory(category, gameMode).then(
      (url) => {
        const camera = MapUtils.getMapCameraForZoomInfo(factory.getZoomInfo(), zoomPadding);
        if (!isOutdated) setStyle({ url, camera });
      },
      (error) => {
        Logger.error('[MAP] useDashboardStyle', error);
        if (!isOutdated) setHasFailed(true);
      },
    );
    return () => {
      isOutdated = true;
    };
  }, [factory, category, gameMode, progress, mapVersion, attempt]);

  const retry = useCallback(() => setAttempt((count) => count + 1), []);
  return { style, hasFailed, retry };
}

import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import type { MapCamera, ZoomPadding } from '@/core/MapCamera';
import { MapUtils } from '@/core/MapUtils';
import { gameSelectors } from '@/features/game';
import type { MapStyleFactory } from '@/map/MapStyleFactory';
import { Logger } from '@/platform/logger';
import { useAppSelector } from '@/store/hooks';

interface ResultsStyle {
  /** Address of the style document. */
  url: string;
  /** On the whole region. */
  camera: MapCamera;
}

/** The style of the round's map. Until it is there `hasFailed` tells whether it still may come. */
export function useResultsStyle(
  factory: MapStyleFactory,
  zoomPadding: ZoomPadding,
): { style: ResultsStyle | null; hasFailed: boolean; retry: () => void } {
  const category = useAppSelector(gameSelectors.getCategory);
  const results = useAppSelector(gameSelectors.getResultsLocations);
  const gameMode = useAppSelector((state) => state.game.settings?.gameMode);
  const [style, setStyle] = useState<ResultsStyle | null>(null);
  const [hasFailed, setHasFailed] = useState(false);

  const load = useEffectEvent(async () => {
    if (!gameMode) return;
    try {
      const url = await factory.getResultsStyleUrl(category, results, gameMode);
      setStyle({ url, camera: MapUtils.getMapCameraForZoomInfo(factory.getZoomInfo(), zoomPadding) });
    } catch (error) {
      Logger.error('[MAP] useResultsStyle', error);
      setHasFailed(true);
    }
  });
  const [attempt, setAttempt] = useState(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new attempt does it again
  useEffect(() => void load(), [attempt]);

  const retry = useCallback(() => {
    setHasFailed(false);
    setAttempt((count) => count + 1);
  }, []);
  return { style, hasFailed, retry };
}

import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import type { MapCamera, ZoomPadding } from '@/core/geo/MapCamera';
import { MapUtils } from '@/core/geo/MapUtils';
import { Logger } from '@/platform/logger';
import type { MapStyleFactory } from './MapStyleFactory';

interface ShownStyle {
  /** Address of the style document. */
  url: string;
  /** On the whole region. */
  camera: MapCamera;
}

/**
 * A map's style, written anew with each `key`; with null there is nothing to show yet. Until the first one is there
 * `hasFailed` tells whether it still may come.
 */
export function useMapStyle(
  factory: MapStyleFactory,
  zoomPadding: ZoomPadding,
  key: string | null,
  write: () => Promise<string | null>,
): { style: ShownStyle | null; hasFailed: boolean; retry: () => void } {
  const [style, setStyle] = useState<ShownStyle | null>(null);
  const [hasFailed, setHasFailed] = useState(false);
  const [attempt, setAttempt] = useState(0);

  const load = useEffectEvent(async (signal: AbortSignal) => {
    setHasFailed(false);
    const url = await write().catch((error) => {
      Logger.error('[MAP] useMapStyle', error);
      return null;
    });
    if (signal.aborted) return;
    setHasFailed(url === null);
    // Without a style of its own a question must not stand on the map of another one.
    setStyle(
      url === null
        ? null
        : { url, camera: MapUtils.getMapCameraForZoomInfo(factory.getZoomInfo(), zoomPadding) },
    );
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new attempt does it again
  useEffect(() => {
    if (key === null) return;
    const request = new AbortController();
    void load(request.signal);
    return () => request.abort();
  }, [key, attempt]);

  const retry = useCallback(() => setAttempt((count) => count + 1), []);
  return { style, hasFailed, retry };
}

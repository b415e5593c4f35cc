import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import type { MapCamera, ZoomPadding } from '@/core/geo/MapCamera';
import { MapUtils } from '@/core/geo/MapUtils';
import { Logger } from '@/platform/logger';
import type { MapStyleFactory } from './MapStyleFactory';

interface ShownStyle {
  /** Address of the style document. */
  url: string;
  /** Shows the whole region. */
  camera: MapCamera;
}

/**
 * Writes a map's style, anew for each `key`; a null key writes none. Until the first style exists, `hasFailed` tells
 * whether writing it has failed.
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
    // If the new style can't be written, the old one is removed: a question must not show the map of another one.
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

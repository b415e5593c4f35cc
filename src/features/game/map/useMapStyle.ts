import { useCallback, useEffect, useState } from 'react';
import type { MapCamera, ZoomPadding } from '@/core/MapCamera';
import { MapUtils } from '@/core/MapUtils';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import type { MapStyleFactory } from '@/map/MapStyleFactory';

interface MapStyle {
  /** Address of the style document. */
  url: string;
  /** On the whole region. */
  camera: MapCamera;
}

/** The style of a category's map. Until the first one is there `hasFailed` tells whether it still may come. */
export function useMapStyle(
  factory: MapStyleFactory,
  category: QVStaticCategory | null,
  zoomPadding: ZoomPadding,
): { style: MapStyle | null; hasFailed: boolean; retry: () => void } {
  const [style, setStyle] = useState<MapStyle | null>(null);
  const [hasFailed, setHasFailed] = useState(false);
  const [attempt, setAttempt] = useState(0);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new attempt does it again; the padding is the camera's start
  useEffect(() => {
    if (!category) return;
    let isOutdated = false;
    setHasFailed(false);
    void factory.getStyleUrlForCategory(category).then((url) => {
      if (isOutdated) return;
      setHasFailed(url === null);
      if (url)
        setStyle({ url, camera: MapUtils.getMapCameraForZoomInfo(factory.getZoomInfo(), zoomPadding) });
    });
    return () => {
      isOutdated = true;
    };
  }, [factory, category, attempt]);

  const retry = useCallback(() => setAttempt((count) => count + 1), []);
  return { style, hasFailed, retry };
}

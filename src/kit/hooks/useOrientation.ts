import { useSyncExternalStore } from 'react';
import { DeviceUtils } from '@/core/DeviceUtils';
import type { Orientation } from '@/core/enumerations';
import { onWindowResize } from '@/platform/windowEdges';

/** Landscape when the window is wider than high. */
export function useOrientation(): Orientation {
  return useSyncExternalStore(onWindowResize, DeviceUtils.getOrientation);
}

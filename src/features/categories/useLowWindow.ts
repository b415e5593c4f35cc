import { useSyncExternalStore } from 'react';
import { DeviceUtils } from '@/core/DeviceUtils';
import { Orientation } from '@/core/enumerations';
import { onWindowResize } from '@/platform/windowEdges';

/** Below this height, in points, what to play and how don't fit under each other. */
const LOW = 500;

const isLow = () => DeviceUtils.getOrientation() === Orientation.LANDSCAPE && DeviceUtils.getHeight() < LOW;

/** A phone that lies on its side. */
export const useLowWindow = (): boolean => useSyncExternalStore(onWindowResize, isLow);

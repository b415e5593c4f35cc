import { useSyncExternalStore } from 'react';
import { DeviceUtils } from '@/core/DeviceUtils';
import { Orientation } from '@/core/enumerations';
import { onWindowResize } from '@/platform/windowEdges';

/** In a window lower than this, in points, category and settings stand side by side. */
const LOW = 500;

const isLow = () => DeviceUtils.getOrientation() === Orientation.LANDSCAPE && DeviceUtils.getHeight() < LOW;

/** Whether the window is low, as on a phone in landscape. */
export const useLowWindow = (): boolean => useSyncExternalStore(onWindowResize, isLow);

import { useSyncExternalStore } from 'react';
import { DeviceUtils } from '@/core/DeviceUtils';
import { Orientation } from '@/core/enumerations';
import { onWindowResize } from '@/platform/windowEdges';

/** A window of less height has no space for a card below the map, in points. */
const LOW = 600;

const isLow = () => DeviceUtils.getOrientation() === Orientation.LANDSCAPE && DeviceUtils.getHeight() < LOW;

/** Whether the cards of a run stand beside the map, as on a phone in landscape. */
export const useCardsBesideMap = (): boolean => useSyncExternalStore(onWindowResize, isLow);

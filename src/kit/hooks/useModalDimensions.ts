import { useSyncExternalStore } from 'react';
import { DeviceUtils } from '@/core/DeviceUtils';
import { onWindowResize } from '@/platform/windowEdges';
import { useSafeArea } from './useSafeArea';

export interface ModalDimensions {
  /** The greatest height of a bottom sheet's content. */
  bottomSheetMaxDynamicContentSize: number;
  bottomSheetWidth: number;
  /** The margin that centres the sheet. */
  bottomSheetHorizontalMargin: number;
}

/** The dimensions of a bottom sheet that is no wider than `maxWidth` and leaves `topOffset` free above it. */
export function useModalDimensions(maxWidth: number, topOffset: number): ModalDimensions {
  const { top } = useSafeArea();
  const width = useSyncExternalStore(onWindowResize, DeviceUtils.getWidth);
  const height = useSyncExternalStore(onWindowResize, DeviceUtils.getHeight);
  const bottomSheetWidth = Math.min(maxWidth, width);
  return {
    bottomSheetMaxDynamicContentSize: height - topOffset - top,
    bottomSheetWidth,
    bottomSheetHorizontalMargin: (width - bottomSheetWidth) / 2,
  };
}

import { useSyncExternalStore } from 'react';
import { type Edges, getSafeArea, onWindowResize } from '@/platform/windowEdges';

/** What `getStyles` functions take: the insets of the device's corners, camera and home bar, in points. */
export function useSafeArea(): Edges {
  return useSyncExternalStore(onWindowResize, getSafeArea);
}

import { useSyncExternalStore } from 'react';
import { type Edges, getSafeArea, onWindowResize } from '@/platform/windowEdges';

/** The space at the edges that the device's corners, camera and home bar need, in points. */
export function useSafeArea(): Edges {
  return useSyncExternalStore(onWindowResize, getSafeArea);
}

import type { ReactNode } from 'react';
import type { MapMarkerProps } from './types';

export function MapMarker({ children }: MapMarkerProps): ReactNode {
  return children;
}

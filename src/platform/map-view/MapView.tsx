import type { ReactNode } from 'react';
import type { MapViewProps } from './types';

export function MapView({ testID, children }: MapViewProps): ReactNode {
  return <div data-testid={testID}>{children}</div>;
}

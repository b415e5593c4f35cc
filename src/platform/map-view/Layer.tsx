import type { ReactNode } from 'react';
import type { ImagesProps, LayerProps, SourceProps } from './types';

export function Source({ children }: SourceProps): ReactNode {
  return children;
}

export function Layer(_: LayerProps): ReactNode {
  return null;
}

export function Images(_: ImagesProps): ReactNode {
  return null;
}

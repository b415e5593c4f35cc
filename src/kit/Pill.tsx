import type { ReactNode } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';

const { CORNER_RADIUS, PADDING } = StyleConstants;

const style = {
  display: 'inline-block',
  margin: `0 ${PADDING.SMALL}px`,
  padding: `${PADDING.TINY}px ${PADDING.SMALL}px`,
  borderRadius: CORNER_RADIUS,
  backgroundColor: 'rgba(255, 255, 255, 0.1)',
};

/** A transparent frame around a text on a dark background. */
export function Pill({ children }: { children?: ReactNode }) {
  return <span style={style}>{children}</span>;
}

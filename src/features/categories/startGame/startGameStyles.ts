import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { sheetCard } from '../sheetParts';

const { COLORS, CORNER_RADIUS, PADDING } = StyleConstants;

export const startGameStyles = {
  disabled: { ...sheetCard, opacity: 0.5 },
  row: {
    display: 'flex',
    flexDirection: 'column',
    gap: PADDING.MEDIUM,
    padding: `${PADDING.STANDARD}px ${PADDING.STANDARD}px`,
  },
  switchRow: { flexDirection: 'row', alignItems: 'center' },
  ends: { display: 'flex', justifyContent: 'space-between', gap: PADDING.STANDARD },
  filters: { display: 'flex', justifyContent: 'space-evenly' },
  filter: { display: 'flex', flexDirection: 'column', alignItems: 'center', gap: PADDING.SMALL },
  filterLabel: { display: 'flex', alignItems: 'center', gap: PADDING.SMALL },
  count: {
    padding: `1px ${PADDING.SMALL}px`,
    borderRadius: CORNER_RADIUS,
    backgroundColor: COLORS.DARK_BACKGROUND,
  },
  leave: { display: 'flex', gap: PADDING.SMALL, margin: PADDING.MEDIUM },
} as const satisfies Record<string, CSSProperties>;

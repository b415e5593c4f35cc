import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';

const { COLORS, CORNER_RADIUS_BOTTOM_SHEET, PADDING } = StyleConstants;

const centred: CSSProperties = { display: 'grid', placeContent: 'center', flex: 'none' };

export const streakSheetStyles = {
  content: {
    display: 'flex',
    flexDirection: 'column',
    gap: PADDING.LARGE,
    padding: PADDING.LARGE,
    paddingBottom: `calc(env(safe-area-inset-bottom, 0px) + ${PADDING.LARGE}px)`,
  },
  header: { display: 'flex', alignItems: 'flex-start', gap: PADDING.MEDIUM },
  count: { flex: 1, minWidth: 0, display: 'grid', gap: PADDING.SMALL },
  days: { display: 'flex', alignItems: 'center', gap: PADDING.MEDIUM },
  flame: { ...centred, width: 32, height: 32, borderRadius: 16, backgroundColor: COLORS.ORANGE },
  shield: {
    display: 'flex',
    alignItems: 'center',
    gap: PADDING.SMALL,
    padding: `${PADDING.SMALL}px ${PADDING.MEDIUM}px`,
    borderRadius: 999,
  },
  week: { display: 'flex', justifyContent: 'space-between' },
  day: { display: 'flex', flexDirection: 'column', alignItems: 'center', gap: PADDING.SMALL, minWidth: 34 },
  dot: { ...centred, width: 34, height: 34, borderRadius: 17 },
  milestone: {
    display: 'flex',
    alignItems: 'center',
    gap: PADDING.MEDIUM,
    padding: PADDING.MEDIUM,
    borderRadius: CORNER_RADIUS_BOTTOM_SHEET,
    backgroundColor: COLORS.BACKGROUND,
  },
  emblem: { ...centred, position: 'relative', width: 52, height: 52, placeItems: 'center' },
  milestoneText: { flex: 1, minWidth: 0 },
  rule: { textWrap: 'balance' },
} as const satisfies Record<string, CSSProperties>;

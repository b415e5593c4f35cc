import type { CSSProperties, ReactNode } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';

const style: CSSProperties = {
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: StyleConstants.PADDING.MEDIUM,
  width: '100%',
  minWidth: 0,
};

/** Something on the left and something on the right, in buttons too. */
export const SpreadRow = ({ children }: { children: ReactNode }) => <span style={style}>{children}</span>;

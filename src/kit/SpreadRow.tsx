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

/** Puts one element to the left and one to the right. It can also be used in buttons. */
export const SpreadRow = ({ children }: { children: ReactNode }) => <span style={style}>{children}</span>;

import type { CSSProperties, ReactNode } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { Button, type ButtonProps } from '@/kit/Button';

const style: CSSProperties = {
  display: 'flex',
  flexDirection: 'column',
  gap: StyleConstants.PADDING.SMALL,
};

/** The buttons at the foot of a prompt, one below the other. */
export function ButtonStack({ children }: { children: ReactNode }) {
  return <div style={style}>{children}</div>;
}

/** A prompt's button is large and a capsule; "ghost" is for the way out. */
export function PromptButton(props: ButtonProps) {
  const color = props.variant === 'ghost' ? StyleConstants.COLORS.SUBTITLE_TEXT : undefined;
  return <Button pill size="large" color={color} {...props} />;
}

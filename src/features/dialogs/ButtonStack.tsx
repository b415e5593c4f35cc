import type { CSSProperties, ReactNode } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { Button, type ButtonProps } from '@/kit/Button';

const style: CSSProperties = {
  display: 'flex',
  flexDirection: 'column',
  gap: StyleConstants.PADDING.SMALL,
};

/** The buttons at the bottom of a prompt, one below the other. */
export function ButtonStack({ children }: { children: ReactNode }) {
  return <div style={style}>{children}</div>;
}

/** A large button with round ends. Use "ghost" for the one that closes the prompt. */
export function PromptButton(props: ButtonProps) {
  const color = props.variant === 'ghost' ? StyleConstants.COLORS.SUBTITLE_TEXT : undefined;
  return <Button pill size="large" color={color} {...props} />;
}

import type { CSSProperties, ReactNode } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { Button } from '@/kit/Button';
import { SpreadRow } from '@/kit/SpreadRow';

const { PADDING } = StyleConstants;

const face: CSSProperties = { padding: `0 ${PADDING.LARGE}px` };

interface Props {
  color: string;
  onPress: () => void;
  /** One text for each end of the button. */
  children: ReactNode;
}

/** A wide button that leads on from the results. */
export function WideButton({ color, onPress, children }: Props) {
  return (
    <Button pill size="large" color={color} buttonStyle={face} onPress={onPress}>
      <SpreadRow>{children}</SpreadRow>
    </Button>
  );
}

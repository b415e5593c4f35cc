import { type CSSProperties, type ReactNode, useEffect, useRef } from 'react';
import { hideKeyboard, keepAboveKeyboard } from '@/platform/windowEdges';

interface Props {
  children?: ReactNode;
  style?: CSSProperties;
  /** How the content moves out of the keyboard's way. In a browser all three leave space at the lower edge. */
  behavior?: 'height' | 'padding' | 'position';
}

const CONTROLS = 'input, textarea, select, button, a, [role="button"]';

/** Contains a form. A tap beside its fields hides the keyboard. */
export function DismissKeyboardView({ children, style, behavior }: Props) {
  const view = useRef<HTMLDivElement>(null);
  useEffect(() => {
    const element = view.current;
    if (!element) return;
    const onClick = ({ target }: MouseEvent) => {
      if (target instanceof Element && !target.closest(CONTROLS)) hideKeyboard();
    };
    element.addEventListener('click', onClick);
    const letGo = behavior ? keepAboveKeyboard(element) : undefined;
    return () => {
      element.removeEventListener('click', onClick);
      letGo?.();
    };
  }, [behavior]);
  return (
    <div ref={view} style={{ paddingBottom: 'var(--covered-bottom, 0px)', ...style }}>
      {children}
    </div>
  );
}

import { animate, type MotionValue, useMotionValue, useReducedMotion } from 'motion/react';
import { useCallback, useEffectEvent, useLayoutEffect, useState } from 'react';
import { opensWhenReleased, ROW_HEIGHT } from './drawerRules';

const SECONDS = 0.25;
const CUBIC_OUT = [0.33, 1, 0.68, 1] as const;

type State = 'closed' | 'open' | 'dragged' | 'closing';

export interface Drawer {
  /** How much of it shows, in points. */
  height: MotionValue<number>;
  /** Until it has closed. */
  isExpanded: boolean;
  expand(): void;
  collapse(): void;
  onDragStart(): void;
  /** Points that the finger has moved down since the drag began. */
  onDrag(distance: number): void;
  /** Points per second, down. */
  onDragEnd(velocity: number): void;
}

/** Slides a drawer open and shut. It has closed only when that movement ends: opened on the way it stays open. */
export function useDrawer(openHeight: number, onExpandedChange?: (expanded: boolean) => void): Drawer {
  const height = useMotionValue(0);
  const dragStart = useMotionValue(0);
  const [state, setState] = useState<State>('closed');
  const reduced = useReducedMotion();

  const expand = () => {
    setState('open');
    onExpandedChange?.(true);
  };
  const collapse = useCallback(() => setState('closing'), []);
  const finishCollapse = useEffectEvent(() => {
    setState('closed');
    onExpandedChange?.(false);
  });

  // The rows are drawn by now, so that they don't hold up the movement.
  useLayoutEffect(() => {
    if (state === 'closed') height.jump(0);
    if (state !== 'open' && state !== 'closing') return;
    const movement = animate(height, state === 'open' ? openHeight : ROW_HEIGHT, {
      duration: reduced ? 0 : SECONDS,
      ease: CUBIC_OUT,
      onComplete: state === 'closing' ? finishCollapse : undefined,
    });
    return () => movement.stop();
  }, [height, state, openHeight, reduced]);

  return {
    height,
    isExpanded: state !== 'closed',
    expand,
    collapse,
    onDragStart() {
      setState('dragged');
      dragStart.set(height.get());
    },
    onDrag(distance) {
      height.set(Math.min(Math.max(dragStart.get() + distance, ROW_HEIGHT), openHeight));
    },
    onDragEnd(velocity) {
      if (opensWhenReleased(height.get(), openHeight, velocity)) expand();
      else collapse();
    },
  };
}

import { animate, type MotionValue, useMotionValue, useReducedMotion } from 'motion/react';
import { useCallback, useEffectEvent, useLayoutEffect, useState } from 'react';
import { opensWhenReleased, ROW_HEIGHT } from './drawerRules';

const SECONDS = 0.25;
const CUBIC_OUT = [0.33, 1, 0.68, 1] as const;

type State = 'closed' | 'open' | 'dragged' | 'closing';

export interface Drawer {
  /** How much of the drawer is visible, in points. */
  height: MotionValue<number>;
  /** True until it has closed completely. */
  isExpanded: boolean;
  expand(): void;
  collapse(): void;
  onDragStart(): void;
  /** `distance` is how far the finger has moved down since the drag began, in points. */
  onDrag(distance: number): void;
  /** Points per second; downward is positive. */
  onDragEnd(velocity: number): void;
}

/**
 * Opens and closes a drawer with an animation. It counts as closed only after the animation; if it is opened again
 * before, it stays open.
 */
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

  // This runs after the rows were rendered, so that they can't interrupt the animation.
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

import type { ParamListBase, StackNavigationState } from '@react-navigation/core';
import { AnimatePresence, motion, useReducedMotion } from 'motion/react';
import type { ReactNode } from 'react';
import type { ScreenOptions } from './createStackNavigator';
import './stackView.css';

interface Props {
  state: StackNavigationState<ParamListBase>;
  descriptors: Record<string, { options: ScreenOptions; render(): ReactNode }>;
}

const FADE = {
  initial: { opacity: 0, pointerEvents: 'auto' },
  animate: { opacity: 1, pointerEvents: 'auto' },
  exit: { opacity: 0, pointerEvents: 'none' },
  transition: { duration: 0.25, ease: 'easeOut' },
} as const;

const SLIDE = {
  initial: { y: '100%', pointerEvents: 'auto' },
  animate: { y: 0, pointerEvents: 'auto' },
  exit: { y: '100%', pointerEvents: 'none' },
  transition: { duration: 0.35, ease: [0.2, 0.8, 0.2, 1] },
} as const;

/** Draws every screen of the stack on top of the one before; covered ones stay mounted and take no touch. */
export function StackView({ state, descriptors }: Props) {
  const reduced = useReducedMotion();
  return (
    <AnimatePresence initial={false}>
      {state.routes.map((route, index) => {
        const { options, render } = descriptors[route.key];
        const covered = index < state.index;
        return (
          <motion.section
            key={route.key}
            className="stack-screen"
            data-screen={route.name}
            data-covered={covered || undefined}
            inert={covered}
            {...(options.transition === 'modal' && !reduced ? SLIDE : FADE)}
          >
            {render()}
          </motion.section>
        );
      })}
    </AnimatePresence>
  );
}

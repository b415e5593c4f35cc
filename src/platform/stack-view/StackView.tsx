import type { ParamListBase, StackNavigationState } from '@react-navigation/core';
import { AnimatePresence, motion, useReducedMotion } from 'motion/react';
import { type ReactNode, startTransition, useEffect, useRef, useState } from 'react';
import type { ScreenOptions } from './createStackNavigator';
import { useTitleFocus } from './useTitleFocus';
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

/** The leaving screen stays visible until the next one covers it. If both faded, the dark page would show through. */
const UNDERLAY = { ...FADE, exit: { ...FADE.exit, opacity: 0.99 } } as const;

const MOVEMENTS = { fade: FADE, modal: SLIDE, own: { ...FADE, initial: FADE.animate }, underlay: UNDERLAY };

/** Draws each screen above the one before. Covered screens stay mounted but get no touches. */
export function StackView({ state, descriptors }: Props) {
  const reduced = useReducedMotion();
  return (
    <AnimatePresence initial={false}>
      {state.routes.map((route, index) => {
        const { options, render } = descriptors[route.key];
        const { transition = 'fade' } = options;
        return (
          <motion.section
            key={route.key}
            className="stack-screen"
            data-screen={route.name}
            {...MOVEMENTS[reduced && transition === 'modal' ? 'fade' : transition]}
          >
            <Screen isCovered={index < state.index}>{render()}</Screen>
          </motion.section>
        );
      })}
    </AnimatePresence>
  );
}

/**
 * When a covered screen is closed for the keyboard and screen readers, and when it is hidden, ms. Both make the browser
 * draw all of it again, so they wait until the new screen has arrived, even on a busy device.
 */
const CLOSES = 400;
const RESTS = 3000;

function Screen({ isCovered, children }: { isCovered: boolean; children: ReactNode }) {
  const [isClosed, setIsClosed] = useState(false);
  const [isResting, setIsResting] = useState(false);
  const content = useRef<HTMLDivElement>(null);
  useTitleFocus(content, !isCovered && !isClosed && !isResting);
  useEffect(() => {
    if (!isCovered) return;
    const timers = [
      setTimeout(() => setIsClosed(true), CLOSES),
      setTimeout(() => startTransition(() => setIsResting(true)), RESTS),
    ];
    return () => {
      timers.forEach(clearTimeout);
      setIsClosed(false);
      setIsResting(false);
    };
  }, [isCovered]);
  return (
    <div
      ref={content}
      className="stack-screen-content"
      inert={isCovered && isClosed}
      data-resting={(isCovered && isResting) || undefined}
    >
      {children}
    </div>
  );
}

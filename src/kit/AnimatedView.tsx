import { animate, motion, useMotionValue, useReducedMotion, useTransform } from 'motion/react';
import { type CSSProperties, type ReactNode, useEffect } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';

const COLORS: Record<string, string> = {
  success: StyleConstants.COLORS.SUCCESS,
  error: StyleConstants.COLORS.ERROR,
};

/** A slow spring that swings a little. */
const SPRING = { type: 'spring', stiffness: 108, damping: 9.5, mass: 1 } as const;

interface Props {
  children?: ReactNode;
  style?: CSSProperties;
  /** Each higher value starts the effect. */
  trigger?: number;
  /** With "success" and "error" the view flashes in that colour. With any other value it only pulses. */
  color?: string;
}

/** Pulses and flashes when something has changed. */
export function AnimatedView({ children, style, trigger = 0, color = '' }: Props) {
  const reduced = useReducedMotion();
  const value = useMotionValue(0);
  const scale = useTransform(value, [0, 0.5, 1], [1, 1.1, 1], { clamp: false });
  const opacity = useTransform(value, [0, 0.25, 0.75, 1], [0, 0.5, 0.5, 0]);
  useEffect(() => {
    if (trigger <= 0) return;
    value.set(0);
    const movement = animate(value, 1, SPRING);
    return () => movement.stop();
  }, [trigger, value]);

  const layer: CSSProperties = {
    position: 'absolute',
    inset: 0,
    borderRadius: 'inherit',
    pointerEvents: 'none',
    backgroundColor: COLORS[color],
  };
  return (
    <motion.div style={{ position: 'relative', ...style, scale: reduced ? 1 : scale }}>
      {children}
      {COLORS[color] && <motion.div style={{ ...layer, opacity }} />}
    </motion.div>
  );
}

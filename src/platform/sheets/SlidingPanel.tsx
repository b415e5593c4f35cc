import { animate, motion, useMotionValue, useReducedMotion, useTransform } from 'motion/react';
import { type CSSProperties, type ReactNode, useEffect, useLayoutEffect, useRef } from 'react';
import { followFinger } from './followFinger';
import styles from './sheets.module.css';

interface Props {
  /** False slides the panel out; `onClosed` tells when it has gone. */
  open: boolean;
  onClosed(): void;
  /** A flick, or a pull over half of the height. */
  onClose(): void;
  /** Without it a tap beside the panel does nothing. */
  onPressScrim?: () => void;
  scrimColor: string;
  className?: string;
  style?: CSSProperties;
  children?: ReactNode;
}

/** Arrives without passing its place, or a gap would show below. */
const SPRING = { type: 'spring', stiffness: 420, damping: 41 } as const;
const LEAVE = { duration: 0.22, ease: 'easeOut' } as const;
const FADE = { duration: 0.15 } as const;
/** Points per millisecond from which a movement closes the panel, however short it was. */
const FLICK = 0.4;

/** A panel at the lower edge that slides up over a scrim and follows the finger down. */
export function SlidingPanel(props: Props) {
  const { open, onClosed, onClose, onPressScrim, scrimColor, className = '', style, children } = props;
  const panel = useRef<HTMLDivElement>(null);
  const reduced = useReducedMotion();
  /** How far the panel is down, in points. */
  const y = useMotionValue(0);
  const opacity = useMotionValue(0);
  const scrimOpacity = useTransform(() => {
    const height = panel.current?.offsetHeight || 1;
    return opacity.get() * Math.max(0, 1 - y.get() / height);
  });
  const latest = useRef({ onClose, onClosed });
  useLayoutEffect(() => {
    latest.current = { onClose, onClosed };
  });

  useLayoutEffect(() => {
    const height = panel.current?.offsetHeight ?? 0;
    if (open && opacity.get() === 0) y.set(reduced ? 0 : height);
    if (!reduced) opacity.set(1);
    const onComplete = () => {
      if (!open) latest.current.onClosed();
    };
    const movement = reduced
      ? animate(opacity, open ? 1 : 0, { ...FADE, onComplete })
      : animate(y, open ? 0 : height, { ...(open ? SPRING : LEAVE), onComplete });
    return () => movement.stop();
  }, [open, reduced, y, opacity]);

  useEffect(() => {
    const element = panel.current;
    // A panel that leaves can't be caught any more.
    if (!element || !open) return;
    let start = 0;
    return followFinger(element, {
      onStart() {
        y.stop();
        start = y.get();
      },
      onMove: (distance) => y.set(start + distance),
      onRelease(distance, velocity) {
        if (velocity > FLICK || (distance > element.offsetHeight / 2 && velocity >= 0))
          latest.current.onClose();
        else animate(y, 0, SPRING);
      },
    });
  }, [open, y]);

  return (
    <>
      <motion.div
        className={styles.scrim}
        style={{ backgroundColor: scrimColor, opacity: scrimOpacity }}
        onClick={onPressScrim}
      />
      <motion.div ref={panel} className={`${styles.panel} ${className}`} style={{ ...style, y, opacity }}>
        {children}
      </motion.div>
    </>
  );
}

import { animate, motion, useMotionValue, useReducedMotion, useTransform } from 'motion/react';
import { type CSSProperties, type ReactNode, useEffect, useLayoutEffect, useRef } from 'react';
import { followFinger } from './followFinger';
import styles from './sheets.module.css';

interface Props {
  /** False closes the panel. `onClosed` is called when it has disappeared. */
  open: boolean;
  onClosed(): void;
  /** Called when the player flicks the panel down or pulls it over half of its height. */
  onClose(): void;
  /** Called after a tap beside the panel. Without it such a tap does nothing. */
  onPressScrim?: () => void;
  scrimColor: string;
  className?: string;
  style?: CSSProperties;
  children?: ReactNode;
}

/** Strong damping keeps the panel from moving too far up, which would leave a gap below it. */
const SPRING = { type: 'spring', stiffness: 420, damping: 41 } as const;
const LEAVE = { duration: 0.22, ease: 'easeOut' } as const;
const FADE = { duration: 0.15 } as const;
/** A faster movement closes the panel, however short it is, in points per millisecond. */
const FLICK = 0.4;

/** A panel that slides in from the lower edge. The player can pull it down. */
export function SlidingPanel(props: Props) {
  const { open, onClosed, onClose, onPressScrim, scrimColor, className = '', style, children } = props;
  const panel = useRef<HTMLDivElement>(null);
  const reduced = useReducedMotion();
  /** How far the panel is pulled down, in points. */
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
    // A closing panel can't be pulled any more.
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

import { StyleConstants } from '@/core/look/StyleConstants';
import classes from './effects.module.css';
import { EASE, play, useEntryAnimation } from './useEntryAnimation';

const VIGNETTE_MS = 350;
const FLASH = [{ opacity: 0 }, { opacity: 0.35, offset: 0.25 }, { opacity: 0 }];

/** Lights up the edge of the screen in red. */
export function Vignette({ onDone }: { onDone?: () => void }) {
  const ref = useEntryAnimation<HTMLElement>(
    (frame) => [play(frame, FLASH, VIGNETTE_MS, { easing: EASE.outQuad })],
    onDone,
  );
  return <i ref={ref} className={classes.vignette} style={{ borderColor: StyleConstants.COLORS.RED }} />;
}

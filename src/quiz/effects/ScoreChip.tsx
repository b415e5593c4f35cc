import { useEffect, useEffectEvent, useRef } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { stringUtils } from '@/core/utils/stringUtils';
import { StyledTextNew } from '@/kit/StyledTextNew';
import classes from './effects.module.css';
import { FxBus, type ScreenPoint } from './FxBus';
import { EASE, play, useEntryAnimation } from './useEntryAnimation';

const { COLORS, HEIGHT, PADDING } = StyleConstants;

const POP_MS = 200;
const SETTLE_MS = 80;
const HOLD_MS = 250;
const FLY_MS = 450;
/** How far the chip rises if there is no score to fly to, and how high its way curves. */
const RISE = 60;
const SWING = 110;
/** The number of straight steps in which the curve is drawn. */
const STEPS = 18;

interface Props {
  x: number;
  y: number;
  points: number;
  gold: boolean;
  onDone?: () => void;
}

/**
 * Points that fly from an answer to the score. `chipLanded` is sent exactly once, also when the chip is removed early.
 */
export function ScoreChip({ x, y, points, gold, onDone }: Props) {
  const hasLanded = useRef(false);
  const land = useEffectEvent(() => {
    if (hasLanded.current) return;
    hasLanded.current = true;
    FxBus.emit({ type: 'chipLanded', points });
  });
  useEffect(() => () => land(), []);
  const ref = useEntryAnimation<HTMLElement>(
    (chip) => {
      const flight = getFlight({ x, y }, FxBus.getScoreTarget() ?? { x, y: y - RISE });
      return [
        play(chip, flight, FLY_MS, { delay: POP_MS + HOLD_MS, easing: EASE.inQuad }),
        play(chip.firstElementChild, [{ scale: 0 }, { scale: 1.15 }], POP_MS, { easing: EASE.outBack }),
        play(chip.firstElementChild, [{ scale: 1.15 }, { scale: 1 }], SETTLE_MS, {
          delay: POP_MS,
          fill: 'forwards',
        }),
      ];
    },
    () => {
      land();
      onDone?.();
    },
  );
  return (
    <i ref={ref} className={classes.chip} style={{ left: x - 34, top: y - 16 }}>
      <span
        style={{
          padding: `${PADDING.TINY}px ${PADDING.STANDARD}px`,
          borderRadius: HEIGHT.BUTTON,
          backgroundColor: COLORS.DARK_BUTTON,
        }}
      >
        <StyledTextNew bold center size="m" color={gold ? COLORS.GOLD : COLORS.WHITE}>
          {`+${stringUtils.numberString(points)}`}
        </StyledTextNew>
      </span>
    </i>
  );
}

/** A way that rises, curves over and ends at the target, where the chip is smallest. */
function getFlight(from: ScreenPoint, to: ScreenPoint): Keyframe[] {
  const over = { x: (from.x + to.x) / 2, y: Math.min(from.y, to.y) - SWING };
  return Array.from({ length: STEPS + 1 }, (_, step) => {
    const p = step / STEPS;
    const on = (axis: 'x' | 'y') =>
      (1 - p) ** 2 * from[axis] + 2 * (1 - p) * p * over[axis] + p ** 2 * to[axis] - from[axis];
    return {
      translate: `${on('x')}px ${on('y')}px`,
      scale: 1 - 0.45 * p,
      opacity: Math.min(1, (1 - p) / 0.15),
    };
  });
}

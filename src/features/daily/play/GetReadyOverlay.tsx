import { type CSSProperties, useEffect, useEffectEvent, useState } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { SettingsManager } from '@/core/settings/SettingsManager';
import control from '@/kit/control.module.css';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { localizedString } from '@/localisation/localizedString';
import { deviceTime } from '@/platform/clock';
import { useAppSelector } from '@/store/hooks';
import { dailyChallengeSelectors as daily } from '@/store/selectors/dailyChallengeSelectors';
import classes from './daily.module.css';
import { getCountdownFrame } from './time';

const { COLORS, CORNER_RADIUS_TILE, FLOATING_SHADOW, PADDING } = StyleConstants;

const TICK = 100;
const RING_SIZE = 160;
const RING_STROKE = 12;
const RING_RADIUS = 74;
const RING_CIRCUMFERENCE = 2 * Math.PI * RING_RADIUS;
const CHARGE_COLOR = COLORS.PRIMARY;
const GO_COLOR = '#179E4A';
const RING_BG_COLOR = 'rgba(255,255,255,0.12)';

const cardStyle: CSSProperties = {
  ...FLOATING_SHADOW,
  padding: PADDING.LARGE,
  borderRadius: CORNER_RADIUS_TILE,
  backgroundColor: COLORS.DARK_OVERLAY,
};

/** Counts down before the first question. A tap anywhere starts at once. */
export function GetReadyOverlay({ onComplete }: { onComplete: () => void }) {
  const insets = useSafeArea();
  const startedAt = useAppSelector(daily.selectCountdownStartedAt);
  const { startCountdownMs } = SettingsManager.getConfiguration().DAILY_CHALLENGE;
  const [start] = useState(() => startedAt ?? deviceTime());
  /** How long the countdown had already run when this appeared. */
  const [late] = useState(() => deviceTime() - start);
  const [elapsed, setElapsed] = useState(late);
  useEffect(() => {
    const clock = setInterval(() => setElapsed(deviceTime() - start), TICK);
    return () => clearInterval(clock);
  }, [start]);

  const { label, isGo, isDone } = getCountdownFrame(elapsed, startCountdownMs);
  const complete = useEffectEvent(onComplete);
  useEffect(() => {
    if (isDone) complete();
  }, [isDone]);

  const color = isGo ? GO_COLOR : CHARGE_COLOR;
  const circle = {
    cx: RING_SIZE / 2,
    cy: RING_SIZE / 2,
    r: RING_RADIUS,
    fill: 'none',
    strokeWidth: RING_STROKE,
  };
  return (
    <button
      type="button"
      className={`${control.control} ${classes.overlay}`}
      style={{
        padding: `0 ${PADDING.MEDIUM}px ${PADDING.MEDIUM + insets.bottom}px`,
      }}
      onClick={onComplete}
      data-testid="get_ready_overlay"
    >
      <span className={classes.getReady} style={cardStyle}>
        <span className={classes.ring} style={{ width: RING_SIZE, height: RING_SIZE }}>
          <svg width={RING_SIZE} height={RING_SIZE} aria-hidden="true">
            <circle {...circle} stroke={RING_BG_COLOR} />
            <circle
              {...circle}
              className={classes.arc}
              stroke={color}
              strokeLinecap="round"
              strokeDasharray={RING_CIRCUMFERENCE}
              style={{
                '--length': RING_CIRCUMFERENCE,
                animationDuration: `${startCountdownMs}ms`,
                animationDelay: `${-late}ms`,
              }}
            />
          </svg>
          <span key={label} className={classes.digit} style={{ color, fontSize: isGo ? 44 : 80 }}>
            {label}
          </span>
        </span>
        <StyledTextNew center size="l" color={COLORS.DIMMED_WHITE}>
          {localizedString('daily_get_ready_skip')}
        </StyledTextNew>
      </span>
    </button>
  );
}

import { faFire, faHeart, type IconDefinition } from '@fortawesome/free-solid-svg-icons';
import { type CSSProperties, type ReactNode, type Ref, useEffect, useRef, useState } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { Icon } from '@/kit/Icon';
import { SpokenLabel } from '@/kit/Spoken';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { localizedString } from '@/localisation/localizedString';
import { FxBus } from '../effects/FxBus';
import { EASE, play } from '../effects/useEntryAnimation';
import { CountingNumber } from './CountingNumber';
import classes from './RunHud.module.css';
import { useLandedScore } from './useLandedScore';

const { COLORS, FLOATING_SHADOW, HEIGHT, PADDING } = StyleConstants;
const ICON_SIZE = 14;
const COUNT_UP_MS = 300;
/** A red that can be recognised on the dark pill. */
const HEART = COLORS.BRACKET_1;

const styles = {
  row: { gap: PADDING.SMALL },
  pill: {
    ...FLOATING_SHADOW,
    gap: PADDING.SMALL,
    minHeight: HEIGHT.LARGE_BUTTON,
    padding: `0 ${PADDING.STANDARD}px`,
    borderRadius: HEIGHT.LARGE_BUTTON / 2,
    backgroundColor: COLORS.DARK_BUTTON,
  },
} as const satisfies Record<string, CSSProperties>;

interface PillProps {
  /** Says what the figure counts, for screen readers. */
  label: string;
  icon?: IconDefinition;
  iconColor?: string;
  /** The icon beats each time that this number rises. */
  beats?: number;
  color?: string;
  testID?: string;
  className?: string;
  ref?: Ref<HTMLDivElement>;
  /** Lies under the figure and lights up for a moment. */
  flash?: ReactNode;
  children: ReactNode;
}

/** A pill with one figure of the running game. */
export function HudPill({ label, icon, beats = 0, color = COLORS.WHITE, children, ...props }: PillProps) {
  return (
    <div
      ref={props.ref}
      className={`${classes.pill} ${props.className ?? ''}`}
      style={styles.pill}
      data-testid={props.testID}
    >
      {props.flash}
      {icon && (
        <span key={beats} className={classes.icon} data-beating={beats > 0 || undefined}>
          <Icon icon={icon} size={ICON_SIZE} color={props.iconColor} />
        </span>
      )}
      <StyledTextNew bold size="l" color={color} style={{ position: 'relative' }}>
        <SpokenLabel>{label}</SpokenLabel>
        {children}
      </StyledTextNew>
    </div>
  );
}

/** Lights its pill up once. Another key repeats it. */
function Flash({ color }: { color: string }) {
  return <i className={classes.flash} style={{ backgroundColor: color }} />;
}

interface Props {
  lives: number;
  score: number;
  streak: number;
  /** Shorter streaks aren't shown. */
  streakFrom: number;
  testID: string;
  streakTestID: string;
  /** Test id of the heart that appears with a new life. */
  gainTestID: string;
  /** Further pills, before the usual ones. */
  children?: ReactNode;
}

/** The streak, lives and score of a run, at the right edge. New points count once they have flown to the score. */
export function RunHud({ lives, score, streak, streakFrom, testID, ...props }: Props) {
  return (
    <div className={classes.row} style={styles.row} data-testid={testID}>
      {props.children}
      {streak >= streakFrom && <StreakPill streak={streak} testID={props.streakTestID} />}
      <LivesPill lives={lives} gainTestID={props.gainTestID} />
      <ScorePill score={score} />
    </div>
  );
}

function StreakPill({ streak, testID }: { streak: number; testID: string }) {
  const pill = useRef<HTMLDivElement>(null);
  const [first] = useState(streak);
  useEffect(() => {
    if (streak !== first) pulse(pill.current);
  }, [streak, first]);
  return (
    <HudPill
      ref={pill}
      label={localizedString('spoken_streak')}
      icon={faFire}
      iconColor={COLORS.ORANGE}
      className={classes.springing}
      testID={testID}
      flash={<Flash key={streak} color={COLORS.ORANGE} />}
    >
      {streak}
    </HudPill>
  );
}

/** The number of lives. A lost one falls out of the pill, a new one rises into it. */
function LivesPill({ lives, gainTestID }: { lives: number; gainTestID: string }) {
  const [last, setLast] = useState({ lives, losses: 0 });
  if (last.lives !== lives) setLast({ lives, losses: last.losses + (lives < last.lives ? 1 : 0) });
  const [gains, setGains] = useState(0);
  useEffect(() => FxBus.subscribe(({ type }) => type === 'lifeGained' && setGains((count) => count + 1)), []);
  const { losses } = last;
  return (
    <div className={classes.lives}>
      <div key={losses} className={classes.shaking} data-hit={losses > 0 || undefined}>
        <HudPill
          label={localizedString('spoken_lives')}
          icon={faHeart}
          iconColor={HEART}
          beats={losses + gains}
          flash={losses > 0 && <Flash color={COLORS.RED} />}
        >
          {lives}
        </HudPill>
      </div>
      {losses > 0 && <MovingHeart key={`loss ${losses}`} className={classes.falling} />}
      {gains > 0 && <MovingHeart key={`gain ${gains}`} className={classes.rising} testID={gainTestID} />}
    </div>
  );
}

function MovingHeart({ className, testID }: { className: string; testID?: string }) {
  const [isOver, setIsOver] = useState(false);
  if (isOver) return null;
  return (
    <i
      className={`${classes.heart} ${className}`}
      style={{ left: PADDING.STANDARD }}
      data-testid={testID}
      onAnimationEnd={() => setIsOver(true)}
    >
      <Icon icon={faHeart} size={ICON_SIZE} color={HEART} />
    </i>
  );
}

function ScorePill({ score }: { score: number }) {
  const pill = useRef<HTMLDivElement>(null);
  const { shown, rises } = useLandedScore(score, () => pulse(pill.current));
  useEffect(() => {
    const view = pill.current;
    if (!view) return;
    const aim = () => {
      const { left, top, width, height } = view.getBoundingClientRect();
      FxBus.setScoreTarget({ x: left + width / 2, y: top + height / 2 });
    };
    aim();
    // The pill moves when the window changes, and grows with its figure.
    const observer = new ResizeObserver(aim);
    for (const each of [view, document.body]) observer.observe(each);
    return () => {
      observer.disconnect();
      FxBus.setScoreTarget(null);
    };
  }, []);
  return (
    <HudPill
      ref={pill}
      label={localizedString('match_point_stat_score')}
      flash={rises > 0 && <Flash key={rises} color={COLORS.SUCCESS} />}
    >
      <CountingNumber value={shown} duration={COUNT_UP_MS} />
    </HudPill>
  );
}

function pulse(pill: HTMLElement | null): void {
  if (matchMedia('(prefers-reduced-motion: reduce)').matches) return;
  play(pill, [{ scale: 1 }, { scale: 1.18, offset: 0.44 }, { scale: 1 }], 250, {
    easing: EASE.outQuad,
    fill: 'none',
  });
}

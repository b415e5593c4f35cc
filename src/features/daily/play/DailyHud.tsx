import { faLocationCrosshairs, faStopwatch, type IconDefinition } from '@fortawesome/free-solid-svg-icons';
import {
  type CSSProperties,
  type ReactNode,
  type Ref,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { stringUtils } from '@/core/utils/stringUtils';
import { Icon } from '@/kit/Icon';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { localizedString } from '@/localisation/localizedString';
import { now } from '@/platform/clock';
import type { KnownQuestionScore } from '@/store/dailyChallengeReducer';
import { useAppSelector } from '@/store/hooks';
import { dailyChallengeSelectors as daily } from '@/store/selectors/dailyChallengeSelectors';
import classes from './daily.module.css';
import { playReveal } from './playReveal';
import { computeLiveBonus, formatSeconds } from './time';

const { COLORS, CORNER_RADIUS_BOTTOM_SHEET, HEIGHT, PADDING, STANDARD_SHADOW, scaleFactor } = StyleConstants;
const { PRIMARY, SUCCESS, ERROR, GOLD, SKY, WHITE, DIMMED_WHITE: DIMMED } = COLORS;
const TIMER_TRACK = 'rgba(38,173,228,0.18)';

const HUD_HEIGHT = 66 * scaleFactor;
const REVEAL_HEIGHT = 112 * scaleFactor;
const TICK = 100;

const styles = {
  capsule: {
    ...STANDARD_SHADOW,
    // Beside the close button on the smallest phones.
    width: `min(${280 * scaleFactor}px, 100vw - ${2 * (HEIGHT.LARGE_BUTTON + PADDING.MEDIUM + PADDING.SMALL)}px)`,
    borderRadius: CORNER_RADIUS_BOTTOM_SHEET,
    backgroundColor: COLORS.DARK_OVERLAY,
  },
  content: { padding: `${PADDING.SMALL}px ${PADDING.SMALL}px` },
  value: { lineHeight: '1.15' },
  /** The dark red of a miss can't be read on the dark capsule itself. */
  plate: { padding: `0 ${PADDING.SMALL}px`, borderRadius: 8, backgroundColor: WHITE },
  bar: { margin: `${PADDING.SMALL}px ${PADDING.TINY}px 0`, backgroundColor: TIMER_TRACK },
  rule: {
    marginTop: PADDING.SMALL,
    paddingTop: PADDING.SMALL,
    borderTop: `1px solid ${COLORS.FAINT_WHITE}`,
  },
} as const satisfies Record<string, CSSProperties>;

/** The points so far, the question and what a quick answer would still earn; after each answer, what it has earned. */
export function DailyHud() {
  const status = useAppSelector(daily.selectSessionStatus);
  const question = useAppSelector(daily.selectCurrentQuestionIdx);
  const scores = useAppSelector(daily.selectLocalScores);
  const total = scores.slice(0, question).reduce((sum, { score }) => sum + score, 0);
  const result = status === 'revealing' ? scores[question] : undefined;
  const msToCommit = useAppSelector((state) => daily.selectTaps(state)[question]?.msToCommit ?? 0);
  return (
    <div
      className={classes.hud}
      style={{ ...styles.capsule, height: result ? REVEAL_HEIGHT : HUD_HEIGHT }}
      data-testid={result ? 'daily_reveal_panel' : 'speed_bar'}
    >
      <div key={question} className={result && classes.gone} style={styles.content} inert={Boolean(result)}>
        <Running total={total} question={question} />
      </div>
      {result && (
        <div className={classes.reveal} style={styles.content} role="status">
          <Points key={question} baseTotal={total} result={result} ms={msToCommit} />
        </div>
      )}
    </div>
  );
}

interface CellProps {
  label: string;
  color: string;
  testID: string;
  size?: 'l' | 'xl' | 'title';
  minWidth?: number;
  icon?: IconDefinition;
  /** Instead of `children` for numbers that run. */
  ref?: Ref<HTMLSpanElement>;
  unit?: string;
  children?: ReactNode;
}

function Cell({ label, color, testID, size = 'xl', minWidth = 52, icon, ref, unit, children }: CellProps) {
  return (
    <span className={classes.cell} style={{ minWidth: minWidth * scaleFactor }}>
      <StyledTextNew
        bold
        center
        size={size}
        color={color}
        testID={testID}
        style={color === ERROR ? { ...styles.value, ...styles.plate } : styles.value}
      >
        {icon && (
          <span className={classes.icon}>
            <Icon icon={icon} size={13} color={color} />
          </span>
        )}
        <span ref={ref} className={classes.value}>
          {children}
        </span>
        {unit}
      </StyledTextNew>
      <StyledTextNew center size="s" color={DIMMED} numberOfLines={1}>
        {label}
      </StyledTextNew>
    </span>
  );
}

function Running({ total, question }: { total: number; question: number }) {
  const count = useAppSelector((state) => daily.selectManifest(state)?.targets.length ?? 0);
  const { speedBonusMaxPoints, speedBonusDurationMs, timeoutMs } =
    SettingsManager.getConfiguration().DAILY_CHALLENGE;
  const elapsed = useQuestionTime();
  return (
    <>
      <span className={classes.cells}>
        <Cell label={localizedString('daily_hud_total')} color={PRIMARY} testID="daily_hud_total">
          {total}
        </Cell>
        <Cell label={localizedString('daily_hud_question')} color={WHITE} testID="daily_hud_question">
          {question + 1}/{count}
        </Cell>
        <Cell label={localizedString('daily_hud_bonus')} color={GOLD} testID="daily_hud_bonus">
          {computeLiveBonus(elapsed, speedBonusMaxPoints, speedBonusDurationMs)}
        </Cell>
      </span>
      <TimerBar timeoutMs={timeoutMs} />
    </>
  );
}

/** Of the open question, ms; it stands while no clock runs. */
function useQuestionTime(): number {
  const startedAt = useAppSelector(selectClockStart);
  const [elapsed, setElapsed] = useState(0);
  useEffect(() => {
    if (startedAt === null) return;
    const look = () => setElapsed(Math.max(0, now() - startedAt));
    look();
    const clock = setInterval(look, TICK);
    return () => clearInterval(clock);
  }, [startedAt]);
  return elapsed;
}

/** From when the clock counts, while it runs. */
export const selectClockStart = (state: Parameters<typeof daily.selectSessionStatus>[0]) =>
  daily.selectSessionStatus(state) === 'tapping' && daily.selectPausedElapsedMs(state) === null
    ? daily.selectQuestionStartedAt(state)
    : null;

/** Empties with the question's time, without React drawing anything. */
function TimerBar({ timeoutMs }: { timeoutMs: number }) {
  const startedAt = useAppSelector(selectClockStart);
  const fill = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    const bar = fill.current;
    if (!bar || startedAt === null) return;
    const animation = bar.animate?.([{ transform: 'none' }, { transform: 'scaleX(0)' }], {
      duration: timeoutMs,
      fill: 'both',
    });
    if (!animation) return;
    animation.currentTime = Math.max(0, now() - startedAt);
    // What is left stays in sight.
    return () => animation.pause();
  }, [startedAt, timeoutMs]);
  return (
    <div className={classes.track} style={styles.bar}>
      <div ref={fill} className={classes.fill} style={{ backgroundColor: PRIMARY }} />
    </div>
  );
}

interface PointsProps {
  /** Of the questions before. */
  baseTotal: number;
  result: KnownQuestionScore;
  /** Until the answer. */
  ms: number;
}

function Points({ baseTotal, result, ms }: PointsProps) {
  const total = useRef<HTMLSpanElement>(null);
  const points = useRef<HTMLSpanElement>(null);
  const distance = useRef<HTMLSpanElement>(null);
  const time = useRef<HTMLSpanElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: it plays once for each answer
  useLayoutEffect(
    () =>
      playReveal(result, ms, (shown) => {
        const write = (element: HTMLSpanElement | null, text: string) => {
          if (element) element.textContent = text;
        };
        write(total.current, String(baseTotal + shown.points));
        write(points.current, `+${shown.points}`);
        write(distance.current, stringUtils.numberString(shown.distance));
        write(time.current, formatSeconds(shown.ms));
      }),
    [],
  );

  const isTimeout = result.distanceKm == null;
  const isScored = !isTimeout && result.score > 0;
  return (
    <>
      <span className={classes.cells}>
        <Cell
          ref={total}
          label={localizedString('daily_reveal_total')}
          color={PRIMARY}
          size="title"
          minWidth={70}
          testID="daily_reveal_total_value"
        />
        <Cell
          ref={points}
          label={localizedString('daily_reveal_this_guess')}
          color={isScored ? SUCCESS : ERROR}
          size="title"
          minWidth={70}
          testID="daily_reveal_thisguess_value"
        />
      </span>
      <span className={classes.cells} style={styles.rule}>
        {isTimeout ? (
          <StyledTextNew bold center size="l" color={ERROR} style={styles.plate} testID="daily_reveal_status">
            <span className={classes.icon}>
              <Icon icon={faStopwatch} size={14} color={ERROR} />
            </span>
            {localizedString('daily_reveal_timeout')}
          </StyledTextNew>
        ) : (
          <>
            <Cell
              ref={distance}
              unit=" km"
              icon={faLocationCrosshairs}
              label={localizedString('daily_reveal_distance')}
              color={isScored ? SKY : ERROR}
              size="l"
              minWidth={72}
              testID="daily_reveal_distance_value"
            />
            {isScored && (
              <Cell
                ref={time}
                unit=" s"
                icon={faStopwatch}
                label={localizedString('daily_reveal_time')}
                color={GOLD}
                size="l"
                minWidth={72}
                testID="daily_reveal_time_value"
              />
            )}
          </>
        )}
      </span>
    </>
  );
}

import { type CSSProperties, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { stringUtils } from '@/core/utils/stringUtils';
import { textSize } from '@/kit/textSize';
import { localizedString } from '@/localisation/localizedString';
import { deviceTime } from '@/platform/clock';
import { useAppSelector } from '@/store/hooks';
import { dailyChallengeSelectors as daily } from '@/store/selectors/dailyChallengeSelectors';
import classes from './daily.module.css';
import { EarnedPoints } from './EarnedPoints';
import { HudCell } from './HudCell';
import { computeLiveBonus } from './time';
import { selectClockStart } from './useQuestionClock';

const { COLORS, CORNER_RADIUS_BOTTOM_SHEET, HEIGHT, PADDING, STANDARD_SHADOW, scaleFactor } = StyleConstants;
const { PRIMARY, GOLD, WHITE } = COLORS;
const TIMER_TRACK = 'rgba(38,173,228,0.18)';

/** Both grow with the system's font size, as the texts do. */
const HUD_HEIGHT = textSize(66 * scaleFactor);
const REVEAL_HEIGHT = textSize(112 * scaleFactor);
const TICK = 100;

const styles = {
  capsule: {
    ...STANDARD_SHADOW,
    // On the smallest phones it has to fit next to the close button.
    width: `min(${280 * scaleFactor}px, 100vw - ${2 * (HEIGHT.LARGE_BUTTON + PADDING.MEDIUM + PADDING.SMALL)}px)`,
    borderRadius: CORNER_RADIUS_BOTTOM_SHEET,
    backgroundColor: COLORS.DARK_OVERLAY,
  },
  content: { padding: `${PADDING.SMALL}px ${PADDING.SMALL}px` },
  bar: { margin: `${PADDING.SMALL}px ${PADDING.TINY}px 0`, backgroundColor: TIMER_TRACK },
} as const satisfies Record<string, CSSProperties>;

/** The points so far, the question and the possible speed bonus. After each answer it shows the earned points. */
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
        <div className={classes.reveal} style={styles.content}>
          <EarnedPoints key={question} baseTotal={total} result={result} ms={msToCommit} />
        </div>
      )}
    </div>
  );
}

function Running({ total, question }: { total: number; question: number }) {
  const count = useAppSelector((state) => daily.selectManifest(state)?.targets.length ?? 0);
  return (
    <>
      <span className={classes.cells}>
        <HudCell label={localizedString('daily_hud_total')} color={PRIMARY} testID="daily_hud_total">
          {stringUtils.numberString(total)}
        </HudCell>
        <HudCell label={localizedString('daily_hud_question')} color={WHITE} testID="daily_hud_question">
          {question + 1}/{count}
        </HudCell>
        <SpeedBonus />
      </span>
      <TimerBar />
    </>
  );
}

/** The speed bonus that an answer would give now. It doesn't change while the clock is stopped. */
function SpeedBonus() {
  const startedAt = useAppSelector(selectClockStart);
  const [bonus, setBonus] = useState(() => getBonusAfter(0));
  useEffect(() => {
    if (startedAt === null) return;
    const look = () => setBonus(getBonusAfter(Math.max(0, deviceTime() - startedAt)));
    look();
    const clock = setInterval(look, TICK);
    return () => clearInterval(clock);
  }, [startedAt]);
  return (
    <HudCell label={localizedString('daily_hud_bonus')} color={GOLD} testID="daily_hud_bonus">
      {bonus}
    </HudCell>
  );
}

function getBonusAfter(ms: number): number {
  const { speedBonusMaxPoints, speedBonusDurationMs } = SettingsManager.getConfiguration().DAILY_CHALLENGE;
  return computeLiveBonus(ms, speedBonusMaxPoints, speedBonusDurationMs);
}

/** A bar with the remaining time. React draws nothing while it moves. */
function TimerBar() {
  const { timeoutMs } = SettingsManager.getConfiguration().DAILY_CHALLENGE;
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
    animation.currentTime = Math.max(0, deviceTime() - startedAt);
    // The rest of the bar stays visible.
    return () => animation.pause();
  }, [startedAt, timeoutMs]);
  return (
    <div className={classes.track} style={styles.bar}>
      <div ref={fill} className={classes.fill} style={{ backgroundColor: PRIMARY }} />
    </div>
  );
}

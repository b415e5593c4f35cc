/*
 * Builds the page that follows the last answer. One stats object is read at the top and handed
 * down to the total, the bar, the squares and the figures. The total runs on animation frames, the
 * chimes on timers, and the squares and pieces of the bar on CSS delays; nothing links these at
 * run time, they keep step because all are computed from the same `COUNT_START` and `STEP`. The
 * session status decides whether sharing is offered and whether the footer holds the retry or the
 * reminder.
 */
import {
  faBell,
  faBellSlash,
  faBullseye,
  faClock,
  faShareNodes,
  type IconDefinition,
} from '@fortawesome/free-solid-svg-icons';
import { type CSSProperties, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { AudioManager } from '@/core/AudioManager';
import { StyleConstants } from '@/core/look/StyleConstants';
import { NavigationManager } from '@/core/NavigationManager';
import type { SoundKey } from '@/core/soundFiles';
import { stringUtils } from '@/core/utils/stringUtils';
import { Button } from '@/kit/Button';
import { useCountdown } from '@/kit/hooks/useCountdown';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { Icon } from '@/kit/Icon';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { Touchable } from '@/kit/Touchable';
import { localizedString, type TextKey } from '@/localisation/localizedString';
import { NotificationsManager } from '@/services/NotificationsManager';
import type { KnownQuestionScore } from '@/store/dailyChallengeReducer';
import { useAppSelector } from '@/store/hooks';
import { dailyChallengeSelectors as daily } from '@/store/selectors/dailyChallengeSelectors';
import { DailyChallengeManager } from '../DailyChallengeManager';
import { offerDailyChallengeReminder } from '../reminder';
import { COUNT_START, getCountLength, getShownTotal, RISE, STEP } from './countUp';
import { Excerpt } from './Excerpt';
import { formatDay } from './formatDay';
import { getQuestionLook } from './questionColors';
import { shareResult } from './shareResult';
import classes from './summary.module.css';
import { summaryStyles as styles } from './summaryStyles';
import { MAX_TOTAL_SCORE, type SummaryStats, useSummaryStats } from './useSummaryStats';

const { COLORS } = StyleConstants;

const goHome = () => NavigationManager.navigate('Dashboard');

/** The result of the day: the points, where they came from, and the leaderboard. */
export function SummaryView() {
  const insets = useSafeArea();
  const stats = useSummaryStats();
  // While the answers are being sent, or after that has failed, the share button is left out. Just
  // the failed state swaps the reminder for the retry button.
  const status = useAppSelector(daily.selectSessionStatus);
  return (
    <main
      className={classes.page}
      style={{ ...styles.page, paddingTop: insets.top, paddingBottom: insets.bottom }}
    >
      <div className={classes.column} data-testid="daily_summary">
        <section style={styles.card} data-keep-clear>
          <div style={styles.result}>
            <StyledTextNew center size="m" color={COLORS.DIMMED_WHITE} heading={1}>
              {localizedString('daily_summary_header', { date: formatDay(stats.headerDate) })}
            </StyledTextNew>
            <Total stats={stats} />
            {stats.hasPerQuestion && (
              <>
                <Bar stats={stats} />
                <div className={classes.squares}>
                  {stats.localScores.map((score, index) => (
                    <Square key={index} score={score} index={index} />
                  ))}
                </div>
              </>
            )}
            <div className={classes.stats} style={styles.stats}>
              {stats.hasPerQuestion && (
                <Stat
                  icon={faBullseye}
                  value={stringUtils.wholeDistanceString(stats.totalDistanceKm * 1000)}
                  label={localizedString('daily_summary_distance')}
                />
              )}
              <Stat
                icon={faClock}
                value={`${stats.totalSeconds} s`}
                label={localizedString('daily_summary_total_time')}
              />
            </div>
          </div>
          {status !== 'submitting' && status !== 'submit-error' && <Share />}
        </section>
        <Excerpt />
      </div>
      <div className={classes.footer}>
        {status === 'submit-error' ? <Retry /> : <Reminder />}
        <Button
          pill
          size="large"
          color={COLORS.DARK_BUTTON}
          title={localizedString('daily_summary_back_home')}
          onPress={goHome}
          testID="daily_summary_back_home"
        />
      </div>
    </main>
  );
}

/** Counts up the total once, question by question. Later changes are shown at once. */
function Total({ stats: { total, localScores } }: { stats: SummaryStats }) {
  // The number is written straight into this span, so that a count of several seconds doesn't
  // render the component again on each frame. The span has no children in the markup, so React
  // doesn't overwrite the text.
  const text = useRef<HTMLSpanElement>(null);
  // A ref and not state: changing it must not cause a render, and it has to outlast the runs of
  // the effect.
  const hasCounted = useRef(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the server confirms the same points in a list of its own
  useLayoutEffect(() => {
    // Called from a layout effect, so the first number is in place before the browser paints;
    // otherwise the span would appear empty for a moment.
    const show = (value: number) => {
      if (text.current) text.current.textContent = stringUtils.numberString(value);
    };
    // With no points and no questions there is nothing to count yet. The zero is shown without
    // setting the flag, so the count can still run when the results arrive.
    if (hasCounted.current || (total === 0 && localScores.length === 0)) {
      show(total);
      return;
    }
    // From here on a changed total takes the branch above: the cleanup cancels the running count,
    // and the new value is shown at once.
    hasCounted.current = true;
    // May be empty when just the total is known. `getShownTotal` then counts evenly instead of
    // question by question.
    const scores = localScores.map(({ score }) => score);
    const start = performance.now();
    let frame = 0;
    const count = () => {
      const elapsed = performance.now() - start;
      show(getShownTotal(scores, total, elapsed));
      // The check comes after the drawing, so the last frame falls on or after the end, where
      // `getShownTotal` gives the exact total. With five questions that is 500 + 5 * 700 = 4000
      // ms.
      if (elapsed < getCountLength(scores.length)) frame = requestAnimationFrame(count);
    };
    count();
    // `frame` holds the newest request, so this stops the count also when the page is left
    // halfway.
    return () => cancelAnimationFrame(frame);
  }, [total, localScores.length]);
  useChimes(localScores.length);
  return (
    <div className={classes.total}>
      <StyledTextNew
        bold
        fontSize={52}
        color={COLORS.PRIMARY}
        style={styles.figure}
        testID="daily_summary_total_score"
      >
        <span ref={text} className={classes.number} />
      </StyledTextNew>
      <StyledTextNew bold size="xl" color={COLORS.DIMMED_WHITE} style={styles.figure}>
        / {stringUtils.numberString(MAX_TOTAL_SCORE)}
      </StyledTextNew>
    </div>
  );
}

/**
 * The highest number a chime's key can have.
 */
const CHIMES = 5;

/**
 * Plays one sound for each question as its points begin to rise. With a count of 0 no timers are
 * set, so a day known only as a whole stays silent.
 */
function useChimes(count: number): void {
  useEffect(() => {
    const timers = Array.from({ length: count }, (_, question) => {
      // Questions are counted from 0 and chimes from 1. The sixth question and later ones repeat
      // chime 5.
      const chime = `DAILY_CHIME_${Math.min(question + 1, CHIMES)}` as SoundKey;
      // The same moment at which `getShownTotal` starts on this question: the third one, with
      // index 2, sounds at 500 + 2 * 700 = 1900 ms.
      return setTimeout(() => AudioManager.playSound(chime), COUNT_START + question * STEP);
    });
    // Without this, chimes would go on after the page is left, and a changed count would add a
    // second series to the first.
    return () => timers.forEach(clearTimeout);
  }, [count]);
}

/**
 * Times the square and both pieces of the bar for a question to its part of the count. The second
 * question starts at 1200 ms and takes 350 ms, as long as its points take to rise.
 */
const stepStyle = (question: number): CSSProperties => ({
  animationDelay: `${COUNT_START + question * STEP}ms`,
  animationDuration: `${RISE}ms`,
});

/** The points for accuracy and speed, as parts of the highest possible total. */
function Bar({ stats: { localScores, totalMax } }: { stats: SummaryStats }) {
  // Measured against the highest possible total and not the points reached, so lost points leave
  // the bar partly empty: 450 of 5000 give 9%. Negative points count as 0, because a negative
  // width is not valid CSS.
  const part = (points: number) => `${(Math.max(0, points) / totalMax) * 100}%`;
  return (
    <div className={classes.bar} style={styles.bar}>
      {(['accuracyScore', 'speedBonus'] as const).map((kind) => (
        <span key={kind} className={classes.segment}>
          {localScores.map((score, question) => (
            <span
              key={question}
              className={classes.piece}
              style={{ ...styles[kind], ...stepStyle(question), width: part(score[kind]) }}
            />
          ))}
        </span>
      ))}
    </div>
  );
}

function Square({ score, index }: { score: KnownQuestionScore; index: number }) {
  // The colour and icon come from the function that the shared picture uses too, so both show a
  // question alike.
  const { color, icon } = getQuestionLook(score);
  return (
    <span
      role="img"
      aria-label={`${index + 1}: ${stringUtils.numberString(score.score)}`}
      className={classes.square}
      style={{ ...stepStyle(index), backgroundColor: color }}
    >
      {icon && <Icon icon={icon} size={16} color={COLORS.DIMMED_WHITE} />}
    </span>
  );
}

function Stat({ icon, value, label }: { icon: IconDefinition; value: string; label: string }) {
  return (
    <span className={classes.stat}>
      <span className={classes.statValue}>
        <Icon icon={icon} size={16} color={COLORS.PRIMARY} />
        <StyledTextNew bold size="xl">
          {value}
        </StyledTextNew>
      </span>
      <StyledTextNew center size="s" color={COLORS.DIMMED_WHITE}>
        {label}
      </StyledTextNew>
    </span>
  );
}

/**
 * Offers the result for sharing, one share at a time.
 */
function Share() {
  const [isSharing, setIsSharing] = useState(false);
  const share = async () => {
    // Making the picture takes a while, so a second press in the meantime is dropped.
    if (isSharing) return;
    setIsSharing(true);
    await shareResult();
    setIsSharing(false);
  };
  return (
    <Touchable onPress={share} style={styles.share} testID="daily_summary_share">
      <Icon icon={faShareNodes} size={16} color={COLORS.PRIMARY} />
      <StyledTextNew bold size="l" color={COLORS.PRIMARY}>
        {localizedString('daily_summary_share')}
      </StyledTextNew>
    </Touchable>
  );
}

/** The texts for the reasons why the answers weren't sent. */
const REASONS: Partial<Record<string, TextKey>> = {
  unauthenticated: 'daily_summary_submit_error_unauthenticated',
  unavailable: 'daily_sent_later',
  'deadline-exceeded': 'daily_sent_later',
};

function Retry() {
  // Without a stored error this is an empty string, which has no entry in `REASONS`, so the
  // general text is shown. The same goes for a reason that isn't listed.
  const error = useAppSelector(daily.selectSubmissionError) ?? '';
  return (
    <>
      <div style={styles.error} role="alert" data-testid="daily_summary_error_badge">
        <StyledTextNew center size="m" color="#fef2f2">
          {localizedString(REASONS[error] ?? 'daily_summary_submit_error')}
        </StyledTextNew>
      </div>
      <Button
        pill
        size="large"
        title={localizedString('daily_summary_retry')}
        onPress={() => void DailyChallengeManager.retrySubmit()}
        testID="daily_summary_retry"
      />
    </>
  );
}

/** Shows when the next day begins. A press switches the reminder on. */
function Reminder() {
  // Computed in either state, since hooks must run on each render, but shown just when
  // notifications are allowed.
  const countdown = useCountdown();
  // The function itself is passed, so React calls it for the first render and not again. Later
  // changes come from the offer below.
  const [isAllowed, setIsAllowed] = useState(NotificationsManager.getPermissions);
  // The answer of the offer changes the colour, icon and text of the button. If the offer fails,
  // the button stays as it was.
  const remind = () => void offerDailyChallengeReminder().then(setIsAllowed, () => {});
  return (
    <Button
      pill
      size="large"
      color={isAllowed ? COLORS.DARK_BUTTON : COLORS.PRIMARY}
      onPress={remind}
      testID="daily_summary_next_challenge"
    >
      <span className={classes.reminder}>
        <Icon icon={isAllowed ? faBell : faBellSlash} size={16} />
        <StyledTextNew bold size="l" numberOfLines={1}>
          {isAllowed
            ? localizedString('daily_summary_countdown', countdown)
            : localizedString('daily_summary_activate_notifications')}
        </StyledTextNew>
      </span>
    </Button>
  );
}

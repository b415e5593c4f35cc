/*
 * Lays out the whole game and switches between two forms by the status in the store. During a run
 * it shows the score, the time, the verdict and the answers; otherwise the best score and a panel
 * with the start button. The map stays mounted in both. Presses go to `RevealManager`, and its
 * changes come back through selectors, which the inner components call themselves so that a new
 * result does not render the whole screen again.
 */
import { type CSSProperties, memo } from 'react';
import illustration from '@/assets/illustrations/SilhouetteIllustration.svg';
import { StyleConstants } from '@/core/look/StyleConstants';
import { appStyles } from '@/kit/appStyles';
import { Button } from '@/kit/Button';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { OutlinedText } from '@/kit/OutlinedText';
import { RadialTileBackground } from '@/kit/RadialTileBackground';
import { Spoken } from '@/kit/Spoken';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { localizedString } from '@/localisation/localizedString';
import { CloseButton } from '@/quiz/controls/CloseButton';
import { useNextKey } from '@/quiz/controls/useEnterKey';
import { useShake } from '@/quiz/effects/useShake';
import { NewBest } from '@/quiz/runs/NewBest';
import { SpokenResult } from '@/quiz/runs/SpokenResult';
import { describeStat, StatPill, type StatPillProps } from '@/quiz/runs/StatPill';
import { useRunScreen } from '@/quiz/runs/useRunScreen';
import { useAppSelector } from '@/store/hooks';
import { RevealManager } from './RevealManager';
import { RevealMapView } from './RevealMapView';
import { RevealOptionsView } from './RevealOptionsView';
import { RevealProgress } from './RevealProgress';
import { BestCapsule, RevealScoreView } from './RevealScoreView';
import classes from './reveal.module.css';
import {
  selectRevealReveal,
  selectRevealScore,
  selectRevealScored,
  selectRevealStatus,
} from './revealReducer';

const { COLORS, CORNER_RADIUS_TILE, HEIGHT, MAIN_CONTENT_WIDTH, PADDING } = StyleConstants;

/** The colours of the game's tile on the home view. */
const GRADIENT = { center: '#FFC4A3', mid: '#E8835A', edge: '#B5482A', cx: 0.5, cy: 0.6, midStop: 0.45 };

/**
 * `satisfies` checks each entry as CSS, while `as const` keeps literal types such as 'stretch'.
 */
const styles = {
  top: { top: PADDING.STANDARD, right: PADDING.STANDARD, minHeight: HEIGHT.LARGE_BUTTON },
  frame: { borderRadius: CORNER_RADIUS_TILE, backgroundColor: COLORS.DARK_OVERLAY },
  panel: { maxWidth: MAIN_CONTENT_WIDTH, gap: PADDING.STANDARD, paddingBottom: PADDING.SMALL },
  stats: { gap: PADDING.MEDIUM, paddingTop: PADDING.SMALL },
  start: { alignSelf: 'stretch' },
  next: { height: HEIGHT.LARGE_BUTTON + PADDING.SMALL, paddingTop: PADDING.SMALL },
  answers: { maxWidth: MAIN_CONTENT_WIDTH },
} as const satisfies Record<string, CSSProperties>;

/** The game in which the player guesses a country by its shape. */
export function RevealScreen() {
  const isRunning = useAppSelector((state) => selectRevealStatus(state) === 'running');
  const best = useAppSelector((state) => state.settings.REVEAL_BEST);
  // The check of the status keeps a best run from an earlier visit from being celebrated when the
  // screen opens. With no stored run the value is undefined and nothing is shown.
  const isNewBest = useAppSelector(
    ({ reveal, settings }) => reveal.status === 'ended' && settings.REVEAL_RUNS[0]?.isBest,
  );
  const close = useRunScreen(() => RevealManager.teardown());
  const { top, right, bottom, left } = useSafeArea();
  // The insets of the safe area are added to the normal padding. The two custom properties hand
  // sizes to the stylesheet; they need their "px" here, because React adds no unit to custom
  // properties.
  const screen: CSSProperties = {
    ...appStyles.darkView,
    padding: `${top + PADDING.STANDARD}px ${right + PADDING.STANDARD}px ${bottom + PADDING.STANDARD}px ${left + PADDING.STANDARD}px`,
    '--gap': `${PADDING.MEDIUM}px`,
    '--close': `${HEIGHT.LARGE_BUTTON}px`,
  };
  // `|| undefined` leaves the attribute out during a run. React would write false as the text
  // "false", and a selector for `[data-resting]` would still match.
  return (
    <main
      className={classes.screen}
      style={screen}
      data-resting={!isRunning || undefined}
      data-testid="reveal_screen"
    >
      <div className={classes.top} style={styles.top}>
        {isRunning ? <RevealScoreView /> : <BestCapsule best={best} />}
      </div>
      <div className={classes.frame} style={styles.frame}>
        <RevealMapView />
        {isRunning && <RevealProgress />}
        {isRunning && <Verdict />}
        <Poster isGone={isRunning} />
      </div>
      {isRunning ? <Answers /> : <RestingPanel best={best} />}
      {isNewBest && <NewBest />}
      <CloseButton onPress={close} style={{ top: top + PADDING.STANDARD, left: left + PADDING.STANDARD }} />
    </main>
  );
}

/** Covers the map until a run starts, while the map is loading. */
const Poster = memo(function Poster({ isGone }: { isGone: boolean }) {
  // The poster stays in the tree during a run and is only marked with `data-gone` for the
  // stylesheet. As its one prop is a boolean, `memo` skips it whenever the screen renders for
  // other reasons.
  return (
    <div className={classes.poster} data-gone={isGone || undefined}>
      <RadialTileBackground {...GRADIENT} />
      <img src={illustration} alt="" draggable={false} />
    </div>
  );
});

/**
 * Has three values: undefined while the round has no result, then true or false. Code that uses it
 * must not take undefined for a wrong answer.
 */
const useVerdict = () => useAppSelector((state) => selectRevealReveal(state)?.correct);

function Verdict() {
  const isCorrect = useVerdict();
  const place = useAppSelector((state) => selectRevealReveal(state)?.name);
  // Without a result the colour is that of an error, but React then leaves `data-correct` out, so
  // the stylesheet can tell this case from "false".
  const color = isCorrect ? COLORS.SUCCESS : COLORS.ERROR;
  return (
    <>
      <div className={classes.verdict} style={{ color }} data-correct={isCorrect} />
      <Spoken
        text={place ? localizedString(isCorrect ? 'answer_right' : 'answer_missed', { place }) : null}
      />
    </>
  );
}

function Answers() {
  const isCorrect = useVerdict();
  // The comparison with false is needed because undefined must not count as a miss. The value goes
  // to 1 on a miss and back to 0 in the next round, so the next miss is a change again.
  const ref = useShake<HTMLDivElement>(isCorrect === false ? 1 : 0);
  // The box around the next button is present from the start with a fixed height, so the answers
  // do not move when the button appears.
  return (
    <div ref={ref} className={classes.answers} style={styles.answers}>
      <RevealOptionsView />
      <div className={classes.next} style={styles.next}>
        {isCorrect !== undefined && <NextButton />}
      </div>
    </div>
  );
}

/**
 * A component of its own, because `useNextKey` is a hook and cannot be called under a condition in
 * `Answers`. Here it runs only while there is a result.
 */
function NextButton() {
  return (
    <Button
      ref={useNextKey()}
      pill
      size="large"
      color={COLORS.PRIMARY}
      title={localizedString('reveal_next')}
      onPress={() => RevealManager.nextRound()}
      testID="REVEAL_NEXT"
    />
  );
}

/** The lower part of the screen before the first run and after each run. */
function RestingPanel({ best }: { best: number }) {
  // Both the first start and a replay use this panel; the status only changes its texts and
  // whether the result is shown.
  const hasEnded = useAppSelector((state) => selectRevealStatus(state) === 'ended');
  return (
    <div className={classes.panel} style={styles.panel} data-keep-clear>
      <OutlinedText size="title">
        {localizedString(hasEnded ? 'run_complete' : 'home_tile_silhouette')}
      </OutlinedText>
      {hasEnded ? (
        <Result best={best} />
      ) : (
        <StyledTextNew center size="m" color={COLORS.DIMMED_WHITE} style={{ textWrap: 'balance' }}>
          {localizedString('reveal_howto')}
        </StyledTextNew>
      )}
      <div style={styles.start}>
        <Button
          pill
          size="large"
          color={COLORS.PRIMARY}
          title={localizedString(hasEnded ? 'run_play_again' : 'run_start')}
          onPress={() => RevealManager.startRun()}
          testID="REVEAL_START"
        />
      </div>
    </div>
  );
}

function Result({ best }: { best: number }) {
  // May be undefined when no run is stored. The score and the count below then come from the
  // game's own state, which still holds the run, because ending it changes nothing but the status.
  const run = useAppSelector((state) => state.settings.REVEAL_RUNS[0]);
  const score = useAppSelector(selectRevealScore);
  // Selects the count rather than the filtered list, since `filter` makes a new array at each call
  // while an unchanged count stays equal.
  const cleared = useAppSelector(
    (state) => selectRevealScored(state).filter(({ correct }) => correct).length,
  );
  // The same list feeds the visible pills and the spoken result, so both give the same numbers.
  // The labels also serve as keys and have to differ.
  const stats: StatPillProps[] = [
    {
      label: localizedString('run_highscore'),
      value: best,
      primary: true,
      isNewBest: run?.isBest,
    },
    { label: localizedString('run_this_run'), value: run?.score ?? score },
    { label: localizedString('run_cleared'), value: run?.countriesCleared ?? cleared },
  ];
  return (
    <div className={classes.stats} style={styles.stats}>
      {stats.map((stat) => (
        <StatPill key={stat.label} {...stat} />
      ))}
      <SpokenResult lines={[localizedString('run_complete'), ...stats.map(describeStat)]} />
    </div>
  );
}

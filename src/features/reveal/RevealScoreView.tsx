/*
 * Draws white capsules with a number above its label, one for the score of the run and one for the
 * best score, both built on `Figure`. The score view keeps the previous score in local state,
 * works out from it how many points came in last, and shows this gain while the number counts up.
 */
import { type CSSProperties, type ReactNode, useState } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { stringUtils } from '@/core/utils/stringUtils';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { localizedString } from '@/localisation/localizedString';
import { CountingNumber } from '@/quiz/runs/CountingNumber';
import { useLaterSelector } from '@/store/hooks';
import classes from './reveal.module.css';
import { selectRevealScore } from './revealReducer';

const { COLORS, FLOATING_SHADOW, HEIGHT, PADDING } = StyleConstants;

const COUNTING = 700;

const pill: CSSProperties = {
  ...FLOATING_SHADOW,
  position: 'relative',
  display: 'flex',
  flexDirection: 'column',
  alignItems: 'center',
  justifyContent: 'center',
  minWidth: 2 * HEIGHT.LARGE_BUTTON,
  minHeight: HEIGHT.LARGE_BUTTON,
  padding: `${PADDING.TINY}px ${PADDING.STANDARD}px`,
  borderRadius: HEIGHT.LARGE_BUTTON / 2,
  backgroundColor: COLORS.WHITE,
};

interface Props {
  label: string;
  testID: string;
  valueTestID?: string;
  /** The points that have just been added. */
  gain?: ReactNode;
  children: ReactNode;
}

function Figure({ label, testID, valueTestID, gain, children }: Props) {
  return (
    <div style={pill} data-testid={testID}>
      {gain}
      <StyledTextNew bold size="xl" color={COLORS.ONLINE} lineHeight={18} testID={valueTestID}>
        {children}
      </StyledTextNew>
      <StyledTextNew size="s" fontWeight="condensed" color={COLORS.SUBTITLE_TEXT} lineHeight={11}>
        {label}
      </StyledTextNew>
    </div>
  );
}

/** The points of the run. Those of an answer appear above them. */
export function RevealScoreView() {
  const score = useLaterSelector(selectRevealScore);
  // The state starts with the current score, so mounting in the middle of a run shows no gain.
  const [last, setLast] = useState({ score, gain: 0 });
  // Setting state while rendering makes React render again at once, so the new score never appears
  // with the old gain. The condition ends this, as both scores are equal in the next pass. From
  // 830 to 1660 the gain is 830.
  if (last.score !== score) setLast({ score, gain: score - last.score });
  // The score is the key, so each new score mounts a new element, even if two gains are equal. A
  // fall of the score gives a negative gain, which is not shown.
  const gain = last.gain > 0 && (
    <span key={score} className={classes.gain}>
      <StyledTextNew bold size="l" color={COLORS.GOLD}>
        {`+${last.gain}`}
      </StyledTextNew>
    </span>
  );
  return (
    <Figure
      label={localizedString('run_points')}
      testID="REVEAL_SCORE_VIEW"
      valueTestID="REVEAL_SCORE_VALUE"
      gain={gain}
    >
      <CountingNumber value={score} duration={COUNTING} />
    </Figure>
  );
}

export function BestCapsule({ best }: { best: number }) {
  return (
    <Figure label={localizedString('run_highscore')} testID="REVEAL_BEST_CAPSULE">
      {stringUtils.numberString(best)}
    </Figure>
  );
}

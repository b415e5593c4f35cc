import { faBolt } from '@fortawesome/free-solid-svg-icons';
import { type CSSProperties, useEffect, useState } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { Icon } from '@/kit/Icon';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { localizedString } from '@/localisation/localizedString';
import { RunTimers } from '@/quiz/runs/RunTimers';
import { useAppSelector } from '@/store/hooks';
import classes from './matchPoint.module.css';
import {
  selectMpRoundIndex,
  selectMpRoundType,
  selectMpStatus,
  selectMpTimerSeconds,
} from './matchPointSelectors';
import { SPEED_ROUND_INTRO_MS } from './speedRounds';

const { COLORS, CORNER_RADIUS_TILE, FLOATING_SHADOW, FONTSIZE, PADDING } = StyleConstants;

const card: CSSProperties = {
  ...FLOATING_SHADOW,
  gap: PADDING.SMALL,
  padding: `${PADDING.MEDIUM}px ${PADDING.LARGE}px`,
  borderRadius: CORNER_RADIUS_TILE,
  backgroundColor: COLORS.DARK_OVERLAY,
};

/** Announces a speed round before its time starts. */
export function SpeedRoundIntro() {
  const roundIndex = useAppSelector(selectMpRoundIndex);
  const seconds = useAppSelector(selectMpTimerSeconds);
  const isSpeedRound = useAppSelector(
    (state) => selectMpStatus(state) === 'running' && selectMpRoundType(state) === 'timed',
  );
  const [introduced, setIntroduced] = useState(0);
  useEffect(() => {
    if (!isSpeedRound) return;
    const timers = new RunTimers<'intro'>();
    timers.start('intro', SPEED_ROUND_INTRO_MS, () => setIntroduced(roundIndex));
    return () => timers.clear();
  }, [isSpeedRound, roundIndex]);
  return (
    <div className={classes.middle} data-shown={isSpeedRound && introduced !== roundIndex}>
      <div className={classes.intro} style={card} data-testid="MP_SPEED_INTRO">
        <Icon icon={faBolt} size={FONTSIZE.TITLE} color={COLORS.GOLD} />
        <StyledTextNew bold size="l">
          {localizedString('match_point_speed_round')}
        </StyledTextNew>
        <StyledTextNew bold size="l" color={COLORS.GOLD}>{`${seconds ?? ''}s`}</StyledTextNew>
      </div>
    </div>
  );
}

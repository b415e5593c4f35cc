import { faLocationCrosshairs, faStopwatch } from '@fortawesome/free-solid-svg-icons';
import { type CSSProperties, useLayoutEffect, useRef } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { stringUtils } from '@/core/utils/stringUtils';
import { Icon } from '@/kit/Icon';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { localizedString } from '@/localisation/localizedString';
import type { KnownQuestionScore } from '@/store/dailyChallengeReducer';
import classes from './daily.module.css';
import { HudCell, plate } from './HudCell';
import { playReveal } from './playReveal';
import { formatSeconds } from './time';

const { COLORS, PADDING } = StyleConstants;
const { PRIMARY, SUCCESS, ERROR, GOLD, SKY } = COLORS;

const rule: CSSProperties = {
  marginTop: PADDING.SMALL,
  paddingTop: PADDING.SMALL,
  borderTop: `1px solid ${COLORS.FAINT_WHITE}`,
};

interface Props {
  /** The points of the earlier questions. */
  baseTotal: number;
  result: KnownQuestionScore;
  /** The time of the answer. */
  ms: number;
}

/** Counts up the points of an answer and tells what they are for. Distance and time stand there at once. */
export function EarnedPoints({ baseTotal, result, ms }: Props) {
  const total = useRef<HTMLSpanElement>(null);
  const points = useRef<HTMLSpanElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: it plays once for each answer
  useLayoutEffect(
    () =>
      playReveal(result, (shown) => {
        if (total.current) total.current.textContent = stringUtils.numberString(baseTotal + shown);
        if (points.current) points.current.textContent = `+${stringUtils.numberString(shown)}`;
      }),
    [],
  );

  const isTimeout = result.distanceKm == null;
  const isScored = !isTimeout && result.score > 0;
  return (
    <>
      <span className={classes.cells}>
        <HudCell
          ref={total}
          label={localizedString('daily_reveal_total')}
          color={PRIMARY}
          size="title"
          minWidth={70}
          testID="daily_reveal_total_value"
        />
        <HudCell
          ref={points}
          label={localizedString('daily_reveal_this_guess')}
          color={isScored ? SUCCESS : ERROR}
          size="title"
          minWidth={70}
          testID="daily_reveal_thisguess_value"
        />
      </span>
      <span className={classes.cells} style={rule}>
        {isTimeout ? (
          <StyledTextNew bold center size="l" color={ERROR} style={plate} testID="daily_reveal_status">
            <span className={classes.icon}>
              <Icon icon={faStopwatch} size={14} color={ERROR} />
            </span>
            {localizedString('daily_reveal_timeout')}
          </StyledTextNew>
        ) : (
          <>
            <HudCell
              icon={faLocationCrosshairs}
              label={localizedString('daily_reveal_distance')}
              color={isScored ? SKY : ERROR}
              size="l"
              minWidth={72}
              testID="daily_reveal_distance_value"
            >
              {stringUtils.wholeDistanceString((result.distanceKm ?? 0) * 1000)}
            </HudCell>
            {isScored && (
              <HudCell
                icon={faStopwatch}
                label={localizedString('daily_reveal_time')}
                color={GOLD}
                size="l"
                minWidth={72}
                testID="daily_reveal_time_value"
              >
                {formatSeconds(ms)} s
              </HudCell>
            )}
          </>
        )}
      </span>
    </>
  );
}

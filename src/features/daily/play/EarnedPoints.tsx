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

/** Counts up the points of an answer and tells what they are for. */
export function EarnedPoints({ baseTotal, result, ms }: Props) {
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
        write(total.current, stringUtils.numberString(baseTotal + shown.points));
        write(points.current, `+${stringUtils.numberString(shown.points)}`);
        write(distance.current, stringUtils.wholeDistanceString(shown.metres));
        write(time.current, formatSeconds(shown.ms));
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
              ref={distance}
              icon={faLocationCrosshairs}
              label={localizedString('daily_reveal_distance')}
              color={isScored ? SKY : ERROR}
              size="l"
              minWidth={72}
              testID="daily_reveal_distance_value"
            />
            {isScored && (
              <HudCell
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

import dayjs from 'dayjs';
import { type CSSProperties, useEffect } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';
import { stringUtils } from '@/core/utils/stringUtils';
import { buildWeekRow, toUtcDate, type WeekRowSlot } from '@/data/rules/dailyDays';
import { filled } from '@/kit/filled';
import { useCountdown } from '@/kit/hooks/useCountdown';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { Touchable } from '@/kit/Touchable';
import { localizedString } from '@/localisation/localizedString';
import { now } from '@/platform/clock';
import { useAppSelector } from '@/store/hooks';
import { dailyChallengeSelectors as daily } from '@/store/selectors/dailyChallengeSelectors';
import { colorForScore } from './bannerState';
import classes from './DailyChallengeBanner.module.css';
import { loadDailyManager } from './openDaily';

const { COLORS } = StyleConstants;
const PLAY_OPACITY = 0.82;
/** "Today" is a long word in some languages, and the days beside it are short. */
const wideLabel: CSSProperties = { maxWidth: 'none', margin: '0 -5px' };

/** The points of the last seven days in UTC, and a button to play today. */
export function WeekHistoryRow({ onPlay }: { onPlay: () => void }) {
  // Draws the row again every minute, and so also after midnight.
  const { m: minute } = useCountdown();
  const today = toUtcDate(now());
  const date = useAppSelector(daily.selectChallengeDate);
  const isStale = date !== null && date !== today;
  // biome-ignore lint/correctness/useExhaustiveDependencies: a day that can still be finished ends some minutes later
  useEffect(() => {
    if (isStale) void loadDailyManager().then((manager) => manager?.ensureCurrentDay());
  }, [isStale, minute]);

  const weekHistory = useAppSelector(daily.selectWeekHistory);
  const score = useAppSelector((state) => daily.selectTodayHistory(state)?.score ?? null);
  return (
    <div className={classes.week} data-testid="daily_week_row">
      {buildWeekRow(weekHistory, isStale ? null : score, today).map((slot) => (
        <WeekDayColumn key={slot.date} slot={slot} onPlay={onPlay} />
      ))}
    </div>
  );
}

interface DayProps {
  slot: WeekRowSlot;
  onPlay: () => void;
}

function WeekDayColumn({ slot, onPlay }: DayProps) {
  const day = slot.isToday ? localizedString('daily_card_today_badge') : dayjs(slot.date).format('dd');
  return (
    <div className={classes.day}>
      <Cell slot={slot} onPlay={onPlay} />
      <StyledTextNew
        center
        size="s"
        color={COLORS.WHITE}
        numberOfLines={1}
        style={slot.isToday ? wideLabel : undefined}
      >
        {day}
      </StyledTextNew>
    </div>
  );
}

function Cell({ slot: { status, score }, onPlay }: DayProps) {
  if (status === 'play') {
    const text = localizedString('daily_card_play');
    return (
      <Touchable onPress={onPlay} accessibilityLabel={text} testID="daily_week_play_button">
        <span
          className={`${classes.cell} ${classes.play}`}
          style={filled(styleUtils.withAlpha(COLORS.PRIMARY, PLAY_OPACITY))}
        >
          <StyledTextNew bold center size="m" numberOfLines={1}>
            {text}
          </StyledTextNew>
        </span>
      </Touchable>
    );
  }
  if (score === null) return <span className={classes.cell} />;
  const color = colorForScore(score);
  return (
    <span className={classes.cell} style={{ background: color }}>
      <StyledTextNew
        bold
        center
        size="m"
        numberOfLines={1}
        color={styleUtils.getTextColorForBackground(color)}
      >
        {stringUtils.numberString(score)}
      </StyledTextNew>
    </span>
  );
}

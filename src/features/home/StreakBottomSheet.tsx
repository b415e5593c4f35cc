import { faFire, faShield } from '@fortawesome/free-solid-svg-icons';
import dayjs from 'dayjs';
import type { Ref } from 'react';
import { Test } from '@/core/build/testIdentifiers';
import { StyleConstants } from '@/core/look/StyleConstants';
import { currentDay } from '@/data/present';
import { type MilestoneProgress, parseModesPlayed } from '@/data/rules/milestones';
import { SHIELD_EARN_DAYS } from '@/data/rules/streaks';
import { User } from '@/data/userdata/User';
import { BottomSheet, type SheetHandle } from '@/kit/BottomSheet';
import { Icon } from '@/kit/Icon';
import { SpokenLabel } from '@/kit/Spoken';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { labelled, localizedString } from '@/localisation/localizedString';
import { useLive } from '@/platform/database';
import { streakSheetStyles as styles } from './streakSheetStyles';
import { type DayState, getStreakWeek, type StreakDay } from './streakWeek';

const { COLORS } = StyleConstants;

/** Explains the streak: the days in a row on which the player has played. */
export function StreakBottomSheet({ modalRef }: { modalRef: Ref<SheetHandle> }) {
  return (
    <BottomSheet
      ref={modalRef}
      label={localizedString('streak_sheet_title')}
      style={{ backgroundColor: COLORS.WHITE }}
      testID={Test.ID.STREAK_SHEET}
    >
      <Content />
    </BottomSheet>
  );
}

function Content() {
  const user = useLive(User.getCurrentUser());
  if (!user) return null;
  const today = currentDay();
  const streak = user.getStreak();
  const days = getStreakWeek(
    parseModesPlayed(user.keptDates),
    parseModesPlayed(user.shieldSavedDates),
    today,
    { lastEngagedDate: user.lastEngagedDate, length: streak },
  );
  const milestone = user.getNextMilestone();
  return (
    <div style={styles.content}>
      <div style={styles.header}>
        <div style={styles.count}>
          <StyledTextNew heading={2} color={COLORS.SUBTITLE_TEXT}>
            {localizedString('streak_sheet_title')}
          </StyledTextNew>
          <div style={styles.days}>
            <span style={styles.flame}>
              <Icon icon={faFire} size={16} color={COLORS.WHITE} />
            </span>
            <StyledTextNew bold dark size="title" numberOfLines={1}>
              {localizedString('streak_sheet_days', { count: streak })}
            </StyledTextNew>
          </div>
          <StyledTextNew size="s" color={COLORS.QUIET_TEXT}>
            {labelled(
              localizedString('streak_sheet_longest'),
              localizedString('streak_sheet_days', { count: user.longestEngagementStreak ?? 0 }),
            )}
          </StyledTextNew>
        </div>
        <ShieldChip isReady={!!user.streakShieldAvailable} progress={user.shieldProgressDays ?? 0} />
      </div>

      {streak > 0 && !user.isDayKept() && (
        <StyledTextNew bold color={COLORS.ORANGE_DARK}>
          {localizedString('streak_sheet_at_risk', { count: streak })}
        </StyledTextNew>
      )}

      <div style={styles.week} data-testid={Test.ID.STREAK_SHEET_WEEK_ROW}>
        {days.map((day, index) => (
          <Day key={day.date} day={day} testID={`${Test.ID.STREAK_WEEK_CELL}_${index}`} />
        ))}
      </div>

      {milestone && <NextMilestone milestone={milestone} />}

      <div>
        <StyledTextNew center color={COLORS.SUBTITLE_TEXT} style={styles.rule}>
          {localizedString('streak_sheet_rule_keep')}
        </StyledTextNew>
        <StyledTextNew center color={COLORS.SUBTITLE_TEXT} style={styles.rule}>
          {localizedString('streak_sheet_rule_shield')}
        </StyledTextNew>
      </div>
    </div>
  );
}

/** Tells whether a shield covers a missed day, or how far the next one is. */
function ShieldChip({ isReady, progress }: { isReady: boolean; progress: number }) {
  const color = isReady ? COLORS.WHITE : COLORS.ORANGE_DARK;
  const backgroundColor = isReady ? COLORS.ORANGE : COLORS.ORANGE_TINT;
  return (
    <div style={{ ...styles.shield, backgroundColor }} data-testid={Test.ID.STREAK_SHEET_SHIELD_CHIP}>
      <Icon icon={faShield} size={12} color={color} />
      <StyledTextNew bold size="s" color={color}>
        {!isReady && <SpokenLabel>{localizedString('streak_next_shield')}</SpokenLabel>}
        {isReady ? localizedString('streak_sheet_shield_ready') : `${progress}/${SHIELD_EARN_DAYS}`}
      </StyledTextNew>
    </div>
  );
}

const DOTS: Record<DayState, { look: object; icon?: typeof faFire; iconColor?: string }> = {
  kept: { look: { backgroundColor: COLORS.ORANGE_TINT }, icon: faFire, iconColor: COLORS.ORANGE_DARK },
  shield: { look: { backgroundColor: COLORS.ORANGE }, icon: faShield, iconColor: COLORS.WHITE },
  today: { look: { border: `2px dashed ${COLORS.PRIMARY}` } },
  missed: { look: { backgroundColor: COLORS.BACKGROUND } },
};

function Day({ day: { date, state, weekday }, testID }: { day: StreakDay; testID: string }) {
  const { look, icon, iconColor } = DOTS[state];
  return (
    <div
      style={styles.day}
      role="img"
      aria-label={`${dayjs(date).format('dddd')}: ${localizedString(`streak_day_${state}`)}`}
      data-testid={testID}
    >
      <span style={{ ...styles.dot, ...look }}>
        {icon && <Icon icon={icon} size={13} color={iconColor} />}
      </span>
      <StyledTextNew size="s" color={state === 'today' ? COLORS.ONLINE : COLORS.QUIET_TEXT}>
        {state === 'today' ? localizedString('streak_sheet_today') : weekday}
      </StyledTextNew>
    </div>
  );
}

function NextMilestone({ milestone: { def, current, threshold } }: { milestone: MilestoneProgress }) {
  return (
    <div style={styles.milestone}>
      <div style={styles.emblem} data-testid={Test.ID.STREAK_MILESTONE_EMBLEM}>
        <svg width={52} height={52} viewBox="0 0 52 52" fill="none" strokeWidth={4} aria-hidden="true">
          <circle cx={26} cy={26} r={22} fill={COLORS.WHITE} stroke="#E9EEF2" />
          {current > 0 && (
            <circle
              cx={26}
              cy={26}
              r={22}
              stroke={COLORS.PRIMARY}
              strokeLinecap="round"
              pathLength={1}
              strokeDasharray={`${current / threshold} 1`}
              transform="rotate(-90 26 26)"
            />
          )}
        </svg>
        <Icon icon={def.icon} size={18} color={COLORS.ONLINE} style={{ position: 'absolute' }} />
      </div>
      <div style={styles.milestoneText}>
        <StyledTextNew size="s" color={COLORS.QUIET_TEXT}>
          {localizedString('streak_sheet_next_milestone')}
        </StyledTextNew>
        <StyledTextNew bold dark numberOfLines={2}>
          {localizedString(`milestone_${def.id}_title`)}
        </StyledTextNew>
      </div>
      <StyledTextNew bold dark>
        {`${current}/${threshold}`}
      </StyledTextNew>
    </div>
  );
}

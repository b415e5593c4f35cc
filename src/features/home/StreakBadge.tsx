import { faFire, faShield } from '@fortawesome/free-solid-svg-icons';
import { useReducedMotion } from 'motion/react';
import { useCallback, useEffect, useRef } from 'react';
import { Test } from '@/core/build/testIdentifiers';
import { StyleConstants } from '@/core/look/StyleConstants';
import { currentDay } from '@/data/present';
import { type BadgeSegment, CardBadge } from '@/kit/CardBadge';
import { Icon } from '@/kit/Icon';
import { Touchable } from '@/kit/Touchable';
import { localizedString } from '@/localisation/localizedString';
import { today } from '@/platform/clock';
import {
  consumeOffHomeCelebration,
  markBumpRan,
  registerBadgeTarget,
  shouldRunDailyBump,
} from '@/services/celebrations/badgeTarget';
import classes from './StreakBadge.module.css';
import { getStreakBadgeAppearance, type StreakBadgeAppearance } from './streakLook';

const { COLORS } = StyleConstants;

const LOOKS: Record<StreakBadgeAppearance, Partial<BadgeSegment>> = {
  kept: { circleColor: COLORS.ORANGE },
  open: { textColor: COLORS.SUBTITLE_TEXT },
  openEvening: { textColor: COLORS.SUBTITLE_TEXT, iconColor: COLORS.ORANGE },
};

interface Props {
  /** In days, at least 1. */
  streak: number;
  streakActiveToday: boolean;
  shieldAvailable: boolean;
  /** While another screen covers the badge, no celebration flies to it. It jumps when it is visible again. */
  isInFront: boolean;
  onPress: () => void;
}

/** A flame with the length of the streak. Celebrations fly to it, and it jumps for each. */
export function StreakBadge({ streak, streakActiveToday, shieldAvailable, isInFront, onPress }: Props) {
  const { badge, flash, bump } = useBump();
  const appearance = getStreakBadgeAppearance({ streakActiveToday, hour: today().getHours() });

  useEffect(() => {
    const element = badge.current;
    if (!element || !isInFront) return;
    const unregister = registerBadgeTarget({
      // Measured at each call, because the page may have been scrolled or turned.
      get x() {
        const { left, width } = element.getBoundingClientRect();
        return left + width / 2;
      },
      get y() {
        const { top, height } = element.getBoundingClientRect();
        return top + height / 2;
      },
      pop: () => bump(),
    });
    if (consumeOffHomeCelebration()) bump(ARRIVAL);
    return unregister;
  }, [badge, bump, isInFront]);

  useEffect(() => {
    if (isInFront && streakActiveToday && shouldRunDailyBump(currentDay())) bump(ARRIVAL);
  }, [isInFront, streakActiveToday, bump]);

  return (
    <div className={appearance === 'openEvening' ? classes.pulsing : undefined}>
      <div ref={badge} className={classes.badge}>
        <Touchable
          onPress={onPress}
          hitSlop={6}
          accessibilityLabel={`${localizedString('streak_sheet_title')}: ${localizedString('streak_sheet_days', { count: streak })}`}
          testID={Test.ID.HOME_STREAK_TOUCHABLE}
        >
          <CardBadge
            segments={[{ icon: faFire, text: String(streak), ...LOOKS[appearance] }]}
            testID={Test.ID.HOME_STREAK_BADGE}
          />
        </Touchable>
        <span ref={flash} className={classes.flash} style={{ backgroundColor: COLORS.ORANGE }} />
        {shieldAvailable && (
          <span
            className={classes.shield}
            style={{ backgroundColor: COLORS.ORANGE, borderColor: COLORS.WHITE }}
            data-testid={Test.ID.HOME_STREAK_SHIELD_PIP}
          >
            <Icon icon={faShield} size={9} color={COLORS.WHITE} />
          </span>
        )}
      </div>
    </div>
  );
}

/** How long the screen above takes to disappear, ms. */
const ARRIVAL = 300;

const JUMP = { scale: [1, 1.25, 1], offset: [0, 0.44], easing: 'ease-out' };
const FLASH = { opacity: [0, 0.45, 0], offset: [0, 0.3], easing: 'ease-out' };

/** Makes the badge jump and flash, by itself at most once a day. */
function useBump() {
  const badge = useRef<HTMLDivElement>(null);
  const flash = useRef<HTMLSpanElement>(null);
  const reduced = useReducedMotion();
  const bump = useCallback(
    (delay = 0) => {
      markBumpRan(currentDay());
      if (reduced) return;
      badge.current?.animate(JUMP, { duration: 250, delay });
      flash.current?.animate(FLASH, { duration: 370, delay });
    },
    [reduced],
  );
  return { badge, flash, bump };
}

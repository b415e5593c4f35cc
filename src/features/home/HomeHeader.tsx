/*
 * Lays out one row with the avatar, the name, the streak badge and the settings button. It keeps
 * no state: the values come in as props and each press goes out through a callback. The badge
 * appears only for a streak above 0, and the name takes the space that the others leave.
 */
import { faGear } from '@fortawesome/free-solid-svg-icons';
import type { CSSProperties } from 'react';
import { Test } from '@/core/build/testIdentifiers';
import { StyleConstants } from '@/core/look/StyleConstants';
import { Icon } from '@/kit/Icon';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { Touchable } from '@/kit/Touchable';
import { UserAvatarCircle } from '@/kit/UserAvatarCircle';
import { localizedString } from '@/localisation/localizedString';
import { StreakBadge } from './StreakBadge';

const { COLORS, PADDING } = StyleConstants;

/**
 * The settings button gets a touch area of 44 by 44 around its icon of 22: 14 + 22 + 8 across and
 * 11 + 22 + 11 down. The negative margins take 14 of the width back from the layout. In the
 * greeting, `minWidth: 0` lets a long name shrink instead of pushing the buttons out.
 */
const styles = {
  row: { display: 'flex', alignItems: 'center', gap: PADDING.MEDIUM, minHeight: 44 },
  greeting: { flex: 1, minWidth: 0 },
  // It takes no touches beyond the window's edge, so it is wide enough itself.
  settings: { padding: '11px 8px 11px 14px', margin: '0 -8px 0 -6px', borderRadius: 999 },
} as const satisfies Record<string, CSSProperties>;

interface Props {
  /**
   * With null or only spaces the header shows a welcome text instead.
   */
  username: string | null;
  /** In days. With 0 there is no badge. */
  streak: number;
  streakActiveToday: boolean;
  shieldAvailable: boolean;
  /** False while another screen covers it. */
  isInFront: boolean;
  onPressAvatar: () => void;
  onPressSettings: () => void;
  onPressStreak: () => void;
}

/** The player's name, the streak and the button for settings. */
export function HomeHeader({ username, onPressAvatar, onPressSettings, onPressStreak, ...streak }: Props) {
  // What is left in `streak` goes to StreakBadge as a whole. A prop added to Props goes there too
  // unless it is taken out by name above.
  return (
    <header style={styles.row}>
      <Touchable
        onPress={onPressAvatar}
        hitSlop={4}
        accessibilityLabel={localizedString('online_title_profile')}
        testID={Test.ID.HOME_AVATAR}
      >
        <UserAvatarCircle size={36} username={username} onLight />
      </Touchable>
      <StyledTextNew heading={1} bold dark size="xl" numberOfLines={1} style={styles.greeting}>
        {username?.trim() || localizedString('home_welcome')}
      </StyledTextNew>
      {streak.streak > 0 && <StreakBadge {...streak} onPress={onPressStreak} />}
      <Touchable
        onPress={onPressSettings}
        style={styles.settings}
        accessibilityLabel={localizedString('Settings')}
        testID={Test.ID.HOME_SETTINGS_BUTTON}
      >
        <Icon icon={faGear} size={22} color={COLORS.DARK_TEXT} />
      </Touchable>
    </header>
  );
}

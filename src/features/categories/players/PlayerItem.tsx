import { faXmark } from '@fortawesome/free-solid-svg-icons';
import { StyleConstants } from '@/core/look/StyleConstants';
import type { Player } from '@/data/userdata/Player';
import { Icon } from '@/kit/Icon';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { Touchable } from '@/kit/Touchable';
import { UserAvatarCircle } from '@/kit/UserAvatarCircle';
import { localizedString } from '@/localisation/localizedString';
import { AVATAR, playersStyles as styles } from './playersStyles';

/** A player who can be left out of the next rounds, or deleted. */
export function PlayerItem({ player }: { player: Player }) {
  const { username, active } = player;
  return (
    <div style={active ? styles.player : { ...styles.player, ...styles.inactive }}>
      <Touchable onPress={() => player.toggle()} pressed={active} style={styles.toggle}>
        <UserAvatarCircle size={AVATAR} displayName={username} username={username} />
        <StyledTextNew dark size="l" numberOfLines={1}>
          {username?.trim() ? username : `“${username}”`}
        </StyledTextNew>
      </Touchable>
      <Touchable
        onPress={() => player.deletePlayer()}
        hitSlop={8}
        style={styles.remove}
        accessibilityLabel={`${localizedString('user_switcher_delete')}: ${username}`}
      >
        <Icon icon={faXmark} size={16} color={StyleConstants.COLORS.SUBTITLE_TEXT_LIGHT} />
      </Touchable>
    </div>
  );
}

import { faShareNodes } from '@fortawesome/free-solid-svg-icons';
import type { OnlineGame } from '@shared/records/online';
import type { CSSProperties } from 'react';
import { type FontSizeName, StyleConstants } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';
import { Icon } from '@/kit/Icon';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { Touchable } from '@/kit/Touchable';
import { localizedString } from '@/localisation/localizedString';
import { OnlineManager } from '../managers/OnlineManager';
import { OnlineUtils } from '../OnlineUtils';

const { COLORS, FONTSIZE, HEIGHT, PADDING, STANDARD_SHADOW } = StyleConstants;

const styles = {
  pill: {
    ...STANDARD_SHADOW,
    display: 'flex',
    flex: 1,
    alignItems: 'center',
    gap: PADDING.SMALL,
    minWidth: 0,
    height: HEIGHT.LARGE_BUTTON,
    padding: `0 ${PADDING.SMALL}px 0 ${PADDING.STANDARD}px`,
    borderRadius: HEIGHT.LARGE_BUTTON / 2,
    backgroundColor: COLORS.WHITE,
    pointerEvents: 'auto',
  },
  title: { flex: 1, minWidth: 0 },
  invite: {
    display: 'flex',
    alignItems: 'center',
    gap: PADDING.SMALL,
    height: HEIGHT.BUTTON,
    padding: `0 ${PADDING.STANDARD}px`,
    borderRadius: HEIGHT.BUTTON / 2,
    backgroundColor: styleUtils.darken(COLORS.ONLINE_JOIN, 10),
  },
} as const satisfies Record<string, CSSProperties>;

interface Props {
  game: OnlineGame;
  gameId: string;
  interactionBlock: () => void;
}

/** Shows the type of the open game, and lets the player invite others. */
export function GamePill({ game, gameId, interactionBlock }: Props) {
  return (
    <div style={styles.pill}>
      <img src={OnlineUtils.getGameIcon(game, true)} alt="" height={HEIGHT.SMALL_BUTTON} />
      <span style={styles.title}>
        <StyledTextNew bold dark size="l" numberOfLines={1}>
          {localizedString(game.type === 'live' ? 'online_game_live' : 'online_game_rounds')}
        </StyledTextNew>
      </span>
      <InviteButton
        gameId={gameId}
        fontSize="m"
        iconSize={FONTSIZE.SMALL}
        interactionBlock={interactionBlock}
      />
    </div>
  );
}

interface InviteProps {
  gameId: string;
  fontSize: FontSizeName;
  iconSize: number;
  interactionBlock?: () => void;
}

/** Shows the game's code. A press sends it to friends. */
function InviteButton({ gameId, fontSize, iconSize, interactionBlock }: InviteProps) {
  const invite = () => {
    interactionBlock?.();
    OnlineManager.invite(gameId);
  };
  return (
    <Touchable onPress={invite} style={styles.invite} testID="ONLINE_INVITE">
      <StyledTextNew bold center size={fontSize}>
        {gameId}
      </StyledTextNew>
      <Icon icon={faShareNodes} size={iconSize} color={COLORS.WHITE} />
    </Touchable>
  );
}

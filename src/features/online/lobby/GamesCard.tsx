import { faChevronRight } from '@fortawesome/free-solid-svg-icons';
import type { CSSProperties } from 'react';
import { Test } from '@/core/build/testIdentifiers';
import { StyleConstants } from '@/core/look/StyleConstants';
import { dateUtils } from '@/core/utils/dateUtils';
import { Icon } from '@/kit/Icon';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { Touchable } from '@/kit/Touchable';
import { UserAvatarCircle } from '@/kit/UserAvatarCircle';
import { localizedString } from '@/localisation/localizedString';
import { OnlineManager } from '../managers/OnlineManager';
import type { OnlineGameItem } from '../records';
import { buildGameGroups, GameGroups, type GameRow } from './gameGroups';
import { lobbyStyles } from './lobbyStyles';

const { COLORS, CORNER_RADIUS_BOTTOM_SHEET, HEIGHT, PADDING } = StyleConstants;

const LOOKS = {
  [GameGroups.YOUR_TURN]: {
    label: 'online_status_your_turn',
    labelColor: COLORS.ONLINE_LABEL_YOUR_TURN,
    tint: COLORS.ONLINE_TINT_YOUR_TURN,
    meta: COLORS.ONLINE_META_YOUR_TURN,
    chevron: COLORS.ONLINE_CHEVRON_YOUR_TURN,
  },
  [GameGroups.WAITING_OTHERS]: {
    label: 'online_group_waiting_others',
    labelColor: COLORS.ONLINE_LABEL_WAITING,
    tint: COLORS.ONLINE_TINT_WAITING,
    meta: COLORS.ONLINE_META,
    chevron: COLORS.ONLINE_CHEVRON,
  },
} as const;

const AVATAR = 28;
const AVATAR_OVERLAP = 11;

const styles = {
  /** The fifth row is only half visible, which shows that the list continues. */
  list: { maxHeight: 4.5 * HEIGHT.STACKED_BUTTON, overflowY: 'auto', overscrollBehavior: 'contain' },
  group: { margin: `${PADDING.TINY}px 0 ${PADDING.SMALL}px`, borderRadius: CORNER_RADIUS_BOTTOM_SHEET },
  row: {
    display: 'flex',
    alignItems: 'center',
    gap: PADDING.MEDIUM,
    width: '100%',
    height: HEIGHT.STACKED_BUTTON,
    padding: `0 ${PADDING.MEDIUM}px`,
    textAlign: 'left',
  },
  avatars: { display: 'flex', flex: 'none' },
  chip: {
    display: 'grid',
    placeContent: 'center',
    width: AVATAR,
    height: AVATAR,
    border: `1px solid ${COLORS.WHITE}`,
    borderRadius: AVATAR / 2,
    backgroundColor: COLORS.AVATAR_PLACEHOLDER,
  },
  texts: { display: 'flex', flex: 1, flexDirection: 'column', minWidth: 0 },
} as const satisfies Record<string, CSSProperties>;

/** The player's games: first those that need the player, then those that wait for others. */
export function GamesCard({ gameItems }: { gameItems: readonly OnlineGameItem[] }) {
  const groups = buildGameGroups(gameItems);
  if (groups.length === 0) return null;
  return (
    <div style={lobbyStyles.card} data-testid={Test.ID.ONLINE_GAMES_CARD}>
      <div style={styles.list}>
        {groups.map(({ key, rows }) => (
          <section key={key}>
            <StyledTextNew bold size="s" color={LOOKS[key].labelColor}>
              {localizedString(LOOKS[key].label)}
            </StyledTextNew>
            <div style={{ ...styles.group, backgroundColor: LOOKS[key].tint }}>
              {rows.map((row, index) => (
                <Row key={row.gameId} row={row} isFirst={index === 0} />
              ))}
            </div>
          </section>
        ))}
      </div>
    </div>
  );
}

function Row({ row, isFirst }: { row: GameRow; isFirst: boolean }) {
  const { meta, chevron } = LOOKS[row.group];
  const line = isFirst ? undefined : '0.5px solid rgba(0, 0, 0, 0.1)';
  return (
    <Touchable
      onPress={() => OnlineManager.openGame(row.gameId)}
      style={{ ...styles.row, borderTop: line }}
      testID={`${Test.ID.ONLINE_GAMES_CARD}_${row.gameId}`}
    >
      <Avatars row={row} />
      <span style={styles.texts}>
        <StyledTextNew bold dark size="l" numberOfLines={1} adjustsFontSizeToFit={false}>
          {row.participants}
        </StyledTextNew>
        <StyledTextNew size="m" numberOfLines={1} color={meta}>
          {getMeta(row)}
        </StyledTextNew>
      </span>
      <Icon icon={faChevronRight} size={StyleConstants.FONTSIZE.SUBTITLE} color={chevron} />
    </Touchable>
  );
}

function getMeta({ waitingForPlayers, gameType, updatedSeconds }: GameRow): string {
  if (waitingForPlayers) return localizedString('online_meta_no_players_yet');
  const type = localizedString(gameType === 'live' ? 'online_meta_live_game' : 'online_meta_rounds_game');
  return [type, dateUtils.getRelativeTime(updatedSeconds)].filter(Boolean).join(' · ');
}

function Avatars({ row: { waitingForPlayers, avatarUsers, overflowCount } }: { row: GameRow }) {
  if (waitingForPlayers) return <Chip>?</Chip>;
  return (
    <span style={styles.avatars}>
      {avatarUsers.map(({ userId, ...user }, index) => (
        <span key={userId} style={{ marginLeft: index && -AVATAR_OVERLAP }}>
          <UserAvatarCircle onLight size={AVATAR} {...user} />
        </span>
      ))}
      {overflowCount > 0 && (
        <span style={{ marginLeft: -AVATAR_OVERLAP }}>
          <Chip>+{overflowCount}</Chip>
        </span>
      )}
    </span>
  );
}

const Chip = ({ children }: { children: React.ReactNode }) => (
  <span style={styles.chip} aria-hidden="true">
    <StyledTextNew bold size="m">
      {children}
    </StyledTextNew>
  </span>
);

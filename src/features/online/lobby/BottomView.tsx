import { faCheck, faStar } from '@fortawesome/free-solid-svg-icons';
import type { OnlineGame, OnlineGameUser } from '@shared/records/online';
import { nameOf } from '@shared/rules/names';
import { getPlayersInOrder } from '@shared/rules/onlineGames';
import { type CSSProperties, type ReactNode, useState } from 'react';
import { AppConstants } from '@/core/build/AppConstants';
import { GameMode, ScoreModes } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';
import { stringUtils } from '@/core/utils/stringUtils';
import { BigButton, SettingsPills } from '@/features/categories';
import { filled } from '@/kit/filled';
import { Icon } from '@/kit/Icon';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { localizedString } from '@/localisation/localizedString';
import { getRoundLength } from '@/quiz/rounds/getRoundLength';
import { useAppSelector } from '@/store/hooks';
import { authSelectors } from '@/store/selectors/authSelectors';
import { OnlineActiveManager } from '../managers/OnlineActiveManager';
import { OnlineRoundsManager } from '../managers/OnlineRoundsManager';
import { OnlineUtils } from '../OnlineUtils';
import { chooseStartAction, type StartAction } from '../rules/startAction';
import { onlineActiveSelectors as active } from '../selectors/onlineActiveSelectors';
import { onlineSelectors } from '../selectors/onlineSelectors';
import classes from './lobby.module.css';

const { COLORS, CORNER_RADIUS, CORNER_RADIUS_BOTTOM_SHEET, FONTSIZE, HEIGHT, MAIN_CONTENT_WIDTH, PADDING } =
  StyleConstants;

const styles = {
  error: {
    width: '100%',
    maxWidth: MAIN_CONTENT_WIDTH,
    padding: PADDING.SMALL,
    backgroundColor: COLORS.ERROR,
  },
  card: {
    width: '100%',
    maxWidth: MAIN_CONTENT_WIDTH,
    overflow: 'hidden',
    borderRadius: CORNER_RADIUS_BOTTOM_SHEET,
    backgroundColor: COLORS.DARK_OVERLAY,
    pointerEvents: 'auto',
    '--row': `${HEIGHT.BUTTON}px`,
  },
  player: {
    display: 'flex',
    alignItems: 'center',
    gap: PADDING.SMALL,
    minHeight: HEIGHT.BUTTON,
    padding: `0 ${PADDING.SMALL}px 0 ${PADDING.STANDARD}px`,
  },
  /** Keeps the player's own row visible in a long list. */
  self: { position: 'sticky', top: 0, bottom: 0, backgroundColor: COLORS.DARK_OVERLAY },
  line: { borderTop: `1px solid ${styleUtils.lighten(COLORS.DARK_OVERLAY, 7)}` },
  name: { display: 'flex', flex: 1, alignItems: 'center', gap: PADDING.SMALL, minWidth: 0 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: COLORS.SUCCESS },
  chip: { padding: `${PADDING.TINY}px ${PADDING.SMALL}px`, borderRadius: CORNER_RADIUS },
  hint: { padding: PADDING.SMALL },
} as const satisfies Record<string, CSSProperties>;

const TOTAL = styleUtils.darken(COLORS.DARK_BACKGROUND, 10);

interface Props {
  game: OnlineGame;
  /** Whether the sheet with the settings of the next round is open. */
  showStartGame: boolean;
  onShowStartGame: () => void;
  /** Open panels close when this value changes. */
  lastInteraction: number;
}

/** In these test builds a round needs no second player. */
const MAY_PLAY_ALONE = AppConstants.isVariant('TESTING_ONLINE_GAME', 'TESTING_ONLINE_SOLO');

const ACTIONS: Record<StartAction, () => Promise<unknown>> = {
  create: OnlineActiveManager.createRound,
  play: OnlineActiveManager.startRound,
  end: OnlineRoundsManager.serverEndRound,
};

/** The players with their scores, the settings of the next round, and the button that starts it. */
export function BottomView({ game, showStartGame, onShowStartGame, lastInteraction }: Props) {
  const round = useAppSelector(active.getActiveRound);
  const user = useAppSelector(active.getActiveGameUser);
  const isServer = useAppSelector(active.getActiveGameUserIsServer);
  const serverName = useAppSelector((state) => nameOf(active.getServerGameUser(state)));
  const category = useAppSelector(active.getActiveGameCategory);
  const versionMismatch = useAppSelector(active.getActiveRoundVersionMismatch);
  const error = useAppSelector(onlineSelectors.getInternetError);
  const roundType = useAppSelector((state) => state.settings.GAME_ROUND_TYPE);
  const [isLoading, setIsLoading] = useState(false);

  const players = getPlayersInOrder(game)
    .map(([, player]) => player)
    .sort((a, b) => b.totalScore - a.totalScore);
  const waitingForPlayers = players.length < 2 && !MAY_PLAY_ALONE;
  const available = category?.getNumLocationsForCurrentLevel(GameMode.MULTIPLAYER) ?? 0;
  const numRoundLocations = getRoundLength(roundType, available);
  const state = {
    game,
    round,
    user,
    isServer,
    serverName,
    showStartGame,
    numRoundLocations,
    isLoading,
    versionMismatch,
    hasCategory: category !== null,
    waitingForPlayers,
  };
  const { startButtonTitle, startButtonColor } = OnlineUtils.getStartButton(state);

  const press = async () => {
    const action = chooseStartAction(state);
    if (!action) return;
    setIsLoading(true);
    try {
      await ACTIONS[action]();
    } finally {
      setIsLoading(false);
    }
  };
  return (
    <>
      {error && (
        <div style={styles.error} role="alert">
          <StyledTextNew center size="m">
            {error}
          </StyledTextNew>
        </div>
      )}
      <SettingsPills
        disabled={!isServer}
        onOpenMore={onShowStartGame}
        dismissTrigger={lastInteraction}
        category={category}
      />
      <div style={styles.card}>
        <div className={classes.players}>
          {players.map((player, index) => (
            <Player
              key={player.userId}
              player={player}
              isRoundActive={game.currentRoundState === 'active'}
              isByDistance={round?.scoreMode === ScoreModes.DISTANCE}
              isFirst={index === 0}
            />
          ))}
        </div>
        {waitingForPlayers && (
          <div style={{ ...styles.hint, ...styles.line }}>
            <StyledTextNew center size="m" color={COLORS.SUBTITLE_TEXT_LIGHT}>
              {localizedString('online_invite_hint')}
            </StyledTextNew>
          </div>
        )}
      </div>
      <BigButton
        title={startButtonTitle}
        color={startButtonColor}
        subtitle={
          showStartGame && numRoundLocations > 0
            ? localizedString('subtitle_locations', { count: numRoundLocations })
            : null
        }
        isLong={versionMismatch || !category}
        isSheetOpen={showStartGame}
        isLoading={isLoading}
        onPress={press}
      />
    </>
  );
}

interface PlayerProps {
  player: OnlineGameUser;
  isRoundActive: boolean;
  isByDistance: boolean;
  isFirst: boolean;
}

function Player({ player, isRoundActive, isByDistance, isFirst }: PlayerProps) {
  const isSelf = useAppSelector(authSelectors.getUserId) === player.userId;
  const color = isSelf ? COLORS.SELF : COLORS.WHITE;
  const hasStarted = isRoundActive && player.currentRoundStarted;
  const isPlaying = hasStarted && !player.currentRoundFinished;
  return (
    <div style={{ ...styles.player, ...(isSelf && styles.self), ...(!isFirst && styles.line) }}>
      <span style={styles.name}>
        <StyledTextNew size="l" color={color} numberOfLines={1}>
          {nameOf(player)}
        </StyledTextNew>
        {player.role === 'server' && <Icon icon={faStar} size={FONTSIZE.SMALL} color={color} />}
        {isPlaying && <span className={classes.playing} style={styles.dot} />}
        {isRoundActive && player.currentRoundFinished && (
          <Icon icon={faCheck} size={FONTSIZE.SUBTITLE} color={COLORS.SUCCESS} />
        )}
      </span>
      {hasStarted && (
        <Chip color={COLORS.SUCCESS} isMoving={isPlaying}>
          {isByDistance
            ? stringUtils.distanceString(player.currentRoundDistance)
            : `+${player.currentRoundScore}`}
        </Chip>
      )}
      {!hasStarted && player.lastRoundScore > 0 && (
        <Chip color={COLORS.ONLINE_LAST_ROUND}>+{player.lastRoundScore}</Chip>
      )}
      <Chip color={TOTAL}>{stringUtils.numberString(player.totalScore)}</Chip>
    </div>
  );
}

function Chip({ color, isMoving, children }: { color: string; isMoving?: boolean; children: ReactNode }) {
  return (
    <span className={isMoving ? classes.playing : undefined} style={{ ...styles.chip, ...filled(color) }}>
      <StyledTextNew center size="m" numberOfLines={1}>
        {children}
      </StyledTextNew>
    </span>
  );
}

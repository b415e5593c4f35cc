import { faCheck } from '@fortawesome/free-solid-svg-icons';
import { nameOf } from '@shared/rules/names';
import type { CSSProperties } from 'react';
import { GameStates } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';
import { stringUtils } from '@/core/utils/stringUtils';
import { useElapsed } from '@/kit/hooks/useElapsed';
import { Icon } from '@/kit/Icon';
import { StyledText } from '@/kit/StyledText';
import { localizedString } from '@/localisation/localizedString';
import { ScoreBox } from '@/quiz/score/ScoreBox';
import { scoreStyles } from '@/quiz/score/scoreStyles';
import { useAppSelector } from '@/store/hooks';
import { type RoundHighscoreRow, ScoreDisplayModes } from '../records';
import { onlineActiveSelectors as active } from '../selectors/onlineActiveSelectors';
import { onlineSelectors } from '../selectors/onlineSelectors';
import classes from './round.module.css';

const { COLORS, FONTSIZE, GAME, HEIGHT, PADDING } = StyleConstants;

const NEUTRAL = styleUtils.lighten(COLORS.DARK_OVERLAY, 35);

const styles = {
  column: { ...scoreStyles.column, width: HEIGHT.STACKED_BUTTON * 2.2 },
  players: {
    maxHeight: 8 * HEIGHT.SMALL_BUTTON,
    overflowY: 'auto',
    overscrollBehavior: 'contain',
    backgroundColor: COLORS.BACKGROUND,
  },
  player: {
    display: 'flex',
    alignItems: 'center',
    gap: PADDING.TINY,
    minHeight: HEIGHT.SMALL_BUTTON,
    padding: `0 ${PADDING.TINY}px 0 ${PADDING.SMALL}px`,
  },
  /** Keeps the player's own row visible at the edge of a long list. */
  self: { position: 'sticky', top: 0, bottom: 0, backgroundColor: COLORS.BACKGROUND },
  name: { flex: 1, minWidth: 0 },
  badge: {
    display: 'grid',
    placeContent: 'center',
    minWidth: HEIGHT.SMALL_BUTTON,
    minHeight: HEIGHT.TEXT,
    padding: `0 ${PADDING.TINY}px`,
    borderRadius: HEIGHT.TEXT / 2,
  },
  timer: {
    display: 'flex',
    alignItems: 'center',
    gap: PADDING.SMALL,
    minHeight: HEIGHT.SMALL_BUTTON,
    padding: `0 ${PADDING.MEDIUM}px 0 ${PADDING.TINY}px`,
    borderRadius: HEIGHT.SMALL_BUTTON / 2,
    backgroundColor: COLORS.DARK_OVERLAY,
  },
  waiting: {
    padding: PADDING.SMALL,
    borderRadius: HEIGHT.SMALL_BUTTON / 2,
    backgroundColor: COLORS.DARK_OVERLAY,
  },
  seconds: { flex: 'none', minWidth: HEIGHT.BUTTON - PADDING.TINY },
  track: { flex: 1, height: 4, overflow: 'hidden', borderRadius: 2, backgroundColor: COLORS.FAINT_WHITE },
  bar: { height: '100%', backgroundColor: COLORS.PRIMARY, transformOrigin: 'left' },
} as const satisfies Record<string, CSSProperties>;

const WITH_SCORE: readonly GameStates[] = [GameStates.ACTIVE, GameStates.ROUND_RESULTS];

/** The progress of the round, the points of its players and the time that is left. */
export function OnlineScoreView() {
  const hasScore = useAppSelector((state) => WITH_SCORE.includes(active.getActiveGameState(state)));
  const index = useAppSelector((state) => active.getActiveGameTask(state)?.index);
  const total = useAppSelector(active.getActiveTotalLocations);
  if (!hasScore || !index) return null;
  return (
    <div style={styles.column} data-keep-clear>
      <div style={scoreStyles.panel}>
        <ScoreBox title={localizedString('Locations')} value={`${index}/${total}`} />
        <OnlineRoundHighscores />
      </div>
      <OnlineRoundTimer />
    </div>
  );
}

function OnlineRoundHighscores() {
  const rows = useAppSelector(active.getActiveRoundHighscores);
  const isActive = useAppSelector((state) => active.getActiveGameState(state) === GameStates.ACTIVE);
  const withAnswer = useAppSelector(active.getPlayersWithAnswer);
  const withPoint = useAppSelector(active.getPlayersWithPoint);
  if (!rows?.length) return null;
  return (
    <div style={styles.players}>
      {rows.map((row) => (
        <Player
          key={row.userId}
          {...row}
          isPlaying={row.self && isActive}
          hasAnswered={withAnswer.includes(row.userId)}
          hasScored={withPoint.includes(row.userId)}
        />
      ))}
    </div>
  );
}

interface PlayerProps extends RoundHighscoreRow {
  isPlaying: boolean;
  hasAnswered: boolean;
  hasScored: boolean;
}

function Player({ hasAnswered, hasScored, ...row }: PlayerProps) {
  const isByDistance = row.displayMode === ScoreDisplayModes.DISTANCE;
  const color = row.self ? COLORS.SELF : NEUTRAL;
  return (
    <div style={row.self ? { ...styles.player, ...styles.self } : styles.player}>
      <span style={styles.name}>
        <StyledText dark size={GAME.MULTIPLAYER_VIEW_USERNAME_FONTSIZE} numberOfLines={1}>
          {row.username}
        </StyledText>
      </span>
      {hasAnswered && <Icon icon={faCheck} size={FONTSIZE.SMALL} color={COLORS.SUCCESS} />}
      <span
        className={hasScored ? classes.scored : row.isPlaying ? classes.pulse : undefined}
        style={{ ...styles.badge, backgroundColor: color }}
      >
        <StyledText
          size={GAME.MULTIPLAYER_VIEW_SCORE_FONTSIZE}
          color={styleUtils.getTextColorForBackground(color)}
          numberOfLines={1}
        >
          {isByDistance ? stringUtils.distanceString(row.roundDistance) : row.roundScore}
        </StyledText>
      </span>
    </div>
  );
}

/** The only component that reads the clock, so that nothing else renders every second. */
function OnlineRoundTimer() {
  const timer = useAppSelector(active.getActiveGameTimer);
  const isActive = useAppSelector((state) => active.getActiveGameState(state) === GameStates.ACTIVE);
  // After a result the host decides when the round goes on.
  if (!isActive) return <WaitingForHost />;
  if (!timer) return null;
  return (
    <>
      <Clock {...timer} />
      <WaitingForHost key={timer.currentValue} />
    </>
  );
}

interface ClockProps {
  currentValue: number;
  percentage: number;
}

function Clock({ currentValue, percentage }: ClockProps) {
  return (
    <div style={styles.timer} role="timer" data-testid="ONLINE_TIMER">
      <span style={styles.seconds}>
        <StyledText center size={GAME.SCORE_VIEW_LABEL_VALUE_FONTSIZE}>
          {currentValue}
        </StyledText>
      </span>
      <span style={styles.track}>
        <span style={{ ...styles.bar, display: 'block', transform: `scaleX(${percentage / 100})` }} />
      </span>
    </div>
  );
}

/**
 * The host counts as away when the clock hasn't ticked for so long, ms. By then the device knows whether it is itself
 * offline.
 */
const HOST_PATIENCE = 5000;

/** Names the host if everybody waits for them. */
function WaitingForHost() {
  const isLate = useElapsed(HOST_PATIENCE);
  const username = useAppSelector((state) =>
    active.getActiveGame(state)?.type !== 'live' || active.getActiveGameUserIsServer(state)
      ? null
      : nameOf(active.getServerGameUser(state)),
  );
  const isOffline = useAppSelector(onlineSelectors.getInternetError) !== null;
  if (!isLate || !username || isOffline) return null;
  return (
    <div style={styles.waiting} role="status">
      <StyledText center size="s" numberOfLines={2}>
        {localizedString('multiplayer_wait_server', { username })}
      </StyledText>
    </div>
  );
}

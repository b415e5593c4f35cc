/*
 * Shows the current player's name for a second when a turn begins in a shared game. An effect sets
 * isShown and starts a named timer; the timer or a touch hides the name again. Rendering checks
 * the game state as well, so the name also goes when the question is no longer active.
 */
import { useEffect, useState } from 'react';
import { Test } from '@/core/build/testIdentifiers';
import { GameStates } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { appStyles } from '@/kit/appStyles';
import { StyledTextNew } from '@/kit/StyledTextNew';
import { Touchable } from '@/kit/Touchable';
import { gameScreenStyles } from '@/map/cardLayout';
import { startTimer, stopTimer } from '@/platform/timers';
import { useAppSelector } from '@/store/hooks';
import { gameSelectors } from '../gameSelectors';

const TIMER = 'PLAYER_OVERLAY_TIMER';
/** Milliseconds for which the name is shown. */
const STAY = 1000;

const { playerOverlay, playerOverlayContainer } = gameScreenStyles();
const styles = {
  container: { ...playerOverlayContainer, width: '100%' },
  pill: {
    ...playerOverlay,
    ...appStyles.shadowStandard,
    padding: `0 ${StyleConstants.PADDING.STANDARD}px`,
    borderRadius: playerOverlay.height / 2,
  },
} as const;

/** Names the player who gets the phone next. A touch closes it. */
export function PlayerOverlayView() {
  const player = useAppSelector(gameSelectors.getCurrentPlayer);
  // The effect depends on the id, so a new player object with the same id does not restart the
  // second.
  const playerId = player?.uuid;
  const taskId = useAppSelector((state) => state.game.currentGameTaskId);
  const isActive = useAppSelector((state) => state.game.gameState === GameStates.ACTIVE);
  const isMultiplayer = useAppSelector(gameSelectors.isShared);
  const [isShown, setIsShown] = useState(false);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new question is a new turn, also for the same player
  useEffect(() => {
    if (!playerId || !isActive || !isMultiplayer) return;
    setIsShown(true);
    startTimer(TIMER, STAY, () => setIsShown(false));
    return () => stopTimer(TIMER);
  }, [playerId, taskId, isActive, isMultiplayer]);

  // When a turn ends within the second, the cleanup stops the timer that would have reset isShown,
  // which then stays true. The isActive test is what hides the name in that case.
  if (!isShown || !isActive || !isMultiplayer || !player) return null;
  return (
    <Touchable style={styles.container} onPress={() => setIsShown(false)} testID={Test.ID.PLAYER_OVERLAY}>
      <span style={styles.pill}>
        <StyledTextNew size="title" dark center numberOfLines={1}>
          {player.username}
        </StyledTextNew>
      </span>
    </Touchable>
  );
}

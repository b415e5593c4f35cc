/*
 * Connects the shared round buttons to the game on this device. Each control reads the game state
 * from the store and renders nothing when it has no use, so a parent can place them all without
 * conditions. Revealing goes directly to the game manager, while closing the round and opening or
 * closing the article are left to callbacks of the parent.
 */
import { faEye } from '@fortawesome/free-solid-svg-icons';
import type { CSSProperties } from 'react';
import { AppConstants } from '@/core/build/AppConstants';
import { Test } from '@/core/build/testIdentifiers';
import { GameMode, GameStates } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { filled } from '@/kit/filled';
import { Icon } from '@/kit/Icon';
import { localizedString } from '@/localisation/localizedString';
import { CloseButton } from '@/quiz/controls/CloseButton';
import { RoundButton } from '@/quiz/controls/RoundButton';
import { WikipediaButton } from '@/quiz/controls/WikipediaButton';
import { WikipediaView } from '@/quiz/controls/WikipediaView';
import { useAppSelector } from '@/store/hooks';
import { GameManager } from '../GameManager';
import { gameSelectors } from '../gameSelectors';

// The controls of a round on this device. Each decides itself whether it is shown; none is ever shown disabled.

const { COLORS, HEIGHT } = StyleConstants;

const useGameState = () => useAppSelector((state) => state.game.gameState);

/** Whether the result of the question is shown. */
const useShowsAnswer = () => {
  const gameState = useGameState();
  return gameState === GameStates.ROUND_RESULTS || gameState === GameStates.REVEALED;
};

/** Hidden on the results, which have a close button of their own. */
export function GameCloseButton({ onPress }: { onPress: () => void }) {
  // The hook stands to the left of the ||, so it runs on every render whatever the build variant
  // is.
  const isHidden = useGameState() === GameStates.FINAL_RESULTS || AppConstants.isVariant('SCREENSHOT');
  return isHidden ? null : <CloseButton onPress={onPress} />;
}

/** Shows the right answer, as long as the player hasn't answered. */
export function RevealButton() {
  // All four values are read before they are combined. Calling the hooks inside the && chain would
  // skip some of them when an earlier condition fails, which React doesn't allow.
  const isActive = useGameState() === GameStates.ACTIVE;
  const isLearning = useAppSelector((state) => state.game.settings?.gameMode === GameMode.LEARN);
  const hasAnswer = useAppSelector((state) => gameSelectors.getCurrentPlayerAnswer(state) !== null);
  const taskId = useAppSelector((state) => state.game.currentGameTaskId);
  // The task id as key mounts a new button for each question, so no state of the pressed one
  // carries over to the next.
  return isActive && isLearning && !hasAnswer ? <EyeButton key={taskId} /> : null;
}

const eyeButton: CSSProperties = {
  width: HEIGHT.BUTTON,
  height: HEIGHT.BUTTON,
  border: 'none',
  ...filled(COLORS.DARK_OVERLAY),
};

function EyeButton() {
  // The hit slop is half the difference between the two heights, so that added on both sides it
  // brings the touch area up to LARGE_BUTTON. With heights of 60 and 44, for example, it would be
  // 8.
  return (
    <RoundButton
      onPress={GameManager.revealAnswer}
      testID={Test.ID.BUTTON_REVEAL}
      accessibilityLabel={localizedString('reveal_answer')}
      hitSlop={(HEIGHT.LARGE_BUTTON - HEIGHT.BUTTON) / 2}
      style={eyeButton}
    >
      <Icon icon={faEye} size={HEIGHT.TEXT} />
    </RoundButton>
  );
}

export function GameWikipediaButton({ onPress }: { onPress: () => void }) {
  const hasLocation = useAppSelector((state) => gameSelectors.getCurrentLocation(state) !== null);
  // The hook must stay in front of the &&; behind hasLocation it would be skipped whenever there
  // is no location.
  return useShowsAnswer() && hasLocation ? <WikipediaButton onPress={onPress} /> : null;
}

export function GameWikipediaView({ onClose }: { onClose: () => void }) {
  const location = useAppSelector(gameSelectors.getCurrentLocation);
  // Without a current location this yields null, so the article disappears even if the parent
  // still counts it as open.
  return location && <WikipediaView url={location.wikipedia} title={location.title} onClose={onClose} />;
}

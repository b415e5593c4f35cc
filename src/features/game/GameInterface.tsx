import { useMemo } from 'react';
import { GameStates } from '@/core/enumerations';
import { useComponentSize } from '@/kit/hooks/useComponentSize';
import { useOrientation } from '@/kit/hooks/useOrientation';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { QuestionCard } from '@/quiz/cards/QuestionCard';
import hud from '@/quiz/controls/hud.module.css';
import { RoundButtons } from '@/quiz/controls/RoundButtons';
import { getRoundLayout } from '@/quiz/controls/roundLayout';
import type { Round, RoundActions } from '@/quiz/rounds/Round';
import { PrivacyManager } from '@/services/PrivacyManager';
import { useAppSelector } from '@/store/hooks';
import {
  GameCloseButton,
  GameWikipediaButton,
  GameWikipediaView,
  RevealButton,
} from './controls/GameControls';
import { GameManager } from './GameManager';
import { gameSelectors } from './gameSelectors';
import { GameplayHint } from './overlays/GameplayHint';
import { PlayerOverlayView } from './overlays/PlayerOverlayView';
import { ScoreView } from './score/ScoreView';
import type { GuessHint } from './useGuessHint';

interface Props {
  /** False while it has slid away for a card. */
  uiVisible: boolean;
  /** False while the map of the question isn't there. */
  isAsking: boolean;
  round: Round;
  actions: RoundActions;
  /** Whether the question is shown, or at least its space is kept. */
  hasCard: boolean;
  hint: GuessHint;
  isArticleOpen: boolean;
  setIsArticleOpen: (isOpen: boolean) => void;
}

/**
 * Everything that lies on the map during a round: the question, the score, the buttons and the article about a place.
 */
export function GameInterface({
  round,
  actions,
  uiVisible,
  isAsking,
  hasCard,
  hint,
  isArticleOpen,
  setIsArticleOpen,
}: Props) {
  const insets = useSafeArea();
  const orientation = useOrientation();
  const gameType = useAppSelector(gameSelectors.getCurrentGameType);
  const [card, measureCard] = useComponentSize();
  const cardHeight = card?.height ?? 0;
  const styles = useMemo(
    () => getRoundLayout(insets, orientation, gameType, cardHeight),
    [insets, orientation, gameType, cardHeight],
  );
  const isOver = useAppSelector(({ game }) => game.gameState === GameStates.FINAL_RESULTS);
  const openArticle = () => PrivacyManager.showForcedAgeGate(() => setIsArticleOpen(true));
  const closeArticle = () => setIsArticleOpen(false);

  return (
    <>
      {hint.isShown && <GameplayHint dismissed={hint.isDismissed} bottom={styles.buttons.bottom} />}
      {hasCard && !isOver && (
        <QuestionCard
          round={round}
          answer={actions.answer}
          uiVisible={uiVisible && isAsking}
          ref={measureCard}
        />
      )}
      <div className={hud.hud} style={styles.interface} inert={!uiVisible}>
        <ScoreView />
        {uiVisible && <PlayerOverlayView />}
      </div>
      <div className={`${hud.hud} ${hud.left}`} style={styles.close} inert={!uiVisible}>
        <GameCloseButton onPress={GameManager.endGame} />
      </div>
      <div className={hud.hud} style={styles.buttons} inert={!uiVisible} data-over-map>
        <GameWikipediaButton onPress={isArticleOpen ? closeArticle : openArticle} />
        <RoundButtons round={round} actions={actions} />
        {isAsking && !hint.isActive && <RevealButton />}
      </div>
      {isArticleOpen && <GameWikipediaView onClose={closeArticle} />}
    </>
  );
}

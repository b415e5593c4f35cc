import { useMemo } from 'react';
import { GameType } from '@/core/enumerations';
import { useComponentSize } from '@/kit/hooks/useComponentSize';
import { useOrientation } from '@/kit/hooks/useOrientation';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import hud from '@/quiz/controls/hud.module.css';
import { getRoundLayout } from '@/quiz/controls/roundLayout';
import { PrivacyManager } from '@/services/PrivacyManager';
import { useAppSelector } from '@/store/hooks';
import { AnswerStatus } from './AnswerStatus';
import { GameLocationView } from './cards/GameLocationView';
import { GameOptionsView } from './cards/GameOptionsView';
import {
  GameCloseButton,
  GameConfirmButton,
  GameNextButton,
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
  /** Else it has slid out of the way of a card. */
  uiVisible: boolean;
  /** Not while a card lies over the round, nor in the moment after. */
  takesAnswers: () => boolean;
  /** The question shows, or the room where it will. */
  hasCard: boolean;
  hint: GuessHint;
  isArticleOpen: boolean;
  setIsArticleOpen: (isOpen: boolean) => void;
}

/** What lies on the map during a round: the question, score, buttons, and the article on a place. */
export function GameInterface({ uiVisible, hint, isArticleOpen, setIsArticleOpen, ...question }: Props) {
  const insets = useSafeArea();
  const orientation = useOrientation();
  const gameType = useAppSelector(gameSelectors.getCurrentGameType);
  const [card, measureCard] = useComponentSize();
  const cardHeight = card?.height ?? 0;
  const styles = useMemo(
    () => getRoundLayout(insets, orientation, gameType, cardHeight),
    [insets, orientation, gameType, cardHeight],
  );
  const openArticle = () => PrivacyManager.showForcedAgeGate(() => setIsArticleOpen(true));
  const closeArticle = () => setIsArticleOpen(false);

  return (
    <>
      {hint.isShown && <GameplayHint dismissed={hint.isDismissed} bottom={styles.buttons.bottom} />}
      <div className={hud.hud} style={styles.interface} inert={!uiVisible}>
        <ScoreView />
        {uiVisible && <PlayerOverlayView />}
      </div>
      <div className={`${hud.hud} ${hud.left}`} style={styles.close} inert={!uiVisible}>
        <GameCloseButton onPress={GameManager.endGame} />
      </div>
      <div className={hud.hud} style={styles.buttons} inert={!uiVisible}>
        <GameWikipediaButton onPress={isArticleOpen ? closeArticle : openArticle} />
        <GameNextButton />
        <GameConfirmButton />
        {!hint.isActive && <RevealButton />}
      </div>
      {question.hasCard && gameType === GameType.OPTIONS && (
        <GameOptionsView uiVisible={uiVisible} takesAnswers={question.takesAnswers} />
      )}
      {question.hasCard && gameType !== GameType.OPTIONS && (
        <GameLocationView uiVisible={uiVisible} ref={measureCard} />
      )}
      <AnswerStatus />
      {isArticleOpen && <GameWikipediaView onClose={closeArticle} />}
    </>
  );
}

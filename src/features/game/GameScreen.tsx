import { useEffect, useMemo, useState } from 'react';
import { GameRoundType, GameTaskState, GameType } from '@/core/enumerations';
import { appStyles } from '@/kit/appStyles';
import { useComponentSize } from '@/kit/hooks/useComponentSize';
import { useOrientation } from '@/kit/hooks/useOrientation';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import { onNextFrame } from '@/platform/nextFrame';
import { useBackHandler } from '@/platform/stack-view/useBackHandler';
import { PrivacyManager } from '@/services/PrivacyManager';
import { useAppSelector } from '@/store/hooks';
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
import classes from './GameScreen.module.css';
import { getStyles } from './GameScreen.styles';
import { gameSelectors } from './gameSelectors';
import { GameMapView } from './map/GameMapView';
import { BetweenCategoryCard } from './overlays/BetweenCategoryCard';
import { GameplayHint } from './overlays/GameplayHint';
import { IntroBanner } from './overlays/IntroBanner';
import { type LevelChoice, LevelCompletionOverlay } from './overlays/LevelCompletionOverlay';
import { MultiplayerResultsView } from './overlays/MultiplayerResultsView';
import { getNextCategory } from './overlays/nextCategory';
import { PlayerOverlayView } from './overlays/PlayerOverlayView';
import { ScoreView } from './score/ScoreView';
import { useGuessHint } from './useGuessHint';
import { useLevelCompletion } from './useLevelCompletion';
import { useRoundStart } from './useRoundStart';

/** Every round on this device is played here. Rounds may follow each other without the screen being left. */
export function GameScreen() {
  const insets = useSafeArea();
  const orientation = useOrientation();
  const gameType = useAppSelector(gameSelectors.getCurrentGameType);
  const [card, measureCard] = useComponentSize();
  const cardHeight = card?.height ?? 0;
  const styles = useMemo(
    () => getStyles(insets, orientation, gameType, cardHeight),
    [insets, orientation, gameType, cardHeight],
  );
  const isReview = useAppSelector(({ game }) => game.settings?.gameRoundType === GameRoundType.REPETITION);
  const reviewedCategoryId = useAppSelector((state) => state.game.pendingBetweenCategoryGroupId);

  const [isStarted, setIsStarted] = useState(false);
  const [isReady, setIsReady] = useState(false);
  const [isIntroOver, setIsIntroOver] = useState(false);
  const [isArticleOpen, setIsArticleOpen] = useState(false);
  const [completion, clearCompletion] = useLevelCompletion();
  const isRoundOpen = isReview ? reviewedCategoryId === null : isIntroOver;
  const hint = useGuessHint(isRoundOpen);

  useRoundStart(() => {
    setIsStarted(true);
    if (!isStarted) return;
    setIsIntroOver(true);
    setIsArticleOpen(false);
    clearCompletion();
    hint.reset();
  });
  // The card that opens the round is drawn first, the map behind it a frame later.
  useEffect(() => (isStarted ? onNextFrame(() => setIsReady(true)) : undefined), [isStarted]);
  useBackHandler(GameManager.handleBack);

  const uiVisible = isRoundOpen && !completion;

  const goOn = (choice: LevelChoice) => {
    const next = choice === 'nextCategory' && completion && getNextCategory(completion.category);
    if (next) {
      GameManager.startNextCategory(next);
    } else if (choice === 'continue') {
      clearCompletion();
      GameManager.closeGameTask();
    } else {
      GameManager.endGame();
    }
  };
  const toggleArticle = () => {
    if (isArticleOpen) setIsArticleOpen(false);
    else PrivacyManager.showForcedAgeGate(() => setIsArticleOpen(true));
  };

  return (
    <main style={appStyles.standardView}>
      {isReady && (
        <>
          <GameMapView interactionBlock={hint.isActive ? hint.dismiss : undefined} />
          {hint.isShown && <GameplayHint dismissed={hint.isDismissed} bottom={styles.buttons.bottom} />}
          <div className={classes.hud} style={styles.interface} inert={!uiVisible}>
            <ScoreView />
            {uiVisible && <PlayerOverlayView />}
          </div>
          <div className={`${classes.hud} ${classes.left}`} style={styles.close} inert={!uiVisible}>
            <GameCloseButton onPress={GameManager.endGame} />
          </div>
          <div className={classes.hud} style={styles.buttons} inert={!uiVisible}>
            <GameWikipediaButton onPress={toggleArticle} />
            <GameNextButton />
            <GameConfirmButton />
            {!hint.isActive && <RevealButton />}
          </div>
          {gameType === GameType.OPTIONS ? (
            <GameOptionsView uiVisible={uiVisible} />
          ) : (
            <GameLocationView uiVisible={uiVisible} ref={measureCard} />
          )}
          {isArticleOpen && <GameWikipediaView onClose={toggleArticle} />}
          <MultiplayerResultsView />
        </>
      )}
      {isStarted && !isReview && <IntroBanner onDismiss={() => setIsIntroOver(true)} />}
      {completion && <LevelCompletionOverlay {...completion} onSelect={goOn} />}
      <ReviewCard categoryId={reviewedCategoryId} />
    </main>
  );
}

function ReviewCard({ categoryId }: { categoryId: string | null }) {
  const count = useAppSelector(({ game }) => {
    const group = game.repetitionGroups.find((each) => each.categoryId === categoryId);
    return group?.taskUuids.filter((id) => game.gameTasks[id]?.state === GameTaskState.IDLE).length ?? 0;
  });
  return (
    <BetweenCategoryCard
      visible={categoryId !== null}
      categoryId={categoryId ?? ''}
      count={count}
      onContinue={GameManager.continueAfterBetweenCategory}
      onSkip={GameManager.skipCurrentRepetitionGroup}
      onMute={GameManager.muteCurrentRepetitionGroup}
    />
  );
}

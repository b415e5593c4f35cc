import { useEffect, useState } from 'react';
import { GameRoundType } from '@/core/enumerations';
import { appStyles } from '@/kit/appStyles';
import { onNextFrame } from '@/platform/nextFrame';
import { useBackHandler } from '@/platform/stack-view/useBackHandler';
import { useAppSelector } from '@/store/hooks';
import { GameInterface } from './GameInterface';
import { GameManager } from './GameManager';
import { GameMapView } from './map/GameMapView';
import { IntroBanner } from './overlays/IntroBanner';
import { LevelCompletionOverlay } from './overlays/LevelCompletionOverlay';
import { MultiplayerResultsView } from './overlays/MultiplayerResultsView';
import { ReviewCard } from './overlays/ReviewCard';
import { useGuessHint } from './useGuessHint';
import { useLevelCompletion } from './useLevelCompletion';
import { useRoundStart } from './useRoundStart';

/** Every round on this device is played here. Rounds may follow each other without the screen being left. */
export function GameScreen() {
  const isReview = useAppSelector(({ game }) => game.settings?.gameRoundType === GameRoundType.REPETITION);
  const isBetweenCategories = useAppSelector(({ game }) => game.pendingBetweenCategoryGroupId !== null);

  const [isStarted, setIsStarted] = useState(false);
  const [isReady, setIsReady] = useState(false);
  const [isIntroOver, setIsIntroOver] = useState(false);
  const [isArticleOpen, setIsArticleOpen] = useState(false);
  const { completion, clearCompletion, goOn } = useLevelCompletion();
  const isRoundOpen = isReview ? !isBetweenCategories : isIntroOver;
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

  return (
    <main style={appStyles.standardView}>
      {isReady && (
        <>
          <GameMapView interactionBlock={hint.isActive ? hint.dismiss : undefined} />
          <GameInterface
            uiVisible={isRoundOpen && !completion}
            hint={hint}
            isArticleOpen={isArticleOpen}
            setIsArticleOpen={setIsArticleOpen}
          />
          <MultiplayerResultsView />
        </>
      )}
      {isStarted && !isReview && <IntroBanner onDismiss={() => setIsIntroOver(true)} />}
      {completion && <LevelCompletionOverlay {...completion} onSelect={goOn} />}
      <ReviewCard />
    </main>
  );
}

import { AnimatePresence } from 'motion/react';
import { type CSSProperties, useState } from 'react';
import { Provider, useStore } from 'react-redux';
import { GameRoundType } from '@/core/enumerations';
import { appStyles } from '@/kit/appStyles';
import { useElapsed } from '@/kit/hooks/useElapsed';
import { useBackHandler } from '@/platform/stack-view/useBackHandler';
import { RoundMap } from '@/quiz/map/RoundMap';
import type { RoundActions } from '@/quiz/rounds/Round';
import { createHeldStore } from '@/store/heldStore';
import { useAppSelector } from '@/store/hooks';
import type { RootState } from '@/store/store';
import { GameInterface } from './GameInterface';
import { GameManager } from './GameManager';
import { getGameRound } from './gameRound';
import { IntroBanner } from './overlays/IntroBanner';
import { LevelCompletionOverlay } from './overlays/LevelCompletionOverlay';
import { MultiplayerResultsView } from './overlays/MultiplayerResultsView';
import { ReviewCard } from './overlays/ReviewCard';
import { getScreenshotOverrides } from './posedRound';
import { useGuessHint } from './useGuessHint';
import { useLevelCompletion } from './useLevelCompletion';
import { useRoundStart } from './useRoundStart';

/** Ms until the interface is rendered. The opening card covers it until then, and the map starts faster without it. */
const MAP_ARRIVES = 300;

/** Without a background, so that the last screen's map stays visible until the round takes it over. */
const SEE_THROUGH: CSSProperties = { ...appStyles.standardView, backgroundColor: undefined };

/** The screen of every round on this device. One round may follow another without leaving it. */
export function GameScreen() {
  const store = useStore<RootState>();
  const [roundStore] = useState(() => createHeldStore(store, ({ game }) => game.gameId !== null));
  return (
    <Provider store={roundStore}>
      <Round />
    </Provider>
  );
}

function Round() {
  const isReview = useAppSelector(({ game }) => game.settings?.gameRoundType === GameRoundType.REPETITION);
  const round = useAppSelector(getGameRound);
  const posedBounds = useAppSelector(getScreenshotOverrides)?.zoomBounds;
  const isReady = useAppSelector(({ game }) => game.gameId !== null);
  const isBetweenCategories = useAppSelector(({ game }) => game.pendingBetweenCategoryGroupId !== null);

  // Test builds open the screen with a prepared round, which isn't started again.
  const [isPrepared] = useState(isReady && !GameManager.hasPendingInit());
  const [isStarted, setIsStarted] = useState(isPrepared);
  const [isIntroOver, setIsIntroOver] = useState(isPrepared);
  const [isArticleOpen, setIsArticleOpen] = useState(false);
  const { completion, card, showCard, clearCompletion, goOn } = useLevelCompletion();
  const isRoundOpen = isReview ? !isBetweenCategories : isIntroOver;
  const isInterfaceDue = useElapsed(MAP_ARRIVES);
  const hint = useGuessHint(isRoundOpen && !isPrepared);
  const isFree = isRoundOpen && !card;
  const takesAnswers = isFree && !completion;
  const actions: RoundActions = {
    answer: (...place) => takesAnswers && GameManager.setAnswer(...place),
    confirm: GameManager.confirmAnswer,
    goOn: completion ? showCard : GameManager.closeGameTask,
  };

  useRoundStart(() => {
    setIsStarted(true);
    if (!isStarted) return;
    setIsIntroOver(true);
    setIsArticleOpen(false);
    clearCompletion();
    hint.reset();
  });
  useBackHandler(GameManager.handleBack);

  return (
    <main style={SEE_THROUGH}>
      {isStarted && (
        <RoundMap
          round={round}
          onAnswer={actions.answer}
          isOpen={takesAnswers}
          onTouchStart={GameManager.keepAnswerOpen}
          onPress={hint.isActive ? hint.dismiss : undefined}
          posedBounds={posedBounds}
        />
      )}
      {isStarted && isInterfaceDue && (
        <>
          <GameInterface
            uiVisible={isFree}
            round={round}
            actions={actions}
            hasCard={!card}
            hint={hint}
            isArticleOpen={isArticleOpen}
            setIsArticleOpen={setIsArticleOpen}
          />
          <MultiplayerResultsView />
        </>
      )}
      {isStarted && !isReview && !isPrepared && <IntroBanner onDismiss={() => setIsIntroOver(true)} />}
      <AnimatePresence>{card && <LevelCompletionOverlay {...card} onSelect={goOn} />}</AnimatePresence>
      <ReviewCard />
    </main>
  );
}

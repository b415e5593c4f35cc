import { AnimatePresence } from 'motion/react';
import { type CSSProperties, startTransition, useState } from 'react';
import { Provider, useStore } from 'react-redux';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { appStyles } from '@/kit/appStyles';
import { useElapsed } from '@/kit/hooks/useElapsed';
import type { MissingForMap } from '@/platform/map-view';
import { useBackHandler } from '@/platform/stack-view/useBackHandler';
import { RoundMap } from '@/quiz/map/RoundMap';
import type { RoundActions } from '@/quiz/rounds/Round';
import { createHeldStore } from '@/store/heldStore';
import { useAppSelector } from '@/store/hooks';
import type { RootState } from '@/store/store';
import { GameInterface } from './GameInterface';
import { GameManager } from './GameManager';
import { getGameRound } from './gameRound';
import { gameSelectors } from './gameSelectors';
import { IntroBanner } from './overlays/IntroBanner';
import { LevelCompletionOverlay } from './overlays/LevelCompletionOverlay';
import { MultiplayerResultsView } from './overlays/MultiplayerResultsView';
import { ReviewCard } from './overlays/ReviewCard';
import { getScreenshotOverrides } from './posedRound';
import { useGuessHint } from './useGuessHint';
import { useLevelCompletion } from './useLevelCompletion';
import { useRoundStart } from './useRoundStart';

/**
 * The interface is rendered once the map is drawn, but at the latest after so many ms. The opening card covers it until
 * then, and the map starts faster without it.
 */
const MAP_IS_LATE = 1500;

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
  const isReview = useAppSelector(gameSelectors.isReview);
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
  const [hasMap, handleMapLoaded] = useMapOf(round.category);
  const [missing, setMissing] = useState<MissingForMap | null>(null);
  const isInterfaceDue = useElapsed(MAP_IS_LATE) || hasMap;
  const hint = useGuessHint(isRoundOpen && hasMap && !isPrepared);
  const isFree = isRoundOpen && !card;
  const takesAnswers = isFree && hasMap && !completion;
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
          onPress={hint.isActive ? hint.dismiss : undefined}
          onMapLoaded={handleMapLoaded}
          onMissing={setMissing}
          posedBounds={posedBounds}
        />
      )}
      {isStarted && isInterfaceDue && (
        <>
          <GameInterface
            uiVisible={isFree}
            isAsking={hasMap}
            round={round}
            actions={actions}
            // Without a map there is nothing to ask, and the sea says why.
            hasCard={!card && !missing}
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

/**
 * Whether the map of a category is drawn, with all data that its questions need. Until then there is nothing to ask.
 * The second value is to be called when the map has loaded.
 */
function useMapOf(category: QVStaticCategory | null): [hasMap: boolean, handleMapLoaded: () => void] {
  const id = category?.uuid ?? null;
  const isWaiting = useAppSelector(({ app }) => app.awaitedMapProgress !== null);
  const [drawn, setDrawn] = useState<string | null>(null);
  const [whole, setWhole] = useState<string | null>(null);
  // The player may later move the map to where data is still missing.
  if (drawn === id && !isWaiting && whole !== id) setWhole(id);
  return [id !== null && whole === id, () => startTransition(() => setDrawn(id))];
}

import { useEffect, useRef, useState } from 'react';
import { GameMode, GameStates } from '@/core/enumerations';
import { JourneyManager } from '@/data/JourneyManager';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { AppAnalyticsManager } from '@/services/AppAnalyticsManager';
import { useAppSelector } from '@/store/hooks';
import { GameManager } from './GameManager';
import { gameSelectors } from './gameSelectors';
import type { LevelChoice } from './overlays/LevelCompletionOverlay';
import { advanceJourney, getNextCategory } from './overlays/nextCategory';

interface LevelCompletion {
  category: QVStaticCategory;
  /** The completed level. */
  level: number;
  numLevels: number;
  /** The number of places in that level. */
  numLocations: number;
}

/** Ms for which the last answer stays visible before the card covers it. */
const ANSWER_SHOWS = 1200;

/**
 * Detects that an answer has completed a level of the round's category, shows the card for it, and does what the player
 * chooses there.
 */
export function useLevelCompletion() {
  const category = useAppSelector(gameSelectors.getCurrentCategory);
  const isReview = useAppSelector(gameSelectors.isReview);
  const right = useAppSelector(gameSelectors.getNumCorrectGameTasks);
  const wrong = useAppSelector(gameSelectors.getNumWrongGameTasks);
  const [completion, setCompletion] = useState<LevelCompletion | null>(null);
  const [isCardDue, setIsCardDue] = useState(false);
  const showsAnswer = useAppSelector((state) => state.game.gameState === GameStates.ROUND_RESULTS);
  const isOver = useAppSelector((state) => state.game.gameState === GameStates.FINAL_RESULTS);
  const lastLevel = useRef(1);

  // biome-ignore lint/correctness/useExhaustiveDependencies: only a right answer completes a level
  useEffect(() => {
    if (!category?.levelsEnabled || isReview) return;
    const before = lastLevel.current;
    lastLevel.current = category.getCurrentLevel(GameMode.LEARN);
    // Before the first right answer a higher level only means that the round is in another category.
    if (right === 0 || lastLevel.current <= before || completion) return;

    // Places belong to several categories, so one answer may complete several levels. The card is about the last one.
    const level = lastLevel.current - 1;
    const numLevels = category.getNumLevels() || 1;
    setCompletion({ category, level, numLevels, numLocations: category.getLocationsPerLevel(level) });
    const title = category.title_en ?? '';
    const accuracy = Math.round((100 * right) / (right + wrong));
    AppAnalyticsManager.trackLevelCompleted(title, level, numLevels, accuracy);
    if (level < numLevels) return;
    if (category === JourneyManager.getFirstGameCategory())
      AppAnalyticsManager.trackFirstCategoryFinished(title);
    advanceJourney(category);
  }, [category, isReview, right]);

  const showCard = () => setIsCardDue(true);
  // In speed mode no result is shown, so the card comes at once.
  useEffect(() => {
    if (!completion || isOver) return;
    const timer = setTimeout(() => setIsCardDue(true), showsAnswer ? ANSWER_SHOWS : 0);
    return () => clearTimeout(timer);
  }, [completion, showsAnswer, isOver]);

  const clearCompletion = () => {
    setCompletion(null);
    setIsCardDue(false);
  };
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
  return { completion, card: isCardDue ? completion : null, showCard, clearCompletion, goOn };
}

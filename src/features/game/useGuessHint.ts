import { useEffect, useState } from 'react';
import { GameType } from '@/core/enumerations';
import { AppSettings } from '@/core/settings/AppSettings';
import { useAppSelector } from '@/store/hooks';
import { gameSelectors } from './gameSelectors';
import { isFirstGuessHintPending } from './overlays/GameplayHint';

export type GuessHint = ReturnType<typeof useGuessHint>;

/**
 * Decides whether a new player is told how to answer. The hint ends with the first touch of the map or the first
 * answer.
 */
export function useGuessHint(isRoundOpen: boolean) {
  const [isPending] = useState(isFirstGuessHintPending);
  const [isDismissed, setIsDismissed] = useState(false);
  const isOnMap = useAppSelector(gameSelectors.getCurrentGameType) === GameType.MAP;
  const hasAnswered = useAppSelector(
    (state) =>
      gameSelectors.getCurrentPlayerAnswer(state) !== null ||
      gameSelectors.getFinishedGameTasks(state).length > 0,
  );
  const isShown = isPending && isRoundOpen && isOnMap;
  const isActive = isShown && !isDismissed;

  const dismiss = () => {
    setIsDismissed(true);
    AppSettings.setFirstGuessHintShown();
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: `dismiss` is new at each render
  useEffect(() => {
    if (isActive && hasAnswered) dismiss();
  }, [hasAnswered, isActive]);

  return {
    /** The hint is rendered, though it may be fading out. */
    isShown,
    isActive,
    isDismissed,
    dismiss,
    /** Call this before the next round. */
    reset: () => setIsDismissed(false),
  };
}

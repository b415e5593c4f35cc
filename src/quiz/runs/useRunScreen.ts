import { useEffect } from 'react';
import { NavigationManager } from '@/core/NavigationManager';
import { useBackHandler } from '@/platform/stack-view/useBackHandler';

/**
 * Resets a game whenever its screen is opened or closed. Returns the function that leaves it, which the back key calls
 * too.
 */
export function useRunScreen(reset: () => void): () => void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs once for each visit
  useEffect(() => {
    reset();
    return reset;
  }, []);
  const close = () => {
    reset();
    NavigationManager.navigate('Dashboard');
  };
  useBackHandler(() => {
    close();
    return true;
  });
  return close;
}

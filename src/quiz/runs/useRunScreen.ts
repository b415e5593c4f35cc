import { useEffect } from 'react';
import { NavigationManager } from '@/core/NavigationManager';
import { useBackHandler } from '@/platform/stack-view/useBackHandler';

/** Each visit of a game's screen begins anew. Gives the way out, which the back key takes too. */
export function useRunScreen(reset: () => void): () => void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: once a visit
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

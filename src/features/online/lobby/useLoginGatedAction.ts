import { useEffect, useEffectEvent } from 'react';
import { NavigationManager } from '@/core/NavigationManager';
import { useAppSelector } from '@/store/hooks';

/** The action that waits for the player to sign in. A new one replaces it. */
let pending: (() => unknown) | null = null;

/** Makes an action that needs an account. Without one it opens the sign-up first and runs afterwards. */
export function useLoginGatedAction<Args extends unknown[], Result>(action: (...args: Args) => Result) {
  const isSignedIn = useAppSelector((state) => state.auth.data !== null && state.user.data !== null);
  const runPending = useEffectEvent(() => {
    const run = pending;
    pending = null;
    run?.();
  });
  useEffect(() => {
    if (isSignedIn) runPending();
  }, [isSignedIn]);
  useEffect(
    () => () => {
      pending = null;
    },
    [],
  );

  return (...args: Args): Result | undefined => {
    if (isSignedIn) return action(...args);
    pending = () => action(...args);
    NavigationManager.navigate('Auth', { mode: 'signup' });
    return undefined;
  };
}

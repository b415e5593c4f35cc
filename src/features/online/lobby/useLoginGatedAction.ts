import { useEffect, useEffectEvent } from 'react';
import { NavigationManager } from '@/core/NavigationManager';
import { useAppSelector } from '@/store/hooks';

/** What the player wanted before signing in. There is never more than one thing. */
let pending: (() => unknown) | null = null;

/** An action that needs an account. Without one the sign-up opens first, and the action follows it. */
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

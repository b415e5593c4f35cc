import { startTransition, useEffect, useEffectEvent, useState } from 'react';
import { useDispatch, useSelector, useStore } from 'react-redux';
import type { Dispatch, RootState } from './store';

export const useAppSelector = useSelector.withTypes<RootState>();
export const useAppDispatch = useDispatch.withTypes<Dispatch>();

/**
 * For scores, cards and markers of a game: they follow once the colours of an answer are on their way to the screen, and
 * cost nothing before that.
 */
export function useLaterSelector<Value>(select: (state: RootState) => Value): Value {
  const store = useStore<RootState>();
  const [value, setValue] = useState(() => select(store.getState()));
  const read = useEffectEvent(() => select(store.getState()));
  useEffect(() => {
    let latest = read();
    setValue(() => latest);
    return store.subscribe(() => {
      const next = read();
      if (Object.is(next, latest)) return;
      latest = next;
      startTransition(() => setValue(() => next));
    });
  }, [store]);
  return value;
}

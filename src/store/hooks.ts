import { startTransition, useEffect, useEffectEvent, useState } from 'react';
import { useDispatch, useSelector, useStore } from 'react-redux';
import type { Dispatch, RootState } from './store';

export const useAppSelector = useSelector.withTypes<RootState>();
export const useAppDispatch = useDispatch.withTypes<Dispatch>();

/**
 * Like `useAppSelector`, but the component is drawn a little later. Scores, cards and markers use it, so that the
 * colours of an answer appear first.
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

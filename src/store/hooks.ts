import { useDeferredValue } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import type { Dispatch, RootState } from './store';

export const useAppSelector = useSelector.withTypes<RootState>();
export const useAppDispatch = useDispatch.withTypes<Dispatch>();

/** For scores, cards and markers of a game: they follow once the colours of an answer are on their way to the screen. */
export function useLaterSelector<Value>(select: (state: RootState) => Value): Value {
  return useDeferredValue(useAppSelector(select));
}

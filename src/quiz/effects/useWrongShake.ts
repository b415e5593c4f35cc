import { type RefObject, useEffect, useRef } from 'react';
import { FxBus } from './FxBus';
import { shake } from './shake';

/** Shakes an element at each wrong answer. */
export function useWrongShake<E extends Element>(): RefObject<E | null> {
  const ref = useRef<E>(null);
  useEffect(() => FxBus.subscribe(({ type }) => type === 'wrong' && shake(ref.current)), []);
  return ref;
}

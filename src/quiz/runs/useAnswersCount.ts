import { useEffect, useRef } from 'react';
import { now } from '@/platform/clock';

/** Taps that come this early after a card has gone were meant for the card, in ms. */
const AFTER_CARD = 400;

/** Tells whether a tap on the map is an answer: while `isOpen`, but for the first moment. */
export function useAnswersCount(isOpen: boolean): () => boolean {
  const openedAt = useRef(0);
  useEffect(() => {
    if (isOpen) openedAt.current = now();
  }, [isOpen]);
  return () => isOpen && now() - openedAt.current >= AFTER_CARD;
}

import { useEffect, useState } from 'react';

/** Milliseconds after a card has gone in which a touch may still be meant for it. */
const SETTLING = 400;

/** True once the round has been open for a moment: only then do touches answer. */
export function useSettled(isOpen: boolean): boolean {
  const [isSettled, setIsSettled] = useState(false);
  useEffect(() => {
    if (!isOpen) return;
    const timer = setTimeout(() => setIsSettled(true), SETTLING);
    return () => {
      clearTimeout(timer);
      setIsSettled(false);
    };
  }, [isOpen]);
  return isSettled;
}

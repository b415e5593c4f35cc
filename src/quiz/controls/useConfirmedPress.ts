import { useState } from 'react';

/**
 * Asks before something that can't be undone: only the second press confirms it. The control's text has to change with
 * `isAsking`. Then the second half of a double tap, which was meant for the first text, confirms nothing.
 */
export function useConfirmedPress(onConfirm: () => void): { isAsking: boolean; press: () => void } {
  const [isAsking, setIsAsking] = useState(false);
  return { isAsking, press: isAsking ? onConfirm : () => setIsAsking(true) };
}

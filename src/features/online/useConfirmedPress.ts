import { useState } from 'react';
import { now } from '@/platform/clock';
import { DOUBLE_TAP } from '@/quiz/controls/useGuardedPress';

/**
 * Leaving takes the others' game away, so the first press only asks. The second half of a double tap is no answer.
 */
export function useConfirmedPress(onConfirm: () => void): { isAsking: boolean; press: () => void } {
  const [askedAt, setAskedAt] = useState<number | null>(null);
  const press = () => {
    if (askedAt === null) setAskedAt(now());
    else if (now() - askedAt > DOUBLE_TAP) onConfirm();
  };
  return { isAsking: askedAt !== null, press };
}

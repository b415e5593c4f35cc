import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { FxBus } from '../effects/FxBus';

/**
 * The score that is shown: it rises only when the points have flown there. `rises` counts how often that has happened
 * in this run.
 */
export function useLandedScore(score: number, onLanded: () => void): { shown: number; rises: number } {
  const [seen, setSeen] = useState({ shown: score, rises: 0 });
  const onTheirWay = useRef(0);
  const show = useEffectEvent(() => {
    setSeen(({ shown, rises }) => ({ shown: score, rises: score < shown ? 0 : rises + 1 }));
  });
  const land = useEffectEvent(() => {
    show();
    onLanded();
  });
  useEffect(
    () =>
      FxBus.subscribe(({ type }) => {
        if (type === 'correct') onTheirWay.current++;
        if (type !== 'chipLanded') return;
        onTheirWay.current = Math.max(0, onTheirWay.current - 1);
        land();
      }),
    [],
  );
  useEffect(() => {
    const isNewRun = score < seen.shown;
    if (isNewRun) onTheirWay.current = 0;
    if (isNewRun || (onTheirWay.current === 0 && score > seen.shown)) show();
  }, [score, seen.shown]);
  return seen;
}

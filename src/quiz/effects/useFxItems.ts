import { startTransition, useCallback, useRef, useState } from 'react';

/** A running effect. */
export interface FxItem<Kind extends string> {
  readonly key: number;
  readonly kind: Kind;
  readonly x: number;
  readonly y: number;
  readonly points: number;
  readonly gold: boolean;
  /** How many of its animations still run. */
  readonly parts: number;
}

type Start<Kind extends string> = Pick<FxItem<Kind>, 'kind' | 'parts'> & Partial<FxItem<Kind>>;

/**
 * The effects on a screen, the oldest first. They start after the answer's colours are drawn, and each is removed when
 * its last animation ends.
 */
export function useFxItems<Kind extends string>() {
  const [items, setItems] = useState<readonly FxItem<Kind>[]>([]);
  const lastKey = useRef(0);
  /** Starts an effect. If `most` effects of its kind are running, the oldest one is removed. */
  const start = useCallback((item: Start<Kind>, most = Number.POSITIVE_INFINITY) => {
    const key = ++lastKey.current;
    startTransition(() =>
      setItems((running) => {
        const alike = running.filter(({ kind }) => kind === item.kind);
        const kept = alike.length >= most ? running.filter((other) => other !== alike[0]) : running;
        return [...kept, { x: 0, y: 0, points: 0, gold: false, ...item, key }];
      }),
    );
  }, []);
  const finishPart = useCallback((key: number) => {
    setItems((running) =>
      running
        .map((item) => (item.key === key ? { ...item, parts: item.parts - 1 } : item))
        .filter(({ parts }) => parts > 0),
    );
  }, []);
  const clear = useCallback(() => setItems((running) => (running.length > 0 ? [] : running)), []);
  return { items, start, finishPart, clear };
}

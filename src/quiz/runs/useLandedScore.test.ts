// @vitest-environment happy-dom
import { act, renderHook } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { FxBus } from '../effects/FxBus';
import { useLandedScore } from './useLandedScore';

const answer = () => FxBus.emit({ type: 'correct', points: 100, streak: 1 });
const land = () => FxBus.emit({ type: 'chipLanded', points: 100 });

test('points show once they have arrived; others at once', () => {
  const onLanded = vi.fn();
  const { result, rerender } = renderHook(({ score }) => useLandedScore(score, onLanded), {
    initialProps: { score: 0 },
  });
  const show = (score: number, ...events: (() => void)[]) => {
    act(() => {
      for (const event of events) event();
      rerender({ score });
    });
    return result.current.shown;
  };
  expect(show(100, answer)).toBe(0);
  expect(show(200, answer)).toBe(0);
  act(land);
  expect(result.current.shown).toBe(200);
  // The bonus isn't shown until the points before it have arrived.
  expect(show(450)).toBe(200);
  act(land);
  expect(result.current).toEqual({ shown: 450, rises: 2 });
  expect(onLanded).toHaveBeenCalledTimes(2);
  expect(show(700)).toBe(700);
  // A new run starts at 0, even if points of the last one are still flying.
  show(700, answer);
  expect(show(0)).toBe(0);
  expect(show(50)).toBe(50);
});

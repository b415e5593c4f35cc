// @vitest-environment happy-dom
import { act, render } from '@testing-library/react';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { FxBus } from '@/quiz/effects/FxBus';
import { store } from '@/store/store';
import { MatchPointFx } from './MatchPointFx';
import { matchPointActions } from './matchPointReducer';

const landed: number[] = [];
let stopListening = () => {};

beforeEach(() => {
  // Animations never end in this test.
  Element.prototype.animate = vi.fn().mockReturnValue({ finished: new Promise(() => {}), cancel: () => {} });
  landed.length = 0;
  stopListening = FxBus.subscribe((event) => event.type === 'chipLanded' && landed.push(event.points));
});
afterEach(() => {
  stopListening();
  FxBus.setProjector(null);
});

async function answer(points: number, x: number): Promise<void> {
  const coordinate = { latitude: 0, longitude: x };
  await act(async () => {
    FxBus.emit({ type: 'correct', coordinate, points, streak: 1 });
  });
}

test('all points reach the score exactly once: out of sight, crowded out, or with the round', async () => {
  FxBus.setProjector(({ longitude }) => [longitude, 100]);
  const { unmount } = render(
    <Provider store={store}>
      <MatchPointFx />
    </Provider>,
  );
  await answer(1, -500);
  expect(landed).toEqual([1]);
  for (const points of [2, 3, 4, 5]) await answer(points, 100);
  expect(landed).toEqual([1]);
  await answer(6, 100);
  expect(landed).toEqual([1, 2]);
  act(() => void store.dispatch(matchPointActions.runStarted(question)));
  expect(landed.toSorted()).toEqual([1, 2, 3, 4, 5, 6]);
  unmount();
  expect(landed).toHaveLength(6);
});

const question = {
  type: 'single',
  matchIds: [],
  clauses: [],
  category: 'generic',
  timerSeconds: null,
} as const;

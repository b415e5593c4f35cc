// @vitest-environment happy-dom
import { act, renderHook } from '@testing-library/react';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AudioManager } from '@/core/AudioManager';
import { resetClock, setClock } from '@/platform/clock';
import { dailyChallengeActions as actions } from '@/store/dailyChallengeReducer';
import { store } from '@/store/store';
import { DailyChallengeManager } from '../DailyChallengeManager';
import { useQuestionClock } from './useQuestionClock';

/**
 * Replaced for all of the test, so that no question is really ended and the calls can be counted.
 */
const timeOut = vi.spyOn(DailyChallengeManager, 'handleQuestionTimeout').mockImplementation(() => {});
let time = 0;

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(AudioManager, 'playTick').mockImplementation(() => {});
  timeOut.mockClear();
  setClock(() => time);
});
afterEach(() => {
  vi.useRealTimers();
  resetClock();
});

/**
 * Moves the clock and the timers by the same time. The hook computes what is left from the one and
 * waits with the other, so moving just one would give a wrong remainder.
 */
const pass = (seconds: number) =>
  act(() => {
    time += seconds * 1000;
    vi.advanceTimersByTime(seconds * 1000);
  });

test('each question has fifteen seconds of its own, also when it was left in between', () => {
  store.dispatch(actions.sessionReset());
  const { unmount } = renderHook(useQuestionClock, {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
  act(() => DailyChallengeManager.beginTapping());
  // These ten seconds belong to the first question. If they carried over, the second would end
  // after five.
  pass(10);
  // The question is answered and the next one begins.
  act(() => store.dispatch(actions.phaseAdvanced('revealing', {})));
  pass(1);
  act(() => DailyChallengeManager.beginTapping());
  pass(10);
  // Ten of the fifteen seconds are used by now. The sixty that follow must not count, so 4 + 1
  // more end the question.
  act(() => DailyChallengeManager.pauseTapping());
  pass(60);
  expect(timeOut).not.toHaveBeenCalled();
  act(() => DailyChallengeManager.beginTapping());
  pass(4);
  expect(timeOut).not.toHaveBeenCalled();
  pass(1);
  expect(timeOut).toHaveBeenCalledOnce();
  unmount();
});

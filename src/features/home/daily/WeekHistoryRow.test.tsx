// @vitest-environment happy-dom
import { act, render } from '@testing-library/react';
import { Provider } from 'react-redux';
import { afterEach, expect, test, vi } from 'vitest';
import { resetClock, setClock } from '@/platform/clock';
import { dailyChallengeActions as actions } from '@/store/dailyChallengeReducer';
import { store } from '@/store/store';
import { WeekHistoryRow } from './WeekHistoryRow';

const daily = vi.hoisted(() => ({ ensureCurrentDay: vi.fn<() => void>() }));
vi.mock('@/features/daily', () => ({ DailyChallengeManager: daily }));

afterEach(() => {
  vi.useRealTimers();
  resetClock();
});

test('a day that has ended is looked at every minute, until nobody can finish it any more', async () => {
  vi.useFakeTimers();
  let time = Date.parse('2031-05-09T23:59:30Z');
  setClock(() => time);
  const pass = (ms: number) =>
    act(async () => {
      time += ms;
      await vi.advanceTimersByTimeAsync(ms);
    });
  store.dispatch(actions.manifestLoading('2031-05-09'));
  render(<WeekHistoryRow onPlay={() => {}} />, {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
  await vi.dynamicImportSettled();
  expect(daily.ensureCurrentDay).not.toHaveBeenCalled();
  for (let minute = 1; minute <= 3; minute++) {
    await pass(60_000);
    await vi.dynamicImportSettled();
    expect(daily.ensureCurrentDay).toHaveBeenCalledTimes(minute);
  }
});

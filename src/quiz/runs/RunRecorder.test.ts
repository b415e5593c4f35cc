import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { dataHooks } from '@/data/hooks';
import { ENGAGEMENT_MODE } from '@/data/rules/milestones';
import { openFixture } from '@/data/testing/fixture';
import { User } from '@/data/userdata/User';
import { RunRecorder } from './RunRecorder';

const store = vi.fn();
const celebrate = vi.spyOn(dataHooks, 'showPendingCelebrations');
let recorder: RunRecorder;

beforeEach(async () => {
  await openFixture();
  vi.useFakeTimers();
  vi.clearAllMocks();
  recorder = new RunRecorder(ENGAGEMENT_MODE.REVEAL);
  recorder.start();
});
afterEach(() => vi.useRealTimers());

const counts = () => [store.mock.calls.length, User.getCurrentUser()?.roundsCompleted ?? 0];

test('a decided run counts at once and only once; its milestones wait until the last answer is gone', () => {
  recorder.record(store);
  recorder.record(store);
  vi.advanceTimersByTime(60_000);
  expect(counts()).toEqual([1, 1]);
  expect(celebrate).not.toHaveBeenCalled();
  recorder.close();
  recorder.close();
  vi.advanceTimersByTime(60_000);
  expect(celebrate).toHaveBeenCalledTimes(1);
  expect(counts()).toEqual([1, 1]);
});

test('a run that is left before it is decided leaves no trace', () => {
  recorder.close();
  recorder.record(store);
  vi.advanceTimersByTime(60_000);
  expect(counts()).toEqual([0, 0]);
  expect(celebrate).not.toHaveBeenCalled();
});

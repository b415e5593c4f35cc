import { afterEach, beforeEach, expect, test } from 'vitest';
import { answer, at } from '@/data/testing/answer';
import { EUROPE_ID, openFixture } from '@/data/testing/fixture';
import { UserdataCategory } from '@/data/userdata/UserdataCategory';
import { resetClock, setClock } from '@/platform/clock';
import { readStatus } from './useRepetitionStatus';

beforeEach(async () => {
  await openFixture();
  setClock(at('2031-05-09 20:00'));
});
afterEach(resetClock);

test('counts what a round would ask, else the days to the next review', () => {
  expect(readStatus()).toBeNull();
  answer('germany');
  answer('france');
  expect(readStatus()).toEqual({ state: 'idle', nextDays: 1 });
  setClock(at('2031-05-10 00:01'));
  expect(readStatus()).toMatchObject({ state: 'active', dueCount: 2 });
  UserdataCategory.setReviewState(EUROPE_ID, 'me', 'muted');
  expect(readStatus()).toBeNull();
});

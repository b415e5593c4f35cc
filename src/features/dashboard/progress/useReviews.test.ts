/*
 * Follows readReviews through its results, from nothing scheduled to a review tomorrow, then due
 * ones, then muted, on a fixture database with a fixed clock.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { SettingsManager } from '@/core/SettingsManager';
import { answer, at } from '@/data/testing/answer';
import { EUROPE_ID, openFixture } from '@/data/testing/fixture';
import { UserdataCategory } from '@/data/userdata/UserdataCategory';
import { resetClock, setClock } from '@/platform/clock';
import { readReviews } from './useReviews';

beforeEach(async () => {
  await openFixture();
  SettingsManager.setValue('LEARN_SCHEDULE', true);
  setClock(at('2031-05-09 20:00'));
});
// Without this the fixed time would remain for whatever runs next.
afterEach(resetClock);

test('counts what is due, else the days to the next review', () => {
  expect(readReviews()).toBeNull();
  answer('germany');
  answer('france');
  expect(readReviews()).toEqual({ nextDays: 1 });
  // Only four hours and a minute after the answers, yet both are due: the calendar day counts, not
  // 24 hours.
  setClock(at('2031-05-10 00:01'));
  expect(readReviews()).toEqual({ dueCount: 2 });
  UserdataCategory.setReviewState(EUROPE_ID, 'me', 'muted');
  expect(readReviews()).toBeNull();
});

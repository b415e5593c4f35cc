import { afterEach, expect, test } from 'vitest';
import { resetClock, setClock } from '@/platform/clock';
import { dateUtils } from './dateUtils';

afterEach(resetClock);

test('counts whole years up to the birthday', () => {
  setClock(new Date(2024, 4, 9, 12).getTime());
  expect(dateUtils.getAge(new Date(2010, 4, 10))).toBe(13);
  expect(dateUtils.getAge(new Date(2010, 4, 9))).toBe(14);
});

test('tells a time as seen from now', () => {
  setClock(1_700_000_000_000);
  expect(dateUtils.getRelativeTime(1_700_000_000 - 300)).toBe('5 minutes ago');
  expect(dateUtils.getRelativeTime(1_700_000_000 + 2 * 86_400)).toBe('in 2 days');
  expect(dateUtils.getRelativeTime(null)).toBeNull();
});

import { afterEach, expect, test } from 'vitest';
import { resetClock, setRandom } from '@/platform/clock';
import { numberUtils } from './numberUtils';

afterEach(resetClock);

test('draws from min up to max, never max itself', () => {
  setRandom(3);
  const drawn = new Set(Array.from({ length: 200 }, () => numberUtils.getRandomInteger(1, '4')));
  expect([...drawn].sort()).toEqual([1, 2, 3]);
});

test('adds up the digits of whole numbers', () => {
  expect([0, 7, 1984, 12.5].map(numberUtils.sumOfDigits)).toEqual([0, 7, 22, 0]);
});

test('rounds at a decimal place', () => {
  expect(numberUtils.roundWithPrecision(-2.5, 0)).toBe(-2);
  expect(numberUtils.roundWithPrecision(12.345, 1)).toBe(12.3);
  expect(numberUtils.ceilWithPrecision(47.1231, 3)).toBe(47.124);
  expect(numberUtils.floorWithPrecision(-47.1231, 3)).toBe(-47.124);
});

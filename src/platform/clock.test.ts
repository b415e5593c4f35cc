import { afterEach, expect, test } from 'vitest';
import { random, resetClock, setRandom } from './clock';

afterEach(resetClock);

test('a seed gives the same even numbers again', () => {
  const draw = () => Array.from({ length: 2000 }, random);
  setRandom(7);
  const first = draw();
  setRandom(7);
  expect(draw()).toEqual(first);
  expect(Math.min(...first)).toBeGreaterThanOrEqual(0);
  expect(Math.max(...first)).toBeLessThan(1);
  expect(first.reduce((sum, number) => sum + number, 0) / first.length).toBeCloseTo(0.5, 1);
});

/*
 * Checks the shown total at its turning points. At 675 ms the first question is 175 of 350 ms into
 * its rise, so half of its 600 points show.
 */
import { expect, test } from 'vitest';
import { getShownTotal } from './countUp';

test.each([
  ['nothing at first', [600, 400], 1000, 499, 0],
  ['half of the first question', [600, 400], 1000, 675, 300],
  ['the first question', [600, 400], 1000, 900, 600],
  ['the true total, whatever the questions say', [600, 400], 900, 1900, 900],
  ['equal steps without points', [0, 0], 100, 900, 50],
  ['a day that is known only as a whole', [], 700, 2250, 350],
])('%s', (_, scores, total, elapsed, shown) => expect(getShownTotal(scores, total, elapsed)).toBe(shown));

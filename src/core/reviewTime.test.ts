/*
 * Pins how both estimates round 15 seconds per review: 5 reviews are 75 seconds, shown as 1:20 but
 * counted as 1 minute.
 */
import { expect, test } from 'vitest';
import { estimateMinutes, estimateTimeFormatted } from './reviewTime';

test.each<[count: number, time: string, minutes: number]>([
  [0, '0:00', 1],
  [1, '0:20', 1],
  [3, '0:50', 1],
  [4, '1:00', 1],
  [5, '1:20', 1],
  [10, '2:30', 3],
  [100, '25:00', 25],
])('%i reviews take %s', (count, time, minutes) => {
  expect([estimateTimeFormatted(count), estimateMinutes(count)]).toEqual([time, minutes]);
});

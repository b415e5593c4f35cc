/*
 * Checks scale colours on, between and beyond the stops, and for NaN.
 */
import { expect, test } from 'vitest';
import { getScaleColor } from './scaleColor';

const stops = [
  { at: 0, color: '#FF5F5A' },
  { at: 200, color: '#ff8c5a' },
  { at: 800, color: '#add633' },
  { at: 1000, color: '#179E4A' },
];

// 100 lies halfway from 0 to 200, so green is midway between 5f and 8c: 76.
test.each([
  [-5, '#ff5f5a'],
  [100, '#ff765a'],
  [200, '#ff8c5a'],
  [800, '#add633'],
  [900, '#62ba3f'],
  [1200, '#179e4a'],
  [Number.NaN, '#ff5f5a'],
])('%i is %s', (value, color) => expect(getScaleColor(stops, value)).toBe(color));

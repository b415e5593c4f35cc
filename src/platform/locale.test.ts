import { afterEach, expect, test, vi } from 'vitest';
import { usesMetricSystem } from './locale';

afterEach(() => void vi.unstubAllGlobals());

test.each([
  ['de-AT', true],
  ['en-US', false],
  ['en-GB', true],
  ['my', false],
  ['en-US-u-', true],
  [undefined, true],
])('%s measures in kilometres: %s', (language, metric) => {
  vi.stubGlobal('navigator', { language });
  expect(usesMetricSystem()).toBe(metric);
});

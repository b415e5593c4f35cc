// @vitest-environment happy-dom
import { act, render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { SpokenResult } from './SpokenResult';

test('each line is read out as a sentence, whether it ends like one or not', () => {
  vi.useFakeTimers();
  const lines = ['Journey over', undefined, 'You ran out of Hops.', 'New best! Legs 1'];
  const { container } = render(<SpokenResult lines={lines} />);
  act(() => vi.advanceTimersByTime(1000));
  expect(container.textContent).toBe('Journey over. You ran out of Hops. New best! Legs 1');
  vi.useRealTimers();
});

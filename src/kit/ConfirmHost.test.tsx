// @vitest-environment happy-dom
import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { AlertManager } from '@/core/AlertManager';
import { ConfirmHost } from './ConfirmHost';

test('a question that is asked twice gets a new window each time', () => {
  render(<ConfirmHost />);
  const ask = () => AlertManager.showConfirm('Leave', 'Now?', () => {});
  // Both questions are asked before React renders, so the second waits behind the first.
  act(() => [ask(), ask()].forEach(() => {}));
  const first = screen.getByRole('dialog');
  fireEvent.click(screen.getByText('Confirm'));
  const second = screen.getByRole('dialog');
  // Compares the elements themselves: without the key in ConfirmHost, React would reuse the first
  // dialog and only change its texts.
  expect(second === first).toBe(false);
  fireEvent.click(screen.getByText('Cancel'));
  expect(screen.queryByRole('dialog')).toBeNull();
});

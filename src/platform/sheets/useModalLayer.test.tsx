// @vitest-environment happy-dom
import { fireEvent, render, screen } from '@testing-library/react';
import { useRef } from 'react';
import { expect, test, vi } from 'vitest';
import { installBackKey, onBackKey, pressBackKey } from '../stack-view/backKey';
import { useModalLayer } from './useModalLayer';

function Layer({ name, onClose }: { name: string; onClose?: () => void }) {
  const layer = useRef<HTMLDivElement>(null);
  useModalLayer(layer, onClose);
  return (
    <div ref={layer} role="dialog" aria-label={name} tabIndex={-1}>
      <button type="button">{name} button</button>
    </div>
  );
}

const draw = (names: string[], onClose?: () => void) => (
  <>
    <button type="button">Open</button>
    {names.map((name) => (
      <Layer key={name} name={name} onClose={onClose} />
    ))}
  </>
);

test.each([false, true])('a layer that closes below another one leaves the focus there: %s', (isKept) => {
  const { rerender } = render(draw([]));
  screen.getByText('Open').focus();
  rerender(draw(['Sheet']));
  screen.getByText('Sheet button').focus();
  rerender(draw(['Sheet', 'Prompt']));
  expect(document.activeElement).toBe(screen.getByRole('dialog', { name: 'Prompt' }));
  // As if the sheet had kept the prompt from taking it.
  if (isKept) screen.getByRole('dialog', { name: 'Prompt' }).blur();
  rerender(draw(['Prompt']));
  expect(document.activeElement).toBe(screen.getByRole('dialog', { name: 'Prompt' }));
  rerender(draw([]));
  expect(document.activeElement).toBe(screen.getByText('Open'));
});

test('Escape closes one layer, however long it is held down, and stays on the screen', () => {
  const onClose = vi.fn();
  const onLeave = vi.fn(() => true);
  const stops = [onBackKey(onLeave), installBackKey()];
  const hold = () => fireEvent.keyDown(document.body, { key: 'Escape', repeat: true });
  const { rerender } = render(draw(['Sheet'], onClose));
  fireEvent.keyDown(document.body, { key: 'Escape' });
  hold();
  expect(onClose).toHaveBeenCalledTimes(1);
  rerender(draw([]));
  hold();
  expect(onLeave).not.toHaveBeenCalled();
  for (const stop of stops) stop();
});

test('the back key closes a layer also when the screen below it has come later', () => {
  const onClose = vi.fn();
  const onLeave = vi.fn(() => true);
  render(draw(['Prompt'], onClose));
  const stop = onBackKey(onLeave);
  pressBackKey();
  expect([onClose.mock.calls.length, onLeave.mock.calls.length]).toEqual([1, 0]);
  stop();
});

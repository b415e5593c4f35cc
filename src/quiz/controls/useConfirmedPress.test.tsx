// @vitest-environment happy-dom
import { act, render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { ignoreStrayTaps } from '@/platform/strayTaps';
import { useConfirmedPress } from './useConfirmedPress';

/**
 * Shows the hook's state as the button's text, which lets the test read it from the page.
 */
function Leave({ onConfirm }: { onConfirm: () => void }) {
  const { isAsking, press } = useConfirmedPress(onConfirm);
  return (
    <button type="button" onClick={press}>
      {isAsking ? 'Confirm' : 'Leave'}
    </button>
  );
}

test('a double tap asks, and only a later tap confirms', async () => {
  const onConfirm = vi.fn<() => void>();
  const { container } = render(<Leave onConfirm={onConfirm} />);
  const stop = ignoreStrayTaps();
  const tap = (time: number) =>
    act(async () => {
      // A tap is sent as its three events in order, all with the same time stamp. The stamp is
      // overwritten so that taps can count as far apart while the test itself waits only for a
      // frame and a few milliseconds.
      for (const type of ['pointerdown', 'pointerup', 'click']) {
        const event = new PointerEvent(type, { bubbles: true, cancelable: true, isPrimary: true, detail: 1 });
        Object.defineProperty(event, 'timeStamp', { value: time });
        container.firstElementChild?.dispatchEvent(event);
      }
      // By then the app knows that the new text has been drawn.
      await new Promise(requestAnimationFrame);
      await new Promise((resolve) => setTimeout(resolve, 5));
    });
  const start = performance.now();
  await tap(start);
  // Stamped 150 ms after the first tap, within the 300 ms that the hook takes for a bounce. The
  // tap at 500 ms lies beyond them.
  await tap(start + 150);
  expect([container.textContent, onConfirm.mock.calls.length]).toEqual(['Confirm', 0]);
  await tap(start + 500);
  expect(onConfirm).toHaveBeenCalledOnce();
  stop();
});

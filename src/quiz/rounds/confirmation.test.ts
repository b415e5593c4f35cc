// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import { ignoreStrayTaps } from '@/platform/strayTaps';
import { confirmSoon } from './confirmation';

test.each([
  ['the button of the result takes a tap at once', '<button>Next</button>', true],
  ['the answers of the next question have to be read', '<p data-answers><button>Italy</button></p>', false],
])('after an answer that confirms itself, %s', async (_, html, isPressed) => {
  // The tap comes as soon as the button is seen, however busy the machine is.
  vi.spyOn(performance, 'now').mockReturnValue(1000);
  const stop = ignoreStrayTaps();
  window.dispatchEvent(new PointerEvent('pointerdown', { isPrimary: true, clientX: 200 }));
  await new Promise<void>((resolve) =>
    confirmSoon(() => {
      document.body.innerHTML = html;
      resolve();
    }),
  );
  await new Promise(requestAnimationFrame);
  await new Promise((resolve) => setTimeout(resolve));
  const press = vi.fn();
  const button = document.querySelector('button');
  button?.addEventListener('click', press);
  for (const type of ['pointerdown', 'click'])
    button?.dispatchEvent(new PointerEvent(type, { bubbles: true, isPrimary: true, detail: 1 }));
  expect(press).toHaveBeenCalledTimes(isPressed ? 1 : 0);
  stop();
});

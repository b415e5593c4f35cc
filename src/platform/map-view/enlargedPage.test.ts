// @vitest-environment happy-dom
import { expect, test } from 'vitest';
import { leavePinchesToPage } from './enlargedPage';

test('two fingers zoom the map, but belong to the page while that is enlarged', () => {
  const page = Object.assign(new EventTarget(), { scale: 1 });
  Object.assign(window, { visualViewport: page });
  const enlarge = (scale: number) => {
    page.scale = scale;
    page.dispatchEvent(new Event('resize'));
  };
  const view = document.createElement('div');
  const map = view.appendChild(document.createElement('canvas'));
  const stop = new AbortController();
  leavePinchesToPage(view, stop.signal);

  let received: string[] = [];
  const events = ['touchstart', 'touchmove', 'wheel'];
  for (const type of events) map.addEventListener(type, () => received.push(type));
  const send = (type: string, fingers: number) => {
    received = [];
    const details = type === 'wheel' ? { ctrlKey: fingers > 1 } : { touches: { length: fingers } };
    map.dispatchEvent(Object.assign(new Event(type, { bubbles: true }), details));
    return received.length > 0;
  };
  const sendAll = (fingers: number) => events.map((type) => send(type, fingers));

  expect([view.style.touchAction, sendAll(2)]).toEqual(['none', [true, true, true]]);
  enlarge(2);
  expect([view.style.touchAction, sendAll(2)]).toEqual(['pinch-zoom', [false, false, false]]);
  expect(sendAll(1)).toEqual([true, true, true]);
  // The fingers that have made the page small are still there.
  send('touchstart', 2);
  enlarge(1);
  expect(send('touchmove', 2)).toBe(false);
  expect([view.style.touchAction, sendAll(2)]).toEqual(['none', [true, true, true]]);
  stop.abort();
});

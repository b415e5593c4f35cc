// @vitest-environment happy-dom
import { afterEach, expect, test, vi } from 'vitest';
import { fitText, forgetText } from './fitText';

/** Tells the module that the size of an element has changed. */
const boxes = vi.hoisted(() => {
  // Hoisted above the imports, so the stub is in place before `./fitText` loads. `notify` does
  // nothing until an observer is constructed, and then it is that observer's callback.
  const followed = { notify: (_: { target: Element }[]) => {} };
  vi.stubGlobal(
    'ResizeObserver',
    class {
      constructor(notify: typeof followed.notify) {
        followed.notify = notify;
      }
      /**
       * Nothing is reported on its own: a test has to call `notify`.
       */
      observe() {}
      unobserve() {}
    },
  );
  return followed;
});

const element = document.createElement('span');
afterEach(() => forgetText(element));

/** The size of a text in a line 50 pixels wide, where it would take `textWidth` pixels. */
async function getShownSize(fontSize: number, textWidth: number): Promise<number> {
  element.style.fontSize = `${fontSize}px`;
  const share = () => Number(element.style.getPropertyValue('--fit') || 1);
  // Sets the sizes by hand, and the text width follows `--fit`. A text of 58 overflows the 50 at
  // full size, but at 0.84 it needs 49 and reports 50, so it fits.
  Object.defineProperties(element, {
    clientWidth: { configurable: true, value: 50 },
    scrollWidth: { configurable: true, get: () => Math.max(50, Math.ceil(textWidth * share())) },
  });
  document.body.append(element);
  fitText(element, { shrink: true });
  await Promise.resolve();
  return share() * fontSize;
}

// With 0 digits `toBeCloseTo` accepts a difference below 0.5. The second row needs about 12 * 50 /
// 58 = 10.3, which passes for 10.1.
test.each([
  ['a text that fits stays', 12, 40, 12],
  ['a small one shrinks too', 12, 58, 10.1],
  ['none below 10', 12, 90, 10],
  ['one that the player enlarged still fits', 24, 100, 11.8],
])('%s', async (_, fontSize, textWidth, shown) => {
  expect(await getShownSize(fontSize, textWidth)).toBeCloseTo(shown, 0);
});

test('a small text grows again when the window has more room', async () => {
  expect(await getShownSize(12, 58)).toBeLessThan(12);
  Object.defineProperty(element, 'clientWidth', { configurable: true, value: 58 });
  window.dispatchEvent(new Event('resize'));
  await new Promise(requestAnimationFrame);
  await Promise.resolve();
  // An empty string means that the property is gone, not that it is 1.
  expect(element.style.getPropertyValue('--fit')).toBe('');
});

// The font size stays 12 here; the wider text alone stands for the enlargement. 60 pixels fit into
// 50 only at 0.833 or less, hence the limit of 0.84.
test('a text that fitted shrinks when the player enlarges the font while it is in sight', async () => {
  expect(await getShownSize(12, 40)).toBe(12);
  const share = () => Number(element.style.getPropertyValue('--fit') || 1);
  Object.defineProperties(element, {
    scrollWidth: { configurable: true, get: () => Math.max(50, Math.ceil(60 * share())) },
    offsetHeight: { configurable: true, value: 18 },
  });
  boxes.notify([{ target: element }]);
  await new Promise(requestAnimationFrame);
  await Promise.resolve();
  expect(share()).toBeLessThan(0.84);
});

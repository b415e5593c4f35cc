// @vitest-environment happy-dom
import { afterEach, expect, test } from 'vitest';
import { fitText, forgetText } from './fitText';

const element = document.createElement('span');
afterEach(() => forgetText(element));

/** The size of a text in a line 50 pixels wide, where it would take `textWidth` pixels. */
async function getShownSize(fontSize: number, textWidth: number): Promise<number> {
  element.style.fontSize = `${fontSize}px`;
  const share = () => Number(element.style.getPropertyValue('--fit') || 1);
  Object.defineProperties(element, {
    clientWidth: { configurable: true, value: 50 },
    scrollWidth: { configurable: true, get: () => Math.max(50, Math.ceil(textWidth * share())) },
  });
  document.body.append(element);
  fitText(element, { shrink: true });
  await Promise.resolve();
  return share() * fontSize;
}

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
  expect(element.style.getPropertyValue('--fit')).toBe('');
});

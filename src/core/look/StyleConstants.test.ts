/*
 * Loads the style constants afresh for three window sizes and checks the lengths and font sizes
 * that follow.
 */
import { afterEach, expect, test, vi } from 'vitest';

afterEach(() => {
  vi.unstubAllGlobals();
  vi.resetModules();
});

test.each([
  ['small phone', 375, 812, 0.9, 18],
  ['phone', 390, 844, 1, 20],
  ['tablet', 768, 1024, 1.1, 22],
])('sizes everything for a %s', async (_, innerWidth, innerHeight, scaleFactor, largePadding) => {
  // The scale factor is fixed on import, so the old module has to go and the window be stubbed
  // before the import below.
  vi.resetModules();
  vi.stubGlobal('window', Object.assign(new EventTarget(), { innerWidth, innerHeight }));
  const { StyleConstants } = await import('./StyleConstants');
  expect(StyleConstants.scaleFactor).toBe(scaleFactor);
  expect(StyleConstants.PADDING.LARGE).toBe(largePadding);
  expect(StyleConstants.CORNER_RADIUS).toBe(4);
  const texts = Object.values(StyleConstants.FONTSIZE_NEW);
  // Holds on the small phone too, since the font factor never falls below 1.
  expect(texts[0]).toBeGreaterThanOrEqual(12);
  // Each step can be seen.
  for (const [i, size] of texts.slice(1).entries()) expect(size / texts[i]).toBeGreaterThan(1.1);
});

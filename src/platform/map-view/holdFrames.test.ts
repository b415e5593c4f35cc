// @vitest-environment happy-dom
import type { Map as LibraryMap } from 'maplibre-gl';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { holdFrames } from './holdFrames';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** The part of a map that draws frames. */
class Frames {
  drawn = 0;
  isWhole = false;
  isGliding = false;
  private readonly listeners = new Map<string, Set<() => void>>();
  private readonly container = document.createElement('div');

  triggerRepaint(): void {
    this.drawn++;
    this.fire('render');
  }
  on(type: string, listener: () => void) {
    const listeners = this.listeners.get(type) ?? new Set();
    this.listeners.set(type, listeners.add(listener));
    return { unsubscribe: () => listeners.delete(listener) };
  }
  fire(type: string): void {
    for (const listener of this.listeners.get(type) ?? []) listener();
  }
  getContainer = () => this.container;
  areTilesLoaded = () => this.isWhole;
  isMoving = () => this.isGliding;
}

function hold() {
  const map = new Frames();
  const release = holdFrames(map as unknown as LibraryMap);
  map.triggerRepaint();
  expect(map.drawn).toBe(1);
  return { map, release };
}

test('draws no picture that is half built', () => {
  const { map } = hold();
  map.triggerRepaint();
  expect(map.drawn).toBe(1);
  map.isWhole = true;
  map.triggerRepaint();
  expect(map.drawn).toBe(2);
});

test.each<[string, (held: ReturnType<typeof hold>) => void]>([
  ['a jump', ({ map }) => map.fire('move')],
  ['a touch', ({ map }) => map.getContainer().dispatchEvent(new Event('pointerdown'))],
  ['its end', ({ release }) => release()],
  ['a second', () => vi.advanceTimersByTime(1000)],
])('%s draws at once', (_, act) => {
  const held = hold();
  act(held);
  expect(held.map.drawn).toBe(2);
});

test('a glide goes on, and afterwards the map draws as ever', () => {
  const { map, release } = hold();
  map.isGliding = true;
  map.triggerRepaint();
  expect(map.drawn).toBe(2);
  map.isGliding = false;
  release();
  map.triggerRepaint();
  expect(map.drawn).toBe(4);
});

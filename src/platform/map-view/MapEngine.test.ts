// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { readMapFilesWith } from './files';
import { MapEngine } from './MapEngine';

vi.mock('./library', () => ({ loadLibrary: () => new Promise(() => {}), canDrawMaps: () => true }));

let read: string[] = [];
const wait = () => vi.advanceTimersByTimeAsync(1100);

beforeEach(() => {
  vi.useFakeTimers();
  read = [];
  readMapFilesWith(async (path) => {
    read.push(path);
    // The second style takes long.
    return path === 'second' ? new Promise(() => {}) : null;
  });
});
afterEach(() => void vi.useRealTimers());

test('a style that could not be read is read again, also when the screen comes to the front meanwhile', async () => {
  const engine = new MapEngine();
  await engine.showStyle('file://first');
  engine.setActive(true);
  await wait();
  expect(read).toEqual(['first', 'first']);
});

test('but not when another style has been asked for, or the screen is gone', async () => {
  const engine = new MapEngine();
  await engine.showStyle('file://first');
  void engine.showStyle('file://second');
  await wait();
  expect(read).toEqual(['first', 'second']);

  const closed = new MapEngine();
  closed.attach(document.createElement('div'));
  const stop = closed.start();
  await closed.showStyle('file://third');
  stop();
  await wait();
  expect(read).toEqual(['first', 'second', 'third']);
});

// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import { followFinger } from './followFinger';

type Step = [type: string, y: number, time: number, x?: number];

function play(steps: Step[], scrollTop = 0) {
  const panel = document.createElement('div');
  const content = document.createElement('p');
  panel.append(content);
  content.scrollTop = scrollTop;
  const pull = { onStart: vi.fn(), onMove: vi.fn(), onRelease: vi.fn() };
  const stop = followFinger(panel, pull);
  const prevented = steps.map(([type, y, time, x = 0]) => {
    const touches = type === 'touchend' ? [] : [{ clientX: x, clientY: y }];
    const event = new Event(type, { bubbles: true, cancelable: true });
    Object.defineProperties(event, { touches: { value: touches }, timeStamp: { value: time } });
    content.dispatchEvent(event);
    return event.defaultPrevented;
  });
  stop();
  return { moves: pull.onMove.mock.calls.flat(), release: pull.onRelease.mock.calls[0], prevented };
}

const start: Step = ['touchstart', 100, 0];

test('follows the finger down and keeps the browser from scrolling', () => {
  const { moves, prevented } = play([
    start,
    ['touchmove', 110, 16],
    ['touchmove', 150, 32],
    ['touchmove', 90, 48],
  ]);
  expect(moves).toEqual([0, 40, 0]);
  expect(prevented).toEqual([false, true, true, true]);
});

test.each<[string, Step[], release: [distance: number, velocity: number]]>([
  [
    'a flick',
    [
      ['touchmove', 110, 10],
      ['touchmove', 190, 50],
      ['touchend', 0, 60],
    ],
    [80, 2],
  ],
  [
    'a rest before letting go',
    [
      ['touchmove', 110, 10],
      ['touchmove', 190, 50],
      ['touchend', 0, 400],
    ],
    [80, 0],
  ],
  [
    'only the last stretch counts',
    [
      ['touchmove', 110, 10],
      ['touchmove', 310, 50],
      ['touchmove', 300, 500],
      ['touchmove', 290, 520],
      ['touchend', 0, 525],
    ],
    [180, -0.5],
  ],
])('%s', (_, steps, release) => {
  expect(play([start, ...steps]).release).toEqual(release);
});

test.each<[string, Step[], scrollTop: number]>([
  [
    'moves up',
    [
      ['touchmove', 90, 10],
      ['touchmove', 200, 20],
    ],
    0,
  ],
  [
    'moves sideways',
    [
      ['touchmove', 105, 10, 50],
      ['touchmove', 200, 20],
    ],
    0,
  ],
  [
    'scrolls the content back',
    [
      ['touchmove', 120, 10],
      ['touchmove', 200, 20],
    ],
    40,
  ],
])('leaves the finger alone when it first %s', (_, steps, scrollTop) => {
  const { moves, prevented } = play([start, ...steps, ['touchend', 0, 30]], scrollTop);
  expect(moves).toEqual([]);
  expect(prevented).not.toContain(true);
});

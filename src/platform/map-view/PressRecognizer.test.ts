import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { PressRecognizer } from './PressRecognizer';
import type { Point } from './types';

type Step = 'drag and let go' | 'down' | 'up' | 'marker down' | 'thumb down' | 'thumb up' | Point | number;
/** The border between two countries. */
const BORDER = 104;
const TAP: Step[] = ['down', 30, 'up'];
const FINGER = 1;
const THUMB = 2;

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

/** Plays touches: a number is a pause, a point a movement of the finger. Gives the events with their times. */
function play(steps: readonly Step[]): string {
  const events: string[] = [];
  const start = performance.now();
  const record = (what: string) => events.push(`${what} ${performance.now() - start}`);
  const recognizer = new PressRecognizer(
    {
      stopGlide: () => {
        const wasGliding = isGliding;
        isGliding = false;
        return wasGliding;
      },
      isSamePlace: ([a], [b]) => a < BORDER === b < BORDER,
      press: (point) => record(`press at ${point}`),
      doubleTap: (point) => record(`double tap at ${point}`),
    },
    8,
  );
  let isGliding = false;
  let point: Point = [100, 100];
  for (const step of [...steps, 1000]) {
    const now = performance.now();
    if (typeof step === 'number') vi.advanceTimersByTime(step);
    else if (step === 'drag and let go') isGliding = true;
    else if (step === 'down') recognizer.down(FINGER, point, now);
    else if (step === 'marker down') recognizer.down(FINGER, point, now, true);
    else if (step === 'up') recognizer.up(FINGER, point, now);
    else if (step === 'thumb down') recognizer.down(THUMB, [300, 300], now);
    else if (step === 'thumb up') recognizer.up(THUMB, [300, 300], now);
    else {
      point = step;
      recognizer.move(FINGER, point);
    }
  }
  return events.join(', ');
}

test.each<[string, Step[], string]>([
  ['a tap answers at once', TAP, 'press at 100,100 30'],
  ['a finger trembles', ['down', [105, 104], 'up'], 'press at 105,104 0'],
  ['a drag is no tap, even back to its start', ['down', [110, 100], [100, 100], 'up'], ''],
  ['a second quick tap zooms', [...TAP, 100, ...TAP], 'press at 100,100 30, double tap at 100,100 160'],
  ['a later tap presses', [...TAP, 301, ...TAP], 'press at 100,100 30, press at 100,100 361'],
  ['so does one elsewhere', [...TAP, [150, 100], ...TAP], 'press at 100,100 30, press at 150,100 60'],
  [
    'a second one a little beside it zooms too',
    [...TAP, [92, 100], ...TAP],
    'press at 100,100 30, double tap at 92,100 60',
  ],
  [
    'and so does a trembling finger beside a border',
    [...TAP, [107, 100], ...TAP],
    'press at 100,100 30, double tap at 107,100 60',
  ],
  ['across a border it presses', [...TAP, [115, 100], ...TAP], 'press at 100,100 30, press at 115,100 60'],
  [
    'a finger that stops a gliding map does nothing else',
    ['drag and let go', ...TAP, ...TAP],
    'press at 100,100 60',
  ],
  [
    'a third quick tap zooms again',
    [...TAP, ...TAP, ...TAP],
    'press at 100,100 30, double tap at 100,100 60, double tap at 100,100 90',
  ],
  ['a slow tap', ['down', 1000, 'up'], 'press at 100,100 1000'],
  ['a finger that rested', ['down', 1600, 'up'], ''],
  [
    'another hand taps while a thumb rests',
    ['thumb down', 600, ...TAP, 100, 'thumb up'],
    'press at 100,100 630',
  ],
  ['two fingers at once', ['thumb down', 100, ...TAP, 'thumb up'], ''],
  ['one of them on a marker', ['marker down', 'thumb down', 30, 'thumb up', 'up'], ''],
  ['a pinch whose second finger comes late', ['down', 600, 'thumb down', [110, 100], 'thumb up', 'up'], ''],
])('%s', (_, steps, events) => {
  expect(play(steps)).toBe(events);
});

import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { PressRecognizer, type PressRules } from './PressRecognizer';
import type { Point } from './types';

const USUAL: PressRules = { doubleTaps: true, longPresses: true };
const NO_ZOOM = { ...USUAL, doubleTaps: false };
const NO_LONG_PRESS = { ...USUAL, longPresses: false };

type Step = 'drag and let go' | 'down' | 'up' | 'late up' | 'second finger' | 'right click' | Point | number;
/** The border between two countries. */
const BORDER = 104;
const TAP: Step[] = ['down', 30, 'up'];

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

/** Plays touches: a number is a pause, a point a movement. Gives the events with their times. */
function play(rules: PressRules, steps: readonly Step[]): string {
  const events: string[] = [];
  const start = performance.now();
  const record = (what: string) => events.push(`${what} ${performance.now() - start}`);
  const recognizer = new PressRecognizer<string>(
    {
      rules: () => rules,
      stopGlide: () => {
        const wasGliding = isGliding;
        isGliding = false;
        return wasGliding;
      },
      isSamePlace: ([a], [b]) => a < BORDER === b < BORDER,
      locate: (point) => `at ${point}`,
      press: (press) => record(`press ${press}`),
      longPress: (press) => record(`long press ${press}`),
      doubleTap: (point) => record(`double tap at ${point}`),
    },
    8,
  );
  let isGliding = false;
  let point: Point = [100, 100];
  for (const step of [...steps, 1000]) {
    if (typeof step === 'number') vi.advanceTimersByTime(step);
    else if (step === 'drag and let go') isGliding = true;
    else if (step === 'down') recognizer.down(point, performance.now());
    else if (step === 'up') recognizer.up(point, performance.now());
    else if (step === 'late up') recognizer.up(point, performance.now() + 700);
    else if (step === 'second finger') recognizer.abandon();
    else if (step === 'right click') recognizer.menu(point);
    else {
      point = step;
      recognizer.move(point);
    }
  }
  return events.join(', ');
}

test.each<[string, PressRules, Step[], string]>([
  ['a tap answers at once', USUAL, TAP, 'press at 100,100 30'],
  ['a finger trembles', USUAL, ['down', [105, 104], 'up'], 'press at 105,104 0'],
  ['a drag is no tap, even back to its start', USUAL, ['down', [110, 100], [100, 100], 'up'], ''],
  ['a pinch is no tap', USUAL, ['down', 20, 'second finger', 20, 'up'], ''],
  [
    'a second quick tap zooms',
    USUAL,
    [...TAP, 100, ...TAP],
    'press at 100,100 30, double tap at 100,100 160',
  ],
  ['a later tap presses', USUAL, [...TAP, 301, ...TAP], 'press at 100,100 30, press at 100,100 361'],
  ['so does one elsewhere', USUAL, [...TAP, [150, 100], ...TAP], 'press at 100,100 30, press at 150,100 60'],
  [
    'a second one a little beside it zooms too',
    USUAL,
    [...TAP, [92, 100], ...TAP],
    'press at 100,100 30, double tap at 92,100 60',
  ],
  [
    'and so does a trembling finger beside a border',
    USUAL,
    [...TAP, [107, 100], ...TAP],
    'press at 100,100 30, double tap at 107,100 60',
  ],
  [
    'across a border it presses',
    USUAL,
    [...TAP, [115, 100], ...TAP],
    'press at 100,100 30, press at 115,100 60',
  ],
  [
    'a finger that stops a gliding map does nothing else',
    USUAL,
    ['drag and let go', ...TAP, ...TAP],
    'press at 100,100 60',
  ],
  [
    'a third quick tap zooms again',
    USUAL,
    [...TAP, ...TAP, ...TAP],
    'press at 100,100 30, double tap at 100,100 60, double tap at 100,100 90',
  ],
  ['quick taps answer once where nothing zooms', NO_ZOOM, [...TAP, ...TAP, ...TAP], 'press at 100,100 30'],
  ['a long press comes while the finger is down', USUAL, ['down', 700, 'up'], 'long press at 100,100 500'],
  [
    'a slow tap, where no long press is asked for',
    NO_LONG_PRESS,
    ['down', 700, 'up'],
    'press at 100,100 700',
  ],
  ['a long press noticed late, on a busy device', USUAL, ['down', 'late up'], 'long press at 100,100 0'],
  ['a right click', USUAL, ['right click', 'up'], 'long press at 100,100 0'],
])('%s', (_, rules, steps, events) => {
  expect(play(rules, steps)).toBe(events);
});

// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import {
  askServer,
  deviceTime,
  now,
  onCorrection,
  random,
  resetClock,
  setClock,
  setRandom,
  startClock,
} from './clock';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;
/** The true time. */
const TRUTH = Date.UTC(2031, 4, 9, 20);

beforeEach(() => localStorage.clear());
afterEach(() => {
  vi.unstubAllGlobals();
  resetClock();
});

/** The server replies, by its clock, after so many ms. */
async function reply(serverTime: number, takes = 0): Promise<void> {
  vi.stubGlobal('fetch', async () => {
    const asked = deviceTime();
    if (takes) setClock(asked + takes);
    return new Response('', { headers: { Date: new Date(serverTime).toUTCString() } });
  });
  await askServer('/api');
}

test.each([
  ['right', 0, TRUTH],
  ['59 minutes ahead', 59 * MINUTE, TRUTH + 59 * MINUTE],
  ['two days ahead', 2 * DAY, TRUTH],
  ['five days behind', -5 * DAY, TRUTH],
])('a clock that is %s', async (_, error, present) => {
  const notified = vi.fn();
  onCorrection(notified);
  setClock(TRUTH + error);
  await reply(TRUTH);
  expect(now()).toBe(present);
  setClock(TRUTH + error + 8 * HOUR);
  expect(now()).toBe(present + 8 * HOUR);
  // A little later the second reply changes nothing.
  await reply(TRUTH + 8 * HOUR - 2000);
  expect(now()).toBe(present + 8 * HOUR);
  expect(notified).toHaveBeenCalledTimes(Math.abs(error) > HOUR ? 1 : 0);
  // The player sets the clock right, without a network.
  setClock(TRUTH + 9 * HOUR);
  expect(now()).toBe(TRUTH + 9 * HOUR);
  await reply(TRUTH + 9 * HOUR);
  expect(now()).toBe(TRUTH + 9 * HOUR);
});

test('a reply that came while the phone slept is too old to tell the time, and one without a time tells none', async () => {
  setClock(TRUTH);
  await reply(TRUTH, 8 * HOUR);
  expect(now()).toBe(TRUTH + 8 * HOUR);
  await reply(Number.NaN);
  expect(now()).toBe(TRUTH + 8 * HOUR);
});

test.each([
  ['two days ahead', 2 * DAY],
  ['five days behind', -5 * DAY],
])(
  'a start without a network knows a clock that was %s, until the player sets it right',
  async (_, error) => {
    setClock(TRUTH + error);
    await reply(TRUTH);
    const start = (time: number) => {
      setClock(time);
      startClock();
      return now();
    };
    expect(start(TRUTH + error + DAY)).toBe(TRUTH + DAY);
    for (const days of [1, 4, 8]) expect(start(TRUTH + days * DAY)).toBe(TRUTH + days * DAY);
  },
);

test('a start without a network is never before the last reply, but for an hour', async () => {
  setClock(TRUTH);
  // A server that was wrong counts until the next reply.
  await reply(TRUTH + 400 * DAY);
  await reply(TRUTH);
  setClock(0);
  startClock();
  expect(now()).toBe(TRUTH - HOUR);
  setClock(HOUR);
  expect(now()).toBe(TRUTH);
  setClock(TRUTH + DAY);
  expect(now()).toBe(TRUTH + DAY);
});

test('a slow start doesn’t set the clock back', () => {
  let time = TRUTH;
  setClock(() => time++);
  startClock();
  setClock(TRUTH);
  expect(now()).toBe(TRUTH);
});

test('a seed gives the same even numbers again', () => {
  const draw = () => Array.from({ length: 2000 }, random);
  setRandom(7);
  const first = draw();
  setRandom(7);
  expect(draw()).toEqual(first);
  expect(Math.min(...first)).toBeGreaterThanOrEqual(0);
  expect(Math.max(...first)).toBeLessThan(1);
  expect(first.reduce((sum, number) => sum + number, 0) / first.length).toBeCloseTo(0.5, 1);
});
